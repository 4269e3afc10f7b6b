/*
 * Checks GetState and GetLook, which turn a championship's results into the marks and looks of its
 * rounds. Each case sets the device clock by its day and spells the results as four letters. The
 * test loads an event with two qualifying sessions, an opening round and a final, then compares
 * the joined names with the expected strings.
 */
using static TeeSurge.ChampionShipRoundHighlight;
using static TeeSurge.ChampionShipRoundItem;

namespace TeeSurge.Tests;

/// <summary>What the rounds' marks tell a player at each point of a championship with two sessions.</summary>
[Collection("Loop")]
public sealed class ChampsRoundTests : IDisposable
{
    public ChampsRoundTests() => Loop.Reset();

    public void Dispose()
    {
        TimeUtil.aDeviceUtcNow = () => DateTime.UtcNow;
        Loop.Reset();
    }

    /// <param name="day">Qualifying 0 and 1, opening round 2, final 3.</param>
    /// <param name="results">Of both sessions, the opening round and the final: Playing, Lost, Won, or - for none.</param>
    [Theory]
    [InlineData(0, "P---", "PROGRESS WAITING WAITING WAITING", "Processing NotStarted NotStarted")]
    [InlineData(1, "L---", "FAIL PROGRESS WAITING WAITING", "Failed NotStarted NotStarted")]
    [InlineData(1, "-P--", "FAIL PROGRESS WAITING WAITING", "Processing NotStarted NotStarted")]
    [InlineData(2, "W-P-", "PASS FAIL PROGRESS WAITING", "Succeeded Processing NotStarted")]
    [InlineData(2, "W---", "PASS FAIL PROGRESS WAITING", "Succeeded Processing NotStarted")]
    [InlineData(2, "L---", "FAIL FAIL PROGRESS WAITING", "Failed NotQualified NotQualified")]
    [InlineData(3, "LWWP", "FAIL PASS PASS PROGRESS", "Succeeded Succeeded Processing")]
    [InlineData(3, "LWW-", "FAIL PASS PASS PROGRESS", "Succeeded Succeeded Processing")]
    [InlineData(3, "W-L-", "PASS FAIL FAIL PROGRESS", "Succeeded Failed NotQualified")]
    public void EachRoundShowsWhereThePlayerStands(int day, string results, string marks, string looks)
    {
        // Each stage lasts 86400 seconds from midnight on, so noon plus the day's number falls
        // into the middle of a stage: day 2 is noon of 3 May, in the opening round.
        TimeUtil.aDeviceUtcNow = () => new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc).AddDays(day);
        EventSpecTable.get.DeserializeServerCSV("""
            event_uid,event_idx,event_type,shard,active_start_date,active_end_date,start_date,end_date,content
            41001,1,4,1,2030-05-01T00:00:00.000Z,2030-05-05T00:00:00.000Z,2030-05-01T00:00:00.000Z,2030-05-05T00:00:00.000Z,"{""id"":1,""QualifyingCount"":2,""QualifyingTime"":86400,""OpeningActivate"":1,""OpeningTime"":86400,""OpeningUser"":20,""FinalTime"":86400,""FinalUser"":10,""Admission"":""1""}"

            """.ReplaceLineEndings("\r\n"));
        var current = (GMEventChampionShip)EventSpecTable.get.GetEventList(GMEVENT.CHAMSSINGLE)[0];
        (int Round, int Session)[] stages = [(1, 1), (1, 2), (2, 1), (3, 1)];
        // A letter's place is that of its pair in stages: in "W-P-" the pair (2, 1) has index 2
        // and gives P, NOT_COMPLETE. A pair that isn't in stages gives index -1, which throws.
        CHAMPS_RESULT Result(int round, int session) => results[Array.IndexOf(stages, (round, session))] switch { 'P' => CHAMPS_RESULT.NOT_COMPLETE, 'L' => CHAMPS_RESULT.FAIL, 'W' => CHAMPS_RESULT.PASS, _ => CHAMPS_RESULT.NONE };
        Assert.Equal(marks, string.Join(' ', stages.Select(stage => GetState(current, Result(stage.Round, stage.Session), stage.Round, stage.Session))));
        // There are four marks but three looks, as both sessions share round 1. With "W-P-" the
        // second session is marked FAIL while the round looks Succeeded. GetLook gets the whole
        // lookup because earlier rounds matter too: "L---" on day 2 makes the opening round
        // NotQualified, "W---" makes it Processing.
        Assert.Equal(looks, string.Join(' ', Enumerable.Range(1, 3).Select(round => GetLook(current, Result, round))));
    }
}
