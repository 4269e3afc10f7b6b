/*
 * Plays the clans' battle through its rounds and its season and checks points, prizes, opponents
 * and results. xUnit makes a new instance for each test, so each has its own server, set to half
 * an hour after the week's beginning. Time passes in two ways: Start with new settings from At
 * moves the clock by hours or weeks, after which golfers log in again, and Live lets the running
 * server go on for a while. Member and Tee bring a golfer into a clan and onto a hole, Play
 * finishes it, and Battle and Earned read what came of it.
 */
using System.Globalization;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>The clans' battle, on a server whose clock was moved. A week begins on Monday, a round takes a day.</summary>
public sealed class ClanBattleTests : IAsyncLifetime
{
    static readonly DateTime week = ServerFixture.Monday;
    readonly ServerFixture mServer = new() { Settings = At(week.AddMinutes(30)) };

    public Task InitializeAsync() => mServer.InitializeAsync();
    public Task DisposeAsync() => mServer.DisposeAsync();

    /// <summary>
    /// Writes the settings as JSON. The invariant culture matters, since a decimal comma in the
    /// hours would break the number.
    /// </summary>
    static string At(DateTime time) => string.Create(CultureInfo.InvariantCulture, $"{{\"ClockShift\":{ServerFixture.HoursTo(time)},\"PairAfter\":600,\"TurnTime\":600}}");

