/*
 * Gathers the start settings through chained setters and turns them into key and value pairs, or
 * into JSON text. The setters with an effect go through Set, which writes one field and hands back
 * the same builder, so their order doesn't matter and the last value wins. Build then reads the
 * fields and decides what goes out: some keys in any case, flags if they were set, texts if they
 * aren't empty. It changes no field, so a builder can be altered and built again.
 */
using static TeeSurge.Constants;

namespace TeeSurge;

/// <summary>Collects what the platform is started with. Only what was set is sent, apart from the switches that always count.</summary>
public sealed class PropertyBuilder
{
    /// <summary>
    /// Id, key and secret come through the constructor alone. After the one without parameters they
    /// are 0 and null, and Build still writes their keys.
    /// </summary>
    readonly int appId;
    readonly string? appKey, appSecret;
    /// <summary>
    /// Null means never set, which differs from false: after ShareUdid(false) the key goes out with
    /// false, without the call it is missing.
    /// </summary>
    bool? displaySdkVersion, requestTimeout, requireAgeVerification, enableCameraGalleryProfile, allowOldPolicy, shareUdid, useAnalytics, useFacebookADTracking,
        useRetryUnfinishedPurchaseOnLogin, use_dsa, use_urlsession, openInspectionAlert, firebaseAuthUse, androidUseImei;
    /// <summary>
    /// These enums have no unset state. Without a setter call they hold the value numbered 0, and
    /// Build sends that number for the server and the log level.
    /// </summary>
    TargetServer targetServer;
    Constants.LogLevel logLevel;
    /// <summary>
    /// For Build null and the empty text are the same here: either leaves the key out, so setting
    /// "" takes back an earlier value.
    /// </summary>
    string? extraSessionInfo, externalPlatformSessionId, externalAccessToken, externalNickname, externalProfileImgUrl, androidOnestoreApplicationId;
    PlatformCode externalPlatformCode;
    Market androidMarket;
    ScreenOrientation androidScreenOrientation, androidCsboardOrientation;

    public PropertyBuilder() { }
    public PropertyBuilder(int appId, string? appKey, string? appSecret) => (this.appId, this.appKey, this.appSecret) = (appId, appKey, appSecret);

    public PropertyBuilder DisplaySdkVersion(bool value) => Set(out displaySdkVersion, value);
    public PropertyBuilder RequestTimeout(bool value) => Set(out requestTimeout, value);
    public PropertyBuilder RequireAgeVerification(bool value) => Set(out requireAgeVerification, value);
    public PropertyBuilder EnableCameraGalleryProfile(bool value) => Set(out enableCameraGalleryProfile, value);
    public PropertyBuilder AllowOldPolicy(bool value) => Set(out allowOldPolicy, value);
    public PropertyBuilder ShareUdid(bool value) => Set(out shareUdid, value);
    public PropertyBuilder IS_DSA(bool value) => Set(out use_dsa, value);
    public PropertyBuilder USE_Urlsession(bool value) => Set(out use_urlsession, value);
    public PropertyBuilder OpenInspectionAlert(bool value) => Set(out openInspectionAlert, value);
    public PropertyBuilder FirebaseAuthUse(bool value) => Set(out firebaseAuthUse, value);
    public PropertyBuilder UseAnalytics(bool value) => Set(out useAnalytics, value);
    public PropertyBuilder UseFacebookADTracking(bool value) => Set(out useFacebookADTracking, value);
    public PropertyBuilder TargetServer(TargetServer value) => Set(out targetServer, value);
    public PropertyBuilder LogLevel(Constants.LogLevel value) => Set(out logLevel, value);
    public PropertyBuilder UseRetryUnfinishedPurchaseOnLogin(bool value) => Set(out useRetryUnfinishedPurchaseOnLogin, value);
    public PropertyBuilder ExtraSessionInfo(string? value) => Set(out extraSessionInfo, value);
    public PropertyBuilder ExternalPlatformSessionId(string? value) => Set(out externalPlatformSessionId, value);
    public PropertyBuilder ExternalPlatformCode(PlatformCode value) => Set(out externalPlatformCode, value);
    public PropertyBuilder ExternalAccessToken(string? value) => Set(out externalAccessToken, value);
    public PropertyBuilder ExternalNickname(string? value) => Set(out externalNickname, value);
    public PropertyBuilder ExternalProfileImgUrl(string? value) => Set(out externalProfileImgUrl, value);
    public PropertyBuilder AndroidMarket(Market value) => Set(out androidMarket, value);
    public PropertyBuilder AndroidOnestoreApplicationId(string? value) => Set(out androidOnestoreApplicationId, value);
    public PropertyBuilder AndroidScreenOrientation(ScreenOrientation value) => Set(out androidScreenOrientation, value);
    public PropertyBuilder AndroidCsboardOrientation(ScreenOrientation value) => Set(out androidCsboardOrientation, value);
    public PropertyBuilder AndroidUseImei(bool value) => Set(out androidUseImei, value);

