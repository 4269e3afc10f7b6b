/*
 * Checks two pieces of the league's reckoning: which lines of the table are shown when a golfer
 * climbs, and whether a place means going up, staying or going down. RankWindow.Of needs only
 * numbers, while GetPromotionType reads the league and table that the test first puts into the
 * session.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class LeagueTests : IDisposable
{
    const int cOwn = 1;

    public LeagueTests()
    {
        TestTables.Load();
        Loop.Reset();
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = cOwn } };
    }

    public void Dispose() => Loop.Reset();

    /// <summary>The window never leaves the table, and the golfer's line after the climb is always in it.</summary>
    [Theory]
    [InlineData(30, 12, 9, 8, "6..13 2>5")]
    [InlineData(30, 40, 2, 8, "1..8 0>7")]
    [InlineData(30, 30, 29, 8, "23..30 1>2")]
    [InlineData(20, 20, 1, 8, "1..8 0>8")]
    [InlineData(5, 5, 2, 8, "1..5 1>4")]
    [InlineData(1, 1, 1, 8, "1..1 1>1")]
    public void TheWindowLiesAroundTheNewPlace(int golfers, int old, int now, int lines, string expected)
    {
        var window = RankWindow.Of(golfers, old, now, lines);
        Assert.Equal(expected, $"{window.First}..{window.Last} {window.From}>{window.To}");
    }

    /// <summary>Newcomers have ten places that go up and none that go down; above them five and five.</summary>
    [Theory]
    [InlineData("3,1001,1", 10, GolfRanking.PromotionType.Up)]
    [InlineData("3,1001,1", 20, GolfRanking.PromotionType.Keep)]
    [InlineData("3,1004,1", 5, GolfRanking.PromotionType.Up)]
    [InlineData("3,1004,1", 6, GolfRanking.PromotionType.Keep)]
    [InlineData("3,1004,1", 15, GolfRanking.PromotionType.Keep)]
    [InlineData("3,1004,1", 16, GolfRanking.PromotionType.Down)]
    [InlineData("3,1013,1", 1, GolfRanking.PromotionType.Keep)]
    [InlineData("0,1004,1", 1, GolfRanking.PromotionType.Invalid)]
    [InlineData("3,9999,1", 1, GolfRanking.PromotionType.Invalid)]
    [InlineData("3,1004,1", 0, GolfRanking.PromotionType.Invalid)]
    public void APlaceLiesInAZone(string league, int place, GolfRanking.PromotionType zone)
    {
        // The others are numbered from 101, so only the given place holds the golfer. With place 0
        // he isn't in the table at all, which must give Invalid.
        GameUserData.main.aLeagueData.SetCurrentLeagueData(league, [.. Enumerable.Range(1, 20).Select(rank => new GameNetworkProtocol.RankerProfile { aGSN = rank == place ? cOwn : 100 + rank })]);
        Assert.Equal(zone, GolfRanking.GetPromotionType());
    }
}
