using System.Net;

namespace TeeSurge;

/// <summary>The system's proxy, but never for this machine itself: a proxy elsewhere can't reach the server that runs beside the game.</summary>
public sealed class LocalProxy(IWebProxy pSystem) : IWebProxy
{
    public const string cOwn = "localhost,127.0.0.1,::1";

    /// <summary>For all requests of this process that don't name one.</summary>
    public static void Use()
    {
        if (System.Net.Http.HttpClient.DefaultProxy is not LocalProxy) System.Net.Http.HttpClient.DefaultProxy = new LocalProxy(System.Net.Http.HttpClient.DefaultProxy);
    }

    public ICredentials? Credentials { get => pSystem.Credentials; set => pSystem.Credentials = value; }
    public Uri? GetProxy(Uri pTo) => IsBypassed(pTo) ? null : pSystem.GetProxy(pTo);
    public bool IsBypassed(Uri pTo) => pTo.IsLoopback || pSystem.IsBypassed(pTo);
}
