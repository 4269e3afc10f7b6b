namespace TeeSurge;

/// <summary>When and where a shot's camera moves: places in the path, and seconds at 30 places a second.</summary>
public sealed record CamMoveData
{
    public const float cRate = 30;

    public int endPosIndex { get; init; }
    public int firstBoundPosIndex { get; init; }
    public int secoundBoundPosIndex { get; init; }
    public int LastBoundPosIndex { get; init; }
    public int phase1BreakIndex { get; init; }
    public float phase2Duration { get; init; }
    public float phase3Distance { get; init; }
    public Vector3 finalDir { get; init; }
    public float phase3Duration { get; init; }
    public float phase3StopDuration { get; init; }
    public float phase3StartRollDuration => 0;
    public float phase3RotationDuration { get; init; }
    public float puttingMoveDuration { get; init; }
    public float fullDuration { get; init; }
    public Vector3 puttingDestination { get; init; }
}
