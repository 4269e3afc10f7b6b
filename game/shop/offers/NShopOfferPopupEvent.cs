/*
 * Fills a card with one special offer and passes its purchase to the base class, with a request
 * that carries the receipt. Init must come first, as Remove and the buy button use the offer it
 * keeps.
 */
namespace TeeSurge;

/// <summary>A package of the day.</summary>
public sealed class NShopOfferPopupEvent : OfferView
{
    const int cFirstHigh = 4;

    ShopDataSpecialOffer? _specialOffer;

    public void Init(ShopDataSpecialOffer specialOffer, Action<bool>? refreshShopOffer, bool useOnShop)
    {
        _specialOffer = specialOffer;
        Open(refreshShopOffer, useOnShop);
        if (ShopSpecialOffersSpecTable.get.GetSpec(specialOffer.aSpecialOfferID) is not { } spec || specialOffer.aDeal is not { } deal) return;
        // The last digit of the id decides the colour: 1205 ends in 5 and is violet, 1202 ends in
        // 2 and is coral.
        var isHigh = spec.aSpecialOffersID % 10 >= cFirstHigh;
        vCard.Fill(Words.Of(spec.aTitleTextKey), isHigh ? "violet" : "coral", deal, deal.Gives, OnClickBuyButton, Words.Of(spec.aSubTextKey));
        Count(specialOffer.aEndDate);
    }

    protected override void Remove() => GameUserData.main.aShopData.aShopSpecialOffersData?.Remove(_specialOffer!.aSpecialOfferID);

    public override void OnClickBuyButton()
    {
        if (_specialOffer is not { aDeal: { } deal } offer || HttpClient.main is not { } server) return;
        Buy(deal, offer.aPayload, receipt => server.RequestBuyShopSpecialOffer(offer.aSpecialOfferID, receipt));
    }
}
