/*
 * Lists sample screens of the club popups, with a setup step where a certain club or player is
 * needed.
 */
namespace TeeSurge;

sealed class ShopClubScreens() : ScreenList("Shop, clubs",
[
    new("Club cards", "Prefab/NewPopup/N_Popup_Shop_Club_Select2"),
    new("Club cards of a later tour", "Prefab/NewPopup/N_Popup_Shop_Club_Select2", screen =>
    {
        /// <summary>
        /// The tours are emptied before Init, because Init settles the lock from the player's
        /// highest tour.
        /// </summary>
        GameUserData.main.aUserTourDic.Clear();
        screen.Get<ShopClubCardSinglePopup>()!.InitShopSPClubCard(GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(1201, 1))!, new() { aID = 110, aType = (int)GameNetworkProtocol.ShopDataSP.eSSPTYPE.CLUB });
    }),
    new("A legend to choose", "Prefab/NewPopup/N_Popup_Shop_Club_Select2", screen => screen.Get<ShopClubCardSinglePopup>()!.Init_LegendClubSelect(GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(1701, 1))!)),
    new("Legends", "Prefab/NewPopup/N_Popup_Offer_Select"),
]);
