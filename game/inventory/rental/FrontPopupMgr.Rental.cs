/*
 * Opens the popups about club loans: each method has Show bring up a prefab and passes its
 * arguments to the popup's Init, or does nothing more when Show returns null.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowGolfExperienceEventPopup(List<RentClub> pClubs, int pLevel, int pHours) => Show<GolfClubExperienceEventPopup>("Prefab/NewPopup/N_Popup_Rent_Event")?.Init(pClubs, pLevel, pHours);
    /// <summary>
    /// Follows the ticket of an ended loan once the player confirms it.
    /// </summary>
    public static void ShowGolfExperienceOfferPopup(int pClubCode) => Show<GolfClubExperienceOfferPopup>("Prefab/NewPopup/N_Popup_Rent_Offer")?.Init(pClubCode);

    /// <param name="pCaller">Closes as well when the club is in the bag.</param>
    public static void ShowGolfExperienceTicketPopup(GolfClubExperience.Status pStatus, int pClubCode, int pLevel, int pImpactLevel, int pHours, BasePopup? pCaller = null) =>
        Show<GolfClubExperienceTicketPopup>("Prefab/NewPopup/N_Popup_Rent")?.Init(pStatus, pClubCode, pLevel, pImpactLevel, pHours, pCaller);
}