    async Task<ServerClient> Member(string name, int clan)
    {
        var me = await mServer.Login(name);
        // A clan that has to confirm its members answers NONE to a mere request as well, so the
        // callers need clans that let a golfer in at once.
        Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketTryClanJoin { vClanId = clan }));
        return me;
    }

    /// <summary>
    /// Stops before the first stroke, so that a caller can let time pass between entering a hole
    /// and playing it. The client still belongs to the caller.
    /// </summary>
    static async Task<ScriptedGolfer> Tee(ServerClient me, int hole, int strokes = 2, int ball = 2001)
    {
        ScriptedGolfer golfer = new(me, strokes) { Ball = ball };
        await golfer.Match(hole, GAMEMODE.CLANBATTLE);
        await golfer.Enter();
        return golfer;
    }

    static async Task<HttpPacketClanBattleMainInfo> Battle(ServerClient me)
    {
        HttpPacketClanBattleMainInfo info = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(info));
        return info;
    }

    /// <summary>The golfer's points of the week, and his mails for a round that was won.</summary>
    static async Task<(long Points, int Balls)> Earned(ServerClient me)
    {
        HttpPacketClanInfo clan = new();
        HttpPacketLobbyInfo lobby = new() { vWantLobbyLogin = 1 };
        Assert.Equal((ERRCODE.NONE, ERRCODE.NONE), (await me.Ask(clan), await me.Ask(lobby)));
        // Both answers must have arrived before this line reads them. A golfer without an entry in
        // the league has 0 points. The prefix includes "ROUND", which keeps the mails for a
        // season's end out of the count.
        return (clan.vClanLeagueUsers!.Find(user => user.aGSN == me.Gsn)?.aPoint ?? 0, lobby.vLobbyInfo.aMailList.Count(mail => mail.aTitle!.StartsWith("CLANBATTLEROUND", StringComparison.Ordinal)));
    }

    [Fact]
    public async Task ARoundPaysOnceForTheFirstHoleAndOnceAtItsEnd()
    {
        ClanBattleRound last;
        using (var me = await Member("fighter", 1))
        {
            // The same hole is played twice with the same strokes. The first time brings 5 points,
            // 3 balls and a record; the second brings none of them, though it still counts as a
            // try.
            var first = await (await Tee(me, 5)).Play();
            var again = await (await Tee(me, 5)).Play();
            var (best, second) = (first.vMatchRewards[0].aResultClanBattle!, again.vMatchRewards[0].aResultClanBattle!);
            Assert.Equal((5, 3, true, 0, 0, false), (first.vAddClanPoint, best.aRewardCount, best.aNewRecord, again.vAddClanPoint, second.aRewardCount, second.aNewRecord));
            var info = await Battle(me);
            last = info.vRoundInfos.Single();
            // The scores are a list with commas, one place for each hole, so hole 5 is found at
            // index 4.
            Assert.Equal(($"{first.vMatchRewards[0].aScore}", 2, 1, (int)ClanBattleRound.RESULT.PROGRESS), (last.aScores!.Split(',')[4], info.vUserSeason!.aFreeCount, info.vRound, last.aResult));
            // A hole that wasn't played is written "-" and counts 2 over par. One hole at -1 and
            // three dashes would make a total of 5.
            Assert.Equal(last.aScores.Split(',').Sum(score => score == "-" ? 2 : int.Parse(score, CultureInfo.InvariantCulture)), last.aTotalScore);
            Assert.Equal((5, 0), await Earned(me));
        }
        for (var look = 0; look < 2; look++)
        {
            // The server starts twice, one and two hours into the second round. The first look
            // finds the round settled, the second proves that another start doesn't pay it again.
            await mServer.Start(At(week.AddDays(1).AddHours(look + 1)));
            using var me = await mServer.Login("fighter");
            var info = await Battle(me);
            var (mine, theirs) = (info.vRoundInfos[0], info.vTargetRoundInfos[0]);
            // Index 0 is the round that has ended, index 1 the running one, and the count of tries
            // begins again at 0.
            Assert.Equal((2, 2, 0), (info.vRound, info.vRoundInfos.Count, info.vUserSeason!.aFreeCount));
            var result = mine.aTotalScore < theirs.aTotalScore ? ClanBattleRound.RESULT.WIN : mine.aTotalScore == theirs.aTotalScore ? ClanBattleRound.RESULT.DRAW : ClanBattleRound.RESULT.LOSE;
            Assert.Equal((int)result, mine.aResult);
            // The lower total wins. A win at -3 pays 25 + 6 = 31, and with the 5 points for the
            // hole the golfer has 36; a win at +4 pays the plain 25, because a total over par
            // takes nothing away.
            var points = result switch { ClanBattleRound.RESULT.WIN => 25 + Math.Max(0, -2 * mine.aTotalScore), ClanBattleRound.RESULT.DRAW => 12, _ => 5 };
            Assert.Equal((5 + points, result == ClanBattleRound.RESULT.WIN ? 1 : 0), await Earned(me));
        }
    }

    /// <summary>The game adds the prize to the balls that the result tells of, also if he played with such a one.</summary>
    [Fact]
    public async Task ThePrizeIsNotAmongTheBallsThatAreLeft()
    {
        // The ball he plays with here is also the prize of the second round, which is the one case
        // where spending and winning touch the same count.
        const int calm = 2002;
        using (var me = await Member("thrifty", 1)) await (await Tee(me, 5)).Play();
        await mServer.Start(At(week.AddDays(1).AddHours(1)));
        int had, left;
        using (var me = await mServer.Login("thrifty"))
        {
            had = me.Data!.aGolfBallDic.aBallDic[calm].aCount;
            var end = await (await Tee(me, 5, ball: calm)).Play();
            var prize = end.vMatchRewards[0].aResultClanBattle!;
            left = end.vUser!.aGolfBall!.aCount;
            // With 10 balls before the hole, the result has to say 9 left and 3 won, and the next
            // login 12. If it said 12 already, the game would add the prize again and show 15.
            Assert.Equal((calm, 3, had - 1), (prize.aRewardCode, prize.aRewardCount, left));
        }
        using var later = await mServer.Login("thrifty");
        Assert.Equal(left + 3, later.Data!.aGolfBallDic.aBallDic[calm].aCount);
    }

    [Fact]
    public async Task ClansWithPersonsMeetAndSeeWhatTheyOpen()
    {
        using var anna = await Member("anna", 1);
        using var bert = await Member("bert", 2);
        var end = await (await Tee(bert, 7)).Play();
        var info = await Battle(anna);
        // Clans 1 and 2 are the ones with persons in them, and they have been made opponents.
        Assert.Equal(2, info.vTargetRoundInfos.Single().aClanId);
        Assert.Equal($"{end.vMatchRewards[0].aScore}", info.vTargetRoundInfos[0].aScores!.Split(',')[6]);
        var coins = anna.Data!.aUserInfo.aCoins!.aTotal;
        // Three are free, the next one has its price; whoever was shown an older one pays nothing.
        foreach (var (hole, count, cost, state, open) in new[] { (7, -2, 0, 0, 1), (7, -1, 0, 1, 1), (1, -1, 0, 0, 2), (2, 0, 0, 0, 3), (3, 0, 0, 1, 3), (3, 1, 100, 0, 4) })
        {
            // vOpenCount is what the game believes, the number of opened holes less 2. It runs -2,
            // -1, 0 for the three free ones and 1 for the first that costs. In the fifth row three
            // holes are open but the game still says 0, so it gets state 1 and nothing is opened
            // or charged; with the right count the same hole costs 100.
            HttpPacketClanBattleScoreOpen look = new() { vRound = 1, vHole = hole, vOpenCount = count };
            Assert.Equal(ERRCODE.NONE, await anna.Ask(look));
            // The balance is carried on inside the comparison: each row takes its cost from what
            // the row before it left.
            Assert.Equal((coins -= cost, state, open), (look.vCoins!.aTotal, look.vState, look.vScoreOpenHoles.Count));
        }
        // Four holes are open, so the count of 2 is right, and the refusal comes from the round,
        // which hasn't begun yet.
        Assert.Equal(ERRCODE.ERRCODE_CLANBATTLE_CANNOT_OPEN_SCORE, await anna.Ask(new HttpPacketClanBattleScoreOpen { vRound = 2, vHole = 4, vOpenCount = 2 }));
    }

    [Fact]
    public async Task AHoleThatEndsAfterItsRoundDoesNotCount()
    {
        // A round is played for 23 hours of its day. The clock starts five minutes before that,
        // and the 301 seconds below end one second after it.
        await mServer.Start(At(week.AddHours(23).AddMinutes(-5)));
        using var me = await Member("late", 1);
        var golfer = await Tee(me, 5);
        await mServer.Live(301);
        var end = await golfer.Play();
        Assert.Equal((true, 0, 0), (end.vMatchRewards[0].aResultClanBattle!.aTimeOut, end.vMatchRewards[0].aResultClanBattle!.aRewardCount, end.vAddClanPoint));
        // The late hole leaves its place in the list unplayed instead of storing the score.
        Assert.Equal("-", (await Battle(me)).vRoundInfos[0].aScores!.Split(',')[4]);
        Assert.Equal((0, 0), await Earned(me));
    }

    [Fact]
    public async Task NoHoleBeginsThatCouldNotEndInItsRound()
    {
        await mServer.Start(At(week.AddHours(23).AddSeconds(-50)));
        using var me = await Member("too late", 1);
        // Sent by hand, because a refusal is expected here and not the way onto the hole that Tee
        // goes through.
        await me.Lobby!.Send(new SocketRequestEnterChannel { aGSN = me.Gsn, vGameMode = GAMEMODE.CLANBATTLE, vChannel = 5, vBagId = 1, vGolfBallCode = 2001 });
        Assert.Equal(ERRCODE.CANNOT_ENTER_CHANNEL, (await me.Lobby.Next<SocketResponseErrMsg>()).vErrCode);
        // A refused entry uses up no try.
        Assert.Equal(0, (await Battle(me)).vUserSeason!.aFreeCount);
    }

    [Fact]
    public async Task ASeasonEndsOnceWithTheBagOfItsPlace()
    {
        using (var me = await Member("champion", 1))
        {
            await (await Tee(me, 5)).Play();
            HttpPacketClanBattleRank ranking = new();
            Assert.Equal(ERRCODE.NONE, await me.Ask(ranking));
            var places = ranking.vRankers.ConvertAll(clan => clan.aSeasonRankInfo!.aRanking);
            // Clans with a place come first in rising order, and those without one, which have 0,
            // stand at the end: 1, 2, 3, 0, 0.
            Assert.Equal(places.Where(place => place > 0).Order().Concat(places.Where(place => place == 0)), places);
            Assert.Single(ranking.vRankers, clan => clan.aClanInfo!.aID == 1);
            using var other = await Member("leaver", 1);
            await (await Tee(other, 6)).Play();
        }
        await mServer.Start(At(week.AddDays(7).AddHours(1)));
        using var later = await mServer.Login("champion");
        // The same question is asked twice. The first answer brings the season's result, and the
        // second has to come without it.
        HttpPacketClanInfo first = new(), second = new();
        Assert.Equal((ERRCODE.NONE, ERRCODE.NONE), (await later.Ask(first), await later.Ask(second)));
        var end = first.vClanBattleSeasonResult!;
        var own = end.aRankers.Find(clan => clan.aClanInfo!.aID == 1)!.aSeasonRankInfo!;
        // The ten totals of the rounds have to add up to the season's total; a round written as
        // 9999 goes into the sum as 36.
        Assert.Equal((10, own.aTotalScore, own.aTotalScore), (end.aRoundScores!.Split(',').Length, end.aTotalScore, end.aRoundScores.Split(',').Sum(total => total == "9999" ? 36 : int.Parse(total, CultureInfo.InvariantCulture))));
        // There is a bag with contents exactly when the clan has a place. The pattern also accepts
        // a second answer that has no result at all.
        Assert.Equal((own.aRanking > 0, true), (end.aBoxId > 0 && end.aRewardList!.aRewardList.Count > 0, second.vClanBattleSeasonResult is not { aSeason: > 0 }));
        // Of his own tour, whatever tour the table names.
        if (end.aBoxId > 0) Assert.Equal(later.Data!.aUserTourDic.aUserTourDic.Keys.Max(), GolfBoxSpecTable.get.GetSpec(end.aBoxId)!.aTourLevel);
        // Who has left since finds the bag in his inbox.
        using (var other = await mServer.Login("leaver")) Assert.Equal(ERRCODE.NONE, await other.Ask(new HttpPacketLeaveClan { vClanId = 1 }));
        // He logs in again because the list of mails is read from the login's data. The title
        // carries the place, and without a place there must be no such mail.
        using (var other = await mServer.Login("leaver")) Assert.Equal(own.aRanking > 0 ? [$"CLANBATTLE,{own.aRanking}"] : [], other.Data!.aMailList.Select(mail => mail.aTitle!).Where(title => title.StartsWith("CLANBATTLE,", StringComparison.Ordinal)));
        HttpPacketProfile profile = new() { vTarget = later.Gsn };
        Assert.Equal(ERRCODE.NONE, await later.Ask(profile));
        var season = Assert.Single(profile.vClanBattleUserSeasonHistory!);
        // One hole was played in the season, so these counts together make 1.
        Assert.Equal((end.aSeason, 1), (season.aSeason, season.aHolesInOne + season.aAlbatross + season.aEagles + season.aBirdies + season.aPars));
    }

    /// <summary>However long nobody looks, the last season that somebody played in ends as it would have.</summary>
    [Fact]
    public async Task WhoComesBackAfterYearsFindsHowHisSeasonEnded()
    {
        using (var me = await Member("sailor", 1)) await (await Tee(me, 5)).Play();
        // A hundred weeks pass without a login. The history must then hold the one season he
        // played in, not one for each week that went by.
        await mServer.Start(At(week.AddDays(100 * 7)));
        using var later = await mServer.Login("sailor");
        HttpPacketProfile profile = new() { vTarget = later.Gsn };
        Assert.Equal(ERRCODE.NONE, await later.Ask(profile));
        Assert.Single(profile.vClanBattleUserSeasonHistory!);
    }
}
