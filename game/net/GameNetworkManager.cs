namespace TeeSurge;

/// <summary>The root of everything that talks to the game server. Destroying its node ends all channels.</summary>
public partial class GameNetworkManager : Component
{
    public static GameNetworkManager? sMain;

    static GameNetworkManager() => Loop.Resetting += () => sMain = null;

    public GameNetworkProtocol.ConnectionServer vConnectionServer = GameNetworkProtocol.ConnectionServer.Local;
    public HttpClient vHttpClient = new();

    public void StopGameSocketIO(bool pIsReconnect) { }
}
