using System.Diagnostics;
using System.Globalization;

namespace TeeSurge.Bench;

/// <summary>
/// How long a frame of a hole takes with all that a player sees, behind the ball at the tee and on the green. Needs a display.
/// The command in BARE_PROGRAM draws the same course without a game and prints lines such as "a-tee: 31 ms" and "a-green: 27 ms";
/// both then run in turns, and the ratio is told, since a machine is never equally fast.
/// </summary>
public static class HoleFrames
{
    const int cTurns = 3, cFrames = 20;
    static readonly string[] sViews = ["tee", "green"];

    public static void Run()
    {
        using var window = BenchWindow.Open("Hole");
        if (window == null) return;
        var bare = Environment.GetEnvironmentVariable("BARE_PROGRAM");
        HoleRun.FindContent();
        Host.Quality = 2;
        var stage = new StageRun(112);
        while (CourseView.Current is not { IsReady: true }) window.Frame();
        var (own, other) = (new double[2], new double[2]);
        Array.Fill(own, double.MaxValue);
        Array.Fill(other, double.MaxValue);
        foreach (var view in (int[])[0, 1])
        {
            if (view == 1) stage.PutBall(NearCup(stage.Hole.aCupPosition));
            stage.ShowPad();
            for (var i = 0; i < 60; i++) window.Frame();
            for (var turn = 0; turn < cTurns; turn++)
            {
                own[view] = Math.Min(own[view], Enumerable.Range(0, cFrames).Average(_ => window.Frame().Whole));
                if (bare != null) Ask(bare, other);
            }
            Console.WriteLine($"{sViews[view]}: {own[view]:0.0} ms{(bare == null ? "" : $", bare {other[view]:0.0} ms, x {own[view] / other[view]:0.00}")}");
        }
        Loop.Reset();
    }

    internal static Vector3 NearCup(Vector3 cup)
    {
        var course = CourseView.Current!.Course!;
        var place = new Vector2(cup.X, cup.Z) - course.Line.EndDirection * 7.5f;
        return new(place.X, (float)course.Height(place.X, place.Y), place.Y);
    }

    /// <summary>Each run draws both views.</summary>
    static void Ask(string program, double[] least)
    {
        using var process = Process.Start(new ProcessStartInfo("sh", ["-c", program]) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line)
            for (var view = 0; view < sViews.Length; view++)
                if (line.Contains(sViews[view] + ":")) least[view] = Math.Min(least[view], double.Parse(line.Split(':')[1].Trim().Split(' ')[0], CultureInfo.InvariantCulture));
    }
}
