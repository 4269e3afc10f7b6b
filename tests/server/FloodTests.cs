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
        var frame = Encoding.UTF8.GetBytes(SocketFrame.Event("ping", new JsonObj { ["text"] = new string('x', 4000) }));
        await Assert.ThrowsAnyAsync<WebSocketException>(async () =>
        {
            for (var i = 0; i < 100_000; i++) await line.SendAsync(frame, WebSocketMessageType.Text, true, default);
        });
    }

    /// <summary>Of such lines anybody can open thousands, and each would hold what it was sent. But a game that comes back to its match repeats its stroke before it says who it is.</summary>
    [Theory]
    [InlineData(10_000, WebSocketMessageType.Text)]
    [InlineData(20_000, WebSocketMessageType.Close)]
    public async Task AStrangerIsBrief(int letters, WebSocketMessageType answer)
    {
        using var line = new ClientWebSocket();
        await line.ConnectAsync(new($"ws://127.0.0.1:{server.Address.Port}/ping/socket.io/"), default);
        var frame = Encoding.UTF8.GetBytes(SocketFrame.Event("ping", new JsonObj { ["text"] = new string('x', letters) }));
        await line.SendAsync(frame, WebSocketMessageType.Text, true, default);
        var buffer = new byte[30_000];
        WebSocketReceiveResult heard;
        do heard = await line.ReceiveAsync(buffer, default);
        while (heard.MessageType == WebSocketMessageType.Text && !Encoding.UTF8.GetString(buffer, 0, heard.Count).Contains("xx"));
        Assert.Equal(answer, heard.MessageType);
    }

    /// <summary>Whoever sends many requests at once waits for himself only.</summary>
    [Fact]
    public async Task AnotherCallerIsAnsweredBetween()
    {
        using var loud = await server.Login("loud");
        using var other = await server.Login("other");
        using System.Net.Http.HttpClient http = new() { BaseAddress = server.Address };
        http.DefaultRequestHeaders.Add("X-Forwarded-For", "203.0.113.1");
        var all = Enumerable.Range(0, 500).Select(async _ =>
        {
            using System.Net.Http.StringContent form = new(loud.Form(new HttpPacketLobbyInfo()), Encoding.UTF8, "application/x-www-form-urlencoded");
            using var reply = await http.PostAsync("api/lobbyinfo", form);
            return reply.IsSuccessStatusCode;
        }).ToArray();
        await Task.WhenAny(all);
        Assert.Equal(ERRCODE.NONE, await other.Ask(new HttpPacketAlive()));
        Assert.Contains(all, request => !request.IsCompleted);
        Assert.All(await Task.WhenAll(all), Assert.True);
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
