namespace TeeSurge;

/// <summary>Says that the other golfer plays.</summary>
public partial class UITurnMessage : Component
{
    public void ChangeView(ToggleViewMsg.EViewType pViewType, bool pView) { }
    public void ForceClear() { }
    public void OnClickScreen() { }
}
