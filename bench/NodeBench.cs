/*
 * Steps the loop over 100 groups of 100 idle nodes and prints the mean time and allocated bytes of
 * a step, once for a component without overrides and once for one with an empty EachFrame, so that
 * the difference shows what calling the hook costs.
 */
using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>What a frame costs while nothing happens: 10,000 live nodes with one component each. Wanted: under 0.5 ms.</summary>
public static class NodeBench
{
    sealed class Idle : Component;

    sealed class Empty : Component
    {
        protected override void EachFrame() { }
    }

    public static void Run()
    {
        Measure<Idle>("without hooks");
        Measure<Empty>("with an empty EachFrame");
    }

    static void Measure<T>(string what) where T : Component, new()
    {
        const int frames = 1000;
        Loop.Reset();
        for (var i = 0; i < 100; i++)
        {
            var parent = new Node("Group");
            for (var j = 0; j < 100; j++) new Node("Item", parent).Add<T>();
        }
        // These 200 steps come before the clock and the byte count start, so that first-time work
        // weighs less on the figure.
        for (var i = 0; i < 200; i++) Loop.Step(1 / 60f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var began = Stopwatch.GetTimestamp();
        for (var i = 0; i < frames; i++) Loop.Step(1 / 60f);
        var passed = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        Console.WriteLine($"10,000 components {what}: {passed / frames:0.000} ms and {(GC.GetAllocatedBytesForCurrentThread() - before) / frames} bytes a frame");
        Loop.Reset();
    }
}
