namespace TeeSurge;

/// <summary>A label with a box, which stays on the screen when its point leaves it.</summary>
public abstract class StageTag : StageLabel
{
    // Where it can be read: between the panels, in units from the middle.
    const float cLeft = -516, cRight = 516, cLow = -740, cHigh = 620;
    const float cGap = 14;

    public Rect box = null!;

    Vector2 mCorner = new(cLeft, cHigh);
    float mCeiling = cHigh;

    /// <summary>Above the box, if something stands there.</summary>
    protected virtual float Above => 0;

    /// <summary>Other panels take a part of the room.</summary>
    /// <param name="pCorner">Lower right end of what hangs in the upper left corner.</param>
    /// <param name="pCeiling">Lower edge of what lies across the screen.</param>
    public void LeaveRoom(Vector2? pCorner, float? pCeiling) =>
        (mCorner, mCeiling) = (pCorner is { } corner ? corner - new Vector2(0, cGap) : new(cLeft, cHigh), pCeiling - cGap ?? cHigh);

    protected override void Put(Vector2 pPlace)
    {
        var (low, high) = Bounds;
        Vector2 place = new(Math.Clamp(pPlace.X, cLeft - low.X, cRight - high.X), Math.Clamp(pPlace.Y, cLow - low.Y, mCeiling - high.Y));
        var (aside, down) = (mCorner.X - low.X - place.X, place.Y + high.Y - mCorner.Y);
        if (aside > 0 && down > 0) place += aside < down ? new(aside, 0) : new Vector2(0, -down);
        base.Put(place);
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

    /// <summary>At the screen's edge two labels of one point would lie over each other: this one goes above the other, or below it where there is no room.</summary>
    public void StayClearOf(StageTag pOther)
    {
        var ((low, high), (otherLow, otherHigh)) = (Bounds, pOther.Bounds);
        Vector3 own = root.Node.LocalPosition, other = pOther.root.Node.LocalPosition;
        if (Covers()) Put(new(own.X, other.Y + otherHigh.Y + cGap - low.Y));
        if (Covers()) Put(new(own.X, other.Y + otherLow.Y - cGap - high.Y));

        bool Covers()
        {
            var at = root.Node.LocalPosition - other;
            return at.X + low.X < otherHigh.X && at.X + high.X > otherLow.X && at.Y + low.Y < otherHigh.Y && at.Y + high.Y > otherLow.Y;
        }
    }
}
