using System.Collections;

namespace TeeSurge;

/// <summary>A strip of divisions that waits on the old one and slides to the new one. Then it can be swiped, to see what others bring.</summary>
public abstract class DivisionStrip : BasePopup, IDragBegin, IDrag, IDragEnd
{
    const float cStep = 386, cLarge = 740, cSmall = 300, cDown = 206, cSnap = 10;

    public float vDelayBeforeMove = 0.8f, vDelayAfterMove = 0.5f, vMoveTime = 0.45f;
    public Text vTextTitle = null!, vTextDivision = null!;
    /// <summary>The pattern of the strip's emblems.</summary>
    public Image vEmblem = null!;
    public Node vPerksObj = null!, vLight = null!;
    /// <summary>Comes when all has been seen: it lies where the table's button was, and the second tap of two would skip the way.</summary>
    public Node vContinueObj = null!;

    readonly List<Image> mEmblems = [];
    int mCount;
    /// <summary>Where the strip stands, and where it comes to rest.</summary>
    float mMiddle;
    int mRest;
    /// <summary>Where it has brought the player, and whether that is higher.</summary>
    int mEnd;
    bool mIsUp;
    bool mIsFree, mIsDragged;

    /// <summary>Name and emblem of a division; either may be missing.</summary>
    protected abstract void Draw(Text? name, Image? emblem, int index);
    /// <summary>What the division in the middle brings.</summary>
    protected abstract void ShowPerks(int index);

    /// <param name="rest">Runs before the strip can be swiped.</param>
    protected void Begin(int count, int from, int to, Func<IEnumerator> rest)
    {
        ActivePopup();
        StopAll();
        (mIsFree, mIsDragged, mCount) = (false, false, count);
        Run(Present(Math.Max(0, from), Math.Max(0, to), rest));
    }

    IEnumerator Present(int from, int to, Func<IEnumerator> rest)
    {
        using var hold = GameLock.Hold("Result", this);
        mEmblems.Clear();
        Rows.Fill(vEmblem.Node, Enumerable.Range(0, mCount), (row, index) =>
        {
            var emblem = row.Get<Image>()!;
            Draw(null, emblem, index);
            mEmblems.Add(emblem);
        });
        Move(from);
        foreach (var node in (Node[])[vTextTitle.Node, vLight, vContinueObj]) node.Active = false;
        Draw(vTextDivision, null, from);
        ShowPerks(from);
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
        Draw(vTextDivision, null, to);
        vTextTitle.Show(true);
        vLight.Active = from < to;
        if (from != to) vPerksObj.Active = false; // the new ones spring up
        ShowPerks(to);
        yield return Wait.Seconds(vDelayAfterMove);
        yield return rest();
        (mRest, mEnd, mIsUp, mIsFree) = (to, to, from < to, true);
        vContinueObj.Active = true;
    }

    public void DragBegin(PointerEvent e) => mIsDragged = mIsFree;

    public void Drag(PointerEvent e)
    {
        if (mIsDragged) Move(Math.Clamp(mMiddle - e.Delta.X / cStep, 0, mCount - 1));
    }

    public void DragEnd(PointerEvent e)
    {
        if (!mIsDragged) return;
        mIsDragged = false;
        var index = Math.Clamp((int)MathF.Round(mMiddle - e.Delta.X / cStep), 0, mCount - 1);
        if (index == mRest) return;
        mRest = index;
        // Only the player's own division is celebrated.
        vTextTitle.Show(index == mEnd);
        vLight.Active = mIsUp && index == mEnd;
        Draw(vTextDivision, null, index);
        ShowPerks(index);
    }

    protected override void EachFrame()
    {
        if (mIsFree && !mIsDragged && mMiddle != mRest) Move(MathF.Abs(mRest - mMiddle) < 0.01f ? mRest : mMiddle + (mRest - mMiddle) * Math.Min(1, Clock.Delta * cSnap));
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
}
