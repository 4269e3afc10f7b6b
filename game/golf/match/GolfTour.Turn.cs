namespace TeeSurge;

public sealed partial class GolfTour
{
    void BuildStates()
    {
        GolfTourState wait = Add(GolfTourEState.EWait), playing = Add(GolfTourEState.EPlaying), end = Add(GolfTourEState.EEnd);
        foreach (var state in new[] { wait, playing, end })
        {
            state.MakeTransition("StartGame", playing);
            if (state != wait) state.MakeTransition("Wait", wait);
            if (state != end) state.MakeTransition("End", end);
        }
        playing.EnterAction = StartGame;
        mStates.Init(wait);
        BuildNetStates();
    }

    GolfTourState Add(GolfTourEState pState)
    {
        var state = GolfTourState.Create(pState);
        mStates.AddState(state);
        return state;
    }

    /// <summary>Puts both golfers where the turn finds them; the turn itself begins with the next update.</summary>
    public void StartTurn(TurnStartMsg pTurn)
    {
        if (pTurn.aPlayerIdx < 0 || pTurn.aPlayerIdx >= mGolfHoles.Count || mGolfHoles.Count > Math.Min(pTurn.aShots.Length, pTurn.aBallPos.Length))
        {
            Logger.LogError($"StartTurn() = not found golfer: {pTurn.aPlayerIdx}");
            return;
        }
        // After a lost connection the room repeats the turn that is under way.
        if (aIsOnline && mTurn.aPlayerIdx == pTurn.aPlayerIdx && mTurn.aShots.SequenceEqual(pTurn.aShots)
            && mGolfHoles[pTurn.aPlayerIdx] is { aIsTurnUnderWay: true } or { aHasUnsentShot: true }) return;
        mTurn = pTurn;
        aRecvTurnTimeOver = false;
        DropRemote();
        aStageDataBridge.TakeTurns(pTurn.aPlayerIdx);
        for (var i = 0; i < mGolfHoles.Count; i++)
        {
            var hole = mGolfHoles[i];
            hole.DropKept();
            hole.SetTurnCount(pTurn.aShots[i] + (i == pTurn.aPlayerIdx ? 1 : 0));
            hole.SetBallPosition(pTurn.aBallPos[i]);
            // A ball put back has its landing ground in the hundreds.
            hole.SetGroundType(pTurn.aGroundType[i] % 100);
        }
        aCurrentGolfHole = mGolfHoles[pTurn.aPlayerIdx];
        mStates.RecvTransition("StartGame");
    }

    void StartGame()
    {
        // Who gives up while the hole still opens ends the match before its first turn is seen; the result is there already.
        if (aRecvMatchResult) return;
        if (aIsOnline) AppsFlyerManager.instance.SendStartGameEvent(aTourInfo.aTourNo);
        if (aCurrentGolfHole is not { } hole) return;
        aView.SetIntroText(mGolfHoles, aTourInfo.aGolfMapSpec);
        aView.SetFieldAvatar(mGolfHoles);
        aView.SetPlayMode(aMode);
        aView.SetWinningShotId(aWinningShotId);
        for (var i = 0; i < mGolfHoles.Count; i++)
        {
            aView.SetPanelUpper(mGolfHoles[i], i, aTourInfo.aChampionShipAssetSpec, aTourInfo.aMatchClanBattle);
            aView.SetPanelResult(mGolfHoles[i]);
        }
        aView.SetPanelUpperSetup();
        aView.FlushMsg();
        var newTurn = Array.TrueForAll(mTurn.aShots, s => s == mTurn.aShots[0]);
        aView.StartGame(aTourInfo, hole, newTurn, mTurn.aServerUtc, mTurn.aWindDirection, mTurn.aWindForce, mTurn.aShotGuide);
    }

    /// <summary>The end of a turn as the ball view, the clock or a forfeit reports it.</summary>
    void ActionTurn(TurnMsg? pMessage)
    {
        if (pMessage is not { aTurnType: TurnMsg.ETurnType.EEnd } || aRecvMatchResult) pMessage?.DoneMessage();
        else if (aView.TakesTurnEnd()) return;
        else if (pMessage.aHoleSeq != aView.aHoleSequence)
        {
            // Of an online match the next turn has begun, and uncovers the picture when it is ready.
            if (!aIsOnline) aView.SetFade(false);
        }
        else aView.EndGame(pMessage);
    }

    /// <summary>A golfer's hole has taken the end of its turn.</summary>
    public void OnTurnEnd(GolfHole pGolfHole, TurnMsg pEnd)
    {
        if (!aRecvMatchResult) aMode.EndTurn(pGolfHole, pEnd);
    }
}
