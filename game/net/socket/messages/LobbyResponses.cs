namespace TeeSurge;

/// <summary>The connection is there. The session id goes with every request over HTTP.</summary>
[Event("open")]
public class SocketResponseOpen : SocketResponse
{
    [Key("sid")] public string? vSessionId { get; set; }
}

[Event("close")] public class SocketResponseClose : SocketResponse;
[Event("error")] public class SocketResponseError : SocketResponse;

[Event("errmsg")]
public class SocketResponseErrMsg : SocketResponse
{
    [Key("errcode")] public ERRCODE vErrCode { get; set; }
}

[Event("kick")]
public class SocketResponseKick : SocketResponse
{
    [Key("errcode", Need.Quiet)] public ERRCODE errcode { get; set; }
}

[Event("login")]
public class SocketResponseLogin : SocketResponse
{
    [Key("", how: As.Same)] public LoginServerData vLoginServerData { get; set; } = new();
    [Key("token", Need.Quiet)] public string? vToken { get; set; }
}

[Event("refreshlogin")]
public class SocketResponseRefreshLogin : SocketResponse
{
    /// <summary>The server doesn't know the session any more.</summary>
    [Key("restart")] public bool vIsRestartLogin { get; set; }
    /// <summary>Milliseconds since 1970.</summary>
    [Key("servertime", Need.Must)] public string? vServerTime { get; set; }
}

[Event("enterchannel")]
public class SocketResponseEnterChannel : SocketResponse
{
    [Key("result")] public bool vResult { get; set; }
}

[Event("quitchannel")]
public class SocketResponseQuitChannel : SocketResponse
{
    /// <summary>False once an opponent was found: the match then goes on.</summary>
    [Key("result")] public bool vResult { get; set; }
    /// <summary>What the golfer has after a rematch was called off.</summary>
    [Key("coins", Need.Quiet)] public UserInfo.Coins? vCoins { get; set; }
}

[Event("prematchinfo")]
public class SocketResponsePreMatchInfo : SocketResponse
{
    [Key("", how: As.Same)] public PreMatchInfo vPreMatchInfo { get; set; } = new();
}

[Event("gamesvrconnect")]
public class SocketResponseGameSvrConnect : SocketResponse
{
    [Key("url")] public string? vUrl { get; set; }
    [Key("matchid")] public string? vMatchId { get; set; }
    /// <summary>Proves at the room's door who comes.</summary>
    [Key("secret", Need.Quiet)] public string? vSecret { get; set; }
}

[Event("aliveack")] public class SocketResponseAliveAck : SocketResponse;
[Event("gmkick")] public class SocketResponseGMKick : SocketResponse;

[Event("chatmessage")]
public class SocketResponseChatMessage : SocketResponse
{
    [Key("message")] public string? vMessage { get; set; }
}

[Event("clanchat")]
public class SocketResponseClanChat : SocketResponse
{
    [Key("idx")] public long vIDX { get; set; }
    [Key("gsn")] public long vGSN { get; set; }
    [Key("nickname")] public string? vNickName { get; set; }
    [Key("auth")] public int vAuth { get; set; }
    /// <summary>0 is a text, 1 to 99 a notice, 100 and more an emoticon.</summary>
    [Key("type")] public int vType { get; set; }
    [Key("msg")] public string? vMessage { get; set; }
    [Key("date")] public DateTime vDate { get; set; }
}

[Event("clanchatstate")]
public class SocketResponseClanChatState : SocketResponse
{
    [Key("chat_state")] public int vChatState { get; set; }
}

[Event("clanchange")]
public class SocketResponseClanChange : SocketResponse
{
    [Key("clan_id")] public long vClanId { get; set; }
    [Key("gsn")] public long vGSN { get; set; }
    /// <summary>Whom the change is about.</summary>
    [Key("gsn_target")] public long vGSNTarget { get; set; }
    [Key("change_reason")] public CLAN_CHANGE_REASON vChangeReason { get; set; }
}

[Event("testerreward")]
public class SocketResponseTesterReward : SocketResponse
{
    [Key("final", Need.Must)] public FinalAfterReward vFinalAfterReward { get; set; } = new();
}

/// <summary>A line over the screen, by language.</summary>
[Event("inlinenotice")]
public class SocketResponseInlineNotice : SocketResponse
{
    [Key("notice", Need.Must)] public Dictionary<string, string?> vNoticeDic { get; set; } = [];
}

[Event("ping")]
public class SocketResponsePing : SocketResponse
{
    [Key("SendDateTime")] public string? vSendDateTime { get; set; }
    /// <summary>Milliseconds there and back.</summary>
    public int vPing { get; set; }
}

/// <summary>The player's group in the qualifying round of a championship.</summary>
[Event("qualifygroup")]
public class SocketResponseQualifyGroup : SocketResponse
{
    [Key("groups", Need.Must)] public ChampsScoreDic aChampsScores { get; set; } = new();
    [Key("champsid")] public string? aChampsId { get; set; }
    [Key("myChamps", Need.Quiet)] public List<ChampsScore>? vMyChamps { get; set; }
    [Key("coins", Need.Must)] public UserInfo.Coins aCoins { get; set; } = new();
    public Dictionary<string, CHAMPS_RESULT>? aChampsMyScores => ChampsScore.ToResults(vMyChamps);
}
