/*
 * Moves, turns and zooms the camera through one phase of a film. CamTrackMovement is the step for
 * one frame: it turns the phase's clock into several progress values, gets the place to go to and
 * the direction to look in, then writes position, rotation and field of view. BeginPhase comes
 * first whenever needUpdatePhaseInfo is set, and fixes the origins from which the later frames
 * blend. Phases beside the flight take their places from movePosList and the indexes in
 * pMoveDatas, so a path must be filled in before they start. The code here reads currentPhaseIndex
 * but doesn't advance it.
 */
namespace TeeSurge;

using Phase = StageCamPhaseData;

/// <summary>Plays one phase of a film, frame by frame.</summary>
public partial class StageCamControl
{
    /// <summary>
    /// The destinations outlast a frame and even a phase: a move or look type without a case of its
    /// own keeps the last value. The camForward pair is the ground at the ball and the camera's
    /// place, both as they were when the phase began.
    /// </summary>
    Vector3 phaseMoveOrigin, phaseMoveDestination, camForwardDest, camForwardCamPos;
    Quaternion phaseLookOrigin, phaseLookDestination;
    // Drawn once for each phase, or the camera would jump from side to side.
    bool mOtherSide;
    /// <summary>
    /// Seconds at the end of the phase, counted within its whole length, in which the extended part
    /// of the look plays.
    /// </summary>
    float mExtension;

    /// <summary>A span without length is over at once.</summary>
    static float Progress(float time, float span) => span > 1e-4f ? Part(time / span) : time >= 0 ? 1 : 0;

    /// <summary>
    /// Without a film, or with an index past its last phase, this only warns: camera and clock stay
    /// as they are.
    /// </summary>
    void CamTrackMovement()
    {
        if (currentPhaseListInfo is not { } film || currentPhaseIndex >= film.Phase.Count)
        {
            Logger.LogWarning($"CamTrackMovement() = invalid currentMoveData - {this}");
            return;
        }
        var phase = film.Phase[currentPhaseIndex];
        if (needUpdatePhaseInfo) BeginPhase(phase);

        // With 5 seconds in all and an extension of 1, plain is 4.
        float t = currentPhaseTime, whole = currentDuration / CamMoveData.cRate, extension = mExtension, plain = whole - extension;
        var time = Progress(t, whole);
        // Unless the phase asks for the full time, the move is over half an extension before the
        // end: after 4.5 of 5 seconds with an extension of 1.
        var moved = Progress(t, phase.useFulltimeMove ? whole : whole - extension / 2);
        // The hinge turn takes the last share of the plain time and the whole extension. With
        // plain 4, ratio 0.25 and extension 1 it starts at 3 seconds, spans 2 and ends with the
        // phase at 5. Before its start the time is negative.
        var hinged = Progress(t - (plain - plain * phase.hingeRotTimeRatio), plain * phase.hingeRotTimeRatio + extension);
        var extended = Progress(t - plain, extension);
        if (mRunsPast && phase.camMoveType == Phase.CamMoveType.ToRotTarget) hinged = 0;
        phaseMoveDestination = GetPhaseDestination(phase, time);
        var looked = phase.useLookFixedDuration ? Progress(t, phase.fovFixedTime) : phase.cLookTransitAtoBCurve.At(time);
        // Directions are taken from where the camera stands before this frame's move, since the
        // position is written only below.
        GetPhaseLookDestination(phase, Part(looked), extended);

        if (phase.camMoveType == Phase.CamMoveType.ToRotTarget) ComeToBall(phaseMoveOrigin, Part(phase.cMoveSpeedCurve.At(moved)), phase.cLookTransitRootRotCurve.At(hinged));
        else MoveAlong(phase, moved);
        var turned = Blend(phaseLookOrigin, phaseLookDestination, phase.cLookTransitCurve.At(phase.useLookFixedDuration ? Progress(t, phase.cLookFixedDuration) : moved));
        var curl = vCamPhaseDefineData.cullDirection;
        // Rolls the view around its own axis, by an angle that grows with the cull direction and
        // takes its sign. Below the clamp the yaw root isn't touched, so it keeps the angles it
        // had.
        if (phase.cMoveCullClamp <= MathF.Abs(curl)) camYawRoot.LocalAngles = new(0, 0, phase.cMoveYawAngle * phase.cMoveYawCurve.At(time) * curl);
        // A look-at phase ignores the blended rotation: it aims at the ground under the ball and
        // climbs to the ball itself during the extension.
        if (phase.useLookat) camMoveRoot.LookAt(Vector3.Lerp(GetGroundPos(currentBallPos), currentBallPos, Part(phase.cLookTransitAtoBCurve.At(extended))));
        else TurnTo(turned);

        if (!phase.freezeFovTrans)
        {
            var factor = phase.fovMultiCurve.At(phase.useFovFixedTime ? Progress(t, phase.fovFixedTime) : moved);
            // The factor scales the target field of view, or with a transit the blend from
            // currentPhaseFov to it. A blend from 60 to 40 at half way gives 50, and a factor of
            // 1.2 makes that 60.
            SetFieldOfView(factor * (phase.useFovTransit ? float.Lerp(currentPhaseFov, phase.targetFov, Part(phase.fovCurve.At(moved))) : phase.targetFov));
        }
        // Advanced last, so that the first frame of a phase is shown at time 0, right at its
        // origin.
        currentPhaseTime += aDeltaTime;
    }

