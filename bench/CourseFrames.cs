/*
 * Loads the course viewer afresh for each quality from 2 down to 0 and prints the time of a frame
 * for each view. The quality is set before the scene loads. Run draws frames until the course is
 * ready and only then measures.
 */
namespace TeeSurge.Bench;

/// <summary>How long a picture of a course takes at each quality, from tee, sky and green. Needs a display.</summary>
public static class CourseFrames
{
    static readonly (string Name, int View)[] sViews = [("tee", 0), ("sky", 1), ("green", 3)];

    public static void Run()
    {
        using var window = BenchWindow.Open("Courses");
        if (window == null) return;
        var content = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../out/content/builtin"));
        Assets.AddSource(new FolderSource(content));
        GameStart.AddTypes(TypeRegistry.Current);
        for (int quality = 2; quality >= 0; quality--)
        {
            Loop.Reset();
            Host.Quality = quality;
            Scenes.Load("CourseViewer");
            window.Frame();
            var viewer = Node.FindAny<CourseViewer>()!;
            foreach (var (name, view) in sViews)
            {
                viewer.Show("112", view);
                while (CourseView.Current is not { IsReady: true }) window.Frame();
                // Ten frames pass unmeasured once the course is ready. Of the next twenty the
                // quickest counts, as it was disturbed least.
                for (int i = 0; i < 10; i++) window.Frame();
                double best = Enumerable.Range(0, 20).Min(_ => window.Frame().Whole);
                Console.WriteLine($"quality {quality}, {name}: {best:0.0} ms");
            }
        }
        Loop.Reset();
    }
}
