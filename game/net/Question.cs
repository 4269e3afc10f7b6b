namespace TeeSurge;

/// <summary>
/// A request of a page, a popup or one of its rows. A routine waits for it by "yield return". While it lasts nothing else can be started;
/// it ends with the routine that says "using", and with the page that asked. What outlives the page takes the lock over, such as a bag's show.
/// </summary>
public sealed class Question<T>(T? pPacket, Hold? pHold) : IEnds, IDisposable where T : HttpPacket
{
    bool IEnds.Ended => pPacket is not { aEnded: false };

    /// <summary>None after a failure. Of a lost connection the player knows by then.</summary>
    public T? aReply => pPacket is { aEnded: true, aCode: ERRCODE.NONE } ? pPacket : null;
    public ERRCODE aCode => pPacket?.aCode ?? ERRCODE.NOT_SENT;
    /// <summary>False when something else was under way, or nobody is there to ask.</summary>
    public bool aIsSent => pPacket != null;
    /// <summary>The server has answered, and said no.</summary>
    public bool aIsRefused => aCode is not ERRCODE.NONE and < ERRCODE.NO_SERVER;

    /// <summary>For the next step of a longer way, which ends it.</summary>
    public Hold? aHold => pHold;
    public void Dispose() => pHold?.Dispose();
}

public static class Asking
{
    extension(Component pOwner)
    {
        /// <summary>The one way for pages to ask the server.</summary>
        public Question<T> Ask<T>(Func<HttpClient, T> pRequest) where T : HttpPacket
        {
            if (HttpClient.main is not { } server || GameLock.Hold(typeof(T).Name, pOwner) is not { } hold) return new(null, null);
            return new(pRequest(server), hold);
        }
    }
}
