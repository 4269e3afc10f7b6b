/*
 * Opens the championship's popups by the path of their layout and finds those already made. The
 * Show methods pass their arguments on to Init, while the Peek methods and CloseChampsPopups look
 * popups up through Kept by the name of the Show method. Renaming a Show method therefore means
 * changing these strings too.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowChampsTutorialPopup() => Show<NewChampionShipTutorialPopup>("Prefab/NewPopup/N_Popup_championship_tutorial")?.Init();
    public static void ShowChampsEnterPopup(int pDivision) => Show<ChampionShipEnterPopup>("Prefab/NewPopup/N_Popup_championship_start")?.Init(pDivision);
    public static void ShowChampsScorePopup(int pRound, CustomChampsData pData) => Show<ChampionShipScoreCard>("Prefab/NewPopup/N_Popup_championship_score")?.Init(pRound, pData);

    public static void ShowChampsPlayPopup(GolfTourSpec pTour, GolfMapSpec pMap, int pStageId, int pRound, int pWeather, string pTitle, Action? pConfirm) =>
        Show<ChampionShipPlayHole>("Prefab/NewPopup/N_Popup_championship_play2")?.Init(pTour, pMap, pStageId, pRound, pWeather, pTitle, pConfirm);

    /// <summary>
    /// The popup is returned so that GolfChampionship can wait until it is closed; on null that
    /// wait ends at once.
    /// </summary>
    [Living]
    public static ChampionShipResultPopup? ShowChampsResultPopup()
    {
        var popup = Show<ChampionShipResultPopup>("Prefab/NewPopup/N_Popup_championship_result");
        if (popup) popup.Init();
        return popup;
    }

    [Living]
    public static ChampionShipRoundPopup? ShowChampsRoundPopup()
    {
        var popup = Show<ChampionShipRoundPopup>("Prefab/NewPopup/N_Popup_championship_round");
        if (popup) popup.Init();
        return popup;
    }

    /// <summary>
    /// Not initialised here: CheckChampsRank lets a frame pass and then calls Init with the action
    /// that ends its wait.
    /// </summary>
    [Living]
    public static ChampionShipRankChangePopup? ShowChampsRankChangePopup() => Show<ChampionShipRankChangePopup>("Prefab/NewPopup/N_Popup_championship_rankchange");

    /// <summary>None while it wasn't shown yet.</summary>
    [Living]
    public static ChampionShipPlayHole? PeekChampsPlayPopup() => Kept<ChampionShipPlayHole>("ShowChampsPlayPopup");

    /// <inheritdoc cref="PeekChampsPlayPopup"/>
    [Living]
    public static ChampionShipEnterPopup? PeekChampsEnterPopup() => Kept<ChampionShipEnterPopup>("ShowChampsEnterPopup");

    /// <summary>Those that tell of a stage which may be over.</summary>
    public static void CloseChampsPopups()
    {
        // Only a popup that is visible and active is closed, by the same call as a click on its
        // close button. Result, round and rank change aren't listed; GolfChampionship waits for
        // those.
        foreach (var kept in (string[])["ShowChampsEnterPopup", "ShowChampsTutorialPopup", "ShowChampsScorePopup", nameof(ShowBoxInfoNobtnPopup)])
            if (Kept<BasePopup>(kept) is { Node.ActiveInTree: true, aActiveStatus: true } popup) popup.OnClickClose();
        PlayerProfilePopupMgr.PopupClose();
    }
}
