namespace TeeSurge;

/// <summary>Reminders that the platform shows while the game is closed.</summary>
public partial class LocalNotificationMgr
{
    public static LocalNotificationMgr _instance { get; } = new();
    public bool mQuitCalled { get; set; }
    public void _SetCancelBagMissingNoti() { }
    public void _SetCancelBagNoti() { }
}
