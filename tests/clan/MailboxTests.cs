/*
 * Puts clan and mail data straight into GameUserData while a mailbox or the social page is open,
 * and checks that the screen follows without being opened again. Join sets the player's rank in
 * the clan, Ask replaces the list of requests, and Names reads the rows that can be seen. Each
 * change is followed by a short Pass, in which the page takes it over before the check.
 */
namespace TeeSurge.Tests;

/// <summary>Letters lie open while others ask, decide and give.</summary>
[Collection("Loop")]
public sealed class MailboxTests : VisitFixture
{
    /// <summary>
    /// Clan 9 is also the clan of the mails from Ask, so they count as requests to the player's own
    /// clan.
    /// </summary>
    static void Join(eClanUserAuth auth) => GameUserData.main.UpdateMyClanInfo([new()
    {
        vProfile = new() { aUserInfo = new() { aGSN = GameUserData.main.aGSN }, aClanInfo = new() { aClan = new() { aID = 9, aName = "Silver Eagles" }, aClanUser = new() { aAuth = auth } } },
    }]);

    /// <summary>By golfers with these numbers; their mails have the same.</summary>
    static void Ask(params long[] golfers) => GameUserData.main.UpdateClanMail([.. golfers.Select(gsn => new ClanMail { aIdx = gsn, aGSN = gsn, aClanID = 9, aRegDate = TimeUtil.UtcNow, aState = eClanMailState.REQUEST })],
        [new() { aID = 9, aName = "Silver Eagles" }], [.. golfers.Select(gsn => new ClanMailUser { aGSN = gsn, aNickname = $"Golfer {gsn}", aCurrentLeague = "1,1002,1" })]);

    /// <summary>
    /// Sorted, so that this check doesn't depend on the order of the rows; the order is checked
    /// further down by aGSN.
    /// </summary>
    static string[] Names(ClanMailPopup box) => [.. box.vRequests.Node.AllBelow<ClanMailListItem>().Where(row => row.Node.ActiveInTree).Select(row => row.aNickName.Value).Order()];

    [Fact]
    public void AnOpenMailboxShowsWhoAsksAndWhoMayDecide()
    {
        EnterLobby();
        Join(eClanUserAuth.MANAGER);
        Ask(71, 72);
        FrontPopupMgr.ShowClanMail(GameUserData.main.aClanMailInfo!);
        Pass(0.5f);
        var box = FrontPopupMgr.aLayer!.AllBelow<ClanMailPopup>().Single();
        bool CanDecide() => box.Node.AllBelow<ClanMailListItem>().Any(row => row.aButtonAccept.ActiveInTree);
        Assert.Equal(["Golfer 71", "Golfer 72"], Names(box));

        // One withdraws, another one asks: whoever sees it has read it.
        Ask(72, 73);
        Pass(0.1f);
        Assert.Equal(["Golfer 72", "Golfer 73"], Names(box));
        Assert.Equal((true, 0), (CanDecide(), GameUserData.main.aClanMailInfo!.GetNewMailCount()));

        // The new one came below, and the upper one is declined, which is news: a second tap must not decline the other.
        var mails = GameUserData.main.aClanMailInfo!;
        var declined = mails.aClanMail!.Find(mail => mail.aGSN == 72)!;
        declined.SetState(eClanMailState.REJECTED);
        // A minute ahead makes this the newest mail. An order by date or state could now move it,
        // but 72 has to stay above 73.
        declined.aRegDate = TimeUtil.UtcNow.AddMinutes(1);
        GameUserData.main.UpdateClanMail(mails.aClanMail, mails.aClan, mails.aClanMailUser);
        Pass(0.1f);
        Assert.Equal([72L, 73], box.vRequests.Node.AllBelow<ClanMailListItem>().Where(row => row.Node.ActiveInTree).Select(row => row.aMail!.aGSN));

        // Without a rank the buttons go but the box stays; without a clan, further down, the box
        // closes as well.
        Join(eClanUserAuth.NONE);
        Pass(0.1f);
        Assert.Equal((true, false), (box.aActiveStatus, CanDecide()));

        GameUserData.main.RemoveClanInfo();
        Pass(0.5f);
        Assert.False(box.aActiveStatus);
    }

    [Fact]
    public void AGiftStandsOnTheOpenPage()
    {
        EnterLobby();
        GolfFront.sMain!.OnClickStartMenu((int)EMainMenu.ESocialHub);
        Await(() => GolfFront.sMain.mNowMenu == EMainMenu.ESocialHub && !GolfFront.sMain.MenuChanging());
        var inbox = MenuSocialHub.sMain!.vMain!.vInbox;
        // UpdateMail takes the whole inbox, so the gift is added to the mails that are there
        // already, and the number on the page must equal the new count.
        GameUserData.main.UpdateMail([.. GameUserData.main.aInbox, new() { aIdx = 900, aTitle = "CLAN_BONUS", aMessage = "Ben,Common_Coin", aRewardData = new(REWARD_TYPE.COIN, 0, 500), aValidDate = TimeUtil.UtcNow.AddDays(3) }]);
        Pass(0.1f);
        Assert.Contains(inbox.Node.AllBelow<SocialInboxItem>(), row => row.Node.ActiveInTree && row.aMail?.aIdx == 900);
        Assert.Equal(GameUserData.main.aInbox.Count.ToString(), inbox.vNumber.Value);
    }
}
