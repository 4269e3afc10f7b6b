/*
 * Collects the parameters of a platform request as typed properties and turns them into a
 * dictionary of texts. ParamAttribute gives a property its key and, for flags, the two words that
 * stand for true and false. The list of properties is read by reflection once, and ToDictionary
 * walks through it, skipping what is unset. To add a parameter, declare a nullable property with a
 * Param attribute; nothing else has to be changed.
 */
using System.Globalization;
using System.Reflection;
using static TeeSurge.Constants;

namespace TeeSurge;

/// <summary>The key of a parameter, and the words for a flag.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ParamAttribute(string pKey, string pYes = "Y", string pNo = "N") : Attribute
{
    public string Key => pKey;
    /// <summary>An empty text is sent too.</summary>
    public bool Always { get; init; }

    /// <summary>
    /// A flag becomes one of the two words. Other values are written with the invariant culture, so
    /// the device's language doesn't alter them; an enum value comes out as its name.
    /// </summary>
    public string Text(object pValue) => pValue is bool flag ? flag ? pYes : pNo : Convert.ToString(pValue, CultureInfo.InvariantCulture)!;
}

/// <summary>The parameters of a request to the platform. Only those that are set are sent, in this order.</summary>
public sealed class QJParams
{
    /// <summary>
    /// For the parameters that are sent as True and False instead of the default Y and N.
    /// </summary>
    const string cTrue = "True", cFalse = "False";

    /// <summary>
    /// Properties without the attribute yield null there and are filtered out, so each entry that
    /// remains has a Param.
    /// </summary>
    static readonly (PropertyInfo Property, ParamAttribute Param)[] sSent =
        [.. typeof(QJParams).GetProperties().Select(p => (p, p.GetCustomAttribute<ParamAttribute>()!)).Where(p => p.Item2 != null)];

