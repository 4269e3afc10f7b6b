/*
 * Defines the messages a client sends about a match room. The subclasses share one event name and
 * are told apart by the RoomMsg text in their Event attribute, which the base class writes under
 * "msg". Several add nothing to the base class's fields, as their type alone is the message. The
 * play event and camera messages hold a typed object that is converted to an EventForm for writing
 * and rebuilt from one on reading.
 */
namespace TeeSurge;

/// <summary>A message to the game room.</summary>
public abstract class SocketRequestRoomMsg : SocketRequest
{
    public const string cEvent = "roommsg";

    [Key("matchid")] public string? vMatchId { get; set; }
    /// <summary>
    /// Looked up from the runtime type, so SocketRequestRoomEnter yields "enter". The empty setter
    /// makes reading a message leave it alone, since the type already fixes the value.
    /// </summary>
    [Key("msg")] internal string? WireMsg { get => EventAttribute.Of(GetType()).RoomMsg; set { } }
    [Key("appver")] public int vAppVer { get; set; }
}

[Event(cEvent, RoomMsg = "enter")]
public class SocketRequestRoomEnter : SocketRequestRoomMsg
{
    /// <summary>Given by the lobby together with the room. The opponent knows everything else.</summary>
    [Key("secret", Need.Quiet)] public string? vSecret { get; set; }
}

[Event(cEvent, RoomMsg = "ready")] public class SocketRequestRoomReady : SocketRequestRoomMsg;
[Event(cEvent, RoomMsg = "alive")] public class SocketRequestRoomAlive : SocketRequestRoomMsg;
[Event(cEvent, RoomMsg = "shotplayend")] public class SocketRequestShotPlayEnd : SocketRequestRoomMsg;
[Event(cEvent, RoomMsg = "giveup")] public class SocketRequestGiveup : SocketRequestRoomMsg;
[Event(cEvent, RoomMsg = "winningshotready")] public class SocketRequestWinningShotReady : SocketRequestRoomMsg;
[Event(cEvent, RoomMsg = "rematch")] public class SocketRequestRematch : SocketRequestRoomMsg;

[Event(cEvent, RoomMsg = "playevent")]
public class SocketRequestPlayEvent : SocketRequestRoomMsg
{
    /// <summary>None for a type that isn't known.</summary>
    public PlayEventData? vPlayEventData { get; set; }
    /// <summary>
    /// The empty key with As.Same replaces a key of its own, unlike the "event" key in
    /// SocketResponsePlayEvent. Null data gives a null form.
    /// </summary>
    [Key("", how: As.Same)] internal EventForm? WireEvent { get => vPlayEventData?.ToForm(false); set => vPlayEventData = PlayEventData.GetInstance(value); }
}

[Event(cEvent, RoomMsg = "camera")]
public class SocketRequestCamera : SocketRequestRoomMsg
{
    public CamEventData? vCamEventData { get; set; }
    [Key("", how: As.Same)] internal EventForm? WireEvent { get => vCamEventData?.ToForm(false); set => vCamEventData = CamEventData.GetInstance(value); }
}

[Event(cEvent, RoomMsg = "roomsync")]
public class SocketRequestRoomSync : SocketRequestRoomMsg
{
    [Key("req")] public bool vReq { get; set; }
    [Key("viewtype")] public int vViewType { get; set; }
    [Key("spin")] public Vector2 vBallSpin { get; set; }
    [Key("aimpoint")] public Vector3 vAimPoint { get; set; }
}
