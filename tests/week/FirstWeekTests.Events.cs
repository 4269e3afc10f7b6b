namespace TeeSurge.Tests;

/// <summary>The events that open to a golfer in time.</summary>
public sealed partial class FirstWeekTests
{
    /// <summary>Matches that nobody needs to watch open the third tour, and with it the long drive.</summary>
    [Fact]
    public async Task Day5ALongDrive()
    {
        await golfer.Server.Start(At(4));
        using (ServerClient early = await golfer.Login(), patient = await golfer.Server.Login("patient"), generous = await golfer.Server.Login("generous"))
        {
            await Win(generous, patient, 2); // to pay for the second tour
            await Win(early, patient, 7);
            await Win(early, generous, 4, 2);
        }
        await golfer.Visit("5.txt");
        using var me = await golfer.Login();
        var mine = me.Data!.vRankers!.Single(ranker => ranker.aGSN == me.Gsn);
        Assert.Equal((410, 1, 1), (me.Data.aAccumRecord.aTotalTrophies, mine.aGames, mine.aDistanceReward1 + mine.aDistanceReward2 + mine.aDistanceReward3 + mine.aDistanceReward4 + mine.aDistanceReward5));
    }

    /// <summary>He leaves after his first stroke, and comes back to hole out.</summary>
    [Fact]
    public async Task Day10AChampionshipHole()
    {
        await golfer.Server.Start(At(9));
        await golfer.Visit("10.txt");
        using var me = await golfer.Login();
        Assert.NotNull(me.Room);
        ScriptedGolfer same = new(me, 3);
        await same.Return(me);
        var result = Assert.Single((await same.Play()).vMatchRewards);
        HttpPacketGetMyChampsInfo cup = new();
        Assert.Equal((ERRCODE.NONE, 1), (await me.Ask(cup), cup.aChampsScores!.aChampScoreDic[(int)me.Gsn].aPlayed));
        Assert.Equal((3 - same.Par, 3), (result.aScore, result.aChampionShipHoleCount));
    }
}
