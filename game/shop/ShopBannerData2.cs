/*
 * Reduces the different kinds of shop offers to one record of type, id, date and price, so that
 * banners can be sorted together. Each Create overload reads its kind's spec or term; a missing
 * one leads to defaults instead of an exception. Sorting uses the date first and the price only
 * for equal dates.
 */
namespace TeeSurge;

/// <summary>What a banner of the shop needs to know about its offer.</summary>
public partial class ShopBannerData2 : IComparable<ShopBannerData2>
{
    public enum eOfferType
    {
        None, SpecialOfferEvent, SpecialOfferRound, SpecialOfferTour, SpecialOfferGold, SpecialOfferGoldOffer, SpecialOfferHot, Pass, SurgePass,
        SpecialOfferLimited, SpecialOfferDailyReward,
    }

    public eOfferType vOfferType;
    public int vOfferId;
    public DateTime vOfferDate;
    public double vOfferPrice;

    public static ShopBannerData2 Create(ShopDataSpecialOffer pOffer)
    {
        // The spec may be missing; the type then falls to None and the price to 0. The type
        // numbers are those of the spec table, not of the enum: 10 becomes
        // SpecialOfferDailyReward.
        var spec = ShopSpecialOffersSpecTable.get.GetSpec(pOffer.aSpecialOfferID);
        return new()
        {
            vOfferType = spec?.aType switch
            {
                1 => eOfferType.SpecialOfferEvent, 2 => eOfferType.SpecialOfferRound, 3 => eOfferType.SpecialOfferTour, 10 => eOfferType.SpecialOfferDailyReward, _ => eOfferType.None,
            },
            vOfferId = pOffer.aSpecialOfferID, vOfferDate = pOffer.aOfferDate, vOfferPrice = spec?.aPriceTier ?? 0,
        };
    }

    /// <summary>
    /// The price here is aGetPrice, while the other priced offers use aPriceTier.
    /// </summary>
    public static ShopBannerData2 Create(ShopDataSpecialGold pGold) => new()
    {
        vOfferType = eOfferType.SpecialOfferGold, vOfferId = pGold.aSpecialGoldId, vOfferDate = pGold.aOfferDate, vOfferPrice = ShopDataSpecialGoldData.GetSpec(pGold.aSpecialGoldId)?.aGetPrice ?? 0,
    };

    public static ShopBannerData2 Create(ShopDataSpecialGoldOffer pGold) => new()
    {
        vOfferType = eOfferType.SpecialOfferGoldOffer, vOfferId = pGold.aSpecialGoldId, vOfferDate = pGold.aOfferDate, vOfferPrice = ShopDataSpecialGoldOfferData.GetSpec(pGold.aSpecialGoldId)?.aPriceTier ?? 0,
    };

    /// <summary>
    /// The date is the end of the term, and the price stays 0. An unknown term gives the default
    /// date, the earliest there is, which sorts before real dates.
    /// </summary>
    public static ShopBannerData2 Create(ShopDataSpecialLimited pOffer) =>
        new() { vOfferType = eOfferType.SpecialOfferLimited, vOfferId = pOffer.aTermUid, vOfferDate = ShopUtil.GetLimitedTimeOfferTerm(pOffer.aTermUid)?.aEndDate ?? default };

    /// <summary>Older before newer, then cheaper before dearer.</summary>
    public int CompareTo(ShopBannerData2? pOther) => pOther == null ? 1 : (vOfferDate, vOfferPrice).CompareTo((pOther.vOfferDate, pOther.vOfferPrice));
}
