namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class SceneWindowTests
{
    /// <summary>The game begins again with it, and so does the next one.</summary>
    [Fact]
    public void ALanguageStays()
    {
        var data = OldFolder.Copy();
        WindowRun.Script("""
            wait Match 60
            wait 1
            tap Options
            wait 1
            tap Language
            wait 1
            tap 540,888
            wait 0.3
            tap Ok
            wait 4
            wait Match 60
            expect Match/AnimRoot/Text text "플레이"
            """, "--data", data, "--port", "0").Good();
        WindowRun.Script("""
            wait Match 60
            expect Match/AnimRoot/Text text "플레이"
            """, "--data", data, "--port", "0").Good();
        Directory.Delete(data, true);
    }
}
