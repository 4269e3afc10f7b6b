/*
 * Opens a community popup by its prefab path and passes the caller's callback to its Init; if Show
 * returns null, Init is skipped and the callback isn't handed on.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowCommunitySearchPopup(Action<CommunitySearch.SearchCondition> pSelect) => Show<CommunitySearchPopup>("Prefab/NewPopup/N_Popup_Community_search")?.Init(pSelect);
    public static void ShowCommunityClubSelectPopup(Action pSelected) => Show<CommunityClubSelectPopup>("Prefab/NewPopup/N_Popup_Community_search_club")?.Init(pSelected);
    public static void ShowAbuseReportPopup(string pMapName, Action<string> pOk) => Show<SocialAbuseReportPopup>("Prefab/NewPopup/N_Popup_Social_Report")?.Init(pMapName, pOk);
}
