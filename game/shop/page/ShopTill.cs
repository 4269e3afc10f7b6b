/*
 * Sends the purchase that fits a deal's kind and first goods, tells the caller how it went, and
 * then shows what was bought. Buy picks the request and hands it to Store when the deal costs
 * money, or to Pay when it costs gems or nothing. Their answers come back through Tell and Answer,
 * and after a success Show picks the effect from the reply, or from the goods if the reply says
 * nothing. The one state kept between calls is the time before which a further purchase is
 * ignored.
 */
namespace TeeSurge;

/// <summary>A popup that sells one thing.</summary>
public interface IDealPopup
{
    /// <summary>While it is open.</summary>
    Deal? aDeal { get; }
    void OnClickClose();
}

/// <summary>Buys what lies on the shop's shelves, and shows it.</summary>
public static class ShopTill
{
    /// <summary>
    /// Seconds of real time between two purchases. After one at 100.0 a second tap at 100.4 is
    /// dropped, and one at 101.0 goes through.
    /// </summary>
    const float cRepeat = 1;
    static double sNext;

    static ShopTill() => Loop.Resetting += () => sNext = 0;

    /// <param name="answered">However it went, unless nothing was sent: the popup can close.</param>
    /// <param name="leave">The player goes for more gems.</param>
    public static void Buy(Deal deal, Action<PayResult>? answered = null, Action? leave = null)
    {
        // A dropped call ends without a word: answered doesn't run, so a caller must not wait for
        // it.
        if (HttpClient.main is not { } server || Clock.RealNow < sNext) return;
        sNext = Clock.RealNow + cRepeat;
        var special = GameUserData.main.aShopData.aShopSPData?.aSPs.Find(sp => sp.aID == deal.Id);
        // The first case that fits wins, so the bag for money has to stand before the bag for
        // gems. A bag without a row in the table fits neither and ends in the default. The deal
        // must give at least one thing, as the first is read here.
        switch (deal.Kind, deal.Gives[0].aRewardType)
        {
            case (DealKind.Gems, _): Store.Buy(deal, $"{deal.Id},0,0", receipt => server.RequestBuyShopCash(deal.Id, receipt), (result, _) => Answer(result)); break;
            case (DealKind.Coins, _): Gems(() => server.RequestBuyShopGold(deal.Id)); break;
            case (DealKind.ShotGuide, _): Gems(() => server.RequestBuyShopGolfShotGuide(deal.Id)); break;
            case (DealKind.Ball, _): Gems(() => server.RequestBuyShopGolfBall(deal.Id)); break;
            case (DealKind.Bag, _) when deal.IsForMoney && ShopGolfBagSpecTable.get.GetSpec(deal.Id) is { } bag:
                // Only Tell is used here, because Store shows a reward reply by itself after this
                // callback. Answer would start a second show.
                Store.Buy(deal, deal.Id.ToString(), receipt => server.RequestBuyShopGolfBag(bag, receipt), (result, _) => Tell(result));
                break;
            case (DealKind.Bag, _) when ShopGolfBagSpecTable.get.GetSpec(deal.Id) is { } bag: Gems(() => server.RequestBuyShopGolfBag(bag, new())); break;
            case (DealKind.Daily, REWARD_TYPE.COIN): Gems(() => server.RequestBuyShopSPGold(deal.Id)); break;
            case (DealKind.Daily, REWARD_TYPE.GEM) when deal.IsForMoney:
                Store.Buy(deal, $"{deal.Id},0,0", receipt => server.RequestBuyShopSPCash(deal.Id, receipt), (result, _) => Answer(result));
                break;
            case (DealKind.Daily, REWARD_TYPE.GEM): Gems(() => server.RequestBuyShopSPCash(deal.Id, new())); break;
            case (DealKind.Daily, REWARD_TYPE.GOLFBALL): Gems(() => server.RequestBuyShopSPGolfBall(deal.Id)); break;
            case (DealKind.Daily, REWARD_TYPE.GOLFBOX): Gems(() => server.RequestBuyShopSPGolfBag(deal.Id)); break;
            // The request names the card's slot as well as the deal; without a matching entry in
            // the shop data it sends slot 0.
            case (DealKind.Daily or DealKind.DailyClub, REWARD_TYPE.GOLFCLUB): Gems(() => server.RequestBuyShopSPClubCard(special?.aSlot ?? 0, deal.Id)); break;
            default: Logger.LogError($"{deal.Kind} {deal.Id} can't be bought here"); break;
        }

        // Free deals take this way too: at price 0 Pay skips the balance check and sends the
        // request at once. With too few gems nothing is sent, and the answer is LowGems.
        void Gems<T>(Func<T> request) where T : HttpPacket => Pay.Gems(deal.Gems, request, (result, reply) => Answer(result, reply), leave);

        void Tell(PayResult result)
        {
            if (result != PayResult.NotSent) answered?.Invoke(result);
        }

        void Answer(PayResult result, HttpPacket? reply = null)
        {
            // The caller hears of it first, so that its popup can close before the show begins.
            Tell(result);
            if (result == PayResult.Done) Show(deal, reply);
        }
    }

    static void Show(Deal deal, HttpPacket? reply)
    {
        // The type of the reply decides before the type of the goods. Purchases for money come
        // without a reply and so fall through to the goods. A deal of 100 gems for 20 gems lets 80
        // fly.
        var goods = deal.Gives[0];
        if (reply is HttpPacketReward bag) Rewards.Show(bag, deal.Grade, gemCost: deal.Gems);
        else if (reply is HttpPacketBuyShopSPClubCard cards) ShowCards(deal, cards);
        // Gems for gems: what flies is what the purse gains.
        else if (goods.aRewardType is REWARD_TYPE.COIN or REWARD_TYPE.GEM) Rewards.Fly(goods.aRewardType, goods.aCount - (goods.aRewardType == REWARD_TYPE.GEM ? deal.Gems : 0));
        else if (goods.aRewardType == REWARD_TYPE.SHOTGUIDE) FrontPopupMgr.ShowShotGuideBuyEffect()?.Init(goods.aCount);
        else if (goods.aRewardType == REWARD_TYPE.GOLFBALL) Rewards.FlyBalls(goods.aCount, goods.aCode);
        else Logger.LogError($"{deal.Kind} {deal.Id} can't be shown");
    }

    /// <summary>The show books the club and the purse at its end: before that the player sees what he had.</summary>
    public static void ShowCards(Deal deal, HttpPacketBuyShopSPClubCard reply)
    {
        // Without a club in the reply the final state carries the gems alone.
        FinalAfterReward final = new() { aGems = reply.vGems };
        if (reply.vGolfClub is { } club) final.aGolfClubDic = new() { aClubDic = { [club.aCode] = club } };
        Rewards.Show(new GolfRewardList([new(deal.Gives[0])]), final, deal.Grade);
    }
}
