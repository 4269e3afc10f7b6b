namespace TeeSurge.Server;

/// <summary>What a house golfer is to achieve, and why the play is shown afterwards.</summary>
/// <param name="Stroke">Whether it is to be done with this shot, which the golfer played with so many yards left.</param>
sealed record Feat(int Reason, Func<GolfMapSpec, bool> Hole, Func<PlayEventShot, double, bool> Stroke, Func<PlayEventShot, bool> Fits)
{
    /// <summary>Yards. From beyond the farthest approach a ball hardly ever drops.</summary>
    const int LeastApproach = 60, FarthestApproach = 190, LeastPutt = 12, LeastDrive = 270;

    public static readonly Feat HoleInOne = new(1, hole => hole.aPar == 3, (shot, _) => shot.aTeeShot, shot => shot.aHoleIn);
    public static readonly Feat Approach = new(10, hole => hole.aPar > 3, (shot, left) => !shot.aTeeShot && !shot.aPuttingShot && left is >= LeastApproach and <= FarthestApproach, shot => shot.aHoleIn);
    /// <summary>The approach to a par 4 ends too near to the cup.</summary>
    public static readonly Feat LongPutt = new(9, hole => hole.aPar != 4, (shot, left) => shot.aPuttingShot && left >= LeastPutt, shot => shot.aHoleIn);
    public static readonly Feat LongDrive = new(5, hole => hole.aPar > 3, (shot, _) => shot.aTeeShot, shot => !shot.aOB && shot.aDistance >= LeastDrive && shot.aGroundType == (int)GolfGroundSpec.EGROUND_TYPE.FairWay);

    public static readonly IReadOnlyList<Feat> All = [HoleInOne, Approach, LongPutt, LongDrive];
}
