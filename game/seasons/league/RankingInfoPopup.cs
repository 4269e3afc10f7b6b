/*
 * Fills a fixed set of rows with the divisions of the spec table in ascending order, marks the
 * player's own and the one after it, and then opens the popup.
 */
namespace TeeSurge;

/// <summary>All divisions, the highest above, with the player's own.</summary>
public sealed class RankingInfoPopup : BasePopup
{
    /// <summary>From the lowest division on.</summary>
    public RankingInfoItem[] vListContent = [];

    public void Init(string? pLeagueIdStr, int pMaxDivision) => Init(new LeagueId(pLeagueIdStr).aDivision, pMaxDivision);

    public void Init(int pDivision, int pMaxDivision)
    {
        var specs = GolfLeagueSpecTable.get.aSpecs.Values.OrderBy(spec => spec.aDivision).ToList();
        for (var i = 0; i < vListContent.Length; i++)
        {
            // Rows without a division are hidden, and divisions beyond the last row don't appear.
            vListContent[i].Node.Active = i < specs.Count;
            // The mark for the next one needs consecutive numbers: from 1006 it falls on 1007.
            if (i < specs.Count) vListContent[i].Init(specs[i], specs[i].aDivision == pDivision, specs[i].aDivision == pDivision + 1, pMaxDivision);
        }
        ActivePopup();
    }

    public void Sample() => Init(1006, 1006);
}
