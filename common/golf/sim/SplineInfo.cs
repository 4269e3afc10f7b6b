namespace TeeSurge;

/// <summary>One simulated path: what the ball view plays and the other golfer's device receives.</summary>
public sealed class SplineInfo
{
    /// <summary>Ball centres from launch to rest, one per simulation step.</summary>
    public List<Vector3> aPoints { get; set; } = [];
    /// <summary>Where the ball touches the ground or an obstacle; never empty.</summary>
    public List<Vector3> aHitPoints { get; set; } = [];
    /// <summary>Index of each hit in the points, counted on through those of the cup roll.</summary>
    public List<int> aHitPointIndex { get; set; } = [];
    /// <summary>Last point that the guide line shows.</summary>
    public int aLastIndex { get; set; }
    public float aTotalDistance { get; set; }
    /// <summary>0: none.</summary>
    public int aObstacleHitIndex { get; set; }
    public List<HitMapInfo> aObstacles { get; set; } = [];
    public bool aOutOfBounds { get; set; }
    /// <summary>Ground type under the last point, 0 where there is no course.</summary>
    public int aGroundType { get; set; }
    public HoleInInfo aHoleIn { get; set; } = new();
    public bool aIsCrossHole { get; set; }
    /// <summary>Where the aim marker stands.</summary>
    public Vector3 aAimPoint { get; set; }
    /// <summary>Tells the copies kept by a hole apart.</summary>
    public int aSeed { get; set; }

    /// <summary>A copy that shares no list: the ball view empties the lists that it plays.</summary>
    public SplineInfo Copy() => new()
    {
        aPoints = [.. aPoints], aHitPoints = [.. aHitPoints], aHitPointIndex = [.. aHitPointIndex], aLastIndex = aLastIndex,
        aTotalDistance = aTotalDistance, aObstacleHitIndex = aObstacleHitIndex, aObstacles = [.. aObstacles],
        aOutOfBounds = aOutOfBounds, aGroundType = aGroundType, aHoleIn = aHoleIn.Copy(), aIsCrossHole = aIsCrossHole,
        aAimPoint = aAimPoint, aSeed = aSeed,
    };
}

/// <summary>What becomes of a path at the cup.</summary>
public sealed class HoleInInfo
{
    public bool aHoleIn { get; set; }
    /// <summary>Passes over the cup, dropping or not.</summary>
    public bool aCross { get; set; }
    /// <summary>Passes over the cup too fast to drop.</summary>
    public bool aOverPower { get; set; }
    public bool aPickFlag { get; set; }
    public bool aRollingShot { get; set; }
    public bool aChipInScale { get; set; }
    /// <summary>The way into the cup or closely past it; takes the place of the path from <see cref="aCrossIndex"/> on.</summary>
    public List<Vector3> aPoints { get; set; } = [];
    public int aCrossIndex { get; set; }

    public HoleInInfo Copy() => new()
    {
        aHoleIn = aHoleIn, aCross = aCross, aOverPower = aOverPower, aPickFlag = aPickFlag, aRollingShot = aRollingShot,
        aChipInScale = aChipInScale, aPoints = [.. aPoints], aCrossIndex = aCrossIndex,
    };
}

/// <summary>A point of the course that a ray or the ball met. One object serves many holders, so nothing in it changes.</summary>
public sealed class HitMapInfo(Vector3 point, Vector3 normal, object? transform, Vector3 forwards, string tag, bool outOfBounds)
{
    public Vector3 aPoint { get; } = point;
    public Vector3 aNormal { get; } = normal;
    public object? aTransform { get; } = transform;
    public Vector3 aForwards { get; } = forwards;
    public string aTag { get; } = tag;
    public bool aOutOfBounds { get; } = outOfBounds;
    public bool aVirtual => false;
}
