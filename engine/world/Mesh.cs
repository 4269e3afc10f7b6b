using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What shaders get at location 0 to 3.</summary>
public struct MeshVertex(Vector3 position, Vector3 normal, Vector2 uv, Vector4 color)
{
    public Vector3 Position = position, Normal = normal;
    public Vector2 Uv = uv;
    public Vector4 Color = color;
}

/// <summary>Triangles, clockwise seen from the front, in one or several parts that share their vertices.</summary>
public sealed partial class Mesh : EngineObject, ICopied
{
    static readonly VertexPart[] sFormat = [new(0, 3, 0), new(1, 3, 12), new(2, 2, 24), new(3, 4, 32)];

    byte[] mVertices = [];
    int mSize;
    int mStride = Unsafe.SizeOf<MeshVertex>();
    VertexPart[] mFormat = sFormat;
    readonly List<(int[] Corners, int Count)> mParts = [];
    (Vector3 Min, Vector3 Max) mBounds;
    bool mBoundsKnown;

    /// <summary>A corner of the box around it, and the opposite one. A format of one's own sets them, or is never left out.</summary>
    public (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            if (mBoundsKnown || mFormat != sFormat) return mBounds;
            mBoundsKnown = true;
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (ref readonly var v in Vertices) (min, max) = (Vector3.Min(min, v.Position), Vector3.Max(max, v.Position));
            return mBounds = mSize == 0 ? default : (min, max);
        }
        set => (mBounds, mBoundsKnown) = (value, true);
    }

    internal bool HasBounds => mBoundsKnown || mFormat == sFormat;

    /// <summary>It never changes, and nobody reads it once it is drawn: from then on only the graphics card has it.</summary>
    public bool IsFinal { get; init; }

    public int PartCount => mParts.Count;
    public ReadOnlySpan<MeshVertex> Vertices => mFormat == sFormat ? MemoryMarshal.Cast<byte, MeshVertex>(mVertices.AsSpan(0, mSize)) : [];
    public ReadOnlySpan<int> Triangles(int part = 0) => part < mParts.Count ? mParts[part].Corners.AsSpan(0, mParts[part].Count) : [];

    public void SetVertices(MeshVertex[] v) => SetVertices((ReadOnlySpan<MeshVertex>)v);
    public void SetVertices(ReadOnlySpan<MeshVertex> v)
    {
        Take(MemoryMarshal.AsBytes(v), mStride = Unsafe.SizeOf<MeshVertex>(), sFormat);
        mBoundsKnown = false;
    }

    /// <summary>Vertices of another format, for a shader that knows it; the parts tell where its inputs lie.</summary>
    public void SetVertices<T>(ReadOnlySpan<T> v, VertexPart[] format) where T : unmanaged => Take(MemoryMarshal.AsBytes(v), Unsafe.SizeOf<T>(), format);

    void Take(ReadOnlySpan<byte> vertices, int stride, VertexPart[] format)
    {
        if (vertices.Length > mVertices.Length) mVertices = new byte[mVertices.Length == 0 ? vertices.Length : vertices.Length * 3 / 2 / stride * stride];
        vertices.CopyTo(mVertices);
        (mSize, mStride, mFormat) = (vertices.Length, stride, format);
        mChanged = true;
    }

    public void SetTriangles(int[] t, int part = 0) => SetTriangles((ReadOnlySpan<int>)t, part);
    public void SetTriangles(ReadOnlySpan<int> t, int part = 0)
    {
        while (mParts.Count <= part) mParts.Add(([], 0));
        var corners = mParts[part].Corners;
        if (corners.Length < t.Length) corners = new int[corners.Length == 0 ? t.Length : t.Length * 3 / 2];
        t.CopyTo(corners);
        mParts[part] = (corners, t.Length);
        mChanged = true;
    }

    public void Clear()
    {
        mSize = 0;
        for (var i = 0; i < mParts.Count; i++) mParts[i] = (mParts[i].Corners, 0);
        mChanged = true;
    }

    /// <summary>One mesh with one part, from parts of several that are placed by their poses.</summary>
    public static Mesh Combine(IEnumerable<(Mesh mesh, int part, Matrix4x4 pose)> pieces)
    {
        List<MeshVertex> vertices = [];
        List<int> triangles = [];
        Dictionary<int, int> places = [];
        foreach (var (mesh, part, pose) in pieces)
        {
            if (mesh.mFormat != sFormat) throw new ArgumentException($"{mesh}: meshes of a format of their own can't be combined", nameof(pieces));
            var normals = Matrix4x4.Invert(pose, out var back) ? Matrix4x4.Transpose(back) : pose;
            var mirrored = pose.GetDeterminant() < 0;
            var from = mesh.Vertices;
            var corners = mesh.Triangles(part);
            places.Clear();
            for (var i = 0; i < corners.Length; i++)
            {
                // A mirrored piece would turn inside out.
                var corner = corners[mirrored && i % 3 != 0 ? i / 3 * 3 + 3 - i % 3 : i];
                if (!places.TryGetValue(corner, out var place))
                {
                    places[corner] = place = vertices.Count;
                    var v = from[corner];
                    var normal = Vector3.TransformNormal(v.Normal, normals);
                    vertices.Add(new(Vector3.Transform(v.Position, pose), normal.LengthSquared() > 0 ? Vector3.Normalize(normal) : normal, v.Uv, v.Color));
                }
                triangles.Add(place);
            }
        }
        var whole = new Mesh();
        whole.SetVertices(CollectionsMarshal.AsSpan(vertices));
        whole.SetTriangles(CollectionsMarshal.AsSpan(triangles));
        return whole;
    }

    object ICopied.Copy()
    {
        var copy = new Mesh { Name = Name };
        copy.Take(mVertices.AsSpan(0, mSize), mStride, mFormat);
        for (var i = 0; i < mParts.Count; i++) copy.SetTriangles(Triangles(i), i);
        (copy.mBounds, copy.mBoundsKnown) = (mBounds, mBoundsKnown);
        return copy;
    }
}
