/*
 * Reads a short text such as "top-left 100x40 10,-5" into anchors, pivot, position and size, and
 * writes them to a Rect. Parse chooses by the first word between a filled parent, a strip along
 * one edge and a fixed size at a named point. Text that fits none of them gives null.
 */
using System.Numerics;

namespace Engine;

/// <summary>The short form of a place on a canvas: "ANCHOR SIZE OFFSET".</summary>
readonly record struct RectForm(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Position, Vector2 Size)
{
    public static readonly RectForm Fill = new(Vector2.Zero, Vector2.One, new(0.5f), Vector2.Zero, Vector2.Zero);

    public static RectForm? Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is 0 or > 3) return null;
        var anchor = words[0];
        if (anchor == "fill") return words.Length == 1 ? Fill : words.Length == 2 && Values.Numbers(words[1], 4) is { } m ? Margins(m[0], m[1], m[2], m[3]) : null;
        var pair = words.Length < 3 ? [0, 0] : Values.Numbers(words[2], 2);
        if (words.Length < 2 || pair == null) return null;
        if (anchor.EndsWith("-edge")) return Values.Number(words[1], out var depth) ? Edge(anchor[..^5], depth, pair[0], pair[1]) : null;
        // The x becomes a comma, so "100x40" and "100,40" read the same.
        if (Point(anchor) is not { } point || Values.Numbers(words[1].Replace('x', ','), 2) is not { } size) return null;
        return new(point, point, point, new(pair[0], pair[1]), new(size[0], size[1]));
    }

    /// <summary>
    /// With the anchors spread over the parent, the size is what is added to the parent's: margins
    /// 10,20,30,40 give position (-10, 10) and size (-40, -60).
    /// </summary>
    static RectForm Margins(float left, float top, float right, float bottom) =>
        Fill with { Position = new((left - right) / 2, (bottom - top) / 2), Size = new(-left - right, -top - bottom) };

    /// <summary>As long as the parent's edge less two margins, counted from the left or from the top.</summary>
    static RectForm? Edge(string edge, float depth, float first, float last)
    {
        // Point knows the corners and the center too, but only the four sides can carry a strip.
        if (Point(edge) is not { } at || edge.Contains('-') || edge == "center") return null;
        var flat = edge is "top" or "bottom";
        // "top-edge 50 10,30" gives position (-10, 0) and size (-40, 50). An upright strip
        // subtracts the other way round, since y grows upwards while its first margin counts from
        // the top.
        return flat
            ? new(new(0, at.Y), new(1, at.Y), at, new((first - last) / 2, 0), new(-first - last, depth))
            : new(new(at.X, 0), new(at.X, 1), at, new(0, (last - first) / 2), new(depth, -first - last));
    }

    static Vector2? Point(string name) => name switch
    {
        "center" => new(0.5f, 0.5f),
        "top" => new(0.5f, 1),
        "bottom" => new(0.5f, 0),
        "left" => new(0, 0.5f),
        "right" => new(1, 0.5f),
        "top-left" => new(0, 1),
        "top-right" => new(1, 1),
        "bottom-left" => new(0, 0),
        "bottom-right" => new(1, 0),
        _ => null,
    };

    public void Apply(Rect rect)
    {
        rect.AnchorMin = AnchorMin;
        rect.AnchorMax = AnchorMax;
        rect.Pivot = Pivot;
        rect.Position = Position;
        rect.Size = Size;
    }
}
