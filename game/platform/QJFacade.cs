/*
 * Plays the platform for the game: Call picks a handler by method name, which returns a value at
 * once or sends its result later through Answer. What must last, such as accounts, purchases and
 * consents, is in PlatformState and is changed inside PlatformState.Change; the signed-in member
 * is held here. SignIn sets that member, and purchases are booked to it, so signing in comes
 * before buying. A purchase is kept as unfinished by Sell, can be told again by
 * retryUnfinishedPurchase, and goes when the game reports it finished.
 */
using System.Globalization;
using System.Security.Cryptography;
using static TeeSurge.Constants;

namespace TeeSurge;

/// <summary>
/// The platform itself, as it is on the desktop: members, accounts, a store with play money, reminders. It is called by name,
/// and answers a frame later with texts.
/// </summary>
public class QJFacade
{
    /// <summary>
    /// Prices and purchase results are answered under cMain, because those calls bring no key of
    /// their own.
    /// </summary>
    const string cMain = "main", cGuest = "GUEST", cLeave = "/members/leave/member", cFailed = "onFail";
    /// <summary>
    /// Sent as result_code inside a failed purchase, beside the general response_code. The store
    /// error serves both the failed purchase and the lost answer.
    /// </summary>
    const int cCancelled = 20000, cUnknownProduct = 20001, cInProgress = 20013, cStoreError = 20030;

    /// <summary>What the store's sheet offers; all but the first are for trying out what can go wrong.</summary>
    enum Till { Buy, Fail, InProgress, LoseAnswer }

    /// <summary>Who is signed in; empty before that.</summary>
    string mMember = "";

    /// <summary>
    /// The place of each argument depends on the method. Text and Flag forgive a missing or wrongly
    /// typed argument with "" or false, but the direct casts throw. A method without a case is
    /// refused under the first argument that is a hyphenated Guid, taken as the caller's key;
    /// without such a key the call just returns null.
    /// </summary>
    public virtual object? Call(string pMethod, params object?[] pArgs)
    {
        string Text(int at) => at < pArgs.Length ? pArgs[at] as string ?? "" : "";
        bool Flag(int at) => at < pArgs.Length && pArgs[at] is true;

        switch (pMethod)
        {
            // Reminders fall due in this component's frames, so without it they are stored but not
            // shown.
            case "initialize": ((Node)pArgs[0]!).Add<PlatformAlarms>(); return null;
            case "setProperties" or "LogoutByProviderSNS" or "logTrackingEvent" or "sendelk" or "sendDownloadLog" or "setUserIdAndProperties" or "eventTracking": return null;
            case "hasPermission": return true;
            case "grantPermissions": Answer(Text(0), Callbacks.onGrantPermissions, new JsonMembers { ("response_code", 0) }); return null;
            case "getAdvertisingID": return "";
            case "checkNetworkStatus": return 1;

            case "LoginByProviderSNS": SignIn(Text(0), Text(1), Text(2)); return null;
            case "ConflictCheck": TellConflict(Text(0), Text(1), Text(2)); return null;
            // Text(1) is the form and Text(5) the key. A request to another path matches no case
            // and ends in the refusal below the switch.
            case "request" when Text(0) == cLeave: Leave(Text(1), Text(5)); return null;

            case "getPriceLocalization" or "getPriceLocalizationSubs": TellPrices((string[])pArgs[0]!); return null;
            // The payload is the first text after the product id, whatever else stands between.
            // True comes back before the player has chosen; the outcome follows as onPurchase or
            // onPurchaseFail.
            case "purchase": Sell(Text(0), pArgs.Skip(1).OfType<string>().FirstOrDefault() ?? ""); return true;
            case "purchaseSub": Sell(Text(0), Text(1)); return true;
            case "checkSubscriptionStatus": Answer(Text(0), Callbacks.onCheckSubscriptionstatus, Success(new List<JsonMembers>())); return null; // nobody has any
            // Telling removes nothing: a purchase is listed again at each call until one of the
            // two finish methods names it.
            case "retryUnfinishedPurchase": Answer(Text(0), Callbacks.onRetryPurchase, Success(PlatformState.Read().UnfinishedOf(mMember).Select(Receipt).ToList())); return null;
            case "finishPurchase": Deliver(p => p.Transaction == Text(0)); return null;
            case "finishPurchaseWithToken": Deliver(p => p.Token == Text(0)); return null;

            case "openCustomerCenter": OpenPage("support"); return true;
            case "openTermsAndPolicy": OpenPage("terms"); return null;
            case "openPrivacyPolicy" or "openPersonalPolicy": OpenPage("privacy"); return null;
            case "setAdvertisePolicy" or "setAdvertisePolicyLocal": Agree(("AdvertiseTerm", Flag(0)), ("AdvertiseNightTerm", Flag(1))); return null;
            case "setPublisherPolicy": Agree(("PrivacyPolicy", Flag(0)), ("MobileService", Flag(0))); return null;
            // Cutting off "set" gives the name under which the consent is kept: "setPushAllow"
            // becomes "PushAllow", and "isPushAllow" without "is" finds the same entry. One that
            // was never given reads as false.
            case "setPushAllow" or "setLocalPushAllow": Agree((pMethod[3..], Flag(0))); return null;
            case "isPrivacyPolicy" or "isMobileService" or "isAdvertiseTerm" or "isAdvertiseNightTerm" or "isPushAllow" or "isLocalPushAllow":
                return PlatformState.Read().This.Consents.GetValueOrDefault(pMethod[2..]);

            // The delay must arrive as a long, since unboxing an int to long throws.
            case "registerAlarm": PlatformAlarms.Set((int)pArgs[0]!, (long)pArgs[1]!, Text(2)); return null;
            case "cancelAlarm": PlatformAlarms.Cancel((int)pArgs[0]!); return null;
            case "cancelAllAlarm": PlatformAlarms.Cancel(null); return null;
        }
        // What this platform doesn't offer is refused, so that nobody waits for it.
        if (pArgs.OfType<string>().FirstOrDefault(a => Guid.TryParseExact(a, "D", out _)) is { } key)
            Answer(key, cFailed, new JsonMembers { ("response_code", (int)ResponseCode.LOGIC_FAIL), ("result_msg", nameof(ResponseCode.LOGIC_FAIL)) });
        return null;
    }

