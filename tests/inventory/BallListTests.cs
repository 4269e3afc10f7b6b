/*
 * Checks the list of balls and the purchase popup that opens from it, for a player who owns ball
 * 2001 alone. The constructor fixes the clock, builds the popup layer and makes 2001 the chosen
 * ball. Tests open a popup, give it a second to settle, and then write to the inventory directly
 * where a shop's reply would do so.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class BallListTests : UiFixture
{
    /// <summary>
    /// Offers are dated relative to this moment, so their age is the same in each run.
    /// </summary>
    static DateTime sNow = new(2030, 5, 2, 12, 0, 0, DateTimeKind.Utc);

    public BallListTests()
    {
        LoadTables();
        TestTables.LoadSold();
        BackButtonStackManager.Init();
        TimeUtil.aDeviceUtcNow = () => sNow;
        Samples.Player();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        User.aGolfInven.mBalls.Clear();
        User.aGolfInven.UpdateBall(new(2001));
        User.SetSelectBall(User.aGolfInven.GetBall(2001)!);
        Frames(2);
    }

    static GameUserData User => GameUserData.main;
    static GolfBagBallPopup List => Node.FindAny<GolfBagBallPopup>()!;
    /// <summary>
    /// Gives the visible cards in their order as code and count, such as "2006:x90".
    /// </summary>
    static string Cards => string.Join(' ', List.vBalls.Where(card => card.Node.ActiveInTree).Select(card => $"{card.aGolfCustomBall!.aBallCode}:{card.vBallCount!.Value}"));
    /// <summary>
    /// A card without a ball is passed over; if no card has the wanted ball, First throws and the
    /// test fails.
    /// </summary>
    static void Look(int ball) => List.vBalls.First(card => card.aGolfCustomBall?.aBallCode == ball).OnClickBall();

    /// <summary>A newcomer sees all usual balls, buys the largest pack of the one he looks at, and is back in his list with them.</summary>
    [Fact]
    public void ABallIsBoughtWhereItIsChosen()
    {
        FrontPopupMgr.Show_Popup_Club_Ball(null);
        Seconds(1);
        // Only the end is compared, which leaves open what stands before these six.
        Assert.EndsWith("2007:x0 2006:x0 2005:x0 2004:x0 2003:x0 2002:x0", Cards);
        Assert.Equal((false, false, Words.Of("GolfBags_Selected_Button")), (List.vMore.vIsEnable, List.vChoose.vIsEnable, List.vChoose.vText!.Value));
        Look(2006);
        // More can be had of a ball that isn't owned, but it can't be chosen while its count is 0.
        Assert.Equal((true, false), (List.vMore.vIsEnable, List.vChoose.vIsEnable));
        List.OnClickMore();
        Seconds(1);
        var shop = Node.FindAny<GolfBagBallBuyInfoPopup>()!;
        Assert.Equal("x90 298", string.Join(' ', shop.vPacks.Where(pack => pack.Node.Active).Select(pack => $"{pack.vCount.Value} {pack.vPrice.Value}")));
        // Takes the place of the purchase while the shop is open; the list below has to show the
        // new count when it comes back.
        User.aGolfInven.UpdateBall(new(2006) { aCount = 90 });
        shop.OnClickClose();
        Seconds(1);
        Assert.True(List.aActiveStatus);
        Assert.Contains("2006:x90", Cards);
        Assert.True(List.vChoose.vIsEnable);
    }

    /// <summary>An offer of the day takes the pack's place, if it has balls of this kind and still runs.</summary>
    [Theory, InlineData(2006, 5, true), InlineData(2003, 5, false), InlineData(2006, 25, false)]
    public void AnOfferWithTheBallTakesThePacksPlace(int ball, int hours, bool isOffered)
    {
        // The offer runs for 24 hours: begun 5 hours ago it has 19 left, begun 25 hours ago it is
        // over. Ball 2003 fails at 5 hours because this offer doesn't contain it.
        User.aShopData.aShopSpecialOffersData!.aSpecialOffers.Add(new() { aSpecialOfferID = 1202, aType = 1, aOfferDate = sNow.AddHours(-hours), aActiveTime = 24, aActive = 1, aState = 2 });
        FrontPopupMgr.Show_Popup_Club_Ball(null);
        Seconds(1);
        Look(ball);
        List.OnClickMore();
        Seconds(1);
        var shop = Node.FindAny<GolfBagBallBuyInfoPopup>()!;
        Assert.Equal((isOffered, isOffered ? 0 : 1), (shop.vOffer!.Node.Active, shop.vPacks.Count(pack => pack.Node.Active)));
    }

    /// <summary>The popup stands open below the opening of the offer's bag, and its balls arrive when that is over.</summary>
    [Fact]
    public void BallsThatArriveCountAtOnce()
    {
        FrontPopupMgr.ShowBallBuyPopupOverList(2006);
        Seconds(1);
        var shop = Node.FindAny<GolfBagBallBuyInfoPopup>()!;
        Assert.Equal((Words.Of("Shop_You_Have", "0"), false), (shop.vCount.Value, shop.vChoose!.vIsEnable));
        // No time passes between this call and the check, so the open popup must follow the change
        // within the call itself.
        User.UpdateAfterReward(new() { aGolfBallDic = new() { aBallDic = { [2006] = new(2006) { aCount = 30 } } }, aGems = new() { aGems = 5 } });
        Assert.Equal((Words.Of("Shop_You_Have", "30"), true), (shop.vCount.Value, shop.vChoose!.vIsEnable));
    }
}
