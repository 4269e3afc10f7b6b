/*
 * Checks the rules of the battle ranking without any page: which rows a list of places yields, how
 * a tie is explained, and which bag belongs to a tour. Rows are written as text, with a gap in
 * brackets and "min" for the line of the minimum play count.
 */
using static TeeSurge.ClanBattleRankingListItem.EItemType;

namespace TeeSurge.Tests;

public class ClanBattleRankingTests
{
    static GameNetworkProtocol.ClanBattleRanker Clan(int place, int plays = 9, int eagles = 0) => new() { aSeasonRankInfo = new() { aRanking = place, aPlayCount = plays, aEagles = eagles } };

    /// <summary>
    /// In "1 2 9" the gap carries 9 - 2 = 7, in "5 5 5 8" it carries 5 - 0 = 5. Three clans at 5
    /// fill the places 5 to 7, so 8 follows without a gap. Place 0 gets one play, fewer than the 5
    /// passed as the last argument, and so falls below "min".
    /// </summary>
    [Theory]
    [InlineData("1 2 2 3", "1 2 2 3")]
    [InlineData("1 2 9", "1 2 (7) 9")]
    [InlineData("5 5 5 8", "(5) 5 5 5 8")]
    [InlineData("1 2 0 0", "1 2 min 0 0")]
    public void PlacesThatAreLeftOutAreCounted(string places, string rows) =>
        Assert.Equal(rows, string.Join(' ', ClanBattleRankingList.GetRows(9, [.. places.Split(' ').Select(int.Parse).Select(place => Clan(place, place == 0 ? 1 : 9))], 5)
            .Select(row => row.aType switch { Gap => $"({row.aRank})", MinPlayCount => "min", _ => $"{row.aRank}" })));

    [Fact]
    public void ATieIsExplainedByWhatDecidedIt()
    {
        Assert.Contains(": 3", ClanBattleRankingListItem.Compare(Clan(1, 9, 3), Clan(2, 9, 1)));
        Assert.Equal("", ClanBattleRankingListItem.Compare(Clan(1), Clan(2)));
    }

    /// <summary>
    /// The tour replaces two digits within the number: 12400501 with tour 9 gives 12400901. 0 has
    /// no bag and gives null.
    /// </summary>
    [Theory]
    [InlineData(12400501, 1, 12400101), InlineData(12400501, 9, 12400901), InlineData(12200501, 3, 12200301), InlineData(0, 3, null)]
    public void EverybodyWinsTheBagOfHisOwnTour(int inTable, int tour, int? bag)
    {
        TestTables.Share();
        Assert.Equal(bag, ClanRules.BattleBag(inTable, tour)?.aID);
    }
}
