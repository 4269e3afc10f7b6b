using System.Collections;

namespace TeeSurge;

/// <summary>
/// A request of a page, a popup or one of its rows. A routine waits for it by "yield return". While it lasts nothing else can be started;
/// it ends with the routine that says "using", and with the page that asked. What outlives the page takes the lock over, such as a bag's show.
/// </summary>
public sealed class Question<T>(T? pPacket, Hold? pHold) : IEnds, IDisposable where T : HttpPacket
{
    bool mPauses;

    bool IEnds.Ended => !mPauses && pPacket is not { aEnded: false };

    internal IEnumerator Send(float pPause, Func<T> pRequest)
    {
        mPauses = true;
        yield return Wait.Seconds(pPause);
        (pPacket, mPauses) = (pRequest(), false);
    }

    /// <summary>None after a failure. Of a lost connection the player knows by then.</summary>
    public T? aReply => pPacket is { aEnded: true, aCode: ERRCODE.NONE } ? pPacket : null;
    public ERRCODE aCode => pPacket?.aCode ?? ERRCODE.NOT_SENT;
    /// <summary>False when something else was under way, or nobody is there to ask.</summary>
    public bool aIsSent => pHold != null;
    /// <summary>The server has answered, and said no.</summary>
    public bool aIsRefused => HttpClient.IsRefusal(aCode);

    /// <summary>For the next step of a longer way, which ends it.</summary>
    public Hold? aHold => pHold;
    public void Dispose() => pHold?.Dispose();
}

public static class Asking
{
    extension(Component pOwner)
    {
        /// <summary>The one way for pages to ask the server for what a player has started.</summary>
        /// <param name="pPause">Seconds before it is sent, for what is shown first; nothing else can be started from now on.</param>
        public Question<T> Ask<T>(Func<HttpClient, T> pRequest, float pPause = 0) where T : HttpPacket
        {
            if (HttpClient.main is not { } server || GameLock.Hold(typeof(T).Name, pOwner) is not { } hold) return new(null, null);
            if (pPause <= 0) return new(pRequest(server), hold);
            Question<T> later = new(null, hold);
            pOwner.Run(later.Send(pPause, () => pRequest(server)));
            return later;
        }
    }
}
