/*
 * Checks which announcements the lobby chooses by itself, and how some of them fall silent. The
 * constructor runs before each test case and fills the shared GameUserData with a golfer, a long
 * drive result and one news event, so that something is due. GetFlow then gives a fresh set of
 * flows, Choose switches on those that apply, and the tests read the flags without running a flow.
 * The last two tests ask the news and the account reminder directly, before and after they were
 * shown.
 */
using static TeeSurge.FrontFlow;
using static TeeSurge.FrontFlow.EFLOW;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>What comes up by itself when the lobby opens.</summary>
[Collection("Loop")]
public sealed class FrontFlowTests : UiFixture
{
    static GameUserData User => GameUserData.main;

    public FrontFlowTests()
    {
        TableSource.aAssetFolder = TestTables.Assets;
        GameStart.LoadTables();
        BackButtonStackManager.Init();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        Frames(2);
        User.CreateDummyData();
        // The number is drawn from 4711 to 1,004,710, so what is stored under one golfer's number
        // hardly meets another test's.
        User.aProfile!.UpdateUserInfo(new() { aGSN = 4711 + Random.Shared.Next(1_000_000), aNickname = "Mia", aGems = new() { aGems = 500 } });
        User.SetLDEventInfo(7, 1, 0, null, null, 1, 50);
        User.UpdateNewsEvent([new() { aId = 3, aLobbyNotice = 1, aEventDesc = new() { aImageLobby = "news_open" } }]);
    }

    /// <summary>
    /// The same data lies ready in all three cases. Coming from a match drops the news, and a new
    /// player is shown none of it.
    /// </summary>
    [Theory]
    [InlineData(false, false, new[] { E_CHAMPS, E_LONG_DRIVER_SEASON_RESULT, E_NEWSEVNET_NOTICE })]
    [InlineData(true, false, new[] { E_CHAMPS, E_LONG_DRIVER_SEASON_RESULT })]
    [InlineData(false, true, new EFLOW[0])]
    public void WhereThePlayerWasDecidesWhatIsDue(bool isFromStage, bool isNewPlayer, EFLOW[] due)
    {
        var flows = GetFlow(null!);
        Choose(flows, new(isFromStage, !isFromStage), isNewPlayer);
        // The order is compared too: it is the one in which the flows stand in the dictionary.
        Assert.Equal(due, flows.Values.Where(flow => flow.aOnFlow).Select(flow => flow.aFlow));
    }

    /// <summary>None of them waits for another: what comes in one visit is the server's matter.</summary>
    [Theory]
    [InlineData(2, new[] { E_START_PACKAGE, E_SPECIAL_OFFER_HOT_NOTICE }), InlineData(3, new[] { E_START_PACKAGE, E_LEGEND_CLUB_SELECT, E_SPECIAL_OFFER_HOT_NOTICE })]
    public void EachOfferIsAnnouncedWhenItIsDue(int defeats, EFLOW[] due)
    {
        // Three defeats in a row are the threshold: with two the legend club is missing from the
        // expected list, with three it stands between the other two.
        User.aServerCommonSpecDict["Continued_defeat_Count1"] = 3;
        User.aServerCommonSpecDict["Continued_defeat_DailyLimit1"] = 1;
        for (var i = 0; i < defeats; i++) User.AddShopLegendClubLoseCount();
        var shop = ShopData.Empty();
        shop.aShopSpecialPackageData!.aSpecialOffers.Add(new() { aSpecialOfferID = 1101, aOfferDate = TimeUtil.ServerUtcNow, aActiveTime = 72, aActive = 1, aState = (int)eSHOP_OFFER_STATE.OFFER });
        shop.aShopSpecialHotData!.aSpecialOffers.Add(new() { aHotOfferId = 102, aOfferDate = TimeUtil.ServerUtcNow, aActiveTime = 7200, aActive = 1, aState = (int)eSHOP_OFFER_STATE.NOW_OFFER });
        User.SetShopData(shop);
        var flows = GetFlow(null!);
        Choose(flows, new(false, true), false);
        // The constructor's data makes other flows due as well, such as E_CHAMPS. The range keeps
        // the comparison to the offers.
        Assert.Equal(due, flows.Values.Where(flow => flow is { aOnFlow: true, aFlow: >= E_START_PACKAGE and <= E_SPECIAL_OFFER_LIMITED_NOTICE }).Select(flow => flow.aFlow));
    }

    [Fact]
    public void AnAnnouncementThatWasPutAwayIsSilentForTheDay()
    {
        FrontPopupMgr.ShowNewsEventPopup(3, () => { });
        Frames(20, 0.1f);
        var popup = Node.FindAny<SocialNewsEventPopup>()!;
        // Closed without the tick, the announcement stays due. The same popup is then set up again
        // and closed with it.
        popup.OnClickClose();
        Assert.True(GolfFront.CheckShowNewsEventNoticePopup());
        popup.Init(3, null);
        popup.aReadMore.SetCheckBox(true);
        popup.OnClickClose();
        Assert.False(GolfFront.CheckShowNewsEventNoticePopup());
        var now = TimeUtil.aDeviceUtcNow;
        // The silence hangs on the device's clock, so a day is added there instead of waiting. The
        // clock is shared by the whole program and has to be put back at the end.
        TimeUtil.aDeviceUtcNow = () => DateTime.UtcNow.AddDays(1);
        Assert.True(GolfFront.CheckShowNewsEventNoticePopup());
        TimeUtil.aDeviceUtcNow = now;
    }

    [Fact]
    public void TwoWinsRemindAGuestOnceADay()
    {
        var notice = AccountBindNoticeMgr.instance;
        // A time stored by an earlier run would keep the reminder silent and spoil the checks
        // below.
        Preferences.Delete("AccountBindLastPopupTime");
        notice.ClearWinStreak();
        Assert.False(notice.IsStandbyShow());
        notice.AddWinStreak();
        notice.AddWinStreak();
        Assert.False(notice.IsStandbyShow()); // on the second tour nobody is asked yet
        // Two wins were not enough without an entry for tour 3. With the key there, even at the
        // value 0, the reminder is due.
        User.aUserTourDic[3] = 0;
        Assert.True(notice.IsStandbyShow());
        notice.Show();
        Assert.False(notice.IsStandbyShow());
        // Show has silenced the reminder though the two wins still stand. With the stored time
        // gone it is due again, until the wins are cleared too.
        notice.ClearLastOpenTime();
        Assert.True(notice.IsStandbyShow());
        notice.ClearWinStreak();
        Assert.False(notice.IsStandbyShow());
    }
}
