/*
 * Carries the server's messages on the lobby's line into GameUserData and then refreshes what
 * shows it. BindSocketResponse ties each handler to its type of response. A login fills the
 * player's data before achievements and the top bar read it, and starts the sign of life last.
 * OnResponseGameSvrConnect leaves the id, address and secret with which the room's channel
 * connects and enters, and Book stores the outcome once the match is over.
 */
namespace TeeSurge;

public sealed partial class CenterSocketIOClient
{
    const int cGiftInInbox = 13;

    static void RefreshTop()
    {
        FETopInfo.UpdateUserInfo();
    }

    void OnResponseLogin(SocketResponseLogin pResponse)
    {
        EndLoginTime();
        var login = pResponse.vLoginServerData;
        User.aLoginToken = pResponse.vToken ?? "";
        User.SetServerData(login);
        AchievementManager.instance.LoadAchievement(login.aSocialAchievements);
        AchievementManager.instance.ReportMine(login.aUserInfo);
        RefreshTop();
        StartAliveCoroutine();
    }

    static void OnResponseGameSvrConnect(SocketResponseGameSvrConnect pResponse)
    {
        var match = User.aMatchInfo ??= new();
        (match.aId, match.aUrl, User.aRoomSecret) = (pResponse.vMatchId, pResponse.vUrl, pResponse.vSecret);
    }

    static void OnResponseQuitChannel(SocketResponseQuitChannel pResponse)
    {
        // Without coins in the answer the stored ones stand, and the top bar needs no refresh.
        if (pResponse.vCoins == null) return;
        User.UpdateCoins(pResponse.vCoins);
        RefreshTop();
    }

    void OnResponseMatchResult(SocketResponseMatchResult pResponse)
    {
        // A cancelled match books nothing and only drops the room's secret. Either way the room's
        // sign of life ends below, so silence after the result no longer counts as a spike.
        if (pResponse.vIsMatchCanceled) User.aRoomSecret = null;
        else Book(pResponse);
        mNetworkManager.vGameIOClient.StopAliveCoroutine();
    }

    /// <summary>
    /// Runs only for a match that wasn't cancelled, and vUser has to be there then. Shot guide,
    /// league and ball may be missing, which leaves the stored ones as they are.
    /// </summary>
    static void Book(SocketResponseMatchResult pResult)
    {
        var user = pResult.vUser!;
        User.SetShopNotices(pResult.vShopNotices);
        User.aProfile?.UpdateUserInfo(user.aInfo);
        User.aChampsData.SetChampsInfo(user.aInfo.aCurrentChamps, user.aInfo.aLastChamps);
        User.aProfile?.UpdateAccumRecord(user.aAccumRecord);
        User.UpdateUserTour(user.aTours.aUserTourDic, user.aTours.aUserTourTotalGameDic);
        User.UpdateUserTourTrophyReward(user.aTourTrophies.aUserTourTrophyDic);
        if (user.aGolfShotGuide != null) User.aGolfShotGuide = user.aGolfShotGuide;
        // The ids are compared before SetGolfBox takes the new ones, or no difference would be
        // left to find. Each changed slot is passed as one bit: slot 0 gives 1, slot 2 gives 4.
        // Without a stored box the old id counts as 0, and null ids skip the loop.
        for (var i = 0; i < user.aBoxIds?.Length; i++)
            if (user.aBoxIds[i] != (User.aGolfBox?.aArrBoxId[i] ?? 0)) User.AddTempGetBoxSlot(1 << i);
        User.SetGolfBox(user.aBoxIds, user.aCoolTimes, user.aEndCoolTimes, user.aPinCount);
        User.UpdateTrophyQuest(user.aTrophyQuests);
        if (user.aLeague != null) User.aLeagueData.UpdateLatestRank(user.aInfo.aCurrentLeague, user.aLeague);
        if (user.aGolfBall is { } ball)
        {
            User.aGolfInven.UpdateBall(ball);
            // The selected ball is fetched after the inventory's update, so the selection follows
            // the new state. News of another ball leaves it alone.
            if (User.aSelectedBall?.aBallCode == ball.aCode && User.aGolfInven.GetBall(ball.aCode) is { } selected) User.SetSelectBall(selected);
        }
        AchievementManager.instance.ReportMine(user.aInfo);
    }

    static void OnResponseQualifyGroup(SocketResponseQualifyGroup pResponse)
    {
        var champs = User.aChampsData;
        champs.SetServerData(pResponse.aChampsScores);
        champs.SetChampsInfo(pResponse.aChampsId, null);
        if (pResponse.aChampsMyScores is { } results) champs.mMyChampsResult = results;
        champs.SaveMyRank();
        User.UpdateCoins(pResponse.aCoins);
        RefreshTop();
        if (ChampsManager.aExists) ChampsManager.instance.Refresh();
        LocalNotificationMgr.instance._SetChampsNoti();
    }

    static void OnResponseTesterReward(SocketResponseTesterReward pResponse)
    {
        User.UpdateAfterReward(pResponse.vFinalAfterReward);
        RefreshTop();
    }

    void OnResponseKick(SocketResponseKick pResponse)
    {
        // The line is closed for good before the error is reported, so it doesn't reconnect and
        // log in again by itself.
        StopNetwork(false);
        Logger.Log($"{Name} OnResponseKick {pResponse.errcode}");
        mNetworkManager.OnRecvErrorCode(ERRCODE.SESSION_EXPIRED);
    }

    static void OnResponseGMKick()
    {
        Logger.Log("OnResponseGMKick");
        if (GameManager.main is { } game) game.ChangeScene(SceneEState.ELoading);
    }

    static void OnResponseInlineNotice(SocketResponseInlineNotice pResponse)
    {
        var texts = pResponse.vNoticeDic;
        // Looked up by the language's name in lower case, then under english. With neither, an
        // error is logged and nothing is shown.
        if ((texts.GetValueOrDefault(LocalizingTable.get.aLanguage.ToString().ToLowerInvariant()) ?? texts.GetValueOrDefault("english")) is not { } text)
        {
            Logger.LogError("InlineNotice, Invalid Language");
            return;
        }
        Logger.Log(text);
        AlertUI.ShowInlineNotice(text);
    }

    void OnResponseClanChat(SocketResponseClanChat pResponse)
    {
        ClanChatNetwork.instance.OnResponseClanChat(pResponse);
        if (pResponse.vType == cGiftInInbox) Run(mNetworkManager.vHttpClient.DelayedRequestInbox(1));
    }
}