    // Other platforms have these; this one never sends them.
    public PropertyBuilder iOSPurchaseVersion(PurchaseVersion value) => this;
    /// <summary>
    /// The value is dropped and the chain goes on, so callers can use the same chain on this
    /// platform.
    /// </summary>
    public PropertyBuilder iOSScreenOrientation(SupportedScreenOrientation value) => this;
    public PropertyBuilder iOSCsboardOrientation(SupportedScreenOrientation value) => this;
    public PropertyBuilder IOSUseNewPurchase(bool value) => this;
    public PropertyBuilder WSAAppVersion(string? value) => this;

    /// <summary>
    /// T is the type of the field, so a plain bool is widened to bool? on its way in. The out
    /// parameter lets one helper write whichever field the setter names.
    /// </summary>
    PropertyBuilder Set<T>(out T pField, T pValue)
    {
        pField = pValue;
        return this;
    }

    /// <summary>
    /// Makes a new collection at each call, with the pairs in the order of the lines below. A new
    /// setting needs its field, its setter and a line here; without that line it is silently not
    /// sent.
    /// </summary>
    public JsonMembers Build()
    {
        JsonMembers all = [];
        void Always(string key, object? value) => all.Add((key, value));
        void Flag(string key, bool? value)
        {
            // The pattern fails for null alone, so a flag set to false is still added.
            if (value is { } set) all.Add((key, set));
        }
        void Text(string key, string? value)
        {
            if (!string.IsNullOrEmpty(value)) all.Add((key, value));
        }

        // These three go out even when they are null or 0.
        Always(Properties.APP_ID, appId);
        Always(Properties.APP_KEY, appKey);
        Always(Properties.APP_SECRET, appSecret);
        Flag(Properties.DISPLAY_SDK_VERSION, displaySdkVersion);
        Flag(Properties.REQUEST_TIMEOUT, requestTimeout);
        Flag(Properties.REQUIRE_AGE_VERIFICATION, requireAgeVerification);
        Flag(Properties.ENABLE_CAMERA_GALLERY_PROFILE, enableCameraGalleryProfile);
        Flag(Properties.ALLOW_OLD_POLICY, allowOldPolicy);
        Flag(Properties.SHARE_UDID, shareUdid);
        Flag(Properties.USE_ANALYTICS, useAnalytics);
        Flag(Properties.USE_FACEBOOK_AD_TRACKING, useFacebookADTracking);
        // The cast sends the enum's number. Without it the boxed enum itself would be the value.
        Always(Properties.TARGET_SERVER, (int)targetServer);
        Always(Properties.LOG_LEVEL, (int)logLevel);
        Flag(Properties.USE_RETRY_UNFINISHED_PURCHASE_ONLOGIN, useRetryUnfinishedPurchaseOnLogin);
        Flag(Properties.DSA, use_dsa);
        Flag(Properties.USE_URLSESSION, use_urlsession);
        Flag(Properties.OPEN_INSPECTION_ALERT, openInspectionAlert);
        Flag(Properties.FIREBASE_AUTH_USE, firebaseAuthUse);
        Text(Properties.EXTRA_SESSION_INFO, extraSessionInfo);
        Text(Properties.EXTERNAL_PLATFORM_SESSION_ID, externalPlatformSessionId);
        // The one enum that can be left out: NONE stands for no outside platform. The check is
        // made here, since Always itself tests nothing.
        if (externalPlatformCode != PlatformCode.NONE) Always(Properties.EXTERNAL_PLATFORM_CODE, (int)externalPlatformCode);
        Text(Properties.EXTERNAL_ACCESS_TOKEN, externalAccessToken);
        Text(Properties.EXTERNAL_NICKNAME, externalNickname);
        Text(Properties.EXTERNAL_PROFILE_IMG_URL, externalProfileImgUrl);
        // Market and both orientations go out even if no setter was called, while the application
        // id between them needs a text and the IMEI switch below a call.
        Always(Properties.ANDROID_TARGET_MARKET, (int)androidMarket);
        Text(Properties.ANDROID_ONESTORE_APPLICATION_ID, androidOnestoreApplicationId);
        Always(Properties.ANDROID_SCREEN_ORIENTATION, (int)androidScreenOrientation);
        Always(Properties.ANDROID_CSBOARD_ORIENTATION, (int)androidCsboardOrientation);
        Flag(Properties.ANDROID_USE_IMEI, androidUseImei);
        return all;
    }

    /// <summary>
    /// JSON.ToJson writes a JsonMembers member by member, so the text has the keys that Build added
    /// and not the fields of this class.
    /// </summary>
    public string ToJSON() => JSON.ToJson(Build());
}
