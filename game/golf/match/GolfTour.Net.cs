namespace TeeSurge;

/// <summary>Watches the connection to the room and takes the room's own events.</summary>
public sealed partial class GolfTour
{
    const float cReconnectEvery = 5;
    const int cAskResultAfter = 6, cReadyAfter = 6, cDarkFor = 6;
    const double cServerMargin = 1000 * Waits.cTurnMargin, cClockTolerance = 1000;

    readonly StateManager mNetStates = new();
    bool mAskedResult, mEndedUntold;
    /// <summary>The room's answers in a row that name it still waiting.</summary>
    int mWaits;
    /// <summary>Those since this device is done with a shot or a draw, and the other one isn't.</summary>
    int mDark;

    GolfTourENetState NetState => ((GolfTourNetState)mNetStates.aCurrentState!).aState;
    bool IsNetPending => NetState is GolfTourENetState.EPending or GolfTourENetState.EOtherPending;

    void BuildNetStates()
    {
        GolfTourNetState Add(GolfTourENetState pState)
        {
            var state = GolfTourNetState.Create(pState);
            mNetStates.AddState(state);
            return state;
        }
        GolfTourNetState wait = Add(GolfTourENetState.EWait), resume = Add(GolfTourENetState.EResume), spike = Add(GolfTourENetState.ESpike);
        GolfTourNetState pending = Add(GolfTourENetState.EPending), other = Add(GolfTourENetState.EOtherPending), end = Add(GolfTourENetState.EEnd);
        foreach (var state in new[] { wait, resume, spike, pending, other, end })
        {
            if (state != resume) state.MakeTransition("Resume", resume);
            if (state != end) state.MakeTransition("Pending", pending);
            if (state != end) state.MakeTransition("End", end);
            if (state == resume || state == spike) state.MakeTransition("OtherPending", other);
        }
        resume.MakeTransition("Spike", spike);

        resume.EnterAction = EnterResume;
        resume.UpdateAction = () => Watch(false);
        spike.EnterAction = EnterSpike;
        spike.UpdateAction = () => Watch(true);
        pending.EnterAction = () => EnterPending(pending);
        pending.UpdateAction = () => Reconnect(pending);
        other.EnterAction = () => { aView.PendingStage(false, true); aView.NetworkAlert(false, true); };
        other.UpdateAction = () =>
        {
            if (aRoom is { } room && (!room.IsConnected || room.IsGameSpike)) ChangeNetState("Pending");
            else if (GetOtherGolfHole() is not { aConnected: false }) ChangeNetState("Resume");
        };
        end.EnterAction = () => aRoom?.Stop(false);
        mNetStates.Init(wait);
    }

    public void ChangeNetState(string pName)
    {
        Logger.Log($"ChangeNetState() = {pName}");
        if (aIsOnline && !mNetStates.ContainTransition(pName)) mNetStates.RecvTransition(pName);
    }

    GolfHole? GetOtherGolfHole() => mGolfHoles.Find(h => h.aControlType != Golfer.ECONTROL_TYPE.CONTROL);

    void EnterResume()
    {
        // It may say that the connection was lost. Who is back needn't start again.
        if (mAskedResult) aView.CloseNotice();
        mAskedResult = false;
        aView.ResumeStage();
        aView.NetworkAlert(true, false);
        aView.NetworkAlert(false, false);
    }

    void EnterSpike()
    {
        foreach (var hole in mGolfHoles)
            if (!hole.aStable) aView.NetworkAlert(hole.aControlType == Golfer.ECONTROL_TYPE.CONTROL, true);
        if (GetControlGolfHole() is { aHasUnsentShot: true }) aView.PendingStage(true, false);
    }

    void Watch(bool pSpike)
    {
        if (aRoom is not { } room || aRecvMatchResult) return;
        if (!room.IsConnected || room.IsGameSpike || GetControlGolfHole() is { aConnected: false }) ChangeNetState("Pending");
        else if (GetOtherGolfHole() is { aConnected: false }) ChangeNetState("OtherPending");
        else if (room.IsSpike != pSpike) ChangeNetState(pSpike ? "Resume" : "Spike");
    }

    void EnterPending(GolfTourNetState pState)
    {
        aView.PendingStage(true, true);
        aRoom?.Stop(true);
        // The match may have ended while this device was away.
        if (pState.aRepeatCnt >= cAskResultAfter && !mAskedResult) AskResult();
    }

    void AskResult()
    {
        mAskedResult = true;
        aRoom?.SendMatchResultCache(aStageDataBridge.aMatchId);
    }

