namespace TeeSurge;

/// <summary>A message with the time in its turn at which it happened.</summary>
public sealed class GolfBehaviour
{
    public IGolfMessage aGolfMessage { get; private init; } = null!;
    /// <summary>Milliseconds.</summary>
    public double aDeltaTime { get; private init; }

    public static GolfBehaviour GetInstance(IGolfMessage pMessage, double pMilliseconds) => new() { aGolfMessage = pMessage, aDeltaTime = pMilliseconds };
}

/// <summary>One recorded turn.</summary>
public sealed class GolfRecordData
{
    /// <summary>Account number as text.</summary>
    public string aGolfer { get; init; } = "";
    public GolfBags? aGolfBags { get; init; }
    public int aBallCode { get; init; }
    public int aMapNo { get; init; }
    public Vector3 aWindDirection { get; init; }
    public float aWindForce { get; init; }
    public int aRandomSeed { get; init; }
    public bool aShotGuide { get; init; }
    public List<GolfBehaviour> aBehaviours { get; init; } = [];
}
