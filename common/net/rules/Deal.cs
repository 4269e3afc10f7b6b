namespace TeeSurge;

public enum DealKind { Gems, Coins, Bag, Ball, ShotGuide, Daily, DailyClub, Offer, Hot, Limited, CoinDeal, CoinOffer, Package, Pass, Training, Rental, Attempts }

/// <summary>Something the shop sells: what it costs and gives. The button and the server's bill both come from here.</summary>
/// <param name="Id">The row's number; for attempts see <see cref="AttemptsId"/>.</param>
/// <param name="Gems">The price in gems; 0 for what is free or costs money.</param>
/// <param name="Product">The store's product; empty for what costs no money.</param>
/// <param name="Gives">What goes into the purse, the bag or the box show. Passes, places and attempts are booked by their subjects.</param>
public sealed record Deal(DealKind Kind, int Id, int Gems, string Product, double Dollars, RewardData[] Gives)
{
    const int cGoodBag = 3, cRoyalBag = 5, cPaysInStore = 2, cTrainingSlot = 2, cPremium = 4, cPremiumPlus = 5;
    const int cGames = 100, cRows = 10, cEvent = 1;

    public enum Game { LongDrive, Putt, SpecialShot }

    public int Won { get; init; }
    public int Yen { get; init; }
    /// <summary>Which attempts it brings, and how many.</summary>
    public (Game Game, int Count) Attempts { get; init; }

    public bool IsFree => Gems == 0 && Product == "";
    public bool IsForMoney => Product != "";

    /// <summary>"Free", "1,200", or the store's price.</summary>
    public string aPriceText => IsFree ? Words.Of("Title_Free")
        : !IsForMoney ? Words.Of(Gems)
        : Won > 0 ? StringBuilderUtil.get.GetStorePrice(Product, Dollars, Won, Yen) : StorePrice.InDollars(Product, Dollars);

    /// <summary>The face of the button that buys it, in every place.</summary>
    public string aButton => Gems > 0 ? "button_violet" : "button_leaf";

    /// <summary>The grade of the bag that it is or brings; packages without one open like a good bag.</summary>
    public int Grade => Array.Find(Gives, given => given.aRewardType == REWARD_TYPE.GOLFBOX) is { } bag && GolfBoxSpecTable.get.GetSpec(bag.aCode) is { } box
        ? box.aBoxRating
        : Kind == DealKind.Rental ? cRoyalBag : cGoodBag;

    /// <summary>What a purchase also brings the buyer's clan; packages of events have one for each offer.</summary>
    public ShopClanBonusSpec? ClanBonus => IsForMoney ? ShopClanBonusSpecTable.get.GetSpec(Product, Kind == DealKind.Offer && ShopSpecialOffersSpecTable.get.GetSpec(Id) is { aType: cEvent } ? Id : 0) : null;

    /// <summary>The offer's own bag takes the place of its row's.</summary>
    public Deal WithBag(int bag) => bag <= 0 ? this : this with
    {
        Gives = Array.ConvertAll(Gives, given => given.aRewardType == REWARD_TYPE.GOLFBOX ? new(REWARD_TYPE.GOLFBOX, bag, given.aCount) : given),
    };

    /// <summary>Attempts are sold one by one or as a set.</summary>
    public static int AttemptsId(Game game, int row, bool isSet) => (int)game * cGames + row * cRows + (isSet ? 2 : 1);

    /// <summary>The row of the kind's table.</summary>
    public static Deal? Of(DealKind kind, int id) => All(kind).FirstOrDefault(deal => deal.Id == id);

    /// <summary>What a receipt was for. Where several rows share a product, the payload names the row.</summary>
    public static Deal? OfProduct(string product, string? payload = "")
    {
        if (product == "") return null;
        Deal? first = null;
        foreach (var kind in Enum.GetValues<DealKind>())
            foreach (var deal in All(kind))
            {
                if (deal.Product != product) continue;
                if (PayloadId(kind, payload) == deal.Id) return deal;
                first ??= deal;
            }
        return first;
    }

