namespace Engine;

/// <summary>
/// Something in space that is drawn: by all cameras that see its layer or, below a canvas, by that canvas alone, at its place in the tree.
/// </summary>
public abstract class Shape : Component
{
    internal static readonly List<Shape> sLive = [];
    int mPlace;

    internal sealed override void LiveChanged()
    {
        if (IsLive)
        {
            mPlace = sLive.Count;
            sLive.Add(this);
            return;
        }
        var last = sLive[^1];
        sLive[mPlace] = last;
        last.mPlace = mPlace;
        sLive.RemoveAt(sLive.Count - 1);
    }

    /// <summary>Names what there is to draw for one view; called for each view of each frame.</summary>
    internal abstract void Queue(DrawQueue queue);
}
