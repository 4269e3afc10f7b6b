/*
 * Follows the shop's offers, daily goods and packages over simulated days and weeks. Enter stands
 * for coming into the lobby, where at most one offer has the state NOW_OFFER, while
 * HttpPacketShopData only looks into the shop. The client's part is to send back the Mark of the
 * offer it showed last, and the loops here carry it from entry to entry in the variable shown.
 * Reach opens a tour, All brings the differently shaped offer lists into one form, and moving mNow
 * does the rest.
 */
namespace TeeSurge.Tests;

public sealed class OfferTests : LocalWorld
{
    /// <summary>
    /// The new entry replaces one that is already there, so reaching a tour twice starts it afresh.
    /// </summary>
    void Reach(int tour) => Do(() => Me.Tours.aUserTourDic[tour] = new());

    ShopData Enter(string shown = "") => Ask(new HttpPacketLobbyInfo { vWantLobbyLogin = 1, vShownOffer = shown })!.vShopData!;

    /// <summary>
    /// Missing lists count as empty. A limited offer carries no end of its own: it is looked up
    /// through its aTermUid in the shop's term data, which must therefore hold that term.
    /// </summary>
    static IEnumerable<(string Kind, int Id, int State, DateTime End, string Mark)> All(ShopData shop) =>
    [
        .. (shop.aShopSpecialPackageData?.aSpecialOffers ?? []).Select(offer => ("start", offer.aSpecialOfferID, offer.aState, offer.aEndDate, offer.aMark)),
        .. (shop.aShopSpecialOffersTourData?.aSpecialOffers ?? []).Select(offer => ("tour", offer.aSpecialOfferID, offer.aState, offer.aEndDate, offer.aMark)),
        .. (shop.aShopSpecialOffersTourLowData?.aSpecialOffers ?? []).Select(offer => ("small", offer.aSpecialOfferID, offer.aState, offer.aEndDate, offer.aMark)),
        .. (shop.aShopSpecialHotData?.aSpecialOffers ?? []).Select(offer => ("hot", offer.aHotOfferId, offer.aState, offer.aEndDate, offer.aMark)),
        .. (shop.aShopSpecialOffersLimitedData?.aShopLimitedTimeOffers ?? []).Select(offer => ("limited", offer.aTermUid, offer.aState, shop.aShopLimitedTimeOffersTermData!.GetLimitedTimeOfferTerm(offer.aTermUid)!.aEndDate, offer.aMark)),
        .. (shop.aShopSpecialOffersData?.aSpecialOffers ?? []).Select(offer => ("event", offer.aSpecialOfferID, offer.aState, offer.aEndDate, offer.aMark)),
    ];

    /// <summary>Each offer is announced until it was shown, one at an entry, and never after its end; the shop has all of them meanwhile.</summary>
    [Fact]
    public void OneNoveltyAtATime()
    {
        Begin();
        Assert.Empty(All(Enter()));
        Reach(5);
        // The end belongs to the key, so the same offer may be announced again in a later run, but
        // not twice in one.
        HashSet<(string, int, DateTime)> told = [];
        HashSet<string> kinds = [];
        var shown = "";
        // Steps of five hours don't divide a day, so the 68 entries fall on changing hours.
        for (var hour = 0; hour < 14 * 24; hour += 5)
        {
            var offers = All(Enter(shown)).ToList();
            Assert.All(offers, offer => Assert.True(offer.End > mNow, $"{offer} at {mNow}"));
            var news = offers.FindAll(offer => offer.State == (int)eSHOP_OFFER_STATE.NOW_OFFER);
            Assert.True(news.Count <= 1, string.Join(" and ", news));
            // After a rematch, say, nobody has seen that answer.
            Assert.Equal(news, All(Enter(shown)).Where(offer => offer.State == (int)eSHOP_OFFER_STATE.NOW_OFFER));
            // Only now does the server learn, with the next Enter, that the offer was seen. Until
            // then the same question has to get the same answer, which the second Enter above
            // checks.
            if (news is [var seen]) shown = seen.Mark;
            foreach (var offer in news) Assert.True(told.Add((offer.Kind, offer.Id, offer.End)), $"{offer} came twice");
            // Whoever only looks into the shop is told nothing.
            Assert.DoesNotContain(All(Ask(new HttpPacketShopData())!.vShopData!), offer => offer.State == (int)eSHOP_OFFER_STATE.NOW_OFFER);
            kinds.UnionWith(offers.Select(offer => offer.Kind));
            mNow = mNow.AddHours(5);
        }
        // All kinds but "start" must have turned up, or the checks in the loop would have proved
        // less than they seem to.
        Assert.Equal(["event", "hot", "limited", "small", "tour"], kinds.Order());
        Assert.Single(told, offer => offer.Item1 == "tour");
        // Ids are grouped by their hundreds: 101 and 105 would count as one, 101 and 201 as two.
        Assert.Equal(3, told.Where(offer => offer.Item1 == "hot").Select(offer => offer.Item2 / 100).Distinct().Count());
    }

