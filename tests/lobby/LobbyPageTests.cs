/*
 * Drives the lobby's change of pages with four empty pages whose opening can be made to hang or to
 * fail. The constructor registers them, Go asks for one, Seconds lets the change run, and Shown
 * tells which pages are active afterwards. Tests about screens that lie over a page call Bars
 * first, as entering and leaving such a screen moves the top and bottom bars. Two tests stand
 * apart from this: ChooseFirst is checked as a plain table, and the picture quality through the
 * options popup.
 */
using System.Collections;
using static TeeSurge.GolfFront;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class LobbyPageTests : UiFixture
{
    /// <summary>
    /// A page without content. Menu has to be set before the lobby registers it, since both
    /// overrides read it.
    /// </summary>
    sealed class Page : MainPage
    {
        public EMainMenu Menu;
        /// <summary>
        /// Hangs is read again in each frame, so clearing it lets an opening that is under way
        /// finish. Throws is read once, at the first step of the opening.
        /// </summary>
        public bool Hangs, Throws;
        public override EMainMenu aMenu => Menu;
        public override int aAlarmSort => (int)Menu;

        protected override IEnumerator Open(EMainMenuEnableType pShows, int pCode)
        {
            // The method is an iterator, so this is thrown when the lobby takes the first step and
            // not when it calls Open.
            if (Throws) throw new InvalidOperationException("on purpose");
            while (Hangs) yield return null;
        }
    }

    readonly GolfFront mLobby;
    readonly Dictionary<EMainMenu, Page> mPages = [];

    public LobbyPageTests()
    {
        mLobby = new Node("Lobby").Add<GolfFront>();
        foreach (var menu in (EMainMenu[])[EMainMenu.EPlay, EMainMenu.EShop, EMainMenu.ESocialHub, EMainMenu.EClan])
        {
            var page = mPages[menu] = new Node(menu.ToString()).Add<Page>();
            page.Menu = menu;
            // All pages begin switched off, so what Shown lists later was opened by the lobby.
            page.Node.Active = false;
            mLobby.RegistMainMenu(page);
        }
    }

    void Go(EMainMenu pMenu) => mLobby.StartMenu(pMenu, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);

    /// <summary>
    /// Comparing the whole list with one page also proves that the page before it was closed.
    /// </summary>
    EMainMenu[] Shown => [.. mPages.Values.Where(p => p.Node.Active).Select(p => p.Menu)];

    [Fact]
    public void OfSeveralWishesDuringAChangeTheLastOneCounts()
    {
        Go(EMainMenu.EPlay);
        Seconds(1);
        // This begins the change. The two wishes below come while it runs, and the later one
        // replaces the earlier.
        Go(EMainMenu.EShop);
        Go(EMainMenu.ESocialHub);
        mLobby.OnClickStartMenu((int)EMainMenu.EPlay); // taps during a change don't count
        Go(EMainMenu.EClan);
        // The lock is held for as long as the change lasts; the last check sees it released.
        Assert.True(GameLock.GetInstance().aIsLock);
        Seconds(2);
        Assert.Equal([EMainMenu.EClan], Shown);
        Assert.Equal((EMainMenu.EClan, false), (mLobby.mNowMenu, GameLock.GetInstance().aIsLock));
    }

    [Fact]
    public void NothingIsAskedWhileAScreenLiesOverThePlayPage()
    {
        Bars();
        Go(EMainMenu.EPlay);
        Seconds(1);
        Assert.True(MenuPlay.IsHere);
        // The page's own LeaveSub is handed over as the way back, so the click on the top bar's
        // button below ends the screen.
        mPages[EMainMenu.EPlay].EnterSub(mPages[EMainMenu.EPlay].LeaveSub);
        Assert.False(MenuPlay.IsHere);
        FETopInfo.ForceClickPrev();
        Assert.True(MenuPlay.IsHere);
    }

    /// <summary>Another golfer may be here, or the comments may speak another language.</summary>
    [Theory, InlineData("Launch", 0), InlineData("Stage", 1)]
    public void AStartForgetsOtherGolfersPlays(string pFrom, int pKept)
    {
        // The list is static and outlives a lobby, which is why a new GolfFront has to decide
        // whether to empty it.
        var plays = CommunityLogic.vCommunityPlay[CommunityLogic.PlayType.Recommend];
        plays.Add(new());
        // Has to be set before the new lobby is made, which decides by it: after Launch the one
        // play is gone, after Stage it is kept.
        UIPrefabLoader.vLastScene = pFrom;
        new Node("Next").Add<GolfFront>();
        Assert.Equal(pKept, plays.Count);
    }

    /// <summary>A list over the Play page, and what was found in it over that.</summary>
    [Fact]
    public void AnotherPageLeavesAllScreensThatLieOverTheOldOne()
    {
        List<string> left = [];
        Bars();
        Go(EMainMenu.EPlay);
        Seconds(1);
        var play = mPages[EMainMenu.EPlay];
        // Kept in a variable because the inner screen puts it back as the way out once it has been
        // left itself.
        Action back = () =>
        {
            left.Add("list");
            play.LeaveSub();
        };
        play.EnterSub(back);
        // Now the inner way back stands in place of the list's. Calling it once uncovers the outer
        // one, so the lobby has to go on calling until nothing leads back: first "found", then
        // "list".
        FETopInfo.UpdatePrevClickDelegate(() =>
        {
            left.Add("found");
            FETopInfo.UpdatePrevClickDelegate(back);
        });
        Assert.True(FETopInfo.aLeadsBack);
        Go(EMainMenu.EShop);
        Seconds(1);
        Assert.Equal(["found", "list"], left);
        Assert.Equal((false, true), (FETopInfo.aLeadsBack, mLobby.vBottomUIAnimControl!.aActivate));
        Assert.Equal([EMainMenu.EShop], Shown);
    }

    /// <summary>What a page had asked for may come while the next one opens, or later.</summary>
    [Theory, InlineData(0.05f), InlineData(1)]
    public void AnAnswerThatComesTooLateTakesNoBarsFromTheNextPage(float after)
    {
        Bars();
        Go(EMainMenu.EClan);
        Seconds(1);
        Go(EMainMenu.EShop);
        // After 0.05 seconds the shop is still opening, after 1 it is open. The clan's late answer
        // has to be refused in both cases.
        Seconds(after);
        Assert.False(mPages[EMainMenu.EClan].EnterSub(() => { }));
        Seconds(1);
        Assert.Equal((false, true), (FETopInfo.aLeadsBack, mLobby.vBottomUIAnimControl!.aActivate));
        Go(EMainMenu.EClan);
        Seconds(1);
        // The refusal belongs to the moment and not to the page: once the clan is open again, the
        // same call is granted and the bars change.
        Assert.True(mPages[EMainMenu.EClan].EnterSub(() => { }));
        Assert.Equal((true, false), (FETopInfo.aLeadsBack, mLobby.vBottomUIAnimControl!.aActivate));
    }

    /// <summary>
    /// Builds the least that the bars need: a top bar with two texts and a hidden back button, and
    /// a bottom bar. The controllers are assigned before ActivateAnim, which leaves the bottom bar
    /// shown, the state from which the tests start.
    /// </summary>
    void Bars()
    {
        var top = new Node("Top", PopupLayer).Add<FETopInfo>();
        (top.vCoin, top.vGem) = (new Node("Coins", top.Node).Add<Text>(), new Node("Gems", top.Node).Add<Text>());
        top.vPrevButton = new Node("Back", top.Node) { Active = false }.Add<BaseButton>();
        var bar = new Node("Bar", PopupLayer);
        var animator = bar.Add<Animator>();
        var shown = mLobby.vBottomUIAnimControl = bar.Add<UIAnimControl>();
        (shown.anim, shown.activeController, shown.deactiveController) = (animator, Assets.Load<Controller>("panel/show"), Assets.Load<Controller>("panel/hide"));
        mLobby.vBottomUIAnimControl.ActivateAnim();
    }

    /// <summary>A page that needs a second of frames is no page that hangs.</summary>
    [Fact]
    public void AMachineThatStandsStillForMomentsLosesNoPage()
    {
        mPages[EMainMenu.EShop].Hangs = true;
        Go(EMainMenu.EShop);
        // Ten frames of 0.8 seconds make 8 seconds on the clock, more than the 6 after which the
        // test below finds a hanging page given up. Yet the change still has to be running, so
        // time alone must not decide.
        for (var frame = 0; frame < 10; frame++) Loop.Step(0.8f);
        Assert.True(mLobby.MenuChanging(), string.Join('\n', Logged));
        mPages[EMainMenu.EShop].Hangs = false;
        Seconds(1);
        Assert.Equal([EMainMenu.EShop], Shown);
        // The line that the lobby logs when it gives a page up.
        Assert.DoesNotContain(Logged, line => line.Contains("goes on without"));
    }

    [Theory, InlineData(true, false), InlineData(false, true)]
    public void APageThatHangsOrFailsDoesNotHoldTheLobby(bool pHangs, bool pThrows)
    {
        // With errors thrown on, the page's exception would end the test before the lobby could
        // deal with it.
        Loop.ThrowErrors = false;
        (mPages[EMainMenu.EShop].Hangs, mPages[EMainMenu.EShop].Throws) = (pHangs, pThrows);
        Go(EMainMenu.EShop);
        // Long enough for the lobby to give the shop up. Afterwards another page has to open and
        // the lock has to be free.
        Seconds(6);
        Go(EMainMenu.EPlay);
        Seconds(1);
        Assert.Equal([EMainMenu.EPlay], Shown);
        Assert.False(GameLock.GetInstance().aIsLock);
    }

    /// <summary>
    /// The rows show what outweighs what. A rematch stays on the Play page even with a new tour.
    /// The kind of replay counts when a replay was watched: ECOMMUNITY with true leads to the
    /// community, with false the new tour decides and gives ETour. The wish for gems leaves the
    /// menu open when the player comes from the launch, but yields to a new tour after a match.
    /// Winnings are shown in the last row, where nothing else calls.
    /// </summary>
    [Theory]
    [InlineData(false, E_PLAY_MODE.ENORMAL, false, E_REPLAY_TYPE.ESOCIALHUB, false, false, false, EMainMenu.EPlay, EMainMenuJumpType.ENone, Winnings.Keep, true)]
    [InlineData(false, E_PLAY_MODE.ENORMAL, false, E_REPLAY_TYPE.ESOCIALHUB, false, false, true, EMainMenu.ENone, EMainMenuJumpType.ENone, Winnings.Keep, true)]
    [InlineData(true, E_PLAY_MODE.EREMATCH, false, E_REPLAY_TYPE.ESOCIALHUB, false, true, false, EMainMenu.EPlay, EMainMenuJumpType.ENone, Winnings.Keep, false)]
    [InlineData(true, E_PLAY_MODE.ENORMAL, true, E_REPLAY_TYPE.ECOMMUNITY, false, true, false, EMainMenu.EPlay, EMainMenuJumpType.ECommunity, Winnings.Forget, false)]
    [InlineData(true, E_PLAY_MODE.ESHOOT_OUT, false, E_REPLAY_TYPE.ESOCIALHUB, true, false, false, EMainMenu.EPlay, EMainMenuJumpType.ECommunity, Winnings.Forget, false)]
    [InlineData(true, E_PLAY_MODE.ENORMAL, true, E_REPLAY_TYPE.ECHAMPS, false, true, false, EMainMenu.EPlay, EMainMenuJumpType.EChamps, Winnings.Forget, false)]
    [InlineData(true, E_PLAY_MODE.ENORMAL, false, E_REPLAY_TYPE.ECOMMUNITY, false, true, true, EMainMenu.EPlay, EMainMenuJumpType.ETour, Winnings.Forget, false)]
    [InlineData(true, E_PLAY_MODE.ENORMAL, false, E_REPLAY_TYPE.ECOMMUNITY, false, false, false, EMainMenu.EPlay, EMainMenuJumpType.ENone, Winnings.Show, true)]
    public void TheFirstPageFollowsFromWhereThePlayerWas(bool pFromStage, E_PLAY_MODE pMode, bool pIsReplay, E_REPLAY_TYPE pReplay, bool pWantsCommunity, bool pHasNewTour, bool pToGems,
        EMainMenu pMenu, EMainMenuJumpType pJump, Winnings pWinnings, bool pHasMessage) =>
        Assert.Equal(new FirstPage(pMenu, pJump, pWinnings, pHasMessage), ChooseFirst(pFromStage, pMode, pIsReplay, pReplay, pWantsCommunity, pHasNewTour, pToGems));

    /// <summary>The next start begins with it.</summary>
    [Theory, InlineData(2), InlineData(0)]
    public void TheChosenPictureQualityLasts(int level)
    {
        LoadTables();
        // The quality belongs to the whole program, so it is put back before the check, and a
        // failure leaves nothing changed for other tests.
        var before = Host.Quality;
        Make<NewPopupOption>("Prefab/NewPopup/N_Popup_Option").OnToggleQuality(level);
        // The default -1 is no level used here, so a missing entry can't pass for the chosen 0.
        var chosen = (Host.Quality, Preferences.GetInt("KvQualityLevel", -1));
        Host.Quality = before;
        Assert.Equal((level, level), chosen);
    }
}
