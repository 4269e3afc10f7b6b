using System.Collections;

namespace TeeSurge;

/// <summary>
/// The one way to the phone's store. It only takes the money: the game server hands out the goods, and then the purchase is finished.
/// What was left open in between is made good at the next start.
/// </summary>
public partial class PurchaseManager : MonoSingleton<PurchaseManager>
{
    public enum PurchaseError { Success, CancelledByUser, PurchaseFailed, NoResponseCode }

    /// <summary>The result is there only after a success.</summary>
    public delegate void PurchaseResultCallback(PurchaseError pError, PurchaseResultInfo? pResult, int pResponseCode, int pResultCode);

    /// <summary>Seconds; it lies over titles and crosses.</summary>
    const float cArrivedFor = 6;

    readonly List<PurchaseResultInfo> mUnfinishedPurchaseInfo = [];
    bool mIsUnfinishedPurchaseDone;
    /// <summary>Something may be paid that the player hasn't got yet.</summary>
    bool mIsDeliveryOpen;
    PurchaseResultCallback? mPending;

    public static string GetPlatform() => PurchaseResultInfo.cPlatform;

    /// <summary>What a player can tell the support about a failure.</summary>
    public static string GetResponseStr(int pResponseCode, int pResultCode) => pResultCode == 0 ? $"P{pResponseCode}" : $"P{pResponseCode}.{pResultCode}";

    /// <summary>
    /// One purchase at a time; a second one is refused. Whoever calls asks the game server for the goods afterwards, and then for <see cref="Consume"/>.
    /// Screens call <see cref="Store.Buy"/>, which does all that.
    /// </summary>
    public void Purchase(string pProductId, string pPayload, PurchaseResultCallback? pCallback)
    {
        if (mPending != null)
        {
            pCallback?.Invoke(PurchaseError.PurchaseFailed, null, (int)Constants.ResponseCode.MARKET_FAIL, (int)HalcyController.IABERROR_CODE.API_ERR_NEED_FINISH_PURCHASE);
            return;
        }
        mPending = pCallback ?? delegate { };
        QJPlugController.Instance.Purchase(pProductId, pPayload, new(text => OnPurchase(text, pProductId, Answered()), text => OnPurchaseFail(text, Answered())));
    }

    PurchaseResultCallback? Answered()
    {
        var callback = mPending;
        mPending = null;
        return callback;
    }

    static void OnPurchase(string pText, string pProductId, PurchaseResultCallback? pCallback)
    {
        var answer = new HalcyController.PlatformAnswer(pText);
        var success = answer.aResponseCode == 0;
        Logger.Log($"Purchase {(success ? "success" : "fail")}: msg = {QJUtils.WithoutSecrets(pText)}");
        if (success) pCallback?.Invoke(PurchaseError.Success, PurchaseResultInfo.From(answer.mValueProperty, pProductId), 0, 0);
        else pCallback?.Invoke(answer.aResponseCode == null ? PurchaseError.NoResponseCode : PurchaseError.PurchaseFailed, null, answer.aResponseCode ?? 0, 0);
    }

    static void OnPurchaseFail(string pText, PurchaseResultCallback? pCallback)
    {
        Logger.Log("Purchase fail: msg = " + QJUtils.WithoutSecrets(pText));
        var answer = new HalcyController.PlatformAnswer(pText);
        if (answer.aResponseCode is not { } response)
        {
            pCallback?.Invoke(PurchaseError.NoResponseCode, null, 0, 0);
            return;
        }
        var result = answer.mValueProperty is { } value ? ParseUtil.GetInt(value, "result_code", 0) : 0;
        pCallback?.Invoke(result == (int)HalcyController.IABERROR_CODE.API_ERR_USER_CANCEL ? PurchaseError.CancelledByUser : PurchaseError.PurchaseFailed, null, response, result);
    }

