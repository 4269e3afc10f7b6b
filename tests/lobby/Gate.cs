/*
 * Listens on a local address and passes on what a game sends to the real server, so that a test
 * can hold back, replace or break the traffic. Serve takes each connection and gives it a task of
 * its own: Pass for a request, Talk for a web socket, where one Carry runs in each direction.
 * Holds, Answers and IsClosed may be changed while the game runs, as they are asked anew for each
 * request. Dispose ends the waiting calls through mEnd and the listener.
 */
using System.Net;
using System.Net.WebSockets;

namespace TeeSurge.Tests;

/// <summary>Stands between a game and its server and holds back what a test wants: its sender waits for ever.</summary>
sealed class Gate : IDisposable
{
    static readonly System.Net.Http.HttpClient sHttp = new(new SocketsHttpHandler { UseProxy = false });

    readonly HttpListener mListener;
    readonly CancellationTokenSource mEnd = new();
    /// <summary>
    /// Both ends of each channel. Talk adds them from its own tasks while a test may be closing the
    /// gate, hence the lock.
    /// </summary>
    readonly List<WebSocket> mSockets = [];
    readonly Uri mServer;
    /// <summary>
    /// Counts the requests inside Pass. Held requests and open channels are not in it, so IsBusy
    /// can be false while a channel is open.
    /// </summary>
    int mOnTheWay;
    bool mIsClosed;

    public string Address { get; }
    /// <summary>By the path of a request or channel.</summary>
    public Func<string, bool> Holds { get; set; } = _ => false;
    /// <summary>Said in the server's place, by the path of a request.</summary>
    public Func<string, string?> Answers { get; set; } = _ => null;
    /// <summary>As if the server had ended: every connection breaks, and no new one holds.</summary>
    public bool IsClosed
    {
        get => mIsClosed;
        set
        {
            // Set before the sockets are broken, so a game that connects again at once is already
            // refused.
            mIsClosed = value;
            if (!value) return;
            lock (mSockets) mSockets.ForEach(socket => socket.Abort());
        }
    }

    /// <summary>The server owes an answer.</summary>
    public bool IsBusy => Volatile.Read(ref mOnTheWay) > 0;
    /// <summary>
    /// Paths held back when they arrived. Parts that Carry withholds from an open channel are not
    /// entered.
    /// </summary>
    public List<string> Held { get; } = [];

    public Gate(Uri server)
    {
        mServer = server;
        (mListener, Address) = LocalListener.Start();
        _ = Task.Run(Serve);
    }

    public void Dispose()
    {
        mEnd.Cancel();
        mListener.Close();
    }

    async Task Serve()
    {
        try
        {
            // The loop has no other way out than an exception: closing the listener makes the
            // waiting call throw, which is the regular end.
            while (true)
            {
                var context = await mListener.GetContextAsync();
                var path = context.Request.Url!.AbsolutePath;
                if (mIsClosed)
                {
                    // A closed gate answers at once with an error, unlike a held request, which
                    // gets no answer at all.
                    context.Response.StatusCode = (int)HttpStatusCode.BadGateway;
                    context.Response.Close();
                }
                else if (!Holds(path)) _ = Task.Run(() => context.Request.IsWebSocketRequest ? Talk(context) : Pass(context));
                else lock (Held) Held.Add(path);
            }
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
        {
        }
    }

    async Task Pass(HttpListenerContext context)
    {
        Interlocked.Increment(ref mOnTheWay);
        try
        {
            // An answer given here goes out with the listener's default status 200, and the server
            // doesn't hear of the request.
            if (Answers(context.Request.Url!.AbsolutePath) is { } answer)
            {
                context.Response.Close(System.Text.Encoding.UTF8.GetBytes(answer), true);
                return;
            }
            using System.Net.Http.HttpRequestMessage request = new(new(context.Request.HttpMethod), new Uri(mServer, context.Request.RawUrl));
            // Besides method, path and query, the body and its type are passed on; the game's
            // other headers are not.
            if (context.Request.HasEntityBody)
            {
                request.Content = new System.Net.Http.StreamContent(context.Request.InputStream);
                request.Content.Headers.Add("Content-Type", context.Request.ContentType);
            }
            using var reply = await sHttp.SendAsync(request, mEnd.Token);
            // Read to its end first, because the length has to be set before the first byte goes
            // out.
            var body = await reply.Content.ReadAsByteArrayAsync(mEnd.Token);
            (context.Response.StatusCode, context.Response.ContentLength64) = ((int)reply.StatusCode, body.Length);
            await context.Response.OutputStream.WriteAsync(body, mEnd.Token);
            context.Response.Close();
        }
        catch (Exception e) when (e is System.Net.Http.HttpRequestException or HttpListenerException or IOException or OperationCanceledException or ObjectDisposedException)
        {
            // The game sees a broken connection rather than an answer it could take for the
            // server's.
            context.Response.Abort();
        }
        finally
        {
            Interlocked.Decrement(ref mOnTheWay);
        }
    }

    async Task Talk(HttpListenerContext context)
    {
        using ClientWebSocket server = new();
        server.Options.Proxy = null;
        try
        {
            // The server comes first: if it refuses, the game's own attempt is broken off instead
            // of being accepted into a dead channel.
            await server.ConnectAsync(new UriBuilder(new Uri(mServer, context.Request.RawUrl)) { Scheme = "ws" }.Uri, mEnd.Token);
            var client = (await context.AcceptWebSocketAsync(null)).WebSocket;
            lock (mSockets) mSockets.AddRange([client, server]);
            var path = context.Request.Url!.AbsolutePath;
            // One direction that ends is enough to end the channel. The game's side is aborted
            // here, the server's is disposed on leaving.
            await Task.WhenAny(Carry(client, server, path), Carry(server, client, path));
            client.Abort();
        }
        catch (Exception e) when (e is WebSocketException or HttpListenerException or OperationCanceledException or ObjectDisposedException)
        {
            context.Response.Abort();
        }
    }

    async Task Carry(WebSocket from, WebSocket to, string path)
    {
        var block = new byte[1 << 16];
        try
        {
            while (true)
            {
                var part = await from.ReceiveAsync(block, mEnd.Token);
                if (part.MessageType == WebSocketMessageType.Close) return;
                // Asked for each part, so an open channel can fall silent midway. A withheld part
                // is read and dropped, not delivered later. A message longer than the 65,536 bytes
                // of the block comes in several parts, and EndOfMessage keeps its bounds.
                if (!Holds(path)) await to.SendAsync(block.AsMemory(0, part.Count), part.MessageType, part.EndOfMessage, mEnd.Token);
            }
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
        {
        }
    }
}
