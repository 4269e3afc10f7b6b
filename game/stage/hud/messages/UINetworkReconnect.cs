namespace TeeSurge;

/// <summary>Waits for a lost connection.</summary>
public sealed class UINetworkReconnect : BasePopup, IStagePanel
{
    [Optional] public Text? vTextReconnectInfo;

    public void SetText(bool pControl)
    {
        // The server answers no stroke that it can't store.
        if (vTextReconnectInfo) vTextReconnectInfo.Value = Words.Of(!pControl ? "BE_Reconnect_Other" : PackCache.IsDiskFull() ? "Loading_Disk_Full" : "BE_Reconnect_My");
    }

    /// <summary>A turn may begin while the other golfer is still away.</summary>
    public void BeginTurn(ViewGolfHole pHole)
    {
        if (!pHole.aPending) Node.Active = false;
    }
}
