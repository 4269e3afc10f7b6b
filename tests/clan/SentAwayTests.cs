namespace TeeSurge.Tests;

/// <summary>A golfer hears that his clan has sent him away.</summary>
[Collection("Loop")]
public sealed class SentAwayTests : VisitFixture
{
    static bool IsOpen => FrontPopupMgr.aLayer!.AllBelow<BasePopup>().Exists(popup => popup.aActiveStatus);

    /// <summary>Elsewhere in the lobby he goes on with what he was doing, and finds a letter.</summary>
    [Theory, InlineData(EMainMenu.EClan, true), InlineData(EMainMenu.EShop, false)]
    public void OnTheClansPageHeIsToldAndNothingOfTheFormerClanStaysOpen(EMainMenu page, bool isTold)
    {
        EnterLobby();
        GolfFront.sMain!.OnClickStartMenu((int)page);
        // The page asks for his clan; that answer must not come later than what the test says of it.
        Await(() => GolfFront.sMain.mNowMenu == page && !GolfFront.sMain.MenuChanging() && !GameLock.GetInstance().aIsLock && HttpClient.main!.Node.Get<GameHttpNetwork>()!.aWaiting == 0);
        var user = GameUserData.main;
        Clan clan = new() { aID = 9, aName = "Silver Eagles" };
        user.UpdateMyClanInfo([new() { vProfile = new() { aUserInfo = new() { aGSN = user.aGSN }, aClanInfo = new() { aClan = clan } } }]);
        FrontPopupMgr.ShowClanProfilePopup(new(clan), null, 1, 1, null);
        FrontPopupMgr.ShowClanSearchPopup(_ => { });
        Pass(1);
        Assert.True(IsOpen);
        ClanMembership.TakeNews(new() { vGSN = 5, vGSNTarget = user.aGSN, vChangeReason = GameNetworkProtocol.CLAN_CHANGE_REASON.KICK_USER });
        Pass(1);
        Assert.Equal(isTold ? Words.Of("Clan_Member_Exile_Notice_4") : null, UIPopupComm.aOpenBox?.vText!.Value);
        UIPopupComm.aOpenBox?.OnClickOk();
        Pass(2);
        Assert.Equal((!isTold, page, false), (IsOpen, GolfFront.sMain.mNowMenu, user.aIsInClan));
    }

    [Fact]
    public void InTheNextClanOnlyNewLinesAreUnread()
    {
        EnterLobby();
        var (user, chat) = (GameUserData.main, ClanChatNetwork.instance);
        user.UpdateMyClanInfo([new() { vProfile = new() { aUserInfo = new() { aGSN = user.aGSN }, aClanInfo = new() { aClan = new() { aID = 9 } } } }]);
        chat.Forget();
        Assert.InRange(chat.aUnread, long.MinValue, 0);
        foreach (var line in new[] { 80, 81 }) chat.OnResponseClanChat(new() { vIDX = line, vGSN = 7, vMessage = "Hello!" });
        Assert.Equal(2, chat.aUnread);
    }
}
