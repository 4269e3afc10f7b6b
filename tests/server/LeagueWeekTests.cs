/*
 * Plays weeks of the league on a clock that the tests move themselves, and looks at both sides:
 * the server's Leagues area and the client's league data. Win and Login call the server first and
 * then hand its answer to the client, so the client's ranks are as old as the last of these calls.
 * Moving mNow alone therefore changes nothing there; a test has to log in or end a match before it
 * looks.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Weeks of the league.</summary>
public sealed class LeagueWeekTests : LocalWorld
{
    const int cPrize = 180;

    static GameLeagueData League => GameUserData.main.aLeagueData;

    /// <summary>As the client hears it.</summary>
    void Win(int coins = cPrize)
    {
        MatchReport report = new() { Channel = 1, Won = coins > 0, Coins = coins };
        // The report goes in with the result and is read again for its League, so the client can
        // be updated only after this call.
        Do(() => mWorld.Area<Leagues>().MatchEnded(Me, report));
        League.UpdateLatestRank(Me.Info.aCurrentLeague, report.League);
    }

    LoginServerData Login()
    {
        LoginServerData data = new() { aUserInfo = Me.Info };
        Do(() => mWorld.Area<Leagues>().Login(Me, data));
        League.SetServerData(Me.Info.aCurrentLeague, Me.Info.aLastLeague, data.aLeague);
        return data;
    }

    /// <summary>Who plays more gets further, and nobody leaves the newcomers by luck alone.</summary>
    [Theory]
    [InlineData(3, 1002, 1004)]
    [InlineData(5, 1004, 1007)]
    [InlineData(8, 1007, 1011)]
    [InlineData(12, 1010, 1013)]
    public void DiligenceDecidesTheDivision(int matchesADay, int lowest, int highest)
    {
        List<int> divisions = [];
        for (var golfer = 0; golfer < 3; golfer++)
        {
            Begin(0, $"golfer {golfer}");
            for (var day = 0; day < 25 * 7; day++, mNow = mNow.AddDays(1))
            {
                // Wins and losses alternate, and the day shifts the pattern: with three matches
                // one day brings 0, 180, 0 and the next 180, 0, 180. Diligence is thus what sets
                // the golfers apart, not their share of wins.
                for (var match = 0; match < matchesADay; match++) Win((day + match) % 2 * cPrize);
                if (day == 11) Assert.True(new LeagueId(Me.Info.aCurrentLeague).aDivision > 1001);
                // The first weeks are left out, while the golfer is still climbing. Days 126 to
                // 168 give seven samples for each of the three golfers.
                if (day > 17 * 7 && day % 7 == 0) divisions.Add(new LeagueId(Me.Info.aCurrentLeague).aDivision);
            }
        }
        Assert.InRange(divisions.Average(), lowest, highest);
    }

    /// <summary>On a Monday morning hardly anybody has coins. Who has none either stands behind them all, and no arrow says that he climbed.</summary>
    [Fact]
    public void WhoHasNotPlayedIsLastAndWhoHasGoesBeforeHisEquals()
    {
        mNow = new(2030, 5, 6, 0, 30, 0, DateTimeKind.Utc);
        Begin();
        Login();
        Assert.Equal((20, GameLeagueData.ERankChangeType.Keep), (League.aLatestRank, League.aRankChangeType));
        Assert.True(League.aCurrentSeasonRank!.Count(ranker => ranker.aScore == 0) > 10);

        mNow = mNow.AddDays(3);
        Login();
        Assert.Equal(20, League.aLatestRank);
        var equal = League.aCurrentSeasonRank!.Last(ranker => ranker.aScore > 0);
        // Places count from 1 and the index from 0. The golfer who draws level must take this very
        // place, ahead of the one whose score he has reached.
        var place = League.aCurrentSeasonRank!.IndexOf(equal) + 1;
        Win((int)equal.aScore);
        Assert.Equal((place, GameLeagueData.ERankChangeType.Up), (League.aLatestRank, League.aRankChangeType));
    }

    [Fact]
    public void AWeeksEndIsToldAndPaidOnce()
    {
        Begin();
        Login();
        Assert.False(GolfRanking.CheckLeagueSeasonResult());
        for (var i = 0; i < 30; i++) Win();
        var gems = Me.Info.aGems!.aGems;
        mNow = mNow.AddDays(7);
        // A match that ends in the new week says that the old one is over.
        Win();
        Assert.True(League.aLeagueSeasonChanged);
        var told = Login().aLeague;
        Assert.True(GolfRanking.CheckLeagueSeasonResult());
        // The first promotion of all counts as such.
        Assert.Equal((1, 40, 1002, 1002), (told.aGemType, told.aDivisionGem, told.aMaxDivision, League.aCurrentDivision));
        var purse = Me.Info.aGems!.aGems;
        // At least the 40 gems for the division must have come; the comparison leaves room for
        // other prizes of the week.
        Assert.True(purse >= gems + 40);
        Login();
        // The second login must neither announce the week again nor pay for it again.
        Assert.Equal((false, purse), (GolfRanking.CheckLeagueSeasonResult(), Me.Info.aGems!.aGems));
        // Who doesn't play stays where he is and hears nothing.
        Do(() => Me.LeagueScore = 0);
        mNow = mNow.AddDays(21);
        Login();
        Assert.Equal((false, 1002, purse), (GolfRanking.CheckLeagueSeasonResult(), League.aCurrentDivision, Me.Info.aGems!.aGems));
    }

    [Fact]
    public void AMatchLetsThePlayerClimbOnce()
    {
        mNow = new(2030, 5, 4, 12, 0, 0, DateTimeKind.Utc);
        Begin();
        Login();
        GolfRanking.ShowRanking();
        // Read before the win, which replaces it; afterwards the client must still know it as the
        // rank he climbed from.
        var before = League.aLatestRank;
        Win(5000);
        Assert.Equal((true, 1, before), (GolfRanking.CheckRankUp(), League.aLatestRank, League.aPrefRank));
        // Once the new rank is saved, another win in first place is no climb.
        League.SaveLatestRank(true);
        Win();
        Assert.False(GolfRanking.CheckRankUp());
    }

    [Fact]
    public void TheRankingShowsTheBestAndThePlayersNeighbours()
    {
        Begin();
        var ranks = Ask(new HttpPacketGlobalRank())!.vRankers.ConvertAll(ranker => ranker.aRank);
        var own = Ask(new HttpPacketGlobalRank())!.vRankers.Find(ranker => ranker.aGSN == Me.Gsn)!.aRank;
        Assert.Equal([.. Enumerable.Range(1, 20).Select(rank => (long)rank)], ranks.Take(20));
        // The list holds the best 20 and then the neighbours, beginning seven places above the
        // player. With rank 500, the entry at index 20 has rank 493.
        Assert.Equal((own - 7, true), (ranks[20], ranks.Contains(own)));
    }

    /// <summary>Each place gets what the list has promised, also the last one of a zone.</summary>
    [Theory]
    [InlineData(5, 1), InlineData(6, 0), InlineData(15, 0), InlineData(16, -1)]
    public void TheWeekDoesWhatItsListSays(int place, int climbs)
    {
        // The places tested are the edges of the zones: 5 is the last that climbs, 6 and 15 are
        // the ends of those who stay, 16 is the first that falls.
        const int division = 1004;
        Begin();
        LeagueId league = new(Me.Info.aCurrentLeague);
        Do(() => Me.Info.aCurrentLeague = $"{league.aSeason},{division},{league.aNo}");
        // One second before the end the list is final but still open. Adding two seconds later
        // lands one second past it, in the new week.
        mNow = Login().aLeague.aLeagueEndTime.AddSeconds(-1);
        Login();
        var other = League.aCurrentSeasonRank![place - 1];
        // One point more than the golfer at that place pushes him down and puts the player there.
        Do(() => Me.LeagueScore = other.aScore + 1);
        Login();
        // Read before the week ends, so it is the client's promise, which the division after the
        // end must then keep: 1004 becomes 1005, 1004 or 1003.
        var promised = GolfRanking.GetPromotionType() switch { GolfRanking.PromotionType.Up => 1, GolfRanking.PromotionType.Down => -1, _ => 0 };
        Assert.Equal((place, climbs), (League.aLatestRank, promised));
        mNow = mNow.AddSeconds(2);
        Login();
        Assert.Equal(division + climbs, League.aCurrentDivision);
    }
}
