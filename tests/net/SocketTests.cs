/*
 * Tests the centre line, the room line and the measuring of regions against a StandInServer whose
 * answers each test sets. Most begin with Connect, which logs the centre line in, and then count
 * the frames that arrived at the server or look at the responses in mHeard. The server runs on
 * threads of its own and the client on the loop, so Until bridges the two. Tests with a stage
 * switch aOnline on and take it back before they assert.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class SocketTests : NetworkFixture, ISocketResponseListener
{
    readonly List<SocketResponse> mHeard = [];

    void ISocketResponseListener.OnRecvSocketResponse(SocketResponse pResponse) => mHeard.Add(pResponse);

    /// <summary>
    /// Replaces Server.Reply, so a test that wants other replies sets them afterwards. Reply has to
    /// be in place before the line starts, because the login goes out as soon as the line is open
    /// and the last line here waits for its answer.
    /// </summary>
    void Connect()
    {
        Server.Reply = (name, _) => name == "refreshlogin" ? [SocketFrame.Event("refreshlogin", new JsonMembers { ("restart", false), ("servertime", "1700000000000") })] : [];
        Network.vCenterIOClient.Init(Network, Server.Address + "lobby/");
        Network.AddSocketResponseListener(this);
        Network.StartCenterSocketIO();
        Until(() => mHeard.OfType<SocketResponseRefreshLogin>().Any());
    }

    [Fact]
    public void EveryConnectLogsIn()
    {
        Connect();
        Assert.Equal("sid1", GameUserData.main.aSessionId);
        Server.DropAll();
        // One login comes from Connect and one from the new line. The server numbers its sockets,
        // so the second one brings sid2, and the client has to take that over from the old
        // session.
        Until(() => Server.CountFrames("\"refreshlogin\"") == 2);
        Until(() => GameUserData.main.aSessionId == "sid2");
        Assert.Contains(mHeard, response => response is SocketResponseClose { eSocketIOClientType: EType.Center });
    }

    /// <summary>A router cut the line before the room said anything, and the tips would stay on the screen.</summary>
    [Fact]
    public void ALineThatFellSilentIsMadeAnew()
    {
        // The client is told to expect a word every 200 milliseconds and to wait 300 more. The
        // server never sends one by itself, so the line is taken for dead and the room is entered
        // a second time.
        Server.Pings = (200, 300);
        Network.StartGameSocketIO(Server.Address + "room/");
        Until(() => Server.CountFrames("\"enter\"") >= 2);
    }

    /// <summary>A computer that also runs another system may start hours ahead, until a time server has set its clock.</summary>
    [Theory, InlineData(-9), InlineData(9)]
    public void AClockThatIsSetAfterTheLoginIsComparedAgain(int hours)
    {
        Connect();
        // The same number of milliseconds as in the reply of Connect. The minute of room allows
        // for the time that the test itself takes.
        var told = TimeUtil.InitDateTime.AddMilliseconds(1700000000000);
        Assert.InRange(TimeUtil.ServerUtcNow, told, told.AddMinutes(1));
        // From here on the device's clock is nine hours off what it was when the server's time was
        // compared with it.
        TimeUtil.aDeviceUtcNow = () => DateTime.UtcNow.AddHours(hours);
        // One step of more than a minute lets the client notice the jump and ask for the time
        // again.
        Loop.Step(61);
        Until(() => (TimeUtil.ServerUtcNow - told).Duration() < TimeSpan.FromMinutes(1));
        Loop.Step(61);
        Loop.Step(61);
        // Connect asked once and the jump once. The two further minutes brought no request, so a
        // clock that is merely wrong but steady isn't asked about again and again.
        Assert.Equal(2, Server.CountFrames("\"refreshlogin\""));
    }

    /// <summary>What can't be read is left out, and the next event arrives.</summary>
    [Theory]
    [InlineData("garbage"), InlineData("42["), InlineData("42[\"nobody\",{}]"), InlineData("42[\"inlinenotice\",{}]"), InlineData("42[\"matchresult\",{\"matchendtype\":0}]"), InlineData("42[\"enterchannel\",7]")]
    public void ABadFrameCostsNothingElse(string frame)
    {
        Connect();
        Server.SendAll(frame);
        // Sent right behind the bad frame on the same line. That it arrives with its result shows
        // that the reader went on.
        Server.SendAll(SocketFrame.Event("enterchannel", new JsonMembers { ("result", true) }));
        Until(() => mHeard.OfType<SocketResponseEnterChannel>().Any(response => response.vResult));
        Assert.True(Network.vCenterIOClient.IsConnected);
    }

    [Fact]
    public void OneEventWaitsForItsAcknowledgement()
    {
        Connect();
        // The login is followed by these two events. They have to be through before
        // acknowledgements are switched off, or one of them would hold the queue and quitchannel
        // would never leave.
        Until(() => Server.CountFrames("serverping") == 1 && Server.CountFrames("aliveack") == 1);
        Server.Acknowledges = false;
        Network.vCenterIOClient.OnRequestQuitChannel();
        Network.vCenterIOClient.OnRequestGameSvrConnect();
        Until(() => Server.CountFrames("quitchannel") == 1);
        // At least 50 milliseconds in which a second event could wrongly get out.
        for (var i = 0; i < 50; i++) Thread.Sleep(1);
        Assert.Equal(0, Server.CountFrames("gamesvrconnect"));
        // The server's tasks add to Frames while the test runs, so the list is locked to search
        // it.
        string sent;
        lock (Server.Frames) sent = Server.Frames.Last(frame => frame.Contains("quitchannel"));
        // The id has to be that of the frame that waits; with it the next event is let go.
        Server.SendAll(SocketFrame.Ack(SocketFrame.Read(sent).Id));
        Until(() => Server.CountFrames("gamesvrconnect") == 1);
    }

    /// <summary>The golfer plays on at another computer, whose match would lose its line to this one time and again.</summary>
    [Fact]
    public void AMatchIsLeftToTheWindowThatReplacedThisOne()
    {
        Connect();
        GameRoom.Prepare();
        GameConfig.get.aOnline = 1;
        GameUserData.main.aMatchInfo = new() { aId = "m", aUrl = Server.Address + "room/" };
        var stage = new Node("Stage");
        var view = stage.Add<BareView>();
        view.Script = _ => null;
        var tour = stage.Add<GolfTour>();
        // The room must have been entered once before the error comes, so that the count at the
        // end can show a second entry.
        Until(() => Server.CountFrames("\"enter\"") == 1);
        tour.ChangeNetState("Resume");
        // SendAll writes to each open socket, so the centre line and the room line both hear that
        // the session was replaced.
        Server.SendAll(SocketFrame.Event("errmsg", new JsonMembers { ("errcode", (int)ERRCODE.SESSION_DUPLICATED) }));
        Until(() => !Network.vGameIOClient.IsConnected);
        // A minute of loop time and about 300 milliseconds of real time give a new attempt the
        // chance to reach the server, if there were one.
        for (var seconds = 0; seconds < 60; seconds++)
        {
            Loop.Step(1);
            Thread.Sleep(5);
        }
        GameConfig.get.aOnline = 0;
        Assert.Equal(1, Server.CountFrames("\"enter\""));
        Assert.DoesNotContain(view.Seen, seen => seen.StartsWith("notice"));
    }

    /// <summary>A line that a router has cut looks whole, and the result would never come by it.</summary>
    [Fact]
    public void AMatchResultThatNobodySendsIsAskedForByANewLine()
    {
        Connect();
        GameRoom.Prepare();
        GameUserData.main.aMatchInfo = new() { aId = "m", aUrl = Server.Address + "room/" };
        var room = StageDataBridge.aOpenRoom!(null!)!;
        // Nobody answers, and the client gives the line up by the fourth request at the latest. It
        // does so inside the call: no step of the loop lies between this and the next line.
        for (var i = 0; i < 4; i++) room.SendMatchResultCache("m");
        Assert.False(Network.vCenterIOClient.IsConnected);
        Until(() => Network.vCenterIOClient.IsConnected);
    }

    /// <summary>Both lines had broken while the other golfer holed out.</summary>
    [Fact]
    public void WhoMissedTheEndAsksForItByANewLine()
    {
        Connect();
        GameRoom.Prepare();
        GameConfig.get.aOnline = 1;
        GameUserData.main.aMatchInfo = new() { aId = "m", aUrl = Server.Address + "room/" };
        var stage = new Node("Stage");
        stage.Add<BareView>().Script = _ => null;
        var tour = stage.Add<GolfTour>();
        Until(() => Server.CountFrames("\"enter\"") == 1);
        // An earlier break, after which the match went on.
        var room = (GameRoom)tour.aRoom!;
        room.SendMatchResultCache("m");
        Until(() => Server.CountFrames("matchresultcache") == 1); // or it would go with its line
        // A summary of the same match tells the room that play went on, so the earlier request
        // must not keep it from asking again when the match is over.
        room.OnRecvSocketResponse(new SocketResponsePlaySummary { vMatchInfo = new() { aId = "m" } });
        Server.SendAll(SocketFrame.Event("errmsg", new JsonMembers { ("errcode", (int)ERRCODE.GAMEROOM_MATCH_FINISHED) }));
        Until(() => Server.CountFrames("matchresultcache") == 2);
        GameConfig.get.aOnline = 0;
        // Connect made the first login. The second one proves that the request went over a new
        // centre line and not over the old one.
        Assert.Equal(2, Server.CountFrames("\"refreshlogin\""));
    }

    [Fact]
    public void ASignOfLifeThatWasDroppedIsSentAnew()
    {
        var room = Network.vGameIOClient;
        // Switched off before the line starts, so that enter stays unanswered and what follows has
        // to queue behind it.
        Server.Acknowledges = false;
        Network.StartGameSocketIO(Server.Address + "room/");
        Until(() => Server.CountFrames("\"enter\"") == 1);
        room.OnRequestRoomReady();
        Assert.Equal(2, room.GetSendQueueCount());
        room.ClearSendQueue();
        Assert.Equal(0, room.GetSendQueueCount());
        string sent;
        lock (Server.Frames) sent = Server.Frames.Last(frame => frame.Contains("\"enter\""));
        // Only now may the client send on. The alive that was cleared from the queue has to be
        // made again, while the ready that was cleared with it stays away.
        Server.SendAll(SocketFrame.Ack(SocketFrame.Read(sent).Id));
        Until(() => Server.CountFrames("\"alive\"") == 1);
        Assert.Equal(0, Server.CountFrames("\"ready\""));
    }

    [Fact]
    public void AMatchResultIsBooked()
    {
        Connect();
        SocketResponseMatchResult result = new()
        {
            vWinnerGSN = 7,
            vUser = new()
            {
                aInfo = new() { aGSN = 7, aNickname = "P", aCoins = new() { aCoins = 500 }, aGems = new() }, aAccumRecord = new() { aWin = 3 }, aBoxIds = [11, 0, 0, 0],
                aCoolTimes = [default, default, default, default], aEndCoolTimes = [default, default, default, default],
            },
        };
        result.vUser.aTours.aUserTourDic[1] = 40;
        // An empty golf box is there first, so that 11 counts as a box newly won and its slot is
        // remembered.
        GameUserData.main.SetGolfBox(new GolfBox());
        Server.SendAll(SocketFrame.Event("matchresult", Wire.Members(result)));
        Until(() => mHeard.OfType<SocketResponseMatchResult>().Any());
        var user = GameUserData.main;
        Assert.Equal((500L, 3L, 40, 11, 1), (user.aTotalCoins, user.aProfile!.aAccumRecord!.aWin, user.aUserTourDic[1], user.aGolfBox!.aArrBoxId[0], user.aTempGetBoxSlot));
    }

    /// <summary>A region that doesn't answer holds nobody up.</summary>
    [Fact]
    public void RegionsAreMeasuredOneAfterTheOther()
    {
        // The data goes back as it came, so the client can match the answer to its question.
        Server.Reply = (name, data) => name == "ping" ? [SocketFrame.Event("ping", data)] : [];
        // The region that can't answer stands first, so the second is reached only if the first is
        // given up.
        List<GameServerPingInfo> regions = [new() { aRegion = "far", aUrl = "http://127.0.0.1:9/" }, new() { aRegion = "local", aUrl = Server.Address + "ping/" }];
        GameUserData.main.SetGameServerPingInfo(regions);
        Network.AddSocketResponseListener(this);
        Network.StartGamePingSocketIO(regions);
        Until(() => Network.aEndPing);
        // 5000 is what a region gets that could not be measured.
        Assert.Equal(5000, regions[0].aPingMs);
        Assert.InRange(regions[1].aPingMs, 0, 2000);
        Assert.Contains(mHeard, response => response is SocketResponseError);
    }

    [Fact]
    public void ListenersThatAreGoneAreNotCalled()
    {
        var gone = new Node("gone").Add<Listener>();
        Network.AddSocketResponseListener(gone);
        Network.AddSocketResponseListener(this);
        // Added twice on purpose: the response must still be heard once.
        Network.AddSocketResponseListener(this);
        // The listener is destroyed without being taken off the list, so the network has to notice
        // by itself that it is gone.
        EngineObject.DestroyNow(gone.Node);
        Network.OnRecvSocketResponse(new SocketResponseAliveAck());
        Assert.Equal((0, 1), (gone.Heard, mHeard.Count));
    }

    sealed class Listener : Component, ISocketResponseListener
    {
        public int Heard;
        public void OnRecvSocketResponse(SocketResponse pResponse) => Heard++;
    }
}
