/*
 * Holds the fixed strings that are exchanged with the login and purchase platform, in three
 * groups: names of answers, keys for starting it and keys of requests. There is no logic and no
 * state; other code names a constant instead of writing the string, so the compiler catches a
 * misspelled name, though not a wrong value. As constants they can stand in case labels and
 * attributes, and their values are built into the code that uses them, so a separately built
 * assembly has to be compiled again after a change. APP_ID, APP_KEY and APP_SECRET exist in two
 * groups, with equal values.
 */
namespace TeeSurge;

public static partial class Constants
{
    /// <summary>The names of answers; each failure is its success followed by "Fail".</summary>
    public static class Callbacks
    {
        /// <summary>
        /// nameof gives the constant's own name as its value, so onLogin is "onLogin", and adding
        /// "Fail" gives the value of onLoginFail. Renaming such a constant therefore changes the
        /// string too, and an answer under the old name is no longer recognised. The two for the
        /// subscription status are written out because their values have a capital S in "Status"
        /// and their names don't; nameof would give another string, and comparing strings with ==
        /// heeds case. Some answers, such as onViewClose and onForceClose, have no failure beside
        /// them. onUnfinishedPurchaseItemCount and onUnfinishPurchaseCount are two different
        /// answers.
        /// </summary>
        public const string
            onLogin = nameof(onLogin), onLoginFail = nameof(onLoginFail), onLogout = nameof(onLogout), onLogoutFail = nameof(onLogoutFail),
            onPurchase = nameof(onPurchase), onPurchaseFail = nameof(onPurchaseFail),
            onRestoreCompletedPurchases = nameof(onRestoreCompletedPurchases),
            onRestoreCompletedPurchasesFail = nameof(onRestoreCompletedPurchasesFail), onRestoreCompleted = nameof(onRestoreCompleted),
            onRestoreCompletedFail = nameof(onRestoreCompletedFail), onRequest = nameof(onRequest), onRequestFail = nameof(onRequestFail),
            onCheckPublisherPolicy = nameof(onCheckPublisherPolicy), onCheckPublisherPolicyFail = nameof(onCheckPublisherPolicyFail),
            onCheckSubscriptionstatus = "onCheckSubscriptionStatus", onCheckSubscriptionstatusFail = "onCheckSubscriptionStatusFail",
            onLink = nameof(onLink), onLinkFail = nameof(onLinkFail), onUnlink = nameof(onUnlink), onUnlinkFail = nameof(onUnlinkFail),
            onSwap = nameof(onSwap), onSwapFail = nameof(onSwapFail), onGrantPermissions = nameof(onGrantPermissions),
            onGrantPermissionsFail = nameof(onGrantPermissionsFail), onGetMember = nameof(onGetMember), onGetMemberFail = nameof(onGetMemberFail),
            onPriceLocalization = nameof(onPriceLocalization), onPriceLocalizationFail = nameof(onPriceLocalizationFail),
            onPriceLocalizationCache = nameof(onPriceLocalizationCache), onPriceLocalizationCacheFail = nameof(onPriceLocalizationCacheFail),
            onPushGroup = nameof(onPushGroup), onPushGroupFail = nameof(onPushGroupFail), onConflict = nameof(onConflict),
            onConflictFail = nameof(onConflictFail), onLeave = nameof(onLeave), onLeaveFail = nameof(onLeaveFail), onViewClose = nameof(onViewClose),
            onViewError = nameof(onViewError), onRetryPurchase = nameof(onRetryPurchase),
            onRetryUnfinishedPurchaseStart = nameof(onRetryUnfinishedPurchaseStart),
            onRetryUnfinishedPurchaseEnd = nameof(onRetryUnfinishedPurchaseEnd),
            onUnfinishedPurchaseItemCount = nameof(onUnfinishedPurchaseItemCount), onReceiveNotification = nameof(onReceiveNotification),
            onUnfinishPurchaseCount = nameof(onUnfinishPurchaseCount), onPromotion = nameof(onPromotion), onPromotionFail = nameof(onPromotionFail),
            onForceClose = nameof(onForceClose), onInspection = nameof(onInspection), onFinishPurchase = nameof(onFinishPurchase),
            onCredentialStatus = nameof(onCredentialStatus);
    }

