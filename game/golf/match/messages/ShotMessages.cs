/*
 * Messages that carry a shot from the pull on the ball to the end of the turn, with the spin, aim,
 * camera and view changes around it. The sender creates a message, fills it through its setters,
 * each of which covers one group of values, and sends it; receivers read the properties. A group
 * whose setter was not called keeps its default, which looks like a real value. ViewGolfHoleAction
 * ties most of the numbers used here to handlers of the hole view.
 */
namespace TeeSurge;

/// <summary>The ball pulled back on the pad.</summary>
public sealed class ForceVectorMsg() : GolfMessage(101)
{
    /// <summary>x: relative force in thousandths.</summary>
    public Vector3 aMilliForce { get; private set; }
    public float aDegree { get; private set; }
    public float aCurrentDistance { get; private set; }
    public float aSourceDistance { get; private set; }
    public float aMinDistance { get; private set; }
    public float aMaxDistance { get; private set; }
    public float aPowerRate { get; private set; }
    public Vector2 aInputPosition { get; private set; }
    /// <summary>
    /// False while the pull goes on, unless SetEndDrag says otherwise; one message stands for one
    /// step of the drag.
    /// </summary>
    public bool aEndDrag { get; private set; }
    public bool aOverPower { get; private set; }
    public bool aCross { get; private set; }
    /// <summary>
    /// The current distance as a share of the source distance: 150 of 100 gives 1.5. A source of 0,
    /// as before SetDistance, gives 0 instead of a division by zero.
    /// </summary>
    public float aDragRate => aSourceDistance == 0 ? 0 : aCurrentDistance / aSourceDistance;
    /// <summary>
    /// Where the current distance lies between source and maximum: with source 100 and maximum 200,
    /// 150 gives 1 - 50 / 100 = 0.5. It is not clamped, so 50 gives -0.5 and 250 gives 1.5. Equal
    /// ends give 0, as there is no span to divide by.
    /// </summary>
    public float aSourceToMaxLerp => aMaxDistance == aSourceDistance ? 0 : 1 - (aMaxDistance - aCurrentDistance) / (aMaxDistance - aSourceDistance);

    public void SetMilliForce(float pX, float pY, float pZ) => aMilliForce = new Vector3(pX, pY, pZ);
    public void SetAimData(float pDegree) => aDegree = pDegree;
    /// <summary>
    /// Sets all four distances at once, because both rates above are worked out from them on each
    /// read and would be wrong with a mix of old and new values.
    /// </summary>
    public void SetDistance(float pCurrent, float pSource, float pMin, float pMax) =>
        (aCurrentDistance, aSourceDistance, aMinDistance, aMaxDistance) = (pCurrent, pSource, pMin, pMax);
    public void SetInputPosition(Vector2 pPosition) => aInputPosition = pPosition;
    public void SetEndDrag(bool pEnd) => aEndDrag = pEnd;
    public void SetPowerRate(float pRate) => aPowerRate = pRate;
    public void SetPuttingInfo(bool pOverPower, bool pCross) => (aOverPower, aCross) = (pOverPower, pCross);
}

/// <summary>The ball released: the shot with everything that came of it, or a drag given up.</summary>
public sealed class BallDragMsg() : GolfMessage(1003)
{
    /// <summary>
    /// False until SetForceInfo says otherwise, so a message left unfilled does not count as a
    /// shot.
    /// </summary>
    public bool aCanShot { get; private set; }
    public Vector3 aDestination { get; private set; }
    public Vector3 aForceMilliDirection { get; private set; }
    public Vector3 aArrowMilliDirection { get; private set; }
    /// <summary>Thousandths.</summary>
    public float aRelativeMilliForce { get; private set; }
    /// <summary>
    /// Written by SetForceInfo and, alone, by SetAimStatus; the later call wins, so a correction
    /// has to come after SetForceInfo.
    /// </summary>
    public CHECK_AIM_STATUS aAimStatus { get; private set; }
    /// <summary>How far from the middle the arrow was stopped, with its side; 1 is the rim of the aim marker.</summary>
    public float aArrowDistRate { get; private set; }
    public Vector2 aAnchoredInputPosition { get; private set; }
    public float aArrowDegree { get; private set; }
    public int aArrowDir { get; private set; }

    public Vector3 aBallPos { get; private set; }
    /// <summary>Where the ball lies. A ball put back: landing ground × 100 + ground of the start.</summary>
    public int aGroundType { get; private set; }
    public bool aHoleIn { get; private set; }
    public bool aTeeShot { get; private set; }
    public bool aPuttingShot { get; private set; }
    public bool aOB { get; private set; }
    public float aDistance { get; private set; }
    /// <summary>Yards.</summary>
    public float aRemainDistance { get; private set; }
    public Vector2 aBallSpin { get; private set; }
    /// <summary>Where the ball is sent, after the arrow's error and the force.</summary>
    public Vector3 aAim { get; private set; }
    /// <summary>
    /// Null until SetSplineInfo is called, and that setter takes null too, so readers must check
    /// it.
    /// </summary>
    public SplineInfo? aSplineInfo { get; private set; }
    public bool aShotGuide { get; private set; }

