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
    public void _RefreshRemindNoti() { }
    public void _SetTrainingNoti() { }
    public void _SetChampsNoti() { }
    public void _SetLongDriverFreeShotAvailNoti() { }
    public void UpdatePassLocalPush() { }
}
