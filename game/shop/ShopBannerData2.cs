namespace TeeSurge;

/// <summary>What a banner of the shop needs to know about its offer.</summary>
public partial class ShopBannerData2
{
    public enum eOfferType
    {
        None, SpecialOfferEvent, SpecialOfferRound, SpecialOfferTour, SpecialOfferGold, SpecialOfferGoldOffer, SpecialOfferHot, Pass, SurgePass,
        SpecialOfferLimited, SpecialOfferDailyReward,
    }

    public eOfferType vOfferType;
    public int vOfferId;
    public DateTime vOfferDate;

    public static ShopBannerData2 Create(ShopDataSpecialOffer pOffer) => new()
    {
        vOfferType = pOffer.aType == 3 ? eOfferType.SpecialOfferTour : eOfferType.SpecialOfferEvent, vOfferId = pOffer.aSpecialOfferID, vOfferDate = pOffer.aOfferDate,
    };

    public static ShopBannerData2 Create(ShopDataSpecialGold pGold) =>
        new() { vOfferType = eOfferType.SpecialOfferGold, vOfferId = pGold.aSpecialGoldId, vOfferDate = pGold.aOfferDate };

    public static ShopBannerData2 Create(ShopDataSpecialGoldOffer pGold) =>
        new() { vOfferType = eOfferType.SpecialOfferGoldOffer, vOfferId = pGold.aSpecialGoldId, vOfferDate = pGold.aOfferDate };

    public static ShopBannerData2 Create(ShopDataSpecialLimited pOffer) => new() { vOfferType = eOfferType.SpecialOfferLimited, vOfferId = pOffer.aTermUid };
}
