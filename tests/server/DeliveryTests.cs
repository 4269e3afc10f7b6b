/*
 * Buys the products that cost money in two ways, by their own request and by the bare receipt, and
 * checks that both golfers end up with the same goods. sSold lists the deals, Receipt and Request
 * turn a deal into what the game sends, and Possessions sums up what a golfer holds before and
 * after. The main test gathers most complaints in a list and fails with all of them at the end.
 * Further tests cover receipts that name no transaction or no real product, and the gift that a
 * purchase brings to the clan.
 */
namespace TeeSurge.Tests;

/// <summary>Each product of the store, bought as the game does it, and delivered after the answer got lost.</summary>
public sealed class DeliveryTests : IClassFixture<ServerFixture>
{
    const int cSeason = 6;

    readonly ServerFixture server;

    /// <summary>
    /// xUnit makes a new instance for each test, but the list of deals is static: the first
    /// instance builds it and later ones find it ready.
    /// </summary>
    public DeliveryTests(ServerFixture server)
    {
        this.server = server;
        TestTables.Share();
        _ = sSold.Value;
    }

    /// <summary>Everything that costs money, also by the tables that the server sends.</summary>
    static readonly Lazy<Deal[]> sSold = new(() =>
    {
        TestTables.Share();
        return [.. Enum.GetValues<DealKind>().SelectMany(Deal.All).Where(deal => deal.IsForMoney)];
    });

    /// <summary>
    /// The late delivery gets nothing but this receipt, so product and deal must be readable from
    /// it. The token joins product and transaction, as in gem_3:for-the-clan. The payload is the
    /// deal's number and two zeros, except for limited offers: there 9 comes first, the same 9 that
    /// Request sends as vTermUid.
    /// </summary>
    static PurchaseResultInfo Receipt(Deal deal, string transaction) =>
        new() { vTransactionId = transaction, vPurchaseToken = $"{deal.Product}:{transaction}", vPayId = "1", vUserPayload = deal.Kind == DealKind.Limited ? $"9,{deal.Id}" : $"{deal.Id},0,0" };

    /// <summary>
    /// Arms with a condition stand before the general arm of their kind, which would otherwise take
    /// their deals. The last arm turns whatever is left into a purchase of putts, so a new kind of
    /// deal needs an arm of its own. A single attempt is shot type 1, a bundle type 2.
    /// </summary>
    static HttpPacket Request(Deal deal, PurchaseResultInfo receipt) => deal.Kind switch
    {
        DealKind.Gems => new HttpPacketBuyShopCash { vShopCashId = deal.Id, vPurchase = receipt },
        DealKind.Bag => new HttpPacketBuyShopGolfBag { vShopBoxId = deal.Id, vPurchase = receipt },
        DealKind.Offer => new HttpPacketBuyShopSpecialOffer { vOfferId = deal.Id, vPurchase = receipt },
        DealKind.Hot => new HttpPacketBuyShopSpecialHot { vOfferId = deal.Id, vPurchase = receipt },
        DealKind.Limited => new HttpPacketBuyLimitedTimeOffer { vTermUid = 9, vGoodsUid = deal.Id, vPurchase = receipt },
        DealKind.CoinOffer => new HttpPacketBuyShopSpecialGoldOffer { vOfferId = deal.Id, vPurchase = receipt },
        DealKind.Package when deal.Product == "secret_safe" => new HttpPacketBuySurgePass2 { vSeason = cSeason, vPurchase = receipt },
        DealKind.Package => new HttpPacketBuyShopCashPackage { vPackageId = deal.Id, vPurchase = receipt },
        DealKind.Training when deal.Product == "training_slot" => new HttpPacketBuyTrainingSlot { vPurchase = receipt },
        DealKind.Training when deal.Product == "premium_training" => new HttpPacketBuyTrainingPremiumSlot { vPurchase = receipt },
        DealKind.Training => new HttpPacketBuyTrainingAdvancedPremiumSlot { vPurchase = receipt },
        DealKind.Rental => new HttpPacketBuyRentClub { vClubCode = deal.Gives[0].aCode, vPurchase = receipt },
        DealKind.Pass when deal.Id <= 2 => new HttpPacketBuyQuestPass { vPass = deal.Id, vPurchase = receipt },
        DealKind.Pass when deal.Product.StartsWith("pass_a") => new HttpPacketBuySurgePass { vSeason = cSeason, vBuyPassDouble = deal.Product == "pass_a_double" ? 1 : 0, vPurchase = receipt },
        DealKind.Pass => new HttpPacketBuySurgePassB { vSeason = cSeason, vBuyPassDouble = deal.Product == "pass_b_double" ? 1 : 0, vPurchase = receipt },
        DealKind.Attempts when deal.Attempts.Game == Deal.Game.LongDrive => new HttpPacketLDBuyCashShot { vInAppMetaId = 1, vShotType = deal.Attempts.Count > 1 ? 2 : 1, vPurchase = receipt },
        DealKind.Attempts when deal.Attempts.Game == Deal.Game.SpecialShot => new HttpPacketBuySpecialShotCashPayShot { vInAppMetaId = 1, vShotType = deal.Attempts.Count > 1 ? 2 : 1, vPurchase = receipt },
        _ => new HttpPacketPuttBuyCashShot { vInAppMetaId = 1, vShotType = deal.Attempts.Count > 1 ? 2 : 1, vPurchase = receipt },
    };

