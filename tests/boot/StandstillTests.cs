namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class StandstillTests : UiFixture
{
    /// <summary>Nothing ever begins here; an error in the middle looks the same.</summary>
    [Fact]
    public void AStartThatStandsStillAsksThePlayer()
    {
        Layouts.Create("scenes/Launch");
        for (var second = 0; second < 30; second++) Loop.Step(1);
        Assert.Null(UIPopupComm.aOpenBox);
        for (var second = 0; second < 20; second++) Loop.Step(1);
        Assert.StartsWith("[09]", UIPopupComm.aOpenBox!.vText!.Value);
    }
}
