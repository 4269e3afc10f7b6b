namespace TeeSurge;

/// <summary>A label with a box, which stays on the screen when its point leaves it.</summary>
public abstract class StageTag : StageLabel
{
    // Where it can be read: between the panels, in units from the middle.
    const float cLeft = -516, cRight = 516, cLow = -740, cHigh = 620;
    const float cGap = 14;

    public Rect box = null!;

    /// <summary>Above the box, if something stands there.</summary>
    protected virtual float Above => 0;

    protected override void Put(Vector2 pPlace)
    {
        var (low, high) = Bounds;
        base.Put(new(Math.Clamp(pPlace.X, cLeft - low.X, cRight - high.X), Math.Clamp(pPlace.Y, cLow - low.Y, cHigh - high.Y)));
    }

    /// <summary>The box as seen from the point.</summary>
    (Vector2 Low, Vector2 High) Bounds
    {
        get
        {
            var area = box.Local;
            var low = new Vector2(box.Node.LocalPosition.X + area.X, box.Node.LocalPosition.Y + area.Y);
            return (low, low + area.Size + new Vector2(0, Above));
        }
    }

    /// <summary>At the screen's edge two labels of one point would lie over each other: this one goes above the other, or below it at the upper edge.</summary>
    public void StayClearOf(StageTag pOther)
    {
        Vector3 own = root.Node.LocalPosition, other = pOther.root.Node.LocalPosition;
        var ((low, high), (otherLow, otherHigh)) = (Bounds, pOther.Bounds);
        if (own.X + low.X >= other.X + otherHigh.X || own.X + high.X <= other.X + otherLow.X) return;
        var above = other.Y + otherHigh.Y + cGap - low.Y;
        Put(new(own.X, above + high.Y <= cHigh ? above : other.Y + otherLow.Y - cGap - high.Y));
    }
}
