/*
 * Checks how the session in GameUserData.main takes in logins, rewards, shop replies and stored
 * values, and what it reports afterwards. The constructor loads the tables, resets the Loop and
 * freezes the device clock at sNow, so that results depending on time are exact. Most tests feed
 * the session with Record(), a login sent through the wire format and back, then change something
 * and read the session's public state. Summary presses that state into one line, so that the
 * effect of a first and a repeated login can be compared as text.
 */
using static TeeSurge.GolfClubSpec;

namespace TeeSurge.Tests;

/// <summary>
/// Test classes of one collection don't run in parallel with each other. They need that because the
/// session, the Loop and the clock in TimeUtil are static and shared.
/// </summary>
[Collection("Loop")]
public sealed class SessionTests : IDisposable
{
    /// <summary>
    /// Codes by their part in Record(): cDriver is both owned and lent, cRented is only lent and
    /// lies in bag 3 as its wood, cExpired is lent with aState 2 and must be missing from the
    /// clubs.
    /// </summary>
    const int cDriver = 1101, cRented = 1201, cExpired = 1301;
    static readonly DateTime sNow = new(2030, 5, 2, 12, 0, 0, DateTimeKind.Utc);
    static long sAccount = 700;

    /// <summary>
    /// xUnit builds a new instance for each test case, so each case plays with an account number of
    /// its own, beginning with 701. What one case leaves under its number doesn't meet the next
    /// one.
    /// </summary>
    readonly long mAccount = ++sAccount;

    public SessionTests()
    {
        TestTables.Load();
        Loop.Reset();
        TimeUtil.aDeviceUtcNow = () => sNow;
    }

    public void Dispose() => Loop.Reset();

    [Fact]
    public void BoughtMoneyIsShownAlsoWithoutAnyOther()
    {
        var user = GameUserData.main;
        user.SetServerData(Record());
        // Only the paid parts are given. The total of 40 shows that an answer replaces the 70 + 30
        // coins of the record instead of adding to them, and that a part left out counts as 0.
        user.UpdateAfterReward(new() { aCoins = new() { aPayCoins = 40 }, aGems = new() { aPayGems = 5 } });
        Assert.Equal((40, 5), (user.aTotalCoins, user.aTotalGems));
    }

    /// <summary>They may lie in a letter, which opens without a show.</summary>
    [Fact]
    public void ShotGuidesOfAGiftCountAtOnceAndStayWithTheNextOne()
    {
        var user = GameUserData.main;
        user.SetServerData(Record());
        user.UpdateAfterReward(new() { aGolfShotGuide = new(7, 2) });
        // This reward names no guides, which must leave the earlier 7 + 2 = 9 alone and not clear
        // them.
        user.UpdateAfterReward(new() { aCoins = new() { aCoins = 10 } });
        Assert.Equal(9, user.aGolfShotGuide?.aTotalCount);
    }

    /// <summary>Two bags are shown one after the other; the first one's totals are written last.</summary>
    [Fact]
    public void WhatTheServerToldLastCountsHoweverLateAnOlderAnswerIsWritten()
    {
        var user = GameUserData.main;
        user.SetServerData(Record());
        // The older answer (50) is applied after the newer one (51), so its 800 coins and 3 cards
        // are ignored. Its 12 balls still count, because answer 51 said nothing of balls: the
        // order is kept for each value, not for the answer as a whole.
        FinalAfterReward older = Answer(50, 800, 3, 12), newer = Answer(51, 900, 9, null);
        user.UpdateAfterReward(newer);
        user.UpdateAfterReward(older);
        Assert.Equal((900, 9, 12), (user.aTotalCoins, user.aGolfInven.GetClub(cDriver)!.aCardCount, user.aGolfInven.GetBall(2003)!.aBallCount));
        // What the game reckons itself counts from then on, until the server speaks again.
        user.UpdateCoins(new() { aCoins = 850 });
        Assert.Equal(850, user.aTotalCoins);
        // Order 52 is above both earlier ones, so even lower numbers win, also over the 850
        // reckoned by the game. The 0 balls are told here and replace the 12, unlike the null
        // above, which tells nothing.
        user.UpdateAfterReward(Answer(52, 10, 1, 0));
        Assert.Equal((10, 1, 0), (user.aTotalCoins, user.aGolfInven.GetClub(cDriver)!.aCardCount, user.aGolfInven.GetBall(2003)!.aBallCount));

        static FinalAfterReward Answer(long order, long coins, int cards, int? balls)
        {
            FinalAfterReward given = new() { aCoins = new() { aCoins = coins }, aGolfClubDic = new() { aClubDic = { [cDriver] = new(cDriver, 1, 0) { aCards = cards } } } };
            // With null the ball dictionary is left out of the answer altogether, which differs
            // from telling a count of 0.
            if (balls is { } count) given.aGolfBallDic = new() { aBallDic = { [2003] = new(2003) { aCount = count } } };
            // The order number is no member of the reward, so it is added to the parsed JSON by
            // hand. The fill runs as a callback inside Stock.Read, which is given the same answer
            // and so has the number at hand.
            var answer = (JsonObj)Json.Parse(Json.Text(Wire.Members(given)))!;
            answer[Stock.cOrder] = order;
            FinalAfterReward read = new();
            Stock.Read(answer, () => Wire.Fill(read, answer));
            return read;
        }
    }

