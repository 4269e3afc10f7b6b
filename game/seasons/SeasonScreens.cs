/*
 * Lists sample screens for rankings, passes, the trophy road and welcome gifts, each with a name,
 * a layout and often a step that fills it. The static helpers below the list build entries that
 * differ only in their numbers. Many steps write made-up data into shared managers such as
 * NewGolfPassMgr and GameUserData, and only then start the page. Nothing here puts that state back
 * afterwards, so a new entry should set whatever it depends on.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>
/// The list is an argument to the base constructor, so its entries can use the static helpers but
/// no instance members.
/// </summary>
sealed class SeasonScreens() : ScreenList("Seasons",
[
    Ranking("League, first", 1), Ranking("League, 12th", 12), Ranking("League, last", 20),
    new("World ranking", "Prefab/NewPopup/N_Popup_Ranking", screen =>
    {
        var popup = screen.Get<RankingPopup>()!;
        LeagueScreens.ShowRanking(popup, 6);
        /// <summary>
        /// The tab is chosen last, once ShowRanking has run Init and built both the league and the
        /// global table.
        /// </summary>
        popup.vTabs.Choose((int)RankingPopup.ETab.GLOBAL);
    }),
    Climb(12, 9), Climb(20, 1), Climb(20, 19),
    Road("Trophy road, nothing to take", 812, 812), new("Trophy road, one gift", "seasons/road"), Road("Trophy road, six gifts", 380, 60),
    new("Trophy road, free gifts near", "seasons/road", screen =>
    {
        GameUserData.main.SetUserDailyReward([new() { aAssetId = (int)eStartPackageType.eEvent, aLoginDay = 1 }]);
        // The end is reckoned from the server clock, so the event is still running whenever the
        // screen is opened. Its 490 trophies lie 20 above the 470 shown below.
        GameUserData.main.SetDailyRewardEvent(new() { max_trophy = 490, event_end_date = TimeUtil.ServerUtcNow.AddDays(9) });
        screen.Get<TrophyQuestPopup>()!.Show(470, 450);
    }),
    Welcome(1), Welcome(2), Welcome(3),
    new("Week's table", "Prefab/NewPopup/N_Popup_Ranking_Result"),
    Pass("Season pass, half way", 124, true, 15), Pass("Season pass, first day", 0, false, 4), Pass("Season pass, all tiers", 300, false, -1),
    new("Season pass, doubled", "seasons/pass", screen =>
    {
        PassScreens.Fill(124, true, 15);
        // Set after Fill and before the backup and Init, so that both of them meet the doubled
        // pass.
        NewGolfPassMgr.instance.aSurgePassAchieve.aBuyPassDouble = 1;
        NewGolfPassMgr.instance.BackupDataToFile();
        screen.Get<SurgePassMain>()!.Init();
    }),
    TwoLines("Season pass, two lines", "seasons/pass_two", 5), TwoLines("Season pass, the first", "seasons/pass_first", 1),
    new("Season pass, new tier", "seasons/pass", screen =>
    {
        PassScreens.Fill(119, true);
        // The backup is taken at 119 points and the record then filled to 124 without another one,
        // so Init meets a backup five points behind. Pass, TwoLines and Rush back up after their
        // last change, so there the two agree. Moving this line down would remove the difference.
        NewGolfPassMgr.instance.BackupDataToFile();
        PassScreens.Fill(124, true);
        screen.Get<SurgePassMain>()!.Init();
    }) { Time = 2.2f },
    Rush("Gem rush", 300, 1), Rush("Gem rush, locked", 300, 0), Rush("Gem rush, locked with one pass", 290, 1), Rush("Gem rush, locked with both", 290, 2), Rush("Gem rush, two lines", 290, 0, 0),
    new("Next tier for gems", "Prefab/NewPopup/N_Popup_PassSurge_notice"),
    Offer("Season pass", "N_Popup_pass_surge", false, 3, false), Offer("Season pass, held", "N_Popup_pass_surge", false, 3, true), Offer("Training pass", "N_Popup_pass_surge_2", true, 7, false),
    Offer("Double season pass", "N_Popup_DoublePass", false, 3, false), Offer("Double training pass", "N_Popup_DoublePass_2", true, 7, false),
    Offer("Double season pass, held", "N_Popup_Doublepass_surge", false, 3, true), Offer("Double training pass, held", "N_Popup_Doublepass_surge_2", true, 7, true),
    new("Quest pass", "seasons/quests") { Stays = true }, Quests("Guide of the quest pass", 3, page => page.aGolfPassTutorial.Sample()),
    new("Buy: Club pass", "Prefab/NewPopup/N_Popup_pass", screen =>
    {
        PassScreens.FillQuests();
        screen.Get<PassPurchasePopup>()!.Init(2, null);
    }), new("Points for the quest pass", "Prefab/NewPopup/N_Popup_pass_getpoint"),
    new("Gems of a pass", "Prefab/NewPopup/N_Popup_pass_gem_info"), new("Pass benefits", "Prefab/NewPopup/N_Popup_DoublePass_Benefit_2"), new("Secret safe", "Prefab/NewPopup/N_Popup_Secret_Were"),
    new("Secret safe, without the pass", "Prefab/NewPopup/N_Popup_Secret_Were", screen =>
    {
        PassScreens.Fill(124, false);
        screen.Get<SecretSafePurchasePopup>()!.Init();
    }),
    Divisions("Divisions", 1006, 1006), Divisions("Divisions, newcomer", 1001, 1001),
    Change("Promoted", 1007, 1008, 150, 1), Change("Promoted, in a moment", 1007, 1008, 150, 1, 0.7f), Change("Stayed", 1006, 1006, 18, 0), Change("Relegated", 1004, 1003, 10, 0),
])
{
    static ScreenEntry Ranking(string pName, int pPlace) => new(pName, "Prefab/NewPopup/N_Popup_Ranking", screen => LeagueScreens.ShowRanking(screen.Get<RankingPopup>()!, pPlace));
    static ScreenEntry Pass(string pName, int pPoints, bool pHasPass, int pFrozen) => new(pName, "seasons/pass", screen =>
    {
        // A negative pFrozen becomes 99, as for "all tiers", which passes -1; zero and above go
        // through unchanged.
        PassScreens.Fill(pPoints, pHasPass, pFrozen < 0 ? 99 : pFrozen);
        NewGolfPassMgr.instance.BackupDataToFile();
        screen.Get<SurgePassMain>()!.Init();
    });
    static ScreenEntry TwoLines(string pName, string pLayout, int pSeason) => new(pName, pLayout, screen =>
    {
        // Season 1 is filled without the pass and a later one with it, so of the two entries only
        // the one for season 5 holds it.
        PassScreens.Fill(124, pSeason > 1);
        (NewGolfPassMgr.instance.aSurgePassAchieve.aPassType, NewGolfPassMgr.instance.aSurgePassAchieve.aSeason) = (0, pSeason);
        NewGolfPassMgr.instance.BackupDataToFile();
        screen.Get<SurgePassMain>()!.Init();
    });
    // pType sets both the layout and the record's pass type, so the two can't disagree: 1 takes
    // seasons/pass, 0 takes seasons/pass_two. pPasses counts what is held: 0 for none, 1 for the
    // first pass, 2 for the B pass as well.
    static ScreenEntry Rush(string pName, int pPoints, int pPasses, int pType = 1) => new(pName, pType > 0 ? "seasons/pass" : "seasons/pass_two", screen =>
    {
        PassScreens.Fill(pPoints, pPasses > 0, 99);
        var record = NewGolfPassMgr.instance.aSurgePassAchieve;
        (record.aPassType, record.aBuyPassB) = (pType, pPasses > 1 ? 1 : 0);
        // Only the entry names with 300 points get bonus figures; those with 290 keep what Fill
        // left.
        if (pPoints == 300) (record.aBonusPoint, record.aBonusCount) = (64, 3);
        NewGolfPassMgr.instance.BackupDataToFile();
        var page = screen.Get<SurgePassMain>()!;
        page.Init();
        // Started after Init, on the page itself, because Down works on the page's reward list.
        page.Run(Down(page));
    }) { Time = 3 };
    static IEnumerator Down(SurgePassMain pPage)
    {
        // Keep this wait below the entry's Time of 3, or the jump to tier 30 may come too late to
        // be seen.
        yield return Wait.Seconds(2);
        pPage.vRewardList.FocusTier(30);
    }
    // The layout is given by hand instead of being picked by ShowPassPurchasePopup, so it must
    // agree with the other arguments: names ending in _2 go with a true pIsB and pass 7, the
    // others with false and pass 3.
    static ScreenEntry Offer(string pName, string pLayout, bool pIsB, int pPass, bool pIsHeld) => new("Buy: " + pName, "Prefab/NewPopup/" + pLayout, screen =>
    {
        PassScreens.Fill(124, pIsHeld);
        // As in Rush, holding the B pass means holding both: Fill gives the first and this flag
        // adds the second.
        if (pIsHeld && pIsB) NewGolfPassMgr.instance.aSurgePassAchieve.aBuyPassB = 1;
        // Loads only while the clan bonus table is empty, so later offers don't repeat it. Without
        // an asset folder the popup opens with the table as it is.
        if (ShopClanBonusSpecTable.get.aSpecs.Count == 0 && TableSource.aAssetFolder is { } assets) GameStart.LoadServerTables(assets); // what the clan gets
        var popup = screen.Get<PassPurchasePopup>()!;
        // The side is set before Init, the same order that callers of ShowPassPurchasePopup get.
        popup.SetSurgePassB(pIsB);
        popup.Init(pPass, null);
    });
    static ScreenEntry Quests(string pName, float pTime, Action<GolfPassMain> pThen) => new(pName, "seasons/quests", screen =>
    {
        var page = screen.Get<GolfPassMain>()!;
        page.Sample();
        pThen(page);
    }) { Stays = true, Time = pTime };
    // pNew is passed twice, as the division reached and as the highest one, so "Promoted" shows
    // 1008 for both. The gems in the bag stay at their default.
    static ScreenEntry Change(string pName, int pOld, int pNew, int pGems, int pKind, float pTime = 4) =>
        new(pName, "Prefab/N_Ranking_League_Change", screen => screen.Get<RankingResultDivision>()!.Init(pOld, pNew, pNew, pGems, pKind)) { Stays = true, Time = pTime };
    static ScreenEntry Road(string pName, int pTrophies, int pTaken) => new(pName, "seasons/road", screen => screen.Get<TrophyQuestPopup>()!.Show(pTrophies, pTaken));
    static ScreenEntry Welcome(int pDay) => new($"Welcome, day {pDay}", "seasons/welcome", screen => screen.Get<UIPopupWelcomeEvent>()!.Show(pDay));
    static ScreenEntry Divisions(string pName, int pOwn, int pBest) => new(pName, "Prefab/NewPopup/N_Popup_Ranking_info", screen => screen.Get<RankingInfoPopup>()!.Init(pOwn, pBest));
    // pNew should lie between 1 and 20, as the sample table has 20 places and the player is put at
    // pNew.
    static ScreenEntry Climb(int pOld, int pNew) => new($"Climb from {pOld} to {pNew}", "Prefab/NewPopup/N_Popup_Ranking_Up", screen => LeagueScreens.ShowClimb(screen.Get<RankingUpPopup>()!, pOld, pNew)) { Time = 5 };
}
