/*
 * Gathers vertices and indices of any number of props in two growing lists, which Finish copies
 * into one mesh with a single part. Each shape notes Count before it adds its corners and builds
 * its triangles from that number, so corners of one shape must be added without others in between.
 * The vertex colour carries light, hue, ramp row and sway in place of a colour. PropMesher decides
 * which shapes make up a prop.
 */
using System.Numerics;
using static TeeSurge.CourseMath;

namespace TeeSurge;

/// <summary>Collects the triangles of many props. Light is baked into each corner, from 0 to 1 along the material's ramp.</summary>
sealed class PropBuilder(Vector3 toSun)
{
    public const int Rows = 16;

    readonly List<MeshVertex> mVertices = [];
    readonly List<int> mTriangles = [];

    public int Count => mVertices.Count;
    public Vector3 ToSun => toSun;

    public MeshData Finish() => new([.. mVertices], [.. mTriangles]);

    /// <summary>
    /// The middle of the row, so that filtering does not mix in the next ramp: Broad is 0.5 / 16,
    /// Signal 12.5 / 16.
    /// </summary>
    static float Row(PropMaterial material) => ((int)material + 0.5f) / Rows;

    /// <summary>Keeps clear of the neighbouring tiles, whose pixels run in with the distance.</summary>
    static (Vector2 Low, Vector2 High) Uv(LeafTile tile)
    {
        // Four tiles across and two down: Bark, number 3, begins at (0.75, 0), and Blossoms,
        // number 4, at (0, 0.5).
        var corner = new Vector2((int)tile % 4 * 0.25f, (int)tile / 4 * 0.5f);
        return (corner + new Vector2(0.006f, 0.01f), corner + new Vector2(0.244f, 0.49f));
    }

    public void Corner(Vector3 place, Vector2 uv, float light, float hue, PropMaterial material, float sway) =>
        mVertices.Add(new(place, default, uv, new(light, hue, Row(material), sway)));

    public void Triangle(int a, int b, int c) => mTriangles.AddRange([a, b, c]);

    /// <summary>
    /// Corners go around the edge; the triangles share the diagonal from a to c.
    /// </summary>
    public void Quad(int a, int b, int c, int d) => mTriangles.AddRange([a, b, c, a, c, d]);

    /// <summary>A leaf card that always faces the camera: cards fixed in space show as slivers and crumpled paper.</summary>
    public void Leaf(Vector3 middle, float size, float turn, LeafTile tile, float light, float hue, PropMaterial material, float sway)
    {
        var (low, high) = Uv(tile);
        // The size is half a side, so a card is twice as wide.
        float cos = MathF.Cos(turn) * size, sin = MathF.Sin(turn) * size;
        int first = Count;
        Add(-1, -1, low);
        Add(1, -1, new(high.X, low.Y));
        Add(1, 1, high);
        Add(-1, 1, new(low.X, high.Y));
        Quad(first, first + 1, first + 2, first + 3);

        // All four corners lie at the middle, and the normal holds the turned offset of each.
        // Whatever draws this has to spread them, or the card has no area.
        void Add(float x, float y, Vector2 uv) =>
            mVertices.Add(new(middle, new(x * cos - y * sin, x * sin + y * cos, 0), uv, new(light, hue, Row(material), sway)));
    }

    /// <summary>A card fixed in space, spanned by two half sides; the light runs from its first to its second edge.</summary>
    public void Card(Vector3 middle, Vector3 along, Vector3 across, LeafTile tile, float startLight, float endLight, float hue, PropMaterial material, float sway)
    {
        var (low, high) = Uv(tile);
        int first = Count;
        Corner(middle - along - across, low, startLight, hue, material, sway);
        Corner(middle + along - across, new(high.X, low.Y), endLight, hue, material, sway);
        Corner(middle + along + across, high, endLight, hue, material, sway);
        Corner(middle - along + across, new(low.X, high.Y), startLight, hue, material, sway);
        Quad(first, first + 1, first + 2, first + 3);
    }

    public void Tube(Vector3 from, Vector3 to, float fromRadius, float toRadius, int sides, PropMaterial material, float dark = 0)
    {
        // An open tube without end caps. The ends must differ, or the direction cannot be
        // normalized.
        int first = Count;
        var way = Vector3.Normalize(to - from);
        // A cross product with a nearly parallel axis shrinks to nothing, so a steep tube takes X
        // instead of Y.
        var x = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var y = Vector3.Cross(way, x);
        // One corner pair more than sides, because the seam needs both ends of the texture strip,
        // 0.76 and 0.96, which lies inside the Bark tile.
        for (int i = 0; i <= sides; i++)
        {
            float angle = i * MathF.Tau / sides;
            var normal = x * MathF.Cos(angle) + y * MathF.Sin(angle);
            // From 0.92 towards the sun to 0.08 away from it, if toSun has length 1. A negative
            // dark brightens.
            float light = 0.5f + 0.42f * Vector3.Dot(normal, toSun) - dark;
            Corner(from + normal * fromRadius, new(0.76f + 0.2f * i / sides, 0.05f), light - 0.12f, 0.5f, material, 0);
            Corner(to + normal * toRadius, new(0.76f + 0.2f * i / sides, 0.45f), light, 0.5f, material, 0);
        }
        for (int i = 0; i < sides; i++) Quad(first + i * 2, first + i * 2 + 1, first + i * 2 + 3, first + i * 2 + 2);
    }

    /// <summary>A plain rounded body; a rough one has dents.</summary>
    public void Ball(Vector3 middle, Vector3 radii, int sides, int rings, PropMaterial material, Func<Vector3, Vector3, float> light, float hue = 0.5f, float sway = 0, float rough = 0, int seed = 0)
    {
        int first = Count;
        for (int j = 0; j <= rings; j++)
            for (int i = 0; i <= sides; i++)
            {
                // Ring 0 is the top and the last ring the bottom.
                float down = MathF.PI * j / rings, around = MathF.Tau * i / sides;
                var normal = new Vector3(MathF.Sin(down) * MathF.Cos(around), MathF.Cos(down), MathF.Sin(down) * MathF.Sin(around));
                // The remainder gives the last column the noise of the first; otherwise the dents
                // would tear the seam open.
                var place = middle + normal * radii * (1 + rough * (Noise(i % sides * 1.7f + seed, j * 1.9f, seed) - 0.5f));
                Corner(place, new(0.76f + 0.2f * i / sides, 0.05f + 0.4f * j / rings), light(place, normal), hue, material, sway);
            }
        for (int j = 0; j < rings; j++)
            for (int i = 0; i < sides; i++)
            {
                // Each ring has sides + 1 corners, so the one below is that much further on.
                int corner = first + j * (sides + 1) + i;
                Quad(corner, corner + 1, corner + sides + 2, corner + sides + 1);
            }
    }

    /// <summary>The light of a simple body, from its dark to its bright side.</summary>
    public Func<Vector3, Vector3, float> Between(float dark, float bright) =>
        (_, normal) => float.Lerp(dark, bright, 0.5f + 0.5f * Vector3.Dot(normal, toSun));
}
