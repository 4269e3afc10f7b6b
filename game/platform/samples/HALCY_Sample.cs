/*
 * Drives the platform's Bridge from a screen full of buttons. Some operations act at once; others
 * go through Ask, which opens the parameter panel and stores an action in mPending, and
 * ParameterPanelOK runs it with what was entered. Most answers come back through the listeners
 * made by Answer, which log the text and show it in the log panel. Some are kept in fields for a
 * later step: a conflict for the swap, a purchase for its finish, an alarm's id for its
 * cancelling.
 */
using System.Collections;
using System.Diagnostics;
using System.Globalization;

namespace TeeSurge;

/// <summary>One button for each operation of the platform; its answers are shown below.</summary>
public sealed partial class HALCY_Sample : SampleScreen
{
    /// <summary>What the parameter panel may wait for; the first that waits is run.</summary>
    enum Pending
    {
        /// <summary>
        /// The order of these members decides which waiting action ParameterPanelOK runs first,
        /// since mPending is sorted by them.
        /// </summary>
        LoginProviderSNSFunc, LoginByFirebaseAuthFunc, LinkSNSWithFirebaseAuthFunc, UnlinkSNSFromAuthFunc, LeaveMemberFunc, checkPublicyFunc, ConflictCheckFunc,
        SwapMemberGuestToSNSFunc, FirebaseExitMemberForSwapFunc, openCustomerCenterFunc, openTermsAndPolicyFunc, purchaseFunc, purchaseFunc_2, finishPurchaseFunc,
        registerAlramFunc, calcelAlramFunc, setPushGroupFunc,
    }

    const string cSuccess = "success", cError = "error", cNullable = "nullable";

    static readonly string[]
        languageList = ["KO", "EN", "ZH", "JA"], nationList = ["KR", "US", "JP", "TW"], aosProviderList = ["GOOGLE", "FB", "PLAYGAME", "GUEST"],
        leaveDelayList = ["0", "1", "2", "3", "4", "5", "6", "7"],
        AndroidproductList = ["com.quorra.sdk.normal.1", "halcy_sample1", "halcy_sample2", "halcy.sample.product3", "com.quorra.halcysdk.consumable_1"],
        getPriceAndroidproductList = ["halcy_sample1", "halcy_sample2", "com.quorra.sdk.normal.3"];

    public Node ParameterPanel = null!, LogPanel = null!;
    public InputField InputParameter = null!, InputParameter2 = null!;
    public SampleChoice Parameters = null!;
    public Text LogText = null!;
    public Button LogPanelButton = null!;
    public Toggle SHARED_UDID = null!, USEAnalytics = null!, useRetry = null!, IS_DSA = null!;

    /// <summary>
    /// Asking twice for the same operation replaces the earlier action, so at most one waits for
    /// each member.
    /// </summary>
    readonly SortedDictionary<Pending, Action> mPending = [];
    /// <summary>
    /// The ids of purchases not finished yet and of alarms not cancelled yet. Both lists are
    /// offered as choices when the player wants to finish or cancel one.
    /// </summary>
    readonly List<string> transaction_list = [], alarmIdList = [];
    /// <summary>
    /// Pay ids by transaction id. OnPurchased fills it together with transaction_list, and
    /// finishing a purchase removes from both.
    /// </summary>
    readonly Dictionary<string, string> payid_list = [];
    /// <summary>
    /// One watch serves all timed operations. Starting it while it runs changes nothing, so a
    /// measurement counts from the first start until LogTime.
    /// </summary>
    readonly Stopwatch watch = new();
    /// <summary>
    /// The first two come from ConflictCheck and fill the fields of the guest swap. The other three
    /// come from a failed link and are used by the exit swap, which empties them after a success.
    /// </summary>
    string conflict_provider = "", conflict_provider_user_srl = "", link_conflict_memberId = "", link_conflict_provider_sns = "", link_conflict_provider_sns_srl = "";
    bool PushAgree, PublisherAgree;
    int nation_enum;

