namespace TeeSurge;

/// <summary>Waits for a lost connection.</summary>
public partial class UINetworkReconnect : BasePopup
{
    public void SetText(bool pControl) { }
}
