/*
 * Shows one page of vPages at a time as a clone below its own node. Keys and taps both end in
 * Show, which wraps the number and destroys the previous clone first.
 */
namespace TeeSurge;

/// <summary>Pages through sample screens: arrow keys, or a tap on the left or right half.</summary>
public class Gallery : Component, IPointerUp
{
    public List<string> vPages = [];
    Node? mShown;
    int mPage;

    protected override void WhenStarted() => Show(0);

    protected override void EachFrame()
    {
        if (Input.Down(Key.Right)) Show(mPage + 1);
        if (Input.Down(Key.Left)) Show(mPage - 1);
    }

    public void PointerUp(PointerEvent e)
    {
        if (!e.Dragging) Show(mPage + (e.Position.X < Host.Screen.X / 2 ? -1 : 1));
    }

    void Show(int page)
    {
        if (vPages.Count == 0) return;
        // Adding the count lets a step back wrap: of 5 pages, -1 becomes 4 and 5 becomes 0.
        mPage = (page + vPages.Count) % vPages.Count;
        Destroy(mShown);
        if (Layouts.Template(vPages[mPage]) is { } template) mShown = Clone(template, Node);
    }
}
