/*
 * Shows the CourseViewer scene in a window at qualities 0, 1 and 2, lets each settle, and prints
 * the means of 40 further frames together with the managed memory then in use.
 */
using System.Diagnostics;
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>How long a picture of a course takes at each quality. Wants a display: run it with tools/screenless.sh.</summary>
public static class PictureBench
{
    const int Frames = 40;

    public static void Run()
    {
        using var window = BenchWindow.Open("Bench");
        if (window == null) return;
        GameStart.Prepare();
        var top = Repository.Top;
        AppContext.SetData("ContentRoot", Path.Combine(top, "out/content"));
        Assets.AddSource(new FolderSource(Path.Combine(top, "out/content/builtin")));
        for (var quality = 0; quality <= 2; quality++)
        {
            Loop.Reset();
            Host.Quality = quality;
            Scenes.Load("CourseViewer");
            // The settling isn't measured: the first 300 frames sleep 10 ms each, at least 3 s in
            // all, and the loop leaves at i = 360, the first multiple of 60 above 300.
            for (var i = 0; i < 600; i++)
            {
                if (i < 300) Thread.Sleep(10); // the meshes are made on other threads
                window.Frame();
                if (i > 300 && i % 60 == 0) break;
            }
            double whole = 0;
            var worked = Process.GetCurrentProcess().TotalProcessorTime;
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Frames; i++)
            {
                whole += window.Frame().Whole;
            }
            // Processor time is the whole process's, so it can exceed the frame time, while the
            // bytes are this thread's alone.
            var cores = (Process.GetCurrentProcess().TotalProcessorTime - worked).TotalMilliseconds;
            Console.WriteLine($"quality {quality}: {whole / Frames:0.0} ms, {cores / Frames:0} ms of work on all cores, {(GC.GetAllocatedBytesForCurrentThread() - allocated) / Frames} bytes a frame, {GC.GetTotalMemory(true) >> 20} MB of objects");
        }
    }
}