    /// <summary>As it comes from the server: each call reads a new copy.</summary>
    LoginServerData Record()
    {
        // Several values are there to be told apart. The golfer stands second in
        // aCurrentSeasonRank, and that place is expected as his rank, not the 9 in aCurrentLeague.
        // He has two entries in vRankers, and the one with aRankerType 1 must not replace rank 12
        // and score 250.
        var data = new LoginServerData
        {
            aUserInfo = new() { aGSN = mAccount, aNickname = "A", aCurrentLeague = "3,1004,9", aCoins = new() { aCoins = 70, aPayCoins = 30 } },
            aGolfClubDic = new() { aClubDic = { [1100] = new(1100, 1, 0), [cDriver] = new(cDriver, 1, 0) { aCards = 1 } } },
            aGolfClubRentalDic = new()
            {
                aClubDic =
                {
                    [cDriver] = new(cDriver, 5, 0, sNow), [cRented] = new(cRented, 3, 0, sNow), [cExpired] = new(cExpired, 3, 0, sNow) { aState = 2 },
                },
            },
            aGolfBallDic = new() { aBallDic = { [2003] = new(2003) { aCount = 5 }, [2004] = new(2004) } },
            aGolfBagDic = new()
            {
                aBagDic =
                {
                    [2] = new() { aBagId = 2, aClubs = { [1] = cDriver } }, [3] = new() { aBagId = 3, aClubs = { [1] = 1100 }, aRentalClubs = { [2] = cRented } },
                },
            },
            aLeague = new() { aCurrentSeasonRank = [new() { aGSN = 1 }, new() { aGSN = mAccount }] },
            aTrophyQuests = [new() { aQuestId = 4 }],
            vLDUser = new() { aFreeShot = 1 }, vSeason = 6, vNo = 2, vLDMaxRankerCount = 30,
            vRankers = [new() { aGSN = mAccount, aRank = 12, aScore = 250 }, new() { aGSN = mAccount, aRankerType = 1, aRank = 1, aScore = 300 }, new() { aGSN = 5, aRank = 10 }],
        };
        // Two keys of very different size: the highest tour is expected to be 3, so 1001 must not
        // count towards it.
        data.aUserTourDic.aUserTourDic[3] = 40;
        data.aUserTourDic.aUserTourDic[1001] = 8;
        var read = new LoginServerData();
        // The detour through JSON text means that the session sees only what the wire format
        // carries, in objects that share nothing with the ones built above.
        Wire.Fill(read, (JsonObj)Json.Parse(Json.Text(Wire.Members(data)))!);
        return read;
    }

    /// <summary>
    /// Nulls are printed as nothing, so a bag without a wood reads "2:1101/". The clubs are
    /// gathered over the types 1 to 8, and a type without a dictionary adds none.
    /// </summary>
    static string Summary(GameUserData s) => string.Join(" ", (ReadOnlySpan<object?>)[
        "clubs", string.Join(',', Enumerable.Range(1, 8).SelectMany(type => s.aGolfInven.GetClubDic((ECLUB_TYPE)type)?.Keys.ToArray() ?? [])),
        "balls", string.Join(',', s.aGolfInven.GetBallList().Select(ball => ball.aBallCode + ball.aBallCountText)),
        "bags", string.Join(',', s.aGolfBagDict.Select(bag => $"{bag.Key}:{bag.Value.GetClub(ECLUB_TYPE.DRIVER)?.aClubCode}/{bag.Value.GetClub(ECLUB_TYPE.WOOD)?.aClubCode}")),
        "use", s.aSelectGolfBagIdx, s.aSelectedBall?.aBallCode, s.aMatchedBall?.aBallCode, "tour", s.aMaxTour, "coins", s.aTotalCoins,
        "league", s.aLeagueData.aCurrentDivision, s.aLeagueData.aLatestRank, "quest", s.aTrophyQuests?.Count,
        "drive", s.GetLongDriverRank(s.aGSN), s.GetLongDriverScore(s.aGSN), s.GetTargetLDRanker(s.aGSN)?.aGSN, s.GetPrevRankers().Count, s.GetLongDriverGroupCount()]);

