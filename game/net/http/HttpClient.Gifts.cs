/*
 * Sends the requests for rewarded videos, a free game fee and other small gifts, and for ad and
 * tutorial logs and abuse reports. Answers that change the player's state are stored in User by a
 * Done step; for the review gold, the feed reward and the logs none is added, so their outcome is
 * left to the callback. Logged gives a Plain rule the name of its request as a label.
 * TakePassPoints passes pass progress to the pass manager and is internal, so other classes can
 * use it too.
 */
using System.Text.RegularExpressions;

namespace TeeSurge;

/// <summary>Small gifts, logs and reports.</summary>
public sealed partial class HttpClient
{
    /// <summary>
    /// The pattern below has its own 50, so change both together.
    /// </summary>
    const int cLongestReason = 50;

    /// <summary>
    /// Matches what follows the first 50 characters, and Replace removes it. The dot stops at a
    /// line feed and ^ stands only at the start of the text, so later lines stay: a first line of
    /// 60 characters loses 10, while one of 20 followed by a long second line matches nowhere and
    /// is sent whole. Texts of up to 50 characters never get here.
    /// </summary>
    [GeneratedRegex("(?<=^.{50}).*")]
    private static partial Regex AfterReason();

    /// <summary>
    /// The achieve state is updated first, then the three gains are added as temporary points by
    /// kind: tier, bonus and hidden. They are booked as BagReward, also when they come from a
    /// watched ad.
    /// </summary>
    internal static void TakePassPoints(GameNetworkProtocol.SurgePassAchieve? pAchieve, int pTier, int pBonus, int pHidden)
    {
        var pass = NewGolfPassMgr.instance;
        pass.UpdatePassAchieve(pAchieve, false);
        pass.AddTempPassPoint(GolfPassMgr.PassPointType.BagReward, pTier);
        pass.AddTempBonusPoint(GolfPassMgr.PassPointType.BagReward, pBonus);
        pass.AddTempHiddenPoint(GolfPassMgr.PassPointType.BagReward, pHidden);
    }

    /// <summary>
    /// The label is typed by hand at the call, so rename it along with the method.
    /// </summary>
    static Rule<T> Logged<T>(string pName, Action<ERRCODE, T>? pCallback) where T : HttpPacket => Plain(pCallback) with { Label = pName };

    public HttpPacketRewardedVideoFree RequestRewardedVideoFree(Action<ERRCODE, HttpPacketRewardedVideoFree>? pCallback = null) => Send(new HttpPacketRewardedVideoFree(), Plain(pCallback) with
    {
        Done = p =>
        {
            User.UpdateGems(p.vGems);
            // The inbox variant below makes the same call, so both kinds of video update one
            // cooldown and watch count.
            User.UpdateRewardedVideoCooltime(p.vCoolTime, p.vWatchCnt);
        },
    });

    public HttpPacketRewardedVideoFreeInbox RequestRewardedVideoFreeInbox(Action<ERRCODE, HttpPacketRewardedVideoFreeInbox>? pCallback = null) =>
        Send(new HttpPacketRewardedVideoFreeInbox(), Plain(pCallback) with
        {
            Done = p =>
            {
                // The gift arrives as mail here, so the mail list is updated and the gems are not
                // touched.
                User.UpdateMail(p.vMailList);
                User.UpdateRewardedVideoCooltime(p.vCoolTime, p.vWatchCnt);
            },
        });

    /// <summary>
    /// Builds its rule by hand because it needs Season and Popup and keeps success and failure in
    /// separate callbacks, which Plain does not.
    /// </summary>
    public HttpPacketAdPassPoint RequestRewardedVideoPassPoint(Action<HttpPacketAdPassPoint>? pCallback = null, Action<ERRCODE>? pFailed = null) => Send(new HttpPacketAdPassPoint(), new()
    {
        Season = true, Popup = true, Success = pCallback, Failed = pFailed,
        Done = p =>
        {
            User.UpdateAdData(p.vAdWatchData);
            TakePassPoints(p.vSurgePassAchieve, p.vAddTierPoint, p.vAddBonusPoint, p.vAddHiddenPoint);
        },
    });

    public HttpPacketFreeGameFee RequestFreeGameFee(Action<ERRCODE, HttpPacketFreeGameFee>? pCallback = null) =>
        Send(new HttpPacketFreeGameFee(), Plain(pCallback) with { Done = p => User.UpdateCoins(p.vCoins) });

    public HttpPacketGetReviewGold RequestGetReviewGold(Action<ERRCODE, HttpPacketGetReviewGold>? pCallback = null) => Send(new HttpPacketGetReviewGold(), Logged("RequestGetReviewGold", pCallback));
    public HttpPacketFeedReward RequestFeedReward(Action<ERRCODE, HttpPacketFeedReward>? pCallback = null) => Send(new HttpPacketFeedReward(), Logged("RequestFeedReward", pCallback));

    /// <param name="pCounts">Its counters and the system's name.</param>
    public HttpPacketAdmobLog RequestAdmobLog(HttpPacketAdmobLog pCounts, Action<ERRCODE, HttpPacketAdmobLog>? pCallback = null) => Send(pCounts, Logged("RequestAdmobLog", pCallback));

    /// <param name="pType">1 for an ad that opened, 3 for one that closed without a reward.</param>
    public HttpPacketAdmobESLog RequestAdmobESLog(int pType, Action<ERRCODE, HttpPacketAdmobESLog>? pCallback = null) =>
        Send(new HttpPacketAdmobESLog { vType = pType }, Logged("RequestAdmobESLog", pCallback));

    public HttpPacketTutorialEsLog RequestTutorialEsLog(string pEsLog, Action<ERRCODE, HttpPacketTutorialEsLog>? pCallback = null) =>
        Send(new HttpPacketTutorialEsLog { vEsLog = pEsLog }, Logged("RequestTutorialEsLog", pCallback));

    /// <summary>The first line of a reason is cut to 50 characters.</summary>
    public HttpPacketAbuseReport RequestAbuseReport(long pMatchRecodeId, string pReason, Action<ERRCODE, HttpPacketAbuseReport>? pCallback = null) =>
        Send(new HttpPacketAbuseReport { vRecordId = pMatchRecodeId, vReason = pReason.Length > cLongestReason ? AfterReason().Replace(pReason, "") : pReason },
             Logged("RequestAbuseReport", pCallback) with { Done = p => User.AddAbuseRecordId(p.vMatchRecodeId) });
}
