/*
 * Declares the shop's requests. A purchase through the store sends its PurchaseResultInfo; the
 * other buys send only what was chosen, and many of them return the new gems. Packets whose reply
 * lists rewards derive from HttpPacketReward, and the others name the bought item themselves. The
 * last packet sends purchase data again for a payment that was not confirmed.
 */
namespace TeeSurge;

/// <summary>The whole shop of the player.</summary>
[Route("getshopdata", Asks = true)]
public class HttpPacketShopData : HttpPacket
{
    [Key("", how: As.Same)] public ShopData vShopData = new();
}

[Route("buyshopclubcard")]
public class HttpPacketBuyShopClubCard : HttpPacket
{
    [Form("code")] public int vCode;
    /// <summary>
    /// Goes out as text, exactly as the caller sets it.
    /// </summary>
    [Form("offer_date")] public string vOfferDate = "";
    [Key("shopClubCard", Need.Must)] public ShopDataClubCard? vShopClubCard;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("golfclub", Need.Must)] public GolfClub? vGolfClub;
    [Key("firstshowup")] public int vFirstShowUp;
}

[Route("buyshopspclubcard")]
public class HttpPacketBuyShopSPClubCard : HttpPacket
{
    /// <summary>
    /// Slot and sp_id are both sent to name the card.
    /// </summary>
    [Form("slot")] public int vSlot;
    [Form("sp_id")] public int vSpId;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("golfclub", Need.Must)] public GolfClub? vGolfClub;
    [Key("item_count")] public int vItemCount;
}

[Route("buyshopgolfbag")]
public class HttpPacketBuyShopGolfBag : HttpPacketReward
{
    [Form("shopbox_id")] public int vShopBoxId;
    /// <summary>
    /// Spreads the purchase's members among this packet's own form fields. Their names must not
    /// equal shopbox_id. The same holds for the id keys of the other packets that do this.
    /// </summary>
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
}

[Route("buyshopspgolfbag")]
public class HttpPacketBuyShopSPGolfBag : HttpPacketReward
{
    /// <summary>
    /// No purchase data here, unlike buyshopgolfbag, though both replies bring rewards.
    /// </summary>
    [Form("sp_id")] public int vSpId;
}

[Route("buyshopgolfball")]
public class HttpPacketBuyShopGolfBall : HttpPacket
{
    [Form("shopgolfball_id")] public int vShopGolfBallId;
    [Key("golfball", Need.Must)] public GolfBall? vBall;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
}

[Route("buyshopspgolfball")]
public class HttpPacketBuyShopSPGolfBall : HttpPacket
{
    /// <summary>
    /// Special buys use sp_id where the regular ones have an id key for their kind of goods. The
    /// ids are not interchangeable, even though both ball packets have the same reply.
    /// </summary>
    [Form("sp_id")] public int vSpId;
    [Key("golfball", Need.Must)] public GolfBall? vBall;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
}

[Route("buyshopgold")]
public class HttpPacketBuyShopGold : HttpPacket
{
    [Form("shopgold_id")] public int vShopGoldId;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("coins", Need.Must)] public UserInfo.Coins? vCoins;
}

[Route("buyshopspgold")]
public class HttpPacketBuyShopSPGold : HttpPacket
{
    [Form("sp_id")] public int vSpId;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("coins", Need.Must)] public UserInfo.Coins? vCoins;
}

[Route("buyshopcash")]
public class HttpPacketBuyShopCash : HttpPacket
{
    [Form("shopcash_id")] public int vShopCashId;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    /// <summary>
    /// Only the regular gem purchase reads mail; buyshopspcash has no such key.
    /// </summary>
    [Key("inbox", Need.Quiet)] public List<Mail>? vMailList;
}

[Route("buyshopspcash")]
public class HttpPacketBuyShopSPCash : HttpPacket
{
    [Form("sp_id")] public int vSpId;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
}

[Route("buyshoplimitedtimeoffer")]
public class HttpPacketBuyLimitedTimeOffer : HttpPacketReward
{
    /// <summary>
    /// An offer is named by two ids, its term and the goods within it.
    /// </summary>
    [Form("term_uid")] public int vTermUid;
    [Form("goods_uid")] public int vGoodsUid;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
}

