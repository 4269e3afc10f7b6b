namespace TeeSurge;

/// <summary>A label that follows a point of the course on the screen.</summary>
public abstract class StageLabel : Component
{
    // Where labels can be read: between the panels, in units from the middle.
    const float cLeft = -516, cRight = 516, cLow = -740, cHigh = 620;
    const float cGap = 14;

    public Rect root = null!;
    /// <summary>The area in which it moves.</summary>
    public Rect baseRect = null!;
    /// <summary>What of it stays on the screen when the point leaves it.</summary>
    [Optional] public Rect? box;

    /// <summary>Above the box, if something stands there.</summary>
    protected virtual float Above => 0;

    public void SetMarkerPos(Vector3 pPosition)
    {
        if (!root || !baseRect || Camera.Main is not { } camera) return;
        var point = camera.ToScreen(pPosition);
        if (point.Z <= 0 || Canvas.ToLocal(baseRect.Node, new(point.X, point.Y)) is not { } place) return;
        Put(place);
    }

    void Put(Vector2 pPlace)
    {
        if (box)
        {
            var (low, high) = Bounds;
            pPlace = new(Math.Clamp(pPlace.X, cLeft - low.X, cRight - high.X), Math.Clamp(pPlace.Y, cLow - low.Y, cHigh - high.Y));
        }
        root.Node.LocalPosition = new(pPlace, 0);
    }

    /// <summary>The box as seen from the point.</summary>
    (Vector2 Low, Vector2 High) Bounds
    {
        get
        {
            var area = box!.Local;
            var low = new Vector2(box.Node.LocalPosition.X + area.X, box.Node.LocalPosition.Y + area.Y);
            return (low, low + area.Size + new Vector2(0, Above));
        }
    }

    /// <summary>At the screen's edge two labels of one point would lie over each other: this one goes above the other, or below it at the upper edge.</summary>
    public void StayClearOf(StageLabel pOther)
    {
        if (!box || !pOther.box) return;
        Vector3 own = root.Node.LocalPosition, other = pOther.root.Node.LocalPosition;
        var ((low, high), (otherLow, otherHigh)) = (Bounds, pOther.Bounds);
        if (own.X + low.X >= other.X + otherHigh.X || own.X + high.X <= other.X + otherLow.X) return;
        var above = other.Y + otherHigh.Y + cGap - low.Y;
        Put(new(own.X, above + high.Y <= cHigh ? above : other.Y + otherLow.Y - cGap - high.Y));
    }
}
