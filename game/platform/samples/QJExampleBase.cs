namespace TeeSurge;

/// <summary>The platform's example: a main menu, three menus below it, and a line for one argument.</summary>
public class QJExampleBase : SampleScreen
{
    /// <summary>The account that the example signs in with.</summary>
    const string cTestUser = "sample", cTestPassword = "sample", cTestGoogleUser = "anna";
    const string cOneStoreId = "OA00000000";

    public class Verify { public Value? value; public int response_code; }

    public class Value
    {
        public int unfinish_count;
        public string? purchase_id, user_payload, purchase_token, transaction_id, developer_payload, pay_id, store_product_type, store_product_id;
        public bool is_already_purchased;
        public int purchased_time, restore_count;
        public string? order_id;
    }

    public Node MainPanel = null!, MemberShipPanel = null!, PurchasePanel = null!, ETCPanel = null!, InputPanel = null!;
    public InputField InputParameter = null!;
    public Text LogResult = null!;
    /// <summary>The callback window, which can be dragged.</summary>
    public Node Window = null!;
    public Text Message = null!;

    readonly string message = "null";
    Func<string, bool>? func_name;

    protected override void WhenStarted()
    {
        FirebaseMessaging.TokenReceived += token => QJUtils.Log("Received Registration Token: " + token);
        FirebaseMessaging.MessageReceived += sender => QJUtils.Log("Received a new message from: " + sender);
        Bridge.OnViewClose += OnViewClose;
        Bridge.OnViewError += OnViewError;
        Bridge.OnRetryPurchase += OnRetryPurchase;
        Bridge.OnRetryUnfinishedPurchaseStart += OnRetryUnfinishedPurchaseStart;
        Bridge.OnRetryUnfinishedPurchaseEnd += OnRetryUnfinishedPurchaseEnd;
        Bridge.OnReceiveNotification += OnReceiveNotification;
        Bridge.OnUnfinishPurchaseCount += OnUnfinishPurchaseCount;
        Init();
        MainPanel.Active = true;
        MemberShipPanel.Active = PurchasePanel.Active = ETCPanel.Active = InputPanel.Active = Window.Active = false;
    }

    public virtual void OnDestory()
    {
        Bridge.OnViewClose -= OnViewClose;
        Bridge.OnViewError -= OnViewError;
        Bridge.OnRetryPurchase -= OnRetryPurchase;
        Bridge.OnRetryUnfinishedPurchaseStart -= OnRetryUnfinishedPurchaseStart;
        Bridge.OnRetryUnfinishedPurchaseEnd -= OnRetryUnfinishedPurchaseEnd;
        Bridge.OnReceiveNotification -= OnReceiveNotification;
        Bridge.OnFinishPurchase -= OnFinishPurchase;
    }

    public void OnViewClose(string pText) => QJUtils.Log("OnViewClose", pText);
    public void OnViewError(string pText) => QJUtils.Log("OnViewError", pText);
    public void OnRetryUnfinishedPurchaseStart(string pText) => QJUtils.Log("OnRetryUnfinishedPurchaseStart", pText);
    public void OnRetryUnfinishedPurchaseEnd(string pText) => QJUtils.Log("OnRetryUnfinishedPurchaseEnd", pText);
    public void OnReceiveNotification(string pText) => QJUtils.Log("OnReceiveNotification", pText);
    public void OnUnfinishPurchaseCount(string pText) => QJUtils.Log("OnUnfinishPurchaseCount", pText);
    public void OnProfileChange(string pText) => QJUtils.Log("OnProfileChange", pText);
    public void OnIncompletePurchase(string pText) => QJUtils.Log("OnIncompletePurchase", pText);
    public void OnFinishPurchase(string pText) => QJUtils.Log("OnFinishPurchase", pText);

