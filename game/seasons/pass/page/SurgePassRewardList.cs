using System.Collections;

namespace TeeSurge;

/// <summary>
/// All tiers one below the other, drawn by the few rows that are seen. The lock line lies above the tier that comes next,
/// the frozen line above the first one whose day hasn't come; each takes room of its own.
/// </summary>
public sealed class SurgePassRewardList : Component
{
    const float cRow = 232, cLockLine = 90, cFrozenLine = 58, cTop = 64, cBottom = 220, cBonus = 584, cNextLock = 0.06f, cShake = 0.25f;
    /// <summary>As many as are seen at once, and those that come in at both ends.</summary>
    const int cRows = 9;

    public ScrollView vScrollRect = null!;
    public Rect vContent = null!;
    public Node vPattern = null!, vFill = null!, vLockLine = null!, vFrozenLine = null!;
    public Text vLockTier = null!, vPrice = null!;
    public SurgePassGemRushItem vBonus = null!;
    public Countdown vFrozenTime = null!;

    readonly List<SurgePassRewardItem> mRows = [];
    SurgePassMain? mMain;
    int mFrozen = -1;
    /// <summary>Where the lock line lies: above a tier, or between two while it travels.</summary>
    float mLine = -1;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    protected override void WhenCreated() => vScrollRect.Changed.Add(_ => ShowRows(false));

    /// <summary>Draws all tiers as the pass stands now.</summary>
    public void Init(SurgePassMain pMain)
    {
        mMain = pMain;
        if (mRows.Count == 0)
        {
            mRows.Add(vPattern.Get<SurgePassRewardItem>()!);
            while (mRows.Count < cRows) mRows.Add(Clone(vPattern, vPattern.Parent).Get<SurgePassRewardItem>()!);
            vLockLine.Place = vFrozenLine.Place = int.MaxValue;
        }
        mFrozen = Pass.GetFirstLockTierIndex();
        vFrozenLine.Active = mFrozen >= 0;
        if (mFrozen >= 0) vFrozenTime.Begin(Pass.GetNextUnlockTime(mFrozen).AddMinutes(-GameUserData.main.aTimeZoneOffset), pMain.Refresh, left => Words.Of("SurgePass_Opens", mFrozen, StringBuilderUtil.get.GetTimeLeft(left)));
        vBonus.Init(pMain);
        SetLine(LineAt(Pass.aStanding));
        ShowRows(true);
    }

    /// <summary>A frozen tier has the other line, and after the last one there is none.</summary>
    static float LineAt(PassStanding pStanding) => pStanding.GemLine >= 0 ? pStanding.GemLine : pStanding.IsLast ? -1 : pStanding.Track.FirstFrozen;

    void SetLine(float pTier)
    {
        mLine = pTier;
        var isShown = pTier >= 0 && (mFrozen < 0 || pTier < mFrozen);
        vLockLine.Active = isShown;
        if (isShown)
        {
            vLockTier.Value = Words.Of("SurgePass_Tier", (int)MathF.Round(pTier));
            vPrice.Value = Words.Of(Pass.GetGoods((int)MathF.Round(pTier))?.aTierPrice ?? 0);
            Put(vLockLine, LineTop(pTier));
        }
        if (mFrozen >= 0) Put(vFrozenLine, Top(mFrozen) - cFrozenLine + 2);
        var last = Pass.GetMaxTierIndex();
        vContent.Size = vContent.Size with { Y = Top(last) + cRow + cBonus + cBottom };
        Put(vBonus.Node, Top(last) + cRow + 8);
        var end = pTier < 0 ? Top(last) + cRow / 2 : isShown ? LineTop(pTier) + 30 : Top(mFrozen) - cFrozenLine;
        if (vFill.Rect is { } fill) fill.Size = fill.Size with { Y = end + fill.Position.Y };
    }

    float LineTop(float pTier) => cTop + pTier * cRow + 8;

    /// <summary>How far below the content's top a tier begins; a line that travels makes room where it comes and gives it back where it leaves.</summary>
    float Top(int pTier) => cTop + pTier * cRow + LineRoom * Math.Clamp(pTier - mLine + 1, 0, 1) + (mFrozen >= 0 && pTier >= mFrozen ? cFrozenLine : 0);

    /// <summary>At the frozen line the lock line ends.</summary>
    float LineRoom => mLine < 0 ? 0 : cLockLine * (mFrozen < 0 ? 1 : Math.Clamp(mFrozen - mLine, 0, 1));

    static void Put(Node pNode, float pTop)
    {
        if (pNode.Rect is { } rect) rect.Position = rect.Position with { Y = -pTop };
    }

