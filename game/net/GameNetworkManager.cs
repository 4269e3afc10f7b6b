/*
 * Holds the component through which the game reaches its server: it owns the HTTP client and the
 * socket channels, and gives them their addresses. On creation it registers itself as sMain, picks
 * a configuration, builds the channels and starts HTTP. StartLogin then prepares the lobby's
 * channel and sends the login, and StartCenterSocketIO opens that channel, so it has to come
 * later. Socket responses go through OnRecvSocketResponse to the registered listeners. Regions are
 * measured one per call of SendGamePingSocketIO, with vGamePingCount as the position in the list
 * and aEndPing as the sign to stop.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace TeeSurge;

/// <summary>The root of everything that talks to the game server. Destroying its node ends all channels.</summary>
public sealed partial class GameNetworkManager : Component
{
    /// <summary>Where one kind of server is found; "{server}" stands for <see cref="ServerAddress"/>.</summary>
    public class ServerConfig
    {
        /// <summary>
        /// The default ServerAddress ends in a slash, so the patterns put none behind "{server}".
        /// </summary>
        public string vHttpUrl = "{server}api/", vSocketIOUrl = "{server}lobby/";
        /// <summary>
        /// Needs at least one entry: GetServerConfig draws an index from it and aCDNUrl reads that
        /// place.
        /// </summary>
        public string[] vCDNUrl = ["{server}cdn/"];
        /// <summary>Of the protocol.</summary>
        public int vVersion = 1;
        /// <summary>
        /// Written by GetServerConfig and kept until the next draw, so that pictures keep coming
        /// from one content server meanwhile.
        /// </summary>
        public int vCDNIndex;
    }

    const double cGameSpike = 5;

    /// <summary>
    /// Null means that the addresses have to be read from the system again.
    /// </summary>
    static string[]? sAddresses;
    /// <summary>
    /// Keeps GetAddresses from subscribing to the system's event a second time.
    /// </summary>
    static bool sListens;

    readonly List<ISocketResponseListener> mSocketResponseListeners = [];
    /// <summary>
    /// Null when vConnectionServer matches no known server; then Version is 0, aCDNUrl is empty and
    /// StartLogin refuses.
    /// </summary>
    ServerConfig? mServerConfig;
    /// <summary>
    /// Index of the region that is measured next, not of the one being measured.
    /// </summary>
    int vGamePingCount;

    public ConnectionServer vConnectionServer = ConnectionServer.Local;
    public ServerConfig vConfigLocalDev = new(), vConfigLocal = new(), vConfigDQ = new(), vConfigLive = new(), vConfigReview = new();
    [Optional] public HttpClient vHttpClient = null!;
    [Optional] public CenterSocketIOClient vCenterIOClient = null!;
    [Optional] public GameSocketIOClient vGameIOClient = null!;
    [Optional] public GamePingSocketIOClient vGamePingIOClient = null!;
    public List<GameServerPingInfo>? vGameServerPingInfos;
    public bool vOnlineMode = true, vAllowLog;

    /// <summary>Set before the first scene opens.</summary>
    public static string ServerAddress { get; set; } = "http://127.0.0.1:28711/";
    /// <summary>Ends when the server that the game brings along answers.</summary>
    public static Task? ServerStart { get; set; }
    /// <summary>Starts that server once more if it has ended.</summary>
    public static Func<Task>? StartServerAgain { get; set; }
    public static GameNetworkManager? sMain { get; private set; }
    public static GameNetworkManager? main => sMain;

    /// <summary>No region is being measured.</summary>
    public bool aEndPing { get; set; } = true;
    public int Version => mServerConfig?.vVersion ?? 0;
    /// <summary>
    /// Put together at each read, so a change of ServerAddress shows here without a new
    /// configuration.
    /// </summary>
    public string aCDNUrl => mServerConfig is { } config ? Address(config.vCDNUrl[config.vCDNIndex]) : "";

    /// <summary>
    /// Without this a manager left from before the reset could make the next one take itself for a
    /// duplicate.
    /// </summary>
    static GameNetworkManager() => Loop.Resetting += () => sMain = null;

    protected override void WhenCreated()
    {
        // A second manager leaves before it has built channels or touched sMain, so the first goes
        // on undisturbed.
        if (sMain)
        {
            Logger.LogError("[GameNetworkManager] Duplicated !!");
            Destroy(Node);
            return;
        }
        sMain = this;
        if (Node.Parent == null) Node.Keep(Node);
        mServerConfig = GetServerConfig();
        vHttpClient = Own<HttpClient>(Node);
        vCenterIOClient = Channel<CenterSocketIOClient>();
        vGameIOClient = Channel<GameSocketIOClient>();
        vGamePingIOClient = Channel<GamePingSocketIOClient>();
        GameRoom.Prepare();
        ConnectHttp();
    }

    /// <summary>
    /// Takes a component that the node already has, so that a client placed there beforehand isn't
    /// doubled.
    /// </summary>
    static T Own<T>(Node pNode) where T : Component, new() => pNode.Get<T>() is { } own ? own : pNode.Add<T>();

    /// <summary>
    /// Gives each channel a child node named after its type; as a child it goes when this node is
    /// destroyed.
    /// </summary>
    T Channel<T>() where T : Component, new()
    {
        Node node = new(typeof(T).Name) { Parent = Node };
        return node.Add<T>();
    }

    protected override void WhenDestroyed()
    {
        // A destroyed duplicate comes through here too and must not clear the reference to the
        // manager that stays.
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    /// <summary>The server had to take another port than the one that was told before.</summary>
    public static void FollowServer(Uri pAddress)
    {
        ServerAddress = pAddress.ToString();
        // The address counts at once, but the client is changed later on the loop, when the
        // manager may be gone; hence the check inside. Only HTTP is told here: the lobby's channel
        // gets its address in StartLogin.
        Loop.Post(() =>
        {
            if (sMain) sMain.vHttpClient.Init(sMain, Address(sMain.mServerConfig?.vHttpUrl ?? ""));
        });
    }

    static string Address(string pPattern) => pPattern.Replace("{server}", ServerAddress);

    /// <summary>Draws one of the content servers anew.</summary>
    public ServerConfig? GetServerConfig()
    {
        var config = vConnectionServer switch
        {
            ConnectionServer.LocalDev => vConfigLocalDev,
            ConnectionServer.Local => vConfigLocal,
            ConnectionServer.DQ => vConfigDQ,
            ConnectionServer.Live => vConfigLive,
            ConnectionServer.Review => vConfigReview,
            _ => null,
        };
        // The upper end is excluded: with three addresses the index is 0, 1 or 2. It is stored in
        // the configuration object itself.
        if (config != null) config.vCDNIndex = Random.Shared.Next(config.vCDNUrl.Length);
        return config;
    }

    /// <summary>
    /// HTTP stops before the configuration changes and starts with the new address. The socket
    /// channels keep theirs until their next Init.
    /// </summary>
    public void ChangeConnectionServer(ConnectionServer pServer)
    {
        vConnectionServer = pServer;
        StopHttpNetwork();
        mServerConfig = GetServerConfig();
        ConnectHttp();
    }

    /// <summary>
    /// Init comes first, because the client needs its address before it starts. Without a
    /// configuration the address is empty.
    /// </summary>
    void ConnectHttp()
    {
        vHttpClient.Init(this, Address(mServerConfig?.vHttpUrl ?? ""));
        StartHttpNetwork();
    }

    public void StartHttpNetwork() => vHttpClient.StartNetwork();
    public void StopHttpNetwork() => vHttpClient.StopNetwork();

    /// <summary>Logs in over HTTP; <see cref="StartCenterSocketIO"/> then connects the lobby's channel.</summary>
    public void StartLogin(ISocketResponseListener? pListener, Action<HttpPacketLobbyLogin>? pLobbyLoginDelegate)
    {
        // Returns without calling the delegate, so a caller that waits for it hears nothing.
        if (mServerConfig == null)
        {
            Logger.LogError("[GameNetworkManager] Cannot Load ServerConfig");
            return;
        }
        StartLogManager.instance.SetStartTime(StartLogManager.TimeType.LobbyLogin);
        vCenterIOClient.Init(this, Address(mServerConfig.vSocketIOUrl));
        // Listeners from an earlier login are dropped; whoever still wants responses has to
        // register again after this.
        mSocketResponseListeners.Clear();
        AddSocketResponseListener(pListener);
        Logger.LogWithRealTime("___ GameUserData.main.LoadLoginId...");
        // The login id is there only once this calls back, so the request is sent from inside the
        // callback.
        GameUserData.main.LoadLoginId(() =>
        {
            Logger.LogWithRealTime("___ GameUserData.main.LoadLoginId recv");
            Logger.LogWithRealTime("___ RequestLobbyLogin...");
            vHttpClient.RequestLobbyLogin(GameUserData.main.aLoginId, pLobbyLoginDelegate);
        });
    }

    public void StartCenterSocketIO()
    {
        StartLogManager.instance.SetStartTime(StartLogManager.TimeType.CenterLogin);
        vCenterIOClient.StartNetwork();
    }

    public void StartGameSocketIO(string pUrl)
    {
        // The match goes on in another window. This one would take its connection away, again and again.
        if (aIsReplaced) return;
        vGameIOClient.Init(this, pUrl);
        vGameIOClient.StartNetwork();
    }

    /// <summary>
    /// An empty or missing list ends at once: the first call below finds 0 &gt;= 0 and sets
    /// aEndPing again.
    /// </summary>
    public void StartGamePingSocketIO(List<GameServerPingInfo>? pServers)
    {
        (vGameServerPingInfos, vGamePingCount, aEndPing) = (pServers, 0, false);
        SendGamePingSocketIO();
    }

    /// <summary>Measures the next region.</summary>
    public void SendGamePingSocketIO()
    {
        // With two regions the first two calls measure indexes 0 and 1; the third finds 2 >= 2 and
        // ends the round.
        if (aEndPing || vGamePingCount >= (vGameServerPingInfos?.Count ?? 0))
        {
            aEndPing = true;
            return;
        }
        var server = vGameServerPingInfos![vGamePingCount++];
        vGamePingIOClient.Init(this, server.aUrl ?? "");
        vGamePingIOClient.Measure(server.aRegion ?? "");
    }

    public void SetEndPing(bool pEndPing) => aEndPing = pEndPing;

    /// <param name="pReconnect">Only drops the connection, in order to connect anew.</param>
    public void StopCenterSocketIO(bool pReconnect) => vCenterIOClient.StopNetwork(pReconnect);
    public void StopGameSocketIO(bool pReconnect) => vGameIOClient.StopNetwork(pReconnect);

    public void StopGamePingSocketIO(bool pReconnect)
    {
        // Set as well as stopping the channel, so that a later SendGamePingSocketIO doesn't go on
        // to the next region.
        aEndPing = true;
        vGamePingIOClient.StopNetwork(pReconnect);
    }

    public bool IsGameSpike() => vGameIOClient.IsPingSpike(cGameSpike);

    public void AddSocketResponseListener(ISocketResponseListener? pListener)
    {
        // Null is ignored, and a listener added twice still hears each response once.
        if (pListener != null && !mSocketResponseListeners.Contains(pListener)) mSocketResponseListeners.Add(pListener);
    }

    public void RemoveISocketResponseListener(ISocketResponseListener? pListener)
    {
        if (pListener != null) mSocketResponseListeners.Remove(pListener);
    }

    /// <summary>Listeners may come and go meanwhile; that counts from the next event on.</summary>
    public void OnRecvSocketResponse(SocketResponse pResponse)
    {
        // An engine object converts to false once it is destroyed, so its entry is dropped here.
        // Other listeners stay until they are removed.
        mSocketResponseListeners.RemoveAll(listener => listener is EngineObject gone && !gone);
        // Goes over a copy, since a listener that adds or removes one would otherwise break the
        // loop.
        foreach (var listener in mSocketResponseListeners.ToArray()) listener.OnRecvSocketResponse(pResponse);
    }

    public static string Base64Encoding(string pText) => PictureUrl.Base64Encoding(pText);
    public static string Base64Decoding(string pText) => PictureUrl.Base64Decoding(pText);

    /// <summary>This device's addresses, read again only after the system reported a change.</summary>
    internal static string[] GetAddresses()
    {
        if (!sListens) NetworkChange.NetworkAddressChanged += (_, _) => sAddresses = null;
        sListens = true;
        // Sorted as text, so the order doesn't depend on how the system lists its cards.
        // GetIPAddress takes the last: an address that starts with 9 comes after one that starts
        // with 10.
        return sAddresses ??= [..
            NetworkInterface.GetAllNetworkInterfaces()
                .Where(card => card.OperationalStatus == OperationalStatus.Up && card.NetworkInterfaceType != NetworkInterfaceType.Loopback)
                .SelectMany(card => card.GetIPProperties().UnicastAddresses).Select(address => address.Address.ToString()).Order(StringComparer.Ordinal)];
    }

    /// <summary>
    /// Anything but IPv4 is taken as IPv6.
    /// </summary>
    public static List<string> GetAllIPAddress(ADDRESSFAM pAddressFam) =>
        [.. GetAddresses().Where(address => IPAddress.Parse(address).AddressFamily == (pAddressFam == ADDRESSFAM.IPv4 ? AddressFamily.InterNetwork : AddressFamily.InterNetworkV6))];

    /// <summary>
    /// Gives an empty text when the device has no address of that family.
    /// </summary>
    public static string GetIPAddress(ADDRESSFAM pAddressFam) => GetAllIPAddress(pAddressFam).LastOrDefault("");

    public static void LogText(object pMessage)
    {
        if (sMain && sMain.vAllowLog) Log.Info($"<color=#BEEA74FF>{pMessage}</color>");
    }
}
