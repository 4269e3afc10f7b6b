/*
 * Keeps the league ranking and works out whether the player climbed or fell since the rank saved
 * in the account's preferences. A login comes through SetServerData and a later ranking through
 * UpdateLatestRank; for the same league both reach UpdateRank, which finds the player by account
 * number and sets aLatestRank and aRankChangeType. SaveLatestRank then stores the rank as the base
 * of the next comparison. A ranking of another league only raises aLeagueSeasonChanged, which the
 * next SetServerData lowers.
 */
namespace TeeSurge;

/// <summary>The player's league: ranking, what the last season brought, and the rank that the player last saw.</summary>
public sealed class GameLeagueData
{
    public enum ERankChangeType { Keep, Up, Down }

    const string cRank = "league_rank", cTooltipGrade = "league_tooltip_grade", cTooltipFlag = "league_tooltip_flag";
    /// <summary>
    /// cNoRank is read when nothing is saved, so a first rank of 5 compares as a climb from 100.
    /// cUnknown means that the player hasn't been found in a ranking yet.
    /// </summary>
    const int cNoRank = 100, cUnknown = -1;

    /// <summary>None until the league is known.</summary>
    public string? aCurrentLeagueIdStr { get; private set; }
    public string? aLastLeagueIdStr { get; private set; }
    public int aCurrentDivision { get; private set; }
    public List<RankerProfile>? aCurrentSeasonRank { get; private set; }
    public List<RankerProfile>? aLastSeasonRank { get; private set; }
    public DateTime aLeagueEndTime { get; private set; } = TimeUtil.InitDateTime;
    public int aMaxDivision { get; private set; }
    public int aDivisionGem { get; private set; }
    public int aGemType { get; private set; }
    public int aBoxId { get; private set; }
    public GolfRewardList? aRewardList { get; private set; }
    public FinalAfterReward? aFinalAfterReward { get; private set; }
    public int aAddTierPoint { get; private set; }
    public int aAddBonusPoint { get; private set; }
    public int aAddEventPoint { get; private set; }
    public int aAddHiddenPoint { get; private set; }
    public bool aLeagueSeasonChanged { get; private set; }
    public bool aShowRankUp { get; set; }
    public int aLatestRank { get; private set; } = cUnknown;
    public ERankChangeType aRankChangeType { get; private set; }

    public int aPrefRank => GolfPlayerPref.aAccount?.GetInt(cRank, cNoRank) ?? cNoRank;
    public int aPrefTooltipGrade => GolfPlayerPref.aAccount?.GetInt(cTooltipGrade) ?? 0;
    public int aPrefTooltipFlag => GolfPlayerPref.aAccount?.GetInt(cTooltipFlag) ?? 0;

    public void SetCurrentLeagueData(string? pId, List<RankerProfile>? pRanking)
    {
        aCurrentLeagueIdStr = pId;
        aCurrentDivision = new LeagueId(pId).aDivision;
        aCurrentSeasonRank = pRanking;
        UpdateRank();
    }

    /// <summary>A ranking of another league means that the season is over.</summary>
    public void UpdateLatestRank(string? pId, List<RankerProfile>? pRanking)
    {
        // The ranking is dropped here, so that the old league's id and division don't get mixed
        // with the new league's players.
        if (pId != aCurrentLeagueIdStr)
        {
            aLeagueSeasonChanged = true;
            return;
        }
        aCurrentSeasonRank = pRanking;
        aShowRankUp = true;
        UpdateRank();
    }

    public void SetServerData(string? pCurrentId, string? pLastId, UserLeague pLeague)
    {
        aLeagueSeasonChanged = false;
        // Must come before the save at the end, which relies on the aLatestRank and
        // aRankChangeType worked out here.
        SetCurrentLeagueData(pCurrentId, pLeague.aCurrentSeasonRank);
        aLeagueEndTime = pLeague.aLeagueEndTime;
        (aLastLeagueIdStr, aLastSeasonRank) = (pLastId, pLeague.aLastSeasonRank);
        (aBoxId, aRewardList, aFinalAfterReward) = (pLeague.aBoxId, pLeague.aRewardList, pLeague.aFinalAfterReward);
        (aAddTierPoint, aAddBonusPoint) = (pLeague.aAddTierPoint, pLeague.aAddBonusPoint);
        (aAddEventPoint, aAddHiddenPoint) = (pLeague.aAddEventPoint, pLeague.aAddHiddenPoint);
        (aDivisionGem, aGemType, aMaxDivision) = (pLeague.aDivisionGem, pLeague.aGemType, pLeague.aMaxDivision);
        // On a computer that he is new on he has his place already, and hasn't just climbed to it.
        if (!string.IsNullOrEmpty(pLastId) || aPrefRank == cNoRank && aRankChangeType == ERankChangeType.Up) SaveLatestRank(false);
    }

    /// <param name="pFake">The change of rank is still to be shown.</param>
    public void SaveLatestRank(bool pFake)
    {
        // Otherwise -1 would be stored, and a later rank of 5 would compare as a fall.
        if (aLatestRank == cUnknown) return;
        GolfPlayerPref.aAccount?.Set(cRank, aLatestRank);
        // With pFake the rank is stored but Up or Down stays for the display. Another UpdateRank
        // in between compares with the stored rank, and turns it into Keep if the place is the
        // same.
        if (!pFake) aRankChangeType = ERankChangeType.Keep;
    }

    public void PromotionTooltipGrade() => GolfPlayerPref.aAccount?.Set(cTooltipGrade, 1);
    public void SetTooltipFlag(int pFlag) => GolfPlayerPref.aAccount?.Set(cTooltipFlag, pFlag);

    void UpdateRank()
    {
        var own = GameUserData.main.aGSN;
        // Without a ranking, or when the player isn't in it, the last rank and change stay as they
        // were.
        if (aCurrentSeasonRank?.FindIndex(ranker => ranker.aGSN == own) is not (>= 0 and var index)) return;
        // The place in the list is the rank, so the list has to arrive in ranking order.
        aLatestRank = index + 1;
        // A smaller number is better: index 4 gives rank 5, which is Up against a saved 8 and Down
        // against a saved 3.
        aRankChangeType = aLatestRank.CompareTo(aPrefRank) switch
        {
            // Whoever hasn't played in this week neither climbed nor fell.
            _ when aCurrentSeasonRank[index].aScore == 0 => ERankChangeType.Keep,
            < 0 => ERankChangeType.Up,
            0 => ERankChangeType.Keep,
            _ => ERankChangeType.Down,
        };
    }
}