    protected override void WhenStarted()
    {
        // The handlers for tokens and messages are added once the check has answered "Available".
        // With another answer there are none, and the rest of the screen still works.
        FirebaseMessaging.CheckAndFixDependenciesAsync().ContinueWithOnSyncContext((Task<string> check) =>
        {
            if (check.Result != "Available")
            {
                QJUtils.LogError("Could not resolve all Firebase dependencies: " + check.Result);
                return;
            }
            QJUtils.Log("check dependency success");
            FirebaseMessaging.TokenReceived += token => QJUtils.Log("Received Registration Token: " + token);
            FirebaseMessaging.MessageReceived += message =>
            {
                QJUtils.Log("Received a new message from: " + message);
                // A message may arrive when this screen is gone, so the component is tested before
                // its panel is touched.
                if (this) LogPanelOpen("FCM Message Receive success\n" + message, true);
            };
        });
        Bridge.OnViewClose += Listen("OnViewClose", "OnViewClose \n");
        Bridge.OnViewError += Listen("OnViewError", "OnViewError \n");
        Bridge.OnInspection += Listen("OnCheckInspection");
        Bridge.OnRetryUnfinishedPurchaseStart += Listen("OnRetryUnfinishedPurchaseStart");
        Bridge.OnRetryUnfinishedPurchaseEnd += Listen("OnRetryUnfinishedPurchaseEnd");
        Bridge.OnFinishPurchase += Listen("OnFinishPurchase");
        Bridge.OnReceiveNotification += Listen("OnReceiveNotification", "OnReceiveNotification success\n");
        Bridge.OnCredentialStatus += Listen("OnCredentialStatus", "OnCredentialStatus success\n");
        // Both panels start hidden; Ask and LogPanelOpen show them.
        ParameterPanel.Active = LogPanel.Active = false;
    }

    // The bridge outlives this screen.
    OnListener Listen(string pTitle, string pShown = "") => text =>
    {
        // This overload of Log takes the secrets out and arranges the JSON. An empty pShown means
        // that the event is logged but opens no panel.
        QJUtils.Log(pTitle, text);
        if (pShown != "" && this) LogPanelOpen(pShown + text, true);
    };

    /// <summary>Listeners that log the answer and show it.</summary>
    QJEventHandler Answer(string pTitle, Action<string>? pBefore = null, Action<string>? pAfter = null)
    {
        void Tell(string text, bool success)
        {
            var head = pTitle + (success ? " success" : " fail");
            QJUtils.Log(head);
            // Log with a single text writes it as it is, so the secrets have to be taken out here
            // first.
            QJUtils.Log(QJUtils.WithoutSecrets(text));
            if (this) LogPanelOpen($"{head}\n{text}", success);
        }

        // On success pBefore runs ahead of the logging and pAfter follows the panel. A failure
        // runs neither, so values that they store or clear stay as they were.
        return new(text =>
        {
            pBefore?.Invoke(text);
            Tell(text, true);
            pAfter?.Invoke(text);
        }, text => Tell(text, false));
    }

    void LogTime(string pApi)
    {
        watch.Stop();
        QJUtils.Log($"{pApi} api time = {watch.ElapsedMilliseconds}");
        // Stop alone keeps the elapsed time, and the next Start would add to it: 300 ms and then
        // 200 ms would be logged as 500.
        watch.Reset();
    }

    void LogPanelOpen(string pText, bool pSuccess)
    {
        // Callers hand in raw answers, so the secrets are taken out here: {"access_token":"abc"}
        // is shown as {"access_token":""}.
        LogText.Value = QJUtils.WithoutSecrets(pText);
        LogPanel.Active = true;
        // The label is expected in the button's first child. Without a child this throws; a child
        // without a Text is passed over.
        if (LogPanelButton.Node.Children[0].Get<Text>() is { } text) text.Value = pSuccess ? cSuccess : cError;
    }

    public void LogPanelClose()
    {
        LogText.Value = "";
        LogPanel.Active = false;
    }

    // Operations that act at once.

    public void Init()
    {
        // The toggles are read at the moment of the press, so a later change takes effect with the
        // next Init. The bridge is initialised before its credential is checked.
        Bridge.Initialize(Properties().FirebaseAuthUse(QuorraLinkSettings.FirebaseAuthUse).ShareUdid(SHARED_UDID.On).UseAnalytics(USEAnalytics.On)
            .UseRetryUnfinishedPurchaseOnLogin(useRetry.On).UseFacebookADTracking(true).IS_DSA(IS_DSA.On).ToJSON());
        Bridge.CheckAuthCredential();
    }

