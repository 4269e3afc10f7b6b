/*
 * Puts the mode selection page through simulated seconds and checks what its entries show for a
 * given state of the player. The constructor builds the page from its layout; a test then calls
 * Stand, changes what it needs beyond that, and only afterwards calls Init on the page. That order
 * matters, because the tests hand the state over through shared objects such as GameUserData.main
 * and not as arguments. The jump test goes another way: it builds a loader and a lobby node of its
 * own and reaches its pages through them.
 */
namespace TeeSurge.Tests;

/// <summary>The choice of what to play, with its real layout.</summary>
[Collection("Loop")]
public sealed class ModePageTests : UiFixture
{
    readonly NewGolfTourSelect mPage;

    public ModePageTests()
    {
        LoadTables();
        Preferences.KeepInMemory();
        GameUserData.main.CreateDummyData();
        mPage = Make<NewGolfTourSelect>("modes/modes");
    }

    /// <summary>
    /// Relies on the dummy data of the constructor, since it writes into the profile without
    /// creating one. Clearing the dictionary first leaves just the tours 1 to the given number: 3
    /// gives the keys 1, 2 and 3. It sets no rank for the long drive and no record for the putts,
    /// so a test about those calls the setters again afterwards.
    /// </summary>
    static void Stand(int tours, int drives, int putts, int played)
    {
        ChampsScreens.Stand(2, 2, played);
        var user = GameUserData.main;
        user.aProfile!.aUserInfo!.aCurrentLeague = "157,1003,1";
        user.aUserTourDic.Clear();
        for (var tour = 1; tour <= tours; tour++) user.aUserTourDic[tour] = 100;
        user.SetLDInfo(new() { aFreeShot = drives }, []);
        user.SetPuttChallengeInfo(new() { aFreeShot = putts }, null);
    }

    /// <summary>
    /// The rows take away one reason after another: a free putt comes before a free drive, a free
    /// drive before the championship, and the tour is what remains. In the third and fourth rows
    /// only the last number differs, and 6 instead of 1 moves the light from the championship to
    /// the tour.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 1, 1, "PuttChallenge")]
    [InlineData(3, 1, 0, 1, "LongDrive")]
    [InlineData(3, 0, 0, 1, "Championship")]
    [InlineData(3, 0, 0, 6, "Tour")]
    [InlineData(2, 1, 1, 6, "Tour")] // both events are still locked
    public void ALightPointsAtWhatMattersMost(int tours, int drives, int putts, int played, string entry)
    {
        Stand(tours, drives, putts, played);
        mPage.Init(EMainMenuJumpType.ENone, null);
        Seconds(1.5f);
        // A light is known by the name of its parent. Comparing the whole list, and not just
        // looking for one name, also catches a second light that stays on.
        Assert.Equal([entry], mPage.vFocus.Where(light => light.ActiveInTree).Select(light => light.Parent!.Name));
        Assert.True(mPage.aIsActive);
        mPage.InActiveSelectMode(EMainMenu.EShop);
        Seconds(0.5f);
        Assert.False(mPage.Node.Active);
    }

    /// <summary>
    /// The notice is set up once, outside the loop, and the page is opened twice. Leaving after
    /// half a second cuts the notice off while it is still visible, and the second opening must not
    /// bring it back.
    /// </summary>
    [Fact]
    public void ANoticeThatWasCutShortStaysAway()
    {
        Stand(3, 0, 0, 1);
        mPage.vDownloadNotice.Init("NewGolfTourSelect");
        foreach (var isShown in (bool[])[true, false])
        {
            mPage.Init(EMainMenuJumpType.ENone, null);
            Seconds(0.5f);
            Assert.Equal(isShown, mPage.vDownloadNotice.Node.ActiveInTree);
            mPage.InActiveSelectMode(EMainMenu.EShop);
            Seconds(0.5f);
        }
    }

    /// <summary>Others have driven farther since the player last looked; a season of its own begins without that.</summary>
    [Theory]
    [InlineData(50001, 5, 8, "-3")]
    [InlineData(50001, 8, 5, "")]
    [InlineData(50000, 5, 8, "")]
    public void TheLongDriveTellsOfLostPlaces(int season, int seen, int now, string told)
    {
        Stand(3, 0, 0, 1);
        var user = GameUserData.main;
        user.SetLDEventInfo(50001, 1, 0, null, null, 0, 50);
        // The list holds one entry, under the player's own number, so its rank is what the page
        // finds for him now.
        user.SetLDInfo(new(), [new() { aGSN = user.aGSN, aRank = now, aScore = 300_000 }]);
        // Season and rank as last seen must be in place before Init compares them with the present
        // ones. Seen 5 and now 8 gives 5 - 8 = -3; a better rank, or a remembered season other
        // than 50001, tells nothing.
        user.aGolfLongDriverTimerPref.SetSeason(season);
        user.aGolfLongDriverTimerPref.SetMyRank(seen);
        mPage.Init(EMainMenuJumpType.ENone, null);
        var change = mPage.vLongDriver.vRecordChange!;
        Assert.Equal(told, change.Node.ActiveInTree ? change.Value : "");
    }

