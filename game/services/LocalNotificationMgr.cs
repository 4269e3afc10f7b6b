namespace TeeSurge;

/// <summary>Reminders that the platform shows while the game is closed.</summary>
public partial class LocalNotificationMgr
{
    const string cPush = "LOCAL_PUSH_ALLOW", cNight = "LOCAL_PUSH_NIGHT";

    public static LocalNotificationMgr _instance { get; } = new();

    /// <summary>Without reminders there are none at night either.</summary>
    public bool aIsPushAllow
    {
        get => Preferences.GetInt(cPush, 1) == 1;
        set
        {
            Preferences.Set(cPush, value ? 1 : 0);
            if (!value) Preferences.Set(cNight, 0);
        }
    }

    public bool aIsNightPush
    {
        get => Preferences.GetInt(cNight) == 1;
        set
        {
            Preferences.Set(cNight, value ? 1 : 0);
            if (value) Preferences.Set(cPush, 1);
        }
    }

    /// <summary>The player's data arrived, so that reminders can be planned.</summary>
    public bool aIsRecvPacket { get; set; }
    public bool mQuitCalled { get; set; }
    public void _SetCancelBagMissingNoti() { }
    public void _SetCancelBagNoti() { }
    public void _RefreshRemindNoti() { }
    public void _SetTrainingNoti() { }
    public void _SetChampsNoti() { }
    public void _SetLongDriverFreeShotAvailNoti() { }
    public void UpdatePassLocalPush() { }
}
