using System.Collections.Concurrent;
using System.Reflection;

namespace TeeSurge;

/// <summary>
/// One request with its reply. The client writes the form and reads the reply; the server the other way round.
/// A routine waits for it by "yield return packet"; then <see cref="aCode"/> tells how it went.
/// </summary>
public abstract class HttpPacket : IEnds
{
    static readonly ConcurrentDictionary<Type, RouteAttribute> sRoutes = new();

    [Form("gsn")] public long vGSN;
    [Form("sessionid")] public string vSessionId = "";

    /// <summary>Runs once, whatever happened to the request.</summary>
    internal Action<HttpPacket>? vResponseDelegate;
    /// <summary>The form as it was first sent; a resend repeats it.</summary>
    internal string? vForm;
    /// <summary>Who held the lock when the request was made.</summary>
    internal string? vLockHost;

    protected HttpPacket() => vErrorRetry = Route(GetType()).Retry;

    public string vUrl => Route(GetType()).Name;
    public bool vErrorRetry { get; set; }
    public ERRCODE aCode { get; private set; }
    public bool aEnded { get; private set; }
    bool IEnds.Ended => aEnded;

    public static RouteAttribute Route(Type pPacket) => sRoutes.GetOrAdd(pPacket, type =>
        type.GetCustomAttribute<RouteAttribute>() ?? throw new InvalidOperationException($"{type.Name} has no route"));

    /// <summary>Reads the members of a successful reply.</summary>
    public virtual void Parse(JsonObj pReply) => Wire.Fill(this, pReply);

    /// <summary>The request is over. Says false when it was over before.</summary>
    internal bool End(ERRCODE pCode)
    {
        if (aEnded) return false;
        (aCode, aEnded) = (pCode, true);
        vResponseDelegate?.Invoke(this);
        return true;
    }
}
