/*
 * Registers the handlers for purchases that come with a store receipt, and delivers those whose
 * delivery was missed. A handler typically finds its spec row, lets Take hand the receipt and the
 * product's store ID to World.Receipts, and only then grants the goods and fills the packet. Some
 * goods have rows without a price tier, which are paid in gems instead. Effectuate starts from the
 * receipt alone: it reads the product from the purchase token and searches the tables for what to
 * give. A product sold by a handler here therefore needs a matching branch there.
 */
namespace TeeSurge.Server;

/// <summary>What is paid in the store.</summary>
public sealed partial class Shop
{
    const int TrainingDays = 30;
    /// <summary>
    /// The first is a prefix that is followed by the club code, so club 12 is sold as rent_club_12,
    /// and Effectuate parses the number back out. The others are whole product IDs and are compared
    /// as such, so it does no harm that one begins with another. Both the purchase and the later
    /// delivery rely on these strings.
    /// </summary>
    const string RentedClub = "rent_club_", Training = "training_slot", Premium = "premium_training", PremiumPlus = "premium_training_plus";

    void RegisterStore()
    {
        On<HttpPacketBuyShopGolfBag>((me, packet) =>
        {
            var row = Row(ShopGolfBagSpecTable.get.GetSpec(packet.vShopBoxId));
            // The price tier decides how the bag is paid: above 0 with a store receipt, otherwise
            // with gems, where Receipts.None gets the purchase before any gems are taken.
            if (row.aPriceTier > 0) Take(me, packet.vPurchase, row.GetStoreID());
            else
            {
                Receipts.None(packet.vPurchase);
                me.PayGems(row.aGetPrice);
            }
            Fill(packet, me, Grants.Open(me, row.aItemBoxID));
            packet.vFinalAfterReward!.aGems = me.Info.aGems;
        });
        On<HttpPacketBuyShopCash>((me, packet) =>
        {
            var row = Row(ShopCashSpecTable.get.GetSpec(packet.vShopCashId));
            Take(me, packet.vPurchase, row.GetStoreID());
            // Bought gems are added straight to aPayGems and do not pass through Grants, so there
            // is no reward list or final state to fill, only the balance.
            me.Info.aGems!.aPayGems += row.aGetCash;
            packet.vGems = me.Info.aGems;
        });
        On<HttpPacketBuyShopSPCash>((me, packet) =>
        {
            var row = Slot(me, packet.vSpId);
            if (row.aPriceTier > 0) Take(me, packet.vPurchase, row.GetStoreID());
            else
            {
                Receipts.None(packet.vPurchase);
                me.PayGems(row.aPrice);
            }
            Grants.Give(me, Reward(row.aItemType, row.aItemCode, row.aItemCount));
            packet.vGems = me.Info.aGems;
        });
        On<HttpPacketBuyLimitedTimeOffer>((me, packet) =>
        {
            var row = Row(ShopLimitedTimeOfferGoodsSpecTable.get.GetSpec(packet.vGoodsUid));
            Take(me, packet.vPurchase, row.GetStoreID());
            // All three rewards go into one Give call, so the packet is filled from a single
            // result that covers them together.
            Fill(packet, me, Grants.Give(me, Reward(row.aItemType1, row.aItemCode1, row.aItemCount1), Reward(row.aItemType2, row.aItemCode2, row.aItemCount2), Reward(row.aItemType3, row.aItemCode3, row.aItemCount3)));
        });
        On<HttpPacketBuyShopSpecialOffer>((me, packet) =>
        {
            var row = Row(ShopSpecialOffersSpecTable.get.GetSpec(packet.vOfferId));
            // Refuses an offer that is not in the player's list or is already DONE. This comes
            // before Take, so the receipt of a refused offer is not handed on.
            if (me.Shop.Offers.Find(offer => offer.aSpecialOfferID == row.aSpecialOffersID) is not { aState: not (int)eSHOP_OFFER_STATE.DONE } offer) throw new GameError(ERRCODE.INVALID_SLOT);
            Take(me, packet.vPurchase, row.GetStoreID());
            // Closed only after Take has returned. If Take throws, the offer keeps its state and
            // can still be bought.
            offer.aState = (int)eSHOP_OFFER_STATE.DONE;
            Fill(packet, me, Grants.Give(me, Reward(row.aItemType1, row.aItemId1, row.aItemCount1), Reward(row.aItemType2, row.aItemId2, row.aItemCount2),
                Reward(row.aItemType3, row.aItemId3, row.aItemCount3), Reward(row.aItemType4, row.aItemId4, row.aItemCount4)));
            packet.vShopSpecialOfferId = row.aSpecialOffersID;
            // Only offers of PackageType also start a daily gift, chosen by aTypeCheck. For other
            // types vUserDailyReward is left as it was.
            if (row.aType == PackageType) packet.vUserDailyReward = Gifts.Begin(me, row.aTypeCheck);
        });
        On<HttpPacketBuyShopSpecialHot>((me, packet) =>
        {
            var row = Row(ShopSpecialHotSpecTable.get.GetSpec(packet.vOfferId));
            if (me.Shop.Hot.Find(hot => hot.aHotOfferId == row.aHotOfferId) is not { aState: not (int)eSHOP_OFFER_STATE.DONE } offer) throw new GameError(ERRCODE.INVALID_SLOT);
            Take(me, packet.vPurchase, row.GetStoreID());
            offer.aState = (int)eSHOP_OFFER_STATE.DONE;
            Fill(packet, me, Grants.Open(me, row.aGolfBagId));
            packet.vHotOfferId = row.aHotOfferId;
        });
        On<HttpPacketBuyShopSpecialGoldOffer>((me, packet) =>
        {
            var row = Row(ShopSpecialGoldOfferSpecTable.get.GetSpec(packet.vOfferId));
            Take(me, packet.vPurchase, row.GetStoreID());
            // Two rewards in one grant: the gold amount of the row as coins, and the item that
            // comes with it.
            Fill(packet, me, Grants.Give(me, new RewardData(REWARD_TYPE.COIN, 0, row.aGetGold), Reward(row.aItemType, row.aItemID, row.aItemCount)));
            packet.vShopSpecialGoldId = row.aSpecialGoldID;
        });
        On<HttpPacketBuyShopCashPackage>((me, packet) =>
        {
            var row = Row(CashPackageSpecTable.get.GetSpec(packet.vPackageId));
            Take(me, packet.vPurchase, row.GetStoreID());
            Fill(packet, me, Grants.Give(me, Reward(row.aItemType1, row.aItemCode1, row.aItemCount1)));
            packet.vCashPackageId = row.aID;
        });
        // The right side is evaluated from left to right, so the receipt is taken and the slot
        // lengthened before the gems are read. The same holds for the two premium handlers below.
        On<HttpPacketBuyTrainingSlot>((me, packet) => (packet.vBuyTrainingSlot, packet.vGems) = (TrainingSlots(me, packet.vPurchase, Training), me.Info.aGems));
        On<HttpPacketBuyTrainingPremiumSlot>((me, packet) => (packet.buyTrainingSlot, packet.gems) = (TrainingSlots(me, packet.vPurchase, Premium), me.Info.aGems));
        On<HttpPacketBuyTrainingAdvancedPremiumSlot>((me, packet) => (packet.buyTrainingSlot, packet.gems) = (TrainingSlots(me, packet.vPurchase, PremiumPlus), me.Info.aGems));
        On<HttpPacketBuyRentClub>((me, packet) =>
        {
            // Remove is the check and the change in one: it returns false when the club is not
            // among the rented ones, and a club that was bought is no longer listed as rented.
            if (!me.Rented.aClubDic.Remove(packet.vClubCode)) throw new GameError(ERRCODE.ERRCODE_INVALID_GOLFCLUB);
            Take(me, packet.vPurchase, RentedClub + packet.vClubCode);
            Fill(packet, me, Grants.Give(me, new RewardData(REWARD_TYPE.GOLFCLUB, packet.vClubCode, 1)));
        });
        On<HttpPacketEffectuatePurchase>(Effectuate);
    }

