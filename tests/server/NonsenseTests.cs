/*
 * Sends one absurd value in nearly every request and message that the protocol has, and then looks
 * at what the golfer owns. The types are found by reflection, so a new packet or message is
 * covered without a change here. Purse does a whole round under an id that is the value itself; a
 * second round therefore meets the same golfer and must leave his totals as they were.
 */
namespace TeeSurge.Tests;

/// <summary>What no game sends: every field of every request and every member of every message holds something absurd.</summary>
public sealed class NonsenseTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>All that a new golfer can be given for the asking: gifts, videos and thanks that count once.</summary>
    const int MostCoins = 2500, MostGems = 200;

    [Theory]
    [InlineData("-1")]
    [InlineData("-2147483648")]
    [InlineData("2147483647")]
    [InlineData("9223372036854775808")]
    [InlineData("NaN")]
    [InlineData("[[-1,-1],[2147483647]]")]
    [InlineData("' OR 1=1 --\0../../server.db")]
    public async Task NonsenseMakesNobodyRich(string value)
    {
        var first = await Purse(value);
        Assert.InRange(first.Coins, 0, MostCoins);
        Assert.InRange(first.Gems, 0, MostGems);
        Assert.Equal(first, await Purse(value));
    }

    /// <summary>What the golfer owns after he has sent it everywhere.</summary>
    async Task<(long Coins, long Gems)> Purse(string value)
    {
        // This client is closed before the second login, so the totals come from fresh login data
        // and not from anything the first client remembered.
        using (var me = await server.Login(value))
        {
            await SendForms(me, value);
            await SendMessages(me, value);
        }
        using var again = await server.Login(value);
        var user = again.Data!.aUserInfo;
        return (user.aCoins!.aTotal, user.aGems!.aTotal);
    }

    /// <summary>
    /// Each type needs a constructor without parameters, or CreateInstance throws.
    /// </summary>
    static IEnumerable<T> All<T>(params Type[] but) => typeof(T).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract && !but.Contains(type)).Select(type => (T)Activator.CreateInstance(type)!);

    static async Task SendForms(ServerClient me, string value)
    {
        foreach (var packet in All<HttpPacket>(typeof(HttpPacketLobbyLogin), typeof(HttpPacketAccountDeleteStart)))
        {
            // The golfer's real gsn and session go in front instead, so the nonsense arrives in
            // his own name.
            var fields = Wire.Members(packet, typeof(FormAttribute)).Where(field => field.Name is not ("gsn" or "sessionid")).Select(field => $"&{field.Name}={Uri.EscapeDataString(value)}");
            var reply = await me.Post(packet.vUrl, $"gsn={me.Gsn}&sessionid={me.Session}{string.Concat(fields)}");
            Assert.StartsWith("{", reply);
        }
    }

    static async Task SendMessages(ServerClient me, string value)
    {
        foreach (var message in All<SocketRequest>(typeof(SocketRequestLogin), typeof(SocketRequestRefreshLogin)))
        {
            JsonMembers members = [.. Wire.Members(message).Select(member => (member.Name, member.Name switch { "gsn" => me.Gsn, "msg" => member.Value, _ => value }))];
            await me.Lobby!.Send(SocketFrame.Event(message.vEventName, members, 0));
        }
        // An answer to this ordinary message shows that the line outlived all the others.
        await me.Lobby!.Send(new SocketRequestAliveAck { aGSN = me.Gsn });
        await me.Lobby.Next<SocketResponseAliveAck>();
    }
}
