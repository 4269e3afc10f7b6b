using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>What an attempt has brought, as its result panel shows it.</summary>
/// <param name="aSuccess">The putt dropped, or the drive counts.</param>
/// <param name="aRecord">Thousandths of a yard.</param>
/// <param name="aBag">The bag won, or 0.</param>
/// <param name="aAway">Yards from the cup.</param>
public sealed record AttemptResult(bool aSuccess, int aRecord = 0, bool aNewRecord = false, int aBag = 0, int aGrade = 0, GolfRewardList? aRewards = null,
                                   FinalAfterReward? aFinal = null, PuttAssetSpec? aPutt = null, int aRing = 5, int aPoints = 0, double aAway = 0);