    /// <summary>
    /// An empty key means that nobody listens. The text is made at once, so later changes don't
    /// alter it, but the receiving node is looked up when the posted action runs; if it is gone by
    /// then, the answer is dropped.
    /// </summary>
    static void Answer(string pKey, string pMethod, JsonMembers pAnswer)
    {
        if (pKey == "") return;
        var text = $"{pKey}|{pMethod}|{JSON.ToJson(pAnswer)}";
        Loop.Post(() =>
        {
            if (Node.Find(QUORRALINK_OBJECT) is { } node) node.Send(nameof(QJPlugController.OnEvent), text);
        });
    }

    static JsonMembers Success(object? pValue) => [("response_code", 0), ("value", pValue)];

    /// <summary>
    /// 16 random bytes give 32 hexadecimal digits.
    /// </summary>
    static string Secret() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    /// <param name="pLast">Who played here last: he counts, should the platform's records be lost.</param>
    static string MemberOf(PlatformState pState, string pLast = "")
    {
        var device = pState.This;
        // The caller's number wins over the stored one, and a new one of nine digits is drawn if
        // there is still none; the upper bound is exclusive. This writes to the state, so it must
        // run inside Change to be kept.
        if (pLast != "") device.Member = pLast;
        if (device.Member == "") device.Member = RandomNumberGenerator.GetInt32(100_000_000, 1_000_000_000).ToString(CultureInfo.InvariantCulture);
        return device.Member;
    }

    /// <summary>A guest is the device's member. An account leads to its own member, and a new one to the device's.</summary>
    void SignIn(string pKey, string pProvider, string pUser)
    {
        // An account can't be looked up without its user, so this fails and leaves whoever was
        // signed in. A guest may come without a number.
        if (pProvider != cGuest && pUser == "")
        {
            Answer(pKey, Callbacks.onLoginFail, new JsonMembers { ("response_code", (int)ResponseCode.LOGIC_FAIL), ("result_msg", nameof(ResponseCode.LOGIC_FAIL)) });
            return;
        }
        // On a device with member 123456789, a new account is stored under that number and leads
        // to it from other devices with the same records too. A second new account there gets the
        // same member. A known account leaves the device's own member as it is.
        mMember = PlatformState.Change(state => pProvider == cGuest ? MemberOf(state, pUser)
            : state.Accounts.TryGetValue($"{pProvider}/{pUser}", out var known) ? known
            : state.Accounts[$"{pProvider}/{pUser}"] = MemberOf(state));
        Answer(pKey, Callbacks.onLogin, Success(new JsonMembers { ("member", new JsonMembers { ("member_id", mMember), ("reg_nation", "US") }), ("access_token", Secret()) }));
    }

    void TellConflict(string pKey, string pProvider, string pUser)
    {
        var state = PlatformState.Read();
        var other = state.Accounts.GetValueOrDefault($"{pProvider}/{pUser}", "");
        // An account that already leads to the present player is no conflict, nor is an unknown
        // one. Before sign-in the device's member is compared instead.
        if (other == (mMember != "" ? mMember : state.This.Member)) other = "";
        Answer(pKey, Callbacks.onConflict, Success(new JsonMembers
        {
            ("conflict_yn", other != "" ? "Y" : "N"), ("conflict_member_id", other), ("provider", pProvider), ("provider_user_srl", pUser),
        }));
    }

