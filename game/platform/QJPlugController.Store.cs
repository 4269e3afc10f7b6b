/*
 * Sends purchases, their completion, price questions and subscription checks to the platform.
 * Purchases and plain price questions pass no key: they leave their listener in a shared field,
 * and OnMain finds it there when the answer comes under the main key. A later call therefore takes
 * over the answers of an earlier one that is still open. Retries, cached prices and subscription
 * checks register a key instead. The restore methods only set a field and send nothing.
 */
namespace TeeSurge;

public sealed partial class QJPlugController
{
    /// <summary>Where <see cref="RestoreCompletedPurchases"/> leaves its listeners.</summary>
    public bool UseNewPurchase;

    public bool Purchase(string storeInAppId, QJEventHandler? callback)
    {
        // Set before the call, so an early answer finds it. Null is a choice too: OnMain then
        // passes purchase answers to OnRetryPurchase, if anyone subscribed. The field is not
        // cleared after an answer.
        OnPurchase = callback;
        // The returned bool is the platform's direct reply to the call; the text of the purchase
        // answer goes to the listener.
        return Ask("QJ::Purchase - storeInAppId:" + storeInAppId, "purchase", storeInAppId);
    }

    public bool Purchase(string storeInAppId, bool isFirstPay, QJEventHandler? callback)
    {
        OnPurchase = callback;
        return Ask($"QJ::Purchase - storeInAppId:{storeInAppId}, isFirstPay: {isFirstPay}", "purchase", storeInAppId, isFirstPay);
    }

    public bool Purchase(string storeInAppId, string userPayload, QJEventHandler? callback)
    {
        OnPurchase = callback;
        return Ask($"QJ::Purchase - storeInAppId:{storeInAppId}, userPayload:{userPayload}", "purchase", storeInAppId, userPayload);
    }

    public bool Purchase(string storeInAppId, bool isFirstPay, string userPayload, string ci, string ciIssueDate, QJEventHandler? callback)
    {
        OnPurchase = callback;
        return Ask($"QJ::Purchase - storeInAppId:{storeInAppId}, isFirstPay: {isFirstPay}, userPayload: {userPayload}, ci:{ci}, ciIssueDate:{ciIssueDate}",
            "purchase", storeInAppId, isFirstPay, userPayload, ci, ciIssueDate);
    }

    /// <summary>
    /// The new product goes before the old one, and the ratio travels as its number. The updown
    /// text is used for the log line alone.
    /// </summary>
    public bool PurchaseSub(string toStoreInAppId, string fromStoreInAppId, string userPayload, string updown, Constants.RatioType ratioType, QJEventHandler? callback)
    {
        OnPurchase = callback;
        return Ask($"QJ::PurchaseSub tier Change {updown} - From storeInAppId:{fromStoreInAppId} to:{toStoreInAppId}, userPayload: {userPayload},ration: {(int)ratioType}",
            "purchaseSub", toStoreInAppId, fromStoreInAppId, userPayload, (int)ratioType);
    }

    public void RegisterPromotion() => Call("QJ::Purchase - RegisterPromotion", "registerpromotion");
    public void UnregisterPromotion() => Call("QJ::Purchase - UnregisterPromotion", "unregisterpromotion");
    /// <summary>
    /// No family field is kept for this, so the key is the only way back to the listener.
    /// </summary>
    public void RetryUnfinishedPurchase(QJEventHandler? callback) => Call("QJ::RetryUnfinishedPurchase", "retryUnfinishedPurchase", registerCallback(callback));

    /// <summary>The goods were handed out. Nobody is told of the end.</summary>
    public void FinishPurchase(string purchaseId, string payId, QJEventHandler? callback) =>
        Call($"QJ::FinishPurchase - purchaseId:{purchaseId}, payId:{payId}", "finishPurchase", purchaseId, payId);

    public void FinishPurchaseWithToken(string purchaseToken, string payId, QJEventHandler? callback) =>
        Call($"QJ::FinishPurchase - purchaseId:{purchaseToken}, payId:{payId}", "finishPurchaseWithToken", purchaseToken, payId);

    /// <summary>Only other platforms keep notes with a purchase.</summary>
    public void setPurchaseProperties(string purchaseId, string properties) { }

    // This platform restores nothing by itself; an answer could still come.
    public void RestoreCompletedPurchases(QJEventHandler? callback)
    {
        QJUtils.Log("QJ::Restore");
        // The flag decides which answers reach the listener: those of onPurchase or those of
        // onRestoreCompleted. When it is set, the listener of a purchase still under way is
        // replaced, since both use OnPurchase.
        if (UseNewPurchase)
        {
            QJUtils.Log("QJ::Use New Purchase Restore" + UseNewPurchase);
            OnPurchase = callback;
        }
        else OnRestoreCompleted = callback;
    }

    public void RestoreAllTransaction(QJEventHandler? callback)
    {
        QJUtils.Log("QJ::RestoreAllTransaction");
        // Answered by onRestoreCompletedPurchases, despite the likeness of that name to
        // RestoreCompletedPurchases, which waits in other fields.
        OnRestoreCompletedPurchases = callback;
    }

    public void GetPriceLocalization(string[] ids, QJEventHandler? callback) => AskPrices("getPriceLocalization", callback, ids);
    public void GetPriceLocalization(string[] ids, long measure, QJEventHandler? callback) => AskPrices("getPriceLocalization", callback, ids, measure);
    public void GetPriceLocalizationSubs(string[] ids, QJEventHandler? callback) => AskPrices("getPriceLocalizationSubs", callback, ids);
    public void GetPriceLocalizationSubs(string[] ids, long measure, QJEventHandler? callback) => AskPrices("getPriceLocalizationSubs", callback, ids, measure);

    /// <summary>
    /// The ids must stay one argument. Passed on directly, the text array would itself become the
    /// argument list, so it is wrapped: ids "a" and "b" with a measure of 5 go out as two
    /// arguments, the array and 5. A null array throws when its length is read for the log.
    /// </summary>
    void AskPrices(string pMethod, QJEventHandler? pHandler, string[] pIds, params object?[] pMore)
    {
        OnPriceLocalization = pHandler;
        Call("QJ::PriceLocalization product count: " + pIds.Length, pMethod, [pIds, .. pMore]);
    }

    /// <summary>
    /// Has its own field and also a key, which goes last, so its answers do not mix with those of
    /// AskPrices.
    /// </summary>
    public void GetPriceLocalizationCache(string[] ids, string nation_cd, QJEventHandler? callback) =>
        Call("QJ::PriceLocalizationCache product count: " + ids.Length, "getPriceLocalizationCache", ids, nation_cd, registerCallback(OnPriceLocalizationCache = callback));

    public void CheckSubscriptionStatus(int beforeMonth, QJEventHandler? callback) =>
        Call("QJ::CheckSubscriptionStatus beforeMonth: " + beforeMonth, "checkSubscriptionStatus", registerCallback(OnCheckSubscriptionStatus = callback), beforeMonth);
}
