/*
 * Checks the matches that house golfers play among themselves, first as Exhibition makes them and
 * then as a running server lists them. The tests of a feat and of a single championship hole load
 * the shared tables, let Exhibition play with a seeded Random, and judge the shots of the round
 * that comes back. The two server tests start a fixture of their own with Exhibits on, log in a
 * viewer and ask repeatedly, since the plays appear only some time after the start.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Plays of house golfers that are worth watching.</summary>
public sealed class ExhibitionTests
{
    /// <summary>
    /// Play may return null when a try does not bring the feat, so this bounds the search; the
    /// first round found ends it.
    /// </summary>
    const int cAttempts = 120;

    /// <summary>
    /// Each row names a field of Feat, a map and a check on the first golfer's shots in order. The
    /// list patterns also fix how many strokes there are: [_, { ... }] takes exactly two, while the
    /// long drive needs a first and a separate last shot, so two to four.
    /// </summary>
    public static TheoryData<string, int, Func<PlayEventShot[], bool>> Feats => new()
    {
        { nameof(Feat.HoleInOne), 111, shots => shots is [{ aHoleIn: true }] },
        { nameof(Feat.Approach), 113, shots => shots is [_, { aHoleIn: true, aPuttingShot: false, aDistance: >= 60 }] },
        { nameof(Feat.LongPutt), 114, shots => shots is [_, { aHoleIn: true, aPuttingShot: true, aDistance: >= 11.9f }] },
        { nameof(Feat.LongDrive), 115, shots => shots is [{ aDistance: >= 270, aGroundType: (int)GolfGroundSpec.EGROUND_TYPE.FairWay }, .., { aHoleIn: true }] and { Length: <= 4 } },
    };

    /// <summary>The first golfer does it with clubs that he has, in a wind of the tour.</summary>
    [Theory, MemberData(nameof(Feats))]
    public void AFeatIsPlayed(string name, int map, Func<PlayEventShot[], bool> isDone)
    {
        TestTables.Share();
        // The row carries only the field's name, so the value is fetched by reflection; nameof in
        // Feats keeps the two in step when a field is renamed.
        var feat = (Feat)typeof(Feat).GetField(name)!.GetValue(null)!;
        // One generator serves all the attempts. Made anew inside the loop with the same seed, it
        // would give each attempt the same start.
        Random chance = new(1);
        Exhibition.Round? round = null;
        for (var i = 0; i < cAttempts && round == null; i++)
        {
            // A map number is the course followed by one digit for the hole: 113 gives course 11,
            // hole 3.
            MatchInfo match = new() { aChannel = 3, aCourse = map / 10, aHole = map % 10, aMatchUsers = [.. new[] { -1, -2 }.Select(gsn => HouseGolfer.User(new(gsn, "A", "", 1, 70), 3))] };
            round = Exhibition.Play(ShippedHolesTests.Content(), match, chance, feat, out _);
        }
        var room = Assert.IsType<Exhibition.Round>(round).Room;
        // Single also demands that each turn holds exactly one shot, whichever golfer played it.
        Assert.True(isDone([.. round.Turns.Select(turn => turn.OfType<PlayEventShot>().Single()).Where(shot => shot.aPlayerIdx == 0)]));
        Assert.All(room.Golfers[0].Shots, shot => Assert.True(room.Match.aMatchUsers[0].aGolfClubDic.aClubDic.ContainsKey(shot.aClubCode) && shot.aWindForce is >= 1000 and <= 4000));
        Assert.False(room.Golfers[1].Holed);
    }

    /// <summary>As a person plays it: one stroke after the other into the cup.</summary>
    [Fact]
    public void AChampionshipsHoleIsPlayedAlone()
    {
        TestTables.Share();
        GameStart.LoadServerTables(TestTables.Assets);
        var round = Exhibition.PlayAlone(ShippedHolesTests.Content(), ChampionShipStageSpecTable.get.GetSpec(1101)!, new(-1, "A", "", 1, 90), new(1))!;
        // The match must carry the stage's number, and a lone golfer has as many turns as strokes.
        Assert.Equal((1, true, 1101, round.Room.Golfers[0].Strokes), (round.Room.Golfers.Count, round.Room.Golfers[0].Holed, round.Room.Match.aChampStageID, round.Turns.Count));
    }

    /// <summary>Whoever looks at the best plays of the championship alone finds those of house golfers, under its name.</summary>
    [Fact]
    public async Task TheChampionshipsHolesAreShownToWhoPlaysAlone()
    {
        await using ServerFixture server = new() { Exhibits = true };
        await server.InitializeAsync();
        using var me = await server.Login("viewer");
        HttpPacketCommunityChampionshipBest plays = new();
        for (var i = 0; i < 600 && plays.vMatchRecords.Count < 2; i++)
        {
            if (i > 0) await Task.Delay(500);
            // A new packet is assigned before it is sent, so the loop's condition reads the latest
            // answer.
            Assert.Equal(ERRCODE.NONE, await me.Ask(plays = new() { vDivision = 1 }));
        }
        // The two lists belong together by position.
        var shown = plays.vChampionshipBests.Zip(plays.vMatchRecords, CommunityLogic.CommunityPlay.Of).ToList();
        Assert.All(shown, play => Assert.True(play.CheckValidity() && play is { vGSN: < 0, vChampsId: > 0, vTitle.Length: > 0 }));
        Assert.Equal(shown.Count, shown.DistinctBy(play => (play.vCourse, play.vHole)).Count());
    }

    [Fact]
    public async Task TheFirstPlaysAreListedWithinSeconds()
    {
        await using ServerFixture server = new() { Settings = """{"Everything":true}""", Exhibits = true };
        await server.InitializeAsync();
        using var me = await server.Login("viewer");
        HttpPacketCommunityRecommends plays = new();
        // Up to 600 rounds of half a second give the server about five minutes.
        for (var i = 0; i < 600 && plays.vRecommends.Count < 2; i++)
        {
            await Task.Delay(500);
            Assert.Equal(ERRCODE.NONE, await me.Ask(plays = new()));
        }
        // The first play listed must be a hole in one: a score of 1 from a single shot.
        Assert.Equal((1, 1, 1), (plays.vRecommends[0].aRecommendReason, plays.vMatchRecords[0].aWinnerScore, plays.vMatchRecords[0].aShotCount));
        HttpPacketCommunityReplayEventData events = new() { vIdx = plays.vRecommends[0].aMatchIdx, vPlayerIdx = plays.vRecommends[0].aPlayerIndex };
        Assert.Equal(ERRCODE.NONE, await me.Ask(events));
        Assert.NotEmpty(Assert.Single(events.eventdata!).aGolfBehaviourList);

        // The first visit of the next day orders new ones.
        var tomorrow = ServerFixture.Monday.AddDays(4);
        await server.Start($$"""{"ClockShift":{{ServerFixture.HoursToThursday + 24}}}""");
        using var again = await server.Login("viewer");
        Assert.Equal(ERRCODE.NONE, await again.Ask(new HttpPacketLobbyInfo { vWantLobbyLogin = 1 }));
        // The list from before the new start is still in plays, so the date, not the count, tells
        // when new ones have come.
        for (var i = 0; i < 600 && !plays.vRecommends.Exists(play => play.aRecommendDate >= tomorrow); i++)
        {
            await Task.Delay(500);
            Assert.Equal(ERRCODE.NONE, await again.Ask(plays = new()));
        }
        Assert.Contains(plays.vRecommends, play => play.aRecommendDate >= tomorrow);
    }
}
