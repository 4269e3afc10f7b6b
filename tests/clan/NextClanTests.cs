namespace TeeSurge.Tests;

/// <summary>Whoever changes his clan sees the golfers of the new one.</summary>
[Collection("Loop")]
public sealed class NextClanTests : VisitFixture
{
    [Fact]
    public void NobodyOfTheFormerClanStandsUnderTheNewName()
    {
        JoinClan();
        var lobby = GolfFront.sMain!;
        lobby.OnClickStartMenu((int)EMainMenu.EClan);
        var home = default(ClanMainMember);
        Await(() => (home = Node.FindAny<ClanMainMember>()) && home!.aClanUserList.Count > 0 && !lobby.MenuChanging());
        Assert.True(home!.vMember.vList.vRows.Active);

        GameUserData.main.RemoveClanInfo();
        ClanMembership.Change();
        GameUserData.main.UpdateMyClanInfo([new() { vProfile = new() { aUserInfo = new() { aGSN = GameUserData.main.aGSN }, aClanInfo = new() { aClan = new() { aID = 999, aName = "The Divots" } } } }]);
        home.Node.Active = true;
        home.Init();
        Assert.Equal(("The Divots", false, true), (home.vSeason.Value, home.vMember.vList.vRows.Active, home.vMember.vList.vLoading.Active));
    }
}
