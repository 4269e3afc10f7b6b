namespace TeeSurge;

/// <summary>The day's coins for gems.</summary>
public class ShopSpecialOfferPopupGold : OfferView
{
    /// <summary>Lights behind and before the coins, one for each two tours.</summary>
    [Optional] public List<Node> vEffectBack = [], vEffectFront = [];

    ShopDataSpecialGold? _specialOffer;
    Action? _onGoingShop;

    /// <param name="onFinish">After it has closed by itself or by the player; not on the way to the shop.</param>
    public void Init(ShopDataSpecialGold specialOffer, Action<bool>? refreshShopOffer, bool useOnShop, Action? onFinish, Action? onGoingShop)
    {
        (_specialOffer, _onGoingShop) = (specialOffer, onGoingShop);
        SetAction(onFinish);
        Open(refreshShopOffer, useOnShop);
        if (Deal.Of(DealKind.CoinDeal, specialOffer.aSpecialGoldId) is not { } deal || ShopDataSpecialGoldData.GetSpec(specialOffer.aSpecialGoldId) is not { } row) return;
        Fill(deal, specialOffer, row, ShopControlSpecTable.get.GetValue("LimitSpecialGoldOfferCount"));
        // On the shop's page there is no room for more than the time.
        Count(specialOffer.aOfferDate.Date.AddDays(1), useOnShop ? "" : Words.Of("GoldOffer_UpdateTime") + " ");
    }

    protected virtual void Fill(Deal deal, ShopDataSpecialGold offer, ShopSpecialGoldSpec row, int limit)
    {
        onOffEffect(row.aOpenTour);
        // As many coins as the highest tour asks for.
        var note = $"{Words.Of("GolfBags_Club_TourLock", row.aOpenTour)} – {ShopUtil.Bought(offer.aBuyCount, limit)}";
        vCard.Fill(Words.Of("Offer_Coin_Deal"), "sky", deal, deal.Gives, OnClickBuyButton, note, isAsleep: offer.aBuyCount >= limit, before: row.aBeforePrice);
    }

    void onOffEffect(int openTour)
    {
        var index = (openTour + 1) / 2 - 1;
        foreach (var lights in (List<Node>[])[vEffectBack, vEffectFront])
            for (var i = 0; i < lights.Count; i++) lights[i].Active = i == index;
    }

    protected override void Remove() => GameUserData.main.aShopData.aShopSpecialGoldData?.Remove(_specialOffer!.aSpecialGoldId);

    public override void OnClickBuyButton()
    {
        if (_specialOffer is not { } offer || HttpClient.main is not { } server || Deal.Of(DealKind.CoinDeal, offer.aSpecialGoldId) is not { } deal) return;
        var refresh = _refreshShopOffer;
        Pay.Gems(deal.Gems, () => server.RequestBuyShopSpecialGold(offer.aSpecialGoldId), (result, _) =>
        {
            if (result != PayResult.Done) return;
            Rewards.Fly(REWARD_TYPE.COIN, deal.Gives[0].aCount);
            refresh?.Invoke(true);
            if (this && !_useOnShop) OnClickClose();
        }, GoToShop);
    }

    /// <summary>The box leads there by itself.</summary>
    void GoToShop()
    {
        if (!this || _useOnShop) return;
        SetAction(null);
        OnClickClose();
        _onGoingShop?.Invoke();
    }

    public void OnClickShop()
    {
        GoToShop();
        FrontPopupMgr.GoToShop(EMainMenuEnableType.EShopMenuGems);
    }
}