    /// <summary>The battery of its clock is empty.</summary>
    [Fact]
    public void AMachineOfTheYear2001HasALobby()
    {
        for (mNow = new(2001, 1, 1, 12, 0, 0, DateTimeKind.Utc); mNow.Year == 2001; mNow = mNow.AddDays(5))
        {
            // A golfer with a name of his own for each of the 73 dates, so no offer is left from
            // the date before. There is nothing to compare: the test fails if a request throws or
            // gets no reply.
            Begin(name: $"{mNow}");
            Reach(3);
            Enter();
        }
    }

    /// <summary>Who comes back from match after match isn't met by an offer each time; a new tour has its own at once.</summary>
    [Fact]
    public void AnOfferIsFollowedBySomeMatchesInPeace()
    {
        Begin();
        Reach(2);
        List<(int Minute, string Kind)> told = [];
        var shown = "";
        for (var minute = 0; minute < 60; minute += 4, mNow = mNow.AddMinutes(4))
        {
            if (minute == 8) Reach(3);
            // Without a match FirstOrDefault gives a default tuple, whose Kind is null; that is
            // how an entry without news is told from one with news.
            if (All(Enter(shown)).FirstOrDefault(offer => offer.State == (int)eSHOP_OFFER_STATE.NOW_OFFER) is not { Kind: not null } news) continue;
            told.Add((minute, news.Kind));
            shown = news.Mark;
        }
        // Nothing came at minute 4, yet the tour reached at minute 8 didn't have to wait.
        Assert.Equal([(0, "tour"), (8, "tour")], told[..2]);
        Assert.True(told.Count >= 4, string.Join(" ", told));
        // Pairs each offer from the third on with the one before it. As entries are four minutes
        // apart, a gap of at least 15 means 16 or more: after minute 8 the next can come at 24.
        Assert.All(told.Skip(2).Zip(told.Skip(1)), pair => Assert.True(pair.First.Minute - pair.Second.Minute >= 15, string.Join(" ", told)));
    }

    /// <summary>After three defeats in a row the game offers a great club; what is new waits for the next entry.</summary>
    [Fact]
    public void NothingNewComesBesideTheGreatClubs()
    {
        Begin();
        Reach(5);
        Do(() => Me.LostInRow = 3);
        Assert.DoesNotContain(All(Enter()), offer => offer.State == (int)eSHOP_OFFER_STATE.NOW_OFFER);
        // Only the count of exactly 3 holds the news back; a fourth defeat lets it through.
        Do(() => Me.LostInRow = 4);
        Assert.Single(All(Enter()), offer => offer.State == (int)eSHOP_OFFER_STATE.NOW_OFFER);
    }

    /// <summary>The bought package of a tour sleeps beside the other one, and both leave together.</summary>
    [Fact]
    public void ABoughtPackageStaysUntilTheOtherIsBought()
    {
        Begin();
        Reach(5);
        Enter();
        // Pairs of id and state: 2 is on sale, 3 is bought while the other package is still to be
        // had.
        Assert.Equal([(3005, 2), (3105, 2)], Tour());
        Buy(3005);
        Assert.Equal([(3005, 3), (3105, 2)], Tour());
        Buy(3105);
        Assert.Empty(Tour());

        IEnumerable<(int, int)> Tour() => All(Ask(new HttpPacketShopData())!.vShopData!).Where(offer => offer.Kind is "tour" or "small").Select(offer => (offer.Id, offer.State));
        void Buy(int id)
        {
            // The product in the token must be the one of this deal, and the transaction takes the
            // offer's id so that the two purchases differ.
            var deal = Deal.Of(DealKind.Offer, id)!;
            Assert.NotNull(Ask(new HttpPacketBuyShopSpecialOffer { vOfferId = id, vPurchase = new() { vTransactionId = $"{id}", vPurchaseToken = deal.Product + ":1", vUserPayload = $"{id},0,0" } }));
        }
    }

    [Fact]
    public void CoinsOfTheDayAreSoldOnceADay()
    {
        Begin();
        Reach(5);
        Do(() => Me.Info.aGems!.aGems = 1000);
        HttpPacketBuyShopSpecialGold? Buy(int id = 5) => Ask(new HttpPacketBuyShopSpecialGold { vOfferId = id });
        Assert.Null(Buy(9));
        // The offer costs 30 gems: 1000 - 30 = 970, and 940 after the next day's purchase. The
        // refused attempts before and between them took nothing.
        Assert.Equal(970, Buy()!.vGems!.aTotal);
        Assert.Null(Buy());
        mNow = mNow.AddDays(1);
        Assert.Equal(940, Buy()!.vGems!.aTotal);
    }

