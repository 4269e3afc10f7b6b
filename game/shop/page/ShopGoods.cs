/*
 * Turns deals and rewards into what the shop shows: sprite names, names, amounts, colours, titles
 * and badges. Nothing is kept here; each call reads the spec tables or the player's inventory
 * afresh. For a Deal the first reward mostly decides, while the deal's kind and id lead to the
 * table row with its image, pack name or discount. The overloads for RewardData serve single
 * goods, which have no such row, and so work from type, code and count alone.
 */
namespace TeeSurge;

/// <summary>How goods look on a shelf and in the buy popup.</summary>
public static class ShopGoods
{
    /// <summary>
    /// Compared with an offer's aDiscountType in Badge: with this type a count of 30 reads -30%,
    /// with another type a count of 3 reads X3.
    /// </summary>
    const int cLowerPrice = 1;

    /// <summary>
    /// A deal that gives nothing yields a blank reward instead of null, so the callers can switch
    /// on its type without a check.
    /// </summary>
    static RewardData First(Deal deal) => deal.Gives.FirstOrDefault() ?? new();

    /// <summary>
    /// Null both when the first goods are no bag and when the bag's code has no row.
    /// </summary>
    public static GolfBoxSpec? BagOf(Deal deal) => First(deal) is { aRewardType: REWARD_TYPE.GOLFBOX } goods ? GolfBoxSpecTable.get.GetSpec(goods.aCode) : null;

    /// <summary>
    /// Coins and gems take the image of their own pack's row only if the deal is of that kind,
    /// since deal.Id means a row of another table otherwise. Without an image, Heap goes by amount:
    /// gems below 100 give gems_1, below 1000 gems_2, from there on gems_3, and coins give coins_2.
    /// So 500 gems in a deal of another kind show gems_2.
    /// </summary>
    public static string Picture(Deal deal)
    {
        var goods = First(deal);
        return goods.aRewardType switch
        {
            REWARD_TYPE.COIN => Heap("coins", goods.aCount, deal.Kind == DealKind.Coins ? ShopGoldSpecTable.get.GetSpec(deal.Id)?.aGoldImage : null),
            REWARD_TYPE.GEM => Heap("gems", goods.aCount, deal.Kind == DealKind.Gems ? ShopCashSpecTable.get.GetSpec(deal.Id)?.aCashImage : null),
            REWARD_TYPE.GOLFBOX => GolfBoxSpecTable.get.GetSpec(goods.aCode)?.GetSpriteName() ?? "bag_1",
            REWARD_TYPE.GOLFBALL => goods.aCode.ToString(),
            REWARD_TYPE.SHOTGUIDE => ShopShotGuideSpecTable.get.GetSpec(deal.Id)?.GetIconName() is { Length: > 0 } tickets ? tickets : "guide",
            REWARD_TYPE.GOLFCLUB when GolfClubSpecTable.get.GetSpec(goods.aCode, 1) is { } club => "club_" + ((GolfClubSpec.ECLUB_TYPE)club.aClubType).ToString().ToLowerInvariant(),
            _ => "cards",
        };
    }

    /// <summary>The tables name the popup's large picture; the shelf shows the same heap.</summary>
    static string Heap(string kind, int amount, string? image) =>
        image?.Replace("_popup", "") is { Length: > 0 } named ? named : $"{kind}_{(kind == "gems" ? amount < 100 ? 1 : amount < 1000 ? 2 : 3 : 2)}";

    /// <summary>Goods among others, in a package.</summary>
    public static string Picture(RewardData goods) => goods.aRewardType switch
    {
        REWARD_TYPE.COIN => Heap("coins", goods.aCount, null),
        REWARD_TYPE.GEM => Heap("gems", goods.aCount, null),
        REWARD_TYPE.GOLFBOX => GolfBoxSpecTable.get.GetSpec(goods.aCode)?.GetSpriteName() ?? "bag_1",
        REWARD_TYPE.GOLFBALL => goods.aCode.ToString(),
        REWARD_TYPE.GOLFCLUB => Club(goods.aCode)?.aClubIconName ?? "cards",
        REWARD_TYPE.SHOTGUIDE => "guide",
        _ => "gift",
    };

    /// <inheritdoc cref="Picture(RewardData)"/>
    public static string Amount(RewardData goods) => goods.aRewardType switch
    {
        REWARD_TYPE.COIN or REWARD_TYPE.GEM => Words.Of(goods.aCount),
        REWARD_TYPE.GOLFBOX when goods.aCount == 1 => GolfBoxSpecTable.get.GetSpec(goods.aCode)?.GetBoxName() ?? "",
        _ => $"x{goods.aCount}",
    };

    /// <summary>How many cards and coins a bag holds.</summary>
    public static string Inside(int bag) => GolfBoxSpecTable.get.GetSpec(bag) is { } box ? Words.Of("Offer_SpecialHot_Inside", box.aTotalCardCount, Words.Of(box.aCoinMin)) : "";

