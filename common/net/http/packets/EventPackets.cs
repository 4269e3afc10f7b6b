/*
 * Declares the requests for three shot events: the LD event, the putt event and the special shot.
 * Each event has a request to enter a shot, one to report it and one to buy further shots. The
 * packets hold data alone: the caller fills the Form members, and the inherited Parse fills the
 * Key members from a successful reply. The replies carry the player's state for the event, in an
 * LDUser, PuttUser or UserSpecialShot, so the caller can replace its own copy after each step.
 * Wire names and null rules vary between the events, so compare them before copying a member.
 */
namespace TeeSurge;

[Route("ldenter")]
public class HttpPacketLDEnter : HttpPacket
{
    [Key("rankers", Need.Quiet)] public List<LDRankerProfile>? vRankers;
    /// <summary>A new day may have brought attempts since the golfer came into the lobby.</summary>
    [Key("ld_user", Need.Quiet)] public LDUser? vLDUser;
    /// <summary>
    /// Stays 0 when nothing was read, so don't take 0 for a real limit without checking aCode.
    /// </summary>
    [Key("ld_max_ranker_count", Need.Quiet)] public int vLDMaxRankerCount;
}

[Route("ldentershot")]
public class HttpPacketLDEnterShot : HttpPacket
{
    /// <summary>
    /// The kind of shot is spread over three flags, which are all false on a new packet. Whoever
    /// fills the form decides between them.
    /// </summary>
    [Form("free_shot", As.One)] public bool vIsFreeShot;
    [Form("pay_shot", As.One)] public bool vIsPayShot;
    [Form("userevent_shot", As.One)] public bool vIsUserEventShot;
    /// <summary>
    /// Marked Must here but Quiet in HttpPacketLDEnter, so the null case that matters there doesn't
    /// carry over to this reply.
    /// </summary>
    [Key("ld_user", Need.Must)] public LDUser? vLDUser;
    [Key("rankers", Need.Quiet)] public List<LDRankerProfile>? vRankers;
    [Key("publickey")] public int vPublicKey;
    [Key("season")] public int vSeason;
    [Key("no")] public int vNo;
    [Key("ld_max_ranker_count")] public int vLDMaxRankerCount;
    [Key("usergameeventlist", Need.Quiet)] public UserGameEventList? vUserGameEventList;
}

[Route("ldusershot")]
public class HttpPacketLDUserShot : HttpPacket
{
    [Form("eventid")] public int vEventId;
    /// <summary>
    /// The season and score as sent. The reply's own values go to vSeason and vScore under the same
    /// wire names, so the two pairs can be compared.
    /// </summary>
    [Form("season")] public int vShotSeason;
    [Form("score")] public int vShotScore;
    [Form("encrypt")] public int vEncrypt;
    /// <summary>
    /// Null on a new packet, so the caller has to attach the log before yielding it.
    /// </summary>
    [Form("eventlog", As.Json)] public PlayEventShot.PlayEventLog? vEventLog;
    [Key("ranking")] public int vRanking;
    [Key("reward_ranking")] public int vRewardRanking;
    [Key("reward_box_id")] public int vRewadBoxId;
    [Key("season")] public int vSeason;
    [Key("score")] public int vScore;
    /// <summary>
    /// Marked Quiet, so false covers both a score that isn't new and a flag that wasn't sent.
    /// </summary>
    [Key("new_score", Need.Quiet, As.One)] public bool vNewScore;
    [Key("ld_user", Need.Must)] public LDUser? vLDUser;
    [Key("ld_max_ranker_count")] public int vLDMaxRankerCount;
    /// <summary>
    /// The rewards and the final state are marked MustOrNull. A shot can succeed without them, so
    /// test both before showing or applying a reward.
    /// </summary>
    [Key("rewards", Need.MustOrNull)] public GolfRewardList? vRewardList;
    [Key("final", Need.MustOrNull)] public FinalAfterReward? vFinalAfterReward;
    [Key("rankers", Need.Quiet)] public List<LDRankerProfile>? vRankers;
    [Key("quest_daily", Need.Quiet)] public QuestDaily? vQuestDaily;
    [Key("newpass_achieve", Need.Quiet)] public SurgePassAchieve? vSurgePassAchieve;
    /// <summary>
    /// The four added amounts are marked Quiet and start at 0, which is also what a failed request
    /// leaves in them.
    /// </summary>
    [Key("add_tier_point", Need.Quiet)] public int vAddTierPoint;
    [Key("add_bonus_point", Need.Quiet)] public int vAddBonusPoint;
    [Key("add_event_point", Need.Quiet)] public int vAddEventPoint;
    [Key("add_hidden_point", Need.Quiet)] public int vAddHiddenPoint;
}

/// <summary>
/// Sends no shot, yet reads rewards, final state, rankers and the player's state under the names
/// that ldusershot uses. The code that handles those parts must expect them from either request.
/// </summary>
[Route("ldinfo", Asks = true)]
public class HttpPacketLDInfo : HttpPacket
{
    [Key("season")] public int vSeason;
    [Key("no")] public int vNo;
    [Key("reward_box_id")] public int vRewadBoxId;
    [Key("rewards", Need.MustOrNull)] public GolfRewardList? vRewardList;
    [Key("final", Need.MustOrNull)] public FinalAfterReward? vFinalAfterReward;
    [Key("rankers", Need.Quiet)] public List<LDRankerProfile>? vRankers;
    [Key("ld_user", Need.Must)] public LDUser? vLDUser;
    [Key("quest_daily", Need.Quiet)] public QuestDaily? vQuestDaily;
    [Key("ld_max_ranker_count")] public int vLDMaxRankerCount;
}

