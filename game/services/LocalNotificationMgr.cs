namespace TeeSurge;

/// <summary>Reminders that the platform shows while the game is closed.</summary>
public partial class LocalNotificationMgr
{
    public static LocalNotificationMgr _instance { get; } = new();
    /// <summary>The player's data arrived, so that reminders can be planned.</summary>
    public bool aIsRecvPacket { get; set; }
    public bool mQuitCalled { get; set; }
    public void _SetCancelBagMissingNoti() { }
    public void _SetCancelBagNoti() { }
}
