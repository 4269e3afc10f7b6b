namespace TeeSurge.Tests;

/// <summary>The device's side of a match in a room: the room's events come in, the own golfer's go out.</summary>
[Collection("Loop")]
public sealed class OnlineMatchTests : IDisposable
{
    sealed class Room : IGameRoom
    {
        public List<string> Sent = [];
        public bool IsConnected { get; set; } = true;
        public bool IsSpike { get; set; }
        public bool IsGameSpike { get; set; }
        public int SendQueueCount { get; set; }
        public int Count(string what) => Sent.Count(s => s == what);

        public void SendReady() => Sent.Add("ready");
        public float Pulled;
        public void SendPlayEvent(PlayEventData pEvent)
        {
            Sent.Add(pEvent.aEventType.ToString());
            if (pEvent is PlayEventForceVector pull) Pulled = pull.aDegree;
        }

        public void SendCamera(CamEventData pEvent) => Sent.Add(pEvent.aEventType.ToString());
        public void SendShotPlayEnd() => Sent.Add("shotplayend");
        public void SendGiveup() => Sent.Add("giveup");
        public void SendWinningShotReady() => Sent.Add("winningshotready");
        public void SendRematch() => Sent.Add("rematch");
        public void SendMatchResultCache(string pMatchId) => Sent.Add("cache");
        public void Stop(bool pReconnect) => Sent.Add(pReconnect ? "reconnect" : "stop");
    }

    readonly Room mRoom = new();
    readonly BareView mView;
    readonly GolfTour mTour;

    public OnlineMatchTests()
    {
        TestTables.Load();
        Loop.Reset();
        Loop.ThrowErrors = true;
        GameConfig.get.aOnline = 1;
        StageDataBridge.aOpenRoom = _ => mRoom;
        GameUserData.main.aProfile = Profile(7);
        var stage = new Node("Stage");
        mView = stage.Add<BareView>();
        mView.Script = _ => null;
        mTour = stage.Add<GolfTour>();
        Loop.Step(0.05f);
        Summary();
        Play(0.2f);
    }

