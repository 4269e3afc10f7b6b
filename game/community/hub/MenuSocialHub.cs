/*
 * Runs the lobby page of gifts, news and own matches. The page is drawn by vMain.Show from the
 * state in GameUserData.main, so the flows that change this state call it again at their end.
 * Matches and news have sub-pages, entered through EnterSub with the way back as a callback. A
 * tapped mail goes from OnClickOpenMail to the coroutine OpenMail, which waits for the server and
 * lets Give show the reward. Match rows reach the page through sMain, set on creation and cleared
 * when the loop resets.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The lobby's page of gifts, news and own matches.</summary>
public partial class MenuSocialHub : MainPage
{
    public override EMainMenu aMenu => EMainMenu.ESocialHub;
    public override int aAlarmSort => 2;
    public override bool aAlarmColor => GameUserData.main.aInbox.Count > 0;

    [Optional] public SocialMain? vMain;
    [Optional] public SocialReplays? vReplays;
    [Optional] public SocialNewsEvents? vNewsEvents;

    [Living] public static MenuSocialHub? sMain { get; private set; }
    static MenuSocialHub() => Loop.Resetting += () => sMain = null;

    protected override void WhenCreated() => sMain = this;

    public void OnClickAllMatches() => ShowMatches(0);

    /// <param name="pFocus">The match that opens at once; 0 for none.</param>
    public void ShowMatches(long pFocus)
    {
        if (!vReplays || GameLock.GetInstance().aIsLock) return;
        // The callback is the way back, run on leaving; the matches are shown only if EnterSub
        // agrees.
        if (EnterSub(() =>
        {
            vReplays.Hide();
            LeaveSub();
        })) vReplays.ShowRecent(GameUserData.main.aMatchRecords, pFocus);
    }

    public void OnClickMoreEvent()
    {
        if (!vNewsEvents || GameLock.GetInstance().aIsLock) return;
        if (EnterSub(() =>
        {
            vNewsEvents.Hide();
            LeaveSub();
        })) vNewsEvents.Init();
    }

    /// <summary>A guest keeps his game; who has an account of the network tells his friends of it.</summary>
    public void OnClickAccountBindAndShare()
    {
        if (AccountLink.aIsGuest) AccountLink.Offer();
        else if (GameFaceBook.aCanShare) Run(Share());
    }

    IEnumerator Share()
    {
        // Held until the coroutine ends, so it covers the sharing, the reward and the reload of
        // the lobby. Null means that the lock wasn't granted, and nothing is sent.
        using var hold = GameLock.Hold("ShareFeed", this);
        if (hold == null || HttpClient.main is not { } server || GameManager.main is not { aGameFaceBook: { } network }) yield break;
        // Null while the network hasn't answered; the loop below polls it once a frame.
        bool? isShared = null;
        // Set before the request, so that an answer that comes at once isn't missed.
        network.OnFeedShareCallback = shared => isShared = shared;
        network.RequestFeedShare();
        while (isShared == null) yield return null;
        if (isShared == false) yield break;
        var reward = server.RequestFeedReward();
        yield return reward;
        if (reward.aCode != ERRCODE.NONE) yield break;
        var isTold = false;
        server.RequestLobbyInfo(0, 0, LocalizingTable.get.aLanguage, 0, (code, lobby) =>
        {
            // Comes before the error check, because the loop below would wait forever after a
            // failed answer. The page is then drawn from the old data.
            isTold = true;
            if (code != ERRCODE.NONE) return;
            var user = GameUserData.main;
            user.UpdateMail(lobby.vLobbyInfo.aMailList);
            user.UpdateFacebookState(lobby.vLobbyInfo.aFeedRewardDate);
            user.UpdateNews(lobby.vLobbyInfo.aLobbyNewsList);
        });
        while (!isTold) yield return null;
        if (vMain) vMain.Show(GameUserData.main.aMatchRecords, true);
        UpdateDots();
    }

    protected override IEnumerator Open(EMainMenuEnableType pShows, int pCode)
    {
        if (vMain) vMain.Show(GameUserData.main.aMatchRecords, true);
        yield break;
    }

    /// <summary>Opened once: the row is dead from the tap to the answer.</summary>
    public void OnClickOpenMail(SocialInboxItem pItem)
    {
        if (pItem.aMail is not { } mail) return;
        if (mail.aTitle?.Split(',')[0] == "CHAMPIONSHIP")
        {
            // Sent at the tap, whatever the server answers to the opening.
            AppsFlyerManager.instance.SendEvent("af_ChampsEnd");
            AppsFlyerManager.instance.SendEvent("af_ChampsReward");
        }
        Run(OpenMail(pItem, mail));
    }

    IEnumerator OpenMail(SocialInboxItem pItem, Mail pMail)
    {
        using var ask = this.Ask(server => server.RequestOpenMail(pMail.aIdx));
        if (!ask.aIsSent) yield break;
        // Only reached once the request is sent, and undone after the answer whether it succeeded
        // or not, so a failed mail can be tapped again.
        pItem.SetOpening(true);
        yield return ask;
        pItem.SetOpening(false);
        if (ask.aReply is { } reply) Give(pMail, reply);
        else if (ask.aCode == ERRCODE.ERRCODE_INVALID_DATE_MAIL) UIPopupComm.MessageBox("", "Inbox_TimeLimit_Popup_desc");
        // Keeps the scroll position, unlike the first opening of the page.
        if (vMain) vMain.Show(GameUserData.main.aMatchRecords, false);
    }

    /// <summary>Bags and clubs open in the show; the rest flies to where it belongs.</summary>
    static void Give(Mail pMail, HttpPacketOpenMail pReply)
    {
        var gift = pMail.aRewardData;
        if (gift.aRewardType is REWARD_TYPE.GOLFBOX or REWARD_TYPE.GOLFCLUB)
        {
            // A club uses a fixed rating. A box uses that of its spec, or else the mail's, raised
            // to at least 1: an unknown box with rating 0 is shown with 1.
            var rating = gift.aRewardType == REWARD_TYPE.GOLFCLUB ? cClubShow : GolfBoxSpecTable.get.GetSpec(gift.aCode)?.aBoxRating ?? Math.Max(1, pMail.aRating);
            if (gift.aRewardType == REWARD_TYPE.GOLFBOX && hackCheckLongDriveBagIdx(gift.aCode)) Rewards.ShowDrive(pReply, rating);
            else Rewards.Show(pReply, rating);
            // The show was handed the whole reply, so the updates below are only for rewards that
            // fly.
            return;
        }
        HttpClient.TakePassPoints(pReply.vSurgePassAchieve, pReply.vAddTierPoint, pReply.vAddBonusPoint, pReply.vAddHiddenPoint);
        if (pReply.vFinalAfterReward is { } final) GameUserData.main.UpdateAfterReward(final);
        if (gift.aRewardType == REWARD_TYPE.GOLFBALL) Rewards.FlyBalls(gift.aCount, gift.aCode);
        else if (gift.aRewardType is REWARD_TYPE.COIN or REWARD_TYPE.GEM) Rewards.Fly(gift.aRewardType, gift.aCount);
    }

    const int cClubShow = 5, cFirstDriveBag = 14420101, cDriveBags = 10912;

    /// <summary>
    /// True from 14420101 up to and including 14431012. The sample's box 11300101 gives a negative
    /// difference and is an ordinary one.
    /// </summary>
    internal static bool hackCheckLongDriveBagIdx(int pBag) => pBag - cFirstDriveBag is >= 0 and < cDriveBags;

    public void Sample()
    {
        var user = GameUserData.main;
        DateTime now = TimeUtil.ServerUtcNow, end = now.AddDays(6);
        // Replaces the mails of the current user. The titles take different ways through
        // MailSentence.Of: a fixed text, a text named by the message, and a rank, here "4".
        user.UpdateMail([
            new() { aTitle = MailTitle.Of(MailTitle.cComeback), aRewardData = new(REWARD_TYPE.COIN, 0, 200), aValidDate = end },
            new() { aTitle = MailTitle.cKey, aMessage = "Inbox_Gift_Video", aRewardData = new(REWARD_TYPE.GEM, 0, 5), aValidDate = end },
            new() { aTitle = "LEAGUE,3,4", aRewardData = new(REWARD_TYPE.GOLFBOX, 11300101, 1), aRating = 3, aValidDate = end }]);
        user.UpdateNewsEvent([.. SocialNewsEvents.Samples().Take(1)]);
        if (vMain) vMain.Show(user.aMatchRecords, true);
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
    }
}