    /// <summary>What a player has that money can buy. Bags hold something else each time, so where one is sold only the sum tells that it came.</summary>
    static async Task<(string Same, long Sum)> Possessions(ServerClient me, Deal deal)
    {
        HttpPacketLobbyInfo lobby = new() { vWantLobbyLogin = 1 };
        Assert.Equal(ERRCODE.NONE, await me.Ask(lobby));
        var data = me.Data!;
        var hasBag = Array.Exists(deal.Gives, given => given.aRewardType == REWARD_TYPE.GOLFBOX);
        var (coins, gems, clubs) = (data.aUserInfo.aCoins!.aTotal, data.aUserInfo.aGems!.aTotal, data.aGolfClubDic.aClubDic.Values);
        var goods = hasBag ? "" : $"{coins} {gems} {string.Join(',', clubs.Select(club => club.aCode).Order())}";
        var balls = string.Join(',', data.aGolfBallDic.aBallDic.Values.OrderBy(ball => ball.aCode).Select(ball => $"{ball.aCode}x{ball.aCount}"));
        var pass = lobby.vSurgePassAchieve!;
        var places = lobby.vBuyTrainingSlot!;
        var packages = string.Join(',', (lobby.vUserDailyReward ?? []).Select(package => $"{package.aAssetId}:{package.aLoginDay}:{package.aStatus}"));
        // Training places are compared by the day they end and not by the moment, since the two
        // golfers buy at different times. A club counts as its cards plus one, so a new club
        // without cards still raises the sum by 1.
        return ($"{goods} | {balls} | {pass.aBuyPass}{pass.aBuyPassDouble}{pass.aBuyPassB}{pass.aBuyPassBDouble}{pass.aBuyPass2} {lobby.vQuestAchieve!.aPass1}{lobby.vQuestAchieve.aPass2}"
            + $" | {places.endDate.Date:yyyyMMdd} {places.endDate2.Date:yyyyMMdd} | {packages} | {data.vLDUser!.aPayShot} {lobby.vPuttUser!.aPayShot} {lobby.vUserSpecialShot!.aPayShot}", coins + gems + clubs.Sum(club => club.aCards + 1));
    }

    [Fact]
    public async Task EachProductArrivesOnceHoweverItIsDelivered()
    {
        List<string> wrong = [];
        foreach (var deal in sSold.Value)
        {
            // Product and number are part of the names and transactions, so no deal meets the
            // goods or receipts of another. One reading of the possessions before serves for both
            // golfers, as both are new.
            using var plain = await server.Login($"plain-{deal.Product}-{deal.Id}");
            using var late = await server.Login($"late-{deal.Product}-{deal.Id}");
            var before = await Possessions(plain, deal);
            if (await plain.Ask(Request(deal, Receipt(deal, $"plain-{deal.Product}-{deal.Id}"))) is not ERRCODE.NONE and var code) wrong.Add($"{deal.Product}: {code}");

            // No deal is named here: the server finds product and price by the receipt and writes
            // them into this packet.
            HttpPacketEffectuatePurchase delivery = new() { vPurchase = Receipt(deal, $"late-{deal.Product}-{deal.Id}") };
            if (await late.Ask(delivery) is not ERRCODE.NONE and var refused) wrong.Add($"{deal.Product}, late: {refused}");
            Assert.Equal((deal.Product, deal.Dollars), (delivery.vProductId, Math.Round(delivery.vPrice, 2)));
            // The same transaction comes again by either route. Both must be refused, or a
            // repeated request would give the goods twice.
            if (await late.Ask(new HttpPacketEffectuatePurchase { vPurchase = delivery.vPurchase }) != ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN) wrong.Add($"{deal.Product}: given twice");
            if (await late.Ask(Request(deal, delivery.vPurchase)) != ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN) wrong.Add($"{deal.Product}: given again by its own route");
            // Delivered goods may lie in the inbox, so its mails are opened before the possessions
            // are compared.
            HttpPacketInbox inbox = new();
            await late.Ask(inbox);
            foreach (var mail in inbox.vMailList!)
                if (await late.Ask(new HttpPacketOpenMail { vMailIdx = mail.aIdx }) is not ERRCODE.NONE and var closed) wrong.Add($"{deal.Product}, {mail.aTitle}: {closed}");

            // Possessions takes coins, gems and clubs from Data, so both log in once more to see
            // them as they are after the purchase.
            await plain.Login($"plain-{deal.Product}-{deal.Id}");
            await late.Login($"late-{deal.Product}-{deal.Id}");
            var (bought, delivered) = (await Possessions(plain, deal), await Possessions(late, deal));
            if (bought.Same != delivered.Same) wrong.Add($"{deal.Product}: {bought} but late {delivered}");
            // The tuples are compared with both parts, so a bag that leaves Same as it was still
            // shows by its Sum.
            if (bought == before || delivered == before) wrong.Add($"{deal.Product}: nothing came");
        }
        Assert.Equal("", string.Join("\n", wrong));
    }

