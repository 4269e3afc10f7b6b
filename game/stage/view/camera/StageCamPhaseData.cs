/*
 * Describes one shot as plain data, without logic. The fields fall into groups: sPos for the
 * start, cMove for the way, cLook for the view, then the end of the shot and the field of view. In
 * each group an enum picks the kind, and the numbers, curves and names beside it supply the
 * values. An object left untouched starts at the current place, holds it and has no look, since
 * the first member of each enum is the default.
 */
namespace TeeSurge;

/// <summary>One shot of a film: where the camera starts, where it goes, what it sees and when it ends. Curves run from 0 to 1.</summary>
public sealed class StageCamPhaseData : EngineObject
{
    public enum CamStartPos { CurrentPos, PathFollow, FixedWorldPos, TargetObjectPos }
    /// <summary>
    /// Serves both the start, in sPosSideOffsetType, and the way, in cMoveOffsetType, so a new
    /// member concerns two places. The same goes for SideOffsetDirType and SetHeightPosType.
    /// </summary>
    public enum SideOffsetType { FixedValue, PathLength, HeightLength, PathLengthFirstBound }
    public enum SideOffsetDirType { Fixed, RandomCalc, CullDir }
    public enum SetHeightPosType { GroundOffset, HeightLength, FixedHeight }
    public enum CamMoveType { Hold, FollowBall, FixedWorldPos, ToObject, TransitBallToObj, ToRotTarget, CamForward, PathFollow }
    public enum CamLookType { NoLook, Ball, BallGround, BallToFlag, BallToObj, ToRotTarget, BallToBallGround }
    public enum PhaseDuratonType { TimeRatio, MaxHeight, FirstBound, StartRoll, BallStop }
    public enum StartLookType { CurrentLook, Ball, BallGround }

    /// <summary>
    /// Makes a new curve at each use. With one stored instance, all fields that start from it would
    /// share it, and an edit to one would show in the others.
    /// </summary>
    static Curve One => new((0, 1));

    public CamStartPos startPosType;
    /// <summary>0 at the ball's start, 1 at its first landing.</summary>
    public float crossPoint;
    public SideOffsetType sPosSideOffsetType;
    public SideOffsetDirType sPosSideOffsetDirType;
    public float sPosSideOffsetFixed, sPosSideOffsetLengthRatio, sPosSideOffsetHeightRatio, sPosAdditiveRatio;
    public bool sPosUseFullBound, sPosUseMinMaxClamp;
    public Vector2 sPosSideOffsetMinMax;
    public SetHeightPosType sPosHeightType;
    public float sPosFixedHeight, sPosOffsetHeight, sPosHeightRatio;
    public bool sPosUSeOffsetHeightClamp, sPosUseFixedRatioPos;
    public Vector2 sPosOffsetHeightMinMax;
    public Vector3 sPosFixedPos;
    public string sPosTargetObjName = "";
    public float sPosCamForwardDist;
    public StartLookType startLookType;

    public CamMoveType camMoveType;
    public Curve cMoveSpeedCurve = One, cMoveSpeedYCurve = One, cMoveTransitCurve = One, cMoveYawCurve = One, cMoveOffsetCullCurv = One;
    public bool cMoveUseYMoveCurve, useExtendYCurve, useFulltimeMove, cMoveUseFullPath, cMoveUseMinMaxClamp, cMoveUSeOffsetHeightClamp;
    public Vector3 cMoveFixedPos;
    public string cMoveTargetObjName = "";
    public SideOffsetType cMoveOffsetType;
    public SideOffsetDirType cMoveSideOffsetDirType;
    public float cMoveSideOffsetFixed, cMoveSideOffsetLengthRatio, cMoveSideOffsetHeightRatio;
    public Vector2 cMoveSideOffsetMinMax;
    public SetHeightPosType cMoveHeightType;
    public float cMoveFixedHeight, cMoveOffsetHeight, cMoveHeightRatio, cMoveCrossPoint;
    public Vector2 cMoveOffsetHeightMinMax;
    /// <summary>The least curl that rolls the picture, and by how many degrees.</summary>
    public float cMoveCullClamp, cMoveYawAngle;

    public CamLookType camLookType;
    public Curve cLookTransitCurve = One, cLookTransitAtoBCurve = One, cLookTransitRootRotCurve = One;
    public string cLookTargetObjName = "";
    /// <summary>
    /// The only number here that starts at something other than 0.
    /// </summary>
    public float hingeRotTimeRatio = 0.1f, cLookFixedDuration;
    public bool useLookat, useLookFixedDuration;

    public PhaseDuratonType duratonType;
    public float fixedDuration, extendedDuration;

    /// <summary>
    /// Being an int, it takes whole numbers only, and it is 0 until set.
    /// </summary>
    public int targetFov;
    public bool useFovTransit, useFovFixedTime, freezeFovTrans;
    public float fovFixedTime;
    public Curve fovCurve = One, fovMultiCurve = One;
}
