/*
 * Declares the requests that show, buy and claim from the season pass. HttpPacketPassState holds
 * what all the replies share. HttpPacketPassReward adds what was granted, and
 * HttpPacketPassNumbers adds the season's numbers. A concrete packet picks one of these bases and
 * adds its own Form fields and extra keys, so a key put into a base is expected in the replies of
 * all packets below it.
 */
namespace TeeSurge;

/// <summary>The state of the season pass, which all its replies carry.</summary>
public abstract class HttpPacketPassState : HttpPacket
{
    [Key("pass_op_type")] public int vPassOpType;
    [Key("pass_op_date", Need.Must)] public PassOpDateList? vPassOpDateList;
    [Key("newpass_achieve", Need.Must)] public SurgePassAchieve? vSurgePassAchieve;
    [Key("newpass_goods", Need.Must)] public SurgePassGoodsList? vSurgePassGoods;
}

/// <summary>The pass state with what a claim granted.</summary>
public abstract class HttpPacketPassReward : HttpPacketPassState
{
    /// <summary>
    /// Repeats the reward and point keys of HttpPacketReward, because a class can have only one
    /// base and this one needs the pass state. Keep the two lists in step.
    /// </summary>
    [Key("rewards", Need.Must)] public GolfRewardList? vRewardList;
    [Key("final", Need.Must)] public FinalAfterReward? vFinalAfterReward;
    [Key("add_tier_point", Need.Quiet)] public int vAddTierPoint;
    [Key("add_bonus_point", Need.Quiet)] public int vAddBonusPoint;
    [Key("add_event_point", Need.Quiet)] public int vAddEventPoint;
    [Key("add_hidden_point", Need.Quiet)] public int vAddHiddenPoint;
}

/// <summary>The pass state with the numbers that the season plays by.</summary>
public abstract class HttpPacketPassNumbers : HttpPacketPassState
{
    [Key("monthchanged")] public int vMonthChanged;
    /// <summary>
    /// These five starting values also stand in HttpPacketLobbyInfo, which can bring the same
    /// numbers with its full reply.
    /// </summary>
    [Key("newpass_point_per_tier", Need.Quiet)] public int vMaxSurgePassPointPerTier = 10;
    [Key("newpass_max_bonus_box_count", Need.Quiet)] public int vMaxSurgePassBounsBoxCount = 50;
    [Key("newpass_bonus_gem_amount", Need.Quiet)] public int vSurgePassBonusGemAmount = 20;
    [Key("newpass_bonus_gem_amount_a", Need.Quiet)] public int vSurgePassBonusGemAmountA = 20;
    [Key("newpass_bonus_gem_amount_b", Need.Quiet)] public int vSurgePassBonusGemAmountB = 40;
}

/// <summary>
/// The one route here that neither buys nor claims, and the only one with Asks set.
/// </summary>
[Route("getnewpass", Asks = true)]
public class HttpPacketSurgePass : HttpPacketPassNumbers
{
    [Key("newpass_season_title")] public string? vSurgePassSeasonTitleKey;
    [Key("surgepass_double_pass_start_season", Need.Quiet)] public int vSurgepassDoublePassStartSeason;
    [Key("surgepass_season_personal", Need.Quiet)] public int vSurgepassSeasonPersonal;
    [Key("surgepass_season_days", Need.Quiet)] public int vSurgepassSeasonDays;
    [Key("surgepass_tier_per_day", Need.Quiet)] public int vSurgepassTierPerDay;
}

[Route("buynewpass")]
public class HttpPacketBuySurgePass : HttpPacketPassNumbers
{
    [Form("season")] public int vSeason;
    /// <summary>
    /// The key differs from the buypass_b_double of buynewpassb, although both fields are called
    /// vBuyPassDouble.
    /// </summary>
    [Form("buypass_double")] public int vBuyPassDouble;
    /// <summary>
    /// The empty key puts the purchase's members beside season and buypass_double instead of
    /// nesting them, so their names must differ from these.
    /// </summary>
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    /// <summary>
    /// May be null even in a good reply.
    /// </summary>
    [Key("golfbox", Need.MustOrNull)] public GolfBox? vGolfBox;
    [Key("inbox", Need.Quiet)] public List<Mail>? vMailList;
}

[Route("buynewpassb")]
public class HttpPacketBuySurgePassB : HttpPacketPassNumbers
{
    [Form("season")] public int vSeason;
    [Form("buypass_b_double")] public int vBuyPassDouble;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("trainingslot", Need.Must)] public BuyTrainingSlot? vBuyTrainingSlot;
    [Key("trainingclubs", Need.Quiet)] public TrainingClubs? trainingClubs;
    [Key("inbox", Need.Quiet)] public List<Mail>? vMailList;
}

/// <summary>
/// Built on the reward base, not on the numbers base like the other two pass purchases. It
/// therefore brings rewards but no points per tier or bonus amounts.
/// </summary>
[Route("buynewpass2")]
public class HttpPacketBuySurgePass2 : HttpPacketPassReward
{
    [Form("season")] public int vSeason;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    /// <summary>
    /// Declared here because only HttpPacketPassNumbers would have inherited it.
    /// </summary>
    [Key("monthchanged")] public int vMonthChanged;
    [Key("inbox", Need.Quiet)] public List<Mail>? vMailList;
}

[Route("gainnewpassgoods")]
public class HttpPacketGainSurgePassGoods : HttpPacketPassReward
{
    /// <summary>
    /// Tier and pass together name the goods to claim.
    /// </summary>
    [Form("tier")] public int vTier;
    [Form("pass")] public int vPass;
}

/// <summary>
/// Sends no choice of its own; the result comes in the inherited reward and pass fields.
/// </summary>
[Route("gainnewpassbonus")]
public class HttpPacketGainSurgePassBonus : HttpPacketPassReward;

[Route("buynewpasstierpoint")]
public class HttpPacketSurgePassBuyTierPoint : HttpPacketPassState
{
    [Form("season")] public int vSeason;
    [Form("tier")] public int vTier;
    /// <summary>
    /// Tiers are bought without purchase data. The reply brings the gems instead.
    /// </summary>
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
}
