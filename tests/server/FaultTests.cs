/*
 * Sends a running server wrong, repeated and foreign messages, and checks that they change nothing
 * for honest players; two smaller classes test the order of bags and the storage without a server.
 * The tests of ServerFaultTests share one server, so each logs in under names of its own to keep
 * balances and sessions apart. Where nothing may happen, a test sends an alive request afterwards
 * on a line and demands that its answer comes first, which spares waiting for a timeout.
 */
using Microsoft.Data.Sqlite;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Bad input, lost answers and other people's sessions.</summary>
public sealed class ServerFaultTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// A new golfer has 100 gems and 1000 coins, so one purchase leaves 40 gems and 2000 coins, too
    /// few gems for a second.
    /// </summary>
    const int cGold = 1, cGoldPrice = 60, cGoldCoins = 1000;

    /// <summary>
    /// The token joins product and transaction, as in gem_1:T1, so a test can present a receipt for
    /// the wrong product.
    /// </summary>
    static PurchaseResultInfo Receipt(string product, string transaction) =>
        new() { vTransactionId = transaction, vPurchaseToken = $"{product}:{transaction}", vPayId = "1" };

    [Fact]
    public async Task ARequestSentTwiceIsPaidOnce()
    {
        using var me = await server.Login("twice");
        HttpPacketBuyShopGold buy = new() { vShopGoldId = cGold };
        // The form is built once, so that all five posts carry the very same request and count as
        // repeats, not as five purchases.
        var form = me.Form(buy);
        var replies = await Task.WhenAll(Enumerable.Range(0, 5).Select(_ => me.Post(buy.vUrl, form)));
        // All five must get the same answer, including those that arrive while the first is still
        // being worked on.
        Assert.Single(replies.Distinct());
        Assert.Equal(ERRCODE.NONE, ServerClient.Read(buy, replies[0]));
        Assert.Equal((100 - cGoldPrice, 1000 + cGoldCoins), (buy.vGems!.aTotal, buy.vCoins!.aTotal));
        // A purchase with a form of its own is new, and fails as 40 gems do not pay 60.
        Assert.Equal(ERRCODE.LACK_GEMS, await me.Ask(new HttpPacketBuyShopGold { vShopGoldId = cGold }));
    }

    [Fact]
    public async Task AReceiptCountsOnceAndForItsProductOnly()
    {
        using var me = await server.Login("payer");
        HttpPacketBuyShopCash buy = new() { vShopCashId = 60003, vPurchase = Receipt("gem_1", "T1") };
        Assert.Equal(ERRCODE.NONE, await me.Ask(buy));
        Assert.Equal(100 + 450, buy.vGems!.aTotal);
        // The transaction T1 is used up, though this is a new request.
        Assert.Equal(ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN, await me.Ask(new HttpPacketBuyShopCash { vShopCashId = 60003, vPurchase = Receipt("gem_1", "T1") }));
        // T2 is unused, but its receipt is for gem_0, while item 60003 was paid with gem_1 above.
        Assert.Equal(ERRCODE.DBERROR, await me.Ask(new HttpPacketBuyShopCash { vShopCashId = 60003, vPurchase = Receipt("gem_0", "T2") }));
        using var other = await server.Login("thief");
        // A used receipt is refused across accounts and also by the other request that redeems
        // purchases.
        Assert.Equal(ERRCODE.ERROR_EFFECTUATE_ALREADY_GIVEN, await other.Ask(new HttpPacketEffectuatePurchase { vPurchase = Receipt("gem_1", "T1") }));
    }

    [Fact]
    public async Task NobodyActsForSomebodyElse()
    {
        using var victim = await server.Login("victim");
        using var stranger = await server.Login("stranger");
        // The session is valid, but belongs to the stranger and not to the golfer named in vGSN.
        Assert.Equal(ERRCODE.SESSION_EXPIRED, await stranger.Ask(new HttpPacketChangeNickname { vGSN = victim.Gsn, vSessionId = stranger.Session, vNewNickname = "Mine" }));
        Assert.Equal(ERRCODE.SESSION_EXPIRED, await stranger.Ask(new HttpPacketInbox { vGSN = victim.Gsn, vSessionId = "" }));

        // On the lobby channel, too, everybody speaks for himself only.
        await stranger.Lobby!.Send(new SocketRequestEnterChannel { aGSN = victim.Gsn, vChannel = 1, vBagId = 1, vGolfBallCode = 2001 });
        await stranger.Lobby.Send(new SocketRequestAliveAck { aGSN = stranger.Gsn });
        // Next accepts either type, so an answer to the foreign request would come before the
        // alive answer and fail the check.
        Assert.IsType<SocketResponseAliveAck>(await stranger.Lobby.Next(typeof(SocketResponseAliveAck), typeof(SocketResponseEnterChannel)));

        HttpPacketProfile profile = new() { vTarget = victim.Gsn };
        Assert.Equal(ERRCODE.NONE, await stranger.Ask(profile));
        // Others may see the nickname, here one that begins with Golfer, but coins and gems are
        // left null.
        Assert.Equal(("Golfer", null, null), (profile.vProfile!.aUserInfo!.aNickname![..6], profile.vProfile.aUserInfo.aCoins, profile.vProfile.aUserInfo.aGems));
    }

    [Fact]
    public async Task NobodyTakesTheOpponentsPlaceInTheRoom()
    {
        using var one = await server.Login("guest");
        using var two = await server.Login("host");
        ScriptedGolfer golfer = new(one, 2), victim = new(two, 3);
        // Both seek at the same time because they are to be each other's opponents; awaiting one
        // before starting the other would leave it without a partner.
        await Task.WhenAll(golfer.Match(1), victim.Match(1));
        await Task.WhenAll(golfer.Enter(), victim.Enter());
        // No secret, an empty one and the opponent's own one are each tried on a fresh line; only
        // the secret given to the golfer himself would open his place.
        foreach (var secret in (string?[])[null, "", golfer.Secret])
        {
            using var room = await ServerClient.Line.Connect(two.RoomAddress);
            await room.Send(new SocketRequestRoomEnter { aGSN = two.Gsn, vMatchId = victim.MatchId, vSecret = secret });
            Assert.Equal(ERRCODE.INVALID_ROOM, (await room.Next<SocketResponseErrMsg>()).vErrCode);
            // Giving up on the refused line must not count either: the match below is still played
            // to its end by both.
            await room.Send(new SocketRequestGiveup { aGSN = two.Gsn, vMatchId = victim.MatchId });
        }
        Assert.Equal([2, 2], (await Task.WhenAll(golfer.Play(), victim.Play())).Select(result => result.vMatchRewards[0].aShotCount));
    }

    [Fact]
    public async Task ASecondWindowEndsTheFirstOnesSession()
    {
        using var first = await server.Login("window");
        using var second = await server.Login("window");
        // The older line is told why it ends, and from then on its session is refused over HTTP
        // while the newer one works.
        Assert.Equal(ERRCODE.SESSION_DUPLICATED, (await first.Lobby!.Next<SocketResponseErrMsg>()).vErrCode);
        await first.Lobby.Send(new SocketRequestEnterChannel { aGSN = first.Gsn, vChannel = 1, vBagId = 1, vGolfBallCode = 2001 });
        Assert.Equal((ERRCODE.SESSION_EXPIRED, ERRCODE.NONE), (await first.Ask(new HttpPacketInbox()), await second.Ask(new HttpPacketInbox())));
        await second.Lobby!.Send(new SocketRequestAliveAck { aGSN = second.Gsn });
        // The first window's request to enter a channel must not show up on the second window's
        // line, though both have the same golfer.
        Assert.IsType<SocketResponseAliveAck>(await second.Lobby.Next(typeof(SocketResponseAliveAck), typeof(SocketResponseEnterChannel)));
    }

    /// <summary>Nor is he taken into a match there, for which he would pay.</summary>
    [Fact]
    public async Task ASecondWindowEndsTheFirstOnesSearch()
    {
        static Task Seek(ServerClient who) => who.Lobby!.Send(new SocketRequestEnterChannel { aGSN = who.Gsn, vChannel = 1, vBagId = 1, vGolfBallCode = 2001 });
        using var first = await server.Login("seeker");
        await Seek(first);
        // Waiting for the answer makes sure that the search has begun before the second login is
        // to end it.
        await first.Lobby!.Next<SocketResponseEnterChannel>();
        using var second = await server.Login("seeker");
        using var other = await server.Login("another seeker");
        await Seek(other);
        await other.Lobby!.Next<SocketResponseEnterChannel>();
        await other.Lobby.Send(new SocketRequestAliveAck { aGSN = other.Gsn });
        // Had the first window's search survived, the other seeker would be paired with it and
        // hear of the match before the alive answer.
        Assert.IsType<SocketResponseAliveAck>(await other.Lobby.Next(typeof(SocketResponseAliveAck), typeof(SocketResponsePreMatchInfo)));
        // Now the second window seeks itself and is paired, which shows that the other seeker was
        // waiting all along.
        await Seek(second);
        await second.Lobby!.Next<SocketResponsePreMatchInfo>();
        await other.Lobby.Next<SocketResponsePreMatchInfo>();
    }

    /// <summary>The second login comes before the first window has its line, which then logs in by that.</summary>
    [Fact]
    public async Task OfTwoWindowsThatStartAtOnceOneStays()
    {
        using ServerClient other = new(server.Address);
        // This login over HTTP only yields a token; the golfer gets his first line by the login on
        // the socket below.
        HttpPacketLobbyLogin login = new() { vId = "twins", vVersion = LocalServer.Protocol };
        Assert.Equal(ERRCODE.NONE, await other.Ask(login));
        using var first = await ServerClient.Line.Connect(new Uri(server.Address, "lobby/").ToString());
        await first.Send(new SocketRequestLogin { vId = "twins" });
        var gsn = (await first.Next<SocketResponseLogin>()).vLoginServerData!.aUserInfo.aGSN;
        using var second = await ServerClient.Line.Connect(new Uri(server.Address, "lobby/").ToString());
        await second.Send(new SocketRequestRefreshLogin { aGSN = gsn, vGSN = gsn, vToken = login.vToken! });
        // The token from the earlier login does not resume a session here. The window is told to
        // start over, logs in by its id, and so puts out the first line.
        Assert.True((await second.Next<SocketResponseRefreshLogin>()).vIsRestartLogin);
        await second.Send(new SocketRequestLogin { vId = "twins" });
        Assert.Equal(ERRCODE.SESSION_DUPLICATED, (await first.Next<SocketResponseErrMsg>()).vErrCode);
    }

    [Theory]
    [InlineData("")]
    [InlineData("42")]
    [InlineData("42[\"refreshlogin\"")]
    [InlineData("42[7,{}]")]
    [InlineData("4299999999999[\"aliveack\",{}]")]
    [InlineData("42[\"refreshlogin\",{\"gsn\":\"x\"}]")]
    [InlineData("42[\"clanchat\",{\"message\":\"\\ud83d\"}]")]
    [InlineData("42[\"aliveack\",{\"\\ud83d\":1}]")]
    [InlineData("42[\"roommsg\",{\"msg\":\"playevent\",\"what\":3,\"how\":{\"points\":\"BOMB\"}}]")]
    public async Task GarbageIsLeftOut(string frame)
    {
        using var me = await server.Login("garbage");
        using var room = await ServerClient.Line.Connect(new Uri(server.Address, "room/").ToString());
        // Some kilobytes that unpack to eight megabytes.
        if (frame.Contains("BOMB")) frame = frame.Replace("BOMB", Packed.Pack(new string('1', 1 << 23)));
        // Both kinds of line get the frame, the room's one before anybody has said who he is
        // there.
        foreach (var line in new[] { me.Lobby!, room }) await line.Send(frame);
        await me.Lobby!.Send(new SocketRequestAliveAck { aGSN = me.Gsn });
        // The line must outlive the garbage, as a single bad message is dropped without closing
        // it.
        await me.Lobby.Next<SocketResponseAliveAck>();
        // As the body of an HTTP request the same text yields an error code rather than a failed
        // request.
        Assert.Equal("{\"errcode\":3}", await me.Post("startbox", frame));
    }

    [Fact]
    public async Task AnEndlessFrameEndsTheConnection()
    {
        using var me = await server.Login("endless");
        await Assert.ThrowsAnyAsync<Exception>(async () =>
        {
            // The frames add up to 200 million letters, far more than a message may have. Sending
            // fails once the server has closed the line, and the loop ends by that exception.
            for (var i = 0; i < 100; i++) await me.Lobby!.Send(new string('x', 2_000_000));
        });
        using var again = await server.Login("endless");
        Assert.Equal(ERRCODE.NONE, await again.Ask(new HttpPacketAlive()));
    }

    [Fact]
    public async Task BoxesOpenInTheirTimeAndOnlyOnce()
    {
        using var me = await server.Login("boxes");
        HttpPacketCreateOrderTestBox test = new() { vTargetTour = 2 };
        Assert.Equal(ERRCODE.NONE, await me.Ask(test));
        // A box that was never started cannot be received.
        Assert.Equal(ERRCODE.INVALID_BOX_COOLTIME, await me.Ask(new HttpPacketReceiveBox { vBoxId = 1 }));
        // Only one box runs at a time, so the second is refused while the first is under way.
        Assert.Equal((ERRCODE.NONE, ERRCODE.INVALID_BOX_COOLTIME), (await me.Ask(new HttpPacketStartBox { vBoxId = 1 }), await me.Ask(new HttpPacketStartBox { vBoxId = 2 })));
        Assert.Equal(ERRCODE.INVALID_BOX_COOLTIME, await me.Ask(new HttpPacketReceiveBox { vBoxId = 1 }));
        HttpPacketImmediatelyBox open = new() { vBoxId = 1 };
        Assert.Equal(ERRCODE.NONE, await me.Ask(open));
        // The box may itself hold gems, which have to be added to what remains after paying.
        var gems = open.vRewardList!.aRewardList.Where(reward => reward.aRewardType == REWARD_TYPE.GEM).Sum(reward => reward.aCount);
        const int hour = 5;
        // With no gems inside, 100 less 5 leaves 95. The place of box 1 has index 0, and 0 there
        // means that it is empty.
        Assert.Equal((100 - hour + gems, 0), (open.vFinalAfterReward!.aGems!.aTotal, open.vGolfBox!.aArrBoxId[0]));
        Assert.Equal(ERRCODE.INVALID_BOX_COOLTIME, await me.Ask(new HttpPacketImmediatelyBox { vBoxId = 1 }));
    }
}