    /// <summary>The keys of what the platform is started with.</summary>
    public static class Properties
    {
        /// <summary>
        /// The values are written out because they can't be derived from the names.
        /// ALLOW_OLD_POLICY is "old_policy", DSA is "is_dsa" and OPEN_INSPECTION_ALERT is
        /// "inspection_alert"; putting DSA in small letters would give "dsa", which is another key.
        /// The system prefix isn't a guide either: ANDROID_USE_IMEI has none in its value, while
        /// USE_FACEBOOK_AD_TRACKING has "ios_" only there. Here a constant can be renamed without
        /// changing the key, unlike in Callbacks. The keys beginning with "external_" aren't those
        /// beginning with "extern_" in Params, so the two groups can't stand in for each other.
        /// </summary>
        public const string
            APP_ID = "app_id", APP_KEY = "app_key", APP_SECRET = "app_secret", DISPLAY_SDK_VERSION = "display_sdk_version",
            REQUEST_TIMEOUT = "request_timeout", REQUIRE_AGE_VERIFICATION = "require_age_verification",
            ENABLE_CAMERA_GALLERY_PROFILE = "enable_camera_gallery_profile", ALLOW_OLD_POLICY = "old_policy", SHARE_UDID = "share_udid",
            DSA = "is_dsa", USE_URLSESSION = "use_urlsession", OPEN_INSPECTION_ALERT = "inspection_alert", FIREBASE_AUTH_USE = "firebase_auth_use",
            USE_ANALYTICS = "use_analytics", USE_FACEBOOK_AD_TRACKING = "ios_use_facebook_ad_tracking", LOG_LEVEL = "log_level",
            TARGET_SERVER = "target_server", USE_RETRY_UNFINISHED_PURCHASE_ONLOGIN = "use_retry_unfinished_purchase_onlogin",
            EXTRA_SESSION_INFO = "extra_session_info", EXTERNAL_PLATFORM_SESSION_ID = "external_platform_session_id",
            EXTERNAL_PLATFORM_CODE = "external_platform_code", EXTERNAL_ACCESS_TOKEN = "external_access_token",
            EXTERNAL_NICKNAME = "external_nickname", EXTERNAL_PROFILE_IMG_URL = "external_profile_img_url",
            ANDROID_SCREEN_ORIENTATION = "android_screen_orientation", ANDROID_CSBOARD_ORIENTATION = "android_csboard_orientation",
            ANDROID_TARGET_COUNTRY = "android_target_country", ANDROID_TARGET_MARKET = "android_target_market",
            ANDROID_TSTORE_APPLICATION_ID = "android_tstore_application_id", ANDROID_ONESTORE_APPLICATION_ID = "android_onestore_application_id",
            ANDROID_DISABLE_REFERRER_RECEIVER_CHECK = "android_disable_referrer_receiver_check", ANDROID_USE_IMEI = "use_imei",
            IOS_SUPPORTED_ORIENTATIONS = "ios_supported_orientations", IOS_CSBOARD_ORIENTATION = "ios_csboard_orientation",
            IOS_USE_QJ_IN_APP_PURCHASE = "ios_use_qj_in_app_purchase", IOS_IN_APP_PURCHASE_VERSION = "ios_in_app_purchase_version",
            IOS_USE_NEW_PURCHASE = "ios_use_new_purchase", WINDOWS_STORE_APP_VERSION = "windows_store_app_version";
    }

