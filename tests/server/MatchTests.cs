using Microsoft.Data.Sqlite;

namespace TeeSurge.Tests;

/// <summary>Whole matches between golfers who know the server only over the wire.</summary>
public sealed class ServerMatchTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    const int cFee = 100, cPrize = 180, cTrophies = 20;

    [Fact]
    public async Task TwoGolfersPlayToTheResultThoughOneIsCutOff()
    {
        using var one = await server.Login("one");
        using var two = await server.Login("two");
        ScriptedGolfer winner = new(one, 3), loser = new(two, 5) { CutAfter = 2 };
        await Task.WhenAll(winner.Match(1), loser.Match(1));
        await Task.WhenAll(winner.Enter(), loser.Enter());
        var results = await Task.WhenAll(winner.Play(), loser.Play());

        Assert.All(results, result => Assert.Equal(one.Gsn, result.vWinnerGSN));
        Assert.Equal([1000 - cFee + cPrize, 1000 - cFee], results.Select(result => result.vUserInfo!.aCoins!.aCoins));
        Assert.Equal([cTrophies, 0], results.Select(result => result.vUserTourDic!.aUserTourDic[1]));
        Assert.Equal([11100101, 11100101], results.Select(result => result.vArrBoxID![0]));

        using SqliteConnection database = new($"Data Source={server.Database};Mode=ReadOnly;Pooling=false");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = """
            SELECT (SELECT COUNT(*) FROM turn WHERE turn.idx = played.idx), (SELECT GROUP_CONCAT(json_extract(doc, '$.info.coins')) FROM player WHERE gsn IN (@0, @1))
            FROM played WHERE @0 IN (gsn0, gsn1) AND @1 IN (gsn0, gsn1)
            """;
        command.Parameters.AddRange([new SqliteParameter("@0", one.Gsn), new SqliteParameter("@1", two.Gsn)]);
        using var row = command.ExecuteReader();
        Assert.True(row.Read());
        Assert.Equal((6, $"{1000 - cFee + cPrize},{1000 - cFee}"), (row.GetInt32(0), row.GetString(1)));
        Assert.False(row.Read());

        HttpPacketReplayList replays = new();
        Assert.Equal(ERRCODE.NONE, await two.Ask(replays));
        Assert.Equal(6, Assert.Single(replays.vMatchRecords).aMatchReplays.Count);
        HttpPacketReplayEventData turn = new() { vIdx = replays.vMatchRecords[0].aIdx, vOrder = 1 };
        Assert.Equal(ERRCODE.NONE, await two.Ask(turn));
        Assert.NotEmpty(turn.vReplayBehaviours);
    }

    [Fact, Trait("Category", "Slow")]
    public async Task WhoWaitsAloneMeetsAHouseGolfer()
    {
        await using ServerFixture lonely = new() { Settings = """{"PairAfter":0}""" };
        await lonely.InitializeAsync();
        using var me = await lonely.Login("alone");
        ScriptedGolfer golfer = new(me, 1);
        await golfer.Match(1);
        await golfer.Enter();
        var result = await golfer.Play();
        Assert.Equal((2, true), (result.vMatchRewards.Count, result.vMatchRewards.TrueForAll(one => one.aShotCount > 0)));
    }
}
