/*
 * Fills a card with a hot deal, showing the clubs its bag guarantees as well as the bag, and sells
 * it through the base class. Init keeps the offer that Remove and the buy button need later.
 */
namespace TeeSurge;

/// <summary>A bag with clubs that are sure to be in it, for two hours.</summary>
public sealed class NShopOfferPopupHot : OfferView
{
    const int cThreeClubs = 1, cOneClub = 4;

    ShopDataSpecialHot? _specialHot;

    public void Init(ShopDataSpecialHot specialHot, Action<bool>? refreshShopOffer, bool useOnShop)
    {
        _specialHot = specialHot;
        Open(refreshShopOffer, useOnShop);
        if (specialHot.aDeal is not { } deal) return;
        var box = GolfBoxSpecTable.get.GetSpec(deal.Gives[0].aCode);
        // Guaranteed clubs go before the deal's own goods, so the first item is a club if the bag
        // promises one: two clubs and a bag give club, club, bag. Without a box spec only the
        // deal's goods remain.
        List<RewardData> goods = [.. (box?.aGuaranteedItems ?? []).Where(item => item.aType == REWARD_TYPE.GOLFCLUB).Select(item => new RewardData(item.aType, item.aCode, item.aCount)), .. deal.Gives];
        var (title, note) = (Words.Of(TitleKey(specialHot.aHotType)), ShopGoods.Inside(deal.Gives[0].aCode));
        // The single club gives the card its name, but only if the first item is a known club.
        if (specialHot.aHotType == cOneClub && ShopGoods.Club(goods[0].aCode) is { } club) (title, note) = (club.aClubName, $"{Words.Of("BoxReward_GradeClub", club.GetGradeName())}. {note}");
        vCard.Fill(title, "coral", deal, goods, OnClickBuyButton, note);
        Count(specialHot.aEndDate);
    }

    public static string TitleKey(int hotType) => hotType == cThreeClubs ? "Offer_SpecialHot_Title_01" : "Offer_SpecialHot_Title_02";

    protected override void Remove() => GameUserData.main.aShopData.aShopSpecialHotData?.Remove(_specialHot!.aHotOfferId);

    public override void OnClickBuyButton()
    {
        if (_specialHot is not { aDeal: { } deal } offer || HttpClient.main is not { } server) return;
        Buy(deal, $"{offer.aHotOfferId}", receipt => server.RequestBuyShopSpecialHot(offer.aHotOfferId, receipt));
    }
}
