/*
 * Decides on which part of the shop the page opens. Adjust bends a wish for coins or gems towards
 * a better offer, Choose picks a target from the state of the shop and the purse, and Section
 * turns either result into a place in the column. The order of the checks is the order of
 * priority, so moving one changes what players see first.
 */
namespace TeeSurge;

/// <summary>Where the shop opens: what the caller wants, or what matters most today.</summary>
public static class ShopOpening
{
    /// <summary>
    /// Shared by both closing checks in Choose, so that tour offers and other offers count as
    /// urgent by the same measure.
    /// </summary>
    const double cClosesSoon = 5;

    /// <summary>Who needs coins or gems finds the better deal first.</summary>
    public static EMainMenuEnableType Adjust(EMainMenuEnableType wish, ShopData shop) => wish switch
    {
        EMainMenuEnableType.EShopMenuCoins when shop.aShopSPData?.CanBuyCoinPackage() == true => EMainMenuEnableType.EShopSP,
        EMainMenuEnableType.EShopMenuCoins when shop.aShopSpecialGoldData?.IsThereGoldPackage() == true => EMainMenuEnableType.EShopOfferGold,
        EMainMenuEnableType.EShopMenuGems when shop.aShopSpecialOffersData?.IsThereChampsOpenPackage() == true => EMainMenuEnableType.EShopOfferFirst,
        EMainMenuEnableType.EShopMenuGems when shop.aShopSpecialOffersTourLowData?.IsThereLowTourPackage() == true || shop.aShopSpecialOffersTourData?.IsThereLowTourPackage() == true => EMainMenuEnableType.EShopOfferTour,
        _ => wish,
    };

    /// <param name="fee">Of the highest tour; 0 if there is none.</param>
    /// <param name="hasEventBall">A season's balls are on sale, and weren't looked at today.</param>
    public static EMainMenuEnableType Choose(ShopData shop, long coins, int fee, bool hasEventBall)
    {
        // Missing shop data gives null, and null > 0 is false, so the choice simply moves on to
        // the next check.
        if (shop.aShopSpecialPackageData?.GetCount() > 0) return EMainMenuEnableType.EStartPackage;
        if (hasEventBall) return EMainMenuEnableType.EEventBall;
        if (shop.aShopSpecialOffersTourData?.IsThereClosingProduct(cClosesSoon) == true) return EMainMenuEnableType.EShopOfferTour;
        if (shop.aShopSpecialOffersData?.IsThereClosingProduct(cClosesSoon) == true) return EMainMenuEnableType.EShopOfferLast;
        // A fee of 0 means no tour to pay for, so it settles here, before coins are compared with
        // it.
        if (shop.aShopSPData?.IsThereFree() == true || fee == 0 || shop.aShopSPData?.IsThereFreeGem() == true) return EMainMenuEnableType.EShopSP;
        // With 800 coins and a fee of 1000 a special gold offer wins if there is one; with 1000
        // coins or more the specials do.
        return coins < fee && shop.aShopSpecialGoldData?.GetSpecialGold(true) != null ? EMainMenuEnableType.EShopOfferGold : EMainMenuEnableType.EShopSP;
    }

    /// <summary>
    /// The three EShopOffer types share one section, and EShopSP reaches its own through the
    /// default, like every type not named.
    /// </summary>
    public static eShopPos Section(EMainMenuEnableType type) => type switch
    {
        EMainMenuEnableType.EShopMenuGems => eShopPos.Gem, EMainMenuEnableType.EShopMenuCoins => eShopPos.Coin, EMainMenuEnableType.EShopBall => eShopPos.Ball,
        EMainMenuEnableType.EPass1 or EMainMenuEnableType.EPass2 => eShopPos.Pass, EMainMenuEnableType.ESurgePass => eShopPos.SurgePass, EMainMenuEnableType.EPrimiumTraining => eShopPos.PremiumTraining,
        EMainMenuEnableType.EShopOffer or EMainMenuEnableType.EShopOfferFirst or EMainMenuEnableType.EShopOfferLast => eShopPos.Offer, EMainMenuEnableType.EShopOfferTour => eShopPos.OfferTour,
        EMainMenuEnableType.EShopOfferGold => eShopPos.OfferGold, EMainMenuEnableType.EShopOfferHot => eShopPos.OfferHot, EMainMenuEnableType.EStartPackage => eShopPos.StartPackage,
        EMainMenuEnableType.EShotGuide => eShopPos.ShotGuide, EMainMenuEnableType.EEventBall => eShopPos.EventBall, _ => eShopPos.SP,
    };
}
