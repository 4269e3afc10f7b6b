/*
 * Holds the outcome of a match and checks it once it has been read. AfterRead lets a cancelled
 * match through as it is; otherwise it insists on the user block, limits the box arrays and clears
 * half-filled recommendations. Most callers needn't touch the nested User: the read-only
 * properties reach into vUser and give null, -1 or an empty list when it is missing. That is why
 * they can be read after a cancelled match too.
 */
namespace TeeSurge;

/// <summary>How a match ended, to each player his own.</summary>
[Event("matchresult")]
public class SocketResponseMatchResult : SocketResponse, IWireHook
{
    /// <summary>The player after the match.</summary>
    public class User
    {
        [Key("info", Need.Must)] public UserInfo aInfo { get; set; } = new();
        [Key("golfball", Need.MustOrNull)] public GolfBall? aGolfBall { get; set; }
        [Key("tours", Need.Must)] public UserTourDic aTours { get; set; } = new();
        [Key("accumrecord", Need.Must)] public AccumulatedRecord aAccumRecord { get; set; } = new();
        [Key("tourrewardstatus", Need.Must)] public UserTourTrophyDic aTourTrophies { get; set; } = new();
        [Key("golfshotguide", Need.Quiet)] public GolfShotGuide? aGolfShotGuide { get; set; }
        [Key("arrgolfbox", Need.Quiet)] public int[]? aBoxIds { get; set; }
        [Key("arrCooltime", Need.Quiet)] public DateTime[]? aCoolTimes { get; set; }
        [Key("arrEndCooltime", Need.Quiet)] public DateTime[]? aEndCoolTimes { get; set; }
        /// <summary>
        /// Starts at -1, so that a count that wasn't sent differs from a real count of 0. vPinCount
        /// gives the same -1 when there is no user at all.
        /// </summary>
        [Key("pincount", Need.Quiet)] public int aPinCount { get; set; } = -1;
        [Key("league", Need.Quiet)] public List<RankerProfile>? aLeague { get; set; }
        [Key("trophyquest", Need.Quiet)] public List<TrophyQuest> aTrophyQuests { get; set; } = [];
    }

    /// <summary>
    /// cCanceled is the vMatchEndType that marks a cancelled match; cSlots is the greatest length
    /// AfterRead accepts for the box id and cooltime arrays.
    /// </summary>
    const int cCanceled = 1, cSlots = 4;

    [Key("matchendtype")] public int vMatchEndType { get; set; }
    [Key("winner", Need.Quiet)] public long vWinnerGSN { get; set; }
    [Key("user", Need.Quiet)] public User? vUser { get; set; }
    [Key("userresults", Need.Quiet)] public List<UserMatchResult> vMatchRewards { get; set; } = [];
    [Key("invalidshot", Need.Quiet)] public bool vIsInvalidShotData { get; set; }
    [Key("recommend", Need.Quiet)] public CommunityRecommend? vRecommend { get; set; }
    [Key("recommendmatchrecord", Need.Quiet)] public MatchRecord? vRecommendMatchRecord { get; set; }
    [Key("recommend_touropen", Need.Quiet)] public CommunityRecommend? vRecommend_touropen { get; set; }
    [Key("recommendmatchrecord_touropen", Need.Quiet)] public MatchRecord? vRecommendMatchRecord_touropen { get; set; }
    [Key("shop_notice", Need.Quiet)] public List<ShopNotice> vShopNotices { get; set; } = [];
    [Key("add_tier_point", Need.Quiet)] public int vAddTierPoint { get; set; }
    [Key("add_bonus_point", Need.Quiet)] public int vAddBonusPoint { get; set; }
    [Key("add_event_point", Need.Quiet)] public int vAddEventPoint { get; set; }
    [Key("add_hidden_point", Need.Quiet)] public int vAddHiddenPoint { get; set; }
    [Key("add_event_coin", Need.Quiet)] public int vAddEventCoin { get; set; }
    [Key("add_event_tier_point", Need.Quiet)] public int vAddEventTierPoint { get; set; }
    [Key("add_clan_point", Need.Quiet)] public int vAddClanPoint { get; set; }
    [Key("add_clan_trophy", Need.Quiet)] public int vAddClanTrophy { get; set; }

    /// <summary>Then nothing else was sent.</summary>
    public bool vIsMatchCanceled => vMatchEndType == cCanceled;
    public UserInfo? vUserInfo => vUser?.aInfo;
    public GolfBall? vGolfBall => vUser?.aGolfBall;
    public UserTourDic? vUserTourDic => vUser?.aTours;
    public AccumulatedRecord? vAccumRecord => vUser?.aAccumRecord;
    public UserTourTrophyDic? vUserTourTrophyDic => vUser?.aTourTrophies;
    public GolfShotGuide? vGolfShotGuide => vUser?.aGolfShotGuide;
    public int[]? vArrBoxID => vUser?.aBoxIds;
    public DateTime[]? vArrCoolTime => vUser?.aCoolTimes;
    public DateTime[]? vArrEndCoolTime => vUser?.aEndCoolTimes;
    public int vPinCount => vUser?.aPinCount ?? -1;
    public List<RankerProfile>? vLeagueRankers => vUser?.aLeague;
    /// <summary>
    /// Without a user this makes a new empty list on each call, so anything added to that list is
    /// lost.
    /// </summary>
    public List<TrophyQuest> vTrophyQuests => vUser?.aTrophyQuests ?? [];

    /// <summary>
    /// The steps depend on their order: cancellation is tested first because such a message has no
    /// user, and the user is tested before its arrays are read.
    /// </summary>
    void IWireHook.AfterRead(bool pHadObject)
    {
        if (vIsMatchCanceled) return;
        if (vUser == null) throw new FormatException("A match result has no \"user\"");
        // A missing array passes, because comparing a null length with a number gives false.
        // Lengths up to 4 pass and 5 throws. The three lengths aren't compared with each other, so
        // code that walks them together must check each one.
        if (vUser.aBoxIds?.Length > cSlots || vUser.aCoolTimes?.Length > cSlots || vUser.aEndCoolTimes?.Length > cSlots) throw new FormatException($"More than {cSlots} boxes");
        // A recommendation and its match record are only kept as a pair: if one is null, the other
        // is cleared, so testing either one is enough afterwards.
        if (vRecommend == null || vRecommendMatchRecord == null) (vRecommend, vRecommendMatchRecord) = (null, null);
        // The same rule for the touropen pair, which is judged on its own: losing it leaves the
        // first pair untouched.
        if (vRecommend_touropen == null || vRecommendMatchRecord_touropen == null) (vRecommend_touropen, vRecommendMatchRecord_touropen) = (null, null);
    }
}
