using System.Collections;

namespace TeeSurge;

/// <summary>What a match tells whoever shows it, and what it asks. On the stage that is the hole's view; without a scene a few lines do.</summary>
public interface IMatchView
{
    /// <summary>Counts the turns that were shown, so that a late end of an older one is known.</summary>
    int aHoleSequence { get; }
    /// <summary>The golfer whose turn is under way; none between turns.</summary>
    GolfHole? aGolfHole { get; }
    bool aIsShot { get; }
    Vector3 aCupPosition { get; }

    /// <summary>What is played when nobody has chosen anything.</summary>
    MatchKind GetUsualKind();
    /// <summary>Plays for the golfers whom nobody controls; to be called with the milliseconds that pass.</summary>
    Action<double> GetComputerGolfer(GolfTour pTour);

    void Open(GolfTour pTour);
    void LoadMap(int pMapNo);
    /// <summary>False for a course that can't be played.</summary>
    bool LoadPath();
    void ClearCaches();
    void SetWeather(int pWeather);
    void SetSyncRandom(int pSeed);
    void SetPlayMode(MatchKind pKind);
    void SetWinningShotId(int pWinningShotId);

    void SetIntroText(List<GolfHole> pGolfHoles, GolfMapSpec? pGolfMapSpec);
    void SetFieldAvatar(List<GolfHole> pGolfHoles);
    void SetPanelUpper(GolfHole pGolfHole, int pIndex, ChampionShipAssetSpec? pAsset, GameNetworkProtocol.MatchInfo.MatchClanBattle? pClanBattle);
    void SetPanelUpperSetup();
    void SetPanelResult(GolfHole pGolfHole);
    void SetShotGuideCount(int pCount);
    void UpdateSummary(int pGolfBagId, int pBallCode, int pGroundType);

    void StartGame(TourInfo pTourInfo, GolfHole pGolfHole, bool pIsNewTurn, DateTime pServerUTC, Vector3 pWindDirection, float pWindForce, bool pGuide);
    void EndGame(TurnMsg pTurnMsg);
    void ForceTurnTimeOver();
    /// <summary>A lesson takes the end of a turn to show a chip.</summary>
    bool TakesTurnEnd();
    void MatchResult(Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo, bool pIsDraw, string pWinnerID, List<GolfHole> pGolfHoles, bool pIsMatchCanceled, bool pInvalidShot,
                     int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, TourInfo pTourInfo, MatchResultMsg pMatchResultMsg);
    void RecvRematch(bool pAgreed);
    void RefuseRematch();
    void LeavingOther();

    void OnRecvMsg(IGolfMessage pMessage);
    void FlushMsg();
    /// <summary>A message that comes after the match ends here, and what waits for it is free again.</summary>
    void Refuse(IGolfMessage pMessage);
    /// <summary>What the other golfer did, as long as it takes to show it.</summary>
    IEnumerator RemoteSetMsg(IGolfMessage pMessage);
    IEnumerator RemoteSetShot(BallDragMsg pMessage);
    void ShowEmoticon(int pGolfer, int pCode);
    void ShowNotice(string pTextKey, Action? pOk = null);
    /// <summary>What it said is no longer so.</summary>
    void CloseNotice();

    /// <summary>Whether a pull was under way.</summary>
    bool CancelDrag();
    bool PendingStage(bool pControl, bool pForce);
    void ResumeStage();
    void NetworkAlert(bool pControl, bool pWarning);
    void SetFade(bool pCovered);
    void ResetCamCaptureOff();
}
