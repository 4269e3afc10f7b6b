/*
 * Registers the handlers for purchases settled in gems. Most of them find the goods in the
 * player's own offers or in a spec table, refuse what may not be sold, take the price with
 * PayGems, give the goods through Grants, and copy the new balances into the packet. That order
 * matters: an exception from a check or from PayGems ends the handler before anything is given,
 * and balances read before the grant would be out of date.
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
            // Refuses three cases before any gems go: the player has no card with this code,
            // nothing is left of it, or its offer date differs from the one the game sent, as with
            // a card from an earlier set.
            if (me.Shop.Cards.Find(card => card.aCode == packet.vCode) is not { aRemainBuyCount: > 0 } card || card.aOfferDate != packet.vOfferDate) throw new GameError(ERRCODE.INVALID_SLOT);
            me.PayGems(card.aPrice);
            card.aBuyCount++;
            card.aRemainBuyCount--;
            // Has to be asked before the grant below, which puts the club into aClubDic. Asked
            // afterwards, it would give 0 even for a club the player has just received for the
            // first time.
            packet.vFirstShowUp = me.Clubs.aClubDic.ContainsKey(card.aCode) ? 0 : 1;
            Grants.Give(me, new RewardData(REWARD_TYPE.GOLFCLUB, card.aCode, 1));
            (packet.vShopClubCard, packet.vGems, packet.vGolfClub) = (card, me.Info.aGems, me.Clubs.aClubDic[card.aCode]);
        });
        On<HttpPacketRenewalShopClubCards>((me, packet) =>
        {
            Day(me);
            // The price is worked out from the renewals made so far, through a temporary object
            // with no cards. With Renewals at 2 it is the price for 2; only then does the count go
            // to 3.
            me.PayGems(new ShopDataClubCardData([], me.Shop.Renewals).GetRenewalPrice());
            me.Shop.Renewals++;
            me.Shop.Cards = Cards(me);
            (packet.vShopClubCardData, packet.vGems) = (new([.. me.Shop.Cards], me.Shop.Renewals), me.Info.aGems);
        });
        On<HttpPacketBuyShopSPClubCard>((me, packet) =>
        {
            var row = Slot(me, packet.vSpId);
            me.PayGems(row.aPrice);
            Grants.Give(me, Reward(row.aItemType, row.aItemCode, row.aItemCount));
            (packet.vGems, packet.vGolfClub, packet.vItemCount) = (me.Info.aGems, Row(me.Clubs.aClubDic.GetValueOrDefault(row.aItemCode)), row.aItemCount);
        });
        On<HttpPacketBuyShopSPGolfBag>((me, packet) =>
        {
            var row = Slot(me, packet.vSpId);
            me.PayGems(row.aPrice);
            Fill(packet, me, Grants.Give(me, Reward(row.aItemType, row.aItemCode, row.aItemCount)));
            // Set after Fill, because the field is dereferenced here and must exist by then. It
            // puts the balance after payment into the final state.
            packet.vFinalAfterReward!.aGems = me.Info.aGems;
        });
        On<HttpPacketBuyShopGolfBall>((me, packet) =>
        {
            var row = Row(ShopGolfBallSpecTable.get.aSpecs.Values.FirstOrDefault(ball => ball.aShopGolfBall_ID == packet.vShopGolfBallId));
            // Only special balls are bound to their dates. An ordinary ball passes even when
            // aIsCurrentDate is false.
            if (row is { aIsSpecialBall: true, aIsCurrentDate: false }) throw new GameError(ERRCODE.INVALID_SLOT);
            me.PayGems(row.aGetPrice);
            Grants.Give(me, new RewardData(REWARD_TYPE.GOLFBALL, row.aBall_ID, row.aBallCount));
            (packet.vBall, packet.vGems) = (me.Balls.aBallDic[row.aBall_ID], me.Info.aGems);
        });
        On<HttpPacketBuyShopSPGolfBall>((me, packet) =>
        {
            var row = Slot(me, packet.vSpId);
            me.PayGems(row.aPrice);
            Grants.Give(me, Reward(row.aItemType, row.aItemCode, row.aItemCount));
            (packet.vBall, packet.vGems) = (Row(me.Balls.aBallDic.GetValueOrDefault(row.aItemCode)), me.Info.aGems);
        });
        On<HttpPacketBuyShopGold>((me, packet) =>
        {
            var row = Row(ShopGoldSpecTable.get.GetSpec(packet.vShopGoldId));
            me.PayGems(row.aPriceCash);
            Grants.Give(me, new RewardData(REWARD_TYPE.COIN, 0, row.aGetGold));
            (packet.vGems, packet.vCoins) = (me.Info.aGems, me.Info.aCoins);
        });
        On<HttpPacketBuyShopSPGold>((me, packet) =>
        {
            var row = Slot(me, packet.vSpId);
            me.PayGems(row.aPrice);
            Grants.Give(me, Reward(row.aItemType, row.aItemCode, row.aItemCount));
            (packet.vGems, packet.vCoins) = (me.Info.aGems, me.Info.aCoins);
        });
        On<HttpPacketBuyShopSpecialGold>((me, packet) =>
        {
            var row = Row(ShopSpecialGoldSpecTable.get.GetSpec(packet.vOfferId));
            // A tour equal to the highest one is enough: with HighestTour 3, an offer for tour 3
            // passes and one for tour 4 is refused before payment.
            if (row.aOpenTour > me.HighestTour) throw new GameError(ERRCODE.INVALID_SLOT);
            me.PayGems(row.aGetPrice);
            Grants.Give(me, new RewardData(REWARD_TYPE.COIN, 0, row.aGetGold));
            (packet.vShopSpecialGoldId, packet.vGems, packet.vCoins) = (row.aSpecialGoldID, me.Info.aGems, me.Info.aCoins);
        });
        On<HttpPacketBuyShopGolfShotGuide>((me, packet) =>
        {
            var row = Row(ShopShotGuideSpecTable.get.GetSpec(packet.vShotGuideId));
            me.PayGems(row.aPriceCash);
            packet.vRewardList = Grants.Give(me, new RewardData(REWARD_TYPE.SHOTGUIDE, 0, row.aGetcount)).Rewards;
            (packet.vGems, packet.vShotGuide) = (me.Info.aGems, me.Guide);
        });
    }
}
