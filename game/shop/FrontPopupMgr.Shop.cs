namespace TeeSurge;

public partial class FrontPopupMgr
{
    const string cBuyPopup = "Prefab/NewPopup/N_Popup_Shop_GoldGem_Buy";

    [Living] static ShopGoldGemBuyPopup? BuyPopup() => Show<ShopGoldGemBuyPopup>(cBuyPopup);

    /// <summary>Each kind of goods has its own way of being looked at before it is bought. Club cards open theirs from their slot.</summary>
    /// <param name="lockedUntil">The tour that opens them; 0 for what can be bought.</param>
    public static void ShowShopBuyPopup(Deal deal, int lockedUntil = 0)
    {
        var goods = deal.Gives[0];
        if (goods.aRewardType == REWARD_TYPE.GOLFBOX) Show<ShopBagPopup>("Prefab/NewPopup/N_Popup_Box_Info")?.Init(deal, lockedUntil);
        else if (goods.aRewardType == REWARD_TYPE.GOLFBALL) ShowBallBuyPopup(goods.aCode, deal.Kind == DealKind.Ball ? null : deal, lockedUntil);
        else BuyPopup()?.Init(deal, lockedUntil);
    }

    public static void ShowShopGoldBuyPopup(ShopGoldSpec pSpecGold) => BuyPopup()?.Init(pSpecGold);
    public static void ShowShopCashBuyPopup(ShopCashSpec pSpecCash) => BuyPopup()?.Init(pSpecCash);
    public static void ShowShopSPGoldBuyPopup(ShopDataSP shopSP) => BuyPopup()?.InitShopSPGold(shopSP);
    public static void ShowShopSPGemBuyPopup(ShopDataSP shopSP) => BuyPopup()?.InitShopSPCash(shopSP);
    public static void ShowShopShotGuidePopup(ShopShotGuideSpec pSpec) => BuyPopup()?.InitShotGuide(pSpec);

    [Living] public static ShotGuideBuyEffect? ShowShotGuideBuyEffect() => Show<ShotGuideBuyEffect>("Prefab/NewPopup/N_Popup_Shop_Shot_Buy");

    /// <summary>At midnight nobody can buy what was on sale the day before.</summary>
    public static void CloseShopBuyPopupOfYesterday()
    {
        if (!sMain) return;
        foreach (var open in sMain.mPopups.Values.Where(popup => popup).OfType<IDealPopup>())
            if (open.aDeal?.Kind is DealKind.Daily or DealKind.DailyClub) open.OnClickClose();
    }

    /// <summary>While the lobby is still being entered, the entry ends at the shop's gems.</summary>
    public static void GoToShop(EMainMenuEnableType section)
    {
        if (GolfFront.GetInstance() is not { } front) return;
        if (GolfFront.IsStarted()) front.StartMenu(EMainMenu.EShop, section, EMainMenuJumpType.ENone, false, 0);
        else MemPlayerPrefs.instance.SetInt("GotoGemShop", 1);
    }

    static ShopData Sold => GameUserData.main.aShopData;

    /// <param name="onFinsh">True if the player goes on to the shop. Says false at once if the offer is gone.</param>
    public static void ShowOffersPopup(int offer_id, Action<bool>? onFinsh)
    {
        if (Sold.aShopSpecialOffersData?.GetSpecialOffer(offer_id) == null) onFinsh?.Invoke(false);
        else Show<ShopSpecialOffersPopup>("Prefab/NewPopup/N_Popup_SpecialOffers")?.Init(offer_id, onFinsh);
    }

    /// <inheritdoc cref="ShowOffersPopup"/>
    public static void ShowOffersPopupTour(int offer_id, bool useOnTourOpen, Action<bool>? onFinsh)
    {
        if (Sold.aShopSpecialOffersTourData?.GetSpecialOffer(offer_id) == null) onFinsh?.Invoke(false);
        else Show<ShopSpecialOffersPopupTour>("Prefab/NewPopup/N_Popup_SpecialOffers_tour")?.Init(offer_id, useOnTourOpen, onFinsh);
    }