    public void LoginByPlayIdGuest()
    {
        watch.Start();
        Bridge.LoginByGamePlayIdGuest(Answer("LoginByGamePlayIdGuest", null, _ => LogTime("LoginByGamePlayIdGuest")));
    }

    public void LoginByPlayIdGuestCache()
    {
        watch.Start();
        // Here an id is returned at once, besides the answer that comes through the listeners.
        var member = Bridge.LoginByGamePlayIdGuestCache(Answer("LoginByGamePlayIdGuestCache", null, _ => LogTime("LoginByGamePlayIdGuest")));
        QJUtils.Log("LoginByGamePlayIdGuestCache member_id = " + member);
    }

    public void LogoutGooglePlay() => Bridge.LogoutWithGooglePlay(Answer("LogoutWithGooglePlay"));
    public void LogoutProviderSNS() => Bridge.LogoutByProviderSNS();
    public void LogoutByFirebaseAuth() => Bridge.LogoutByFirebaseAuth(Answer("LogoutByFirebaseAuth"));
    public void AutoLoginWithFirebaseAuth() => Bridge.AutoLoginWithFirebaseAuth(Answer("AutoLoginWithFirebaseAuth"));

    public void Request()
    {
        QJUtils.Log("Request");
        Bridge.Request("/geoip/country/code", Members(("ip", "192.0.2.1")), "GET", false, "", Answer("Request"));
    }

    public void RetryUnfinishedPurchase() => Bridge.RetryUnfinishedPurchase(Answer("RetryUnfinishedPurchase"));
    public void GetPushGroup() => Bridge.GetPushGroup(Answer("GetPushGroup"));

    QJEventHandler StartPrices(string pLog)
    {
        QJUtils.Log(pLog);
        QJUtils.Log(string.Concat(AndroidproductList.Select(p => p + "\n")));
        watch.Start();
        // The time is taken as pBefore, so that logging and showing the answer don't count in it.
        // The logins above pass LogTime as pAfter, which includes both.
        return Answer("GetPriceLocalization", _ => LogTime("GetPriceLocalization"));
    }

    public void GetPriceLocalization() => Bridge.GetPriceLocalization(getPriceAndroidproductList, StartPrices("GetPriceLocalization"));
    public void GetPriceLocalizationInTime() => Bridge.GetPriceLocalization(getPriceAndroidproductList, 50, StartPrices("GetPriceLocalizationInTime For Android"));
    public void OpenPersonalPolicy() => Bridge.OpenPersonalPolicy();
    public void SendELK() => Bridge.SendELK("downloadtime", Members(("app_id", "645"), ("member_id", "6492740"), ("time", "123456")));

    public void SendDownloadLog() => Bridge.SendDownloadLog("123", 2, 2, 400, Members(
        ("edge_host", "test"), ("time", "9.378"), ("cache_hit_count", "10"), ("cache_miss_count", "5"), ("failed_count", "20"), ("failed_file", "7")));

    public void GetAdvertisingID()
    {
        watch.Start();
        // This call returns its result directly, so the watch can be stopped on the next line
        // without a listener.
        var id = Bridge.GetAdvertisingID();
        LogTime("GetAdvertisingID");
        LogPanelOpen("GetAdvertisingID : " + id, true);
    }

    public void CheckNetworkStatus()
    {
        watch.Start();
        var status = Bridge.CheckNetworkStatus();
        LogTime("CheckNetworkStatus");
        LogPanelOpen("Check Network status = " + status, true);
    }

    public void LogTrackingEvent()
    {
        QJUtils.Log("LogTrackingEvent");
        Bridge.LogTrackingEvent("login", "click");
    }

    public void CheckInspection()
    {
        QJUtils.Log("CheckInspection");
        Bridge.CheckInspection();
    }

    /// <summary>
    /// The assignment flips the field and passes on its new value: the first press sends true, the
    /// second false.
    /// </summary>
    public void SetPublisherPolicy() => Bridge.SetPublisherPolicy(PublisherAgree = !PublisherAgree);