    /// <summary>Receipts that pay for nothing.</summary>
    [Theory]
    [InlineData("", "gem_1:1", ERRCODE.DBERROR)]
    [InlineData("empty-1", "", ERRCODE.DBERROR)]
    [InlineData("empty-2", "gem_0:1", ERRCODE.DBERROR)]
    [InlineData("empty-3", "nothing:1", ERRCODE.DBERROR)]
    public async Task AReceiptMustBeForWhatIsAskedFor(string transaction, string token, ERRCODE answer)
    {
        using var me = await server.Login("empty");
        Assert.Equal(answer, await me.Ask(new HttpPacketBuyShopCash { vShopCashId = 60003, vPurchase = new() { vTransactionId = transaction, vPurchaseToken = token } }));
        HttpPacketShopData shop = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(shop));
        // The gems are read from a new login. The four cases share this golfer, and none of them
        // may move his 100 gems.
        await me.Login("empty");
        Assert.Equal(100, me.Data!.aUserInfo.aGems!.aTotal);
    }

    [Fact]
    public async Task APurchaseBringsTheOthersOfTheClanSomething()
    {
        // The test needs other settings than the shared server has. It starts its own and disposes
        // of it in the finally block, as xUnit doesn't know of it.
        ServerFixture clans = new() { Settings = """{"PairAfter":600,"Everything":true}""" };
        await clans.Start();
        try
        {
            using var buyer = await clans.Login("giver");
            using var friend = await clans.Login("friend");
            var clan = ServerClanTests.Founding("Givers");
            Assert.Equal(ERRCODE.NONE, await buyer.Ask(clan));
            // Joining takes two steps: the friend asks, and the founder lets him in by his number.
            // Until then the buyer has nobody to give to.
            Assert.Equal(ERRCODE.NONE, await friend.Ask(new HttpPacketTryClanJoin { vClanId = clan.vClan!.aID }));
            Assert.Equal(ERRCODE.NONE, await buyer.Ask(new HttpPacketAcceptClanJoin { vClanId = clan.vClan.aID, vAllowedGSN = friend.Gsn }));
            var deal = Array.Find(sSold.Value, deal => deal.Product == "gem_3")!;
            Assert.Equal(ERRCODE.NONE, await buyer.Ask(Request(deal, Receipt(deal, "for-the-clan"))));
            HttpPacketInbox mine = new(), other = new();
            await buyer.Ask(mine);
            await friend.Ask(other);
            // Everybody plays in tour 3 here, whose fee is five times the first.
            static bool IsGift(Mail mail) => mail.aTitle == "CLAN_BONUS";
            Assert.DoesNotContain(mine.vMailList!, IsGift);
            // Exactly one gift of 5 * 1200 = 6000 coins must be there. The pattern with var
            // matches whatever comes and only gives the reward a name.
            Assert.Equal((REWARD_TYPE.COIN, 5 * 1200), Assert.Single(other.vMailList!, IsGift).aRewardData is var gift ? (gift.aRewardType, gift.aCount) : default);
        }
        finally
        {
            await clans.DisposeAsync();
        }
    }
}
