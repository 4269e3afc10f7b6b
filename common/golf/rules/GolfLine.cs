namespace TeeSurge;

/// <summary>Shot maths on the map grid, shared by everything that measures on the course.</summary>
public sealed class GolfLine
{
    static GolfLine? sInstance;

    public GolfBallSkill aGolfBallSkill { get; } = new();

    public static GolfLine GetInstance() => sInstance ??= new();

    /// <summary>Down to the map grid; see <see cref="SimConfig.Floor(double)"/>.</summary>
    public float FloorNumber(float pValue) => (float)ShotData.Config.Floor(pValue);
    public Vector2 FloorVector(Vector2 v) => new(FloorNumber(v.X), FloorNumber(v.Y));
    public Vector3 FloorVector(Vector3 v) => ShotData.Config.Floor(v);
    public Vector3 ProjectionVector(Vector3 v) => v with { Y = 0 };

    public float Distance(Vector3 a, Vector3 b) => (float)ShotData.Config.Floor(((V3)FloorVector(a) - FloorVector(b)).Length);

    /// <summary>Angle of a point (x, y) in degrees.</summary>
    public float GetAtanDegree(float pX, float pY) => (float)ShotData.Config.Floor(SimMath.Atan2(pY, pX) / SimMath.cDegree);

    /// <summary>The target turned about the origin; a positive angle turns +z towards +x.</summary>
    public Vector3 GetDirectionRotateVector(Vector3 pOrigin, Vector3 pTarget, float pDegrees)
    {
        double x = (double)pTarget.X - pOrigin.X, z = (double)pTarget.Z - pOrigin.Z;
        double sin = SimMath.Sin(pDegrees * SimMath.cDegree), cos = SimMath.Cos(pDegrees * SimMath.cDegree);
        return ShotData.Config.Floor(new V3(pOrigin.X + x * cos + z * sin, pOrigin.Y, pOrigin.Z + z * cos - x * sin));
    }

    public float GetHoleCupRadius() => (float)ShotData.Config.Cup;
    public float GetBallRadius() => (float)ShotData.Config.Ball;
    public float GetHoleInDistance() => (float)ShotData.Config.Catch;

    public float MeterToYard(float pMeters) => (long)(pMeters * 1000) * 1094 / 10000 / 100f;
    public float MeterToFeet(float pMeters) => (long)(pMeters * 1000) * 3281 / 10000 / 100f;
    public float YardToMeter(float pYards) => (float)(Math.Floor(pYards * 0.914 * 100) / 100);

    /// <summary>The cup test of a finished path.</summary>
    public HoleInInfo HoleIn(Vector3 pCup, int pStartIndex, List<Vector3> pPoints, List<float> pVelocitys, bool pPuttingShot, bool pTutorialPuttingShot,
                             bool pShot, SyncRandom pRandom) =>
        GolfSim.CupTest(pCup, pPoints, pVelocitys, pStartIndex, pPuttingShot, pTutorialPuttingShot, pShot ? pRandom.CheckProb : null, ShotData.Config);

    public bool IsCrossHole(List<Vector3> pPoints, Vector3 pCup) => GolfSim.IsCrossHole(pPoints, pCup, ShotData.Config);

    /// <summary>Ends a path where its way into the cup, or closely past it, goes on.</summary>
    public void CutAtCup(SplineInfo pPath, Vector3 pCup)
    {
        if (pPath.aHoleIn is not { aPoints.Count: > 0, aRollingShot: true } cup) return;
        if (cup.aHoleIn) RemoveCrossPoints(pPath.aPoints, pCup);
        else if (cup.aCrossIndex < pPath.aPoints.Count) pPath.aPoints.RemoveRange(cup.aCrossIndex, pPath.aPoints.Count - cup.aCrossIndex);
    }

    /// <summary>Cuts the list where it reaches the cup; without such a point only the last one goes.</summary>
    public List<Vector3> RemoveCrossPoints(List<Vector3> pPoints, Vector3 pCup)
    {
        var rim = ShotData.Config.Ball + ShotData.Config.Cup;
        var cut = pPoints.FindIndex(p => ((V3)p - pCup).Length <= rim);
        if (cut < 0) cut = pPoints.Count - 1;
        if (cut >= 0) pPoints.RemoveRange(cut, pPoints.Count - cut);
        return pPoints;
    }
}
