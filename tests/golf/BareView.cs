/*
 * Drives a match without a stage by answering the tour's calls with messages. StartGame begins a
 * turn and runs Play, which asks Script for a shot and sends it to the tour; when the shot arrives
 * in OnRecvMsg, End reports the ball at rest a second later, and EndGame closes the turn.
 * MatchResult notes the outcome and, after a draw, asks for a shoot-out. Open must come first,
 * since it sets the tour that all of this talks to. Seen collects the events in order for the
 * tests to compare.
 */
using System.Collections;

namespace TeeSurge.Tests;

/// <summary>All that a match needs beside itself: each shot ends as the test says, a second after it was struck.</summary>
sealed class BareView : Component, IMatchView
{
    static readonly Vector3 sTee = new(0, 0, 20);

    /// <summary>
    /// Asked once per turn; null leaves the turn without a shot.
    /// </summary>
    public Func<GolfHole, Played?> Script = _ => new Played(0, true);
    public List<string> Seen { get; } = [];
    public List<(Vector3 End, SplineInfo Path)> Shots { get; } = [];
    public List<(int Golfer, int Code)> Emoticons { get; } = [];
    public MatchResultMsg? Result { get; private set; }
    public bool HasGuide { get; private set; }
    /// <summary>How often the player was told that play waits for a line.</summary>
    public int Notices { get; private set; }
    GolfTour mTour = null!;

    /// <summary>
    /// Counts the turns started, so that a message about an earlier turn can be told from one about
    /// the present.
    /// </summary>
    public int aHoleSequence { get; private set; }
    public GolfHole? aGolfHole { get; private set; }
    public bool aIsShot { get; private set; }
    public Vector3 aCupPosition => new(0, 0, 200);

    /// <summary>
    /// Without an inner match this is the normal kind. GetShootOut wraps it once, and a shoot-out
    /// returns itself, so further draws stay in that mode.
    /// </summary>
    sealed class Kind : MatchKind
    {
        readonly MatchKind? mMatch;
        public Kind(MatchKind? match = null) => mMatch = match;
        public override E_PLAY_MODE aPlayMode => mMatch == null ? E_PLAY_MODE.ENORMAL : E_PLAY_MODE.ESHOOT_OUT;
        public override MatchKind GetShootOut() => mMatch == null ? new Kind(this) : this;
    }

    public MatchKind GetUsualKind() => new Kind();
    public Action<double> GetComputerGolfer(GolfTour pTour) => _ => { };
    public void Open(GolfTour pTour) => mTour = pTour;
    public bool LoadPath() => true;

