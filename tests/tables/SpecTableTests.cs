/*
 * Checks lookups and reading rules of single spec tables on a few rows each. Table makes a fresh
 * instance and fills it by calling DeserializeServerCSV through reflection, so the shared
 * singletons stay untouched. Those texts name their columns, whereas Load and LoadFromServerCSV,
 * in the later tests, go by the order of the columns. The last test tries that order on each table
 * that defines one.
 */
using System.Reflection;

namespace TeeSurge.Tests;

/// <summary>Rules of single tables that other code relies on.</summary>
[Collection("Tables")]
public class SpecTableTests
{
    public SpecTableTests() => TableBuilder.InitCSVSerializer();

    /// <summary>A table with these rows that nobody else sees.</summary>
    static T Table<T>(string pText) where T : class, new()
    {
        var table = new T();
        typeof(T).GetMethod("DeserializeServerCSV", [typeof(string)])!.Invoke(table, [pText]);
        return table;
    }

    [Fact]
    public void ClubsGrowWithCards()
    {
        // The second row of club 5 is dropped as a repeat, or the highest power would be 900.
        var clubs = Table<GolfClubSpecTable>("Code,Level,ClubType,Tour,Grade,Cards,PowerYd\n5,1,1,0,1,0,200\n5,1,1,0,1,0,900\n7,1,1,2,4,0,220\n7,2,1,2,4,3,230\n7,3,1,2,4,5,240\n7,5,1,2,4,9,250\n");
        Assert.Equal((200f, 250f), (clubs.GetClubPowerMinSlide(1), clubs.GetClubPowerMaxSlide(1)));
        // The cards of each level add up: level 2 takes 3 and level 3 another 5, so 8 cards reach
        // level 3, 7 only level 2, and 2 stay at level 1.
        Assert.Equal([3, 2, 1], new[] { 8, 7, 2 }.Select(cards => clubs.GetAvailableClubSpec(7, cards, 1, 5)!.aLevel));
        Assert.Equal((1, 5), (clubs.GetMaxClubSpec(5)!.aLevel, clubs.GetMaxClubSpec(7)!.aLevel));
        Assert.Equal(5, clubs.GetTourDefaultSpec(1, 0)!.aCode);
        Assert.Equal((2, -1), (clubs.GetMaxTour(1), clubs.GetMaxTour(2)));
    }

    [Fact]
    public void WeatherAndGroundTakeReach()
    {
        var club = Table<GolfClubSpecTable>("Code,Level,ClubType,Power,W_PowerPenalty,LaunchAngleA,LaunchAngleB\n5,1,1,250,900,10,20\n").GetSpec(5, 1)!;
        // Power is 0 until a penalty has been set. Then 250 * 0.95 = 237.5 is cut to 237, and
        // weather 1 with its 900 thousandths brings it to 213.
        Assert.Equal(0, club.aPower);
        club.SetPenalty(0.95f);
        Assert.Equal(237, club.aPower);
        club.SetWeather(1);
        Assert.Equal(213, club.aPower);
        Assert.Equal(10, club.aLaunchAngleDegreeMilli);
        club.SetLaunchAngleType("B");
        Assert.Equal(20, club.aLaunchAngleDegreeMilli);
    }

    [Fact]
    public void ToursOfAllKindsAnswerToOneNumber()
    {
        // One row serves all numbers from 32000 to 32999, and 33000 finds none. Wind is given in
        // thousandths and cut towards zero: 7999 is 7 and -1500 is -1.
        var tours = Table<GolfTourSpecTable>("Tour,EntryFee,RuleWindMin,RuleWindMax\n32000,5,2500,7999\n");
        // The clan tours join the rows loaded before; tour 103 is reached as 1 and 3.
        tours.DeserializeServerCSVClanBattle("Tour,RuleWindMax\n103,-1500\n");
        Assert.Equal((5, 2, 7), (tours.GetSpec(32005)!.aEntryFee, tours.GetSpec(32999)!.aRuleWindMin, tours.GetChampionShipTourSpec(3, 2)!.aRuleWindMax));
        Assert.Null(tours.GetSpec(33000));
        Assert.Equal(-1, tours.GetClanBattleTourSpec(1, 3)!.aRuleWindMax);
    }

