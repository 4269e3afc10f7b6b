/*
 * Holds the scene's panels, the state of the current turn and the queue through which messages
 * reach the view. WhenCreated takes the stage entry, sets the mode, ball and velocity settings and
 * then fills mGolfMsgAction; until that is set, EachFrame and AfterFrame do nothing. Senders call
 * OnRecvMsg, and each frame ProcessMsg hands the queued messages to mGolfMsgAction before the
 * timer, labels and roll are brought up to date. aGolfHole is set from outside and may be null, so
 * code that uses it has to allow for that.
 */
namespace TeeSurge;

/// <summary>The scene's hole: shows the turns that the match runs and lets the golfer play them.</summary>
[Order(-40)]
[CompletesItself]
public partial class ViewGolfHole : Component, IGolfMessageProcessor
{
    /// <summary>Shown while an event's result is on its way.</summary>
    [Optional] public Node? vNetworkLoad;
    // Panels.
    public UIPanelUpper vUIPanelUpper = null!;
    public UIDragBall vUIDragBall = null!;
    public UIDirectionArrow vUIDirectionArrow = null!;
    public UIStageAimPad vStageUIAimPad = null!;
    public UIToggleViewButton vUIToggleViewButton = null!;
    public UIWindArrowButton vUIWindArrowButton = null!;
    public UIStageAimMarker vUIStageAimMarker = null!;
    public UIStageClubInfo vUIStageClubInfo = null!;
    public UIStageYardGauge vUIStageYardGuage = null!;
    public UIStageFieldAvatar vUIStageFieldAvatar = null!, vUIStageFieldOtherAvatar = null!;
    public UISetBallSpin vUISetBallSpin = null!;
    public UIStageInputReceiver uIStageInputReceiver = null!;
    public UIWeatherMessage vUIWeatherMessage = null!;
    public UIMatchResult vUIMatchResult = null!;
    /// <summary>
    /// May be missing from a scene, so test it before use, as WhenCreated does when it hides the
    /// result screens.
    /// </summary>
    [Optional] public UIMatchResultChamps? vUIMatchResultChamps;
    [Optional] public UIMatchResultClan? vUIMatchResultClan;
    public UIEmoticonButton vUIEmoticonButton = null!;
    [Optional] public Node? vUIReplayExitButton;
    [Optional] public CommunityReplayButtonMgr? vUIReplayCommunityButtonMgr;
    public UIChangeClub vUIChangeClub = null!;
    public UIChangeBall vUIChangeBall = null!;
    public UIShotGuideButton vUIShotGuideButton = null!;
    public UINetworkReconnect vUIReconnectPopup = null!;
    public UIIntro vUIIntro = null!;
    public UITurnMessage vUITurnAlertMsg = null!;

    // The stage.
    public Node vStartPos = null!;
    public Node? vGoalPos;
    public Node? vBall;
    public StageFlag vStageFlag = null!;
    public StageWindEffectControl stageWindEffectControl = null!;
    public AimMarkerMatControl vAimMarkerMatControl = null!;
    public StageCamControl vStageCamControl = null!;
    public Node vStageCamMoveRoot = null!;
    public Animator? vFadeScreen;
    [Optional] public Node? vOverPowerCross, vEffectBunker, vEffectBunker2nd, vEffectWater, vEffectWater2nd, vEffectWater3rd;
    [Optional] public NewPopup_LoadingToolTip? vLoadingToolTip;
    [Optional] public CommunityMessage? vCommunityMessage;
    [Optional] public StageTester? vStageTester;
    [Optional] public StagePostEffectControl? stagePostEffectControl;

    // Shapes of the simulation, and where it is bounded.
    public Curve? vRotateCurve, vSpinCurve, vBackSpinCurve, vRollRelativeCurve, vRollCORWeightCurve, vAddCurve, vMinusCurve, vVelocityCurve, vSoftVelocityCurve;
    /// <summary>
    /// All of these but vRollWeight go by value into mVelocityConfig when the hole is created, so
    /// changing one later does not reach that config. The constructor takes them by position and in
    /// a different order from this list; match the names when adding one.
    /// </summary>
    public float vCurveWeight = 1.02f, vShorterDistance = 6, vShorterMinVelocity = 5.5f, vShortestDistance = 2, vShortestMaxVelocity = 4,
        vShortestMinVelocity = 3.5f, vShorterInitMinVelocity = 5.5f, vShorterInitMaxVelocity = 6, vShortestInitMaxVelocity = 5.3f,
        vShortestInitMinVelocity = 4, vMultipleWeight = 1.15f, vSoftVelocity = 20, vRollWeight = 1;

