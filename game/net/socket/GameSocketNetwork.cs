namespace TeeSurge;

/// <summary>Keeps one channel connected: connects, connects again a second after the connection was lost, and hands events to the channel.</summary>
public sealed class GameSocketNetwork : Component
{
    /// <summary>Seconds.</summary>
    const double cConnectEvery = 1;

    SocketConnection? mConnection;
    Action<string, object?> mOnEvent = (_, _) => { };
    string mServerUrl = "";
    string[] mIPAddress = [];
    int mPacketId;
    bool mRunning, mReported, mChanged;
    double mNextTry, mNextCheck;

    public bool IsConnected => mConnection?.State == SocketConnectState.Connected;
    /// <summary>When the last event came.</summary>
    public DateTime LastRecvPacketDateTime { get; private set; } = DateTime.UtcNow;
    public int GetSendQueueCount() => mConnection?.Waiting ?? 0;
    public void ClearSendQueue() => mConnection?.ClearSendQueue();

    /// <summary>A connection to another address ends.</summary>
    public void Init(string pServerUrl, Action<string, object?> pOnEvent)
    {
        if (mConnection != null && mServerUrl != pServerUrl) StopNetwork(true);
        (mServerUrl, mOnEvent, mNextTry) = (pServerUrl, pOnEvent, 0);
    }

    public void StartNetwork()
    {
        if (mRunning) return;
        Logger.LogWithRealTime("___ CheckNetworkState...");
        (mRunning, mNextTry) = (true, 0);
    }

    /// <param name="pReconnect">Only drops the connection, in order to connect anew.</param>
    public void StopNetwork(bool pReconnect)
    {
        mRunning &= pReconnect;
        mConnection?.Close();
        mConnection = null;
        mNextTry = Clock.RealNow + cConnectEvery;
    }

    /// <summary>Says false when there is no connection: the request is dropped then.</summary>
    public bool Request(SocketRequest pRequest)
    {
        if (!IsConnected) return false;
        var id = ++mPacketId;
        mConnection!.Send(SocketFrame.Event(pRequest.vEventName, Wire.Members(pRequest), id), id);
        return true;
    }

    protected override void WhenDestroyed() => StopNetwork(false);

    protected override void EachFrame()
    {
        // A handler may close the connection.
        while (mConnection is { } connection && connection.TryTake(out var arrival)) Take(arrival);
        if (!mRunning) return;
        if (mConnection is not { State: not SocketConnectState.Disconnected })
        {
            if (Clock.RealNow < mNextTry) return;
            (mConnection, mReported) = (new(mServerUrl), false);
            return;
        }
        if (!mReported && IsConnected) Connected();
    }

    void Connected()
    {
        mReported = true;
        mIPAddress = GameNetworkManager.GetAddresses();
        mChanged = false;
        Logger.LogWithRealTime("___ ConnectSocket success");
        foreach (var (name, family) in (ReadOnlySpan<(string, ADDRESSFAM)>)[("IPv4", ADDRESSFAM.IPv4), ("IPv6", ADDRESSFAM.IPv6)])
            Logger.Log($"IPAddre {name} Base64 : {Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(GameNetworkManager.GetIPAddress(family)))}");
    }

    void Take(SocketConnection.Arrival pArrival)
    {
        if (pArrival.Error != null)
        {
            Logger.LogError(pArrival.Error);
            mOnEvent("error", null);
            return;
        }
        if (pArrival.Frame.What == SocketFrame.Kind.Close) mNextTry = Clock.RealNow + cConnectEvery;
        else LastRecvPacketDateTime = DateTime.UtcNow;
        mOnEvent(pArrival.Frame.Name, pArrival.Frame.Data);
    }

    /// <summary>Whether the device has other addresses than at the last connect. A server on this machine doesn't care.</summary>
    public bool IsChangeInternetReachability()
    {
        if (mChanged || mIPAddress.Length == 0 || Clock.RealNow < mNextCheck) return mChanged;
        mNextCheck = Clock.RealNow + 1;
        return mChanged = !(Uri.TryCreate(mServerUrl, UriKind.Absolute, out var url) && url.IsLoopback) && !mIPAddress.SequenceEqual(GameNetworkManager.GetAddresses());
    }
}
