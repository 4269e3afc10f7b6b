using System.Diagnostics;

namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public class EndedFromOutsideTests
{
    /// <summary>Ends one of two that run, once the game has begun.</summary>
    const string Play = """
        Xvfb -displayfd 3 -screen 0 300x500x24 -nolisten tcp 3>number 2>/dev/null &
        screen=$!
        until [ -s number ]; do sleep .1; done
        DISPLAY=:$(cat number) LP_NUM_THREADS=0 "$@" --data . --port 0 --size 270x480 --quality 0 &
        game=$!
        until grep -q "Loading State" log.txt; do sleep .1; done 2>/dev/null
        for one in $signal; do kill -"$one" "${!whom}"; done
        wait $game
        code=$?
        kill $screen 2>/dev/null
        exit $code
        """;

    /// <summary>A logout, a terminal that closes, both in the same moment, and a display that is suddenly gone.</summary>
    [Theory]
    [InlineData("TERM", "game", 0, "The system ends the game: SIGTERM", "The game ends")]
    [InlineData("HUP", "game", 0, "The system ends the game: SIGHUP", "The game ends")]
    [InlineData("STOP HUP TERM CONT", "game", 0, "The game ends")]
    [InlineData("TERM", "screen", 1, "error: The game ends: the display is gone, as after a logout")]
    public void TheLogTellsWhatEndedTheGame(string signal, string whom, int code, params string[] last)
    {
        if (!OperatingSystem.IsLinux()) return;
        var data = WindowRun.NewPlayer();
        ProcessStartInfo start = new("bash", ["-c", Play, "bash", Path.Combine(AppContext.BaseDirectory, "TeeSurge")]) { WorkingDirectory = data };
        (start.Environment["signal"], start.Environment["whom"]) = (signal, whom);
        using var run = Process.Start(start)!;
        run.WaitForExit();
        // What the game still does is told between them.
        var told = File.ReadAllLines(Path.Combine(data, "log.txt")).Select(line => line[(line.IndexOf(' ') + 1)..]).ToList();
        Assert.Equal(last, told.Where(last.Contains));
        Assert.Equal(last[^1], told[^1]);
        Assert.Equal(code, run.ExitCode);
    }
}