    public void OnRetryPurchase(string pText)
    {
        QJUtils.Log("OnRetryPurchase", pText);
        if (Read(pText) is not { } value) return;
        QJUtils.Log(value.pay_id ?? "");
        Bridge.FinishPurchase(value.order_id ?? "", value.pay_id ?? "", null);
    }

    static Value? Read(string pText)
    {
        try
        {
            return ((Verify?)JSON.FromJson(pText, typeof(Verify)))?.value;
        }
        catch (System.Text.Json.JsonException e)
        {
            QJUtils.LogError("No purchase: " + e.Message);
            return null;
        }
    }

    public void Init()
    {
        QJUtils.Log("QJ::Init");
        var properties = Properties().ShareUdid(true).AndroidUseImei(true).UseAnalytics(true).USE_Urlsession(true).UseRetryUnfinishedPurchaseOnLogin(true)
            .AndroidMarket(QuorraLinkSettings.AndroidMarket).AndroidScreenOrientation(QuorraLinkSettings.AndroidScreenOrientation)
            .AndroidCsboardOrientation(QuorraLinkSettings.AndroidCSBoardOrientation).AndroidOnestoreApplicationId(cOneStoreId).ToJSON();
        Show("init Success!! \n", properties);
        Bridge.Initialize(properties);
    }

    void Show(string pTitle, string pText)
    {
        if (this) LogResult.Value = pTitle + QJUtils.WithoutSecrets(pText);
    }

    /// <summary>Logs the answer below one title and shows it below another.</summary>
    QJEventHandler Shown(string pSuccess, string pFail, string pShown, string pShownFail) => Pair(pSuccess, pFail, t => Show(pShown, t), t => Show(pShownFail, t));

    // The menus.

    void Go(Node pPanel)
    {
        MainPanel.Active = false;
        pPanel.Active = true;
    }

    public void Membership() => Go(MemberShipPanel);
    public void Purchase() => Go(PurchasePanel);
    public void ETC() => Go(ETCPanel);

    public void BacktoMain()
    {
        if (Array.Find([MemberShipPanel, PurchasePanel, ETCPanel], p => p.Active) is { } shown) shown.Active = false;
        MainPanel.Active = true;
    }

    public void Open()
    {
        Message.Value = message.Replace(",", ",\n");
        Window.Active = true;
    }

    public void Exit() => Window.Active = false;

    void Ask(Func<string, bool> pRun)
    {
        InputPanel.Active = true;
        func_name = pRun;
    }

    public void input_ok()
    {
        InputPanel.Active = false;
        QJUtils.Log("QJ:: Parameter : " + InputParameter.Value);
        func_name?.Invoke(InputParameter.Value);
        InputParameter.Value = "";
    }

    public void input_cancel()
    {
        InputPanel.Active = false;
        InputParameter.Value = "";
    }

    // What this platform has no counterpart for is only logged.
    public void Login() => QJUtils.Log("QJ::Login");
    public void AutoLogin() => QJUtils.Log("QJ::AutoLogin");
    public void AuthLoginWithSNS() => QJUtils.Log("QJ::AuthLoginWithSNS");
    public void LoginByGuest() => QJUtils.Log("QJ::LoginByGuest");
    public void ExportContacts() => QJUtils.Log("QJ::ExportContacts");
    public void ResetDevice() => QJUtils.Log("QJ:ResetDevice");
    public void OpenFriendBlock() => QJUtils.Log("QJ::OpenFriendBlock");
    public void GetProfileAll() => QJUtils.Log("QJ::GetProfileAll");
    public void CheckDeviceContacts() => QJUtils.Log("QJ::CheckDeviceContacts");
    public void OpenMergeToQuorraId() => QJUtils.Log("QJ::OpenMergeToQuorraId");
    public void CheckSMSEnable() => QJUtils.Log("QJ::CheckSMSEnable");
    public void OpenMemberApprove() => QJUtils.Log("QJ::OpenMemberApprove");
    public void OpenMemberApprovePurchase() => QJUtils.Log("QJ::OpenMemberApprovePurchase");
    public void SetExternReferrer() => QJUtils.Log("QJ::SetExternReferrer");
    public void UnregisterAnonymousUser() => QJUtils.Log("QJ::UnregisterAnonymousUser");
    public void OpenCustomerCenterDelegate() { }
    public void HandleAction() { }