    /// <summary>How the ball model lies on the tee, in degrees.</summary>
    public Vector3 vTeeShotEuler = new(0, 180, 0);
    /// <summary>Metres since the last bounce that part the small, middle and large splashes.</summary>
    public int[] vEffectRange = [50, 100];
    public int vBallCount = 100;
    public float vHideHudTime = 0.5f, vResultWaitTime = 3, vTEST_DELAY_TIME, DegreeDiffShot = 1, DegreeDiffPutting = 1;

    /// <summary>
    /// An ordinary Queue has no locking, so messages have to be added and taken on the same thread.
    /// </summary>
    readonly Queue<IGolfMessage> mMessages = [];
    /// <summary>
    /// Also the sign that setup is complete: null until WhenCreated has come that far, and tested
    /// by both frame methods.
    /// </summary>
    GolfMessageAction? mGolfMsgAction;
    /// <summary>
    /// mChangeViewRoutine is null while no change of view is running; ChangeView clears it at its
    /// end.
    /// </summary>
    Routine? mChangeViewRoutine, mMarkerRoutine;
    /// <summary>Cleared by handlers that pass their message on: it is done where it arrives.</summary>
    bool mDoneProcess;

    public ViewGolfBall aViewGolfBall { get; private set; } = null!;
    public StageEvents aEvents { get; } = new();
    public GolfLine aGolfLine { get; } = GolfLine.GetInstance();

    /// <summary>
    /// While it is null, incoming messages are refused, aSplineInfo and aBackupSplineInfo are null
    /// and aIsControl is false.
    /// </summary>
    public GolfHole? aGolfHole { get; set; }
    public TourInfo? aTourInfo { get; set; }
    public GolfMapSpec? aGolfMapSpec { get; set; }
    /// <summary>Asked wherever kinds of play differ.</summary>
    public PlayMode aMode { get; private set; } = new MatchMode();
    public E_PLAY_TYPE aPlayType => aMode.aPlayType;
    public E_PLAY_MODE aPlayMode => aMode.aPlayMode;
    public E_REPLAY_TYPE aReplayType => aMode.aReplayType;
    public int aWinningShotId { get; private set; }
    public int aWeatherType { get; private set; }
    public int aHoleSequence { get; protected set; }
    public SyncRandom? aSyncRandom { get; protected set; }
    public Vector3 aWindDirection { get; protected set; }
    public float aWindForce { get; protected set; }
    public BallSpinInfo mBallSpinInfo { get; protected set; } = new(default);
    public TargetInfo? mTargetInfo { get; protected set; }
    /// <summary>
    /// One object serves the whole life of the hole, so whoever keeps a reference sees the values
    /// of the latest drag and not those of the shot it was taken for.
    /// </summary>
    public DragInfo mDragInfo { get; } = new();
    public VelocityConfig? mVelocityConfig { get; protected set; }

    public EViewType aViewType { get; private set; }
    public bool aTeeShot { get; protected set; }
    public bool aPuttingShot { get; protected set; }
    /// <summary>
    /// StartTutorialChipIn picks chip or tee by this, so set it before that call.
    /// </summary>
    public bool aTutorialChipInShot { get; set; }
    /// <summary>The ball of this turn has been struck.</summary>
    public bool aIsShot { get; protected set; }
    /// <summary>The golfer may shoot.</summary>
    public bool aEnableShot { get; private set; }
    public bool aTurnIntro { get; private set; }
    /// <summary>Play waits for the connection.</summary>
    public bool aPending { get; private set; }
    public bool isTutorialEnd { get; private set; }

    /// <summary>Where the marker was asked to go, and the last such point on the course.</summary>
    public Vector3 aAimHitPoint { get; private set; }
    public Vector3 lastHitPoint { get; private set; }
    /// <summary>Reach of the club and aimed distance when the marker was let go, in metres.</summary>
    public float aMaxDistance { get; private set; }
    public float aCurrentDistance { get; private set; }
    public bool aForceBallChange { get; private set; }
    /// <summary>The marker still moves to where it was let go.</summary>
    public bool aIsMovingMark { get; private set; }
    /// <summary>The path as the wind will bend it.</summary>
    public SplineInfo? aTestSplineInfo { get; private set; }

