/*
 * Drags the aim marker with one finger while a second comes down, moves and lifts, and checks that
 * the aim goes on following the first. The fingers are entries in a scripted device's list, and
 * the stage is stepped after each change.
 */
namespace TeeSurge.Tests;

/// <summary>Fingers on the course while the golfer aims.</summary>
[Collection("Loop")]
public class AimTouchTests
{
    [Fact]
    public void TheMarkerFollowsItsFingerWhateverASecondOneDoes()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        stage.Step(1);
        var device = new ScriptDevice(stage.Touchable());
        Display.Device = device;
        var marker = hole.vStageCamControl.mainCam.ToScreen(hole.vUIStageAimMarker.moveRoot.Position);
        var at = new Vector2(marker.X, marker.Y);

        device.Fingers.Add((0, at));
        stage.Step(0.05f);
        Assert.True(Aimed(0, new(-40, -30)) > 0.5f, "The marker was not taken");
        device.Fingers.Add((1, new(300, 700)));
        stage.Step(0.05f);
        device.Fingers[1] = (1, new(340, 740));
        stage.Step(0.05f);
        // Finger 0 has to keep index 0, since Aimed writes to the list by index.
        device.Fingers.RemoveAt(1);
        stage.Step(0.05f);
        Assert.True(Aimed(0, new(40, -60)) > 0.5f, "The marker stands still");

        // Moves the finger in ten small steps and returns how far the aim point went. It also
        // advances the start, so the next drag begins where this one ended.
        float Aimed(int finger, Vector2 way)
        {
            var before = hole.aAimHitPoint;
            for (var i = 1; i <= 10; i++)
            {
                device.Fingers[finger] = (0, at + way * i / 10);
                stage.Step(0.02f);
            }
            at += way;
            return Vector3.Distance(before, hole.aAimHitPoint);
        }
    }
}
