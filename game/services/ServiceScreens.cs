/*
 * Lists the service screens by title and path, some with a step that sets their state: for the
 * rating, -1 is unrated and 3 the fourth face.
 */
namespace TeeSurge;

sealed class ServiceScreens() : ScreenList("Services",
[
    new("Short break", "platform/video"),
    new("Review", "Prefab/NewPopup/N_Popup_user_rating", n => n.Get<ReviewUserRatingPopup>()!.Sample(-1)),
    new("Review, sorry", "Prefab/NewPopup/N_Popup_user_rating", n => n.Get<ReviewUserRatingPopup>()!.Sample(0)),
    new("Review, tell others", "Prefab/NewPopup/N_Popup_user_rating", n => n.Get<ReviewUserRatingPopup>()!.Sample(3)),
    new("Achievements", "platform/achievements", n => n.Get<UIPopupAchievements>()!.Init(null)),
]);
