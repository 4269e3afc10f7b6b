/*
 * Sells training places by the month and lets a golfer keep a club he has on loan. The handlers
 * pass the receipt and a product to World.Receipts and then answer from the player's state.
 * Deliver hands over what a product holds, and afterwards either lengthens the places or ends the
 * loan.
 */
namespace TeeSurge.Server;

/// <summary>Places for training, and rented clubs that are bought.</summary>
public sealed partial class Clubs
{
    const string TrainingPlace = "training_slot", Premium = "premium_training", PremiumPlus = "premium_training_plus";

    void RegisterStore()
    {
        On<HttpPacketBuyTrainingSlot>((me, packet) => (packet.vBuyTrainingSlot, packet.vGems) = BuyPlace(me, packet.vPurchase, TrainingPlace));
        On<HttpPacketBuyTrainingPremiumSlot>((me, packet) => (packet.buyTrainingSlot, packet.gems) = BuyPlace(me, packet.vPurchase, Premium));
        On<HttpPacketBuyTrainingAdvancedPremiumSlot>((me, packet) => (packet.buyTrainingSlot, packet.gems) = BuyPlace(me, packet.vPurchase, PremiumPlus));
        On<HttpPacketBuyRentClub>((me, packet) =>
        {
            // The club is recognised by the first item of the deal, so a rental deal must list it
            // first. A club without a deal is refused before the receipt is looked at.
            var deal = Deal.All(DealKind.Rental).FirstOrDefault(deal => deal.Gives[0].aCode == packet.vClubCode) ?? throw new GameError(ERRCODE.ERRCODE_INVALID_GOLFCLUB);
            Fill(packet, me, World.Receipts.Deliver(me, packet.vPurchase, deal.Product));
            packet.vCode = packet.vClubCode;
        });
    }

    (BuyTrainingSlot, UserInfo.Gems?) BuyPlace(Player me, PurchaseResultInfo receipt, string product)
    {
        World.Receipts.Deliver(me, receipt, product);
        return (me.TrainingSlots, me.Info.aGems);
    }

    public override bool Deliver(Player me, string product, string payload, Grants.Given given)
    {
        // False tells the caller that the product is not one of these two kinds; nothing has
        // changed then.
        if (Deal.OfProduct(product, payload) is not { Kind: DealKind.Training or DealKind.Rental } deal) return false;
        Grants.Give(me, given, deal.Gives);
        if (deal.Kind == DealKind.Training) Lengthen(me.TrainingSlots, product);
        else EndRental(me, deal.Gives[0].aCode);
        return true;
    }

    /// <summary>Each purchase adds a month; the premium ones are for the third place.</summary>
    void Lengthen(BuyTrainingSlot places, string product)
    {
        // Adds to time that still runs, and otherwise counts from now: with ten days left, the new
        // end is ten days plus cTrainingPlaceDays away.
        DateTime Longer(DateTime end) => (end > Now ? end : Now).AddDays(Waits.cTrainingPlaceDays);
        // The plain product lengthens endDate, Premium endDate2, and PremiumPlus fails neither
        // test and lengthens both.
        if (product != Premium) places.endDate = Longer(places.endDate);
        if (product != TrainingPlace) places.endDate2 = Longer(places.endDate2);
    }
}
