/*
 * Links the game to the platform in both directions. Reading Instance finds or makes the component
 * and its node, creates the facade and hands it the node; after that, calls go out through Call
 * and Ask. Answers enter at OnEvent, which looks up the listener by key and passes answers under
 * the main key to OnMain, where events and family fields take over. Long answers enter in pieces
 * at OnEvent2, are gathered by AddPiece and then run through OnEvent like any other. The handler
 * map, the half-gathered answers, the instance and the facade are static and are emptied when the
 * loop resets.
 */
using static TeeSurge.Constants;

namespace TeeSurge;

/// <summary>The one gate between the game and the platform: calls go out by name, answers come back as texts.</summary>
public sealed partial class QJPlugController : Component
{
    /// <summary>The key of answers that no single call asked for.</summary>
    const string cMain = "main";

    /// <summary>
    /// Filled by registerCallback and emptied by OnEvent one answer at a time. A listener whose
    /// answer does not come stays until the reset.
    /// </summary>
    static readonly Dictionary<string, QJEventHandler> handlerMap = [];
    /// <summary>
    /// Sorted by piece number, so the pieces can be joined in order however they arrived.
    /// </summary>
    static readonly Dictionary<string, SortedDictionary<int, string>> splitMsgsMap = [];
    static QJPlugController? _instance;

    /// <summary>
    /// A static constructor runs once for the type, so the reset handler is subscribed once,
    /// however many components are made.
    /// </summary>
    static QJPlugController() => Loop.Resetting += () =>
    {
        (_instance, qjFacade) = (null, null);
        handlerMap.Clear();
        splitMsgsMap.Clear();
    };

    /// <summary>The platform's side. Made on first use, unless another one was put in its place before.</summary>
    public static QJFacade? qjFacade { get; set; }

    public static QJPlugController Instance
    {
        get
        {
            // The cached instance skips all the steps below, so the platform is initialized only
            // when a new one has to be found or made.
            if (_instance) return _instance;
            var node = Node.Find(QUORRALINK_OBJECT);
            if (!node) node = new Node(QUORRALINK_OBJECT);
            var found = node.Get<QJPlugController>();
            // Set before _initialize, so that reading Instance during the platform's start returns
            // this component and does not begin again.
            _instance = found ? found : node.Add<QJPlugController>();
            Node.Keep(node);
            _initialize(node);
            return _instance;
        }
    }

    static void _initialize(Node pNode)
    {
        // Keeps a facade that was put in place earlier; otherwise a new one is made here, which
        // later calls rely on.
        qjFacade ??= new();
        qjFacade.Call("initialize", pNode);
    }

    /// <summary>
    /// Events for answers that belong to no caller. Any number of listeners may subscribe, whereas
    /// the fields below hold just the last one.
    /// </summary>
    public event OnListener? OnViewClose, OnViewError, OnRetryPurchase, OnUnfinishPurchaseCount, OnRetryUnfinishedPurchaseStart, OnRetryUnfinishedPurchaseEnd,
        OnReceiveNotification, OnPromotion, OnPromotionFail, OnForceClose, OnInspection, OnFinishPurchase, OnCredentialStatus;

    // Who last called an operation of that family. Answers without a key go there.
    public QJEventHandler? OnLogin, OnLogout, OnPurchase, OnRestoreCompletedPurchases, OnRestoreCompleted, OnPriceLocalization, OnPriceLocalizationCache,
        OnRequest, OnCheckPublisherPolicy, GetMemberId, OnPushGroup, OnConflict, OnCheckSubscriptionStatus, OnLink, OnUnlink, OnSwap, OnLeave;

    /// <summary>
    /// Logs first, so a call that throws still leaves its trace. Without a facade it throws, hence
    /// Instance has to be read before, and again after a reset.
    /// </summary>
    static object? Call(string pLog, string pMethod, params object?[] pArgs)
    {
        QJUtils.Log(pLog);
        return qjFacade!.Call(pMethod, pArgs);
    }

    /// <summary>
    /// True only for a returned bool of true; null or a value of another type counts as no.
    /// </summary>
    static bool Ask(string pLog, string pMethod, params object?[] pArgs) => Call(pLog, pMethod, pArgs) is true;

