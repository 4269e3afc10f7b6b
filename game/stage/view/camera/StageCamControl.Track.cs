using System.Collections;

namespace TeeSurge;

/// <summary>Follows a ball in flight: from behind the golfer, from beside its landing, and to where it rests.</summary>
public partial class StageCamControl
{
    // A blend towards something done at every frame: its share of the way per second.
    const float cFieldSpeed = 8, cTurnSpeed = 20;
    /// <summary>In parts of the ball's distance.</summary>
    const float cLowestLook = 0.4f;
    const int cRaises = 100;
    const float cRaise = 0.5f;

    readonly List<Vector3> movePosList = [];
    CamMoveData moveData = new();
    Curve heightCurve = new();
    Quaternion shotStartRot, lookToBall;
    Vector3 trackDir, shotPhaseBridgePos;
    float PhaseLerp, phase2Time, phase3Time, currentMoveTime, Shotduration;
    bool isHoleIn, isCross, isTrancedPhase3, isMoveing;

    SplineInfo? Path => viewGolfHole ? viewGolfHole.aSplineInfo : null;
    Vector3 BallPosition => viewGolfHole && viewGolfHole.vBall ? viewGolfHole.vBall.Position : currentBallPos;
    /// <summary>What the camera looks at to show the flag.</summary>
    Vector3 FlagLook => viewGolfHole && viewGolfHole.vStageFlag && viewGolfHole.vStageFlag.lookDir ? viewGolfHole.vStageFlag.lookDir.Position : FlagPosition;
    Vector3 FlagPosition => viewGolfHole && viewGolfHole.vStageFlag ? viewGolfHole.vStageFlag.Node.Position : CupPosition;
    Vector3 CupPosition => viewGolfHole ? viewGolfHole.aCupPosition : default;
    float Slowness => viewGolfBall ? Math.Max(viewGolfBall.aCurrentChipInLerpTime, 1e-3f) : 1;

    public void StartShotTrack(bool pIsScore, bool pIsCrossHole)
    {
        if (viewGolfHole && viewGolfHole.vAimMarkerMatControl) viewGolfHole.vAimMarkerMatControl.StartTrackLongDriver();
        isSpecial = Path is { } path && FindFilm(path);
        Run(isSpecial ? TrackngPhase(Path!) : TrackingBall(CamState.ShotPhaseOne, pIsScore, pIsCrossHole));
    }

    IEnumerator TrackingBall(CamState pCamState, bool pIsScore, bool pIsCrossHole)
    {
        if (Path is not { } path || !viewGolfBall) yield break;
        (isHoleIn, isCross, isTrancedPhase3) = (pIsScore, pIsCrossHole, false);
        currentMoveTime = 0;
        moveData = GetCamMoveData(path);
        isMoveing = true;
        shotStartRot = camMoveRoot.Rotation;
        var ball = viewGolfBall;
        if (ball.ballRendControl) ball.ballRendControl.OverDrawOnOFf(false);
        if (pCamState == CamState.ShotPuttingStart)
        {
            ChangeState(CamState.ShotPuttingStart);
            yield return Wait.Until(() => phase3Time >= moveData.fullDuration);
            yield break;
        }

        ChangeState(CamState.ShotPhaseOne);
        yield return Wait.Until(() => ball.currentPos >= moveData.phase1BreakIndex);
        if (viewGolfHole && viewGolfHole.vUIDragBall && viewGolfHole.vUIDragBall.vStageShotEffect) viewGolfHole.vUIDragBall.vStageShotEffect.InitShotEffect();
        shakeAnim.Trigger("isPhaseOver");
        var hits = path.aHitPoints;
        if (isCross || isHoleIn || hits.Count > 1 && Vector3.Distance(hits[0], hits[^1]) > controlSetup.phaseBreakDistance)
        {
            ChangeState(CamState.ShopPhaseTwo);
            yield return Wait.Until(() => ball.currentPos >= moveData.firstBoundPosIndex);
            ChangeState(CamState.ShotPhaseThree);
            yield return Wait.Until(() => phase3Time >= moveData.phase3Duration + 4);
            yield break;
        }
        ChangeState(CamState.ShotPhaseBreak);
        yield return Wait.Until(() => ball.currentPos >= moveData.endPosIndex);
        SetFinalPhase();
    }