/// <summary>
/// Checks that the bags a golfer wins come in rounds of fixed contents but in an order of his own.
/// The first round has 10 bags and the later ones tested have 30, so they begin at 0, 10 and 40.
/// </summary>
public class BagOrderTests
{
    [Theory]
    [InlineData(0, 10, 6, 2, 1, 1)]
    [InlineData(10, 30, 20, 7, 2, 1)]
    [InlineData(40, 30, 20, 7, 2, 1)]
    public void EveryRoundHoldsTheSameBags(int from, int count, params int[] grades)
    {
        foreach (var player in (long[])[1, 77_000])
        {
            var bags = Enumerable.Range(from, count).Select(won => BagOrder.Rating(player, won)).ToList();
            // The four counts add up to the size of the round, 6 + 2 + 1 + 1 = 10 for the first,
            // so a bag of any other grade would be missed here.
            Assert.Equal(grades, Enumerable.Range(1, 4).Select(grade => bags.Count(bag => bag == grade)));
        }
        // The same round must not run alike for two golfers, or one could tell the other what
        // comes next.
        Assert.NotEqual(Enumerable.Range(10, 30).Select(won => BagOrder.Rating(1, won)), Enumerable.Range(10, 30).Select(won => BagOrder.Rating(2, won)));
    }
}

