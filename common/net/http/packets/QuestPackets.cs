/*
 * Declares the requests that read quest progress, add to it, and claim quest, trophy, daily,
 * welcome and tutorial rewards. Claims that answer with a reward list derive from
 * HttpPacketReward, which brings the rewards, the final state and any pass points. The welcome and
 * tutorial rewards derive from HttpPacket directly and list their gems or coins themselves.
 */
namespace TeeSurge;

[Route("getquest", Asks = true)]
public class HttpPacketQuest : HttpPacket
{
    /// <summary>
    /// The full lobby reply carries these four keys too, so both packets must agree on names and
    /// types.
    /// </summary>
    [Key("quest_goods", Need.Must)] public QuestGoodsList? vQuestGoods;
    [Key("quest_achieve", Need.Must)] public QuestAchieve? vQuestAchieve;
    [Key("quest_daily", Need.Must)] public QuestDaily? vQuestDaily;
    [Key("pointreserve", Need.Must)] public QuestReservedPointList? vReservedPoints;
}

[Route("addquestdailypoint")]
public class HttpPacketAddQuestDailyPoint : HttpPacket
{
    [Key("quest_achieve", Need.Must)] public QuestAchieve? vQuestAchieve;
    /// <summary>
    /// May be null here, while getquest requires it. Keep the daily quest already held when none
    /// comes.
    /// </summary>
    [Key("quest_daily", Need.MustOrNull)] public QuestDaily? vQuestDaily;
}

/// <summary>
/// Same reply as addquestdailypoint; only the route tells them apart.
/// </summary>
[Route("addquestdailybagpoint")]
public class HttpPacketAddQuestDailyBagPoint : HttpPacket
{
    [Key("quest_achieve", Need.Must)] public QuestAchieve? vQuestAchieve;
    [Key("quest_daily", Need.MustOrNull)] public QuestDaily? vQuestDaily;
}

[Route("buyquestpass")]
public class HttpPacketBuyQuestPass : HttpPacket
{
    [Form("pass")] public int vPass;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("monthchanged")] public int vMonthChanged;
    [Key("quest_achieve", Need.Must)] public QuestAchieve? vQuestAchieve;
}

[Route("gainquestgoods")]
public class HttpPacketGainQuestGoods : HttpPacketReward
{
    /// <summary>
    /// Pass and point are both sent and received. The request uses vPassLine and vGoodsPoint, the
    /// reply fills vPass and vPoint, so what was asked can be compared with what was answered.
    /// </summary>
    [Form("pass")] public int vPassLine;
    [Form("point")] public int vGoodsPoint;
    [Key("quest_goods", Need.Must)] public QuestGoodsList? vQuestGoods;
    [Key("pass")] public int vPass;
    [Key("point")] public int vPoint;
    [Key("item_type")] public int vItemType;
    [Key("item_code")] public int vItemCode;
    [Key("item_count")] public int vItemCount;
}

[Route("gettrophyquestreward")]
public class HttpPacketGetTrophyQuestReward : HttpPacketReward
{
    [Form("quest_id")] public int vQuestId;
    [Key("trophyquest", Need.Must)] public TrophyQuest? vTrophyQuest;
}

[Route("gettourtrophyreward")]
public class HttpPacketTourTrophyReward : HttpPacketReward
{
    [Form("tourno")] public int vTourNo;
    [Key("tourtrophyreward", Need.Must)] public UserTourTrophyDic? vTourTrophyDic;
}

[Route("dailyreward")]
public class HttpPacketDailyReward : HttpPacketReward
{
    [Form("asset_id")] public int vAssetId;
    /// <summary>
    /// One entry, whereas the lobby delivers a list of them under user_dailyreward.
    /// </summary>
    [Key("dailyreward", Need.Must)] public UserDailyReward? vUserDailyReward;
}

[Route("welcomereward")]
public class HttpPacketWelcomeReward : HttpPacket
{
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("coins", Need.Must)] public UserInfo.Coins? vCoins;
    /// <summary>
    /// The key is reward, not the rewards of HttpPacketReward, and the entries have a type of their
    /// own.
    /// </summary>
    [Key("reward", Need.Must)] public List<WelcomeReward> vWelcomeReward = [];
    [Key("user_welcome", Need.Must)] public UserWelcome? vUserWelcome;
}

[Route("tutorialreward")]
public class HttpPacketTutorialReward : HttpPacket
{
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("addvalue")] public int vAddGem;
}
