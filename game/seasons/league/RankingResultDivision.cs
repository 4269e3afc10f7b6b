using System.Collections;

namespace TeeSurge;

/// <summary>The player's way from one division into another; then its gems count into the purse, which has them already, and those of the bag that comes next.</summary>
public sealed class RankingResultDivision : DivisionStrip
{
    const float cCount = 1.2f;

    public Text vTextGem = null!, vTextAddGem = null!;
    public Node vFirstTime = null!;
    /// <summary>The player, where he is.</summary>
    public CommonUserSlot vUserSlot = null!;

    List<GolfLeagueSpec> mSpecs = [];
    int mMaxDivision;
    /// <summary>The division that he comes from, until he is there; and where he is.</summary>
    int mPrev, mPost;
    bool mIsFirst;
    /// <summary>What the purse shows, and what it holds.</summary>
    long mShown, mTotal;

    public void Init(int pPrevDivision, int pPostDivision, int pMaxDivision, int pDivisionGem, int pGemType, long pGemsInBag = 0)
    {
        (mSpecs, mMaxDivision, mTotal) = ([.. GolfLeagueSpecTable.get.aSpecs.Values], pMaxDivision, GameUserData.main.aTotalGems - pGemsInBag);
        (mPrev, mPost) = (mSpecs.FindIndex(spec => spec.aDivision == pPrevDivision), mSpecs.FindIndex(spec => spec.aDivision == pPostDivision));
        (mShown, mIsFirst) = (mTotal - pDivisionGem, pGemType > 0);
        vUserSlot.Init(GameUserData.main.aProfile, false);
        Begin(mSpecs.Count, mPrev, mPost, () => CountGems(pDivisionGem));
    }

    protected override void Draw(Text? name, Image? emblem, int index) => GolfRanking.SetDivisionUI(name, emblem, mSpecs[index]);

    protected override void ShowPerks(int index)
    {
        var spec = mSpecs[index];
        var isFirst = (mIsFirst && index == mPost || spec.aDivision > mMaxDivision) && spec.aAchieveDivisionGem > 0;
        vUserSlot.Show(index == mPrev || index == mPost);
        (vPerksObj.Active, vFirstTime.Active, vTextAddGem.Value) = (true, isFirst, $"+{(isFirst ? spec.aAchieveDivisionGem : spec.aDivisionGem)}");
        vTextGem.Value = Words.Of(mShown);
    }

    IEnumerator CountGems(int pGems)
    {
        (mPrev, mIsFirst) = (-1, false);
        if (pGems <= 0) yield break;
        vTextAddGem.Value = $"+{pGems}";
        for (var time = 0f; time < cCount; time += Clock.Delta)
        {
            vTextGem.Value = Words.Of(mTotal - (long)(pGems * (1 - time / cCount)));
            yield return null;
        }
        mShown = mTotal;
        vTextGem.Value = Words.Of(mTotal);
    }

    public void Sample() => Init(1007, 1008, 1008, 150, 1);
}
