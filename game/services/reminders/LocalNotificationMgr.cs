namespace TeeSurge;

/// <summary>Hands the golfer's reminders to the platform, which shows them while he looks elsewhere. Whatever changed, they are planned anew, once at the end of the frame.</summary>
public sealed class LocalNotificationMgr : MonoSingleton<LocalNotificationMgr>
{
    const string cLocalPushAllow = "LOCAL_PUSH_ALLOW", cLocalPushNight = "LOCAL_PUSH_NIGHT";
    const float cMaxWaitTime = 300;

    /// <summary>All that any run may have handed over; the platform keeps it when the game ends.</summary>
    static readonly (int First, int Count)[] vPushIdCountList =
    [
        (100, 5), (110, 1), (200, 2), (300, 10), (320, 10), (340, 10), (360, 1), (380, 1), (400, 1), (500, 3), (520, 10), (600, 4), (700, 10), (750, 2), (800, 3), (810, 1),
        (900, 3), (1000, 1), (1100, 10), (1200, 18), (1300, 10), (1400, 1), (1500, 1), (1600, 1), (1700, 1), (1800, 10), (1900, 4), (1910, 10), (2000, 4),
    ];

    readonly Dictionary<int, LocalNotificationInfo> mNotiInfoList = [];
    bool mIsChanged, mIsFirst = true, mIsInFront = true, mQuitCalled;
    float mNow;

    /// <summary>The player's data arrived, so that reminders can be planned.</summary>
    public bool aIsRecvPacket { get; set; }

    public bool aIsPushAllow
    {
        get => Preferences.GetInt(cLocalPushAllow, 1) == 1;
        set
        {
            Preferences.Set(cLocalPushAllow, value ? 1 : 0);
            if (!value) aIsNightPush = false;
            Change();
        }
    }

    public bool aIsNightPush
    {
        get => Preferences.GetInt(cLocalPushNight, 0) == 1;
        set
        {
            Preferences.Set(cLocalPushNight, value ? 1 : 0);
            if (value && !aIsPushAllow) aIsPushAllow = true;
            Change();
        }
    }

    protected override void WhenCreated() => QJPlugController.Instance.SetLocalPushAllow(true);

    public void SetQuitCalled(bool pCalled) => mQuitCalled = pCalled;
    public bool IsQuitCalled() => mQuitCalled;

    /// <summary>When the lobby opens. Only Korean has a choice for the night.</summary>
    public void SetNotification()
    {
        mNow = 0;
        if (aIsPushAllow && !aIsNightPush && LocalizingTable.get.aLanguage != LocalizingLanguage.Korean)
        {
            aIsNightPush = true;
            QJPlugController.Instance.SetAdvertisePolicy(true, true, false);
        }
        Change();
    }

    /// <summary>Other languages had them without being asked; in Korean the player chooses.</summary>
    public void EndNight()
    {
        aIsNightPush = false;
        QJPlugController.Instance.SetAdvertisePolicy(aIsPushAllow, false, false);
    }

    /// <summary>The options have closed: if a choice is another than before, the reminders are planned anew, and the platform hears of the night's.</summary>
    public void OnDisablePopupOption(bool pWasAllowed, bool pWasNight)
    {
        var hasNightChanged = pWasNight != aIsNightPush;
        if (pWasAllowed != aIsPushAllow || hasNightChanged) SetNotification();
        if (hasNightChanged) QJPlugController.Instance.SetAdvertisePolicy(aIsPushAllow, aIsNightPush);
        Logger.Log($"Reminders: {aIsPushAllow}, at night: {aIsNightPush}");
    }

    // What others call when something changed that the golfer may be reminded of.

    public void _RefreshRemindNoti() => Change();
    public void _SetTrainingNoti() => Change();
    public void _SetChampsNoti() => Change();
    public void _SetClanRoundStartNoti() => Change();
    public void UpdatePassLocalPush() => Change();

    void Change() => mIsChanged = true;

    /// <summary>Many reminders come so long after the player was last here. Planned anew while he looks elsewhere, they would never come.</summary>
    protected override void WhenFocused(bool focused) => mIsInFront = focused;

    protected override void EachFrame()
    {
        if (!mIsInFront || !aIsRecvPacket || GolfFront.sMain is not { } front || !front) return;
        mNow += Clock.Delta;
        if (mNow > cMaxWaitTime) SetNotification();
    }

    protected override void AfterFrame()
    {
        if (!mIsChanged || !aIsRecvPacket) return;
        mIsChanged = false;
        HandOver(ReminderPlan.Make(ReminderState.Of(GameUserData.main, aIsPushAllow, aIsNightPush)));
    }

    /// <summary>Only what differs from the last plan. The first one also ends what earlier runs left.</summary>
    void HandOver(List<LocalNotificationInfo> pPlan)
    {
        var planned = pPlan.ToDictionary(info => info.id);
        var held = mIsFirst ? vPushIdCountList.SelectMany(range => Enumerable.Range(range.First, range.Count)) : mNotiInfoList.Keys;
        foreach (var id in held.Where(id => !planned.ContainsKey(id)).ToList())
        {
            QJPlugController.Instance.CancelAlarm(id);
            mNotiInfoList.Remove(id);
        }
        mIsFirst = false;
        foreach (var info in pPlan)
        {
            var message = info.LocalNotiInfoToJson();
            if (mNotiInfoList.TryGetValue(info.id, out var old) && old.aTargetTime == info.aTargetTime && old.LocalNotiInfoToJson() == message) continue;
            mNotiInfoList[info.id] = info;
            QJPlugController.Instance.RegisterAlarm(info.id, info.GetDateTimeToMilsec(), message);
        }
    }
}
