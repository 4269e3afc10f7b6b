using System.Diagnostics;

namespace TeeSurge.Tests;

/// <summary>Four minutes with the tireless player, in which nothing may break; what he found stays in out/tests/player.</summary>
[Trait("Category", "Window"), Trait("Category", "Slow")]
public sealed class SittingTests
{
    const int cMinutes = 4;

    /// <summary>Nobody has played on this device: the first game and all guides come up.</summary>
    [Fact]
    public Task OnAQuietLineFromTheFirstStartOn() => Play("quiet", 7, new() { ["PLAYER_DAY"] = "0" });

    static async Task Play(string name, int seed, Dictionary<string, string> variables)
    {
        var folder = Path.Combine(Repository.Top, "out", "tests", "player", name);
        if (Directory.Exists(folder)) Directory.Delete(folder, true);
        ProcessStartInfo start = new(Path.Combine(Repository.Top, "tests", "tireless", "play.sh"), [$"{seed}", $"{cMinutes}", folder]) { RedirectStandardOutput = true };
        start.Environment["PLAYER_BUILT"] = AppContext.BaseDirectory;
        foreach (var (variable, value) in variables) start.Environment[variable] = value;
        using var player = Process.Start(start)!;
        var told = await player.StandardOutput.ReadToEndAsync();
        await player.WaitForExitAsync();
        Assert.True(player.ExitCode == 0, told);
    }

    /// <summary>Beside the other one: their collections differ.</summary>
    [Trait("Category", "Window"), Trait("Category", "Slow")]
    public sealed class OnABadLine
    {
        [Fact]
        public Task WithLostAndLateAnswersBrokenConnectionsAndASleepingComputer() => Play("bad", 11, new() { ["PLAYER_DAY"] = "40", ["PLAYER_TROUBLE"] = "0.05" });
    }
}
