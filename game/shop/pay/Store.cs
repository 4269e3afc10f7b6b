using System.Collections;
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>Buys for money. It outlives the screen that begins it, and what was paid arrives once, if need be with the next visit to the lobby.</summary>
public static class Store
{
    /// <summary>The store hasn't finished an earlier purchase of the same thing.</summary>
    const int cAtWork = 20013;

    static Deal? sBuying;

    static Store() => Loop.Resetting += () => sBuying = null;

    /// <summary>
    /// The store asks, the server delivers, and the goods are shown. It takes the lock itself.
    /// </summary>
    /// <param name="payload">Comes back with the receipt: the row's number first, further numbers after commas.</param>
    /// <param name="request">Sends the server's purchase with the receipt.</param>
    /// <param name="done">Runs once, before the show of the goods; the screen may be gone by then.</param>
    /// <param name="until">When the offer ends, if it does.</param>
    public static Payment<T> Buy<T>(Deal deal, string payload, Func<Receipt, T> request, Action<PayResult, T?>? done = null, DateTime? until = null) where T : HttpPacket
    {
        Payment<T> payment = new(done);
        if (!deal.IsForMoney) throw new ArgumentException($"{deal.Kind} {deal.Id} costs no money");
        if (sBuying != null || until <= TimeUtil.ServerUtcNow || GameLock.Hold("Store", PurchaseManager.instance) is not { } hold) payment.End(PayResult.NotSent);
        else
        {
            sBuying = deal;
            Routine.RunGlobal(Run(payment, hold, deal, payload, request));
        }
        return payment;
    }

    static IEnumerator Run<T>(Payment<T> payment, Hold hold, Deal deal, string payload, Func<Receipt, T> request) where T : HttpPacket
    {
        var (result, reply) = (PayResult.Refused, default(T));
        try
        {
            var store = PurchaseManager.instance;
            Receipt? receipt = null;
            PurchaseManager.PurchaseError? answer = null;
            store.Purchase(deal.Product, payload, (error, bought, response, code) =>
            {
                (answer, receipt) = (error, bought);
                if (error != PurchaseManager.PurchaseError.Success) result = TellStore(error, response, code);
            });
            while (answer == null) yield return null;
            if (receipt == null)
            {
                // Only who cancelled has surely paid nothing.
                if (result != PayResult.Cancelled) store.DeliverLater();
                yield break;
            }
            reply = request(receipt);
            yield return reply;
            if (reply.aCode == ERRCODE.NONE && !IsTooLate(reply))
            {
                result = PayResult.Done;
                Finish(deal, receipt);
            }
            else if (reply.aCode == ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN)
            {
                // An answer that got lost on the way was a success.
                (result, reply) = (PayResult.Done, null);
                store.Consume(receipt.vTransactionId, receipt.vPayId);
                LoadAnew();
            }
            else
            {
                store.DeliverLater();
                if (reply.aCode != ERRCODE.NONE) TellServer(reply);
                else UIPopupComm.MessageBoxGoToLoading(Words.Of("ERROR_SURGEPASS_SYNC_ERROR"));
            }
        }
        finally
        {
            sBuying = null;
            hold.Dispose();
            payment.End(result, result == PayResult.Done ? reply : null);
            if (result == PayResult.Done && reply is HttpPacketReward goods) Show(deal, goods);
        }
    }

    /// <summary>Nothing but gems or coins needs no bag to come in.</summary>
    static void Show(Deal deal, HttpPacketReward goods)
    {
        if (deal.Gives is [{ aRewardType: REWARD_TYPE.GEM or REWARD_TYPE.COIN } purse] && goods.vFinalAfterReward is { } final)
        {
            GameUserData.main.UpdateAfterReward(final);
            Rewards.Fly(purse.aRewardType, purse.aCount);
        }
        else Rewards.Show(goods, deal.Grade);
    }

    static void Finish(Deal deal, Receipt receipt)
    {
        PurchaseManager.instance.Consume(receipt.vTransactionId, receipt.vPayId);
        AppsFlyerManager.instance.SendPurchaseEvent(receipt.vProductId, deal.Dollars);
    }

    /// <summary>A pass whose season ended meanwhile isn't booked yet; the next login delivers it for the new one.</summary>
    static bool IsTooLate(HttpPacket reply) =>
        reply is HttpPacketPassNumbers { vMonthChanged: 1 } or HttpPacketBuySurgePass2 { vMonthChanged: 1 } or HttpPacketBuyQuestPass { vMonthChanged: 1 };

    static void LoadAnew()
    {
        if (HttpClient.main is not { } server) return;
        server.RequestUserInfo(GameUserData.main.aLoginId, _ => server.RequestShopData());
    }

    static PayResult TellStore(PurchaseManager.PurchaseError error, int response, int code)
    {
        var (result, text) = error switch
        {
            PurchaseManager.PurchaseError.CancelledByUser => (PayResult.Cancelled, Words.Of("Shop_BuyFail_CancelledByUser")),
            PurchaseManager.PurchaseError.PurchaseFailed when code == cAtWork => (PayResult.Working, Words.Of("Pass_ReBuy_Msg01")),
            _ => (PayResult.Refused, Words.Of("Shop_BuyFail_ResponseCode", PurchaseManager.GetResponseStr(response, code)) + "\n" + Words.Of("Shop_If_Paid")),
        };
        UIPopupComm.MessageBox(text);
        return result;
    }

    static void TellServer(HttpPacket reply)
    {
        Logger.LogError($"{reply.vUrl} fail: error = {reply.aCode}");
        var isLost = reply.aCode is ERRCODE.NO_SERVER or ERRCODE.NOT_SENT or ERRCODE.INVALID_PACKET;
        UIPopupComm.MessageBox(isLost ? Words.Of("Shop_Safe") : Words.Of("Shop_BuyFail_ResponseCode", reply.aCode) + "\n" + Words.Of("Shop_Safe"));
    }
}