    void Take(Player me, PurchaseManager.PurchaseResultInfo receipt, string product)
    {
        // HasPaid is set only if this call returns. An exception from it reaches the handler,
        // which then grants nothing.
        World.Receipts.Take(me, receipt, product);
        me.Shop.HasPaid = true;
    }

    BuyTrainingSlot TrainingSlots(Player me, PurchaseManager.PurchaseResultInfo receipt, string product)
    {
        // The receipt goes first, so time is added only for a purchase that Take let through.
        // Effectuate calls Lengthen directly, because it has already taken its receipt.
        Take(me, receipt, product);
        return Lengthen(me, product);
    }

    /// <summary>Each purchase adds a month; the premium ones are for the third slot.</summary>
    BuyTrainingSlot Lengthen(Player me, string product)
    {
        // Time left over is kept: a slot that ends in 10 days will end in 40, while one that has
        // lapsed runs 30 days from now and not from its old end.
        DateTime Longer(DateTime end) => (end > Now ? end : Now).AddDays(TrainingDays);
        // Read the two conditions together: Training moves only endDate, Premium only endDate2,
        // and PremiumPlus fails neither test and moves both.
        if (product != Premium) me.TrainingSlots.endDate = Longer(me.TrainingSlots.endDate);
        if (product != Training) me.TrainingSlots.endDate2 = Longer(me.TrainingSlots.endDate2);
        return me.TrainingSlots;
    }

