/*
 * Plays the visits of day 7 and day 11 in the window, then logs in over the wire to see what the
 * server keeps. Both days first start the server at their own day, and build on what earlier days
 * left in the shared golfer.
 */
namespace TeeSurge.Tests;

/// <summary>His clan, and his next device.</summary>
public sealed partial class FirstWeekTests
{
    [Fact]
    public async Task Day7AHoleForTheClan()
    {
        const int round = 9, hole = 9, balls = 3;
        await golfer.Server.Start(At(6));
        int before;
        using (var early = await golfer.Login()) before = early.Data!.aGolfBallDic.aBallDic[cCalmBall].aCount;
        await golfer.Visit("7.txt");
        using var me = await golfer.Login();
        HttpPacketClanBattleMainInfo battle = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(battle));
        HttpPacketClanBattleHoleScoreRank results = new() { vHole = hole, vSeason = battle.vSeason, vRound = round };
        Assert.Equal(ERRCODE.NONE, await me.Ask(results));
        Assert.Equal(1, Assert.Single(results.vRankers, member => member.aGSN == me.Gsn).aPlayCount);
        // The scores are one text with commas between the holes, so hole 9 is item 8. It must
        // equal the lowest score point among the members ranked for that hole.
        Assert.Equal($"{results.vRankers.Min(member => member.aScorePoint)}", battle.vRoundInfos.Find(card => card.aRound == round)!.aScores!.Split(',')[hole - 1]);
        Assert.Equal(before + balls, me.Data!.aGolfBallDic.aBallDic[cCalmBall].aCount);
    }

    /// <summary>His golfer follows him, and the old device hears of it.</summary>
    [Fact]
    public async Task Day11ANewDevice()
    {
        await golfer.Server.Start(At(10));
        var old = golfer.Visit("11.txt");
        while (!old.IsCompleted && !File.Exists(Path.Combine(golfer.Data, "linked.txt"))) await Task.Delay(200);
        // A visit that ended early and badly throws here, before the second window opens.
        if (old.IsCompleted) await old;
        var run = await golfer.Visit("11_new.txt", Path.Combine(golfer.Data, "new"));
        Assert.Contains("Your account was opened in another window.", File.ReadAllText(Path.Combine((await old).Folder, "told.txt")));
        using var me = await golfer.Login();
        SamePurse(run, me);
        Assert.Contains($"ID : {me.Gsn}", File.ReadAllText(Path.Combine(run.Folder, "options.txt")));
    }
}
