using System.Diagnostics;
using Engine.Backend;

namespace TeeSurge.Bench;

/// <summary>
/// A whole hole as it is played: draw calls and triangles of a frame (wanted: under 200 and 200,000), time of the loop
/// without drawing (under 4 ms) and pauses for garbage (under 5 ms). Needs a display.
/// </summary>
public static class StageBench
{
    static RaylibDevice sDevice = null!;
    static RaylibGraphics sGraphics = null!;

    sealed class Phase
    {
        public long Calls, Triangles, Bytes;
        public double Pause;
        public int Generation;
        public long Promoted;
        public readonly List<double> Loop = [], Whole = [];
    }

    public static void Run()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 })
        {
            Console.WriteLine("skipped: there is no display");
            return;
        }
        var top = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../.."));
        Assets.AddSource(new FolderSource(Path.Combine(top, "out/content/builtin")));
        TableSource.aAssetFolder = Path.Combine(top, "assets");
        using var device = sDevice = new RaylibDevice("Stage", 540, 960);
        Display.Device = device;
        Display.Graphics = sGraphics = new RaylibGraphics();
        foreach (var quality in (int[])[2, 0]) Play(quality);
        Loop.Reset();
    }

    static void Play(int quality)
    {
        Loop.Reset();
        Host.Quality = quality;
        Preferences.Set(AutoQualityDetect.cQualityPrefKey, quality); // or the game finds its own
        GameStart.Prepare();
        (StageSettings.aDirect, StageSettings.aMap, StageSettings.aSeed) = (true, 112, 1);
        Scenes.Load("Stage");
        Dictionary<string, Phase> phases = [];
        Frame(phases);
        var hole = Node.FindAny<ViewGolfHole>()!;
        var tour = Node.FindAny<GolfTour>()!;
        void Until(Func<bool> condition)
        {
            for (var i = 0; i < 3000 && !condition(); i++) Frame(phases, hole);
        }
        Until(() => hole.aEnableShot);
        for (var i = 0; i < 30; i++) Frame(phases, hole);
        var view = new ToggleViewMsg();
        view.SetViewType(ToggleViewMsg.EViewType.EShot);
        tour.OnRecvMsg(view);
        Until(() => hole.aViewType != ToggleViewMsg.EViewType.ESky && hole.vUIDragBall.aInitialized);
        for (var i = 0; i < 30; i++) Frame(phases, hole);
        var shot = new BallDragMsg();
        shot.SetForceInfo(hole.mTargetInfo!.aSimulationTargetPos, default, new(0, 0, 1000), 1000, true, UIStageCheckAim.CHECK_AIM_STATUS.PERFECT, 0, new(0, -400));
        shot.SetArrowInfo(0, 1);
        tour.OnRecvMsg(shot);
        Until(() => hole.aIsShot);
        Until(() => !hole.aEnableShot);
        foreach (var (name, p) in phases)
        {
            p.Loop.Sort();
            p.Whole.Sort();
            Console.WriteLine($"quality {quality}, {name}: at most {p.Calls} calls and {p.Triangles:N0} triangles; loop {p.Loop[p.Loop.Count / 2]:0.00} ms, one in 20 above {p.Loop[p.Loop.Count * 19 / 20]:0.00}; whole frame {p.Whole[p.Whole.Count / 2]:0} ms; {p.Bytes / p.Loop.Count:N0} bytes a frame; longest pause for garbage {p.Pause:0.0} ms{(p.Pause > 0 ? $" (generation {p.Generation}, {p.Promoted:N0} bytes survived)" : "")}");
        }
    }

    static void Frame(Dictionary<string, Phase> phases, ViewGolfHole? hole = null)
    {
        var (calls, triangles, paused, bytes) = (sGraphics.Calls, sGraphics.Triangles, GC.GetTotalPauseDuration(), GC.GetTotalAllocatedBytes());
        var covered = hole && hole.vFadeScreen is { } fade && fade.GetBool("Active");
        var watch = Stopwatch.StartNew();
        Loop.Advance(1 / 60f);
        var loop = watch.Elapsed.TotalMilliseconds;
        Display.Draw();
        Loop.Finish();
        sDevice.Present();
        if (!hole) return;
        var name = covered ? "covered" : hole.aIsShot ? "flight" : hole.aEnableShot ? hole.aViewType.ToString() : "between turns";
        if (!phases.TryGetValue(name, out var phase)) phases[name] = phase = new();
        phase.Calls = Math.Max(phase.Calls, sGraphics.Calls - calls);
        phase.Triangles = Math.Max(phase.Triangles, sGraphics.Triangles - triangles);
        phase.Bytes += GC.GetTotalAllocatedBytes() - bytes;
        var pause = (GC.GetTotalPauseDuration() - paused).TotalMilliseconds;
        if (pause > phase.Pause) (phase.Pause, phase.Generation, phase.Promoted) = (pause, GC.GetGCMemoryInfo(GCKind.Any).Generation, GC.GetGCMemoryInfo(GCKind.Any).PromotedBytes);
        phase.Loop.Add(loop);
        phase.Whole.Add(watch.Elapsed.TotalMilliseconds);
    }
}
