using System.Collections;

namespace TeeSurge;

/// <summary>
/// The way from the lobby into a match: looks for an opponent, finds the room, opens the stage. Whatever goes wrong leads back to where it began.
/// Heirs say what is seen and heard of it.
/// </summary>
public abstract partial class MatchingFlow : Component, ISocketResponseListener
{
    /// <summary>Whoever starts a search holds the lock by this name. It is freed once the server is asked.</summary>
    public const string cLock = "Matching";

    const string cWaiting = "Waiting", cCancel = "Cancel", cToFront = "ToFront", cMatched = "Matched", cToStage = "ToStage", cTimeOut = "TimeOut", cCallOff = "CallOff";
    const float cMaxMatchTimeOut = 40, cQuitPatience = 3;
    const double cSpike = 5, cLongestPause = 10;

    /// <summary>The one that is open. While it searches, the lobby's channel watches its connection closely.</summary>
    public static MatchingFlow? aCurrent { get; private set; }
    static MatchingFlow() => Loop.Resetting += () => aCurrent = null;

    PreMatchInfo? mPreMatchInfo;
    bool mRecvSummary, mIsResumed, mIsDestroying;
    /// <summary>The loading scene comes; nothing more happens here.</summary>
    bool mIsOver;
    bool mIsAway, mIsCutOff;
    float mRemainTimeOut;
    int mAsked;
    DateTime mFocusOutTime;
    Action? mBackAction;
    IDisposable? mBackBlock;
    Routine? mWay;

    public StateManager aStateMgr { get; private set; } = new();
    public GolfMatchingEState aCurEState => aStateMgr.aCurrentState is GolfMatchingState state ? state.aState : GolfMatchingEState.EDefault;
    /// <summary>The lobby's channel is down or silent.</summary>
    public bool aReconnect { get; private set; }

    private protected static GameNetworkManager? Network => GameNetworkManager.sMain is { } network && network ? network : null;
    private protected static GameManager? Game => GameManager.main is { } game && game ? game : null;
    private protected static bool IsRematch => Game is { aPlayMode: E_PLAY_MODE.EREMATCH };
    static bool IsHealthy => Network is { vCenterIOClient: var lobby } && lobby.IsConnected && !lobby.IsPingSpike(cSpike);

    /// <summary>Seconds between the opening and the request, and between the end of a search and the way back.</summary>
    protected abstract float aAskAfter { get; }
    protected abstract float aBackAfter { get; }

    /// <summary>The player and an empty place.</summary>
    protected virtual void ShowSearch(bool pRematch) { }
    protected virtual void ShowWaiting() { }
    protected virtual IEnumerator ShowFound(PreMatchInfo pMatch) { yield break; }
    protected virtual void ShowConnection(bool pLost) { }
    protected virtual void ShowLeave() { }
    /// <summary>Until the tips cover the lobby.</summary>
    protected virtual IEnumerator ShowStart() { yield break; }

    /// <summary>Every opening starts clean.</summary>
    /// <param name="pBackAction">Runs when the search ends without a match; none leads to the Play page.</param>
    public void ActiveMatching(Action? pBackAction)
    {
        mBackAction = pBackAction;
        if (Node.Active && ReferenceEquals(aCurrent, this)) return;
        (mPreMatchInfo, mRecvSummary, mIsResumed, mIsOver, aReconnect, mRemainTimeOut, mAsked, mFocusOutTime) = (null, false, false, false, false, cMaxMatchTimeOut, 0, default);
        mIsCutOff = !IsHealthy;
        aCurrent = this;
        Node.Active = true;
        // Whatever is left of the last match would be taken for the address of this one. A rematch shows its golfer until the new one is announced.
        if (!IsRematch) GameUserData.main.aMatchInfo = null;
        else if (GameUserData.main.aMatchInfo is { } last) last.aUrl = null;
        if (Network is { } network)
        {
            network.AddSocketResponseListener(this);
            if (network.vCenterIOClient.IsConnected) network.vCenterIOClient.WatchConnection();
        }
        aStateMgr = CreateStates();
        aStateMgr.RecvTransition(cWaiting);
    }

