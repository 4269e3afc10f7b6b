/*
 * Shows a tour's large package and, where there is one, its small package on a second card. Init
 * stores both offers, opens the view, fills the cards and starts one clock with the large
 * package's end; when that runs out, the whole view folds up. The buttons of both cards lead to
 * OnBuy, which pays through the base class.
 */
namespace TeeSurge;

/// <summary>What a new tour brings: a large package, and below it a small one.</summary>
public sealed class ShopSpecialOfferPopupTour2 : OfferView
{
    [Optional] public OfferCard? vCardLow;
    public Text vTourName = null!;
    /// <summary>What the large package's bag holds.</summary>
    public BagInside vInside = null!;

    ShopDataSpecialOffer? _specialOffer, _specialOfferLow;

    /// <param name="specialOfferLow">The small package; some tours have none.</param>
    public void Init(ShopDataSpecialOffer specialOffer, ShopDataSpecialOffer? specialOfferLow, Action<bool>? refreshShopOffer, bool useOnShop)
    {
        (_specialOffer, _specialOfferLow) = (specialOffer, specialOfferLow);
        Open(refreshShopOffer, useOnShop);
        if (vCardLow)
        {
            // Set both ways, since the same view may be filled again for a tour that does have a
            // small package.
            vCardLow.Node.Active = specialOfferLow != null;
            if (specialOfferLow != null) Fill(vCardLow, specialOfferLow, "sky");
        }
        Fill(vCard, specialOffer, "violet");
        vTourName.Value = $"{Words.Of("Pass_Popup_Tour", specialOffer.aTypeCheck)}: {Words.Of(GolfTourSpecTable.get.GetSpec(specialOffer.aTypeCheck)?.aTourName ?? "")}";
        vInside.Show(specialOffer.aGolfBagID);
        Count(specialOffer.aEndDate);
    }

    void Fill(OfferCard card, ShopDataSpecialOffer offer, string colour)
    {
        if (offer.aDeal is not { } deal || ShopSpecialOffersSpecTable.get.GetSpec(offer.aSpecialOfferID) is not { } spec) return;
        // An offer that is inactive or DONE still gets its card, only marked as not open.
        var isOpen = offer.aActive != 0 && offer.aState != (int)eSHOP_OFFER_STATE.DONE;
        // Compared by reference, so Init must store _specialOffer before it fills any card.
        var isMain = ReferenceEquals(offer, _specialOffer);
        card.Fill(Words.Of(isMain ? spec.aTitleTextKey : "Offer_Tour_Small"), colour, deal, deal.Gives, () => OnBuy(offer), isMain ? "" : Words.Of(spec.aTitleTextKey + "_SubTitle"), !isOpen);
        // Count runs on vCard alone, so the small card has no time to show.
        card.vTime.Node.Parent.Show(isMain);
    }

    protected override void Remove() => GameUserData.main.aShopData.RemoveTour(_specialOffer!.aSpecialOfferID);

    public override void OnClickBuyButton() => OnClickBuyButtonHigh();

    public void OnClickBuyButtonHigh()
    {
        if (_specialOffer != null) OnBuy(_specialOffer);
    }

    public void OnClickBuyButtonLow()
    {
        if (_specialOfferLow != null) OnBuy(_specialOfferLow);
    }

    void OnBuy(ShopDataSpecialOffer offer)
    {
        if (offer.aDeal is not { } deal || HttpClient.main is not { } server) return;
        Buy(deal, offer.aPayload, receipt => server.RequestBuyShopSpecialOffer(offer.aSpecialOfferID, receipt));
    }
}
