using TeeSurge.Bench;

/// <summary>The runtime calls this before the built game's own start, as a figure asks it to: the game itself knows nothing of it.</summary>
static class StartupHook
{
    public static void Initialize()
    {
        // The server that the game starts has none.
        Environment.SetEnvironmentVariable("DOTNET_STARTUP_HOOKS", null);
        Host.Player = window => new PageWatch(window);
    }
}
