using System.Collections;

namespace TeeSurge;

/// <summary>Follows a ball in flight: from behind the golfer, from beside its landing, and to where it rests.</summary>
public partial class StageCamControl
{
    // A blend towards something done at every frame: its share of the way per second.
    const float cFieldSpeed = 8, cTurnSpeed = 20;
    /// <summary>Degrees per second, for a ball that bounces back past the camera.</summary>
    const float cFastestTurn = 300, cFastestSwing = 150;
    /// <summary>Places of the path within which a ball only clips a bank or a branch before it, and has not landed.</summary>
    const int cClipped = 15;
    /// <summary>In places of the path: how long a ball is still so high that its landing would be shown with nothing but sky, and how long it shall be seen falling.</summary>
    const int cHigh = 9, cSeesFall = 15;
    /// <summary>How far from the middle to the top of the picture a ball may rise.</summary>
    const float cHighestBall = 0.62f;
    /// <summary>Metres by which a view that trees or hills block is raised at a time, and at most.</summary>
    const float cRaise = 3, cMostRaised = 15;
    /// <summary>A ball that lands nearer to the camera is watched from where it was struck.</summary>
    const float cNear = 22;
    /// <summary>Metres to both sides of a ball that shall be seen landing.</summary>
    const float cShownAround = 8;
    /// <summary>A ball that ends more than so many metres behind the cup is followed no farther than so many before it, and so many degrees beside the pole.</summary>
    const float cPastCup = 1, cBeforeCup = 6, cLeastAside = 10;
    /// <summary>For each metre before the ball how many the camera is above it, and for each by which the cup lies aside how many before.</summary>
    const float cLooksDown = 0.3f, cRoomAside = 2.8f;
    // Where the camera may stand at the ball at rest, the usual place first: metres above and behind it, and degrees around it from the line to the flag.
    static readonly Vector2[] sRestPlaces = [new(1, 5), new(1.1f, 3.8f), new(2, 4.5f), new(0.9f, 2.8f), new(3.4f, 3.8f), new(5.5f, 3)];
    static readonly float[] sRestSides = [0, 40, -40, 80, -80, 120, -120];

