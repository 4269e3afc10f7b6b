namespace TeeSurge;

sealed class CommonScreens() : ScreenList("Common",
[
    new("Message", "Prefab/NewPopup/N_Popup_SmallBase_Comm"),
    new("Free coins", "popup/FreeGoldPopup"),
    new("Coins for a review", "popup/FreeGoldPopup_Review"),
]);
