using System.Text;

namespace TeeSurge;

/// <summary>The root of everything that talks to the game server. Destroying its node ends all channels.</summary>
public partial class GameNetworkManager : Component
{
    public static GameNetworkManager? sMain;

    static GameNetworkManager() => Loop.Resetting += () => sMain = null;

    public GameNetworkProtocol.ConnectionServer vConnectionServer = GameNetworkProtocol.ConnectionServer.Local;
    public HttpClient vHttpClient = new();

    public void StopGameSocketIO(bool pIsReconnect) { }

    public static string Base64Encoding(string pText) => Convert.ToBase64String(Encoding.UTF8.GetBytes(pText));

    /// <summary>Text that doesn't decode becomes empty.</summary>
    public static string Base64Decoding(string pText)
    {
        Span<byte> bytes = new byte[pText.Length];
        return Convert.TryFromBase64String(pText, bytes, out var count) ? Encoding.UTF8.GetString(bytes[..count]) : "";
    }
}
