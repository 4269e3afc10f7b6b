/*
 * Plays whole matches through client connections against a running server, then compares what the
 * clients heard with what replays, a fresh login or the SQLite file report. The usual path is a
 * login, then Match, Enter and Play for both golfers at once; Meet and Duel bundle it, and Line
 * opens a bare room connection where a test has to speak message by message. Many tests share one
 * server and its database, so they log in under names of their own and reuse a name only to get
 * the same accounts back. Tests that need other settings start a ServerFixture themselves.
 */
using Microsoft.Data.Sqlite;

namespace TeeSurge.Tests;

/// <summary>Whole matches between golfers who know the server only over the wire.</summary>
public sealed class ServerMatchTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// What a tour match moves: from 1000 coins the winner comes to 1000 - 100 + 180 = 1080, the
    /// loser to 900.
    /// </summary>
    const int cFee = 100, cPrize = 180, cTrophies = 20;

    [Fact]
    public async Task TwoGolfersPlayToTheResultThoughOneIsCutOff()
    {
        using var one = await server.Login("one");
        using var two = await server.Login("two");
        // The number is the stroke a golfer holes out with, so three against five decides the
        // match although the loser is cut off on the way.
        ScriptedGolfer winner = new(one, 3), loser = new(two, 5) { CutAfter = 2 };
        await Task.WhenAll(winner.Match(1), loser.Match(1));
        await Task.WhenAll(winner.Enter(), loser.Enter());
        var results = await Task.WhenAll(winner.Play(), loser.Play());

        Assert.All(results, result => Assert.Equal(one.Gsn, result.vWinnerGSN));
        // WhenAll keeps the order of its tasks, not of their completion, so the winner's result is
        // the first.
        Assert.Equal([1000 - cFee + cPrize, 1000 - cFee], results.Select(result => result.vUserInfo!.aCoins!.aCoins));
        Assert.Equal([cTrophies, 0], results.Select(result => result.vUserTourDic!.aUserTourDic[1]));
        Assert.Equal([11100101, 11100101], results.Select(result => result.vArrBoxID![0]));

        using SqliteConnection database = new($"Data Source={server.Database};Mode=ReadOnly;Pooling=false");
        // Without pooling the file handle is released when the connection is disposed and doesn't
        // linger beside the server's.
        database.Open();
        using var command = database.CreateCommand();
        // Either golfer may sit in either seat of the match, so both numbers are looked for in
        // both columns. The row holds the turns stored for the match, three from each golfer, and
        // the two purses joined as "1080,900".
        command.CommandText = """
            SELECT (SELECT COUNT(*) FROM turn WHERE turn.idx = played.idx), (SELECT GROUP_CONCAT(json_extract(doc, '$.info.coins')) FROM player WHERE gsn IN (@0, @1))
            FROM played WHERE @0 IN (gsn0, gsn1) AND @1 IN (gsn0, gsn1)
            """;
        command.Parameters.AddRange([new SqliteParameter("@0", one.Gsn), new SqliteParameter("@1", two.Gsn)]);
        using var row = command.ExecuteReader();
        Assert.True(row.Read());
        Assert.Equal((6, $"{1000 - cFee + cPrize},{1000 - cFee}"), (row.GetInt32(0), row.GetString(1)));
        // A second row would mean that the match was booked twice.
        Assert.False(row.Read());

        HttpPacketReplayList replays = new();
        Assert.Equal(ERRCODE.NONE, await two.Ask(replays));
        var record = Assert.Single(replays.vMatchRecords);
        Assert.Equal(6, record.aMatchReplays.Count);
        // The loser would have needed five strokes, but the match ends once the winner has holed
        // his third and both have played three. aShotCount is therefore 3, while the list of
        // replays has 6.
        Assert.Equal((one.Gsn, 3, 3, 3, 2, 2), (record.aWinnerGSN, record.aScore0, record.aScore1, record.aShotCount, record.aEndType0, record.aEndType1));
        Assert.Equal([1, 1, 1, 0], record.aShotLogs!.Take(4).Select(shot => shot.aClubLevel));
        // The shot logs are the winner's alone: their winds equal those of his three shots, picked
        // from the six by player index. The fourth entry, with club level 0, holds no shot.
        Assert.Equal(record.aMatchReplays.Where(played => played.aPlayerIdx == record.aWinnerPlayerIdx).Select(played => played.aWindForce), record.aShotLogs!.Take(3).Select(shot => shot.aWindForce));
        // The record keeps the result one higher than the enum, which leaves 0 for a winner who
        // never holed out.
        Assert.Equal(GolfRule.GetInstance(winner.Par, default).GetHoleInType(3), (GolfRule.EHOLEIN_TYPE)(record.aWinnerScore - 1));
        HttpPacketReplayEventData turn = new() { vIdx = replays.vMatchRecords[0].aIdx, vOrder = 1 };
        Assert.Equal(ERRCODE.NONE, await two.Ask(turn));
        Assert.NotEmpty(turn.vReplayBehaviours);
    }

    [Fact]
    public async Task WhoWaitsAloneMeetsAHouseGolfer()
    {
        // PairAfter is 0 here, against 600 in tests where two people must find each other, so
        // nobody else has to ask for a match.
        await using ServerFixture lonely = new() { Settings = """{"PairAfter":0,"TurnTime":600}""" };
        await lonely.InitializeAsync();
        using var me = await lonely.Login("alone");
        ScriptedGolfer golfer = new(me, 2);
        await golfer.Match(1);
        await golfer.Enter();
        var result = await lonely.Live(golfer.Play());
        // The house golfer has a reward entry too, and a shot count above 0 shows that he really
        // played.
        Assert.Equal((2, true), (result.vMatchRewards.Count, result.vMatchRewards.TrueForAll(one => one.aShotCount > 0)));
    }

    /// <summary>Two golfers of a tour match, who have gone when the test ends.</summary>
    sealed class Duel(ServerClient one, ServerClient two, ScriptedGolfer first, ScriptedGolfer second) : IDisposable
    {
        public ServerClient One => one;
        public ServerClient Two => two;
        public ScriptedGolfer First => first;
        public ScriptedGolfer Second => second;

        /// <summary>
        /// Runs a match from the request to the end and hands back what the first golfer was told.
        /// Set Forge, Repeats, GivesUpAt and the like before calling it, since nothing returns
        /// until the match is over.
        /// </summary>
        public async Task<SocketResponseMatchResult> Play()
        {
            // Each step is awaited for both before the next begins: there is no room to enter
            // until both are matched, and nobody plays before both are in.
            await Task.WhenAll(first.Match(1), second.Match(1));
            await Task.WhenAll(first.Enter(), second.Enter());
            return (await Task.WhenAll(first.Play(), second.Play()))[0];
        }

        public void Dispose()
        {
            one.Dispose();
            two.Dispose();
        }
    }

    /// <summary>
    /// The names become name-one and name-two, and some tests log in or search the database by
    /// them. On the shared server a name used again brings back the same accounts, with their coins
    /// and record.
    /// </summary>
    async Task<Duel> Meet(string name, int firstHolesWith, int secondHolesWith)
    {
        var (one, two) = (await server.Login(name + "-one"), await server.Login(name + "-two"));
        return new(one, two, new(one, firstHolesWith), new(two, secondHolesWith));
    }

    /// <summary>
    /// Each entry spoils a shot before it is sent: one claims to be holed, one lies 9 further along
    /// two axes and a tenth from the hole, one has flown 999.
    /// </summary>
    public static TheoryData<string, Action<PlayEventShot>> Forgeries => new()
    {
        { "holed", shot => (shot.aHoleIn, shot.aRemainDistance) = (true, 0) },
        { "near", shot => (shot.aBallPos, shot.aGroundType, shot.aRemainDistance) = (shot.aBallPos + new Vector3(9, 0, 9), 6, 0.1f) },
        { "far", shot => shot.aDistance = 999 },
    };

    /// <summary>The room plays each shot again from what the golfer chose.</summary>
    [Theory, MemberData(nameof(Forgeries))]
    public async Task AnInventedResultIsNotBooked(string name, Action<PlayEventShot> forge)
    {
        using var duel = await Meet(name, 2, 9);
        // The forger would need nine strokes against two, so he can win only if a claim of his is
        // believed.
        duel.Second.Forge = forge;
        var result = await duel.Play();
        // The match is still played to its end; the forgery shows in the flag and not as a broken
        // match.
        Assert.Equal((duel.One.Gsn, true), (result.vWinnerGSN, result.vIsInvalidShotData));
        HttpPacketProfile profile = new() { vTarget = duel.Two.Gsn };
        Assert.Equal(ERRCODE.NONE, await duel.One.Ask(profile));
        // This catches the "far" case: had the claimed 999 been booked, it would stand here as his
        // longest drive.
        Assert.InRange(profile.vProfile!.aAccumRecord!.aLongestDrive, 0, 350);
    }

    /// <summary>Whoever comes back plays on with what he had chosen, and his shots count.</summary>
    [Fact]
    public async Task ABallChangedOnTheTeeOutlivesALostConnection()
    {
        using var duel = await Meet("chooser", 3, 9);
        HttpPacketBuyShopGolfBall bought = new() { vShopGolfBallId = 4 };
        Assert.Equal(ERRCODE.NONE, await duel.One.Ask(bought));
        // The code is known only after the purchase, so the ball is bought before the match and
        // chosen during it.
        duel.First.ChangesTo = bought.vBall!.aCode;
        var result = await duel.Play();
        Assert.Equal((duel.One.Gsn, false), (result.vWinnerGSN, result.vIsInvalidShotData));
        // A new login replaces Data with what the server has stored; the copy from the first login
        // still shows the time before the purchase.
        await duel.One.Login("chooser-one");
        // He needs three strokes, yet only one ball is gone from the stack he bought.
        Assert.Equal(bought.vBall.aCount - 1, duel.One.Data!.aGolfBallDic.aBallDic[bought.vBall.aCode].aCount);
    }

    /// <summary>On a slow line the ball that goes with a shot comes again in the other golfer's turn, who would play on with it.</summary>
    [Fact]
    public async Task ARepeatedShotCountsOnceAndChangesNobodysBall()
    {
        using var duel = await Meet("repeater", 2, 5);
        duel.First.Repeats = 2;
        var balls = 0;
        // Counts only the ball changes that reach the second golfer; other messages add 0.
        duel.Second.Hears = message => balls += message is SocketResponsePlayEvent { vPlayEventData: PlayEventGolfBall } ? 1 : 0;
        var result = await duel.Play();
        Assert.Equal((duel.One.Gsn, false), (result.vWinnerGSN, result.vIsInvalidShotData));
        // Two strokes win the match, so the opponent must see exactly two shots however often they
        // were sent, and no change of ball.
        Assert.Equal((2, 0), (duel.Second.Seen.Count, balls));
    }

    /// <summary>Whoever is to play is kept from it while the other golfer's line is down, or while he is slower to come back to a server that was away.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public async Task NobodysTimeRunsOutWhileHeWaitsForTheOther(bool restarts)
    {
        // With a turn of one second a clock that wrongly kept running would show itself within the
        // wait below.
        await using ServerFixture quick = new() { Settings = """{"PairAfter":600,"TurnTime":1}""" };
        await quick.InitializeAsync();
        using var one = await quick.Login("patient");
        using var two = await quick.Login("absent");
        ScriptedGolfer first = new(one, 2), second = new(two, 2);
        await Task.WhenAll(first.Match(1), second.Match(1));
        await Task.WhenAll(first.Enter(), second.Enter());
        var plays = await Line(one, first);
        var waits = await Line(two, second);
        // Either golfer may be the first to play. The swap makes "plays" the one whose turn it is,
        // so the line dropped next is the one of the golfer who only waits.
        if ((await plays.Line.Next<SocketResponseTurnStart>()).vPlayerIdx != plays.Index) (plays, waits) = (waits, plays);
        waits.Line.Dispose();
        if (restarts)
        {
            // Killing the server cuts both lines, so the golfer whose turn it is has to connect
            // again at once, while the other stays away.
            quick.Kill();
            await quick.Start();
            plays = await ComeBack(plays);
        }
        // Listening starts before the delay and goes on after it, so the same task shows both that
        // the message didn't come and that it comes later.
        var over = plays.Line.Next<SocketResponseTurnTimeOver>();
        // WhenAny returns whichever task ends first. It has to be the delay, which is longer than
        // the turn of one second and the server's margin together.
        Assert.NotSame(over, await Task.WhenAny(over, Task.Delay(TimeSpan.FromSeconds(2 + Waits.cTurnMargin))));
        await ComeBack(waits);
        // Once the other is back the time does run out, which shows that the clock was only held
        // and not switched off.
        await over;

        // After a restart he needs a new login, and the name is found by comparing with the client
        // from before it. Pass in only entries made before the restart: a newer client never
        // equals "one" and would be taken for "absent".
        async Task<(ServerClient.Line Line, ServerClient Client, ScriptedGolfer Golfer, int Index)> ComeBack((ServerClient.Line Line, ServerClient Client, ScriptedGolfer Golfer, int Index) who) =>
            await Line(restarts ? await quick.Login(who.Client == one ? "patient" : "absent") : who.Client, who.Golfer);
    }

    /// <summary>He was ready and is cut off, and the other golfer takes long to load the hole.</summary>
    [Fact]
    public async Task WhoIsLostBeforeTheFirstTurnIsNotAwaitedForEver()
    {
        await using ServerFixture quiet = new();
        await quiet.InitializeAsync();
        using var one = await quiet.Login("slow");
        using var two = await quiet.Login("lost");
        ScriptedGolfer first = new(one, 2), second = new(two, 2);
        await Task.WhenAll(first.Match(1), second.Match(1));
        // He enters, and so is ready, before he leaves. The other mustn't have entered yet, or the
        // first turn could begin with both present.
        await second.Enter();
        second.Leave();
        await quiet.Live(40);
        await first.Enter();
        // He listens on the lobby line, and before time passes, because the scripted golfer isn't
        // playing and wouldn't hand him a result.
        var result = one.Lobby!.Next<SocketResponseMatchResult>();
        await quiet.Live(60);
        Assert.Equal(one.Gsn, (await result).vWinnerGSN);
    }

    /// <summary>Else he would take the button for the shot from whoever aims.</summary>
    [Fact]
    public async Task OnlyWhoseTurnItIsTurnsTheView()
    {
        using var duel = await Meet("viewer", 2, 5);
        await Task.WhenAll(duel.First.Match(1), duel.Second.Match(1));
        await Task.WhenAll(duel.First.Enter(), duel.Second.Enter());
        var (plays, watches, turn) = (await Line(duel.One, duel.First), await Line(duel.Two, duel.Second), 0);
        if ((await plays.Line.Next<SocketResponseTurnStart>()).vPlayerIdx != plays.Index) (plays, watches) = (watches, plays);
        // First the watcher speaks, then the golfer whose turn it is. The watcher's camera must be
        // swallowed, so the first thing heard is his emoticon; the player's camera must pass, so
        // it is heard before his emoticon.
        foreach (var (from, to, expected) in new[] { (watches, plays, typeof(SocketResponsePlayEvent)), (plays, watches, typeof(SocketResponseCamera)) })
        {
            await Say(from, new SocketRequestCamera { vCamEventData = new CamEventToggle { aViewType = ++turn } });
            // The emoticon marks the end: without it a camera that was dropped couldn't be told
            // from one that is late.
            await Say(from, new SocketRequestPlayEvent { vPlayEventData = new PlayEventEmoticon { aEmoticon = 101 } });
            Assert.IsType(expected, await to.Line.Next(typeof(SocketResponseCamera), typeof(SocketResponsePlayEvent)));
        }

        static Task Say((ServerClient.Line Line, ServerClient Client, ScriptedGolfer Golfer, int Index) from, SocketRequestRoomMsg message)
        {
            (message.aGSN, message.vMatchId) = (from.Client.Gsn, from.Golfer.MatchId);
            return from.Line.Send(message);
        }
    }

    /// <summary>A line of its own into the golfer's match.</summary>
    static async Task<(ServerClient.Line Line, ServerClient Client, ScriptedGolfer Golfer, int Index)> Line(ServerClient client, ScriptedGolfer golfer)
    {
        // Needs a golfer whose Match has finished, since the room address, match id and secret
        // come from there. The room answers the entry with the summary, and only then is the
        // golfer reported ready.
        var line = await ServerClient.Line.Connect(client.RoomAddress);
        await line.Send(new SocketRequestRoomEnter { aGSN = client.Gsn, vMatchId = golfer.MatchId, vSecret = golfer.Secret });
        var match = (await line.Next<SocketResponsePlaySummary>()).vMatchInfo;
        await line.Send(new SocketRequestRoomReady { aGSN = client.Gsn, vMatchId = golfer.MatchId });
        // The index is his place among the match's users, the same number that a turn start names
        // in vPlayerIdx.
        return (line, client, golfer, match.aMatchUsers.FindIndex(user => user.aProfile!.aUserInfo!.aGSN == client.Gsn));
    }

    /// <summary>The way of the ball is the server's, and so is the clock; the shot itself was honest.</summary>
    [Fact]
    public async Task AnInventedWayOrTimeReachesNobody()
    {
        using var duel = await Meet("wanderer", 2, 5);
        duel.First.Forge = shot =>
        {
            // The first point stays, as that is where the ball lies; the others are thrown a
            // million times as far out.
            shot.aPoints = [shot.aPoints[0], .. shot.aPoints.Skip(1).Select(point => point * 1e6f)];
            shot.aPlayEventLog!.aElapsedTimeMilli = -60_000;
        };
        var result = await duel.Play();
        Assert.Equal((duel.One.Gsn, false), (result.vWinnerGSN, result.vIsInvalidShotData));
        Assert.Equal(2, duel.Second.Seen.Count);
        // The opponent gets a way with several points, all within 2000 of the origin, so the
        // forged points were replaced and not merely cut away.
        Assert.All(duel.Second.Seen, shot => Assert.True(shot.aPoints.Count > 1 && shot.aPoints.TrueForAll(point => point.Length() < 2000)));
        using SqliteConnection database = new($"Data Source={server.Database};Mode=ReadOnly;Pooling=false");
        database.Open();
        using var command = database.CreateCommand();
        // Unfolds the golfers of each room document into rows and takes the time booked for this
        // one. Had his two shots of minus 60 seconds been added up, it would be below 0.
        command.CommandText = "SELECT json_extract(golfer.value, '$.time') FROM room, json_each(room.doc, '$.golfers') AS golfer WHERE json_extract(golfer.value, '$.gsn') = @0";
        command.Parameters.AddWithValue("@0", duel.One.Gsn);
        Assert.InRange(Convert.ToInt64(command.ExecuteScalar(), System.Globalization.CultureInfo.InvariantCulture), 0, 60_000);
    }

    /// <summary>Whoever comes back sees the draw once more, and neither misses his turn meanwhile.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public async Task ADrawKeepsItsValuesAndALostBallItsDistance(bool isSeen)
    {
        // The case is part of the name, so that the second run begins with fresh accounts and
        // doesn't find the first one's record.
        using var duel = await Meet($"draw-{isSeen}", 3, 3);
        (duel.First.CutAtDraw, duel.First.CutAfterDraw, duel.Second.LosesBall) = (!isSeen, isSeen, true);
        var result = await duel.Play();
        // Once both have seen it, it isn't told any more.
        Assert.InRange(duel.First.Draws.Count, isSeen ? 1 : 2, 2);
        // He may see the draw twice, but it must tell the same score each time.
        Assert.All(duel.First.Draws, draw => Assert.Equal("3:3", draw));
        Assert.Equal((duel.One.Gsn, true, false), (result.vWinnerGSN, result.vMatchRewards.TrueForAll(reward => reward.aContainRemainDistance), result.vIsInvalidShotData));
        // What fell before the shoot-out counts.
        var counts = result.vUser!.aAccumRecord;
        // Holing with three is a birdie on a par 4 and an eagle on a par 5, and on a par 3 it is
        // neither.
        Assert.Equal(duel.First.Par switch { 4 => (1, 0), 5 => (0, 1), _ => (0, 0) }, (counts.aBirdies, counts.aEagles));
        var record = await Last(duel.One);
        // The index of the deciding shot counts from one, hence the step back. The shoot-out is
        // counted apart, so aShotCount stays 3.
        var shot = record.aMatchReplays[record.aShootoutShotIdx - 1];
        Assert.Equal((3, 1, record.aWinnerPlayerIdx), (record.aShotCount, record.aShootout, shot.aPlayerIdx));
        // The comparison binds tighter than the equality: that player 0 won must agree with his
        // number being the smaller one. If player 1 won, aWinningShot0 mustn't be below
        // aWinningShot1.
        Assert.True(shot.aWinningShotID > 0 && (record.aWinnerPlayerIdx == 0) == record.aWinningShot0 < record.aWinningShot1);
    }

    /// <summary>
    /// The golfers asked about here have one match behind them, so the first record is that match.
    /// </summary>
    static async Task<MatchRecord> Last(ServerClient golfer)
    {
        HttpPacketReplayList replays = new();
        Assert.Equal(ERRCODE.NONE, await golfer.Ask(replays));
        return replays.vMatchRecords[0];
    }

    /// <summary>The popup has promised this number.</summary>
    [Fact]
    public async Task WhoGivesUpLatePaysForTheStrokeHeWasAt()
    {
        const int stroke = 8;
        // With 99 strokes to go neither can hole out before the eighth, and only giving up ends
        // the match.
        using var duel = await Meet("quitter", 99, 99);
        duel.First.GivesUpAt = stroke;
        var result = await duel.Play();
        // aScore is relative to par, so par is added back: giving up at stroke 8 counts as 9,
        // which on a par 4 is a score of 5.
        Assert.Equal((duel.Two.Gsn, stroke + 1), (result.vWinnerGSN, Assert.Single(result.vMatchRewards, reward => reward.aIsGiveup).aScore + duel.First.Par));
        // Who hasn't holed out has no result, though he has won.
        var record = await Last(duel.Two);
        // The loser's end type is 3 for giving up and the smaller of the two is 2, so the winner's
        // must be 2.
        Assert.Equal((0, 2, 3), (record.aWinnerScore, Math.Min(record.aEndType0, record.aEndType1), record.aWinnerPlayerIdx == 0 ? record.aEndType1 : record.aEndType0));
    }

    /// <summary>A match that was asked for twice is paid once, and one that is cancelled gives back fee and promotion.</summary>
    [Fact]
    public async Task WhatWasTakenForAMatchThatNeverBeganComesBack()
    {
        const int cheaper = 80, uses = 5;
        // Tours are cheaper on Wednesdays.
        await using ServerFixture sale = new() { Settings = $$"""{"PairAfter":600,"ClockShift":{{ServerFixture.HoursToThursday + 6 * 24}}}""" };
        // The clock is moved to Thursday plus six days, which is Wednesday on whatever day the
        // tests run.
        await sale.InitializeAsync();
        using var one = await sale.Login("eager");
        using var two = await sale.Login("slow");
        async Task<(long, int)> Purse()
        {
            // The login renews the coins in Data and the lobby request tells the uses left of the
            // promotion; both have to be asked again each time.
            await two.Login("slow");
            HttpPacketLobbyInfo info = new() { vWantLobbyLogin = 1 };
            Assert.Equal(ERRCODE.NONE, await two.Ask(info));
            return (two.Data!.aUserInfo.aCoins!.aTotal, info.vUserGameEventList.aUserEventList.Find(promotion => promotion.event_type == eUSER_GAME_EVENT_TYPE.TOUR_FEE)!.count);
        }
        ScriptedGolfer eager = new(one, 2), slow = new(two, 2);
        await Task.WhenAll(eager.Match(1), slow.Match(1));
        // Asking again must change nothing: 920 coins and 4 uses remain, not 840 and 3.
        await slow.Match(1);
        Assert.Equal((1000 - cheaper, uses - 1), await Purse());
        await eager.Enter();
        // Only one golfer has entered, so the match hasn't begun and giving up cancels it instead
        // of losing it.
        await eager.Say(new SocketRequestGiveup());
        Assert.True((await two.Lobby!.Next<SocketResponseMatchResult>()).vIsMatchCanceled);
        Assert.Equal((1000, uses), await Purse());
    }

    /// <summary>At the weekend the winner takes more than usual. Both were told so before, and both see it at the end.</summary>
    [Fact]
    public async Task TheLoserSeesAllThatTheWinnerTakes()
    {
        await using ServerFixture weekend = new() { Settings = $$"""{"PairAfter":600,"ClockShift":{{ServerFixture.HoursToThursday + 2 * 24}}}""" };
        // Thursday plus two days is Saturday.
        await weekend.InitializeAsync();
        using var one = await weekend.Login("rich");
        using var two = await weekend.Login("poor");
        ScriptedGolfer rich = new(one, 2), poor = new(two, 9) { GivesUpAt = 1 };
        await Task.WhenAll(rich.Match(1), poor.Match(1));
        await Task.WhenAll(rich.Enter(), poor.Enter());
        var results = await Task.WhenAll(rich.Play(), poor.Play());
        Assert.True(results[0].vAddEventCoin > 0);
        Assert.Equal(results[0].vAddEventCoin, results[1].vAddEventCoin);
    }

    /// <summary>He has asked for another match, and goes to the lobby before the other one agrees, or just after.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public async Task WhoLeavesARematchPaysNothingAndKnowsHisPurse(bool isMade)
    {
        using var duel = await Meet($"fickle-{isMade}", 2, 5);
        await duel.Play();
        // Sends one golfer's wish and counts the wishes the room then reports. It listens at the
        // second golfer because he is the one who stays.
        async Task<int> Agree(ScriptedGolfer golfer)
        {
            await golfer.Say(new SocketRequestRematch());
            return (await duel.Second.Hear<SocketResponseRematch>()).mResult.Count(wish => wish);
        }
        Assert.Equal(1, await Agree(duel.First));
        if (isMade) Assert.Equal(2, await Agree(duel.Second));
        await duel.One.Lobby!.Send(new SocketRequestQuitChannel { aGSN = duel.One.Gsn, vRematch = true });
        var left = await duel.One.Lobby.Next<SocketResponseQuitChannel>();
        // The purse holds the 1080 of the first match in both cases, so no fee for a rematch is
        // missing, even when it was already made.
        Assert.Equal((true, 1000 - cFee + cPrize), (left.vResult, left.vCoins!.aTotal));
        // If the rematch was made, the one left behind hears that it is cancelled. If not, the
        // wish of the golfer who left is gone, and the other's counts as 1 and not as 2.
        if (isMade) Assert.True((await duel.Two.Lobby!.Next<SocketResponseMatchResult>()).vIsMatchCanceled);
        else Assert.Equal(1, await Agree(duel.Second));
        await duel.Two.Login($"fickle-{isMade}-two");
        // The fresh login shows the loser's 900 coins without a second fee, and no room that would
        // hold him.
        Assert.Equal((1000 - cFee, null), (duel.Two.Data!.aUserInfo.aCoins!.aTotal, duel.Two.Room));
    }

    [Fact]
    public async Task WhoClosesTheGameBeforeTheMatchBeginsKeepsNobodyWaiting()
    {
        using var two = await server.Login("waits");
        ScriptedGolfer waits = new(two, 2);
        // The inner block ends his connection after the pairing and before he enters, while the
        // other is already in the room.
        using (var one = await server.Login("gone"))
        {
            await Task.WhenAll(new ScriptedGolfer(one, 2).Match(1), waits.Match(1));
            await waits.Enter();
        }
        await server.Live(60);
        Assert.True((await two.Lobby!.Next<SocketResponseMatchResult>()).vIsMatchCanceled);
    }

    /// <summary>Nobody has said goodbye.</summary>
    [Fact]
    public async Task TwoWhoStayAtTheResultMayGoOnAfterMinutes()
    {
        using var duel = await Meet("patient", 2, 5);
        await duel.Play();
        await server.Live(150);
        foreach (var golfer in new[] { duel.First, duel.Second }) await golfer.Say(new SocketRequestRematch());
        // The reports are read in the order they came, so one wish is followed by two; a room
        // closed meanwhile would answer neither.
        Assert.Equal(1, (await duel.Second.Hear<SocketResponseRematch>()).mResult.Count(wish => wish));
        Assert.Equal(2, (await duel.Second.Hear<SocketResponseRematch>()).mResult.Count(wish => wish));
    }

    /// <summary>The golfers closed the game before their match began and are long gone, or a newer game no longer has its hole.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public async Task AMatchThatCannotGoOnCostsNothingAndShutsNobodyOut(bool isBegun)
    {
        var name = $"stranded-{isBegun}";
        using (var left = await Meet(name, 0, 0))
        {
            await Task.WhenAll(left.First.Match(1), left.Second.Match(1));
            // The server dies while both are still connected, so the room stays in the database as
            // it was, with the fees taken. The block disposes of the clients only afterwards.
            server.Kill();
        }
        using (SqliteConnection database = new($"Data Source={server.Database};Pooling=false"))
        {
            database.Open();
            using var command = database.CreateCommand();
            // Either the room seems to have been made years ago, or it is in the middle of a shot
            // on a course 99 that doesn't exist. json_set takes these as pairs of path and value.
            var change = isBegun ? $"'$.match.course', 99, '$.state', {(int)ROOM_FSM_STATE.SHOT}" : "'$.made', '2020-01-01T00:00:00.000Z'";
            command.CommandText = $"UPDATE room SET doc = json_set(doc, {change}) WHERE id = (SELECT json_extract(doc, '$.room') FROM player WHERE login = '{name}-one')";
            // If no room were changed, the test would go on and pass for the wrong reason.
            Assert.Equal(1, command.ExecuteNonQuery());
        }
        await server.Start();
        // He has no room and his 1000 coins again, so the fee has come back.
        using (var me = await server.Login(name + "-one")) Assert.Equal((null, 1000), (me.Room, me.Data!.aUserInfo.aCoins!.aTotal));
        using var duel = await Meet(name, 2, 5);
        Assert.Equal(duel.One.Gsn, (await duel.Play()).vWinnerGSN);
    }

    /// <summary>With coins for one match the loser can't go on: both hear it, and that he leaves.</summary>
    [Fact]
    public async Task ARematchThatOneCannotPayIsRefusedToBoth()
    {
        // Meets only to create the two accounts, then stops the server so that their coins can be
        // changed in the file.
        using (await Meet("poor", 0, 0)) server.Kill();
        using (SqliteConnection database = new($"Data Source={server.Database};Pooling=false"))
        {
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = $"UPDATE player SET doc = json_set(doc, '$.info.coins', {cFee}) WHERE login LIKE 'poor-%'";
            Assert.Equal(2, command.ExecuteNonQuery());
        }
        await server.Start();
        // The same name brings back the accounts with 100 coins each. After the match the winner
        // has 180 and the loser 0, too little for another fee.
        using var duel = await Meet("poor", 2, 5);
        await duel.Play();
        await duel.First.Say(new SocketRequestRematch());
        Assert.Equal(1, (await duel.Second.Hear<SocketResponseRematch>()).mResult.Count(wish => wish));
        await duel.Second.Say(new SocketRequestRematch());
        foreach (var golfer in new[] { duel.First, duel.Second }) Assert.Equal(ERRCODE.LACK_COINS, (await golfer.Hear<SocketResponseErrMsg>()).vErrCode);
        // That the first golfer hears him leave shows that the refusal left the room open.
        duel.Second.Leave();
        Assert.Equal(PLAYER_CONN_STATE.DISCONNECTED, (await duel.First.Hear<SocketResponsePlayerConnectState>()).vConnState);
    }
}
