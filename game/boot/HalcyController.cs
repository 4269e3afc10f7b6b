namespace TeeSurge;

/// <summary>The game's side of the platform SDK: sign-in, prices, notifications.</summary>
public partial class HalcyController
{
    /// <summary>The platform's number of the signed-in member, empty before the sign-in.</summary>
    public string aMemberShipId { get; private set; } = "";

    public void Init() { }

    /// <summary>The store's price text, empty for a product that it doesn't know.</summary>
    public string GetPrice(string pStoreId) => "";

    public string AccessToken => "";
    public string aRegNation => "";
    public string GetAdvertisingID() => "";
    public void LogoutByProviderSNS() { }

    /// <summary>Fetches the store's prices; the callback says whether they came.</summary>
    public void GetLocalizingPrice(List<string> pStoreIds, Action<bool, string>? pCallback) => pCallback?.Invoke(true, "");
}
