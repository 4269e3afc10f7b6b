/*
 * Sells what may cost real money and turns store products into goods. Handlers look up a Deal and
 * give it to Buy with the receipt from the request, then add what their reply needs. Deliver works
 * from the product and payload instead: it finds the deal again, marks the matching offer, slot or
 * term as bought, and grants the goods. It returns false for products it doesn't handle. Marking
 * is done only if the entry still exists, so goods are given even when the offer has gone
 * meanwhile.
 */
namespace TeeSurge.Server;

/// <summary>What is paid in the store.</summary>
public sealed partial class Shop
{
    const int Safe = 1;

    void RegisterStore()
    {
        On<HttpPacketBuyShopGolfBag>((me, packet) => Show(packet, me, Buy(me, Deal.Of(DealKind.Bag, packet.vShopBoxId), packet.vPurchase)));
        On<HttpPacketBuyShopCash>((me, packet) =>
        {
            Buy(me, Deal.Of(DealKind.Gems, packet.vShopCashId), packet.vPurchase);
            packet.vGems = me.Info.aGems;
        });
        On<HttpPacketBuyShopSPCash>((me, packet) =>
        {
            // What is paid stays paid, also when the day has changed meanwhile.
            var deal = Row(Deal.Of(DealKind.Daily, packet.vSpId));
            // A money deal skips Slot with its checks of day and lock, and Deliver marks the slot.
            // A deal for gems has to pass Slot, which marks it there.
            Buy(me, deal.IsForMoney ? deal : Slot(me, packet.vSpId), packet.vPurchase);
            packet.vGems = me.Info.aGems;
        });
        On<HttpPacketBuyLimitedTimeOffer>((me, packet) => Fill(packet, me, Buy(me, Deal.Of(DealKind.Limited, packet.vGoodsUid), packet.vPurchase)));
        On<HttpPacketBuyShopSpecialOffer>((me, packet) =>
        {
            Fill(packet, me, Buy(me, Deal.Of(DealKind.Offer, packet.vOfferId), packet.vPurchase));
            packet.vShopSpecialOfferId = packet.vOfferId;
            // The package's aTypeCheck is the key under which its daily reward is kept, the same
            // one that Deliver passes to Begin; without a match the reply carries null.
            if (ShopSpecialOffersSpecTable.get.GetSpec(packet.vOfferId) is { aType: PackageType } row) packet.vUserDailyReward = me.Packages.Find(package => package.aAssetId == row.aTypeCheck);
        });
        On<HttpPacketBuyShopSpecialHot>((me, packet) =>
        {
            Fill(packet, me, Buy(me, Deal.Of(DealKind.Hot, packet.vOfferId), packet.vPurchase));
            packet.vHotOfferId = packet.vOfferId;
        });
        On<HttpPacketBuyShopSpecialGoldOffer>((me, packet) =>
        {
            Fill(packet, me, Buy(me, Deal.Of(DealKind.CoinOffer, packet.vOfferId), packet.vPurchase));
            packet.vShopSpecialGoldId = packet.vOfferId;
        });
        On<HttpPacketBuyShopCashPackage>((me, packet) =>
        {
            Fill(packet, me, Buy(me, Deal.Of(DealKind.Package, packet.vPackageId), packet.vPurchase));
            packet.vCashPackageId = packet.vPackageId;
        });
        On<HttpPacketEffectuatePurchase>((me, packet) =>
        {
            var deal = World.Receipts.DeliverLate(me, packet.vPurchase);
            (packet.vProductId, packet.vPrice, packet.vTransactionId, packet.vPayId) = (deal.Product, deal.Dollars, packet.vPurchase.vTransactionId, packet.vPurchase.vPayId);
        });
    }

    public override bool Deliver(Player me, string product, string payload, Grants.Given given)
    {
        if (Deal.OfProduct(product, payload) is not { } deal) return false;
        switch (deal.Kind)
        {
            // Returning from this case skips the grant at the end, which would credit the gems a
            // second time. When given.Late is set, the gems take the common way through
            // Grants.Give.
            case DealKind.Gems when given.Late == null:
                // Bought gems are spent last.
                me.Info.aGems!.aPayGems += deal.Gives[0].aCount;
                return true;
            // It belongs to the season pass.
            case DealKind.Package when deal.Id == Safe: return false;
            case DealKind.Gems or DealKind.Bag or DealKind.CoinOffer or DealKind.Package: break;
            case DealKind.Limited:
                // The payload begins with the term's id; the comma keeps term 1 from matching a
                // payload that begins with "12,". The count is what hides the offer once its limit
                // is reached.
                if (me.Shop.Limited.Find(term => payload.StartsWith(term.aTermUid + ",", StringComparison.Ordinal)) is { } bought) bought.aPayCount++;
                break;
            case DealKind.Daily:
                // The slot may be missing after a change of day; the goods are still given below.
                if (me.Shop.Slots.Find(slot => slot.aID == deal.Id) is { } slot) slot.aBuyCount = 1;
                break;
            case DealKind.Offer:
                if (me.Shop.Offers.Find(offer => offer.aSpecialOfferID == deal.Id) is { } offer)
                {
                    offer.aState = (int)eSHOP_OFFER_STATE.DONE;
                    // The offer fixed its bag when it was made: for an event offer at tour 3 that
                    // is the row's lowest bag plus 200, capped at its highest. Using the stored id
                    // gives the bag of that time, not of the tour reached since.
                    deal = deal.WithBag(offer.aGolfBagID);
                }
                // This stands outside the check above, so the daily rewards begin even if the
                // offer is no longer in the list.
                if (ShopSpecialOffersSpecTable.get.GetSpec(deal.Id) is { aType: PackageType } row) World.Area<Gifts>().Begin(me, row.aTypeCheck, given);
                break;
            case DealKind.Hot:
                if (me.Shop.Hot.Find(hot => hot.aHotOfferId == deal.Id) is { } hot)
                {
                    // DONE takes the club sale out of what Offers shows.
                    hot.aState = (int)eSHOP_OFFER_STATE.DONE;
                    deal = deal.WithBag(hot.aGolfBagID);
                }
                break;
            default: return false;
        }
        // The grant has to follow the switch, since two cases replace deal with one that holds the
        // stored bag.
        Grants.Give(me, given, deal.Gives);
        return true;
    }
}
