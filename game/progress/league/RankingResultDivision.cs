/*
 * Shows the move between two divisions on the strip of the base class, then counts the gems up.
 * Init turns both divisions into positions in mSpecs and hands CountGems to Begin as the closing
 * step; Draw and ShowPerks get such positions back.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The player's way from one division into another; then its gems count into the purse, which has them already.</summary>
public sealed class RankingResultDivision : DivisionStrip
{
    const float cCount = 1.2f;

    public Text vTextGem = null!, vTextAddGem = null!;
    public Node vFirstTime = null!;

    /// <summary>The purse without what lies in the bag that opens next.</summary>
    static long aGems => GameUserData.main.aTotalGems - (GameUserData.main.aLeagueData.aRewardList?.aRewardList.Where(reward => reward.aRewardType == GameNetworkProtocol.REWARD_TYPE.GEM).Sum(reward => reward.aCount) ?? 0);

    List<GolfLeagueSpec> mSpecs = [];
    int mMaxDivision;

    public void Init(int pPrevDivision, int pPostDivision, int pMaxDivision, int pDivisionGem, int pGemType)
    {
        (mSpecs, mMaxDivision) = ([.. GolfLeagueSpecTable.get.aSpecs.Values], pMaxDivision);
        // FindIndex gives -1 for a division that the table lacks, so both should come from it.
        Begin(mSpecs.Count, mSpecs.FindIndex(spec => spec.aDivision == pPrevDivision), mSpecs.FindIndex(spec => spec.aDivision == pPostDivision), () => CountGems(pDivisionGem, pGemType > 0));
    }

    protected override void Draw(Text? name, Image? emblem, int index) => GolfRanking.SetDivisionUI(name, emblem, mSpecs[index]);

    protected override void ShowPerks(int index)
    {
        var spec = mSpecs[index];
        // The first-time gift needs a division above the highest one reached: with 1007 reached,
        // 1008 qualifies if it has such gems. Otherwise the usual gems show.
        var isFirst = spec.aDivision > mMaxDivision && spec.aAchieveDivisionGem > 0;
        (vPerksObj.Active, vFirstTime.Active, vTextAddGem.Value) = (true, isFirst, $"+{(isFirst ? spec.aAchieveDivisionGem : spec.aDivisionGem)}");
        vTextGem.Value = Words.Of(aGems);
    }

    IEnumerator CountGems(int pGems, bool pIsFirst)
    {
        if (pGems <= 0) yield break;
        (vPerksObj.Active, vFirstTime.Active, vTextAddGem.Value) = (true, pIsFirst, $"+{pGems}");
        var total = aGems;
        for (var time = 0f; time < cCount; time += Clock.Delta)
        {
            // The purse holds the gems already, so the count starts below it: with 1000 in all and
            // 150 won it runs from 850 over 925 at half time.
            vTextGem.Value = Words.Of(total - (long)(pGems * (1 - time / cCount)));
            yield return null;
        }
        // The loop ends before the full sum is drawn, so it is set here.
        vTextGem.Value = Words.Of(total);
    }

    public void Sample() => Init(1007, 1008, 1008, 150, 1);
}
