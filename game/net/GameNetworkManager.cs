namespace TeeSurge;

public class GameNetworkManager
{
    public static GameNetworkManager? sMain;
    public GameNetworkProtocol.ConnectionServer vConnectionServer = GameNetworkProtocol.ConnectionServer.Local;
}
