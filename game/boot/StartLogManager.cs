namespace TeeSurge;

/// <summary>How long each phase of the start took.</summary>
public partial class StartLogManager : MonoSingleton<StartLogManager>
{
    public enum TimeType
    {
        AppsFlyer, ScenePrepare, Maintenance, AdMob, AssetBundle, DataLoading, FacebookLogin, QuorraLogin, LocalPrice, LobbyLogin, ServerSpecData, CenterLogin,
        PlatformInfo, SpecData, TransitionScene, LobbyScene, TutorialScene, Total,
    }

    public void SetStartTime(TimeType pType) { }
    public void SetEndTime(TimeType pType) { }
}