    public void StartGame(TourInfo pTourInfo, GolfHole pGolfHole, bool pIsNewTurn, DateTime pServerUTC, Vector3 pWindDirection, float pWindForce, bool pGuide)
    {
        (aGolfHole, aIsShot, HasGuide) = (pGolfHole, false, pGuide);
        aHoleSequence++;
        // A ball still at the default position hasn't been placed and goes to the tee; later turns
        // start where it lies.
        if (pGolfHole.aBallPosition == default) pGolfHole.SetBallPosition(sTee);
        pGolfHole.SetGroundPenalty(0);
        // The mark ' shows a turn that isn't new: golfer 1 following golfer 0 at stroke 1 gives
        // "1:1'".
        Seen.Add($"{pGolfHole.aGolfer.aIndex}:{pGolfHole.aTurnCount}{(pIsNewTurn ? "" : "'")}");
        pGolfHole.Turn(aHoleSequence, TurnMsg.ETurnState.EIntro);
        Run(Play(pGolfHole));
    }

    IEnumerator Play(GolfHole hole)
    {
        yield return Wait.Seconds(0.5f);
        hole.InitRecord();
        hole.Turn(aHoleSequence, TurnMsg.ETurnState.EPlaying);
        yield return Wait.Seconds(0.2f);
        // Only a golfer under CONTROL asks the script; for others the turn waits for a shot from
        // outside.
        if (hole.aControlType == Golfer.ECONTROL_TYPE.CONTROL && Script(hole) is { } play) mTour.OnRecvMsg(play.Forfeit ? new ForfeitMsg() : play.ToShot(aCupPosition));
    }

    public void OnRecvMsg(IGolfMessage pMessage)
    {
        // Only a drag that may be shot, in an open turn, counts as a stroke. Any other message is
        // just marked done below.
        if (pMessage is BallDragMsg { aCanShot: true } shot && aGolfHole is { } hole)
        {
            hole.AddSplineInfo(shot.aSplineInfo!);
            Shots.Add((shot.aBallPos, shot.aSplineInfo!));
            aIsShot = true;
            hole.OnRecvMsg(shot);
            hole.AddBehaviour(GolfBehaviour.GetInstance(shot, hole.aElasedTime));
            // The sequence is taken now, so the report belongs to this turn even if another has
            // begun when it is sent.
            Run(End(1, shot.aBallPos, shot.aHoleIn, aHoleSequence));
        }
        pMessage.DoneMessage();
    }

    IEnumerator End(float after, Vector3 rest, bool holed, int sequence)
    {
        yield return Wait.Seconds(after);
        mTour.OnRecvMsg(Played.End(rest, holed, sequence));
    }

    public void EndGame(TurnMsg pTurnMsg)
    {
        // Too late: the turn meant is over already.
        if (pTurnMsg.aHoleSeq != aHoleSequence) return;
        // Stops a Play or End still waiting, which could otherwise strike or report after the turn
        // was closed.
        StopAll();
        if (pTurnMsg.aTurnEndType == TurnMsg.ETurnEndType.ETimeOver)
        {
            Seen.Add("time");
            // After a time-out the ball rests where the message has it. The hole stays open,
            // because the turn's real end is still to come through this method.
            Run(End(0.5f, pTurnMsg.aBallPosition, false, aHoleSequence));
            return;
        }
        aGolfHole?.OnRecvMsg(pTurnMsg);
        aGolfHole = null;
    }

    public void MatchResult(Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo, bool pIsDraw, string pWinnerID, List<GolfHole> pGolfHoles, bool pIsMatchCanceled, bool pInvalidShot,
                            int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, TourInfo pTourInfo, MatchResultMsg pMatchResultMsg)
    {
        StopAll();
        foreach (var hole in pGolfHoles) hole.ForceWaitState();
        Result = pMatchResultMsg;
        // A draw is looked at first; without one the first winner is named, and if nobody won it
        // is "lost".
        Seen.Add(pIsDraw ? "draw" : pRewardInfo.Values.FirstOrDefault(reward => reward.vIsWin) is { } first ? $"won {first.vIndex}" : "lost");
        // Sent at once, without waiting for a player, to move the tour on to the shoot-out.
        if (pIsDraw) mTour.OnRecvMsg(new WinningShotMsg());
    }

    public IEnumerator RemoteSetShot(BallDragMsg pMessage)
    {
        yield return Wait.Seconds(0.1f);
        OnRecvMsg(pMessage);
    }

    public IEnumerator RemoteSetMsg(IGolfMessage pMessage) { yield break; }
    public void ForceTurnTimeOver() => aGolfHole?.ForceTurnTimeOver();
    public void ShowEmoticon(int pGolfer, int pCode) => Emoticons.Add((pGolfer, pCode));
    public void ShowNotice(string pTextKey, Action? pOk = null)
    {
        // Noted and then confirmed immediately, since nobody is there to press the button.
        Seen.Add("notice " + pTextKey);
        pOk?.Invoke();
    }

    /// <summary>
    /// Takes the notices out of Seen again, so a test sees only those still open.
    /// </summary>
    public void CloseNotice() => Seen.RemoveAll(what => what.StartsWith("notice"));

    public void Refuse(IGolfMessage pMessage) => pMessage.DoneMessage();

    public bool TakesTurnEnd() => false;
    public bool CancelDrag() => false;
    /// <summary>
    /// False whatever is asked; only the number of calls is kept.
    /// </summary>
    public bool PendingStage(bool pControl, bool pForce)
    {
        Notices++;
        return false;
    }

    /// <summary>
    /// The empty methods from here on only show or load things, which a match without a stage can
    /// do without.
    /// </summary>
    public void LoadMap(int pMapNo) { }
    public void ClearCaches() { }
    public void SetWeather(int pWeather) { }
    public void SetSyncRandom(int pSeed) { }
    public void SetPlayMode(MatchKind pKind) { }
    public void SetWinningShotId(int pWinningShotId) { }
    public void SetIntroText(List<GolfHole> pGolfHoles, GolfMapSpec? pGolfMapSpec) { }
    public void SetFieldAvatar(List<GolfHole> pGolfHoles) { }
    public void SetPanelUpper(GolfHole pGolfHole, int pIndex, ChampionShipAssetSpec? pAsset, MatchInfo.MatchClanBattle? pClanBattle) { }
    public void SetPanelUpperSetup() { }
    public void SetPanelResult(GolfHole pGolfHole) { }
    public void SetShotGuideCount(int pCount) { }
    public void UpdateSummary(int pGolfBagId, int pBallCode, int pGroundType) { }
    public void RecvRematch(bool pAgreed) { }
    public void RefuseRematch() { }
    public void LeavingOther() => Seen.Add("leaves");
    public void FlushMsg() { }
    public void ResumeStage() { }
    public void NetworkAlert(bool pControl, bool pWarning) { }
    public void SetFade(bool pCovered) { }
    public void ResetCamCaptureOff() { }
}
