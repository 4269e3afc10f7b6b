/*
 * Fetches up to two plays for one hole of a stage, keeps them, and plays one on request.
 * GetChampsReplay fills mReplayInfo and marks it with stage and round; the popup of the next hole
 * reads it by index. PlayChampsReplay then asks for the strokes of the chosen play and hands them
 * to ReplayPlayer, which holds the position that the short members here pass on.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The best plays of the hole that comes next, to watch before it is played.</summary>
public class ChampsReplayManager : MonoSingleton<ChampsReplayManager>
{
    public const int cPlays = 2;
    const int cNoLimit = 100;

    /// <param name="vBaseBot">1 for one that belongs to the hole itself.</param>
    public sealed record ReplayInfo(MatchRecord vMatchRecord, int vBaseBot);

    readonly List<ReplayInfo> mReplayInfo = [];
    /// <summary>
    /// The hole that the last reply was about. Both are set only when a reply arrives, so
    /// IsAnswered stays false for a new hole while its request is under way.
    /// </summary>
    int mStageID, mRound;

    public int vCurShot => ReplayPlayer.aCurrent;
    public bool CanGoNext() => ReplayPlayer.CanGo(1);
    public void ShowShotReplay(GolfTour pTour, ViewGolfHole pView, int pOffset) => ReplayPlayer.Go(pTour, pView, pOffset);

    /// <summary>
    /// Null for an index outside the list, which Play takes as nothing to do.
    /// </summary>
    public ReplayInfo? GetChampsReplayInfo(int pIndex) => mReplayInfo.ElementAtOrDefault(pIndex);

    /// <summary>The server has told which plays of a hole there are.</summary>
    public bool IsAnswered(int pStageId, int pRound) => (mStageID, mRound) == (pStageId, pRound);

    /// <summary>Those of one hole are asked for until there are two. Without an answer the hole is shown all the same, and a late one fills it.</summary>
    public IEnumerator GetChampsReplay(int pStageId, int pRound)
    {
        // A hole with fewer than two plays is asked for again at each call.
        if (pStageId == 0 || pRound == 0 || (mStageID, mRound) == (pStageId, pRound) && mReplayInfo.Count == cPlays || HttpClient.main is not { } server) yield break;
        // Plays of another hole go before the request, so they can't be shown for this one while
        // it waits.
        if ((mStageID, mRound) != (pStageId, pRound)) mReplayInfo.Clear();
        if (ChampionShipDefaultSpecTable.get.GetSpec(pStageId, pRound) is not { } spec || GameUserData.main.GetCurrentGolfBag()?.GetClub(GolfClubSpec.ECLUB_TYPE.DRIVER) is not { } driver) yield break;
        using var hold = GameLock.Hold("Championship_RequestReplay", this);
        if (hold == null) yield break;
        yield return ChampsManager.Answer(server.RequestCommunityChampsSingle(pStageId, pRound, driver.aClubCode, spec.aReplay.ElementAtOrDefault(0), spec.aReplay.ElementAtOrDefault(1), reply =>
        {
            (mStageID, mRound) = (pStageId, pRound);
            mReplayInfo.Clear();
            // Match records come first and those of the hole itself fill up: one of the former and
            // two of the latter leave one of each.
            mReplayInfo.AddRange(reply.vMatchRecords.Select(record => new ReplayInfo(record, 0)).Concat(reply.vReplayMatchRecords.Select(record => new ReplayInfo(record, 1))).Take(cPlays));
            if (FrontPopupMgr.PeekChampsPlayPopup() is { aActiveStatus: true } popup) popup.ShowBestPlays();
        }));
    }

    /// <param name="pClose">Runs when the way to the stage begins.</param>
    public void PlayChampsReplay(int pIndex, Action pClose) => Run(Play(pIndex, pClose));

    IEnumerator Play(int pIndex, Action pClose)
    {
        if (GetChampsReplayInfo(pIndex) is not { } info) yield break;
        var record = info.vMatchRecord;
        using var ask = this.Ask(server => server.RequestCommunityReplayEventData(record.aIdx, info.vBaseBot, 0, 0, null));
        // From here on each early end comes before pClose, so the caller's popup stays open if the
        // play can't be shown.
        if (!ask.aIsSent) yield break;
        yield return ask;
        var reply = ask.aReply;
        // Strokes beyond the one that made the result are cut off.
        var steps = reply == null ? [] : ReplayPlayer.Join(record, reply.eventdata.Select(played => (played.aOrder, played.aGolfBehaviourList))).Take(GetWinningShotCount(record)).ToList();
        if (steps.Count == 0)
        {
            if (ask.aCode != ERRCODE.NO_SERVER) UIPopupComm.MessageBox("This play can't be shown just now.", "Community_Play_Fail");
            yield break;
        }
        // Histories belong to users by position; the shorter of the two lists sets the end.
        for (var i = 0; i < Math.Min(record.aMatchInfo.aMatchUsers.Count, reply!.vChampsHistorys.Length); i++)
            if (record.aMatchInfo.aMatchUsers[i].aProfile is { } profile) profile.aChampsHistory = reply.vChampsHistorys[i];
        ChampsManager.instance.aLastReplayRound = EventSpecTable.get.GetActiveChampionShipEvent()?.aRound ?? -1;
        pClose();
        yield return ReplayPlayer.Start(E_REPLAY_TYPE.ECHAMPS, E_PLAY_MODE.ENORMAL, steps, ask.aHold);
    }

    /// <summary>How many strokes the result took.</summary>
    public static int GetWinningShotCount(MatchRecord pRecord)
    {
        const int holeInOne = 1, par = 5, bogey = 6;
        if (pRecord.aWinnerScore == holeInOne) return 1;
        if (pRecord.aWinnerScore is <= holeInOne or > bogey) return cNoLimit;
        // A score of 5 stands for par, so on a par 4 a 4 gives 3 strokes and a 6 gives 5. Scores
        // outside 1 to 6, or a hole without a spec, give cNoLimit.
        return GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(pRecord.aMatchInfo.aCourse, pRecord.aMatchInfo.aHole)) is { } map ? map.aPar + pRecord.aWinnerScore - par : cNoLimit;
    }
}
