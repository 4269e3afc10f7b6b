/*
 * Logs a test player in over HTTP and keeps a websocket to the lobby open beside it. Login posts
 * the login packet, keeps the GSN, token and player data from the reply, and then calls Connect,
 * which takes the session id from the socket's opening frame and presents the token there. Later
 * packets go through Ask: Form fills in GSN and session, Post sends, and Read parses the reply
 * into the same packet. On the socket side, Receive runs in the background and queues frames in a
 * channel, from which Next takes them in order of arrival.
 */
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace TeeSurge.Tests;

/// <summary>Plays the game's part over the wire, by the game's own packets and messages, without its scenes.</summary>
public sealed class ServerClient(Uri address) : IDisposable
{
    /// <summary>One socket. What arrives waits until somebody asks for it.</summary>
    public sealed class Line : IDisposable
    {
        /// <summary>
        /// Bounds a whole call of Next, not the wait for a single frame: events skipped on the way
        /// use up the same five minutes.
        /// </summary>
        static readonly TimeSpan longestWait = TimeSpan.FromMinutes(5);

        readonly ClientWebSocket socket = new();
        /// <summary>
        /// Unbounded, so the receiving loop never waits for a reader and goes on answering pings
        /// while the test is busy elsewhere.
        /// </summary>
        readonly Channel<SocketFrame> events = Channel.CreateUnbounded<SocketFrame>();
        /// <summary>
        /// A ClientWebSocket allows one send at a time, and pongs from Receive can coincide with a
        /// test's own messages.
        /// </summary>
        readonly SemaphoreSlim sending = new(1);
        int sent;

        public static async Task<Line> Connect(string url)
        {
            Line line = new();
            // The url must end with a slash, since the path is appended as it is. Replacing the
            // four letters also turns https into wss.
            await line.socket.ConnectAsync(new($"{url.Replace("http", "ws")}socket.io/?EIO=4&transport=websocket"), default);
            _ = line.Receive();
            return line;
        }

        async Task Receive()
        {
            var buffer = new byte[1 << 21];
            try
            {
                while (true)
                {
                    var length = 0;
                    ValueWebSocketReceiveResult part;
                    do
                    {
                        // Parts are laid one behind the other and decoded together at the end, as
                        // a UTF-8 character may be split between two of them.
                        part = await socket.ReceiveAsync(buffer.AsMemory(length), default);
                        length += part.Count;
                    } while (!part.EndOfMessage);
                    if (part.MessageType == WebSocketMessageType.Close) break;
                    var frame = SocketFrame.Read(Encoding.UTF8.GetString(buffer, 0, length));
                    // Who doesn't answer is cut off after a while.
                    if (frame.What == SocketFrame.Kind.Ping) await Send(SocketFrame.cPong);
                    if (frame.What is SocketFrame.Kind.Event or SocketFrame.Kind.Open) events.Writer.TryWrite(frame);
                }
            }
            catch (Exception e) when (e is WebSocketException or ObjectDisposedException or OperationCanceledException)
            {
            }
            // Reached after a close frame and after a broken line alike. A waiting Next then fails
            // as soon as the queued frames are used up, and doesn't sit out its five minutes.
            events.Writer.TryComplete();
        }

        public Task Send(SocketRequest message) => Send(SocketFrame.Event(message.vEventName, Wire.Members(message), ++sent));

        public async Task Send(string frame)
        {
            await sending.WaitAsync();
            try
            {
                await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, default);
            }
            catch (OperationCanceledException e)
            {
                // Nobody cancels it: the line broke while another thread was reading from it.
                throw new WebSocketException(WebSocketError.ConnectionClosedPrematurely, e);
            }
            finally
            {
                sending.Release();
            }
        }

