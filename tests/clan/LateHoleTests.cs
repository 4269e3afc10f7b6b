/*
 * Opens the card of the battle's first round and tries to play it 40 seconds before the round
 * ends. The tap must bring the text for being too late, and no matching may be running afterwards.
 * Both tutorials and the page's guide are marked as seen beforehand, so that none of them lies
 * over the card.
 */
namespace TeeSurge.Tests;

/// <summary>A golfer looks at the card while its round runs out.</summary>
[Collection("Loop")]
public sealed class LateHoleTests() : VisitFixture($$"""{"PairAfter":600,"ClockShift":{{ServerFixture.HoursTo(ServerFixture.Monday.AddHours(23).AddMinutes(-10))}}}""")
{
    [Fact]
    public void InItsLastMinuteTheRoundSaysThatItEnds()
    {
        JoinClan();
        Preferences.Set(ClanMainMatch.sClanMatchTutorialPref, 1);
        Preferences.Set(ClanHoleSelectPopup.sClanMatchHoleTutorialPref, 1);
        GolfFront.sMain!.StartMenu(EMainMenu.EClan, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
        var page = UIPrefabLoader.instance!.Peek_Clan_Main()!;
        SeenOnce.Mark(page.vClanMember.vGuide.vSeen);
        Await(() => page.vClanMember.vLeaguePage.vSeasonText.Value != "" && ClanMatchData.main.aClanBattleMainInfo != null);
        page.OpenBattle();
        Await(() => page.aBattle is { aClanBattleMainInfo.vRound: 1 });
        page.aBattle!.OnClickNowRound(0);
        var card = page.aBattle.vHoleSelectPopup;
        Await(() => card.aActiveStatus);
        var end = ((GMEventClanBattle)EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE)!).GetCurrentSchedule()!.aBattleEndTime;
        // Measured from the schedule's own end, so the time that loading took doesn't matter: with
        // 540 seconds left, it sleeps 500.
        Sleep((end - TimeUtil.UtcNow).TotalSeconds - 40);
        card.vClanMatchPreStartPopup.OnClickClanMatch();
        Assert.Equal(Words.Of("ClanMatch_TooLate"), UIPopupComm.aOpenBox!.vText!.Value);
        Assert.False(MatchingFlow.aCurrent);
    }
}
