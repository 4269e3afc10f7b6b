/*
 * Plays championships, long drives, putts and special shots against a server that is started again
 * with its clock on another day. At builds the settings for such a day, and a golfer who logs in
 * again under the same name goes on with what he had. Tee, Stroke, Drive, Putt and Special build
 * the packets of an attempt: entering gives a key, which goes into the check value of the shot
 * that follows. The clock must be moved on between entering and shooting, because shots that come
 * too soon are refused. Expected values often depend on the weekday, as days are counted from a
 * Monday.
 */
using System.Globalization;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Events and seasons, on a server whose clock was moved.</summary>
public sealed class ServerEventTests : IAsyncLifetime
{
    /// <summary>Farther than house golfers drive, in thousandths of a yard.</summary>
    const int cBest = 352_000;

    /// <summary>
    /// xUnit makes a new instance for each test, so each one has a server of its own, which begins
    /// on Monday at 00:30.
    /// </summary>
    readonly ServerFixture mServer = new() { Settings = At(0) };

    public Task InitializeAsync() => mServer.InitializeAsync();
    public Task DisposeAsync() => mServer.DisposeAsync();

    /// <summary>Half an hour after all events have begun anew, and some days later.</summary>
    static DateTime StartOf(int days, double hours = 0.5) => ServerFixture.Monday.AddDays(days).AddHours(hours);

    /// <summary>
    /// Days count from the Monday, and hours replace the usual half hour: At(4) is Friday 00:30,
    /// and At(0, hours: 23.9) is Monday 23:54. The invariant culture writes fractions with a dot,
    /// without which the settings wouldn't be valid JSON on some machines.
    /// </summary>
    internal static string At(int days, bool everything = false, double hours = 0.5, int turnTime = 0) =>
        string.Create(CultureInfo.InvariantCulture, $"{{\"ClockShift\":{ServerFixture.HoursTo(StartOf(days, hours))},\"PairAfter\":600,\"TurnTime\":{turnTime},\"Everything\":{(everything ? "true" : "false")}}}");

    /// <summary>
    /// With last set it asks for the championship before the current one, where the final table is
    /// found once the event has ended.
    /// </summary>
    static async Task<HttpPacketGetMyChampsInfo> Champs(ServerClient me, bool last = false)
    {
        HttpPacketGetMyChampsInfo info = new() { vPrev = last };
        Assert.Equal(ERRCODE.NONE, await me.Ask(info));
        return info;
    }

    /// <summary>What the server says of the golfer's championship: round, session, result.</summary>
    static async Task<string> Standing(ServerClient me) => new ChampsInfo((await Champs(me)).aCurrentChamps) is { aEventUid: > 0 } at ? $"{at.aRound},{at.aSession},{(CHAMPS_RESULT)at.aCalculateResult}" : "";

    /// <summary>
    /// Plays one whole championship hole, from the search to the result. A golfer plays it without
    /// a human opponent, so exactly one result must come back.
    /// </summary>
    internal static async Task<UserMatchResult> Hole(ServerClient me)
    {
        ScriptedGolfer golfer = new(me, 2);
        await golfer.Match(10_000, GAMEMODE.CHAMPIONSHIP);
        await golfer.Enter();
        return Assert.Single((await golfer.Play()).vMatchRewards);
    }

