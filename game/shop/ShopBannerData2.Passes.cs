/*
 * Builds banners for the passes, which have no price set and so keep 0, and which are dated with
 * the moment of creation.
 */
namespace TeeSurge;

public partial class ShopBannerData2
{
    const int cPassA = 3;

    public static ShopBannerData2 InitPass(int pPass) => new() { vOfferType = eOfferType.Pass, vOfferId = pPass, vOfferDate = TimeUtil.UtcNow };
    public static ShopBannerData2 InitSurgePass() => new() { vOfferType = eOfferType.SurgePass, vOfferId = cPassA, vOfferDate = TimeUtil.TimeZoneNow };
}
