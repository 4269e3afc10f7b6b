namespace TeeSurge;

/// <summary>A button in a list: a press that turns into a drag scrolls the list and doesn't click.</summary>
public sealed class ScrollRectButton : UIButton, IDragBegin, IDrag, IDragEnd
{
    ScrollView? ScrollRectParent;
    bool mIsDrag;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ScrollRectParent = Node.GetAbove<ScrollView>();
    }

    public void DragBegin(PointerEvent e)
    {
        mIsDrag = true;
        if (ScrollRectParent) ScrollRectParent.DragBegin(e);
    }

    public void Drag(PointerEvent e)
    {
        if (ScrollRectParent) ScrollRectParent.Drag(e);
    }

    public void DragEnd(PointerEvent e)
    {
        mIsDrag = false;
        if (ScrollRectParent) ScrollRectParent.DragEnd(e);
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        if (buttonAnim) buttonAnim.Set("IsPress", false);
        if (EndPress() && vIsEnable && !mIsDrag && !e.Dragging) onClickEvent.Raise();
    }
}
