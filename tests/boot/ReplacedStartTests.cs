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
}
