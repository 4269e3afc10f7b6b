namespace TeeSurge;

/// <summary>A season's tiers as they lie open today.</summary>
/// <param name="FirstFrozen">-1: none is.</param>
/// <param name="BonusBoxes">None without a pass.</param>
public sealed record PassTrack(int PointsPerTier, int LastTier, int FirstFrozen, int BonusBoxes);