        /// <summary>The next event of one of these kinds; others are skipped.</summary>
        public async Task<SocketResponse> Next(params Type[] kinds)
        {
            using CancellationTokenSource late = new(longestWait);
            while (true)
            {
                // A frame read here is gone even if it doesn't match, so ask for events in the
                // order they come, or name several kinds in one call.
                var frame = await events.Reader.ReadAsync(late.Token);
                if (Array.Find(kinds, kind => EventAttribute.Of(kind).Name == frame.Name) is not { } type) continue;
                var message = (SocketResponse)Activator.CreateInstance(type)!;
                Wire.Fill(message, frame.Data as JsonObj);
                return message;
            }
        }

        public async Task<T> Next<T>() where T : SocketResponse => (T)await Next(typeof(T));

        /// <summary>What has come by now isn't heard.</summary>
        public void Miss()
        {
            while (events.Reader.TryRead(out _)) { }
        }

        /// <summary>Breaks off without a word.</summary>
        public void Dispose() => socket.Abort();
    }

    readonly System.Net.Http.HttpClient http = new() { BaseAddress = address };
    int number;

    public string RoomAddress => new Uri(address, "room/").ToString();
    public long Gsn { get; private set; }
    public string Session { get; private set; } = "";
    public Line? Lobby { get; private set; }
    public LoginServerData? Data { get; private set; }
    public HttpPacketLobbyLogin.Room? Room { get; private set; }

    public string Token { get; private set; } = "";

    public async Task<ServerClient> Login(string id, string secret = "")
    {
        // Form puts GSN and session into packets, so the old ones are cleared before the login is
        // sent. If the login is refused, they stay cleared.
        Lobby?.Dispose();
        (Gsn, Session) = (0, "");
        HttpPacketLobbyLogin login = new() { vId = id, vSecret = secret, vVersion = 1 };
        if (await Ask(login) is not ERRCODE.NONE and var code) throw new InvalidOperationException($"{id} can't log in: {code}");
        (Data, Room, Gsn) = (login.vLoginServerData, login.vRoom, login.vLoginServerData!.aUserInfo.aGSN);
        Token = login.vToken!;
        await Connect();
        return this;
    }

    /// <summary>Opens the lobby channel, again if it was cut off.</summary>
    public async Task Connect()
    {
        Lobby?.Dispose();
        Lobby = await Line.Connect(new Uri(address, "lobby/").ToString());
        Session = (await Lobby.Next<SocketResponseOpen>()).vSessionId!;
        await Lobby.Send(new SocketRequestRefreshLogin { aGSN = Gsn, vGSN = Gsn, vToken = Token });
        if ((await Lobby.Next<SocketResponseRefreshLogin>()).vIsRestartLogin) throw new InvalidOperationException("The server has forgotten the login");
    }

    public string Form(HttpPacket packet)
    {
        // A packet that brings its own GSN keeps it, and its session id too; only a GSN of 0 is
        // filled in.
        if (packet.vGSN == 0) (packet.vGSN, packet.vSessionId) = (Gsn, Session);
        var fields = Wire.Members(packet, typeof(FormAttribute)).Select(field => $"{field.Name}={Uri.EscapeDataString(ParseUtil.Text(field.Value) ?? "")}");
        return $"{string.Join('&', fields)}&httpseq={number++}";
    }

    public async Task<string> Post(string route, string form)
    {
        using System.Net.Http.StringContent content = new(form, Encoding.UTF8, "application/x-www-form-urlencoded");
        using var reply = await http.PostAsync("api/" + route, content);
        return await reply.Content.ReadAsStringAsync();
    }

    /// <summary>Sends a request and reads the reply into it.</summary>
    public async Task<ERRCODE> Ask(HttpPacket packet) => Read(packet, await Post(packet.vUrl, Form(packet)));

    public static ERRCODE Read(HttpPacket packet, string reply)
    {
        var members = (JsonObj)Json.Parse(reply)!;
        var code = (ERRCODE)ParseUtil.GetInt(members, "errcode", 0);
        // On an error code the packet keeps the members it had.
        if (code == ERRCODE.NONE) packet.Parse(members);
        return code;
    }

    public void Dispose()
    {
        Lobby?.Dispose();
        http.Dispose();
    }
}
