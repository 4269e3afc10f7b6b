using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace TeeSurge.Server;

/// <summary>Of each caller one request is in the world's queue at a time: whoever sends thousands at once waits for himself.</summary>
sealed class Callers
{
    sealed class Line
    {
        public readonly SemaphoreSlim Turn = new(1);
        public int Users;
    }

    readonly Dictionary<string, Line> lines = [];

    public async Task InTurn(HttpRequest request, Func<Task> work)
    {
        var caller = Of(request);
        Line line;
        lock (lines)
        {
            if (!lines.TryGetValue(caller, out line!)) lines[caller] = line = new();
            line.Users++;
        }
        try
        {
            await line.Turn.WaitAsync(request.HttpContext.RequestAborted);
            try
            {
                await work();
            }
            finally
            {
                line.Turn.Release();
            }
        }
        finally
        {
            lock (lines)
                if (--line.Users == 0) lines.Remove(caller);
        }
    }

    /// <summary>The proxy adds its own caller at the end; what stands before it came from him and may be invented.</summary>
    public static string Of(HttpRequest request)
    {
        var last = request.Headers["X-Forwarded-For"].ToString().Split(',')[^1].Trim();
        if (!IPEndPoint.TryParse(last, out var point)) return "";
        var address = point.Address.IsIPv4MappedToIPv6 ? point.Address.MapToIPv4() : point.Address;
        // One house has all addresses that begin with the same half.
        return Convert.ToHexString(address.GetAddressBytes().AsSpan(0, address.AddressFamily == AddressFamily.InterNetworkV6 ? 8 : 4));
    }
}
