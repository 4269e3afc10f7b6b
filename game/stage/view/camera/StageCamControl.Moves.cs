using System.Collections;

namespace TeeSurge;

/// <summary>The ways from the sky to behind the ball and back.</summary>
public partial class StageCamControl
{
    // Behind a ball before a bank the camera must not stand in the bank.
    const float cClearance = 0.6f;
    /// <summary>Degrees by which the aim view looks past the ball, which leaves it on its mark below the middle.</summary>
    const float cPastBall = 6.4f;
    /// <summary>Metres by which the aim view comes closer before a bank, and where it ends; how steeply it may look down instead.</summary>
    const float cComeCloser = 0.2f, cClosest = 2.3f, cSteepest = 0.42f;
    /// <summary>Seconds from one shot to the view of the next, and how much of the way the camera rises on it.</summary>
    const float cFromPicture = 0.9f, cRiseOfWay = 0.06f;
    /// <summary>Degrees per second on that way, and how long it may take for them.</summary>
    const float cCalmTurn = 60, cLongestTurn = 2.4f;

    /// <summary>Metres up for each metre back that are a wall, and how close before a ball there the picture begins.</summary>
    const float cWall = 1.2f, cAtBall = 0.12f;
    /// <summary>Metres above the ball's middle that must be seen, and by how much the view rises for that at most.</summary>
    const float cBallTop = 0.03f, cMostForBall = 3;

    Vector3 preMoveRootPos, aimRot;
    Quaternion preMoveRootAngle, preYawAngle, prePitchRotAngle, preMasterRoorAngle;
    float mAimHeight, mPuttingHeight, mAimField = 50, mCloser, mBeforeBall;
    Routine? mMove;
    (Pose Pose, float Field, Vector2 Fog)? mKept;

    public void SetCamAim(Action? pAction)
    {
        if (currentState == CamState.Aim)
        {
            if (viewGolfHole && viewGolfHole.aMode.aTeaches) pAction?.Invoke();
            return;
        }
        currentState = CamState.Aim;
        KeepReturnPose();
        StartMove(MoveCamAim(CamState.FlyCam, false, pAction));
    }

    void KeepReturnPose()
    {
        (preMoveRootPos, preMoveRootAngle, preMasterRoorAngle) = (camMoveRoot.Position, camMoveRoot.LocalRotation, Node.Rotation);
        (preYawAngle, prePitchRotAngle) = (camYawRoot.LocalRotation, camPitchRoot.LocalRotation);
    }

    /// <summary>On its way to another view.</summary>
    public bool aIsFlying => mMove is { Ended: false };

    /// <summary>Two moves at once would pull the camera to and fro.</summary>
    void StartMove(IEnumerator steps)
    {
        Stop(mMove);
        inputDisable = isTransAim = false;
        ShowLive();
        mMove = Run(steps);
    }

    /// <summary>The next view is reached from what shows now.</summary>
    public void KeepPicture() => mKept = (PoseOf(mainCam.Node), mainCam.FieldOfView, new(Surroundings.FogStart, Surroundings.FogEnd));

