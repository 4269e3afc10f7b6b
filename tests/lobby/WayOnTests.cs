namespace TeeSurge.Tests;

/// <summary>From whatever a golfer has come to, something leads on.</summary>
[Collection("Loop")]
public sealed class WayOnTests : VisitFixture
{
    static GolfFront Lobby => GolfFront.sMain!;
    static bool HasBar => Lobby.vBottomUIAnimControl!.aActivate;

    void Enter()
    {
        Loop.ThrowErrors = false;
        Scenes.Load("Launch");
        Await(() => GolfFront.IsStarted() && Lobby.IsCanClickPlay() && !GameLock.GetInstance().aIsLock);
        Pass(3);
        foreach (var popup in FrontPopupMgr.aLayer!.AllBelow<BasePopup>())
            if (popup.aActiveStatus) popup.OnClickClose();
        Pass(1);
    }

    /// <summary>Whatever has gone wrong: without bar and arrow nobody gets anywhere.</summary>
    [Fact]
    public void ALobbyWithoutBarAndArrowGoesBackToItsFirstPage()
    {
        Enter();
        Lobby.OnClickStartMenu((int)EMainMenu.EShop);
        Await(() => Lobby.mNowMenu == EMainMenu.EShop && !Lobby.MenuChanging());
        Lobby.ShowBottom(false);
        Pass(1);
        Assert.Equal((EMainMenu.EShop, false), (Lobby.mNowMenu, HasBar));
        Await(() => Lobby.IsCanClickPlay(), 4);
        Assert.True(HasBar);
    }

    /// <summary>After a film its list is open again, and over it a box offers what would have helped.</summary>
    [Fact]
    public void FromTheListOfPlaysAnOfferLeadsToTheShop()
    {
        Enter();
        Lobby.vMenuPlay!.vCommunity!.OnClickCommunity();
        Pass(1);
        Assert.Equal((true, false), (FETopInfo.aLeadsBack, HasBar));
        Assert.True(Node.FindAny<MenuCommunity>()!.vUIAnimControl!.aActivate);
        Lobby.StartMenu(EMainMenu.EShop, EMainMenuEnableType.EShopBall, EMainMenuJumpType.ENone, false, 0);
        Await(() => Lobby.mNowMenu == EMainMenu.EShop && !Lobby.MenuChanging());
        Pass(1);
        Assert.Equal((false, true), (FETopInfo.aLeadsBack, HasBar));
        Assert.False(Node.FindAny<MenuCommunity>()!.vUIAnimControl!.aActivate);
    }

    /// <summary>An empty list fills by itself while one looks at it, and keeps nobody who doesn't want to wait.</summary>
    [Fact]
    public void WhoFindsNoPlaysGoesOn()
    {
        Enter();
        Lobby.vMenuPlay!.vCommunity!.OnClickCommunity();
        var page = Node.FindAny<MenuCommunity>()!;
        foreach (var tab in new[] { 0, 1 })
        {
            page.vTabs.Choose(tab, true);
            Await(() => page.vEmpty.Active);
            Pass(1);
            Assert.Equal((tab, false), (page.vTabs.aChosen, GameLock.GetInstance().aIsLock));
        }
    }

    /// <summary>A hint comes up on the page where the plays lie, so no page changes on the way to them.</summary>
    [Fact]
    public void AHintOnThePlayPageLeadsToThePlays()
    {
        Enter();
        Lobby.JumpToCommunity(0.3f);
        Await(() => Node.FindAny<MenuCommunity>() is { vUIAnimControl.aActivate: true }, 5);
        Assert.Equal((true, false, EMainMenu.EPlay), (FETopInfo.aLeadsBack, HasBar, Lobby.mNowMenu));
    }

    /// <summary>What the gems didn't suffice for is over when the golfer goes for more.</summary>
    [Fact]
    public void WhoGoesForMoreGemsSeesTheShop()
    {
        Enter();
        FrontPopupMgr.ShowOptionPopup();
        FrontPopupMgr.ShowCouponPopup();
        Pass(1);
        Pay.TellLow(GameUserData.PAY_TYPE.GEM, 1_000_000);
        Pass(1);
        UIPopupComm.aOpenBox!.OnClickOk();
        Await(() => Lobby.mNowMenu == EMainMenu.EShop && !Lobby.MenuChanging());
        Pass(1);
        Assert.False(FrontPopupMgr.aIsOpen);
    }

    /// <summary>Who lacks an entry fee is offered the day's coins where he stands.</summary>
    [Fact]
    public void WhoLacksAFeeIsOfferedTheDaysCoins()
    {
        Enter();
        GameUserData.main.aShopData.aShopSpecialGoldData = new() { aShopSpecialGolds = [new() { aSpecialGoldId = 2, aState = (int)GameNetworkProtocol.ShopDataSpecialGoldData.eSHOPSPECIALGOLD.CAN_BUY, aOfferDate = TimeUtil.ServerUtcNow.Date }] };
        Pay.TellLowFee(1_000_000);
        Pass(1);
        UIPopupComm.aOpenBox!.OnClickOk();
        Pass(1);
        Assert.Equal((true, EMainMenu.EPlay), (Node.FindAny<ShopSpecialOfferPopupGold>() is { aActiveStatus: true }, Lobby.mNowMenu));
    }

    /// <summary>What waits for a free lobby must not wait for ever.</summary>
    [Fact]
    public void AShowThatIsOverCoversNothing()
    {
        Enter();
        FrontPopupMgr.ShowShotGuideBuyEffect()!.Init(20);
        Pass(2);
        Assert.True(FrontPopupMgr.aShowsAnything);
        Node.FindAny<ShotGuideBuyEffect>()!.OnClickContinue();
        Pass(1);
        Assert.False(FrontPopupMgr.aShowsAnything);
    }

    /// <summary>A guide doesn't begin over what the golfer has just opened, but when he comes by again.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void TheGuideToTheTrainingWaitsForAnOpenPopup(bool isProfile)
    {
        Enter();
        GameUserData.main.aUserTourDic[2] = 0;
        var guide = TrainingTutorialManager.instance;
        Assert.True(guide.CanShowTutorial());
        if (isProfile) PlayerProfilePopupMgr.ShowPlayerProfile(GameUserData.main.aProfile);
        else FrontPopupMgr.ShowOptionPopup();
        Pass(0.5f);
        Assert.False(guide.CheckTutorialStart());
        FrontPopupMgr.aLayer!.AllBelow<BasePopup>().Find(popup => popup.aActiveStatus)!.OnClickClose();
        Pass(0.5f);
        Assert.True(guide.CheckTutorialStart());
    }
}