    public virtual void OnClickExit() => aStateMgr.RecvTransition(cCancel);

    StateManager CreateStates()
    {
        GolfMatchingState start = new(GolfMatchingEState.EDefault), waiting = new(GolfMatchingEState.EWaiting), cancel = new(GolfMatchingEState.ECancel), late = new(GolfMatchingEState.ETimeOut),
            front = new(GolfMatchingEState.EToFront), matched = new(GolfMatchingEState.EMatched), stage = new(GolfMatchingEState.EToStage);
        start.EnterAction = OnEnterDefault;
        (waiting.EnterAction, waiting.UpdateAction) = (() => Run(OnEnterWaiting()), OnUpdateWating);
        (cancel.EnterAction, cancel.UpdateAction) = (Quit, () => OnUpdateQuit(cancel));
        (late.EnterAction, late.UpdateAction) = (OnEnterTimeOut, () => OnUpdateQuit(late));
        front.EnterAction = () => Run(MoveToFront());
        matched.EnterAction = () => mWay = Run(OnEnterMatched());
        stage.EnterAction = () => mWay = Run(MoveToStage());
        start.MakeTransition(cWaiting, waiting);
        waiting.MakeTransition(cCancel, cancel);
        waiting.MakeTransition(cTimeOut, late);
        // A golfer who was found while the search ended is met all the same.
        foreach (var state in (GolfMatchingState[])[waiting, cancel, late, front]) state.MakeTransition(cMatched, matched);
        foreach (var state in (GolfMatchingState[])[cancel, late]) state.MakeTransition(cToFront, front);
        foreach (var state in (GolfMatchingState[])[waiting, cancel, late, matched]) state.MakeTransition(cCallOff, front);
        matched.MakeTransition(cToStage, stage);
        StateManager states = new();
        states.Init(start);
        return states;
    }

    void OnEnterDefault()
    {
        if (IsRematch) mBackBlock = BackButtonStackManager.instance.Hold(this);
        ShowSearch(IsRematch);
    }

    IEnumerator OnEnterWaiting()
    {
        var isHealthy = IsHealthy;
        // It connects and logs in again, which leads on.
        if (!isHealthy && Network is { } network) network.StopCenterSocketIO(true);
        ShowWaiting();
        yield return Wait.Seconds(aAskAfter);
        GameLock.GetInstance().ReleaseLock(cLock);
        if (aCurEState == GolfMatchingEState.EWaiting && isHealthy && !IsRematch) RequestEnterChannel();
        mRemainTimeOut = cMaxMatchTimeOut;
        // The other one left in the moment in which both had agreed, and this page wasn't open yet.
        if (IsRematch && GameUserData.main.aRoomSecret == null && Network is { } lobby) OnCancelled(lobby);
    }

    /// <summary>Also for every line that comes back. Only the first of them begins the time anew: to a slow server one after the other is lost.</summary>
    public void RequestEnterChannel()
    {
        var user = GameUserData.main;
        var wish = MatchWish.FromSession();
        if (Network is { } network) network.vCenterIOClient.OnRequestEnterChannel(user.aGameServerPingInfos, wish.aMode, wish.aChannel, user.aSelectGolfBagIdx, MatchWish.BallFromSession());
        if (mAsked++ < 2) mRemainTimeOut = cMaxMatchTimeOut;
    }

    protected override void EachFrame()
    {
        if (mIsOver || !ReferenceEquals(aCurrent, this)) return;
        if (mIsAway != Host.IsMinimized) Rest(mIsAway = !mIsAway);
        Watch();
        aStateMgr.OnUpdate(Clock.Delta);
    }

    void Watch()
    {
        var isLost = !IsHealthy;
        if (isLost != aReconnect)
        {
            aReconnect = isLost;
            ShowConnection(isLost);
        }
        else if (isLost && aCurEState == GolfMatchingEState.EWaiting && mPreMatchInfo == null && mRemainTimeOut <= 0) aStateMgr.RecvTransition(cTimeOut);
    }

