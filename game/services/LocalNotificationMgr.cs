/*
 * Registers reminders with the platform under fixed numbers and keeps in mNotiInfoList what this
 * run registered. _CreateLocalPushData checks the player's choices and the time, then writes both
 * the dictionary and the platform's alarm. What the player does cancels single numbers through
 * Remove, which needs aIsRecvPacket first, while CancelAllPushes walks the number table without
 * that condition. The choices live in Preferences and the night's hours in GameConfig, and both
 * are read afresh at each use.
 */
namespace TeeSurge;

/// <summary>Reminders that the platform shows while the game is closed: what this run handed over, what the player allows, and the night's rest.</summary>
public partial class LocalNotificationMgr : MonoSingleton<LocalNotificationMgr>
{
    public readonly record struct PushColor(string vTitle, string vContent, string vBG);

    const string cLocalPushAllow = "LOCAL_PUSH_ALLOW", cLocalPushNight = "LOCAL_PUSH_NIGHT";
    const int cBag_Complete_ID = 100, cBag_Missing_ID = 102, cBag_Missing_AllBag_ID = 110, cFreeBag_ID_1 = 600, cFreeBag_ID_2 = 603,
        cPinBag_MIssing_ID = 800, cPinBag_MoreShot_ID = 810, cCommon_Remind_ID_1 = 1200, cRemindCount = 18;

    /// <summary>All that any run may have handed over; the platform keeps it when the game ends.</summary>
    static readonly (int First, int Count)[] vPushIdCountList =
    [
        (cBag_Complete_ID, 1), (101, 1), (cBag_Missing_ID, 1), (103, 1), (104, 1), (cBag_Missing_AllBag_ID, 1), (200, 1), (201, 1), (300, 10), (320, 10), (340, 10),
        (360, 1), (380, 1), (400, 1), (500, 3), (520, 10), (cFreeBag_ID_2, 1), (601, 1), (602, 1), (700, 10), (cPinBag_MIssing_ID, 1), (801, 1), (802, 1),
        (cPinBag_MoreShot_ID, 1), (900, 1), (901, 1), (902, 1), (1000, 1), (1100, 10), (cCommon_Remind_ID_1, cRemindCount), (1300, 10), (1400, 1), (1500, 1),
        (1600, 1), (1700, 1), (1800, 10), (1900, 4), (1910, 10), (2000, 4),
    ];

    /// <summary>
    /// Starts empty with each run, while the platform may still hold alarms of earlier ones; a
    /// number missing here doesn't prove that no alarm is pending.
    /// </summary>
    readonly Dictionary<int, LocalNotificationInfo> mNotiInfoList = [];

    public bool vNotiLog = true;
    /// <summary>The player's data arrived, so that reminders can be planned.</summary>
    public bool aIsRecvPacket { get; set; }
    bool mQuitCalled;

    static GameConfig Config => GameConfig.get;
    static bool IsKorean => LocalizingTable.get.aLanguage == LocalizingLanguage.Korean;

    public IReadOnlyDictionary<int, LocalNotificationInfo> aNotiInfoList => mNotiInfoList;
    public int aMorningHour => Config.aMorningAlarmHour;
    public int aMorningMin => Config.aMorningAlarmMin;
    /// <summary>
    /// The language at the moment of the call picks the night's start; the morning has one setting
    /// for all languages.
    /// </summary>
    public int aNightPushHour => IsKorean ? Config.aNightPushHourKor : Config.aNightPushHour;
    public int aNightPushMin => IsKorean ? Config.aNightPushMinKor : Config.aNightPushMin;

    /// <summary>
    /// Setting it changes only the stored choices. Alarms already registered stay until something
    /// cancels them.
    /// </summary>
    public bool aIsPushAllow
    {
        get => _GetPlayerPref(cLocalPushAllow, true);
        set
        {
            _SetPlayerPref(cLocalPushAllow, value);
            // Night reminders can't outlast the general consent. The two setters call each other
            // but stop after one step: this one goes on only for false, the other only for true.
            if (!value) aIsNightPush = false;
        }
    }

    public bool aIsNightPush
    {
        get => _GetPlayerPref(cLocalPushNight, false);
        set
        {
            _SetPlayerPref(cLocalPushNight, value);
            // Allowing the night allows reminders as a whole; forbidding it leaves the general
            // choice as it was.
            if (value) aIsPushAllow = true;
        }
    }

    protected override void WhenCreated() => QJPlugController.Instance.SetLocalPushAllow(true);

    /// <summary>
    /// Only a stored 1 reads as yes; any other number is a no.
    /// </summary>
    public bool _GetPlayerPref(string pKey, bool pDefault) => Preferences.GetInt(pKey, pDefault ? 1 : 0) == 1;
    public void _SetPlayerPref(string pKey, bool pValue) => Preferences.Set(pKey, pValue ? 1 : 0);

    public void SetQuitCalled(bool pCalled) => mQuitCalled = pCalled;
    public bool IsQuitCalled() => mQuitCalled;
    /// <summary>
    /// Spans 1200 to 1299, wider than the 1200 to 1217 that removeRemindNotiList cancels.
    /// </summary>
    public bool IsRemindPushId(int pId) => pId is >= cCommon_Remind_ID_1 and < cCommon_Remind_ID_1 + 100;

