/*
 * Gives its base list the name "Lessons" and pairs a title with the layout path of each tutorial
 * popup.
 */
namespace TeeSurge;

sealed class TutorialScreens() : ScreenList("Lessons",
[
    new("Choice of lessons", "Prefab/NewPopup/N_Popup_Option_Tutorial"),
    new("Wind offer", "Prefab/NewPopup/N_Popup_Tutorial_Wind"),
    new("Wind declined", "Prefab/NewPopup/N_Popup_Tutorial_Wind_Msg"),
    new("Wind reward", "Prefab/NewPopup/N_Popup_Tutorial_reward"),
    new("Wind forfeit", "tutorial/forfeit"),
]);
