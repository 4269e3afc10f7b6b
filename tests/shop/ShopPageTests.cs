/*
 * Tests the shop's main page: where it opens, what its cells say, and how the day's goods and
 * offers come and go at midnight. The constructor sets a clock in sNow and dummy user data; Day
 * builds a day's specials for that clock, and Open fills the shop with six of them before it makes
 * the page. Tests that cross midnight set sNow, let frames run with Seconds, and then look at the
 * rows and stalls below the page. New goods go into the user data first, and Init then shows them.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ShopPageTests : UiFixture
{
    static DateTime sNow = new(2030, 5, 2, 12, 0, 0);

    public ShopPageTests()
    {
        TestTables.Load();
        TimeUtil.aDeviceUtcNow = () => sNow;
        sNow = new(2030, 5, 2, 12, 0, 0);
        GameUserData.main.CreateDummyData();
    }

    /// <summary>
    /// The place in the argument list becomes the slot. The offer date is the day of sNow, so move
    /// the clock before calling this for a new day.
    /// </summary>
    static ShopDataSPData Day(params (int Id, ShopDataSP.eSSPTYPE Type, int Bought)[] specials) =>
        new() { aSPs = [.. specials.Select((special, slot) => new ShopDataSP { aSlot = slot, aID = special.Id, aType = (int)special.Type, aBuyCount = special.Bought, aOfferDate = sNow.Date })] };

    /// <summary>What matters most today comes first; a wish is led to the better deal.</summary>
    [Fact]
    public void ThePageOpensWhereItMatters()
    {
        var coin = (105, ShopDataSP.eSSPTYPE.COIN, 0);
        ShopData Shop(ShopDataSPData? day = null, ShopDataSpecialOffer? offer = null)
        {
            var shop = ShopData.Empty();
            // By default the specials are bought already, so that the case's own offer or wish
            // decides.
            shop.aShopSPData = day ?? Day((101, ShopDataSP.eSSPTYPE.BOX, 1), (102, ShopDataSP.eSSPTYPE.GEM, 1));
            // Type 10 goes to the packages, 3 to the tour offers, any other to the ordinary
            // offers.
            if (offer != null) (offer.aType == 10 ? (ShopOffers)shop.aShopSpecialPackageData! : offer.aType == 3 ? shop.aShopSpecialOffersTourData! : shop.aShopSpecialOffersData!).aSpecialOffers.Add(offer);
            return shop;
        }
        // Begins so that it ends in the given hours: with 0.05 it started 23.95 hours ago and has
        // three minutes left.
        ShopDataSpecialOffer Offer(int type, double hours) => new() { aType = type, aOfferDate = sNow.AddHours(hours - 24), aActiveTime = 24, aState = 2, aActive = 1 };
        (ShopData Shop, EMainMenuEnableType Wish, EMainMenuEnableType Opens)[] cases =
        [
            (Shop(), EMainMenuEnableType.ENone, EMainMenuEnableType.EShopSP),
            (Shop(offer: Offer(10, 5)), EMainMenuEnableType.ENone, EMainMenuEnableType.EStartPackage),
            (Shop(offer: Offer(3, 0.05)), EMainMenuEnableType.ENone, EMainMenuEnableType.EShopOfferTour),
            (Shop(offer: Offer(1, 0.05)), EMainMenuEnableType.ENone, EMainMenuEnableType.EShopOfferLast),
            (Shop(offer: Offer(1, 5)), EMainMenuEnableType.ENone, EMainMenuEnableType.EShopSP),
            (Shop(), EMainMenuEnableType.EShopMenuCoins, EMainMenuEnableType.EShopMenuCoins),
            (Shop(Day(coin)), EMainMenuEnableType.EShopMenuCoins, EMainMenuEnableType.EShopSP),
            (Shop(offer: Offer(1, 5)), EMainMenuEnableType.EShopMenuGems, EMainMenuEnableType.EShopOfferFirst),
            (Shop(), EMainMenuEnableType.EShopMenuGems, EMainMenuEnableType.EShopMenuGems),
        ];
        for (var i = 0; i < cases.Length; i++)
        {
            var (shop, wish, opens) = cases[i];
            // The index stands on both sides so that a failure names its case. An ordinary offer
            // with three minutes left draws the page to it, one with five hours doesn't.
            Assert.Equal((i, opens), (i, wish == EMainMenuEnableType.ENone ? ShopOpening.Choose(shop, 10_000, 100, false) : ShopOpening.Adjust(wish, shop)));
        }
    }

    MenuShop Open()
    {
        GameUserData.main.aShopData.aShopSPData = Day((101, ShopDataSP.eSSPTYPE.BOX, 0), (102, ShopDataSP.eSSPTYPE.GEM, 1), (104, ShopDataSP.eSSPTYPE.BOX, 0), (105, ShopDataSP.eSSPTYPE.COIN, 0), (106, ShopDataSP.eSSPTYPE.BALL, 0), (1, ShopDataSP.eSSPTYPE.SPCLUB, 0));
        var page = Make<MenuShop>("Prefab/N_Shop_Main");
        page.Sample();
        Seconds(1);
        return page;
    }

    [Fact]
    public void EachCellSaysWhatItCostsAndWhetherItCanBeHad()
    {
        var page = Open();
        var user = GameUserData.main;
        // Sold goes before locked, and locked before the price; the trim is for cells without a
        // badge.
        string State(ShopSlot slot) => $"{(slot.aIsSold ? "sold" : slot.aIsLocked ? slot.vLockText.Value : slot.vPrice.Value)} {slot.vBadgeText.Value}".Trim();
        var specials = page.Node.AllBelow<ShopSPSetter>()[0].aSlots.Select(State).ToList();
        // A lower tour would lock some of the specials, and their cells would name the tour in
        // place of the price.
        Assert.True(user.aMaxTour >= 2);
        Assert.Equal(["Title_Free", "sold", "90 -25%", "48 -20%", "16 -20%", "800 -20%"], specials);
        // Each section lies below the one before, and the last one can be reached.
        var places = new[] { eShopPos.SP, eShopPos.Bag, eShopPos.Ball, eShopPos.Gem, eShopPos.Coin, eShopPos.Bottom }.Select(page.getYPos).ToList();
        Assert.Equal(places.Order(), places);
        // Sorting alone would accept two sections at the same height.
        Assert.Equal(places.Count, places.Distinct().Count());
        Assert.DoesNotContain(Logged, line => !line.StartsWith("can't find localizing text", StringComparison.Ordinal));
    }

    /// <summary>What waits for a tour can be looked at, whatever it is, and can't be bought.</summary>
    [Theory]
    [InlineData(105, ShopDataSP.eSSPTYPE.COIN)]
    [InlineData(106, ShopDataSP.eSSPTYPE.BALL)]
    [InlineData(110, ShopDataSP.eSSPTYPE.CLUB)]
    public void ALockedSpecialTellsItsTourInPlaceOfAPrice(int id, ShopDataSP.eSSPTYPE type)
    {
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        // Takes the player back below tour 2, so the special is locked.
        GameUserData.main.aUserTourDic.Clear();
        GameUserData.main.aShopData.aShopSPData = Day((id, type, 0));
        var special = GameUserData.main.aShopData.aShopSPData.aSPs[0];
        Assert.Equal(2, special.LockedUntil(1));
        var page = Make<MenuShop>("Prefab/N_Shop_Main");
        page.Sample();
        Seconds(1);
        page.Node.AllBelow<ShopSPSetter>()[0].aSlots.Single().OnClick();
        Seconds(1);
        var locks = FrontPopupMgr.aLayer!.AllBelow<TourLock>().FindAll(tour => tour.Node.Active);
        Assert.Equal((Words.Of("GolfBags_Club_TourLock", 2), false), (locks.Single().vText.Value, locks[0].vBuy.Active));
    }

    /// <summary>Without a server nothing new comes, so the row waits face down.</summary>
    [Fact]
    public void AtMidnightTheDaysGoodsAreGone()
    {
        var page = Open();
        var row = page.Node.AllBelow<ShopSPSetter>()[0];
        // One second before midnight the goods must still lie there, or the check after it would
        // prove nothing.
        sNow = new(2030, 5, 2, 23, 59, 59);
        Seconds(0.5f);
        Assert.All(row.aSlots, slot => Assert.NotNull(slot.aDeal));
        sNow = new(2030, 5, 3, 0, 0, 1);
        Seconds(0.4f);
        Assert.All(row.aSlots, slot => Assert.Null(slot.aDeal));
    }

    /// <summary>Who leaves while the row turns finds it face down as long as the server is away, and whole when there are new goods.</summary>
    [Fact]
    public void LeavingAtMidnightDoesNoHarm()
    {
        var page = Open();
        var row = page.Node.AllBelow<ShopSPSetter>()[0];
        sNow = new(2030, 5, 3, 0, 0, 1);
        // Long enough for the row to begin its turn and too short to end it, so hiding the page
        // interrupts it.
        Seconds(0.1f);
        page.Node.Active = false;
        Seconds(1);
        page.Node.Active = true;
        page.Init();
        Assert.All(row.aSlots, slot => Assert.Null(slot.aDeal));
        Seconds(3);
        page.Node.Active = false;
        // Two specials in place of six, dated by the moved clock. The checks below ask that no
        // card stays squeezed from the broken turn and no old slot is left over.
        GameUserData.main.aShopData.aShopSPData = Day((101, ShopDataSP.eSSPTYPE.BOX, 0), (102, ShopDataSP.eSSPTYPE.GEM, 0));
        page.Node.Active = true;
        page.Init();
        Assert.All(row.aSlots, slot => Assert.Equal((true, Vector3.One), (slot.aDeal != null, slot.vIn.LocalScale)));
        Assert.Equal(2, row.aSlots.Count());
    }

    /// <summary>The server answers while yesterday's stall still folds up.</summary>
    [Fact]
    public void TheNextDaysPackagesTakeThePlaceOfTheOldOnes()
    {
        OfferSamples.Fill();
        var page = Open();
        var stall = page.Node.AllBelow<ShopSpecialOfferSetter>()[0].Node;
        var (offers, height) = (GameUserData.main.aShopData.aShopSpecialOffersData!, stall.Rect!.Size.Y);
        Assert.True(stall.Active);
        // The latest end, so that none of the offers is still running.
        sNow = offers.aSpecialOffers.Max(offer => offer.aEndDate);
        page.RefreshShopOffer();
        Seconds(0.1f);
        // Renewed while the stall folds up; a second later it must be back at its full height.
        foreach (var offer in offers.aSpecialOffers) offer.aOfferDate = sNow;
        page.RefreshShopOffer();
        Seconds(1);
        Assert.Equal((true, height), (stall.Active, stall.Rect.Size.Y));
    }

    /// <summary>Their last day ends with the day's goods, whose news fills the page again.</summary>
    [Fact]
    public void TheSeasonsBallsLeaveWhenThePageIsNextOpened()
    {
        sNow = new(2030, 1, 10, 23, 59, 0);
        var page = Open();
        var stall = page.Node.AllBelow<ShopSpecialBallSetter>()[0].Node;
        Assert.True(stall.Active);
        sNow = new(2030, 1, 11, 0, 0, 5);
        // Refreshing the offers leaves the balls where they are although their day is over; Init
        // takes them away.
        page.RefreshShopOffer();
        Seconds(3);
        Assert.True(stall.Active);
        page.Init();
        Assert.False(stall.Active);
    }
}
