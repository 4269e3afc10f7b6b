namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowGolfBagClubStatPopup(GolfBagClubStatPopup.E_STAT pStat) => Show<GolfBagClubStatPopup>("Prefab/NewPopup/N_Popup_Club_Stat_info")?.Init(pStat);

    /// <summary>Over another canvas than that of the popups.</summary>
    public static void ShowGolfBagClubStatCanvasPopup(GolfBagClubStatPopup.E_STAT pStat, Node pParent) =>
        Show<GolfBagClubStatPopup>("Prefab/NewPopup/N_Popup_Club_Stat_info_Canvas", pParent)?.Init(pStat);
}
