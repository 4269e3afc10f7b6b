/*
 * Checks the championship standings kept in GameChampsData: sorting and ties, the golfer's own
 * rise, the texts that explain a place, and the status. The constructor loads one event from CSV
 * and sets the clock inside it before it takes aChampsData from a profile with the number 9.
 * Dispose clears the event table as well as the Loop, since both are shared with other tests.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class StandingsTests : IDisposable
{
    const string cEvent = """
        event_uid,event_idx,event_type,shard,active_start_date,active_end_date,start_date,end_date,content
        5,1,4,1,2030-05-01T00:00:00.000Z,2030-05-09T00:00:00.000Z,2030-05-02T00:00:00.000Z,2030-05-08T00:00:00.000Z,"{""id"":3,""QualifyingCount"":1,""QualifyingTime"":3600,""FinalTime"":3600,""FinalUser"":3,""Admission"":""1""}"

        """;

    readonly GameChampsData mChamps;

    public StandingsTests()
    {
        TestTables.Load();
        Loop.Reset();
        // Half an hour after the event's start_date, so the event is running.
        TimeUtil.aDeviceUtcNow = () => new(2030, 5, 2, 0, 30, 0);
        // The literal has the line ends of the source file, so they are made CRLF whatever the
        // checkout uses.
        EventSpecTable.get.DeserializeServerCSV(cEvent.ReplaceLineEndings("\r\n"));
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = 9 } };
        mChamps = GameUserData.main.aChampsData;
    }

    public void Dispose()
    {
        EventSpecTable.get.Clear();
        Loop.Reset();
    }

    static ChampsScore Score(int pGsn, string pHoles)
    {
        var scores = Json.Parse(pHoles) is List<object?> holes ? holes.Select(hole => (int)(long)hole!).ToList() : [];
        var read = new ChampsScore();
        // Scores is text and holds a list of rounds, hence the second pair of brackets. "[-2,0,1]"
        // gives Played 3, TotalScore -1 and "[[-2,0,1]]".
        Wire.Fill(read, new JsonObj { ["gsn"] = (long)pGsn, ["Round"] = 1L, ["Played"] = (long)scores.Count, ["TotalScore"] = (long)scores.Sum(), ["Scores"] = $"[{pHoles}]" });
        return read;
    }

    [Fact]
    public void EqualTotalsAreToldApartByHoles()
    {
        ChampsScore[] scores = [Score(1, "[0,0,0]"), Score(2, "[-1,-1,1]"), Score(9, "[-2,0,1]"), Score(4, "[-1,-1,1]"), Score(5, "[0,-1]")];
        mChamps.SetServerData(new() { aChampScoreDic = scores.ToDictionary(score => score.aGsn) });

        var list = Enumerable.Range(0, mChamps.aSortedListCount).Select(i => mChamps.GetSortedChampsInfo(i)!).Select(e => (e.aChampsInfo?.aGsn, e.vRank, (int)e.vCompareReason));
        // Four players have -1. Player 9 wins by his holes, 2 and 4 have the same holes and share
        // place 2, and 5 follows as fourth with only two holes played. The entry without a player
        // after the first three takes no place.
        Assert.Equal([(9, 1, -1), (2, 2, 40), (4, 2, -1), (null, 0, -2), (5, 4, 38), (1, 5, 37)], list);
        Assert.Equal((1, 3), (mChamps.aMyRank, mChamps.aPlayed));
    }

    [Fact]
    public void OnlyAPlayerWithARankRises()
    {
        mChamps.CreateDummyData(8);
        mChamps.SaveMyRank();
        Assert.Equal((8, false), (mChamps.aMyPrevRank, mChamps.IsRankUp()));
        mChamps.CreateDummyData(7);
        Assert.True(mChamps.IsRankUp());
        // Without data the rank is 0. That is less than the saved 8 but must not pass for a rise.
        mChamps.SetServerData(null);
        Assert.Equal((0, false, -1), (mChamps.aMyRank, mChamps.IsRankUp(), mChamps.GetSortedMyChampsInfoIdx()));
    }

    /// <summary>Every round names the same things with the texts of the final.</summary>
    [Theory]
    [InlineData(3, 21, 22)]
    [InlineData(2, 0, 2)]
    [InlineData(2, 2, 4)]
    [InlineData(2, 14, 22)]
    [InlineData(1, 0, 3)]
    [InlineData(1, 1, 4)]
    [InlineData(1, 2, 17)]
    public void ReasonsShareTexts(int pRound, int pElement, int pText)
    {
        var entry = new CustomChampsData(new(), pRound) { vCompareReason = CustomChampsData.GetReason(pRound, pElement) };
        Assert.Equal(LocalizingTable.get.GetLocalizingText($"ScorePopup_Compare_Result{pText}"), entry.GetReasonText());
    }

    [Fact]
    public void TheStatusFollowsTheRound()
    {
        Assert.Equal(CHAMPS_STATUS.CALCULATING, mChamps.aChampsStatus);
        mChamps.mServerOpen = true;
        Assert.Equal(CHAMPS_STATUS.NO_ENTER, mChamps.aChampsStatus);
        mChamps.SetChampsInfo("5,1,3,1,2,1,1,2", null);
        Assert.Equal(CHAMPS_STATUS.QUALIFYING_PASS, mChamps.aChampsStatus);
    }
}
