/*
 * Answers the lobby request by setting its own news fields and then handing the packet to the
 * Lobby method of each area, which adds that area's part.
 */
namespace TeeSurge.Server;

/// <summary>What the lobby asks for on every entry.</summary>
public sealed class LobbyNews : Area
{
    const int Korean = (int)LocalizingLanguage.Korean;

    public override void Register() => On<HttpPacketLobbyInfo>((me, packet) =>
    {
        packet.vLobbyLogin = packet.vWantLobbyLogin;
        (packet.vLobbyInfo.aLobbyNewsList, packet.vLobbyInfo.aLobbyNewsEventList) = ([], World.Settings.Everything ? [Open(packet.vLanguage)] : []);
        foreach (var area in World.Areas) area.Lobby(me, packet);
    });

    /// <summary>
    /// The dates move with Now, so the event is one day into its run whenever it is asked for. A
    /// language other than Korean gets the English text.
    /// </summary>
    LobbyNewsEvent Open(int language) => new()
    {
        aId = 1, aTitle = language == Korean ? "오픈 대회 시작" : "The Open has begun", aLobbyNotice = 1, aNewsNotice = 1, aStartDate = Now.AddDays(-1), aEndDate = Now.AddDays(1),
        aEventDesc = new() { aId = 1, aLanguage = language, aImageLobby = "news_open", aText = language == Korean ? "세 라운드, 트로피는 하나. 첫 홀이 기다려요!" : "Three rounds and one trophy. Your first hole waits!" },
    };
}
