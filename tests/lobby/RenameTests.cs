/*
 * Renames the golfer by way of his open profile and checks that the clan's member list, the
 * profile and its clan part all show the new name.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class RenameTests : VisitFixture
{
    /// <summary>His name stands in three places at once.</summary>
    [Fact]
    public void ANewNameIsReadInTheClanToo()
    {
        const string name = "Brand new";
        JoinClan();
        GolfFront.sMain!.StartMenu(EMainMenu.EClan, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
        var home = UIPrefabLoader.instance!.Peek_Clan_Main()!.vClanMember;
        SeenOnce.Mark(home.vGuide.vSeen);
        // Null as long as the list lacks this golfer or his profile, so the first wait below also
        // tells that the members have arrived.
        string? InList() => home.aClanUserList.Find(member => member.aGSN == GameUserData.main.aGSN)?.aProfile?.aNickname;
        Await(() => InList() != null && !GolfFront.sMain.MenuChanging() && !GameLock.GetInstance().aIsLock);
        PlayerProfilePopupMgr.AskFor(home, GameUserData.main.aGSN);
        Await(() => PlayerProfilePopupMgr.aIsPopup && !GameLock.GetInstance().aIsLock);
        var profile = FrontPopupMgr.aLayer!.AllBelow<PlayerProfilePopup>()[0];
        profile.OnClickChangeNickname();
        Pass(0.5f);
        var entry = FrontPopupMgr.aLayer!.AllBelow<PopupPlayerRename>()[0];
        entry.vInput.Value = name;
        entry.OnClickOK();
        // The profile is read right after this wait, without another frame, so both its fields
        // have to change no later than the list.
        Await(() => InList() == name, 10);
        Assert.Equal((name, name), (profile.vProfileInfo.vNickName.Value, profile.vClanInfo.vUserName.Value));
    }
}