    /// <summary>The key under which the answer will come; empty if nobody wants it.</summary>
    public string registerCallback(QJEventHandler? pHandler)
    {
        if (pHandler == null) return "";
        // A fresh key for each call lets the same listener wait for several answers at once.
        var key = Guid.NewGuid().ToString();
        handlerMap[key] = pHandler;
        return key;
    }

    static void invokeCallback(string pMethod, string pText, QJEventHandler? pHandler)
    {
        // The name alone decides, with its case: onLoginFail goes to Fail and onLogin to Success.
        // A missing handler or listener is passed over in silence.
        var listener = pMethod.Contains("Fail") ? pHandler?.Fail : pHandler?.Success;
        listener?.Invoke(pText);
    }

    /// <summary>A whole answer: "key|method|text". The platform calls it by name.</summary>
    public void OnEvent(string pMessage)
    {
        // The limit of 3 keeps later bars inside the text: "k|onLogin|a|b" gives the text "a|b".
        var parts = pMessage.Split('|', 3);
        if (parts.Length < 3)
        {
            QJUtils.LogError($"OnEvent1 QJListener parse error. source:{QJUtils.WithoutSecrets(pMessage)},e:a part is missing");
            return;
        }
        var (key, method, text) = (parts[0], parts[1], parts[2]);
        // A known key serves one answer and ends here, so the family field is not told a second
        // time. An empty key, sent for a null listener, is not in the map and falls through to the
        // warning.
        if (handlerMap.TryGetValue(key, out var handler))
        {
            invokeCallback(method, text, handler);
            handlerMap.Remove(key);
            return;
        }
        QJUtils.LogWarning("Unregistered callback handler: " + method);
        if (key == cMain) OnMain(method, text);
    }

    void OnMain(string pMethod, string pText)
    {
        switch (pMethod)
        {
            case Callbacks.onViewClose: OnViewClose?.Invoke(pText); break;
            case Callbacks.onViewError: OnViewError?.Invoke(pText); break;
            case Callbacks.onRetryPurchase: OnRetryPurchase?.Invoke(pText); break;
            case Callbacks.onUnfinishPurchaseCount: OnUnfinishPurchaseCount?.Invoke(pText); break;
            case Callbacks.onRetryUnfinishedPurchaseStart: OnRetryUnfinishedPurchaseStart?.Invoke(pText); break;
            case Callbacks.onRetryUnfinishedPurchaseEnd: OnRetryUnfinishedPurchaseEnd?.Invoke(pText); break;
            case Callbacks.onReceiveNotification: OnReceiveNotification?.Invoke(pText); break;
            case Callbacks.onPromotion: OnPromotion?.Invoke(pText); break;
            case Callbacks.onPromotionFail: OnPromotionFail?.Invoke(pText); break;
            case Callbacks.onForceClose: OnForceClose?.Invoke(pText); break;
            case Callbacks.onInspection: OnInspection?.Invoke(pText); break;
            case Callbacks.onFinishPurchase: OnFinishPurchase?.Invoke(pText); break;
            case Callbacks.onCredentialStatus: OnCredentialStatus?.Invoke(pText); break;
            // Has to stand before the plain purchase case, which covers the same two methods. With
            // no purchase listener but a subscriber to OnRetryPurchase, success and failure alike
            // go to that event.
            case Callbacks.onPurchase or Callbacks.onPurchaseFail when OnPurchase == null && OnRetryPurchase != null:
                QJUtils.LogWarning("call OnRetryPurchase for iOS. param:" + QJUtils.WithoutSecrets(pText));
                OnRetryPurchase(pText);
                break;
            case Callbacks.onPurchase or Callbacks.onPurchaseFail: invokeCallback(pMethod, pText, OnPurchase); break;
            case Callbacks.onLogin or Callbacks.onLoginFail: invokeCallback(pMethod, pText, OnLogin); break;
            case Callbacks.onLogout or Callbacks.onLogoutFail: invokeCallback(pMethod, pText, OnLogout); break;
            case Callbacks.onRestoreCompletedPurchases or Callbacks.onRestoreCompletedPurchasesFail: invokeCallback(pMethod, pText, OnRestoreCompletedPurchases); break;
            case Callbacks.onRestoreCompleted or Callbacks.onRestoreCompletedFail: invokeCallback(pMethod, pText, OnRestoreCompleted); break;
            case Callbacks.onPriceLocalization or Callbacks.onPriceLocalizationFail: invokeCallback(pMethod, pText, OnPriceLocalization); break;
            case Callbacks.onPriceLocalizationCache or Callbacks.onPriceLocalizationCacheFail: invokeCallback(pMethod, pText, OnPriceLocalizationCache); break;
            case Callbacks.onRequest or Callbacks.onRequestFail: invokeCallback(pMethod, pText, OnRequest); break;
            case Callbacks.onCheckPublisherPolicy or Callbacks.onCheckPublisherPolicyFail: invokeCallback(pMethod, pText, OnCheckPublisherPolicy); break;
            case Callbacks.onConflict or Callbacks.onConflictFail: invokeCallback(pMethod, pText, OnConflict); break;
            case Callbacks.onCheckSubscriptionstatus or Callbacks.onCheckSubscriptionstatusFail: invokeCallback(pMethod, pText, OnCheckSubscriptionStatus); break;
            case Callbacks.onLink or Callbacks.onLinkFail: invokeCallback(pMethod, pText, OnLink); break;
            case Callbacks.onUnlink or Callbacks.onUnlinkFail: invokeCallback(pMethod, pText, OnUnlink); break;
            case Callbacks.onSwap or Callbacks.onSwapFail: invokeCallback(pMethod, pText, OnSwap); break;
            case Callbacks.onLeave or Callbacks.onLeaveFail: invokeCallback(pMethod, pText, OnLeave); break;
            // An unknown method is only logged, by name and without its text.
            default: QJUtils.Log("Callback handler method : " + pMethod); break;
        }
    }

