using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace TeeSurge.Server;

/// <summary>One client's socket: frames in, events out. An event is acknowledged before any work.</summary>
/// <param name="silentAfter">Seconds after which it is dead: a line that breaks on its way closes nothing at this end.</param>
public sealed class Connection(WebSocket socket, CancellationToken stopping, int silentAfter)
{
    const int PingEvery = 10, PingTimeout = 10, UsualFrame = 1 << 10, LargestFrame = 1 << 16;
    /// <summary>Letters that wait to be read at the other end. Each frame takes some room besides its own.</summary>
    const int LargestQueue = 8_000_000, FrameRoom = 50;
    /// <summary>The same for somebody who hasn't said who he is: any number of such lines may be open. A game that comes back to its match may repeat its stroke first.</summary>
    internal const int LargestOfStranger = 1 << 14;
    const int QueueOfStranger = 4 * LargestOfStranger;

    readonly Channel<string> outgoing = Channel.CreateUnbounded<string>(new() { SingleReader = true });
    readonly CancellationTokenSource ending = CancellationTokenSource.CreateLinkedTokenSource(stopping);
    readonly TaskCompletionSource known = new(TaskCreationOptions.RunContinuationsAsynchronously);
    long waiting;
    bool isBroken;

    public string Id { get; } = Convert.ToHexString(System.Security.Cryptography.RandomNumberGenerator.GetBytes(16));
    /// <summary>Who is at the other end; 0 until he has said so.</summary>
    public long Gsn { get; private set; }
    /// <summary>Ends once the owner is known.</summary>
    public Task Known => known.Task;
    /// <summary>It was closed because nobody read what was sent to it.</summary>
    public bool IsDeaf { get; private set; }

    public void Belong(long gsn)
    {
        Gsn = gsn;
        known.TrySetResult();
    }

    /// <summary>Sends a frame that <see cref="SocketFrame"/> made.</summary>
    public void Send(string frame) => Write(frame);
    public void Close() => outgoing.Writer.TryComplete();

    void Write(string frame)
    {
        if (!outgoing.Writer.TryWrite(frame) || Interlocked.Add(ref waiting, frame.Length + FrameRoom) <= (Gsn == 0 ? QueueOfStranger : LargestQueue)) return;
        // Who doesn't read for so long is gone.
        IsDeaf = true;
        ending.Cancel();
    }

    /// <summary>Serves the socket until it closes.</summary>
    /// <param name="received">Nothing more is read until it has ended: whoever floods waits for himself only.</param>
    public async Task Run(Func<string, JsonObj, Task> received)
    {
        Write(SocketFrame.Open(Id, PingEvery * 1000, PingTimeout * 1000, LargestFrame));
        var writing = WriteAll();
        using Timer pings = new(_ => Write(SocketFrame.cPing), null, PingEvery * 1000, PingEvery * 1000);
        try
        {
            while (await Read() is { } frame) await Take(frame, received);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
        }
        outgoing.Writer.TryComplete();
        await writing;
        ending.Cancel();
    }

    async Task Take(string text, Func<string, JsonObj, Task> received)
    {
        try
        {
            var frame = SocketFrame.Read(text);
            if (frame.What == SocketFrame.Kind.Ping) Write(SocketFrame.cPong);
            if (frame.What != SocketFrame.Kind.Event) return;
            if (frame.Id >= 0) Write(SocketFrame.Ack(frame.Id));
            await received(frame.Name, frame.Data as JsonObj ?? []);
        }
        catch (Exception e) when (e is FormatException or OverflowException or System.Text.Json.JsonException)
        {
            if (!isBroken) ServerLog.Write($"A frame of {text.Length} characters from {Gsn} is left out, and so are others like it", e);
            isBroken = true;
        }
    }

    /// <summary>The next text; none once the other end has closed or sent too much.</summary>
    async Task<string?> Read()
    {
        var buffer = new byte[UsualFrame];
        var length = 0;
        while (true)
        {
            using var silence = CancellationTokenSource.CreateLinkedTokenSource(ending.Token);
            silence.CancelAfter(TimeSpan.FromSeconds(silentAfter));
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), silence.Token);
            if (part.MessageType == WebSocketMessageType.Close) return null;
            length += part.Count;
            if (part.EndOfMessage) return part.MessageType == WebSocketMessageType.Text ? Encoding.UTF8.GetString(buffer, 0, length) : "";
            if (length >= (Gsn == 0 ? LargestOfStranger : LargestFrame)) return null;
            if (length == buffer.Length) Array.Resize(ref buffer, length * 2);
        }
    }

    async Task WriteAll()
    {
        try
        {
            await foreach (var frame in outgoing.Reader.ReadAllAsync(ending.Token))
            {
                await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, ending.Token);
                Interlocked.Add(ref waiting, -frame.Length - FrameRoom);
            }
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, ending.Token);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
        }
    }
}
