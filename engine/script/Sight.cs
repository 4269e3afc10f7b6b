using System.Numerics;

namespace Engine;

/// <summary>What somebody before the screen would say about a node.</summary>
static class Sight
{
    /// <summary>All active nodes of a name, or of a path of names that need not follow each other directly.</summary>
    public static List<Node> Find(string name)
    {
        List<Node> found = [];
        foreach (var root in SceneTree.sRoots) Look(root, name.Split('/'), 0, found);
        return found;

        static void Look(Node node, string[] path, int step, List<Node> found)
        {
            if (!node.ActiveInTree || node.mDoomed) return;
            if (node.Name == path[step] && ++step == path.Length)
            {
                found.Add(node);
                step--;
            }
            foreach (var child in node.mChildren) Look(child, path, step, found);
        }
    }

    /// <summary>Whether anything of its tree can be seen.</summary>
    public static bool IsShown(Node node)
    {
        foreach (var canvas in Canvas.Live)
        {
            for (var i = 0; i < canvas.Items.Count; i++)
            {
                var item = canvas.Items[i];
                if (IsWithin(item.Node, node) && IsDrawn(item)) return true;
            }
        }
        return node.mFrame is null && node.GetBelow<MeshView>() is { IsLive: true };
    }

    public static bool IsDrawn(CanvasItem item)
    {
        if (!item.Node || item.Alpha < 0.01f || item.Graphic is { Color.A: < 0.01f } or { Mesh.Count: 0 }) return false;
        if (item.Graphic == null || item.Node.Rect is not { } rect || item.Node.mFrame?.mFrameSource is not Canvas canvas) return true;
        var screen = new Area(-canvas.Size.X / 2, -canvas.Size.Y / 2, canvas.Size.X, canvas.Size.Y);
        var seen = CanvasItems.Bounds(rect.Local, item.Node.ToFrame).Intersect(item.Clip is { } clip ? clip.Intersect(screen) : screen);
        return seen is { Width: > 0, Height: > 0 };
    }

    /// <summary>What is seen at a point of the virtual screen, whether or not touches find it.</summary>
    public static Node? At(Vector2 point)
    {
        for (var c = Canvas.Live.Count - 1; c >= 0; c--)
        {
            var items = Canvas.Live[c].Items;
            for (var i = items.Count - 1; i >= 0; i--)
                if (items[i] is { Graphic: { } graphic } item && IsDrawn(item) && graphic.Hit(point)) return item.Node;
        }
        return null;
    }

    /// <summary>A point where a finger that means this node also reaches it.</summary>
    /// <param name="bare">Nothing may lie over it, not even a guide that leads there.</param>
    public static Vector2? Reach(Node node, bool bare = false)
    {
        if (node.mFrame is null)
        {
            if (Camera.Main is not { } camera) return null;
            var point = camera.ToScreen(node.Position);
            return point.Z > 0 && new Area(0, 0, Host.Screen.X, Host.Screen.Y).Contains(new(point.X, point.Y)) ? new(point.X, point.Y) : null;
        }
        if (node.Rect is not { } rect) return null;
        ReadOnlySpan<Vector2> places = [new(0.5f, 0.5f), new(0.5f, 0.25f), new(0.5f, 0.75f), new(0.25f, 0.5f), new(0.75f, 0.5f)];
        foreach (var place in places)
        {
            var area = rect.Local;
            var point = Canvas.ToScreen(node, new Vector2(area.X, area.Y) + area.Size * place);
            if (HitTest.At(point) is { } hit && (Takes(hit, node) || !bare && hit.Get<IStandIn>() is { } over && Takes(over.Meant(point), node))) return point;
        }
        return null;
    }

    static bool Takes(Node? hit, Node node) => IsWithin(hit, node) || Taker(node) is { } taker && ReferenceEquals(taker, Taker(hit));

    /// <summary>The middle of a node, whether or not it can be seen.</summary>
    public static Vector2 Middle(Node node) =>
        node.Rect is { } rect && node.mFrame is not null ? Canvas.ToScreen(node, rect.Local.Center)
        : Camera.Main is { } camera && camera.ToScreen(node.Position) is var p ? new(p.X, p.Y) : Vector2.Zero;

    static Node? Taker(Node? node)
    {
        for (; node; node = node.Parent)
            foreach (var c in node.mComponents)
                if (c.IsLive && c is IPointerDown or IPointerUp or IDrag) return node;
        return null;
    }

    static bool IsWithin(Node? node, Node above)
    {
        for (; node is not null; node = node.Parent)
            if (ReferenceEquals(node, above)) return true;
        return false;
    }
}