    CamMoveData GetCamMoveData(SplineInfo path)
    {
        movePosList.Clear();
        movePosList.AddRange(path.aPoints);
        movePosList.AddRange(path.aHoleIn.aPoints);
        if (movePosList.Count == 0) movePosList.Add(BallPosition);
        var last = movePosList.Count - 1;
        // A path that met nothing lands at its end.
        int Hit(int hit) => path.aHitPointIndex.Count == 0 ? last : Math.Clamp(path.aHitPointIndex[Math.Clamp(hit, 0, path.aHitPointIndex.Count - 1)], 0, last);
        GetShootingLineGroundHeight(path);

        var first = Hit(0);
        var rolled = 0f;
        for (var i = first; i < last; i++) rolled += Vector3.Distance(movePosList[i], movePosList[i + 1]);
        float whole = last / CamMoveData.cRate, rest = (last - first) / CamMoveData.cRate;
        var takeoff = (int)MathF.Floor(controlSetup.phaseOneBreakPercent * first);
        return new()
        {
            endPosIndex = last, firstBoundPosIndex = first, secoundBoundPosIndex = Hit(1), LastBoundPosIndex = Hit(int.MaxValue), phase1BreakIndex = takeoff,
            phase2Duration = (first - takeoff) / CamMoveData.cRate, phase3Distance = rolled, finalDir = Unit(movePosList[last] - movePosList[Math.Max(last - 10, 0)]),
            phase3Duration = rest + 2, phase3StopDuration = rest, phase3RotationDuration = rest + controlSetup.phaseThreeRotDuration, puttingMoveDuration = whole + 1,
            fullDuration = whole + (isHoleIn ? controlSetup.puttingExtendDuration : controlSetup.HoleInExtendDuration),
            puttingDestination = isHoleIn && path.aPoints.Count > 0 ? path.aPoints[^1]
                : GetGroundPos(movePosList[last] - Unit(camMoveRoot.Forward) * controlSetup.puttingPhaseOffsetsDist),
        };
    }

    static Vector3 Unit(Vector3 v) => v.Length() is > 1e-5f and var length ? v / length : default;

    void GetShootingLineGroundHeight(SplineInfo path)
    {
        var count = movePosList.Count;
        heightCurve = new();
        Sample(0);
        foreach (var hit in path.aHitPointIndex) Sample(hit);
        for (var i = path.aHitPointIndex.Count > 0 ? path.aHitPointIndex[^1] + 1 : 1; i < count; i++) Sample(i);
        Sample(count - 1);
        Shotduration = count / CamMoveData.cRate;

        void Sample(int i)
        {
            if (i >= 0 && i < count) heightCurve.AddKey(i / (float)count, GetGroundPos(movePosList[i]).Y);
        }
    }

    Vector3 GetBallHeightLerp(Vector3 p) => p with { Y = heightCurve.At(Part(currentMoveTime / Math.Max(Shotduration, 1e-3f))) + 0.07f };

    Vector3 GetBallLookDir(CamLookDir type)
    {
        Vector3 root = camMoveRoot.Position, ball = BallPosition;
        return type switch
        {
            CamLookDir.Ball => ball - root,
            CamLookDir.BallGround or CamLookDir.BallRay => GetBallHeightLerp(ball) - root,
            CamLookDir.BallToFlag => CupPosition - GetBallHeightLerp(ball),
            CamLookDir.Flag => FlagLook - root,
            CamLookDir.Hinge => camMoveRotHinge.Position - root,
            CamLookDir.BallGroundToFlag => FlagPosition - GetBallHeightLerp(ball) + new Vector3(0, 0.1f, 0),
            CamLookDir.Phase3EndPos => GetBallHeightLerp(ball) + Raised - root,
            CamLookDir.HingeToBall => (GetBallHeightLerp(ball) - camHingeLookPos.Position) with { Y = 0 },
            CamLookDir.HingeToFlag => (FlagPosition - camHingeLookPos.Position) with { Y = 0 },
            _ => default,
        };
    }