    public List<Vector3> aWayPoints { get; } = [];
    public Node? aTutorialWayPoint { get; protected set; }
    public Node? aForceWayPoint { get; protected set; }
    public Node? aWindTutorialWayPoint { get; protected set; }

    /// <summary>
    /// Null until a target has been worked out, so labels and pad have to cope without a club.
    /// </summary>
    public GolfCustomClub? aCurrentClub => mTargetInfo?.aCurrentClub;
    public SplineInfo? aSplineInfo => aGolfHole?.aLastSplineInfo;
    public SplineInfo? aBackupSplineInfo => aGolfHole?.aBackupLastSplineInfo;

    /// <summary>The golfer who plays sits at this device.</summary>
    public bool aIsControl => aGolfHole is { aControlType: Golfer.ECONTROL_TYPE.CONTROL };

    protected override void WhenCreated()
    {
        // The back button stays blocked from here until WhenStarted, so it cannot leave a scene
        // that is half set up.
        BackButtonStackManager.instance.SetBlocked(true);
        UIPrefabLoader.vLastScene = "Stage";
        AskClanChat();
        if (!SceneReferences.Complete(this))
        {
            // Ends before the entry is applied. mGolfMsgAction stays null, and aMode keeps its
            // initial MatchMode.
            Enabled = false;
            return;
        }
        // Without an entry, as when the stage is opened directly, practice is used and also stored
        // in aCurrent, so that later readers find the same entry.
        var entry = StageEntry.aCurrent ??= PracticeEntry.Get();
        entry.Apply(vStageTester);
        if (vStageTester) vStageTester.TakeChanged();
        // Read only after Apply and TakeChanged have both run. What follows in this method, and
        // WhenStarted too, depends on the mode chosen here.
        aMode = (PlayMode)entry.aMode;
        vUIReconnectPopup.Node.Active = false;
        aViewGolfBall = vBall!.Get<ViewGolfBall>()!;
        // Only a test environment picks the map here; otherwise aGolfMapSpec is left for others to
        // set.
        if (vStageTester && vStageTester.aIsTestEnv) aGolfMapSpec = GolfMapSpecTable.get.GetSpec(vStageTester.aTestMap);
        mVelocityConfig = new(vVelocityCurve, vSoftVelocityCurve, vCurveWeight, vShorterDistance, vShorterMinVelocity, vShortestDistance, vShortestMaxVelocity,
                              vShortestMinVelocity, vShortestInitMaxVelocity, vShortestInitMinVelocity, vShorterInitMaxVelocity, vShorterInitMinVelocity,
                              vMultipleWeight, vSoftVelocity);
        if (SoundManager.main is { } sound)
        {
            sound.LoadPreStageSounds();
            sound.PlayBgm(cAir);
        }
        if (!aMode.aIsReplay) CommunityLogic.vCommunityFlag.SetFlags(true);
        // From here on the frame methods do their work, so whatever message handling relies on has
        // to be ready above this line.
        mGolfMsgAction = ViewGolfHoleAction.GetInstance(this);
        vUIWeatherMessage.Init();
        foreach (var result in (MatchResultScreen?[])[vUIMatchResult, vUIMatchResultChamps, vUIMatchResultClan])
            if (result) result.SetActive(false);
    }

    protected override void WhenStarted()
    {
        BackButtonStackManager.instance.SetBlocked(false);
        if (vLoadingToolTip) vLoadingToolTip.Cover();
        // The rest is for lessons only; other modes are done once the loading screen covers the
        // stage.
        if (!aMode.aTeaches) return;
        MakeRoomForSkip();
        // A new player's start ends here and not in the lobby.
        StartLogManager.instance.SetEndTime(StartLogManager.TimeType.TutorialScene);
        StartLogManager.instance.SetEndTime(StartLogManager.TimeType.Total);
    }

    static void AskClanChat()
    {
        // A clan ID of 0 means no clan, so it ends here just like a missing profile, and the
        // server is not asked.
        if (GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is not { aClanID: not 0 and var clan }) return;
        if (GameNetworkManager.sMain is { } network) network.vCenterIOClient.OnRequestClanChatState(clan, 0);
    }

