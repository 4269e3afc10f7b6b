/*
 * Follows the way from the clan page into a battle and checks that nothing opens at the wrong
 * moment. The first test sets the auto-enter preference and then starts the clan menu; the second
 * lets the download finish while the golfer is on his way to another menu. Both read page.aBattle
 * to see whether the battle is open.
 */
namespace TeeSurge.Tests;

/// <summary>The bubble of a new round leads into the battle itself.</summary>
[Collection("Loop")]
public sealed class BattleJumpTests : VisitFixture
{
    [Fact]
    public void WhoFollowsTheBubbleStandsBeforeTheRoundsAndIsGuidedAfterwards()
    {
        JoinClan();
        // Must be set before the menu starts. The 0 expected below shows that it serves for one
        // entry only.
        Preferences.Set(ClanBattleBanner.cAutoEnter, 1);
        GolfFront.sMain!.StartMenu(EMainMenu.EClan, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
        var page = UIPrefabLoader.instance!.Peek_Clan_Main()!;
        Await(() => page.aBattle);
        Pass(2);
        var guide = page.vClanMember.vGuide;
        // While the battle is open the guide stands at -1, not begun; it may reach step 0 only
        // after CloseBattle.
        Assert.Equal((true, -1, 0), ((bool)page.aBattle!, guide.aStep, Preferences.GetInt(ClanBattleBanner.cAutoEnter)));
        // Closing one popup can bring up the next, so it closes and waits until none is open.
        while (FrontPopupMgr.aIsOpen)
        {
            BackButtonStackManager.instance.AllClose();
            Pass(1);
        }
        page.CloseBattle();
        Await(() => guide.aStep >= 0);
    }

    /// <summary>Its courses may come just as he taps the bar. He hears of them when he is back.</summary>
    [Fact]
    public void WhoHasGoneOnToHisBagsMeetsNoBattleThere()
    {
        JoinClan();
        var (lobby, page) = (GolfFront.sMain!, UIPrefabLoader.instance!.Get_Clan_Main()!);
        lobby.OnClickStartMenu((int)EMainMenu.EClan);
        Await(() => lobby.mNowMenu == EMainMenu.EClan && !lobby.MenuChanging() && page.vClanMember.Node.ActiveInTree && !FrontPopupMgr.aIsOpen && !GameLock.GetInstance().aIsLock);
        // The change of menus takes time, so the clan page is still active right after the tap.
        // TakeDownload is called in just that gap.
        lobby.OnClickStartMenu((int)EMainMenu.EGolfBags);
        Assert.True(page.Node.ActiveInTree);
        page.vClanMember.vBattle.TakeDownload();
        Await(() => lobby.mNowMenu == EMainMenu.EGolfBags && !lobby.MenuChanging());
        Pass(1);
        Assert.Equal((false, false, true), ((bool)page.aBattle, FrontPopupMgr.aIsOpen, lobby.vBottomUIAnimControl!.aActivate));
        // The notice was held back, not dropped: it shows once he returns.
        lobby.OnClickStartMenu((int)EMainMenu.EClan);
        Await(() => page.vClanMember.vBattle.vDownloadNotice.Node.Active, 5);
    }
}
