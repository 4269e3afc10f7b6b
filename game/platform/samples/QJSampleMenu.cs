/*
 * Builds a test menu from two arrays of entries and connects its buttons to the platform bridge.
 * On start, the base class reads Left and Right once, clones the template button for each entry
 * and subscribes to the bridge's events; on destruction it unsubscribes. A click goes to Press,
 * which logs the entry's text and then runs its action. The two sealed menus supply the entries
 * and load each other's scene, and the second also completes retried purchases.
 */
namespace TeeSurge;

/// <summary>Two columns of buttons that are as large as the screen allows.</summary>
public abstract class QJSampleMenu : SampleScreen
{
    /// <summary>
    /// An empty Logged keeps a click out of the log, and a null Press makes the button do nothing
    /// but log. Entries with neither an action nor a logged text would therefore be silent.
    /// </summary>
    protected readonly record struct Entry(string Label, string Logged = "", Action? Press = null);

    const int cTop = 50, cLeft = 20, cGap = 20;

    /// <summary>
    /// The template for every button. It must be set before the start, and the clones are placed
    /// under its parent.
    /// </summary>
    public Node vButton = null!;

    /// <summary>
    /// The menus implement both as expressions that build a new array on each read, so a change to
    /// a returned array doesn't last.
    /// </summary>
    protected abstract Entry[] Left { get; }
    protected abstract Entry[] Right { get; }

    /// <summary>The size of letters, and the width and height of a button.</summary>
    public static (int Font, int Width, int Height) CalculateUIProperty(int pScreenWidth)
    {
        // The limits are strict: a width of 1000 gives letters of 24, a height of 60 and a button
        // width of 1000 / 2 - 50 = 450, while exactly 1200 still falls in the same class.
        var (font, height) = pScreenWidth switch { > 1200 => (32, 80), > 900 => (24, 60), > 600 => (20, 50), _ => (16, 40) };
        return (font, pScreenWidth / 2 - 50, height);
    }

    protected override void WhenStarted()
    {
        // The template itself is hidden, which is why Place sets each clone active.
        vButton.Active = false;
        var width = (int)Host.Screen.X;
        Place(Left, cLeft, width);
        // For a screen 1000 wide the columns begin at 20 and 520. With buttons of 450, that leaves
        // 50 between the columns and 30 after the right one.
        Place(Right, width / 2 + cLeft, width);
        // The bridge is reached through a shared instance, so each handler added here needs its
        // removal in WhenDestroyed; otherwise the bridge would keep calling a destroyed screen.
        Bridge.OnViewClose += OnViewClose;
        Bridge.OnRetryPurchase += OnRetryPurchase;
        Bridge.OnRetryUnfinishedPurchaseStart += OnRetryUnfinishedPurchaseStart;
        Bridge.OnRetryUnfinishedPurchaseEnd += OnRetryUnfinishedPurchaseEnd;
    }

    protected override void WhenDestroyed()
    {
        Bridge.OnViewClose -= OnViewClose;
        Bridge.OnRetryPurchase -= OnRetryPurchase;
        Bridge.OnRetryUnfinishedPurchaseStart -= OnRetryUnfinishedPurchaseStart;
        Bridge.OnRetryUnfinishedPurchaseEnd -= OnRetryUnfinishedPurchaseEnd;
    }

    void Place(Entry[] pEntries, int pX, int pScreenWidth)
    {
        var (font, width, height) = CalculateUIProperty(pScreenWidth);
        for (var i = 0; i < pEntries.Length; i++)
        {
            // Declared inside the loop so that each click handler captures its own entry.
            var entry = pEntries[i];
            var node = Clone(vButton, vButton.Parent);
            (node.Name, node.Active) = (entry.Label, true);
            var rect = node.Rect!;
            (rect.Size, rect.Position) = (new(width, height), new(pX, -cTop - i * (height + cGap)));
            if (node.GetBelow<Text>() is { } text) (text.Value, text.Size) = (entry.Label, font);
            if (node.Get<Button>() is { } button) button.Clicked.Add(() => Press(entry));
        }
    }

    void Press(Entry pEntry)
    {
        // The line is logged before the action runs, so it is there even if the action throws.
        if (pEntry.Logged != "") QJUtils.Log("OnGUI - " + pEntry.Logged);
        pEntry.Press?.Invoke();
    }

