using System.Collections;

namespace TeeSurge;

public partial class GolfFront
{
    const int cVideoSlots = 2;

    /// <summary>1 from when open purchases were found until the lobby's news tell of their goods.</summary>
    int mConsumed;
    /// <summary>When the server told the news.</summary>
    DateTime mToldAt;
    Routine? mNewDay;

    /// <summary>Delivers what was paid in the store before the game closed.</summary>
    IEnumerator CheckUnfinishedPurchase()
    {
        mConsumed = 0;
        if (HttpClient.main is not { } server) yield break;
        var (store, count) = (PurchaseManager.instance, 0);
        yield return store.WaitForUnfinishedPurchase(open => count = open);
        if (count == 0)
        {
            NewGolfPassMgr.instance.EndPurchases();
            yield break;
        }
        mConsumed = 1;
        // News that were fetched early know nothing of the goods.
        while (server.GetStatusRecvLobbyInfo() == (int)HttpClient.EASYNC_STATUS.E_AWAIT) yield return null;
        server.SetStatusRecvLobbyInfo((int)HttpClient.EASYNC_STATUS.ENONE);
        yield return store.ConsumeUnfinishedPurchase();
        server.RequestUserInfo(GameUserData.main.aLoginId, _ => FETopInfo.UpdateUserInfo());
    }

    IEnumerator ProcessLobbyInfo()
    {
        if (HttpClient.main is not { } server) yield break;
        if (GameManager.main is { aPlayMode: E_PLAY_MODE.EREMATCH })
        {
            // The news that were asked for with the scene are older than the match.
            server.SetStatusRecvLobbyInfo((int)HttpClient.EASYNC_STATUS.ENONE);
            yield break;
        }
        var (begin, answered) = (Clock.RealNow, false);
        server.RequestLobbyInfo(1, GameUserData.main.aChampsData.CheckPrevData() ? 1 : 0, LocalizingTable.get.aLanguage, mConsumed, (code, news) =>
        {
            answered = true;
            if (code == ERRCODE.NONE) TakeLobbyInfo(news);
            else TellOfMissingNews(code);
            mConsumed = 0;
            if (mGolfFrontStarted && IsCanClickPlay() && vMenuPlay) vMenuPlay.Renew(); // it had opened without them
        });
        while (!answered) yield return null;
        if (GameUserData.main.aMyDetailClanUserProfile != null)
        {
            var battle = server.RequestClanBattleMainInfo();
            yield return battle;
            if (battle.aCode == ERRCODE.NONE) ClanMatchData.main.SetClanMatchData(battle);
        }
        if (GameManager.main is { } game && game)
            game.aGameBundleLogger.LoadLog(GameManager.aApplicationVersion.ToString(), GameUserData.main.aRegion, GameNetworkManager.GetIPAddress(GameNetworkProtocol.ADDRESSFAM.IPv4),
                GameNetworkManager.GetIPAddress(GameNetworkProtocol.ADDRESSFAM.IPv6), GameUserData.main.aGSN, GameUserData.main.aLoginId, game.GetOSString(), game.NetworkStatus());
        Logger.LogWarning($"ProcessLobbyInfo Elapsed = [{(Clock.RealNow - begin) * 1000:0} ]- {Node.Name}");
    }

    /// <summary>Whoever has no connection is told so by the network root.</summary>
    static void TellOfMissingNews(ERRCODE pCode)
    {
        Logger.LogError($"ProcessLobbyInfo: RequestLobbyInfo: err: {pCode}");
        if (pCode is not (ERRCODE.NO_SERVER or ERRCODE.NOT_SENT or ERRCODE.SESSION_EXPIRED or ERRCODE.INVALID_PACKETVERSION)) UIPopupComm.MessageBox(HttpClient.WhyRefused(pCode, $"{Words.Of("Server_ErrorMsg_NoConnServer")} [PL:{pCode}]"));
    }

