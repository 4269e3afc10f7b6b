using System.Numerics;

namespace Engine;

/// <summary>A graphic at its place in the drawing order, with what the nodes above say about it.</summary>
sealed class CanvasItem
{
    public Node Node = null!;
    public Graphic? Graphic;
    public ICanvasDrawn? Drawn;
    public float Alpha, Light;
    /// <summary>In canvas units; null without a <see cref="ClipArea"/> above.</summary>
    public Area? Clip;
    /// <summary>The item whose picture hides parts of this one.</summary>
    public CanvasItem? Mask;
    public bool IsMask;

    // What the vertex buffer holds of it.
    public Matrix4x4 Pose;
    public float WrittenAlpha, WrittenLight;
    public int Version, Chunk = -1, VertexAt, VertexCount, IndexAt, IndexCount;
    public Texture? Texture, Glyphs;
    public Material? Material;
    public bool Rewritten;
}

/// <summary>What a canvas shows, in drawing order.</summary>
sealed class CanvasItems
{
    readonly List<CanvasItem> mItems = [];
    Area mScreen;

    public int Count { get; private set; }
    public CanvasItem this[int i] => mItems[i];

    /// <summary>Whether other items than at the last time came up, or in another order.</summary>
    public bool Regrouped { get; set; } = true;

    readonly record struct Above(float Alpha, float Light, Area? Clip, CanvasItem? Mask);

    public void Collect(Node root)
    {
        var before = Count;
        Count = 0;
        mScreen = root.mRect!.Local;
        Visit(root, new(1, 1, null, null));
        if (Count != before) Regrouped = true;
        for (var i = Count; i < mItems.Count && mItems[i].Node is not null; i++) mItems[i] = new(); // lets go of what is no longer shown
    }

    public void Clear()
    {
        Count = 0;
        mItems.Clear();
    }

    void Visit(Node node, Above above)
    {
        if (!node.ActiveInTree || node.mDoomed || node.LocalScale is { X: 0 } or { Y: 0 }) return;
        Area? clip = null;
        var masks = false;
        foreach (var c in node.mComponents)
        {
            switch (c)
            {
                case Canvas { IsLive: false }: return;
                case PanelGroup { IsLive: true } group:
                    above = above with { Alpha = above.Alpha * Math.Clamp(group.Alpha, 0, 1), Light = above.Light * Math.Clamp(group.Light, 0, 1) };
                    if (above.Alpha < 0.002f) return;
                    break;
                case ClipArea { IsLive: true } when node.mRect is { } rect: clip = Bounds(rect.Local, node.ToFrame); break;
                case Mask { IsLive: true }: masks = true; break;
            }
        }
        CanvasItem? mask = null;
        foreach (var c in node.mComponents)
        {
            if (!c.IsLive) continue;
            if (c is Graphic graphic)
            {
                graphic.Rebuild();
                if (!masks && !graphic.Material && IsOutside(graphic, above.Clip)) continue;
                var item = Take(node, graphic, null, above, masks);
                if (masks) mask = item;
            }
            if (c is ICanvasDrawn drawn) Take(node, null, drawn, above, false);
        }
        if (mask != null) above = above with { Mask = mask };
        if (clip is { } own) above = above with { Clip = above.Clip is { } outer ? outer.Intersect(own) : own };
        if (above.Clip is { Width: 0 } or { Height: 0 }) return;
        foreach (var child in node.mChildren) Visit(child, above);
    }

    /// <summary>Rows of a list that have been scrolled away, and pages beside the screen. A material may move the vertices.</summary>
    bool IsOutside(Graphic graphic, Area? clip)
    {
        var (own, shown) = (Bounds(graphic.Extent, graphic.Node.ToFrame), clip ?? mScreen);
        return own.X > shown.Right || own.Right < shown.X || own.Y > shown.Top || own.Top < shown.Y;
    }

    CanvasItem Take(Node node, Graphic? graphic, ICanvasDrawn? drawn, in Above above, bool isMask)
    {
        if (Count == mItems.Count) mItems.Add(new());
        var item = mItems[Count++];
        if (!ReferenceEquals(item.Graphic, graphic) || !ReferenceEquals(item.Drawn, drawn) || item.Clip != above.Clip || item.Mask != above.Mask || item.IsMask != isMask)
        {
            Regrouped = true;
            (item.Graphic, item.Drawn, item.Clip, item.Mask, item.IsMask, item.Version) = (graphic, drawn, above.Clip, above.Mask, isMask, -1);
        }
        item.Node = node;
        (item.Alpha, item.Light) = (above.Alpha, above.Light);
        return item;
    }

    public static Area Bounds(in Area area, in Matrix4x4 pose)
    {
        Vector2 a = Vector2.Transform(new(area.X, area.Y), pose), b = Vector2.Transform(new(area.Right, area.Y), pose);
        Vector2 c = Vector2.Transform(new(area.X, area.Top), pose), d = Vector2.Transform(new(area.Right, area.Top), pose);
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
