namespace TeeSurge.Server;

/// <summary>Who gets which offer. All of it follows from the player, the day and the clock when he asks.</summary>
public sealed partial class Shop
{
    internal const int PackageType = 10;
    /// <summary>So many in a row bring the great clubs.</summary>
    internal const int FewDefeats = 3, ManyDefeats = 5;
    const int EventType = 1, TourType = 3, StartPackage = 1101, StartPackageAfter = 5;
    /// <summary>Three small packages of the day take turns, and two large ones.</summary>
    const int FirstSmall = 1201, Smalls = 3, FirstLarge = 1204, Larges = 2;
    const int FirstTour = 2, TourWithoutSmall = 3, Week = 7, LimitedDays = 4, LimitedGoods = 3, BagsOfATour = 100;
    /// <summary>Between two offers that come up by themselves a golfer plays some matches.</summary>
    static readonly TimeSpan quiet = TimeSpan.FromMinutes(15);
    static readonly DateTime firstDay = new(2020, 1, 1);
    /// <summary>One club, two, or three.</summary>
    static readonly int[] hotTypes = [1, 3, 4];
    static readonly int[][] choices = [[11, 12, 13], [21, 22, 23, 24, 25, 26, 27]];

    int Today => Math.Max(0, (Now.Date - firstDay).Days);

    public override void MatchEnded(Player me, MatchReport report)
    {
        if (!report.IsSolo && me.Matches == StartPackageAfter) Offer(me, StartPackage);
    }

    void Offer(Player me, int id, bool isNews = true)
    {
        if (me.Shop.Offers.Exists(old => old.aSpecialOfferID == id) || ShopSpecialOffersSpecTable.get.GetSpec(id) is not { } row) return;
        var champs = row.aType == EventType ? Championship.Event(me) : null;
        me.Shop.Offers.Add(new()
        {
            aEventID = champs?.aEventIdx ?? 0, aEventUID = champs?.aEventUid ?? 0,
            aGsn = me.Gsn, aSpecialOfferID = id, aType = row.aType, aTypeCheck = row.aTypeCheck, aShard = row.aShard, aGolfBagID = Math.Min(row.aGolfBagMin + BagsOfATour * (row.aType == EventType ? me.HighestTour - 1 : 0), row.aGolfBagMax),
            aOfferDate = row.aType == EventType ? Now.Date : Now, aActiveTime = row.aActiveTime, aActive = 1, aState = (int)(isNews ? eSHOP_OFFER_STATE.NOW_OFFER : eSHOP_OFFER_STATE.OFFER),
        });
    }

    /// <summary>Makes what is due.</summary>
    void Renew(Player me, bool isEntry)
    {
        Day(me);
        var (shop, tour, everything) = (me.Shop, me.HighestTour, World.Settings.Everything);
        shop.Limited.RemoveAll(term => term.aTermUid != Term.aUid);
        if (everything) Offer(me, StartPackage);
        if (tour < FirstTour) return;
        foreach (var row in ShopSpecialOffersSpecTable.get.aSpecs.Values)
            if (row.aType == TourType && row.aTypeCheck == tour && (row.aShard == 0 || tour != TourWithoutSmall)) Offer(me, row.aSpecialOffersID, row.aShard == 0);
        if (!shop.Offers.Exists(offer => offer.aType == EventType))
        {
            Offer(me, FirstSmall + Today % Smalls);
            Offer(me, FirstLarge + Today % Larges);
        }
        shop.Gold ??= new() { aGsn = me.Gsn, aSpecialGoldId = tour, aOfferDate = Now.Date, aState = (int)ShopDataSpecialGoldData.eSHOPSPECIALGOLD.CAN_BUY };
        if (IsLimitedTime && shop.Limited.Count == 0) shop.Limited.Add(new() { aGsn = me.Gsn, aTermUid = Term.aUid, aActive = 1, aState = (int)eSHOP_OFFER_STATE.NOW_OFFER });
        if (!isEntry || shop.Hot.Exists(hot => IsToday(hot.aOfferDate)) || !everything && Today % 2 != 0) return;
        var type = hotTypes[Today / 2 % hotTypes.Length];
        if (ShopSpecialHotSpecTable.get.aSpecs.Values.Where(row => row.aHotType == type && row.aHotOfferId % 100 <= tour + 1 && !IsComplete(me, row)).MaxBy(row => row.aHotOfferId) is { } club)
            shop.Hot = [new()
            {
                aGsn = me.Gsn, aHotOfferId = club.aHotOfferId, aHotType = club.aHotType, aGolfBagID = club.aGolfBagId, aOfferDate = Now,
                aActiveTime = club.aActiveTime, aActive = 1, aState = (int)eSHOP_OFFER_STATE.NOW_OFFER,
            }];
    }

    /// <summary>None of its clubs needs more cards.</summary>
    static bool IsComplete(Player me, ShopSpecialHotSpec? clubs) => clubs != null && Array.TrueForAll([clubs.aClubId1, clubs.aClubId2, clubs.aClubId3], code => code == 0 || IsComplete(me, code));

    /// <summary>The first day of the calendar was a Wednesday; limited goods are there from Thursday to Sunday.</summary>
    bool IsLimitedTime => World.Settings.Everything || (Today + Week - 1) % Week < LimitedDays;

