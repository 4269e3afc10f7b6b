using Microsoft.AspNetCore.Http;

namespace TeeSurge.Server;

/// <summary>A proxy has room for some twenty thousand requests and lines to this server at once, and nobody may take all of it.</summary>
sealed class Crowd
{
    /// <summary>A house full of friends needs a few dozen.</summary>
    const int MostOfOne = 500;

    readonly Dictionary<string, int> open = [];

    public async Task Admit(HttpContext http, RequestDelegate next)
    {
        // Those whom a proxy doesn't name may be everybody.
        if (Callers.Of(http.Request) is not { Length: > 0 } caller)
        {
            await next(http);
            return;
        }
        if (!Enter(caller))
        {
            ServerLog.Complain($"{Callers.Address(http.Request)} has {MostOfOne} requests and lines open and gets no more. {ServerLog.ShutOut}");
            http.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }
        try
        {
            await next(http);
        }
        finally
        {
            lock (open)
                if (--open[caller] == 0) open.Remove(caller);
        }
    }

    bool Enter(string caller)
    {
        lock (open)
        {
            var now = open.GetValueOrDefault(caller);
            if (now >= MostOfOne) return false;
            open[caller] = now + 1;
            return true;
        }
    }
}
