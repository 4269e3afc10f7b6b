using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Whoever sends more than anybody can answer waits for himself, or is cut off.</summary>
public sealed class FloodTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task WhoNeverReadsIsCutOff()
    {
        using var line = new ClientWebSocket();
        await line.ConnectAsync(new($"ws://127.0.0.1:{server.Address.Port}/ping/socket.io/"), default);
        var frame = Encoding.UTF8.GetBytes(SocketFrame.Event("ping", new JsonObj { ["text"] = new string('x', 900_000) }));
        await Assert.ThrowsAnyAsync<WebSocketException>(async () =>
        {
            for (var i = 0; i < 500; i++) await line.SendAsync(frame, WebSocketMessageType.Text, true, default);
        });
    }

    /// <summary>What he sends meanwhile stays on his line, and keeps nobody else from being heard.</summary>
    [Fact]
    public async Task TheNextMessageIsReadWhenTheLastIsDone()
    {
        using TcpListener listener = new(IPAddress.Loopback, 0);
        listener.Start();
        using TcpClient caller = new();
        await caller.ConnectAsync((IPEndPoint)listener.LocalEndpoint);
        using var called = await listener.AcceptTcpClientAsync();
        using var loud = WebSocket.CreateFromStream(caller.GetStream(), new());
        using var line = WebSocket.CreateFromStream(called.GetStream(), new() { IsServer = true });
        var heard = 0;
        TaskCompletionSource done = new();
        var running = new Connection(line, default, 60).Run((_, _) =>
        {
            heard++;
            return done.Task;
        });
        for (var i = 0; i < 3; i++) await loud.SendAsync(Encoding.UTF8.GetBytes(SocketFrame.Event("clanchat", new JsonObj())), WebSocketMessageType.Text, true, default);
        while (heard == 0) await Task.Delay(10);
        await Task.Delay(300);
        Assert.Equal(1, heard);
        done.SetResult();
        while (heard < 3) await Task.Delay(10);
        loud.Abort();
        await running;
    }
}
