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

    static Canvas() => Loop.Resetting += () => BeforeDraw = null;

    protected override void Release()
    {
        mPainter.Free();
        mItems.Clear();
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
        foreach (var listener in Delegate.EnumerateInvocationList(BeforeDraw)) Loop.Guard(listener);
        Arranger.Run();
        Sort();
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

    /// <summary>By order, then as they lie in the tree. Nearly always they are sorted already.</summary>
    static void Sort()
    {
        for (var i = 1; i < sLive.Count; i++)
        {
            var canvas = sLive[i];
            var to = i;
            for (; to > 0 && (sLive[to - 1].Order > canvas.Order || sLive[to - 1].Order == canvas.Order && IsBefore(canvas.Node, sLive[to - 1].Node)); to--) sLive[to] = sLive[to - 1];
            sLive[to] = canvas;
        }
    }

    static bool IsBefore(Node a, Node b)
    {
        int depthA = Depth(a), depthB = Depth(b);
        var shallower = depthA < depthB;
        for (; depthA > depthB; depthA--) a = a.Parent!;
        for (; depthB > depthA; depthB--) b = b.Parent!;
        if (ReferenceEquals(a, b)) return shallower;
        while (!ReferenceEquals(a.Parent, b.Parent)) (a, b) = (a.Parent!, b.Parent!);
        return a.Place < b.Place;
    }

    static int Depth(Node node)
    {
        var depth = 0;
        for (var up = node.Parent; up is not null; up = up.Parent) depth++;
        return depth;
    }

    /// <summary>The graphics that are shown, in drawing order.</summary>
    internal CanvasItems Items => mItems;

    /// <summary>Draws the canvases of a camera, or those without any, to the present target.</summary>
    internal static void DrawAll(IGraphics graphics, in GpuTarget frame, Camera? camera)
    {
        foreach (var canvas in sLive)
            if (canvas.Node.mFrameSource != null && ReferenceEquals(canvas.UsedCamera, camera)) canvas.mPainter.Draw(graphics, frame, canvas);
    }
}
