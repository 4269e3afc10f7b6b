namespace TeeSurge;

/// <summary>
/// Draws a canvas by its own order. One that lies in another is drawn with that, so this takes it out; it still comes and goes with this node.
/// </summary>
public sealed class UISort : Component
{
    public Canvas canvas = null!;

    protected override void WhenEnabled()
    {
        Free();
        if (canvas) canvas.Node.Active = true;
    }

    protected override void EachFrame() => Free();

    protected override void WhenDisabled()
    {
        if (canvas && canvas.Node != Node) canvas.Node.Active = false;
    }

    protected override void WhenDestroyed()
    {
        if (canvas && canvas.Node != Node) Destroy(canvas.Node);
    }

    void Free()
    {
        if (canvas && canvas.Root != canvas) canvas.Node.SetParent(null);
    }
}