    /// <summary>
    /// The order counts: the side is drawn before the start place is worked out, because SideOf
    /// reads it, and the position is set before the look, because the directions start from it.
    /// </summary>
    void BeginPhase(Phase phase)
    {
        needUpdatePhaseInfo = false;
        mOtherSide = Random.Shared.Next(2) == 1;
        // A target object that isn't found falls through to the last case, and the camera starts
        // from where it is.
        phaseMoveOrigin = camMoveRoot.Position = phase.startPosType switch
        {
            Phase.CamStartPos.PathFollow => GetPathFollowStartPos(phase),
            Phase.CamStartPos.FixedWorldPos => phase.sPosFixedPos,
            Phase.CamStartPos.TargetObjectPos when Node.Find(phase.sPosTargetObjName) is { } target => target.Position,
            _ => camMoveRoot.Position,
        };
        phaseLookOrigin = camMoveRoot.Rotation = phase.startLookType switch
        {
            Phase.StartLookType.Ball => LookingAlong(LowerLook(GetBallHeightLerp(currentBallPos)) - camMoveRoot.Position),
            Phase.StartLookType.BallGround => LookingAlong(GetGroundPos(currentBallPos) - camMoveRoot.Position),
            _ => camMoveRoot.Rotation,
        };
        ResetTurn();
        mExtension = phase.extendedDuration;
        currentPhaseTime = 0;
        (camForwardDest, camForwardCamPos) = (GetGroundPos(BallPosition), camMoveRoot.Position);
    }

    void MoveAlong(Phase phase, float moved)
    {
        Vector3 from = phaseMoveOrigin, to = phaseMoveDestination;
        var place = Vector3.Lerp(from, to, Part(phase.cMoveSpeedCurve.At(moved)));
        if (phase.cMoveUseYMoveCurve)
        {
            var rise = Part(phase.cMoveSpeedYCurve.At(moved));
            // With the extended curve the height aimed at is itself raised by the curve, and moved
            // blends towards it: from 2 to 10 with a rise of 0.5 ends at 15, not at 10.
            place.Y = phase.useExtendYCurve ? float.Lerp(from.Y, to.Y + to.Y * rise, moved) : float.Lerp(from.Y, to.Y, rise);
        }
        camMoveRoot.Position = RiseWithBall(place);
        StayAboveGround();
    }

    /// <summary>
    /// Asked again in each frame, so that a destination tied to the ball or to an object moves
    /// along with it. FollowBall has no side offset while there is no ball to take the right from,
    /// and a flag view in mFlagPlace goes before the place worked out from the path.
    /// </summary>
    Vector3 GetPhaseDestination(Phase phase, float part) => phase.camMoveType switch
    {
        Phase.CamMoveType.Hold => phaseMoveOrigin,
        Phase.CamMoveType.FollowBall => BallPosition + (viewGolfHole && viewGolfHole.vBall ? viewGolfHole.vBall.Right : default) * (phase.cMoveOffsetCullCurv.At(part) * vCamPhaseDefineData.cullDirection),
        Phase.CamMoveType.FixedWorldPos => phase.cMoveFixedPos,
        Phase.CamMoveType.ToObject when phaseMoveTargetObj => phaseMoveTargetObj!.Position,
        Phase.CamMoveType.CamForward => Vector3.Lerp(camForwardDest, camForwardCamPos, Part(phase.sPosCamForwardDist)),
        Phase.CamMoveType.PathFollow => mFlagPlace ?? GetPathFollowMovePos(phase, part),
        _ => phaseMoveDestination,
    };

