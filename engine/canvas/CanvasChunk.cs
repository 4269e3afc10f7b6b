/*
 * Gathers vertices and indices in two arrays and mirrors them in one mesh on the graphics card.
 * Take reserves room at the end, Vertices and Indices hand out that room for writing and note it
 * as changed, and Send then uploads the noted ranges. Clear starts over but keeps the arrays and
 * the mesh for reuse.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Vertices and 16-bit indices of neighbouring items, kept on the graphics card; only what changed is sent again.</summary>
sealed class CanvasChunk
{
    /// <summary>
    /// The highest index is then 65534, which still fits a ushort.
    /// </summary>
    public const int MostVertices = 65535;
    static readonly VertexPart[] sParts = [new(0, 3, 0), new(1, 3, 12), new(2, 4, 24, true), new(3, 4, 28), new(4, 4, 44), new(5, 4, 60)];
    static readonly int sStride = Marshal.SizeOf<CanvasVertex>();

    CanvasVertex[] mVertices = new CanvasVertex[256];
    ushort[] mIndices = new ushort[384];
    (int From, int To) mNewVertices, mNewIndices;
    CardObject? mCard;
    int mVertexRoom, mIndexRoom;

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    public int Mesh => mCard?.Id ?? 0;

    public void Clear()
    {
        VertexCount = IndexCount = 0;
        mNewVertices = mNewIndices = default;
    }

    public (int VertexAt, int IndexAt) Take(int vertices, int indices)
    {
        var place = (VertexCount, IndexCount);
        VertexCount += vertices;
        IndexCount += indices;
        // Growing swaps the array: a span handed out earlier would still write to the old one, and
        // Send wouldn't see it.
        Grow(ref mVertices, VertexCount);
        Grow(ref mIndices, IndexCount);
        return place;
    }

    static void Grow<T>(ref T[] array, int count)
    {
        if (count > array.Length) Array.Resize(ref array, Math.Max(count, array.Length * 2));
    }

    public Span<CanvasVertex> Vertices(int at, int count)
    {
        mNewVertices = Widen(mNewVertices, at, count);
        return mVertices.AsSpan(at, count);
    }

    public Span<ushort> Indices(int at, int count)
    {
        mNewIndices = Widen(mNewIndices, at, count);
        return mIndices.AsSpan(at, count);
    }

    /// <summary>
    /// One range covers all changes, with what lies between: 10 to 20, then 5 more at 50, give 10
    /// to 55. An empty range is replaced, or it would pull the start to 0.
    /// </summary>
    static (int, int) Widen((int From, int To) range, int at, int count) =>
        range.From == range.To ? (at, at + count) : (Math.Min(range.From, at), Math.Max(range.To, at + count));

    public void Send(IGraphics graphics)
    {
        // An array has outgrown the mesh, so a new one takes both arrays whole and Mesh changes.
        if (mVertices.Length > mVertexRoom || mIndices.Length > mIndexRoom)
        {
            mCard?.Free();
            (mVertexRoom, mIndexRoom) = (mVertices.Length, mIndices.Length);
            mCard = new(graphics, graphics.CreateMesh(sParts, sStride, MemoryMarshal.AsBytes(mVertices.AsSpan()), mIndices, true), static (g, id) => g.DeleteMesh(id));
        }
        else if (mNewVertices.To > mNewVertices.From || mNewIndices.To > mNewIndices.From)
        {
            var vertices = mVertices.AsSpan(mNewVertices.From, mNewVertices.To - mNewVertices.From);
            var indices = mIndices.AsSpan(mNewIndices.From, mNewIndices.To - mNewIndices.From);
            // The vertex offset counts bytes, the index offset counts indices.
            graphics.UpdateMesh(Mesh, MemoryMarshal.AsBytes(vertices), indices, mNewVertices.From * sStride, mNewIndices.From);
        }
        mNewVertices = mNewIndices = default;
    }

    public void Free()
    {
        // With no room left on record, the next Send builds the mesh again from the arrays.
        mCard?.Free();
        (mCard, mVertexRoom, mIndexRoom) = (null, 0, 0);
    }
}
