namespace TeeSurge;

/// <summary>One gift of a tier: taken, to be taken, ahead, frozen, or behind the lock of a pass.</summary>
public sealed class SurgePassItem : Component
{
    public Image vFace = null!, vIcon = null!;
    public Text vAmount = null!;
    public Node vGlow = null!, vReady = null!, vDone = null!, vLock = null!;
    /// <summary>A lock that springs open, and the badge of a doubled pass.</summary>
    public Node vUnlock = null!, vDoublePassx2 = null!;
    /// <summary>Over an epic bag that is still ahead.</summary>
    public Node vTooltip = null!;

    SurgePassMain? mMain;
    int mTierNum, mSlot;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    /// <param name="pMain">None where gifts are only shown.</param>
    public void Init(SurgePassMain? pMain, SurgePassGoods pTier, int pTierNum, int pSlot)
    {
        (mMain, mTierNum, mSlot) = (pMain, pTierNum, pSlot);
        var gift = PassGift.Of(pTier, pSlot);
        vIcon.Sprite = gift.Picture;
        vAmount.Value = gift.Label;
        if (vIcon.Node.Rect is { } place) place.Size = new(gift.IsBag ? 150 : 136, gift.IsBag ? 150 : 136);

        var isTaken = Pass.HasAcquired(pTierNum, pSlot);
        var isReady = IsNext(pTierNum, pSlot);
        var isHeld = pSlot switch { 0 => true, 1 => Pass.IsActiveSurgePass(), _ => Pass.IsActiveSurgePassB() };
        vFace.Sprite = Assets.Load<Sprite>(isTaken ? "tier_cell_done" : isReady ? "tier_cell_ready" : pTier.aTierLock != 0 ? "tier_cell_night"
            : pSlot switch { 0 => "tier_cell_sky", 1 => "tier_cell_violet", _ => "tier_cell_leaf" });
        // What the passes begin with shines, whether they are held or not.
        (vDone.Active, vGlow.Active, vReady.Active, vLock.Active) = (isTaken, isReady || pTierNum == 0 && pSlot > 0 && !isTaken, isReady, !isTaken && !isHeld);
        vUnlock.Active = false;
        vTooltip.Active = Pass.GetTooltipTier(pSlot, pTierNum);
        vDoublePassx2.Active = !isTaken && (pSlot == 1 && Pass.IsActiveSurgePassDouble() || pSlot == 2 && Pass.IsActiveSurgePassBDouble());
    }

    /// <summary>Shines as if it could be taken, unless its pass isn't held.</summary>
    public void Wake()
    {
        if (vLock.Active || vDone.Active) return;
        vFace.Sprite = Assets.Load<Sprite>("tier_cell_ready");
        vGlow.Active = true;
    }

    public void PlayUnlock() => vUnlock.Active = !Pass.HasAcquired(mTierNum, mSlot);

    /// <summary>Gifts of a line are taken from below.</summary>
    internal static bool IsNext(int pTierNum, int pSlot) => Pass.CanGetReward(pTierNum, pSlot) && !Pass.CanGetReward(pTierNum - 1, pSlot);

    public void OnClick()
    {
        if (mMain) mMain.OnClickReward(mTierNum, mSlot);
    }
}
