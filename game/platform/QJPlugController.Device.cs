/*
 * Carries device and app matters to the platform: settings, push and alarms, permissions, tracking
 * and a few direct questions. Calls go out through Call or Ask, while the permission methods speak
 * to qjFacade directly and so write no log line here. The facade must exist beforehand, which
 * reading Instance takes care of. ScaleTexture stands apart, as it works on pixel bytes alone and
 * needs no platform.
 */
namespace TeeSurge;

public sealed partial class QJPlugController
{
    const string PERMISSION_PREFIX = "android.permission.";
    /// <summary>The largest side of a picture that is handed to the platform.</summary>
    const int TEXTURE_LIMIT = 300;

    /// <summary>Starts the platform with the text of a <see cref="PropertyBuilder"/>.</summary>
    public void Initialize(string jsonString) => Send("QJ::Initialize", jsonString);
    /// <summary>
    /// Reaches the same platform method as Initialize; the two differ only in the name they log.
    /// </summary>
    public void SetProperties(string jsonString) => Send("QJ::SetProperties", jsonString);

    /// <summary>
    /// Secrets are taken out before the text is arranged for the log, while the platform gets
    /// pProperties as it came.
    /// </summary>
    static void Send(string pLog, string pProperties) =>
        Call($"{pLog} - jsonString:\n{QJUtils.ArrangeJSON(QJUtils.WithoutSecrets(pProperties))}", "setProperties", pProperties);

    public bool IsPushAllow() => Ask("QJ::IsPushAllow", "isPushAllow");
    public void SetPushAllow(bool allow) => Call("QJ::SetPushAllow - allow:" + allow, "setPushAllow", allow);

    /// <summary>Only servers may push messages to players.</summary>
    public void PushPublish(string[] memberIds, string message, QJEventHandler? callback)
    {
        QJUtils.Log("QJ::PushPublish");
        throw new NotImplementedException();
    }

    public bool IsLocalPushAllow() => Ask("QJ::IsLocalPushAllow", "isLocalPushAllow");
    public void SetLocalPushAllow(bool allow) => Call("QJ::SetLocalPushAllow - allow:" + allow, "setLocalPushAllow", allow);

    /// <summary>A notice that the platform shows after so many milliseconds; an older one of that number gives way.</summary>
    public void RegisterAlarm(int alarmId, long intervalTime, string jsonMessage) => Call("QJ::RegisterAlarm", "registerAlarm", alarmId, intervalTime, jsonMessage);
    public void CancelAlarm(int alarmId) => Call("QJ::CancelAlarm", "cancelAlarm", alarmId);
    public void CancelAllAlarm() => Call("QJ::CancelAllAlarm", "cancelAllAlarm");

    /// <summary>
    /// The platform expects the locale before the group, the reverse of the order in which this
    /// method takes them.
    /// </summary>
    public void SetPushGroup(string pushgroup, string locale, QJEventHandler? callback) =>
        Call($"QJ::SetPushGroup pushgroup : {pushgroup}locale : {locale}", "setPushGroup", registerCallback(OnPushGroup = callback), locale, pushgroup);

    public void GetPushGroup(QJEventHandler? callback) => Call("QJ::GetPushGroup", "getPushGroup", registerCallback(OnPushGroup = callback));

    /// <summary>
    /// The names travel as one text joined by colons, so two permissions A and B go out as
    /// "android.permission.A:android.permission.B".
    /// </summary>
    public void GrantPermissions(Constants.Permission[] permissions, QJEventHandler? callback) =>
        qjFacade!.Call("grantPermissions", registerCallback(callback), string.Join(':', permissions.Select(NameOf)));

    /// <summary>Gives those that are missing.</summary>
    public Constants.Permission[] HasPermissions(Constants.Permission[] permissions) =>
        [.. permissions.Where(p => qjFacade!.Call("hasPermission", NameOf(p)) is not true)];

    /// <summary>
    /// The value's own text form is put behind the prefix, so the spelling in Constants.Permission
    /// is what the platform gets to see.
    /// </summary>
    static string NameOf(Constants.Permission pPermission) => PERMISSION_PREFIX + pPermission;

