/*
 * Opens two popups by their prefab paths and calls Init only on one that Show really gave; the
 * caller gets Show's result either way.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    [Living]
    public static ReviewUserRatingPopup? Show_User_Rating_Popup()
    {
        var popup = Show<ReviewUserRatingPopup>("Prefab/NewPopup/N_Popup_user_rating");
        if (popup) popup.Init();
        return popup;
    }

    [Living]
    public static UIPopupAchievements? ShowAchievements(Action pClosed)
    {
        var popup = Show<UIPopupAchievements>("platform/achievements");
        if (popup) popup.Init(pClosed);
        return popup;
    }
}
