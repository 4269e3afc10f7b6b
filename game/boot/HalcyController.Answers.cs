/*
 * Wraps the platform's JSON answers so that callers can ask for single members by key.
 * PlatformAnswer parses the text once on construction, and its subclasses choose the object to
 * look in: the value itself, or the "member" or "leave" object inside it. All their look-ups end
 * in Read, which returns text or null, so a broken answer shows up as missing members and not as
 * an exception.
 */
using System.Globalization;
using System.Text.Json;

namespace TeeSurge;

public sealed partial class HalcyController
{
    /// <summary>A parsed answer of the platform; one that can't be read has no members.</summary>
    public class PlatformAnswer(string pText)
    {
        readonly JsonObj? mAnswer = Parse(pText);

        /// <summary>None if the answer doesn't say how it went.</summary>
        public int? aResponseCode => mAnswer?.ContainsKey("response_code") == true ? ParseUtil.GetInt(mAnswer, "response_code", 0) : null;
        /// <summary>
        /// Null when the value is missing or is a list; a list is read through aValues instead.
        /// </summary>
        public JsonObj? mValueProperty => mAnswer?.GetValueOrDefault("value") as JsonObj;
        /// <summary>What is in a value that lists several.</summary>
        public IEnumerable<JsonObj> aValues => (mAnswer?.GetValueOrDefault("value") as List<object?> ?? []).OfType<JsonObj>();

        /// <summary>
        /// Text that is valid JSON but not an object, such as a bare list, also gives null, though
        /// without a line in the log.
        /// </summary>
        static JsonObj? Parse(string pText)
        {
            try
            {
                return Json.Parse(pText) as JsonObj;
            }
            catch (JsonException e)
            {
                QJUtils.LogError("An answer of the platform can't be read: " + e.Message);
                return null;
            }
        }

        /// <summary>
        /// A missing key or a JSON null gives null and logs nothing. Numbers become text in the
        /// invariant culture, so the result doesn't depend on the device. For the token and the two
        /// member ids the log shows the key with an empty text, while the caller still gets the
        /// real one; a new key of that kind has to be added to this test.
        /// </summary>
        protected static string? Read(JsonObj? pFrom, string pPrefix, string pKey)
        {
            if (pFrom?.GetValueOrDefault(pKey) is not { } value) return null;
            var text = Convert.ToString(value, CultureInfo.InvariantCulture);
            QJUtils.Log($"{pPrefix}{pKey}: {(pKey is LoginProperty.ACCESS_TOKEN or LoginProperty.MEMBER_ID or LoginProperty.CONFLICT_MEMBER_ID ? "" : text)}");
            return text;
        }
    }

    public sealed class LoginProperty(string pText) : PlatformAnswer(pText)
    {
        public const string
            ADULT_AUTH_DT = "adult_auth_dt", RECENT_APP_ID = "recent_app_id", LAST_MSG_DT = "last_msg_dt", PROFILE_IMG_URL = "profile_img_url",
            FRIEND_ACCEPT_CD = "friend_accept_cd", MEMBER_ID = "member_id", STATUS_CD = "status_cd", NICKNAME = "nickname", IS_GUEST_LOGIN = "is_guest_login",
            PROVIDER_DISPLAY_NAME = "provider_display_name", UPD_DT = "upd_dt", CRT_DT = "crt_dt", CONFLICT_MEMBER_ID = "conflict_member_id",
            REG_NATION = "reg_nation", LOCALE = "locale", ANONYMOUS_YN = "anonymous_yn", FEELING = "feeling", REG_IP = "reg_ip",
            RECENT_APP_TITLE = "recent_app_title", PUSHGROUP = "pushgroup", ADULT_AUTH_YN = "adult_auth_yn", SANCTION = "sanction", EMAIL = "email",
            NEW_MSG_YN = "new_msg_yn", PROFILE_IMG_URL_RAW = "profile_img_url_raw", REG_PATH = "reg_path", RECENT_LOGIN_DT = "recent_login_dt",
            ACCESS_TOKEN = "access_token";

        /// <summary>
        /// With {"value":{"member":{"member_id":5}}} GetParseMemberShipProperty finds "5" for
        /// member_id, while GetParseProperty looks one level higher and finds null.
        /// </summary>
        JsonObj? mMemberProperty => mValueProperty?.GetValueOrDefault("member") as JsonObj;

        public string? GetParseMemberShipProperty(string pKey) => Read(mMemberProperty, "LoginProperty MemberShip Parse Member: key: ", pKey);
        public string? GetParseProperty(string pKey) => Read(mValueProperty, "LoginProperty Parse Member: key: ", pKey);
    }

    public sealed class ConflictProperty(string pText) : PlatformAnswer(pText)
    {
        public const string
            CONFLIC_CASE = "conflic_case", PROVIDER = "provider", PROVIDER_USER_SRL = "provider_user_srl", CONFLICT_MEMBER_ID = "conflict_member_id",
            ACCESS_TOKEN = "access_token", CONFLICT_YN = "conflict_yn";

        public string? GetParseConflictProperty(string pKey) => Read(mValueProperty, "ConflictProperty Parse value: key: ", pKey);
    }

    public sealed class LeaveMemberProperty(string pText) : PlatformAnswer(pText)
    {
        JsonObj? leaveProperty => mValueProperty?.GetValueOrDefault("leave") as JsonObj;

        public string? GetParseLeaveMemberProperty(string pKey) => Read(leaveProperty, "LeaveMemberProperty Parse Member: key: ", pKey);
    }
}
