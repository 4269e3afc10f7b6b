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

    [Fact]
    public void ANewStartDoesntAskWhatTheLastOneWantedToKnow()
    {
        Scenes.Register("Launch", () => Layouts.Create("scenes/Launch"));
        Scenes.Load("Launch");
        Loop.Step(0.02f);
        LaunchBox.Ask("first", () => Scenes.Load("Launch"));
        LaunchBox.Ask("second", () => { });
        for (var frame = 0; frame < 30; frame++) Loop.Step(0.02f); // a box that just opened takes no tap
        Assert.Equal("first", UIPopupComm.aOpenBox!.vText!.Value);
        UIPopupComm.aOpenBox.OnClickOk();
        for (var frame = 0; frame < 60; frame++) Loop.Step(0.02f);
        Assert.False(UIPopupComm.aOpenBox);
    }
}