    /// <summary>Holed putts while a free one is left, then the gems that can still be won.</summary>
    [Theory]
    [InlineData(1, 0, 0, "", false)]
    [InlineData(1, 2, 5, "2 / 5", false)]
    [InlineData(0, 0, 0, "30 to win", true)]
    [InlineData(0, 2, 5, "25 to win", true)]
    [InlineData(0, 5, 30, "All holed!", false)]
    [InlineData(1, 5, 30, "All holed!", false)]
    public void ThePuttChallengeTellsWhatIsLeft(int free, int dropped, int gained, string told, bool isGems)
    {
        Stand(3, 0, 0, 1);
        // Replaces the empty record that Stand has left. Without a free putt the text counts down
        // the gems, 30 - 5 = 25; with one it counts putts, but stays empty until the first is
        // holed. Five holed putts end both, even if a free one is left.
        GameUserData.main.SetPuttChallengeInfo(new() { aFreeShot = free }, new() { aSeason = 60001, aSuccessCount = dropped, aGainRewardCount = gained, aTotalRewardCount = 30 });
        mPage.Init(EMainMenuJumpType.ENone, null);
        var card = mPage.vPuttChallenge;
        // A hidden root counts as an empty text, so whatever its label still holds cannot spoil
        // the comparison.
        Assert.Equal((told, isGems), (card.vRecordRoot.Active ? card.vRecord.Value : "", card.vRewardObj!.ActiveInTree));
    }

    /// <summary>Who has lost a qualifying session may pay for the next one; who plays on waits.</summary>
    [Theory]
    [InlineData(CHAMPS_RESULT.NOT_COMPLETE, "See the table")]
    [InlineData(CHAMPS_RESULT.FAIL, "Enter now")]
    public void TheChampionshipInvitesWhoMayEnter(CHAMPS_RESULT result, string told)
    {
        Stand(3, 0, 0, 3);
        // Has to follow the general Stand, which sets up the championship too and would overwrite
        // these values.
        ChampsScreens.Stand(2, 1, 3);
        var now = EventSpecTable.get.GetActiveChampionShipEvent()!;
        // The record carries the ids of the event that is active now, and the result as a number
        // in its last field. That field is the only difference between the two rows.
        GameUserData.main.aChampsData.SetChampsInfo($"{now.aEventUid},1,{now.aId},1,2,1,1,{(int)result}", null);
        mPage.Init(EMainMenuJumpType.ENone, null);
        Assert.Equal(told, mPage.vChampsShip.vHoles.Value);
    }

    /// <summary>Its page has no table for him.</summary>
    [Fact]
    public void WhoDoesNotTakePartIsSentToTheRounds()
    {
        Stand(3, 0, 0, 1);
        ChampsScreens.Stand(0, 2, 0);
        mPage.Init(EMainMenuJumpType.ENone, null);
        Assert.Equal("Rounds", mPage.vChampsShip.vHoles.Value);
    }

    [Fact]
    public void AHolidayMarksItsOwnEventOnly()
    {
        Stand(3, 0, 0, 1);
        Samples.Holiday(false);
        var config = GameConfig.get;
        // The configuration is shared, so its dates are kept here and put back in the finally
        // block, even when the assertion fails. Otherwise later tests would meet an open holiday.
        var (open, close) = (config.aChristmas_Event_LongDrive_Opendate, config.aChristmas_Event_LongDrive_Closedate);
        try
        {
            (config.aChristmas_Event_LongDrive_Opendate, config.aChristmas_Event_LongDrive_Closedate) = ("2020-01-01", "2099-01-01");
            mPage.Init(EMainMenuJumpType.ENone, null);
            Seconds(0.6f);
            Assert.Equal((true, false), (mPage.vLongDriver.vHolidayInfo!.Node.Active, mPage.vPuttChallenge.vHolidayInfo!.Node.Active));
        }
        finally
        {
            (config.aChristmas_Event_LongDrive_Opendate, config.aChristmas_Event_LongDrive_Closedate) = (open, close);
        }
    }

    /// <summary>After a match that opened a tour the lobby goes straight there; the arrow leads back through all that lies before it.</summary>
    [Fact]
    public void AJumpLeavesTheWayBackOpen()
    {
        Stand(3, 0, 0, 1);
        _ = new Node("Holder", new Node("Canvas_01_00(MidLayer1)"));
        var loader = new Node("Loader").Add<UIPrefabLoader>();
        (loader.vTempNewModeSelectPrefab, loader.vTempNewModeSelectTourPrefab) = (Layouts.Template("modes/modes"), Layouts.Template("modes/tours"));
        new Node("Play").Add<MenuPlay>().OpenModes(EMainMenuJumpType.ETour);
        Seconds(0.5f);
        // Nothing has opened the mode page by itself, yet it must exist already: the jump makes it
        // along with the tours and leaves it inactive, ready for the way back.
        NewGolfTourSelect modes = loader.Peek_ModeSelect()!;
        var tours = loader.Peek_NewTourSelect()!;
        Assert.Equal((false, true), (modes.Node.Active, tours.aIsActive));
        Seconds(3); // new tours are unlocked
        tours.OnClickBackBtn();
        Seconds(0.5f);
        Assert.Equal((true, false), (modes.aIsActive, tours.Node.Active));
        modes.OnClickPlay();
        Seconds(0.5f);
        Assert.Equal((false, true), (modes.Node.Active, tours.aIsActive));
        // Asked while the tour page is open, this must answer true; half a second later no page of
        // the lobby may count as active.
        Assert.True(GolfFront.inactivePlaySub(EMainMenu.EShop));
        Seconds(0.5f);
        Assert.False(GolfFront.isPlaySubActive());
    }
}
