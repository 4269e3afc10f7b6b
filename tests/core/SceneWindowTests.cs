/*
 * Plays scripts against the running game to check that a language picked in the options survives a
 * restart.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class SceneWindowTests
{
    /// <summary>The game begins again with it, and so does the next one.</summary>
    [Fact]
    public void ALanguageStays()
    {
        // Both runs share this copy, so the second, which taps nothing, can only get the Korean
        // text from what the first one stored.
        var data = OldFolder.Copy();
        WindowRun.Script("""
            clear Match
            wait 1
            tap Options
            wait 1
            tap Language
            wait 1
            tap 540,888
            wait 0.3
            tap Ok
            wait 4
            clear Match
            expect Match/AnimRoot/Text text "플레이"
            """, "--data", data, "--port", "0").Good();
        WindowRun.Script("""
            clear Match
            expect Match/AnimRoot/Text text "플레이"
            """, "--data", data, "--port", "0").Good();
        Directory.Delete(data, true);
    }
}
