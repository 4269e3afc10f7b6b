/*
 * Plays a hole in a window at quality 2 and then 0, and prints the cost of each named part of it.
 * HoleRun.Play drives the game and calls Frame back with the name of the current part; Frame runs
 * one window frame and books the growth of the running counters to the Phase of that name. Play
 * sorts and prints once the run is over. If no window opens, Run ends without figures.
 */
namespace TeeSurge.Bench;

/// <summary>
/// A whole hole as it is played: draw calls and triangles of a frame (wanted: under 200 and 200,000), time of the loop
/// without drawing (under 4 ms) and pauses for garbage (under 5 ms). Needs a display.
/// </summary>
public static class StageBench
{
    /// <summary>
    /// Calls and Triangles hold the worst frame, Bytes the sum over all counted frames. Generation
    /// and Promoted belong to the pause held in Pause, so the three change together.
    /// </summary>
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
        using var window = BenchWindow.Open("Stage");
        if (window == null) return;
        HoleRun.FindContent();
        foreach (var quality in (int[])[2, 0]) Play(window, quality);
        Loop.Reset();
    }

    static void Play(BenchWindow window, int quality)
    {
        Dictionary<string, Phase> phases = [];
        HoleRun.Play(quality, part => Frame(window, phases, part));
        foreach (var (name, p) in phases)
        {
            // Sorting turns positions into shares: of 200 frames, index 100 is the median and
            // index 190 has one in 20 above it.
            p.Loop.Sort();
            p.Whole.Sort();
            var garbage = p.Pause > 0 ? $" (generation {p.Generation}, {p.Promoted:N0} bytes survived)" : "";
            Console.WriteLine($"quality {quality}, {name}: at most {p.Calls} calls and {p.Triangles:N0} triangles; " +
                              $"loop {p.Loop[p.Loop.Count / 2]:0.00} ms, one in 20 above {p.Loop[p.Loop.Count * 19 / 20]:0.00}; whole frame {p.Whole[p.Whole.Count / 2]:0} ms; " +
                              $"{p.Bytes / p.Loop.Count:N0} bytes a frame; longest pause for garbage {p.Pause:0.0} ms{garbage}");
        }
    }

    static void Frame(BenchWindow window, Dictionary<string, Phase> phases, string? part)
    {
        // These counters only run on, so they are read before the frame and subtracted after it.
        var (calls, triangles, paused, bytes) = (window.Graphics.Calls, window.Graphics.Triangles, GC.GetTotalPauseDuration(), GC.GetTotalAllocatedBytes());
        var (whole, loop) = window.Frame();
        // A frame without a part still has to run to move the game on, but it isn't counted.
        if (part == null) return;
        if (!phases.TryGetValue(part, out var phase)) phases[part] = phase = new();
        phase.Calls = Math.Max(phase.Calls, window.Graphics.Calls - calls);
        phase.Triangles = Math.Max(phase.Triangles, window.Graphics.Triangles - triangles);
        phase.Bytes += GC.GetTotalAllocatedBytes() - bytes;
        var pause = (GC.GetTotalPauseDuration() - paused).TotalMilliseconds;
        // The runtime describes its latest collection here, so it must be asked before another one
        // happens. With two collections in one frame, the pause is their sum and the details are
        // those of the last.
        if (pause > phase.Pause) (phase.Pause, phase.Generation, phase.Promoted) = (pause, GC.GetGCMemoryInfo(GCKind.Any).Generation, GC.GetGCMemoryInfo(GCKind.Any).PromotedBytes);
        phase.Loop.Add(loop);
        phase.Whole.Add(whole);
    }
}
