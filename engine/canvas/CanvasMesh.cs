using System.Numerics;

namespace Engine;

public struct CanvasVertex
{
    public Vector3 Position, Normal;
    public ByteColor Color;
    public Vector4 Uv0, Uv1, Tangent;
}

/// <summary>The vertices of one graphic. Effects count them, so their order is fixed: quads run clockwise, texts from the top left, images from the bottom left.</summary>
public sealed class CanvasMesh
{
    readonly List<CanvasVertex> mVertices = [];
    readonly List<int> mTriangles = [];

    public int Count => mVertices.Count;
    public CanvasVertex this[int i] { get => mVertices[i]; set => mVertices[i] = value; }
    public IReadOnlyList<int> Triangles => mTriangles;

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

    /// <summary>Appends the corners of all triangles, three each.</summary>
    public void ReadTriangles(List<CanvasVertex> to)
    {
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
