using System.Numerics;

namespace Engine;

/// <summary>The place and size of a canvas node, relative to its parent's rectangle.</summary>
public sealed class Rect : Component
{
    Vector2 mAnchorMin, mAnchorMax = Vector2.One, mPivot = new(0.5f), mPosition, mSize;
    Vector2 mWhole;
    bool mFresh;

    public Vector2 AnchorMin { get => mAnchorMin; set => Change(ref mAnchorMin, value); }
    public Vector2 AnchorMax { get => mAnchorMax; set => Change(ref mAnchorMax, value); }
    public Vector2 Pivot { get => mPivot; set => Change(ref mPivot, value); }

    /// <summary>Where the pivot lies, seen from the same point between the anchors.</summary>
    public Vector2 Position { get => mPosition; set => Change(ref mPosition, value, false); }

    /// <summary>How much larger than the area between the anchors.</summary>
    public Vector2 Size { get => mSize; set => Change(ref mSize, value); }

    /// <summary>The distance of the lower left corner from the lower anchor.</summary>
    [State]
    public Vector2 LowerOffset
    {
        get => mPosition - mSize * mPivot;
        set
        {
            var upper = UpperOffset;
            Size = upper - value;
            Position = value + mSize * mPivot;
        }
    }

    [State]
    public Vector2 UpperOffset
    {
        get => mPosition + mSize * (Vector2.One - mPivot);
        set
        {
            var lower = LowerOffset;
            Size = value - lower;
            Position = lower + mSize * mPivot;
        }
    }

    /// <summary>Width and height as they turn out.</summary>
    public Vector2 Whole
    {
        get
        {
            if (mFresh) return mWhole;
            mWhole = mSize + (mAnchorMax - mAnchorMin) * ParentArea.Size;
            mFresh = true;
            return mWhole;
        }
    }

    /// <summary>The rectangle seen from the node, whose origin is the pivot.</summary>
    public Area Local => new(-mPivot.X * Whole.X, -mPivot.Y * Whole.Y, Whole.X, Whole.Y);

    Area ParentArea => Node.Parent is { mRect: { } above } ? above.Local : default;

    /// <summary>The node's local position, which follows from the anchors.</summary>
    internal Vector2 Place
    {
        get => mPosition + Reference;
        set => Position = value - Reference;
    }

    Vector2 Reference
    {
        get
        {
            var area = ParentArea;
            return new Vector2(area.X, area.Y) + area.Size * (mAnchorMin + (mAnchorMax - mAnchorMin) * mPivot);
        }
    }

    void Change(ref Vector2 field, Vector2 value, bool resizes = true)
    {
        if (field == value) return;
        if (!float.IsFinite(value.X) || !float.IsFinite(value.Y))
        {
            Log.Error($"{this}: refused a place that is not finite");
            return;
        }
        field = value;
        if (resizes) MarkResized();
        else Node.MarkMoved();
    }

    /// <summary>Sizes and places below may follow from this one.</summary>
    internal void MarkResized()
    {
        Node.MarkMoved();
        Spread(this);

        static void Spread(Rect rect)
        {
            rect.mFresh = false;
            foreach (var c in rect.Node.mComponents)
                if (c is Graphic graphic) graphic.MarkChanged();
            foreach (var child in rect.Node.mChildren)
                if (child.mRect is { } below && below.mAnchorMin != below.mAnchorMax) Spread(below);
        }
    }

    protected override void WhenParentChanged() => MarkResized();
}
