/*
 * Gives 500 nodes a looping clip player each, drives them with fixed steps of 1/60 s, and prints
 * the time one clip takes in a frame and the bytes that all 500 allocate in one. The clip comes
 * from a source in memory, which Run has to register before it loads the clip by name. Run ends by
 * resetting the shared loop.
 */
using System.Diagnostics;
using System.Text;

namespace TeeSurge.Bench;

/// <summary>What playing clips costs in each frame.</summary>
public static class AnimationSteps
{
    sealed class Clips : IAssetSource
    {
        public IEnumerable<string> Files => ["layouts/bench.xml"];
        public byte[]? Read(string file) => Encoding.UTF8.GetBytes("""
            <assets><clip name="bench" length="1" loop="true">
              <track value="LocalScale" keys="0:0.5 0.5:1.5 1:0.5"/><track value="LocalPosition" keys="0:0,0,0 1:10,20,30"/>
              <track value="LocalAngles.z" keys="0:0 1:360"/><track value="PanelGroup.Alpha" keys="0:0 0.5:1 1:0"/>
            </clip></assets>
            """);
    }

    public static void Run()
    {
        Assets.AddSource(new Clips());
        for (var i = 0; i < 500; i++)
        {
            var node = new Node("N");
            node.Add<PanelGroup>();
            var player = node.Add<ClipPlayer>();
            player.Clip = Assets.Load<Clip>("bench");
            player.Play();
        }
        // 200 steps go uncounted, so that first-time work is over. The clip loops, so the players
        // are still busy in the 600 steps that count.
        for (var i = 0; i < 200; i++) Loop.Step(1 / 60f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < 600; i++) Loop.Step(1 / 60f);
        var time = Stopwatch.GetElapsedTime(start).TotalMicroseconds / 600 / 500;
        Console.WriteLine($"{time:0.00} us for a clip of 4 tracks in a frame; {(GC.GetAllocatedBytesForCurrentThread() - before) / 600} bytes a frame for 500 of them");
        Loop.Reset();
    }
}
