/*
 * Builds the screens of the golf bag and the lobby's bags from prepared player data, lets time
 * pass and reads from their nodes what a player would see. Data goes into GameUserData.main
 * through User and Own, Open or Make brings up a page, and Seconds or Frames let it run before the
 * checks. The tests of the guide drive TutorialMask on the real screens, or TutorialManager
 * against lobbies of inactive nodes. Player data, preferences and the server's clock are shared
 * static state.
 */
using static TeeSurge.GolfClubSpec;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class BagPageTests : UiFixture
{
    const string cDriver = "AnimRoot/club/club_driver/N_Club_Frame/AnimRoot/N_Club_Slot";
    readonly MenuNewGolfBag mPage;

    static GameUserData User => GameUserData.main;

    public BagPageTests()
    {
        LoadTables();
        BackButtonStackManager.Init();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        Samples.Player();
        mPage = Make<MenuNewGolfBag>("inventory/bag_page");
        // The tests look for the driver's slot by a path that starts with this name.
        mPage.Node.Name = "MenuNewGolfBag";
    }

    void Open()
    {
        mPage.Run(mPage.MenuEnable(default, 0, default));
        Seconds(1);
    }

    static GolfCustomClub Own(int code, int level, int cards)
    {
        User.aGolfInven.UpdateClub(new(code, level, 0) { aCards = cards });
        // Hands out the club that the inventory holds under the code, not the object passed in, so
        // that a bag set with it gets the inventory's own.
        return User.aGolfInven.GetClub(code)!;
    }

    /// <summary>The guide looks for the driver by its name. Whoever has seen the new clubs of a type finds their mark gone.</summary>
    [Fact]
    public void TheDriverLeadsToAllDriversAndTheirMarksGoWithTheList()
    {
        Own(1101, 1, 0);
        Own(1301, 1, 0);
        Open();
        var driver = Node.Find("MenuNewGolfBag/" + cDriver)!.Get<GolfBagItem>()!;
        Assert.Equal((ECLUB_TYPE.DRIVER, true), (driver.mSpec!.aClubType, driver.vRedBadge!.Active));
        Tap(driver.Node);
        Seconds(1);
        var list = Node.Find("N_Popup_Club_Club")!.Get<GolfBagClubPopup>()!;
        // The list holds the drivers 1100 to 1109, owned or not. Of the first three, 1100 is owned
        // and seen, 1101 is new, and 1102 is locked.
        Assert.Equal(Enumerable.Range(1100, 10), list.vClubs.Select(card => card.mSpec!.aClubCode));
        Assert.Equal([false, true, false], list.vClubs.Take(3).Select(card => card.vFlagBadge!.Active));
        Assert.Equal([false, false, true], list.vClubs.Take(3).Select(card => card.vLockObj!.Active));
        list.OnClickClose();
        Seconds(1);
        // Closing the list clears the marks of its type: no new driver is left, while the long
        // iron 1301 still counts as new.
        Assert.False(driver.vRedBadge.Active);
        Assert.Equal((0, 1), (User.aGolfInven.GetNewClubCount(ECLUB_TYPE.DRIVER), User.aGolfInven.GetNewClubCount(ECLUB_TYPE.LONG_IRON)));
    }

    /// <summary>When the time of a club on loan ends the player's own one is back before his eyes.</summary>
    [Fact]
    public void AClubOnLoanGoesWhileOneLooksAtIt()
    {
        var legend = GolfCustomClub.GetInstance(1104, 3, 0, 0)!;
        legend.SetRentGolfClub(new(1104, 3, 0, TimeUtil.ServerUtcNow.AddHours(5)));
        User.aGolfInven.AddClub(legend, false);
        // Read before the loan takes the slot, as this club is expected back.
        var own = User.GetCurrentGolfBag()!.GetClub(ECLUB_TYPE.DRIVER)!.aClubCode;
        User.GetCurrentGolfBag()!.SetClub(legend);
        Open();
        Seconds(2);
        // Finds the slot anew at each call, so it doesn't matter whether the page refills or
        // rebuilds it.
        int Shown() => Node.Find("MenuNewGolfBag/" + cDriver)!.Get<GolfBagItem>()!.mSpec!.aClubCode;
        Assert.Equal(1104, Shown());
        // Moves the server's clock to the end of the loan instead of waiting five hours. The
        // offset is static, so it is set back even when a check fails.
        TimeUtil.SetServerOffset(TimeSpan.FromHours(5).TotalMilliseconds);
        try
        {
            Seconds(2);
            Assert.Equal(own, Shown());
        }
        finally
        {
            TimeUtil.SetServerOffset(0);
        }
    }

    /// <summary>Each control that the guide to the first change of clubs points at is one of the real screens.</summary>
    [Fact]
    public void TheGuideLeadsFromTheDriverToABetterOne()
    {
        Own(1101, 1, 0);
        Open();
        var node = Layouts.Create("tutorial/mask", PopupLayer)!;
        // Kept inactive until its parts are assigned, so that TutorialMask does not come to life
        // without them.
        node.Active = false;
        var guide = node.Add<TutorialMask>();
        (guide.vMask, guide.vHand, guide.vToolTip, guide.vText) = (node.Get<GuideMask>()!, node.Child("Hand")!, node.Child("ToolTip")!, node.Child("ToolTip/Text")!.Get<Text>()!);
        node.Active = true;
        // Asks for a phase, expects the hand and taps the control. The guide is moved to the front
        // each time, as a popup opened by the last tap would lie above it. The control is a
        // function because the list's card exists only after the driver has been tapped.
        void Press(TutorialManager.eTutorialPhase phase, Func<Node?> control)
        {
            node.Place = int.MaxValue;
            guide.TutorialPhase(phase);
            Seconds(1.5f);
            Assert.True(guide.vHand.Active, phase.ToString());
            Tap(control()!);
            Seconds(1.5f);
        }
        // With no list of clubs open there is nothing to point at, so the hand stays hidden.
        guide.TutorialPhase(TutorialManager.eTutorialPhase.ChangeClub03);
        Seconds(1.5f);
        Assert.False(guide.vHand.Active);
        Press(TutorialManager.eTutorialPhase.ChangeClub02, () => mPage.Node.Child(cDriver));
        Press(TutorialManager.eTutorialPhase.ChangeClub03, () => Node.FindAny<GolfBagClubPopup>()?.vClubs[1].Node);
        Assert.True(Node.FindAny<GolfBagDoublePopup>() is { aActiveStatus: true });
    }

    /// <summary>Once, after a bag with a club for it, and only while the starter's driver is played in a lobby that can show the way.</summary>
    [Theory]
    [InlineData(11100101, 1100, true), InlineData(11100201, 1100, true), InlineData(11200101, 1100, false), InlineData(11100101, 1101, false), InlineData(0, 1100, false)]
    public void AfterTheFirstBagTheNewDriverIsShownTheWay(int bag, int driver, bool isShown)
    {
        // The guide to changing clubs has not run yet, and the earlier ones are done.
        Preferences.Set("KvTutorialClubChange", 0);
        Preferences.Set("KvTutorialType", (int)TutorialManager.eTutorialType.Done);
        Own(1101, 1, 0);
        User.GetCurrentGolfBag()!.SetClub(Own(driver, 1, 0));
        var guide = new Node("TutorialManager").Add<TutorialManager>();
        Frames(1);
        // Without a lobby nothing starts, and the chance must not be used up: the same call can
        // succeed below once a lobby with a mask is known.
        guide.ForceStartChangeClubTutorial(bag);
        Assert.False(guide.IsTutorialOn()); // nobody could show it
        var lobby = new Node("Lobby") { Active = false }.Add<GolfFront>();
        lobby.vTutorialMask = new Node("Mask") { Active = false }.Add<TutorialMask>();
        guide.SetGolfFront(lobby);
        guide.ForceStartChangeClubTutorial(bag);
        Assert.Equal(isShown, guide.IsTutorialOn(TutorialManager.eTutorialType.ChangeClub, false));
    }

    /// <summary>Somebody plays another match while his first bag opens: the next lobby takes the guide up again, and ends it if nothing is left to show.</summary>
    [Fact]
    public void TheGuideToTheFirstBagOutlivesAMatch()
    {
        Preferences.Set("KvTutorialType", (int)TutorialManager.eTutorialType.Lobby);
        User.aGolfBox!.aArrBoxId[0] = Waits.cFirstBox;
        User.aGolfBox.aArrStartBoxTime[0] = TimeUtil.ServerUtcNow;
        User.aProfile!.aUserInfo!.aMembershipType = 0;
        var guide = new Node("TutorialManager").Add<TutorialManager>();
        Frames(1);
        // Two lobbies meet the same guide, as before and after a match. With the first one's mask
        // inactive the guide stays on; with the second one's active it comes to its end.
        foreach (var isNext in (bool[])[false, true])
        {
            var lobby = new Node("Lobby") { Active = false }.Add<GolfFront>();
            var mask = lobby.vTutorialMask = new Node("Mask") { Active = false }.Add<TutorialMask>();
            mask.vMask = new Node("Pane") { Active = false }.Add<GuideMask>();
            mask.vChestSlotA = mask.vChestSlotB = new Node("Slot") { Active = false }.Add<ChestSlotItem>();
            mask.Node.Active = isNext;
            guide.SetGolfFront(lobby);
            guide.StartLobby();
            Frames(3);
            Assert.Equal(!isNext, guide.IsTutorialOn());
        }
    }

    /// <summary>It ends in the bag, so what the Play page would ask next waits for the next visit there.</summary>
    [Fact]
    public void TheGuideEndsWhileThePlayPageIsAway()
    {
        var guide = new Node("TutorialManager").Add<TutorialManager>();
        var lobby = new Node("Lobby") { Active = false }.Add<GolfFront>();
        lobby.vMenuPlay = new Node("Play") { Active = false }.Add<MenuPlay>();
        guide.SetGolfFront(lobby);
        // The lobby and its Play page are inactive here; ending the guide must log nothing.
        guide.EndChangeClubTutorial();
        Assert.Empty(Logged);
    }

    [Fact]
    public void OnTheOlderPageAClubBringsAllOfItsTypeToTheTop()
    {
        foreach (var code in (int[])[1101, 1201]) User.GetCurrentGolfBag()!.SetClub(Own(code, 1, 0));
        var page = Make<MenuGolfBag>("inventory/bag_list");
        page.Sample();
        Seconds(1);
        var (driver, wood) = (page.vGolfBagMyInven.vClubs[0], page.vGolfBagMyInven.vClubs[1]);
        (bool Driver, bool Wood, string First) Seen() =>
            (driver.vButtonGroup!.Active, wood.vButtonGroup!.Active, page.vGolfBagMyInven.Node.Parent!.Children[1].Get<GolfBagClubSetter>()!.vClubCategory.Value);
        // Opening the wood closes the driver's buttons and moves the woods to the top. The next
        // click folds them, and a third unfolds them again before OnClickButton opens the popup.
        driver.OnClickAction();
        wood.OnClickAction();
        Assert.Equal((false, true, Words.Of("ClubName_Wood")), Seen());
        wood.OnClickAction();
        Assert.False(Seen().Wood);
        wood.OnClickAction();
        wood.OnClickButton();
        Seconds(1);
        Assert.True(Node.FindAny<GolfBagSinglePopup>() is { aActiveStatus: true });
    }

    [Fact]
    public void WhatChangesInTheBagIsSeenAtOnce()
    {
        Open();
        var driver = mPage.Node.Child(cDriver)!.Get<GolfBagItem>()!;
        User.GetCurrentGolfBag()!.SetClub(Own(1101, 4, 9));
        // No frame runs before the check, so the slot must be refreshed within these calls.
        User.UpdateCoins(new() { aCoins = 5 });
        Assert.Equal((1101, "4"), (driver.mSpec!.aClubCode, driver.vSlider!.vLevel.Value));
    }

    /// <summary>A ball of an event goes with the last one; any other stays chosen, as more can be bought.</summary>
    [Theory]
    [InlineData(true, GolfCustomBall.cDefaultBall)]
    [InlineData(false, 2003)]
    public void ASpentBallOfAnEventMakesRoomForTheUsualOne(bool isOfEvent, int expected)
    {
        var code = isOfEvent ? GolfBallSpecTable.get.aSpecs.Keys.First(c => c > 2007) : 2003;
        User.aGolfInven.UpdateBall(new(code) { aCount = 0 });
        // The spent ball is both the selected and the match ball, since opening the page has to
        // exchange both.
        User.SetSelectBall(User.aGolfInven.GetBall(code));
        User.SetMatchBall(User.aGolfInven.GetBall(code));
        Open();
        Assert.Equal((expected, expected), (User.aSelectedBall!.aBallCode, User.aMatchedBall!.aBallCode));
    }

    /// <summary>Only a bag that opens keeps the others waiting. One that is ready draws the eye alone.</summary>
    [Theory]
    [InlineData(0, true, true)]
    [InlineData(-1, true, false)]
    [InlineData(1, false, false)]
    public void ABagCanBeStartedUnlessAnotherOneOpens(int hoursLeft, bool canStart, bool isNext)
    {
        // The hours give the end of the first bag: 1 is still opening, -1 was ready an hour ago,
        // and 0 stands for an empty slot, as its id becomes 0. What is checked is the second slot,
        // whose bag has not been started.
        var (now, not) = (TimeUtil.ServerUtcNow, TimeUtil.InitDateTime);
        GameNetworkProtocol.GolfBox box = new();
        box.UpdateGolfBox([hoursLeft == 0 ? 0 : GolfBoxSpecTable.get.GetSpecByRating(1)!.aID, GolfBoxSpecTable.get.GetSpecByRating(2)!.aID, 0, 0], [now.AddHours(-3), not, not, not], [now.AddHours(hoursLeft), not, not, not]);
        User.SetGolfBox(box);
        var bags = Make<GolfBoxMgr>("lobby/bags");
        bags.Init();
        Frames(3);
        var look = bags.vSlots[1].vLook!;
        Assert.Equal((canStart, isNext, isNext), (look.vOpen.Active, look.vArrow.Active, look.vLock.Alpha == 1));
    }

    /// <summary>With the pass the next bag starts by itself, also while one looks at the last.</summary>
    [Fact]
    public void AnOpenPopupFollowsTheLineOfBags()
    {
        PassScreens.Fill(40, true);
        var (now, bag, not) = (TimeUtil.ServerUtcNow, GolfBoxSpecTable.get.GetSpecByRating(2)!.aID, TimeUtil.InitDateTime);
        GameNetworkProtocol.GolfBox box = new();
        // Three bags follow one another, three hours each. From -1 the first runs until 2 and the
        // third starts at 5, with two before it; from -4 the first has ended at -1 and the second
        // runs until 2, leaving one.
        void Begin(double hours) => box.UpdateGolfBox([bag, bag, bag, 0], [now.AddHours(hours), now.AddHours(hours + 3), now.AddHours(hours + 6), not], [now.AddHours(hours + 3), now.AddHours(hours + 6), now.AddHours(hours + 9), not]);
        Begin(-1);
        User.SetGolfBox(box);
        var bags = Make<GolfBoxMgr>("lobby/bags");
        bags.Init();
        var popup = Make<GolfBoxPopup>("Prefab/NewPopup/N_Popup_Box_Info_Pass");
        Frames();
        popup.InitWithPass(2, bags);
        Seconds(1);
        Assert.Equal(Words.Of("GolfBag_Reserve_Wait_Text", 2), popup.vNote!.Value);
        // Changes the box that the player already holds, without SetGolfBox, so the open popup has
        // to notice it by itself.
        Begin(-4);
        Frames(3);
        Assert.Equal(Words.Of("GolfBag_Reserve_Wait_Text", 1), popup.vNote.Value);
    }

    [Theory]
    [InlineData(12100501, "x10 x2", "x3")]
    [InlineData(13500001, "x45 x23 x8 x3", "")] // one of them is the legend that the player chooses
    public void ABagTellsOfItsCardsAndBalls(int id, string cards, string balls)
    {
        var popup = Make<GolfBoxPopup>("Prefab/NewPopup/N_Popup_Box_Info_none_btn");
        popup.Init(id, "", false);
        Frames(3);
        var info = popup.vInfo!;
        // Rows that are switched off are left out. The second bag shows four counts and no ball,
        // which joins to an empty string.
        Assert.Equal(cards, string.Join(' ', info.vCounts[..4].Where(count => count.Node.Parent!.Active).Select(count => count.Value)));
        Assert.Equal(balls, string.Join(' ', info.vBall.Node.Parent!.AllBelow<GolfBagBallItem>().Select(ball => ball.vBallCount!.Value)));
    }
}
