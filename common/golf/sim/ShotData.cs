/*
 * Translates table rows into the records that the simulation reads. Config joins three tables into
 * one SimConfig through Read and keeps it until one of them is replaced, while Ground and Club
 * convert a single row at each call. Numbers go over in the units of the tables; SimConfig's
 * properties and the formulas scale them later.
 */
namespace TeeSurge;

/// <summary>Clubs, grounds and constants of the tables as the simulation takes them.</summary>
public static class ShotData
{
    /// <summary>
    /// Keeps the config beside the tables it was made from, so one assignment swaps them together.
    /// </summary>
    sealed record Loaded(GameConfig Game, MathVelocitySpecTable Velocity, MathRollCOFGSpecTable Roll, SimConfig Config);

    static Loaded? sLoaded;

    /// <summary>Made anew when its tables were loaded again.</summary>
    public static SimConfig Config
    {
        get
        {
            // The tables are fetched once, so the comparison and the new config use the same
            // three. Callers that meet here may each build one, and each gets the config of the
            // tables it fetched.
            var (game, velocity, roll) = (GameConfig.get, MathVelocitySpecTable.get, MathRollCOFGSpecTable.get);
            if (sLoaded is not { } loaded || loaded.Game != game || loaded.Velocity != velocity || loaded.Roll != roll)
                sLoaded = loaded = new(game, velocity, roll, Read(game, velocity, roll));
            return loaded.Config;
        }
    }

    /// <summary>
    /// Arguments go by position and are nearly all ints, so a swapped pair would still compile;
    /// keep the order of GroundRow. A row with aOB above 0 ends a bounce or roll that reaches it.
    /// </summary>
    public static GroundRow Ground(GolfGroundSpec g) =>
        new(g.aGroundType, g.aCORMilli, g.aCORM, g.aStaticCOFG, g.aKineticCOFGMilli, g.aCOFGMilli, g.aPCOFGMilli, g.aMinRollVelocityMilli,
            g.aPMinRollVelocityMilli, g.aBallSinkingMilli, g.aAddCORF > 0, g.aOB > 0);

    public static ClubRow Club(GolfClubSpec c) => Club(c, c.aLaunchAngleDegreeMilli);

    /// <summary>
    /// Takes the launch angle from the caller, in thousandths of a degree, and the rest from the
    /// row.
    /// </summary>
    public static ClubRow Club(GolfClubSpec c, int angle) =>
        new(c.aClubType, angle, c.aTopSpin, c.aBackSpin, c.aGuide, c.aTopSpinWeightMilli, c.aBackSpinWeightMilli,
            c.aCurlWeightMilli, c.aCORWeightMilli);

    /// <summary>Where the wind blows to, in thousandths of a degree.</summary>
    public static int WindAngle(Vector3 direction) => ((int)MathF.Floor(MathF.Atan2(direction.Z, direction.X) * 180 / MathF.PI * 1000) + 360_000) % 360_000;

    /// <summary>
    /// The seven-entry lists are read at club type - 1, so their order must stay. Velocity and
    /// RollWeight need ascending keys, because their readers take the first row that isn't below
    /// the value. A missing bounce list becomes empty: no MaxBoundCount means rolling at once, no
    /// BoundCorgWeight means 1000 for each bounce. The curves stay null here, which selects the
    /// built-in shapes.
    /// </summary>
    static SimConfig Read(GameConfig g, MathVelocitySpecTable velocity, MathRollCOFGSpecTable roll) => new()
    {
        BallFps = g.aBallFPS, MapScale = g.aGolfMapScale, BallRadius = g.aBallRadiusMilli, CupRadius = g.aHoleCupRadiusMilli, HoleIn = g.aHoleInMilli,
        RollIn = g.aRollInPercent, SlowHoleDistance = g.aSlowHoleAnimateDistanceMilli, MinShotAngle = g.aMinShotAngleDegreeMilli,
        VelocityLogYMove = g.aVelocityLogYMove, BoundSinWeight = g.aBoundSinWeightMilli, GeoWeight = g.aGeoWeightMilli,
        RollDeltaClamp = g.aRollDeltaClampMilli, ObstacleDistRate = g.aObstacleDistRateMilli, CurlWeight = g.aCurlWeightMilli,
        SideSpinWeight = g.aBallSideSpinWeightMilli, TopSpinWeight = g.aBallTopSpinWeightMilli, BackSpinWeight = g.aBallBackSpinWeightMilli,
        FrictionWeight = g.aFrictionWeightMilli, MaxGuideLine = g.aBeMaxGuideLineMilli, GuideHeights = g.aGuideHeightsMilli,
        MaxBoundCount = [.. (g.aMaxBoundCount ?? []).Select(p => (p.Key, p.Value))], BoundCorgWeight = [.. g.aBoundCORGWeightMilli ?? []],
        Rolling =
        [
            g.aRollingDriverMilli, g.aRollingWoodMilli, g.aRollingLongMilli, g.aRollingMiddleMilli, g.aRollingShortMilli, g.aRollingWedgeMilli,
            g.aRollingSandMilli,
        ],
        TopSpinRolling =
        [
            g.aTopSpinRollingDriverMilli, g.aTopSpinRollingWoodMilli, g.aTopSpinRollingLongMilli, g.aTopSpinRollingMiddleMilli,
            g.aTopSpinRollingShortMilli, g.aTopSpinRollingWedgeMilli, g.aTopSpinRollingSandMilli,
        ],
        BoundVelocityMass =
        [
            g.aDriverBoundVelocityMassWeightMilli, g.aWoodBoundVelocityMassWeightMilli, g.aLongBoundVelocityMassWeightMilli,
            g.aMiddleBoundVelocityMassWeightMilli, g.aShortBoundVelocityMassWeightMilli, g.aWedgeBoundVelocityMassWeightMilli,
            g.aSandBoundVelocityMassWeightMilli,
        ],
        WindMinDist =
        [
            g.aWindMinDistDriverMilli, g.aWindMinDistWoodMilli, g.aWindMinDistLongMilli, g.aWindMinDistMiddleMilli, g.aWindMinDistShortMilli,
            g.aWindMinDistWedgeMilli, g.aWindMinDistSandMilli,
        ],
        Velocity = [.. velocity.aSortedKey.Select(k => (k, velocity.GetSpec(k)!.aLogConstMilli))],
        RollWeight = [.. roll.aSortedKey.Select(k => (k, ByGround(roll.GetSpec(k)!)))],
        AimDiameter = g.aBtypeDiameter, AimPower = g.aBtypePower, AimMinPower = g.aBtypeMinPower, AimMaxPower = g.aBtypeMaxPower,
        AimReduction = g.aBtypeTargetReductionRatio, AimAccuracy = g.aBtypeAccuracy, StandardWind = g.aBtypeStandardWind,
    };

    static int[] ByGround(MathRollCOFGSpec row)
    {
        // Indexed by ground type. A type without an entry keeps weight 0, which removes its
        // rolling friction, while PathRun gives types from 100 on the plain weight. A table key
        // outside 0 to 99 throws.
        var weights = new int[100];
        foreach (var (ground, weight) in row.aWeightMilli) weights[ground] = weight;
        return weights;
    }
}
