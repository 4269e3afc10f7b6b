using System.Net.WebSockets;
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
        var frame = System.Text.Encoding.UTF8.GetBytes(SocketFrame.Event("ping", new JsonObj { ["text"] = new string('x', 900_000) }));
        await Assert.ThrowsAnyAsync<WebSocketException>(async () =>
        {
            for (var i = 0; i < 500; i++) await line.SendAsync(frame, WebSocketMessageType.Text, true, default);
        });
    }

    [Fact]
    public async Task OthersAreAnsweredAmidThousandsOfLines()
    {
        const int lines = 20_000;
        using var loud = await server.Login("loud");
        using var quiet = await server.Login("quiet");
        foreach (var me in new[] { loud, quiet }) Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketTryClanJoin { vClanId = 1 }));
        // Made before, so that they come faster than anybody can store them.
        string[] frames = [.. Enumerable.Range(0, lines).Select(i => SocketFrame.Event("clanchat", Wire.Members(new SocketRequestClanChat { aGSN = loud.Gsn, vClanId = 1, vMessage = $"{i}" })))];
        var sending = Task.Run(async () =>
        {
            foreach (var frame in frames) await loud.Lobby!.Send(frame);
        });
        await Task.WhenAny(sending, Task.Delay(500));
        HttpPacketLoadClanChatList list = new() { vClanId = 1 };
        Assert.Equal(ERRCODE.NONE, await quiet.Ask(list));
        Assert.InRange(list.vClanChatList!.aClanChatList[^1].aIDX, 1, lines / 2);
        loud.Dispose();
        await sending.ContinueWith(_ => { });
    }
}
