namespace TeeSurge;

/// <summary>A message from the client to the server.</summary>
public abstract class SocketRequest
{
    /// <summary>The account number, left out while it isn't known.</summary>
    [Key("gsn", Need.Quiet)] internal long? WireGSN { get => aGSN == 0 ? null : aGSN; set => aGSN = value ?? 0; }
    public long aGSN { get; set; }

    public string vEventName => EventAttribute.Of(GetType()).Name;
}

/// <summary>A message from the server to the client.</summary>
public abstract class SocketResponse
{
    /// <summary>The channel it came through.</summary>
    public EType eSocketIOClientType { get; internal set; }
    public string vEventName => EventAttribute.Of(GetType()).Name;
}
