namespace TeeSurge;

/// <summary>One reminder as it was handed to the platform.</summary>
public sealed class LocalNotificationInfo
{
    /// <summary>A reminder that this one also stands for.</summary>
    public sealed record MergedPushInfo(int vPushId, string vParam = "", string vContent = "");

    public int id;
    public string title = "", body = "";
    /// <summary>Eight hexadecimal digits each, sent only with <see cref="applyColor"/>.</summary>
    public string title_color = "", content_color = "", noti_bg_color = "";
    public bool applyColor;
    public string noti_bg_image_url = "";
    /// <summary>In the device's own time.</summary>
    public DateTime aTargetTime;
    public bool alarm;
    public string param = "";
    /// <summary>The reminder that this one stands for, or 0.</summary>
    public int original_push_id;
    public List<MergedPushInfo> mergedPushList = [];
    public int id_backup;

    public LocalNotificationInfo ShallowCopy() => (LocalNotificationInfo)MemberwiseClone();

    public long GetDateTimeToMilsec() => (long)(aTargetTime - TimeUtil.Now).TotalMilliseconds;

    public string LocalNotiInfoToJson()
    {
        JsonMembers all = [("type", "game"), ("title", title), ("content", body)];
        if (applyColor) all.AddRange([("title_color", title_color), ("content_color", content_color), ("noti_bg_color", noti_bg_color)]);
        if (noti_bg_image_url != "") all.Add(("noti_bg_image_url", noti_bg_image_url));
        all.Add(("priority", "low"));
        return JSON.ToJson(all);
    }
}