    /// <summary>
    /// The types with two aims blend from the first to the second by part; ToRotTarget goes by
    /// extended instead, and raises its aim above the ball at the same time. BallToObj stays on the
    /// ground below the ball when its object is missing.
    /// </summary>
    void GetPhaseLookDestination(Phase phase, float part, float extended)
    {
        var eye = camMoveRoot.Position;
        Quaternion ball = LookingAlong(LowerLook(GetBallHeightLerp(currentBallPos)) - eye), ground = LookingAlong(GetGroundPos(currentBallPos) - eye);
        Quaternion Between(Quaternion a, Quaternion b, float t) => Blend(a, b, phase.cLookTransitAtoBCurve.At(t));
        phaseLookDestination = phase.camLookType switch
        {
            Phase.CamLookType.NoLook => phaseLookOrigin,
            Phase.CamLookType.Ball => ball,
            Phase.CamLookType.BallGround => ground,
            Phase.CamLookType.BallToFlag => Between(ground, LookingAlong(FlagLook - eye), part),
            Phase.CamLookType.BallToObj => phaseLookTargetObj ? Between(ground, LookingAlong(phaseLookTargetObj!.Position - eye), part) : ground,
            Phase.CamLookType.BallToBallGround => Between(ball, ground, part),
            Phase.CamLookType.ToRotTarget => Between(ground, LookingAlong(LowerLook(GetBallHeightLerp(currentBallPos) + Raised * extended) - eye), extended),
            _ => phaseLookDestination,
        };
    }

    /// <summary>Beside the line of flight.</summary>
    Vector3 GetPathFollowStartPos(Phase phase)
    {
        Vector3 start = movePosList[0], landing = movePosList[pMoveDatas.boundFistIndex], way = Unit(landing - start);
        // Added to the cross point along the way: with the landing 200 metres off, a cross point
        // of 0.5 and a ratio of 0.1 the camera stands 100 + 20 metres down the line.
        var ahead = Vector3.Distance(start, phase.sPosUseFullBound ? movePosList[pMoveDatas.boundLastIndex] : landing) * phase.sPosAdditiveRatio;
        var offset = SideOffset(phase.sPosSideOffsetType, phase.sPosSideOffsetFixed, phase.sPosSideOffsetLengthRatio, phase.sPosSideOffsetHeightRatio, phase.sPosUseMinMaxClamp, phase.sPosSideOffsetMinMax);
        var place = Dropped(Vector3.Lerp(start, landing, Part(phase.crossPoint)) + way * ahead + SideOf(way, phase.sPosSideOffsetDirType, true) * offset);
        var top = movePosList[pMoveDatas.maxHeightIndex].Y * phase.sPosHeightRatio;
        if (phase.sPosUSeOffsetHeightClamp) top = Within(top, phase.sPosOffsetHeightMinMax);
        // The first case and the plain ratio add to the ground found by Dropped; the fixed height
        // and the ratio of the path's own height replace it.
        place.Y = phase.sPosHeightType switch
        {
            Phase.SetHeightPosType.GroundOffset => place.Y + phase.sPosOffsetHeight,
            Phase.SetHeightPosType.FixedHeight => phase.sPosFixedHeight,
            _ => phase.sPosUseFixedRatioPos ? PathPlace(phase.crossPoint, pMoveDatas.boundFistIndex).Y * phase.sPosHeightRatio : place.Y + top,
        };
        return FindClearView(place, landing, Unit(Vector3.Cross(way, Vector3.UnitY)));
    }