    [Fact]
    public void TheRoadOfOneVersionIsNotAnothers()
    {
        var quests = Table<QuestSpecTable>("quest_version,quest_id,trophy_count\n1,1,50\n1,2,20\n2,1,70\n");
        var road = quests.GetQuestSpecSortedList(1)!;
        Assert.Equal([20, 50], road.aList.Select(q => q.aTrophyCount));
        // The index is that of the quest after those reached: 20 trophies pass the first and give
        // 1, 50 give 2. The search for an equal count gives -1 if there is none.
        Assert.Equal((1, 2, -1), (road.FindQuestIndex(20), road.FindQuestIndex(50), road.FindQuestIndexSameTrophyCount(30)));
        Assert.Null(road[2]);
        Assert.Equal(70, quests.GetQuestSpecSortedList(2)![0]!.aTrophyCount);
        Assert.Null(quests.GetQuestSpecSortedList(3));
    }

    [Fact]
    public void ClanRanksAreFixedOrByShare()
    {
        // Type 1 holds fixed ranks and type 2 shares; the row of type 0 is left out. The list is
        // sorted by type and rank.
        var ranks = Table<ClanBattleRankRewardSpecTable>("Type,Ranking,ItemBoxID\n1,2,12\n2,10,20\n2,30,21\n1,1,11\n0,5,9\n");
        Assert.Equal([11, 12, 20, 21], ranks.GetSpecList().Select(r => r.aItemBoxID));
        // A share belongs to the first limit it doesn't exceed: 10 gets box 20, 11 gets box 21,
        // and 31 lies beyond the last limit and gets 0. Each row also knows the limit before its
        // own.
        Assert.Equal((20, 21, 0, 10), (ranks.GetItemBoxIDByRate(10), ranks.GetItemBoxIDByRate(11), ranks.GetItemBoxIDByRate(31), ranks.GetSpecList()[3].aPrevRanking));
    }

    [Fact]
    public void AnEmptyWordForbidsNothing()
    {
        // An empty word is part of any text, so keeping the blank line would forbid everything.
        // Capitals count: Bad is found in notBad, but nothing in NOTBAD.
        var words = Table<ForbiddenSpecTable>("Forbidden\nbad\n\nBad\n");
        Assert.True(words.HasForbiddenText("notBad", out var word));
        Assert.Equal("Bad", word);
        Assert.False(words.HasForbiddenText("NOTBAD"));
    }

    /// <summary>
    /// At 100 coins a gem the price is rounded up and is at least 1, so 2501 coins cost 26. A rate
    /// of 0 also gives 1, and a tour without a row gives -1.
    /// </summary>
    [Theory]
    [InlineData(1, 2500, 25)]
    [InlineData(1, 2501, 26)]
    [InlineData(1, 0, 1)]
    [InlineData(2, 2500, 1)]
    [InlineData(3, 0, -1)]
    public void GemsStandInForCoins(int pTour, int pCoins, int pGems) =>
        Assert.Equal(pGems, Table<CoinExchangeSpecTable>("MaxTour,ExchangeGem\n1,100\n2,0\n").GetExchangeGem(pTour, pCoins));

    [Fact]
    public void ShopBagsOfHighToursAreThoseOfTheLast()
    {
        var bags = Table<ShopGolfBagSpecTable>("ShopBox_Id,TourLevel,priceTier,androidInAppId\n1,1,0,a\n2,2,1.99,b\n");
        // Tour 7 gets the bags of tour 2, the last in the table; tour 0 is below the first and
        // gets null.
        Assert.Equal([2, 2], new[] { 2, 7 }.Select(tour => bags.GetSpecsByTourLevel(tour)![0].aShopBoxID));
        Assert.Null(bags.GetSpecsByTourLevel(0));
        // Bag a has price tier 0, so it has no key in the store.
        Assert.Equal(["b"], bags.GetStoreKeys());
    }

