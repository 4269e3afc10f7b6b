namespace TeeSurge;

/// <summary>Looks up what a weekend sells.</summary>
public static class ShopUtil
{
    public static ShopDataSpecialLimtitedTerm? GetLimitedTimeOfferTerm(int term_uid) => GameUserData.main.aShopData.aShopLimitedTimeOffersTermData?.GetLimitedTimeOfferTerm(term_uid);
    public static ShopDataSpecialLimited? GetLimitedTimeOffer(int term_uid) => GameUserData.main.aShopData.aShopSpecialOffersLimitedData?.GetLimitedTimeOffer(term_uid);

    /// <summary>"Bought 1/3"; nothing where there is no limit.</summary>
    public static string Bought(int count, int limit) => limit > 0 ? $"{Words.Of("GoldOffer_ PurchaseCount")} {count}/{limit}" : "";
}