    public void OnViewClose(string pText) => QJUtils.Log("OnViewClose", pText);
    /// <summary>
    /// Virtual because the other menu finishes the purchase here. The subscription made in
    /// WhenStarted reaches the override without any change.
    /// </summary>
    public virtual void OnRetryPurchase(string pText) => QJUtils.Log("OnRetryPurchase", pText);
    public void OnRetryUnfinishedPurchaseStart(string pText) => QJUtils.Log("OnRetryUnfinishedPurchaseStart", pText);
    public void OnRetryUnfinishedPurchaseEnd(string pText) => QJUtils.Log("OnRetryUnfinishedPurchaseEnd", pText);
    public void OnProfileChange(string pText) => QJUtils.Log("OnProfileChange", pText);
    public void OnIncompletePurchase(string pText) => QJUtils.Log("OnIncompletePurchase", pText);
}

public sealed class QJMenuScript : QJSampleMenu
{
    /// <summary>
    /// Entries without a third argument only write their line to the log.
    /// </summary>
    protected override Entry[] Left =>
    [
        new("init", "init", Init), new("login", "login"), new("openDashboard", "openDashboard"), new("openPromotionBanner", "openPromotionBanner"),
        new("openCustomerCenter", "openCustomerCenter", () => Bridge.OpenCustomerCenter()),
        new("purchase", "testPayment", () => Bridge.Purchase("inappid", Pair("request purchase suc: ", "request purchase fail: "))),
        new("openWebView", "openWebView", () => Bridge.OpenWebView("https://example.com/", Pair("openWebView suc: ", "openWebView fail: "))),
    ];

    protected override Entry[] Right =>
    [
        new("change scene to another scene", "", () =>
        {
            Scenes.Load("QJSampleAnotherScene");
            Bridge.LogTrackingEvent("category", "change");
        }),
        new("nickname profile", "openProfile for Nickname"), new("image profile", "openProfile for image"),
        new("LoginByExternProvider", "LoginByExternProvider"), new("LogoutByExternProvider", "LogoutByExternProvider"),
        new("UnregisterMemberByExternProvider", "UnregisterMemberByExternProvider"), new("RevokeMemberByExternProvider", "RevokeMemberByExternProvider"),
    ];

    /// <summary>
    /// Adds options to the app's identity, server and log level from Properties, and hands the
    /// bridge the whole set as JSON.
    /// </summary>
    public void Init() => Bridge.Initialize(Properties().ShareUdid(false).AndroidUseImei(true).UseAnalytics(true).AndroidMarket(QuorraLinkSettings.AndroidMarket)
        .AndroidScreenOrientation(QuorraLinkSettings.AndroidScreenOrientation).AndroidCsboardOrientation(QuorraLinkSettings.AndroidCSBoardOrientation).ToJSON());

    public void OnLogin(string pSuccess, string pFail) { }
}

public sealed class QJAnotherMenuScript : QJSampleMenu
{
    protected override Entry[] Left =>
    [
        new("CheckPublisherPolicy", "CheckPublisherPolicy", () => Bridge.CheckPublisherPolicy(Pair("CheckPublisherPolicy suc: ", "CheckPublisherPolicy fail: "))),
        new("autologinWithSNS", "autologinWithSNS"), new("loginByGuest", "loginByGuest"), new("loginByFacebook", "loginByfacebook"),
        new("loginByGoogle", "loginByGoogle"), new("loginByNaver", "loginByNaver"), new("loginByKakao", "loginByKakao"),
    ];

    protected override Entry[] Right =>
    [
        new("change scene to main scene", "", () => Scenes.Load("QJSampleScene")),
        new("grantPermissions", "grantPermissions", () => AskForPermissions("grant permissions suc: ", "grant permission fail: ")),
        new("loginBySNS with access token", "loginBySNS with access token"), new("loginByMemberChoice", "loginByMemberChoice"),
        new("loginByAccessToken", "loginByAccessToken"), new("logoutWithSNS", "logoutWithSNS"),
        new("setAdvertisePolicy", "", () =>
        {
            // Both flags are read before the change, so the log shows the old state and each press
            // flips both: true and false become false and true.
            var (ads, nights) = (Bridge.IsAdvertiseTerm(), Bridge.IsAdvertiseNightTerm());
            QJUtils.Log($"OnGUI - setAdvertisePolicyadTerm:{ads}, adNightTerm:{nights}");
            Bridge.SetAdvertisePolicy(!ads, !nights);
        }),
    ];

    /// <summary>
    /// Replaces the base handler without calling it; the different title tells the two apart in the
    /// log.
    /// </summary>
    public override void OnRetryPurchase(string pText)
    {
        QJUtils.Log("OnRetryPurchase2", pText);
        // The answer's value is looked up as a map. A missing map, a missing key or a value that
        // isn't a string becomes an empty string, and FinishPurchase is called in each case.
        var value = new HalcyController.PlatformAnswer(pText).mValueProperty;
        Bridge.FinishPurchase(value?.GetValueOrDefault("transaction_id") as string ?? "", value?.GetValueOrDefault("pay_id") as string ?? "", null);
    }
}
