/*
 * Puts the ball in awkward places on several holes and checks what the camera sees from there.
 * LieAt moves the ball on a full stage by ending the first turn at the given point, while the
 * bunker test uses the lighter CameraStage. The checks project points to the screen, read a pixel
 * of a drawn frame, or follow the line from ball to eye over the ground.
 */
namespace TeeSurge.Tests;

/// <summary>What one sees from where few balls come to rest: under a cliff, behind the lip of a bunker.</summary>
[Collection("Loop")]
public class LowBallTests
{
    /// <summary>The marker stands at the bank that stops the ball, a few steps away.</summary>
    [Theory, InlineData(711, -20.16f, 360.02f), InlineData(711, -54.11f, 295.34f), InlineData(212, 14.93f, 286.66f), InlineData(411, 10.74f, 349.93f)]
    public void TheSkyViewShowsTheWayBeyondTheBank(int map, float x, float z)
    {
        using var stage = new HoleStage(map);
        LieAt(stage, x, z);
        var (hole, eye) = (stage.Hole, stage.Hole.vStageCamControl.mainCam);
        // Both the ball and the spot aimed at must lie in front of the camera, Z above 0, and
        // inside the picture of 1080 by 1920.
        foreach (var place in new[] { hole.GetBallPosition(), hole.mTargetInfo!.aSimulationTargetPos })
            Assert.True(eye.ToScreen(place) is { Z: > 0, X: >= 0 and <= 1080, Y: >= 0 and <= 1920 }, $"{place} is at {eye.ToScreen(place)}");
    }

    [Fact, Trait("Category", "Window")]
    public void NobodyLooksUnderTheGroundFromWithinACliff()
    {
        TestWindow.Open();
        using var stage = new HoleStage(711);
        LieAt(stage, 12.79f, 105.9f);
        // The course is built while frames go on, and the pixel means nothing until it is ready.
        while (CourseView.Current is not { IsReady: true })
        {
            Thread.Sleep(10);
            TestWindow.Frame();
        }
        stage.ShowPad();
        stage.Step(1);
        TestWindow.Frame();
        var picture = TestWindow.Frame();
        // Left of the ball, within the rock.
        var at = (TestWindow.Height * 6 / 10 * TestWindow.Width + TestWindow.Width / 8) * 4;
        // The index is (row * width + column) * 4, with four bytes to a pixel. At 1080 by 1920
        // that is row 1152, column 135 and byte 4,977,180. On rock the first byte exceeds the
        // third.
        Assert.True(picture[at] > picture[at + 2], $"the sky shows under the ground: {picture[at]}, {picture[at + 1]}, {picture[at + 2]}");
    }

    [Theory, InlineData("512", -14.01f, 327.07f), InlineData("512", 26.98f, 335.7f), InlineData("312", -32.68f, 332.64f), InlineData("411", -34.23f, 369.37f)]
    public void TheLipBehindABunkerHidesNoBall(string map, float x, float z)
    {
        using var stage = new CameraStage(map);
        stage.Aim(stage.On(x, z), stage.Cup, false);
        // Walks from just above the ball to the eye in steps of a fiftieth, leaving out both ends.
        // A single point at or below the ground means that the ball is hidden.
        for (var part = 0.02f; part < 1; part += 0.02f)
        {
            var way = Vector3.Lerp(stage.BallPosition + new Vector3(0, 0.04f, 0), stage.Eye, part);
            Assert.True(way.Y > stage.Course.Height(way.X, way.Z), $"the ground hides it at {way}");
        }
    }

    static void LieAt(HoleStage stage, float x, float z)
    {
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the first turn");
        // The height comes from the course, so the ball lies on the ground. The course must exist
        // by then, hence the wait for the first turn.
        stage.EndTurn(new(x, (float)CourseView.Current!.Course!.Height(x, z), z));
        stage.Until(() => hole.aEnableShot && hole.aHoleSequence > 1, "the turn from there");
    }
}
