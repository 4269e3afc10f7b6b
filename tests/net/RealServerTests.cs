/*
 * Runs the client's GameNetworkManager against one server that StartedServer keeps up for the
 * whole class. Login opens the account and the centre line, FindMatch then gets a match and the
 * address of its room, and the tests go on from there in that order. Socket answers collect in
 * mHeard, which the tests wait on with Until. Errors collect in mComplaints, which has to be empty
 * at the end of each test.
 */
namespace TeeSurge.Tests;

/// <summary>The game's own client against the game's own server.</summary>
[Collection("Loop")]
public sealed class RealServerTests : IClassFixture<RealServerTests.StartedServer>, IDisposable, ISocketResponseListener
{
    /// <summary>Started and ended without leaving the thread of the loop's tests.</summary>
    public sealed class StartedServer : IDisposable
    {
        readonly ServerFixture mServer = new() { Settings = """{"PairAfter":0}""" };

        /// <summary>
        /// The work runs on a pool thread while this one blocks, so nothing that Start awaits needs
        /// the blocked thread to go on.
        /// </summary>
        public StartedServer() => Task.Run(() => mServer.Start()).Wait();
        public Uri Address => mServer.Address;
        public void Dispose() => Task.Run(mServer.DisposeAsync).Wait();
    }

    readonly List<string> mComplaints = [];
    readonly List<SocketResponse> mHeard = [];
    readonly GameNetworkManager mNetwork;

    public RealServerTests(StartedServer server)
    {
        TestTables.Load();
        Loop.Reset();
        // Subscribed before the network root exists, so complaints from its making are heard too.
        // The event is static: without the removal in Dispose, later tests would still write into
        // this object.
        Log.Written += Listen;
        GameNetworkManager.ServerAddress = server.Address.ToString();
        mNetwork = new Node("Network").Add<GameNetworkManager>();
        Loop.Step(0.02f);
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        Loop.Reset();
        StageDataBridge.aOpenRoom = null;
    }

    void Listen(LogLevel level, string text)
    {
        // Texts that name ParseUtil count at any level, so a value that the client couldn't read
        // fails the test even if it was logged as less than an error.
        if (level == LogLevel.Error || text.Contains("ParseUtil")) mComplaints.Add(text);
    }

    void ISocketResponseListener.OnRecvSocketResponse(SocketResponse pResponse) => mHeard.Add(pResponse);

    /// <summary>
    /// The order matters: the answer to the login is processed before the centre line starts, and
    /// the line counts as ready only when its own refreshlogin has been answered.
    /// </summary>
    void Login()
    {
        HttpPacketLobbyLogin? login = null;
        mNetwork.StartLogin(this, packet => login = packet);
        Until(() => login != null);
        mNetwork.vHttpClient.PostProcessLobbyLogin();
        mNetwork.StartCenterSocketIO();
        Until(() => mHeard.OfType<SocketResponseRefreshLogin>().Any());
    }

    [Fact]
    public void ANewPlayerReachesTheLobbyWithoutAComplaint()
    {
        Login();
        var user = GameUserData.main;
        // These are the coins, the gems and the clubs in bag 1 that the server gives a new
        // account, so the test needs an account that has not played.
        Assert.Equal((1000L, 100L, 8), (user.aTotalCoins, user.aTotalGems, user.aGolfBagDict[1].aAllClubs.Count()));
        HttpPacketLobbyInfo? lobby = null;
        mNetwork.vHttpClient.RequestAsyncLobbyInfo(1, false, LocalizingLanguage.English);
        mNetwork.vHttpClient.RequestLobbyInfo(1, 0, LocalizingLanguage.English, 0, (_, packet) => lobby = packet);
        Until(() => lobby != null);
        Assert.Equal((ERRCODE.NONE, 1), (lobby!.aCode, lobby.vLobbyLogin));
        Assert.Empty(mComplaints);
    }

    /// <summary>
    /// Needs Login first, since it speaks over the centre line. The room can be entered only when
    /// aUrl is known, and that arrives after the connection to the game server has been asked for.
    /// </summary>
    void FindMatch()
    {
        mNetwork.vCenterIOClient.OnRequestEnterChannel(null, GAMEMODE.TOUR, 1, 1, 2001);
        Until(() => mHeard.OfType<SocketResponsePreMatchInfo>().Any());
        mNetwork.vCenterIOClient.OnRequestGameSvrConnect();
        Until(() => GameUserData.main.aMatchInfo?.aUrl != null);
    }