    public string GetAdvertisingID() => Call("QJ::getAdvertisingID", "getAdvertisingID") as string ?? "";
    /// <summary>
    /// A return value that is not an int counts as 0, so callers cannot tell it from a status of 0.
    /// </summary>
    public int CheckNetworkStatus() => Call("QJ::CheckNetworkStatus", "checkNetworkStatus") is int status ? status : 0;
    public void LogTrackingEvent(string category, string action) => Call("QJ::logTrackingEvent category:" + category, "logTrackingEvent", category, action);
    public void SendELK(string type, string jsonParam) => Call("QJ::SendELK log : " + jsonParam, "sendelk", type, jsonParam);

    public void SendDownloadLog(string app_version, int status, int file_count, int file_size, string jsonParam) =>
        Call("QJ::SendELK Download log: " + jsonParam, "sendDownloadLog", app_version, status, file_count, file_size, jsonParam);

    public void SetUserIdAndProperties(string? userId, Dictionary<string, string>? userProperties)
    {
        // An empty id is refused just like null, before anything is logged or sent.
        if (string.IsNullOrEmpty(userId)) throw new NullReferenceException("userId or Firebase Instance null");
        // The copy keeps appId out of the caller's own dictionary; null properties count as none.
        Dictionary<string, string> all = new(userProperties ?? []);
        // Add throws an ArgumentException if the caller's properties already hold an appId, where
        // the indexer would overwrite it.
        all.Add("appId", QuorraLinkSettings.QuorraAppId.ToString());
        Call("QJ::SetUserIdAndProperties : " + userId, "setUserIdAndProperties", userId, all);
    }

    public void EventTracking(string? eventName, Dictionary<string, string>? eventParam)
    {
        // The pattern fails for null as well as for an empty dictionary, so an event needs at
        // least one parameter.
        if (string.IsNullOrEmpty(eventName) || eventParam is not { Count: > 0 }) throw new NullReferenceException("eventName or eventParam or Firebase Instance null");
        Call("QJ::EventTracking : " + eventName, "eventTracking", eventName, new Dictionary<string, string>(eventParam));
    }

    /// <summary>A copy of at most <see cref="TEXTURE_LIMIT"/> points a side, each point sampled at its own place.</summary>
    public static Texture ScaleTexture(Texture source, int targetWidth, int targetHeight)
    {
        // Each side is capped on its own: a target of 600 by 200 becomes 300 by 200, so its
        // proportions can change.
        var (width, height) = (Math.Min(targetWidth, TEXTURE_LIMIT), Math.Min(targetHeight, TEXTURE_LIMIT));
        var from = source.Read();
        var pixels = new byte[width * height * 4];
        // Walks over bytes, not points: i / 4 is the point and i % 4 its channel. With a width of
        // 10, byte 46 belongs to point 11, which is column 1 of row 1, channel 2.
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y) = (Place(i / 4 % width, width, source.Width), Place(i / 4 / width, height, source.Height));
            // Clamping repeats the border points, since the neighbours asked for below can lie one
            // step outside the source.
            float At(int column, int row) => from[(Math.Clamp(row, 0, source.Height - 1) * source.Width + Math.Clamp(column, 0, source.Width - 1)) * 4 + i % 4];
            // Floor goes down for negative places where a plain cast would go to zero: -0.5 gives
            // -1, which leaves a weight of 0.5. The weights thus stay from 0 up to 1.
            var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
            var upper = float.Lerp(At(column, row), At(column + 1, row), x - column);
            var lower = float.Lerp(At(column, row + 1), At(column + 1, row + 1), x - column);
            // Blends the two rows by the height between them. The result lies between the four
            // bytes read, so it fits a byte after rounding.
            pixels[i] = (byte)MathF.Round(float.Lerp(upper, lower, y - row));
        }
        return new(width, height, TextureFormat.Rgba8, pixels);

        // Points lie in the middle of their cells.
        static float Place(int at, int of, int size) => (float)at / of * size - 0.5f;
    }
}
