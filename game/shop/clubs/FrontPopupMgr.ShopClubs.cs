/*
 * Opens the popups for club cards and legends; the two void methods share one layout and differ in
 * the Init they call, with a slot to buy from or without one.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    const string cClubCard = "Prefab/NewPopup/N_Popup_Shop_Club_Select2";

    [Living] static ShopClubCardSinglePopup? ClubCardPopup() => Show<ShopClubCardSinglePopup>(cClubCard);

    /// <summary>The caller initialises it.</summary>
    [Living] public static ShopLegendClubSelect? ShowLegendClubSelectPopup() => Show<ShopLegendClubSelect>("Prefab/NewPopup/N_Popup_Offer_Select");
    /// <summary>
    /// Does nothing when no popup comes back.
    /// </summary>
    public static void Show_Popup_Shop_Club_Select(GolfCustomClub customClub, ShopDataSP shopSP) => ClubCardPopup()?.InitShopSPClubCard(customClub, shopSP);
    public static void Show_Popup_Shop_LegendClub_Select(GolfCustomClub customClub) => ClubCardPopup()?.Init_LegendClubSelect(customClub);
}
