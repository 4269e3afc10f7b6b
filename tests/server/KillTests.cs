/*
 * Kills the server during purchases, a shoot-out and a match, starts it again and checks that what
 * it had answered still holds. Buyers keep their own count of confirmed purchases and compare it
 * with the stored purse afterwards. Scripted golfers lose their connection, log in again and take
 * up the same match. The order is the same throughout: work begins, the server is killed, it is
 * started, and then clients come back.
 */
namespace TeeSurge.Tests;

/// <summary>The server ends in the middle of its work.</summary>
public sealed class ServerKillTests
{
    const int cKills = 20, cTogether = 10, cGems = 80, cPrice = 60, cCoins = 1000, cStartGems = 100, cStartCoins = 1000,
        cBall = 2002, cPack = 9, cPackPrice = 12;

    /// <summary>Buys gems in the store, and coins and balls for gems, until the server is gone, and remembers what it was told.</summary>
    sealed class Buyer(string id)
    {
        public string Id => id;
        public int Receipts { get; private set; }
        /// <summary>
        /// Counts purchases whose answer arrived. They are lower bounds, since the server may have
        /// stored one more whose answer was cut off.
        /// </summary>
        int told, toldPacks;

        public async Task Run(ServerFixture server)
        {
            try
            {
                using var me = await server.Login(id);
                while (true)
                {
                    // Counted before it is sent, so that a purchase cut off by the kill is
                    // included. Check delivers that one again, after which all receipts must have
                    // been paid.
                    Receipts++;
                    await me.Ask(Cash(Receipts));
                    if (await me.Ask(new HttpPacketBuyShopGold { vShopGoldId = 1 }) == ERRCODE.NONE) told++;
                    if (await me.Ask(new HttpPacketBuyShopGolfBall { vShopGolfBallId = 1 }) == ERRCODE.NONE) toldPacks++;
                }
            }
            catch (Exception e) when (e is System.Net.Http.HttpRequestException or IOException or System.Net.WebSockets.WebSocketException or System.Threading.Channels.ChannelClosedException or OperationCanceledException)
            {
            }
        }

        /// <summary>
        /// The same number gives the same transaction and token, by which a repeated delivery can
        /// be recognised as the old purchase.
        /// </summary>
        HttpPacketBuyShopCash Cash(int number) =>
            new() { vShopCashId = 60002, vPurchase = new() { vTransactionId = $"{id}-{number}", vPurchaseToken = $"gem_0:{id}-{number}", vPayId = "1" } };

        /// <summary>Delivers the last purchase again, as the game does, and counts the purse and the balls.</summary>
        public async Task Check(ServerFixture server)
        {
            using var me = await server.Login(id);
            // Both answers are right: NONE if the kill came before the purchase was stored,
            // ALREADY_GIVEN if it came after. Without a receipt the buyer was cut off before his
            // first purchase.
            if (Receipts > 0) Assert.True(await me.Ask(Cash(Receipts)) is ERRCODE.NONE or ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN);
            // The data of the first login was taken before the repeated delivery, so a second
            // login fetches the purse as it is now.
            await me.Login(id);
            var user = me.Data!.aUserInfo;
            // The division rounds down and the next line multiplies back, so half a purchase shows
            // up: 2500 coins give 1, which accounts for 2000 and fails.
            var bought = (user.aCoins!.aTotal - cStartCoins) / cCoins;
            Assert.Equal(cStartCoins + bought * cCoins, user.aCoins.aTotal);
            // What was answered is done; of the rest at most the last request.
            Assert.InRange(bought, told, told + 1);
            var balls = me.Data.aGolfBallDic.aBallDic.GetValueOrDefault(cBall)?.aCount ?? 0;
            var packs = balls / cPack;
            Assert.Equal(packs * cPack, balls);
            Assert.InRange(packs, toldPacks, toldPacks + 1);
            // Ties the gems to everything bought with them. With 3 receipts, one purchase of coins
            // and one pack, 100 + 240 - 60 - 12 = 268 must be left; goods without payment, or
            // payment without goods, break the sum.
            Assert.Equal(cStartGems + Receipts * cGems - bought * cPrice - packs * cPackPrice, user.aGems!.aTotal);
        }
    }

    [Fact, Trait("Category", "Slow")]
    public async Task AllPursesAndInventoriesAddUpAfterEveryKill()
    {
        await using ServerFixture server = new();
        await server.InitializeAsync();
        for (var kill = 0; kill < cKills; kill++)
        {
            // New ids for each kill, because Check reckons from the purse that a golfer starts
            // with.
            var buyers = Enumerable.Range(0, cTogether).Select(i => new Buyer($"buyer-{kill}-{i}")).ToList();
            // The runs start here and are awaited after the kill. Buyers loop until their
            // connection breaks, so waiting for them earlier would not end.
            var runs = buyers.ConvertAll(buyer => buyer.Run(server));
            // A random moment lets the kills fall into different steps of the purchases.
            await Task.Delay(Random.Shared.Next(50, 600));
            server.Kill();
            await Task.WhenAll(runs);
            await server.Start();
            await Task.WhenAll(buyers.Select(buyer => buyer.Check(server)));
        }
    }

