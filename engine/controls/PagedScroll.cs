/*
 * Keeps a scroll view resting on one page at a time. Buttons, wheel, swipes and code all end in
 * the Page setter, which checks the number, wakes the base class with GoOn and raises the event.
 * The base class then calls Coast frame by frame until the page is centred. Pages are counted
 * afresh from the children, so their numbers shift when one is hidden or removed.
 */
using System.Numerics;

namespace Engine;

/// <summary>Stops at whole pages: the active children of its content. In a longer list, what goes across its pages moves that list.</summary>
public class PagedScroll : ScrollView
{
    const float cGlide = 12, cSwipe = 250;

    int mPage, mPages = -1, mPageAtGrip;
    /// <summary>Has taken over the drag.</summary>
    ScrollView? mAround;

    [Optional] public Button? Next, Previous;

    public PagedScroll() => (Horizontal, Vertical) = (true, false);

    /// <summary>Glides there. A page that does not exist is ignored.</summary>
    public int Page
    {
        get => mPage;
        set
        {
            // While the tree is asleep the number is stored unchecked and without an event.
            if (Node is null || Node.Root.mAsleep)
            {
                mPage = value;
                return;
            }
            if (value < 0 || value >= CountPages()) return;
            // Comes before the comparison, so that setting the same page again still glides back
            // after a drag.
            GoOn();
            var changed = mPage != value;
            mPage = value;
            ShowButtons();
            if (changed) PageChanged.Raise(value);
        }
    }

    public WiredEvent<int> PageChanged { get; set; } = new();

    /// <summary>Shows the present page at once.</summary>
    public void ResetPosition()
    {
        Halt();
        Canvas.RebuildNow();
        if (Distance(mPage) is { } way) Content!.Position += way;
    }

    protected override void WhenStarted()
    {
        // Must come before the base call, which remembers the position: this first jump then isn't
        // reported as a change.
        ResetPosition();
        base.WhenStarted();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (Next && ReferenceEquals(Next, Previous)) Next = Previous = null; // the only button below is neither
        if (Next) Next.Clicked.Add(() => Page++);
        if (Previous) Previous.Clicked.Add(() => Page--);
        ShowButtons();
    }

    int CountPages()
    {
        if (!Content) return 0;
        var count = 0;
        foreach (var child in Content.Node.mChildren)
            if (child.Active && !child.mDoomed) count++;
        return count;
    }

    void ShowButtons()
    {
        mPages = CountPages();
        if (Next) Next.Interactable = mPage < mPages - 1;
        if (Previous) Previous.Interactable = mPage > 0;
    }

    /// <summary>How far the content must move to show a page in the middle.</summary>
    Vector2? Distance(int page)
    {
        if (!Content) return null;
        foreach (var child in Content.Node.mChildren)
        {
            // Only children that count use up the number. For page 1 the first one lowers it to 0
            // and the second is measured.
            if (!child.Active || child.mDoomed || page-- > 0) continue;
            if (child.Rect is not { } rect) return null;
            // Brings the child's centre into the coordinates of the content's parent, in which
            // ViewArea is given.
            var center = Vector2.Transform(rect.Place + rect.Local.Center, Matrix4x4.CreateScale(Content.Node.LocalScale)) + Content.Place;
            return Allowed(ViewArea.Center - center);
        }
        return null;
    }

    int Nearest()
    {
        // Begins with the present page, which stays if none can be measured; of two equally near
        // the lower wins.
        var (best, least) = (mPage, float.MaxValue);
        for (var i = 0; i < CountPages(); i++)
        {
            if (Distance(i) is not { } way || way.Length() >= least) continue;
            (best, least) = (i, way.Length());
        }
        return best;
    }

    ScrollView? Around => Node.Parent is { } holder && holder.GetAbove<ScrollView>() is { } around && around.Vertical != Vertical ? around : null;

    internal override void Roll(float notches)
    {
        if (Around is { } around) around.Roll(notches);
        else Page -= MathF.Sign(notches);
    }

    public override void DragBegin(PointerEvent e)
    {
        var way = e.Position - e.PressPosition;
        // True for a drag across the pages: with horizontal pages a way of (5, 20) goes to the
        // list around, if there is one.
        mAround = MathF.Abs(way.Y) > MathF.Abs(way.X) != Vertical ? Around : null;
        if (mAround) mAround.DragBegin(e);
        else base.DragBegin(e);
        mPageAtGrip = mPage;
    }

    public override void Drag(PointerEvent e)
    {
        if (mAround) mAround.Drag(e);
        else base.Drag(e);
    }

    /// <summary>A swipe turns at least one page; a slow drag ends at the nearest.</summary>
    public override void DragEnd(PointerEvent e)
    {
        if (mAround)
        {
            mAround.DragEnd(e);
            return;
        }
        base.DragEnd(e);
        // Positive means towards later pages: the content moves left or up to show them.
        var speed = Horizontal ? -Velocity.X : Velocity.Y;
        Velocity = Vector2.Zero;
        var page = Nearest();
        // Only if the drag itself hasn't reached another page, so a swipe doesn't add a second
        // one.
        if (page == mPageAtGrip && MathF.Abs(speed) > cSwipe) page += MathF.Sign(speed);
        Page = Math.Clamp(page, 0, Math.Max(0, CountPages() - 1));
    }

    protected override void EachFrame()
    {
        if (CountPages() == mPages) return;
        ShowButtons();
        // If five pages shrink to three, page 4 becomes 2. With none left the setter ignores the
        // 0.
        Page = Math.Clamp(mPage, 0, Math.Max(0, mPages - 1));
    }

    private protected override bool Coast(float passed)
    {
        if (Distance(mPage) is not { } way) return false;
        var near = way.LengthSquared() < 0.25f;
        // At 60 frames a second each frame covers about 18% of the way left; within half a unit it
        // jumps to the end and stops.
        Content!.Position += near ? way : way * (1 - MathF.Exp(-cGlide * passed));
        return !near;
    }
}