    void Leave(string pForm, string pKey)
    {
        var member = (Json.Parse(pForm) as JsonObj)?.GetValueOrDefault("member_id") as string ?? "";
        // The change runs before its result is assigned, so mMember still names the leaver inside
        // it; afterwards the "" signs him out.
        mMember = PlatformState.Change(state =>
        {
            // This must come before the next line, which may clear the device's member that is
            // read here.
            if (member == "") member = mMember != "" ? mMember : state.This.Member;
            if (state.This.Member == member) state.This.Member = "";
            // The matches are copied first, so the dictionary isn't altered while it is walked.
            foreach (var account in state.Accounts.Where(a => a.Value == member).ToList()) state.Accounts.Remove(account.Key);
            // What was paid stays, but without an owner: UnfinishedOf then offers it to whoever
            // plays on that device.
            foreach (var device in state.Devices.Values) device.Unfinished = device.Unfinished.ConvertAll(p => p.Member == member ? p with { Member = "" } : p);
            return "";
        });
        Answer(pKey, Callbacks.onRequest, Success(new JsonMembers { ("leave", new JsonMembers()) }));
    }

    /// <summary>
    /// Ids asked for twice count once and unknown ones are left out, so the answer can be shorter
    /// than the question. At 4.99 dollars the price is 4990000.
    /// </summary>
    static void TellPrices(string[] pProducts)
    {
        JsonMembers prices = [];
        foreach (var id in pProducts.Distinct())
            if (PlatformProduct.Find(id) is { } product) prices.Add((id, product.aPrice));
        var (nation, currency) = PlatformProduct.aMarket;
        Answer(cMain, Callbacks.onPriceLocalization, Success(new JsonMembers { ("store_nation", nation), ("price_currency_code", currency), ("price", prices) }));
    }

    void Sell(string pProduct, string pPayload)
    {
        if (PlatformProduct.Find(pProduct) is not { } product)
        {
            Refuse(ResponseCode.MARKET_FAIL, cUnknownProduct, "unknown product");
            return;
        }
        // The sheet answers with the place in this list, which is read as a Till number, so both
        // must keep the same order.
        string[] choices = [LaunchBox.Text("Platform_Buy", "Buy"), .. Host.Developer ? ["Fail", "Still in progress", "Lose the answer"] : (string[])[]];
        PlatformSheet.Ask(product.Title, product.aPriceText, choices, choice =>
        {
            // A negative choice also comes when the sheet can't be created. Buy and LoseAnswer
            // fall through to the purchase.
            switch (choice)
            {
                case < 0: Refuse(ResponseCode.USER_CANCEL, cCancelled, "cancel"); return;
                case (int)Till.Fail: Refuse(ResponseCode.MARKET_FAIL, cStoreError, "the store has failed"); return;
                case (int)Till.InProgress: Refuse(ResponseCode.MARKET_FAIL, cInProgress, "an earlier purchase is still in progress"); return;
            }
            var transaction = "L" + Secret();
            // Kept before anyone is told: the game may end before the goods are delivered.
            var bought = PlatformState.Change(state =>
            {
                // LastPay is raised inside Change, where the state has just been read: after 41
                // the pay id is "42", and the new count is saved with the purchase.
                PlatformState.Purchase purchase = new(transaction, $"{pProduct}:{transaction}", (++state.LastPay).ToString(CultureInfo.InvariantCulture), pPayload) { Member = mMember };
                state.This.Unfinished.Add(purchase);
                return purchase;
            });
            // The purchase is already kept here, so although the game hears of a timeout, it can
            // still find it with retryUnfinishedPurchase.
            if (choice == (int)Till.LoseAnswer) Refuse(ResponseCode.TIMEOUT, cStoreError, "the answer got lost");
            else Answer(cMain, Callbacks.onPurchase, Success(Receipt(bought)));
        }, LaunchBox.Text("Platform_Test_Store", "Test store, nothing is charged."));
    }

    static void Refuse(ResponseCode pCode, int pResult, string pText) => Answer(cMain, Callbacks.onPurchaseFail,
        [("response_code", (int)pCode), ("value", new JsonMembers { ("result_code", pResult), ("result_msg", pText) })]);

    static JsonMembers Receipt(PlatformState.Purchase pPurchase) =>
    [
        ("transaction_id", pPurchase.Transaction), ("purchase_token", pPurchase.Token), ("pay_id", pPurchase.PayId), ("user_payload", pPurchase.UserPayload), ("developer_payload", ""),
    ];

    /// <summary>
    /// Looks through the devices together, since the purchase may have been made on another one.
    /// The sum is there because Change wants a result; if nothing matches, nothing is removed.
    /// </summary>
    static void Deliver(Predicate<PlatformState.Purchase> pWhich) => PlatformState.Change(state => state.Devices.Values.Sum(device => device.Unfinished.RemoveAll(pWhich)));

    static void Agree(params (string Name, bool Agreed)[] pConsents) => PlatformState.Change(state =>
    {
        foreach (var (name, agreed) in pConsents) state.This.Consents[name] = agreed;
        return pConsents.Length;
    });

    /// <summary>One of the server's small pages, in the player's language: what the law asks for differs from country to country.</summary>
    public static void OpenPage(string pName) =>
        Host.OpenAddress($"{GameNetworkManager.ServerAddress.TrimEnd('/')}/pages/{pName}?nation_cd={(LocalizingTable.get.aLanguage == LocalizingLanguage.Korean ? "KR" : "EN")}");
}
