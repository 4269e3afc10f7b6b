/*
 * Lists the common popups; only the quit popup brings a Fill for its texts, the others are left to
 * LayoutPreview.Show.
 */
namespace TeeSurge;

sealed class CommonScreens() : ScreenList("Common",
[
    new("Message", "Prefab/NewPopup/N_Popup_SmallBase_Comm"),
    new("Leave the game", "popup/quit", node => node.Get<UIPopupComm>()!.Init(Words.Of("Popup_QuitMsg"), Words.Of("Popup_QuitTitle"), Words.Of("Common_Quit_Button"), Words.Of("Common_Stay_Button"))),
    new("Free coins", "popup/FreeGoldPopup"),
    new("Coins for a review", "popup/FreeGoldPopup_Review"),
]);
