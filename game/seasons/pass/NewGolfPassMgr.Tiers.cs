namespace TeeSurge;

/// <summary>Tiers, their goods, and the bonus after the last one. Slots: 0 free, 1 pass A, 2 pass B.</summary>
public sealed partial class NewGolfPassMgr
{
    const int cBigBox = 260;

    public int GetMaxTierIndex() => mSurgePassGoods.Count - 1;
    public int GetMaxTierPoint(int pTierNum) => pTierNum * vSurgePassMaxTierPoint;
    public int GetLastRewardTierIndex(int pPoint) => pPoint / vSurgePassMaxTierPoint;
    public int GetLastRewardTierIndex() => aStanding.Reached;
    public int GetCurrentTierIndex() => aStanding.Current;
    public int GetFirstLockTierIndex() => mSurgePassGoods.FindIndex(tier => tier.aTierLock != 0);
    public int GetActiveTierIndex(int pLastRewardTierIndex) => aStanding.ActiveAfter(pLastRewardTierIndex);
    public int GetActiveTierIndex() => aStanding.Active;
    /// <summary>The most tier points that today's lock allows.</summary>
    public int GetMaxGainablePoint() => aStanding.Gainable;
    public bool IsMaxTierPoint() => aStanding.IsLast;
    public int GetCurrentTierPoint() => aStanding.Gained;
    public int GetCurrentTierRemainPoint() => Math.Max(0, vSurgePassMaxTierPoint - GetCurrentTierPoint());

    public int GetPrevTierIndex(int pAddedTierPoint)
    {
        var active = GetActiveTierIndex();
        return GetCurrentTierPoint() >= pAddedTierPoint ? active : Math.Clamp(active - 1, 0, Math.Max(0, GetMaxTierIndex()));
    }

    /// <summary>The tier that comes next is frozen.</summary>
    public bool IsNextTierPoint() => !IsMaxTierPoint() && IsCurrenTierRewardLocked() && !CanOpenGemRush();
    public bool IsCurrenTierLocked() => GetFirstLockTierIndex() is not cNone and var frozen && (frozen < GetCurrentTierIndex() || frozen >= GetMaxTierIndex() && IsMaxTierPoint());
    public bool IsCurrenTierRewardLocked() => GetFirstLockTierIndex() is not cNone and var frozen && GetCurrentTierIndex() >= frozen;

    /// <summary>The lock line is drawn on this row.</summary>
    public bool IsOverLockLine(int pTierNum) => GetFirstLockTierIndex() is not cNone and var frozen && pTierNum == frozen && !CanOpenGemRush()
        && (IsMaxTierPoint() ? GetCurrentTierIndex() >= frozen : GetCurrentTierIndex() > frozen);

    public int GetGemLineIndex() => aStanding.GemLine;
    public bool IsGemLine(int pTierNum) => pTierNum != cNone && pTierNum == GetGemLineIndex() && !CanOpenGemRush();
    public SurgePassGoods? GetGoods(int pTier) => mSurgePassGoods.ElementAtOrDefault(pTier);

    int Slots => IsNewPassType ? 3 : 2;

    public bool CanGetReward(int pTierIndex, int pSlot) => GetGoods(pTierIndex) is { aTierLock: 0 } && aStanding.Reached >= pTierIndex && !HasAcquired(pTierIndex, pSlot)
        && pSlot switch { 0 => true, 1 => IsActiveSurgePass(), 2 => IsActiveSurgePassB(), _ => false };

    public bool HasAcquired(int pTierIndex, int pSlot) => GetGoods(pTierIndex) is { } tier && (pSlot switch { 0 => tier.aItemGet1, 1 => tier.aItemGet2, _ => tier.aItemGet3 }) != 0;

    bool CanGetReward(int pTierIndex)
    {
        for (var slot = 0; slot < Slots; slot++)
            if (CanGetReward(pTierIndex, slot)) return true;
        return false;
    }

