/*
 * Gives the base list "Start" three named screens by path, two marked to stay.
 */
namespace TeeSurge;

sealed class BootScreens() : ScreenList("Start",
[
    new("Update", "Prefab/NewPopup/N_Popup_Update_Notice") { Stays = true },
    new("Loading tip", "Prefab/NewPopup/N_Popup_LoadingToolTip"),
    new("Platform's sheet", "platform/sheet") { Stays = true },
]);
