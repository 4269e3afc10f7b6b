/*
 * Opens the popup and fills it with a league's division, its table and the player's place.
 */
namespace TeeSurge;

/// <summary>The final table of a week, and the player's place in it.</summary>
public sealed class RankingResultPopup : BasePopup
{
    public Text vTextDivision = null!, vTextRank = null!;
    public Image vIconDivision = null!;
    public RankingList vLeagueList = null!;

    public void InitResult(string pLeagueIdStr, List<RankerProfile> pRankers)
    {
        ActivePopup();
        // An unknown league leaves the popup open, with its contents untouched.
        if (GolfRanking.SpecOf(pLeagueIdStr) is not { } spec) return;
        GolfRanking.SetDivisionUI(vTextDivision, vIconDivision, spec);
        vLeagueList.InitList(spec, pRankers);
        // Has to follow InitList, which finds the own place; it is 0 when the player isn't in the
        // table.
        vTextRank.Value = StringBuilderUtil.get.GetPlace(vLeagueList.aMyRank);
    }

    public void Sample() => LeagueScreens.ShowResult(this, 3);
}
