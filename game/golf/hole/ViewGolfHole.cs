/*
 * Holds the state of the hole in play and the calls through which a match drives it. Most methods
 * are virtual with an empty body or a neutral result, so the class alone displays nothing and a
 * subclass supplies the picture, the input and the message queue. Work is done here only for the
 * random generator, the ball's position and power, and the forced end of a turn. Most state has
 * protected setters, so subclasses keep it up to date while other code reads it.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The scene's hole: shows the turns that the match runs and lets the golfer play them.</summary>
[Order(-40)]
public partial class ViewGolfHole : Component, IGolfMessageProcessor
{
    /// <summary>
    /// The scene may leave these references empty, so readers test them first, as GetBallPosition
    /// does.
    /// </summary>
    public Node? vGoalPos;
    public Node? vBall;
    public StageTester? vStageTester;
    public Animator? vFadeScreen;
    public Curve? vRotateCurve, vSpinCurve, vBackSpinCurve, vRollRelativeCurve, vRollCORWeightCurve;

    /// <summary>
    /// Null until set from outside; ForceTurnTimeOver then does nothing.
    /// </summary>
    public GolfHole? aGolfHole { get; set; }
    public TourInfo? aTourInfo { get; set; }
    public GolfMapSpec? aGolfMapSpec { get; set; }
    public int aHoleSequence { get; protected set; }
    public bool aTeeShot { get; protected set; }
    public bool aPuttingShot { get; protected set; }
    public bool aTutorialChipInShot { get; set; }
    public bool aIsShot { get; protected set; }
    /// <summary>
    /// Null until SetSyncRandom has run.
    /// </summary>
    public SyncRandom? aSyncRandom { get; protected set; }
    public Vector3 aWindDirection { get; protected set; }
    public float aWindForce { get; protected set; }
    public BallSpinInfo mBallSpinInfo { get; protected set; } = new(default);
    public TargetInfo? mTargetInfo { get; protected set; }
    /// <summary>
    /// One object for the life of the hole: it is changed in place, so whoever keeps the reference
    /// sees later drags too.
    /// </summary>
    public DragInfo mDragInfo { get; } = new();
    public VelocityConfig? mVelocityConfig { get; protected set; }
    /// <summary>
    /// The list can't be replaced, only refilled, so a caller that needs a lasting path must copy
    /// it.
    /// </summary>
    public List<Vector3> aWayPoints { get; } = [];
    public Node? aTutorialWayPoint { get; protected set; }
    public Node? aForceWayPoint { get; protected set; }
    public Node? aWindTutorialWayPoint { get; protected set; }

    public virtual void ProcessMsg() { }
    /// <summary>
    /// Null means that no message is waiting.
    /// </summary>
    public virtual IGolfMessage? PopMsg() => null;
    public virtual void OnRecvMsg(IGolfMessage pMessage) { }
    public virtual void FlushMsg() { }

    public virtual void SetSyncRandom(int pSeed)
    {
        // A new generator replaces the old one instead of being reseeded, so code that kept the
        // old reference goes on with the old sequence.
        aSyncRandom = new SyncRandom();
        aSyncRandom.RandomizeStatic(pSeed);
    }

    public virtual void SetWeather(int pWeather) { }
    public virtual void LoadMap(int pMapNo) { }
    /// <summary>
    /// Reports success without loading anything; an override returns false when its path fails to
    /// load.
    /// </summary>
    public virtual bool LoadPath() => true;
    /// <summary>
    /// Null stands for a ray that meets nothing, so callers must test the result.
    /// </summary>
    public virtual HitMapInfo? RayToMap(Vector3 pOrigin, Vector3 pDirection, float pDistance, int pLayerMask) => null;
    /// <summary>
    /// Without a ball this gives the zero vector, which a caller can't tell from a ball lying at
    /// the origin.
    /// </summary>
    public Vector3 GetBallPosition() => vBall ? vBall.Position : default;
    /// <summary>
    /// Unlike GetDragBallPowerRate this needs a ball, and it leaves the combining of club power and
    /// ball bonus to the ball skill.
    /// </summary>
    public int GetBallPower(GolfCustomClub pClub, GolfCustomBall pBall) =>
        GolfLine.GetInstance().aGolfBallSkill.GetDistance(pClub.aGolfClubSpec.aPower, pBall.aGolfBallSpec.aPowerValue);

    public virtual void SetIntroText(List<GolfHole> pGolfHoles, GolfMapSpec? pGolfMapSpec) { }
    public virtual void SetFieldAvatar(List<GolfHole> pGolfHoles) { }
    public virtual void SetPlayType(E_PLAY_TYPE pPlayType) { }
    public virtual void SetReplayType(E_REPLAY_TYPE pReplayType) { }
    public virtual void SetPlayMode(E_PLAY_MODE pPlayMode) { }
    public virtual void SetWinningShotId(int pWinningShotId) { }
    public virtual void SetPanelUpper(GolfHole pGolfHole, int pIndex, ChampionShipAssetSpec? pAsset, GameNetworkProtocol.MatchInfo.MatchClanBattle? pClanBattle) { }
    public virtual void SetPanelResult(GolfHole pGolfHole, bool pChampionShip, bool pClanMatch) { }
    public virtual void SetPanelUpperSetup() { }

    public virtual void StartGame(TourInfo pTourInfo, GolfHole pCurrentGolfHole, bool pIsNewTurn, DateTime pServerUTC, Vector3 pWindDirection, float pWindForce,
                                  bool pInterUseShotGuide) { }
    public virtual void EndGame(TurnMsg pTurnMsg) { }
    public virtual void StartTutorialChipIn() { }
    public virtual void MatchResult(Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo, bool pIsDraw, string pWinnerID, List<GolfHole> pGolfHoles,
                                    bool pIsMatchCanceled, bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin,
                                    TourInfo pTourInfo, MatchResultMsg pMatchResultMsg) { }
    public virtual void RecvRematch(bool pAgreed) { }
    public virtual void ForceTurnTimeOver() => aGolfHole?.ForceTurnTimeOver();
    public virtual void LeavingOther() { }
    public virtual void UpdateSummary(int pGolfBagId, int pBallCode, int pGroundType) { }

    /// <summary>Shows the reconnect notice; forced, it also suspends play.</summary>
    public virtual bool PendingStage(bool pControl, bool pForce) => false;
    public virtual void ResumeStage() { }
    public virtual void NetworkAlert(bool pControl, bool pWarning) { }

    /// <summary>
    /// Ends at its first step, so a coroutine that waits for it goes straight on. In an override
    /// that yields, the body runs only as it is stepped, not when it is called.
    /// </summary>
    public virtual IEnumerator RemoteSetShot(BallDragMsg pMessage) { yield break; }
    public virtual IEnumerator RemoteSetMsg(IGolfMessage pMessage) { yield break; }

    public virtual void SetShotCommandInfo(bool pPutting, BallDragMsg pMessage, DragInfo pDragInfo) { }
    /// <summary>
    /// Hands back the same message. An override may return another one, so callers must go on with
    /// the result, not with their argument.
    /// </summary>
    public virtual BallDragMsg SetSimulateInfo(BallDragMsg pMessage) => pMessage;

    public virtual void SetLongDriverCurrentHole(GolfHole pGolfHole) { }
    public virtual void SetPuttChallengeCurrentHole(GolfHole pGolfHole) { }
    public virtual void LongDriverResult(int pRecordYard, bool pNewRecord, bool pCompleted, int pRewardBoxId, bool pResult, int pGrade,
                                         GameNetworkProtocol.GolfRewardList? pList, GameNetworkProtocol.FinalAfterReward? pFinalAfterReward) { }
    public virtual void PuttChallengeResult(bool pSuccess, PuttAssetSpec pPuttAssetSpec) { }
    public virtual void OnClickReplayExit() { }
}
