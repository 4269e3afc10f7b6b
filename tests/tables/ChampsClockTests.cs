/*
 * Checks how the championship clock turns an event, a golfer's entry, the open flag and a moment
 * into status, round, session and end time, and when results are being counted. The event comes
 * from Championship and the moments from At, so the cases don't depend on today's date.
 */
using System.Globalization;

namespace TeeSurge.Tests;

[Collection("Loop")]
public class ChampsClockTests
{
    /// <summary>
    /// Takes day and time, such as 02T00:30:00. The two styles together keep the hours as written,
    /// in UTC, whatever the machine's time zone.
    /// </summary>
    static DateTime At(string time) => DateTime.Parse("2030-05-" + time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>From the 2nd on: two sessions, an opening round and a final of an hour each.</summary>
    static GMEventChampionShip Championship(bool opening = true, int seconds = 3600) => new(new()
    {
        aEventUid = 41007, aEventIdx = 1, aEventType = 4, aShard = 101, aActiveStartDate = "2030-05-01T00:00:00.000Z", aActiveEndDate = "2030-05-03T00:00:00.000Z",
        aStartDate = "2030-05-02T00:00:00.000Z", aEndDate = "2030-05-03T00:00:00.000Z",
        aContent = $$"""{"id":1,"QualifyingCount":2,"QualifyingTime":{{seconds}},"OpeningActivate":{{(opening ? 1 : 0)}},"OpeningTime":{{seconds}},"FinalTime":{{seconds}},"Admission":"1,2,3,4"}""",
    });

    /// <param name="entry">Round, session and result; none for a golfer who hasn't entered.</param>
    [Theory]
    [InlineData("01T12:00:00", "", CHAMPS_STATUS.NOT_OPEN, 0, 0, "02T00:00:00")]
    [InlineData("02T00:30:00", "", CHAMPS_STATUS.NO_ENTER, 1, 1, "02T01:00:00")]
    [InlineData("02T00:30:00", "1,1,0", CHAMPS_STATUS.QUALIFYING, 1, 1, "02T01:00:00")]
    [InlineData("02T01:30:00", "1,1,2", CHAMPS_STATUS.QUALIFYING_PASS, 1, 2, "02T02:00:00")]
    [InlineData("02T01:30:00", "1,1,1", CHAMPS_STATUS.QUALIFYING, 1, 2, "02T02:00:00")]
    [InlineData("02T02:30:00", "1,2,1", CHAMPS_STATUS.QUALIFYING_FAIL, 2, 1, "02T03:00:00")]
    [InlineData("02T02:30:00", "2,1,0", CHAMPS_STATUS.OPENING, 2, 1, "02T03:00:00")]
    [InlineData("02T03:30:00", "2,1,1", CHAMPS_STATUS.OPENING_FAIL, 3, 1, "02T04:00:00")]
    [InlineData("02T03:30:00", "3,1,0", CHAMPS_STATUS.FINAL, 3, 1, "02T04:00:00")]
    [InlineData("02T04:30:00", "3,1,2", CHAMPS_STATUS.CHAMPS_END, 0, 0, "02T04:00:00")]
    public void TheStatusFollowsTheClock(string time, string entry, CHAMPS_STATUS status, int round, int session, string end)
    {
        // The uid leads the entry text, so the same row can be tried as an entry for this event or
        // for another.
        ChampsClock Get(int uid, bool open) => ChampsClock.Get(Championship(), entry == "" ? null : new($"{uid},1,1,1,1,{entry}"), open, At(time));
        // With hours as stages, the sessions end at 01:00 and 02:00, the opening round at 03:00
        // and the final at 04:00.
        Assert.Equal(new(status, round, session, At(end)), Get(41007, true));
        // A closed championship reports CALCULATING whatever the time and entry.
        Assert.Equal(CHAMPS_STATUS.CALCULATING, Get(41007, false).aStatus);
        // An entry for event 41006 doesn't count for 41007. Rows with round 0 are left out, as no
        // stage is running then.
        if (round != 0) Assert.Equal(CHAMPS_STATUS.NO_ENTER, Get(41006, true).aStatus);
    }

    [Fact]
    public void WithoutAnOpeningRoundTheFinalFollowsTheSessions()
    {
        // The final keeps round number 3 without an opening round, but moves up an hour and ends
        // at 03:00.
        Assert.Equal(new(CHAMPS_STATUS.QUALIFYING_FAIL, 3, 1, At("02T03:00:00")), ChampsClock.Get(Championship(false), new("41007,1,1,1,1,1,2,1"), true, At("02T02:30:00")));
        Assert.Equal(CHAMPS_STATUS.NONE, ChampsClock.Get(null, null, true, At("02T02:30:00")).aStatus);
    }

    /// <summary>
    /// For stages of an hour, 59 seconds either side of an end counts and 61 doesn't. For stages of
    /// 180 seconds the margin shrinks: 8 seconds count, 10 don't.
    /// </summary>
    [Theory]
    [InlineData(3600, "02T00:00:10", false)] // before the first session nothing was played
    [InlineData(3600, "02T00:58:59", false)]
    [InlineData(3600, "02T00:59:01", true)]
    [InlineData(3600, "02T01:00:59", true)]
    [InlineData(3600, "02T01:01:01", false)]
    [InlineData(3600, "02T03:59:30", true)]
    [InlineData(180, "02T00:02:50", false)]
    [InlineData(180, "02T00:02:52", true)]
    [InlineData(180, "02T00:03:08", true)]
    [InlineData(180, "02T00:03:10", false)]
    public void ResultsAreCountedAroundEachStagesEnd(int seconds, string time, bool counting) => Assert.Equal(counting, ChampsClock.IsCounting(Championship(true, seconds), At(time)));
}