    /// <summary>Delivers a purchase whose delivery the game never saw.</summary>
    void Effectuate(Player me, HttpPacketEffectuatePurchase packet)
    {
        var receipt = packet.vPurchase;
        // The product is the part of the token before the first colon, so "training_slot:abc"
        // gives "training_slot". A token without a colon is used whole.
        var product = receipt.vPurchaseToken?.Split(':')[0] ?? "";
        Take(me, receipt, product);
        // The first table with this store ID wins and the later ones are not searched, so an ID
        // found in two tables is delivered from the earlier one. A branch should give the same
        // goods as the handler for that purchase; whoever changes the rewards in one place has to
        // change them in the other.
        if (ShopCashSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.GetStoreID() == product) is { } cash)
        {
            me.Info.aGems!.aPayGems += cash.aGetCash;
            // In the branches that find a spec row, vPrice gets its price tier. Rented clubs,
            // training slots and passes have no such row here and leave it unset.
            packet.vPrice = cash.aPriceTier;
        }
        else if (CashPackageSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.GetStoreID() == product) is { } package)
        {
            packet.vFinalAfterReward = Grants.Give(me, Reward(package.aItemType1, package.aItemCode1, package.aItemCount1)).Final;
            // A package may belong to a pass as well, so the passes are told too. Their answer is
            // ignored here because the package itself was found; in the last branch, false means
            // that nothing knows the product, and the purchase fails with DBERROR.
            World.Area<Passes>().Effectuate(me, product);
            packet.vPrice = package.aPriceTier;
        }
        else if (ShopSpecialOffersSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.GetStoreID() == product) is { } offer)
        {
            // Gives the same four rewards as the special offer's own handler, but only the final
            // state goes back, as this packet gets no reward list here.
            packet.vFinalAfterReward = Grants.Give(me, Reward(offer.aItemType1, offer.aItemId1, offer.aItemCount1), Reward(offer.aItemType2, offer.aItemId2, offer.aItemCount2),
                Reward(offer.aItemType3, offer.aItemId3, offer.aItemCount3), Reward(offer.aItemType4, offer.aItemId4, offer.aItemCount4)).Final;
            packet.vPrice = offer.aPriceTier;
        }
        else if (ShopSpecialHotSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.GetStoreID() == product) is { } hot)
        {
            packet.vFinalAfterReward = Grants.Open(me, hot.aGolfBagId).Final;
            packet.vPrice = hot.aPriceTier;
        }
        else if (ShopSpecialGoldOfferSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.GetStoreID() == product) is { } gold)
        {
            packet.vFinalAfterReward = Grants.Give(me, new RewardData(REWARD_TYPE.COIN, 0, gold.aGetGold), Reward(gold.aItemType, gold.aItemID, gold.aItemCount)).Final;
            packet.vPrice = gold.aPriceTier;
        }
        else if (ShopLimitedTimeOfferGoodsSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.GetStoreID() == product) is { } limited)
        {
            packet.vFinalAfterReward = Grants.Give(me, Reward(limited.aItemType1, limited.aItemCode1, limited.aItemCount1), Reward(limited.aItemType2, limited.aItemCode2, limited.aItemCount2),
                Reward(limited.aItemType3, limited.aItemCode3, limited.aItemCount3)).Final;
            packet.vPrice = limited.aPriceTier;
        }
        else if (ShopGolfBagSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.aPriceTier > 0 && row.GetStoreID() == product) is { } bag)
        {
            // The search for bags skips rows without a price tier, since those are sold for gems
            // and never through a store receipt.
            packet.vFinalAfterReward = Grants.Open(me, bag.aItemBoxID).Final;
            packet.vPrice = bag.aPriceTier;
        }
        else if (product.StartsWith(RentedClub) && int.TryParse(product[RentedClub.Length..], out var club) && me.Rented.aClubDic.Remove(club))
            packet.vFinalAfterReward = Grants.Give(me, new RewardData(REWARD_TYPE.GOLFCLUB, club, 1)).Final;
        else if (product is Training or Premium or PremiumPlus) Lengthen(me, product);
        else if (!World.Area<Passes>().Effectuate(me, product)) throw new GameError(ERRCODE.DBERROR);
        (packet.vProductId, packet.vTransactionId, packet.vPayId) = (product, receipt.vTransactionId, receipt.vPayId);
    }
}
