/*
 * Runs the game in a window by script and looks in its output for the changes of state that show a
 * player arriving on the course.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public class BootToStageTests
{
    [Fact]
    public void ANewPlayerComesToTheFirstTee() =>
        Assert.Contains(" From: ELoading To: EStage", WindowRun.Script("wait StartButton 90", "--port", "0").Good().Output, StringComparison.OrdinalIgnoreCase);

    [Fact]
    public void AnInterruptedMatchGoesOnAfterANewStart()
    {
        var data = WindowRun.NewPlayer();
        // Both starts get the same folder, so the second is the same player and has to go from
        // loading straight to the stage, without the lobby between.
        string[] options = ["--data", data, "--port", "0"];
        Assert.Contains(" From: EFront To: EStage", WindowRun.Script($"wait Match 60\nwait 0.5\n{Ways.Search}\nwait UIToggleViewButton 90", options).Good().Output, StringComparison.OrdinalIgnoreCase);
        Assert.Contains(" From: ELoading To: EStage", WindowRun.Script("wait UIToggleViewButton 90", options).Good().Output, StringComparison.OrdinalIgnoreCase);
    }
}
