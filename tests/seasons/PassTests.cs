/*
 * Checks the season pass: how points become tiers, which gifts may be taken, when a season ends
 * and what the quest pass shows in the lobby. The first two tests work on plain PassStanding
 * values; the others feed the one shared pass manager, usually through Update, and then question
 * it. Manager, profile and clock are static, so the constructor sets them up afresh for a test and
 * Dispose resets the game again. For the same reason the collection keeps these tests from running
 * beside others in it.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PassTests : IDisposable
{
    /// <summary>
    /// The device's UTC time as the game reads it. Assigning it moves the clock at once, because
    /// the constructor hands the game a lambda and not a value.
    /// </summary>
    static DateTime sNow = new(2030, 5, 2, 12, 0, 0);

    public PassTests()
    {
        TestTables.Load();
        Loop.Reset();
        TimeUtil.aDeviceUtcNow = () => sNow;
        sNow = new(2030, 5, 2, 12, 0, 0);
        // The offset is in minutes: 540 puts the golfer nine hours ahead of the device's UTC
        // clock.
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = 4711 + Random.Shared.Next(1_000_000), aTimeZoneOffset = 540 } };
    }

    public void Dispose() => Loop.Reset();

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    /// <summary>
    /// The month counts from 0, so 4 is May.
    /// </summary>
    static SurgePassAchieve Season(int number = 7, int points = 0) => new()
    {
        aSeason = number, aYear = 2030, aMonth = 4, aPassType = 1, aStartDate = new(2030, 5, 1), aEndDate = new(2030, 5, 29), aTierPoint = points,
    };

    /// <summary>
    /// A frozen of -1 locks nothing; without the test for it, tier &gt;= -1 would lock the whole
    /// track. Days count from 1, so tier 0 has day 1.
    /// </summary>
    static void Update(SurgePassAchieve season, int tiers = 12, int frozen = -1, int perTier = 5) => Pass.UpdateData(2, null, season, new()
    {
        aSurgePassGoodsList = [.. Enumerable.Range(0, tiers).Select(tier => new SurgePassGoods { aTier = tier, aTierDay = tier + 1, aTierLock = frozen >= 0 && tier >= frozen ? 1 : 0 })],
    }, perTier, pSkipPush: true);

    /// <summary>What each number of points means: reached, open, next, gained, lock line, tier for gems.</summary>
    [Theory]
    [InlineData(12, -1, 27, "5 5 6 2 6 6")]
    [InlineData(12, -1, 55, "11 11 11 5 11 -1")]
    [InlineData(12, 4, 30, "6 3 7 5 6 -1")]
    [InlineData(12, 4, 18, "3 3 4 3 4 4")]
    [InlineData(12, 4, 20, "4 3 5 5 4 -1")]
    [InlineData(12, 0, 0, "0 -1 1 5 0 -1")]
    public void PointsStandOnTheTrack(int tiers, int frozen, int points, string expected)
    {
        // At 5 points a tier, 18 points reach tier 3 with 3 gained toward tier 4. With tier 4
        // frozen, 30 points reach tier 6, but tier 3 is the last open one and the gain reads as a
        // full 5.
        PassStanding at = new(new(5, tiers - 1, frozen, 0), points, 0, 0);
        Assert.Equal(expected, $"{at.Reached} {at.Opened} {at.Current} {at.Gained} {at.Active} {at.GemLine}");
    }

    /// <summary>Points wait for a frozen tier, move over on its day, and fill the bonus after the last one, if there is any.</summary>
    [Fact]
    public void NoPointIsLostBeforeTheLastTier()
    {
        PassTrack first = new(10, 30, 4, 0);
        // Tier 4 is frozen, so the track holds 4 * 10 = 40 points, and the other 9 of the 49 are
        // kept as hidden.
        var at = new PassStanding(first, 0, 0, 0).Add(37).Add(12);
        Assert.Equal((40, 0, 9), (at.TierPoint, at.BonusPoint, at.HiddenPoint));
        // With tier 5 as the first frozen one the limit rises to 50, and the 9 hidden points fit.
        at = at.Open(first with { FirstFrozen = 5 });
        Assert.Equal((49, 0, 0), (at.TierPoint, at.BonusPoint, at.HiddenPoint));
        // 50 points go on the track and 299 wait. Once all is open, the last tier takes 300 of the
        // 349, three boxes of 10 take 30, and 19 are dropped.
        var last = at.Add(300).Open(first with { FirstFrozen = -1, BonusBoxes = 3 });
        Assert.Equal((300, 30, 0, 10), (last.TierPoint, last.BonusPoint, last.HiddenPoint, last.Gained));
        Assert.Equal((300, 0, 0), at.Open(first with { FirstFrozen = -1 }).Add(300) is var free ? (free.TierPoint, free.BonusPoint, free.HiddenPoint) : default);
    }

    [Fact]
    public void GiftsAreForWhoHasReachedThemAndHoldsTheirPass()
    {
        Update(Season(points: 25), frozen: 4);
        // Writes what can be taken as tier and slot: 12 is slot 2 of tier 1. The 25 points reach
        // tier 5, but the lock at tier 4 leaves tiers 0 to 3.
        string Open() => string.Join(' ', Enumerable.Range(0, 12).SelectMany(tier => Enumerable.Range(0, 3).Where(slot => Pass.CanGetReward(tier, slot)).Select(slot => $"{tier}{slot}")));
        Assert.Equal("00 10 20 30", Open());
        Pass.aSurgePassAchieve.aBuyPassBDouble = 1;
        // This takes 00 off the list, yet tier 0 stays the first to tap because 02 still waits
        // there.
        Pass.aSurgePassGoods[0].aItemGet1 = 1;
        Assert.Equal("02 10 12 20 22 30 32", Open());
        Assert.Equal((0, 9, true), (Pass.GetFirstTapToGetTier(), Pass.GetActiveSurgePassBID(), Pass.IsOverLockLine(4)));
        // The last tier can be taken, but is never the first to be tapped.
        Update(Season(points: 55));
        // The fresh season holds no bought pass, so slot 0 alone counts. 55 points reach index 11,
        // the one tier left untaken here.
        foreach (var tier in Pass.aSurgePassGoods.SkipLast(1)) tier.aItemGet1 = 1;
        Assert.Equal((-1, true, true), (Pass.GetFirstTapToGetTier(), Pass.CanGetReward(11, 0), Pass.CanGetReward()));
    }

    /// <summary>A doubled pass changes at once what the goods show.</summary>
    [Fact]
    public void ADoubledPassShowsTheDoubledGoods()
    {
        Update(Season());
        SurgePassGoods tier = new() { PlainAmount2 = 3, aItemAmount2Double = 6, PlainAmount3 = 4, aItemAmount3Double = 8 };
        Assert.Equal((3, 4), (tier.aItemAmount2, tier.aItemAmount3));
        // This flag doubles the second item from 3 to 6 and leaves the third at 4. The tier isn't
        // in the manager's list, but still follows the manager's pass.
        Pass.aSurgePassAchieve.aBuyPassDouble = 1;
        Assert.Equal((6, 4), (tier.aItemAmount2, tier.aItemAmount3));
    }

    /// <summary>Dates count by the golfer's own clock, here nine hours ahead.</summary>
    [Fact]
    public void ASeasonEndsAtTheGolfersMidnight()
    {
        Update(Season());
        // 14:59 UTC is 23:59 on May 28 for the golfer. Tier 3 has day 4, which is May 4 counted
        // from May 1.
        sNow = new(2030, 5, 28, 14, 59, 0);
        Assert.Equal((SeasonType.New, false, new DateTime(2030, 5, 4)), (Pass.aSeasonType, Pass.IsSeasonOver(), Pass.GetNextUnlockTime(3)));
        sNow = new(2030, 5, 28, 15, 0, 0);
        Assert.Equal((SeasonType.SeasonEnd, 0), (Pass.aSeasonType, Pass.GetMyPoint()));
        // A month-long one of old.
        Update(Season(3));
        // Season 3 lasts until the calendar month is over, so its end date of May 29 doesn't
        // count.
        Assert.Equal((false, new DateTime(2030, 6, 1), new DateTime(2030, 5, 12)), (Pass.IsSeasonOver(), Pass.GetPassEndTime(), Pass.GetNextUnlockTime(11)));
        sNow = new(2030, 5, 31, 15, 0, 0);
        Assert.True(Pass.IsSeasonOver());
    }

    [Fact]
    public void WithoutASeasonNothingIsOver()
    {
        Assert.Equal((SeasonType.New, false, false), (Pass.aSeasonType, Pass.IsSeasonOver(), Pass.CanGetReward()));
        Assert.True(Pass.GetPassEndTime() > sNow.AddYears(100) && Pass.GetNextUnlockTime() > sNow.AddYears(100));
    }

    /// <summary>The page replays only tiers that opened since it was seen, in this season and by this golfer.</summary>
    [Fact]
    public void ThePageKnowsWhatItHasShown()
    {
        Update(Season(points: 8));
        Assert.False(Pass.CheckDataBackup());
        // 8 and 9 points both stand on tier 1, so there is nothing to replay; 16 points reach tier
        // 3.
        Update(Season(points: 9));
        Assert.False(Pass.CheckDataBackup());
        Update(Season(points: 16));
        Assert.True(Pass.CheckDataBackup());
        Pass.SetDataType(NewGolfPassMgr.DataType.Backup);
        // The backup still holds 8 points, so the check at 9 didn't renew it.
        Assert.Equal((8, 1), (Pass.GetMyPoint(), Pass.GetLastRewardTierIndex()));
        Pass.SetDataType(NewGolfPassMgr.DataType.Current);
        var (first, account) = (GameUserData.main.aProfile, GameUserData.main.aGSN);
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = account + 1_000_000 } };
        Assert.False(Pass.CheckDataBackup());
        // The first golfer returns, so that the next refusal is due to the new season and not to
        // the account.
        GameUserData.main.aProfile = first;
        Pass.AddTempPassPoint(GolfPassMgr.PassPointType.Tour, 3);
        Update(Season(8));
        Assert.Equal((false, 0), (Pass.CheckDataBackup(), Pass.aTempAddPoint));
    }

    [Fact]
    public void PassesMakeBoxesFaster()
    {
        Update(Season());
        Assert.Equal(3600, Pass.CalcBoxCoolTime(3600));
        Pass.aSurgePassAchieve.aBuyPass = 1;
        Assert.Equal(2880, Pass.CalcBoxCoolTime(3600));
    }

    [Fact]
    public void TheQuestPassOpensItsFirstRowWithAGift()
    {
        Pass.setSeasonType(1);
        Pass.UpdateQuestAchieve(new(30, 1, 0, 0));
        Assert.Null(Pass.GetLobbyRewards());
        // Five rows of three columns, at 0, 10, 20, 30 and 40 points. Column 0 is taken in rows 0
        // to 2, column 1 in row 0 alone, so their next rows are 3 and 1.
        QuestGoodsList goods = new() { aQuestGoodsList = [.. Enumerable.Range(0, 15).Select(i => new QuestGoods(i % 3, 0, i / 3 * 10, 3, 0, 1, i % 3 == 0 && i < 9 || i == 1 ? 1 : 0, 0))] };
        ((IWireHook)goods).AfterRead(true);
        Pass.UpdateQuestReward(goods);
        var open = Pass.GetLobbyRewards()!;
        Assert.Equal((1, 3, 5, 40, 75f), (open.vMinIdx, open.vList.Count, Pass.GetRewardCount(), Pass.GetMaxPoint(), Pass.NowAchieveRate()));
        Assert.Equal((3, 1, 999), (Pass.GetIdxByItemGet(0), Pass.GetIdxByItemGet(1), Pass.GetIdxByItemGet(2)));
        // Tuple members are evaluated from left to right, so the first count is made before
        // SoldOut moves the clock.
        Assert.Equal((1, 0), (Pass.CanBuyPassCount(), SoldOut()));

        int SoldOut()
        {
            sNow = new(2030, 5, 31, 0, 0, 0);
            return Pass.CanBuyPassCount();
        }
    }
}
