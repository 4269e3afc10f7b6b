/*
 * Holds the shop's offers in one ShopData object that lives as long as the session object, and
 * replaces its groups when a reply arrives. SetShopData takes a whole reply, while
 * SetShopClubCardData touches the cards alone. Readers should go through aShopData each time,
 * because a group they keep is no longer the current one after an update.
 */
namespace TeeSurge;

public sealed partial class GameUserData
{
    const int cStartPackageOffer = 1101;

    public ShopData aShopData { get; } = ShopData.Empty();
    public ShopNoticeManager shopNoticeManager { get; } = new();

    /// <summary>Takes over a reply's groups. Of the absent ones the cards and the daily slots stay, the others are sold out.</summary>
    public void SetShopData(ShopData pData)
    {
        var shop = aShopData;
        // For these two groups null means no news, so what is known stays.
        shop.aShopClubCardData = pData.aShopClubCardData ?? shop.aShopClubCardData;
        shop.aShopSPData = pData.aShopSPData ?? shop.aShopSPData;

        // From here on null means that nothing is on sale: a new group replaces the old one, so
        // ended offers do not linger.
        shop.aShopSpecialGoldData = pData.aShopSpecialGoldData ?? new();
        shop.aShopSpecialGoldOfferData = pData.aShopSpecialGoldOfferData ?? new();
        shop.aShopSpecialPackageData = pData.aShopSpecialPackageData ?? new();
        shop.aShopLimitedTimeOffersTermData = pData.aShopLimitedTimeOffersTermData ?? new();
        shop.aShopSpecialHotData = pData.aShopSpecialHotData ?? new();
        shop.aShopSpecialOffersLimitedData = pData.aShopSpecialOffersLimitedData ?? new();
        (shop.aShopSpecialOffersData = pData.aShopSpecialOffersData ?? new()).Sort();
        (shop.aShopSpecialOffersTourData = pData.aShopSpecialOffersTourData ?? new()).Sort();
        (shop.aShopSpecialOffersTourLowData = pData.aShopSpecialOffersTourLowData ?? new()).Sort();
    }

    public void SetShopClubCardData(ShopDataClubCardData? pCards) => aShopData.aShopClubCardData = pCards ?? aShopData.aShopClubCardData;
    /// <summary>
    /// Gives null both without the package group and when the group lacks this offer.
    /// </summary>
    public ShopDataSpecialOffer? GetShopDataSpecialOffer() => aShopData.aShopSpecialPackageData?.aSpecialOffers.Find(offer => offer.aSpecialOfferID == cStartPackageOffer);
    public void SetShopNotices(List<ShopNotice> pNotices) => shopNoticeManager.SetShopNotices(pNotices);
}