    Vector3 Raised => new(0, controlSetup.phaseThreeBallOffset, 0);

    void ShootingCamPhaseOneAction()
    {
        var setup = controlSetup;
        var a = viewGolfBall ? viewGolfBall.currentPos / (float)Math.Max(moveData.phase1BreakIndex, 1) : 0;
        PhaseLerp = Part(PhaseLerp + Clock.Delta * 0.5f);
        if (a >= setup.phaseOneCamTrackDelay && a <= setup.pahseOneCamTrackBreak)
            camMoveRoot.Position = Vector3.Lerp(camMoveRoot.Position, BallPosition, Part(Clock.Delta * setup.phaseOneTrackSpeed));
        if (a >= setup.phaseOneCamFovDelay && a <= setup.phaseOneCamFovBreak)
        {
            var target = float.Lerp(setup.fovAim, setup.phaseOneCamFov, Part(setup.phaseOneCamFovCurv.At(a - setup.phaseOneCamFovDelay)));
            SetFieldOfView(float.Lerp(mainCam.FieldOfView, target, Part(Clock.Delta * cFieldSpeed)));
        }
        trackDir = GetBallLookDir(CamLookDir.Ball);
        if (trackDir.LengthSquared() < 1e-10f || a < setup.phaseOneCamLookatDelay || a > setup.phaseOneCamLookatBreak) return;
        var wanted = Blend(shotStartRot, LookingAlong(trackDir), setup.phaseOneCamLookVelocity.At(a - setup.phaseOneCamLookatDelay));
        camMoveRoot.Rotation = Blend(camMoveRoot.Rotation, wanted, Clock.Delta * cTurnSpeed);
    }

    /// <summary>Beside the landing, on one side by chance when the flag lies ahead.</summary>
    Vector3 GetPosShootingPhaseTwo()
    {
        var setup = controlSetup;
        Vector3 ball = BallPosition, landing = movePosList[moveData.firstBoundPosIndex];
        var way = Unit(landing - movePosList[0]);
        var side = Unit(Vector3.Cross(way, Vector3.UnitY));
        if (IsOtherSide(way, Random.Shared.Next(2) == 1)) side = -side;

        var height = ball.Y - GetGroundPos(ball).Y;
        var offset = Math.Clamp(height * setup.phaseTwoOffsetMulty, setup.phaseTwoOffsetMin, 999);
        var from = Vector3.Lerp(landing, movePosList[moveData.secoundBoundPosIndex], Part(setup.phaseTwoStartPosLerp)) + side * offset;
        from.Y += 50;
        var found = Rays.Cast(new(from, -Vector3.UnitY), float.PositiveInfinity, layerMask, out var hit);
        var place = found ? hit.Point : default;
        if (found) place.Y = hit.Point.Y < ball.Y * setup.phaseTwoHeightMulty ? ball.Y * setup.phaseTwoHeightMulty : hit.Point.Y + 1 + height * setup.phaseTwoHeightMulty;
        place.Y = Math.Max(place.Y, hit.Point.Y + setup.phaseTwoHeight);

        if (!IsBetween(movePosList[^1], place)) return place;
        var rest = GetGroundPos(movePosList[^1]);
        for (var i = 0; i < cRaises && IsBetween(rest, place); i++) place.Y += cRaise;
        return place;
    }

    /// <summary>Whether ground hides one point from the other.</summary>
    bool IsBetween(Vector3 from, Vector3 to) => Vector3.Distance(from, to) is > 1e-4f and var length && Rays.Cast(new(from, to - from), length, layerMask, out _);