[Route("buyshopspecialoffer")]
public class HttpPacketBuyShopSpecialOffer : HttpPacketReward
{
    [Form("shopspecialoffer_id")] public int vOfferId;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    /// <summary>
    /// The reply repeats the id under the same key. It gets its own field, so vOfferId keeps what
    /// was asked.
    /// </summary>
    [Key("shopspecialoffer_id")] public int vShopSpecialOfferId;
    /// <summary>
    /// Null when the offer brings no daily reward.
    /// </summary>
    [Key("dailyreward", Need.MustOrNull)] public UserDailyReward? vUserDailyReward;
    [Key("inbox", Need.Quiet)] public List<Mail>? vMailList;
}

[Route("buyshopspecialhot")]
public class HttpPacketBuyShopSpecialHot : HttpPacketReward
{
    [Form("hotoffer_id")] public int vOfferId;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("hotoffer_id")] public int vHotOfferId;
}

/// <summary>
/// Shares its id key with buyshopspecialgoldoffer but sends no purchase data, and returns gems and
/// coins rather than a reward list.
/// </summary>
[Route("buyshopspecialgold")]
public class HttpPacketBuyShopSpecialGold : HttpPacket
{
    [Form("shopspecialgold_id")] public int vOfferId;
    [Key("shopspecialgold_id")] public int vShopSpecialGoldId;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("coins", Need.Must)] public UserInfo.Coins? vCoins;
}

[Route("buyshopspecialgoldoffer")]
public class HttpPacketBuyShopSpecialGoldOffer : HttpPacketReward
{
    [Form("shopspecialgold_id")] public int vOfferId;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("shopspecialgold_id")] public int vShopSpecialGoldId;
}

[Route("buyshopcashpackage")]
public class HttpPacketBuyShopCashPackage : HttpPacketReward
{
    [Form("cashpackageid")] public int vPackageId;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("cashpackageid")] public int vCashPackageId;
}

[Route("buyshopgolfshotguide")]
public class HttpPacketBuyShopGolfShotGuide : HttpPacket
{
    [Form("shotguide_id")] public int vShotGuideId;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    /// <summary>
    /// Not derived from HttpPacketReward, so there are rewards but no final state or pass points.
    /// </summary>
    [Key("rewards", Need.Must)] public GolfRewardList? vRewardList;
    [Key("golfshotguide", Need.Must)] public GolfShotGuide? vShotGuide;
}

[Route("usecoupon")]
public class HttpPacketUseCoupon : HttpPacketReward
{
    [Form("key_num")] public string vKeyNum = "";
    [Key("box_id")] public int vRewardBoxId;
}

[Route("renewalshopclubcards")]
public class HttpPacketRenewalShopClubCards : HttpPacket
{
    [Form("price")] public int vPrice;
    /// <summary>
    /// Setting the cards builds a new ShopDataClubCardData with a renewal count of 0. The cards
    /// must therefore be set before the count: cards and then 3 leaves 3, but 3 and then cards
    /// leaves 0.
    /// </summary>
    [Key("shopClubCards", Need.Quiet)] internal List<ShopDataClubCard> WireCards { get => vShopClubCardData.aClubCards; set => vShopClubCardData = new(value, 0); }
    [Key("renewalCount")] internal int WireRenewals { get => vShopClubCardData.aRenewalCount; set => vShopClubCardData.aRenewalCount = value; }
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    /// <summary>
    /// Starts with no cards rather than null, so both wire properties have an object to work on
    /// before a reply comes.
    /// </summary>
    public ShopDataClubCardData vShopClubCardData = new([], 0);
}

/// <summary>Hands over what was paid in the store but never confirmed.</summary>
[Route("effectuatePurchase2")]
public class HttpPacketEffectuatePurchase : HttpPacket
{
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Form("wait")] public int vWait = 1;
    /// <summary>
    /// Starts empty but may become null with the reply, like the other two ids.
    /// </summary>
    [Key("product_id")] public string? vProductId = "";
    /// <summary>
    /// Has no key itself; WirePrice carries it as a whole number. Rounding matters there: 0.29 *
    /// 100 is slightly below 29 as a double, and a bare cast would send 28. Received prices come
    /// from a float division, so compare them in hundredths, not with ==.
    /// </summary>
    public double vPrice;
    /// <summary>Hundredths.</summary>
    [Key("price")] internal int WirePrice { get => (int)Math.Round(vPrice * 100); set => vPrice = value / 100f; }
    [Key("transaction_id")] public string? vTransactionId = "";
    [Key("pay_id")] public string? vPayId = "";
}
