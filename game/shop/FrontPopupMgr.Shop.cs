namespace TeeSurge;

public partial class FrontPopupMgr
{
    const string cBuyPopup = "Prefab/NewPopup/N_Popup_Shop_GoldGem_Buy";

    [Living] static ShopGoldGemBuyPopup? BuyPopup() => Show<ShopGoldGemBuyPopup>(cBuyPopup);

    public static void ShowShopBuyPopup(Deal deal) => BuyPopup()?.Init(deal);
    public static void ShowShopGoldBuyPopup(ShopGoldSpec pSpecGold) => BuyPopup()?.Init(pSpecGold);
    public static void ShowShopCashBuyPopup(ShopCashSpec pSpecCash) => BuyPopup()?.Init(pSpecCash);
    public static void ShowShopSPGoldBuyPopup(ShopDataSP shopSP) => BuyPopup()?.InitShopSPGold(shopSP);
    public static void ShowShopSPGemBuyPopup(ShopDataSP shopSP) => BuyPopup()?.InitShopSPCash(shopSP);
    public static void ShowShopShotGuidePopup(ShopShotGuideSpec pSpec) => BuyPopup()?.InitShotGuide(pSpec);

    [Living] public static ShotGuideBuyEffect? ShowShotGuideBuyEffect() => Show<ShotGuideBuyEffect>("Prefab/NewPopup/N_Popup_Shop_Shot_Buy");

    /// <summary>At midnight nobody can buy what was on sale the day before.</summary>
    public static void CloseShopBuyPopupOfYesterday()
    {
        if (Kept<ShopGoldGemBuyPopup>(nameof(BuyPopup)) is { aDeal.Kind: DealKind.Daily or DealKind.DailyClub } open) open.OnClickClose();
        if (Kept<ShopClubCardSinglePopup>(nameof(ClubCardPopup)) is { aDeal: not null } club) club.OnClickClose();
    }
}
