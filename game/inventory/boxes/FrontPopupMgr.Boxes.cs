namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowItemSelectPopup(GolfCustomClub pClub, int pCount, BoxRewardDirection pCanvas, Action<bool> pAction) =>
        Show<ItemSelectPopup>("Prefab/NewPopup/N_Popup_Shop_Club_Select3", pCanvas.Node)?.Init(pClub, pCount, pCanvas, pAction);

    /// <summary>A bag in one of the player's places, to start it or to open it at once.</summary>
    public static void ShowBoxInfoPassPopup(int pSlot, GolfBoxMgr pMgr) => Show<GolfBoxPopup>("Prefab/NewPopup/N_Popup_Box_Info_Pass")?.InitWithPass(pSlot, pMgr);

    /// <summary>One special of each day tells of its clubs.</summary>
    public static void ShowBoxInfoShopSPBag(ShopDataSP pShopSP)
    {
        const int slotOfClubs = 2;
        if (pShopSP.aDeal is not { } deal) return;
        var lockedUntil = pShopSP.LockedUntil(GameUserData.main.aMaxTour);
        if (pShopSP.aSlot == slotOfClubs) Show<GolfBoxSPPopup>("Prefab/NewPopup/N_Popup_Box_Info_SP")?.Init(deal, lockedUntil);
        else ShowShopBuyPopup(deal, lockedUntil);
    }

    /// <summary>What a bag may hold, with nothing to buy or start.</summary>
    /// <param name="pMore">What comes with the bag.</param>
    public static GolfBoxPopup? ShowBoxInfoNobtnPopup(int pBoxId, string pTitle, bool pIsGuaranteed, Action? pAction, params GolfBoxSpec.GuaranteedItem[] pMore)
    {
        if (Show<GolfBoxPopup>("Prefab/NewPopup/N_Popup_Box_Info_none_btn") is not { } popup) return null;
        popup.Init(pBoxId, pTitle, pIsGuaranteed, pMore);
        popup.SetAction(pAction);
        return popup;
    }

    public static GolfBoxPopup? ShowBoxInfo(int pBoxId, string pTitle, Action? pAction) => ShowBoxInfoNobtnPopup(pBoxId, pTitle, false, pAction);
}
