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
        HoleRun.FindContent();
        using var device = sDevice = new RaylibDevice("Stage", 540, 960);
        Display.Device = device;
        Display.Graphics = sGraphics = new RaylibGraphics();
        foreach (var quality in (int[])[2, 0]) Play(quality);
        Loop.Reset();
    }

    static void Play(int quality)
    {
        Dictionary<string, Phase> phases = [];
        HoleRun.Play(quality, part => Frame(phases, part));
        foreach (var (name, p) in phases)
        {
            p.Loop.Sort();
            p.Whole.Sort();
            Console.WriteLine($"quality {quality}, {name}: at most {p.Calls} calls and {p.Triangles:N0} triangles; loop {p.Loop[p.Loop.Count / 2]:0.00} ms, one in 20 above {p.Loop[p.Loop.Count * 19 / 20]:0.00}; whole frame {p.Whole[p.Whole.Count / 2]:0} ms; {p.Bytes / p.Loop.Count:N0} bytes a frame; longest pause for garbage {p.Pause:0.0} ms{(p.Pause > 0 ? $" (generation {p.Generation}, {p.Promoted:N0} bytes survived)" : "")}");
        }
    }

    static void Frame(Dictionary<string, Phase> phases, string? part)
    {
        var (calls, triangles, paused, bytes) = (sGraphics.Calls, sGraphics.Triangles, GC.GetTotalPauseDuration(), GC.GetTotalAllocatedBytes());
        var watch = Stopwatch.StartNew();
        Loop.Advance(1 / 60f);
        var loop = watch.Elapsed.TotalMilliseconds;
        Display.Draw();
        Loop.Finish();
        sDevice.Present();
        if (part == null) return;
        if (!phases.TryGetValue(part, out var phase)) phases[part] = phase = new();
        phase.Calls = Math.Max(phase.Calls, sGraphics.Calls - calls);
        phase.Triangles = Math.Max(phase.Triangles, sGraphics.Triangles - triangles);
        phase.Bytes += GC.GetTotalAllocatedBytes() - bytes;
        var pause = (GC.GetTotalPauseDuration() - paused).TotalMilliseconds;
        if (pause > phase.Pause) (phase.Pause, phase.Generation, phase.Promoted) = (pause, GC.GetGCMemoryInfo(GCKind.Any).Generation, GC.GetGCMemoryInfo(GCKind.Any).PromotedBytes);
        phase.Loop.Add(loop);
        phase.Whole.Add(watch.Elapsed.TotalMilliseconds);
    }
}
