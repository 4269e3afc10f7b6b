namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowItemSelectPopup(GolfCustomClub pClub, int pCount, BoxRewardDirection pCanvas, Action<bool> pAction) =>
        Show<ItemSelectPopup>("Prefab/NewPopup/N_Popup_Shop_Club_Select3", pCanvas.Node)?.Init(pClub, pCount, pCanvas, pAction);
}
