/*
 * Checks the chat of a clan as its members receive it and as they can load it later. Golfers join
 * clan 1, send lines through their lobby connection, and the tests compare what another member
 * hears with what Lines reads from the server. The index of a line, counted from 1 without gaps,
 * ties both together. House golfers in the same clan may speak at any time, so the checks pick out
 * lines by the sender's number.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>What a clan's members hear of each other.</summary>
public sealed class ClanChatServerTests : IAsyncLifetime
{
    readonly ServerFixture mServer = new();

    public Task InitializeAsync() => mServer.InitializeAsync();
    public Task DisposeAsync() => mServer.DisposeAsync();

    /// <summary>
    /// The line numbered "from" is included, so 3 skips the first two; 0 brings the whole list.
    /// </summary>
    static async Task<List<ClanChatInfo>> Lines(ServerClient me, long from = 0)
    {
        HttpPacketLoadClanChatList list = new() { vClanId = 1, vLastIdx = from };
        Assert.Equal(ERRCODE.NONE, await me.Ask(list));
        return list.vClanChatList!.aClanChatList;
    }

    [Fact]
    public async Task LinesHaveNoGapsAndCanBeAskedForAgain()
    {
        using var anna = await mServer.Login("anna");
        using var bert = await mServer.Login("bert");
        foreach (var me in new[] { anna, bert }) Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketTryClanJoin { vClanId = 1 }));
        // Six lines are sent and five arrive, as the last has neither text nor icon. The newline
        // at the end is dropped and 1000 letters become 249. A golfer emoji takes two UTF-16
        // units, so after 248 letters it would be cut in half at 249 and is left out whole. Icon
        // 99 isn't taken, and its line arrives as plain text.
        foreach (var (text, icon) in new[] { ("Say \"hello\" <b>\n", 0), (new string('a', 1000), 0), (new string('a', 248) + "🏌🏌", 0), ("", 103), ("ignored", 99), ("", 0) })
            await anna.Lobby!.Send(new SocketRequestClanChat { aGSN = anna.Gsn, vClanId = 1, vMessage = text, vIcon = icon });
        List<SocketResponseClanChat> heard = [];
        while (heard.Count(line => line.vGSN == anna.Gsn) < 5) heard.Add(await bert.Lobby!.Next<SocketResponseClanChat>());
        Assert.Equal([(0, "Say \"hello\" <b>"), (0, new string('a', 249)), (0, new string('a', 248)), (103, ""), (0, "ignored")], heard.Where(line => line.vGSN == anna.Gsn).Select(line => (line.vType, line.vMessage!)));
        var all = await Lines(bert);
        // Somebody who loads the list sees each index from 1 up to the count, with no gap left by
        // the dropped line.
        Assert.Equal(Enumerable.Range(1, all.Count), all.Select(line => (int)line.aIDX));
        Assert.Equal([1, 1], all.Take(2).Select(line => line.aType)); // both have joined
        // Meanwhile somebody may have answered.
        Assert.Equal(all.Skip(2).Select(line => line.aIDX), (await Lines(bert, 3)).Take(all.Count - 2).Select(line => line.aIDX));
    }

    /// <summary>Whoever writes ten lines in a row isn't answered by four golfers in the same second.</summary>
    [Fact]
    public async Task HouseGolfersAnswerOneAtATime()
    {
        using var anna = await mServer.Login("anna");
        Assert.Equal(ERRCODE.NONE, await anna.Ask(new HttpPacketTryClanJoin { vClanId = 1 }));
        await mServer.Live(70); // they have greeted her
        // Without gaps the count is also the last index, so said + 1 is the first line written
        // after this point.
        var said = (await Lines(anna)).Count;
        for (var i = 0; i < 20; i++) await anna.Lobby!.Send(new SocketRequestClanChat { aGSN = anna.Gsn, vClanId = 1, vMessage = $"Line {i}" });
        while ((await Lines(anna)).Count < said + 20) await mServer.Live(0.1);
        await mServer.Live(40);
        // House golfers have negative numbers. After twenty lines exactly one of them may have
        // answered.
        Assert.Single(await Lines(anna, said + 1), line => line.aGSN < 0);
    }
}