    readonly List<Vector3> movePosList = [];
    CamMoveData moveData = new();
    Curve heightCurve = new();
    Quaternion shotStartRot;
    Vector3 trackDir, shotPhaseBridgePos;
    Vector2 mRestPlace;
    float mHingeFrom, mHingeTurn, mRestSide, mBesidePole;
    float PhaseLerp, phase3Time, currentMoveTime, Shotduration;
    bool isHoleIn, isCross, isTrancedPhase3, isMoveing, mRunsPast, mIsCaught;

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
        LookForFlag(path, pCamState == CamState.ShotPuttingStart);
        FindRestPlace();
        mIsCaught = IsCaught();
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
        if (isCross || isHoleIn || Vector3.Distance(movePosList[moveData.firstBoundPosIndex], movePosList[moveData.LastBoundPosIndex]) > controlSetup.phaseBreakDistance)
        {
            ChangeState(CamState.ShopPhaseTwo);
            yield return Wait.Until(() => ball.currentPos >= moveData.firstBoundPosIndex);
            // A lost ball may lie in a lake or under a cliff, where a camera can't follow.
            if (!path.aOutOfBounds) ChangeState(CamState.ShotPhaseThree);
            yield return Wait.Until(() => ball.currentPos >= moveData.endPosIndex);
        }
        else
        {
            ChangeState(CamState.ShotPhaseBreak);
            yield return Wait.Until(() => ball.currentPos >= moveData.endPosIndex);
            SetFinalPhase();
        }
        yield return ShowBallAtRest();
    }

    /// <summary>Whether a crown close by stops the ball: a camera that follows it would end among the leaves.</summary>
    bool IsCaught() => Vector3.Distance(movePosList[0], movePosList[moveData.firstBoundPosIndex]) < cNear && IsNearTree(movePosList.MaxBy(p => p.Y));

    /// <summary>A ball that came to rest under a tree shows through it, once the camera is there.</summary>
    IEnumerator ShowBallAtRest()
    {
        yield return Wait.Seconds(1 / controlSetup.phaseFinalSpeed);
        SetBallOverDraw(true);
    }

    CamMoveData GetCamMoveData(SplineInfo path)
    {
        movePosList.Clear();
        movePosList.AddRange(path.aPoints);
        movePosList.AddRange(path.aHoleIn.aPoints);
        if (movePosList.Count == 0) movePosList.Add(BallPosition);
        var last = movePosList.Count - 1;
        GetShootingLineGroundHeight(path);
        var landing = FindLanding(path);
        int Hit(int hit) => path.aHitPointIndex.Count == 0 ? last : Math.Clamp(path.aHitPointIndex[Math.Clamp(hit, 0, path.aHitPointIndex.Count - 1)], 0, last);

        var first = Hit(landing);
        var rolled = 0f;
        for (var i = first; i < last; i++) rolled += Vector3.Distance(movePosList[i], movePosList[i + 1]);
        float whole = last / CamMoveData.cRate, rest = (last - first) / CamMoveData.cRate;
        var takeoff = (int)MathF.Floor(controlSetup.phaseOneBreakPercent * first);
        takeoff += Math.Clamp(first - takeoff - cSeesFall, 0, cHigh);
        return new()
        {
            endPosIndex = last, firstBoundPosIndex = first, secoundBoundPosIndex = Hit(landing + 1), LastBoundPosIndex = Hit(int.MaxValue), phase1BreakIndex = takeoff,
            phase2Duration = (first - takeoff) / CamMoveData.cRate, phase3Distance = rolled, finalDir = Unit(movePosList[last] - movePosList[Math.Max(last - 10, 0)]),
            phase3Duration = rest + 2, phase3StopDuration = rest, phase3RotationDuration = rest + controlSetup.phaseThreeRotDuration, puttingMoveDuration = whole + 1,
            fullDuration = whole + (isHoleIn ? controlSetup.puttingExtendDuration : controlSetup.HoleInExtendDuration),
            puttingDestination = isHoleIn && path.aPoints.Count > 0 ? path.aPoints[^1]
                : GetGroundPos(movePosList[last] - Unit(camMoveRoot.Forward) * controlSetup.puttingPhaseOffsetsDist),
        };
    }

    /// <summary>Which of the path's hits is the first after a flight; a path that met nothing lands at its end.</summary>
    static int FindLanding(SplineInfo path) => Math.Max(path.aHitPointIndex.FindIndex(i => i >= cClipped), 0);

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

    /// <summary>So high that one doesn't look up into nothing but sky.</summary>
    Vector3 RiseWithBall(Vector3 place)
    {
        var to = BallPosition - place;
        return place with { Y = Math.Max(place.Y, BallPosition.Y - cSteepestUp * (to with { Y = 0 }).Length()) };
    }

    /// <summary>Tangent of the angle at which the camera looks up at most.</summary>
    const float cSteepestUp = 0.45f;

    Vector3 Raised => new(0, controlSetup.phaseThreeBallOffset, 0);

    void ShootingCamPhaseOneAction()
    {
        var setup = controlSetup;
        var a = viewGolfBall ? viewGolfBall.currentPos / (float)Math.Max(moveData.phase1BreakIndex, 1) : 0;
        PhaseLerp = Part(PhaseLerp + Clock.Delta * 0.5f);
        if (!mIsCaught && a >= setup.phaseOneCamTrackDelay && a <= setup.pahseOneCamTrackBreak)
        {
            camMoveRoot.Position = RiseWithBall(Vector3.Lerp(camMoveRoot.Position, BallPosition, Part(Clock.Delta * setup.phaseOneTrackSpeed)));
            StayAboveGround();
        }
        if (a >= setup.phaseOneCamFovDelay && a <= setup.phaseOneCamFovBreak)
        {
            var target = float.Lerp(mAimField, setup.phaseOneCamFov, Part(setup.phaseOneCamFovCurv.At(a - setup.phaseOneCamFovDelay)));
            SetFieldOfView(float.Lerp(mainCam.FieldOfView, target, Part(Clock.Delta * cFieldSpeed)));
        }
        trackDir = LowerLook(GetBallHeightLerp(BallPosition)) - camMoveRoot.Position;
        if (trackDir.LengthSquared() < 1e-10f || a < setup.phaseOneCamLookatDelay || a > setup.phaseOneCamLookatBreak) return;
        TurnTo(Blend(shotStartRot, LookingAlong(trackDir), setup.phaseOneCamLookVelocity.At(a - setup.phaseOneCamLookatDelay)));
    }

    void TurnTo(Quaternion wanted)
    {
        wanted = WithFlag(wanted);
        var from = camMoveRoot.Rotation;
        var degrees = float.RadiansToDegrees(2 * MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(from, wanted)), 1)));
        var part = Part(Clock.Delta * Math.Min(cTurnSpeed, cFastestTurn / Math.Max(degrees, 0.1f)));
        camMoveRoot.Rotation = Blend(from, wanted, part);
        HoldBall(cFastestTurn * Clock.Delta - degrees * part);
    }

    /// <summary>Turns faster, by so many degrees at most, where a steep shot or one that passes close by would leave the picture.</summary>
    void HoldBall(float most)
    {
        var ball = Vector3.Transform(BallPosition - mainCam.Node.Position, Quaternion.Inverse(mainCam.Node.Rotation));
        var half = cHighestBall * MathF.Tan(mainCam.FieldOfView * MathF.PI / 360);
        var up = Math.Max(Beyond(ball.Y, half), 0);
        var aside = Beyond(ball.X, half * mainCam.Aspect);
        var part = Math.Clamp(most / Math.Max(MathF.Sqrt(up * up + aside * aside), 1e-3f), 0, 1);
        if (up > 0 || aside != 0) camMoveRoot.Rotation = Turn.FromAngles(new(0, aside * part, 0)) * camMoveRoot.Rotation * Turn.FromAngles(new(-up * part, 0, 0));

        float Beyond(float place, float rim)
        {
            var angle = float.RadiansToDegrees(MathF.Atan2(place, ball.Z));
            return MathF.CopySign(Math.Max(MathF.Abs(angle) - float.RadiansToDegrees(MathF.Atan(rim)), 0), angle);
        }
    }

    /// <summary>Where to look so that both a point below the ball and the ball are in the picture.</summary>
    void LookAtBall(Vector3 below) => TurnTo(LookingAlong(LowerLook(below) - camMoveRoot.Position));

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
        return FindFlagView(landing) ?? FindClearView(place, landing, side);
    }

    /// <summary>
    /// The place, the one across the line of flight, or a higher one, from which the ball can be seen landing and resting, with ground behind it.
    /// Among trees, where none is free, the one around the ball that is blocked least: leaves before the ball dissolve, but not those around the camera.
    /// </summary>
    Vector3 FindClearView(Vector3 place, Vector3 landing, Vector3 side)
    {
        var across = place - side * (2 * Vector3.Dot(place - landing, side));
        across.Y = Dropped(across).Y + place.Y - Dropped(place).Y;
        var rest = movePosList[^1];
        for (var pass = 0; pass < 2; pass++)
            for (var raised = Vector3.Zero; raised.Y <= cMostRaised; raised.Y += cRaise)
            {
                if (Shows(place + raised, pass == 0)) return place + raised;
                if (Shows(across + raised, pass == 0)) return across + raised;
            }

        var (best, least) = (place, Cost(place, float.MaxValue));
        foreach (var away in sAround)
            for (var turned = 0; turned < 360 && least > cGoodEnough; turned += 45)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turned));
                var foot = Dropped(rest + new Vector3(sin, 0, cos) * away.X);
                var from = foot with { Y = Math.Max(foot.Y, rest.Y) + away.Y };
                if (Cost(from, least) is var cost && cost < least) (best, least) = (from, cost);
            }
        return best;

        bool Shows(Vector3 from, bool before) => !IsNearTree(from) && CountLeaves(from, landing) + CountLeaves(from, BallPosition) < 4 && !IsBetween(landing, from) && !IsBetween(rest, from)
            && (!before || HasGroundBehind(landing, from));

        // Trees first: the ground takes longer to ask.
        float Cost(Vector3 from, float most)
        {
            var cost = (IsNearTree(from) ? 40 : 0) + (CountLeaves(from, rest) + CountLeaves(from, BallPosition)) * 0.7f;
            if (cost < most && IsGroundBetween(rest, from)) cost += 16;
            if (cost < most && IsGroundBetween(landing, from)) cost += 8;
            return cost;
        }
    }

    /// <summary>Up to here a place among trees is taken without looking for a better one: some leaves at the rim of the picture.</summary>
    const float cGoodEnough = 2;

    // Metres from the ball at rest and above it: above the crowns, and below them.
    static readonly Vector2[] sAround = [new(14, 9), new(9, 2), new(6, 1.6f), new(16, 14), new(12, 18), new(9, 26)];

    /// <summary>Leaves right around the camera fill its picture.</summary>
    static bool IsNearTree(Vector3 eye, float distance = 1.5f) => Rays.Near(eye, distance, StageLayers.OnProps).Count > 0;

    /// <summary>In how many of nine parts of the picture a tree stands close before the camera.</summary>
    static int CountLeaves(Vector3 eye, Vector3 ball)
    {
        var (found, view) = (0, LookingAlong(ball - eye));
        for (var i = 0; i < 9; i++)
            if (Rays.Cast(new(eye, Vector3.Transform(new((i % 3 - 1) * 0.25f, (i / 3 - 1) * 0.45f, 1), view)), cCloseLeaves, StageLayers.OnProps, out _)) found++;
        return found;
    }

    const float cCloseLeaves = 12;
    /// <summary>Metres above the ground: lower ones behind the lip of a bunker are hidden.</summary>
    const float cSeenBall = 0.12f;

    bool IsGroundBetween(Vector3 ball, Vector3 eye)
    {
        ball.Y += cSeenBall;
        return Vector3.Distance(ball, eye) is > 1e-4f and var length && Rays.Cast(new(ball, eye - ball), length + 0.5f, layerMask, out _);
    }

    /// <summary>A ball that comes down before the sky is hard to see, and nothing tells where it will land.</summary>
    bool HasGroundBehind(Vector3 landing, Vector3 eye)
    {
        landing.Y += cSeenComing;
        return Rays.Cast(new(landing, landing - eye), cBackground, layerMask | StageLayers.OnProps, out _);
    }

    /// <summary>Metres above its landing from which on a ball shall have ground or trees behind it, and how far off those may be.</summary>
    const float cSeenComing = 5, cBackground = 250;

    /// <summary>To where the camera cuts for the landing; none if it stays, as for a short shot that can be watched from where it was struck.</summary>
    Vector3? FindCut()
    {
        if (!SeesLanding()) return GetPosShootingPhaseTwo();
        var (eye, landing) = (camMoveRoot.Position, movePosList[moveData.firstBoundPosIndex]);
        var seesFlag = HasRoomForFlag(eye, landing, GetLandingField(Vector3.Distance(eye, landing)), out _) && !IsBetween(mBeside, eye);
        return seesFlag ? null : FindFlagView(landing);
    }

    /// <summary>Whether a short shot can be watched to its end from where it was struck.</summary>
    bool SeesLanding()
    {
        var eye = camMoveRoot.Position;
        Vector3 landing = movePosList[moveData.firstBoundPosIndex], rest = movePosList[^1];
        return Vector3.Distance(eye, landing) < cNear && Vector3.Distance(eye, rest) < 2 * cNear && !IsBetween(landing, eye) && !IsBetween(rest, eye);
    }

    /// <summary>Whether ground or trees hide a ball from the camera, or surround that.</summary>
    bool IsBetween(Vector3 ball, Vector3 eye)
    {
        ball.Y += cSeenBall;
        return Vector3.Distance(ball, eye) is > 1e-4f and var length && Rays.Cast(new(ball, eye - ball), length + 0.5f, layerMask | StageLayers.OnProps, out _);
    }

    /// <summary>Chooses where the camera will stand behind the ball at rest, since trees and banks may be there.</summary>
    void FindRestPlace()
    {
        var rest = movePosList[^1];
        var toFlag = LookingAlong((FlagPosition - rest) with { Y = 0 });
        (mRestPlace, mRestSide) = (sRestPlaces[0], 0);
        // Under a low crown leaves are on every side: then it counts that the camera itself stands free.
        for (var pass = 0; pass < 2; pass++)
            foreach (var side in sRestSides)
                foreach (var place in sRestPlaces)
                {
                    var eye = rest + Vector3.Transform(new(0, place.X, -place.Y), toFlag * Turn.FromAngles(new(0, side, 0)));
                    if (pass == 0 ? IsNearTree(eye) || IsBetween(rest, eye) : IsNearTree(eye, 0.5f) || IsGroundBetween(rest, eye)) continue;
                    (mRestPlace, mRestSide) = (place, side);
                    return;
                }
    }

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
        ZoomToBall();
        LookAtBall(GetBallHeightLerp(BallPosition));
    }

    void ZoomToBall() => SetFieldOfView(float.Lerp(mainCam.FieldOfView, GetLandingField(), Part(Clock.Delta * cFieldSpeed / 2)));

    /// <summary>Narrower from afar, so that one sees where the ball lands and rolls.</summary>
    float GetLandingField() => GetLandingField(Vector3.Distance(BallPosition, camMoveRoot.Position));

    /// <summary>A lost ball is shown with the shore beside it, or rock and water would fill the picture.</summary>
    float GetLandingField(float away) => Path is { aOutOfBounds: true } ? controlSetup.fovShotTrack :
        Math.Clamp(2 * float.RadiansToDegrees(MathF.Atan(cShownAround / Math.Max(away, 0.1f))), controlSetup.fovLanding, controlSetup.fovShotTrack);

    /// <summary>A point under the ball, by which the course stays in the picture; but never so far down that the ball leaves it at the top.</summary>
    Vector3 LowerLook(Vector3 point)
    {
        var ball = BallPosition;
        var most = cHighestBall * MathF.Tan(mainCam.FieldOfView * MathF.PI / 360) * Vector3.Distance(ball, camMoveRoot.Position);
        return point with { Y = Math.Max(point.Y, ball.Y - most) };
    }

    void ShootingCamPhaseBreakAction() => ShootingCamPhaseTwoAction();

    void ShootingPhaseTreeAction()
    {
        var setup = controlSetup;
        phase3Time = Math.Max(phase3Time + GolfLine.GetInstance().FloorNumber(aDeltaTime), 0.001f);
        var whole = Math.Max(moveData.phase3RotationDuration, 1e-3f);
        var move = Part((isHoleIn || isCross ? setup.phaseThreeChipInMoveSpeed : setup.phaseThreeMoveSpeed).At(phase3Time / whole));
        var turn = mRunsPast ? 0
            : Part(setup.phaseThreeMoveSpeed.At((phase3Time - moveData.phase3StartRollDuration) / (whole - moveData.phase3StartRollDuration)) + 0.01f);
        var end = Part((phase3Time - moveData.phase3StopDuration) / Math.Max(moveData.fullDuration - moveData.phase3StopDuration, 1e-3f));
        var ground = GetBallHeightLerp(BallPosition);
        var look = isHoleIn ? Vector3.Lerp(ground, FlagLook, end) : ground + Raised * turn;
        ComeToBall(shotPhaseBridgePos, move, setup.phaseThreeRotCurv.At(turn));
        ZoomToBall();
        LookAtBall(look);
    }

    public void SetFinalPhase()
    {
        ChangeState(CamState.ShotPhaseFinal);
    }

    /// <summary>Comes up behind the ball at rest and turns around it until the flag is ahead. Out of bounds there is nothing to aim at.</summary>
    void ShootingCamPhaseFinalAction()
    {
        var setup = controlSetup;
        PhaseLerp = Part(PhaseLerp + Clock.Delta * setup.phaseFinalSpeed);
        if (Path is { aOutOfBounds: false })
            ComeToBall(shotPhaseBridgePos, Part(setup.phaseThreeMoveSpeed.At(PhaseLerp)), setup.phaseThreeRotCurv.At(PhaseLerp));
        ZoomToBall();
        LookAtBall(GetBallHeightLerp(BallPosition) + Raised * PhaseLerp);
    }

    /// <summary>
    /// Comes closer to the ball and around it until the flag is ahead, never across it. It goes on around one side, also when the flag was behind the camera.
    /// </summary>
    void ComeToBall(Vector3 from, float move, float turn)
    {
        var ball = GetBallHeightLerp(BallPosition);
        Vector3 way = (ball - from) with { Y = 0 }, toFlag = (FlagPosition - ball) with { Y = 0 };
        // A ball that comes back pushes the camera along before it turns it.
        var most = cFastestSwing * Clock.Delta;
        if (way.Length() > 1) mHingeFrom += Math.Clamp(Apart(way, mHingeFrom), -most, most);
        if (toFlag.Length() > 1) mHingeTurn += Apart(toFlag, mHingeFrom + mHingeTurn);
        var before = mRunsPast ? Math.Min(way.Length(), BeforeCup(toFlag)) * (1 - turn) : 0;
        // From afar the lip of a bunker would hide it.
        var above = Math.Max(mRestPlace.X, before * cLooksDown);
        camMoveRotHinge.Position = ball;
        camMoveRotHinge.Angles = new(0, mHingeFrom + (mHingeTurn + mRestSide) * turn + mBesidePole * move * (1 - turn), 0);
        camDistToHinge.LocalPosition = new(0, float.Lerp(from.Y - ball.Y, above, move), -Math.Max(float.Lerp(way.Length(), mRestPlace.Y, move), Math.Max(mRestPlace.Y * 0.6f, before)));
        camMoveRoot.Position = GolfLine.GetInstance().FloorVector(camDistToHinge.Position);
        StayAboveGround();
    }

    /// <summary>So far behind the ball that the cup is in the picture before it; the farther the cup lies aside, the farther.</summary>
    float BeforeCup(Vector3 toFlag)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Apart(-toFlag, mHingeFrom + mBesidePole)));
        return toFlag.Length() * cos + Math.Max(cBeforeCup, toFlag.Length() * MathF.Abs(sin) * cRoomAside);
    }

    static float Apart(Vector3 way, float degrees) => MathF.IEEERemainder(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) - degrees, 360);

    /// <summary>The camera comes to the ball from where it is now.</summary>
    void ResetTurn()
    {
        (mHingeFrom, mHingeTurn) = (Apart(BallPosition - camMoveRoot.Position, 0), 0);
        Vector3 toCup = (CupPosition - camMoveRoot.Position) with { Y = 0 }, past = (movePosList[^1] - CupPosition) with { Y = 0 };
        mRunsPast = mShowsFlag && !isHoleIn && Vector3.Dot(past, Unit(toCup)) > cPastCup;
        // The pole could hide a ball that lies right behind it.
        var aside = Apart(past, Apart(toCup + past, 0));
        mBesidePole = mRunsPast ? MathF.CopySign(Math.Min(MathF.Abs(aside) - cLeastAside, 0), -aside) : 0;
    }

    void ShotCamPuttingScoreBasicAction()
    {
        PhaseLerp = Part(PhaseLerp + Clock.Delta * 0.02f);
        camMoveRoot.Rotation = Blend(camMoveRoot.Rotation, LookingAlong(GetBallLookDir(CamLookDir.Flag)), PhaseLerp);
    }
}