    /// <inheritdoc cref="ShowOffersPopup"/>
    public static void ShowOffersPopupHot(int offer_id, Action<bool>? onFinsh)
    {
        if (Sold.aShopSpecialHotData?.GetSpecialHot(offer_id) == null) onFinsh?.Invoke(false);
        else Show<ShopSpecialOffersPopupHot>("Prefab/NewPopup/N_Popup_SpecialOffers_hot")?.Init(offer_id, onFinsh);
    }

    /// <inheritdoc cref="ShowOffersPopup"/>
    public static void ShowOffersPopupLimited(int term_uid, Action<bool>? onFinsh)
    {
        if (Sold.aShopSpecialOffersLimitedData?.GetLimitedTimeOffer(term_uid) == null) onFinsh?.Invoke(false);
        else Show<ShopSpecialOffersPopupLimited>("Prefab/NewPopup/N_Popup_SpecialOffers_Limited")?.Init(term_uid, onFinsh);
    }

    /// <param name="onFinsh">When it has closed; at once if there is no such deal.</param>
    public static void ShowOfferPopupGold(int specialgold_id, Action? onFinsh, Action? onGoingShop)
    {
        if (Sold.aShopSpecialGoldData?.GetSpecialGold(specialgold_id) is not { } gold) onFinsh?.Invoke();
        else Show<ShopSpecialOfferPopupGold>("Prefab/NewPopup/N_Popup_Offer_gold")?.Init(gold, null, false, onFinsh, onGoingShop);
    }

    public static void ShowLimitedTimeOfferBuyPopup(int term_uid, int good_uid, Action? onBuyLimitedTimeOffer) =>
        Show<ShopLimitedTimeOfferBuyPopup>("Prefab/NewPopup/N_Popup_LimitedTimeOffer_Buy")?.Init(term_uid, good_uid, onBuyLimitedTimeOffer);

    public static void ShowRewardBallPopup(RewardData pReward, Action? pCallbackDelegate) =>
        Show<PopupRewardBall>("Prefab/NewPopup/N_Popup_Quest_reward_ball")?.Init(pReward, pCallbackDelegate);

    /// <summary>How good a ball is.</summary>
    public static void ShowShopBallInfoPopup(int ball_id, Action? pAction)
    {
        if (GolfCustomBall.GetInstance(ball_id) is not { } ball || Show<GolfBagBallBuyInfoPopup>("Prefab/NewPopup/N_Popup_Club_Ball_Info_none_btn") is not { } popup) return;
        popup.Init(ball);
        popup.SetAction(pAction);
    }

    /// <summary>A ball in packs of several sizes.</summary>
    /// <param name="special">What the day has of it, in place of the usual packs.</param>
    /// <param name="lockedUntil">The tour that opens the special.</param>
    public static void ShowBallBuyPopup(int ball_id, Deal? special, int lockedUntil = 0)
    {
        if (GolfCustomBall.GetInstance(ball_id) is { } ball) Show<GolfBagBallBuyInfoPopup>("Prefab/NewPopup/N_Popup_Club_Ball_Buy")?.Init(ball, special, false, lockedUntil);
    }

    /// <summary>Where a golfer chooses his ball: the largest pack or an offer, and then the list again.</summary>
    public static void ShowBallBuyPopupOverList(int ball_id)
    {
        if (GolfCustomBall.GetInstance(ball_id) is { } ball) Show<GolfBagBallBuyInfoPopup>("Prefab/NewPopup/N_Popup_Club_Ball_Buy")?.Init(ball, null, true);
    }

    /// <param name="closed">However it closes.</param>
    [Living]
    public static StartPackagePopup? ShowStartPackagePopup(Action? closed)
    {
        var popup = Show<StartPackagePopup>("Prefab/NewPopup/N_Popup_StartPackage");
        if (popup) popup.Init(closed);
        return popup;
    }

    /// <inheritdoc cref="ShowStartPackagePopup"/>
    [Living]
    public static StartPackageEventPopup? ShowStartPackageEventPopup(Action? closed)
    {
        var popup = Show<StartPackageEventPopup>("Prefab/NewPopup/N_Popup_StartPackage_Event");
        if (popup) popup.Init(closed);
        return popup;
    }
}
