/*
 * Turns the server's responses into steps of the search and carries a found match as far as the
 * stage. Found stores the pairing and sets off OnEnterMatched, which shows the opponent, asks for
 * the room's address, connects and waits for the play summary; MoveToStage then opens the stage.
 * Coroutine and responses meet in shared fields: mPreMatchInfo is the pairing, mRecvSummary ends
 * the wait, mIsOver shuts the handlers once the loading scene is due. A failure leads either back
 * to the front or to loading.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>What the server says, and the way to the room.</summary>
public abstract partial class MatchingFlow
{
    const float cAddressEvery = 1, cSummaryPatience = 20;
    const int cMostRequests = 15;

    /// <summary>The room of the match that was found, or of the one that waited for this golfer.</summary>
    string aAddress => GameUserData.main.aMatchInfo is { aUrl: { Length: > 0 } url } match && (mPreMatchInfo?.aId == null || match.aId == null || match.aId == mPreMatchInfo.aId) ? url : "";

    public void OnRecvSocketResponse(SocketResponse pResponse)
    {
        if (!this || mIsOver || !ReferenceEquals(aCurrent, this) || Network is not { } network) return;
        switch (pResponse)
        {
            case SocketResponsePreMatchInfo found: Found(found.vPreMatchInfo); break;
            case SocketResponsePlaySummary summary: OnSummary(summary); break;
            // An address without a pairing belongs to a room that already waits for this golfer.
            // OnSummary makes up the pairing later. With a pairing, OnEnterMatched opens the
            // socket itself, after the opponent was shown.
            case SocketResponseGameSvrConnect when mPreMatchInfo == null && aAddress != "" && !network.vGameIOClient.IsConnected: network.StartGameSocketIO(aAddress); break;
            case SocketResponseRefreshLogin { vIsRestartLogin: false }: OnConnected(network.vCenterIOClient); break;
            // ToFront leads on from the cancel and time-out states alone. The answer to a quit
            // that a minimised window sent while waiting finds no such transition.
            case SocketResponseQuitChannel { vResult: true }: aStateMgr.RecvTransition(cToFront); break;
            // Has to stand before the general match result below, which would send a cancelled
            // match to the loading scene.
            case SocketResponseMatchResult { vIsMatchCanceled: true }: OnCancelled(network); break;
            case SocketResponseMatchResult: ToLoading("Matching_MsgFail_AlreadyEnd"); break;
            case SocketResponseErrMsg error: OnError(error.vErrCode); break;
        }
    }

    void Found(PreMatchInfo pMatch)
    {
        mPreMatchInfo = pMatch;
        // The server says it again until it is asked for the room.
        if (aCurEState is not (GolfMatchingEState.EMatched or GolfMatchingEState.EToStage)) aStateMgr.RecvTransition(cMatched);
    }

    void OnSummary(SocketResponsePlaySummary pSummary)
    {
        // A resumed or waiting match may send its summary with no pairing before it. One is built
        // from the summary, so that the states move to matched as usual.
        if (mPreMatchInfo == null) Found(new(pSummary.vMatchInfo));
        if (pSummary.vMatchReplay != null)
        {
            var user = GameUserData.main;
            (user.aInteruptedReplay, user.aInteruptedPlaySummary, mIsResumed) = (pSummary.vMatchReplay, pSummary, true);
            if (pSummary.vShootout > 0)
            {
                user.SetShootOutCourses(pSummary.vCourse);
                user.SetShootOutHole(pSummary.vHole);
                user.SetWinningShotID(pSummary.vWinningShotID);
            }
            if (Game is { } game) game.SetInteruptedPlay(true);
        }
        // OnEnterMatched polls this flag, so it is set after the replay and shootout data, which
        // the stage needs, are stored.
        mRecvSummary = true;
    }

    /// <summary>Logged in again: the server may have forgotten the search, or have found somebody meanwhile.</summary>
    void OnConnected(CenterSocketIOClient pLobby)
    {
        // Still searching with no match known: enter the queue again. In a rematch, or with a
        // match at hand, the room's address is asked for instead.
        if (aCurEState == GolfMatchingEState.EWaiting && !IsRematch && GameUserData.main.aMatchInfo == null) RequestEnterChannel();
        else if (aCurEState is GolfMatchingEState.EWaiting or GolfMatchingEState.EMatched) pLobby.OnRequestGameSvrConnect();
    }

    /// <summary>The opponent didn't come. What the match cost is returned.</summary>
    void OnCancelled(GameNetworkManager pNetwork)
    {
        // Without a pairing it was another match, and the search goes on.
        if (aCurEState is GolfMatchingEState.EToStage or GolfMatchingEState.EToFront || mPreMatchInfo == null && !IsRematch) return;
        // The coroutine goes first: left running, it would wait for a summary that was just reset
        // and end in GiveUp. The pairing must be null before CallOff, because MoveToFront closes
        // the page just when there is none.
        mWay?.Stop();
        (mPreMatchInfo, mRecvSummary) = (null, false);
        pNetwork.StopGameSocketIO(false);
        if (Game is { } game) game.aSceneManager.DropAsyncOperation();
        ShowLeave();
        UIPopupComm.MessageBox("", "Match_Canceled_Msg");
        aStateMgr.RecvTransition(cCallOff);
    }

    /// <summary>
    /// Errors of the room end in the loading scene, errors of the queue leave the golfer in the
    /// lobby. Other codes are passed over.
    /// </summary>
    void OnError(ERRCODE pCode)
    {
        switch (pCode)
        {
            case ERRCODE.INVALID_ROOM: ToLoading("Matching_MsgFail_Invalid"); break;
            case ERRCODE.GAMEROOM_MATCH_FINISHED: ToLoading("Matching_MsgFail_AlreadyEnd"); break;
            case ERRCODE.LACK_COINS: Refuse("Matching_MsgFail_CoinNeed"); break;
            case ERRCODE.CANNOT_FIND_OPPPLAYER: Refuse("Matching_MsgFail_NoFind"); break;
            case ERRCODE.CANNOT_ENTER_CHANNEL: Refuse("Matching_MsgFail_ReqFail"); break;
        }
    }

    /// <summary>
    /// The lock is freed before the message, and both ways of closing the message cancel the
    /// search.
    /// </summary>
    void Refuse(string pKey)
    {
        if (GameLock.GetInstance() is { aIsLock: true, aHost: var holder }) Logger.LogError("GolfMatching, ErrCode Recved.. Lock - " + holder);
        GameLock.GetInstance().ReleaseLock(cLock);
        UIPopupComm.MessageBox("", pKey, pOKCallback: _ => aStateMgr.RecvTransition(cCancel), pCancelCallback: _ => aStateMgr.RecvTransition(cCancel));
    }

    /// <summary>
    /// With mIsOver set, neither frames nor responses move the states any more. The address is
    /// wiped so that aAddress can't offer the finished room again.
    /// </summary>
    void ToLoading(string pKey)
    {
        mIsOver = true;
        mWay?.Stop();
        if (GameUserData.main.aMatchInfo is { } match) match.aUrl = null;
        UIPopupComm.MessageBoxGoToLoading(Words.Of(pKey));
    }

    void GiveUp(string pReason)
    {
        Logger.LogError("GolfMatching, " + pReason);
        mIsOver = true;
        if (Game is { } game) game.ChangeScene(SceneEState.ELoading);
    }

    IEnumerator OnEnterMatched()
    {
        // Called off in the same moment.
        if (mPreMatchInfo is not { } match) yield break;
        if (Game is { } game) game.PreLoadScene(SceneEState.EStage);
        yield return ShowFound(match);
        // Waits a second before each request, so an address that arrives by itself costs none. At
        // worst 15 requests go out in 15 seconds, and the loop below adds one more second for the
        // last answer.
        for (var i = 0; i < cMostRequests && aAddress == ""; i++)
        {
            yield return Wait.Seconds(cAddressEvery);
            if (aAddress == "" && Network is { } lobby) lobby.vCenterIOClient.OnRequestGameSvrConnect();
        }
        // The last answer has its time, too.
        for (var waited = 0f; aAddress == "" && waited < cAddressEvery; waited += Clock.Delta) yield return null;
        if (aAddress == "" || Network is not { } network)
        {
            GiveUp("URL is null");
            yield break;
        }
        // If the summary is already here, as after a waiting room's answer, no socket is started
        // again and the loop below ends at once.
        if (!mRecvSummary) network.StartGameSocketIO(aAddress);
        for (var waited = 0f; !mRecvSummary; waited += Clock.Delta)
        {
            if (waited > cSummaryPatience)
            {
                GiveUp("no summary");
                yield break;
            }
            yield return null;
        }
        aStateMgr.RecvTransition(cToStage);
    }

    /// <summary>
    /// ShowStart and the front's intro run to their end before the stage opens. mIsResumed, set by
    /// a summary with a replay, decides between resuming and a new match.
    /// </summary>
    IEnumerator MoveToStage()
    {
        yield return ShowStart();
        if (GolfFront.sMain is { } front && front) yield return front.StartStageIntro();
        TutorialHooks.Do(t => t.OnEnterPvPStage());
        new StageEntry(new MatchMode(), aReason: mIsResumed ? StageReason.Resume : StageReason.Match).Open();
    }
}
