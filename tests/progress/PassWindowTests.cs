/*
 * Plays a new golfer's first visit to the pass page in the game's window, against a server started
 * for this test. The script takes the free gift, sees its mark change from Ready to Done, and goes
 * back to a lobby that no longer announces it.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public sealed class PassWindowTests
{
    /// <summary>A new season begins with a gift; the lobby says so until it is taken.</summary>
    [Fact]
    public async Task TheFirstGiftIsTakenOnThePassPage()
    {
        ServerFixture server = new();
        await server.InitializeAsync();
        try
        {
            const string script = """
                wait Match 60
                wait 2
                expect Get shown
                tap Pass
                wait Free 20
                wait 1
                expect Done hidden
                expect Ready shown
                tap Free
                wait 3
                expect Done shown
                expect Ready hidden
                key Escape
                wait 2
                expect LaneFree hidden
                expect Get hidden
                expect Match shown
                """;
            (await Task.Run(() => WindowRun.Script(script, "--data", WindowRun.NewPlayer(), "--server", server.Address.ToString()))).Good();
        }
        finally
        {
            // Stops the server also when the script fails, since Good() throws inside the try.
            await server.DisposeAsync();
        }
    }
}
