/*
 * Describes requests to the server as plain data, without any logic. The Event attribute names the
 * event, and each Key gives a member its name on the wire. A caller fills an object and passes it
 * to the channel's Request, which sets aGSN; GameSocketNetwork then reads the members through
 * Wire.Members into one frame. Many answers come back under the same event name, but as response
 * classes with keys of their own.
 */
namespace TeeSurge;

[Event("login")]
public class SocketRequestLogin : SocketRequest
{
    [Key("id")] public string vId { get; set; } = "";
    [Key("secret", Need.Quiet)] public string vSecret { get; set; } = "";
    [Key("region")] public string vRegion { get; set; } = "";
    /// <summary>Minutes from UTC.</summary>
    [Key("timezone")] public int vTimeZone { get; set; }
    [Key("nation")] public string vNation { get; set; } = "";
    [Key("os")] public string vOs { get; set; } = "";
    [Key("advertising_id")] public string vAdvertisingId { get; set; } = "";
}

/// <summary>After every connect of an account that has logged in before.</summary>
[Event("refreshlogin")]
public class SocketRequestRefreshLogin : SocketRequest
{
    /// <summary>
    /// The channel's Request fills aGSN but not this one; the caller has to set it, or it stays 0.
    /// </summary>
    [Key("gsn", Need.Quiet, As.Text)] public long vGSN { get; set; }
    /// <summary>Of the last login. Account numbers are no secret.</summary>
    [Key("token", Need.Quiet)] public string vToken { get; set; } = "";
    [Key("region")] public string vRegion { get; set; } = "";
    [Key("version")] public int vVersion { get; set; }
    [Key("advertising_id")] public string vAdvertisingId { get; set; } = "";
}

[Event("enterchannel")]
public class SocketRequestEnterChannel : SocketRequest
{
    /// <summary>
    /// Has no Event, so it isn't sent by itself but as an entry of vPings.
    /// </summary>
    public class Ping
    {
        [Key("region")] public string vRegion { get; set; } = "";
        [Key("url")] public string vUrl { get; set; } = "";
        [Key("ping_ms")] public int vPingMs { get; set; }
    }

    [Key("game_ping_info", Need.Quiet)] public List<Ping> vPings { get; set; } = [];
    [Key("gamemode")] public GAMEMODE vGameMode { get; set; }
    [Key("channel")] public int vChannel { get; set; }
    [Key("bag_id")] public int vBagId { get; set; }
    [Key("golfballcode")] public int vGolfBallCode { get; set; }
}

/// <summary>
/// vRematch stays null unless the caller sets it, which keeps "not said" apart from false.
/// </summary>
[Event("quitchannel")]
public class SocketRequestQuitChannel : SocketRequest
{
    /// <summary>He has asked for a rematch and goes to the lobby after all. If it is made already, it is called off.</summary>
    [Key("rematch", Need.Quiet)] public bool? vRematch { get; set; }
}

/// <summary>
/// Has no members of its own; the answer of the same name brings the url, the match id and the
/// secret.
/// </summary>
[Event("gamesvrconnect")] public class SocketRequestGameSvrConnect : SocketRequest;
[Event("aliveack")] public class SocketRequestAliveAck : SocketRequest;

[Event("chatmessage")]
public class SocketRequestChatMessage : SocketRequest
{
    [Key("message")] public string vMessage { get; set; } = "";
}

/// <summary>
/// The answer's keys differ: the text is "message" here but "msg" there, and "icon" has no
/// counterpart.
/// </summary>
[Event("clanchat")]
public class SocketRequestClanChat : SocketRequest
{
    [Key("clan_id")] public long vClanId { get; set; }
    [Key("message")] public string vMessage { get; set; } = "";
    [Key("icon")] public int vIcon { get; set; }
}

[Event("clanchatstate")]
public class SocketRequestClanChatState : SocketRequest
{
    [Key("clan_id")] public long vClanId { get; set; }
    [Key("chat_state")] public int vChatState { get; set; }
}

[Event("testerreward")]
public class SocketRequestTesterReward : SocketRequest
{
    [Key("reward_type")] public REWARD_TYPE vRewardType { get; set; }
}

[Event("serverping")]
public class SocketRequestServerPing : SocketRequest
{
    [Key("servertime")] public string vServerTime { get; set; } = "";
}

[Event("matchresultcache")]
public class SocketRequestMatchResultCache : SocketRequest
{
    [Key("matchid")] public string vMatchId { get; set; } = "";
}

[Event("downloadlog")]
public class SocketRequestDownloadLog : SocketRequest
{
    /// <summary>
    /// The entries are raw JSON objects, so no type here checks their keys.
    /// </summary>
    [Key("log", Need.Quiet)] public List<JsonObj> vLog { get; set; } = [];
}

[Event("socialachv")]
public class SocketRequestSocialAchv : SocketRequest
{
    [Key("achvlist", Need.Quiet)] public List<JsonObj> vAchvList { get; set; } = [];
}

/// <summary>The ping channel's only message; it comes back unchanged.</summary>
[Event("ping")]
public class SocketRequestPing : SocketRequest
{
    /// <summary>
    /// The key has to stay the same as in SocketResponsePing, or the value sent isn't found in what
    /// comes back.
    /// </summary>
    [Key("SendDateTime")] public string vSendDateTime { get; set; } = "";
}
