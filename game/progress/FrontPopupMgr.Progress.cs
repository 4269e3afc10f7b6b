namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowRanking() => Show<RankingPopup>("Prefab/NewPopup/N_Popup_Ranking")?.Init();

    [Living]
    public static RankingUpPopup? ShowRankingRankUp(string pLeagueId, List<RankerProfile> pRankers, int pPrevRank, int pPostRank)
    {
        var popup = Show<RankingUpPopup>("Prefab/NewPopup/N_Popup_Ranking_Up");
        if (popup) popup.InitRankUp(pLeagueId, pRankers, pPrevRank, pPostRank);
        return popup;
    }
}
