/*
 * Lets something end or begin while the golfer has it before him, and checks that the lobby keeps
 * up. Each test brings the lobby to a page, moves the clock with Sleep and then runs frames with
 * Pass, since a page can react only in a frame. Sleep moves server and device alike; one test also
 * puts the device clock ahead for a while. After the jump no test opens its page again, so what
 * changes there has to come from the game itself.
 */
namespace TeeSurge.Tests;

/// <summary>What a golfer reads may be over before he has read it.</summary>
[Collection("Loop")]
public sealed class TimeRunsOutTests : VisitFixture
{
    /// <summary>
    /// Looked up at each use, because a lobby that begins anew puts another object in sMain and one
    /// kept from before would be dead.
    /// </summary>
    static GolfFront Lobby => GolfFront.sMain!;

    /// <summary>
    /// Like the other three openers it has to end with a popup in front, for the test checks that
    /// before it lets the month pass.
    /// </summary>
    static void OpenBattle()
    {
        var page = UIPrefabLoader.instance!.Get_Clan_Main()!;
        Assert.True(page.OpenBattle());
        page.aBattle!.OnClickWinAddPointInfo();
    }

    static void OpenLeague()
    {
        GolfRanking.ShowRanking();
        GolfRanking.ShowRankingInfo();
    }

    static void OpenCup()
    {
        Lobby.vMenuPlay!.OnClickPlay();
        var page = UIPrefabLoader.instance!.Get_Championship()!;
        page.PlayAnim(false, () => UIPrefabLoader.instance.Get_ModeSelect()!.Init(EMainMenuJumpType.ENone, null));
        page.OnClickHelp();
    }

    static void OpenPass()
    {
        GolfPass.showSurgePassMain();
        Node.FindAny<SurgePassMain>()!.OnClickPurchaseSurgePassB();
    }

    /// <summary>A month later he closes it and goes on.</summary>
    [Theory, InlineData("battle"), InlineData("league"), InlineData("cup"), InlineData("pass")]
    public void WhoeverLooksAtWhatIsOverGoesOn(string what)
    {
        JoinClan();
        var menu = what == "battle" ? EMainMenu.EClan : EMainMenu.EPlay;
        Lobby.OnClickStartMenu((int)menu);
        // The page must stand still, the lock be open and no request be waiting, or a late answer
        // could change what the opener finds.
        Await(() => Lobby.mNowMenu == menu && !Lobby.MenuChanging() && !GameLock.GetInstance().aIsLock && HttpClient.main!.Node.Get<GameHttpNetwork>()!.aWaiting == 0);
        // Popups that came up by themselves go first; otherwise one of them could pass for the
        // popup that the opener should show.
        foreach (var popup in FrontPopupMgr.aLayer!.AllBelow<BasePopup>())
            if (popup.aActiveStatus) popup.OnClickClose();
        Pass(1);
        (what switch { "battle" => OpenBattle, "league" => OpenLeague, "cup" => OpenCup, _ => (Action)OpenPass })();
        Pass(2);
        Assert.True(FrontPopupMgr.aIsOpen);
        Sleep(31 * 86400);
        Pass(4);
        // Some of it begins the lobby anew.
        bool IsInShop() => GolfFront.IsStarted() && Lobby.mNowMenu == EMainMenu.EShop && !Lobby.MenuChanging();
        // One step a second, at most thirty: a box gets its OK, then open popups are closed, and
        // only with neither in front is the shop asked for. While the lobby is starting anew no
        // branch applies and the try merely waits.
        for (var tries = 0; tries < 30 && !IsInShop(); tries++)
        {
            if (UIPopupComm.aOpenBox is { } box) box.OnClickOk();
            else if (FrontPopupMgr.aIsOpen) BackButtonStackManager.instance.AllClose();
            else if (GolfFront.IsStarted()) Lobby.OnClickStartMenu((int)EMainMenu.EShop);
            Pass(1);
        }
        Assert.True(IsInShop());
        Assert.Equal((false, true), (FETopInfo.aLeadsBack, Lobby.vBottomUIAnimControl!.aActivate));
        // Without its first letter the word is found as "Exception" and as "exception". An error
        // that was only logged thus fails the test even if the shop was reached.
        Assert.DoesNotContain(Logged, line => line.Contains("xception") || line.Contains("Nothing leads on"));
    }

