namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class StoredResultTests : NetworkFixture
{
    const string cDrive = """{"eventid":1,"season":2,"record":231000,"encryption":77,"playeventlog":{}}""", cPutt = """{"season":2,"success":1,"encryption":78,"playeventlog":{}}""";

    /// <summary>A page of some other machine, or none, is no answer.</summary>
    [Theory]
    [InlineData(200, """{"errcode":0,"ld_user":null,"rewards":null,"final":null,"putt":null,"putt_user":null,"gems":null}""", false)]
    [InlineData(200, """{"errcode":400}""", false)]
    [InlineData(200, """{"errcode":3}""", true)]
    [InlineData(200, "<html>Sign in to this network</html>", true)]
    [InlineData(404, "", true)]
    public void AResultStaysUntilTheServerHasIt(int status, string body, bool stays)
    {
        new Node("GameManager").Add<GameManager>();
        var loading = new Node("Loading").Add<GolfLoading>();
        var user = GameUserData.main;
        // Only the routes ending in "usershot" get the answer under test; others succeed.
        Server.Answer = (route, _) => route.EndsWith("usershot") ? (status, body) : (200, """{"errcode":0}""");
        user.aGolfLongDriverTimerPref.SetPlayEventShot(cDrive);
        user.aGolfPuttChallengeTimerPref.SetPlayEventShot(cPutt);
        Assert.Equal(cDrive, user.aGolfLongDriverTimerPref.GetPlayEventShot());
        loading.SendLongDriverResult(cDrive);
        loading.SendPuttChallengeResult(cPutt);
        // The answers arrive while the loop runs, so the preferences may be read only when no
        // request is waiting.
        Until(() => Network.vHttpClient.Node.Get<GameHttpNetwork>()!.aWaiting == 0);
        Assert.Equal("231000", Server.Posts[0].Form["score"]);
        // Error codes 0 and 400 clear both results; code 3, a page of HTML and a 404 keep them.
        Assert.Equal(stays ? (cDrive, cPutt) : ("", ""), (user.aGolfLongDriverTimerPref.GetPlayEventShot(), user.aGolfPuttChallengeTimerPref.GetPlayEventShot()));
    }
}
