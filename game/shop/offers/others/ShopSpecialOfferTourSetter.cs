/*
 * Fills two cards for a tour offer: the upper one from the offer's deal and golf bag, the lower
 * one from the small package passed in. Init checks the offer first and leaves both cards
 * untouched when it doesn't fit. The Sample methods feed Init from the spec tables and sample user
 * data.
 */
namespace TeeSurge;

/// <summary>Another look of tour offers: what is sure to be in the bag, and the small package below.</summary>
public sealed class ShopSpecialOfferTourSetter : Component
{
    const int cFirstTour = 4, cLastTour = 10;
    const int cType = 3, cWithBalls = 5, cWithTotals = 7;

    public OfferCard vTour = null!, vTourLow = null!;
    public BagInside vInside = null!;

    /// <param name="specialOfferLow">The small package of the same tour.</param>
    public void Init(GolfBoxSpec boxSpec, ShopSpecialOffersSpec offerSpec, ShopDataSpecialOffer? specialOfferLow)
    {
        if (offerSpec.aType != cType || offerSpec.aTypeCheck is < cFirstTour or > cLastTour || Deal.Of(DealKind.Offer, offerSpec.aSpecialOffersID) is not { } deal) return;
        // Checks 4 and 6 list the bag's guaranteed clubs, 5 and 7 to 10 its guaranteed balls;
        // guaranteed items of another kind don't reach the card.
        var kind = offerSpec.aTypeCheck is cWithBalls or >= cWithTotals ? REWARD_TYPE.GOLFBALL : REWARD_TYPE.GOLFCLUB;
        List<RewardData> goods = [.. deal.Gives, .. boxSpec.aGuaranteedItems.Where(item => item.aType == kind).Select(item => new RewardData(item.aType, item.aCode, item.aCount))];
        vTour.Fill(Words.Of(offerSpec.aTitleTextKey), "violet", deal, goods, null);
        vInside.Show(boxSpec.aID, true);
        foreach (var card in (OfferCard[])[vTour, vTourLow]) card.vTime.Node.Parent.Show(false);
        vTourLow.Node.Active = specialOfferLow?.aDeal != null;
        if (specialOfferLow?.aDeal is not { } low || ShopSpecialOffersSpecTable.get.GetSpec(low.Id) is not { } spec) return;
        // A small package that is inactive or done still has its card, but filled as asleep.
        var isAsleep = specialOfferLow.aActive == 0 || specialOfferLow.aState == (int)eSHOP_OFFER_STATE.DONE;
        vTourLow.Fill(Words.Of("Offer_Tour_Small"), "sky", low, low.Gives, () => { }, Words.Of(spec.aTitleTextKey + "_SubTitle"), isAsleep);
    }

    public void Sample() => Sample(3006);

    internal void Sample(int pOffer)
    {
        OfferSamples.Fill();
        var offer = ShopSpecialOffersSpecTable.get.GetSpec(pOffer)!;
        Init(GolfBoxSpecTable.get.GetSpec(offer.aGolfBagMin)!, offer, GameUserData.main.aShopData.aShopSpecialOffersTourLowData!.aSpecialOffers[0]);
    }
}