    Vector3 GetPathFollowMovePos(Phase phase, float part)
    {
        var bound = phase.cMoveUseFullPath ? pMoveDatas.boundLastIndex : pMoveDatas.boundFistIndex;
        var way = Unit(movePosList[bound] - movePosList[0]);
        // The curve and the cull direction act only on an offset taken from the flight's height;
        // fixed and length offsets don't change with part.
        var offset = SideOffset(phase.cMoveOffsetType, phase.cMoveSideOffsetFixed, phase.cMoveSideOffsetLengthRatio,
            phase.cMoveSideOffsetHeightRatio * phase.cMoveOffsetCullCurv.At(part) * vCamPhaseDefineData.cullDirection, phase.cMoveUseMinMaxClamp, phase.cMoveSideOffsetMinMax);
        var place = Dropped(PathPlace(phase.cMoveCrossPoint, phase.cMoveUseFullPath ? bound : pMoveDatas.maxHeightIndex) + SideOf(way, phase.cMoveSideOffsetDirType, false) * offset);
        var top = movePosList[pMoveDatas.maxHeightIndex].Y * phase.cMoveHeightRatio;
        // Unlike at the start place, the ratio height here is a world height and isn't added to
        // the ground.
        place.Y = phase.cMoveHeightType switch
        {
            Phase.SetHeightPosType.GroundOffset => place.Y + phase.cMoveOffsetHeight,
            Phase.SetHeightPosType.FixedHeight => phase.cMoveFixedHeight,
            _ => phase.cMoveUSeOffsetHeightClamp ? Within(top, phase.cMoveOffsetHeightMinMax) : top,
        };
        return place;
    }

    /// <summary>
    /// Picks a recorded point without blending between neighbours. Halves round to the even number:
    /// 0.25 of index 90 is 22.5 and gives point 22. The list must not be empty, or the clamp
    /// throws.
    /// </summary>
    Vector3 PathPlace(float part, int index) => movePosList[Math.Clamp((int)MathF.Round(part * index), 0, movePosList.Count - 1)];

    Vector3 SideOf(Vector3 way, Phase.SideOffsetDirType type, bool atStart)
    {
        var side = Unit(Vector3.Cross(way, Vector3.UnitY));
        if (type == Phase.SideOffsetDirType.CullDir) return atStart && vCamPhaseDefineData.cullDirection < 0 ? -side : side;
        return type == Phase.SideOffsetDirType.RandomCalc && IsOtherSide(way, mOtherSide) ? -side : side;
    }

    /// <summary>By lot when the flag lies ahead, else away from it.</summary>
    bool IsOtherSide(Vector3 way, bool lot)
    {
        var angle = SignedAngle(way, FlagPosition);
        return MathF.Abs(angle) <= 50 ? lot : angle < 0;
    }

    /// <summary>
    /// The limits act twice on lengths and heights, before the ratio and after it. With limits 5 to
    /// 30, a path of 200 and a ratio of 0.1, the length becomes 30, the product 3 and the result 5.
    /// </summary>
    float SideOffset(Phase.SideOffsetType type, float plain, float ofLength, float ofHeight, bool clamps, Vector2 limits)
    {
        float Limited(float value) => clamps ? Within(value, limits) : value;
        return Limited(type switch
        {
            Phase.SideOffsetType.FixedValue => plain,
            Phase.SideOffsetType.PathLength => Limited(Vector3.Distance(movePosList[0], movePosList[pMoveDatas.lastIndex])) * ofLength,
            Phase.SideOffsetType.PathLengthFirstBound => Limited(Vector3.Distance(movePosList[0], movePosList[pMoveDatas.boundFistIndex])) * ofLength,
            _ => Limited(movePosList[pMoveDatas.maxHeightIndex].Y) * ofHeight,
        });
    }

    /// <summary>
    /// Doesn't throw when the limits are crossed, as Math.Clamp would: the lower one is tested
    /// first.
    /// </summary>
    static float Within(float value, Vector2 limits) => value < limits.X ? limits.X : Math.Min(value, limits.Y);

    /// <summary>
    /// The ray starts 50 metres above the place, so a place sunk in a hill still finds the surface
    /// over it. Where nothing is hit the place comes back unchanged.
    /// </summary>
    Vector3 Dropped(Vector3 place) => Rays.Cast(new(place with { Y = place.Y + 50 }, -Vector3.UnitY), float.PositiveInfinity, layerMask, out var hit) ? hit.Point : place;
}
