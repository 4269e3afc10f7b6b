namespace TeeSurge;

public enum PayResult
{
    Done,
    /// <summary>The purse is too small; the player has been told.</summary>
    LowGems,
    Cancelled,
    /// <summary>The store is still at work on it: what was bought comes by itself. The player has been told.</summary>
    Working,
    /// <summary>By the store or the server; the player has been told.</summary>
    Refused,
    /// <summary>Somebody else has the lock, or the offer is over. Nothing was paid.</summary>
    NotSent,
}

/// <summary>A payment under way. "yield return payment" waits for its end, and whoever began it may be gone by then.</summary>
public sealed class Payment<T>(Action<PayResult, T?>? done) : IEnds where T : HttpPacket
{
    public PayResult aResult { get; private set; }
    /// <summary>After a success; none if the goods had arrived before.</summary>
    public T? aReply { get; private set; }
    public bool Ended { get; private set; }

    internal void End(PayResult result, T? reply = null)
    {
        (aResult, aReply, Ended) = (result, reply, true);
        done?.Invoke(result, reply);
    }
}