    public void Dispose()
    {
        StageDataBridge.aOpenRoom = null;
        GameConfig.get.aOnline = 0;
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    static UserProfile Profile(long account) => new() { aUserInfo = new() { aGSN = account, aNickname = $"P{account}" } };

    void Summary() => mTour.OnRecvMsg(new PlaySummaryMsg
    {
        aCourse = 11, aHole = 1, aOtherConnectState = 2,
        aMatchInfo = new() { aId = "m", aChannel = 1, aMatchUsers = [new() { aProfile = Profile(7) }, new() { aProfile = Profile(8) }] },
    });

    void TurnStart(int player, int shots0 = 0, int shots1 = 0) => mTour.aStageDataBridge.OnTurnStart(new TurnStartMsg
    {
        aServerUtc = TimeUtil.ServerUtcNow, aPlayerIdx = player, aShots = [shots0, shots1], aWindForce = 2,
    });

    void Play(float seconds)
    {
        for (var t = 0f; t < seconds; t += 0.05f) Loop.Step(0.05f);
    }

    static BallDragMsg Shot()
    {
        var shot = new BallDragMsg();
        shot.SetForceInfo(Vector3.One, default, default, 1000, true, CHECK_AIM_STATUS.GOOD, 0, default);
        shot.SetSimulateInfo(new(0, 0, 100), 2, false, true, false, false, 10, 20, default);
        shot.SetSplineInfo(new SplineInfo { aPoints = [new(0, 0, 20), new(0, 0, 100)], aHitPoints = [new(0, 0, 100)], aHitPointIndex = [1] });
        return shot;
    }

    [Fact]
    public void JoinsPlaysAndReportsTheEndOfTheShot()
    {
        Assert.Equal(["ready"], mRoom.Sent);
        Assert.Equal([Golfer.ECONTROL_TYPE.CONTROL, Golfer.ECONTROL_TYPE.REMOTE], mTour.aGolfHoles.Select(h => h.aControlType));
        TurnStart(0);
        Play(1);
        mTour.OnRecvMsg(Shot());
        Play(2.5f);
        Assert.True(mRoom.Count("SHOT") is 2 or 3);
        Assert.Equal(1, mRoom.Count("shotplayend"));
        TurnStart(1, 1);
        mTour.aStageDataBridge.OnPlayEvent(StageDataBridge.ToPlayEvent(Shot()));
        var sent = mRoom.Count("SHOT");
        Play(3);
        Assert.Equal((sent, 2, 2), (mRoom.Count("SHOT"), mRoom.Count("shotplayend"), mView.Shots.Count));
    }

    /// <summary>As the server counts: who can't strike for want of the other one loses no time, who is away in his own turn does.</summary>
    [Theory, InlineData(0, false), InlineData(1, true)]
    public void WhileTheOtherGolferIsAwayOnlyHisOwnTurnRunsOn(int player, bool runs)
    {
        TurnStart(player);
        Play(1);
        mTour.OnRecvMsg(new ConnectStateMsg { aPlayerIdx = 1, aState = 0 });
        Play(0.2f);
        var left = mTour.aGolfHoles[player].aCurrentTimeCountDown;
        Play(2);
        Assert.Equal(runs, mTour.aGolfHoles[player].aCurrentTimeCountDown < left - 1000);
    }

    /// <summary>This machine's clock was set since the login. A friend's server has just begun the turn.</summary>
    [Theory]
    [InlineData(5), InlineData(-5)]
    public void ASetClockEndsNobodysTurn(int hours)
    {
        mTour.aStageDataBridge.OnTurnStart(new TurnStartMsg { aServerUtc = TimeUtil.ServerUtcNow.AddHours(-hours), aPlayerIdx = 0, aShots = [0, 0] });
        Play(20);
        Assert.DoesNotContain("time", mView.Seen);
    }

    /// <summary>The own clock and the server's may both end a turn.</summary>
    [Theory]
    [InlineData(2), InlineData(45.05f), InlineData(45.3f), InlineData(60)]
    public void ATimeOverEndsTheTurnOnce(float serverAfter)
    {
        TurnStart(0);
        Play(serverAfter);
        mTour.OnRecvMsg(new TurnTimeOverMsg());
        Play(50);
        Assert.Equal(1, mView.Seen.Count(s => s == "time"));
        Assert.Equal(1, mRoom.Count("shotplayend"));
    }

    /// <summary>The end of the time came late and ended the rival's turn here, so that his shot isn't seen. The room must not wait for that.</summary>
    [Fact]
    public void ATurnThatIsOverHereHoldsNobodyUp()
    {
        TurnStart(1);
        Play(1);
        mTour.OnRecvMsg(new TurnTimeOverMsg());
        Play(5);
        var before = mRoom.Count("shotplayend");
        mTour.OnRecvMsg(new RoomAliveMsg { aRoomState = 3 });
        Play(0.2f);
        Assert.Equal(before + 1, mRoom.Count("shotplayend"));
        TurnStart(0, 0, 1);
        Play(1);
        mTour.OnRecvMsg(new RoomAliveMsg { aRoomState = 3 });
        Play(0.2f);
        Assert.Equal(before + 1, mRoom.Count("shotplayend"));
    }

    /// <summary>A server without room on its disk has forgotten it. One that waits for the other golfer hears it again, too, but not all the time.</summary>
    [Theory, InlineData(1, "ready"), InlineData(5, "winningshotready")]
    public void WhileTheRoomWaitsItHearsAgainWhoIsReady(int state, string what)
    {
        if (state == 5) mTour.aStageDataBridge.OnWinningShot(11, 2, 3, [new() { aShotCount = 4 }, new() { aShotCount = 4 }]);
        Play(1);
        var sent = mRoom.Sent.Count;
        for (var answers = 0; answers < 12; answers++) mTour.OnRecvMsg(new RoomAliveMsg { aRoomState = state });
        Play(0.2f);
        Assert.Equal([what, what], mRoom.Sent.Skip(sent));
    }

    /// <summary>After a shot and after a draw the screen is dark until the other golfer has seen it, too. His line may have died without a word.</summary>
    [Theory, InlineData(3), InlineData(5)]
    public void WhoWaitsInTheDarkIsToldSo(int state)
    {
        TurnStart(1);
        Play(1);
        mTour.OnRecvMsg(new TurnTimeOverMsg());
        Play(5);
        Answer(3);
        if (state == 5)
        {
            mTour.aStageDataBridge.OnWinningShot(11, 2, 3, [new() { aShotCount = 4 }, new() { aShotCount = 4 }]);
            Play(5);
            Answer(state);
        }
        Assert.Equal(0, mView.Notices);
        Answer(state);
        Assert.Equal(1, mView.Notices);

        void Answer(int of)
        {
            for (var i = 0; i < 3; i++) mTour.OnRecvMsg(new RoomAliveMsg { aRoomState = of });
            Play(0.2f);
        }
    }

    /// <summary>The result comes by another channel, which may have been away just then.</summary>
    [Fact]
    public void AResultThatWasNotToldIsAskedFor()
    {
        TurnStart(1);
        Play(1);
        mTour.OnRecvMsg(new RoomAliveMsg { aRoomState = 6 });
        Play(0.2f);
        Assert.Equal(0, mRoom.Count("cache"));
        mTour.OnRecvMsg(new RoomAliveMsg { aRoomState = 6 });
        Play(0.2f);
        Assert.Equal(1, mRoom.Count("cache"));
    }

    /// <summary>The rival has left the room of a match that is over, and the room has closed since.</summary>
    [Fact]
    public void WhoWaitsForAnAbsentRivalLearnsHowItEnded()
    {
        TurnStart(1);
        Play(1);
        mTour.OnRecvMsg(new ConnectStateMsg { aPlayerIdx = 1, aState = 0 });
        Play(1);
        Assert.Equal(0, mRoom.Count("reconnect"));
        mRoom.IsGameSpike = true;
        Play(0.2f);
        Assert.Equal(1, mRoom.Count("reconnect"));
        mTour.MissEnd();
        Assert.Equal(1, mRoom.Count("cache"));
        mTour.OnRecvMsg(new MatchResultMsg { aRewardInfo = [] });
        Play(12);
        Assert.Equal((true, 1, 0), (mView.Result != null, mRoom.Count("reconnect"), mView.Seen.Count(what => what.StartsWith("notice"))));
    }

    /// <summary>After half a minute he is asked to start again. The line that comes back later brings the match or its result, which the notice may not cover.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoIsBackNeedNotStartAgain(bool goesOn)
    {
        TurnStart(1);
        Play(1);
        mRoom.IsConnected = false;
        Play(45);
        Assert.Contains("notice Match_ConnectionLost_Msg", mView.Seen);
        mRoom.IsConnected = true;
        if (goesOn) Summary();
        else mTour.OnRecvMsg(new MatchResultMsg { aRewardInfo = [] });
        Play(1);
        Assert.DoesNotContain("notice Match_ConnectionLost_Msg", mView.Seen);
    }

    /// <summary>Nothing else leads back to the lobby then.</summary>
    [Fact]
    public void WhoIsBackReadsThatTheMatchWasCancelled()
    {
        TurnStart(1);
        Play(1);
        mRoom.IsConnected = false;
        Play(45);
        mTour.OnRecvMsg(new MatchResultMsg { aIsMatchCanceled = true, aRewardInfo = [] });
        Play(1);
        Assert.Contains("notice Match_Canceled_Msg", mView.Seen);
    }

    /// <summary>The room lets nobody back in after the end, so a wish for a rematch would wait for ever.</summary>
    [Fact]
    public void WhoseLineBreaksAtTheResultIsAloneThere()
    {
        TurnStart(1);
        Play(1);
        mTour.OnRecvMsg(new MatchResultMsg { aRewardInfo = [] });
        Play(1);
        mTour.MissEnd();
        Assert.Equal((0, 1), (mRoom.Count("cache"), mView.Seen.Count(what => what == "leaves")));
    }

    [Fact]
    public void AShotWaitsForTheConnection()
    {
        TurnStart(0);
        Play(1);
        mRoom.IsConnected = false;
        mTour.OnRecvMsg(Shot());
        Play(2);
        Assert.Equal((0, 1), (mRoom.Count("SHOT"), mRoom.Count("reconnect")));
        mRoom.IsConnected = true;
        Summary();
        // The room repeats the turn, as it doesn't know of the shot yet.
        TurnStart(0);
        Play(0.5f);
        Assert.Equal(1, mRoom.Count("SHOT"));
        TurnStart(1, 1);
        Play(3);
        Assert.Equal(1, mRoom.Count("SHOT"));
    }

    [Fact]
    public void ADrawWaitsForTheShootOutOfTheRoom()
    {
        mTour.aStageDataBridge.OnWinningShot(11, 2, 3, [new() { aShotCount = 4 }, new() { aShotCount = 4 }]);
        Play(1);
        Assert.Equal(("draw", 1), (mView.Seen[^1], mRoom.Count("winningshotready")));
        mView.Script = _ => null;
        TurnStart(0);
        Play(1);
        Assert.Equal((E_PLAY_MODE.ESHOOT_OUT, 3, 112, false), (mTour.aPlayMode, mTour.aWinningShotId, mTour.aTourInfo.aMapNo, mTour.aRecvMatchResult));
        Assert.Equal("0:1", mView.Seen[^1]);
    }

    /// <summary>He was cut off, perhaps for too long. The draw is still being shown.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoIsAwayAtADrawHasLeftOnlyWhenTheMatchIsOver(bool isOver)
    {
        mTour.aStageDataBridge.OnWinningShot(11, 2, 3, [new() { aShotCount = 4 }, new() { aShotCount = 4 }]);
        mTour.OnRecvMsg(new ConnectStateMsg { aPlayerIdx = 1, aState = 0 });
        if (isOver) mTour.OnRecvMsg(new MatchResultMsg { aWinnerID = "7", aRewardInfo = new() { [0] = new() { vIsWin = true }, [1] = new() { vIndex = 1, vIsGiveup = true } } });
        Play(1);
        Assert.Equal((isOver ? "won 0" : "draw", isOver ? 0 : 1), (mView.Seen[^1], mRoom.Count("winningshotready")));
    }

    [Fact]
    public void ABrokenShotAsksForANewSummary()
    {
        TurnStart(1);
        Play(1);
        var shot = (PlayEventShot)StageDataBridge.ToPlayEvent(Shot())!;
        shot.aHitPointIndex = [9];
        mTour.aStageDataBridge.OnPlayEvent(shot);
        Play(0.2f);
        Assert.Equal((1, 0), (mRoom.Count("reconnect"), mView.Shots.Count));
        Summary();
        Play(1);
        Assert.Equal(2, mRoom.Count("ready"));
    }

    [Fact]
    public void DragsAreThinnedOut()
    {
        TurnStart(0);
        Play(1);
        var hole = mTour.GetControlGolfHole()!;
        void Aim(bool end = false)
        {
            var aim = new AimMarkerMsg();
            aim.SetUpdateInfo(default, default, end);
            hole.AddBehaviour(GolfBehaviour.GetInstance(aim, 0));
        }
        for (var i = 0; i < 20; i++, Loop.Step(0.05f)) Aim();
        Assert.InRange(mRoom.Count("AIM"), 4, 6);
        mRoom.SendQueueCount = 5;
        var sent = mRoom.Count("AIM");
        for (var i = 0; i < 20; i++, Loop.Step(0.05f)) Aim();
        Aim(true);
        Assert.Equal(sent + 1, mRoom.Count("AIM"));
    }

    /// <summary>A quick pull that is then held: the other golfer sees where it ended, but nothing of one that was let go.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void APullThatRestsIsSeenWhereItRests(bool isLetGo)
    {
        TurnStart(0);
        Play(1);
        var hole = mTour.GetControlGolfHole()!;
        for (var degree = 1; degree <= 3; degree++, Loop.Step(0.02f))
        {
            ForceVectorMsg pull = new();
            pull.SetAimData(degree);
            hole.AddBehaviour(GolfBehaviour.GetInstance(pull, 0));
        }
        Assert.Equal((1, 1), (mRoom.Count("FORCEVECTOR"), mRoom.Pulled));
        if (isLetGo) hole.AddBehaviour(GolfBehaviour.GetInstance(new BallDragMsg(), 0));
        Play(1);
        Assert.Equal(isLetGo ? (1, 1) : (2, 3), (mRoom.Count("FORCEVECTOR"), mRoom.Pulled));
    }
}
