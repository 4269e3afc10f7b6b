/*
 * Fills one row of the tier list; the list reuses its few rows for other tiers while scrolling, so
 * Init has to switch off again whatever the tier before had switched on.
 */
namespace TeeSurge;

/// <summary>A row of the pass: one tier with its three gifts.</summary>
public sealed class SurgePassRewardItem : Component
{
    const float cGreat = 1.035f;

    public Image vGradeImage = null!;
    public Text vTierNum = null!;
    public Node vTierIcon = null!;
    public SurgePassItem[] vRewardItem = [];
    /// <summary>Behind a great tier.</summary>
    public Node vGreat = null!;

    public int aTierNum { get; private set; } = -1;

    public void Init(SurgePassMain pMain, int pTierNum)
    {
        aTierNum = pTierNum;
        var pass = NewGolfPassMgr.instance;
        if (pass.GetGoods(pTierNum) is not { } tier) return;
        var isGreat = SurgePassRewardList.IsGradeTier(pTierNum);
        // A nonzero lock decides first, then the last reward index, then greatness: with that
        // index at 12, an unlocked tier 10 is gold even when great.
        vGradeImage.Sprite = Assets.Load<Sprite>(tier.aTierLock != 0 ? "tier_plate_night" : pass.GetLastRewardTierIndex() >= pTierNum ? "tier_plate_gold" : isGreat ? "tier_plate_violet" : "tier_plate_sky");
        vGreat.Active = isGreat;
        vTierIcon.Active = pTierNum == 0;
        vTierNum.Node.Active = pTierNum > 0;
        vTierNum.Value = pTierNum.ToString();
        for (var slot = 0; slot < vRewardItem.Length; slot++)
        {
            vRewardItem[slot].Init(pMain, tier, pTierNum, slot);
            vRewardItem[slot].Node.LocalScale = new(isGreat ? cGreat : 1);
        }
    }
}
