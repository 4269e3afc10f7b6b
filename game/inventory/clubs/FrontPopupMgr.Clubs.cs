namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowGolfBagClubStatPopup(GolfBagClubStatPopup.E_STAT pStat) => Show<GolfBagClubStatPopup>("Prefab/NewPopup/N_Popup_Club_Stat_info")?.Init(pStat);

    /// <summary>Over another canvas than that of the popups.</summary>
    public static void ShowGolfBagClubStatCanvasPopup(GolfBagClubStatPopup.E_STAT pStat, Node pParent) =>
        Show<GolfBagClubStatPopup>("Prefab/NewPopup/N_Popup_Club_Stat_info_Canvas", pParent)?.Init(pStat);

    /// <param name="pUpdate">After a change: false to draw anew, true to close as well.</param>
    public static void Show_Popup_Club_Select(GolfCustomClub pClub, bool pStaticPopup, bool pIsCommunity, Action<bool>? pUpdate, Action? pStart, Action? pEnd, bool pIsTraining) =>
        Show<GolfBagSinglePopup>("Prefab/NewPopup/N_Popup_Club_Select")?.Init(pClub, pStaticPopup, pIsCommunity, false, false, pUpdate, pStart, pEnd, pIsTraining);

    /// <inheritdoc cref="Show_Popup_Club_Select"/>
    public static void Show_Popup_Club_Compare(GolfCustomClub pMyClub, GolfCustomClub pSelectClub, bool pStaticPopup, Action<bool>? pUpdate, Action? pStart, Action? pEnd,
        GolfCustomClub? pRecommendClub, bool pIsTraining) =>
        Show<GolfBagDoublePopup>("Prefab/NewPopup/N_Popup_Club_Compare")?.Init(pMyClub, pSelectClub, pStaticPopup, false, pUpdate, pStart, pEnd, pRecommendClub, pIsTraining);

    /// <param name="pClub">As it is now, one level higher than before.</param>
    /// <param name="pCallback">When the player has seen it; at once without a lobby.</param>
    public static void Show_GolfBagClubUpgrade(GolfCustomClub pClub, Action? pCallback)
    {
        if (Show<GolfBagUpgradeClub>("Prefab/NewPopup/N_GolfBagClubUpgrade") is { } show) show.ShowClubUpgrade(pClub, pCallback);
        else pCallback?.Invoke();
    }

    public static void Show_Popup_Club_Club(GolfClubSpec.ECLUB_TYPE pClubType, Action? pStart, Action? pEnd) => Show<GolfBagClubPopup>("Prefab/NewPopup/N_Popup_Club_Club")?.Init(pClubType, pStart, pEnd);
    /// <summary>None before it was first shown.</summary>
    [Living] public static GolfBagBallPopup? aBallList => Kept<GolfBagBallPopup>(nameof(Show_Popup_Club_Ball));
    public static void Show_Popup_Club_Ball(Action<GolfCustomBall>? pSelect) => Show<GolfBagBallPopup>("Prefab/NewPopup/N_Popup_Club_Ball")?.Init(pSelect);
}