    public void SetAdvertisePolicy()
    {
        PushAgree = !PushAgree;
        var nation = nationList[nation_enum];
        QJUtils.Log($"SetAdvertiesPolicyJudge :: ad = {PushAgree} night = {PushAgree} nation_cd = {nation}");
        Bridge.SetAdvertisePolicy(PushAgree, PushAgree, nation);
        // Goes round the nations, one for each press: KR, US, JP, TW and then KR again, as (3 + 1)
        // % 4 is 0.
        nation_enum = (nation_enum + 1) % nationList.Length;
    }

    public void SetAdvertisePolicyJudge()
    {
        PushAgree = !PushAgree;
        QJUtils.Log($"SetAdvertiesPolicyIsShow :: ad = {PushAgree} night = {PushAgree} IsShow = {PushAgree}");
        Bridge.SetAdvertisePolicy(PushAgree, PushAgree, PushAgree);
    }

    public void SetAdvertisePolicyLocal()
    {
        PushAgree = !PushAgree;
        QJUtils.Log($"SetAdvertiesPolicyJudge :: ad = {PushAgree} night = {PushAgree}");
        Bridge.SetAdvertisePolicyLocal(PushAgree, PushAgree);
    }

    public void SaveLocalPushAllow()
    {
        PushAgree = !PushAgree;
        QJUtils.Log("setLocalPushAllow :: Push Allow = " + PushAgree);
        Bridge.SetLocalPushAllow(PushAgree);
    }

    public void IsLocalPushAllow() => LogPanelOpen("IS LOCAL PUSH ALLOW IS " + (Bridge.IsLocalPushAllow() ? "TRUE" : "FALSE"), true);
    public void IsAdvertiesTerm() => LogPanelOpen("IS AdvertiesTerm IS " + (Bridge.IsAdvertiseTerm() ? "TRUE" : "FALSE"), true);

    public void IsAdvertiseNightTerm()
    {
        var agreed = Bridge.IsAdvertiseNightTerm();
        LogPanelOpen("IS AdvertiseNightTerm IS " + (agreed ? "TRUE" : "FALSE"), agreed);
    }

    public void CancelAllAlarm()
    {
        QJUtils.Log("Cancel All Local Alarm");
        Bridge.CancelAllAlarm();
    }

    public void setPushAllow() { }
    public void IsPushAllow() { }

    public void FCMTest()
    {
        QJUtils.Log("FCMTest");
        // Upload is an iterator: calling it does nothing yet, and Run carries it forward.
        Run(Upload());
    }

    static IEnumerator Upload()
    {
        QJUtils.Log("FCMTest");
        using System.Net.Http.HttpClient client = new();
        using FormUrlEncodedContent form = new([new("topic", "QA"), new("title", "FCM 테스트 자동화"), new("body", "FCM 테스트 자동화")]);
        var post = client.PostAsync($"https://{QuorraLinkSettings.Instance.qaHost}/api/test/AOS/5033/sendTopic", form);
        // Waiting by frames keeps the main loop free. Reading the Result before the post has ended
        // would block it, and the client and form must live until then, which they do as the
        // iterator disposes of them at its end.
        yield return Wait.Until(() => post.IsCompleted);
        QJUtils.Log(post.InnerException() is { } failure ? failure.Message : post.Result.IsSuccessStatusCode ? "Form upload complete!" : post.Result.StatusCode.ToString());
    }

    // Operations that ask for their arguments first.

    void Ask(Pending pField, string? pHint, string? pHint2, IEnumerable<string>? pChoices, Action<string, string, string> pRun)
    {
        // Ask returns as soon as the panel is set up; pRun follows when the player confirms.
        ParameterPanel.Active = true;
        SetHint(InputParameter, pHint);
        // A null hint leaves the one that an earlier operation set, and null choices leave the
        // list alone. An empty list of choices clears it.
        SetHint(InputParameter2, pHint2);
        if (pChoices != null) Parameters.SetOptions(pChoices);
        // The values are read when the action runs, not now, so the player's input counts. pRun
        // gets the choice, then the first and the second field.
        mPending[pField] = () => pRun(Parameters.Selected, InputParameter.Value, InputParameter2.Value);
    }

    static void SetHint(InputField pInput, string? pHint)
    {
        if (pHint != null && pInput.Hint is Text hint) hint.Value = pHint;
    }

