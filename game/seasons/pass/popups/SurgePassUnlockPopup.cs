/*
 * Shows a tier's gifts and its gem cost and hands the golfer's answer back; the unlocking itself
 * is left to the callback.
 */
namespace TeeSurge;

/// <summary>Asks whether the next tier shall be opened for gems.</summary>
public sealed class SurgePassUnlockPopup : BasePopup
{
    public Text vTitle = null!, vTier = null!, vGemCost = null!;
    public SurgePassItem[] vRewardItem = [];

    Action<bool>? mCallback;

    /// <param name="pCallback">True for the purchase; once, however the popup closes.</param>
    public void Init(int pTierNum, int pGemCost, Action<bool> pCallback)
    {
        mCallback = pCallback;
        vTitle.Value = Words.Of("SurgePass_Gem_Popup_dec01", pTierNum);
        vTier.Value = pTierNum.ToString();
        vGemCost.Value = Words.Of(pGemCost);
        if (NewGolfPassMgr.instance.GetGoods(pTierNum) is { } tier)
            for (var slot = 0; slot < vRewardItem.Length; slot++) vRewardItem[slot].Init(null, tier, pTierNum, slot);
        ActivePopup();
    }

    public void OnClickUnlock()
    {
        // Answered before closing: the callback is cleared by then, so a later OnClickClose can't
        // add a false to the true.
        Answer(true);
        base.OnClickClose();
    }

    public override void OnClickClose()
    {
        Answer(false);
        base.OnClickClose();
    }

    void Answer(bool pIsBought)
    {
        var callback = mCallback;
        // Cleared before the call, so a callback that closes the popup itself isn't called a
        // second time.
        mCallback = null;
        callback?.Invoke(pIsBought);
    }

    public void Sample()
    {
        PassScreens.Fill(124, true);
        Init(13, 106, _ => { });
    }
}