    /// <summary>Most payloads begin with the row; limited offers name their term first.</summary>
    static int PayloadId(DealKind kind, string? payload)
    {
        var parts = (payload ?? "").Split(',');
        return int.TryParse(parts.ElementAtOrDefault(kind == DealKind.Limited ? 1 : 0), out var id) ? id : 0;
    }

    public static IEnumerable<Deal> All(DealKind kind) => kind switch
    {
        DealKind.Gems => ShopCashSpecTable.get.aSpecs.Values.Select(row => Money(kind, row.aCashID, row.GetStoreID(), row.aPriceTier, row.aPriceTier_KRW, row.aPriceTier_JPY, Goods(REWARD_TYPE.GEM, 0, row.aGetCash))),
        DealKind.Coins => ShopGoldSpecTable.get.aSpecs.Values.Select(row => ForGems(kind, row.aGoldID, row.aPriceCash, Goods(REWARD_TYPE.COIN, 0, row.aGetGold))),
        DealKind.Bag => ShopGolfBagSpecTable.get.aSpecs.Values.Select(row => row.aPriceTier > 0
            ? Money(kind, row.aShopBoxID, row.GetStoreID(), Math.Round(row.aPriceTier, 2), 0, 0, Goods(REWARD_TYPE.GOLFBOX, row.aItemBoxID, 1))
            : ForGems(kind, row.aShopBoxID, row.aGetPrice, Goods(REWARD_TYPE.GOLFBOX, row.aItemBoxID, 1))),
        DealKind.Ball => ShopGolfBallSpecTable.get.aSpecs.Values.Select(row => ForGems(kind, row.aShopGolfBall_ID, row.aGetPrice, Goods(REWARD_TYPE.GOLFBALL, row.aBall_ID, row.aBallCount))),
        DealKind.ShotGuide => ShopShotGuideSpecTable.get.aSpecs.Values.Select(row => ForGems(kind, row.aID, row.aPriceCash, Goods(REWARD_TYPE.SHOTGUIDE, 0, row.aGetcount))),
        DealKind.Daily => ShopSpecialSpecTable.get.aSpecs.Values.Select(row => row.aPayType == cPaysInStore
            ? Money(kind, row.aID, row.GetStoreID(), row.aPriceTier, row.aPriceTier_kr, row.aPriceTier_jp, Goods(row.aItemType, row.aItemCode, row.aItemCount))
            : ForGems(kind, row.aID, row.aPrice, Goods(row.aItemType, row.aItemCode, row.aItemCount))),
        DealKind.DailyClub => ShopSpecialClubSpecTable.get.aSpecs.Values.Select(row => ForGems(kind, row.aID, row.aPrice, Goods(REWARD_TYPE.GOLFCLUB, row.aClubCode, row.aItemCount))),
        DealKind.Offer => ShopSpecialOffersSpecTable.get.aSpecs.Values.Select(row => Money(kind, row.aSpecialOffersID, row.GetStoreID(), row.aPriceTier, row.aPriceTier_kr, row.aPriceTier_jp,
            Goods(row.aItemType1, row.aItemId1, row.aItemCount1), Goods(row.aItemType2, row.aItemId2, row.aItemCount2),
            Goods(row.aItemType3, row.aItemId3, row.aItemCount3), Goods(row.aItemType4, row.aItemId4, row.aItemCount4))),
        DealKind.Hot => ShopSpecialHotSpecTable.get.aSpecs.Values.Select(row => Money(kind, row.aHotOfferId, row.GetStoreID(), row.aPriceTier, row.aPriceTier_kr, row.aPriceTier_jp, Goods(REWARD_TYPE.GOLFBOX, row.aGolfBagId, 1))),
        DealKind.Limited => ShopLimitedTimeOfferGoodsSpecTable.get.aSpecs.Values.Select(row => Money(kind, row.aUid, row.GetStoreID(), row.aPriceTier, row.aPriceTier_kr, row.aPriceTier_jp,
            Goods(row.aItemType1, row.aItemCode1, row.aItemCount1), Goods(row.aItemType2, row.aItemCode2, row.aItemCount2), Goods(row.aItemType3, row.aItemCode3, row.aItemCount3))),
        DealKind.CoinDeal => ShopSpecialGoldSpecTable.get.aSpecs.Values.Select(row => ForGems(kind, row.aSpecialGoldID, row.aGetPrice, Goods(REWARD_TYPE.COIN, 0, row.aGetGold))),
        DealKind.CoinOffer => ShopSpecialGoldOfferSpecTable.get.aSpecs.Values.Select(row => Money(kind, row.aSpecialGoldID, row.GetStoreID(), row.aPriceTier, row.aPriceTier_KRW, row.aPriceTier_JPY,
            Goods(REWARD_TYPE.COIN, 0, row.aGetGold), Goods(row.aItemType, row.aItemID, row.aItemCount))),
        DealKind.Package or DealKind.Training => CashPackageSpecTable.get.aSpecs.Values.Where(row => (row.aID is cTrainingSlot or cPremium or cPremiumPlus) == (kind == DealKind.Training))
            .Select(row => Money(kind, row.aID, row.GetStoreID(), row.aPriceTier, row.aPriceTier_KRW, row.aPriceTier_JPY, Goods(row.aItemType1, row.aItemCode1, row.aItemCount1))),
        DealKind.Pass => PassSpecTable.get.aSpecs.Values.Where(row => row.GetStoreID() != "").Select(row => Money(kind, row.aID, row.GetStoreID(), row.aPriceTier, row.aPriceTier_KRW, row.aPriceTier_JPY)),
        DealKind.Rental => ExperienceOfferSpecTable.get.aSpecs.Values.Select(row => Money(kind, row.UID, row.GetStoreID(), row.priceTier, row.priceTierKRW, row.priceTierJPY, Goods(row.itemType, row.itemCode, row.itemCount))),
        DealKind.Attempts => Packs(Game.LongDrive, LongDriverInAppMetaTable.get.aSpecs.Values).Concat(Packs(Game.Putt, PuttInAppMetaTable.get.aSpecs.Values)).Concat(
            SpecialShotInAppMetaTable.get.aSpecs.Values.SelectMany(row => (Deal[])
            [
                Pack(Game.SpecialShot, row.aID, false, row.aSingleShotAmount, row.GetSingleStoreID(), row.aSinglePriceTier),
                Pack(Game.SpecialShot, row.aID, true, row.aSetShotAmount, row.GetSetStoreID(), row.aSetPriceTier),
            ])),
        _ => [],
    };

