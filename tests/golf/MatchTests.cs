/*
 * Plays whole matches on one device without a screen, replays a recorded one, and checks what the
 * event modes show and which shots from outside are accepted. The fixture's constructor prepares
 * the tables, the loop and the stage; then the view is added, and Start adds the tour that drives
 * it. The view either simulates shots or takes them from Script, and notes what it is shown in
 * Seen. Play steps the loop and returns those notes, so settings have to be made before it is
 * called.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class MatchTests : MatchFixture
{
    readonly ScriptedView mView;
    private protected override List<string> Seen => mView.Seen;

    public MatchTests() => mView = mStage.Add<ScriptedView>();

    [Fact]
    public void TheComputerGolferPlaysTheHoleToItsEnd()
    {
        Start(false);
        mView.Simulates = true;
        var seen = Play(300, "won");
        Assert.Contains("won", seen);
        Assert.True(mView.Shots.Count >= 4, seen);
    }

    /// <summary>What one device records, another shows: the events in between lose nothing.</summary>
    [Fact]
    public void ARecordedHoleReplaysToTheSameRestPoints()
    {
        // Has to be set before the tour is added. The fixture's constructor puts it back to 2 for
        // the next test.
        GameConfig.get.aGolferCount = 1;
        var tour = Start(false);
        mView.Simulates = true;
        Play(120, "won");
        // Each recorded turn becomes a replay of its own, with the strokes already played and the
        // ball's starting place. The messages go through the play events and back, so a field that
        // gets lost on that way changes where the ball ends.
        var turns = mView.Turns.Select(t => new GameUserData.ReplayInfo
        {
            aMatchReplay = new() { aPlayerShots = [t.Stroke - 1, 0], aBallPos = t.Start, aGroundType = 2 },
            aMatchRecord = new() { aMatchInfo = new() { aMatchUsers = [new()] } },
            aReplayBehaviour = [.. t.Record.aBehaviours.Select(b => GolfBehaviour.GetInstance(
                StageDataBridge.GetPlayEventMessage(StageDataBridge.ToPlayEvent(b.aGolfMessage))!, b.aDeltaTime + 9000))],
        }).ToList();
        // ToList takes the values now; a lazy query would read the list after it has been cleared
        // below.
        var ends = mView.Shots.Select(s => s.End).ToList();
        Assert.True(ends.Count >= 2);

        // The view stays, but the first tour must be gone before another one is added to the same
        // stage.
        EngineObject.DestroyNow(tour);
        mView.Shots.Clear();
        mView.Seen.Clear();
        mView.Replays = new(turns);
        // The first turn is handed over here, and the others stay in the view's queue.
        GameUserData.main.aReplayInfo = mView.Replays.Dequeue();
        tour = mStage.Add<GolfTour>();
        tour.aMode = new ReplayMode(new MatchMode());
        Play(120, "exit");
        Assert.Equal(ends, mView.Shots.Select(s => s.End));
        Assert.Equal(Golfer.ECONTROL_TYPE.RECORDING, tour.aCurrentGolfHole!.aControlType);
    }

    /// <summary>
    /// Each row ends with the expected bag slot and the whole log of the view. Ten seconds are
    /// played without a stop word, so a second attempt would lengthen the log and fail.
    /// </summary>
    [Theory]
    [InlineData(E_PLAY_MODE.ELONG_DRIVER, 9, Golfer.cLongDriverSlot, "0:1 drive 100000")]
    [InlineData(E_PLAY_MODE.EPUTT_CHALLENGE, 0, Golfer.cPuttChallengeSlot, "0:1 putt True")]
    [InlineData(E_PLAY_MODE.ESPECIAL_SHOT, 0, 1, "0:1 special 0")]
    [InlineData(E_PLAY_MODE.ESPECIAL_SHOT, 5, 1, "0:1 special 2")]
    [InlineData(E_PLAY_MODE.ESPECIAL_SHOT, 50, 1, "0:1 special 5")]
    public void EventModesPlayOneAttemptAndShowItsResult(E_PLAY_MODE mode, float yardsLeft, int slot, string seen)
    {
        string Rows(string table) => File.ReadAllText(Path.Combine(TestTables.Assets, "tables/server", table + ".csv"));
        LongDriverAssetSpecTable.get.DeserializeServerCSV(Rows("longdriverasset"));
        PuttAssetSpecTable.get.DeserializeServerCSV(Rows("puttasset"));
        SpecialShotAssetSpecTable.get.DeserializeServerCSV(Rows("specialshotasset"));
        SpecialShotStageSpecTable.get.DeserializeServerCSV(Rows("specialshotstage"));
        // Every stroke gets the same outcome, and 0 yards left counts as holed.
        mView.Script = _ => new Played(yardsLeft, yardsLeft == 0);
        var tour = Start(false);
        tour.aMode = mode switch { E_PLAY_MODE.ELONG_DRIVER => new LongDriveMode(), E_PLAY_MODE.EPUTT_CHALLENGE => new PuttChallengeMode(), _ => new SpecialShotMode() };
        Assert.Equal(seen, Play(10));
        Assert.Equal(slot, tour.aCurrentGolfHole!.aGolfer.aCurrentBagSlot);
    }

    /// <summary>The server checks the value with the key it gave out, so both must reckon alike.</summary>
    [Fact]
    public void TheValueOfAnAttempt() => Assert.Equal(-935450427, AttemptValue.Get(1234, 7, 245600, 1101, 245600, 8123));

    [Fact]
    public void APathFromOutsideIsCheckedBeforeItIsPlayed()
    {
        // Builds a valid shot with two points and one landing, at index 1; the change then spoils
        // a single field.
        GameNetworkProtocol.PlayEventShot Shot(Action<GameNetworkProtocol.PlayEventShot>? change = null)
        {
            var shot = new GameNetworkProtocol.PlayEventShot { aCanShot = true, aPoints = [new(1, 2, 3), new(2, 2, 4)], aHitPoints = [new(2, 2, 4)], aHitPointIndex = [1] };
            change?.Invoke(shot);
            return shot;
        }
        // The unspoiled shot must pass, or the nulls below would prove nothing about the spoiled
        // fields.
        Assert.IsType<BallDragMsg>(StageDataBridge.GetPlayEventMessage(Shot()));
        // Landing points and indices must match in number, and an index must name an existing
        // point: with two points, 2 and -1 are refused. A ball position of 1e9 is finite but still
        // too far out. The 2001 equal points are refused for their number alone.
        foreach (var broken in new[]
        {
            Shot(s => s.aPoints = []), Shot(s => s.aPoints[0] = new(float.NaN, 0, 0)), Shot(s => s.aPoints = [.. Enumerable.Repeat(Vector3.One, 2001)]),
            Shot(s => s.aHitPointIndex = []), Shot(s => s.aHitPointIndex = [2]), Shot(s => s.aHitPointIndex = [-1]), Shot(s => s.aHitPoints = []),
            Shot(s => s.aBallPos = new(1e9f, 0, 0)), Shot(s => s.aHoleInPoints = [new(0, float.PositiveInfinity, 0)]),
        }) Assert.Null(StageDataBridge.GetPlayEventMessage(broken));
    }
}
