namespace TeeSurge;

/// <summary>Waits for a lost connection.</summary>
public sealed class UINetworkReconnect : BasePopup, IStagePanel
{
    [Optional] public Text? vTextReconnectInfo;

    public void SetText(bool pControl)
    {
        if (vTextReconnectInfo) vTextReconnectInfo.Value = Words.Of(pControl ? "BE_Reconnect_My" : "BE_Reconnect_Other");
    }

    public void BeginTurn(ViewGolfHole pHole) => Node.Active = false;
}
