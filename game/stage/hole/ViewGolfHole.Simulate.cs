/*
 * Plays shots, putts and guide lines through GolfSim and finds the point a golfer first aims at.
 * Simulate builds a Strike from club, ball and wind, places it between ball, aim and cup, and
 * hands it with the Physics constants and the course to GolfSim.Fly; SimulatePutting does the same
 * for GolfSim.Putt without ball or wind. Both work on the current ball position, so the ball must
 * be placed first, and Simulate also reads the spin and wind kept for the turn.
 * GetStartTargetPoint chooses between a forced way point, the cup, a way point within reach and a
 * point at full reach.
 */
namespace TeeSurge;

/// <summary>The hole's shots as the simulation plays them.</summary>
public partial class ViewGolfHole
{
    /// <summary>
    /// Rays start this far above a point and run straight down, so ground that lies higher than the
    /// point is still hit.
    /// </summary>
    static readonly Vector3 sDrop = new(0, 500, 0);

    /// <summary>The course that the ball feels; set when a map is loaded.</summary>
    public IGround aCourse { get; set; } = NoCourse.Instance;

    /// <summary>
    /// mTables remembers which table object mPhysics was built from.
    /// </summary>
    SimConfig? mTables, mPhysics;

    /// <summary>The tables' constants with this scene's tuning.</summary>
    SimConfig Physics
    {
        get
        {
            // The built constants stay in use while ShotData.Config is the same object. A new
            // table object rebuilds them at the next read; a changed curve or velocity setting
            // alone does not.
            if (mPhysics != null && ReferenceEquals(mTables, ShotData.Config)) return mPhysics;
            mTables = ShotData.Config;
            mPhysics = (mVelocityConfig?.Apply(mTables) ?? mTables) with
            {
                RotateCurve = Shape(vRotateCurve), SpinCurve = Shape(vSpinCurve), BackSpinCurve = Shape(vBackSpinCurve),
                RelativeCurve = Shape(vRollRelativeCurve), RollFrictionCurve = Shape(vRollCORWeightCurve),
            };
            return mPhysics;
        }
    }

    /// <summary>
    /// Only a real shot gets the hole's random check. Guide lines and shots without a hole pass
    /// null.
    /// </summary>
    Func<int, bool>? Chance(bool pShot) => pShot && aGolfHole is { } hole ? hole.aStrokeRandom.CheckProb : null;

    /// <summary>
    /// A missing or empty curve becomes null, so the simulation is not handed a curve without
    /// points.
    /// </summary>
    static Func<float, float>? Shape(Curve? pCurve) => pCurve is { Count: > 0 } ? pCurve.At : null;

    public SplineInfo Simulate(DragInfo pDrag, GolfCustomClub pClub, GolfCustomBall? pBall, float pMinBoundDistanceMilli, float pMinVelocity, bool pShot,
                               bool pSimulated, bool pWindSimulated, bool pSinking)
    {
        // A real shot flies to the updated destination, a guide line to the one that was aimed at.
        Vector3 ball = GetBallPosition(), aim = pShot ? pDrag.vUpdatedDestination : pDrag.vDestination;
        var windless = vStageTester && vStageTester.aNoWind;
        // Wind counts for a real shot, or for a guide that asks for it, unless the stage tester
        // switches it off.
        var strike = (pShot || pWindSimulated) && !windless ? InWind(pClub, pBall) : new(pClub.aGolfClubSpec, pBall?.aGolfBallSpec);
        // Seen from a ball that faces -z, the spin is kept the other way round.
        var spin = mBallSpinInfo.aBallSpin;
        if (vBall && vBall.Forward.Z <= 0) spin.X = -spin.X;
        var shot = strike.At(ball, aim, aCupPosition);
        var path = GolfSim.Fly(shot with
        {
            Club = Guided(shot.Club),
            Curl = pDrag.vForceDirection.X, Spin = spin, LeastHop = pMinBoundDistanceMilli / 1000, Shot = pShot, NoBound = vStageTester && vStageTester.aNoBound,
            ScriptedChipIn = aTutorialChipInShot, Chance = Chance(pShot), Config = Physics,
        }, aCourse);
        // The flight was worked out for the updated destination, but the path reports the point
        // the golfer aimed at.
        if (pShot) path.aAimPoint = pDrag.vDestination;
        // The roll is measured from the last hit point; without one the index is 0 and the whole
        // path counts.
        if (pShot) LogRoll(path, path.aHitPointIndex.LastOrDefault());
        if (pSimulated) Logger.Log($"Simulate() = to: {path.aPoints[^1]}, ground: {path.aGroundType}, distance: {path.aTotalDistance}");
        return path;
    }

