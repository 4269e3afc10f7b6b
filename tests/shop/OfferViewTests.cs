/*
 * Tests what the shop shows outside its main page: offer popups, price texts, the bubble at the
 * shop button, banner tiles and the notice after a match. The constructor gives each test dummy
 * user data, sample offers and a clock stopped at noon. Popup tests move that clock by setting
 * sNow and then let time pass with Seconds, so that the popup notices the change; the others call
 * the choosing methods directly and compare their answers. User data, clock and preferences are
 * static, so a test sets up what it relies on.
 */
using eOfferType = TeeSurge.ShopBannerData2.eOfferType;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class OfferViewTests : UiFixture
{
    /// <summary>
    /// The delegate given to TimeUtil reads this field at each call, so an assignment moves the
    /// game's clock at once.
    /// </summary>
    static DateTime sNow = new(2030, 5, 2, 12, 0, 0);

    public OfferViewTests()
    {
        TestTables.Load();
        TimeUtil.aDeviceUtcNow = () => sNow;
        // Set again here because xUnit makes a new instance for each test, while the static field
        // keeps what the last one left.
        sNow = new(2030, 5, 2, 12, 0, 0);
        GameUserData.main.CreateDummyData();
        OfferSamples.Fill();
    }

    /// <summary>An offer runs out: its card leaves, and the next one takes the place.</summary>
    [Fact]
    public void TheNextOfferTakesThePlaceOfAnEndedOne()
    {
        var popup = Make<ShopSpecialOffersPopup>("Prefab/NewPopup/N_Popup_SpecialOffers");
        var offers = GameUserData.main.aShopData.aShopSpecialOffersData!;
        popup.Init(1202, null);
        Seconds(1);
        Assert.Equal(2, Seen());
        // The exact end date already counts as over: no further second has to pass on this clock.
        sNow = offers.GetSpecialOffer(1202)!.aEndDate;
        Seconds(1);
        Assert.Equal(1, Seen());
        Assert.Equal(1205, Assert.Single(offers.aSpecialOffers).aSpecialOfferID);
        Assert.True(popup.aActiveStatus);
        sNow = offers.GetSpecialOffer(1205)!.aEndDate;
        Seconds(1);
        Assert.False(popup.aActiveStatus);

        int Seen() => popup.Node.AllBelow<NShopOfferPopupEvent>().Count;
    }

    [Fact]
    public void CoinsForMoneySayWhatIsSaved() => Assert.Equal("-60%", ShopGoods.Badge(Deal.Of(DealKind.CoinOffer, 5)!));

    /// <summary>A popup that the player has closed doesn't close once more when its offer ends: the back key would lose its place.</summary>
    [Fact]
    public void AClosedPopupStaysClosed()
    {
        var popup = Make<StartPackagePopup>("Prefab/NewPopup/N_Popup_StartPackage");
        var closed = 0;
        popup.Init(() => closed++);
        Seconds(1);
        popup.OnClickClose();
        Seconds(1);
        // Counted after the player's own closing, so a second close would show as a changed count
        // or a second callback.
        var keys = BackButtonStackManager.instance.countMgr();
        sNow = sNow.AddDays(4);
        Seconds(1);
        Assert.Equal((1, keys), (closed, BackButtonStackManager.instance.countMgr()));
        // Proves that the offer did end; without it the unchanged counts would say nothing.
        Assert.Empty(GameUserData.main.aShopData.aShopSpecialPackageData!.aSpecialOffers);
    }

    /// <summary>A bubble tells how the gifts come. The sleeping button says how many trophies are missing, for three seconds.</summary>
    [Fact]
    public void TheFreePackageSaysWhatIsMissing()
    {
        LoadTables();
        var popup = Make<StartPackageEventPopup>("Prefab/NewPopup/N_Popup_StartPackage_Event");
        popup.Sample(1, 0);
        // The goal lies 20 above what the player has, which is the number the sleeping button must
        // name below.
        GameUserData.main.SetDailyRewardEvent(new() { max_trophy = GameUserData.main.GetTotalTrophyCount() + 20, event_end_date = sNow.AddDays(9) });
        popup.Init(null);
        Seconds(1.5f);
        Assert.True(popup.descTooltip.Node.Active);
        Tap(popup.getFreeButton.Node);
        Seconds(1.5f);
        Assert.True(popup.freeButtonTooltip.Node.Active);
        Assert.Contains("20", popup.freeButtonTooltip.vText!.Value);
        Seconds(3);
        Assert.False(popup.descTooltip.Node.Active || popup.freeButtonTooltip.Node.Active);
    }

    /// <summary>The bubble at the shop's button: what is hot first, then each thing once, by the golfer.</summary>
    [Fact]
    public void TheShopButtonPointsAtOneThing()
    {
        var shop = GameUserData.main.aShopData;
        shop.aShopSPData = new() { aSPs = [new() { aSlot = 0, aID = 101, aType = 5, aBuyCount = 0, aOfferDate = sNow }, new() { aSlot = 1, aID = 102, aType = 4, aBuyCount = 0, aOfferDate = sNow }] };
        string Now() => ShopNewSPTooltip.Choose(shop, sNow).ToString();
        Assert.Equal("HotOffer", Now());
        shop.aShopSpecialHotData!.aSpecialOffers.Clear();
        Assert.Equal("NewSP", Now());
        // The day number, 22036 for 2 May 2030, marks this bubble as shown today, and the choice
        // falls to the next one. A year later the number is 22401 and the bubble comes back.
        GolfPlayerPref.aAccount!.Set("KvSPTooltip", (int)(sNow - DateTime.UnixEpoch).TotalDays);
        Assert.Equal("FreeBag", Now());
        shop.aShopSPData.aSPs[0].aBuyCount = 1;
        Assert.Equal("FreeGem", Now());
        GolfPlayerPref.aAccount!.Set("KvSPFreeGemTooltip", (int)(sNow - DateTime.UnixEpoch).TotalHours);
        Assert.Equal("None", Now());
        // The same day of another year is another day.
        sNow = sNow.AddYears(1);
        Assert.Equal("NewSP", Now());
    }

    /// <summary>Small and large packages take turns with each round.</summary>
    [Fact]
    public void TilesTakeTurns()
    {
        var tiles = new Node("Tiles").Add<NShopBannerManager>();
        List<ShopBannerData2> Events(params int[] digits) => [.. digits.Select(digit => new ShopBannerData2 { vOfferType = eOfferType.SpecialOfferEvent, vOfferId = 1200 + digit })];
        string Round(List<ShopBannerData2> events) => string.Join(',', tiles.getEventBannerData(events, true).Select(banner => banner.vOfferId % 10));
        // The first place alternates between 5 and 4 while the second runs through 3, 2, 1. It
        // takes the fourth round to see the second place start over.
        Assert.Equal(["5,3", "4,2", "5,1", "4,3"], Enumerable.Range(0, 4).Select(_ => Round(Events(1, 2, 3, 4, 5))));
        Assert.Equal("", Round([]));
        Assert.Equal("2", Round(Events(1, 2)));
        Assert.Equal([2, 1, 3], NShopBannerManager.reArrangeBanner([new() { vOfferId = 1 }, new() { vOfferId = 2, vOfferType = eOfferType.SpecialOfferHot }, new() { vOfferId = 3 }], eOfferType.SpecialOfferHot).Select(banner => banner.vOfferId));
    }

    [Theory]
    [InlineData("USD 9.99", "USD 19.98")]
    [InlineData("KRW 5,500", "KRW 11,000")]
    [InlineData("JPY 1,500", "JPY 3,000")]
    public void TheValueIsTwiceThePrice(string price, string value) => Assert.Equal(value, DayPackagePopup.Double(price));

    /// <summary>What is said after a match: the loser's default ball against a better one, the last ball played, nothing after a victory.</summary>
    [Fact]
    public void ALostMatchNamesABetterBall()
    {
        var user = GameUserData.main;
        user.aGolfInven.UpdateBall(new(2004) { aCount = 5 });
        user.aGolfInven.UpdateBall(new(2006) { aCount = 0 });
        ShopNoticeManager notices = new();
        bool Speaks(int won, int ball, int otherBall)
        {
            notices.SetShopNotices([new() { aGsn = -5, aWin = 1 - won, aBallCode = otherBall, aWinningShot_shotidx = -1 }, new() { aGsn = user.aGSN, aWin = won, aBallCode = ball, aWinningShot_shotidx = -1 }]);
            return notices.CanNotice();
        }
        Assert.True(Speaks(0, 2001, 2004));
        var played = user.aSelectedBall;
        user.SetSelectBall(user.aGolfInven.GetBall(2004)); // he has helped himself
        Assert.False(Speaks(0, 2001, 2004));
        // Put back, or the cases below might stay silent because of the better ball already
        // chosen.
        user.SetSelectBall(played);
        Assert.False(Speaks(1, 2001, 2004));
        Assert.False(Speaks(0, 2001, 2001));
        // The last ball is mentioned even after a victory: 2006 has a count of 0.
        Assert.True(Speaks(1, 2006, 2001));
        // A higher code alone doesn't make a better ball: 2005 beats 2004, yet 2004 doesn't beat
        // 2003.
        Assert.True(ShopNoticeManager.betterBall(2005, 2004));
        Assert.False(ShopNoticeManager.betterBall(2004, 2003));
        Assert.False(ShopNoticeManager.betterBall(7002, 5002));
    }
}