    /// <summary>The player's own, or a new one.</summary>
    public static GolfCustomClub? Club(int code) => GameUserData.main.aGolfInven.GetClub(code) ?? GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(code, 1));

    /// <summary>A club or ball that the player never had.</summary>
    public static bool IsNew(RewardData goods) => goods.aRewardType switch
    {
        REWARD_TYPE.GOLFCLUB => GameUserData.main.aGolfInven.GetClub(goods.aCode) == null,
        REWARD_TYPE.GOLFBALL => GameUserData.main.aGolfInven.GetBall(goods.aCode) == null,
        _ => false,
    };

    /// <summary>Tells more about goods: what a bag may hold, how good a club is.</summary>
    public static void Explain(RewardData goods)
    {
        // Taps are dropped while the game is locked, so no popup opens over whatever holds the
        // lock.
        if (GameLock.GetInstance().aIsLock) return;
        if (goods.aRewardType == REWARD_TYPE.GOLFBOX) FrontPopupMgr.ShowBoxInfoNobtnPopup(goods.aCode, Words.Of("Championship_Tab_Rewards"), false, null);
        else if (goods.aRewardType == REWARD_TYPE.GOLFBALL) FrontPopupMgr.ShowShopBallInfoPopup(goods.aCode, null);
        else if (goods.aRewardType == REWARD_TYPE.GOLFCLUB && Club(goods.aCode) is { } club) ClubPopups.Open(club);
    }

    public static string Name(Deal deal) => Name(First(deal));

    /// <summary>What a pack of coins or gems is called; others have no name of their own.</summary>
    public static string PackName(Deal deal) => deal.Kind switch
    {
        DealKind.Coins => Words.Of(ShopGoldSpecTable.get.GetSpec(deal.Id)?.aNameKey ?? ""),
        DealKind.Gems => Words.Of(ShopCashSpecTable.get.GetSpec(deal.Id)?.aNameKey ?? ""),
        _ => "",
    };

    /// <summary>
    /// Balls and clubs carry their count, as in "x5", while a bag shows its name alone and coins or
    /// gems only the amount. A missing ball or club row prints as nothing before the count, because
    /// a null in an interpolated string is empty.
    /// </summary>
    public static string Name(RewardData goods) => goods.aRewardType switch
    {
        REWARD_TYPE.GOLFBOX => GolfBoxSpecTable.get.GetSpec(goods.aCode)?.GetBoxName() ?? "",
        REWARD_TYPE.GOLFBALL => $"{GolfBallSpecTable.get.GetSpec(goods.aCode)?.GetBallNameString()} x{goods.aCount}",
        REWARD_TYPE.GOLFCLUB => $"{GolfClubSpecTable.get.GetSpec(goods.aCode, 1)?.GetClubCategoryString()} x{goods.aCount}",
        REWARD_TYPE.SHOTGUIDE => Words.Of("shoutguide_Text03", Words.Of(goods.aCount)),
        _ => Words.Of(goods.aCount),
    };

    /// <summary>Gifts are green, coins yellow, gems and tickets blue, all else violet.</summary>
    public static string Colour(Deal deal) => deal.IsFree ? "leaf" : First(deal).aRewardType switch
    {
        REWARD_TYPE.COIN => "sun", REWARD_TYPE.GEM or REWARD_TYPE.SHOTGUIDE => "sky", _ => "violet",
    };

    /// <summary>
    /// The switch picks only the key and Words.Of turns it into text. Clubs have no arm of their
    /// own: they get Shop_Title_Clubs through the default, as does any type not listed.
    /// </summary>
    public static string Title(Deal deal) => Words.Of(First(deal).aRewardType switch
    {
        REWARD_TYPE.COIN => "Common_Coin", REWARD_TYPE.GEM => "Common_Gem", REWARD_TYPE.GOLFBOX => "Chest_Name_Title", REWARD_TYPE.GOLFBALL => "GolfBags_Tab_Balls",
        REWARD_TYPE.SHOTGUIDE => "shot_guide_Item_name", _ => "Shop_Title_Clubs",
    });

    /// <summary>A lower price, or more for the same.</summary>
    public static string Badge(Deal deal) => deal.Kind switch
    {
        DealKind.Daily when ShopSpecialSpecTable.get.GetSpec(deal.Id) is { aDiscount: > 0 } row => $"-{row.aDiscount}%",
        DealKind.DailyClub when ShopSpecialClubSpecTable.get.GetSpec(deal.Id) is { aDiscount: > 0 } row => $"-{row.aDiscount}%",
        DealKind.Offer when ShopSpecialOffersSpecTable.get.GetSpec(deal.Id) is { aDiscountCount: > 0 } row => row.aDiscountType == cLowerPrice ? $"-{row.aDiscountCount}%" : $"X{row.aDiscountCount}",
        DealKind.CoinDeal when ShopSpecialGoldSpecTable.get.GetSpec(deal.Id) is { aDiscount: > 1 } row => $"X{row.aDiscount}",
        DealKind.CoinOffer when ShopSpecialGoldOfferSpecTable.get.GetSpec(deal.Id) is { aDiscountCount: > 0 } row => $"-{row.aDiscountCount}%",
        DealKind.Coins when ShopGoldSpecTable.get.GetSpec(deal.Id) is { aDiscount: > 0 } row => $"+{row.aDiscount}%",
        _ => "",
    };
}