    /// <summary>Flies from the picture that was kept to the view that has been set up since, and ends exactly there.</summary>
    public void FlyFromPicture()
    {
        if (mKept is not { } kept) return;
        mKept = null;
        StartMove(Fly());

        IEnumerator Fly()
        {
            var to = PoseOf(mainCam.Node);
            Quaternion rootTo = camMoveRoot.LocalRotation, yawTo = camYawRoot.LocalRotation, pitchTo = camPitchRoot.LocalRotation;
            var field = mainCam.FieldOfView;
            Vector2 fog = new(Surroundings.FogStart, Surroundings.FogEnd);
            // The caddie's line stands longer than this; a fast turn on the spot makes giddy.
            var seconds = Math.Clamp(Degrees(kept.Pose.Rotation, to.Rotation) / cCalmTurn, cFromPicture, cLongestTurn);
            var rise = cRiseOfWay * Vector3.Distance(kept.Pose.Place, to.Place);
            inputDisable = true;
            camYawRoot.LocalRotation = camPitchRoot.LocalRotation = Quaternion.Identity;
            for (var elapsed = 0f; elapsed < seconds; elapsed += Clock.Delta)
            {
                var t = Part(controlSetup.changeFlyVelocity.At(elapsed / seconds));
                camMoveRoot.Position = Vector3.Lerp(kept.Pose.Place, to.Place, t) + new Vector3(0, rise * MathF.Sin(t * MathF.PI), 0);
                // Even: a blend of the numbers would whirl through the middle of a half turn.
                camMoveRoot.Rotation = Quaternion.Slerp(kept.Pose.Rotation, to.Rotation, t);
                SetFieldOfView(float.Lerp(kept.Field, field, t));
                var between = Vector2.Lerp(kept.Fog, fog, t);
                (Surroundings.FogStart, Surroundings.FogEnd) = (between.X, between.Y);
                CheckAltitude();
                yield return null;
            }
            (camMoveRoot.Position, camMoveRoot.LocalRotation) = (to.Place, rootTo);
            (camYawRoot.LocalRotation, camPitchRoot.LocalRotation) = (yawTo, pitchTo);
            SetFieldOfView(field);
            (Surroundings.FogStart, Surroundings.FogEnd) = (fog.X, fog.Y);
            CheckAltitude();
            inputDisable = false;
        }
    }