    /// <summary>Hands each part of the news to whoever keeps it.</summary>
    void TakeLobbyInfo(HttpPacketLobbyInfo pNews)
    {
        mToldAt = TimeUtil.ServerUtcNow;
        var user = GameUserData.main;
        var news = pNews.vLobbyInfo;
        user.UpdateMail(news.aMailList);
        user.UpdateFacebookState(news.aFeedRewardDate);
        user.UpdateNews(news.aLobbyNewsList);
        user.UpdateNewsEvent(news.aLobbyNewsEventList);
        user.aFacebookNews = news.aFacebookNews;
        user.UpdateReplay(news.aMatchRecord);
        if (pNews.vClanUserProfileDetail is { } member) user.UpdateMyClanInfo([member]);
        if (pNews.vLobbyLogin != 1) return;

        NewGolfPassMgr.instance.UpdatePass(pNews);
        GolfPassMgr.main.UpdateQuestAchieve(pNews.vQuestAchieve);
        GolfPassMgr.main.UpdateQuestDaily(pNews.vQuestDaily);
        GolfPassMgr.main.UpdateQuestReward(pNews.vQuestGoods);
        CommunityPlayMgr.instance.TakeLobbyInfo(pNews);
        user.aChampsData.TakeLobbyInfo(pNews);
        ChampsManager.instance.SetServerOpen(pNews.aOpen);
        user.aStatistics = pNews.aStatistics is { } statistics ? new(statistics) : [];
        TrainingPurchaseManager.instance.SetBuyTrainingSlot(pNews.vBuyTrainingSlot);
        user.aPassTierBuffPoint = pNews.vPassTierBuffPoint;
        if (ClanChatNetwork.instance is { } chat) chat.TakeLobbyInfo(pNews);
        if (mConsumed != 1) return;
        NewGolfPassMgr.instance.EndPurchases();
    }

    /// <summary>The computer slept. Another day has gifts, events and results of its own, which a start brings.</summary>
    protected override void WhenPaused(bool paused)
    {
        if (!paused && !IsToday(mToldAt) && mNewDay is not { Ended: false }) mNewDay = Run(StartDay());
    }

    /// <summary>By the golfer's calendar and by the server's, which the events keep to.</summary>
    static bool IsToday(DateTime pTime) => pTime.Date == TimeUtil.ServerUtcNow.Date && GameUserData.IsTodayForPlayer(pTime);

    /// <summary>Nothing is open or under way. A guide comes only once, and would be lost.</summary>
    static bool IsIdle => mGolfFrontStarted && MenuPlay.IsHere && MatchingFlow.aCurrent == null && !UIPopupComm.aOpenBox
        && !TutorialHooks.IsAny && !GuideMask.aIsOpen && !GameLock.GetInstance().aIsLock;

    /// <summary>Once nobody is in the middle of something and the server can be reached again, which may take a moment. A match brings the day's news, too.</summary>
    IEnumerator StartDay()
    {
        do
        {
            while (!IsIdle) yield return null;
            // The lobby was still being opened, and has the day's news already.
            if (IsToday(mToldAt) || HttpClient.main is not { } server) yield break;
            var user = server.RequestUserInfo(GameUserData.main.aLoginId, null);
            yield return user;
            if (user.aCode != ERRCODE.NONE) yield break;
        }
        while (!IsIdle);
        HttpClient.ReturnToLoading();
    }

    /// <summary>Asks again for what was watched and not answered.</summary>
    IEnumerator CheckRewardedViedeo()
    {
        if (HttpClient.main is not { } server) yield break;
        if (Preferences.GetInt(Due(RewardedVideoBtn.cVideo)) != 0)
        {
            var reply = server.RequestRewardedVideoFreeInbox();
            yield return reply;
            Settle(RewardedVideoBtn.cVideo, reply.aCode);
        }
        for (var slot = 0; slot < cVideoSlots; slot++)
        {
            var key = TrainingMainSlot.cVideo + slot;
            if (Preferences.GetInt(Due(key)) == 0) continue;
            var reply = server.RequestRewardedVideoTraining(slot);
            yield return reply;
            Settle(key, reply.aCode);
        }
    }

    /// <summary>Where it is kept that a video was watched; another golfer on this device doesn't get what it earned.</summary>
    internal static string Due(string pKey) => GolfPlayerPref.aAccount?.MakeKey(pKey) ?? pKey;

    /// <summary>What was earned by a video stays due until the server has given or clearly refused it; the next visit asks again.</summary>
    internal static void Settle(string pKey, ERRCODE pCode) => Preferences.Set(Due(pKey), pCode is ERRCODE.NO_SERVER or ERRCODE.NOT_SENT or ERRCODE.DBERROR or ERRCODE.SESSION_EXPIRED ? 1 : 0);
}
