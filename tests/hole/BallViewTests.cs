/*
 * Tests the ball's view on a real stage: that a flight keeps its duration at any frame rate, and
 * that a long drive shows the right effect. The first feeds the ball a path made by hand and steps
 * the loop itself, and the second reads the animator's state after each call.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public class BallViewTests
{
    /// <summary>A slow machine sees fewer places of the flight, not a longer one.</summary>
    [Theory, InlineData(1 / 144f), InlineData(1 / 60f), InlineData(1 / 30f), InlineData(0.1f)]
    public void AFlightTakesAsLongAtAnyFrameRate(float frame)
    {
        using var stage = new HoleStage(111);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        var from = hole.GetBallPosition();
        var path = new SplineInfo();
        // 151 points 0.2 apart make 150 steps and a way of 30 m.
        for (var i = 0; i <= 150; i++) path.aPoints.Add(from + new Vector3(0, 0, -0.2f) * i);
        path.aHitPointIndex.Add(100);
        path.aGroundType = (int)GolfGroundSpec.EGROUND_TYPE.FairWay;
        var end = path.aPoints[^1];
        var ball = hole.aViewGolfBall;
        ball.Init(path, hole.aCupPosition, true, false, false, hole.aHoleSequence);
        float time = 0, gone = 0;
        // The limit of 10 seconds ends the loop if the ball never comes to rest, and the time
        // check then fails.
        while (ball.aUpdatable && time < 10)
        {
            Loop.Step(frame);
            time += frame;
            var now = Vector3.Distance(from, hole.GetBallPosition());
            Assert.True(now >= gone - 0.001f, $"the ball goes back from {gone} to {now} m");
            gone = now;
        }
        Assert.Equal(end, hole.GetBallPosition());
        // 150 steps of 0.033 s take 4.95 s. One frame is added to the tolerance because the end is
        // only seen after a whole step.
        Assert.Equal(150 * 0.033f, time, 0.1f + frame);
        Assert.Empty(stage.Errors);
    }

    /// <summary>One of the first three places more than any other.</summary>
    [Theory, InlineData(3, "Top"), InlineData(9, ""), InlineData(0, "")]
    public void ALongDriveShowsWhatItWon(int place, string more)
    {
        using var stage = new HoleStage(111);
        var ball = stage.Hole.aViewGolfBall;
        // All four pairs of record and box are tried one after the other, so each effect must
        // replace the one before. Place 3 adds "Top" to each name, as in "PlainTop", while 9 and 0
        // add nothing.
        foreach (var (record, box, shown) in new[] { (false, false, "Plain"), (true, false, "Record"), (false, true, "Box"), (true, true, "Both") })
        {
            ball.SetLongDriverEffect(false, record, box, place);
            stage.Step(0.1f);
            Assert.Equal(shown + more, ball.vSpecialShotAnimator!.State);
        }
        stage.Step(4);
        Assert.Equal("Rest", ball.vSpecialShotAnimator!.State);
    }
}
