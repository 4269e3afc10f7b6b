namespace Engine;

public sealed partial class Canvas
{
    static readonly List<Canvas> sLive = [];
    readonly CanvasItems mItems = new();
    readonly CanvasPainter mPainter = new();
    bool mChanged = true;

    /// <summary>Raised once a frame, after layouts are arranged and before changed graphics are rebuilt.</summary>
    public static event Action? BeforeDraw;

    /// <summary>Lets the canvas above look for changes before the next picture.</summary>
    internal static void MarkChanged(Node node)
    {
        if (node?.mFrame?.mFrameSource is Canvas canvas) canvas.mChanged = true;
        Arranger.sNeeded = true;
    }

    void IFrameSource.Moved(Node node) => MarkChanged(Node);
    void IFrameSource.TreeChanged(Node node) => MarkChanged(Node);

    internal override void LiveChanged()
    {
        MarkChanged(Node);
        if (IsLive) sLive.Add(this);
        else sLive.Remove(this);
    }

    /// <summary>Arranges layouts at once.</summary>
    public static void RebuildNow() => Arranger.Run();

    internal static void Prepare()
    {
        Arranger.Run();
        if (BeforeDraw is { } listeners) Loop.Guard(listeners);
        Arranger.Run();
        sLive.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var canvas in sLive)
        {
            if (!canvas.mChanged || canvas.Node.mFrameSource == null) continue;
            canvas.mChanged = false;
            canvas.mItems.Collect(canvas.Node);
            canvas.mPainter.Changed = true;
        }
    }

    /// <summary>All that are switched on, lowest first.</summary>
    internal static IReadOnlyList<Canvas> Live => sLive;

    /// <summary>The graphics that are shown, in drawing order.</summary>
    internal CanvasItems Items => mItems;

    /// <summary>Draws the canvases of a camera, or those without any, to the present target.</summary>
    internal static void DrawAll(IGraphics graphics, in GpuTarget frame, Camera? camera)
    {
        foreach (var canvas in sLive)
            if (canvas.Node.mFrameSource != null && ReferenceEquals(canvas.UsedCamera, camera)) canvas.mPainter.Draw(graphics, frame, canvas);
    }
}
