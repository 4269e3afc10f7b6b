using TeeSurge.Tests;

/// <summary>The runtime calls this before the game's own start, as <c>play.sh</c> asks it to: the game itself knows nothing of its player.</summary>
static class StartupHook
{
    public static void Initialize()
    {
        // The server that the game starts has none.
        Environment.SetEnvironmentVariable("DOTNET_STARTUP_HOOKS", null);
        Host.Player = window => new TirelessPlayer(window, PlayerSettings.Read());
    }
}