    static float Degrees(Quaternion a, Quaternion b) => 2 * float.RadiansToDegrees(MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(a, b)))));

    /// <summary>At once, it cuts from the picture that was kept; else it moves on from there.</summary>
    public void StartCamPuttingPos(bool pAtOnce = false)
    {
        if (currentState != CamState.PuttingCam) return;
        if (mKept is not { } kept)
        {
            StartMove(WaitAndMove());
            return;
        }
        mKept = null;
        camYawRoot.LocalRotation = camPitchRoot.LocalRotation = Quaternion.Identity;
        (camMoveRoot.Position, camMoveRoot.Rotation) = (kept.Pose.Place, kept.Pose.Rotation);
        mainCam.FieldOfView = kept.Field;
        (Surroundings.FogStart, Surroundings.FogEnd) = (kept.Fog.X, kept.Fog.Y);
        StartMove(MoveCamAim(CamState.PuttingCam, pAtOnce, null));

        IEnumerator WaitAndMove()
        {
            yield return Wait.Seconds(1);
            yield return MoveCamAim(CamState.PuttingCam, false, null);
        }
    }

    IEnumerator MoveCamAim(CamState pState, bool pDirect, Action? pAction)
    {
        var setup = controlSetup;
        inputDisable = isTransAim = true;
        CheckAltitude();
        SwitchClipPlane(10);
        Vector3 from = camMoveRoot.Position, look = pState == CamState.FlyCam ? MarkerPosition : CupPosition;
        Quaternion rootFrom = camMoveRoot.LocalRotation, rigFrom = Node.Rotation, yawFrom = camYawRoot.LocalRotation, pitchFrom = camPitchRoot.LocalRotation;
        var rigTo = LookingAlong((look - StartPosition) with { Y = 0 });
        var anchor = pState == CamState.FlyCam ? camPosAim : camPosPutting;
        SetAnchor(anchor, pState == CamState.FlyCam ? mAimHeight : mPuttingHeight, rigTo);
        if (mBeforeBall > 0) mainCam.Near = mBeforeBall;
        var fieldFrom = pState == CamState.PuttingCam ? mainCam.FieldOfView : setup.fovSky;
        mFogBefore = new(Surroundings.FogStart, Surroundings.FogEnd);
        DropStill();

        for (var elapsed = pDirect ? setup.aimDuration : Clock.Delta; ; elapsed += Clock.Delta)
        {
            var t = setup.aimCamVelocity.At(elapsed / setup.aimDuration);
            camMoveRoot.LocalRotation = Blend(rootFrom, anchor.LocalRotation, t);
            camMoveRoot.Position = Vector3.Lerp(from, anchor.Position, Part(t));
            mainCam.FieldOfView = float.Lerp(fieldFrom, mAimField, Part(t));
            beUICam.FieldOfView = mAimField;
            camMoveRoot.Position += camMoveRoot.Forward * (setup.aimCamZPos.At(t) * currentAltitude * 0.2f);
            TransFogValueViaCamPos(elapsed / setup.aimDuration, CamState.Aim);
            camYawRoot.LocalRotation = Blend(yawFrom, rotZero, t);
            Node.Rotation = Blend(rigFrom, rigTo, t);
            camPitchRoot.LocalRotation = Blend(pitchFrom, camPitchZero, t);
            TurnCanvas();
            yield return null;
            if (elapsed > setup.aimDuration || pDirect) break;
        }

        isTransAim = false;
        camPitchRoot.LocalRotation = Quaternion.Identity;
        if (pState is CamState.PuttingCh or CamState.PuttingCam) aPuttingCamInit = true;
        pAction?.Invoke();
        aimRot = Node.Angles;
        inputDisable = false;
        if (viewGolfHole) viewGolfHole.aEvents.CameraRested?.Invoke();
        SetBallOverDraw(true);
        if (viewGolfHole && viewGolfHole.vAimMarkerMatControl) viewGolfHole.vAimMarkerMatControl.SetStateLongDriverAim();
        CamptureCamData();
    }

    /// <summary>
    /// Raises a place behind the ball above the ground that will lie under it, and tilts it so that the ball keeps its place on the screen.
    /// Before a bank, where one would look down at nothing but sand, the aim view comes closer and sees as much wider.
    /// </summary>
    void SetAnchor(Node anchor, float height, Quaternion rig)
    {
        var aims = anchor == camPosAim;
        var local = anchor.LocalPosition;
        float whole = -local.Z + (aims ? mCloser : 0), away = whole;
        for (; ; away -= cComeCloser)
        {
            local = local with { Y = height * away / whole, Z = -away };
            var place = Node.Position + Vector3.Transform(local, rig);
            // GetGroundPos answers a tenth above the ground.
            local.Y += Math.Max(0, GetGroundPos(place).Y - 0.1f + cClearance - place.Y);
            if (!aims || local.Y < cSteepest * away || away - cComeCloser < cClosest) break;
        }
        mBeforeBall = 0;
        if (aims && local.Y > cWall * away)
        {
            // At the foot of a cliff it stands within that, and sees what begins at the ball.
            away = whole;
            local = local with { Y = height, Z = -away };
            mBeforeBall = local.Length() - cAtBall;
        }
        // The lip of a bunker behind the ball may hide it. One step more than its top needs shows the whole ball.
        else if (aims && FindRise(Node.Position with { Y = Node.Position.Y + cBallTop - cSeenBall }, Node.Position + Vector3.Transform(local, rig), cMostForBall) is > 0 and var rise)
            local.Y += rise + cRiseStep;
        if (aims) mCloser = whole - away;
        mAimField = Wider(controlSetup.fovAim / 2) * 2;
        var past = Wider(cPastBall);
        if (aims) ShowFlagBelowClock(rig, ref local, ref past);
        anchor.LocalPosition = local;
        anchor.LocalAngles = new(float.RadiansToDegrees(MathF.Atan2(local.Y, away)) - past, 0, 0);

        float Wider(float degrees) => float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(degrees)) * whole / away));
    }

    /// <summary>One aims at the flag: where panel and clock would hide it, the view tilts up and widens, and it rises where a bank hides the foot.</summary>
    void ShowFlagBelowClock(Quaternion rig, ref Vector3 local, ref float past)
    {
        var place = Node.Position + Vector3.Transform(local, rig);
        var cup = Vector3.Transform(CupPosition - place, Quaternion.Inverse(rig));
        if (cup.Z < 1 || MathF.Abs(cup.X) > cup.Z * Tan(mAimField) * mainCam.Aspect) return;
        var rise = FindRise(CupPosition, place);
        local.Y += rise;
        float down = MathF.Atan2(local.Y, -local.Z), up = MathF.Atan2(cup.Y - rise + cFlagTop, cup.Z);
        for (; ; mAimField++)
        {
            var room = MathF.Atan((cup.Z > cMarked ? cBelowClockMarked : cBelowClock) * Tan(mAimField));
            float wanted = float.RadiansToDegrees(down + up - room), most = float.RadiansToDegrees(MathF.Atan(cLowestBall * Tan(mAimField)));
            past = Math.Max(past, Math.Min(wanted, most));
            if (wanted <= most || mAimField >= cWidestAim) return;
        }

        static float Tan(float field) => MathF.Tan(field * MathF.PI / 360);
    }

    /// <summary>By how much a view must rise to see something over a bank; not at all where that doesn't help.</summary>
    float FindRise(Vector3 what, Vector3 eye, float most = cMostRise)
    {
        for (var rise = 0f; rise <= most; rise += cRiseStep)
            if (!IsGroundBetween(what, eye with { Y = eye.Y + rise })) return rise;
        return 0;
    }

    // From the middle of the picture to its rim: the lower edge of the clock, the same with the flag's mark below it, and where the pad still has room below the ball.
    const float cBelowClock = 0.68f, cBelowClockMarked = 0.58f, cLowestBall = 0.35f;
    /// <summary>Metres: the height of the flag, from where on it is marked, and how far the view may rise for it.</summary>
    const float cFlagTop = 2.6f, cMarked = 22, cMostRise = 0.75f, cRiseStep = 0.25f;
    const float cWidestAim = 60;

    /// <summary>The canvas faces the way of the view, so that flat things fly between both.</summary>
    void TurnCanvas()
    {
        if (uiCam && !(viewGolfHole && viewGolfHole.vStageTester && viewGolfHole.vStageTester.aFixedUICam)) uiCam.Node.Rotation = mainCam.Node.Rotation;
    }

    public void SetCamSetPos(bool pIsControl)
    {
        if (currentState != CamState.FlyCam) StartMove(MoveCamSetPos(pIsControl));
    }

    IEnumerator MoveCamSetPos(bool pIsControl, bool pDirect = false)
    {
        var setup = controlSetup;
        if (viewGolfHole && viewGolfHole.vAimMarkerMatControl) viewGolfHole.vAimMarkerMatControl.SetStateLongDriverSky();
        inputDisable = true;
        isTransAim = false;
        var from = camMoveRoot.Position;
        Quaternion rootFrom = camMoveRoot.LocalRotation, rigFrom = Node.Rotation, yawFrom = camYawRoot.LocalRotation, pitchFrom = camPitchRoot.LocalRotation;
        mFogBefore = new(Surroundings.FogStart, Surroundings.FogEnd);
        var progress = pDirect ? 1f : 0;
        do
        {
            yield return null;
            progress += Clock.Delta / setup.changeFlyDuration;
            var a = setup.changeFlyVelocity.At(progress);
            TransFogValueViaCamPos(progress, CamState.FlyCam);
            SetFieldOfView(float.Lerp(mAimField, setup.fovSky, Part(a)));
            Node.Rotation = Blend(rigFrom, preMasterRoorAngle, a);
            camYawRoot.LocalRotation = Blend(yawFrom, preYawAngle, a);
            camMoveRoot.LocalRotation = Blend(rootFrom, preMoveRootAngle, a);
            camMoveRoot.Position = Vector3.Lerp(from, preMoveRootPos, Part(a));
            camPitchRoot.LocalRotation = Blend(pitchFrom, prePitchRotAngle, a);
            CheckAltitude();
            SetGuidLineWidthByDist();
        }
        while (progress <= 1);
        if (pIsControl) currentState = CamState.FlyCam;
        else SetFlyCamSyncMode();
        inputDisable = false;
    }

    /// <summary>From the fog that was shown when the move began to that of the new view.</summary>
    void TransFogValueViaCamPos(float value, CamState state)
    {
        if (aimCamFogSetting.Y <= 0) return;
        var fog = Vector2.Lerp(mFogBefore, state == CamState.Aim ? aimCamFogSetting : flyCamFogSetting, Part(value));
        (Surroundings.FogStart, Surroundings.FogEnd) = (fog.X, fog.Y);
    }

    public void ShakeCam(float pPower)
    {
        shakeAnim.Set("ShakeStrength", pPower);
        shakeAnim.Trigger("isShot");
    }
}
