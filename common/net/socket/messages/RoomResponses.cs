/*
 * Defines the messages the server sends about a running match: connection states, turns, played
 * events, time left, give-up, tie-break and rematch. Unlike the room requests, these differ by the
 * event name itself and have no shared "msg" text. SocketResponsePlaySummary gathers the values
 * needed to rebuild the room on entry, and SocketResponseTurnStart later renews the ball positions
 * and ground types for a turn. Play events and camera moves pass through an EventForm, as they do
 * in the requests.
 */
namespace TeeSurge;

[Event("connectstate")]
public class SocketResponsePlayerConnectState : SocketResponse
{
    [Key("who")] public int vPlayerIdx { get; set; }
    [Key("state")] public PLAYER_CONN_STATE vConnState { get; set; }
}

/// <summary>The state of the room on every entry.</summary>
[Event("playsummary")]
public class SocketResponsePlaySummary : SocketResponse
{
    [Key("utc")] public DateTime vServerUtc { get; set; }
    /// <summary>
    /// Starts as an empty object, so code that builds the message itself doesn't meet null here.
    /// </summary>
    [Key("matchinfo", Need.Must)] public MatchInfo vMatchInfo { get; set; } = new();
    [Key("roomfsmstate")] public ROOM_FSM_STATE vRoomFSMState { get; set; }
    [Key("course")] public int vCourse { get; set; }
    [Key("hole")] public int vHole { get; set; }
    [Key("weather_type")] public int vWeatherType { get; set; }
    [Key("winningshotid")] public int vWinningShotID { get; set; }
    /// <summary>Above 0 in a shoot-out.</summary>
    [Key("winningshot")] public int vShootout { get; set; }
    [Key("shot_timeout")] public int vShotTimeout { get; set; }
    [Key("opp_conn_state")] public PLAYER_CONN_STATE vOppPlayerConnectState { get; set; }
    /// <summary>
    /// The {0} in the key runs from first to last, so ballpos0 and ballpos1 map to entries 0 and 1.
    /// The list starts with two entries to match; a change to the range needs a change to the
    /// starting list.
    /// </summary>
    [Key("ballpos{0}", first: 0, last: 1)] public List<Vector3> vBallPosList { get; set; } = [default, default];
    [Key("groundtype{0}", first: 0, last: 1)] public List<int> vGroundTypeList { get; set; } = [0, 0];
    /// <summary>Shot guides that this player has used in the match.</summary>
    [Key("shotguidecount")] public int vShotGuideCount { get; set; }
    /// <summary>The turn under way when the player comes back into the match.</summary>
    [Key("matchreplay", Need.MustOrNull)] public MatchReplay? vMatchReplay { get; set; }
}

[Event("turnstart")]
public class SocketResponseTurnStart : SocketResponse
{
    [Key("utc")] public DateTime vServerUtc { get; set; }
    [Key("playeridx")] public int vPlayerIdx { get; set; }
    /// <summary>
    /// Indexed like vBallPosList and vGroundTypeList below: entry 1 of the three lists comes from
    /// shot1, ballpos1 and groundtype1.
    /// </summary>
    [Key("shot{0}", first: 0, last: 1)] public List<int> vPlayerShots { get; set; } = [0, 0];
    [Key("ballpos{0}", first: 0, last: 1)] public List<Vector3> vBallPosList { get; set; } = [default, default];
    [Key("groundtype{0}", first: 0, last: 1)] public List<int> vGroundTypeList { get; set; } = [0, 0];
    [Key("wind_dir")] public Vector3 vWindDirection { get; set; }
    /// <summary>Thousandths.</summary>
    [Key("wind_force")] public int vWindForce { get; set; }
}

[Event("playevent")]
public class SocketResponsePlayEvent : SocketResponse
{
    [Key("utc")] public DateTime vServerUtc { get; set; }
    /// <summary>None for a type that isn't known.</summary>
    public PlayEventData? vPlayEventData { get; set; }
    /// <summary>
    /// The event sits under a key of its own and is written with ToForm(true), where
    /// SocketRequestPlayEvent uses ToForm(false). Keep the two flags apart when changing either
    /// side. Callers must test vPlayEventData for null before use.
    /// </summary>
    [Key("event", Need.Must)] internal EventForm? WireEvent { get => vPlayEventData?.ToForm(true); set => vPlayEventData = PlayEventData.GetInstance(value); }
}

[Event("camera")]
public class SocketResponseCamera : SocketResponse
{
    public CamEventData? vCamEventData { get; set; }
    /// <summary>
    /// Works like the play event above: the setter stores whatever CamEventData.GetInstance makes
    /// of the form, and null data gives a null form.
    /// </summary>
    [Key("event", Need.Must)] internal EventForm? WireEvent { get => vCamEventData?.ToForm(true); set => vCamEventData = CamEventData.GetInstance(value); }
}

/// <summary>
/// Has no fields, so its arrival is the whole message.
/// </summary>
[Event("turntimeover")] public class SocketResponseTurnTimeOver : SocketResponse;

[Event("alive")]
public class SocketResponseAlive : SocketResponse
{
    /// <summary>Milliseconds left for the shot.</summary>
    [Key("shot_timeout")] public int vShotTimeout { get; set; }
    [Key("state")] public ROOM_FSM_STATE vState { get; set; }
}

[Event("giveup")]
public class SocketResponseGiveup : SocketResponse
{
    [Key("playeridx", Need.Quiet)] public int vPlayerIdx { get; set; }
}

/// <summary>A draw: one shot each decides, on the named hole.</summary>
[Event("winningshot")]
public class SocketResponseWinningShot : SocketResponse
{
    [Key("course")] public int vCourse { get; set; }
    [Key("hole")] public int vHole { get; set; }
    [Key("winningshotid")] public int vWinningShotID { get; set; }
    /// <summary>
    /// Starts empty rather than null, so it can be looped over when no results were set.
    /// </summary>
    [Key("result", Need.Quiet)] public List<SimpleUserMatchResult> vWinningShotResults { get; set; } = [];
}

/// <summary>Who wants to play again.</summary>
[Event("rematch")]
public class SocketResponseRematch : SocketResponse
{
    [Key("result", Need.Quiet)] public List<bool> mResult { get; set; } = [];
}

/// <summary>
/// Has the same four keys and types as SocketRequestRoomSync, so a change to a key or type here has
/// to be matched there.
/// </summary>
[Event("roomsync")]
public class SocketResponseRoomSync : SocketResponse
{
    [Key("req")] public bool vReq { get; set; }
    [Key("viewtype")] public int vViewType { get; set; }
    [Key("spin")] public Vector2 vBallSpin { get; set; }
    [Key("aimpoint")] public Vector3 vAimPoint { get; set; }
}
