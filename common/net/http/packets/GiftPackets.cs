/*
 * Declares the exchanges for video rewards, a free game fee, review gold, feed rewards and abuse
 * reports, and three logs. Each class names its endpoint in Route, sends its Form fields and takes
 * its Key fields from the reply. The classes hold no logic: HttpPacket does the work from the
 * attributes, so the strings in them are the contract with the server.
 */
namespace TeeSurge;

[Route("rewardedvideoFree")]
public class HttpPacketRewardedVideoFree : HttpPacket
{
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("addvalue")] public int vAddGem;
    [Key("watch_cooltime")] public DateTime vCoolTime;
    [Key("watchcount")] public int vWatchCnt;
}

/// <summary>
/// Takes mail where rewardedvideoFree takes gems and an added amount. The cooldown and count keys
/// are the same.
/// </summary>
[Route("rewardedvideoFreeInbox")]
public class HttpPacketRewardedVideoFreeInbox : HttpPacket
{
    [Key("watch_cooltime")] public DateTime vCoolTime;
    [Key("inbox", Need.Quiet)] public List<Mail> vMailList = [];
    [Key("watchcount")] public int vWatchCnt;
}

[Route("rewardedvideopasspoint")]
public class HttpPacketAdPassPoint : HttpPacket
{
    [Key("adInfo", Need.Quiet)] public AdWatchList.AdWatchData? vAdWatchData;
    [Key("newpass_achieve", Need.MustOrNull)] public SurgePassAchieve? vSurgePassAchieve;
    /// <summary>
    /// HttpPacketReward has the same four point keys, but this class doesn't derive from it because
    /// its reply has no rewards or final. A renamed key must change in both.
    /// </summary>
    [Key("add_tier_point", Need.Quiet)] public int vAddTierPoint;
    [Key("add_bonus_point", Need.Quiet)] public int vAddBonusPoint;
    [Key("add_event_point", Need.Quiet)] public int vAddEventPoint;
    [Key("add_hidden_point", Need.Quiet)] public int vAddHiddenPoint;
}

[Route("freegamefee")]
public class HttpPacketFreeGameFee : HttpPacket
{
    [Key("coins", Need.Must)] public UserInfo.Coins? vCoins;
    /// <summary>
    /// Singular here, but addcoins in getreviewgold.
    /// </summary>
    [Key("addcoin")] public int vAddCoin;
}

[Route("getreviewgold")]
public class HttpPacketGetReviewGold : HttpPacket
{
    [Key("coins", Need.Must)] public UserInfo.Coins? vCoins;
    [Key("addcoins")] public int vAddCoins;
    [Key("reviewed")] public int vReviewed;
}

[Route("abusereport")]
public class HttpPacketAbuseReport : HttpPacket
{
    /// <summary>
    /// The same key goes both ways. The reply's value lands in vMatchRecodeId, so the id that was
    /// sent stays intact.
    /// </summary>
    [Form("match_recode_id")] public long vRecordId;
    [Form("reason")] public string vReason = "";
    [Key("match_recode_id")] public long vMatchRecodeId;
}

[Route("feedreward")]
public class HttpPacketFeedReward : HttpPacket;

/// <summary>How often each step of a rewarded video happened.</summary>
[Route("admoblog")]
public class HttpPacketAdmobLog : HttpPacket
{
    /// <summary>
    /// These counters are only sent. The class has no Key, so it keeps nothing of the reply.
    /// </summary>
    [Form("cnt_request_video")] public int vRequestVideo;
    [Form("cnt_ad_loaded")] public int vAdLoaded;
    [Form("cnt_failed_to_load")] public int vFailedToLoad;
    [Form("cnt_ad_opening")] public int vAdOpening;
    [Form("cnt_ad_started")] public int vAdStarted;
    [Form("cnt_ad_rewarded")] public int vAdRewarded;
    [Form("cnt_ad_closed")] public int vAdClosed;
    [Form("cnt_ad_leaving_app")] public int vAdLeavingApp;
    [Form("cnt_try_ad_show")] public int vTryAdShow;
    [Form("cnt_request_gem")] public int vRequestGem;
    [Form("os")] public string vOs = "";
}

[Route("admobeslog")]
public class HttpPacketAdmobESLog : HttpPacket
{
    [Form("type")] public int vType;
}

[Route("tutorialeslog")]
public class HttpPacketTutorialEsLog : HttpPacket
{
    [Form("eslog")] public string vEsLog = "";
}
