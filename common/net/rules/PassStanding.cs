namespace TeeSurge;

/// <summary>Where a number of points stands on the track. What the gauge shows, the server counts.</summary>
/// <param name="HiddenPoint">Points that wait for a frozen tier.</param>
public readonly record struct PassStanding(PassTrack Track, int TierPoint, int BonusPoint, int HiddenPoint)
{
    const int cNone = -1;

    int P => Track.PointsPerTier;
    int Last => Track.LastTier;
    int Frozen => Track.FirstFrozen;

    /// <summary>The most points that today's tiers take.</summary>
    public int Gainable => (Frozen == cNone ? Last : Frozen) * P;
    public bool IsLast => TierPoint >= Last * P;
    /// <summary>From now on points fill the bonus.</summary>
    public bool FillsBonus => IsLast && Track.BonusBoxes > 0;
    /// <summary>More points bring nothing.</summary>
    public bool IsFull => IsLast && BonusPoint >= Track.BonusBoxes * P;

    /// <summary>The highest tier reached.</summary>
    public int Reached => TierPoint / P;
    /// <summary>The highest tier whose gifts can be taken.</summary>
    public int Opened => Frozen == cNone ? Reached : Math.Min(Reached, Frozen - 1);
    /// <summary>The tier that comes next.</summary>
    public int Current => Math.Min(Reached + 1, Last);
    public int Active => ActiveAfter(Reached);
    /// <summary>The tier whose points may be bought; a frozen one shows its lock there. -1 for none.</summary>
    public int GemLine => !IsLast && (Frozen == cNone || Frozen >= Current) ? Current : cNone;

    /// <summary>The points inside the tier that fills.</summary>
    public int Gained => FillsBonus ? BonusPoint >= Track.BonusBoxes * P ? P : BonusPoint % P
        : TierPoint >= Gainable ? P : TierPoint % P;

    /// <summary>Where the lock line lies for who has reached this tier.</summary>
    public int ActiveAfter(int pReached) => pReached + 1 > Last ? Last : Frozen == cNone || Frozen > pReached ? pReached + 1 : pReached;

    /// <summary>Points go up to the first frozen tier; the rest waits, or fills the bonus after the last tier.</summary>
    public PassStanding Add(int pPoints)
    {
        var tier = Math.Clamp(Gainable - TierPoint, 0, Math.Max(0, pPoints));
        var (to, rest) = (this with { TierPoint = TierPoint + tier }, pPoints - tier);
        return to.IsLast ? to with { BonusPoint = Math.Max(BonusPoint, Math.Min(BonusPoint + rest, Track.BonusBoxes * P)) } : to with { HiddenPoint = HiddenPoint + rest };
    }

    /// <summary>What has waited moves over to what is open today.</summary>
    public PassStanding Open(PassTrack pToday) => (this with { Track = pToday, HiddenPoint = 0 }).Add(HiddenPoint);
}
