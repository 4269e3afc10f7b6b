namespace TeeSurge;

/// <summary>Switches between the view over the hole and the one behind the ball.</summary>
public partial class UIToggleViewButton : Component
{
    public void Init() => GameLock.GetInstance().ReleaseLock();
    public void MoveButton(bool pShow) { }
}
