namespace TeeSurge;

/// <summary>Asks for another ball when the last one is used up.</summary>
public partial class UIChangeBall : Component
{
    public void Init() => GameLock.GetInstance().ReleaseLock();
}
