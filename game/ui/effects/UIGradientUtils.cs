using System.Runtime.InteropServices;

namespace TeeSurge;

/// <summary>What the interface's mesh effects share: the direction of gradients, copies behind a graphic, bent and leaning corners.</summary>
public static class UIGradientUtils
{
    const float cFarthest = 600;
    static readonly List<CanvasVertex> sVertices = [];

    /// <summary>The corners that a local gradient counts, which begin at the upper left.</summary>
    public static readonly Vector2[] VerticePositions = [new(0, 1), new(1, 1), new(1, 0), new(0, 0)];

    /// <summary>How far a point of the unit square lies along a gradient, 0 to 1. At 0 degrees that is upwards, at 90 to the right.</summary>
    public static float Along(Vector2 point, float degrees)
    {
        var (right, up) = MathF.SinCos(degrees * MathF.PI / 180);
        return Share(0.5f + right * (point.X - 0.5f) + up * (point.Y - 0.5f));
    }

    /// <summary>A position as shares of a rectangle, from its lower left corner.</summary>
    public static Vector2 PlaceIn(in Area area, Vector3 position) => new((position.X - area.X) / area.Width, (position.Y - area.Y) / area.Height);

    public static Vector2 CalcDist(Vector2 distance) => Vector2.Clamp(distance, new(-cFarthest), new(cFarthest));

    /// <summary>Gives every quad the whole gradient in place of its colour.</summary>
    public static void ColorQuads(CanvasMesh mesh, Color from, Color to, float degrees)
    {
        for (var i = 0; i < mesh.Count; i++)
            mesh[i] = mesh[i] with { Color = Color.Lerp(from, to, Along(VerticePositions[i % 4], degrees)) };
    }

    /// <summary>Lays shifted copies of one colour each behind the graphic, the first one lowest. The graphic's own alpha doesn't count for them.</summary>
    public static void LayCopies(CanvasMesh mesh, ReadOnlySpan<(Vector2 Shift, Color Color)> copies)
    {
        sVertices.Clear();
        mesh.ReadTriangles(sVertices);
        var whole = sVertices.Count;
        CollectionsMarshal.SetCount(sVertices, whole * (copies.Length + 1));
        var all = CollectionsMarshal.AsSpan(sVertices);
        for (var i = copies.Length; i > 0; i--) all[..whole].CopyTo(all[(whole * i)..]);
        for (var i = 0; i < copies.Length; i++)
        {
            ByteColor color = copies[i].Color;
            var shift = new Vector3(copies[i].Shift, 0);
            foreach (ref var v in all.Slice(whole * i, whole))
            {
                v.Position += shift;
                v.Color = color;
            }
        }
        mesh.WriteTriangles(sVertices);
    }

    /// <summary>Widens and heightens one quadrant towards its far edges.</summary>
    public static Vector3 Bend(Vector3 position, in Area area, ADVImage.AlignType corner, float ratioX, float ratioY)
    {
        var (x, y) = (position.X, position.Y);
        var isUpper = corner is ADVImage.AlignType.RightUp or ADVImage.AlignType.LeftUp;
        var isRight = corner is ADVImage.AlignType.RightUp or ADVImage.AlignType.RightDown;
        if (isUpper ? y < 0 : y > 0) return position;
        x *= 1 + (ratioX - 1) * Share(MathF.Abs(y) / area.Height);
        if (isRight ? x >= 0 : x <= 0) y *= 1 + (ratioY - 1) * Share(MathF.Abs(x) / area.Width);
        return new(x, y, position.Z);
    }

    public static Vector3 Skew(Vector3 position, in Area area, float degreesX, float degreesY)
    {
        var place = PlaceIn(area, position);
        return new(position.X + area.Height * Slope(degreesX) * Share(place.Y), position.Y + area.Width * Slope(degreesY) * Share(place.X), position.Z);
        static float Slope(float degrees) => MathF.Tan(degrees * MathF.PI / 180);
    }

    public static float Share(float value) => Math.Clamp(value, 0, 1);
}
