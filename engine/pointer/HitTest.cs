using System.Numerics;

namespace Engine;

/// <summary>Looks through the canvases from the top down, against the order in which they are drawn.</summary>
static class HitTest
{
    /// <summary>The node of the top-most graphic that touches find at a point of the virtual screen.</summary>
    public static Node? At(Vector2 point)
    {
        var canvases = Canvas.Live;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].Node.mFrameSource != null && Look(canvases[i].Node, point) is { } hit) return hit;
        return null;
    }

    static Node? Look(Node node, Vector2 point)
    {
        if (!node.ActiveInTree || node.mDoomed || node.LocalScale is { X: 0 } or { Y: 0 }) return null;
        var open = true;
        foreach (var c in node.mComponents)
        {
            switch (c)
            {
                case Canvas { IsLive: false } or PanelGroup { IsLive: true, BlocksInput: false }: return null;
                case ClipArea { IsLive: true } or Mask { IsLive: true }: open &= Inside(node, point); break;
            }
        }
        for (var i = node.mChildren.Count - 1; i >= 0 && open; i--)
            if (Look(node.mChildren[i], point) is { } hit) return hit;
        for (var i = node.mComponents.Count - 1; i >= 0; i--)
            if (node.mComponents[i] is Graphic { IsLive: true, HitTarget: true } graphic && graphic.Hit(point)) return node;
        return null;
    }

    static bool Inside(Node node, Vector2 point) => node.Rect is { } rect && Canvas.ToLocal(node, point) is { } p && rect.Local.Contains(p);
}
