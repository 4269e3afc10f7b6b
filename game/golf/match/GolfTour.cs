namespace TeeSurge;

/// <summary>The match on the stage. Everything that happens in it passes here as a message, whoever did it.</summary>
[Order(-50)]
public sealed partial class GolfTour : Component
{
    readonly StateManager mStates = new();
    readonly List<GolfHole> mGolfHoles = [];
    readonly Queue<IGolfMessage> mMessages = [];
    GolfMessageAction mActions = null!;
    TurnStartMsg mTurn = new();
    StageTester? mTester;
    MatchKind mMode = null!;

    public IMatchView aView { get; private set; } = null!;
    public StageDataBridge aStageDataBridge { get; private set; } = null!;
    /// <summary>None offline.</summary>
    public IGameRoom? aRoom { get; set; }
    public bool aIsOnline => aRoom != null;

    public IReadOnlyList<GolfHole> aGolfHoles => mGolfHoles;
    /// <summary>The hole of the golfer whose turn is shown.</summary>
    public GolfHole? aCurrentGolfHole { get; private set; }
    /// <summary>Somebody plays whose successes are nothing to celebrate here.</summary>
    public bool aIsRivalsTurn => !aMode.aIsReplay && mGolfHoles.Count > 1 && aCurrentGolfHole is { aControlType: not Golfer.ECONTROL_TYPE.CONTROL };
    public TourInfo aTourInfo { get; internal set; } = new();
    public E_PLAY_TYPE aPlayType => aMode.aPlayType;
    public E_PLAY_MODE aPlayMode => aMode.aPlayMode;
    public E_REPLAY_TYPE aReplayType => aMode.aReplayType;
    public SeasonType aPassSeasonType { get; private set; }
    public int aWinningShotId { get; private set; } = 1;

    /// <summary>What kind of play is on. The session knows it by its numbers.</summary>
    public MatchKind aMode
    {
        get => mMode;
        internal set
        {
            mMode = value;
            mMode.Enter(this);
            if (GameManager.main is not { } game || !game) return;
            game.SetPlayType(aPlayType);
            game.SetPlayMode(aPlayMode);
            game.SetReplayType(aReplayType);
        }
    }

    public StageTester? aTester => mTester ? mTester : null;
    public bool aRecvMatchResult { get; private set; }
    /// <summary>The server has ended this turn for lack of time.</summary>
    public bool aRecvTurnTimeOver { get; private set; }
    public bool aRematchAgreed { get; private set; }

    protected override void WhenCreated()
    {
        if (Node.FindAny<IMatchView>() is not { } view)
        {
            Logger.LogError($"aView is empty - {this}");
            Enabled = false;
            return;
        }
        aView = view;
        mTester = Node.FindAny<StageTester>();
        aView.Open(this);
        aMode = StageEntry.aCurrent?.aMode ?? aView.GetUsualKind();
        mActions = BuildActions();
        BuildStates();
        aStageDataBridge = new StageDataBridge(this, mTester);
    }

    protected override void WhenStarted() => aStageDataBridge.StartStage();

    protected override void EachFrame()
    {
        for (var left = mMessages.Count; left > 0; left--) mActions.DoAction(mMessages.Dequeue());

        var milliseconds = Clock.Delta * 1000.0;
        mNetStates.OnUpdate(Clock.Delta);
        mStates.OnUpdate(Clock.Delta);
        // Nor does the server count the player's own turn while he can't strike for want of the other golfer.
        var timed = !aMode.aTeaches && !(mTester && mTester.aNoTimeOut) && !(NetState == GolfTourENetState.EOtherPending && aCurrentGolfHole is { aControlType: Golfer.ECONTROL_TYPE.CONTROL });
        foreach (var hole in mGolfHoles) hole.UpdateGame(timed ? milliseconds : -milliseconds);
        aStageDataBridge.Update();
        UpdateReplay();
        RunRemote();
        mComputerGolfer?.Invoke(milliseconds);
        mEmoticonBot?.Update(milliseconds);
    }

    /// <summary>Whoever looks away loses the drag under way, as the touches are gone with the window's focus.</summary>
    protected override void WhenFocused(bool focused)
    {
        if (focused || aRecvMatchResult || !aView.CancelDrag()) return;
        // Lessons wait for messages of their own.
        if (!aMode.aTeaches) aView.FlushMsg();
    }