    public void ParameterPanelOK()
    {
        ParameterPanel.Active = false;
        foreach (var (field, run) in mPending)
        {
            QJUtils.Log(field.ToString());
            // Changing the map during a foreach is possible here because the loop breaks before it
            // asks for the next entry. The entry is removed before the action runs, so one that
            // throws isn't tried again by the next press.
            mPending.Remove(field);
            run();
            break;
        }
        // This has to come after the action, which reads the fields and the choice.
        ClearParameters();
    }

    public void ParemterPanelClose()
    {
        ParameterPanel.Active = false;
        ClearParameters();
    }

    void ClearParameters()
    {
        Parameters.SetOptions([]);
        InputParameter.Value = InputParameter2.Value = "";
    }

    public void OpenCustomerCenterDelegate() => Ask(Pending.openCustomerCenterFunc, "type_cd", cNullable, languageList, (language, type, _) =>
    {
        QJUtils.Log("OpenCustomerCenter nation_cd = " + language);
        QJUtils.Log("OpenCustomerCenter type_cd = " + type);
        Bridge.OpenCustomerCenter(language, type);
    });

    /// <summary>
    /// The lambda parameters are the choice, the first field and the second; an underscore marks
    /// what an operation doesn't use.
    /// </summary>
    public void CheckPublisherPolicyDelegate() => Ask(Pending.checkPublicyFunc, cNullable, cNullable, nationList, (nation, _, _) =>
    {
        QJUtils.Log("CheckPublisherPolicy nation_cd = " + nation);
        Bridge.CheckPublisherPolicy(nation, Answer("CheckPublisherPolicy"));
    });

    public void OpenTermAndPolicyDelegate() => Ask(Pending.openTermsAndPolicyFunc, "anchor", cNullable, nationList, (nation, anchor, _) => Bridge.OpenTermsAndPolicy(nation, anchor));

    public void LoginByProviderSNSDelegate() => Ask(Pending.LoginProviderSNSFunc, "provider", "provider_user_srl", null, (_, provider, user) =>
    {
        QJUtils.Log("provider = " + provider);
        QJUtils.Log("provider_user_srl = " + user);
        Bridge.LoginByProviderSNS(provider, user, "", "", "test", Answer("LoginByProviderSNS"));
    });

    public void ConflictCheckDelegate() => Ask(Pending.ConflictCheckFunc, "provider_user_srl", cNullable, aosProviderList, (provider, user, _) =>
    {
        QJUtils.Log("ConflictChceck provider = " + provider);
        QJUtils.Log("ConflictChceck provider_user_srl = " + user);
        Bridge.ConflictCheck(provider, user, Answer("ConflictChceck", text =>
        {
            // This is passed as pBefore, so the conflict is stored before the answer is shown. An
            // answer that can't be read, or has no value, leaves the earlier conflict in place;
            // missing members become empty texts.
            if (Read<ConflictResponse>(text)?.value is { } value) (conflict_provider, conflict_provider_user_srl) = (value.provider ?? "", value.provider_user_srl ?? "");
        }));
    });

    public void SwapMemberGuestToSNSDelegate()
    {
        // The choices are emptied because provider and user come from the two fields. The fields
        // are filled below with the last conflict, and the player can still change them before
        // confirming.
        Ask(Pending.SwapMemberGuestToSNSFunc, null, null, [], (_, provider, user) =>
        {
            QJUtils.Log("SwapMemberGuestToSNS provider = " + provider);
            QJUtils.Log("SwapMemberGuestToSNS provider_user_srl = " + user);
            Bridge.SwapMemberGuestToSNS(provider, user, Answer("SwapMemberGuestToSNS"));
        });
        (InputParameter.Value, InputParameter2.Value) = (conflict_provider, conflict_provider_user_srl);
    }

    /// <summary>
    /// Shared by the operations whose one argument is a provider. It hands the chosen text on and
    /// ignores both fields.
    /// </summary>
    void AskProvider(Pending pField, Action<string> pRun) => Ask(pField, cNullable, cNullable, aosProviderList, (provider, _, _) =>
    {
        QJUtils.Log("provider = " + provider);
        pRun(provider);
    });

