/*
 * Holds the client's pass manager and the server's pass code against each other while days,
 * matches and purchases go by. Look is the link: it asks the server for the pass and hands the
 * answer to the client's manager, so it has to run after each change before the manager is asked
 * anything. Play, Buy and AddPoints change the server's side directly, and Ask goes through the
 * requests that the buttons send. Refusals come back as null.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Seasons of the pass. Client and server must always say the same.</summary>
public sealed class PassSeasonTests : LocalWorld
{
    const int cSeason = 28;

    /// <summary>
    /// One instance shared by all tests. Its data is that of the last Look, but it judges by the
    /// present time, so a season can be over for it before the new one was fetched.
    /// </summary>
    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    SurgePassAchieve Look()
    {
        Pass.UpdateData(Ask(new HttpPacketSurgePass())!);
        return Pass.aSurgePassAchieve;
    }

    void Play(bool won) => Do(() => mWorld.Area<Passes>().MatchEnded(Me, new() { Channel = 1, Won = won }));

    void Buy(string product) => Do(() => Assert.True(mWorld.Area<Passes>().Deliver(Me, product, "", new())));

    [Theory]
    [InlineData(540, 1)]
    [InlineData(-600, 2)]
    [InlineData(0, 3)]
    public void ButtonAndServerAgreeAllSeason(int zone, int seed)
    {
        // A fixed seed makes each run repeat the same matches, purchases and clicks.
        Random draw = new(seed);
        Begin(zone);
        var season = Look().aSeason;
        for (var day = 0; day < 2 * cSeason; day++, mNow = mNow.AddDays(1))
        {
            Look();
            if (Pass.GetSeasonId() != season)
            {
                // The season may change on day 28 and on no other of the 56 days.
                Assert.Equal(cSeason, day);
                season = Pass.GetSeasonId();
            }
            for (var match = draw.Next(12); match > 0; match--)
            {
                var before = Look();
                var (sum, isFull) = (before.aTierPoint + before.aHiddenPoint, Pass.IsMaxTierPoint());
                Play(draw.Next(2) > 0);
                var after = Look();
                // Points for tiers that aren't open yet are kept as hidden ones, so only the sum
                // shows what a match gave. At the maximum the sum stops growing, and the range
                // can't be asked for.
                if (!isFull && !Pass.IsMaxTierPoint()) Assert.InRange(after.aTierPoint + after.aHiddenPoint - sum, 1, 4);
            }
            if (draw.Next(15) == 0) Buy(draw.GetItems(["pass_a", "pass_a_double", "pass_b", "pass_b_double"], 1)[0]);
            Look();
            for (var tier = 0; tier <= Pass.GetMaxTierIndex(); tier++)
            {
                var slot = draw.Next(3);
                var can = Pass.CanGetReward(tier, slot);
                // Two of three possible gifts are left lying, so later days meet a mixture of
                // taken and open ones. What the button refuses is always tried, and the server
                // must refuse it too.
                if (can && draw.Next(3) > 0) continue;
                var reply = Ask(new HttpPacketGainSurgePassGoods { vTier = tier, vPass = slot });
                Assert.True(can == (reply != null), $"day {day}, tier {tier}, slot {slot}: the button says {can}");
                Look();
                if (reply != null) Assert.True(Pass.HasAcquired(tier, slot));
            }
            var next = Pass.GetGemLineIndex();
            var isSold = next >= 0 && Pass.GetGoods(next)!.aTierLock == 0;
            // Exactly the price, so that a purchase must leave 0 gems. When there is no line to
            // buy, 1000 make sure that the refusal isn't for want of gems.
            Do(() => Me.Info.aGems!.aGems = next >= 0 ? Pass.GetGoods(next)!.aTierPrice : 1000);
            if (draw.Next(6) > 0 && isSold) continue;
            var (tierPoint, hidden) = (Pass.aSurgePassAchieve.aTierPoint, Pass.aSurgePassAchieve.aHiddenPoint);
            var bought = Ask(new HttpPacketSurgePassBuyTierPoint { vSeason = season, vTier = next });
            Assert.Equal(isSold, bought != null);
            if (bought is not { vSurgePassAchieve: { } to }) continue;
            Assert.Equal(0, bought.vGems!.aGems);
            // A purchase is worth ten points, hidden ones included, unless the last tier cuts them
            // off.
            Assert.True(to.aTierPoint + to.aHiddenPoint == tierPoint + hidden + 10 || to.aTierPoint == Pass.GetMaxTierPoint(Pass.GetMaxTierIndex()));
        }
    }

    /// <summary>A day changes for the client and the server in the same minute.</summary>
    [Theory]
    [InlineData(540)]
    [InlineData(-600)]
    public void DaysChangeAtThePlayersMidnight(int zone)
    {
        Begin(zone);
        // The tuple is there for its order: Look runs first, and the manager then answers from the
        // new data.
        Assert.Equal(4, (Look(), Pass.GetFirstLockTierIndex()).Item2);
        // The manager gives the player's local time, and zone is in minutes. With 540, his
        // midnight is 15:00 UTC of the day before.
        var opens = Pass.GetNextUnlockTime().AddMinutes(-zone);
        mNow = opens.AddSeconds(-1);
        Assert.Equal(4, (Look(), Pass.GetFirstLockTierIndex()).Item2);
        mNow = opens;
        Assert.Equal(6, (Look(), Pass.GetFirstLockTierIndex()).Item2);
        var (season, end) = (Pass.GetSeasonId(), Pass.GetPassEndTime().AddMinutes(-zone));
        mNow = end.AddSeconds(-1);
        Assert.Equal((season, false), (Look().aSeason, Pass.IsSeasonOver()));
        mNow = end;
        // Read from left to right: the manager, still with the old data, says that the season is
        // over; Look brings the next one; then it isn't over any more.
        Assert.Equal((true, season + 1, false), (Pass.IsSeasonOver(), Look().aSeason, Pass.IsSeasonOver()));
    }

    /// <summary>Whoever stays away finds a whole new season, and what he had reached in his inbox.</summary>
    [Fact]
    public void ASeasonLeavesItsGiftsBehind()
    {
        Begin(0);
        Do(() =>
        {
            PassGain gain = new();
            // The four open tiers take ten points each, 40 of the 65; the other 25 wait as hidden
            // points.
            mWorld.Area<Passes>().AddPoints(Me, 65, gain);
            // Tiers 4 and up are frozen on the first day.
            Assert.Equal((40, 25, 0), (gain.aAddTierPoint, gain.aAddHiddenPoint, gain.aAddBonusPoint));
        });
        Assert.NotNull(Ask(new HttpPacketGainSurgePassGoods()));
        mNow = mNow.AddDays(50);
        var next = Look();
        // The new season begins on the day of the return, not where the 28 days ended. Of the six
        // gifts left over, the two of gems arrive as one of 15, so five rewards are listed.
        Assert.Equal((7, 0, mNow.Date, cSeason), (next.aSeason, next.aTierPoint, next.aStartDate, (next.aEndDate - next.aStartDate).Days));
        // Free gifts of tiers 1 to 6: balls, gems, coins, a bag, gems, balls.
        Assert.Equal("GOLFBALL 2002 9, GEM 0 15, COIN 0 200, GOLFBOX 11100101 1, GOLFBALL 2003 9",
            string.Join(", ", Me.Mails.Select(mail => mail.aRewardData).OrderBy(gift => gift.aRewardType switch { REWARD_TYPE.GOLFBALL => gift.aCode == 2002 ? 0 : 9, REWARD_TYPE.GEM => 1, REWARD_TYPE.COIN => 2, _ => 3 })
                .Select(gift => $"{gift.aRewardType} {gift.aCode} {gift.aCount}")));
    }

    /// <summary>A clock that once ran months ahead leaves no season of months. One that is only set back over midnight, or a journey to the west, changes nothing.</summary>
    [Theory]
    [InlineData(-270, true)]
    [InlineData(-1, false)]
    public void ASeasonDoesNotBeginInTheFuture(int days, bool anew)
    {
        Begin(0);
        var (season, start) = (Look().aSeason, mNow.Date);
        Buy("pass_a");
        Play(true);
        var points = Look().aTierPoint;
        mNow = mNow.AddDays(days);
        var now = Look();
        // Number, points and the bought pass stay in both cases. Only the start moves, and only
        // when the clock went back by 270 days; the length is 28 days again.
        Assert.Equal((season, points, anew ? mNow.Date : start, cSeason), (now.aSeason, now.aTierPoint, now.aStartDate, (now.aEndDate - now.aStartDate).Days));
        Assert.True(now.aBuyPass > 0);
    }

    /// <summary>After the last tier each ten points fill a box, for either pass once; without a pass they count for nothing.</summary>
    [Fact]
    public void TheBonusFillsForWhoHoldsAPass()
    {
        Begin(0);
        Look();
        mNow = mNow.AddDays(20);
        void Add(int points) => Do(() => mWorld.Area<Passes>().AddPoints(Me, points, new()));
        Add(305);
        // The last tier ends at 300, and the five points above it are lost, since no pass is held.
        Assert.Equal((300, 0, 0), Look() is var full ? (full.aTierPoint, full.aBonusPoint, full.aHiddenPoint) : default);
        Assert.Null(Ask(new HttpPacketGainSurgePassBonus()));
        Buy("pass_a_double");
        Add(25);
        Look();
        // 25 points are two full boxes and 5 points over; at 20 gems a box that makes 40. Had the
        // earlier 5 been kept, there would be a third box.
        Assert.Equal((40, 5), (Pass.GetGemRushGem(), Pass.GetCurrentTierPoint()));
        Assert.Equal(40, Ask(new HttpPacketGainSurgePassBonus())!.vRewardList!.aRewardList[0].aCount);
        Assert.Null(Ask(new HttpPacketGainSurgePassBonus()));
        // The second pass finds its boxes full.
        Buy("pass_b");
        Add(1000);
        Look();
        // Each pass has 30 boxes at most. Two of the first were emptied above, so 28 at 20 gems
        // and 30 at 10 gems are left, 860 in all.
        Assert.Equal((28 * 20 + 30 * 10, true), (Pass.GetGemRushGem(), Pass.IsMaxGemRushAccGem()));
    }
}
