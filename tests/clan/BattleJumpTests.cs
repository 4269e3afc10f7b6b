namespace TeeSurge.Tests;

/// <summary>The bubble of a new round leads into the battle itself.</summary>
[Collection("Loop")]
public sealed class BattleJumpTests : VisitFixture
{
    [Fact]
    public void WhoFollowsTheBubbleStandsBeforeTheRoundsAndIsGuidedAfterwards()
    {
        JoinClan();
        Preferences.Set(ClanBattleBanner.cAutoEnter, 1);
        GolfFront.sMain!.StartMenu(EMainMenu.EClan, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
        var page = UIPrefabLoader.instance!.Peek_Clan_Main()!;
        Await(() => page.aBattle);
        Pass(2);
        var guide = page.vClanMember.vGuide;
        Assert.Equal((true, -1, 0), ((bool)page.aBattle!, guide.aStep, Preferences.GetInt(ClanBattleBanner.cAutoEnter)));
        while (FrontPopupMgr.aIsOpen)
        {
            BackButtonStackManager.instance.AllClose();
            Pass(1);
        }
        page.CloseBattle();
        Await(() => guide.aStep >= 0);
    }
}
