/*
 * Compares the shop's tables with each other, so that a price, discount or badge that no longer
 * fits the rest is found. Everything is measured in gems: Worth values a reward, FeesInGems turns
 * coins into gems by a tour's entry fee, and GemsFor turns dollars into gems. Check gathers faults
 * in mFaults, and each test ends by comparing the joined list with an empty text, so one run names
 * all the rows it found wrong. The tables come from TestTables.Share, called before each test.
 */
using System.Globalization;
using TeeSurge.Csv;

namespace TeeSurge.Tests;

/// <summary>Prices, discounts and badges of the shop are true: each follows from what the same thing costs elsewhere.</summary>
public sealed class PriceTests
{
    const int cGemsForTenFees = 60, cGemsPerDollar = 90;
    /// <summary>Gems, by grade.</summary>
    static readonly int[] sCard = [0, 6, 20, 80, 1000], sBag = [0, 20, 70];

    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty.
    /// </summary>
    readonly List<string> mFaults = [];

    public PriceTests() => TestTables.Share();

    void Check(bool good, string fault)
    {
        if (!good) mFaults.Add(fault);
    }

    /// <summary>
    /// Ten entry fees are worth 60 gems. With a fee of 100, 1000 coins are ten fees and so 60 gems.
    /// The amount is a double, so parts of a fee count too.
    /// </summary>
    static double FeesInGems(double coins, int tour) => coins / GolfTourSpecTable.get.GetSpec(tour)!.aEntryFee * cGemsForTenFees / 10;
    /// <summary>
    /// First throws if the shop has no bag of this grade and tour with price tier 0; that ends the
    /// test at once instead of adding a fault.
    /// </summary>
    static int ShopPrice(int grade, int tour) => ShopGolfBagSpecTable.get.aSpecs.Values.First(bag => bag.aPriceTier == 0 && bag.aBoxRating == grade && bag.aTourLevel == tour).aGetPrice;

    /// <summary>
    /// The result is in gems for all count pieces. A box is worth its bag, plus its guaranteed
    /// items by a call of this method on each, plus a card of grade 4 (1000 gems) if it lets the
    /// player select. Ratings 0 to 2 take the bag's price from sBag, higher ones from the shop,
    /// with the tour held to 1 to 9. A type not listed, or a ball or box without a spec, counts 0
    /// and so lowers the worth of its deal.
    /// </summary>
    static double Worth(REWARD_TYPE type, int code, int count, int tour) => count * (type switch
    {
        REWARD_TYPE.GOLFCLUB => sCard[(int)GolfClubSpecTable.get.GetSpec(code, 1)!.aGrade],
        REWARD_TYPE.GOLFBALL => ShopGolfBallSpecTable.get.GetSpec(code, 1) is { } pack ? (double)pack.aGetPrice / pack.aBallCount : 0,
        REWARD_TYPE.COIN => FeesInGems(1, tour),
        REWARD_TYPE.GEM => 1,
        REWARD_TYPE.GOLFBOX => GolfBoxSpecTable.get.GetSpec(code) is not { } box ? 0
            : (box.aBoxRating < sBag.Length ? sBag[box.aBoxRating] : ShopPrice(box.aBoxRating, Math.Clamp(box.aTourLevel, 1, 9)))
                + box.aGuaranteedItems.Where(item => item.aType != REWARD_TYPE.NONE).Sum(item => Worth(item.aType, item.aCode, item.aCount, Math.Clamp(box.aTourLevel, 1, 9)))
                + (box.aItemSelectID != 0 ? sCard[4] : 0),
        _ => 0,
    });

    /// <summary>What the shop's own gems would cost for so much money.</summary>
    static double GemsFor(double dollars) => Deal.All(DealKind.Gems).FirstOrDefault(deal => deal.Dollars == dollars)?.Gives[0].aCount ?? dollars * cGemsPerDollar;

    [Fact]
    public void WhatCostsMoneyIsWorthIt()
    {
        foreach (var deal in Enum.GetValues<DealKind>().SelectMany(Deal.All).Where(deal => deal.Kind is DealKind.Offer or DealKind.Hot or DealKind.Limited or DealKind.CoinOffer))
        {
            // Coins are worth less on tours with higher fees, so each kind must be valued at the
            // tour it is meant for. For a coin offer the id is the tour; a limited deal of id 3 is
            // valued at tour 6, and one of id 5 at 9, since 10 is cut.
            var tour = deal.Kind switch
            {
                DealKind.Offer => Math.Max(1, ShopSpecialOffersSpecTable.get.GetSpec(deal.Id)!.aTypeCheck), DealKind.CoinOffer => deal.Id,
                DealKind.Limited => Math.Clamp(deal.Id * 2, 1, 9), _ => 1,
            };
            // The first package goes on for a week.
            var worth = deal.Product == "start_package" ? DailyRewardSpecTable.get.GetSpecList(1)!.Sum(day => day.aRewardCount) : deal.Gives.Sum(given => Worth(given.aRewardType, given.aCode, given.aCount, tour));
            var times = worth / GemsFor(deal.Dollars);
            Check(times is >= 1 and < 5, $"{deal.Kind} {deal.Id} is worth {times:0.0} times its money");
            // Discount type 2 is a badge that tells the multiple rounded down: a deal worth 3.7
            // times its money must say X3. A deal without that badge must stay below 2.
            if (deal.Kind == DealKind.Offer && ShopSpecialOffersSpecTable.get.GetSpec(deal.Id) is { } row)
                Check(row.aDiscountType == 2 ? row.aDiscountCount == (int)times && times >= 2 : times < 2, $"{deal.Product} says X{row.aDiscountCount} and is worth {times:0.00}");
        }
        Assert.Equal("", string.Join("\n", mFaults));
    }