    // Membership.

    public void LoginByPlayIDGuest()
    {
        QJUtils.Log("QJ::LoginByPlayIDGuest");
        loginByPlayIDGuest();
    }

    void loginByPlayIDGuest()
    {
        QJUtils.Log("QJ::small loginByPlayIDGuest");
        Bridge.LoginByGamePlayIdGuest(Shown("LoginByGamePlayIDGuest succ: ", "LoginByGamePlayIDGuest fail: ", "Login Success \n", "Login fail \n"));
    }

    public void LoginByPlayIDGuestCache()
    {
        QJUtils.Log("QJ::LoginByPlayIDGuestCache");
        QJUtils.Log("QJ::LoginByPlayIDGuestCache - member_id : ", loginByPlayIDGuestCache());
    }

    string loginByPlayIDGuestCache()
    {
        QJUtils.Log("QJ::small loginByPlayIDGuestCache");
        return Bridge.LoginByGamePlayIdGuestCache(Shown("LoginByGamePlayIDGuestCache succ: ", "LoginByGamePlayIDGuestCache fail: ", "Login Success \n", "Login fail \n"));
    }

    public void LogoutWithGooglePlay()
    {
        QJUtils.Log("QJ::LogoutWithGooglePlay");
        logoutWithGooglePlay();
    }

    void logoutWithGooglePlay()
    {
        QJUtils.Log("QJ::small logoutWithGooglePlay");
        Bridge.LogoutWithGooglePlay(Shown("LogoutWithGooglePlay succ: ", "LogoutWithGooglePlay fail: ", "Login Success \n", "Login fail \n"));
    }

    public void loginByProviderSNSDelegate() => Ask(loginByProviderSNS);

    public bool loginByProviderSNS(string pUser)
    {
        QJUtils.Log("QJ:: loginByProviderSNS" + pUser);
        SignIn(pUser == "" ? "GUEST" : "GOOGLE", pUser);
        return true;
    }

    public void loginByProviderSNSTEST()
    {
        QJUtils.Log("QJ:: loginByProviderSNS");
        SignIn("GOOGLE", cTestGoogleUser);
    }

    void SignIn(string pProvider, string pUser) =>
        Bridge.LoginByProviderSNS(pProvider, pUser, "", "", "", Shown("LoginByProviderSNS succ: ", "LoginByProviderSNS: ", "Login Success \n", "Login fail \n"));

    public void logoutByProviderSNS() => Bridge.LogoutByProviderSNS();

    public void checkOldMemeber()
    {
        QJUtils.Log("QJ:: username: " + cTestUser);
        Bridge.CheckOldMember(cTestUser, cTestPassword, Pair("QJ:: -checkOldMember Success : ", "QJ:: -checkOldMember Fail : "));
    }

    // Purchases.

    public void RetryUnfinishedPurchase()
    {
        QJUtils.Log("QJ::show retryUnfinishedPurchase");
        Bridge.RetryUnfinishedPurchase(Shown("retryUnfinishedPurchase succ: ", "retryUnfinishedPurchase fail: ", "get Success \n", "get fail \n"));
    }

    public void PurcaseOnestore() => Buy("QJ::Purchase Onestore - halcy_sample1", "halcy_sample1", "Purchase");
    public void PurcaseOnestore2() => Buy("QJ::Purchase Onestore - halcy_sample1", "halcy_sample2", "Purchase");

    public void NonConsumablePurchase() =>
        Buy("QJ::Non_Consumable1 Purchase storeInAppId - com.quorra.halcysdk.non_consumable_1", "com.quorra.halcysdk.non_consumable_1", "Non_Consumable Purchase");

