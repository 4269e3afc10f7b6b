/*
 * Lines up the active children that have a Rect, one after the other, by setting their Place.
 * Arrange takes its own area without the padding, gets the room the children need from Content,
 * and aligns that block as a whole before it walks the children. Their sizes are read but not set.
 * As y counts upwards, a column starts at its top edge and goes down.
 */
using System.Numerics;

namespace Engine;

/// <summary>Places its children in a row or a column.</summary>
public sealed class Stack : Arranged
{
    bool mAcross, mShrinks;
    float mSpacing;
    Vector4 mPadding;
    Align mAlign = Align.MiddleCenter;

    public bool Across { get => mAcross; set => Change(ref mAcross, value); }
    public float Spacing { get => mSpacing; set => Change(ref mSpacing, value); }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get => mPadding; set => Change(ref mPadding, value); }
    /// <summary>Children that need more than the room there is are shown smaller, all together.</summary>
    public bool Shrinks { get => mShrinks; set => Change(ref mShrinks, value); }
    public Align Align { get => mAlign; set => Change(ref mAlign, value); }

    /// <summary>The room that the children take, with padding.</summary>
    internal Vector2 Content
    {
        get
        {
            float along = 0, wide = 0;
            var count = 0;
            foreach (var child in Node.mChildren)
            {
                if (!child.Active || child.mRect is not { } rect) continue;
                var size = rect.Whole;
                along += mAcross ? size.X : size.Y;
                wide = MathF.Max(wide, mAcross ? size.Y : size.X);
                count++;
            }
            // Gaps lie only between children: three of 20 with a spacing of 5 take 70, and no
            // children take 0 instead of -5.
            along += mSpacing * Math.Max(0, count - 1);
            return (mAcross ? new Vector2(along, wide) : new(wide, along)) + new Vector2(mPadding.X + mPadding.Z, mPadding.Y + mPadding.W);
        }
    }

    internal override void Arrange()
    {
        if (Node.mRect is not { } own) return;
        var area = own.Local;
        // The lower edge moves up by the bottom padding, W, while the top padding, Y, only takes
        // from the height.
        area = new(area.X + mPadding.X, area.Y + mPadding.W, area.Width - mPadding.X - mPadding.Z, area.Height - mPadding.Y - mPadding.W);
        var room = Content - new Vector2(mPadding.X + mPadding.Z, mPadding.Y + mPadding.W);
        // Only the stacking direction counts: children of 400 in an area of 300 give a scale of
        // 0.75. The scale stays at 1 where there is room to spare, and the inner 1 prevents a
        // division by zero.
        if (mShrinks) Node.LocalScale = new(Math.Min(1, mAcross ? area.Width / MathF.Max(1, room.X) : area.Height / MathF.Max(1, room.Y)));
        float ax = mAlign.Across(), ay = mAlign.Upwards();
        // From here on x is the left edge of the next child and y its upper edge.
        float x = area.X + (area.Width - room.X) * ax, y = area.Y + (area.Height - room.Y) * ay + room.Y;
        foreach (var child in Node.mChildren)
        {
            if (!child.Active || child.mRect is not { } rect) continue;
            var size = rect.Whole;
            // Across the stacking direction each child is aligned by its own size, not by that of
            // the widest.
            if (mAcross) y = area.Y + (area.Height - size.Y) * ay + size.Y;
            else x = area.X + (area.Width - size.X) * ax;
            // Place is where the pivot lies, so the pivot's share of the size is added to the
            // lower left corner: x 0, y 40, a size of 100 by 40 and a pivot of 0.5 give (50, 20).
            rect.Place = new Vector2(x, y - size.Y) + size * rect.Pivot;
            if (mAcross) x += size.X + mSpacing;
            else y -= size.Y + mSpacing;
        }
    }
}
