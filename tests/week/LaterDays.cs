/*
 * Plays days 7, 9, 10 and 11 as classes of their own, each of which hands its day to the FirstWeek
 * constructor. The tests start no server themselves; they go straight to Visit, then Login, and
 * check what the server answers.
 */
namespace TeeSurge.Tests;

public sealed class FirstWeekDay7() : FirstWeek(7)
{
    [Fact]
    public async Task AHoleForTheClan()
    {
        const int round = 9, hole = 9, balls = 3;
        int before;
        // Counted and logged out before the visit, so that only the visit lies between the two
        // counts: 9 before must be 12 after.
        using (var early = await Login()) before = early.Data!.aGolfBallDic.aBallDic[cCalmBall].aCount;
        await Visit("7.txt");
        using var me = await Login();
        HttpPacketClanBattleMainInfo battle = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(battle));
        HttpPacketClanBattleHoleScoreRank results = new() { vHole = hole, vSeason = battle.vSeason, vRound = round };
        Assert.Equal(ERRCODE.NONE, await me.Ask(results));
        Assert.Equal(1, Assert.Single(results.vRankers, member => member.aGSN == me.Gsn).aPlayCount);
        // Holes count from 1 and the split list from 0, hence the minus one.
        Assert.Equal($"{results.vRankers.Min(member => member.aScorePoint)}", battle.vRoundInfos.Find(card => card.aRound == round)!.aScores!.Split(',')[hole - 1]);
        Assert.Equal(before + balls, me.Data!.aGolfBallDic.aBallDic[cCalmBall].aCount);
    }
}

public sealed class FirstWeekDay9() : FirstWeek(9)
{
    [Fact]
    public async Task TheLeagueHasEndedAndACupBegins()
    {
        var run = await Visit("9.txt");
        using var me = await Login();
        SamePurse(run, me);
        Assert.Equal((410, 1002), (me.Data!.aAccumRecord.aTotalTrophies, new LeagueId(me.Data.aUserInfo.aCurrentLeague).aDivision));
    }
}

/// <summary>He leaves after his first stroke, and comes back to hole out.</summary>
public sealed class FirstWeekDay10() : FirstWeek(10)
{
    [Fact]
    public async Task AChampionshipHole()
    {
        await Visit("10.txt");
        using var me = await Login();
        // The match he left must still be open at login, or there is nothing to return to.
        Assert.NotNull(me.Room);
        ScriptedGolfer same = new(me, 3);
        await same.Return(me);
        var result = Assert.Single((await same.Play()).vMatchRewards);
        HttpPacketGetMyChampsInfo cup = new();
        Assert.Equal((ERRCODE.NONE, 1), (await me.Ask(cup), cup.aChampsScores!.aChampScoreDic[(int)me.Gsn].aPlayed));
        // Three strokes in all, scored against par: on a par 4 the result is -1.
        Assert.Equal((3 - same.Par, 3), (result.aScore, result.aChampionShipHoleCount));
    }
}

/// <summary>His golfer follows him to his next device, and the old one hears of it.</summary>
public sealed class FirstWeekDay11() : FirstWeek(11)
{
    [Fact]
    public async Task ANewDevice()
    {
        // Not awaited yet, since the old window must stay open while the new one plays.
        var old = Visit("11.txt");
        while (!old.IsCompleted && !File.Exists(Path.Combine(Data, "linked.txt"))) await Task.Delay(20);
        if (old.IsCompleted) await old;
        var run = await Visit("11_new.txt", Path.Combine(Data, "new"));
        // Only now is the old window awaited, as the message reaches it through the new device's
        // visit.
        Assert.Contains("Your account was opened in another window.", File.ReadAllText(Path.Combine((await old).Folder, "told.txt")));
        using var me = await Login();
        SamePurse(run, me);
        Assert.Contains($"ID : {me.Gsn}", File.ReadAllText(Path.Combine(run.Folder, "options.txt")));
    }
}
