/*
 * Holds one set of platform settings and hands it out through static members. The first use of
 * Instance loads the settings asset, or makes an object with the defaults if the load gives null,
 * and keeps it in a static field until Loop.Resetting drops it. The static properties are
 * shortcuts into that object: a getter reads the value from it, and a setter changes the object in
 * memory without writing the asset. IsValid checks the app's id, key and secret, and GetBaseUrl
 * builds an address from the chosen target server and its host.
 */
using static TeeSurge.Constants;

namespace TeeSurge;

/// <summary>How this game is known to the platform. The values are an asset.</summary>
public sealed class QuorraLinkSettings
{
    public const string QuorraLinkSettingsAssetName = "QuorraLinkSettings", QuorraLinkSettingsPath = "QuorraLinkSDK/Resources", QuorraLinkSettingsAssetExtension = ".asset";

    /// <summary>
    /// An object made without an asset has id 0 and empty texts here, so IsValid stops at the id
    /// and reports that first.
    /// </summary>
    public class QuorraLink { public int appId; public string appKey = "", appSecret = ""; }
    public class GoogleGame { public bool support; public string appId = ""; }
    public class Push { public string gcmSenderId = ""; }
    public class FirebaseAuth { public bool FirebaseAuthUse; }
    public class Facebook { public string appId = "", clientToken = ""; }
    public class FCMPush { public string firebaseAppId = "", firebaseSenderId = ""; }
    /// <summary>
    /// Without initialisers these enums start at the zero value of their types, unlike the iOS
    /// group, which names its defaults.
    /// </summary>
    public class Android { public Market market; public ScreenOrientation screenOrientation, csboardOrientation; }
    public class WSA { public string appVersion = ""; }
    public class Windows { public int browserHeight = 640, browserWidth = 480; }

    public class iOS
    {
        public SupportedScreenOrientation screenOrientation = SupportedScreenOrientation.ALL, csboardOrientation = SupportedScreenOrientation.ALL;
        public PurchaseVersion purchaseVersion = PurchaseVersion.V3;
        public bool Analytics = true;
        public string Description = "input IDFA Get Description";
    }

    /// <summary>
    /// The groups are created together with the object, so the shortcuts below reach into them
    /// without a null check. A null put in through one of the group setters would make the
    /// shortcuts of that group throw.
    /// </summary>
    public QuorraLink quorraLink = new();
    public GoogleGame googleGame = new();
    public Push push = new();
    public FirebaseAuth fbauth = new();
    public Facebook facebook = new();
    public FCMPush fcmpush = new();
    public Android android = new();
    public iOS ios = new();
    public WSA wsa = new();
    public Windows windows = new();
    public TargetServer targetServer;
    public Constants.LogLevel logLevel;
    /// <summary>Where the maker's services stand for tests and for players.</summary>
    public string qaHost = "", liveHost = "";

    static QuorraLinkSettings? instance;

    /// <summary>
    /// A static constructor runs once, before the first use of the type, so the handler is added
    /// once. After a reset the values set from code are gone from this field, and the next access
    /// loads again.
    /// </summary>
    static QuorraLinkSettings() => Loop.Resetting += () => instance = null;

    /// <summary>
    /// The result is stored even if it is a fresh object. Otherwise, with no asset, a setter would
    /// change an object that the next getter doesn't see.
    /// </summary>
    public static QuorraLinkSettings Instance => instance ??= Assets.Load<QuorraLinkSettings>(QuorraLinkSettingsAssetName) ?? new();

    /// <summary>
    /// These properties exchange a whole group. Whoever took the old group before keeps the old
    /// one.
    /// </summary>
    public static QuorraLink QuorraLinkProperty { get => Instance.quorraLink; set => Instance.quorraLink = value; }
    public static Push PushProperty { get => Instance.push; set => Instance.push = value; }
    public static Android AndroidProperty { get => Instance.android; set => Instance.android = value; }
    public static iOS iOSProperty { get => Instance.ios; set => Instance.ios = value; }
    public static WSA WSAProperty { get => Instance.wsa; set => Instance.wsa = value; }
    public static Windows WindowsProperty { get => Instance.windows; set => Instance.windows = value; }
    public static Facebook FacebookProperty { get => Instance.facebook; set => Instance.facebook = value; }

