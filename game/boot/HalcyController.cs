/*
 * Stands between the game and the platform plug-in: calls go out through Platform, and the answers
 * come back as JSON text in a pair of callbacks for success and failure. Init hooks up the events
 * and must run before the platform is used. A sign-in fills the member's id, nation and token,
 * which later calls such as LeaveMember rely on. Prices are kept in a cache that
 * GetLocalizingPrice fills and GetPrice reads, with one look-up at a time and a list of callers
 * waiting for it.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>The game's side of the platform: it signs in, knows the store's prices, and hands records on.</summary>
public sealed partial class HalcyController
{
    /// <summary>What the store answers to a purchase.</summary>
    public enum IABERROR_CODE
    {
        API_SUCCESS = 0, API_ERR_UNKNOWN = 999,
        API_ERR_USER_CANCEL = 20000, API_ERR_WRONG_PRODUCT_CODE = 20001, API_ERR_WRONG_TRANSACTION_ID = 20002,
        API_ERR_NOT_SUPPORTED_GOOGLE_IAB = 20010, API_ERR_INVALID_PERMISSION_ = 20011, API_ERR_NOT_PURCHASE_PRODUCT_CONSUME = 20012,
        API_ERR_VERIFIY_RECEIPT_FAILED = 20013, API_ERR_QUORRA_LINK_API = 20014, API_ERR_PAY_LIMIT = 20015,
        API_ERR_ALREADY_PURCHASE = 20020, API_ERR_UNKNOWN_GOOGLE_IAB = 20021, API_ERR_NEED_FINISH_PURCHASE = 20022, API_ERR_NOT_FIRST_PURCHASE = 20023,
        API_ERR_LIMIT_PURCHASE = 20025, API_ERR_APPLE_STORE_KIT = 20026, API_ERR_ON_STORE_ERROR = 20030,
    }

    const string cGuest = "GUEST", cUnknownNation = "Unknown", cDownloadLog = "downloadtime";

    readonly Dictionary<string, string> mLocalizingPrices = [];
    /// <summary>
    /// Each entry holds the products that were still unknown when the caller asked. EndPriceLookUp
    /// empties the list and answers the callers or asks again for them.
    /// </summary>
    readonly List<(List<string> Ids, Action<bool, string>? Answer)> mPriceCallers = [];
    /// <summary>The products of the look-up that is under way.</summary>
    string[]? mAsked;
    /// <summary>
    /// Null until a check has succeeded. A failed check leaves the earlier answer in place, so
    /// aIsConflict then still speaks of the account before.
    /// </summary>
    ConflictProperty? mConflictProperty;

    /// <summary>The platform's number of the signed-in member, empty before the sign-in.</summary>
    public string aMemberShipId { get; private set; } = "";
    public string AccessToken { get; private set; } = "";
    public string aRegNation { get; private set; } = "";
    public LoginProperty? mLoginProperty { get; private set; }
    public LeaveMemberProperty? leaveMemberProperty { get; private set; }

    /// <summary>Whether the account that was last asked for belongs to another member.</summary>
    public bool aIsConflict
    {
        get
        {
            // Without a check there is only this warning, and the result is false, just as for an
            // answer that holds something other than "Y".
            if (mConflictProperty == null) Logger.LogWarning("mConflictProperty == null");
            return mConflictProperty?.GetParseConflictProperty(ConflictProperty.CONFLICT_YN) == "Y";
        }
    }

    public string aConflictId => mConflictProperty?.GetParseConflictProperty(ConflictProperty.CONFLICT_MEMBER_ID) ?? "";

    static QJPlugController Platform => QJPlugController.Instance;

    /// <summary>
    /// Changes the id alone; token and nation stay those of the last sign-in.
    /// </summary>
    public void SetMemberShipId(string pId) => aMemberShipId = pId;

    public void Init()
    {
        Logger.Log("HalcyController Init");
        var platform = Platform;
        // The handlers are added before Initialize, so that events raised during the
        // initialization aren't missed. They are never removed here, so a second Init would log
        // each event twice.
        platform.OnViewClose += OnViewClose;
        platform.OnViewError += OnViewError;
        platform.OnRetryPurchase += OnRetryPurchase;
        platform.OnRetryUnfinishedPurchaseStart += OnRetryUnfinishedPurchaseStart;
        platform.OnRetryUnfinishedPurchaseEnd += OnRetryUnfinishedPurchaseEnd;
        platform.OnReceiveNotification += OnReceiveNotification;
        platform.OnPromotion += OnPromotion;
        platform.OnPromotionFail += OnPromotionFail;
        platform.OnUnfinishPurchaseCount += OnUnfinishPurchaseCount;

        var properties = new PropertyBuilder(QuorraLinkSettings.QuorraAppId, QuorraLinkSettings.QuorraAppKey, QuorraLinkSettings.QuorraAppSecret)
            .TargetServer(QuorraLinkSettings.TargetServer).LogLevel(QuorraLinkSettings.LogLevel)
            .ShareUdid(false).AndroidUseImei(true).UseAnalytics(true).UseRetryUnfinishedPurchaseOnLogin(true)
            .AndroidMarket(QuorraLinkSettings.AndroidMarket)
            .AndroidScreenOrientation(QuorraLinkSettings.AndroidScreenOrientation)
            .AndroidCsboardOrientation(QuorraLinkSettings.AndroidCSBoardOrientation);
        // Asks for the permissions that HasPermissions returns and skips the request when it
        // returns null or an empty list. The outcome is just logged; Initialize doesn't wait for
        // it.
        if (platform.HasPermissions([Constants.Permission.POST_NOTIFICATIONS]) is { Length: > 0 } missing)
            platform.GrantPermissions(missing, new(text => QJUtils.Log("GrantPermissions succ: ", text), text => QJUtils.Log("GrantPermissions fail: ", text)));
        platform.Initialize(properties.ToJSON());
    }

    /// <summary>Signs in the member of this device. The answer is the member's id, after a failure the last one.</summary>
    public void LoginByGuest(Action<bool, string>? pCallback) => LoginByProviderSNS(pCallback, cGuest, GameUserData.main.aGolfAccountPref.aPrefGuestMemberID, "", "");

    public void LoginByProviderSNS(Action<bool, string>? pCallback, string pProvider, string pProviderId, string pToken, string pSecret) =>
        Platform.LoginByProviderSNS(pProvider, pProviderId, pToken, pSecret, "", new(text => OnLogin(text, pCallback), text => OnLoginFail(text, pCallback)));

    void OnLogin(string pText, Action<bool, string>? pCallback)
    {
        QJUtils.Log("HalcyController OnLogin: " + QJUtils.WithoutSecrets(pText));
        var answer = new LoginProperty(pText);
        var member = answer.GetParseMemberShipProperty(LoginProperty.MEMBER_ID) ?? "";
        // The platform may report success without a member id, and that counts as a failure. The
        // test comes before the fields are set, so a failed sign-in leaves the previous member's
        // data whole.
        if (member == "")
        {
            OnLoginFail(pText, pCallback);
            return;
        }
        mLoginProperty = answer;
        aMemberShipId = member;
        aRegNation = answer.GetParseMemberShipProperty(LoginProperty.REG_NATION) is { Length: > 0 } nation ? nation : cUnknownNation;
        AccessToken = answer.GetParseProperty(LoginProperty.ACCESS_TOKEN) ?? "";
        pCallback?.Invoke(true, aMemberShipId);
    }

    void OnLoginFail(string pText, Action<bool, string>? pCallback)
    {
        QJUtils.Log("HalcyController OnLoginFail: " + QJUtils.WithoutSecrets(pText));
        // Passes on the id of the last sign-in, or an empty text if there was none; callers must
        // go by the flag and not by the id.
        pCallback?.Invoke(false, aMemberShipId);
    }

    public void LogoutByProviderSNS() => Platform.LogoutByProviderSNS();

    /// <summary>Whether an account belongs to another member; afterwards <see cref="aIsConflict"/> tells.</summary>
    public void ConflictCheck(Action<bool, string>? pCallback, string pProvider, string pProviderId) => Platform.ConflictCheck(pProvider, pProviderId, new(text =>
    {
        QJUtils.Log("HalcyController OnConflicCheck: " + QJUtils.WithoutSecrets(text));
        // Stored before the callback runs, so that the callback can already read aIsConflict and
        // aConflictId.
        mConflictProperty = new(text);
        pCallback?.Invoke(true, text);
    }, text =>
    {
        QJUtils.Log("HalcyController OnConflictCheckFail: " + QJUtils.WithoutSecrets(text));
        pCallback?.Invoke(false, text);
    }));

    /// <param name="pDelayDay">The platform removes the member at once, whatever this says.</param>
    public void LeaveMember(Action<bool, string>? pCallback, int pDelayDay) =>
        Platform.Request("/members/leave/member", JSON.ToJson(new JsonMembers { (Constants.Params.CODE, ""), (LoginProperty.MEMBER_ID, aMemberShipId) }), nameof(Constants.HttpMethod.POST), true, "", new(text =>
        {
            QJUtils.Log("HalcyController OnLeaveMember: " + QJUtils.WithoutSecrets(text));
            leaveMemberProperty = new(text);
            // The text differs with the outcome: the member's id after a success, the platform's
            // answer after a failure.
            pCallback?.Invoke(true, aMemberShipId);
        }, text =>
        {
            QJUtils.Log("HalcyController OnLeaveMemberFail: " + QJUtils.WithoutSecrets(text));
            pCallback?.Invoke(false, text);
        }));

    /// <summary>The store's price text, empty for a product that it doesn't know.</summary>
    public string GetPrice(string pStoreId) => mLocalizingPrices.GetValueOrDefault(pStoreId, "");

    /// <summary>
    /// The next GetLocalizingPrice finds nothing known and asks the store for everything again.
    /// </summary>
    public void ForgetPrices() => mLocalizingPrices.Clear();

    /// <summary>Fetches the prices of these products and of all that the tables sell, as far as they are unknown.</summary>
    public void GetLocalizingPrice(List<string>? pStoreIds, Action<bool, string>? pCallback)
    {
        List<string> wanted =
        [
            .. pStoreIds ?? [], .. ShopCashSpecTable.get.GetStoreKeys(), .. ShopGolfBagSpecTable.get.GetStoreKeys(), .. LongDriverInAppMetaTable.get.GetStoreKeys(),
            .. PassSpecTable.get.GetStoreKeys(), .. ShopSpecialSpecTable.get.GetStoreKeys(), .. CashPackageSpecTable.get.GetStoreKeys(),
            .. ShopLimitedTimeOfferGoodsSpecTable.get.GetStoreKeys(), .. ExperienceOfferSpecTable.get.GetStoreKeys(), .. PuttInAppMetaTable.get.GetStoreKeys(), .. SpecialShotInAppMetaTable.get.GetStoreKeys(),
        ];
        // Leaves just the unknown products. If none remain, the caller is answered at once, before
        // this method returns.
        wanted.RemoveAll(mLocalizingPrices.ContainsKey);
        if (wanted.Count == 0)
        {
            pCallback?.Invoke(true, "");
            return;
        }
        mPriceCallers.Add((wanted, pCallback));
        // One look-up runs at a time, and mAsked is null when there is none. If A and B are being
        // fetched, a caller who wants B waits for that answer, and one who wants C waits for its
        // end and is then asked for anew. The caller is listed above in either case, so the one
        // who starts the look-up is answered in the same way.
        if (mAsked != null) return;
        mAsked = [.. wanted];
        Platform.GetPriceLocalization(mAsked, new(OnPrices, text =>
        {
            QJUtils.Log("GetPriceLocalization failed: msg - ", text);
            EndPriceLookUp(false);
        }));
    }

    void OnPrices(string pText)
    {
        QJUtils.Log("GetPriceLocalization succ: msg - ", pText);
        var value = new PlatformAnswer(pText).mValueProperty;
        if (value?.GetValueOrDefault("store_nation") is { } nation) QJUtils.Log("store_nation - " + nation);
        var currency = value?.GetValueOrDefault("price_currency_code") as string ?? "";
        if (currency != "") QJUtils.Log("store_nation - " + currency);
        // An answer without prices adds nothing and still counts as a success. A product that the
        // store left out stays unknown, so a later GetLocalizingPrice asks for it again.
        foreach (var (id, price) in value?.GetValueOrDefault("price") as JsonObj ?? []) mLocalizingPrices[id] = $"{currency} {Amount(currency, price)}";
        EndPriceLookUp(true);
    }

    /// <param name="pPrice">In millionths.</param>
    static string Amount(string pCurrency, object? pPrice)
    {
        var text = Convert.ToString(pPrice, CultureInfo.InvariantCulture) ?? "";
        // The price may come as a number or as text, so both go through text first; what can't be
        // read as a number is shown as it came.
        if (!float.TryParse(text, CultureInfo.InvariantCulture, out var price)) return text;
        // Yen are shown without decimals, the others with up to two: 1200000000 in JPY becomes
        // "1,200", 1990000 in USD becomes "1.99" and 2000000 becomes "2".
        return pCurrency == "JPY" ? (MathF.Floor(price) / 1_000_000).ToString("N0", CultureInfo.InvariantCulture) : (price / 1_000_000).ToString("#,0.##", CultureInfo.InvariantCulture);
    }

    /// <summary>Who asked meanwhile for other products begins the next look-up.</summary>
    void EndPriceLookUp(bool pSuccess)
    {
        var asked = mAsked ?? [];
        // The look-up is closed and the list copied and emptied before anyone is answered, because
        // an answer may itself call GetLocalizingPrice. With mAsked still set, such a call would
        // join the queue and never be sent.
        mAsked = null;
        var callers = mPriceCallers.ToArray();
        mPriceCallers.Clear();
        // After a failure all who wait are told so, whatever they wanted. After a success a caller
        // is done once its products were asked for, even if the store gave no price, which keeps
        // it from asking for ever. The others go through GetLocalizingPrice again: the first with
        // unknown products starts the next look-up, and the rest queue behind it.
        foreach (var (ids, answer) in callers)
            if (!pSuccess || ids.TrueForAll(asked.Contains)) answer?.Invoke(pSuccess, "");
            else GetLocalizingPrice(ids, answer);
    }

    public string GetAdvertisingID() => Platform.GetAdvertisingID();

    /// <summary>Hands a record to the maker's log.</summary>
    public void SendELK(JsonObj pRecord)
    {
        // Written into the caller's own record, replacing an app_id that is already there.
        pRecord["app_id"] = QuorraLinkSettings.QuorraAppId;
        Platform.SendELK(cDownloadLog, JSON.ToJson(pRecord));
    }

    static void Note(string pName, string pText) => QJUtils.Log($"HalcyController {pName}: {QJUtils.WithoutSecrets(pText)}");

    /// <summary>
    /// This handler and the ones below change no state; the platform's text goes through
    /// WithoutSecrets in Note and ends in the log.
    /// </summary>
    public void OnViewClose(string pText) => Note(nameof(OnViewClose), pText);
    public void OnViewError(string pText) => Note(nameof(OnViewError), pText);
    public void OnRetryPurchase(string pText) => Note(nameof(OnRetryPurchase), pText);
    public void OnRetryUnfinishedPurchaseStart(string pText) => Note(nameof(OnRetryUnfinishedPurchaseStart), pText);
    public void OnRetryUnfinishedPurchaseEnd(string pText) => Note(nameof(OnRetryUnfinishedPurchaseEnd), pText);
    public void OnReceiveNotification(string pText) => Note(nameof(OnReceiveNotification), pText);
    public void OnPromotion(string pText) => Note(nameof(OnPromotion), pText);
    public void OnPromotionFail(string pText) => Note(nameof(OnPromotionFail), pText);
    public void OnUnfinishPurchaseCount(string pText) => Note(nameof(OnUnfinishPurchaseCount), pText);
    public void OnLogoutFail(string pText) => Note(nameof(OnLogoutFail), pText);
    public void OnPurchase(string pText) => Note(nameof(OnPurchase), pText);
    public void OnPurchaseFail(string pText) => Note(nameof(OnPurchaseFail), pText);
    public void OnPriceLocalization(string pText) => Note(nameof(OnPriceLocalization), pText);
    public void OnPriceLocalizationFail(string pText) => Note(nameof(OnPriceLocalizationFail), pText);
    public void OnRequest(string pText) => Note(nameof(OnRequest), pText);
    public void OnRequestFail(string pText) => Note(nameof(OnRequestFail), pText);
    public void OnForceClose(string pText) => Note(nameof(OnForceClose), pText);
}
