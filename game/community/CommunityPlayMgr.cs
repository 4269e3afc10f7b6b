namespace TeeSurge;

/// <summary>Replays of other players.</summary>
public partial class CommunityPlayMgr : MonoSingleton<CommunityPlayMgr>
{
    public E_PLAY_TYPE vLastPlayType;

    /// <summary>Recommended plays, and the message for the lobby.</summary>
    public void TakeLobbyInfo(HttpPacketLobbyInfo pNews) { }

    public bool CanGoNext() => false;
}
