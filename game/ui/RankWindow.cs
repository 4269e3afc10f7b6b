namespace TeeSurge;

/// <summary>Places that show around a golfer who climbs, and his line before and after, counted from the lowest; 0 lies below the window.</summary>
public readonly record struct RankWindow(int First, int Last, int From, int To)
{
    /// <param name="pLines">As many places show, or fewer when there are fewer golfers.</param>
    public static RankWindow Of(int pCount, int pOld, int pNew, int pLines)
    {
        var lines = Math.Min(pLines, pCount);
        var first = Math.Clamp(pNew - (lines - 1) / 2, 1, Math.Max(1, pCount - lines + 1));
        var last = first + lines - 1;
        return new(first, last, Math.Max(0, last - pOld + 1), last - pNew + 1);
    }
}
