using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A corner of a graphic. Uv0 is the place in the texture; its third part tells what is drawn: 0 the texture, 1 a glyph
/// whose outline the fourth part moves outwards (in parts of the text size), 2 the plain colour.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct CanvasVertex
{
    public Vector3 Position, Normal;
    public ByteColor Color;
    public Vector4 Uv0, Uv1, Tangent;
}

/// <summary>The vertices of one graphic. Effects count them, so their order is fixed: quads run clockwise, texts from the top left, images from the bottom left.</summary>
public sealed class CanvasMesh
{
    internal const float cPicture = 0, cGlyph = 1, cPlain = 2;
    readonly List<CanvasVertex> mVertices = [];
    readonly List<int> mTriangles = [];

    public int Count => mVertices.Count;
    public CanvasVertex this[int i] { get => mVertices[i]; set => mVertices[i] = value; }
    public IReadOnlyList<int> Triangles => mTriangles;

    internal Span<CanvasVertex> Vertices => CollectionsMarshal.AsSpan(mVertices);
    internal ReadOnlySpan<int> Indices => CollectionsMarshal.AsSpan(mTriangles);

    public void Clear()
    {
        mVertices.Clear();
        mTriangles.Clear();
    }

    public void Add(in CanvasVertex v) => mVertices.Add(v);

    public void Triangle(int a, int b, int c)
    {
        mTriangles.Add(a);
        mTriangles.Add(b);
        mTriangles.Add(c);
    }

    /// <summary>The two triangles of the four corners that were added last.</summary>
    public void Quad()
    {
        var s = Count - 4;
        Triangle(s, s + 1, s + 2);
        Triangle(s + 2, s + 3, s);
    }

    /// <summary>Appends the corners of all triangles, three each.</summary>
    public void ReadTriangles(List<CanvasVertex> to)
    {
        to.EnsureCapacity(to.Count + mTriangles.Count);
        foreach (var i in mTriangles) to.Add(mVertices[i]);
    }

    /// <summary>Replaces everything by triangles of three corners each.</summary>
    public void WriteTriangles(List<CanvasVertex> from)
    {
        Clear();
        mVertices.AddRange(from);
        for (var i = 0; i < from.Count; i++) mTriangles.Add(i);
    }
}