    /// <summary>
    /// Nullable, like the properties below, because null means not set; a 0 that was set is sent as
    /// "0".
    /// </summary>
    [Param(Params.APP_ID)] public int? appId { get; set; }
    [Param(Params.APP_KEY)] public string? appKey { get; set; }
    [Param(Params.APP_SECRET)] public string? appSecret { get; set; }
    [Param(Params.APP_VERSION)] public string? appVersion { get; set; }
    [Param(Params.UDID)] public string? udid { get; set; }
    [Param(Params.ACCESS_TOKEN)] public string? accessToken { get; set; }
    [Param(Params.CHECK_TOKEN)] public string? checkToken { get; set; }
    [Param(Params.OS_VERSION)] public string? osVersion { get; set; }
    [Param(Params.DEVICE_CD)] public DeviceCd? deviceCd { get; set; }
    /// <summary>
    /// Has no key, so ToDictionary leaves it out even when it is set. The same goes for the other
    /// properties without a Param.
    /// </summary>
    public string? releaseymd { get; set; }
    [Param(Params.SNS_CD)] public SnsCd? snsCd { get; set; }
    [Param(Params.LOCALE)] public Locale? locale { get; set; }
    [Param(Params.EXTRA_INFO)] public string? extraInfo { get; set; }
    [Param(Params.DEVICE_TOKEN)] public string? deviceToken { get; set; }
    [Param(Params.INAPP_ID)] public string? inappId { get; set; }
    /// <summary>
    /// Three states: null sends nothing, true sends "Y" and false sends "N". A refusal must
    /// therefore be set to false, not left null.
    /// </summary>
    [Param(Params.CHECK_FIRST_YN)] public bool? checkFirst { get; set; }
    [Param(Params.RECEIPT)] public string? receipt { get; set; }
    [Param(Params.PRODUCT_ID)] public string? productId { get; set; }
    [Param(Params.PAY_ID)] public string? payId { get; set; }
    [Param(Params.EXTERN_USER_SRL)] public string? externUserSrl { get; set; }
    [Param(Params.MEMBER_ID)] public string? memberId { get; set; }
    [Param(Params.MEMBERIDS)] public string? memberIds { get; set; }
    /// <summary>
    /// Goes out under MEMBER_IDS, while memberIds uses MEMBERIDS; the two are separate parameters,
    /// and setting one doesn't fill the other.
    /// </summary>
    [Param(Params.MEMBER_IDS)] public string? member_ids { get; set; }
    public bool? allow { get; set; }
    [Param(Params.CODE)] public string? code { get; set; }
    /// <summary>
    /// Sends "True" or "False"; without the two words given here it would send "Y" or "N".
    /// </summary>
    [Param(Params.USE, cTrue, cFalse)] public bool? use { get; set; }
    [Param(Params.SCORE)] public long? score { get; set; }
    public string? itemTitle { get; set; }
    [Param(Params.START)] public int? start { get; set; }
    [Param(Params.SIZE)] public int? size { get; set; }
    /// <summary>
    /// With Always an empty text is sent as an empty value, whereas null still leaves the parameter
    /// out.
    /// </summary>
    [Param(Params.PROVIDER, Always = true)] public string? provider { get; set; }
    [Param(Params.PROVIDER_CLIENT_ID)] public string? providerClientId { get; set; }
    [Param(Params.PROVIDER_USER_SRL)] public string? providerUserSrl { get; set; }
    [Param(Params.PROVIDER_ACCESS_TOKEN)] public string? providerAccessToken { get; set; }
    [Param(Params.PROVIDER_REFRESH_TOKEN)] public string? providerRefreshToken { get; set; }
    [Param(Params.APPLE_AUTH_CODE)] public string? appleAuthCode { get; set; }
    [Param(Params.AD_YN)] public bool? ad { get; set; }
    [Param(Params.AD_NIGHT_YN)] public bool? adNight { get; set; }
    public string? memberCi { get; set; }
    [Param(Params.CHOSEN_MEMBER_ID)] public long? chosenMemberId { get; set; }
    [Param(Params.MOB_SVC_YN)] public bool? mobSvc { get; set; }
    [Param(Params.PRIVACY_YN)] public bool? privacy { get; set; }
    [Param(Params.IS_FORCE)] public bool? isForce { get; set; }
    [Param(Params.DISTRICT_SRL)] public long? districtSrl { get; set; }
    [Param(Params.COUNTRY_SRL)] public long? countrySrl { get; set; }
    [Param(Params.DEPTH)] public int? depth { get; set; }
    [Param(Params.AGREE_MARKETING_YN)] public bool? agreeMarketing { get; set; }
    [Param(Params.AGREE_MOBILE_SERVICE_YN)] public bool? agreeMobileService { get; set; }
    [Param(Params.AGREE_HALCY_YN)] public bool? agreeHalcy { get; set; }
    /// <summary>
    /// Sent under AGREE_PRIVACY_YN and independent of privacy, which has the key PRIVACY_YN. The
    /// property's name isn't sent, only its key.
    /// </summary>
    [Param(Params.AGREE_PRIVACY_YN)] public bool? agreePrivary { get; set; }
    [Param(Params.TOKEN)] public string? token { get; set; }
    [Param(Params.PACKAGE_LIST)] public string? packageList { get; set; }
    [Param(Params.OPTION1)] public string? option1 { get; set; }
    [Param(Params.OPTION2)] public string? option2 { get; set; }
    [Param(Params.OPTION3)] public string? option3 { get; set; }
    [Param(Params.OPTION4)] public string? option4 { get; set; }
    [Param(Params.OPTION5)] public string? option5 { get; set; }
    [Param(Params.CAPTCHA)] public string? captcha { get; set; }
    [Param(Params.FEELING)] public string? feeling { get; set; }
    [Param(Params.ACCOUNT_SRL)] public string? accountSrl { get; set; }
    [Param(Params.MERGE_YN)] public bool? merge { get; set; }
    [Param(Params.VERSION)] public string? version { get; set; }
    [Param(Params.PLATFORM_CD)] public PlatformCd? platformCd { get; set; }
    /// <summary>
    /// Apart from ad, which has its own key AD_YN; each of the two is sent only if it was set
    /// itself.
    /// </summary>
    [Param(Params.AD_TERMS_AGREE_YN)] public bool? adTermsAgree { get; set; }
    [Param(Params.AD_NIGHT_AGREE_YN)] public bool? adNightAgree { get; set; }
    [Param(Params.STOREID)] public string? storeId { get; set; }
    [Param(Params.TID)] public string? tid { get; set; }
    [Param(Params.USERPAYLOAD)] public string? userPayload { get; set; }
    [Param(Params.SIGNEDDATA)] public string? signedData { get; set; }
    [Param(Params.DATA)] public string? data { get; set; }
    [Param(Params.GAMEAUTH)] public string? gameAuth { get; set; }
    [Param(Params.REFERRER)] public string? referrer { get; set; }
    [Param(Params.DEVICE_ID)] public string? deviceId { get; set; }
    [Param(Params.IS_REVIEW, cTrue, cFalse)] public bool? isReview { get; set; }
    [Param(Params.REWARD_ONLY, cTrue, cFalse)] public bool? rewardOnly { get; set; }
    [Param(Params.REWARD_ID)] public string? rewardId { get; set; }
    [Param(Params.SNS_USER_SRL)] public string? snsUserSrl { get; set; }
    [Param(Params.BLOCK, cTrue, cFalse)] public bool? block { get; set; }
    /// <summary>
    /// The key ends in YN, yet the words are "True" and "False", unlike the other flags with such
    /// keys.
    /// </summary>
    [Param(Params.USE_YN, cTrue, cFalse)] public bool? useYn { get; set; }
    public bool? deleteQj { get; set; }
    public bool? deleteContact { get; set; }

    /// <summary>Fails if both codes are set, since they share a key.</summary>
    public Dictionary<string, string> ToDictionary()
    {
        // A new dictionary for each call, so the caller can change it without touching this
        // object. Add is used rather than the indexer, so a key set twice throws instead of one
        // value silently replacing the other.
        Dictionary<string, string> all = [];
        // Null is skipped, and so is an empty text unless Always is set; numbers and flags pass
        // the test for empty text whatever their value. With start 0, appKey "" and checkFirst
        // false, the result has two entries: "0" under START and "N" under CHECK_FIRST_YN.
        foreach (var (property, param) in sSent)
            if (property.GetValue(this) is { } value && (value is not "" || param.Always)) all.Add(param.Key, param.Text(value));
        return all;
    }
}
