namespace TeeSurge.Tests;

/// <summary>What a member has earned is told on his clan's home, but not over the line that he writes.</summary>
[Collection("Loop")]
public sealed class NewsInChatTests : VisitFixture
{
    [Fact]
    public void NothingOpensOverTheChat()
    {
        JoinClan();
        var (known, lobby) = (false, GolfFront.sMain!);
        GameUserData.main.RequestClanInfo(() => known = true);
        Await(() => known && GameUserData.main.aIsInClan);
        var home = UIPrefabLoader.instance!.Get_Clan_Main()!.vClanMember;
        SeenOnce.Mark(home.vGuide.vSeen);
        GameUserData.main.aGolfClanPointPref.SetClanPointInfo(GameUserData.main.aMyDetailClanUserProfile!.aClanInfoData!.aClanID, -5);
        lobby.OnClickStartMenu((int)EMainMenu.EClan);
        Await(() => home.Node.ActiveInTree);
        home.vTabs.Choose(3);
        Pass(4);
        Assert.False(FrontPopupMgr.aIsOpen);
        home.vTabs.Choose(1);
        Await(() => FrontPopupMgr.aIsOpen, 3);
    }
}
