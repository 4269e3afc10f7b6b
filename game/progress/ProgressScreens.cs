/*
 * Lists sample screens of the league: the ranking at several places, its world tab, and climbs
 * from one place to a better one, each filled by LeagueScreens.
 */
namespace TeeSurge;

sealed class ProgressScreens() : ScreenList("Seasons",
[
    Ranking("League, first", 1), Ranking("League, 12th", 12), Ranking("League, last", 20),
    new("World ranking", "Prefab/NewPopup/N_Popup_Ranking", screen =>
    {
        var popup = screen.Get<RankingPopup>()!;
        LeagueScreens.ShowRanking(popup, 6);
        /// <summary>
        /// Chosen after ShowRanking has filled the popup, so that the world tab is the one shown.
        /// </summary>
        popup.vTabs.Choose((int)RankingPopup.ETab.GLOBAL);
    }),
    Climb(12, 9), Climb(20, 1), Climb(20, 19),
])
{
    static ScreenEntry Ranking(string pName, int pPlace) => new(pName, "Prefab/NewPopup/N_Popup_Ranking", screen => LeagueScreens.ShowRanking(screen.Get<RankingPopup>()!, pPlace));
    static ScreenEntry Climb(int pOld, int pNew) => new($"Climb from {pOld} to {pNew}", "Prefab/NewPopup/N_Popup_Ranking_Up", screen => LeagueScreens.ShowClimb(screen.Get<RankingUpPopup>()!, pOld, pNew)) { Time = 5 };
}
