using System.Net;
using System.Net.Sockets;

namespace TeeSurge.Tests;

static class LocalListener
{
    const int cTries = 20;

    /// <summary>Free a moment ago: somebody else may take it first. Who gives it on looks whether it could be had, and tries another.</summary>
    public static int FreePort()
    {
        using TcpListener free = new(IPAddress.Loopback, 0);
        free.Start();
        return ((IPEndPoint)free.LocalEndpoint).Port;
    }

    /// <summary>Listens on a free port of this machine.</summary>
    public static (HttpListener Listener, string Address) Start()
    {
        for (var left = cTries; ; left--)
        {
            var address = $"http://127.0.0.1:{FreePort()}/";
            HttpListener listener = new();
            listener.Prefixes.Add(address);
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException) when (left > 1)
            {
                // Gone.
            }
        }
    }
}
