namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ReplacedStartTests : VisitFixture
{
    /// <summary>Two devices start with the same account: the first one would go on into a lobby that no server answers, without a word.</summary>
    [Fact]
    public void AStartThatAnotherOneReplacesSaysSoAndStays()
    {
        EnterLobby();
        HttpClient.ReturnToLoading();
        Await(() => Node.FindAny<GolfLoading>() is { aState: GolfLoadingEState.EFrontScene });
        Assert.Equal("Launch", Scenes.Active);
        GameNetworkManager.sMain!.OnRecvErrorCode(ERRCODE.SESSION_DUPLICATED);
        Pass(6);
        Assert.Equal("Launch", Scenes.Active);
        Assert.StartsWith("Your account was opened in another window.", UIPopupComm.aOpenBox?.vText!.Value);
    }

    /// <summary>The next scene is already on its way, and takes the place of the box.</summary>
    [Theory, InlineData("Stage", SceneEState.EStage), InlineData("Lobby", SceneEState.EFront)]
    public void WhoIsReplacedBetweenTwoScenesReadsItInTheNextOne(string scene, SceneEState state)
    {
        EnterLobby();
        if (state == SceneEState.EFront)
        {
            GameManager.main!.ChangeScene(SceneEState.EStage);
            Await(() => Scenes.Active == "Stage");
            Pass(1);
        }
        GameManager.main!.ChangeScene(state);
        Pass(0.1f);
        GameNetworkManager.sMain!.OnRecvErrorCode(ERRCODE.SESSION_DUPLICATED);
        Await(() => Scenes.Active == scene);
        Pass(20);
        Assert.True(UIPopupComm.aOpenBox is { } box && box && box.vText!.Value.StartsWith("Your account was opened in another window."));
        Assert.False(GolfFront.IsStarted());
    }

    /// <summary>The new start has logged in again, so there is nothing more to say.</summary>
    [Fact]
    public void WhoStartsAgainJustThenGoesOn()
    {
        EnterLobby();
        HttpClient.ReturnToLoading();
        GameNetworkManager.sMain!.OnRecvErrorCode(ERRCODE.SESSION_DUPLICATED);
        Await(() => Scenes.Active == "Launch");
        Await(() => Scenes.Active == "Lobby");
        Pass(1);
        Assert.False(UIPopupComm.aOpenBox);
    }
}