    /// <summary>A stage each day; whoever plays a hole of each wins, since everything is to be seen.</summary>
    [Fact]
    public async Task AChampionshipLeadsFromTheEntryToItsBag()
    {
        await mServer.Start(At(0, true));
        // The block closes the connection before the server is started for the next day.
        using (var me = await mServer.Login("champion"))
        {
            // An unknown division must cost nothing: the coins checked below are less by one fee
            // only.
            Assert.Equal(ERRCODE.INVALID_CHAMPIONSHIP_DIVISION, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 4 }));
            Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));
            // The group doesn't come with the answer but over the lobby's socket, so it is awaited
            // there. Data still holds the coins from before the entry, and the message those after
            // it.
            var group = await me.Lobby!.Next<SocketResponseQualifyGroup>();
            // Mondays take 30 percent off the fee.
            Assert.Equal((40, me.Data!.aUserInfo.aCoins!.aTotal - 70), (group.aChampsScores.aChampScoreDic.Count, group.aCoins.aTotal));
            Assert.Equal(ERRCODE.CANNOT_ENTER_CHANNEL, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));
            UserMatchResult first = await Hole(me), second = await Hole(me);
            // The total includes the hole just played, while the score shows what stood before it
            // and is empty at the first hole. With holes of 3 and 4 the second result would have
            // total 7 and score 3.
            Assert.Equal((first.aScore.ToString(CultureInfo.InvariantCulture), "", 3), (first.aChampionShipTotal, first.aChampionShipScore, first.aChampionShipHoleCount));
            Assert.Equal(((first.aScore + second.aScore).ToString(CultureInfo.InvariantCulture), first.aChampionShipTotal), (second.aChampionShipTotal, second.aChampionShipScore));
            Assert.Equal(2, (await Champs(me)).aChampsScores!.aChampScoreDic[(int)me.Gsn].aPlayed);
            Assert.Equal("1,1,NOT_COMPLETE", await Standing(me));
        }
        // Each row has the day, the standing found on arrival and the size of the group, which
        // halves from 40 to 20 to 10. On day 1 he has passed already and may not enter again; on
        // days 2 and 3 he plays one hole, which takes him on.
        foreach (var (day, before, golfers) in new[] { (1, "1,1,PASS", 40), (2, "2,1,NOT_COMPLETE", 20), (3, "3,1,NOT_COMPLETE", 10) })
        {
            await mServer.Start(At(day, true));
            using var me = await mServer.Login("champion");
            Assert.Equal((before, golfers), (await Standing(me), (await Champs(me)).aChampsScores!.aChampScoreDic.Count));
            if (day > 1) await Hole(me);
            else Assert.Equal(ERRCODE.CANNOT_ENTER_CHANNEL, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));
        }
        await mServer.Start(At(4, true));
        using var winner = await mServer.Login("champion");
        // On Friday the championship is over: nothing current is left, and the table of ten comes
        // from the previous event. The lowest total wins.
        Assert.Equal("", await Standing(winner));
        var table = (await Champs(winner, true)).aChampsScores!.aChampScoreDic;
        Assert.Equal((10, winner.Gsn), (table.Count, table.Values.MinBy(score => score.aTotalScore)!.aGsn));
        HttpPacketGetChampsReward reward = new();
        // The parts of a tuple are evaluated from left to right, so the second claim surely
        // follows the first and finds the reward gone.
        Assert.Equal((ERRCODE.NONE, ERRCODE.INVALID_SLOT), (await winner.Ask(reward), await winner.Ask(new HttpPacketGetChampsReward())));
        Assert.Equal((1, 3, true), (reward.vHistory!.aRank, reward.vHistory.aRound, reward.vRewardList!.aRewardList.Count > 0));
        // The history is read from a new login, and the entry is found by the event of the reward
        // just claimed.
        Assert.Contains((await winner.Login("champion")).Data!.aChampsHistory, end => end.aEventUid == reward.vHistory.aEventUid && end.aRank == 1);
        Assert.Equal(ERRCODE.NONE, await winner.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AHoleThatEndsAfterItsStageDoesNotCount(bool closesTheGame)
    {
        // It is Monday 23:54, six minutes before the stage ends. The long turn time keeps the
        // golfer's turn open while the clock is moved on.
        await mServer.Start(At(0, hours: 23.9, turnTime: 600));
        using var me = await mServer.Login("late");
        Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));
        var first = await Hole(me);
        // The steps of Hole are written out here because midnight has to fall between entering the
        // match and playing it.
        ScriptedGolfer golfer = new(me, 2);
        await golfer.Match(10_000, GAMEMODE.CHAMPIONSHIP);
        await golfer.Enter();
        // 361 seconds after 23:54 it is just past midnight, so the first hole lies within the
        // stage and this one ends outside it.
        await mServer.Live(361);
        // One case stays connected, the other logs in anew and carries the match on over the new
        // connection. A using variable may be null, and then nothing is disposed of.
        using var again = closesTheGame ? await me.Login("late") : null;
        if (again != null) await golfer.Return(again);
        var late = Assert.Single((await golfer.Play()).vMatchRewards);
        // The card still shows the holes before it.
        Assert.Equal(("", first.aChampionShipTotal, 3), (late.aChampionShipTotal, late.aChampionShipScore, late.aChampionShipHoleCount));
    }

    [Fact]
    public async Task WhoPlaysNoHolePaysAgainForAnotherSession()
    {
        using (var me = await mServer.Login("absent")) Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));
        await mServer.Start(At(1));
        using (var me = await mServer.Login("absent"))
        {
            // Standings read as round, session and result. Having paid without playing a hole, he
            // has failed session 1 and may buy session 2 of the same round.
            Assert.Equal("1,1,FAIL", await Standing(me));
            Assert.Equal(ERRCODE.NONE, await me.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }));
            // The standing is read first, but the group message waits in the lobby until it is
            // fetched. Its coins show what is left after the second entry.
            Assert.Equal(("1,2,NOT_COMPLETE", 860), (await Standing(me), (await me.Lobby!.Next<SocketResponseQualifyGroup>()).aCoins.aTotal));
        }
        await mServer.Start(At(3));
        using var late = await mServer.Login("absent");
        Assert.Equal("1,2,FAIL", await Standing(late));
        // By Thursday entry is closed, and a golfer who never got past round 1 has no reward to
        // claim.
        Assert.Equal((ERRCODE.CANNOT_ENTER_CHANNEL, ERRCODE.INVALID_SLOT), (await late.Ask(new HttpPacketChampionShipEnter { vDivision = 1 }), await late.Ask(new HttpPacketGetChampsReward())));
    }

    /// <summary>The events begin on a Monday.</summary>
    [Theory]
    [InlineData(0, "CHAMS_FEE")]
    [InlineData(2, "CHAMS_FEE,TOUR_FEE")]
    [InlineData(4, "LONG_DRIVE")]
    [InlineData(6, "LONG_DRIVE,TOUR_REWARD_GOLD")]
    public async Task EachDayOfTheWeekHasItsPromotions(int day, string types)
    {
        await mServer.Start(At(day));
        using var me = await mServer.Login("saver");
        HttpPacketLobbyInfo info = new() { vWantLobbyLogin = 1 };
        Assert.Equal(ERRCODE.NONE, await me.Ask(info));
        // The list may also hold promotions of other days, so only those running at the server's
        // present time are kept. The end itself no longer belongs to a promotion.
        var now = info.vUserGameEventList.aUserEventList.Where(promotion => promotion.start_date <= StartOf(day) && StartOf(day) < promotion.end_date).ToList();
        // Intersect keeps the order of the server's list and drops repeated types, so the expected
        // text has to follow that order. Other types of promotion are left out.
        Assert.Equal(types, string.Join(',', now.Select(promotion => promotion.event_type).Intersect([eUSER_GAME_EVENT_TYPE.CHAMS_FEE, eUSER_GAME_EVENT_TYPE.TOUR_FEE, eUSER_GAME_EVENT_TYPE.LONG_DRIVE, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD])));
        // A new player has used nothing, so as many uses are left as there can be.
        Assert.All(now, promotion => Assert.Equal(promotion.max_count, promotion.count));
    }

    /// <summary>A stroke that ends so many thousandths of a yard down the hole, or at another place.</summary>
    static PlayEventShot.PlayEventLog Stroke(int map, int club, int yards, Vector3? rest = null)
    {
        // Without a given place the ball ends straight down the course from the tee: 280000
        // thousandths are 280 yards, about 256 metres. Only then is it set on the ground; a given
        // place is kept exactly, so that tests can put the ball into the air or beside the cup.
        var (course, line) = (TrueShots.Course(map).Result, GolfLine.GetInstance());
        var at = rest ?? course.Start(1, 0) + new Vector3(0, 0, line.YardToMeter(yards / 1000f));
        if (rest == null && course.In(0).Ground(at.X, at.Z, out var height, out _, out _)) at.Y = (float)height;
        return new() { aClubCode = club, aYardMilli = yards, aElapsedTimeMilli = 6000, aLastPoint = at };
    }

    /// <summary>
    /// The check value covers the key of the attempt, the season, the score and the club, distance
    /// and time of the stroke. It has to be computed after the last change to these, or the shot is
    /// refused for the value alone.
    /// </summary>
    static int Encrypt(int key, int season, int score, PlayEventShot.PlayEventLog log) => AttemptValue.Get(key, season, score, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli);

    /// <summary>
    /// The claimed record and the distance the ball flew are separate, so that a test can claim
    /// more or less than was flown.
    /// </summary>
    static HttpPacketLDUserShot Drive(HttpPacketLDEnterShot enter, int record, int flown) => Drive(enter, record, Stroke(911, GolfClubSpecTable.cEventDriver, flown));
    static HttpPacketLDUserShot Drive(HttpPacketLDEnterShot enter, int record, PlayEventShot.PlayEventLog log) =>
        new() { vShotSeason = enter.vSeason, vShotScore = record, vEventLog = log, vEncrypt = Encrypt(enter.vPublicKey, enter.vSeason, record, log) };

    /// <summary>As long as a drive takes at least.</summary>
    Task Fly() => mServer.Live(EventStroke.DriveTime + 0.1);

    /// <summary>
    /// Enters an attempt, free or from the promotion, and returns the packet with the answer in it.
    /// Drive needs its key and season.
    /// </summary>
    static async Task<HttpPacketLDEnterShot> Tee(ServerClient me, ERRCODE expected = ERRCODE.NONE, bool promotion = false)
    {
        HttpPacketLDEnterShot enter = new() { vIsFreeShot = !promotion, vIsUserEventShot = promotion };
        Assert.Equal(expected, await me.Ask(enter));
        return enter;
    }

    /// <summary>
    /// Each case spoils one thing in an otherwise believable drive. The text names the case and is
    /// also the golfer's login name, so the cases don't share attempts.
    /// </summary>
    public static TheoryData<string, int, Action<PlayEventShot.PlayEventLog>> Unbelievable => new()
    {
        { "farther than any ball goes", 429_999, _ => { } },
        { "a place that isn't as far away", 320_000, log => log.aLastPoint = Stroke(911, 0, 200_000).aLastPoint },
        { "nowhere", 320_000, log => log.aLastPoint = default },
        { "high above the course", 320_000, log => log.aLastPoint += new Vector3(0, 50, 0) },
        { "a club that the event doesn't lend", 320_000, log => log.aClubCode = 1100 },
        { "no number", 320_000, log => log.aLastPoint = new(float.NaN) },
    };

    /// <summary>The attempt is lost, and nothing won.</summary>
    [Theory, MemberData(nameof(Unbelievable))]
    public async Task AnInventedDriveIsRefused(string name, int record, Action<PlayEventShot.PlayEventLog> forge)
    {
        // The waiting and the check value are right here, as Drive computes the value after the
        // forging. What is left to refuse is the content of the stroke.
        using var me = await mServer.Login(name);
        var enter = await Tee(me);
        await Fly();
        var log = Stroke(911, GolfClubSpecTable.cEventDriver, record);
        forge(log);
        // The second drive would be believable on its own, but it uses the same attempt, which the
        // first one has spent.
        Assert.Equal((ERRCODE.LONGDRIVE_REFUSED, ERRCODE.LONGDRIVE_REFUSED), (await me.Ask(Drive(enter, record, log)), await me.Ask(Drive(enter, 280_000, 280_000))));
        Assert.Equal(0, (await Tee(me)).vRankers!.Find(ranker => ranker.aGSN == me.Gsn)!.aScore);
    }

    /// <summary>Nobody strikes, flies and lands in less than no time, and a putt that lies beside the cup hasn't dropped.</summary>
    [Fact]
    public async Task AStrokeTakesItsTimeAndAPuttDropsIntoTheCup()
    {
        using var me = await mServer.Login("hasty");
        // The server's clock stands still for a while: on a busy machine a request takes as long as a stroke.
        await mServer.Live(0, "hasty");
        // Entering and driving follow at once with no time lived between them, so only the haste
        // can be the reason for the refusal.
        Assert.Equal(ERRCODE.LONGDRIVE_REFUSED, await me.Ask(Drive(await Tee(me), 280_000, 280_000)));
        await mServer.Live(0, "hasty");
        HttpPacketPuttEnterShot enter = new() { vIsFreeShot = true };
        Assert.Equal(ERRCODE.NONE, await me.Ask(enter));
        Assert.Equal(ERRCODE.PUTT_REFUSED, await me.Ask(Putt(enter)));
        enter = new() { vIsFreeShot = true };
        // The first attempt leaves two free putts and this one leaves 1, so the refused putt has
        // cost an attempt.
        Assert.Equal((ERRCODE.NONE, 1), (await me.Ask(enter), enter.vPuttUser!.aFreeShot));
        // Now enough time has passed, so the next refusal is due to the ball lying three metres
        // past the cup.
        await mServer.Live(EventStroke.PuttTime);
        Assert.Equal(ERRCODE.PUTT_REFUSED, await me.Ask(Putt(enter, 3)));
        HttpPacketEnterSpecialShot special = new() { vIsFreeShot = true, vDifficulty = 1 };
        Assert.Equal(ERRCODE.NONE, await me.Ask(special));
        // The ball lies in the cup, but no time has passed since entering. Special shots answer
        // with the codes of the long drive.
        Assert.Equal(ERRCODE.LONGDRIVE_REFUSED, await me.Ask(Special(special, 0, 0)));
    }

    [Fact]
    public async Task EachRingOfTheLongDriveGivesItsBagOnce()
    {
        // The last drive is kept outside the blocks, because its season and rank are compared
        // after the server has moved to the next week.
        HttpPacketLDUserShot last = new();
        using (var me = await mServer.Login("driver"))
        {
            var enter = await Tee(me);
            var again = await Tee(me);
            // Who comes back goes on with the same attempt.
            Assert.Equal((enter.vPublicKey, 2), (again.vPublicKey, again.vLDUser!.aFreeShot));
            var wrong = Drive(enter, 280_000, 280_000);
            // A check value off by one is refused without spending the attempt: the same key still
            // serves for the first good drive below.
            wrong.vEncrypt++;
            await Fly();
            Assert.Equal(ERRCODE.LONGDRIVE_REFUSED, await me.Ask(wrong));
            // The digits are the five reward flags. 280 yards set the fourth, and 281 yards add
            // the fifth while the fourth stays set.
            foreach (var (record, rings) in new[] { (280_000, "00010"), (281_000, "00011") })
            {
                await Fly();
                var shot = Drive(enter, record, record);
                // The second drive claims one thousandth more with the same key. It is refused, so
                // one attempt can't be used to improve a record.
                Assert.Equal((ERRCODE.NONE, ERRCODE.LONGDRIVE_REFUSED), (await me.Ask(shot), await me.Ask(Drive(enter, record, record + 1))));
                var mine = shot.vRankers!.Find(ranker => ranker.aGSN == me.Gsn)!;
                Assert.Equal((record, rings, 50), (mine.aScore, $"{mine.aDistanceReward1}{mine.aDistanceReward2}{mine.aDistanceReward3}{mine.aDistanceReward4}{mine.aDistanceReward5}", shot.vRankers.Count));
                Assert.True(shot.vRewardList!.aRewardList.Count > 0);
                // This enters the next attempt. With the first one and the two entered in this
                // loop, the three free ones of the week are used up.
                enter = await Tee(me);
            }
            // Farther than the ball flew: the attempt is lost.
            Assert.Equal((ERRCODE.LONGDRIVE_REFUSED, ERRCODE.LONGDRIVE_REFUSED), (await me.Ask(Drive(enter, 350_000, 300_000)), await me.Ask(Drive(enter, 300_000, 300_000))));
            // Neither a free attempt nor one of a promotion is left: the free ones are spent, and
            // Monday has no long drive promotion.
            await Tee(me, ERRCODE.LONGDRIVE_REFUSED);
            await Tee(me, ERRCODE.LONGDRIVE_REFUSED, true);
        }
        await mServer.Start(At(4));
        using (var me = await mServer.Login("driver"))
        {
            // Fridays bring two more, beside the free ones.
            for (var left = 1; left >= 0; left--)
            {
                // Attempts of the promotion leave the three free ones untouched, and their own
                // count falls from 1 to 0.
                var enter = await Tee(me, promotion: true);
                Assert.Equal((3, left), (enter.vLDUser!.aFreeShot, enter.vUserGameEventList!.aUserEventList.Find(promotion => promotion.event_type == eUSER_GAME_EVENT_TYPE.LONG_DRIVE)!.count));
                await Fly();
                // The first drive claims 352 yards and the second only 302, while the ball flew
                // 353 both times. The rank must stay 1, since the better record counts.
                Assert.Equal(ERRCODE.NONE, await me.Ask(last = Drive(enter, left == 1 ? cBest : cBest - 50_000, cBest + 1000)));
            }
            Assert.Equal(1, last.vRanking);
            await Tee(me, ERRCODE.LONGDRIVE_REFUSED, true);
        }
        // The two forms differ in vConsumed, so that the second is a new question and not a
        // repetition that gets the stored answer.
        HttpPacketLobbyInfo told = new() { vWantLobbyLogin = 1 }, repeated = new() { vWantLobbyLogin = 1, vConsumed = 1 };
        await mServer.Start(At(7));
        // Not every answer is shown: the same bag is told until the player has seen it.
        using (var me = await mServer.Login("driver")) Assert.Equal((ERRCODE.NONE, ERRCODE.NONE), (await me.Ask(told), await me.Ask(repeated)));
        // He may have closed the game then, and come back weeks later.
        await mServer.Start(At(21));
        using var later = await mServer.Login("driver");
        // Packs all that tells of the bag into one text, so that two answers can be compared as a
        // whole.
        string Of(HttpPacketLobbyInfo news) => Json.Text(Wire.Out(news.vRewardList)) + Json.Text(Wire.Out(news.vFinalAfterReward)) + news.vRewadBoxId + news.vTallying;
        Assert.Equal(Of(told), Of(repeated));
        // vShownDrives names the season whose news the player has seen. Only this ends the
        // telling.
        HttpPacketLobbyInfo after = new() { vWantLobbyLogin = 1, vShownDrives = told.vSeason };
        Assert.Equal(ERRCODE.NONE, await later.Ask(after));
        // The news comes under the number of the new season but still shows the old table, with
        // his best drive of 352 yards.
        Assert.Equal((last.vSeason + 1, 0, 1, cBest), (told.vSeason, told.vNo, told.vTallying, told.vRankers!.Find(ranker => ranker.aGSN == later.Gsn)!.aScore));
        Assert.True(told.vRewadBoxId > 0 && told.vRewardList!.aRewardList.Count > 0);
        // Once the news is marked as seen, the answer has no bag, and his score in the new table
        // is 0.
        Assert.Equal((1, 0, 0, 0), (after.vNo, after.vTallying, after.vRewadBoxId, after.vRankers!.Find(ranker => ranker.aGSN == later.Gsn)!.aScore));
    }

    /// <summary>A developer sees it at each start; what comes unseen would lie on the server only.</summary>
    [Fact]
    public async Task WithEverythingDueTheDriveBringsOneBagAStart()
    {
        await mServer.Start(At(0, true));
        // The season shown is carried over to the second start. There the bag must come although
        // it was marked as seen before, and then not a second time within the same login.
        for (int start = 0, shown = 0; start < 2; start++)
        {
            using var me = await mServer.Login("developer");
            HttpPacketLobbyInfo told = new() { vWantLobbyLogin = 1, vShownDrives = shown };
            Assert.Equal(ERRCODE.NONE, await me.Ask(told));
            Assert.True(told.vRewadBoxId > 0);
            shown = told.vSeason;
            HttpPacketLobbyInfo after = new() { vWantLobbyLogin = 1, vShownDrives = shown };
            Assert.Equal((ERRCODE.NONE, 0, 0), (await me.Ask(after), after.vTallying, after.vRewadBoxId));
        }
    }

    /// <summary>From the next place into the cup, or so many metres past it.</summary>
    static HttpPacketPuttUserShot Putt(HttpPacketPuttEnterShot enter, float past = 0)
    {
        // The starting place depends on how many putts have dropped already. The rest lies on the
        // line from there through the cup, by past metres beyond it, and the distance is measured
        // flat, without height. The packet claims success even for a missed putt, so the server
        // has to judge by the place.
        var course = TrueShots.Course(111).Result;
        Vector3 from = course.Putt(enter.vPutt!.aSuccessCount), rest = course.Cup + Vector3.Normalize(course.Cup - from) * past;
        var yards = GolfLine.GetInstance().MeterToYard(Vector2.Distance(new(from.X, from.Z), new(rest.X, rest.Z)));
        var log = Stroke(111, GolfClubSpecTable.get.GetTourDefaultSpec((int)GolfClubSpec.ECLUB_TYPE.PUTTER, 0)!.aCode, (int)(yards * 1000), rest);
        return new() { vShotSeason = enter.vPuttSeason, vSuccess = 1, vEventLog = log, vEncrypt = Encrypt(enter.vPublicKey, enter.vPuttSeason, 1, log) };
    }

    /// <summary>Who is still on the course when the next season has begun loses that one shot.</summary>
    [Fact]
    public async Task AShotThatOutlivesItsSeasonBringsNothing()
    {
        // Both entries are made in the first week and kept beyond the block, so that their shots
        // can be sent a week later.
        HttpPacketLDEnterShot drive;
        HttpPacketPuttEnterShot putt = new() { vIsFreeShot = true };
        using (var me = await mServer.Login("late"))
        {
            drive = await Tee(me);
            Assert.Equal(ERRCODE.NONE, await me.Ask(putt));
        }
        await mServer.Start(At(7));
        using var later = await mServer.Login("late");
        // Each game answers with its own code for a season that is over.
        Assert.Equal((ERRCODE.LONGDRIVE_SEASON_OVER, ERRCODE.PUTT_SEASON_OVER), (await later.Ask(Drive(drive, 280_000, 280_000)), await later.Ask(Putt(putt))));
        var next = await Tee(later);
        HttpPacketPuttEnterShot nextPutt = new() { vIsFreeShot = true };
        Assert.Equal(ERRCODE.NONE, await later.Ask(nextPutt));
        // One of three free attempts is in use in each game, so what was left open last week costs
        // nothing in the new one.
        Assert.Equal((2, 2, 0), (next.vLDUser!.aFreeShot, nextPutt.vPuttUser!.aFreeShot, nextPutt.vPutt!.aSuccessCount));
        // One wait serves for both games, because the putt was entered before it too.
        await Fly();
        Assert.Equal((ERRCODE.NONE, ERRCODE.NONE), (await later.Ask(Drive(next, 280_000, 280_000)), await later.Ask(Putt(nextPutt))));
    }

    /// <summary>Begun in one season and left open, what was bought is there once more in the next one.</summary>
    [Fact]
    public async Task ABoughtAttemptOutlivesItsSeason()
    {
        static PurchaseResultInfo Receipt(string game) => new() { vTransactionId = game, vPurchaseToken = $"{game}_1:{game}", vPayId = "1", vUserPayload = "" };
        using (var me = await mServer.Login("buyer"))
        {
            // For each game the purchase stands before the entry that uses it up, and the steps
            // are sent in this order.
            HttpPacket[] steps =
            [
                new HttpPacketLDBuyCashShot { vInAppMetaId = 1, vShotType = 1, vPurchase = Receipt("long_drive") }, new HttpPacketLDEnterShot { vIsPayShot = true },
                new HttpPacketPuttBuyCashShot { vInAppMetaId = 1, vShotType = 1, vPurchase = Receipt("putt") }, new HttpPacketPuttEnterShot { vIsPayShot = true },
                new HttpPacketBuySpecialShotCashPayShot { vInAppMetaId = 1, vShotType = 1, vPurchase = Receipt("special_shot") }, new HttpPacketEnterSpecialShot { vIsPayShot = true, vDifficulty = 1 },
            ];
            foreach (var step in steps) Assert.Equal(ERRCODE.NONE, await me.Ask(step));
            // All three attempts are in use now, so none is left to begin.
            Assert.Equal((0, 0, 0), await Bought(me));
        }
        // The attempt comes back in the first new season. In the second it must still be one, and
        // not one more for each week.
        foreach (var day in (int[])[7, 14])
        {
            await mServer.Start(At(day));
            using var later = await mServer.Login("buyer");
            Assert.Equal((1, 1, 1), await Bought(later));
        }

        static async Task<(int Drives, int Putts, int Shots)> Bought(ServerClient me)
        {
            HttpPacketLobbyInfo lobby = new() { vWantLobbyLogin = 1 };
            Assert.Equal(ERRCODE.NONE, await me.Ask(lobby));
            return (lobby.vLDUser!.aPayShot, lobby.vPuttUser!.aPayShot, lobby.vUserSpecialShot!.aPayShot);
        }
    }

    [Fact]
    public async Task EachPuttPaysItsOwnGemsUntilAllHaveDropped()
    {
        // The list goes over both days, as the row of putts continues: three drop on Monday and
        // two on Tuesday. The sixth entry is then refused and leaves the loop.
        List<int> gems = [];
        foreach (var day in (int[])[0, 1])
        {
            await mServer.Start(At(day));
            using var me = await mServer.Login("putter");
            for (var i = 0; i < 3; i++)
            {
                HttpPacketPuttEnterShot enter = new() { vIsFreeShot = true };
                var code = await me.Ask(enter);
                if (gems.Count == 5) Assert.Equal(ERRCODE.PUTT_REFUSED, code);
                if (code != ERRCODE.NONE) break;
                await mServer.Live(EventStroke.PuttTime);
                var shot = Putt(enter);
                var before = me.Data!.aUserInfo.aGems!.aTotal;
                // The same putt sent again is refused, so its gems are paid once.
                Assert.Equal((ERRCODE.NONE, ERRCODE.PUTT_REFUSED), (await me.Ask(shot), await me.Ask(Putt(enter))));
                gems.Add(shot.vAddValue);
                // Data shows the gems as of the login, so only the first putt of a day can be
                // compared with it.
                if (i == 0) Assert.Equal(before + shot.vAddValue, shot.vGems!.aTotal);
            }
        }
        Assert.Equal([2, 3, 5, 8, 12], gems);
    }

    /// <summary>
    /// The ring is what the packet claims, and remain is how far short of the cup the ball lies, in
    /// thousandths of a yard. The two needn't fit together, which lets a test claim a ring that the
    /// ball missed. The way from the tee is flattened, so the ball keeps the height of the cup. The
    /// event's number takes the place of the season in the check value.
    /// </summary>
    static HttpPacketPlaySpecialShot Special(HttpPacketEnterSpecialShot enter, int ring, int remain)
    {
        var (course, line) = (TrueShots.Course(111).Result, GolfLine.GetInstance());
        Vector3 tee = course.Start(1, 0), way = Vector3.Normalize((course.Cup - tee) with { Y = 0 }), rest = course.Cup - way * line.YardToMeter(remain / 1000f);
        var log = Stroke(111, 1300, (int)(line.MeterToYard(Vector2.Distance(new(tee.X, tee.Z), new(rest.X, rest.Z))) * 1000), rest);
        log.aRemainYardMilli = remain;
        return new() { vDifficulty = 1, vPointIndex = ring, vEventId = enter.vUserSpecialShot!.aId, vEventLog = log, vEncrypt = Encrypt(enter.vPublicKey, enter.vUserSpecialShot.aId, ring, log) };
    }

    /// <summary>One free shot every eight hours; what a ball wins depends on where it lies and on the bags that are left.</summary>
    [Fact]
    public async Task ASpecialShotWinsTheBagOfItsRing()
    {
        using (var me = await mServer.Login("special"))
        {
            HttpPacketEnterSpecialShot enter = new() { vIsFreeShot = true, vDifficulty = 1 }, again = new() { vIsFreeShot = true, vDifficulty = 1 }, late = new() { vIsFreeShot = true, vDifficulty = 2 };
            Assert.Equal((ERRCODE.NONE, ERRCODE.NONE), (await me.Ask(enter), await me.Ask(again)));
            // Entering twice gives the same key, and the single free shot is counted once.
            Assert.Equal((enter.vPublicKey, 0), (again.vPublicKey, again.vUserSpecialShot!.aFreeShot));
            await Fly();
            var cup = Special(enter, 0, 0);
            Assert.Equal(ERRCODE.NONE, await me.Ask(cup));
            Assert.Equal((10, 1), (cup.vUserSpecialShot!.aSP, cup.vUserSpecialShot.aItemBox1));
            Assert.True(cup.vRewardList!.aRewardList.Count > 0);
            // The attempt is spent, so claiming another ring with it fails. Another difficulty
            // doesn't bring a second free shot either.
            Assert.Equal((ERRCODE.LONGDRIVE_REFUSED, ERRCODE.LONGDRIVE_REFUSED), (await me.Ask(Special(enter, 1, 0)), await me.Ask(late)));

            // Ten points buy a blue bag, and then nothing more.
            HttpPacketExchangSpecialShotReward bag = new() { vBoxIndex = 3 };
            // The order matters: bag 2 is refused while the ten points are still there, bag 3
            // takes them all, and bag 4 finds none left.
            Assert.Equal((ERRCODE.LONGDRIVE_REFUSED, ERRCODE.NONE, ERRCODE.LONGDRIVE_REFUSED), (await me.Ask(new HttpPacketExchangSpecialShotReward { vBoxIndex = 2 }), await me.Ask(bag), await me.Ask(new HttpPacketExchangSpecialShotReward { vBoxIndex = 4 })));
            // Indexes begin at 0 and the counters at 1, so bag 3 is counted in aItemBox4, as ring
            // 0 was in aItemBox1 above.
            Assert.Equal((0, 1), (bag.vUserSpecialShot!.aSP, bag.vUserSpecialShot.aItemBox4));
        }
        await mServer.Start(At(1));
        using (var me = await mServer.Login("special"))
        {
            // The cup has no bag left: the ball wins that of the ring around it.
            HttpPacketEnterSpecialShot enter = new() { vIsFreeShot = true, vDifficulty = 1 };
            Assert.Equal(ERRCODE.NONE, await me.Ask(enter));
            await Fly();
            var cup = Special(enter, 0, 0);
            Assert.Equal(ERRCODE.NONE, await me.Ask(cup));
            // The counter of the cup stays at the 1 from the day before, and the next ring's goes
            // up instead.
            Assert.Equal((1, 1), (cup.vUserSpecialShot!.aItemBox1, cup.vUserSpecialShot.aItemBox2));
        }
        await mServer.Start(At(2));
        using var liar = await mServer.Login("special");
        HttpPacketEnterSpecialShot last = new() { vIsFreeShot = true, vDifficulty = 1 };
        Assert.Equal(ERRCODE.NONE, await liar.Ask(last));
        // Enough time passes first, so that the distance is the reason for the refusal and not the
        // haste.
        await Fly();
        // Seven yards are more than six metres; the attempt is lost.
        Assert.Equal((ERRCODE.LONGDRIVE_REFUSED, ERRCODE.LONGDRIVE_REFUSED), (await liar.Ask(Special(last, 2, 7000)), await liar.Ask(Special(last, 3, 7000))));
    }

    [Fact]
    public async Task ASpecialShotInTheAirAsTheWeekClosesStillWins()
    {
        // Sunday 22:54 and seven minutes more make 23:01, after the event has closed for the week.
        await mServer.Start(At(6, hours: 22.9));
        using var me = await mServer.Login("late");
        HttpPacketEnterSpecialShot enter = new() { vIsFreeShot = true, vDifficulty = 1 }, next = new() { vIsPayShot = true, vDifficulty = 1 };
        Assert.Equal(ERRCODE.NONE, await me.Ask(enter));
        await mServer.Live(7 * 60);
        var cup = Special(enter, 0, 0);
        // The shot entered before the closing still counts, while a new entry is told that the
        // season is over. The entry comes second, so it can't disturb the open attempt.
        Assert.Equal((ERRCODE.NONE, ERRCODE.LONGDRIVE_SEASON_OVER), (await me.Ask(cup), await me.Ask(next)));
        Assert.Equal(1, cup.vUserSpecialShot!.aItemBox1);
    }

    /// <summary>With days of two seconds a challenge lasts for six.</summary>
    [Fact]
    public async Task SeasonsFollowEachOtherWhileTheServerRuns()
    {
        // A day has 86400 seconds, which this factor shortens to about two.
        await mServer.Start("""{"WaitFactor":0.00002}""");
        using var me = await mServer.Login("patient");
        List<int> seasons = [];
        // Asks again and again until three different seasons have been seen, half a second apart,
        // which is far less than a season lasts, so none is missed. After 600 rounds it gives up.
        for (var consumed = 0; seasons.Count < 3; consumed++)
        {
            // The same form again would get the same answer.
            HttpPacketLobbyInfo info = new() { vWantLobbyLogin = 1, vConsumed = consumed };
            Assert.Equal(ERRCODE.NONE, await me.Ask(info));
            if (!seasons.Contains(info.vPuttSeason)) seasons.Add(info.vPuttSeason);
            Assert.True(consumed < 600, "The season never ended");
            await mServer.Live(0.5);
        }
        // The numbers begin anew after a thousand seasons.
        Assert.Equal([1, 1], seasons.Skip(1).Zip(seasons, (next, last) => (next - last + 1000) % 1000));
    }

    /// <summary>A week later the league has ended and the pass goes on; a month later there is another one.</summary>
    [Fact]
    public async Task SeasonsEndAndTheirRewardsComeOnce()
    {
        using (var me = await mServer.Login("season"))
        using (var other = await mServer.Login("rival"))
        {
            ScriptedGolfer winner = new(me, 2), loser = new(other, 5);
            // Both search at the same time, since each one's match needs the other. For the same
            // reason the later steps run together too.
            await Task.WhenAll(winner.Match(1), loser.Match(1));
            await Task.WhenAll(winner.Enter(), loser.Enter());
            await Task.WhenAll(winner.Play(), loser.Play());
        }
        mServer.Kill();
        await mServer.Start(At(7));
        using var later = await mServer.Login("season");
        Assert.True(later.Data!.aLeague.aReward is { aBoxId: > 0, aDivisionGem: > 0 });
        // The league's reward comes with the first login after its end and is gone at the next
        // one.
        Assert.Null((await later.Login("season")).Data!.aLeague.aReward);
        HttpPacketSurgePass first = new(), second = new();
        Assert.Equal(ERRCODE.NONE, await later.Ask(first));
        mServer.Kill();
        // Five weeks after the start the next pass has begun.
        await mServer.Start(At(35));
        using var last = await mServer.Login("season");
        Assert.Equal(ERRCODE.NONE, await last.Ask(second));
        // Two for the victory, and those of the league's bag.
        Assert.InRange(first.vSurgePassAchieve!.aTierPoint, 2, 10);
        // The season number is one higher, and the points begin again at 0.
        Assert.Equal((first.vSurgePassAchieve.aSeason + 1, 0), (second.vSurgePassAchieve!.aSeason, second.vSurgePassAchieve.aTierPoint));
    }
}