    /// <summary>What this week's end sells to everybody; the goods themselves follow from the tour.</summary>
    ShopDataSpecialLimtitedTerm Term
    {
        get
        {
            var week = (Today - 1) / Week;
            var start = firstDay.AddDays(week * Week + 1);
            return new() { aUid = week + 1, aStartDate = start, aEndDate = start.AddDays(World.Settings.Everything ? Week : LimitedDays), aNeedTour = FirstTour };
        }
    }

    ShopDataSpecialLimtitedTerm TermOf(Player me)
    {
        var term = Term;
        int[] goods = term.aUid % 2 == 0 ? choices[term.aUid / 2 % choices.Length] : [me.HighestTour switch { < 4 => 1, < 6 => 2, < 8 => 3, _ => 4 }];
        (term.aSelect, term.aPayLimitCount) = (goods.Length, goods.Length == 1 ? LimitedGoods : 1);
        for (var i = 0; i < goods.Length; i++) term.aGoodsUids[i] = goods[i];
        return term;
    }

    /// <summary>What is open now. At most one offer is new, only when the player enters the lobby, not soon after the last one, nor beside the great clubs.</summary>
    ShopData Offers(Player me, bool isEntry = false)
    {
        Renew(me, isEntry);
        LeaveOutComplete(me);
        var (shop, data, isTold) = (me.Shop, ShopData.Empty(), me.LostInRow is FewDefeats or ManyDefeats);
        data.aShopClubCardData = new([.. shop.Cards], shop.Renewals);
        data.aShopSPData = new() { aSPs = [.. shop.Slots] };
        if (shop.Gold is { } gold) data.aShopSpecialGoldData!.aShopSpecialGolds.Add(gold);
        foreach (var offer in shop.Offers.Where(offer => offer.aType == PackageType)) Add(offer, data.aShopSpecialPackageData!);
        // Of a tour's two packages the bought one stays, asleep, as long as the other can be bought.
        var tour = shop.Offers.FindAll(offer => offer.aType == TourType && offer.aTypeCheck == me.HighestTour);
        if (tour.Exists(IsOpen))
            foreach (var offer in tour.Where(offer => offer.aEndDate > Now)) Add(offer, offer.aShard == 0 ? data.aShopSpecialOffersTourData! : data.aShopSpecialOffersTourLowData!, true);
        foreach (var hot in shop.Hot.Where(hot => hot.aState != (int)eSHOP_OFFER_STATE.DONE && hot.aEndDate > Now && !IsComplete(me, ShopSpecialHotSpecTable.get.GetSpec(hot.aHotOfferId))))
        {
            var shown = Copy(hot);
            shown.aState = Tell(hot.aState);
            data.aShopSpecialHotData!.aSpecialOffers.Add(shown);
        }
        if (IsLimitedTime && TermOf(me) is var term && shop.Limited.Find(limited => limited.aTermUid == term.aUid && limited.aPayCount < term.aPayLimitCount) is { } open)
        {
            var shown = Copy(open);
            shown.aState = Tell(open.aState);
            data.aShopSpecialOffersLimitedData!.aShopLimitedTimeOffers.Add(shown);
            data.aShopLimitedTimeOffersTermData!.aShopLimitedTimeOffersTerm.Add(term);
        }
        foreach (var offer in shop.Offers.Where(offer => offer.aType == EventType)) Add(offer, data.aShopSpecialOffersData!);
        return data;

        void Add(ShopDataSpecialOffer offer, ShopOffers group, bool isAlsoBought = false)
        {
            if (!isAlsoBought && !IsOpen(offer)) return;
            var shown = Copy(offer);
            shown.aState = Tell(offer.aState, offer.aType == TourType);
            group.aSpecialOffers.Add(shown);
        }

        // A tour's own offer comes up when the tour opens.
        int Tell(int state, bool isOfTour = false)
        {
            if (state != (int)eSHOP_OFFER_STATE.NOW_OFFER || World.Settings.Everything) return state;
            if (!isEntry || isTold || !isOfTour && Now < shop.Seen + quiet && !IsAhead(shop.Seen)) return (int)eSHOP_OFFER_STATE.OFFER;
            isTold = true;
            shop.Told = Now;
            return state;
        }
    }

    /// <summary>An offer is new until the player has seen it announced.</summary>
    void TakeShown(Player me, string mark)
    {
        const int isNew = (int)eSHOP_OFFER_STATE.NOW_OFFER, isKnown = (int)eSHOP_OFFER_STATE.OFFER;
        if (World.Settings.Everything) return;
        var shop = me.Shop;
        if (shop.Offers.Find(offer => offer.aState == isNew && offer.aMark == mark) is { } package) package.aState = isKnown;
        else if (shop.Hot.Find(hot => hot.aState == isNew && hot.aMark == mark) is { } club) club.aState = isKnown;
        else if (shop.Limited.Find(limited => limited.aState == isNew && limited.aMark == mark) is { } goods) goods.aState = isKnown;
        else return;
        shop.Seen = shop.Told;
    }

    bool IsOpen(ShopDataSpecialOffer offer) => offer.aState != (int)eSHOP_OFFER_STATE.DONE && offer.aEndDate > Now;

    /// <summary>Replies are written after the action, when the player's own record has gone on.</summary>
    internal static T Copy<T>(T record) where T : class, new() => Wire.Read<T>(Json.Parse(Json.Text(Wire.Out(record))));
}