    /// <summary>Who has every card of every club is sold none, also when the last one came at noon; who lacks one is.</summary>
    [Fact]
    public void NoCardsAreSoldThatNobodyNeeds()
    {
        Begin();
        Reach(9);
        var clubs = GolfClubSpecTable.get.aSpecs.Values.Where(club => club is { aLevel: 1, aTour: > 0 }).Select(club => club.aCode).ToList();
        List<int> Sold()
        {
            var shop = Ask(new HttpPacketShopData())!.vShopData!;
            // The number of slots stays six even when no club can be sold, so other goods have to
            // fill them.
            Assert.Equal(6, shop.aShopSPData!.aSPs.Count);
            return [.. shop.aShopClubCardData!.aClubCards.Select(card => card.aCode), .. shop.aShopSPData.aSPs.Select(slot => slot.aDeal!.Gives[0]).Where(goods => goods.aRewardType == REWARD_TYPE.GOLFCLUB).Select(goods => goods.aCode)];
        }
        void Own(int code, int lacking) => Do(() =>
        {
            // The cards for levels 2 to 10 together; a level without a spec adds nothing. With
            // lacking 0 the golfer could raise the club to the top, with 1 he is a single card
            // short.
            var needed = Enumerable.Range(2, 9).Sum(level => GolfClubSpecTable.get.GetSpec(code, level)?.aCardCost ?? 0);
            Me.Clubs.aClubDic[code] = new(code, 1, 0) { aCards = needed - lacking };
        });
        HashSet<int> before = [], after = [];
        for (var day = 0; day < 40; day++, mNow = mNow.AddDays(1)) before.UnionWith(Sold());
        // Shows that 40 days are enough to meet even the rarest grade, so the empty lists below
        // aren't mere chance.
        Assert.Contains(before, code => GolfClubSpecTable.get.GetSpec(code, 1)!.aGrade == CLUB_GRADE.LEGEND);
        foreach (var code in clubs) Own(code, 0);
        Assert.Empty(Sold());
        for (var day = 0; day < 6; day++, mNow = mNow.AddDays(1)) Assert.DoesNotContain(All(Enter()), offer => offer.Kind == "hot");
        // One missing card of one club is enough to bring that club back, and no other.
        Own(1409, 1);
        for (var day = 0; day < 40; day++, mNow = mNow.AddDays(1)) after.UnionWith(Sold());
        Assert.Equal([1409], after);
    }

    /// <summary>The paid package runs out unsold; on the eighth day the free one waits for twenty more trophies, and then gives seven gifts in seven days.</summary>
    [Fact]
    public void TheFreePackageFollowsThePaidOne()
    {
        Begin();
        Do(() =>
        {
            Me.Accum.aTotalTrophies = 100;
            Me.Shop.Offers.Add(new() { aSpecialOfferID = 1101, aType = 10, aTypeCheck = 1, aOfferDate = mNow, aActiveTime = 72, aState = 2 });
        });
        HttpPacketLobbyInfo Lobby() => Ask(new HttpPacketLobbyInfo { vWantLobbyLogin = 1 })!;
        Assert.Empty(Lobby().vUserDailyReward!);
        mNow = mNow.AddDays(6);
        Assert.Empty(Lobby().vUserDailyReward!);
        mNow = mNow.AddDays(1);
        // Day 1 with status 0: the package is there but waits for its trophies. Seven days have
        // passed since the offer's date.
        Assert.Equal((1, 0), State());
        // The mark is set from the trophies at that time: 100 + 20 = 120.
        Assert.Equal(120, Lobby().dailyRewardEvent!.max_trophy);
        Assert.Null(Ask(new HttpPacketDailyReward { vAssetId = 2 }));
        Do(() => Me.Accum.aTotalTrophies = 120);
        for (var day = 1; day <= 7; day++)
        {
            // Status 2 means that the gift can be taken. The second request on the same day is
            // refused, and the next day counts one further.
            Assert.Equal((day, 2), State());
            Assert.NotNull(Ask(new HttpPacketDailyReward { vAssetId = 2 }));
            Assert.Null(Ask(new HttpPacketDailyReward { vAssetId = 2 }));
            mNow = mNow.AddDays(1);
        }
        Assert.Empty(Lobby().vUserDailyReward!);
        // A package that was emptied doesn't begin again later.
        mNow = mNow.AddDays(9);
        Assert.Empty(Lobby().vUserDailyReward!);

        (int, int) State() => Lobby().vUserDailyReward!.Single() is var package ? (package.aLoginDay, package.aStatus) : default;
    }
}
