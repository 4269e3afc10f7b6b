namespace TeeSurge;

/// <summary>Tells an advertiser which of his players came.</summary>
public partial class AppsFlyerManager : MonoSingleton<AppsFlyerManager>
{
    public void SendEvent(string pName) { }
    public void SendLoginEvent() { }
}
