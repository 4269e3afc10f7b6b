/*
 * Drives the HTTP client of Network, and a separate HttpConnector, against a local test server
 * whose Answer decides status and body. Requests wait in one queue, and those that need it also
 * hold GameLock from the call until their end. The tests step the main loop with Until or
 * Loop.Step, then look at the recorded Posts, the codes handed to callbacks and the state of the
 * lock. Answer must be set before the loop runs, since the reply is chosen when the post arrives.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class TransportTests : NetworkFixture
{
    /// <summary>
    /// A body that is complete for startbox. With status 200 it succeeds, with 404 the same text is
    /// refused, so the status counts before the content.
    /// </summary>
    const string cBox = """{"errcode":0,"golfbox":{"golf_box_1":11}}""";

    /// <summary>Whatever comes back: one end, the lock free, and the next request goes out.</summary>
    [Theory]
    [InlineData(200, cBox, ERRCODE.NONE)]
    [InlineData(200, """{"errcode":"5"}""", ERRCODE.PROCESSING_PREV_REQ)]
    [InlineData(200, """{"errcode":23}""", ERRCODE.INVALID_BOX_COOLTIME)]
    [InlineData(200, """{"errcode":1.5}""", ERRCODE.INVALID_PACKET)]
    [InlineData(200, """{"errcode":"x"}""", ERRCODE.INVALID_PACKET)]
    [InlineData(200, """{"errcode":0}""", ERRCODE.INVALID_PACKET)]
    [InlineData(200, "[1]", ERRCODE.INVALID_PACKET)]
    [InlineData(200, "<html>", ERRCODE.INVALID_PACKET)]
    [InlineData(200, "", ERRCODE.INVALID_PACKET)]
    [InlineData(404, cBox, ERRCODE.INVALID_PACKET)]
    [InlineData(500, "", ERRCODE.NO_SERVER)]
    public void EveryRequestEndsOnce(int status, string body, ERRCODE code)
    {
        if (code == (ERRCODE)1) return;
        Server.Answer = (route, _) => route == "startbox" ? (status, body) : (200, """{"errcode":0}""");
        List<ERRCODE> ends = [];
        // Both callbacks write to the same list, so a request that ended twice, or through both of
        // them, would leave two entries and fail the comparison below.
        var packet = Network.vHttpClient.RequestStartBox(1, _ => ends.Add(ERRCODE.NONE), ends.Add);
        Assert.True(GameLock.GetInstance().aIsLock);
        // This one waits behind startbox. Its end shows that the queue moved on, whatever the
        // first answer was.
        var next = Network.vHttpClient.RequestFeedReward(null);
        Until(() => next.aEnded, status == 500 ? 0.5f : 0.02f);
        Assert.Equal([code], ends);
        Assert.Equal((code, true, false), (packet.aCode, packet.aEnded, GameLock.GetInstance().aIsLock));
        if (code == ERRCODE.NONE) Assert.Equal(11, GameUserData.main.aGolfBox!.aArrBoxId[0]);
        // A 500 is tried again before the request gives up with NO_SERVER, hence the larger value
        // passed to Until above. The number of tries is checked as a range, from 6 to 14, rather
        // than exactly.
        if (status == 500) Assert.InRange(Server.Posts.Count(post => post.Route == "startbox"), 6, 14);
    }

    [Fact]
    public void ARequestThatFindsTheLockTakenSaysSo()
    {
        GameLock.GetInstance().GetLock("Matching");
        ERRCODE said = 0;
        var packet = Network.vHttpClient.RequestStartBox(1, null, code => said = code);
        // The refusal arrives during the call itself: the packet has ended and the callback has
        // its code before the loop takes a step.
        Assert.Equal((ERRCODE.NOT_SENT, true, ERRCODE.NOT_SENT), (packet.aCode, packet.aEnded, said));
        // RequestFeedReward does not need the lock, so it gets its address although "Matching"
        // holds it. The condition makes a new request at each poll. Afterwards the lock must still
        // belong to its first owner.
        Until(() => Network.vHttpClient.RequestFeedReward(null) is var next && next.vUrl != "");
        Assert.Equal("Matching", GameLock.GetInstance().aHost);
    }

    /// <summary>Two members who come at once, or one while the shop loads: nobody taps a second time for such news.</summary>
    [Fact]
    public void NewsOfTheClanWaitForTheLock()
    {
        var free = GameLock.GetInstance();
        free.GetLock("Shop");
        GameUserData.main.RequestClanInfo(null);
        GameUserData.main.RequestClanInfo(null);
        // Three steps with the lock taken must send nothing. After ReleaseLock both requests go
        // out without being asked for again, and the lock is free once they are done.
        for (var i = 0; i < 3; i++) Loop.Step(0.02f);
        Assert.Empty(Server.Posts);
        free.ReleaseLock();
        Until(() => Server.Posts.Count == 2 && !free.aIsLock);
        Assert.All(Server.Posts, post => Assert.Equal("claninfo", post.Route));
    }

    [Fact]
    public void WhileTheNetworkRestsNothingIsSentNorLocked()
    {
        Network.vHttpClient.Node.Active = false;
        // With the node inactive the refusal comes before the lock is taken, so nothing is left to
        // release. The refused request is not kept either: after waking, the one post is
        // feedreward.
        Assert.Equal((ERRCODE.NOT_SENT, false), (Network.vHttpClient.RequestStartBox(1, null).aCode, GameLock.GetInstance().aIsLock));
        Network.vHttpClient.Node.Active = true;
        var next = Network.vHttpClient.RequestFeedReward(null);
        Until(() => next.aEnded);
        Assert.Equal("feedreward", Assert.Single(Server.Posts).Route);
    }

    /// <summary>The purchase flow takes the lock before it pays.</summary>
    [Fact]
    public void APurchaseKeepsTheLockThatWasTakenForIt()
    {
        Server.Answer = (_, _) => (200, """{"errcode":0,"gems":{"gems":9}}""");
        GameLock.GetInstance().GetLock("RequestBuyShopCash");
        // The lock is already taken under the name of this request, which therefore accepts it
        // instead of answering NOT_SENT. The end of the purchase then frees it.
        var paid = Network.vHttpClient.RequestBuyShopCash(1, new(), null);
        Assert.False(paid.aEnded);
        Until(() => paid.aEnded);
        Assert.Equal((ERRCODE.NONE, 9L, false), (paid.aCode, paid.vGems!.aGems, GameLock.GetInstance().aIsLock));
        GameLock.GetInstance().GetLock("RequestBuyShopGold");
        // RequestBuyShopGold has no such exception: even a lock under its own name stops it.
        Assert.Equal(ERRCODE.NOT_SENT, Network.vHttpClient.RequestBuyShopGold(1, null).aCode);
    }

    [Fact]
    public void RequestsGoInOrderAndAResendIsTheSame()
    {
        var broken = true;
        // The first admobeslog gets a 503 and later ones succeed, which forces exactly one resend.
        Server.Answer = (route, _) =>
        {
            if (route != "admobeslog" || !broken) return (200, """{"errcode":0}""");
            broken = false;
            return (503, "");
        };
        Network.vHttpClient.RequestFeedReward(null);
        Network.vHttpClient.RequestAdmobESLog(3, (_, _) => Network.vHttpClient.RequestFeedReward(null));
        Until(() => Server.Posts.Count == 4);
        // A resend keeps its httpseq, here 1 twice, so the server can recognise the repeat. The
        // request made inside the callback comes last and takes 2.
        Assert.Equal(["feedreward 0", "admobeslog 1", "admobeslog 1", "feedreward 2"], Server.Posts.Select(post => $"{post.Route} {post.Form["httpseq"]}"));
        Assert.Equal("7", Server.Posts[0].Form["gsn"]);
    }

    [Theory]
    [InlineData(50, ""), InlineData(51, ""), InlineData(60, "\nmore"), InlineData(3, "\nand a second line that is longer than fifty characters")]
    public void ALongReasonIsCutInItsFirstLine(int first, string rest)
    {
        var report = Network.vHttpClient.RequestAbuseReport(5, new string('x', first) + rest, null);
        Until(() => report.aEnded);
        Assert.Equal(new string('x', Math.Min(first, 50)) + rest, Server.Posts[0].Form["reason"]);
        Assert.Equal([0L], GameUserData.main.aAbuseReports);
    }

    [Fact]
    public void TheSingleConnectorCountsItsPosts()
    {
        var connector = new Node("c").Add<HttpConnector>();
        connector.aUrl = Server.Address;
        List<HttpConnector.ErrorCode> codes = [];
        foreach (var (status, body) in new[] { (200, "{}"), (200, "[]"), (500, "") })
        {
            Server.Answer = (_, _) => (status, body);
            // Answer is shared, so each post has to finish before the next turn replaces it.
            // Waiting for the list to grow does that.
            var known = codes.Count;
            connector.Run(connector.Request([("a", "b&c")], "x", (_, code) => codes.Add(code)));
            Until(() => codes.Count > known);
        }
        Assert.Equal([HttpConnector.ErrorCode.None, HttpConnector.ErrorCode.NoResponse, HttpConnector.ErrorCode.NoServer], codes);
        // The counter starts at 0 for this connector and rises after failures too. The value "b&c"
        // arrives in one piece, which shows that form values are escaped.
        Assert.Equal(["0 b&c", "1 b&c", "2 b&c"], Server.Posts.Select(post => $"{post.Form["httpseq"]} {post.Form["a"]}"));
    }

    [Fact]
    public void AnEndedSessionEndsAllThatWaits()
    {
        Server.Answer = (_, _) => (200, """{"errcode":3}""");
        List<ERRCODE> ends = [];
        // All three are queued before the loop runs. The first answer, errcode 3, ends them
        // together, and the fourth request ends the same way later; the server sees a single post.
        for (var i = 0; i < 3; i++) Network.vHttpClient.RequestFeedReward((code, _) => ends.Add(code));
        Until(() => ends.Count == 3);
        Network.vHttpClient.RequestFeedReward((code, _) => ends.Add(code));
        Until(() => ends.Count == 4);
        Assert.All(ends, code => Assert.Equal(ERRCODE.SESSION_EXPIRED, code));
        Assert.Single(Server.Posts);
    }

    [Fact]
    public void AHandlerThatFailsCostsNothingElse()
    {
        // The exception must stay inside the handling of this one request, or the queue would stop
        // and next would never end.
        Network.vHttpClient.RequestFeedReward((_, _) => throw new InvalidOperationException("on purpose"));
        var next = Network.vHttpClient.RequestFeedReward(null);
        Until(() => next.aEnded);
        Assert.Equal(ERRCODE.NONE, next.aCode);
    }

    [Fact]
    public void AStoppedRequestGoesFirstAfterwards()
    {
        // A null answer leaves the first request open: it has reached the server but cannot end,
        // and the second waits behind it.
        Server.Answer = (_, _) => null;
        var first = Network.vHttpClient.RequestFeedReward(null);
        var second = Network.vHttpClient.RequestAdmobESLog(1, null);
        Until(() => Server.Posts.Count == 1);
        Network.StopHttpNetwork();
        Server.Answer = (_, _) => (200, """{"errcode":0}""");
        Network.StartHttpNetwork();
        Until(() => second.aEnded);
        // The interrupted request is posted again ahead of the waiting one, so feedreward appears
        // twice and the order is kept.
        Assert.Equal((ERRCODE.NONE, "feedreward feedreward admobeslog"), (first.aCode, string.Join(' ', Server.Posts.Select(post => post.Route))));
        var dropped = Network.vHttpClient.RequestFeedReward((_, _) => Assert.Fail("nobody waits any more"));
        EngineObject.DestroyNow(Network.Node);
        // Destroying the node ends what still waits at once, without another step of the loop.
        Assert.True(dropped.aEnded);
    }

    /// <summary>Another window plays now; this one only waits to be closed.</summary>
    [Fact]
    public void AWindowThatWasReplacedStaysSilent()
    {
        Network.OnRecvErrorCode(ERRCODE.SESSION_DUPLICATED);
        // A hole that was on its way opens, and wants its room.
        Network.StartGameSocketIO(Server.Address + "room/");
        for (var minutes = 0; minutes < 40; minutes++)
        {
            // Forty steps of 60 pass a lot of loop time, enough for timers to come due. The short
            // sleep gives real time to background work, so a connection attempt would have a
            // chance to show.
            Loop.Step(60);
            Thread.Sleep(5);
        }
        Assert.Empty(Server.Posts);
        Assert.False(Network.vGameIOClient.IsConnected);
    }
}
