/*
 * Opens the popups of the season pass, the welcome event, the trophy road and the league. Show
 * gets the prefab's path and may give no popup, so values are handed over only to one that is
 * there. Most methods return the popup for the caller to go on with, and that result needs the
 * same test.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    /// <summary>
    /// Without a popup Init is skipped, and pCallback isn't called from here.
    /// </summary>
    public static void ShowSurgePassUnlockPopup(int pTierNum, int pGemCost, Action<bool> pCallback) => Show<SurgePassUnlockPopup>("Prefab/NewPopup/N_Popup_PassSurge_notice")?.Init(pTierNum, pGemCost, pCallback);
    public static void ShowRanking() => Show<RankingPopup>("Prefab/NewPopup/N_Popup_Ranking")?.Init();

    [Living]
    public static UIPopupWelcomeEvent? ShowWelcomeEventPopup(Action? pClosed)
    {
        var popup = Show<UIPopupWelcomeEvent>("progress/welcome");
        // pClosed goes to the popup alone, so a caller that waits for it must also handle a popup
        // that didn't open.
        if (popup) popup.Init(pClosed);
        return popup;
    }

    [Living]
    public static TrophyQuestPopup? ShowTrophyRoad(Node pParent) => Show<TrophyQuestPopup>("progress/road", pParent);

    [Living]
    public static RankingUpPopup? ShowRankingRankUp(string pLeagueId, List<RankerProfile> pRankers, int pPrevRank, int pPostRank)
    {
        var popup = Show<RankingUpPopup>("Prefab/NewPopup/N_Popup_Ranking_Up");
        if (popup) popup.InitRankUp(pLeagueId, pRankers, pPrevRank, pPostRank);
        return popup;
    }

    [Living]
    public static RankingResultPopup? ShowRankingSeasonResult(string pLeagueId, List<RankerProfile> pRankers)
    {
        var popup = Show<RankingResultPopup>("Prefab/NewPopup/N_Popup_Ranking_Result");
        if (popup) popup.InitResult(pLeagueId, pRankers);
        return popup;
    }

    [Living]
    public static RankingResultDivision? ShowRankingResultDivision(int pPrevDivision, int pPostDivision, int pMaxDivision, int pDivisionGem, int pGemType)
    {
        var popup = Show<RankingResultDivision>("Prefab/N_Ranking_League_Change");
        if (popup) popup.Init(pPrevDivision, pPostDivision, pMaxDivision, pDivisionGem, pGemType);
        return popup;
    }
}
