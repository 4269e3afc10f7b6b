using System.Diagnostics;
using Engine.Backend;

namespace TeeSurge.Bench;

/// <summary>A window for figures of what is drawn.</summary>
sealed class BenchWindow : IDisposable
{
    readonly RaylibDevice mDevice;

    public RaylibGraphics Graphics { get; }

    BenchWindow(string title)
    {
        Display.Device = mDevice = new(title, 540, 960);
        // Only an open window tells which renderer there is, and a software one draws fewer pixels.
        Display.Graphics = Graphics = new();
    }

    /// <summary>None where there is no display.</summary>
    public static BenchWindow? Open(string title)
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }) return new(title);
        Console.WriteLine("skipped: there is no display; tools/screenless.sh brings one");
        return null;
    }

    /// <returns>Its milliseconds, and those of the loop without drawing.</returns>
    public (double Whole, double Loop) Frame()
    {
        var began = Stopwatch.GetTimestamp();
        Loop.Advance(1 / 60f);
        var loop = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        Display.Draw();
        Loop.Finish();
        mDevice.Present();
        return (Stopwatch.GetElapsedTime(began).TotalMilliseconds, loop);
    }

    public void Dispose() => mDevice.Dispose();
}
