/*
 * Opens the battle half an hour before the week ends, sleeps past the turn with the page open, and
 * expects both battle and league to show the next season. The number of the running season is read
 * before the turn and raised by one for the checks after it.
 */
namespace TeeSurge.Tests;

/// <summary>The clan's week ends while the golfer looks on, and the next one opens where he stands.</summary>
[Collection("Loop")]
public sealed class WeekTurnTests() : VisitFixture($$"""{"PairAfter":600,"ClockShift":{{ServerFixture.HoursTo(ServerFixture.Monday.AddDays(7).AddMinutes(-30))}}}""")
{
    [Fact]
    public void BattleAndLeagueGoOnWithTheNewSeason()
    {
        JoinClan();
        Preferences.Set(ClanMainMatch.sClanMatchTutorialPref, 1);
        GolfFront.sMain!.StartMenu(EMainMenu.EClan, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
        var page = UIPrefabLoader.instance!.Peek_Clan_Main()!;
        SeenOnce.Mark(page.vClanMember.vGuide.vSeen);
        var league = page.vClanMember.vLeaguePage;
        Await(() => league.vSeasonText.Value != "" && ClanMatchData.main.aClanBattleMainInfo != null);
        page.OpenBattle();
        Await(() => page.aBattle);
        var season = EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE)!.aEventIdx;
        string Season(int number) => Words.Of("ClanMatchSeasonNum", number);
        Assert.Equal((Season(season), Season(season)), (page.aBattle!.vSeason.Value, league.vSeasonText.Value));
        // Loading uses up some of the half hour, so 29 is right as well.
        Assert.Matches("^(30|29)m", page.aBattle.vRemainTime.Value);

        Sleep(31 * 60);
        // The title alone isn't enough: the data behind it must also be those of the new season's
        // first round.
        Await(() => page.aBattle.vSeason.Value == Season(season + 1) && page.aBattle.aClanBattleMainInfo is { vRound: 1 } info && info.vSeason == season + 1);
        page.CloseBattle();
        Await(() => league.vSeasonText.Value == Season(season + 1));
    }
}