    /// <summary>The room is closed, and this device wasn't told how the match ended.</summary>
    public void MissEnd()
    {
        if (aRecvMatchResult)
        {
            // His line broke at the result: to the other golfer he has left, so nobody can answer him here.
            if (!aRematchAgreed) aView.LeavingOther();
            return;
        }
        AskResult();
        if (NetState != GolfTourENetState.EPending) ChangeNetState("Pending");
        ((GolfTourNetState)mNetStates.aCurrentState!).ResetCheckTime();
    }

    void Reconnect(GolfTourNetState pState)
    {
        pState.AddCheckTime(Clock.Delta);
        if (pState.aCheckTime < cReconnectEvery) return;
        pState.ResetCheckTime();
        if (mAskedResult) aView.ShowNotice("Match_ConnectionLost_Msg", () => ChangeScene(SceneEState.ELoading));
        else ChangeNetState("Pending");
    }

    void ActionPlaySummary(PlaySummaryMsg pMessage)
    {
        if (aRoom is not { } room || !aStageDataBridge.ApplySummary(pMessage)) return;
        aView.SetShotGuideCount(pMessage.aShotGuideCount);
        GetControlGolfHole()?.SetConnected(true);
        GetControlGolfHole()?.SetStable(true);
        if (GetOtherGolfHole() is { } other) SetConnectState(other, pMessage.aOtherConnectState);
        room.SendReady();
        ChangeNetState("Resume");
    }

    void ActionConnectState(ConnectStateMsg pMessage)
    {
        if (mGolfHoles.Find(h => h.aGolfer.aIndex == pMessage.aPlayerIdx) is not { } hole) return;
        SetConnectState(hole, pMessage.aState);
        if (aRecvMatchResult && !mIsDraw && !aRematchAgreed && pMessage.aState == 0 && hole.aControlType != Golfer.ECONTROL_TYPE.CONTROL) aView.LeavingOther();
    }

    static void SetConnectState(GolfHole pGolfHole, int pState)
    {
        pGolfHole.SetConnected(pState == 2);
        pGolfHole.SetStable(pState == 2);
    }

    void ActionTurnTimeOver(TurnTimeOverMsg pMessage)
    {
        aRecvTurnTimeOver = true;
        if (aCurrentGolfHole is not { } hole) return;
        hole.DropKept();
        if (!aView.aIsShot && !hole.aStruck) aView.ForceTurnTimeOver();
    }

    /// <summary>A server that couldn't store that somebody is ready has forgotten it.</summary>
    void SayReadyAgain(ROOM_FSM_STATE pRoomState)
    {
        mWaits = pRoomState is ROOM_FSM_STATE.READY or ROOM_FSM_STATE.SHOOTOUT_READY ? mWaits + 1 : 0;
        if (mWaits == 0 || mWaits % cReadyAfter != 0) return;
        if (pRoomState == ROOM_FSM_STATE.READY) aRoom?.SendReady();
        else if (aPlayMode == E_PLAY_MODE.ESHOOT_OUT) aRoom?.SendWinningShotReady();
    }

    void ActionRoomAlive(RoomAliveMsg pMessage)
    {
        var state = (ROOM_FSM_STATE)pMessage.aRoomState;
        SayReadyAgain(state);
        if (aCurrentGolfHole is not { } hole || aRecvMatchResult) return;
        if (state >= ROOM_FSM_STATE.RESULT)
        {
            // The result comes by another channel, which may have been away: by the room's next answer it should be here.
            if (mEndedUntold) aRoom?.SendMatchResultCache(aStageDataBridge.aMatchId);
            mEndedUntold = true;
            return;
        }
        mEndedUntold = false;
        // After a lost connection a turn may be over here before its shot came; the room would wait long for somebody who sees it.
        var isSeen = state == ROOM_FSM_STATE.SHOT_PLAY && hole.aIsTurnOver;
        if (isSeen) aRoom?.SendShotPlayEnd();
        // The other golfer's line may have died without a word. Nobody looks at a dark screen until the server notices that.
        mDark = isSeen || state == ROOM_FSM_STATE.SHOOTOUT_READY ? mDark + 1 : 0;
        if (mDark == cDarkFor) aView.PendingStage(GetOtherGolfHole() is not { aControlType: Golfer.ECONTROL_TYPE.REMOTE }, false);
        // Past the shot the room names no time, while the swing may still be going on here.
        if (state != ROOM_FSM_STATE.SHOT) return;
        var left = pMessage.aShotTimeout - cServerMargin;
        if (hole.IsTimeCountDown && Math.Abs(left - hole.aCurrentTimeCountDown) > cClockTolerance) hole.SetTimeCountDown(Math.Max(0, left));
        // The room still waits for a shot that is long over here.
        if (!hole.aIsTurnOver) return;
        aView.PendingStage(true, false);
        aRoom?.SendShotPlayEnd();
    }
}
