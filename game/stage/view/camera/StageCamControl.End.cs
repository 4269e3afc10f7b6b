/*
 * Flies the camera from wherever it is to the node GameEndCamPos and then captures the picture.
 * GameEndCamAction first stops the running coroutines, which could otherwise move the camera
 * against the flight, and blocks input. Curves and durations come from controlSetup.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The flight over the green when the match is over; its end blurs behind the result.</summary>
public partial class StageCamControl
{
    const float cEndField = 90;

    public void GameEndCamAction()
    {
        isMoveing = false;
        ClearAllCoroutine();
        ShowLive();
        beUICam.Enabled = false;
        currentState = CamState.InputBlock;
        Run(GameEndCamMove(Node.Find("GameEndCamPos")));
    }

    IEnumerator GameEndCamMove(Node? end)
    {
        var setup = controlSetup;
        Vector3 from = camMoveRoot.Position, lookFrom = camMoveRoot.Forward;
        var to = PoseOf(end);
        var fieldFrom = mainCam.FieldOfView;
        SwitchClipPlane(10);
        // Has no time limit: the flight ends when the velocity curve brings progress to 1, so that
        // curve has to reach it.
        for (var elapsed = Clock.Delta; ; elapsed += Clock.Delta)
        {
            var progress = Part(setup.GameEndCamVelocityCurve.At(elapsed / setup.GameEndCamDuration));
            var place = Vector3.Lerp(from, to.Place with { Y = to.Place.Y * setup.GameEndCamHeightCurve.At(progress) }, progress);
            // The height curve may lead below the terrain, so the ground is the lower limit.
            place.Y = Math.Max(place.Y, GetGroundPos(place).Y);
            camMoveRoot.Position = place;
            var look = LookingAlong(Vector3.Lerp(lookFrom, FlagPosition - place, Part(elapsed / setup.GameEndCamTransLookFlag)));
            mainCam.FieldOfView = float.Lerp(fieldFrom, cEndField, progress);
            // The view first turns to the flag, then passes over to the end pose.
            mainCam.Node.Rotation = Blend(look, to.Rotation, Part(setup.GameEndCamRotTransCurve.At(elapsed / setup.GameEndCamDuration)));
            yield return null;
            if (progress >= 1) break;
        }
        // Sets the exact end, which the height curve or the ground limit may have missed.
        camMoveRoot.Position = to.Place;
        if (!vNoStill)
        {
            isCaptured = false;
            DropStill();
        }
        CamCapture(true, true);
    }
}