    [Fact]
    public void ALoginFillsTheSessionAndItsRepetitionChangesNothing()
    {
        var session = GameUserData.main;
        session.SetServerData(Record());
        // Ball 2001 isn't in the record, yet it is listed once and is in use from the start. Club
        // 1301 is missing because its rental has aState 2. The coins are 70 + 30, and of bags 2
        // and 3 the session uses 2 as long as nobody has chosen.
        Assert.Equal("clubs 1100,1101,1201 balls 2001x1,2004x0,2003x5 bags 2:1101/,3:1100/1201 use 2 2001 2001 tour 3 coins 100 league 1004 2 quest 1 drive 12 250 5 0 30",
            Summary(session));

        session.SetSelecGolfBagIdx(3);
        session.SetSelectBall(session.aGolfInven.GetBall(2003)!);
        session.SetMatchBall(session.aGolfInven.GetBall(2004)!);
        session.SetServerData(Record());
        // Bag 3 and ball 2003 outlast the second login. The match ball reads 2001 and not the 2004
        // set above, of which the record holds 0.
        Assert.Equal("clubs 1100,1101,1201 balls 2001x1,2004x0,2003x5 bags 2:1101/,3:1100/1201 use 3 2003 2001 tour 3 coins 100 league 1004 2 quest 1 drive 12 250 5 0 30",
            Summary(session));
    }

    [Fact]
    public void AnOwnedCopyEndsTheRental()
    {
        var session = GameUserData.main;
        session.SetServerData(Record());
        session.SetClubRentalInfo(new() { aCanTourRent = true });
        // The same club now arrives as owned, at level 1 while the rented one had level 3. The
        // 1000 cards are there to make it ready for an upgrade.
        session.aGolfInven.UpdateClub(new(cRented, 1, 0) { aCards = 1000 });

        Assert.Equal((null, 1), (session.aGolfInven.GetClub(cRented)!.rentGolfClub, session.aGolfInven.GetClub(cRented)!.aLevel));
        // Bag 3 held the club as a rental. The place becomes empty, and the owned copy doesn't
        // move into it by itself.
        Assert.Null(session.aGolfBagDict[3].GetClub(ECLUB_TYPE.WOOD));
        Assert.Equal((1, 1), (session.aGolfInven.GetNewClubCount(), session.aGolfInven.GetUpgradableClubCount()));
        Assert.Equal(GolfClubExperience.Status.None, session.golfClubExperience.status);
        // Tuple members are evaluated from left to right, so the badge is cleared before the new
        // clubs are counted: one cleared, none left.
        Assert.Equal((1, 0), (session.aGolfInven.ClearBadges(ECLUB_TYPE.WOOD), session.aGolfInven.GetNewClubCount()));

        // This club is also lent at level 5. Its specs must follow the owned level 2.
        session.aGolfInven.UpdateClub(new(cDriver, 2, 1));
        Assert.Equal(GolfClubSpecTable.get.GetSpec(cDriver, 2), session.aGolfInven.GetClub(cDriver)!.aGolfClubSpec);
    }

    [Fact]
    public void AReplysOfferGroupsReplaceTheOldOnes()
    {
        var session = GameUserData.main;
        var all = ShopData.Empty();
        all.aShopClubCardData!.aClubCards.Add(new() { aCode = cDriver });
        all.aShopSpecialGoldData!.aShopSpecialGolds.Add(new());
        all.aShopSpecialPackageData!.aSpecialOffers.Add(new() { aSpecialOfferID = 1101 });
        all.aShopSpecialOffersTourData!.aSpecialOffers.Add(new());
        session.SetShopData(all);
        Assert.NotNull(session.GetShopDataSpecialOffer());

        // The reply brings a single group of special offers. The gold, package and tour offers of
        // the first reply are emptied by it, while the club cards, which are no such group, keep
        // their one entry.
        session.SetShopData(new() { aShopSpecialOffersTourLowData = new() { aSpecialOffers = [new()] } });
        var shop = session.aShopData;
        Assert.Equal((1, 0, 0, 0, 1), (shop.aShopClubCardData!.aClubCards.Count, shop.aShopSpecialGoldData!.GetCount(), shop.aShopSpecialPackageData!.GetCount(),
            shop.aShopSpecialOffersTourData!.GetCount(), shop.aShopSpecialOffersTourLowData!.GetCount()));
    }