    public int aLogClubCode { get; private set; }
    public int aLogWindAngleMilli { get; private set; }
    public int aLogWindForceMilli { get; private set; }
    public int aLogElapsedTurnTimeMilli { get; private set; }

    /// <summary>
    /// First group of values: what the drag and the arrow gave. The final aim, the arrow's degree
    /// and side, and the outcome of the shot are not touched here and need SetAim, SetArrowInfo and
    /// SetSimulateInfo.
    /// </summary>
    public void SetForceInfo(Vector3 pDestination, Vector3 pForceMilliDirection, Vector3 pArrowMilliDirection, float pRelativeMilliForce, bool pCanShot,
                             CHECK_AIM_STATUS pAimStatus, float pArrowDistRate, Vector2 pAnchoredInputPosition)
    {
        (aDestination, aForceMilliDirection, aArrowMilliDirection) = (pDestination, pForceMilliDirection, pArrowMilliDirection);
        (aRelativeMilliForce, aCanShot, aAimStatus) = (pRelativeMilliForce, pCanShot, pAimStatus);
        (aArrowDistRate, aAnchoredInputPosition) = (pArrowDistRate, pAnchoredInputPosition);
    }

    public void SetAim(Vector3 pAim) => aAim = pAim;
    public void SetAimStatus(CHECK_AIM_STATUS pStatus) => aAimStatus = pStatus;
    public void SetArrowInfo(float pDegree, int pDirection) => (aArrowDegree, aArrowDir) = (pDegree, pDirection);

    /// <summary>
    /// Second group: what came of the shot. The ground type is stored as given, so for a ball put
    /// back the caller does the packing: landing ground 3 and starting ground 1 arrive as 301.
    /// </summary>
    public void SetSimulateInfo(Vector3 pBallPos, int pGroundType, bool pHoleIn, bool pTeeShot, bool pPuttingShot, bool pOB, float pDistance,
                                float pRemainDistance, Vector2 pBallSpin)
    {
        (aBallPos, aGroundType, aHoleIn, aTeeShot, aPuttingShot) = (pBallPos, pGroundType, pHoleIn, pTeeShot, pPuttingShot);
        (aOB, aDistance, aRemainDistance, aBallSpin) = (pOB, pDistance, pRemainDistance, pBallSpin);
    }

    /// <summary>
    /// Kept apart from the values of play: the club, wind and time here are whole numbers under
    /// names of their own.
    /// </summary>
    public void SetLogInfo(int pClubCode, int pWindAngleMilli, int pWindForceMilli, int pElapsedTurnTimeMilli) =>
        (aLogClubCode, aLogWindAngleMilli, aLogWindForceMilli, aLogElapsedTurnTimeMilli) = (pClubCode, pWindAngleMilli, pWindForceMilli, pElapsedTurnTimeMilli);
    public void SetSplineInfo(SplineInfo? pSplineInfo) => aSplineInfo = pSplineInfo;
    public void SetShotGuideInfo(bool pShotGuide) => aShotGuide = pShotGuide;

    /// <summary>
    /// Shows only values of SetForceInfo, so before that call it prints defaults.
    /// </summary>
    public void Log() => Logger.Log($"BallDragMsg Log - destination : {aDestination}, force : {aRelativeMilliForce}, direction : {aForceMilliDirection}, " +
                                    $"arrow : {aArrowDistRate}, can shoot : {aCanShot}, aim : {aAimStatus}");
}

/// <summary>A turn of one golfer's hole begins or ends.</summary>
public sealed class TurnMsg() : GolfMessage(1002)
{
    /// <summary>
    /// EStart is the first value, so a message without SetTurnType reads as the start of a turn;
    /// the end of one has to be set explicitly.
    /// </summary>
    public enum ETurnType { EStart, EEnd }
    /// <summary>
    /// ENone is the default and stays on a message that ends nothing.
    /// </summary>
    public enum ETurnEndType { ENone, ECompleted, ETimeOver, EDisconnected, EForfeit }
    public enum ETurnState { ENone, EIntro, EPlaying }

    public ETurnType aTurnType { get; private set; }
    public ETurnEndType aTurnEndType { get; private set; }
    public ETurnState aTurnState { get; private set; }
    public Vector3 aBallPosition { get; private set; }
    /// <summary>
    /// Starts as Identity because the default of the struct is all zeros, which is no rotation.
    /// </summary>
    public Quaternion aBallQuaternion { get; private set; } = Quaternion.Identity;
    public bool aHoleIn { get; private set; }
    public bool aTeeShot { get; private set; }
    public bool aPuttingShot { get; private set; }
    public bool aOB { get; private set; }
    public float aDistance { get; private set; }
    /// <summary>Yards.</summary>
    public float aRemainDistance { get; private set; }
    public int aHoleSeq { get; private set; }

