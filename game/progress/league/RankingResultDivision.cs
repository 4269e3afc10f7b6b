using System.Collections;

namespace TeeSurge;

/// <summary>The strip of divisions waits on the old one and slides to the new one; then the gems of the division count into the purse, which has them already.</summary>
public sealed class RankingResultDivision : BasePopup, IDragBegin, IDrag, IDragEnd
{
    const float cStep = 386, cLarge = 740, cSmall = 300, cDown = 206, cCount = 1.2f, cSnap = 10;

    public float vDelayBeforeMove = 0.8f, vDelayAfterMove = 0.5f, vMoveTime = 0.45f;
    public Text vTextTitle = null!, vTextDivision = null!, vTextGem = null!, vTextAddGem = null!;
    /// <summary>The pattern of the strip's emblems.</summary>
    public Image vEmblem = null!;
    public Node vPerksObj = null!, vFirstTime = null!, vLight = null!;

    readonly List<Image> mEmblems = [];
    List<GolfLeagueSpec> mSpecs = [];
    /// <summary>Where the strip stands, and where it comes to rest; it can be swiped once all was shown.</summary>
    float mMiddle;
    int mRest, mMaxDivision;
    bool mIsFree, mIsDragged;

    public void Init(int pPrevDivision, int pPostDivision, int pMaxDivision, int pDivisionGem, int pGemType)
    {
        ActivePopup();
        StopAll();
        (mIsFree, mIsDragged, mMaxDivision) = (false, false, pMaxDivision);
        Run(Present(pPrevDivision, pPostDivision, pDivisionGem, pGemType > 0));
    }

    IEnumerator Present(int pOld, int pNew, int pGems, bool pIsFirst)
    {
        var specs = mSpecs = [.. GolfLeagueSpecTable.get.aSpecs.Values];
        int from = Math.Max(0, specs.FindIndex(spec => spec.aDivision == pOld)), to = Math.Max(0, specs.FindIndex(spec => spec.aDivision == pNew));
        mEmblems.Clear();
        Rows.Fill(vEmblem.Node, specs, (row, spec) =>
        {
            var emblem = row.Get<Image>()!;
            GolfRanking.SetDivisionUI(null, emblem, spec);
            mEmblems.Add(emblem);
        });
        Move(from);
        foreach (var node in (Node[])[vTextTitle.Node, vPerksObj, vLight]) node.Active = false;
        GolfRanking.SetDivisionUI(vTextDivision, null, specs[from]);
        vTextTitle.Value = Words.Of(from < to ? "League_Division_Promoted" : from == to ? "League_Division_Stay" : "League_Division_Relegated");
        yield return Wait.Seconds(vDelayBeforeMove);

        Sounds.Play(from < to ? "FE_rank_week_promoted" : from == to ? "FE_rank_week_stay" : "FE_rank_week_relegated");
        for (var time = 0f; from != to && time < vMoveTime; time += Clock.Delta)
        {
            var part = time / vMoveTime;
            Move(from + (to - from) * part * part * (3 - 2 * part));
            yield return null;
        }
        Move(to);
        GolfRanking.SetDivisionUI(vTextDivision, null, specs[to]);
        vTextTitle.Show(true);
        vLight.Active = from < to;
        yield return Wait.Seconds(vDelayAfterMove);
        if (pGems > 0) yield return CountGems(pGems, pIsFirst);
        (mRest, mIsFree) = (to, true);
    }

    public void DragBegin(PointerEvent e) => mIsDragged = mIsFree;

    public void Drag(PointerEvent e)
    {
        if (mIsDragged) Move(Math.Clamp(mMiddle - e.Delta.X / cStep, 0, mSpecs.Count - 1));
    }

    public void DragEnd(PointerEvent e)
    {
        if (!mIsDragged) return;
        mIsDragged = false;
        ShowDivision(Math.Clamp((int)MathF.Round(mMiddle - e.Delta.X / cStep), 0, mSpecs.Count - 1));
    }

    /// <summary>What another division would bring.</summary>
    void ShowDivision(int pIndex)
    {
        if (pIndex == mRest) return;
        mRest = pIndex;
        var spec = mSpecs[pIndex];
        var isFirst = spec.aDivision > mMaxDivision && spec.aAchieveDivisionGem > 0;
        GolfRanking.SetDivisionUI(vTextDivision, null, spec);
        (vPerksObj.Active, vFirstTime.Active, vTextAddGem.Value) = (true, isFirst, $"+{(isFirst ? spec.aAchieveDivisionGem : spec.aDivisionGem)}");
        vTextGem.Value = Words.Of(GameUserData.main.aTotalGems);
    }

    protected override void EachFrame()
    {
        if (mIsFree && !mIsDragged && mMiddle != mRest) Move(MathF.Abs(mRest - mMiddle) < 0.01f ? mRest : mMiddle + (mRest - mMiddle) * Math.Min(1, Clock.Delta * cSnap));
    }

    IEnumerator CountGems(int pGems, bool pIsFirst)
    {
        (vPerksObj.Active, vFirstTime.Active, vTextAddGem.Value) = (true, pIsFirst, $"+{pGems}");
        var total = GameUserData.main.aTotalGems;
        for (var time = 0f; time < cCount; time += Clock.Delta)
        {
            vTextGem.Value = Words.Of(total - (long)(pGems * (1 - time / cCount)));
            yield return null;
        }
        vTextGem.Value = Words.Of(total);
    }

    /// <param name="pMiddle">Which emblem stands in the middle; between two while the strip slides.</param>
    void Move(float pMiddle)
    {
        mMiddle = pMiddle;
        for (var i = 0; i < mEmblems.Count; i++)
        {
            var (away, emblem) = (i - pMiddle, mEmblems[i]);
            var near = 1 - Math.Min(1, MathF.Abs(away));
            emblem.Node.Rect!.Position = new(away * cStep, cDown * near);
            emblem.Node.Rect.Size = new(cSmall + (cLarge - cSmall) * near);
            emblem.Color = new(0.72f + 0.28f * near, 0.8f + 0.2f * near, 0.94f + 0.06f * near);
            emblem.Node.Active = MathF.Abs(away) < 2;
        }
        mEmblems[Math.Clamp((int)MathF.Round(pMiddle), 0, mEmblems.Count - 1)].Node.Place = int.MaxValue;
    }

    public void Sample() => Init(1007, 1008, 1008, 150, 1);
}
