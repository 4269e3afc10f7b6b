/*
 * Sells and shows the start package in two places, a popup and a stall on the shop's page. Both
 * buy through the static Buy, which pays in the store, hands the receipt to the server and then
 * calls back. The popup has two faces: without a State it offers the package, with one it shows
 * the days and claims today's gift. When the offer's time runs out, both clear the special package
 * data and update the Play page's button.
 */
namespace TeeSurge;

/// <summary>The first purchase: gems at once, and more of them for six days.</summary>
public sealed class StartPackagePopup : DayPackagePopup
{
    public Node vPurchaseButton = null!, vBadge = null!;
    /// <summary>After the purchase it tells how the gems come.</summary>
    public Node vDescObj = null!;
    public Text vPurchaseValue = null!, vBadgeText = null!;

    protected override eStartPackageType Kind => eStartPackageType.eNormal;
    protected override bool IsOpen => State == null;

    static ShopDataSpecialOffer? Offer => GameUserData.main.GetShopDataSpecialOffer();

    /// <param name="pCloseAction">However it closes.</param>
    public void Init(Action? pCloseAction)
    {
        SetAction(pCloseAction);
        ShopPopupNoticeManager2.Shown(ShopBannerData2.eOfferType.SpecialOfferDailyReward, 0);
        Fill();
        ActivePopup();
        // Claim ends by itself unless today's gift is ready, so reopening later that day only
        // shows the slots.
        if (!IsOpen) Run(Claim());
    }

    void Fill()
    {
        ShowDays();
        var offer = IsOpen ? Offer : null;
        (vPurchaseButton.Active, vOkButton.Active, vDescObj.Active, vBadge.Active) = (offer != null, offer == null, offer == null, offer != null);
        vEndTime.Node.Parent.Show(offer != null);
        if (offer?.aDeal is not { } deal) return;
        vPurchaseValue.Value = deal.aPriceText;
        vBadgeText.Value = ShopGoods.Badge(deal);
        // Hides again a badge that was switched on for the offer but has no text.
        vBadge.Active = vBadgeText.Value != "";
        vEndTime.Begin(offer.aEndDate, () =>
        {
            GameUserData.main.aShopData.aShopSpecialPackageData?.Clear();
            StartPackageButton.UpdateIcon();
            if (aActiveStatus) OnClickClose();
        });
    }

    public void OnClickStartPackagePurchase() => Buy(() =>
    {
        // The popup may be closed or gone by the time the store answers.
        if (this && aActiveStatus) ShowBought();
    });

    /// <summary>Just bought, here or on the shop's page.</summary>
    public void ShowBought()
    {
        // Fill redraws the slots, glow and stamp included, so the first day is stamped only after
        // it.
        Fill();
        vSlots[0].Stamp();
        if (IsLive) Run(Celebrate());
    }

    /// <summary>The purchase itself is the first day.</summary>
    public static void Buy(Action? bought)
    {
        // One offer is kept for the whole purchase, so the payload, the ID sent with the receipt
        // and the end date belong together even if the user data changes meanwhile.
        if (Offer is not { aDeal: { } deal } offer || HttpClient.main is not { } server) return;
        Store.Buy(deal, offer.aPayload, receipt => server.RequestBuyShopSpecialOffer(offer.aSpecialOfferID, receipt), (result, _) =>
        {
            if (result != PayResult.Done) return;
            StartPackageButton.UpdateIcon();
            bought?.Invoke();
        }, offer.aEndDate);
    }

    public void Sample()
    {
        Sample(0, 0);
        Init(null);
    }
}

/// <summary>The start package on the shop's page.</summary>
public sealed class ShopStartPackage : ShopSection
{
    public OfferCard vCard = null!;
    /// <summary>The gems of the first day, of the last one, and of all.</summary>
    public Text vLeftText = null!, vRightText = null!, vTotalText = null!;

    public override eShopPos aPos => eShopPos.StartPackage;
    static ShopDataSpecialOffer? Offer => GameUserData.main.GetShopDataSpecialOffer();
    public override bool aIsPresent => Offer is { } offer && offer.aEndDate > TimeUtil.ServerUtcNow;

    public override void Fill()
    {
        if (Offer is not { aDeal: { } deal } offer) return;
        var days = DailyRewardSpecTable.get.GetSpecList(offer.aTypeCheck) ?? [];
        vCard.Fill(Words.Of("Offer_Start"), "sun", deal, [], OnClickPurchaseStartPackage, DayPackagePopup.ValueOf(days));
        vCard.vPicture.Sprite = Assets.Load<Sprite>("gems_3");
        // Two days are the least this pattern takes; with fewer, the gem texts keep their values
        // and no countdown starts here.
        if (days is not [var first, .., var last]) return;
        (vLeftText.Value, vRightText.Value, vTotalText.Value) = (Words.Of(first.aRewardCount), Words.Of(last.aRewardCount), Words.Of(days.Sum(day => day.aRewardCount)));
        vCard.Count(offer.aEndDate, () =>
        {
            GameUserData.main.aShopData.aShopSpecialPackageData?.Clear();
            StartPackageButton.UpdateIcon();
            aRefresh?.Invoke(false);
        });
    }

    public void OnClickPurchaseStartPackage() => StartPackagePopup.Buy(() =>
    {
        // The page, which set aRefresh when it filled its stalls, reloads its offers while the
        // popup shows the first stamp.
        aRefresh?.Invoke(false);
        if (FrontPopupMgr.ShowStartPackagePopup(null) is { } popup) popup.ShowBought();
    });
}
