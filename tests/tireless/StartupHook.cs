using TeeSurge.Tests;

/// <summary>The runtime calls this before the game's own start, as <c>play.sh</c> asks it to: the game itself knows nothing of its player.</summary>
static class StartupHook
{
    public static void Initialize()
    {
        // The server that the game starts has none.
        Environment.SetEnvironmentVariable("DOTNET_STARTUP_HOOKS", null);
        if (Environment.GetEnvironmentVariable("PLAYER_DAY") is { Length: > 0 } day)
        {
            // Server and game can't share a process.
            var week = Environment.GetEnvironmentVariable("PLAYER_WEEK");
            var (data, store) = (Environment.GetEnvironmentVariable("PLAYER_DATA")!, Environment.GetEnvironmentVariable("PLAYER_STORE"));
            // On one server each seed is somebody else.
            var seed = int.Parse(Environment.GetEnvironmentVariable("PLAYER_SEED")!);
            StoredGolfer.Make(data, store is { Length: > 0 } ? store : data, $"tireless{seed}", int.Parse(day), double.TryParse(week, out var left) ? left : null, seed);
            Environment.Exit(0);
        }
        Host.Player = window => new TirelessPlayer(window, PlayerSettings.Read());
    }
}