    void ShowRows(bool pAnew)
    {
        if (!mMain || mRows.Count == 0) return;
        var first = Math.Max(0, (int)((vContent.Position.Y - cTop - cLockLine - cFrozenLine) / cRow));
        for (var tier = first; tier < first + cRows; tier++)
        {
            var row = mRows[tier % cRows];
            row.Node.Active = tier <= Pass.GetMaxTierIndex();
            if (!row.Node.Active) continue;
            Put(row.Node, Top(tier));
            if (pAnew || row.aTierNum != tier) row.Init(mMain, tier);
        }
        mMain.ShowBookmark(first + 4);
        var seen = vScrollRect.Viewport ? (int)(vScrollRect.Viewport.Whole.Y / cRow) : cRows;
        mMain.ShowWayBack(first, first + seen);
    }

    /// <summary>None while its row isn't seen.</summary>
    public Node? ItemAt(int pTier, int pSlot) => mRows.Find(row => row.aTierNum == pTier && row.Node.Active) is { } row && row ? row.vRewardItem[pSlot].Node : null;

    /// <summary>The line has dropped on its new place.</summary>
    public IEnumerator Shake()
    {
        for (var time = 0f; time < cShake; time += Clock.Delta)
        {
            vContent.Position = vContent.Position with { X = 6 * MathF.Sin(time * 60) * (1 - time / cShake) };
            yield return null;
        }
        vContent.Position = vContent.Position with { X = 0 };
    }

    /// <summary>The tiers that the bookmark leads to.</summary>
    public static bool IsGradeTier(int pTierIndex) => GameConfig.get.aSurgePassShortCut?.Contains(pTierIndex) == true;

    /// <summary>The locks of a line spring open, one row after the other.</summary>
    public IEnumerator PlayPurchaseEffect(int pSlot)
    {
        foreach (var row in mRows.Where(row => row.Node.Active).OrderBy(row => row.aTierNum).ToList())
        {
            if (!mMain || !row) yield break;
            row.Init(mMain, row.aTierNum);
            row.vRewardItem[pSlot].PlayUnlock();
            yield return Wait.Seconds(cNextLock);
        }
    }

    /// <summary>One tier has changed while the others wait for their film.</summary>
    public void Redraw(int pTier)
    {
        if (mMain && mRows.Find(row => row.aTierNum == pTier) is { } row && row) row.Init(mMain, pTier);
    }

    /// <summary>So that a tier lies in the upper half.</summary>
    float PositionOf(int pTier) => Math.Clamp(Top(Math.Max(0, pTier)) - cRow * 1.2f, 0, Math.Max(0, vContent.Size.Y - (vScrollRect.Viewport ? vScrollRect.Viewport.Whole.Y : 0)));

    /// <summary>More than a row from the top.</summary>
    public bool IsFar(int pTier) => PositionOf(pTier) > cRow;

    public void FocusTier(int pTier)
    {
        vScrollRect.Velocity = default;
        vContent.Position = vContent.Position with { Y = PositionOf(pTier) };
        ShowRows(false);
    }

    public IEnumerator GlideTo(int pTier, float pSeconds)
    {
        vScrollRect.Velocity = default;
        var (from, to, began) = (vContent.Position.Y, PositionOf(pTier), Clock.Now);
        while (Part(began, pSeconds) is var part)
        {
            vContent.Position = vContent.Position with { Y = from + (to - from) * part };
            ShowRows(false);
            if (part >= 1) yield break;
            yield return null;
        }
    }

    /// <summary>The list glides upwards under the lock line, which stays where it is seen.</summary>
    public IEnumerator Travel(PassStanding pFrom, PassStanding pTo, float pSeconds)
    {
        float from = LineAt(pFrom), to = LineAt(pTo);
        if (to < 0) to = Pass.GetMaxTierIndex() + 1;
        if (mFrozen >= 0) to = Math.Min(to, mFrozen - 0.01f);
        if (from < 0 || to <= from) yield break;
        var (seen, began) = (vContent.Position.Y, Clock.Now);
        while (Part(began, pSeconds) is var part)
        {
            SetLine(from + (to - from) * part);
            vContent.Position = vContent.Position with { Y = Math.Clamp(seen + (mLine - from) * cRow, 0, Math.Max(0, vContent.Size.Y - vScrollRect.Viewport!.Whole.Y)) };
            ShowRows(false);
            if (part >= 1) yield break;
            yield return null;
        }
    }

    /// <summary>How far something has come that begins and ends gently.</summary>
    internal static float Part(float pBegan, float pSeconds)
    {
        var part = Math.Clamp((Clock.Now - pBegan) / pSeconds, 0, 1);
        return part * part * (3 - 2 * part);
    }
}
