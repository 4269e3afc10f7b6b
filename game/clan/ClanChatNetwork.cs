namespace TeeSurge;

/// <summary>The clan's chat and the news about its members.</summary>
public partial class ClanChatNetwork : MonoSingleton<ClanChatNetwork>
{
    public void OnResponseClanChat(SocketResponseClanChat pResponse) { }
    public void OnResponseClanChatState(SocketResponseClanChatState pResponse) { }
    public void OnResponseClanChange(SocketResponseClanChange pResponse) { }
}
