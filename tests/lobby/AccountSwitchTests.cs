/*
 * Changes the golfer or the language on a running device and checks what follows each of them.
 * Both changes lead through the launch scene back to the lobby, so a test waits for Launch first
 * and then for a lobby that takes clicks. Purchases and videos that are still open belong to a
 * member, not to the device, and must reach him alone.
 */
namespace TeeSurge.Tests;

/// <summary>Another golfer plays on the device, or in another language.</summary>
[Collection("Loop")]
public sealed class AccountSwitchTests : VisitFixture
{
    /// <summary>
    /// Each delivered purchase leaves a mail, so counting titles with this beginning counts the
    /// deliveries.
    /// </summary>
    static int Bought => GameUserData.main.aInbox.Count(mail => mail.aTitle?.StartsWith(MailTitle.cBought, StringComparison.Ordinal) == true);

    void SwitchTo(string provider, string login)
    {
        FrontPopupMgr.sMain!.Run(AccountLink.SwitchTo(provider, login));
        // Without this wait the old lobby, which is still standing, would satisfy the next one at
        // once.
        Await(() => Scenes.Active == "Launch");
        Await(() => GolfFront.IsStarted() && GolfFront.sMain!.IsCanClickPlay());
    }

    /// <summary>Two purchases that weren't delivered, one of them on another device, and a video that wasn't answered.</summary>
    [Fact]
    public void WhatOneHasEarnedWaitsForHim()
    {
        EnterLobby();
        var (first, member) = (GameUserData.main.aGSN, GameUserData.main.aLoginId);
        PlatformState.Change(state =>
        {
            (state.Accounts["GOOGLE/anna"], state.This.GoogleUser) = ("123456789", "anna");
            state.This.Unfinished.Add(new("L1", "gem_1:L1", "1", "60003,0,0") { Member = member });
            state.Devices["another"] = new() { Unfinished = [new("L2", "gem_1:L2", "2", "60003,0,0") { Member = member }] };
            return 0;
        });
        // A video that ends without a server stays owed to the golfer who watched it.
        GolfFront.Settle(RewardedVideoBtn.cVideo, ERRCODE.NO_SERVER);
        SwitchTo(AccountLink.cPlayer, "anna");
        Assert.NotEqual(first, GameUserData.main.aGSN);
        // The other golfer gets nothing, though one of the purchases lies on this very device.
        Assert.Equal((0, 0), (Bought, GameUserData.main.aVideosSeenToday));

        SwitchTo(AccountLink.cGuest, member);
        Assert.Equal(first, GameUserData.main.aGSN);
        // The deliveries come after the lobby is up, so they are awaited: two purchases and one
        // video.
        Await(() => (Bought, GameUserData.main.aVideosSeenToday) == (2, 1));
        Await(() => PlatformState.Read().Devices.Values.All(device => device.Unfinished.Count == 0));
    }

    /// <summary>Only in Korean is the player asked for them.</summary>
    [Theory, InlineData(LocalizingLanguage.English, LocalizingLanguage.Korean, false), InlineData(LocalizingLanguage.Korean, LocalizingLanguage.English, true)]
    public void RemindersAtNightFollowTheLanguage(LocalizingLanguage from, LocalizingLanguage to, bool expected)
    {
        // The language is read at the start, so it has to be stored before the lobby is entered.
        Preferences.Set(LocalizingTable.cLocalizingLanguagePrefKey, from.ToString());
        EnterLobby();
        // The setting flips in both cases, so before the change it is the opposite of what is
        // expected.
        Assert.Equal((from, !expected), (LocalizingTable.get.aLanguage, LocalNotificationMgr.instance.aIsNightPush));
        FrontPopupMgr.ShowOptionLanguagePopup();
        FrontPopupMgr.aOptionLanguagePopup!.OnSelectLangauge(to);
        FrontPopupMgr.aOptionLanguagePopup.OnClickOK();
        Await(() => Scenes.Active == "Launch");
        Await(() => GolfFront.IsStarted() && GolfFront.sMain!.IsCanClickPlay());
        Assert.Equal((to, expected), (LocalizingTable.get.aLanguage, LocalNotificationMgr.instance.aIsNightPush));
    }
}
