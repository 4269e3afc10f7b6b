namespace TeeSurge;

/// <summary>The store's receipt as the server gets it; all texts are empty for what is paid in gems.</summary>
public class PurchaseResultInfo
{
    public const string cPlatform = "android";

    [Key("transaction_id")] public string? vTransactionId = "";
    [Key("developer_payload")] public string? vDeveloperPayload = "";
    [Key("purchase_token")] public string? vPurchaseToken = "";
    [Key("pay_id")] public string? vPayId = "";
    [Key("platform")] public string? vPlatform = cPlatform;
    [Key("user_payload")] public string? vUserPayload = "";
    /// <summary>Empty for a purchase of an earlier run.</summary>
    public string vProductId = "";

    internal static PurchaseResultInfo From(JsonObj? pValue, string pProductId = "")
    {
        string Text(string key) => ParseUtil.GetString(pValue, key, "");
        return new()
        {
            vTransactionId = Text("transaction_id"), vDeveloperPayload = Text("developer_payload"), vPurchaseToken = Text("purchase_token"),
            vPayId = Text("pay_id"), vUserPayload = Text("user_payload"), vProductId = pProductId,
        };
    }
}
