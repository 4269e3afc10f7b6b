/*
 * Opens the training popups, with Show loading a prefab by its path and the popup itself taking
 * the arguments. Where `?.` meets a null from Show, the request ends there and the callbacks
 * handed in are not run. The level-up show differs: it runs its callback itself in that case.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowTrainingMainPopup(Action? pStart = null, Action? pEnd = null) => Show<TrainingMainPopup>("Prefab/NewPopup/N_Popup_Training_Main")?.Init(pStart, pEnd);

    /// <inheritdoc cref="TrainingClubSelectPopup.Init"/>
    public static void ShowTrainingClubSelectPopup(int pClubCode, int pTabIndex, bool pIsJustForShow, Action<TrainingClubSelectPopup, GolfCustomClub>? pSelect) =>
        Show<TrainingClubSelectPopup>("Prefab/NewPopup/N_Popup_Training_club_select")?.Init(pClubCode, pTabIndex, pIsJustForShow, pSelect);

    /// <inheritdoc cref="TrainingStartPopup.Init"/>
    public static void ShowTrainingStartPopup(int pSlot, GolfCustomClub pClub, Action<HttpPacketTrainingStart?>? pCallback) =>
        Show<TrainingStartPopup>("Prefab/NewPopup/N_Popup_Training_Start")?.Init(pSlot, pClub, pCallback);

    public static void ShowTrainingPurchasePopup(Action? pBought) => Show<TrainingPurchasePopup>("Prefab/NewPopup/N_Popup_Training_Package")?.Init(pBought);
    /// <summary>
    /// Same popup class as the training package, so only the prefab path tells the two apart here.
    /// </summary>
    public static void ShowTrainingPremiumPackagePopup(Action? pBought) => Show<TrainingPurchasePopup>("Prefab/NewPopup/N_Popup_Premium_training")?.Init(pBought);

    /// <param name="pPrevClub">As it was before its training.</param>
    /// <param name="pCallback">When the player has seen it; at once without a lobby.</param>
    public static void Show_TrainingLevelUp(GolfCustomClub pPrevClub, GolfCustomClub pClub, Action? pCallback)
    {
        // TrainingMainSlot.Grow blocks its updates until this callback runs, so without the else a
        // show that can't open would leave the place blocked.
        if (Show<TrainingLevelUp>("Prefab/NewPopup/N_GolfBagTrainingImpactUpgrade") is { } show) show.ShowClubUpgrade(pPrevClub, pClub, pCallback);
        else pCallback?.Invoke();
    }
}