    public void LoginByFirebaseAuthDelegate() => AskProvider(Pending.LoginByFirebaseAuthFunc, p => Bridge.LoginByFirebaseAuth(p, Answer("LoginByFirebaseAuth")));
    public void UnlinkSNSFromAuthhDelegate() => AskProvider(Pending.UnlinkSNSFromAuthFunc, p => Bridge.UnlinkSNSFromAuth(p, Answer("UnlinkSNSFromAuth")));

    /// <summary>
    /// Success is handled like elsewhere, so that listener is taken from Answer. The failure has
    /// its own, since it carries the conflict that the exit swap needs.
    /// </summary>
    public void LinkSNSWithFirebaseAuthDelegate() => AskProvider(Pending.LinkSNSWithFirebaseAuthFunc,
        p => Bridge.LinkSNSWithFirebaseAuth(p, new(Answer("LinkSNSWithFirebaseAuth").Success, OnLinkFail)));

    void OnLinkFail(string pText)
    {
        QJUtils.Log("LinkSNSWithFirebaseAuth fail");
        QJUtils.Log(QJUtils.WithoutSecrets(pText));
        // The pattern matches a list of exactly one entry. With none, with two or more, or with an
        // unreadable answer the fields stay as they were and the note is added to the shown text.
        if (Read<Link>(pText)?.value?.conflict_list is [var only])
            (link_conflict_memberId, link_conflict_provider_sns, link_conflict_provider_sns_srl) = (only.member_id ?? "", only.provider_sns ?? "", only.provider_sns_srl ?? "");
        else pText += "\n Exit Swap is only use conflict_list count 1";
        LogPanelOpen("LinkSNSWithFirebaseAuth fail\n" + pText, false);
    }

    public void FirebaseExitMemberForSwapDelegate()
    {
        // The member comes from the field, which is filled below and can be edited. The provider's
        // two values come straight from the failed link, as they are when the player confirms.
        // After a success the three are emptied, so the same conflict isn't offered again.
        Ask(Pending.FirebaseExitMemberForSwapFunc, null, cNullable, [], (_, member, _) =>
            Bridge.FirebaseMemberForSwap(member, link_conflict_provider_sns, link_conflict_provider_sns_srl, Answer("FirebaseExitMemberForSwap", null,
                _ => link_conflict_memberId = link_conflict_provider_sns = link_conflict_provider_sns_srl = "")));
        InputParameter.Value = link_conflict_memberId;
    }

    public void LeaveMemberDelegate() => Ask(Pending.LeaveMemberFunc, cNullable, cNullable, leaveDelayList, (delay, _, _) =>
    {
        // The choice is a text, and without a selection it may be no number. In that case nothing
        // is sent to the bridge.
        if (int.TryParse(delay, CultureInfo.InvariantCulture, out var days)) Bridge.LeaveMember(days, Answer("LeaveNowMember"));
        else QJUtils.LogError($"\"{delay}\" is no number of days");
    });

    public void PurchaseDelegate() => Ask(Pending.purchaseFunc, "userPayload", cNullable, AndroidproductList, (product, payload, _) =>
    {
        QJUtils.Log("Purchase : " + product);
        watch.Start();
        Bridge.Purchase(product, payload, new(OnPurchased, OnPurchaseFail));
    });

    public void PurchaseDelegate2() =>
        Ask(Pending.purchaseFunc_2, cNullable, cNullable, AndroidproductList, (product, _, _) => Bridge.Purchase(product, new(OnPurchased, OnPurchaseFail)));

    void OnPurchaseFail(string pText)
    {
        QJUtils.Log("Purchase fail");
        QJUtils.Log(QJUtils.WithoutSecrets(pText));
        LogPanelOpen("Purchase fail\n" + pText, false);
    }

    void OnPurchased(string pText)
    {
        // The time is taken first, so that logging and showing the answer don't count in it.
        LogTime("Purchase");
        QJUtils.Log("Purchase success");
        QJUtils.Log(QJUtils.WithoutSecrets(pText));
        LogPanelOpen("Purchase success\n" + pText, true);
        // An answer without a transaction id can't be finished later, so nothing is kept of it,
        // though it has been shown above.
        if (Read<Verify>(pText)?.value is not { transaction_id: { } transaction } value) return;
        transaction_list.Add(transaction);
        // A missing pay id is stored as an empty text, so that both collections know the
        // transaction.
        payid_list[transaction] = value.pay_id ?? "";
        QJUtils.Log("transaction id = " + transaction_list[0]);
        QJUtils.Log("pay id = " + payid_list.GetValueOrDefault(transaction_list[0]));
    }

