namespace TeeSurge;

/// <summary>The clan's chat and the news about its members.</summary>
public partial class ClanChatNetwork : MonoSingleton<ClanChatNetwork>
{
    public bool aIsLoading => false;
    /// <summary>Lines that came after the last one read.</summary>
    public long aUnread => 0;

    /// <summary>The chat must be read anew, up to the line that the news name.</summary>
    public void TakeLobbyInfo(HttpPacketLobbyInfo pNews) { }

    public void OnResponseClanChat(SocketResponseClanChat pResponse) { }
    public void OnResponseClanChatState(SocketResponseClanChatState pResponse) { }
    public void OnResponseClanChange(SocketResponseClanChange pResponse) => ClanMembership.TakeNews(pResponse);
}