    public void NonConsumablePurchase2() =>
        Buy("QJ::Non_Consumable2 Purchase storeInAppId - com.quorra.halcysdk.non_consumable_2", "com.quorra.halcysdk.non_consumable_2", "Non_Consumable Purchase");

    void Buy(string pLog, string pProduct, string pTitle)
    {
        QJUtils.Log(pLog);
        Bridge.Purchase(pProduct, Shown(pTitle + " succ: ", pTitle + " fail: ", "Purchase Success \n", "Purchase fail \n"));
    }

    public void Purchase1()
    {
        QJUtils.Log("QJ::Purchase storeInAppId - com.quorra.sdk.normal.1");
        Bridge.Purchase("com.quorra.halcysdk.consumable_1", "test", Pair("Purchase succ: ", "Purchase fail: ", text =>
        {
            Show("Purchase Success \n", text);
            if (Read(text) is not { } value) return;
            QJUtils.Log(value.pay_id ?? "");
            Bridge.FinishPurchase(value.transaction_id ?? "", value.pay_id ?? "", null);
        }, text => Show("Purchase fail \n", text)));
    }

    static bool Toss => Random.Shared.NextDouble() < 0.5;
    static QJEventHandler Bought => Pair("Purchase succ: ", "Purchase fail: ");

    public void Purchase2(string pProduct)
    {
        QJUtils.Log("QJ::Purchase storeInAppId, isFirstPay");
        Bridge.Purchase(pProduct, Toss, Bought);
    }

    public void Purchase3(string pProduct)
    {
        QJUtils.Log("QJ::Purchase storeInAppId, userPayload");
        Bridge.Purchase(pProduct, "MY PAYLOAD", Bought);
    }

    public void Purchase4(string pProduct)
    {
        QJUtils.Log("QJ::Purchase storeInAppId, isFirstPay, userPayload, ci, ciIssueDate");
        Bridge.Purchase(pProduct, Toss, "MY PAYLOAD", "MY CI", "CI ISSUE DATE", Bought);
    }

    public void FinishPurchase2()
    {
        QJUtils.Log("QJ::FinishPurchase purchaseId, payId");
        Bridge.FinishPurchase("PURCHASE01", "PAY01", null);
    }

    public void Restore()
    {
        QJUtils.Log("QJ::Restore Purchase");
        Bridge.RestoreCompletedPurchases(Pair("Restore Purchase succ: ", "Restore Purchase fail: ",
            _ => Bridge.RestoreAllTransaction(Pair("RestoreAllTransaction verify succ: ", "RestoreAllTransaction verify fail: "))));
    }

    public void getPrice()
    {
        QJUtils.Log("QJ::getPriceLocalization");
        Bridge.GetPriceLocalization(["com.quorra.halcysdk.consumable_1", "com.quorra.halcysdk.consumable_2", "com.quorra.sdk.subs.1", "com.quorra.sdk.subs.2"],
            Shown("price Localization success: ", "price Localization fail: ", "Success Price Localization \n", "Fail Price Localization\n"));
    }

    // All else.

    public void OpenCustomerCenter()
    {
        QJUtils.Log("QJ::OpenCustomerCenter");
        if (!Bridge.OpenCustomerCenter("EN")) QJUtils.LogWarning("Open customer center failed?");
    }

    public void OpenTermsAndPolicy()
    {
        QJUtils.Log("QJ::OpenTermsAndPolicy");
        Bridge.OpenTermsAndPolicy();
    }

    public void getAdvertisingID()
    {
        QJUtils.Log("QJ::getAdvertisingID");
        LogResult.Value = Bridge.GetAdvertisingID();
    }

    public void CheckNetworkStatus()
    {
        QJUtils.Log("QJ::CheckNetworkStatus");
        QJUtils.Log("result: " + Bridge.CheckNetworkStatus());
    }