    public void FinishPurchaseDelegate() => Ask(Pending.finishPurchaseFunc, cNullable, cNullable, transaction_list, (transaction, _, _) =>
    {
        // A transaction that isn't in the map gives an empty pay id instead of an exception.
        var pay = payid_list.GetValueOrDefault(transaction, "");
        QJUtils.Log($"FinishPurchase : transaction id = {transaction} Pay id = {pay}");
        Bridge.FinishPurchase(transaction, pay, null);
        Console.WriteLine(string.Join('\n', transaction_list));
        QJUtils.Log("transaction_list remove = " + transaction);
        Console.WriteLine(string.Join('\n', transaction_list));
        // Removed without waiting for an answer, as no listener is passed to FinishPurchase. Both
        // collections lose the transaction together, so it isn't offered the next time.
        transaction_list.Remove(transaction);
        payid_list.Remove(transaction);
    });

    /// <summary>Finishes purchases that the platform tried again: a list of them, or a single one.</summary>
    public void OnRetryPurchaseDelegate(string pText)
    {
        QJUtils.Log("OnRetryPurchase", pText);
        // The list is tried first, and an empty list counts as one: nothing is finished and the
        // single form isn't tried. If the text is no list, Read logs that and gives null, and it
        // is read again as one purchase.
        if (Read<RetryVerifyList>(pText)?.value is { } many)
        {
            foreach (var one in many) FinishRetried(one);
            return;
        }
        QJUtils.Log("retry count 1");
        if (Read<RetryVerify>(pText)?.value is { } single) FinishRetried(single);
    }

    static void FinishRetried(RetryValue pPurchase)
    {
        QJUtils.Log("OnRetryPurchaseDelegate Finish ", pPurchase.pay_id ?? "");
        // Missing ids are passed as empty texts. These purchases were not added to
        // transaction_list by this path, so there is nothing to remove.
        Bridge.FinishPurchase(pPurchase.transaction_id ?? "", pPurchase.pay_id ?? "", null);
    }

    public void SetPushGroupDelegate() => Ask(Pending.setPushGroupFunc, "PushGroup", "nation_cd", [], (_, group, nation) =>
    {
        QJUtils.Log($"SetPushGroup Group :{group}locale : {nation}");
        Bridge.SetPushGroup(group, nation, Answer("SetPushGroup"));
    });

    public void RegisterAlramDelegate() => Ask(Pending.registerAlramFunc, "int id", "long ms time", [], (_, id, time) =>
    {
        QJUtils.Log("Register Alarm alram id = " + id);
        QJUtils.Log("Register Alarm time= " + time);
        // Both texts have to be whole numbers before anything is stored. The time may exceed the
        // range of an int, so it is read as a long.
        if (!int.TryParse(id, CultureInfo.InvariantCulture, out var alarm) || !long.TryParse(time, CultureInfo.InvariantCulture, out var delay))
        {
            QJUtils.LogError("An alarm needs two whole numbers");
            return;
        }
        // The id is kept as it was typed, since it becomes a choice of CancelAlarmDelegate. Having
        // passed the parse above, it can be parsed there without a test.
        alarmIdList.Add(id);
        Bridge.RegisterAlarm(alarm, delay, Members(("type", "game"), ("title", "title"), ("content", "content"), ("payload", "payload")));
    });

    public void CancelAlarmDelegate() => Ask(Pending.calcelAlramFunc, null, null, alarmIdList, (id, _, _) =>
    {
        // Remove does two things: it takes the id off the list and tells whether it was there.
        // With nothing chosen, or an id that is gone, the bridge isn't called.
        if (!alarmIdList.Remove(id)) return;
        QJUtils.Log("Cancel Alarm alram id = " + id);
        Bridge.CancelAlarm(int.Parse(id, CultureInfo.InvariantCulture));
    });
}
