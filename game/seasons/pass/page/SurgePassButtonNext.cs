namespace TeeSurge;

/// <summary>Leads to the next great tier below.</summary>
public sealed class SurgePassButtonNext : Component
{
    public Image vPicture = null!;
    public Text vBtnText = null!, vGift = null!;

    public int aTarget { get; private set; } = -1;

    /// <param name="pTargetTier">-1: no great tier follows.</param>
    public void PlayChangeBookmark(int pTargetTier)
    {
        Node.Active = pTargetTier >= 0;
        if (pTargetTier == aTarget || NewGolfPassMgr.instance.GetGoods(pTargetTier) is not { } tier) return;
        aTarget = pTargetTier;
        var gift = PassGift.Of(tier, pTargetTier == NewGolfPassMgr.instance.GetMaxTierIndex() ? 0 : 2);
        vBtnText.Value = Words.Of("SurgePass_Tier", pTargetTier);
        vGift.Value = gift.Name;
        vPicture.Sprite = gift.Picture;
    }
}
