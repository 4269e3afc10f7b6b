/*
 * Shows the player's row moving up from an old place to the present one. Init sets the closing
 * action and calls _Init, which fills the head, parts the sorted table into golfers and cut line,
 * and starts Climb. Climb leaves the movement to RankClimb and gives it a callback that fills a
 * row through ChampionShipRankListItem. The nodes of vActiveObj stay hidden until the movement has
 * ended.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The player's row climbs the table.</summary>
public sealed class ChampionShipRankChangePopup : BasePopup
{
    const float cFirst = 0.5f;

    public Text vDivision = null!;
    public Image vSeasonIcon = null!;
    public Countdown vRemainTime = null!;
    public RankClimb vClimb = null!;
    public Text vCut = null!;
    /// <summary>Comes when the climb is over.</summary>
    public List<Node> vActiveObj = [];

    static GameChampsData Champs => GameUserData.main.aChampsData;

    public void Init(Action pClosed)
    {
        SetAction(pClosed);
        _Init(0, 0);
    }

    /// <summary>0 stands for the place when the player last looked, and for the present one.</summary>
    public void _Init(int pPrevRank, int pPostRank)
    {
        foreach (var node in vActiveObj) node.Active = false;
        ActivePopup();
        vDivision.Value = Words.Of("Championship_DivisionName", Champs.aDivisionName);
        if (ChampionShipIcon.LeagueOf(Champs.aDivision) is { } league) vDivision.Color = league.aLightColor;
        vSeasonIcon.Sprite = Assets.Load<Sprite>($"cup_{Math.Max(1, Champs.aDivision)}");
        if (EventSpecTable.get.GetActiveChampionShipEvent() is { } current) vRemainTime.Begin(TimeUtil.ServerUtcNow.AddSeconds(Math.Max(0, current.GetRoundRemainTime())));
        List<CustomChampsData> table = [.. Enumerable.Range(0, Champs.aSortedListCount).Select(Champs.GetSortedChampsInfo).OfType<CustomChampsData>()];
        // The line of those who go on is no golfer.
        var through = table.FindIndex(data => data.aChampsInfo == null);
        // With the line taken out, an index in this list is a golfer's row. The line's own index,
        // found before, is the number of golfers above it: 10 when ten go on.
        List<CustomChampsData> golfers = [.. table.Where(data => data.aChampsInfo != null)];
        vCut.Value = Words.Of("Championship_CutLine", through);
        // Ends a climb that still runs, or two would move the same rows.
        StopAll();
        // Without a given or a remembered old place, the climb begins at the bottom.
        Run(Climb(golfers, through, pPrevRank > 0 ? pPrevRank : Champs.aMyPrevRank > 0 ? Champs.aMyPrevRank : golfers.Count, pPostRank > 0 ? pPostRank : Champs.aMyRank));
    }

    IEnumerator Climb(List<CustomChampsData> pGolfers, int pThrough, int pOld, int pNew)
    {
        // Several may share a place; the player's row is the one that climbs.
        var mine = pGolfers.FindIndex(data => data.aChampsInfo is { aIsBot: false } score && score.aGsn == GameUserData.main.aGSN);
        if (mine < 0) yield break;
        // The start is never above the end: an old place 3 with the row now seventh gives 7 and 7.
        // On arrival the row shows the real rank, since a tie can put the seventh row in place 5.
        var climb = vClimb.Climb(pGolfers.Count, Math.Max(pOld, mine + 1), mine + 1, (row, index, place) =>
            row.GetBelow<ChampionShipRankListItem>(true)!.UpdateInfo(null, pGolfers[index], null, index == mine && place == mine + 1 ? pNew : place), pThrough);
        // The first step is taken by hand, so that the rows stand at their start during the pause;
        // Run then goes on with the same enumerator.
        climb.MoveNext();
        yield return Wait.Seconds(cFirst);
        Sounds.Play("FE_popup_challenge_ranking");
        yield return Run(climb);
        foreach (var node in vActiveObj) node.Active = true;
    }

    public void Sample() => ChampsScreens.ShowClimb(this);
}
