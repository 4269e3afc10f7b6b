/*
 * Plays the days of FirstWeek, one class for each, so that every class has its own server and data
 * folder. A test prepares other golfers where the day needs them, plays a script in the game
 * window with Visit, then logs in as the same golfer and compares what the server holds. Rivals
 * who must meet the window are started before Visit and awaited after it, since both sides have to
 * be in the match at once.
 */
namespace TeeSurge.Tests;

public sealed class FirstWeekDay1() : FirstWeek(1)
{
    [Fact]
    public async Task AGameAMatchAndABag()
    {
        // Not awaited yet: the rival looks for a match in tour 1 while the script plays, and gives
        // up after three turns.
        var rival = Meet("generous", 1, 3);
        var run = await Visit("1.txt");
        await rival;
        using var me = await Login();
        SamePurse(run, me);
        Assert.Equal((20, 1), (me.Data!.aAccumRecord.aTotalTrophies, me.Data.aGolfClubDic.aClubDic[cDriver].aLevel));
    }
}

/// <summary>What breaks between two subjects shows in one long sitting only.</summary>
public sealed class FirstWeekSitting() : FirstWeek(1)
{
    [Fact]
    public async Task TheFirstHourNeedsNoSecondStart()
    {
        var rivals = Rivals();
        var run = await Visit("sitting.txt");
        await rivals;
        using var me = await Login();
        SamePurse(run, me);
        Assert.Equal((40, 2), (me.Data!.aAccumRecord.aTotalTrophies, me.Data.aGolfClubDic.aClubDic[cDriver].aLevel));

        async Task Rivals()
        {
            // One after the other: Meet returns only when the match has its result, so the second
            // search begins after the first match.
            for (var match = 0; match < 2; match++) await Meet("generous", 1, 3);
        }
    }
}

public sealed class FirstWeekDay2() : FirstWeek(2)
{
    [Fact]
    public async Task ABetterClubAndAGift()
    {
        var run = await Visit("2.txt");
        using var me = await Login();
        SamePurse(run, me);
        // SQLite returns whole numbers as long, and Stored passes them on as object, so a plain 1
        // would not be equal.
        Assert.Equal((2, 1L), (me.Data!.aGolfClubDic.aClubDic[cDriver].aLevel, Stored($"SELECT json_array_length(doc, '$.pass_taken') FROM player WHERE gsn = {me.Gsn}")));
    }
}

public sealed class FirstWeekDay3() : FirstWeek(3)
{
    [Fact]
    public async Task AFilmTheShopAndAClan()
    {
        // Somebody comes first, and house golfers play their best for him.
        using (var early = await Server.Login("generous"))
        {
            HttpPacketCommunityRecommends plays = new();
            // Asks every half second, for five minutes at most, until the server has something to
            // recommend. Each try needs a fresh packet, whose list is then checked.
            for (var i = 0; i < 600 && plays.vRecommends.Count == 0; i++)
            {
                await Task.Delay(500);
                Assert.Equal(ERRCODE.NONE, await early.Ask(plays = new()));
            }
        }
        var run = await Visit("3.txt");
        using var me = await Login();
        SamePurse(run, me);
        HttpPacketClanInfo clan = new();
        // The request in this tuple fills clan, so it must come before the check of the league
        // users.
        Assert.Equal((ERRCODE.NONE, 9), (await me.Ask(clan), me.Data!.aGolfBallDic.aBallDic[cCalmBall].aCount));
        Assert.Contains(clan.vClanLeagueUsers!, user => user.aGSN == me.Gsn);
    }
}

public sealed class FirstWeekDay4() : FirstWeek(4)
{
    [Fact]
    public async Task TheSecondTour()
    {
        // The block closes these clients before the window opens as the same golfer and before
        // Meet logs "generous" in again.
        using (ServerClient early = await Login(), meek = await Server.Login("meek"), modest = await Server.Login("modest"), generous = await Server.Login("generous"))
        {
            // One pair after the other: whoever looks for a match at the same time may get anybody.
            await Win(early, meek, 7);
            await Win(generous, modest, 3);
        }
        var rival = Meet("generous", 2, 3);
        await Visit("4.txt");
        await rival;
        using var me = await Login();
        // Includes the seven matches won before the window opened, so changing their number
        // changes this total.
        Assert.Equal(182, me.Data!.aAccumRecord.aTotalTrophies);
    }
}

/// <summary>Matches that nobody needs to watch open the third tour, and with it the long drive.</summary>
public sealed class FirstWeekDay5() : FirstWeek(5)
{
    [Fact]
    public async Task ALongDrive()
    {
        using (ServerClient early = await Login(), patient = await Server.Login("patient"), generous = await Server.Login("generous"))
        {
            await Win(generous, patient, 2); // to pay for the second tour
            await Win(early, patient, 7);
            // The last argument picks tour 2; the wins above are in tour 1, the default.
            await Win(early, generous, 4, 2);
        }
        await Visit("5.txt");
        using var me = await Login();
        // Single also fails if the golfer is listed twice or not at all.
        var mine = me.Data!.vRankers!.Single(ranker => ranker.aGSN == me.Gsn);
        // The five reward counts are added up, so the test asks for exactly one reward, whichever
        // of the five it is.
        Assert.Equal((410, 1, 1), (me.Data.aAccumRecord.aTotalTrophies, mine.aGames, mine.aDistanceReward1 + mine.aDistanceReward2 + mine.aDistanceReward3 + mine.aDistanceReward4 + mine.aDistanceReward5));
    }
}
