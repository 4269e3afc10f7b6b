/*
 * Brings a chosen play to the stage. DownloadOrPlay starts at once when the map comes with the
 * game, and otherwise asks NewAssetBundleMgr, whose callbacks keep a gauge in mDownloadProgress
 * under the play's key. StartCommunityPlay then requests the shots, TakeSteps turns the reply into
 * vReplayList, and GotoStage hands that list to ReplayPlayer. GotoStage needs the list filled
 * beforehand and does nothing with an empty one. The class also carries the target of a hint and
 * the last play shown, for the lists to read.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;
using CommunityPlay = TeeSurge.CommunityLogic.CommunityPlay;

namespace TeeSurge;

/// <summary>Fetches another golfer's play, first the map if it isn't here, and hands it to the player.</summary>
public partial class CommunityPlayMgr : MonoSingleton<CommunityPlayMgr>
{
    /// <summary>How far the map of one play is.</summary>
    public sealed class DownloadProgress(int pPacks)
    {
        public int vCurCount, vMaxCount = pPacks;
        public long vTotalBytes, vRecvBytes;
        /// <summary>
        /// Taken when the gauge is created and not renewed by Init, so a restarted download still
        /// counts its visible time from the first start.
        /// </summary>
        internal readonly double From = Clock.RealNow;
        internal bool IsOver;

        public void Init(int pPacks) => (vCurCount, vMaxCount, vTotalBytes, vRecvBytes) = (0, pPacks, 0, 0);
    }

    /// <summary>The maps of the first tours come with the game.</summary>
    const int cToursWithGame = 2, cChannelsPerChampionship = 10_000, cWatched = 0, cDownloaded = 1;
    /// <summary>A shorter gauge isn't seen, and the tap that began it would seem lost.</summary>
    const float cGaugeSeen = 0.5f;

    readonly Dictionary<string, DownloadProgress> mDownloadProgress = [];
    int mTabIndex;

    public CommunityPlay? vPlayData { get; private set; }
    /// <summary>The play whose shots are on their way.</summary>
    public string aFetched { get; private set; } = "";
    /// <summary>The play that the stage showed last; the lists find it again and forget it.</summary>
    public string vLastPlayKey { get; set; } = "";
    /// <summary>The play that a hint leads to, and all that is known of it: the list may lack it.</summary>
    public long vGotoMatchIdx { get; set; }
    public CommunityPlay? vGotoPlay { get; set; }
    public int vCurShot => ReplayPlayer.aCurrent;
    /// <summary>What the stage was left from when the lobby opened.</summary>
    public E_PLAY_TYPE vLastPlayType { get; set; } = E_PLAY_TYPE.ERECORD_PLAY;

    public void TakeLobbyInfo(HttpPacketLobbyInfo pNews)
    {
        // Must come first: it clears both the recommended and championship flags, and the next
        // line sets the latter again. The packet brings recommended plays, so only the
        // championship list still needs fetching.
        CommunityLogic.vCommunityFlag.SetFlags(false);
        CommunityLogic.vCommunityFlag.SetFlag(CommunityLogic.PlayType.Champs, true);
        CommunityLogic.vRecommendPage = 0;
        CommunityLogic.ParseRecommendPacket(pNews.vRecommends, pNews.vMatchRecords, pNews.vBaseMatchRecords);
        // Only the first hint is used. If its match record isn't in the packet, Find gives null
        // and HasMessage stays false.
        if (pNews.vCommunityCheckRecommends is [var hint, ..]) CommunityLogic.vLobbyMsg.Init(hint, pNews.vCommunityCheckMatchRecords.Find(record => record.aIdx == hint.aMatchIdx));
    }

    public bool IsDownloadEmpty() => mDownloadProgress.Count == 0;
    public DownloadProgress? GetDownloadProgress(string pKey) => mDownloadProgress.GetValueOrDefault(pKey);
    public void ClearDownloadProgress() => mDownloadProgress.Clear();
    internal void SampleDownload(string pKey) => mDownloadProgress[pKey] = new(4) { vCurCount = 1, vTotalBytes = 8_400_000, vRecvBytes = 3_100_000 };

    /// <summary>Plays at once what is here. After a download the player presses play again.</summary>
    public void DownloadOrPlay(CommunityPlay pPlay, int pTab)
    {
        // Stored before anything is reported, because Tell sends the tab along.
        mTabIndex = pTab;
        if (!pPlay.vIsChamps && pPlay.vTour <= cToursWithGame)
        {
            Run(StartCommunityPlay(pPlay));
            return;
        }
        var key = pPlay.GetKey();
        // Declared ahead of its creation because the callbacks inside read data's own counters.
        NewAssetBundleMgr.DownloadData data = null!;
        // A championship's number is turned into a channel: number 3 asks for 30000. A tour uses
        // its own number.
        data = new(pPlay.vIsChamps ? NewAssetBundleMgr.ChannelType.Championship : NewAssetBundleMgr.ChannelType.Tour, pPlay.vIsChamps ? pPlay.vChampsId * cChannelsPerChampionship : pPlay.vTour)
        {
            mDownloadCompleteCallback = () =>
            {
                // The job calls it at its end, too.
                if (End(key)) return;
                // Reached only when no gauge exists for the key, meaning no start was announced
                // and the map was already here.
                Run(StartCommunityPlay(pPlay));
            },
            mDownloadStartCallback = () =>
            {
                Tell(pPlay, cDownloaded);
                // A gauge left under the same key is reset in place instead of replaced.
                if (!mDownloadProgress.TryAdd(key, new(data.mMaxCount))) mDownloadProgress[key].Init(data.mMaxCount);
            },
            mProgressCallback = (received, total) =>
            {
                // The gauge may be gone after an error, and late progress is then ignored.
                if (GetDownloadProgress(key) is not { } progress) return;
                (progress.vCurCount, progress.vMaxCount) = (data.mCurCount, data.mMaxCount);
                (progress.vRecvBytes, progress.vTotalBytes) = (received, total);
            },
            mDownloadCompleteActionCallback = () => End(key),
            mErrorPopupCallback = _ => mDownloadProgress.Remove(key),
        };
        if (!NewAssetBundleMgr.instance.Download(data)) TellFailure();
    }

    static void TellFailure() => UIPopupComm.MessageBox("This play can't be shown just now.", "Community_Play_Fail");

    /// <summary>Says whether there was a download.</summary>
    bool End(string pKey)
    {
        if (GetDownloadProgress(pKey) is not { } progress) return false;
        // Both completion callbacks may come here; IsOver makes sure that only the first starts
        // the removal. Later calls still answer true while the gauge remains, which keeps the play
        // from starting by itself.
        if (!progress.IsOver) Run(Forget());
        return progress.IsOver = true;

        IEnumerator Forget()
        {
            // Waits out the rest of the half second: a download that took 0.2 s keeps its gauge
            // for another 0.3 s, and one longer than 0.5 s adds no wait.
            yield return Wait.Seconds((float)Math.Max(0, progress.From + cGaugeSeen - Clock.RealNow));
            // Compares the object, not just the key, so that a new gauge put under the same key
            // during the wait isn't removed.
            if (GetDownloadProgress(pKey) == progress) mDownloadProgress.Remove(pKey);
        }
    }

    void Tell(CommunityPlay pPlay, int pBehavior) => HttpClient.main?.RequestESCommunity(mTabIndex, pPlay.vCourse, pPlay.vHole, pPlay.vScore, pBehavior);

    IEnumerator StartCommunityPlay(CommunityPlay pPlay)
    {
        Logger.Log("!!! startCommunityPlay");
        // Lives until this routine ends, since its hold is passed on to GotoStage and the player.
        using var ask = this.Ask(server => server.RequestCommunityReplayEventData(pPlay.vMatchIdx, pPlay.vBaseBot, pPlay.vPlayerIdx, pPlay.vShootout, null));
        // An unsent request ends here without a message, and aFetched is left as it was.
        if (!ask.aIsSent) yield break;
        aFetched = pPlay.GetKey();
        yield return ask;
        // Cleared before the reply is looked at, so a failed request doesn't leave the play marked
        // as loading.
        aFetched = "";
        if (ask.aReply is { } reply && TakeSteps(pPlay, reply)) yield return GotoStage(pPlay, mTabIndex, ask.aHold!);
        else TellFailure();
    }

    /// <summary>Says whether there is anything to show.</summary>
    internal static bool TakeSteps(CommunityPlay pPlay, HttpPacketCommunityReplayEventData pReply)
    {
        if (pPlay.vMatchRecord is not { } record) return false;
        var steps = ReplayPlayer.Join(record, pReply.eventdata.Select(played => (played.aOrder, played.aGolfBehaviourList)));
        // A shoot-out keeps only the steps of its one winning shot. Other plays keep steps without
        // a winning shot ID, up to the strokes of the result: at most 3 for a birdie on a par 4.
        pPlay.vReplayList = pPlay.vShootout == 1
            ? steps.FindAll(step => step.aMatchReplay == record.aMatchReplays.ElementAtOrDefault(record.aShootoutShotIdx - 1))
            : [.. steps.Where(step => step.aMatchReplay.aWinningShotID == 0).Take(pPlay.GetWinningShotIndex())];
        // Histories belong to users by position, and the shorter of the two lengths bounds the
        // loop. They are written into the match record itself, so clones see them too.
        for (var i = 0; i < Math.Min(record.aMatchInfo.aMatchUsers.Count, pReply.vChampsHistorys.Length); i++)
            if (record.aMatchInfo.aMatchUsers[i].aProfile is { } profile) profile.aChampsHistory = pReply.vChampsHistorys[i];
        return pPlay.vReplayList.Count > 0;
    }

    public void GotoStage(CommunityPlay pPlay, int pTab) => Run(GotoStage(pPlay, pTab, null));

    /// <summary>
    /// pHold is the lock of the request that fetched the shots, or null when the caller already had
    /// them.
    /// </summary>
    IEnumerator GotoStage(CommunityPlay pPlay, int pTab, Hold? pHold)
    {
        if (pPlay.vReplayList.Count == 0)
        {
            // Leaves before vPlayData and vLastPlayKey change, so the previous play stays the
            // current one.
            Logger.Log("CommunityPlayMgr.GotoStage: pPlayData.vReplayList.Count = 0");
            yield break;
        }
        ImageDownloader.instance.ClearSpriteCache();
        (vPlayData, vLastPlayKey, mTabIndex) = (pPlay, pPlay.GetKey(), pTab);
        // Must follow the assignment above, because Tell reports the tab from mTabIndex.
        Tell(pPlay, cWatched);
        yield return ReplayPlayer.Start(E_REPLAY_TYPE.ECOMMUNITY, E_PLAY_MODE.ENORMAL, pPlay.vReplayList, pHold);
    }

    public bool CanGoNext() => ReplayPlayer.CanGo(1);
    public void ShowShotReplay(GolfTour pTour, ViewGolfHole pView, int pOffset) => ReplayPlayer.Go(pTour, pView, pOffset);

    /// <summary>For developers: three steps from the first of the own matches.</summary>
    public void downloadDummyEventData(Action<List<GameUserData.ReplayInfo>> pCallback) => Run(DownloadDummy(pCallback));

    /// <summary>
    /// Takes the first match that has replays and repeats one and the same ReplayInfo object three
    /// times. If a request fails or no match fits, pCallback isn't called.
    /// </summary>
    static IEnumerator DownloadDummy(Action<List<GameUserData.ReplayInfo>> pCallback)
    {
        const int steps = 3;
        if (HttpClient.main is not { } client) yield break;
        var own = client.RequestReplayList(0);
        yield return own;
        if (own.aCode != ERRCODE.NONE || own.vMatchRecords.Find(record => record.aMatchReplays.Count > 0) is not { } match) yield break;
        var first = client.RequestReplayEventData(match.aIdx, 0);
        yield return first;
        if (first.aCode == ERRCODE.NONE) pCallback([.. Enumerable.Repeat(new GameUserData.ReplayInfo { aMatchRecord = match, aMatchReplay = match.aMatchReplays[0], aReplayBehaviour = first.vReplayBehaviours }, steps)]);
    }
}
