/*
 * Draws one day of a package as taken, today's or still to come, and drops the stamp when that day
 * is granted. Init sets the look from its arguments alone, so it can be called again at each
 * redraw.
 */
namespace TeeSurge;

/// <summary>One day of a package.</summary>
public sealed class StartPackagePopupItem : Component
{
    const int cHighValue = 200;

    /// <summary>The last day has a place of its own kind.</summary>
    [Optional] public Image? vFace;
    public Image vIcon = null!;
    public Text vDay = null!, vGem = null!;
    public Node vGlow = null!, vAnimRootCompleteObj = null!;
    public PanelGroup vPale = null!;

    public void Init(int pDay, DailyRewardSpec pGift, bool isTaken, bool isToday)
    {
        RewardData gift = new((REWARD_TYPE)pGift.aRewardType, pGift.aRewardCode, pGift.aRewardCount);
        // Gems without a face picture get "gems_3"; with one, 200 gems give "gems_2" and 199 give
        // "gem".
        vIcon.Sprite = Assets.Load<Sprite>(gift.aRewardType == REWARD_TYPE.GEM ? !vFace ? "gems_3" : gift.aCount >= cHighValue ? "gems_2" : "gem" : ShopGoods.Picture(gift));
        vGem.Value = ShopGoods.Amount(gift);
        vDay.Value = isToday ? Words.Of("Welcome_Popup_Today") : Words.Of("Welcome_Popup_Day", pDay);
        vGlow.Active = isToday;
        if (vFace) vFace.Sprite = Assets.Load<Sprite>(isTaken ? "tier_cell_paper" : isToday ? "tier_cell_ready" : "tier_cell_sky");
        vPale.Alpha = isTaken ? 0.55f : 1;
        vAnimRootCompleteObj.Active = isTaken;
    }

    /// <summary>The server has given it: the stamp falls.</summary>
    public void Stamp()
    {
        vGlow.Active = false;
        // Init may have left the node active; off and on makes it activate afresh.
        vAnimRootCompleteObj.Active = false;
        vAnimRootCompleteObj.Active = true;
        Sounds.Play("Fe_welcom_stamp");
    }
}
