/*
 * Renders one hole in a test window under several setups and saves a picture of each. Show waits
 * until the course view is ready, draws, saves and returns the frame's bytes, which lets the test
 * compare the live aiming view with the captured still. A single stage is carried through the
 * whole test, so each picture depends on what earlier steps switched on or off.
 */
namespace TeeSurge.Tests;

/// <summary>What the golfer sees of a hole.</summary>
[Collection("Loop"), Trait("Category", "Window")]
public class StagePictureTests
{
    static byte[] Show(CameraStage stage, string name)
    {
        while (CourseView.Current is not { IsReady: true })
        {
            Thread.Sleep(10);
            TestWindow.Frame();
        }
        Surroundings.Sky = Assets.Load<Material>($"maps/tm1/sky_{stage.Course.Layers.Theme.Name}");
        TestWindow.Frame();
        // The frame drawn right after the sky change is dropped; this second one is returned.
        var picture = TestWindow.Frame();
        TestWindow.Save("stage-" + name);
        return picture;
    }

    [Fact]
    public void AStillLooksLikeTheCourse()
    {
        TestWindow.Open();
        using var stage = new CameraStage("112");
        var to = stage.Course.Line.At(210);
        var aim = stage.On(to.X, to.Y);
        stage.BallNode.Position = stage.Tee + new Vector3(0, 0.043f, 0);
        stage.BallNode.LookAt(aim with { Y = stage.BallNode.Position.Y });
        stage.Rig.SetTargetPos(stage.BallNode, aim);
        stage.Rig.InitCamPos(StageCamControl.CamState.FlyCam);
        var marker = new Node("Marker").Add<AimMarkerMatControl>();
        marker.SetMarkerPos(aim);
        marker.SetMarkerScale(18);
        marker.SetMarkerAlpha(1);
        var guide = stage.Simulate(1, aim);
        stage.Lines.SetGuideAlphaPosition(210, false, false);
        stage.Lines.SetGuideWidthCurve(210, false, guide, LINE_RENDERER_TYPE.NORMAL);
        stage.Lines.DrawLine(guide.aPoints[..(guide.aHitPointIndex[0] + 1)], false, LINE_RENDERER_TYPE.NORMAL, false);
        Show(stage, "sky");
        stage.Aim(stage.Tee, aim, false);
        var live = Show(stage, "aim");
        stage.Rig.SwarpCamDrag(true);
        var still = Show(stage, "still");
        Assert.True(stage.Rig.isCaptured);
        // Bytes are subtracted as ints, so 10 and 250 differ by 240 instead of wrapping.
        var off = live.Zip(still, (a, b) => Math.Abs(a - b)).Average();
        Assert.True(off < 3, $"the still is {off:0.0} off");
        stage.Rig.SwarpCamDrag(false);
        stage.Lines.StopGuide();
        marker.SetMarkerAlpha(0);
        stage.Lines.TrailOnOff(true);
        var shown = new HashSet<string>();
        stage.Play(stage.Simulate(1, aim), false, time =>
        {
            // One picture per camera state and 1.5 second slot: at 3.2 seconds the slot is 2, and
            // later frames of that slot are skipped.
            var phase = $"{stage.Rig.currentState}-{(int)(time / 1.5f)}";
            if (shown.Add(phase)) Show(stage, $"fly-{shown.Count:00}-{phase}");
        });
    }
}
