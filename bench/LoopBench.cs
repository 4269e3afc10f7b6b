using System.Diagnostics;
using System.Runtime.InteropServices;

namespace TeeSurge.Bench;

/// <summary>
/// What the main loop works in each part of a hole, the aim marker's drag included, and what it asks of the graphics card:
/// calls by shader in the fullest frame. Counts the thread's own time, so that a busy machine changes little.
/// </summary>
public static partial class LoopBench
{
    sealed class Phase
    {
        public readonly List<(double Time, int Frame)> Loop = [], Drawing = [];
        public int Calls;
        public long Triangles, Bytes;
        public string Shaders = "";
    }

    static readonly Dictionary<string, Phase> sPhases = [];
    static CountedGraphics sGraphics = null!;
    static string? sPart;
    static int sFrame;

    [StructLayout(LayoutKind.Sequential)]
    struct Moment { public long Seconds, Nanoseconds; }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment time);

    static double Now
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;
            clock_gettime(3, out var now); // the thread's own
            return now.Seconds * 1e3 + now.Nanoseconds / 1e6;
        }
    }

    public static void Run()
    {
        var top = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../.."));
        Assets.AddSource(new FolderSource(Path.Combine(top, "out/content/builtin")));
        TableSource.aAssetFolder = Path.Combine(top, "assets");
        Display.Device = new NoDevice();
        foreach (var software in (bool[])[true, false])
        {
            Display.Graphics = sGraphics = new CountedGraphics(software);
            Play(2);
            Console.WriteLine($"-- {(software ? "a software renderer" : "a graphics card")}");
            foreach (var (name, p) in sPhases)
            {
                p.Loop.Sort();
                p.Drawing.Sort();
                Console.WriteLine($"{name}: loop {p.Loop[p.Loop.Count / 2].Time:0.00} ms, one in 20 above {p.Loop[p.Loop.Count * 19 / 20].Time:0.00}, longest {string.Join(", ", p.Loop.TakeLast(4).Reverse().Select(l => $"{l.Time:0.0} (frame {l.Frame})"))}; " +
                    $"drawing {p.Drawing[p.Drawing.Count / 2].Time:0.00}, longest {p.Drawing[^1].Time:0.0}; {p.Bytes / p.Loop.Count:N0} bytes a frame; {p.Calls} calls, {p.Triangles:N0} triangles: {p.Shaders}");
            }
        }
        Loop.Reset();
    }

    static void Play(int quality)
    {
        sPhases.Clear();
        sFrame = 0;
        Loop.Reset();
        Host.Quality = quality;
        Preferences.Set(AutoQualityDetect.cQualityPrefKey, quality); // or the game finds its own
        GameStart.Prepare();
        (StageSettings.aDirect, StageSettings.aMap, StageSettings.aSeed) = (true, 112, 1);
        Scenes.Load("Stage");
        Frame(null);
        var hole = Node.FindAny<ViewGolfHole>()!;
        var tour = Node.FindAny<GolfTour>()!;
        void Until(Func<bool> condition)
        {
            for (var i = 0; i < 3000 && !condition(); i++) Frame(hole);
        }
        Until(() => CourseView.Current is { IsReady: true } || !Pause());
        Until(() => hole.aEnableShot);
        for (var i = 0; i < 60; i++) Frame(hole);
        sPart = "dragging the marker";
        var (ball, aim) = (hole.GetBallPosition(), hole.mTargetInfo!.aSimulationTargetPos);
        for (var i = 0; i <= 90; i++)
        {
            var turned = Vector3.Transform(aim - ball, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Sin(i * 0.1f) * 0.15f));
            var message = new AimMarkerMsg();
            message.SetUpdateInfo(new(1, 0), ball + turned * (0.8f + 0.2f * MathF.Cos(i * 0.07f)), i == 90);
            tour.OnRecvMsg(message);
            Frame(hole);
        }
        sPart = null;
        for (var i = 0; i < 60; i++) Frame(hole);
        var view = new ToggleViewMsg();
        view.SetViewType(ToggleViewMsg.EViewType.EShot);
        tour.OnRecvMsg(view);
        Until(() => hole.aViewType != ToggleViewMsg.EViewType.ESky && hole.vUIDragBall.aInitialized);
        for (var i = 0; i < 30; i++) Frame(hole);
        var shot = new BallDragMsg();
        shot.SetForceInfo(hole.mTargetInfo!.aSimulationTargetPos, default, new(0, 0, 1000), 1000, true, UIStageCheckAim.CHECK_AIM_STATUS.PERFECT, 0, new(0, -400));
        shot.SetArrowInfo(0, 1);
        tour.OnRecvMsg(shot);
        Until(() => hole.aIsShot);
        Until(() => !hole.aEnableShot);
    }

    /// <summary>The course's meshes are made on other threads, which a loop without drawing would outrun.</summary>
    static bool Pause()
    {
        Thread.Sleep(5);
        return true;
    }

    static void Frame(ViewGolfHole? hole)
    {
        var covered = hole && hole.vFadeScreen is { } fade && fade.GetBool("Active");
        sGraphics.Restart();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var began = Now;
        Loop.Advance(1 / 60f);
        var loop = Now - began;
        Display.Draw();
        var whole = Now - began;
        Loop.Finish();
        sFrame++;
        if (!hole) return;
        var name = covered ? "covered" : sPart ?? (hole.aIsShot ? "flight" : hole.aEnableShot ? hole.aViewType.ToString() : "between turns");
        if (!sPhases.TryGetValue(name, out var phase)) sPhases[name] = phase = new();
        phase.Loop.Add((loop, sFrame));
        phase.Drawing.Add((whole - loop, sFrame));
        phase.Bytes += GC.GetAllocatedBytesForCurrentThread() - bytes;
        phase.Triangles = Math.Max(phase.Triangles, sGraphics.Triangles);
        if (sGraphics.Calls <= phase.Calls) return;
        phase.Calls = sGraphics.Calls;
        phase.Shaders = string.Join(", ", sGraphics.ByShader.OrderByDescending(s => s.Value.Calls).Select(s => $"{s.Key} {s.Value.Calls}"));
    }
}