    /// <summary>
    /// Each value of a turn has its own setter and none checks the others. Ending a turn thus takes
    /// at least SetTurnType and SetTurnEndType, and a result left out reads as false or 0.
    /// </summary>
    public void SetTurnType(ETurnType pType) => aTurnType = pType;
    public void SetTurnEndType(ETurnEndType pType) => aTurnEndType = pType;
    public void SetTurnState(ETurnState pState) => aTurnState = pState;
    public void SetBallPosition(Vector3 pPosition) => aBallPosition = pPosition;
    public void SetBallQuaternion(Quaternion pRotation) => aBallQuaternion = pRotation;
    public void SetHoleIn(bool pHoleIn) => aHoleIn = pHoleIn;
    public void SetTeeShot(bool pTeeShot) => aTeeShot = pTeeShot;
    public void SetPuttingShot(bool pPuttingShot) => aPuttingShot = pPuttingShot;
    public void SetOB(bool pOB) => aOB = pOB;
    public void SetDistance(float pDistance) => aDistance = pDistance;
    public void SetRemainDistance(float pDistance) => aRemainDistance = pDistance;
    public void SetHoleSeq(int pSequence) => aHoleSeq = pSequence;

    /// <summary>
    /// Built anew on each read from the values of that moment, so read it after the setters. The
    /// ball's rotation and the tee and putting flags are not in it.
    /// </summary>
    public string vLogMessage => $"TurnMsg: {aTurnType}, end: {aTurnEndType}, state: {aTurnState}, sequence: {aHoleSeq}, ball: {aBallPosition}, " +
                                 $"hole in: {aHoleIn}, ob: {aOB}, distance: {aDistance}, remain: {aRemainDistance}";
}

/// <summary>Spin set on the ball before the shot.</summary>
public sealed class BallSpinMsg() : GolfMessage(1004)
{
    public enum EAlarmType { EOpen, EUpdate, EClose, EForce }

    public EAlarmType aAlarmType { get; private set; }
    public Vector2 aSpinVector { get; private set; }
    /// <summary>
    /// Type and spin are set together, so an EClose or EForce message carries a spin too, whatever
    /// the caller passes.
    /// </summary>
    public void SetSpinInfo(EAlarmType pType, Vector2 pSpin) => (aAlarmType, aSpinVector) = (pType, pSpin);
}

/// <summary>The aim marker moved over the course.</summary>
public sealed class AimMarkerMsg() : GolfMessage(1005)
{
    public Vector2 aDelta { get; private set; }
    public Vector3 aHitPoint { get; private set; }
    public bool aEndDrag { get; private set; }
    /// <summary>
    /// The shift and the point hit belong to the same step of the drag and are replaced together.
    /// </summary>
    public void SetUpdateInfo(Vector2 pDelta, Vector3 pHitPoint, bool pEndDrag) => (aDelta, aHitPoint, aEndDrag) = (pDelta, pHitPoint, pEndDrag);
}

/// <summary>The golfer's camera moved, for the other golfer to follow.</summary>
public sealed class CamSyncMsg() : GolfMessage(1006)
{
    public Vector3 aSyncMoveRootPos { get; private set; }
    /// <summary>
    /// Both rotations start as Identity, so a message sent unfilled still holds valid rotations.
    /// </summary>
    public Quaternion aSyncMoveRootRot { get; private set; } = Quaternion.Identity;
    public Quaternion aSyncPitchRootRot { get; private set; } = Quaternion.Identity;
    public bool aEndDrag { get; private set; }

    /// <summary>
    /// Root and pitch are sent as separate rotations, so the receiver can set each on its own node;
    /// all four values are of one moment.
    /// </summary>
    public void SetSyncInfo(Vector3 pMovePos, Quaternion pMoveRot, Quaternion pPitchRot, bool pEndDrag) =>
        (aSyncMoveRootPos, aSyncMoveRootRot, aSyncPitchRootRot, aEndDrag) = (pMovePos, pMoveRot, pPitchRot, pEndDrag);
}

public sealed class ToggleViewMsg() : GolfMessage(8001)
{
    public EViewType aViewType { get; private set; }
    public void SetViewType(EViewType pType) => aViewType = pType;
}

public sealed class ShotGuideMsg() : GolfMessage(1400)
{
    /// <summary>
    /// Has an open setter, unlike most values here, so it can also be changed after the message is
    /// made.
    /// </summary>
    public int aUseCount { get; set; }
}

/// <summary>
/// Carries no values; the hole view's handler for 1301 is called for its number alone.
/// </summary>
public sealed class TutorialShotStartMsg() : GolfMessage(1301);

/// <summary>Passes through every queue and is done when it arrives.</summary>
public sealed class AliveMsg() : GolfMessage(3001);

/// <summary>Makes a panel of the HUD drop what is half done.</summary>
public sealed class RollBackMsg() : GolfMessage(1080);
