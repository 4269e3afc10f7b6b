namespace TeeSurge;

/// <summary>How long each phase of the start took.</summary>
public partial class StartLogManager : MonoSingleton<StartLogManager>
{
    public enum TimeType { LobbyScene }
    public void SetStartTime(TimeType pType) { }
}