    public void RegisterAlarm()
    {
        QJUtils.Log("QJ::RegisterAlarm");
        Bridge.RegisterAlarm(1000, 100_000, Members(("title", "title"), ("content", "content"), ("payload", "payload")));
    }

    public void CancelAlarm()
    {
        QJUtils.Log("QJ::CancelAlarm");
        Bridge.CancelAllAlarm();
    }

    public void SetAdvertisePolicy(bool pAgree)
    {
        QJUtils.Log("QJ::SetAdvertisePolicy");
        Bridge.SetAdvertisePolicy(pAgree, pAgree);
    }

    public void SetAdvertisePolicyLocalTrue(bool pAgree)
    {
        QJUtils.Log("QJ::SetAdvertisePolicyLocal true");
        Bridge.SetAdvertisePolicyLocal(pAgree, pAgree);
    }

    public void SetAdvertisePolicyLocalFalse(bool pAgree)
    {
        QJUtils.Log("QJ::SetAdvertisePolicyLocal false");
        Bridge.SetAdvertisePolicyLocal(pAgree, pAgree);
    }

    public void IsAdvertiseTerm()
    {
        QJUtils.Log("QJ::IsAdvertiseTerm");
        QJUtils.Log("result: " + Bridge.IsAdvertiseTerm());
    }

    public void IsAdvertiseNightTerm()
    {
        QJUtils.Log("QJ::IsAdvertiseNightTerm");
        QJUtils.Log("result: " + Bridge.IsAdvertiseNightTerm());
    }

    static QJEventHandler Checked => Pair("CheckPublisherPolicy succ: ", "CheckPublisherPolicy fail: ");

    public void CheckPublisherPolicy()
    {
        QJUtils.Log("QJ::CheckPublisherPolicy");
        Bridge.CheckPublisherPolicy(Checked);
    }

    public void CheckPublisherPolicyDelegate() => Ask(CheckPublisherPolicyWithNation);

    public bool CheckPublisherPolicyWithNation(string pNation)
    {
        QJUtils.Log("QJ::CheckPublisherPolicyWithNation nation" + pNation);
        Bridge.CheckPublisherPolicy(pNation, Checked);
        return true;
    }

    public void GeoIPRequestDelegate() => Ask(GeoIPRequest);

    public bool GeoIPRequest(string pAddress)
    {
        QJUtils.Log("QJ::GEO IP Check Region" + pAddress);
        Bridge.Request("/geoip/country/code/info", Members(("ip", pAddress)), "GET", false, "", Pair("GEO IP Request succ: ", "GEO IP Request fail: ", t => Show("", t)));
        return true;
    }

    public void IsPushAllow() => QJUtils.Log("QJ::IsPushAllow : " + Bridge.IsPushAllow());
    public void IsLocalPushAllow() => QJUtils.Log("QJ::IsLocalPushAllow : " + Bridge.IsLocalPushAllow());

    public void SetPushAllow(bool pAllow)
    {
        QJUtils.Log("QJ::SetPushAllow - allow: " + pAllow);
        Bridge.SetPushAllow(pAllow);
    }

    public void SetLocalPushAllow(bool pAllow)
    {
        QJUtils.Log("QJ::SetLocalPushAllow - allow: " + pAllow);
        Bridge.SetLocalPushAllow(pAllow);
    }

    public void PushPublish(string pMembers, string pMessage)
    {
        QJUtils.Log($"QJ:: - memberIds: {pMembers}, message: {pMessage}");
        Bridge.PushPublish(pMembers.Split('|'), pMessage, Pair("PushPublish succ: ", "PushPublish fail: "));
    }

    /// <summary>A button has one text: the members, a comma and the message.</summary>
    public void PushPublish(string pArguments)
    {
        var comma = pArguments.IndexOf(',');
        try
        {
            PushPublish(pArguments[..comma], pArguments[(comma + 1)..]);
        }
        catch (NotImplementedException e)
        {
            QJUtils.Log("PushPublish fail: ", e.Message);
        }
    }
}
