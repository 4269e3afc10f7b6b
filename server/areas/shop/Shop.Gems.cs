/*
 * Sells club cards, slots of the day, balls, coins and shot guides for the player's gems. A
 * handler finds what is asked for, mostly as a Deal or through Slot, and passes it to Buy, which
 * takes the price and gives the goods; club cards and their renewal pay directly instead. Buy also
 * serves what is sold for money, which it hands to World.Receipts with the receipt. Replies are
 * filled last, so that they carry the balances after the purchase.
 */
namespace TeeSurge.Server;

/// <summary>What is paid in gems.</summary>
public sealed partial class Shop
{
    void RegisterGems()
    {
        On<HttpPacketBuyShopClubCard>((me, packet) =>
        {
            Day(me);
            // Day has just stamped the cards with today's date, so a request that still names
            // yesterday's date is refused even if the same club is offered again.
            if (me.Shop.Cards.Find(card => card.aCode == packet.vCode) is not { aRemainBuyCount: > 0 } card || card.aOfferDate != packet.vOfferDate) throw new GameError(ERRCODE.INVALID_SLOT);
            // Paying comes before the counters, so an exception from PayGems leaves the card's
            // stock as it was.
            me.PayGems(card.aPrice);
            card.aBuyCount++;
            card.aRemainBuyCount--;
            // This must be asked before the grant, after which the club is in the dictionary
            // either way.
            packet.vFirstShowUp = me.Clubs.aClubDic.ContainsKey(card.aCode) ? 0 : 1;
            Grants.Give(me, new RewardData(REWARD_TYPE.GOLFCLUB, card.aCode, 1));
            (packet.vShopClubCard, packet.vGems, packet.vGolfClub) = (card, me.Info.aGems, me.Clubs.aClubDic[card.aCode]);
        });
        On<HttpPacketRenewalShopClubCards>((me, packet) =>
        {
            Day(me);
            // The price follows from the number of renewals today, which Day sets back to 0; the
            // empty card list is only there to build the object that works it out.
            var price = new ShopDataClubCardData([], me.Shop.Renewals).GetRenewalPrice();
            // The player saw another price: his cards are of yesterday.
            if (packet.vPrice != price) throw new GameError(ERRCODE.INVALID_SLOT);
            me.PayGems(price);
            me.Shop.Renewals++;
            // The whole list is drawn anew, so the bought and remaining counts of the old cards go
            // with it.
            me.Shop.Cards = Cards(me);
            (packet.vShopClubCardData, packet.vGems) = (new([.. me.Shop.Cards], me.Shop.Renewals), me.Info.aGems);
        });
        On<HttpPacketBuyShopSPClubCard>((me, packet) =>
        {
            // Slot checks that the slot is unsold and unlocked and marks it; the reply then reads
            // the club and count from what Buy gave.
            var card = Buy(me, Slot(me, packet.vSpId)).Rewards.aRewardList[0];
            (packet.vGems, packet.vGolfClub, packet.vItemCount) = (me.Info.aGems, Row(me.Clubs.aClubDic.GetValueOrDefault(card.aCode)), card.aCount);
        });
        On<HttpPacketBuyShopSPGolfBag>((me, packet) => Show(packet, me, Buy(me, Slot(me, packet.vSpId))));
        On<HttpPacketBuyShopGolfBall>((me, packet) =>
        {
            var deal = Row(Deal.Of(DealKind.Ball, packet.vShopGolfBallId));
            // The sale check goes by the code of the ball, not by the id of the shop row in the
            // request.
            if (!ShopGolfBallSpecTable.get.IsOnSale(deal.Gives[0].aCode)) throw new GameError(ERRCODE.INVALID_SLOT);
            Buy(me, deal);
            (packet.vBall, packet.vGems) = (me.Balls.aBallDic[deal.Gives[0].aCode], me.Info.aGems);
        });
        On<HttpPacketBuyShopSPGolfBall>((me, packet) =>
        {
            var balls = Buy(me, Slot(me, packet.vSpId)).Rewards.aRewardList[0];
            (packet.vBall, packet.vGems) = (Row(me.Balls.aBallDic.GetValueOrDefault(balls.aCode)), me.Info.aGems);
        });
        On<HttpPacketBuyShopGold>((me, packet) =>
        {
            Buy(me, Deal.Of(DealKind.Coins, packet.vShopGoldId));
            (packet.vGems, packet.vCoins) = (me.Info.aGems, me.Info.aCoins);
        });
        On<HttpPacketBuyShopSPGold>((me, packet) =>
        {
            Buy(me, Slot(me, packet.vSpId));
            (packet.vGems, packet.vCoins) = (me.Info.aGems, me.Info.aCoins);
        });
        On<HttpPacketBuyShopSpecialGold>((me, packet) =>
        {
            // Renew drops the coin offer of an earlier day and makes today's, but only from the
            // second tour on; below that Gold can be null and the request is refused.
            Renew(me, false);
            // The offer's id is the tour the player had when it was made, and it stays so for the
            // day even if he moves up.
            if (me.Shop.Gold is not { } gold || gold.aSpecialGoldId != packet.vOfferId || gold.aBuyCount >= ShopControlSpecTable.get.GetValue("LimitSpecialGoldOfferCount")) throw new GameError(ERRCODE.INVALID_SLOT);
            gold.aBuyCount++;
            Buy(me, Deal.Of(DealKind.CoinDeal, packet.vOfferId));
            (packet.vShopSpecialGoldId, packet.vGems, packet.vCoins) = (packet.vOfferId, me.Info.aGems, me.Info.aCoins);
        });
        On<HttpPacketBuyShopGolfShotGuide>((me, packet) =>
        {
            packet.vRewardList = Buy(me, Deal.Of(DealKind.ShotGuide, packet.vShotGuideId)).Rewards;
            (packet.vGems, packet.vShotGuide) = (me.Info.aGems, me.Guide);
        });
    }

    /// <summary>Takes the price and gives the goods.</summary>
    /// <param name="receipt">For what may cost money; it comes empty with what is paid in gems.</param>
    Grants.Given Buy(Player me, Deal? deal, PurchaseManager.PurchaseResultInfo? receipt = null)
    {
        // Row throws on an unknown deal, which is why the lines below may use deal without a
        // check. A money deal without a receipt goes on with an empty one.
        if (Row(deal).IsForMoney) return World.Receipts.Deliver(me, receipt ?? new(), deal!.Product);
        if (receipt != null) Receipts.None(receipt);
        me.PayGems(deal!.Gems);
        return Grants.Give(me, deal.Gives);
    }

    /// <summary>The purse has paid, even where the goods don't touch it.</summary>
    static void Show(HttpPacketReward to, Player me, Grants.Given given)
    {
        Fill(to, me, given);
        given.Final.aGems = me.Info.aGems;
    }
}