    [Fact]
    public void OffersLeaveOutEmptySlots()
    {
        var offer = Table<ShopSpecialOffersSpecTable>("specialOffersId,itemType1,itemId1,itemType3,itemId3\n1,2,7,3,9\n").GetSpec(1)!;
        // Items move up over the empty second slot, so 9 becomes number 2. Numbers start at 1, and
        // one out of range gives 0.
        Assert.Equal([0, 7, 9, 0], new[] { 0, 1, 2, 3 }.Select(offer.GetItemId));
    }

    [Fact]
    public void ColumnsAreReadByPositionWhateverTheyAreCalled()
    {
        // The second row of ball 7 is ignored. In row 8 a text that is no number gives 0, the
        // comma in 1,500 is a thousands sign, and missing cells keep their defaults.
        GolfBallSpecTable balls = new() { aFuncLoadCSVText = _ => "a,b\n7,1,2,3,4,5,6,7,8,9,10,99,\"a \"\"b\"\"\",12,13\n7,2\n8,bad,\"1,500\"\n" };
        balls.Load("");
        var ball = balls.GetSpec(7)!;
        Assert.Equal((1, 4, 5, 7, 10, "a \"b\"", 13), (ball.aPowerGrade, ball.aWindValue, ball.aImpactValue, ball.aSpinGrade, ball.aCOFMilli, ball.aAtlasName, ball.aGrade));
        Assert.Equal((0, 1500, ""), (balls.GetSpec(8)!.aPowerGrade, balls.GetSpec(8)!.aPowerValue, balls.GetSpec(8)!.aAtlasName));

        GolfTourSpecTable tours = new();
        tours.LoadFromServerCSV("x\n32000,9,5,6,9,9,9,9,1,2500,7999\n");
        Assert.Equal((5, 2, 7), (tours.GetSpec(32005)!.aEntryFee, tours.GetSpec(32005)!.aRuleWindMin, tours.GetSpec(32005)!.aRuleWindMax));

        LoginPushTable pushes = new() { aFuncLoadCSVText = _ => "x\n1,a\n1,b\n" };
        // This table refuses a repeated key, unlike the balls above, which keep the first row.
        Assert.Throws<ArgumentException>(() => pushes.Load(""));

        EventSpecTable events = new();
        events.LoadFromServerCSV("x\n1,2,8,0,2027-01-01T00:00:00.000Z,2027-02-01T00:00:00.000Z,2027-01-01T00:00:00.000Z,2027-02-01T00:00:00.000Z,\"{\"\"name\"\":\"\"\"\",\"\"asset_id\"\":7}\"\n");
        Assert.Equal(7, ((GMEventClanBattle)events.aSpecs.Values.Single()).aAssetId);
    }

    /// <summary>
    /// Only tables with a column order of their own are taken; those that merely inherit the method
    /// from a CSVTable base are left out.
    /// </summary>
    public static TheoryData<Type> TablesWithAnOrder => [.. typeof(GolfBallSpecTable).Assembly.GetTypes().Where(t =>
        !t.IsAbstract && t.GetMethod("ReadByPosition", BindingFlags.NonPublic | BindingFlags.Instance) is { } read && !read.DeclaringType!.Name.StartsWith("CSVTable"))];

    [Theory]
    [MemberData(nameof(TablesWithAnOrder))]
    public void AnOrderNamesOnlyColumnsThatExist(Type pTable)
    {
        var table = Activator.CreateInstance(pTable)!;
        // A header without rows is enough: an order that names a missing column must fail here,
        // before there is any data.
        pTable.GetMethod("LoadFromServerCSV", [typeof(string)])!.Invoke(table, ["x\n"]);
    }
}
