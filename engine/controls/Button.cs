namespace Engine;

/// <summary>Raises an event when it is pressed and released. An animator beside it may know "IsPress".</summary>
public class Button : Control, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    bool mInside;

    public WiredEvent Clicked { get; set; } = new();

    public void PointerEnter(PointerEvent e) => mInside = true;
    public void PointerExit(PointerEvent e) => mInside = false;

    public void PointerDown(PointerEvent e)
    {
        if (Usable) Show(true);
    }

    public void PointerUp(PointerEvent e)
    {
        Show(false);
        if (mInside && !e.Dragging && Usable) Clicked.Raise();
    }

    void Show(bool pressed)
    {
        if (Node.Get<Animator>() is { } animator) animator.Set("IsPress", pressed);
    }

    protected override void WhenDisabled() => mInside = false;
}
