using eOfferType = TeeSurge.ShopBannerData2.eOfferType;

namespace TeeSurge;

/// <summary>Which offer the lobby announces. The server marks one as new, in one reply only.</summary>
public static class ShopPopupNoticeManager2
{
    public readonly record struct OfferPopupNoticData(eOfferType offer_type, int offer_id);

    static ShopData Shop => GameUserData.main.aShopData;

    public static bool aHasNews => (GetHotOfferPopupNoticeData() ?? GetLimitedOfferPopupNoticeData() ?? GetOfferPopupNoticeData()) != null;

    /// <summary>Of the highest tour; it stands as long as it can be bought.</summary>
    public static OfferPopupNoticData? GetOfferPopupTourData() => Shop.GetSpecialOfferTour() is { } offer ? new(eOfferType.SpecialOfferTour, offer.aSpecialOfferID) : null;

    /// <summary>What a new tour brings, or else a package of the day.</summary>
    public static OfferPopupNoticData? GetOfferPopupNoticeData() =>
        Shop.GetSpecialOfferTour() is { aState: (int)eSHOP_OFFER_STATE.NOW_OFFER } ? GetOfferPopupTourData()
        : Shop.GetNewSpecialOffer() is { } offer && ShopSpecialOffersSpecTable.get.GetSpec(offer.aSpecialOfferID) != null ? new(eOfferType.SpecialOfferEvent, offer.aSpecialOfferID) : null;

    public static OfferPopupNoticData? GetHotOfferPopupNoticeData() => Shop.GetNewSpecialHot() is { } offer ? new(eOfferType.SpecialOfferHot, offer.aHotOfferId) : null;
    public static OfferPopupNoticData? GetLimitedOfferPopupNoticeData() => Shop.GetNewSpecialLimited() is { } offer ? new(eOfferType.SpecialOfferLimited, offer.aTermUid) : null;
}
