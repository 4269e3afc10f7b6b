/*
 * Plays long drives, special shots and putt challenges on a full stage, through their start and
 * result panels. Open loads the tables and builds the stage, and PlayOne takes one attempt from
 * its start to the moment the next can be played, so calls can follow each other in a loop. Other
 * tests let the time run out instead of striking, or start with an attempt left open earlier.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>
/// Tests of one xUnit collection do not run in parallel with each other, which matters here because
/// they change static state such as GameUserData.main and the spec tables.
/// </summary>
[Collection("Loop")]
public class AttemptTests
{
    /// <summary>
    /// The tables come before the stage, since both the stage and the callback may read them.
    /// </summary>
    static HoleStage Open(AttemptMode mode, Action? before = null)
    {
        TestTables.Load();
        GameStart.LoadServerTables(TestTables.Assets);
        return new(111, mode: mode, before: before);
    }

    /// <summary>
    /// Any alpha above 0 counts, so a half-faded screen is still covered.
    /// </summary>
    internal static bool IsCovered(HoleStage stage) => stage.Hole.vFadeScreen!.Node.Get<Image>()!.Color.A > 0;

    /// <summary>Plays a turn; from its result on the picture must stay open until the next one can be played.</summary>
    static void PlayOne(HoleStage stage, float force)
    {
        var hole = stage.Hole;
        var (start, result) = hole.aMode switch
        {
            LongDriveMode => (hole.vUILongDriverStart!, hole.vUILongDriverResult!),
            PuttChallengeMode => (hole.vUIPuttChallengeStart!, hole.vUIPuttChallengeResult!),
            _ => (hole.vUISpecialShotStart!, hole.vUISpecialShotResult!),
        };
        // Needed for the first attempt. After an earlier PlayOne the next attempt has already been
        // begun at its end, and this is passed over.
        if (start.Node.Active || !hole.aEnableShot) Begin();
        stage.Until(() => hole.aEnableShot && !hole.aIsShot, "the attempt", 60);
        Assert.False(IsCovered(stage));
        // Kept from before the stroke, so that the next turn can be told by its higher number.
        var sequence = hole.aHoleSequence;
        stage.Release(hole.mTargetInfo!.aSimulationTargetPos, force);
        stage.Until(() => hole.vStageCamControl.currentState == StageCamControl.CamState.SpecialResult, "the result", 60);
        // The fade has half a second to clear once the result camera is on. From then on, each
        // poll below fails the test if the screen is covered again.
        stage.Until(() => !IsCovered(stage), "the picture", 0.5f);
        stage.Until(() =>
        {
            Assert.False(IsCovered(stage));
            // The condition also acts: it confirms the result panel at each poll that finds it
            // open, for without that the wait might never end.
            if (result.Node.Active) result.OnClickOK();
            return hole.aHoleSequence > sequence && start.Node.Active;
        }, "the next start panel", 30);
        Begin();
        stage.Until(() =>
        {
            Assert.False(IsCovered(stage));
            return hole.aEnableShot;
        }, "the next attempt", 30);

        void Begin()
        {
            stage.Until(() => start.Node.Active, "the start panel", 60);
            start.OnClickShot();
            // A second tap must not begin a second attempt.
            start.OnClickShot();
        }
    }

    [Fact]
    public void DriveAfterDriveBeginsOnTheTee()
    {
        using var stage = Open(new LongDriveMode());
        HashSet<float> winds = [];
        for (var i = 0; i < 10; i++)
        {
            // The force climbs from 900 to 1080 over the ten drives. PlayOne returns with the next
            // attempt open, so the checks below look at the new tee and the new wind.
            PlayOne(stage, 900 + 20 * i);
            Assert.True(stage.Hole.aTeeShot && stage.Hole.IsAtTee(stage.Golfer!));
            Assert.Equal(GolfClubSpecTable.cEventDriver, stage.Hole.aCurrentClub!.aClubCode);
            winds.Add(stage.Hole.aWindForce);
        }
        // The set drops repeated values, so at least four different winds must come up in ten
        // drives.
        Assert.True(winds.Count > 3);
        Assert.Empty(stage.Errors);
    }

    /// <summary>What the last run of the game left open has been paid for, unless its season is over.</summary>
    [Theory]
    [InlineData(0, 1234)]
    [InlineData(1, 0)]
    public void AnInterruptedDriveGoesOnWithItsKey(int seasonsAgo, int key)
    {
        try
        {
            using var stage = Open(new LongDriveMode(), () =>
            {
                var until = DateTime.MaxValue;
                var events = File.ReadAllText(Path.Combine(TestTables.Assets, "tables/server/event.csv"));
                TableBuilder.LoadServerTable(GolfServerSpecPref.SpecType.EVENT, new EventCalendar().LayOut(events, TimeUtil.UtcNow, ref until));
                GameUserData.main.CreateDummyData();
                // The callback needs an active long drive event, because its uid is used here. A
                // seasonsAgo of 0 saves the key under that uid, and 1 under the uid one lower.
                GameUserData.main.SetLongDriverRecover(new() { aSeason = EventSpecTable.get.GetActiveLongDriverEvent()!.aEventUid - seasonsAgo, aPublicKey = "1234" });
            });
            var start = stage.Hole.vUILongDriverStart!;
            // Either outcome ends the wait: a recovered drive opens at once, while an outdated one
            // shows the start panel.
            stage.Until(() => stage.Hole.aEnableShot || start.Node.Active, "the drive", 60);
            // In the running season the panel is closed and the key is 1234. With the older uid
            // the panel is open and the key is 0. In both cases the recover flag is off and the
            // saved attempt is gone.
            Assert.Equal((key == 0, key, false), (start.Node.Active, stage.Tour.aLongDriverInfo!.aPublicKey, stage.Tour.aLongDriverInfo.aRecover));
            Assert.Null(GameUserData.main.aLongDriverRecover);
        }
        finally
        {
            // The event table is static, so it is emptied even when an assertion fails, or later
            // tests would see these events.
            EventSpecTable.get.Clear();
        }
    }

    /// <summary>Nothing of a shot may be lost: the ring's bag counts, its points are there, and the picture comes back.</summary>
    [Fact]
    public void ASpecialShotAtTheFlagWinsABag()
    {
        using var stage = Open(new SpecialShotMode(), () =>
        {
            GameUserData.main.CreateDummyData();
            // Starts without a record, so the sum below counts this shot only.
            GameUserData.main.aUserSpecialShot = null;
        });
        var hole = stage.Hole;
        PlayOne(stage, 1000);
        var mine = GameUserData.main.aUserSpecialShot!;
        // Adds up what was taken over the rings from 0 up to but not including cNone. A sum of 1
        // means a single bag from a single ring.
        Assert.Equal(1, Enumerable.Range(0, SpecialRings.cNone).Sum(mine.Taken));
        Assert.True(mine.aSP > 0 && hole.aTeeShot && hole.IsAtTee(stage.Golfer!));
        Assert.Empty(stage.Errors);
    }

    /// <summary>No stroke, no ring: a ball that never left the tee isn't in the cup.</summary>
    [Fact]
    public void WhoLetsTheTimeOfASpecialShotRunOutHasMissed()
    {
        using var stage = Open(new SpecialShotMode(), () =>
        {
            GameUserData.main.CreateDummyData();
            GameUserData.main.aUserSpecialShot = null;
        });
        var (hole, start, result) = (stage.Hole, stage.Hole.vUISpecialShotStart!, (UISpecialShotResult)stage.Hole.vUISpecialShotResult!);
        stage.Until(() => start.Node.Active, "the start panel", 60);
        start.OnClickShot();
        stage.Until(() => hole.aEnableShot, "the attempt", 60);
        // Ends the turn without a release, so no stroke exists when the result is worked out.
        hole.ForceTurnTimeOver();
        stage.Until(() => result.Node.Active, "the result", 60);
        Assert.Equal((true, 0), (result.vFailure.Active, Enumerable.Range(0, SpecialRings.cNone).Sum(GameUserData.main.aUserSpecialShot!.Taken)));
    }

    [Fact]
    public void ADriveThatWasNeverStruckIsNotCheered()
    {
        using var stage = Open(new LongDriveMode());
        var (hole, start, result) = (stage.Hole, stage.Hole.vUILongDriverStart!, stage.Hole.vUILongDriverResult!);
        stage.Until(() => start.Node.Active, "the start panel", 60);
        start.OnClickShot();
        stage.Until(() => hole.aEnableShot, "the attempt", 60);
        hole.ForceTurnTimeOver();
        stage.Until(() =>
        {
            // Checked at each poll until the result panel opens, so an effect that plays briefly
            // and ends before then is noticed too.
            Assert.Equal("Rest", hole.aViewGolfBall.vSpecialShotAnimator!.State);
            return result.Node.Active;
        }, "the result", 60);
    }

    [Fact]
    public void EachPuttIsPlayedFromThePlaceOfItsNumber()
    {
        using var stage = Open(new PuttChallengeMode());
        List<int> lengths = [];
        for (var i = 0; i < 6; i++)
        {
            PlayOne(stage, 500);
            Assert.True(stage.Hole.aPuttingShot);
            // Twice the distance, rounded, keeps half units apart: 5.5 gives 11. It is measured
            // after PlayOne has begun the next attempt, so the first entry belongs to the second
            // putt. The 6 that comes back after five entries shows the places repeating.
            lengths.Add((int)MathF.Round(2 * Vector3.Distance(stage.Hole.GetBallPosition(), stage.Hole.aCupPosition)));
        }
        Assert.Equal([6, 8, 11, 14, 4, 6], lengths);
        Assert.Empty(stage.Errors);
    }
}
