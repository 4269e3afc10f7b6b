/*
 * Opens a Socket.IO connection over a web socket and keeps it alive, away from the main loop. The
 * constructor starts Run, which connects and then lets Receive and SendAll work side by side until
 * one of them ends. Send only queues a text for SendAll; what Receive reads goes through Take into
 * a second queue, which the owner empties with TryTake. Receive and SendAll share the awaited id,
 * the time limits and the moment of the last word heard. An object serves for one attempt, so
 * connecting again takes a new one.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using System.Text;

namespace TeeSurge;

public enum SocketConnectState { None, WaitConnect, Connected, Disconnected }

/// <summary>
/// One attempt to connect and, if it succeeds, the connection. It runs beside the main loop; what it receives
/// waits in its own queue, so nothing of an attempt that was given up can arrive.
/// </summary>
public sealed class SocketConnection
{
    /// <summary>What happened, for the main loop; an error is told in words.</summary>
    public readonly record struct Arrival(SocketFrame Frame, string? Error);

    readonly record struct Packet(string Text, int Id);

    const string cSocketIoPostfix = "socket.io/?EIO=4&transport=websocket";
    /// <summary>
    /// A message may have up to 16,777,216 bytes and is read in blocks of 16,384. The id -1 marks a
    /// packet that awaits no answer; event ids count up from 1.
    /// </summary>
    const int cLargest = 16 << 20, cBlock = 1 << 14, cNoId = -1;
    static readonly TimeSpan sConnectTimeOut = TimeSpan.FromSeconds(5), sPause = TimeSpan.FromMilliseconds(10), sGrace = TimeSpan.FromSeconds(1);
    /// <summary>Until the server has told how often it speaks.</summary>
    const int cFirstWordMs = 20000;

    readonly CancellationTokenSource mCancel = new();
    readonly ConcurrentQueue<Packet> mSendQueue = new();
    readonly ConcurrentQueue<Arrival> mArrivals = new();
    volatile SocketConnectState mState = SocketConnectState.WaitConnect;
    volatile int mAwaitedAck = cNoId, mPingTimeoutMs, mSilenceMs = cFirstWordMs;
    /// <summary>
    /// Starts at construction, so the time spent connecting already counts as silence.
    /// </summary>
    long mHeard = Stopwatch.GetTimestamp();

    public SocketConnectState State => mState;
    /// <summary>Packets not sent yet.</summary>
    public int Waiting => mSendQueue.Count;

    /// <summary>
    /// The postfix begins without a slash, so the server url has to end with one.
    /// </summary>
    public static string Url(string pServerUrl) => pServerUrl.Replace("https://", "wss://").Replace("http://", "ws://") + cSocketIoPostfix;

    public SocketConnection(string pServerUrl) => Task.Run(() => Run(Url(pServerUrl)));

    /// <summary>
    /// A web socket takes one send at a time, so pongs and pings pass through this queue to SendAll
    /// as well.
    /// </summary>
    public void Send(string pText, int pId) => mSendQueue.Enqueue(new(pText, pId));
    public void ClearSendQueue() => mSendQueue.Clear();
    public bool TryTake(out Arrival oArrival) => mArrivals.TryDequeue(out oArrival);

    /// <summary>Returns at once; the connection ends by itself.</summary>
    public void Close()
    {
        mState = SocketConnectState.Disconnected;
        mCancel.Cancel();
    }

    async Task Run(string pUrl)
    {
        using ClientWebSocket socket = new();
        socket.Options.KeepAliveInterval = TimeSpan.Zero;
        try
        {
            // The linked token ends the attempt after 5 seconds or as soon as Close is called.
            // Only ConnectAsync gets it, so the limit doesn't touch the connection that follows.
            using (var timeOut = CancellationTokenSource.CreateLinkedTokenSource(mCancel.Token))
            {
                timeOut.CancelAfter(sConnectTimeOut);
                await socket.ConnectAsync(new Uri(pUrl), timeOut.Token).ConfigureAwait(false);
            }
            mState = SocketConnectState.Connected;
            // Unwrap passes on the error of whichever ends first. The other one is ended by
            // cancelling mCancel below.
            await Task.WhenAny(Receive(socket), SendAll(socket)).Unwrap().ConfigureAwait(false);
        }
        catch (Exception e) when (!mCancel.IsCancellationRequested)
        {
            Tell(e is OperationCanceledException ? "TryConnect TimeOut" : "[SocketIO] EmitEvent, OnError: " + e.Message);
        }
        catch (Exception)
        {
            // Closed on purpose.
        }
        mState = SocketConnectState.Disconnected;
        // Queued after the error, if there was one: the owner reports that first, and sets the
        // time of its next try when it takes the close.
        mArrivals.Enqueue(new(new(SocketFrame.Kind.Close, cNoId, "close", null), null));
        mCancel.Cancel();
    }

    void Tell(string pError) => mArrivals.Enqueue(new(default, pError));

    async Task Receive(ClientWebSocket pSocket)
    {
        var block = new byte[cBlock];
        using MemoryStream message = new();
        while (true)
        {
            var part = await pSocket.ReceiveAsync(block.AsMemory(), mCancel.Token).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Close) return;
            Volatile.Write(ref mHeard, Stopwatch.GetTimestamp());
            if (message.Length + part.Count > cLargest) throw new InvalidDataException($"a frame of more than {cLargest} bytes");
            message.Write(block, 0, part.Count);
            if (!part.EndOfMessage) continue;
            var text = Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length);
            message.SetLength(0);
            Take(text);
        }
    }

    void Take(string pText)
    {
        SocketFrame frame;
        try
        {
            frame = SocketFrame.Read(pText);
        }
        catch (Exception e) when (e is FormatException or System.Text.Json.JsonException or OverflowException)
        {
            Tell("Packet decoding failed: " + e.Message);
            return;
        }
        switch (frame.What)
        {
            case SocketFrame.Kind.Ping: Send(SocketFrame.cPong, cNoId); break;
            case SocketFrame.Kind.Ack when frame.Id == mAwaitedAck: mAwaitedAck = cNoId; break;
            case SocketFrame.Kind.Open:
                mPingTimeoutMs = ParseUtil.GetInt((JsonObj)frame.Data!, "pingTimeout", 0);
                // With a pingInterval of 25000 and a pingTimeout of 20000, 45 seconds without a
                // word count as silence. The timeout has to be set first, as the sum reads it.
                mSilenceMs = ParseUtil.GetInt((JsonObj)frame.Data!, "pingInterval", cFirstWordMs) + mPingTimeoutMs;
                mArrivals.Enqueue(new(frame, null));
                break;
            case SocketFrame.Kind.Event: mArrivals.Enqueue(new(frame, null)); break;
        }
    }

    /// <summary>
    /// One event at a time waits for its acknowledgement; everything behind it waits too.
    /// A line that a router has cut looks whole, so one from which nothing comes any more has ended.
    /// </summary>
    async Task SendAll(ClientWebSocket pSocket)
    {
        long asked = 0, pinged = Stopwatch.GetTimestamp();
        // Until the open frame has come the timeout is 0, so this is true at once and no event
        // holds up the next.
        bool Passed(long since) => Stopwatch.GetElapsedTime(since).TotalMilliseconds >= mPingTimeoutMs;
        bool IsSilent() => Stopwatch.GetElapsedTime(Volatile.Read(ref mHeard)).TotalMilliseconds >= mSilenceMs;
        while (true)
        {
            if (IsSilent())
            {
                // The game may have stood still itself. What came meanwhile is read first.
                await Task.Delay(sGrace, mCancel.Token).ConfigureAwait(false);
                if (IsSilent()) throw new TimeoutException("the server has fallen silent");
            }
            if (mPingTimeoutMs > 0 && Passed(pinged))
            {
                pinged = Stopwatch.GetTimestamp();
                Send(SocketFrame.cPing, cNoId);
            }
            // While an event is unanswered nothing is taken from the queue, and the loop looks
            // again after 10 ms. Once the ping timeout has passed, the next packet goes out even
            // without the answer.
            if (mAwaitedAck != cNoId && !Passed(asked) || !mSendQueue.TryDequeue(out var packet))
            {
                await Task.Delay(sPause, mCancel.Token).ConfigureAwait(false);
                continue;
            }
            (mAwaitedAck, asked) = (packet.Id, Stopwatch.GetTimestamp());
            // The awaited id is set before sending, since the answer may be read before SendAsync
            // returns.
            await pSocket.SendAsync(Encoding.UTF8.GetBytes(packet.Text), WebSocketMessageType.Text, true, mCancel.Token).ConfigureAwait(false);
        }
    }
}
