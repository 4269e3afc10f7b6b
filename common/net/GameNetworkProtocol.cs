namespace TeeSurge;

/// <summary>What the client and the game server share: enumerations and records.</summary>
public static partial class GameNetworkProtocol
{
    public enum ConnectionServer { LocalDev, Local, DQ, Live, Review }

    public enum ADDRESSFAM { IPv4, IPv6 }

    public enum ROOM_FSM_STATE { NONE, READY, SHOT, SHOT_PLAY, SHOT_END, SHOOTOUT_READY, RESULT, REMATCH, END }

    public enum PLAYER_CONN_STATE { DISCONNECTED, TRY, CONNECTED }

    public enum CHAMPS_RESULT { NONE = -1, NOT_COMPLETE, FAIL, PASS }

    /// <summary>One region of game servers and how fast it answers.</summary>
    public class GameServerPingInfo
    {
        const int cUnknown = 5000;

        [Key("region")] public string? aRegion { get; set; }
        [Key("url")] public string? aUrl { get; set; }
        public int aPingMs { get; set; } = cUnknown;
    }
}