    [Fact]
    public void ADiscountIsOne()
    {
        foreach (var row in ShopSpecialSpecTable.get.aSpecs.Values.Where(row => row.aDiscount > 0))
        {
            var (type, tour) = ((REWARD_TYPE)row.aItemType, row.aMaxTour);
            // The ordinary price is that of the same thing elsewhere: the ball pack of equal
            // count, the shop bag with the same box, or the gem value. First throws if there is no
            // counterpart.
            var ordinary = type switch
            {
                REWARD_TYPE.COIN => (int)Math.Round(FeesInGems(row.aItemCount, tour)),
                REWARD_TYPE.GOLFBALL => ShopGolfBallSpecTable.get.GetSpecsByBall_ID(row.aItemCode)!.First(pack => pack.aBallCount == row.aItemCount).aGetPrice,
                REWARD_TYPE.GOLFBOX => ShopGolfBagSpecTable.get.aSpecs.Values.First(bag => bag.aItemBoxID == row.aItemCode).aGetPrice,
                _ => (int)Worth(type, row.aItemCode, row.aItemCount, tour),
            };
            Check(row.aPrice == Costs.Less(ordinary, row.aDiscount), $"special {row.aID}: {row.aPrice} is not {row.aDiscount} % below {ordinary}");
        }
        foreach (var row in ShopSpecialClubSpecTable.get.aSpecs.Values) Check(row.aPrice == Costs.Less(sCard[4] * row.aItemCount, row.aDiscount), $"special club {row.aID}");
        // Here the discount is a factor, not a percentage: a price of 20 with a discount of 5
        // needs a price before of 100, and that must also be exactly what the coins are worth.
        foreach (var row in ShopSpecialGoldSpecTable.get.aSpecs.Values)
            Check(row.aBeforePrice == FeesInGems(row.aGetGold, row.aOpenTour) && row.aBeforePrice == row.aGetPrice * row.aDiscount, $"coin deal {row.aSpecialGoldID}");
        // The first pack sets the rate of coins for money. At 100 coins per unit there, a pack
        // that gives 120 has a bonus of 20 %, and the table may differ from that by up to 10
        // points.
        var first = ShopGoldSpecTable.get.GetSpec(1)!;
        foreach (var row in ShopGoldSpecTable.get.aSpecs.Values)
            Check(Math.Abs((double)row.aGetGold / row.aPriceCash / ((double)first.aGetGold / first.aPriceCash) * 100 - 100 - row.aDiscount) <= 10, $"coins {row.aGoldID}: a bonus of {row.aDiscount} %");
        Assert.Equal("", string.Join("\n", mFaults));
    }

    /// <summary>The button reads the tables, the store its own list.</summary>
    [Fact]
    public void ButtonAndStoreAgreeInEachCurrency()
    {
        // The header and rows of fewer than four cells are left out. The cells are product,
        // dollars, won and yen; a product listed twice makes ToDictionary throw.
        var store = Document.Load(File.ReadAllText(Path.Combine(TestTables.Assets, "tables/StoreCSV.csv"))).Rows.Skip(1).Where(row => row.Cells.Count > 3)
            .ToDictionary(row => row.Cells[0].Text, row => (double.Parse(row.Cells[1].Text, CultureInfo.InvariantCulture), int.Parse(row.Cells[2].Text, CultureInfo.InvariantCulture), int.Parse(row.Cells[3].Text, CultureInfo.InvariantCulture)));
        foreach (var deal in Enum.GetValues<DealKind>().SelectMany(Deal.All).Where(deal => deal.IsForMoney))
        {
            // A deal without a won price needs only its dollars to agree; the others need all
            // three currencies.
            if (!store.TryGetValue(deal.Product, out var price)) mFaults.Add($"the store doesn't know {deal.Product}");
            else Check(price == (deal.Dollars, deal.Won, deal.Yen) || deal.Won == 0 && price.Item1 == deal.Dollars, $"{deal.Product}: {price}, but the button says {deal.Dollars}, {deal.Won}, {deal.Yen}");
        }
        Assert.Equal("", string.Join("\n", mFaults));
    }
}