    protected override void WhenDestroyed()
    {
        aCourse = NoCourse.Instance;
        // Each link is tested because the manager or its loader may already be gone when the scene
        // is torn down, and MapUnload is called only if mDestroyAsset asks for it.
        if (mDestroyAsset && AssetBundleMgr.valid && AssetBundleMgr.get.vAssetBundleLoader is { } packs && packs) packs.MapUnload();
    }

    protected override void EachFrame()
    {
        if (mGolfMsgAction == null) return;
        // Messages come first, so that the timer, labels and roll below show the state they leave
        // behind in the same frame.
        ProcessMsg();
        UpdateTimer();
        // Every second frame is enough for text and halves the number of rays that UpdateClubInfo
        // casts at the ground.
        if (Clock.Frame % 2 == 0) UpdateClubInfo();
        CheckBallDist();
    }

    /// <summary>Labels follow the marker after the camera has moved, or they would tremble.</summary>
    protected override void AfterFrame()
    {
        if (mGolfMsgAction != null) PlaceLabels();
    }

    /// <summary>
    /// Only queues the message; its effect comes with the next ProcessMsg. One sent from inside a
    /// handler is still worked off in the running loop, so a handler that always sends another
    /// would keep that loop from ending.
    /// </summary>
    public virtual void OnRecvMsg(IGolfMessage pMessage) => mMessages.Enqueue(pMessage);
    public virtual IGolfMessage? PopMsg() => mMessages.TryDequeue(out var message) ? message : null;

    /// <summary>Works off what has come in. Without a golfer or while play waits, one message a frame is dropped.</summary>
    public virtual void ProcessMsg()
    {
        while (PopMsg() is { } message)
        {
            // Tested again for each message, since a handler may change either value. If the first
            // of three sets aPending, the second is refused and the third stays queued for the
            // next frame.
            if (aGolfHole == null || aPending)
            {
                Refuse(message);
                return;
            }
            // Reset for each message, so a handler that clears it holds back DoneMessage for its
            // own message and not for those behind it.
            mDoneProcess = true;
            mGolfMsgAction!.DoAction(message);
            if (mDoneProcess) message.DoneMessage();
        }
    }

    /// <summary>
    /// Each message goes through Refuse, as in ProcessMsg, and is not simply cleared from the
    /// queue. Call it before queuing something that must not wait behind older messages.
    /// </summary>
    public virtual void FlushMsg()
    {
        while (PopMsg() is { } message) Refuse(message);
    }

    public virtual void SetSyncRandom(int pSeed)
    {
        aSyncRandom = new SyncRandom();
        aSyncRandom.RandomizeStatic(pSeed);
    }

    public virtual void SetWeather(int pWeather) => aWeatherType = pWeather;
    public void SetWindForce(float pForce) => aWindForce = pForce;
    public void SetTutorialEnd() => isTutorialEnd = true;
    public virtual void SetWinningShotId(int pWinningShotId) => aWinningShotId = pWinningShotId;

    public virtual void SetPlayMode(MatchKind pKind)
    {
        // The kind has to be a PlayMode, or the cast throws before anything has changed. The panel
        // is told afterwards because aPlayType is read from the new mode.
        aMode = (PlayMode)pKind;
        vUIPanelUpper.SetPlayType(aPlayType);
    }

    bool Logs => vStageTester && vStageTester.aLogger;

    /// <summary>For developers, in the golfer's colour.</summary>
    void ForceLog(string pText)
    {
        // Falls back to white when there is no golfer or the golfer has no colour, and does
        // nothing without a stage tester.
        if (vStageTester) vStageTester.ForceLog(aGolfHole?.vLogColor ?? "white", pText);
    }

    /// <summary>
    /// The voice is left out when no sound manager exists, so callers need not check for one.
    /// </summary>
    static void PlayVox(int pNumber, int pMale, string pSuffix, int pFemale = 0)
    {
        if (SoundManager.main is { } sound) sound.PlayVox(pNumber, pMale, pSuffix, pFemale, 0);
    }

    /// <summary>
    /// Goes to the tour that is passed in and not into this hole's own queue, so ProcessMsg never
    /// sees it.
    /// </summary>
    static void PlayMatchFeedBack(FeedBackEventMsg.EEventCode pCode, int pSubCode, GolfTour pTour)
    {
        var message = new FeedBackEventMsg();
        message.SetEventCode(pCode, pSubCode);
        pTour.OnRecvMsg(message);
    }
}