    static IEnumerable<Deal> Packs(Game game, IEnumerable<ShotPackSpec> rows) => rows.SelectMany(row => (Deal[])
    [
        Pack(game, row.aID, false, row.aSingleShotAmount, row.GetSingleStoreID(), row.aSinglePriceTier, row.aSinglePriceTierKRW, row.aSinglePriceTierJPY),
        Pack(game, row.aID, true, row.aSetShotAmount, row.GetSetStoreID(), row.aSetPriceTier, row.aSetPriceTierKRW, row.aSetPriceTierJPY),
    ]);

    static Deal Pack(Game game, int row, bool isSet, int count, string product, double dollars, double won = 0, double yen = 0) =>
        Money(DealKind.Attempts, AttemptsId(game, row, isSet), product, dollars, won, yen) with { Attempts = (game, count) };

    static Deal ForGems(DealKind kind, int id, int gems, RewardData goods) => new(kind, id, gems, "", 0, [goods]);

    static Deal Money(DealKind kind, int id, string product, double dollars, double won, double yen, params RewardData[] goods) =>
        new(kind, id, 0, product, dollars, Array.FindAll(goods, given => given.aRewardType != REWARD_TYPE.NONE && given.aCount > 0)) { Won = (int)won, Yen = (int)yen };

    static RewardData Goods(int type, int code, int count) => new((REWARD_TYPE)type, code, count);
    static RewardData Goods(REWARD_TYPE type, int code, int count) => new(type, code, count);
}
