using System.Diagnostics;
using Engine.Backend;

namespace TeeSurge.Bench;

/// <summary>How long a picture of a course takes at each quality, from tee, sky and green. Needs a display.</summary>
public static class CourseFrames
{
    static readonly (string Name, int View)[] sViews = [("tee", 0), ("sky", 1), ("green", 3)];

    public static void Run()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 })
        {
            Console.WriteLine("skipped: there is no display");
            return;
        }
        var content = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../out/content/builtin"));
        Assets.AddSource(new FolderSource(content));
        GameStart.AddTypes(TypeRegistry.Current);
        using var device = new RaylibDevice("Courses", 540, 960);
        Display.Device = device;
        Display.Graphics = new RaylibGraphics();
        for (int quality = 2; quality >= 0; quality--)
        {
            Loop.Reset();
            Host.Quality = quality;
            Scenes.Load("CourseViewer");
            Frame(device);
            var viewer = Node.FindAny<CourseViewer>()!;
            foreach (var (name, view) in sViews)
            {
                viewer.Show("112", view);
                while (CourseView.Current is not { IsReady: true }) Frame(device);
                for (int i = 0; i < 10; i++) Frame(device);
                double best = Enumerable.Range(0, 20).Min(_ => Frame(device));
                Console.WriteLine($"quality {quality}, {name}: {best:0.0} ms");
            }
        }
        Loop.Reset();
    }

    static double Frame(RaylibDevice device)
    {
        var watch = Stopwatch.StartNew();
        Loop.Advance(1 / 60f);
        Display.Draw();
        Loop.Finish();
        device.Present();
        return watch.Elapsed.TotalMilliseconds;
    }
}