/// <summary>
/// Differs from the putt and special shot purchases in its route and in the state it reads back.
/// The form members are the same in the three classes.
/// </summary>
[Route("ldbuycashshot")]
public class HttpPacketLDBuyCashShot : HttpPacket
{
    [Form("inappmetaid")] public int vInAppMetaId;
    [Form("shottype")] public int vShotType;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("ld_user", Need.Must)] public LDUser? vLDUser;
    [Key("ld_max_ranker_count")] public int vLDMaxRankerCount;
}

/// <summary>
/// Adds no Form members: the season comes from the server in vPuttSeason.
/// </summary>
[Route("puttenterseason")]
public class HttpPacketPuttEnterSeason : HttpPacket
{
    [Key("season")] public int vPuttSeason;
    [Key("putt", Need.Must)] public Putt? vPutt;
    [Key("putt_user", Need.Must)] public PuttUser? vPuttUser;
}

[Route("puttentershot")]
public class HttpPacketPuttEnterShot : HttpPacket
{
    [Form("free_shot", As.One)] public bool vIsFreeShot;
    [Form("pay_shot", As.One)] public bool vIsPayShot;
    [Form("userevent_shot", As.One)] public bool vIsUserEventShot;
    [Key("publickey")] public int vPublicKey;
    [Key("season")] public int vPuttSeason;
    [Key("putt", Need.Must)] public Putt? vPutt;
    [Key("putt_user", Need.Must)] public PuttUser? vPuttUser;
    /// <summary>
    /// Marked Quiet, so keep the present event list when this is null.
    /// </summary>
    [Key("usergameeventlist", Need.Quiet)] public UserGameEventList? vUserGameEventList;
}

[Route("puttusershot")]
public class HttpPacketPuttUserShot : HttpPacket
{
    [Form("season")] public int vShotSeason;
    /// <summary>
    /// A plain number, unlike the bool flags of HttpPacketPuttEnterShot, so the caller has to
    /// convert a true or false result itself.
    /// </summary>
    [Form("success")] public int vSuccess;
    [Form("encrypt")] public int vEncrypt;
    [Form("eventlog", As.Json)] public PlayEventShot.PlayEventLog? vEventLog;
    [Key("addvalue")] public int vAddValue;
    [Key("season")] public int vPuttSeason;
    [Key("putt", Need.Must)] public Putt? vPutt;
    [Key("putt_user", Need.Must)] public PuttUser? vPuttUser;
    /// <summary>
    /// Marked Must, while HttpPacketEnterSpecialShot marks its gems MustOrNull. A null test is
    /// needed there even after success.
    /// </summary>
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
}

[Route("puttbuycashshot")]
public class HttpPacketPuttBuyCashShot : HttpPacket
{
    [Form("inappmetaid")] public int vInAppMetaId;
    [Form("shottype")] public int vShotType;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("putt_user", Need.Must)] public PuttUser? vPuttUser;
}

[Route("enterspecialshot")]
public class HttpPacketEnterSpecialShot : HttpPacket
{
    /// <summary>
    /// Spelled "freeshot" and "payshot" on this route, without the underscore that the LD and putt
    /// requests use. Copying those names over would break the match with the server.
    /// </summary>
    [Form("freeshot", As.One)] public bool vIsFreeShot;
    [Form("payshot", As.One)] public bool vIsPayShot;
    [Form("difficulty")] public int vDifficulty;
    [Key("userspecialshot", Need.Must)] public UserSpecialShot? vUserSpecialShot;
    [Key("publickey")] public int vPublicKey;
    [Key("gems", Need.MustOrNull)] public UserInfo.Gems? vGems;
}

[Route("playspecialshot")]
public class HttpPacketPlaySpecialShot : HttpPacket
{
    [Form("difficulty")] public int vDifficulty;
    [Form("pointindex")] public int vPointIndex;
    [Form("encrypt")] public int vEncrypt;
    [Form("eventid")] public int vEventId;
    [Form("eventlog", As.Json)] public PlayEventShot.PlayEventLog? vEventLog;
    [Key("userspecialshot", Need.Must)] public UserSpecialShot? vUserSpecialShot;
    [Key("rewards", Need.MustOrNull)] public GolfRewardList? vRewardList;
    /// <summary>
    /// Marked Quiet, though vRewardList beside it is MustOrNull, so test the two separately.
    /// </summary>
    [Key("final", Need.Quiet)] public FinalAfterReward? vFinalAfterReward;
}

/// <summary>
/// Gets its reward members from HttpPacketReward and adds the special shot state, which should be
/// stored along with the reward.
/// </summary>
[Route("exchangespecialshotreward")]
public class HttpPacketExchangSpecialShotReward : HttpPacketReward
{
    [Form("boxindex")] public int vBoxIndex;
    [Key("userspecialshot", Need.Must)] public UserSpecialShot? vUserSpecialShot;
}

[Route("buyspecialshotcashpayshot")]
public class HttpPacketBuySpecialShotCashPayShot : HttpPacket
{
    [Form("inappmetaid")] public int vInAppMetaId;
    [Form("shottype")] public int vShotType;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    /// <summary>
    /// Read under the same name as in the enter, play and exchange replies, so one handler can
    /// store the state from the four of them.
    /// </summary>
    [Key("userspecialshot", Need.Must)] public UserSpecialShot? vUserSpecialShot;
}
