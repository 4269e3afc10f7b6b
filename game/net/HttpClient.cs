namespace TeeSurge;

/// <summary>The game server's requests, one operation for each route.</summary>
public partial class HttpClient
{
    public void RemoveNetworkLoad() { }
    public void RequestAsyncLobbyInfo(int pIsLobbyLogin, bool pIsPrevChamps, LocalizingLanguage pLanguage, Action? pCallback = null) { }
}