    /// <summary>Asks the store for what was paid but never finished.</summary>
    public void RetryUnFinishedPurchase()
    {
        mIsUnfinishedPurchaseDone = false;
        mUnfinishedPurchaseInfo.Clear();
        Logger.Log("RetryUnFinishedPurchase...");
        QJPlugController.Instance.RetryUnfinishedPurchase(new(text =>
        {
            var answer = new HalcyController.PlatformAnswer(text);
            mUnfinishedPurchaseInfo.Clear(); // a second question may have been asked meanwhile
            if (answer.aResponseCode != null) mUnfinishedPurchaseInfo.AddRange(answer.aValues.Select(value => PurchaseResultInfo.From(value)));
            if (mUnfinishedPurchaseInfo.Count > 0) Logger.Log("RetryUnFinishedPurchase success: msg = " + QJUtils.WithoutSecrets(text));
            mIsDeliveryOpen &= mUnfinishedPurchaseInfo.Count > 0;
            mIsUnfinishedPurchaseDone = true;
        }, _ => mIsUnfinishedPurchaseDone = true));
    }

    /// <summary>A purchase may be paid, but its goods didn't arrive: the next lobby delivers them.</summary>
    public void DeliverLater()
    {
        mIsDeliveryOpen = true;
        RetryUnFinishedPurchase();
    }

    /// <summary>After a match there is nothing to make good, unless a delivery broke off in this run.</summary>
    public void ForceResetUnfinishedPurchase()
    {
        if (mIsDeliveryOpen)
        {
            RetryUnFinishedPurchase();
            return;
        }
        mIsUnfinishedPurchaseDone = true;
        mUnfinishedPurchaseInfo.Clear();
    }

    /// <summary>Tells how many purchases are open as soon as the store has answered.</summary>
    public IEnumerator WaitForUnfinishedPurchase(Action<int>? pCallback)
    {
        while (!mIsUnfinishedPurchaseDone) yield return null;
        pCallback?.Invoke(mUnfinishedPurchaseInfo.Count);
    }

    /// <summary>Has the game server deliver the open purchases, one after the other.</summary>
    public IEnumerator ConsumeUnfinishedPurchase()
    {
        for (var i = 0; i < mUnfinishedPurchaseInfo.Count && GameNetworkManager.sMain is { } network && network; i++)
        {
            var (info, answered) = (mUnfinishedPurchaseInfo[i], false);
            Logger.Log("RequestEffectuatePurchase...");
            network.vHttpClient.RequestEffectuatePurchase(info, (code, packet) =>
            {
                OnEffectuated(info, code, packet);
                answered = true;
            });
            while (!answered) yield return null;
        }
        yield return null;
    }

    void OnEffectuated(PurchaseResultInfo pInfo, ERRCODE pCode, HttpPacketEffectuatePurchase pPacket)
    {
        if (pCode is not (ERRCODE.NONE or ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN))
        {
            Logger.LogError("RequestEffectuatePurchase fail: error = " + pCode);
            return;
        }
        Logger.Log("RequestEffectuatePurchase " + (pCode == ERRCODE.NONE ? "success" : "already given"));
        Consume(pInfo.vTransactionId, pInfo.vPayId);
        if (pCode == ERRCODE.NONE) AlertUI.ShowInlineNotice(Words.Of("Shop_Arrived"), cArrivedFor);
        if (pCode == ERRCODE.NONE && pPacket is { vProductId: { Length: > 0 } product, vPrice: not 0 }) AppsFlyerManager.instance.SendPurchaseEvent(product, pPacket.vPrice);
    }

    /// <summary>Finishes a purchase whose goods were handed out.</summary>
    public void Consume(string? pTransactionId, string? pPayId)
    {
        Logger.Log($"Consume: transactionId = {pTransactionId}, payId = {pPayId}");
        QJPlugController.Instance.FinishPurchase(pTransactionId ?? "", pPayId ?? "", null);
        if (mUnfinishedPurchaseInfo.Count == 0) AccountBindNoticeMgr.instance.Consumed = true;
    }
}
