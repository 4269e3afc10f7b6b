/*
 * Checks the boxes that the Launch scene shows when a start doesn't get on. The tests drive the
 * loop by hand with Loop.Step, so the waiting is in game time, and read the box from
 * UIPopupComm.aOpenBox. One lets the scene stand idle, one closes the box of a network error, and
 * one starts anew while a second question is waiting.
 */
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
        // No box may be open after 30 steps of a second, but one must be after 50.
        for (var second = 0; second < 20; second++) Loop.Step(1);
        Assert.StartsWith("[09]", UIPopupComm.aOpenBox!.vText!.Value);
    }

    /// <summary>Elsewhere he may close the box and play on.</summary>
    [Fact]
    public void WhoIsntInTheGameYetCanOnlyStartAgainOrLeave()
    {
        Preferences.Set("KvTutorialType", "7");
        Scenes.Register("Launch", () => Layouts.Create("scenes/Launch"));
        Scenes.Load("Launch");
        Loop.Step(0.02f);
        new Node("Network").Add<GameNetworkManager>().OnRecvErrorCode(ERRCODE.NO_SERVER);
        for (var frame = 0; frame < 30; frame++) Loop.Step(0.02f);
        Assert.Equal(LaunchBox.Text("Loading_Error_08", ""), UIPopupComm.aOpenBox!.vText!.Value);
        UIPopupComm.aOpenBox.OnClickClose();
        // Closing the box has to end the game within 60 frames; the loop stops as soon as it does.
        for (var frame = 0; frame < 60 && !Loop.Quitting; frame++) Loop.Step(0.02f);
        Assert.True(Loop.Quitting);
    }

    [Fact]
    public void ANewStartDoesntAskWhatTheLastOneWantedToKnow()
    {
        Scenes.Register("Launch", () => Layouts.Create("scenes/Launch"));
        Scenes.Load("Launch");
        Loop.Step(0.02f);
        LaunchBox.Ask("first", () => Scenes.Load("Launch"));
        // This question waits behind the first. OK on the first loads Launch again, and the second
        // must not turn up there.
        LaunchBox.Ask("second", () => { });
        for (var frame = 0; frame < 30; frame++) Loop.Step(0.02f); // a box that just opened takes no tap
        Assert.Equal("first", UIPopupComm.aOpenBox!.vText!.Value);
        UIPopupComm.aOpenBox.OnClickOk();
        for (var frame = 0; frame < 60; frame++) Loop.Step(0.02f);
        Assert.False(UIPopupComm.aOpenBox);
    }
}