    /// <summary>Degrees about the vertical from one direction to another.</summary>
    static float SignedAngle(Vector3 from, Vector3 to)
    {
        var lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        if (lengths < 1e-15f) return 0;
        var angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1, 1)));
        return Vector3.Cross(from, to).Y < 0 ? -angle : angle;
    }

    void ShootingCamPhaseTwoAction()
    {
        phase2Time += Clock.SmoothDelta / Slowness;
        var t = Part(phase2Time / Math.Max(moveData.phase2Duration - 0.2f, 1e-3f));
        LookBelowBall(Vector3.Lerp(BallPosition, GetBallHeightLerp(BallPosition), t));
    }

    /// <summary>Looks at a point under the ball, but never so far down that a ball close by leaves the picture at its top.</summary>
    void LookBelowBall(Vector3 point)
    {
        var ball = BallPosition;
        point.Y = Math.Max(point.Y, ball.Y - Vector3.Distance(ball, camMoveRoot.Position) * cLowestLook);
        camMoveRoot.LookAt(point);
    }

    void ShootingCamPhaseBreakAction() => ShootingCamPhaseTwoAction();

    void ShootingPhaseTreeAction()
    {
        var setup = controlSetup;
        phase3Time = Math.Max(phase3Time + GolfLine.GetInstance().FloorNumber(aDeltaTime), 0.001f);
        var whole = Math.Max(moveData.phase3RotationDuration, 1e-3f);
        var move = Part((isHoleIn || isCross ? setup.phaseThreeChipInMoveSpeed : setup.phaseThreeMoveSpeed).At(phase3Time / whole));
        var turn = Part(setup.phaseThreeMoveSpeed.At((phase3Time - moveData.phase3StartRollDuration) / (whole - moveData.phase3StartRollDuration)) + 0.01f);
        var end = Part((phase3Time - moveData.phase3StopDuration) / Math.Max(moveData.fullDuration - moveData.phase3StopDuration, 1e-3f));
        var ground = GetBallHeightLerp(BallPosition);
        var look = isHoleIn ? Vector3.Lerp(ground, FlagLook, end) : ground + Raised * turn;
        camMoveRotHinge.Rotation = Blend(lookToBall, LookingAlong(GetBallLookDir(CamLookDir.HingeToFlag)), setup.phaseThreeRotCurv.At(turn));
        camMoveRotHinge.Position = GetGroundPos(BallPosition);
        camMoveRoot.Position = GolfLine.GetInstance().FloorVector(Vector3.Lerp(shotPhaseBridgePos, camDistToHinge.Position, move));
        StayAboveGround();
        LookBelowBall(look);
    }

    public void SetFinalPhase()
    {
        camMoveRotHinge.Position = GetBallHeightLerp(BallPosition);
        if (Path is not { aOutOfBounds: true }) camMoveRotHinge.Rotation = camMoveRoot.Rotation;
        camMoveRoot.SetParent(camMoveRotHinge);
        PhaseLerp = 0;
        currentState = CamState.ShotPhaseFinal;
    }

    void ShootingCamPhaseFinalAction()
    {
        PhaseLerp = Part(PhaseLerp + Clock.Delta * controlSetup.phaseFinalSpeed);
        if (Path is null or { aOutOfBounds: true })
        {
            camMoveRoot.Rotation = Blend(camMoveRoot.Rotation, LookingAlong(GetBallLookDir(CamLookDir.Ball) + Raised), PhaseLerp);
        }
        else
        {
            camMoveRotHinge.Rotation = Blend(camMoveRotHinge.Rotation, LookingAlong(GetBallLookDir(CamLookDir.BallToFlag)), PhaseLerp);
            camMoveRoot.Rotation = Blend(camMoveRoot.Rotation, camMoveRotHinge.Rotation, PhaseLerp);
            camMoveRoot.Position = Vector3.Lerp(camMoveRoot.Position, camDistToHinge.Position, PhaseLerp);
            StayAboveGround();
        }
        mainCam.Node.Angles = mainCam.Node.Angles with { Z = 0 };
        beUICam.Node.Rotation = mainCam.Node.Rotation;
    }

    void ShotCamPuttingScoreBasicAction()
    {
        PhaseLerp = Part(PhaseLerp + Clock.Delta * 0.02f);
        camMoveRoot.Rotation = Blend(camMoveRoot.Rotation, LookingAlong(GetBallLookDir(CamLookDir.Flag)), PhaseLerp);
    }
}
