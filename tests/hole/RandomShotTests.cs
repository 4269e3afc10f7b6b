/*
 * Plays up to eight strokes on each shipped hole, from the tee and then from random places, and
 * checks in each frame that the camera has the ball in the picture. Frames that lose it are
 * gathered and reported together at the end.
 */
namespace TeeSurge.Tests;

/// <summary>Whatever is hit from wherever a ball may lie, the golfer sees it and plays on.</summary>
[Collection("Loop"), Trait("Category", "Slow")]
public class RandomShotTests
{
    const int cShots = 8;
    /// <summary>Seconds between the release and the strike.</summary>
    const float cSwing = 0.2f;

    /// <summary>
    /// Chosen by the number of the shot. Shot 0 is played from the tee, so shot 1 lies in the
    /// rough, shot 5 on the green, and shot 6 is the first on the fairway.
    /// </summary>
    static readonly CourseTag[] sLies = [CourseTag.Fairway, CourseTag.Rough, CourseTag.Bunker, CourseTag.HeavyRough, CourseTag.Fringe, CourseTag.Greens];

    [Theory, MemberData(nameof(ShippedHolesTests.Holes), MemberType = typeof(ShippedHolesTests))]
    public void TheBallIsSeenUntilItRests(string map)
    {
        using var stage = new HoleStage(int.Parse(map["map_".Length..]));
        var hole = stage.Hole;
        // The fixed seed gives the same shots in each run, so a failure can be repeated.
        var random = new Random(9);
        List<string> lost = [];
        stage.Until(() => hole.aEnableShot, "the first turn");
        var whole = Vector3.Distance(hole.GetBallPosition(), hole.aCupPosition);
        for (var n = 0; n < cShots && !stage.Tour.aRecvMatchResult; n++)
        {
            if (n > 0)
            {
                var (turn, lie) = (hole.aHoleSequence, sLies[n % sLies.Length]);
                stage.EndTurn(ShotPictureTests.Find(hole.aCupPosition, lie == CourseTag.Greens ? 6 : whole * random.NextSingle(), lie));
                stage.Until(() => hole.aEnableShot && hole.aHoleSequence > turn, "the turn from there");
            }
            var aim = hole.mTargetInfo!.aSimulationTargetPos;
            // The force runs from 800 to 1199 and the miss from -1 to just under 1.
            stage.Release(aim, 800 + random.Next(400), random.NextSingle() * 2 - 1);
            var ball = hole.aViewGolfBall;
            for (var time = 0f; !ball.isEndMove || ball.aUpdatable; time += 1 / 60f)
            {
                Assert.True(time < 40, $"shot {n} never ends");
                stage.Step(1 / 60f);
                var at = hole.vStageCamControl.mainCam.ToScreen(hole.GetBallPosition());
                var inCup = Vector3.Distance(hole.GetBallPosition(), hole.aCupPosition) < 0.25f;
                // A ball that is not moving, not yet struck or in the cup need not be seen.
                // Otherwise it must be before the camera and within the 1080 by 1920 screen.
                var seen = !ball.aUpdatable || time < cSwing || inCup || at is { Z: > 0, X: >= 0 and <= 1080, Y: >= 0 and <= 1920 };
                if (!seen && lost.Count < 20)
                    lost.Add($"shot {n} with a {hole.aCurrentClub?.aClubType}, {time:0.00} s, {hole.vStageCamControl.currentState}: ball at {at}");
            }
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
        Assert.Empty(stage.Errors);
    }
}
