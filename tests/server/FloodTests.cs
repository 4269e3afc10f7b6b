using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Microsoft.AspNetCore.Http;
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

    /// <summary>The game sends a stroke anew after each cut, and once before it says who it is: were one too long, nobody would come back into his match.</summary>
    [Fact]
    public async Task EveryStrokeIsShortEnoughForAStranger()
    {
        Random random = new(1);
        var longest = 0;
        foreach (var file in Directory.GetFiles(TestTables.Content, "map_*.course", SearchOption.AllDirectories))
        {
            var map = int.Parse(Path.GetFileNameWithoutExtension(file)[4..]);
            var course = await TrueShots.Course(map);
            MatchInfo match = new() { aChannel = 1, aCourse = map / 10, aHole = map % 10, aMatchUsers = [new()] };
            for (var i = 0; i < 40; i++)
            {
                var putts = i % 2 == 1;
                Lie lie = new(course, match, false, 0, putts ? course.Cup + new Vector3(random.Next(-15, 15), 0, random.Next(-15, 15)) : default, (int)(putts ? GolfGroundSpec.EGROUND_TYPE.Green : GolfGroundSpec.EGROUND_TYPE.Tee), 2001, Vector3.UnitX, 5000);
                PlayEventShot shot = new()
                {
                    aCanShot = true, aStroke = 1, aRelativeMilliForce = 2000, aForceMilliDirection = new(random.Next(-1000, 1000), 0, 1000), aBallSpin = new(random.NextSingle() * 2 - 1, 1), aPlayEventLog = new() { aClubCode = 1101 },
                    aAim = (Vector3)lie.Place + Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(random.NextSingle() * 7, 0, 0)) * (putts ? 60 : random.Next(50, 500)),
                };
                lie.Tell(lie.Play(shot), shot);
                longest = Math.Max(longest, SocketFrame.Event(SocketRequestRoomMsg.cEvent, Wire.Members(new SocketRequestPlayEvent { aGSN = int.MaxValue, vMatchId = new('x', 40), vPlayEventData = shot }), 1000).Length);
            }
        }
        Assert.InRange(longest, 1000, Connection.LargestOfStranger * 3 / 4);
    }

    /// <summary>Whoever sends many requests at once waits for himself only, also where one house or proxy stands for all.</summary>
    [Theory, InlineData("203.0.113.1"), InlineData(null)]
    public async Task SomebodyElseIsAnsweredBetween(string? caller)
    {
        using var loud = await server.Login("loud");
        using var other = await server.Login("other");
        using System.Net.Http.HttpClient http = new() { BaseAddress = server.Address };
        if (caller != null) http.DefaultRequestHeaders.Add("X-Forwarded-For", caller);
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

    /// <summary>Who closes his game while he waits for his turn keeps nobody else from having it.</summary>
    [Fact]
    public async Task WhoHasLeftTakesNoTurn()
    {
        Callers callers = new();
        using CancellationTokenSource gone = new();
        HttpRequest Request(CancellationToken aborted = default) => new DefaultHttpContext { RequestAborted = aborted }.Request;
        TaskCompletionSource done = new();
        var first = callers.InTurn(Request(), 1, () => done.Task);
        var left = callers.InTurn(Request(gone.Token), 1, () => throw new InvalidOperationException("He has left"));
        var next = callers.InTurn(Request(), 1, () => Task.CompletedTask);
        gone.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => left);
        Assert.False(next.IsCompleted);
        done.SetResult();
        await first;
        await next;
    }

    /// <summary>Else the proxy would have no way to the server left for anybody else.</summary>
    [Fact]
    public async Task NobodyTakesAllTheRoom()
    {
        Crowd crowd = new();
        TaskCompletionSource done = new();
        async Task<int> Ask(string caller)
        {
            DefaultHttpContext http = new();
            http.Request.Headers["X-Forwarded-For"] = caller;
            await crowd.Admit(http, _ => done.Task);
            return http.Response.StatusCode;
        }
        const string greedy = "203.0.113.1";
        List<Task<int>> open = [];
        do open.Add(Ask(greedy));
        while (!open[^1].IsCompleted && open.Count < 10_000);
        Assert.Equal(503, await open[^1]);
        var other = Ask("203.0.113.2");
        Assert.False(other.IsCompleted);
        done.SetResult();
        Assert.Equal(200, await other);
        await Task.WhenAll(open);
        Assert.Equal(200, await Ask(greedy));
    }

    /// <summary>A proxy passes a form on as it comes, and its sender may never end it.</summary>
    [Fact, Trait("Category", "Slow")]
    public async Task AFormThatStopsIsForgotten()
    {
        using TcpClient caller = new();
        await caller.ConnectAsync(IPAddress.Loopback, server.Address.Port);
        await caller.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"POST /api/region HTTP/1.1\r\nHost: 127.0.0.1:{server.Address.Port}\r\nContent-Length: 60000\r\n\r\n{new string('x', 59_999)}"));
        using StreamReader reader = new(caller.GetStream());
        Assert.Contains("408", await reader.ReadLineAsync());
    }

    /// <summary>A game that missed an answer asks again. Kept for everybody who ever came, the answers would fill the memory.</summary>
    [Fact]
    public void NothingIsDoneTwiceAfterItsAnswerIsForgotten()
    {
        Sessions sessions = new();
        sessions.Begin(1, "token");
        var golfer = sessions.Find(1)!;
        golfer.KeepReply("purchase", [1]);
        golfer.KeepReply("lobby", [2]);
        Assert.Equal((2, null), (golfer.FindReply("lobby")?[0], golfer.FindReply("next")));
        Assert.Throws<GameError>(() => golfer.FindReply("purchase"));
        sessions.Forget(TimeSpan.Zero, TimeSpan.FromDays(1));
        Assert.Equal("token", sessions.Find(1)?.Token);
        Assert.Throws<GameError>(() => golfer.FindReply("lobby"));
        // A line that broke may bring one after many others.
        for (var i = 0; i < 100; i++) golfer.KeepReply($"{i}", [3]);
        Assert.Throws<GameError>(() => golfer.FindReply("purchase"));
        // Nothing could be stored, so it counts as new.
        golfer.DropReply("99");
        Assert.Null(golfer.FindReply("99"));
        sessions.Forget(TimeSpan.Zero, TimeSpan.Zero);
        Assert.Null(sessions.Find(1));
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