    /// <summary>The computer slept while the other golfer played on.</summary>
    protected override void WhenPaused(bool paused)
    {
        if (paused && aIsOnline && aCurrentGolfHole is { CanChangeView: true, aControlType: not Golfer.ECONTROL_TYPE.CONTROL }) aView.PendingStage(true, false);
    }

    /// <summary>Queues a message for the next frame.</summary>
    public void OnRecvMsg(IGolfMessage pMessage) => mMessages.Enqueue(pMessage);

    public GolfHole? GetControlGolfHole() => mGolfHoles.Find(h => h.aControlType == Golfer.ECONTROL_TYPE.CONTROL);
    public int GetMapNo() => aTourInfo.aMapNo;
    public int GetTourNo() => aTourInfo.aTourNo;

    public float GetYardsToCup(Vector3 pPosition)
    {
        var line = GolfLine.GetInstance();
        return line.MeterToYard(line.Distance(line.ProjectionVector(pPosition), line.ProjectionVector(aView.aCupPosition)));
    }

    /// <summary>Milliseconds that a turn lasts from now on.</summary>
    public double GetTurnTime()
    {
        var whole = GameConfig.get.aTurnTimeOverSec * 1000.0;
        if (aMode.aIsReplay) return whole + cReplayExtraTime;
        var spent = aIsOnline ? (TimeUtil.ServerUtcNow - mTurn.aServerUtc).TotalMilliseconds : 0;
        // No turn lasts so long: this machine's clock was set since the login. The room's next answer tells what is left.
        return spent > whole + cServerMargin ? whole : Math.Clamp(whole - spent, 0, whole);
    }

    /// <summary>Takes the match that the bridge has put together.</summary>
    public void Join(TourInfo pTourInfo, IEnumerable<Golfer> pGolfers, int pRandomSeed, int pWeather, int pArrowBalance, int pWinningShotId, SeasonType pSeason)
    {
        (aTourInfo, aWinningShotId, aPassSeasonType) = (pTourInfo, pWinningShotId, pSeason);
        aMode = aMode.For(pTourInfo);
        mGolfHoles.Clear();
        foreach (var golfer in pGolfers) mGolfHoles.Add(new GolfHole(this, golfer, pRandomSeed) { vLogColor = golfer.aIndex == 0 ? "cyan" : "orange" });
        aCurrentGolfHole = mGolfHoles[0];
        GolfClubSpecTable.get.SetWeather(pWeather);
        GolfGroundSpecTable.get.SetWeather(pWeather);
        aTourInfo.aGolfMapSpec?.SetWeather(pWeather);
        ArrowBalanceSpecTable.get.SetBalance(pArrowBalance);
        aView.SetWeather(pWeather);
        aView.SetSyncRandom(pRandomSeed);
        InitGame();
    }

    /// <summary>Sets a match or its shoot-out up afresh.</summary>
    public void InitGame()
    {
        aRecvMatchResult = aRecvTurnTimeOver = aRematchAgreed = false;
        mDark = 0;
        aView.ClearCaches();
        var bot = mGolfHoles.Find(h => h.aControlType == Golfer.ECONTROL_TYPE.BOT);
        mComputerGolfer = bot != null && !aIsOnline ? aView.GetComputerGolfer(this) : null;
        mEmoticonBot = bot != null ? new EmoticonBot(this, bot) : null;
    }

    /// <summary>Loads the course; false when it can't be played.</summary>
    public bool LoadCourse()
    {
        if (GetMapNo() > 0 && !(mTester && mTester.aEditMap)) aView.LoadMap(GetMapNo());
        var tee = (GolfRule.ETEE_TYPE)(aTourInfo.aGolfTourSpec?.aRuleTee ?? (int)GolfRule.ETEE_TYPE.Regular);
        foreach (var hole in mGolfHoles) hole.SetGolfRule(GolfRule.GetInstance(aTourInfo.aGolfMapSpec?.aPar ?? 4, tee));
        return aView.LoadPath();
    }

    public void ChangeScene(SceneEState pState)
    {
        if (GameManager.main is { } game) game.ChangeScene(pState);
    }
}
