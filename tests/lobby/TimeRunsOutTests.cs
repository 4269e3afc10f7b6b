namespace TeeSurge.Tests;

/// <summary>What a golfer reads may be over before he has read it.</summary>
[Collection("Loop")]
public sealed class TimeRunsOutTests : VisitFixture
{
    static GolfFront Lobby => GolfFront.sMain!;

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
        Await(() => Lobby.mNowMenu == menu && !Lobby.MenuChanging() && !GameLock.GetInstance().aIsLock && HttpClient.main!.Node.Get<GameHttpNetwork>()!.aWaiting == 0);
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
        for (var tries = 0; tries < 30 && !IsInShop(); tries++)
        {
            if (UIPopupComm.aOpenBox is { } box) box.OnClickOk();
            else if (FrontPopupMgr.aIsOpen) BackButtonStackManager.instance.AllClose();
            else if (GolfFront.IsStarted()) Lobby.OnClickStartMenu((int)EMainMenu.EShop);
            Pass(1);
        }
        Assert.True(IsInShop());
        Assert.Equal((false, true), (FETopInfo.aLeadsBack, Lobby.vBottomUIAnimControl!.aActivate));
        Assert.DoesNotContain(Logged, line => line.Contains("xception") || line.Contains("Nothing leads on"));
    }
}
