/*
 * Keeps the graphics card's copy of a mesh up to date. OnCard is the way in: it calls Upload only
 * if the data or the graphics object changed, and then answers from the ranges noted there. Upload
 * lays the parts end to end and either writes into the present buffers or has Renew create others.
 * The static index array is scratch space shared by all meshes, so its content counts only during
 * one Upload.
 */
namespace Engine;

public sealed partial class Mesh
{
    const int cMostIndexed = 65535;

    static ushort[] sIndices = [];

    CardObject? mCard;
    IGraphics? mGraphics;
    (int First, int Count)[] mRanges = [];
    int mVertexRoom, mIndexRoom, mUploads;
    bool mChanged = true, mIndexed;

    /// <summary>Where parts that follow each other lie on the graphics card, which gets the mesh at first use and after changes.</summary>
    internal int OnCard(IGraphics graphics, int part, int parts, out int first, out int count)
    {
        if (mChanged || !ReferenceEquals(mGraphics, graphics))
        {
            Upload(graphics);
            if (IsFinal) Forget();
        }
        (first, count) = part < mRanges.Length ? mRanges[part] : default;
        // Parts lie without gaps, so neighbours are drawn as one range: with parts of 6, 12 and 3
        // corners, part 1 and parts 2 give first 6 and count 15.
        for (var i = part + 1; i < part + parts && i < mRanges.Length; i++) count += mRanges[i].Count;
        return mCard?.Id ?? 0;
    }

    void Forget()
    {
        // Reading Bounds works them out and keeps them, which must happen before the vertices are
        // dropped. The part entries stay, though empty, so that PartCount still holds; the counts
        // to draw live on in mRanges.
        _ = Bounds;
        (mVertices, mSize) = ([], 0);
        for (var i = 0; i < mParts.Count; i++) mParts[i] = ([], 0);
    }

    void Upload(IGraphics graphics)
    {
        mChanged = false;
        if (!ReferenceEquals(mGraphics, graphics)) mCard = null;
        mGraphics = graphics;
        if (mRanges.Length != mParts.Count) mRanges = new (int, int)[mParts.Count];
        var total = 0;
        for (var i = 0; i < mParts.Count; i++)
        {
            mRanges[i] = (total, mParts[i].Count);
            total += mParts[i].Count;
        }
        // The ranges are already set here, so a cleared mesh reports a count of 0 even while an
        // earlier card object is kept.
        if (mSize == 0 || total == 0) return;
        // Without indices each corner becomes a vertex of its own, in the order of the parts, so
        // the same ranges count vertices instead of indices.
        if (mSize / mStride > cMostIndexed)
        {
            Renew(graphics, Spread(total), []);
            mIndexed = false;
            return;
        }
        // Half as much again is needed because a dynamic buffer is created with that much index
        // room, beyond the corners in use.
        if (sIndices.Length < total * 3 / 2) sIndices = new ushort[total * 3 / 2];
        var at = 0;
        foreach (var (corners, count) in mParts)
            for (var i = 0; i < count; i++) sIndices[at++] = (ushort)corners[i];
        // mUploads counts creations, not writes. The first buffers fit exactly and the second have
        // room, so only with a count above 1 may data be written in place, and only if it fits.
        if (mCard != null && mIndexed && mVertexRoom >= mSize && mIndexRoom >= total && mUploads > 1)
        {
            graphics.UpdateMesh(mCard.Id, mVertices.AsSpan(0, mSize), sIndices.AsSpan(0, total));
            return;
        }
        // What changes once more will change again: from then on it gets room to grow, and is written to.
        var dynamic = mUploads > 0;
        (mVertexRoom, mIndexRoom) = dynamic ? (mVertices.Length, total * 3 / 2) : (mSize, total);
        Renew(graphics, mVertices.AsSpan(0, mVertexRoom), sIndices.AsSpan(0, mIndexRoom), dynamic);
        mIndexed = true;
    }

    void Renew(IGraphics graphics, ReadOnlySpan<byte> vertices, ReadOnlySpan<ushort> indices, bool dynamic = false)
    {
        if (mCard is { } old) old.Free();
        mCard = new(graphics, graphics.CreateMesh(mFormat, mStride, vertices, indices, dynamic), static (g, id) => g.DeleteMesh(id));
        mUploads++;
    }

    /// <summary>Indices have 16 bits; what has more vertices goes without.</summary>
    byte[] Spread(int total)
    {
        var all = new byte[total * mStride];
        var at = 0;
        foreach (var (corners, count) in mParts)
            for (var i = 0; i < count; i++, at += mStride) mVertices.AsSpan(corners[i] * mStride, mStride).CopyTo(all.AsSpan(at));
        return all;
    }

    protected override void Release()
    {
        if (mCard is { } card) card.Free();
        mCard = null;
        mSize = 0;
        mVertices = [];
        mParts.Clear();
    }
}
