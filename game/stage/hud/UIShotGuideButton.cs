namespace TeeSurge;

/// <summary>Spends a ticket for the line that the wind will bend.</summary>
public partial class UIShotGuideButton : Component
{
    public bool aIsUseTIcket { get; protected set; }

    public void Init() { }
    public void CheckUpdateButton(E_PLAY_MODE pPlayMode, bool pPuttingShot) { }
    public void SetActiveObj(bool pActive) { }
    public void SetActiveShotGuideButton(bool pActive) { }
    public void SetInterUseTicketThisTurn(bool pUseTicket) => aIsUseTIcket = pUseTicket;
    public void SetInteruptShotGuideTotalCount(int pUseCount) { }
    public void SetUseTicket() => aIsUseTIcket = true;
    public void OnRecvMsg(IGolfMessage pMessage) => pMessage.DoneMessage();
}
