using System.Net;
using System.Net.Sockets;

namespace TeeSurge.Tests;

static class LocalListener
{
    /// <summary>Listens on a free port of this machine.</summary>
    public static (HttpListener Listener, string Address) Start()
    {
        string address;
        using (TcpListener free = new(IPAddress.Loopback, 0))
        {
            free.Start();
            address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        }
        HttpListener listener = new();
        listener.Prefixes.Add(address);
        listener.Start();
        return (listener, address);
    }
}
