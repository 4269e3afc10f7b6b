using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Recorded shots on the stage. Who starts them says where the player comes back to.</summary>
public static class ReplayPlayer
{
    /// <summary>Seconds until a fade has covered the picture, and until it is gone.</summary>
    const float cFade = 0.5f;

    public static IReadOnlyList<GameUserData.ReplayInfo> aSteps { get; private set; } = [];
    public static int aCurrent { get; private set; }

    static ReplayPlayer() => Loop.Resetting += () => (aSteps, aCurrent) = ([], 0);

    /// <summary>
    /// The shots of one golfer, each with what happened in it. The record tells the turns of both golfers and the events only those of one,
    /// so they are joined by their number. A stroke that he let pass has nothing to show.
    /// </summary>
    /// <param name="pIsOwn">Of an own match the stage also says to which round of the clan battle it belongs.</param>
    public static List<GameUserData.ReplayInfo> Join(MatchRecord pRecord, IEnumerable<(int Order, List<GolfBehaviour> Events)> pEvents, bool pIsOwn = false) =>
    [
        .. from played in pEvents
           let turn = pRecord.aMatchReplays.Find(one => one.aOrder == played.Order)
           where turn != null && played.Events.Exists(one => one.aGolfMessage is BallDragMsg)
           orderby turn.aOrder
           select new GameUserData.ReplayInfo { aMatchRecord = pRecord, aMatchReplay = turn, aReplayBehaviour = [.. played.Events], aMatchClanBattle = pIsOwn ? BattleOf(pRecord) : null },
    ];

    static MatchInfo.MatchClanBattle? BattleOf(MatchRecord pRecord) =>
        pRecord.aClanBattleSeason == 0 ? null : new(pRecord.aClanBattleSeason, pRecord.aClanBattleRound, pRecord.aClanBattleStageId) { aHighScore = (GolfScore)pRecord.aWinnerScore };

    /// <summary>Leaves the lobby for the first step.</summary>
    /// <param name="pHold">Keeps the lobby still until the scene changes.</param>
    public static IEnumerator Start(E_REPLAY_TYPE pType, E_PLAY_MODE pMode, List<GameUserData.ReplayInfo> pSteps, Hold? pHold = null)
    {
        if (pSteps.Count == 0) yield break;
        Take(pSteps);
        if (GolfFront.sMain is { } front && front) yield return front.StartStageIntro();
        pHold?.Dispose();
        PlayMode match = new MatchMode();
        new StageEntry(new ReplayMode(pMode == E_PLAY_MODE.ESHOOT_OUT ? new ShootOutMode(match) : match, pType), aOnline: false).Open();
    }

    /// <summary>What the stage shows when it opens.</summary>
    internal static void Take(List<GameUserData.ReplayInfo> pSteps)
    {
        (aSteps, aCurrent) = (pSteps, 0);
        (GameUserData.main.aMatchInfo, GameUserData.main.aReplayInfo) = (null, pSteps[0]);
    }

    public static bool CanGo(int pOffset) => aCurrent + pOffset >= 0 && aCurrent + pOffset < aSteps.Count;

    /// <summary>Shows another step, also while the ball still flies. What is tapped during the fade is dropped.</summary>
    public static void Go(GolfTour pTour, ViewGolfHole pView, int pOffset)
    {
        if (!CanGo(pOffset) || !pTour || !pView || !pView.vFadeScreen || GameLock.Hold("CommunityReplay_FadeInOut", pTour) is not { } hold) return;
        pTour.aCurrentGolfHole?.ForceWaitState();
        pTour.Run(Change(pTour, pView, aCurrent + pOffset, hold));
    }

    static IEnumerator Change(GolfTour pTour, ViewGolfHole pView, int pStep, Hold pHold)
    {
        using var hold = pHold;
        // The end of a shot has covered the picture already.
        if (pView.aGolfHole != null)
        {
            pView.SetFade(true);
            yield return Wait.Seconds(cFade);
        }
        (aCurrent, GameUserData.main.aReplayInfo) = (pStep, aSteps[pStep]);
        pTour.aStageDataBridge.OnReplayReady();
        yield return Wait.Seconds(cFade);
    }
}
