namespace TeeSurge;

/// <summary>Any one offer in a popup of its own. The lobby shows offers beside each other instead.</summary>
public class ShopSpecialOfferPopup : OfferView
{
    const int cTourOffer = 3, cSmallFrom = 3;

    protected ShopDataSpecialOffer? _specialOffer;

    protected virtual string Colour => "violet";
    protected virtual string Note(ShopSpecialOffersSpec spec) => Words.Of("Shop_Offer_OneTimeBuy");

    /// <param name="refreshShopOffer">None: a purchase closes it.</param>
    public void Init(ShopDataSpecialOffer specialOffer, Action<bool>? refreshShopOffer, bool useOnShop, Action? onClickClose)
    {
        _specialOffer = specialOffer;
        SetAction(onClickClose);
        Open(refreshShopOffer, useOnShop);
        if (ShopSpecialOffersSpecTable.get.GetSpec(specialOffer.aSpecialOfferID) is not { } spec || specialOffer.aDeal is not { } deal) return;
        vCard.Fill(Words.Of(spec.aTitleTextKey), Colour, deal, deal.Gives, OnClickBuyButton, Note(spec));
        Count(specialOffer.aEndDate);
    }

    protected override void Remove() => GameUserData.main.aShopData.aShopSpecialOffersData?.Remove(_specialOffer!.aSpecialOfferID);

    public override void OnClickBuyButton()
    {
        if (_specialOffer != null) OnBuy(_specialOffer);
    }

    /// <summary>The small package of the same tour.</summary>
    public void OnClickBuyButtonLow()
    {
        if (_specialOffer is { aType: cTourOffer, aTypeCheck: > cSmallFrom } offer && GameUserData.main.aShopData.aShopSpecialOffersTourLowData?.GetOfferByTour(offer.aTypeCheck) is { } low) OnBuy(low);
    }

    void OnBuy(ShopDataSpecialOffer offer)
    {
        if (offer.aDeal is { } deal && HttpClient.main is { } server) Buy(deal, offer.aPayload, receipt => server.RequestBuyShopSpecialOffer(offer.aSpecialOfferID, receipt));
    }
}

/// <summary>The look of an event; its colour follows the size of the package.</summary>
public sealed class ShopSpecialOfferPopupEvent2 : ShopSpecialOfferPopup
{
    protected override string Colour => (_specialOffer!.aSpecialOfferID % 10) switch { 4 => "violet", 5 => "sun", _ => "leaf" };
}

/// <summary>With a sentence of its own.</summary>
public sealed class ShopSpecialOfferPopupRound2 : ShopSpecialOfferPopup
{
    protected override string Note(ShopSpecialOffersSpec spec) => Words.Of(spec.aSubTextKey);
}
