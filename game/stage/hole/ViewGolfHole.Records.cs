/*
 * Holds what a shot is made of: TargetInfo the aim and clubs, DragInfo the drag in numbers for the
 * simulation, BallSpinInfo the spin. Values change only through the methods, as the setters are
 * private. DrawLine and SetShotCommandInfo refill the same DragInfo, so it describes the last one
 * written, be it a guide or a shot.
 */
namespace TeeSurge;

public partial class ViewGolfHole
{
    /// <summary>The aim of the turn with the clubs for it; one for the whole run.</summary>
    public sealed class TargetInfo
    {
        static TargetInfo? sInstance;
        /// <summary>
        /// Made at the first call and then shared: an Init is seen by everyone who holds this
        /// instance, and old values stay until the next one.
        /// </summary>
        public static TargetInfo GetInstance() => sInstance ??= new();

        /// <summary>Strongest first.</summary>
        public List<GolfCustomClub> aClubs { get; private set; } = [];
        public GolfCustomClub? aCurrentClub { get; private set; }
        public GolfCustomBall? aCurrentBall { get; private set; }
        public Vector3 aStartPos { get; private set; }
        public Vector3 aSimulationTargetPos { get; private set; }
        public float aMinDistanceMilli { get; private set; }
        public float aMinVelocityMilli { get; private set; }

        /// <summary>
        /// Replaces all values at once. The list is kept as given, not copied, so later changes to
        /// it show here.
        /// </summary>
        public void Init(List<GolfCustomClub> pClubs, GolfCustomClub? pClub, GolfCustomBall? pBall, Vector3 pStart, Vector3 pTarget, float pMinDistance, float pMinVelocity)
        {
            (aClubs, aCurrentClub, aCurrentBall, aStartPos, aSimulationTargetPos) = (pClubs, pClub, pBall, pStart, pTarget);
            (aMinDistanceMilli, aMinVelocityMilli) = (pMinDistance, pMinVelocity);
        }

        public void ChangeBall(GolfCustomBall? pBall) => aCurrentBall = pBall;

        /// <summary>Keeps the type of club in hand.</summary>
        public void ChangeGolfClubList(List<GolfCustomClub> pClubs)
        {
            // If the new list has no club of this type, the old club stays in hand although it is
            // not in aClubs.
            aCurrentClub = pClubs.Find(c => c.aClubType == aCurrentClub?.aClubType) ?? aCurrentClub;
            aClubs = pClubs;
        }

        public string vLogMessage => $"TargetInfo - club: {aCurrentClub?.aClubCode}, ball: {aCurrentBall?.aBallCode}, start: {aStartPos}, " +
                                     $"target: {aSimulationTargetPos}, min dist: {aMinDistanceMilli}, min velocity: {aMinVelocityMilli}";
    }

    /// <summary>A drag turned into a command for the simulation.</summary>
    public sealed class DragInfo
    {
        public Vector3 vDestination { get; private set; }
        /// <summary>After the arrow's error and the force, on the course.</summary>
        public Vector3 vUpdatedDestination { get; private set; }
        public Vector3 vForceMilliDirection { get; private set; }
        public Vector3 vArrowMilliDirection { get; private set; }
        /// <summary>
        /// In thousandths: for a full shot SetShotCommandInfo divides it by 1000, so 1100 carries a
        /// tenth further than 1000.
        /// </summary>
        public float vRelativeMilliForce { get; private set; }
        public Vector3 vForceDirection { get; private set; }
        public Vector3 vArrowDirection { get; private set; }

        public void Init(Vector3 pDestination, Vector3 pUpdated, Vector3 pForceMilli, Vector3 pArrowMilli, float pRelativeMilliForce)
        {
            (vDestination, vUpdatedDestination, vForceMilliDirection) = (pDestination, pUpdated, pForceMilli);
            (vArrowMilliDirection, vRelativeMilliForce) = (pArrowMilli, pRelativeMilliForce);
            // Height is dropped: (1500, 20, -500) becomes (1.5, 0, -0.5). Of the arrow below only
            // X is kept.
            vForceDirection = new Vector3(pForceMilli.X / 1000, 0, pForceMilli.Z / 1000);
            vArrowDirection = new Vector3(pArrowMilli.X / 1000, 0, 0);
        }

        public string vLogMessage => $"DragInfo - dest: {vDestination}, updated destination: {vUpdatedDestination}, milli force: {vForceMilliDirection}, " +
                                     $"milli arrow: {vArrowMilliDirection}";
    }

    /// <summary>Spin for the next shot: x sideways, y top or back.</summary>
    public sealed class BallSpinInfo(Vector2 pSpin)
    {
        public Vector2 aBallSpin { get; private set; } = pSpin;
        public void UpdateSpin(Vector2 pSpin) => aBallSpin = pSpin;
        /// <summary>
        /// Only the sideways part changes sign: (0.4, -0.2) becomes (-0.4, -0.2), and a second call
        /// restores it.
        /// </summary>
        public void ReverseSpin() => aBallSpin = aBallSpin with { X = -aBallSpin.X };
    }
}