    public static TargetServer TargetServer { get => Instance.targetServer; set => Instance.targetServer = value; }
    public static Constants.LogLevel LogLevel { get => Instance.logLevel; set => Instance.logLevel = value; }
    /// <summary>
    /// From here on a setter changes one value inside of a group, so whoever already holds that
    /// group sees the change too.
    /// </summary>
    public static int QuorraAppId { get => Instance.quorraLink.appId; set => Instance.quorraLink.appId = value; }
    public static string QuorraAppKey { get => Instance.quorraLink.appKey; set => Instance.quorraLink.appKey = value; }
    public static string QuorraAppSecret { get => Instance.quorraLink.appSecret; set => Instance.quorraLink.appSecret = value; }
    public static bool SupportGoogleGame { get => Instance.googleGame.support; set => Instance.googleGame.support = value; }
    public static string GoogleGameAppId { get => Instance.googleGame.appId; set => Instance.googleGame.appId = value; }
    public static string GcmSenderId { get => Instance.push.gcmSenderId; set => Instance.push.gcmSenderId = value; }
    public static bool FirebaseAuthUse { get => Instance.fbauth.FirebaseAuthUse; set => Instance.fbauth.FirebaseAuthUse = value; }
    public static string FacebookAppId { get => Instance.facebook.appId; set => Instance.facebook.appId = value; }
    public static string FacebookClientToken { get => Instance.facebook.clientToken; set => Instance.facebook.clientToken = value; }
    public static string FirebaseAppId { get => Instance.fcmpush.firebaseAppId; set => Instance.fcmpush.firebaseAppId = value; }
    public static string FirebaseSenderId { get => Instance.fcmpush.firebaseSenderId; set => Instance.fcmpush.firebaseSenderId = value; }
    public static Market AndroidMarket { get => Instance.android.market; set => Instance.android.market = value; }
    public static ScreenOrientation AndroidScreenOrientation { get => Instance.android.screenOrientation; set => Instance.android.screenOrientation = value; }
    public static ScreenOrientation AndroidCSBoardOrientation { get => Instance.android.csboardOrientation; set => Instance.android.csboardOrientation = value; }
    public static SupportedScreenOrientation iOSScreenOrientation { get => Instance.ios.screenOrientation; set => Instance.ios.screenOrientation = value; }
    public static SupportedScreenOrientation iOSCSBoardOrientation { get => Instance.ios.csboardOrientation; set => Instance.ios.csboardOrientation = value; }
    public static PurchaseVersion iOSPurchaseVersion { get => Instance.ios.purchaseVersion; set => Instance.ios.purchaseVersion = value; }
    public static bool iOSAnalytics { get => Instance.ios.Analytics; set => Instance.ios.Analytics = value; }
    public static string iOSAnalyticsDescription { get => Instance.ios.Description; set => Instance.ios.Description = value; }
    public static string WSAAppVersion { get => Instance.wsa.appVersion; set => Instance.wsa.appVersion = value; }
    public static int WindowsBrowserHeight { get => Instance.windows.browserHeight; set => Instance.windows.browserHeight = value; }
    public static int WindowsBrowserWidth { get => Instance.windows.browserWidth; set => Instance.windows.browserWidth = value; }

    public static bool IsValid()
    {
        // The chain stops at the first gap, so one call names one value: with id 7, an empty key
        // and an empty secret it logs the key and returns false. An id below 1 counts as missing,
        // since 0 is what a fresh object has.
        var missing = QuorraAppId < 1 ? "ID" : string.IsNullOrEmpty(QuorraAppKey) ? "Key" : string.IsNullOrEmpty(QuorraAppSecret) ? "Secret" : "";
        if (missing != "") QJUtils.LogError($"You didn't specify a QuorraLink App {missing}.");
        return missing == "";
    }

    /// <summary>
    /// TargetServer is a property and an enum here: the value that is switched on is the property,
    /// the cases are members of the type. The hosts are given bare, because the scheme and "/api"
    /// are added here. Other targets give an empty text, which a caller has to tell from an
    /// address.
    /// </summary>
    public static string GetBaseUrl() => TargetServer switch
    {
        TargetServer.HALCY_QA => $"https://{Instance.qaHost}/api",
        TargetServer.HALCY_LIVE => $"https://{Instance.liveHost}/api",
        _ => "",
    };
}
