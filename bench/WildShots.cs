using System.Diagnostics;
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>Random shots on all holes, far more than a test has time for: none may fly through a wall or rest under water (wanted: none of 50,000).</summary>
public static class WildShots
{
    internal static int Count { get; set; } = 50_000;

    public static void Run()
    {
        TestTables.Share();
        var files = Directory.GetFiles(TestTables.Content, "map_*.course", SearchOption.AllDirectories).Order().ToArray();
        var watch = Stopwatch.StartNew();
        var each = (Count + files.Length - 1) / files.Length;
        var faults = 0;
        foreach (var file in files)
        {
            var data = new CourseData(CourseFile.Read(File.ReadAllBytes(file)));
            if (RandomShots.FindFault(Path.GetFileNameWithoutExtension(file), data, 50, each) is not { } fault) continue;
            faults++;
            Console.WriteLine(fault);
        }
        Console.WriteLine($"{each * files.Length:N0} shots on {files.Length} holes in {watch.Elapsed.TotalSeconds:0} s, {faults} holes with a fault");
    }
}
