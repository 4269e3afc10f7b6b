/*
 * Plays the game server inside the test process. Serve takes each request from a LocalListener
 * address and hands it to a task of its own: Post answers pictures and forms, Talk keeps a socket
 * open until the client leaves or the server ends. Tests steer it through Answer, Reply, Pings and
 * Acknowledges, and read what came in from Posts, Frames and Fetched. Since tasks and tests share
 * the lists of sockets, posts and frames, these are locked where they are used here.
 */
using System.Net;
using System.Net.WebSockets;
using System.Text;

namespace TeeSurge.Tests;

/// <summary>Answers requests and sockets in place of a game server, well or badly as a test wants it.</summary>
sealed class StandInServer : IDisposable
{
    readonly HttpListener mListener;
    readonly CancellationTokenSource mEnd = new();
    readonly List<WebSocket> mSockets = [];

    public string Address { get; }
    /// <summary>Status and body for a route and its form; none: no answer at all.</summary>
    public Func<string, Dictionary<string, string>, (int Status, string Body)?> Answer = (_, _) => (200, """{"errcode":0}""");
    public List<(string Route, Dictionary<string, string> Form)> Posts { get; } = [];
    public Dictionary<string, byte[]> Pictures { get; } = [];
    /// <summary>How many pictures were asked for.</summary>
    public int Fetched { get; private set; }
    /// <summary>Frames of the clients, acknowledgements apart.</summary>
    public List<string> Frames { get; } = [];
    /// <summary>What goes back for an event.</summary>
    public Func<string, JsonObj?, IEnumerable<string>> Reply = (_, _) => [];
    public bool Acknowledges = true;
    /// <summary>Milliseconds between two words of its own, as it says, and for an answer.</summary>
    public (int Every, int Patience) Pings = (25000, 10000);

    public StandInServer()
    {
        (mListener, Address) = LocalListener.Start();
        _ = Task.Run(Serve);
    }

    /// <summary>
    /// The cancellation ends the receives that Talk waits in, and closing the listener makes
    /// GetContextAsync throw, which Serve takes as its end.
    /// </summary>
    public void Dispose()
    {
        mEnd.Cancel();
        mListener.Close();
    }

    async Task Serve()
    {
        while (!mEnd.IsCancellationRequested)
        {
            HttpListenerContext context;
            try
            {
                context = await mListener.GetContextAsync();
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            // Not awaited, so a slow answer or an open socket doesn't keep the next request
            // waiting. Sockets are taken on any path, which is why lobby, room and ping can share
            // one server.
            _ = Task.Run(() => context.Request.IsWebSocketRequest ? Talk(context) : Post(context));
        }
    }

    async Task Post(HttpListenerContext context)
    {
        // Only the last part of the path counts; one that ends with a slash gives an empty route.
        var route = context.Request.Url!.AbsolutePath.Split('/')[^1];
        if (context.Request.HttpMethod == "GET")
        {
            Fetched++;
            context.Response.StatusCode = Pictures.ContainsKey(route) ? 200 : 404;
            if (Pictures.TryGetValue(route, out var picture)) await context.Response.OutputStream.WriteAsync(picture);
            context.Response.Close();
            return;
        }
        using StreamReader reader = new(context.Request.InputStream);
        // Each field needs an equals sign and a name of its own, or the split or the dictionary
        // throws. Names are kept as they came and only values are unescaped.
        var form = (await reader.ReadToEndAsync()).Split('&').Select(field => field.Split('=')).ToDictionary(f => f[0], f => Uri.UnescapeDataString(f[1]));
        lock (Posts) Posts.Add((route, form));
        // With null the response is left open, so the client waits as it would for a server that
        // hangs.
        if (Answer(route, form) is not var (status, body)) return;
        context.Response.StatusCode = status;
        await context.Response.OutputStream.WriteAsync(Encoding.UTF8.GetBytes(body));
        context.Response.Close();
    }

    async Task Talk(HttpListenerContext context)
    {
        var socket = (await context.AcceptWebSocketAsync(null)).WebSocket;
        lock (mSockets) mSockets.Add(socket);
        // Sockets stay in the list after they close, so the number keeps rising: the first line
        // gets sid1 and the one after a break sid2.
        await Send(socket, SocketFrame.Open("sid" + mSockets.Count, Pings.Every, Pings.Patience, 1000000));
        // One receive is taken for one whole frame, so a frame of the client has to fit into these
        // 65,536 bytes.
        var block = new byte[1 << 16];
        try
        {
            while (true)
            {
                var part = await socket.ReceiveAsync(block, mEnd.Token);
                if (part.MessageType == WebSocketMessageType.Close) return;
                var text = Encoding.UTF8.GetString(block, 0, part.Count);
                // Noted before it is answered, so a frame can be counted even when its
                // acknowledgement is held back.
                lock (Frames) Frames.Add(text);
                var frame = SocketFrame.Read(text);
                // Other kinds of frame get neither an acknowledgement nor a reply.
                if (frame.What != SocketFrame.Kind.Event) continue;
                // The acknowledgement goes out before the replies, so the client's queue is free
                // when they arrive.
                if (Acknowledges) await Send(socket, SocketFrame.Ack(frame.Id));
                foreach (var reply in Reply(frame.Name, frame.Data as JsonObj)) await Send(socket, reply);
            }
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
            // The client went.
        }
    }

    Task Send(WebSocket socket, string text) => socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, mEnd.Token);

    /// <summary>
    /// Returns when the text has been handed to each open socket, so two calls in a row keep their
    /// order on a line. Closed sockets are still listed and have to be skipped.
    /// </summary>
    public void SendAll(string text)
    {
        lock (mSockets)
            foreach (var socket in mSockets.Where(s => s.State == WebSocketState.Open)) Send(socket, text).Wait();
    }

    /// <summary>
    /// Says goodbye without waiting for the client's answer. The close that comes back ends the
    /// loop in Talk.
    /// </summary>
    public void DropAll()
    {
        lock (mSockets) mSockets.ForEach(socket => socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, mEnd.Token).Wait());
    }

    /// <summary>
    /// Looks for a part of the raw text. Quotes around a name keep it from matching inside a longer
    /// one.
    /// </summary>
    public int CountFrames(string part)
    {
        lock (Frames) return Frames.Count(frame => frame.Contains(part));
    }
}
