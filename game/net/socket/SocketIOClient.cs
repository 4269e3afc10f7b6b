/*
 * Turns the named events of one socket channel into typed responses and sends the channel's
 * requests. Init comes first: it creates the GameSocketNetwork and fills the table of bindings, to
 * which a subclass adds its own in BindSocketResponse. The network then hands its events to
 * OnEvent, which looks up the name, fills a fresh response, calls the bound handler and passes the
 * response to the network manager. Beside this, the class starts and stops the alive routine and
 * remembers since when a spike has lasted.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Hears every event of every channel.</summary>
public interface ISocketResponseListener
{
    void OnRecvSocketResponse(SocketResponse pResponse);
}

/// <summary>The base of the channels to the game server.</summary>
public abstract class SocketIOClient : Component
{
    public enum EType { None, Center, Game, GamePing }

    readonly record struct Binding(Func<SocketResponse> Create, Action<SocketResponse>? Handler);

    readonly Dictionary<string, Binding> mBindings = [];
    Routine? mAliveRoutine;
    bool mSpike;
    double mSpikeBegan;

    private protected GameNetworkManager mNetworkManager = null!;
    private protected GameSocketNetwork mSocketNetwork = null!;
    private protected bool mAliveReceived;
    private protected DateTime mLastAliveDate = TimeUtil.ServerUtcNow;

    public abstract EType eType { get; }
    public bool IsConnected => mSocketNetwork && mSocketNetwork.IsConnected;
    public int GetSendQueueCount() => mSocketNetwork ? mSocketNetwork.GetSendQueueCount() : 0;

    /// <summary>May be called again with another address.</summary>
    public void Init(GameNetworkManager pNetworkManager, string pUrl)
    {
        mNetworkManager = pNetworkManager;
        if (!mSocketNetwork) mSocketNetwork = Node.Add<GameSocketNetwork>();
        // Bound just once, since Dictionary.Add throws on a name that is there already; a second
        // Init only renews the manager, the address and the callback.
        if (mBindings.Count == 0)
        {
            Bind<SocketResponseError>();
            Bind<SocketResponseErrMsg>(response => mNetworkManager.OnRecvErrorCode(response.vErrCode));
            Bind<SocketResponseClose>();
            BindSocketResponse();
        }
        mSocketNetwork.Init(pUrl, OnEvent);
    }

    private protected abstract void BindSocketResponse();

    private protected void Bind<T>(Action<T>? pHandler = null) where T : SocketResponse, new() =>
        mBindings.Add(EventAttribute.Of(typeof(T)).Name, new(() => new T(), pHandler == null ? null : response => pHandler((T)response)));

    public void StartNetwork()
    {
        if (mSocketNetwork) mSocketNetwork.StartNetwork();
    }

    public virtual void StopNetwork(bool pReconnect)
    {
        if (mSocketNetwork) mSocketNetwork.StopNetwork(pReconnect);
    }

    /// <summary>Says false when there is no connection.</summary>
    private protected bool Request(SocketRequest pRequest)
    {
        // Set just before sending, so the request carries the account number of that moment.
        pRequest.aGSN = GameUserData.main.aGSN;
        return mSocketNetwork && mSocketNetwork.Request(pRequest);
    }

    void OnEvent(string pName, object? pData)
    {
        if (!mBindings.TryGetValue(pName, out var binding))
        {
            Logger.LogError("[SocketIO] ExecuteEventHandler, Not Found Handler : " + pName);
            return;
        }
        try
        {
            var response = binding.Create();
            response.eSocketIOClientType = eType;
            // Without data, as with "error" and "close", the response keeps its initial values.
            if (pData != null) Stock.Read(pData as JsonObj, () => Wire.Fill(response, pData as JsonObj));
            binding.Handler?.Invoke(response);
            // Reached only if the handler didn't throw.
            mNetworkManager.OnRecvSocketResponse(response);
        }
        catch (Exception e)
        {
            // One bad event must not cost the ones behind it.
            Logger.LogError(e is FormatException ? $"[SocketIO] \"{pName}\" doesn't read: {e.Message}" : $"[SocketIO] The handler of \"{pName}\" failed: {e}");
        }
    }

    public void StartAliveCoroutine()
    {
        // Stops the earlier routine first, so that calling this twice doesn't leave two of them
        // running.
        if (mAliveRoutine != null) Stop(mAliveRoutine);
        mAliveRoutine = Run(SendAlive());
    }

    public void StopAliveCoroutine()
    {
        if (mAliveRoutine != null) Stop(mAliveRoutine);
        mAliveRoutine = null;
        mSpike = false;
    }

    private protected virtual IEnumerator SendAlive() { yield return null; }

    private protected void ReceiveAlivePacket() => (mAliveReceived, mLastAliveDate) = (true, TimeUtil.ServerUtcNow);

    /// <summary>
    /// Until the first alive packet this counts from the creation of the channel.
    /// </summary>
    private protected double SilentFor => (TimeUtil.ServerUtcNow - mLastAliveDate).TotalSeconds;

    private protected void SetSpike(bool pSpike)
    {
        // Only the change from false to true sets the beginning. With true at second 10 and again
        // at 12, IsPingSpike(3) turns true after 13, not after 15.
        if (pSpike && !mSpike) mSpikeBegan = Clock.RealNow;
        mSpike = pSpike;
    }

    /// <summary>The server hasn't answered for a moment.</summary>
    public bool aIsSpike => mSpike;

    /// <summary>The server has been silent for longer than that, or the device moved to another network.</summary>
    public bool IsPingSpike(double pMaxElasped) => mSpike && Clock.RealNow - mSpikeBegan > pMaxElasped || mSocketNetwork && mSocketNetwork.IsChangeInternetReachability();
}
