using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace TeeSurge.Server;

/// <summary>
/// Of each caller one request is in the world's queue at a time: whoever sends thousands at once waits for himself.
/// A whole house may be one caller. Of each golfer in it one request waits for that place, so they take turns.
/// </summary>
sealed class Callers
{
    sealed class Line
    {
        public readonly SemaphoreSlim Turn = new(1);
        public int Users;
    }

    readonly Dictionary<string, Line> lines = [];

    /// <param name="golfer">0 for somebody who hasn't said who he is.</param>
    public Task InTurn(HttpRequest request, long golfer, Func<Task> work)
    {
        var (caller, aborted) = (Of(request), request.HttpContext.RequestAborted);
        // A golfer is one wherever he asks from.
        return InLine(golfer == 0 ? $"{caller} 0" : $"golfer {golfer}", aborted, () => InLine(caller, aborted, work));
    }

    async Task InLine(string name, CancellationToken aborted, Func<Task> work)
    {
        Line line;
        lock (lines)
        {
            if (!lines.TryGetValue(name, out line!)) lines[name] = line = new();
            line.Users++;
        }
        try
        {
            await line.Turn.WaitAsync(aborted);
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
                if (--line.Users == 0) lines.Remove(name);
        }
    }

    /// <summary>The same text for all who come from one house.</summary>
    public static string Of(HttpRequest request)
    {
        if (Address(request) is not { } address) return "";
        // One house may have all addresses that begin with the same 48 bits.
        return Convert.ToHexString(address.GetAddressBytes().AsSpan(0, address.AddressFamily == AddressFamily.InterNetworkV6 ? 6 : 4));
    }

    /// <summary>The proxy adds its own caller at the end; what stands before it came from him and may be invented.</summary>
    public static IPAddress? Address(HttpRequest request)
    {
        var last = request.Headers["X-Forwarded-For"].ToString().Split(',')[^1].Trim();
        if (!IPEndPoint.TryParse(last, out var point)) return null;
        return point.Address.IsIPv4MappedToIPv6 ? point.Address.MapToIPv4() : point.Address;
    }
}