    /// <summary>Who learns sees the whole way, although the first clubs show little of it.</summary>
    ClubRow Guided(ClubRow pClub) => aMode.aTeaches ? pClub with { Guide = Physics.MaxGuideLine } : pClub;

    public SplineInfo SimulatePutting(DragInfo pDrag, GolfCustomClub pClub, bool pSimulated, bool pShot, bool pSinking)
    {
        var path = GolfSim.Putt(new Strike(pClub.aGolfClubSpec).At(GetBallPosition(), pDrag.vDestination, aCupPosition, aGolfMapSpec) with
        {
            Force = pDrag.vRelativeMilliForce / 1000, Shot = pShot, Raise = !pSinking, Chance = Chance(pShot), Config = Physics,
        }, aCourse);
        if (pShot) LogRoll(path, 0);
        if (pSimulated) Logger.Log($"SimulatePutting() = to: {path.aPoints[^1]}, drops: {path.aHoleIn.aHoleIn}");
        return path;
    }

    void LogRoll(SplineInfo pPath, int pFrom)
    {
        if (!vStageTester || !vStageTester.aLogRollResult) return;
        var rolled = pPath.aPoints.Skip(pFrom).ToList();
        // Neighbouring points are paired to add up the length. Time has one step fewer than
        // points: 51 points make 50 steps.
        Logger.Log($"Roll: {rolled.Zip(rolled.Skip(1), Vector3.Distance).Sum():0.00} m in {(rolled.Count - 1) * Physics.Step:0.00} s, to ground {pPath.aGroundType}");
    }

    Strike InWind(GolfCustomClub pClub, GolfCustomBall? pBall) => new(pClub.aGolfClubSpec, pBall?.aGolfBallSpec, aWindDirection, aWindForce);

    /// <summary>Where the golfer aims at first.</summary>
    public Vector3 GetStartTargetPoint(Vector3 pStart, GolfCustomClub pClub, GolfCustomBall pBall, bool pTeeShot)
    {
        var forced = pTeeShot ? aMode.GetWayPoint() : null;
        // The way point is dropped onto the ground; where the ray hits nothing its own position
        // serves.
        if (forced) return RayToMap(forced.Position + sDrop, -Vector3.UnitY, float.PositiveInfinity, StageLayers.Ground)?.aPoint ?? forced.Position;

        var cup = aCupPosition;
        float reach = pClub.aGolfClubSpec.aPower + GetBallPower(pClub, pBall), left = Flat(pStart, cup), farthest = 0;
        if (left <= reach) return cup;
        Vector3? target = null, next = null;
        foreach (var point in aWayPoints)
        {
            // A point no nearer to the cup than the start would lead backwards or sideways. With
            // the cup 350 away, one that lies 360 from it is left out.
            if (Flat(point, cup) >= left) continue;
            var distance = Flat(pStart, point);
            if (next == null || distance < Flat(pStart, next.Value)) next = point;
            // The farthest point within reach wins. With a reach of 200, points at 150 and 190
            // give the one at 190; one at 240 is too far but may still be kept in next as a
            // direction.
            if (distance > reach || distance < GameConfig.get.aWayMinDistanceMilli / 1000f || distance <= farthest) continue;
            (farthest, target) = (distance, point);
        }
        if (target != null) return target.Value;
        // With no point to land on, the shot goes its full reach towards the nearest point ahead,
        // or the cup, at the height of the start. The lower limit of 0.01 keeps the division from
        // zero.
        var towards = (next ?? cup) - pStart;
        towards.Y = 0;
        return pStart + towards * (reach / Math.Max(0.01f, towards.Length()));
    }

    /// <summary>
    /// Height is left out: from (0, 10, 0) to (3, 0, 4) it is 5.
    /// </summary>
    static float Flat(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));

    /// <summary>The ground row of a hit's tag.</summary>
    public GolfGroundSpec? GetCurrentGroundSpec(HitMapInfo pHit)
    {
        var spec = GolfGroundSpecTable.get.GetSpec(GolfGroundSpec.GetType(pHit.aTag));
        if (spec == null) Logger.Log($"GetCurrentGroundSpec() = not found ground spec: {pHit.aTag}");
        return spec;
    }
}
