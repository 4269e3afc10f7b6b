/*
 * Drives the camera through the putt challenge and the long drive, outside the phases of a film.
 * The public methods set state and starting pose and mostly hand an iterator to StartMove, which
 * blends from the pose found at its first step to a target over a set time. For the putt challenge
 * the targets are two nodes looked up below the given root. For the long drive,
 * SetLongDriverPosFlag must come before SetLongDriverAimToSky, because it stores the sky pose in
 * the camInit fields to which that flight goes. SetLongDriverResult ends both modes with a move
 * close to the ball.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Cameras of the putt challenge and the long drive.</summary>
public partial class StageCamControl
{
    // Of the long drive's flight back to the sky: the part in which the camera turns to the flag.
    const float cTurnPart = 0.4f;
    /// <summary>Of the way to the ball at rest: the part in which the camera turns to it.</summary>
    const float cLookPart = 0.4f;

    /// <summary>
    /// Looked up anew for each ball's root; the zoom move reads its target from here, so the lookup
    /// must come before the move starts.
    /// </summary>
    Node? puttingCH_InitPos, puttingCH_ZoomPos;

    public void InitPuttingCh(Node pBall, Node pRoot)
    {
        aBallPos = pBall;
        // The rig goes to the ball first and the camera root is posed after it, since moving the
        // rig would carry along a root that hangs below it.
        Node.Position = pBall.Position;
        FindPuttPlaces(pRoot);
        TakeFog();
        camPitchRoot.LocalAngles = new(controlSetup.tutorialPitch, 0, 0);
        camYawRoot.LocalAngles = new(0, controlSetup.tutorialYaw, 0);
        var from = PoseOf(puttingCH_InitPos);
        (camMoveRoot.Position, camMoveRoot.Rotation) = (from.Place, from.Rotation);
        ShowPuttGuide();
    }

    void FindPuttPlaces(Node root) => (puttingCH_InitPos, puttingCH_ZoomPos) = (root.Child("Pos_PuttingCh_Init"), root.Child("Pos_PuttingCh_Zoom"));

    void ShowPuttGuide()
    {
        currentState = CamState.PuttingCh; // or a finger would move the view as over the hole
        mainCam.Near = 0.1f;
        SetFieldOfView(controlSetup.fovSky);
        // The guide is optional: without one the view is still set up.
        if (Lines is not { } lines || !lines) return;
        lines.SetGuideSize(cPuttGuide);
        lines.SetGuidMaterial(true);
    }

    /// <summary>
    /// Flies from the present pose to the zoom place, with the duration and curve meant for the
    /// first ball.
    /// </summary>
    public void ZoomInPuttingCH() => StartMove(ZoomInPuttingChMove(true));

    /// <summary>The camera stays while the rig moves to the next ball; then it flies there.</summary>
    public void InitPuttingChCountinue(Node pBall, Node pRoot)
    {
        // Taken off the rig for the moment, or putting the rig on the next ball would drag the
        // camera with it and there would be no flight to see.
        camMoveRoot.SetParent(Node.Parent);
        aBallPos = pBall;
        PutRigOnBall();
        FindPuttPlaces(pRoot);
        camMoveRoot.SetParent(Node);
        ShowPuttGuide();
        StartMove(ZoomInPuttingChMove(false));
    }

    /// <summary>
    /// Position, rotation, yaw and pitch share one curve, so they arrive together; the curve must
    /// end at 1 for the camera to reach the place. Only the position's weight goes through Part,
    /// the rotations get the curve's value as it is.
    /// </summary>
    IEnumerator ZoomInPuttingChMove(bool first)
    {
        var setup = controlSetup;
        Pose from = PoseOf(camMoveRoot), to = PoseOf(puttingCH_ZoomPos);
        Quaternion yawFrom = camYawRoot.LocalRotation, pitchFrom = camPitchRoot.LocalRotation;
        var duration = first ? setup.PuttingChZoomInTime : setup.PuttingChCountinueTime;
        var curve = first ? setup.PuttingChZoomInVelocity : setup.PuttingChCountinueTimeVelocity;
        // The end is tested after the pose is written, so that the frame with t = 1 is still
        // applied.
        for (var elapsed = 0f; ; elapsed += Clock.Delta)
        {
            var t = Part(elapsed / duration);
            var a = curve.At(t);
            camMoveRoot.Position = Vector3.Lerp(from.Place, to.Place, Part(a));
            camMoveRoot.Rotation = Blend(from.Rotation, to.Rotation, a);
            // Tilted, not turned: the place looks level along its own way.
            camYawRoot.LocalRotation = Blend(yawFrom, Turn.FromAngles(new(setup.tutorialYaw, 0, 0)), a);
            camPitchRoot.LocalRotation = Blend(pitchFrom, Turn.FromAngles(new(setup.tutorialPitch, 0, 0)), a);
            if (t >= 1) yield break;
            yield return null;
        }
    }

    public void SetAimPuttingCH()
    {
        aPuttingCamInit = false;
        StartMove(MoveCamAim(CamState.PuttingCh, false, null));
    }

    /// <summary>Looks at the flag from the place that a long drive should reach.</summary>
    public void SetLongDriverPosFlag(Vector3 pPoint)
    {
        // Comes first, because the lines below replace the camInit values with the long drive's
        // own sky pose.
        InitCamPos(CamState.FlyCam);
        // The whole flight would make the rings thin lines: the sky view shows them alone.
        camInitRotOrigin = LookingAlong((FlagPosition - StartPosition) with { Y = 0 });
        // The offset is turned into the direction of the hole: (0, 90, -30) means 90 metres above
        // the start and 30 behind it, seen towards the flag.
        camInitPosOrigin = StartPosition + Vector3.Transform(controlSetup.specialSkyOffset, camInitRotOrigin);
        (camInitYawOrigin, camInitFitchOrigin) = (Quaternion.Identity, Turn.FromAngles(new(controlSetup.specialSkyPitch, 0, 0)));
        // Until the flight to the sky has ended, panning and turning by finger do nothing, as they
        // ask for FlyCam.
        currentState = CamState.InputBlock;
        // Yaw and pitch are cleared so that the LookAt below alone decides the direction. It comes
        // last because it depends on the new position.
        camPitchRoot.LocalRotation = camYawRoot.LocalRotation = Quaternion.Identity;
        camMoveRoot.Position = pPoint + controlSetup.specialFlagPosOffset;
        CheckAltitude();
        camMoveRoot.LookAt(FlagPosition + controlSetup.specialFlaglookOffset);
    }

    public void SetLongDriverAimToSky() => StartMove(LongDriverCamMoveAimToSky());

    /// <summary>
    /// Flies from the flag view to the stored sky pose. Place, height, yaw with pitch, and turn
    /// have curves of their own, while field of view and fog change evenly with time.
    /// </summary>
    IEnumerator LongDriverCamMoveAimToSky()
    {
        var setup = controlSetup;
        camMoveRoot.SetParent(Node);
        var from = PoseOf(camMoveRoot);
        Quaternion yawFrom = camYawRoot.LocalRotation, pitchFrom = camPitchRoot.LocalRotation, cameraFrom = mainCam.Node.LocalRotation;
        var fieldFrom = mainCam.FieldOfView;
        Vector2 fogFrom = new(Surroundings.FogStart, Surroundings.FogEnd);
        if (viewGolfHole && viewGolfHole.vAimMarkerMatControl) viewGolfHole.vAimMarkerMatControl.SetStateLongDriverSky();
        // The same point that the flag view was aimed at.
        var look = FlagPosition + setup.specialFlaglookOffset;
        for (var elapsed = 0f; elapsed < setup.specialAimToSKyDuration; elapsed += Clock.Delta)
        {
            float u = Part(elapsed / setup.specialAimToSKyDuration), yaw = Part(setup.specialAimToSKyYawCurv.At(u)), turn = Part(setup.specialAimToSKyRotCurv.At(u));
            var place = Vector3.Lerp(from.Place, camInitPosOrigin, Part(setup.specialAimToSkyMove.At(u)));
            place.Y = float.Lerp(from.Place.Y, camInitPosOrigin.Y, Part(setup.specialAimToSkyMoveY.At(u)));
            // The height has its own curve and could cut through a hill on the way, so the ground
            // is its lower limit.
            camMoveRoot.Position = place with { Y = Math.Max(place.Y, GetGroundPos(place).Y) };
            camYawRoot.LocalRotation = Blend(yawFrom, camInitYawOrigin, yaw);
            camPitchRoot.LocalRotation = Blend(pitchFrom, camInitFitchOrigin, yaw);
            SetFieldOfView(float.Lerp(fieldFrom, setup.fovSky, u));
            (Surroundings.FogStart, Surroundings.FogEnd) = (float.Lerp(fogFrom.X, flyCamFogSetting.X, u), float.Lerp(fogFrom.Y, flyCamFogSetting.Y, u));
            // Two turns in one: towards the flag within the first 0.4 of the flight, half done at
            // u = 0.2, and over that the turn to the sky's rotation. The direction is taken from
            // the position just written, so it must stay below that line.
            var towards = Blend(from.Rotation, LookingAlong(look - camMoveRoot.Position), Part(u / cTurnPart));
            camMoveRoot.Rotation = Blend(towards, camInitRotOrigin, turn);
            // A rotation left on the camera itself fades out with the turn; the interface camera
            // gets the same value, or the two pictures would drift apart.
            mainCam.Node.LocalRotation = beUICam.Node.LocalRotation = Blend(cameraFrom, Quaternion.Identity, turn);
            yield return null;
        }
        (camMoveRoot.Position, camMoveRoot.Rotation) = (camInitPosOrigin, camInitRotOrigin);
        (camYawRoot.LocalRotation, camPitchRoot.LocalRotation) = (camInitYawOrigin, camInitFitchOrigin);
        // The loop stops before u reaches 1, so the exact end values are written here. A duration
        // of zero skips the loop and jumps straight to them.
        mainCam.Node.LocalRotation = beUICam.Node.LocalRotation = Quaternion.Identity;
        SetFieldOfView(setup.fovSky);
        (Surroundings.FogStart, Surroundings.FogEnd) = (flyCamFogSetting.X, flyCamFogSetting.Y);
        CheckAltitude();
        // Set last, so that fingers get the view only when it has arrived.
        currentState = CamState.FlyCam;
    }

    /// <summary>Moves close to the ball at rest, in the long drive and the putt challenge.</summary>
    public void SetLongDriverResult()
    {
        currentState = CamState.SpecialResult;
        if (viewGolfHole && viewGolfHole.vAimMarkerMatControl) viewGolfHole.vAimMarkerMatControl.StopTrackLongDriver();
        // Earlier moves are cleared before the new one starts, or they would go on writing the
        // same nodes against it.
        ClearAllCoroutine();
        StartMove(LongDriverResultMove());
    }

    /// <summary>
    /// Ends on the side of the ball from which the camera came, so it doesn't swing around the
    /// ball.
    /// </summary>
    IEnumerator LongDriverResultMove()
    {
        var setup = controlSetup;
        isMoveing = false;
        SwitchClipPlane(10);
        var from = PoseOf(camMoveRoot);
        Quaternion yawFrom = camYawRoot.LocalRotation, pitchFrom = camPitchRoot.LocalRotation, cameraFrom = mainCam.Node.LocalRotation;
        var fieldFrom = mainCam.FieldOfView;
        // A putt ends by the cup, with nothing far away to show.
        var near = viewGolfHole && viewGolfHole.aPuttingShot ? setup.specialPuttResult : 1;
        // Only the level direction from ball to camera counts. An offset of 8 with a putt factor
        // of 0.25 leaves 2 metres.
        var to = GetGroundPos(BallPosition) + Unit((from.Place - BallPosition) with { Y = 0 }) * (setup.specialResultPosOffset * near);
        // The height is measured from the ground at the new place, not at the ball, because on a
        // slope the two differ.
        to.Y = GetGroundPos(to).Y + setup.specialResultPosOffsetY * near;
        for (var elapsed = 0f; ; elapsed += Clock.Delta)
        {
            var u = Part(elapsed / setup.specialResultDuration);
            var d = setup.specialResultCurve.At(u);
            camMoveRoot.Position = Vector3.Lerp(from.Place, to, Part(d));
            camYawRoot.LocalRotation = Blend(yawFrom, Quaternion.Identity, d);
            camPitchRoot.LocalRotation = Blend(pitchFrom, Quaternion.Identity, d);
            // The inner blend starts from the field of view as it is in this frame, and the outer
            // one reaches fovSky exactly at u = 1.
            SetFieldOfView(float.Lerp(float.Lerp(mainCam.FieldOfView, fieldFrom, u), setup.fovSky, u));
            // After a holed putt it looked up at where the flag was.
            camMoveRoot.Rotation = Blend(from.Rotation, LookingAlong(BallPosition - camMoveRoot.Position), u / cLookPart);
            mainCam.Node.LocalRotation = beUICam.Node.LocalRotation = Blend(cameraFrom, Quaternion.Identity, d);
            if (u >= 1) yield break;
            yield return null;
        }
    }
}
