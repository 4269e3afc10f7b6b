/*
 * Plays the pass page in the real game window against a server of the test's own. A script waits
 * for named parts of the screen, taps them and checks what is shown or hidden; Good then judges
 * the run. A fresh player and server for each test mean that no bought pass or taken gift is
 * carried over.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public sealed class PassWindowTests
{
    /// <summary>From the locked column through the store to the first gift behind the lock.</summary>
    [Fact]
    public async Task APassIsBoughtAndItsFirstGiftTaken()
    {
        await using ServerFixture server = new();
        await server.InitializeAsync();
        // Done is checked as hidden before PassA is tapped, so that its later appearance proves
        // the tap. PassB must stay locked, since only the first pass was bought.
        const string script = """
            wait Match 60
            wait 2
            tap Pass
            wait HeadA 20
            wait 2
            expect HeadA/Held hidden
            tap HeadA
            wait Buy 20
            wait 1
            tap Buy
            wait First 20
            wait 1
            tap First
            wait HeadA/Held 60
            wait 2
            expect PassA/Lock hidden
            expect PassA/Done hidden
            expect PassB/Lock shown
            tap PassA
            wait PassA/Done 60
            quit
            """;
        (await Task.Run(() => WindowRun.Script(script, "--data", WindowRun.NewPlayer(), "--server", server.Address.ToString()))).Good();
    }

    /// <summary>A new season begins with a gift; the lobby says so until it is taken.</summary>
    [Fact]
    public async Task TheFirstGiftIsTakenOnThePassPage()
    {
        await using ServerFixture server = new();
        await server.InitializeAsync();
        // Get is checked in the lobby before and after, so the page has to be left with Escape
        // first.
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
}