    [Fact]
    public void AnotherAccountsRecordStaysOut()
    {
        var session = GameUserData.main;
        session.SetUserInfo(new() { aGSN = 0, aNickname = "B" });
        session.SetServerData(Record());
        // A foreign number makes the whole record be ignored, the championship as well as the
        // name. Each figure in the text equals its place, so the division 4 expected further down
        // is the fourth one.
        session.SetUserInfo(new() { aGSN = mAccount + 1000, aNickname = "B", aCurrentChamps = "1,2,3,4,5,6,7" });
        Assert.Equal(("A", null), (session.aNickname, session.aChampsData.aCurChampsInfo));
        session.SetUserInfo(new() { aGSN = mAccount, aNickname = "C", aCurrentChamps = "1,2,3,4,5,6,7" });
        Assert.Equal(("C", 4), (session.aNickname, session.aChampsData.aDivision));
    }

    /// <summary>The device's clock is an hour ahead; a free box comes every 14400 seconds.</summary>
    [Theory]
    [InlineData(14399, 0, 0)]
    [InlineData(14399, 1, 1)]
    [InlineData(14400, 0, 1)]
    [InlineData(28799, 0, 1)]
    [InlineData(28800, 0, 2)]
    public void FreeBoxesFollowTheServersClock(int pSeconds, int pMargin, int pCount)
    {
        var session = GameUserData.main;
        // Server time is set an hour behind the device, and the box's start is reckoned from it.
        // By the device's clock 14399 seconds would be 17999 and give a box too early. The margin
        // is added to the time passed: 14399 + 1 is enough for one.
        session.SetServerDateTime(sNow.AddHours(-1), 0);
        session.SetGolfBox(new GolfBox { aFreeStartBoxTime = sNow.AddHours(-1).AddSeconds(-pSeconds) });
        Assert.Equal(pCount, session.GetFreeBoxCount(pMargin));
        // The remaining time counts to the first box only and goes below zero: after 28800 seconds
        // it is -14400.
        Assert.Equal(14400 - pSeconds, session.GetFreeBoxRemainTime().TotalSeconds);
    }

    /// <summary>Rounds and events go by the server's clock; what a message takes on its way doesn't count.</summary>
    [Theory, InlineData(9, 9), InlineData(-9, -9), InlineData(-0.01, 0)]
    public void AWrongClockIsPutRight(double pHours, double pMoved)
    {
        // An offset of nine hours is applied in full both ways, while -0.01 hours, which is 36
        // seconds, is dropped.
        TimeUtil.SetServerOffset(TimeSpan.FromHours(pHours).TotalMilliseconds);
        Assert.Equal(sNow.AddHours(pMoved), TimeUtil.UtcNow);
    }

    [Theory]
    [InlineData("", 2, true)]
    [InlineData("", 1, false)]
    [InlineData("638999999990000000_5", 2, true)] // from an earlier day
    [InlineData("today_5", 2, false)]
    [InlineData("x_1", 2, false)]
    public void TheLegendOfferIsLimitedForADay(string pStored, int pDefeats, bool pActive)
    {
        // The stored text holds ticks and a count, joined by "_". Against the limit of 3, a count
        // of 5 blocks the offer today but not when it is from an earlier day. Ticks that can't be
        // read block it too, although 1 is below 3.
        Preferences.Set("offer", pStored.Replace("today", sNow.Ticks.ToString()));
        // Two defeats are counted. The offer opens when 2 are asked for but not when 1 is, so
        // having gone past the number isn't enough.
        GameUserData.main.AddShopLegendClubLoseCount();
        GameUserData.main.AddShopLegendClubLoseCount();
        Assert.Equal(pActive, GameUserData.main.IsShopLegendClubActive(pDefeats, 3, "offer"));
    }

    [Fact]
    public void TheLocalPlayerHasAFullBag()
    {
        var session = GameUserData.main;
        session.CreateDummyData();
        var bag = session.GetCurrentGolfBag()!;
        // Each club type except MAX must give a default club of level 1, so a round can be played
        // without any login.
        Assert.All(Enum.GetValues<ECLUB_TYPE>().Where(type => type != ECLUB_TYPE.MAX), type => Assert.True(bag.GetClub(type) is { aIsDefaultClub: true, aLevel: 1 }));
        Assert.Equal((GolfCustomBall.cDefaultBall, 2), (session.aMatchedBall!.aBallCode, session.aMaxTour));
    }
}
