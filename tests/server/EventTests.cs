using System.Globalization;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Events and seasons, on a server whose clock was moved.</summary>
public sealed class ServerEventTests : IAsyncLifetime
{
    readonly ServerFixture mServer = new() { Settings = At(0) };

    public Task InitializeAsync() => mServer.InitializeAsync();
    public Task DisposeAsync() => mServer.DisposeAsync();

    /// <summary>Half an hour after all events have begun anew, and some days later.</summary>
    static DateTime StartOf(int days)
    {
        EventCalendar calendar = new();
        return calendar.Start(84, calendar.Cycle(84, DateTime.UtcNow) + 1).AddDays(days + 0.5 / 24);
    }

    static string At(int days) => string.Create(CultureInfo.InvariantCulture, $"{{\"ClockShift\":{(StartOf(days) - DateTime.UtcNow).TotalHours},\"PairAfter\":600}}");

    [Fact]
    public async Task AChampionshipIsPlayedAlone()
    {
        using var me = await mServer.Login("champion");
        Assert.Equal(ERRCODE.INVALID_CHAMPIONSHIP_DIVISION, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 4 }));
        Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));
        var group = await me.Lobby!.Next<SocketResponseQualifyGroup>();
        Assert.Equal((20, 900), (group.aChampsScores.aChampScoreDic.Count, group.aCoins.aTotal));
        Assert.Equal(ERRCODE.CANNOT_ENTER_CHANNEL, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));

        ScriptedGolfer golfer = new(me, 2);
        await golfer.Match(10_000, GAMEMODE.CHAMPIONSHIP);
        await golfer.Enter();
        var result = await golfer.Play();
        HttpPacketGetMyChampsInfo info = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(info));
        var mine = info.aChampsScores!.aChampScoreDic[(int)me.Gsn];
        Assert.Equal((1, Assert.Single(result.vMatchRewards).aScore), (mine.aPlayed, mine.aTotalScore));
    }

    /// <summary>The events begin on a Monday.</summary>
    [Theory]
    [InlineData(0, "CHAMS_FEE")]
    [InlineData(2, "CHAMS_FEE,TOUR_FEE")]
    [InlineData(4, "LONG_DRIVE")]
    [InlineData(6, "LONG_DRIVE,TOUR_REWARD_GOLD")]
    public async Task EachDayOfTheWeekHasItsPromotions(int day, string types)
    {
        await mServer.Start(At(day));
        using var me = await mServer.Login("saver");
        HttpPacketLobbyInfo info = new() { vWantLobbyLogin = 1 };
        Assert.Equal(ERRCODE.NONE, await me.Ask(info));
        var now = info.vUserGameEventList.aUserEventList.Where(promotion => promotion.start_date <= StartOf(day) && StartOf(day) < promotion.end_date).ToList();
        Assert.Equal(types, string.Join(',', now.Select(promotion => promotion.event_type).Intersect([eUSER_GAME_EVENT_TYPE.CHAMS_FEE, eUSER_GAME_EVENT_TYPE.TOUR_FEE, eUSER_GAME_EVENT_TYPE.LONG_DRIVE, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD])));
        Assert.All(now, promotion => Assert.Equal(promotion.max_count, promotion.count));
    }

    [Fact]
    public async Task AHoleOfAClanBattleCountsForTheClan()
    {
        using var me = await mServer.Login("fighter");
        Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketCreateClan { vName = "Fighters" }));
        ScriptedGolfer golfer = new(me, 2);
        await golfer.Match(1, GAMEMODE.CLANBATTLE);
        await golfer.Enter();
        var result = Assert.Single((await golfer.Play()).vMatchRewards);
        Assert.Equal((1, true), (result.aResultClanBattle!.aHole, result.aResultClanBattle.aNewRecord));
        HttpPacketClanBattleMainInfo info = new();
        Assert.Equal(ERRCODE.NONE, await me.Ask(info));
        Assert.Equal((result.aScore, 1, 1), (info.vRoundInfos[0].aTotalScore, info.vUserSeason!.aFreeCount, info.vTargetClanInfos.Count));
    }

    [Fact]
    public async Task ALongDriveCountsOnceAndOnlyWithItsKey()
    {
        using var me = await mServer.Login("driver");
        HttpPacketLDEnterShot enter = new() { vIsFreeShot = true };
        Assert.Equal((ERRCODE.NONE, ERRCODE.LONGDRIVE_REFUSED), (await me.Ask(enter), await me.Ask(new HttpPacketLDEnterShot { vIsFreeShot = true })));
        const int record = 280_000;
        HttpPacketLDUserShot Shot(int key) => new()
        {
            vShotSeason = enter.vSeason, vShotScore = record, vEventLog = new() { aClubCode = 1100, aYardMilli = record, aElapsedTimeMilli = 6000 },
            vEncrypt = AttemptValue.Get(key, enter.vSeason, record, 1100, record, 6000),
        };
        Assert.Equal(ERRCODE.LONGDRIVE_REFUSED, await me.Ask(Shot(enter.vPublicKey + 1)));
        var shot = Shot(enter.vPublicKey);
        Assert.Equal(ERRCODE.NONE, await me.Ask(shot));
        Assert.Equal((record, true), (shot.vRankers!.Find(ranker => ranker.aGSN == me.Gsn)!.aScore, shot.vRewardList!.aRewardList.Count > 0));
        Assert.Equal(ERRCODE.LONGDRIVE_REFUSED, await me.Ask(Shot(enter.vPublicKey)));
    }

    /// <summary>A week later the league has ended and the pass goes on; a month later there is another one.</summary>
    [Fact]
    public async Task SeasonsEndAndTheirRewardsComeOnce()
    {
        using (var me = await mServer.Login("season"))
        using (var other = await mServer.Login("rival"))
        {
            ScriptedGolfer winner = new(me, 2), loser = new(other, 5);
            await Task.WhenAll(winner.Match(1), loser.Match(1));
            await Task.WhenAll(winner.Enter(), loser.Enter());
            await Task.WhenAll(winner.Play(), loser.Play());
        }
        mServer.Kill();
        await mServer.Start(At(7));
        using var later = await mServer.Login("season");
        Assert.True(later.Data!.aLeague.aReward is { aBoxId: > 0, aDivisionGem: > 0 });
        Assert.Null((await later.Login("season")).Data!.aLeague.aReward);
        HttpPacketSurgePass first = new(), second = new();
        Assert.Equal(ERRCODE.NONE, await later.Ask(first));
        mServer.Kill();
        await mServer.Start(At(35));
        using var last = await mServer.Login("season");
        Assert.Equal(ERRCODE.NONE, await last.Ask(second));
        // Two for the victory, and those of the league's bag.
        Assert.InRange(first.vSurgePassAchieve!.aTierPoint, 2, 10);
        Assert.Equal((first.vSurgePassAchieve.aSeason + 1, 0), (second.vSurgePassAchieve!.aSeason, second.vSurgePassAchieve.aTierPoint));
    }
}
