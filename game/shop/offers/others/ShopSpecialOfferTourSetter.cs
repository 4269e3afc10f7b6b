namespace TeeSurge;

/// <summary>Another look of tour offers: what is sure to be in the bag, and the small package below.</summary>
public sealed class ShopSpecialOfferTourSetter : Component
{
    const int cFirstTour = 4, cLastTour = 10;
    const int cType = 3, cWithBalls = 5, cWithTotals = 7;

    public OfferCard vTour = null!, vTourLow = null!;

    /// <param name="specialOfferLow">The small package of the same tour.</param>
    public void Init(GolfBoxSpec boxSpec, ShopSpecialOffersSpec offerSpec, ShopDataSpecialOffer? specialOfferLow)
    {
        if (offerSpec.aType != cType || offerSpec.aTypeCheck is < cFirstTour or > cLastTour || Deal.Of(DealKind.Offer, offerSpec.aSpecialOffersID) is not { } deal) return;
        var cards = boxSpec.aTotalCardCount + boxSpec.aGuaranteedItems.Where(item => item.aType is REWARD_TYPE.GOLFCLUB or REWARD_TYPE.EPIC_GUARANTEE).Sum(item => item.aCount);
        var kind = offerSpec.aTypeCheck is cWithBalls or >= cWithTotals ? REWARD_TYPE.GOLFBALL : REWARD_TYPE.GOLFCLUB;
        List<RewardData> goods = [.. deal.Gives, .. boxSpec.aGuaranteedItems.Where(item => item.aType == kind).Select(item => new RewardData(item.aType, item.aCode, item.aCount))];
        vTour.Fill(Words.Of(offerSpec.aTitleTextKey), "violet", deal, goods, null, Words.Of("Offer_SpecialHot_Inside", cards, Words.Of(boxSpec.aCoinMin > 0 ? boxSpec.aCoinMin : boxSpec.aJamMin)));
        foreach (var card in (OfferCard[])[vTour, vTourLow]) card.vTime.Node.Parent.Show(false);
        vTourLow.Node.Active = specialOfferLow?.aDeal != null;
        if (specialOfferLow?.aDeal is { } low) vTourLow.Fill(Words.Of("Offer_Tour_Small"), "sky", low, low.Gives, () => { }, isAsleep: specialOfferLow.aActive == 0 || specialOfferLow.aState == (int)eSHOP_OFFER_STATE.DONE);
    }

    public void Sample()
    {
        OfferSamples.Fill();
        var offer = ShopSpecialOffersSpecTable.get.GetSpec(3006)!;
        Init(GolfBoxSpecTable.get.GetSpec(offer.aGolfBagMin)!, offer, GameUserData.main.aShopData.aShopSpecialOffersTourLowData!.aSpecialOffers[0]);
    }
}