    /// <summary>Without a connection time runs twice as fast.</summary>
    void OnUpdateWating()
    {
        mRemainTimeOut -= aReconnect ? Clock.Delta * 2 : Clock.Delta;
        if (mRemainTimeOut > 0 || mPreMatchInfo != null || aReconnect) return;
        aStateMgr.RecvTransition(cTimeOut);
        mRemainTimeOut = cMaxMatchTimeOut;
    }

    /// <summary>Leaves the queue. The server's answer leads back, or an opponent who was found just before.</summary>
    void Quit()
    {
        ShowLeave();
        if (Network is not { } network)
        {
            aStateMgr.RecvTransition(cToFront);
            return;
        }
        network.StopGamePingSocketIO(false);
        if (mPreMatchInfo == null) network.vCenterIOClient.OnRequestQuitChannel();
        if (!network.vCenterIOClient.IsConnected) aStateMgr.RecvTransition(cToFront);
    }

    void OnUpdateQuit(GolfMatchingState pState)
    {
        if (pState.aElapsedTime < cQuitPatience || mPreMatchInfo != null) return;
        pState.aElapsedTime = 0;
        aStateMgr.RecvTransition(cToFront);
    }

    void OnEnterTimeOut()
    {
        // From beginning to end nobody answered: the server may have to be started again, and only the loading scene can do that.
        if (mIsCutOff && aReconnect)
        {
            ShowConnection(false);
            ToLoading("Server_ErrorMsg_NoConnServer");
            return;
        }
        GameLock.GetInstance().ReleaseLock(cLock);
        UIPopupComm.MessageBox("", "Matching_MsgFail_Retry");
        Quit();
    }

    IEnumerator MoveToFront()
    {
        if (aBackAfter > 0) yield return Wait.Seconds(aBackAfter);
        else yield return null;
        // Found at the last moment: that is on its way already.
        if (mPreMatchInfo == null) Close();
    }

    /// <summary>From here on nothing is heard any more.</summary>
    void Close()
    {
        GameLock.GetInstance().ReleaseLock(cLock);
        mBackBlock?.Dispose();
        var back = mBackAction;
        mBackAction = null;
        Node.Active = false;
        if (GolfFront.sMain is { } front && front)
        {
            if (back == null)
            {
                front.ShowTop(true);
                front.ShowBottom(true);
                front.StartMenu(EMainMenu.EPlay, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
            }
            WhenBack(front);
        }
        back?.Invoke();
    }

    protected virtual void WhenBack(GolfFront pFront) { }

    /// <summary>A minimised window leaves the queue, and comes back into it if it wasn't away for long.</summary>
    void Rest(bool pIsAway)
    {
        if (IsRematch) return;
        if (pIsAway)
        {
            if (mPreMatchInfo == null && Network is { } network) network.vCenterIOClient.OnRequestQuitChannel();
            mFocusOutTime = TimeUtil.UtcNow;
            return;
        }
        if (aCurEState == GolfMatchingEState.EWaiting)
        {
            if (mFocusOutTime != default && (TimeUtil.UtcNow - mFocusOutTime).TotalSeconds >= cLongestPause) aStateMgr.RecvTransition(cCancel);
            else Run(OnEnterWaiting());
        }
        mFocusOutTime = default;
    }

    /// <summary>The computer slept.</summary>
    protected override void WhenPaused(bool paused)
    {
        if (!mIsOver && ReferenceEquals(aCurrent, this)) Rest(paused);
    }

    protected override void WhenDisabled()
    {
        if (mIsDestroying || !ReferenceEquals(aCurrent, this)) return;
        aCurrent = null;
        if (Game is { aPlayMode: not E_PLAY_MODE.ELONG_DRIVER } game) game.SetPlayMode(E_PLAY_MODE.ENORMAL);
        if (Network is { } network) network.RemoveISocketResponseListener(this);
        WhenClosed();
    }

    protected virtual void WhenClosed() { }

    protected override void WhenQuitting() => mIsDestroying = true;
}