    /// <summary>One piece of a long answer: "key|method|number|count|piece", in any order.</summary>
    public void OnEvent2(string pMessage)
    {
        // The limit of 5 keeps bars inside the piece, which matters because a cut can fall
        // anywhere in the text.
        var parts = pMessage.Split('|', 5);
        // The piece itself may hold a token.
        var head = parts.Length < 5 ? QJUtils.WithoutSecrets(pMessage) : string.Join('|', parts[..4]);
        QJUtils.Log("OnEvent2 Msg : " + head);
        // The tests run in order and stop at the first failure, so AddPiece sees only numbers from
        // 1 to count. Pieces 0 of 3 and 4 of 3 are refused, and so is any count below 1.
        var error = parts.Length < 5 ? "a part is missing"
            : !int.TryParse(parts[2], out var number) || !int.TryParse(parts[3], out var count) ? "no number"
            : number < 1 || number > count ? "there is no such piece"
            : AddPiece(parts[0], parts[1], number, count, parts[4]);
        if (error != "") QJUtils.LogError($"OnEveent2 QJListener parse error. source:{head},e:{error}");
    }

    /// <summary>Gives what is wrong, if anything.</summary>
    string AddPiece(string pKey, string pMethod, int pNumber, int pCount, string pPiece)
    {
        // The method is part of the name, so two answers under one key, such as several under
        // main, can be gathered side by side.
        var whole = pKey + pMethod;
        if (!splitMsgsMap.TryGetValue(whole, out var pieces)) splitMsgsMap[whole] = pieces = [];
        // A repeated number is reported and the first piece stays; the gathering goes on.
        if (!pieces.TryAdd(pNumber, pPiece)) return "the piece is there already";
        // An empty text means no error, also while pieces are still awaited.
        if (pieces.Count < pCount) return "";
        // Removed before the check and before OnEvent, so a broken set is dropped and a listener
        // may start the same answer afresh. Numbers are distinct and at least 1, so once enough
        // pieces are there, a last number equal to the count proves there is no gap. Pieces 1 and
        // 5 of 5 followed by 2 of 3 end at 5, not 3, and are thrown away.
        splitMsgsMap.Remove(whole);
        // Pieces that disagree about their count leave a hole.
        if (pieces.Keys.Last() != pCount) return "a piece is missing";
        // Rebuilt in the form of a whole answer: piece 2 "lo" arriving before piece 1 "hel" still
        // gives "hello".
        OnEvent($"{pKey}|{pMethod}|{string.Concat(pieces.Values)}");
        return "";
    }
}
