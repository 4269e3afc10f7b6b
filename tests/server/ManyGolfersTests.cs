using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>The server reads and keeps only what it shows. What it shows is the same as if it had read everything.</summary>
public sealed class ManyGolfersTests : LocalWorld
{
    const int cBest = 20, cAround = 7;

    void BeginAs(int golfer) => Begin(name: $"golfer {golfer}");

    /// <summary>Of one who plays alone, and among many; some have as many trophies as others or as house golfers, and some have gone.</summary>
    [Theory, InlineData(1), InlineData(5), InlineData(90)]
    public void TheRankingIsThatOfAllGolfers(int golfers)
    {
        var taken = mWorld.HouseGolfers.All.Select(golfer => golfer.Trophies).Order().ToList();
        for (var i = 0; i < golfers; i++)
        {
            BeginAs(i);
            Do(() => (Me.Accum.aTotalTrophies, Me.Deleted) = (taken[i * 7 % 10 * 59], i % 12 == 11));
        }
        List<(long Gsn, long Trophies)> all = [.. mWorld.HouseGolfers.All.Select(golfer => (golfer.Gsn, (long)golfer.Trophies))];
        Do(() => all.AddRange(mWorld.Store.Rows("SELECT gsn FROM player").Select(row => mWorld.Players.Peek((long)row[0])!).Where(player => !player.Deleted).Select(player => (player.Gsn, (long)player.Accum.aTotalTrophies))));
        all = [.. all.OrderByDescending(one => one.Trophies).ThenByDescending(one => one.Gsn)];
        for (var i = 0; i < golfers; i += 4)
        {
            BeginAs(i);
            var own = all.FindIndex(one => one.Gsn == GameUserData.main.aProfile!.aUserInfo!.aGSN);
            Assert.Equal(all.Select((one, place) => (one.Gsn, one.Trophies, Rank: place + 1L)).Where((_, place) => place < cBest || Math.Abs(place - own) <= cAround),
                Ask(new HttpPacketGlobalRank())!.vRankers.Select(ranker => (ranker.aGSN, ranker.aScore, ranker.aRank)));
        }
    }

    /// <summary>A match of two that the first one wins with so many strokes.</summary>
    void Play(long winner, long loser, int hole, int strokes) => Do(() =>
    {
        var recorder = mWorld.Area<Recorder>();
        RoomState room = new()
        {
            Index = recorder.NextIndex(), Match = new() { aChannel = 1, aCourse = 11, aHole = hole, aMatchUsers = [HouseGolfer.User(new(-1, "A", "", 1, 1), 1), HouseGolfer.User(new(-2, "B", "", 1, 1), 1)] },
            Golfers = [new() { Gsn = winner, Holed = true, Score = strokes, Shots = [.. Enumerable.Range(0, strokes).Select(_ => new ShotLog())] }, new() { Gsn = loser, Score = strokes }],
        };
        recorder.Store(room, 0, [new() { aIsWin = true }, new()]);
    });

    [Fact]
    public void RecommendedPlaysAreThoseThatAreStored()
    {
        Begin();
        var me = GameUserData.main.aProfile!.aUserInfo!.aGSN;
        List<long> Shown()
        {
            List<long> plays = [];
            for (var page = 0; Ask(new HttpPacketCommunityRecommends { vPage = page }) is { vRecommends: { Count: > 0 } more }; page++) plays.AddRange(more.Select(play => play.aMatchIdx));
            return plays;
        }
        Assert.Empty(Shown());
        List<long> good = [];
        for (var i = 1; i <= 60; i++)
        {
            // Birdies and better of others are shown.
            var (winner, strokes) = (i % 5 == 0 ? me : i % 3 == 0 ? -i : me + i, 1 + i % 4);
            Play(winner, winner == me ? me + 1 : me, 1 + i % 4, strokes);
            if (winner != me && GolfRule.GetInstance(GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(11, 1 + i % 4))!.aPar, default).GetHoleInType(strokes) < GolfRule.EHOLEIN_TYPE.Par) good.Add(i);
        }
        var kept = Shown();
        Assert.Equal(good, kept.Order());
        // After the first page the latest come first.
        Assert.Equal(kept.Skip(20).OrderDescending(), kept.Skip(20));
        Do(mWorld.Area<Community>().Renew);
        Assert.Equal(kept, Shown());
        // The day's clearing takes the oldest matches of whoever has many.
        mNow = mNow.AddDays(1);
        Do(mWorld.Area<Recorder>().ClearOfDay);
        Assert.Equal(good.Where(play => mWorld.Store.Rows("SELECT idx FROM played WHERE idx = @0", play).Count > 0), Shown().Order());
    }
}