    /// <summary>The keys of what a request carries.</summary>
    public static class Params
    {
        /// <summary>
        /// CODE and APPLE_AUTH_CODE are both "code", so one request can't carry the two side by
        /// side: in a dictionary the second would replace the first, or Add would throw, and as
        /// labels of one switch they wouldn't compile. Other names look alike but are different
        /// keys: APP_ID is "app_id" and APPID is "appId", MEMBER_IDS is "member_ids" and MEMBERIDS
        /// is "memberIds". Some values are shorter than their names, such as "app_ver", "os_ver"
        /// and "passwd". Take the value from here rather than guess it from the name.
        /// </summary>
        public const string
            APP_ID = "app_id", APP_KEY = "app_key", APP_SECRET = "app_secret", APP_VERSION = "app_ver", UDID = "udid", DEVICE_CD = "device_cd",
            LOCAL_CD = "local_cd", SNS_CD = "sns_cd", EMAIL = "email", USERNAME = "username", PASSWORD = "passwd", ACCESS_TOKEN = "access_token",
            CHECK_TOKEN = "check_token", OS_VERSION = "os_ver", LOCALE = "locale", EXTRA_INFO = "extra_info", DEVICE_TOKEN = "device_token",
            INAPP_ID = "inapp_id", CHECK_FIRST_YN = "check_first_yn", RECEIPT = "receipt", PRODUCT_ID = "product_id", PAY_ID = "pay_id",
            EXTERN_USER_SRL = "extern_user_srl", EXTERN_NICKNAME = "extern_nickname", EXTERN_PROFILE_IMG_URL = "extern_profile_img_url",
            EXTERN_ACCESS_TOKEN = "extern_access_token", EXTERN_ACCESS_TOKEN_SECRET = "extern_access_token_secret", MEMBER_ID = "member_id",
            MEMBERIDS = "memberIds", MEMBER_IDS = "member_ids", ALLOW = "allow", MESSAGE = "message", NICKNAME = "nickname",
            PROFILE_IMG_URL = "profile_img_url", PHONE_NUMBER = "phone_number", CODE = "code", USE = "use", APP_FRIEND_ONLY = "app_friend_only",
            QJ_FRIEND_ONLY = "qj_friend_only", SCORE = "score", ITEM_TITLE = "item_title", START = "start", SIZE = "size", NEW_FRIEND = "new_friend",
            PROVIDER = "provider", PROVIDER_CLIENT_ID = "provider_client_id", PROVIDER_USER_SRL = "provider_user_srl",
            PROVIDER_ACCESS_TOKEN = "provider_access_token", PROVIDER_REFRESH_TOKEN = "provider_refresh_token", APPLE_AUTH_CODE = "code", CI = "ci",
            CI_ISSUE_DATE = "ci_issue_date", AD_YN = "ad_yn", AD_NIGHT_YN = "ad_night_yn", MEMBER_CI = "member_ci",
            CHOSEN_MEMBER_ID = "chosen_member_id", MOB_SVC_YN = "mob_svc_yn", PRIVACY_YN = "privacy_yn", OFFLINE = "offline", IS_FORCE = "is_force",
            GENDER = "gender", DISTRICT_SRL = "district_srl", COUNTRY_SRL = "country_srl", DEPTH = "depth",
            AGREE_MARKETING_YN = "agree_marketing_yn", AGREE_MOBILE_SERVICE_YN = "agree_mobile_service_yn", AGREE_HALCY_YN = "agree_halcy_yn",
            AGREE_PRIVACY_YN = "agree_privacy_yn", TOKEN = "token", PACKAGE_LIST = "package_list", IMEI = "imei", OPTION1 = "option1",
            OPTION2 = "option2", OPTION3 = "option3", OPTION4 = "option4", OPTION5 = "option5", CAPTCHA = "captcha", FEELING = "feeling",
            ACCOUNT_SRL = "account_srl", MERGE_YN = "merge_yn", VERSION = "version", PLATFORM_CD = "platform_cd",
            AD_TERMS_AGREE_YN = "ad_terms_agree_yn", AD_NIGHT_AGREE_YN = "ad_night_agree_yn", APPID = "appId", STOREID = "storeId", TID = "tid",
            USERPAYLOAD = "userPayload", SIGNEDDATA = "signedData", DATA = "data", GAMEAUTH = "gameAuth", REFERRER = "referrer",
            DEVICE_ID = "device_id", IS_REVIEW = "is_review", REWARD_ONLY = "reward_only", REWARD_ID = "reward_id", SNS_USER_SRL = "sns_user_srl",
            BLOCK = "block", USE_YN = "use_yn", DELETE_QJ = "delete_qj", DELETE_CONTACT = "delete_contact";
    }
}