    /// <summary>
    /// Unlike the plain click this returns only when the page has changed and its requests are
    /// answered.
    /// </summary>
    void Enter(EMainMenu menu)
    {
        Lobby.OnClickStartMenu((int)menu);
        Await(() => Lobby.mNowMenu == menu && !Lobby.MenuChanging() && !GameLock.GetInstance().aIsLock && HttpClient.main!.Node.Get<GameHttpNetwork>()!.aWaiting == 0);
    }

    [Fact]
    public void NewsThatEndsLeavesThePageThatOneReads()
    {
        EnterLobby();
        Enter(EMainMenu.ESocialHub);
        var news = SocialNewsEvents.Samples();
        news[0].aEndDate = TimeUtil.ServerUtcNow.AddSeconds(30);
        GameUserData.main.UpdateNewsEvent(news);
        var page = MenuSocialHub.sMain!.vNewsEvents!;
        page.Init();
        int Rows() => page.Node.AllBelow<SocialMainNewsEventItem>().Count(row => row.Node.ActiveInTree);
        Assert.Equal(news.Count, Rows());
        // One second beyond the 30 that the first entry has left. Init isn't called again, so its
        // row must go by itself.
        Sleep(31);
        Pass(0.1f);
        Assert.Equal(news.Count - 1, Rows());
    }

    /// <summary>By this machine's clock it runs already, by the server's not yet.</summary>
    [Fact]
    public void TheClansNextRoundBeginsBeforeOnesEyes()
    {
        JoinClan();
        Enter(EMainMenu.EClan);
        UIPrefabLoader.instance!.Get_Clan_Main()!.OpenBattle();
        Pass(1);
        var round = ((GMEventClanBattle)EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE)!).GetCurrentSchedule()!;
        // Stops 60 seconds before the arranging ends, so that the two clocks can be set on either
        // side of that moment.
        Sleep((round.aArrangeEndTime - TimeUtil.UtcNow).TotalSeconds - 60);
        var device = TimeUtil.aDeviceUtcNow;
        // With 70 seconds added the device is about 10 past the end, while the server still has
        // nearly 60 to go.
        TimeUtil.aDeviceUtcNow = () => device().AddSeconds(70);
        Pass(2);
        // Put back before Sleep, which builds on the clock it finds; else the lead of 70 seconds
        // would stay on top of the 70 that now pass for both.
        TimeUtil.aDeviceUtcNow = device;
        Sleep(70);
        Pass(6);
        Assert.Contains(Node.FindAll<ClanMatchRoundItem>(), item => item.aRound == round.aRound + 1 && item.vNowObj.Node.ActiveInTree);
    }

    /// <summary>Whoever has come to tomorrow's tier waits for it on the Play page.</summary>
    [Fact]
    public void TheNextTierOpensWhileOneWaits()
    {
        EnterLobby();
        Pass(2);
        var pass = NewGolfPassMgr.instance;
        // GetGoods gives null beyond the last tier, and that ends the loop.
        for (var tier = 0; pass.GetGoods(tier) is { } goods; tier++) goods.aItemGet1 = 1;
        pass.aSurgePassAchieve.aTierPoint = pass.GetMaxTierPoint(pass.GetFirstLockTierIndex() + 1);
        var info = Lobby.vMenuPlay!.vUserInfo!;
        // The points were changed behind the panel's back, so it has to read them anew before its
        // state is checked.
        info.Init(false);
        Assert.Equal(E_PASS_LOBBY_STATE.E_TIER_LOCK, info.vNewPassInfo!.vPassLobbyState);
        Sleep(86400);
        Pass(5);
        Assert.NotEqual(E_PASS_LOBBY_STATE.E_TIER_LOCK, info.vNewPassInfo.vPassLobbyState);
    }
}
