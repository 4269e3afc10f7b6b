namespace TeeSurge;

/// <summary>Purchases through the store.</summary>
public partial class PurchaseManager : MonoSingleton<PurchaseManager>
{
    /// <summary>The store's receipt as the server gets it; all texts are empty for what is paid in gems.</summary>
    public class PurchaseResultInfo
    {
        [Key("transaction_id")] public string? vTransactionId = "";
        [Key("developer_payload")] public string? vDeveloperPayload = "";
        [Key("purchase_token")] public string? vPurchaseToken = "";
        [Key("pay_id")] public string? vPayId = "";
        [Key("platform")] public string? vPlatform = GetPlatform();
        [Key("user_payload")] public string? vUserPayload = "";
    }

    public static string GetPlatform() => "android";

    public void ForceResetUnfinishedPurchase() { }
    /// <summary>Delivers what was paid for before the game closed.</summary>
    public void RetryUnFinishedPurchase() { }
}
