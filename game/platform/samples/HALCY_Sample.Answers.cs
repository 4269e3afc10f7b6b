/*
 * Gives the shapes of the platform's answers that the sample screen reads, and the one method that
 * reads them. HALCY_Sample passes an answer's text to Read with the expected type and looks at the
 * value inside. The members are nullable where an answer may leave them out, so callers test them
 * before use.
 */
namespace TeeSurge;

public sealed partial class HALCY_Sample
{
    // Read by name. The platform writes some numbers as texts, and those that the screen doesn't need are taken as they come.
    public class ConflictResponse { public int response_code; public ConflictValue? value; }
    public class ConflictValue { public string? conflict_case, provider, provider_user_srl; public object? conflict_member_id; public string? access_token, conflict_yn; }
    public class Link { public LinkValue? value; public int response_code; }
    public class LinkValue { public int result_code; public object? error_params; public List<ConflictList>? conflict_list; public string? result_msg, access_token; }
    public class ConflictList { public string? member_id, provider_user_srl, provider_sns_srl, provider_sns; }
    public class Verify { public int response_code; public Value? value; }

    public class Value
    {
        public string? transaction_id, purchase_token, user_payload;
        public bool is_already_purchased;
        public int purchased_time;
        public string? store_product_type, subs_auto_renewing_yn, subs_start_datetime, pay_id, developer_payload, store_product_id, subs_expire_datetime;
    }

    /// <summary>
    /// A retried purchase can come in a list or alone. The two types differ in the value, and
    /// OnRetryPurchaseDelegate tries the list first.
    /// </summary>
    public class RetryVerifyList { public int response_code; public RetryValue[]? value; }
    public class RetryVerify { public int response_code; public RetryValue? value; }

    public class RetryValue
    {
        public string? transaction_id, purchase_token, user_payload;
        public bool is_already_purchased;
        public int purchased_time;
        public string? store_product_type, error_code, wrong_member, pay_id, developer_payload, store_product_id;
    }

    /// <summary>None if the text is no such answer.</summary>
    static T? Read<T>(string pText) where T : class
    {
        try
        {
            // Reading starts at the first brace, so words before the object are skipped: in "ok
            // {...}" it starts at index 3. Without a brace IndexOf gives -1, and Max makes that 0,
            // so the whole text goes to the reader.
            return (T?)JSON.FromJson(pText[Math.Max(0, pText.IndexOf('{'))..], typeof(T));
        }
        catch (System.Text.Json.JsonException e)
        {
            QJUtils.LogError($"No {typeof(T).Name}: {e.Message}");
            return null;
        }
    }
}