    /// <summary>It ends with each thing that a golfer hears in a shoot-out: the draw, both turns and the other one's shot. No time passes here, so a turn that nobody can take would never end.</summary>
    [Fact, Trait("Category", "Slow")]
    public async Task EveryTurnOfAShootOutOutlivesTheServer()
    {
        const int heard = 4, holesWith = 2;
        await using ServerFixture server = new();
        await server.InitializeAsync();
        for (var end = 1; end <= heard; end++)
        {
            string[] ids = [$"calm-{end}", $"lost-{end}"];
            var clients = await Task.WhenAll(ids.Select(id => server.Login(id)));
            // Both need the same number of strokes, which leaves the hole undecided and leads to
            // the shoot-out. There the one who loses his ball is beaten.
            ScriptedGolfer calm = new(clients[0], holesWith), lost = new(clients[1], holesWith) { LosesBall = true };
            // Each round has its own countdown and its own two signals: one that the server is
            // gone, one that it is back.
            var (left, killed, restart) = (end, new TaskCompletionSource(), new TaskCompletionSource());
            (end % 2 == 0 ? calm : lost).Hears = message =>
            {
                // Until somebody has a draw, messages other than a winning shot return without
                // touching the countdown. From then on each one lowers it, and the server is
                // killed at zero: with end = 3, at the third. Later messages make it negative, so
                // the kill happens once.
                if (calm.Draws.Count + lost.Draws.Count == 0 && message is not SocketResponseWinningShot || --left != 0) return;
                server.Kill();
                killed.SetResult();
            };
            await Task.WhenAll(calm.Match(1), lost.Match(1));
            await Task.WhenAll(calm.Enter(), lost.Enter());
            // Both golfers must be playing before the kill is awaited, since it is their messages
            // that bring it about.
            var results = Task.WhenAll(Outlive(calm, ids[0]), Outlive(lost, ids[1]));
            await killed.Task;
            await server.Start();
            restart.SetResult();
            Assert.All(await results, result => Assert.Equal(clients[0].Gsn, result.vWinnerGSN));

            async Task<SocketResponseMatchResult> Outlive(ScriptedGolfer golfer, string id)
            {
                try
                {
                    return await golfer.Play();
                }
                catch (Exception e) when (e is System.Net.WebSockets.WebSocketException or System.Threading.Channels.ChannelClosedException)
                {
                    // A login before the server is back would fail, so the golfer waits for the
                    // signal, then returns on a new connection and plays on.
                    await restart.Task;
                    await golfer.Return(await server.Login(id));
                    return await golfer.Play();
                }
            }
        }
    }

    /// <summary>However long the game stays closed.</summary>
    [Theory, Trait("Category", "Slow")]
    [InlineData(0), InlineData(17)]
    public async Task AMatchOutlivesTheServer(int weeks)
    {
        await using ServerFixture server = new();
        await server.InitializeAsync();
        using var one = await server.Login("one");
        using var two = await server.Login("two");
        ScriptedGolfer winner = new(one, 3), loser = new(two, 5);
        await Task.WhenAll(winner.Match(1), loser.Match(1));
        await Task.WhenAll(winner.Enter(), loser.Enter());
        // The kill comes after two turns of each, when the winner still lacks his third and last
        // stroke.
        await Task.WhenAll(winner.Turns(2), loser.Turns(2));
        server.Kill();
        // Moves the server's clock on to a Thursday and by 168 hours for each week, so 17 weeks
        // add 2856 hours to the time the match lay idle.
        await server.Start(FormattableString.Invariant($$"""{"PairAfter":600,"ClockShift":{{ServerFixture.HoursToThursday + weeks * 7 * 24}}}"""));
        using var oneAgain = await server.Login("one");
        using var twoAgain = await server.Login("two");
        // Both keep their room, and the first one his number, so it is the old match that goes on.
        Assert.Equal((one.Gsn, oneAgain.Room!.aId), (oneAgain.Gsn, twoAgain.Room!.aId));
        // Meanwhile others play; the two matches must not write over each other.
        using var third = await server.Login("three");
        using var fourth = await server.Login("four");
        ScriptedGolfer quick = new(third, 2), slow = new(fourth, 5);
        await Task.WhenAll(quick.Match(1), slow.Match(1));
        await Task.WhenAll(quick.Enter(), slow.Enter());
        await Task.WhenAll(quick.Play(), slow.Play());
        await Task.WhenAll(winner.Return(oneAgain), loser.Return(twoAgain));
        var results = await Task.WhenAll(winner.Play(), loser.Play());
        Assert.All(results, result => Assert.Equal((one.Gsn, 3), (result.vWinnerGSN, result.vMatchRewards[0].aShotCount)));
        // From 1000 coins the winner comes out 80 ahead and the loser 100 behind. A match settled
        // twice, or not at all, would give other sums.
        Assert.Equal([1080, 900], results.Select(result => result.vUserInfo!.aCoins!.aTotal));
        HashSet<string> events = [];
        // Both golfers' turns are recorded: three strokes each make 6, two each make 4.
        foreach (var (golfer, turns) in new[] { (oneAgain, 6), (third, 4) })
        {
            HttpPacketReplayList replays = new();
            Assert.Equal(ERRCODE.NONE, await golfer.Ask(replays));
            var match = Assert.Single(replays.vMatchRecords);
            Assert.Equal(turns, match.aMatchReplays.Count);
            for (var turn = 0; turn < turns; turn++) events.Add(await golfer.Post("replayeventdata", golfer.Form(new HttpPacketReplayEventData { vIdx = match.aIdx, vOrder = turn })));
        }
        // The set drops equal texts, so 6 + 4 = 10 remain if no turn of one match has replaced a
        // turn of another.
        Assert.Equal(10, events.Count);
    }
}