    public void NotiLogger(string pText)
    {
        if (vNotiLog) Logger.LogWarning(pText);
    }

    /// <summary>Hands a reminder to the platform, in place of an older one of that number. None if the player wants none, or the time is over or at night.</summary>
    public LocalNotificationInfo? _CreateLocalPushData(int pId, DateTime pTargetTime, string pContent, bool pAlarm = false, PushColor? pColor = null, string pParam = "",
                                                       int pOriginalId = 0, List<LocalNotificationInfo.MergedPushInfo>? pMerged = null)
    {
        // The night test counts only while night reminders are off, as && binds tighter than ||. A
        // target equal to now is already over. On null nothing is touched, so an older reminder of
        // this number stays registered.
        if (!aIsPushAllow || TimeUtil.Now >= pTargetTime || !aIsNightPush && _CheckIsNightTime(pTargetTime)) return null;
        NotiLogger($"ID : {pId}, targetTime : {pTargetTime}, msg : {pContent}");
        LocalNotificationInfo info = new()
        {
            id = pId, title = LocalizingTable.get.GetLocalizingText("GameTitle"), body = pContent, aTargetTime = pTargetTime, alarm = pAlarm,
            param = pParam, original_push_id = pOriginalId, mergedPushList = [.. pMerged ?? []],
        };
        // Without applyColor the message leaves the three colours out, so they must be set
        // together with it.
        if (pColor is { } color) (info.title_color, info.content_color, info.noti_bg_color, info.applyColor) = (color.vTitle, color.vContent, color.vBG, true);
        mNotiInfoList[pId] = info;
        // The platform gets a delay, not a time of day: a target 90 seconds ahead is sent as about
        // 90000. The message holds title, text and look; param and the merged list stay in the
        // dictionary only.
        QJPlugController.Instance.RegisterAlarm(pId, info.GetDateTimeToMilsec(), info.LocalNotiInfoToJson());
        return info;
    }

    public DateTime _GetMorningTime(DateTime pTime) => pTime.Date.AddHours(aMorningHour).AddMinutes(aMorningMin);

    /// <summary>A night that begins at midnight begins on the next day.</summary>
    public DateTime _GetNightTime(DateTime pTime) => pTime.Date.AddDays(aNightPushHour == 0 ? 1 : 0).AddHours(aNightPushHour).AddMinutes(aNightPushMin);

    /// <summary>
    /// Both limits are taken from the day of pTime itself. With 8:00 and 22:00, 7:59 and 22:00 are
    /// night and 8:00 is not. If the night starts at midnight, only the hours before the morning
    /// count.
    /// </summary>
    public bool _CheckIsNightTime(DateTime pTime) => pTime < _GetMorningTime(pTime) || pTime >= _GetNightTime(pTime);

    /// <summary>
    /// In minutes, as it stands now: 540 for a device nine hours ahead of UTC.
    /// </summary>
    static int DeviceOffset => (int)TimeZoneInfo.Local.GetUtcOffset(TimeUtil.Now).TotalMinutes;
    public DateTime ConvertUtcToLocal(DateTime pTime) => pTime.AddMinutes(DeviceOffset);
    /// <summary>
    /// Takes off the account's offset and adds the device's: with 540 and 60, 20:00 becomes 12:00.
    /// </summary>
    public DateTime ConvertTimeZoneToLocal(DateTime pTime) => pTime.AddMinutes(DeviceOffset - GameUserData.main.aTimeZoneOffset);

    public void _RemoveNoti(int pId)
    {
        // Cancelled even if the dictionary doesn't know the number, because an earlier run may
        // have registered it.
        QJPlugController.Instance.CancelAlarm(pId);
        if (mNotiInfoList.Remove(pId)) NotiLogger($"<color=red> RemoveNoti: id = {pId}</color>");
    }

    void Remove(params ReadOnlySpan<int> pIds)
    {
        // Before the player's data arrives the request is dropped, not kept for later.
        if (!aIsRecvPacket) return;
        foreach (var id in pIds) _RemoveNoti(id);
    }

    public void CancelAllPushes()
    {
        // An entry is a first number and a length: (300, 10) cancels 300 to 309.
        foreach (var (first, count) in vPushIdCountList)
            for (var i = 0; i < count; i++) _RemoveNoti(first + i);
    }

    public void _CancelAllNotification()
    {
        if (!aIsRecvPacket) return;
        CancelAllPushes();
        // What is left here has a number outside the table, so it needs its own cancel before the
        // dictionary is emptied.
        foreach (var id in mNotiInfoList.Keys) QJPlugController.Instance.CancelAlarm(id);
        mNotiInfoList.Clear();
    }

    // What the player did makes these pointless.

    public void _SetCancelBagMissingNoti() => Remove(cBag_Missing_ID, cBag_Missing_AllBag_ID);
    public void _SetCancelBagNoti() => Remove(cBag_Complete_ID);

    public void removeRemindNotiList()
    {
        for (var i = 0; i < cRemindCount; i++) _RemoveNoti(cCommon_Remind_ID_1 + i);
    }
}