    /// <summary>A gift of a tier can be taken.</summary>
    public bool canGetReward()
    {
        for (var tier = 0; tier < mSurgePassGoods.Count; tier++)
            if (CanGetReward(tier)) return true;
        return false;
    }

    /// <summary>A gift can be taken, that of the bonus too.</summary>
    public bool CanGetReward() => canGetReward() || CanOpenGemRush() && GetGemRushGem() > 0;

    /// <summary>The lowest tier with a gift to take; the last one doesn't count.</summary>
    public int GetFirstTapToGetTier()
    {
        for (var tier = 0; tier < GetMaxTierIndex(); tier++)
            if (CanGetReward(tier)) return tier;
        return cNone;
    }

    public int GetFirstOptainableTierIndex() => GetFirstTapToGetTier();

    /// <summary>The slot holds a great bag that is still ahead.</summary>
    public bool GetTooltipTier(int pSlot, int pTierIndex)
    {
        if (pTierIndex < Math.Max(0, GetActiveTierIndex()) || pTierIndex >= GetMaxTierIndex() || HasAcquired(pTierIndex, pSlot)) return false;
        var tier = mSurgePassGoods[pTierIndex];
        var (type, code) = pSlot switch { 0 => (tier.aItemType1, tier.aItemCode1), 1 => (tier.aItemType2, tier.aItemCode2), _ => (tier.aItemType3, tier.aItemCode3) };
        var box = (REWARD_TYPE)type switch
        {
            REWARD_TYPE.GOLFBOX => code,
            REWARD_TYPE.GOLFBOX_RATE => GolfBagTypeSpecTable.get.GetSpec(code, GameUserData.main.aMaxTour)?.aGolfBagID ?? 0,
            _ => 0,
        };
        return GolfBoxSpecTable.get.GetSpec(box) is { aBoxRating: cBigBox };
    }

    public int GetTooltipTier(int pSlot)
    {
        for (var tier = 0; tier < GetMaxTierIndex(); tier++)
            if (GetTooltipTier(pSlot, tier)) return tier;
        return cNone;
    }

    /// <summary>A pass is held for which points after the last tier count.</summary>
    bool HasBonus => IsActiveSurgePass() || IsNewPassType && IsActiveSurgePassB();
    /// <summary>Points fill the bonus now.</summary>
    public bool CanOpenGemRush() => IsMaxTierPoint() && HasBonus;

    /// <summary>The gems that can be taken now.</summary>
    public int GetGemRushGem()
    {
        var (record, a, b) = (mSurgePassAchieve, IsActiveSurgePass(), IsActiveSurgePassB());
        if (!IsNewPassType) return record.aBonusCount * vSurgePassBonusGemAmount;
        return (a ? record.aBonusCount * vSurgePassBonusGemAmountA : 0) + (b || !a ? record.aBonusCountB * vSurgePassBonusGemAmountB : 0);
    }

    /// <summary>The gems of one box.</summary>
    int BoxGems(bool pBoth)
    {
        if (!IsNewPassType) return vSurgePassBonusGemAmount;
        var (a, b) = (pBoth || IsActiveSurgePass(), pBoth || IsActiveSurgePassB());
        return (a ? vSurgePassBonusGemAmountA : 0) + (b || !a ? vSurgePassBonusGemAmountB : 0);
    }

    /// <param name="pIsJustForShow">As if both passes were held.</param>
    public int GetMaxGemRushAccGem(bool pIsJustForShow) => vMaxSurgePassBounsBoxCount * BoxGems(pIsJustForShow);
    public int GetGemRushAccGem() => Math.Min(aStanding.BonusPoint / vSurgePassMaxTierPoint * BoxGems(false), GetMaxGemRushAccGem(false));
    public bool IsMaxGemRushAccGem() => GetGemRushAccGem() >= GetMaxGemRushAccGem(false);
}