public class StoreTests
{
    sealed class Note
    {
        [Key("text")] public string Text { get; set; } = "";
    }

    [Fact]
    public void WhatIsDoneLeavesTheMemoryAndStaysStored()
    {
        Dictionary<int, string> stored = [];
        var reads = 0;
        // The shelf gets three functions: one to read a text by its key, with null for an unknown
        // one, one to store it, and one to tell whether a note is done and may leave the memory.
        Shelf<int, Note> shelf = new(key =>
        {
            reads++;
            return stored.GetValueOrDefault(key);
        }, (key, _, text) => stored[key] = text, note => note.Text == "done");
        shelf.Add(1, new() { Text = "begun" });
        shelf.Save();
        // This changes the very note that the shelf holds, without a read, and the next Save must
        // notice it.
        shelf.Get(1)!.Text = "done";
        Assert.Equal(0, reads);
        shelf.Save();
        // The note has left the memory, so each Peek reads it again and does not put it back:
        // reads is 1 and then 2.
        for (var i = 1; i < 3; i++) Assert.Equal(("done", i), (shelf.Peek(1)!.Text, reads));
    }

    [Fact]
    public void AFullDiskTakesBackAWholeBatchAndLosesNothingElse()
    {
        const string insert = "INSERT INTO clan VALUES(@0, @1)";
        var folder = Directory.CreateTempSubdirectory("store");
        using (var store = Server.Store.Open(Path.Combine(folder.FullName, "test.db")))
        {
            store.Run(insert, 1, "kept");
            // The first row gets a batch of its own, which the later Rollback cannot touch.
            store.Commit();
            // Capping the pages of the database makes SQLite report it as full, without filling a
            // real disk.
            store.One("PRAGMA max_page_count = 30");
            store.Run(insert, 2, "small");
            Assert.Throws<SqliteException>(() => store.Run(insert, 3, new string('x', 1 << 20)));
            // After one failure the batch stays refused, even for a row that would fit, and cannot
            // be committed; else half of it could be stored. Only Rollback makes the store usable
            // again.
            Assert.Throws<SqliteException>(() => store.Run(insert, 4, "after"));
            Assert.Throws<SqliteException>(store.Commit);
            store.Rollback();
            store.Run(insert, 5, "again");
            store.Commit();
            // Row 2 was written without an error but shared the batch with the failed row 3, so it
            // goes too.
            Assert.Equal([1L, 5L], store.Rows("SELECT id FROM clan ORDER BY id").Select(row => row[0]));
        }
        // The folder is deleted after the using block has closed the database, since Windows keeps
        // open files from being removed.
        folder.Delete(true);
    }
}
