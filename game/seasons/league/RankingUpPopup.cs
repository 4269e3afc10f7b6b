/*
 * Plays the player's climb in the league's table from an old place to a new one. InitRankUp sets
 * the division and the time left, hides the nodes kept for the end and starts the Climb coroutine,
 * which fills the rows through a callback and brings those nodes back last.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The player's row climbs past those whom he has left behind since he last looked.</summary>
public sealed class RankingUpPopup : BasePopup
{
    const float cFirst = 0.5f;

    public Text vTextDivision = null!;
    public Image vIconDivision = null!;
    public Countdown vTextRemainTime = null!;
    public RankClimb vClimb = null!;
    /// <summary>Comes when the climb is over.</summary>
    public Node[] vActiveObj = [];

    public void InitRankUp(string pLeagueIdStr, List<RankerProfile> pRankers, int pPrevRank, int pPostRank)
    {
        var spec = GolfRanking.SpecOf(pLeagueIdStr);
        GolfRanking.SetDivisionUI(vTextDivision, vIconDivision, pLeagueIdStr);
        vTextRemainTime.Begin(GameUserData.main.aLeagueData.aLeagueEndTime);
        foreach (var node in vActiveObj) node.Active = false;
        ActivePopup();
        // Ends a climb that still runs from an earlier call, which would otherwise bring the end
        // nodes back too soon.
        StopAll();
        Run(Climb(pRankers, pPrevRank, pPostRank, spec));
    }

    IEnumerator Climb(List<RankerProfile> pRankers, int pOld, int pNew, GolfLeagueSpec? pSpec)
    {
        var climb = vClimb.Climb(pRankers.Count, pOld, pNew, (row, index, place) =>
        {
            var golfer = row.GetBelow<RankingListItem>()!;
            golfer.Init(place, pRankers[index], RankingListItem.EScoreType.Coin, false, null);
            if (pSpec != null) golfer.SetReward(RankingList.RewardOf(pSpec, place));
        });
        // Runs the climb by hand up to its first yield, before the pause; Run below goes on from
        // there.
        climb.MoveNext();
        yield return Wait.Seconds(cFirst);
        Sounds.Play("FE_popup_challenge_ranking");
        yield return Run(climb);
        foreach (var node in vActiveObj) node.Active = true;
    }

    public void Sample() => LeagueScreens.ShowClimb(this, 12, 9);
}