    [Fact]
    public void AMatchIsFoundAndItsRoomOpens()
    {
        Login();
        FindMatch();
        mNetwork.StartGameSocketIO(GameUserData.main.aMatchInfo!.aUrl!);
        Until(() => mHeard.OfType<SocketResponsePlaySummary>().Any());
        mNetwork.vGameIOClient.OnRequestRoomReady();
        Until(() => mHeard.OfType<SocketResponseTurnStart>().Any());
        Until(() => mHeard.OfType<SocketResponseAlive>().Any());
        mNetwork.vGameIOClient.OnRequestGiveup();
        Until(() => mHeard.OfType<SocketResponseMatchResult>().Any());
        // The total that the result names must be the one already booked for the user, so the
        // client has applied the message and not only passed it on.
        Assert.Equal(GameUserData.main.aTotalCoins, mHeard.OfType<SocketResponseMatchResult>().First().vUserInfo!.aCoins!.aTotal);
        Assert.Empty(mComplaints);
    }

    /// <summary>The game was closed in the turn that a shot guide was bought for.</summary>
    [Fact]
    public void AShotGuideLastsThroughARestart()
    {
        Login();
        var bought = mNetwork.vHttpClient.RequestBuyShopGolfShotGuide(1);
        Until(() => bought.aEnded);
        // Remembered as the server told it right after the purchase, to be compared after the
        // second login.
        var owned = bought.vShotGuide!.aTotalCount;
        FindMatch();
        var url = GameUserData.main.aMatchInfo!.aUrl!;
        mNetwork.StartGameSocketIO(url);
        Until(() => mHeard.OfType<SocketResponsePlaySummary>().Any());
        mNetwork.vGameIOClient.OnRequestRoomReady();
        // The index in the match is looked up by account, because turns name golfers by index and
        // not by account.
        var mine = GameUserData.main.aMatchInfo!.aMatchUsers.FindIndex(user => user.aProfile!.aUserInfo!.aGSN == GameUserData.main.aGSN);
        var watched = 0;
        Until(() =>
        {
            // Answers each shot heard so far, whoever played it, with one play end. With two shots
            // heard and watched at 1, one more goes out; a repeated check sends nothing.
            for (var shots = mHeard.OfType<SocketResponsePlayEvent>().Count(played => played.vPlayEventData is PlayEventShot); watched < shots; watched++) mNetwork.vGameIOClient.OnRequestShopPlayEnd();
            return mHeard.OfType<SocketResponseTurnStart>().LastOrDefault()?.vPlayerIdx == mine;
        });
        mNetwork.vGameIOClient.OnRequestPlayEvent(new PlayEventShotGuide());
        // The use of the guide must have left the queue before the line is stopped, or the room
        // would never hear of it.
        Until(() => mNetwork.vGameIOClient.GetSendQueueCount() == 0);
        mNetwork.StopGameSocketIO(false);
        mNetwork.StopCenterSocketIO(false);

        HttpPacketLobbyLogin? again = null;
        mNetwork.StartLogin(this, packet => again = packet);
        Until(() => again != null);
        mNetwork.vHttpClient.PostProcessLobbyLogin();
        Assert.Equal(owned, GameUserData.main.aGolfShotGuide!.aTotalCount);
        // The old address is put back by hand, so that the stage enters the room that was left and
        // not a new one.
        GameUserData.main.aMatchInfo!.aUrl = url;
        GameConfig.get.aOnline = 1;
        var stage = new Node("Stage");
        var view = stage.Add<BareView>();
        view.Script = _ => null;
        stage.Add<GolfTour>();
        Until(() => view.Seen.Count > 0);
        // Taken back before the assertions, so that a failed one doesn't leave the shared config
        // online for other tests.
        GameConfig.get.aOnline = 0;
        Assert.True(view.HasGuide);
        Assert.Empty(mComplaints);
    }

    /// <summary>The stage and the room play a hole against a golfer of the server.</summary>
    [Fact]
    public void AMatchIsPlayedOnTheStage()
    {
        Login();
        FindMatch();
        GameConfig.get.aOnline = 1;
        var stage = new Node("Stage");
        var view = stage.Add<BareView>();
        // Turn counts 0 to 2 give a Played with 30 and false, and from 3 on one with 0 and true.
        view.Script = hole => new Played(hole.aTurnCount < 3 ? 30 : 0, hole.aTurnCount >= 3);
        var tour = stage.Add<GolfTour>();
        SharedTime time = new();
        // At 1/60 of a second for each step, 7200 steps are two minutes of loop time; a match
        // without a result by then fails below.
        for (var i = 0; i < 7200 && view.Result == null; i++)
        {
            // Lines answer in real time: frames that rush ahead would take them for broken.
            do Thread.Sleep(1);
            while (Underway.Any);
            time.Next();
            Loop.Step(1 / 60f);
        }
        GameConfig.get.aOnline = 0;
        Assert.NotNull(view.Result);
        // Sorted, because it isn't settled which of the two golfers comes first.
        Assert.Equal([Golfer.ECONTROL_TYPE.CONTROL, Golfer.ECONTROL_TYPE.BOT], tour.aGolfHoles.Select(hole => hole.aControlType).Order());
        // The other golfer may need only one, and that ends it.
        Assert.True(view.Shots.Count >= 2, string.Join(' ', view.Seen));
        Assert.Empty(mComplaints);
    }
}
