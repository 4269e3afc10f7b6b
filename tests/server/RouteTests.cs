namespace TeeSurge.Tests;

/// <summary>Each request once, by somebody who has just joined and fills in nothing.</summary>
public sealed class ServerRouteTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>The first refuses everybody but testers, three want a name or a code; the game sends none of the others.</summary>
    static readonly string[] refused =
    [
        "checktester", "createclan", "changenickname", "usecoupon", "communityaddcomment", "communitydailybestvote", "communitycomment",
    ];

    [Fact]
    public async Task EveryRequestIsAnsweredInItsForm()
    {
        using var me = await server.Login("routes");
        List<string> broken = [];
        foreach (var type in typeof(HttpPacket).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(HttpPacket)) && !type.IsAbstract))
        {
            var packet = (HttpPacket)Activator.CreateInstance(type)!;
            if (packet is HttpPacketLobbyLogin or HttpPacketAccountDeleteStart) continue;
            if (packet is HttpPacketLobbyInfo lobby) lobby.vWantLobbyLogin = 1;
            try
            {
                if (await me.Ask(packet) == ERRCODE.DBERROR && !refused.Contains(packet.vUrl) && type.GetField("vPurchase") == null) broken.Add(packet.vUrl);
            }
            catch (Exception e)
            {
                broken.Add($"{packet.vUrl}: {e.Message}");
            }
        }
        Assert.Equal("", string.Join("; ", broken));
    }
}
