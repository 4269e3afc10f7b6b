/*
 * Plays a hole without a window, once as a software renderer and once as a graphics card, and
 * prints one line for each part of it. HoleRun.Play calls Frame with the name of the part, and
 * Frame adds time, allocated bytes and draw counts to that part's Phase. Run must set the device,
 * the graphics and the empty phases before Play, since Frame works on this shared state.
 */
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
    static int sFrame;

    /// <summary>
    /// libc writes into this struct, so the order and size of the fields must stay as they are.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Moment { public long Seconds, Nanoseconds; }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment time);

    /// <summary>Milliseconds that this thread has worked.</summary>
    internal static double Now
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;
            clock_gettime(3, out var now); // the thread's own
            // 2 s and 500,000 ns give 2000.5 ms.
            return now.Seconds * 1e3 + now.Nanoseconds / 1e6;
        }
    }

    public static void Run()
    {
        HoleRun.FindContent();
        Display.Device = new NoDevice();
        foreach (var software in (bool[])[true, false])
        {
            Display.Graphics = sGraphics = new CountedGraphics(software);
            sPhases.Clear();
            sFrame = 0;
            HoleRun.Play(2, Frame);
            Console.WriteLine($"-- {(software ? "a software renderer" : "a graphics card")}");
            foreach (var (name, p) in sPhases)
            {
                // Pairs sort by time first, so places can be picked: of 200 frames the median is
                // at 100, and from 190 on lies the slowest twentieth.
                p.Loop.Sort();
                p.Drawing.Sort();
                Console.WriteLine($"{name}: loop {p.Loop[p.Loop.Count / 2].Time:0.00} ms, one in 20 above {p.Loop[p.Loop.Count * 19 / 20].Time:0.00}, longest {string.Join(", ", p.Loop.TakeLast(4).Reverse().Select(l => $"{l.Time:0.0} (frame {l.Frame})"))}; " +
                    $"drawing {p.Drawing[p.Drawing.Count / 2].Time:0.00}, longest {p.Drawing[^1].Time:0.0}; {p.Bytes / p.Loop.Count:N0} bytes a frame; {p.Calls} calls, {p.Triangles:N0} triangles: {p.Shaders}");
            }
        }
        Loop.Reset();
    }

    static void Frame(string? part)
    {
        sGraphics.Restart();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var began = Now;
        Loop.Advance(1 / 60f);
        var loop = Now - began;
        Display.Draw();
        var whole = Now - began;
        Loop.Finish();
        sFrame++;
        // A frame without a part is played and numbered but not recorded, so the frame numbers
        // count from the scene's opening.
        if (part == null) return;
        if (!sPhases.TryGetValue(part, out var phase)) sPhases[part] = phase = new();
        phase.Loop.Add((loop, sFrame));
        phase.Drawing.Add((whole - loop, sFrame));
        phase.Bytes += GC.GetAllocatedBytesForCurrentThread() - bytes;
        phase.Triangles = Math.Max(phase.Triangles, sGraphics.Triangles);
        // Only a frame with more calls than the ones before it in this part replaces calls and
        // shaders. The most triangles are kept apart and may come from another frame.
        if (sGraphics.Calls <= phase.Calls) return;
        phase.Calls = sGraphics.Calls;
        phase.Shaders = string.Join(", ", sGraphics.ByShader.OrderByDescending(s => s.Value.Calls).Select(s => $"{s.Key} {s.Value.Calls}"));
    }
}
