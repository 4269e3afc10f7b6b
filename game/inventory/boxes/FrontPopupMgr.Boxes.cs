namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowItemSelectPopup(GolfCustomClub pClub, int pCount, BoxRewardDirection pCanvas, Action<bool> pAction) =>
        Show<ItemSelectPopup>("Prefab/NewPopup/N_Popup_Shop_Club_Select3", pCanvas.Node)?.Init(pClub, pCount, pCanvas, pAction);

    /// <summary>A bag in one of the player's places, to start it or to open it at once.</summary>
    public static void ShowBoxInfoPassPopup(int pSlot, GolfBoxMgr pMgr) => Show<GolfBoxPopup>("Prefab/NewPopup/N_Popup_Box_Info_Pass")?.InitWithPass(pSlot, pMgr);

    /// <param name="pBought">After the show of its contents.</param>
    public static void ShowBoxInfoShopGolfBag(ShopGolfBagSpec pBag, Action? pBought) => Show<GolfBoxPopup>("Prefab/NewPopup/N_Popup_Box_Info", kept: "ShopBox")?.InitShopBag(pBag, pBought);

    /// <inheritdoc cref="ShowBoxInfoShopGolfBag"/>
    public static void ShowBoxInfoShopSPBag(ShopDataSP pShopSP, Action? pBought)
    {
        if (pShopSP.aSlot == cSlotOfClubs) Show<GolfBoxSPPopup>("Prefab/NewPopup/N_Popup_Box_Info_SP")?.InitShopSPBag(pShopSP, pBought);
        else Show<GolfBoxPopup>("Prefab/NewPopup/N_Popup_Box_Info", kept: "ShopBox")?.InitShopSPBag(pShopSP, pBought);
    }

    static void CloseShopBagOfYesterday()
    {
        foreach (var popup in (GolfBoxPopup?[])[Kept<GolfBoxPopup>("ShopBox"), Kept<GolfBoxSPPopup>(nameof(ShowBoxInfoShopSPBag))])
            if (popup is { aActiveStatus: true, aIsOfToday: true }) popup.OnClickClose();
    }

    /// <summary>The day's special that tells of its clubs.</summary>
    const int cSlotOfClubs = 2;

    /// <summary>What a bag may hold, with nothing to buy or start.</summary>
    public static void ShowBoxInfoNobtnPopup(int pBoxId, string pTitle, bool pIsGuaranteed, Action? pAction)
    {
        if (Show<GolfBoxPopup>("Prefab/NewPopup/N_Popup_Box_Info_none_btn") is not { } popup) return;
        popup.Init(pBoxId, pTitle, pIsGuaranteed);
        popup.SetAction(pAction);
    }

    public static void ShowBoxInfo(int pBoxId, string pTitle, Action? pAction) => ShowBoxInfoNobtnPopup(pBoxId, pTitle, false, pAction);
}
