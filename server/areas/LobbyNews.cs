namespace TeeSurge.Server;

/// <summary>What the lobby asks for on every entry.</summary>
public sealed class LobbyNews : Area
{
    public override void Register() => On<HttpPacketLobbyInfo>((me, packet) =>
    {
        packet.vLobbyLogin = packet.vWantLobbyLogin;
        (packet.vLobbyInfo.aLobbyNewsList, packet.vLobbyInfo.aLobbyNewsEventList) = ([], []);
        foreach (var area in World.Areas) area.Lobby(me, packet);
    });
}
