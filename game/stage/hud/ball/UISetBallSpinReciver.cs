/*
 * Decides at the touch whether it counts, and passes the finger's place, measured from the pad's
 * middle, on to UISetBallSpin until it is lifted.
 */
namespace TeeSurge;

/// <summary>Takes the finger on the spin pad.</summary>
public sealed class UISetBallSpinReciver : Component, IPointerDown, IPointerUp, IDragBegin, IDrag, IDragEnd
{
    const float cRadius = 260;

    public Rect inputArea = null!;
    [Optional] public UISetBallSpin? uISetBallSpin;
    bool isDragArea;

    public void PointerDown(PointerEvent e)
    {
        // Only the first touch has to lie within the circle; a drag that began there may leave it.
        isDragArea = Place(e) is { } place && place.Length() <= cRadius;
        Follow(e);
    }

    public void Drag(PointerEvent e) => Follow(e);
    public void DragBegin(PointerEvent e) { }
    public void DragEnd(PointerEvent e) => isDragArea = false;

    public void PointerUp(PointerEvent e)
    {
        // A tap ends here, a drag in DragEnd.
        if (!e.Dragging) isDragArea = false;
    }

    void Follow(PointerEvent e)
    {
        if (isDragArea && uISetBallSpin && Place(e) is { } place) uISetBallSpin.Touch(place);
    }

    /// <summary>Seen from the pad's middle, wherever its pivot lies.</summary>
    Vector2? Place(PointerEvent e) => Canvas.ToLocal(inputArea.Node, e.Position) - inputArea.Local.Center;
}
