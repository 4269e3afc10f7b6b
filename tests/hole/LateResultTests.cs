/*
 * Starts a putt challenge and a long drive with a result still stored from before, against a local
 * server whose answers each test writes itself. The stage's before step lays out the events,
 * points the network at that server and stores the result, all before the scene opens. A click on
 * the start panel must then deliver the stored result first. The tests read the posts the server
 * got and the user's data to see that the result was counted once and cleared.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>A result whose way to the server was cut off.</summary>
[Collection("Loop")]
public sealed class LateResultTests
{
    /// <summary>
    /// The stored result carries 78 instead, so finding 77 in the tour shows that the key came from
    /// the answer to "puttentershot".
    /// </summary>
    const int cKey = 77;

    static string Reply(HttpPacket packet)
    {
        var members = Wire.Members(packet);
        // The error code goes in front of the packet's own members; 0 lets the client take the
        // answer as a success.
        members.Insert(0, ("errcode", 0));
        return Json.Text(members);
    }

    static void LoadEvents()
    {
        GameStart.LoadServerTables(TestTables.Assets);
        var until = DateTime.MaxValue;
        var events = File.ReadAllText(Path.Combine(TestTables.Assets, "tables/server/event.csv"));
        // The event table is laid out again around the present time, so that an event is active
        // whenever the test runs. This must come before the active event is asked for.
        TableBuilder.LoadServerTable(GolfServerSpecPref.SpecType.EVENT, new EventCalendar().LayOut(events, TimeUtil.UtcNow, ref until));
    }

    /// <summary>The next attempt would be sent in its place, and a putt that dropped would be lost.</summary>
    [Fact]
    public void AHoledPuttCountsBeforeTheNextOneBegins()
    {
        using StandInServer server = new();
        // The answers below read these variables at each request, so setting season or isCut later
        // changes what the server says from then on.
        var (season, dropped, isCut) = (0, 0, true);
        server.Answer = (route, form) =>
        {
            Putt putt = new() { aSeason = season, aSuccessCount = dropped };
            PuttUser mine = new() { aFreeShot = 2 };
            switch (route)
            {
                // While the way is cut the result is refused and nothing is added to dropped. This
                // guarded case has to stand before the plain one.
                case "puttusershot" when isCut: return (404, "");
                case "puttusershot":
                    // The new count is kept in dropped as well, so later answers of the other
                    // routes agree with it: 0 and a success of 1 make 1.
                    putt.aSuccessCount = dropped += int.Parse(form["success"]);
                    return (200, Reply(new HttpPacketPuttUserShot { vPuttSeason = season, vPutt = putt, vPuttUser = mine, vGems = new() }));
                case "puttenterseason": return (200, Reply(new HttpPacketPuttEnterSeason { vPuttSeason = season, vPutt = putt, vPuttUser = mine }));
                case "puttentershot": return (200, Reply(new HttpPacketPuttEnterShot { vPublicKey = cKey, vPuttSeason = season, vPutt = putt, vPuttUser = mine }));
                default: return (200, """{"errcode":0}""");
            }
        };
        try
        {
            using HoleStage stage = new(111, before: () =>
            {
                LoadEvents();
                season = EventSpecTable.get.GetActivePuttChallengeEvent()!.aEventUid;
                GameNetworkManager.ServerAddress = server.Address;
                var user = GameUserData.main;
                user.CreateDummyData();
                user.SetPuttChallengeInfo(new() { aFreeShot = 2 }, new() { aSeason = season });
                // Three braces mark the inserted season, so the single ones remain part of the
                // JSON. The result has to name the active season, which is why it is written only
                // here.
                user.aGolfPuttChallengeTimerPref.SetPlayEventShot($$$"""{"season":{{{season}}},"success":1,"encryption":78,"playeventlog":{}}""");
                new Node("Network").Add<GameNetworkManager>();
                StageEntry.aCurrent = new(new PuttChallengeMode(), aGolfers: 1);
            });
            var start = stage.Hole.vUIPuttChallengeStart!;
            // Counts in a copy, as further posts may arrive in the meantime.
            int Asked(string route) => server.Posts.ToArray().Count(post => post.Route == route);
            // Frames are faster than answers.
            void Until(Func<bool> condition, string what) => stage.Until(() =>
            {
                // A millisecond's rest at each check gives the server time to answer, and the
                // limit is 600 seconds of play because frames pass so quickly.
                Thread.Sleep(1);
                return condition();
            }, what, 600);
            float Length() => Vector3.Distance(stage.Hole.GetBallPosition(), stage.Hole.aCupPosition);
            Until(() => start.Node.Active, "the start panel");
            var first = Length();
            start.OnClickShot();
            // The post alone isn't enough: the lock must be released too, or the next click would
            // come while the first is still being handled.
            Until(() => Asked("puttusershot") == 1 && !GameLock.GetInstance().aIsLock, "the refusal");
            // A refused result must not be followed by a new attempt.
            Assert.Equal(0, Asked("puttentershot"));

            isCut = false;
            start.OnClickShot();
            // The longer way to the cup shows that the stage itself has moved on to the next putt,
            // and not only the count.
            Until(() => dropped == 1 && start.Node.Active && !GameLock.GetInstance().aIsLock && Length() > first + 0.5f, "the next putt");
            // The stored result is gone, yet no attempt has begun; that takes another click.
            Assert.Equal(("", 0), (GameUserData.main.aGolfPuttChallengeTimerPref.GetPlayEventShot(), Asked("puttentershot")));
            start.OnClickShot();
            Until(() => stage.Hole.aEnableShot, "the attempt");
            // Two posts of the result, one refused and one accepted, but only one attempt entered.
            Assert.Equal((2, 1, cKey), (Asked("puttusershot"), Asked("puttentershot"), stage.Tour.aPuttChallengeInfo!.aPublicKey));
        }
        finally
        {
            // The stage is declared within the try block, so it is already disposed here. The
            // online flag and the events are shared and would reach into later tests.
            GameConfig.get.aOnline = 0;
            EventSpecTable.get.Clear();
        }
    }

    /// <summary>The ring is won, so nobody would ever see its bag.</summary>
    [Fact]
    public void ABagThatADriveHasWonOpensOnceTheServerHasTheResult()
    {
        using StandInServer server = new();
        var season = 0;
        // The reward lists 500 coins, but the total after it is given as 987,654, so the test can
        // tell that the user's coins are taken from the server's total.
        server.Answer = (route, _) => route switch
        {
            "ldusershot" => (200, Reply(new HttpPacketLDUserShot
            {
                vSeason = season, vLDUser = new() { aFreeShot = 2 }, vRewadBoxId = 11200101, vRewardList = new([new(REWARD_TYPE.COIN, 0, 500)]), vFinalAfterReward = new() { aCoins = new() { aCoins = 987_654 } },
            })),
            "ldenter" => (200, Reply(new HttpPacketLDEnter { vLDUser = new() { aFreeShot = 2 } })),
            _ => (200, """{"errcode":0}"""),
        };
        try
        {
            using HoleStage stage = new(111, before: () =>
            {
                LoadEvents();
                season = EventSpecTable.get.GetActiveLongDriverEvent()!.aEventUid;
                GameNetworkManager.ServerAddress = server.Address;
                var user = GameUserData.main;
                user.CreateDummyData();
                user.SetLDInfo(new() { aFreeShot = 2 }, []);
                // Stored before the stage opens, with the season of the active event, as in the
                // putting test.
                user.aGolfLongDriverTimerPref.SetPlayEventShot($$$"""{"eventid":1,"season":{{{season}}},"record":231000,"encryption":78,"playeventlog":{}}""");
                new Node("Network").Add<GameNetworkManager>();
                StageEntry.aCurrent = new(new LongDriveMode(), aGolfers: 1);
            });
            void Until(Func<bool> condition, string what) => stage.Until(() =>
            {
                Thread.Sleep(1);
                return condition();
            }, what, 600);
            var start = stage.Hole.vUILongDriverStart!;
            Until(() => start.Node.Active, "the start panel");
            start.OnClickShot();
            Until(() => BoxRewardDirection.aIsOpen, "the bag");
            Until(() =>
            {
                // Each check clicks on while the bag is open, however many clicks it needs. The
                // wait ends when it is closed, the panel is back and the lock is off.
                if (BoxRewardDirection.aIsOpen) Node.FindAny<BoxRewardDirection>()!.OnClickNext();
                return !BoxRewardDirection.aIsOpen && start.Node.Active && !GameLock.GetInstance().aIsLock;
            }, "the next drive");
            // The total is the server's own figure, and the stored drive is cleared.
            Assert.Equal((987_654, ""), (GameUserData.main.aTotalCoins, GameUserData.main.aGolfLongDriverTimerPref.GetPlayEventShot()));
        }
        finally
        {
            GameConfig.get.aOnline = 0;
            EventSpecTable.get.Clear();
        }
    }
}
