using eOfferType = TeeSurge.ShopBannerData2.eOfferType;

namespace TeeSurge;

/// <summary>Which offer the lobby announces. The server marks one as new, until it hears that it was shown.</summary>
public static class ShopPopupNoticeManager2
{
    public readonly record struct OfferPopupNoticData(eOfferType offer_type, int offer_id);

    const int cNew = (int)eSHOP_OFFER_STATE.NOW_OFFER;

    static ShopData Shop => GameUserData.main.aShopData;

    /// <summary>Of the highest tour; it stands as long as it can be bought.</summary>
    public static OfferPopupNoticData? GetOfferPopupTourData() => Shop.GetSpecialOfferTour() is { } offer ? new(eOfferType.SpecialOfferTour, offer.aSpecialOfferID) : null;

    /// <summary>What a new tour brings, or else a package of the day.</summary>
    public static OfferPopupNoticData? GetOfferPopupNoticeData() =>
        Shop.GetSpecialOfferTour() is { aState: (int)eSHOP_OFFER_STATE.NOW_OFFER } ? GetOfferPopupTourData()
        : Shop.GetNewSpecialOffer() is { } offer && ShopSpecialOffersSpecTable.get.GetSpec(offer.aSpecialOfferID) != null ? new(eOfferType.SpecialOfferEvent, offer.aSpecialOfferID) : null;

    /// <summary>The player sees an offer; the next entry to the lobby tells the server.</summary>
    public static void Shown(eOfferType type, int id)
    {
        var mark = type switch
        {
            eOfferType.SpecialOfferEvent => Shop.aShopSpecialOffersData?.GetSpecialOffer(id) is { aState: cNew } offer ? offer.aMark : null,
            eOfferType.SpecialOfferTour => Shop.aShopSpecialOffersTourData?.GetSpecialOffer(id) is { aState: cNew } offer ? offer.aMark : null,
            eOfferType.SpecialOfferHot => Shop.aShopSpecialHotData?.GetSpecialHot(id) is { aState: cNew } hot ? hot.aMark : null,
            eOfferType.SpecialOfferLimited => Shop.aShopSpecialOffersLimitedData?.GetLimitedTimeOffer(id) is { aState: cNew } limited ? limited.aMark : null,
            eOfferType.SpecialOfferDailyReward => GameUserData.main.GetShopDataSpecialOffer() is { aState: cNew } package ? package.aMark : null,
            _ => null,
        };
        if (mark != null) GolfPlayerPref.aAccount?.Set(HttpClient.cShownOffer, mark);
    }

    public static OfferPopupNoticData? GetHotOfferPopupNoticeData() => Shop.GetNewSpecialHot() is { } offer ? new(eOfferType.SpecialOfferHot, offer.aHotOfferId) : null;
    public static OfferPopupNoticData? GetLimitedOfferPopupNoticeData() => Shop.GetNewSpecialLimited() is { } offer ? new(eOfferType.SpecialOfferLimited, offer.aTermUid) : null;
}
