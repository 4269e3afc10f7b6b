/*
 * Draws hole 111 in a test window and compares the colours of single pixels with what should lie
 * at those places. Show waits for the course and returns a picture, and At finds the pixel that
 * belongs to a ground position. The constructor needs its order: the window is open and content
 * and types are registered before the viewer's scene loads. Dispose puts back the global material
 * values and the quality, which outlive a test.
 */
namespace TeeSurge.Tests;

/// <summary>Looks at a course as it is drawn.</summary>
[Collection("Loop"), Trait("Category", "Window")]
public sealed class CoursePictureTests : IDisposable
{
    const int SkyView = 1;

    readonly FolderSource mContent = new(Path.Combine(Repository.Top, "out/content/builtin"));

    public CoursePictureTests()
    {
        Loop.Reset();
        TestWindow.Open();
        Assets.AddSource(mContent);
        GameStart.AddTypes(TypeRegistry.Current);
        Scenes.Load("CourseViewer");
        TestWindow.Frame();
    }

    public void Dispose()
    {
        foreach (var name in new[] { "_AimMarkerMasterAlpha", "_TutoMarkerAlpha", "_CircleMasterAlpha" }) Material.Global.Set(name, 0f);
        Loop.Reset();
        Assets.RemoveSource(mContent);
        Layouts.Forget();
        Host.Quality = 2;
    }

    static byte[] Show(string map, int view)
    {
        Node.FindAny<CourseViewer>()!.Show(map, view);
        // Frames drawn while the course loads are thrown away; the one returned is drawn after the
        // view is ready.
        while (CourseView.Current is not { IsReady: true })
        {
            Thread.Sleep(10);
            TestWindow.Frame();
        }
        return TestWindow.Frame();
    }

    static Vector3 At(byte[] picture, float x, float z)
    {
        CourseView.Current!.Course!.Ground(x, z, out double height, out _, out _);
        var p = Camera.Main!.ToScreen(new(x, (float)height, z)) / 4;
        // Screen positions count rows from the bottom, the picture from the top, so a Y of 0 picks
        // the last row. Each pixel takes 4 bytes, of which the first three are read.
        int at = ((TestWindow.Height - 1 - (int)p.Y) * TestWindow.Width + (int)p.X) * 4;
        return new(picture[at], picture[at + 1], picture[at + 2]);
    }

    [Theory, InlineData(0), InlineData(2)]
    public void Water_grass_and_sand_lie_where_the_ball_finds_them(int quality)
    {
        Host.Quality = quality;
        var picture = Show("111", SkyView);
        TestWindow.Save($"course-{quality}");
        Vector3 water = At(picture, 24, 240), fairway = At(picture, -12, 240), sand = At(picture, -32, 300);
        Assert.True(water.Z > water.X * 1.5f && water.Z > 130, $"water {water}");
        Assert.True(fairway.Y > fairway.X * 1.2f && fairway.Y > fairway.Z * 1.8f, $"fairway {fairway}");
        Assert.True(sand.X > 170 && sand.X > sand.Z * 1.1f && sand.Y > 140, $"sand {sand}");
    }

    [Fact]
    public void Markers_and_rings_lie_on_the_ground()
    {
        // Taken before any marker is set, as the measure for the marked picture.
        var bare = Show("111", SkyView);
        var global = Material.Global;
        // Positions of markers arrive negated, the centre of the rings does not.
        foreach (var (name, value) in new[]
        {
            ("_AimMarkerMasterAlpha", 1f), ("_AimMarkerPosX", 17.1f), ("_AimMarkerPosY", -276.4f), ("_AimScale", 18),
            ("_TutoMarkerAlpha", 1), ("_TutoMarkerPosX", 6), ("_TutoMarkerPosY", -306), ("_TutoMarkerScale", 19),
            ("_CircleMasterAlpha", 1), ("_CircleStartPosX", 0), ("_CircleStartPosZ", 156), ("_innerCircleR0", 60), ("_innerCircleR0Alpha", 1),
            ("_gradMulty0", 1), ("_gradDist0", 20),
        }) global.Set(name, value);
        global.Set("_CircleColor0", new Color(0.2f, 0.75f, 1, 0.6f));
        global.Set("_LineColor0", new Color(0.2f, 0.75f, 1));
        var marked = TestWindow.Frame();
        TestWindow.Save("course-markers");

        // The ring's centre is (0, 156), so the point (-8, 218) lies about 62.5 away, just beyond
        // the inner radius of 60.
        Vector3 aim = At(marked, -17.1f, 276.4f), before = At(bare, -17.1f, 276.4f), ring = At(marked, -8, 156 + 62), ringBefore = At(bare, -8, 156 + 62);
        Assert.True(aim.X > before.X + 60 && aim.Z > before.Z + 60, $"the aim's middle is {aim}, was {before}");
        Assert.True(ring.Z > ringBefore.Z + 40, $"what lies beyond the ring is {ring}, was {ringBefore}");
        // This point is about 39 from the ring's centre and away from both markers, so it should
        // hardly change.
        Assert.True(Vector3.Distance(At(bare, 20, 190), At(marked, 20, 190)) < 6, "the ground beside them changed more than clouds do");
    }
}
