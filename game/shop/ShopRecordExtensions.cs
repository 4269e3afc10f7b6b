/*
 * Turns the shop's offer data into lists of banners and answers what the player of the current
 * session can buy from the daily slots. Three of the banner lists drop entries whose spec or term
 * can't be found before they call Create. The slot checks combine a slot, its spec and the
 * player's gems or highest tour.
 */
namespace TeeSurge;

/// <summary>What the shop's records tell only together with the player's session.</summary>
public static class ShopRecordExtensions
{
    extension(ShopDataSpecialGoldData pData)
    {
        public List<ShopBannerData2> GetBannerDatas() =>
            [.. pData.aShopSpecialGolds.Where(gold => ShopDataSpecialGoldData.GetSpec(gold.aSpecialGoldId) != null).Select(ShopBannerData2.Create)];
    }

    extension(ShopDataSpecialGoldOfferData pData)
    {
        public List<ShopBannerData2> GetBannerDatas() =>
            [.. pData.aShopSpecialGoldOffers.Where(gold => ShopDataSpecialGoldOfferData.GetSpec(gold.aSpecialGoldId) != null).Select(ShopBannerData2.Create)];
    }

    extension(ShopOffers pData)
    {
        // Converted without a lookup, so each offer in the list becomes one banner, in the same
        // order.
        public List<ShopBannerData2> GetBannerDatas() => pData.aSpecialOffers.ConvertAll(ShopBannerData2.Create);
    }

    extension(ShopDataSpecialOffersLimitedData pData)
    {
        public List<ShopBannerData2> GetBannerDatas() =>
            [.. pData.aShopLimitedTimeOffers.Where(offer => ShopUtil.GetLimitedTimeOfferTerm(offer.aTermUid) != null).Select(ShopBannerData2.Create)];
    }

    extension(ShopDataSPData pData)
    {
        // False when the slot, its spec or the gem payment is missing. Exactly enough gems will
        // do: a price of 60 passes with 60.
        public bool CanBuySPGold() => pData.GetShopSP(ShopDataSPData.cGold) is { aBuyCount: 0, aType: (int)ShopDataSP.eSSPTYPE.COIN } slot
            && ShopDataSPData.Spec(slot) is { aPayType: ShopDataSPData.cPayGems } spec && GameUserData.main.aTotalGems >= spec.aPrice;

        // Only the first coin slot not yet bought is looked at. Here a missing spec counts as
        // buyable, while CanBuySPGold refuses it.
        public bool CanBuyCoinPackage() => pData.aSPs.Find(sp => sp is { aBuyCount: 0, aType: (int)ShopDataSP.eSSPTYPE.COIN }) is { } slot
            && (ShopDataSPData.Spec(slot) is not { } spec || GameUserData.main.aMaxTour >= spec.aUnlockTour);

        /// <summary>Whether the shop button points at something: an open hot deal, a new day, or a gift not taken.</summary>
        public bool NeedShopTooltip() => ShopNewSPTooltip.Choose(GameUserData.main.aShopData, TimeUtil.ServerUtcNow) != ShopNewSPTooltip.eShopTooltipType.None;
    }
}
