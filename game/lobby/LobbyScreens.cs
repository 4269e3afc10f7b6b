namespace TeeSurge;

sealed class LobbyScreens() : ScreenList("Lobby",
[
    new("Golfer", "popup/profile"),
    new("Rename", "Prefab/NewPopup/N_Popup_Player_Rename", node => node.Get<PopupPlayerRename>()!.Init(null)),
    new("Coupon", "Prefab/NewPopup/N_Popup_Event_Coupon", node => node.Get<UIPopupCoupon>()!.Init()),
    new("Options", "Prefab/NewPopup/N_Popup_Option", node => node.Get<NewPopupOption>()!.Init()),
    new("Language", "Prefab/NewPopup/N_Popup_Option_Language", node => node.Get<UIPopupOptionLanguage>()!.Init()),
    new("Gems", "Prefab/NewPopup/N_Popup_Shop_gems_Infobox", node => node.Get<UIPopupUserGems>()!.Init()),
]);
