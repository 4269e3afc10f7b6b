/*
 * Plays a chip from the fringe of hole 111 on a real stage, once holed and once just missed, and
 * checks that the ball's time slows near the cup. FindChip tries aims through the hole's own
 * simulation, without striking the ball, until one has the wanted outcome. The test then releases
 * that same aim and miss, and records the overlay's states and the slowest frame until the ball
 * stops. Last it checks how the turn ends.
 */
namespace TeeSurge.Tests;

/// <summary>A chip that comes close to the cup is shown slowly, whether it drops or not.</summary>
[Collection("Loop")]
public class ChipInTests
{
    /// <summary>Aims as a player might until the ball drops, or nearly does.</summary>
    static (Vector3 Aim, float Miss) FindChip(ViewGolfHole hole, bool holed)
    {
        var target = hole.mTargetInfo!;
        // The fixed seed gives the same sequence of tries in each run, so a failure can be
        // repeated.
        var random = new Random(3);
        for (var tries = 0; tries < 2000; tries++)
        {
            // The factor runs from 0.4 to 1.1 of the way from ball to cup, so some aims fall short
            // and some go past.
            var aim = Vector3.Lerp(hole.GetBallPosition(), hole.aCupPosition, 0.4f + random.NextSingle() * 0.7f);
            var miss = random.NextSingle() * 0.4f - 0.2f;
            var (shot, drag) = (new BallDragMsg(), new ViewGolfHole.DragInfo());
            shot.SetForceInfo(aim, default, new(0, 0, 1000), 1000, true, CHECK_AIM_STATUS.PERFECT, miss, default);
            hole.SetShotCommandInfo(false, shot, drag);
            var path = hole.Simulate(drag, target.aCurrentClub!, target.aCurrentBall, target.aMinDistanceMilli, target.aMinVelocityMilli, true, false, true, true);
            // A miss counts only if the simulated path has points near the cup and one of them
            // lies within 0.085 of it.
            if (path.aHoleIn is { aPoints.Count: > 0 } end && end.aHoleIn == holed && end.aPoints.Min(p => Vector3.Distance(p, hole.aCupPosition)) < 0.085f) return (aim, miss);
        }
        throw new InvalidOperationException("no such chip");
    }

    [Theory, InlineData(true), InlineData(false)]
    public void TheLastHandbreadthsAreSlow(bool holed)
    {
        using var stage = new HoleStage(111);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the first turn");
        stage.EndTurn(ShotPictureTests.Find(hole.aCupPosition, 12, CourseTag.Fringe));
        // The shot may still be enabled from the first turn, so the sequence must have moved on as
        // well.
        stage.Until(() => hole.aEnableShot && hole.aHoleSequence > 1, "the turn from the fringe");
        var (aim, miss) = FindChip(hole, holed);
        stage.Release(aim, 1000, miss);
        var ball = hole.aViewGolfBall;
        var overlay = ball.vChipInAnimator!;
        List<string> states = [];
        float slowest = 1;
        // The first second is played in any case, so an isEndMove that is still set at the swing
        // doesn't end the loop at once.
        for (var time = 0f; !ball.isEndMove || time < 1; time += 1 / 60f)
        {
            Assert.True(time < 30, "the ball never stops");
            stage.Step(1 / 60f);
            if (states.Count == 0 || states[^1] != overlay.State) states.Add(overlay.State);
            // A frame is 1/60 s, so the product is 1 at full speed and 0.5 at half speed.
            if (ball.aUpdatable) slowest = Math.Min(slowest, ball.aDeltaTime * 60);
        }
        // "Near" is left out wherever it appears, so only the order of the other states counts.
        Assert.Equal(["Rest", "In", holed ? "Holed" : "Out"], states.Where(state => state != "Near").Take(3));
        Assert.InRange(slowest, 0.2f, 0.6f);
        if (holed)
        {
            for (var i = 0; i < 40; i++) stage.Step(1 / 60f);
            Assert.Equal(0, hole.vStageFlag.Node.Get<CoursePin>()!.PoleHeight); // it would stand through the words
        }
        // A holed chip brings the match result, and a missed one a third turn; either ends the
        // wait.
        stage.Until(() => stage.Tour.aRecvMatchResult || hole.aHoleSequence > 2, "the end of the turn");
        Assert.Equal(holed, stage.Tour.aRecvMatchResult);
        Assert.Empty(stage.Errors);
    }
}
