/*
 * Flips a boolean when a press is released with the pointer inside and no drag under way; changes
 * go through On, which updates the mark before it raises Changed.
 */
namespace Engine;

/// <summary>A switch; its mark is shown while it is on.</summary>
public class Toggle : Control, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    bool mOn, mInside;

    [Optional] public Node? Mark;

    public bool On
    {
        get => mOn;
        set
        {
            if (mOn == value) return;
            mOn = value;
            Show();
            if (!IsSilent) Changed.Raise(value);
        }
    }

    public WiredEvent<bool> Changed { get; set; } = new();

    protected override void WhenCreated() => Show();

    void Show()
    {
        if (Mark) Mark.Active = mOn;
    }

    public void PointerDown(PointerEvent e) { }
    public void PointerEnter(PointerEvent e) => mInside = true;
    public void PointerExit(PointerEvent e) => mInside = false;

    public void PointerUp(PointerEvent e)
    {
        if (mInside && !e.Dragging && Usable) On = !On;
    }

    /// <summary>
    /// Forgets the pointer, so after enabling again a release counts only once the pointer has
    /// entered anew.
    /// </summary>
    protected override void WhenDisabled() => mInside = false;
}
