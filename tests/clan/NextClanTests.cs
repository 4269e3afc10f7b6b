/*
 * Changes the player's clan beneath pages that are already in use. One test swaps a loaded clan
 * for another and expects the loading sign instead of the old rows. The other makes the client
 * believe that the player is alone in his clan, and checks which words he reads after leaving.
 */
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
        // The new clan comes with a number and a name but without members, so the page has no rows
        // that it could rightly show.
        GameUserData.main.UpdateMyClanInfo([new() { vProfile = new() { aUserInfo = new() { aGSN = GameUserData.main.aGSN }, aClanInfo = new() { aClan = new() { aID = 999, aName = "The Divots" } } } }]);
        home.Node.Active = true;
        home.Init();
        Assert.Equal(("The Divots", false, true), (home.vSeason.Value, home.vMember.vList.vRows.Active, home.vMember.vList.vLoading.Active));
    }

    /// <summary>He is asked whether he wants to close the clan, and in that moment somebody joins it.</summary>
    [Fact]
    public void WhoLeavesAsSomebodyComesReadsNotThatTheClanIsClosed()
    {
        JoinClan();
        var user = GameUserData.main;
        var isKnown = false;
        user.RequestClanInfo(() => isKnown = true);
        // An answer still on its way could overwrite the clan of one member that is set next.
        Await(() => isKnown && HttpClient.main!.Node.Get<GameHttpNetwork>()!.aWaiting == 0);
        // The clan's number is the real one; just the client's count is changed, and the server
        // isn't told.
        Clan alone = new() { aID = user.aMyDetailClanUserProfile!.aClanInfoData!.aClanID, aMemNo = 1 };
        user.UpdateMyClanInfo([new() { vProfile = new() { aUserInfo = new() { aGSN = user.aGSN }, aClanInfo = new() { aClan = alone } } }]);
        ClanMembership.Leave();
        Pass(1);
        Node.FindAny<ClanCommPopup>()!.OnClickAction();
        Await(() => UIPopupComm.aOpenBox);
        Assert.Equal(Words.Of("Clan_Member_Secession_Desc_4"), UIPopupComm.aOpenBox!.vText!.Value);
    }
}
