/*
 * Runs the popup that compares two clubs against a local HTTP server, from the click to the
 * changed player data. Each test sets mServer.Answer before it clicks, then lets frames pass with
 * Until because the reply arrives later. Posts shows how many requests went out, and Updates
 * collects the flag the popup passes to its callback. Both are needed to tell a click that was
 * ignored from one that was refused.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ClubUpgradeTests : UiFixture
{
    readonly StandInServer mServer = new();
    readonly GolfBagDoublePopup mPopup;

    public ClubUpgradeTests()
    {
        LoadTables();
        Samples.Player();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        // Set before the network manager is made, so that its requests go to the local server.
        GameNetworkManager.ServerAddress = mServer.Address;
        new Node("Network").Add<GameNetworkManager>();
        GameUserData.main.UpdateCoins(new() { aCoins = 1_000_000 });
        mPopup = Make<GolfBagDoublePopup>("Prefab/NewPopup/N_Popup_Club_Compare");
        Frames();
        // The first club is the one in hand, the second the candidate: upgrading and selecting act
        // on 1101.
        mPopup.Init(Own(1103, 7, 96), Own(1101, 4, 20), false, pUpdateCallback: close => Updates.Add(close));
        Seconds(1);
    }

    List<bool> Updates { get; } = [];

    public override void Dispose()
    {
        mServer.Dispose();
        base.Dispose();
    }

    static GolfCustomClub Own(int code, int level, int cards)
    {
        GameUserData.main.aGolfInven.UpdateClub(new(code, level, 0) { aCards = cards });
        return GameUserData.main.aGolfInven.GetClub(code)!;
    }

    [Fact]
    public void ARefusedUpgradeDoesNotBlockTheNext()
    {
        mServer.Answer = (_, _) => (200, """{"errcode":15}""");
        mPopup.OnClickSelectUpgrade(0);
        // The second click comes while the first request is under way and must not send another;
        // one post is expected below.
        mPopup.OnClickSelectUpgrade(0);
        // The box is tested as a bool too, since a reference that isn't null doesn't suffice here.
        Until(() => UIPopupComm.aOpenBox is { } box && box);
        Assert.Equal((1, 4, 1_000_000), (mServer.Posts.Count, GameUserData.main.aGolfInven.GetClub(1101)!.aLevel, GameUserData.main.aTotalCoins));
        // The numbers of a reply are new totals and not differences: 900 coins are what remains, 3
        // cards are what is left after the upgrade.
        mServer.Answer = (_, _) => (200, """{"errcode":0,"coins":{"coins":900,"pay_coins":0},"gems":{"gems":1,"pay_gems":0},"golfclub":{"code":1101,"level":5,"cards":3,"impact_level":0},"coin_gem":0}""");
        mPopup.OnClickSelectUpgrade(0);
        Until(() => Updates.Count > 0);
        var club = GameUserData.main.aGolfInven.GetClub(1101)!;
        Assert.Equal((5, 3, 900L), (club.aLevel, club.aCardCount, GameUserData.main.aTotalCoins));
        var show = Node.Find("Canvas_04_00(PopupLayer)")!.AllBelow<GolfBagUpgradeClub>()[0];
        // The player's data says level 5 already, but the show begins at the old level and counts
        // up to the new one.
        Assert.Equal("4", show.vClub.vSlider!.vLevel.Value);
        Seconds(4);
        Assert.Equal(("5", GolfBagUpgradeClub.UpgradeState.LastAni), (show.vClub.vSlider.vLevel.Value, show.aNowState));
        show.OnClickSkip();
        // Once the show is skipped, the popup below it must have the values of the new level.
        Assert.Equal($"{club.aGolfClubSpec.aPowerYd}yd", mPopup.vSelectInfo.vPower.vBaseText.Value);
        Seconds(1);
        Assert.False(ScreenEntry.IsOpen(show.Node));
    }

    /// <summary>Whoever couldn't play his highest tour any more is asked first; without coins enough there are gems.</summary>
    [Theory]
    [InlineData(0, 0, 1, false)]
    [InlineData(-1, 0, 0, true)]
    [InlineData(-1_000_000, 0, 0, true)]
    [InlineData(-1_000_000, 1, 1, false)]
    public void TheFeeOfTheTourIsKept(int coins, int coinOrGem, int sent, bool isAsked)
    {
        var user = GameUserData.main;
        var cost = GolfClubSpecTable.get.GetSpec(1101, 5)!.aCoinCost;
        // The offset is added to the price of level 5 plus the entry fee of the highest tour. At 0
        // both can still be paid, at -1 one coin is missing for the fee, and -1,000,000 is cut to
        // no coins at all.
        user.UpdateCoins(new() { aCoins = Math.Max(0, cost + GolfTourSpecTable.get.GetSpec(user.aMaxTour)!.aEntryFee + coins) });
        user.UpdateGems(new() { aGems = 100_000 });
        mServer.Answer = (_, _) => (200, """{"errcode":14}""");
        mPopup.OnClickSelectUpgrade(coinOrGem);
        // A request that is expected can be waited for. One that must not come can't, so a few
        // frames have to do.
        if (sent > 0) Until(() => mServer.Posts.Count == sent);
        else Frames(5);
        Assert.Equal((sent, isAsked), (mServer.Posts.Count, sent == 0 && UIPopupComm.aOpenBox is { } box && box));
        // Only where a single coin is missing does the test go on: the upgrade itself can be paid,
        // so OK must send it.
        if (coins != -1) return;
        Seconds(1);
        UIPopupComm.aOpenBox!.OnClickOk();
        Until(() => mServer.Posts.Count == 1);
    }

    [Fact]
    public void AClubGoesIntoTheBagOnceTheServerSaysSo()
    {
        mServer.Answer = (_, _) => (200, """{"errcode":14}""");
        mPopup.OnClickSelect();
        // The lock has to be off as well before the second click, since a reply may be counted
        // while the game is still locked.
        Until(() => mServer.Posts.Count == 1 && !GameLock.GetInstance().aIsLock);
        Assert.False(GameUserData.main.HasCurrentGolfBagClub(GolfClubSpec.ECLUB_TYPE.DRIVER, 1101));
        mServer.Answer = (_, _) => (200, """{"errcode":0,"golfbag":{"bag_id":1}}""");
        mPopup.OnClickSelect();
        Until(() => Updates.Count > 0);
        // The reply names only the bag's id, so the club itself gets into the bag from the
        // player's selection.
        Assert.Equal((true, true), (Updates[0], GameUserData.main.HasCurrentGolfBagClub(GolfClubSpec.ECLUB_TYPE.DRIVER, 1101)));
    }

    /// <summary>The loan ends with the show of its bag; what was in hand must not leave the bag with it.</summary>
    [Fact]
    public void ABoughtLoanStaysInTheBag()
    {
        var user = GameUserData.main;
        var legend = GolfCustomClub.GetInstance(1104, 3, 0, 0)!;
        legend.SetRentGolfClub(new(1104, 3, 0, TimeUtil.ServerUtcNow.AddHours(5)));
        user.aGolfInven.AddClub(legend, false);
        // The borrowed club is the driver in use, which is the state the purchase must keep.
        user.GetCurrentGolfBag()!.SetClub(legend);
        mPopup.Init(legend, Own(1101, 4, 20), false, pUpdateCallback: close => Updates.Add(close));
        Seconds(1);
        Assert.True(mPopup.vInfo.vRent!.Active);
        HttpPacketBuyRentClub bought = new()
        {
            vRewardList = new([new(REWARD_TYPE.GOLFCLUB, 1104, 1)]), vFinalAfterReward = new() { aGolfClubDic = new() { aClubDic = { [1104] = new(1104, 1, 0) } } },
        };
        JsonMembers reply = [.. Wire.Members(bought), ("errcode", 0)];
        // Buying is answered with the club, a change of the bag with its id, and any other request
        // with plain success.
        mServer.Answer = (route, _) => (200, route switch { "rentbuyclub" => Json.Text(reply), "changegolfbag" => """{"errcode":0,"golfbag":{"bag_id":1}}""", _ => """{"errcode":0}""" });
        mPopup.OnClickBuyRentClub();
        Seconds(0.5f);
        // The purchase has to be confirmed on the platform's sheet before anything is sent to the
        // server.
        Tap(Node.Find("PlatformSheet")!.Child("Panel/First")!);
        Until(() => BoxRewardDirection.aIsOpen);
        // Taps until the show is over. The limit of 60 rounds, about 18 seconds, lets a show that
        // hangs fail the test instead of looping for ever.
        for (var i = 0; i < 60 && BoxRewardDirection.aIsOpen; i++)
        {
            Node.FindAny<BoxRewardDirection>()!.OnClickNext();
            Seconds(0.3f);
        }
        Until(() => Updates.Count > 0);
        // The driver is the same club as before, but it is owned now and no longer carries a loan.
        Assert.Equal((1104, false), (user.GetCurrentGolfBag()!.GetClub(GolfClubSpec.ECLUB_TYPE.DRIVER)!.aClubCode, user.aGolfInven.GetClub(1104)!.rentGolfClub != null));
        Assert.False(mPopup.vInfo.vRent.Active);
        Assert.False(UIPopupComm.aOpenBox is { } told && told); // who has paid for it knows that it is his
    }
}
