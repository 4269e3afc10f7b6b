/*
 * Lays the graphics of a canvas into shared vertex and index chunks and draws them as batches in
 * the order of the items. Draw fills the chunks again only when Changed is set or the frame has
 * another size; otherwise it repeats the stored batches. Filling goes through Write, which
 * compares items with what they last held, lets Place hand out new ranges and batches if the
 * layout no longer fits, and then copies vertices into those ranges. The items themselves keep
 * their chunk, range and last written values between these steps.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws the items of a canvas: neighbours with the same textures, material, clip and mask in one go.</summary>
sealed class CanvasPainter
{
    /// <summary>
    /// Holds either a range of indices in one chunk or, in Drawn, a component that draws itself. A
    /// Count of 0 marks a batch that was not begun, which Place relies on; Size is only summed up
    /// for software renderers.
    /// </summary>
    record struct Batch(CanvasChunk? Chunk, int First, int Count, Texture? Texture, Texture? Glyphs, Material? Material, Area? Clip, CanvasItem? Mask, CanvasItem? Drawn, float Size);

    /// <summary>Square units up to which a software renderer draws pictures and texts together.</summary>
    const float cMixed = 12000;

    /// <summary>
    /// Place clears and refills these from the front, so they are reused until Free.
    /// </summary>
    readonly List<CanvasChunk> mChunks = [];
    readonly List<Batch> mBatches = [];
    readonly MaskPictures mMasks = new();
    (int, int) mFrameSize;

    /// <summary>Whether anything may differ from what was last written.</summary>
    public bool Changed { get; set; } = true;

    public void Draw(IGraphics graphics, in GpuTarget frame, Canvas canvas)
    {
        CanvasShaders.Begin();
        if (Changed || mFrameSize != (frame.Width, frame.Height))
        {
            mFrameSize = (frame.Width, frame.Height);
            // Reset before writing, so that a change reported meanwhile leads to another pass at
            // the next Draw.
            Changed = false;
            Write(canvas.Items, graphics);
            // The masks are drawn through DrawItem from these same meshes, so the chunks have to
            // be sent first.
            foreach (var chunk in mChunks) chunk.Send(graphics);
            mMasks.Draw(graphics, frame, canvas, this);
        }
        var view = new CanvasFrame(frame, canvas.Size);
        // True at the start, so the first component that draws itself gets an empty depth buffer.
        var depthUsed = true;
        foreach (var batch in mBatches)
        {
            var mask = batch.Mask == null ? default : mMasks.Of(batch.Mask);
            if (batch.Mask != null && mask.Texture == 0) continue; // nothing of the mask is shown
            if (batch.Clip is { } clip)
            {
                var pixels = view.Pixels(clip);
                // Left before the clip is set, so there is nothing to take back.
                if (pixels.Width <= 0 || pixels.Height <= 0) continue;
                graphics.Clip(pixels);
            }
            if (batch.Drawn is { } drawn)
            {
                if (depthUsed) graphics.Clear(null, true); // neighbours share their depth
                depthUsed = false;
                var pose = canvas.ToWorld;
                // A canvas pose without an inverse, such as one scaled to zero, gives no view, and
                // the component is left out.
                if (Matrix4x4.Invert(pose, out var back)) drawn.Drawn!.DrawOnCanvas(graphics, new(back * view.ToClip, pose, drawn.Alpha));
                // The component may leave any shader behind, so what CanvasShaders remembers no
                // longer holds.
                CanvasShaders.Begin();
            }
            else
            {
                // Graphics between two such components make the next one clear the depth again, so
                // it lies over what came before them.
                depthUsed = true;
                CanvasShaders.Draw(graphics, view, batch.Chunk!.Mesh, batch.First, batch.Count, batch.Texture, batch.Glyphs, batch.Material, mask);
            }
            if (batch.Clip != null) graphics.Clip(null);
        }
    }

    /// <summary>Draws one item as it lies in the buffer, for its mask.</summary>
    public void DrawItem(IGraphics graphics, in CanvasFrame view, CanvasItem item, in MaskPicture above)
    {
        // An item without indices got no place in this layout, and its Chunk may be out of date.
        if (item.IndexCount > 0) CanvasShaders.Draw(graphics, view, mChunks[item.Chunk].Mesh, item.IndexAt, item.IndexCount, item.Texture, item.Glyphs, item.Material, above);
    }

    void Write(CanvasItems items, IGraphics graphics)
    {
        var regroup = items.Regrouped;
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            item.Rewritten = false;
            if (item.Graphic is not { } graphic) continue;
            var (vertices, indices) = Extent(graphic);
            // Other counts don't fit the range that the item holds, and other textures or
            // materials may split or join batches. The latter are only compared when the mesh has
            // a new version.
            if (item.VertexCount != vertices || item.IndexCount != indices) regroup = true;
            else if (item.Version != graphic.MeshVersion &&
                (!ReferenceEquals(item.Texture, graphic.MainTexture) || !ReferenceEquals(item.Glyphs, graphic.GlyphTexture) || !ReferenceEquals(item.Material, graphic.Material))) regroup = true;
        }
        if (regroup) Place(items, graphics);
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (item.Graphic is not { } graphic) continue;
            var pose = item.Node.ToFrame;
            // After a new layout the old contents of the chunks are void, so nothing may be
            // skipped then.
            if (!regroup && item.Version == graphic.MeshVersion && item.Alpha == item.WrittenAlpha && item.Light == item.WrittenLight && item.Pose == pose) continue;
            item.Rewritten = true;
            (item.Version, item.WrittenAlpha, item.WrittenLight, item.Pose) = (graphic.MeshVersion, item.Alpha, item.Light, pose);
            if (item.IndexCount > 0) Write(mChunks[item.Chunk], item, graphic.Mesh);
        }
        items.Regrouped = false;
    }

    /// <summary>
    /// Gives (0, 0) for what takes no place: meshes too large for one chunk, without triangles, or
    /// invisible.
    /// </summary>
    static (int Vertices, int Indices) Extent(Graphic graphic)
    {
        var mesh = graphic.Mesh;
        return mesh.Count > CanvasChunk.MostVertices || mesh.Triangles.Count == 0 || Invisible(graphic) ? (0, 0) : (mesh.Count, mesh.Triangles.Count);
    }

    /// <summary>Fully transparent areas are only there to be touched.</summary>
    static bool Invisible(Graphic graphic)
    {
        // With a material a graphic counts as visible whatever its alpha. Otherwise the vertices
        // are checked too, as a mesh effect may have given them colours of their own.
        if (graphic.Color.A > 0 || graphic.Material) return false;
        foreach (ref readonly var v in graphic.Mesh.Vertices)
            if (v.Color.A > 0) return false;
        return true;
    }

    /// <summary>Gives every item its place in the buffers and joins neighbours.</summary>
    void Place(CanvasItems items, IGraphics graphics)
    {
        foreach (var c in mChunks) c.Clear();
        mBatches.Clear();
        var used = 0;
        var last = new Batch();
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (item.Graphic is not { } graphic)
            {
                // What is drawn by itself must keep its place in the order, so the open batch ends
                // here and none continues across it.
                if (last.Count > 0) mBatches.Add(last);
                last = new();
                mBatches.Add(new() { Drawn = item, Clip = item.Clip, Mask = item.Mask });
                continue;
            }
            (item.VertexCount, item.IndexCount) = Extent(graphic);
            if (item.IndexCount == 0) continue;
            (item.Texture, item.Glyphs, item.Material) = (graphic.MainTexture, graphic.GlyphTexture, graphic.Material ? graphic.Material : null);
            if (used == 0 || mChunks[used - 1].VertexCount + item.VertexCount > CanvasChunk.MostVertices)
            {
                if (used == mChunks.Count) mChunks.Add(new());
                used++;
            }
            item.Chunk = used - 1;
            var chunk = mChunks[item.Chunk];
            (item.VertexAt, item.IndexAt) = chunk.Take(item.VertexCount, item.IndexCount);
            // The mask has taken its indices, though, so batches don't run across it: if the last
            // one covers 0 to 5 and the mask 6 to 11, the next item starts at 12 and not at 6.
            if (item.IsMask) continue; // only shapes what is below
            var size = graphics.Software ? Size(item) : 0;
            // One call draws one unbroken range with one set of states. Software renderers also
            // keep pictures and texts apart above cMixed: a picture of 100 x 100 and a text of 50
            // x 30 make 11500 and join, with a text of 100 x 50 it is 15000 and they don't.
            var joins = last.Count > 0 && last.Chunk == chunk && last.First + last.Count == item.IndexAt && ReferenceEquals(last.Material, item.Material) && last.Clip == item.Clip && ReferenceEquals(last.Mask, item.Mask)
                && Agree(last.Texture, item.Texture) && Agree(last.Glyphs, item.Glyphs) && (!graphics.Software || item.Material is not null || item.Mask != null || last.Size + size <= cMixed || Alike(last, item));
            if (joins)
            {
                last.Count += item.IndexCount;
                // A batch without a texture takes over that of the newcomer, which binds the items
                // after it.
                last.Texture ??= item.Texture;
                last.Glyphs ??= item.Glyphs;
                last.Size += size;
                continue;
            }
            if (last.Count > 0) mBatches.Add(last);
            last = new(chunk, item.IndexAt, item.IndexCount, item.Texture, item.Glyphs, item.Material, item.Clip, item.Mask, null, size);
        }
        if (last.Count > 0) mBatches.Add(last);
    }

    /// <summary>
    /// The determinant turns the rectangle's area into that on the canvas, also when rotated or
    /// mirrored: 100 x 50 at double scale gives 5000 * 4 = 20000.
    /// </summary>
    static float Size(CanvasItem item)
    {
        var pose = item.Node.ToFrame;
        return item.Node.mRect is { } rect ? MathF.Abs(rect.Whole.X * rect.Whole.Y * (pose.M11 * pose.M22 - pose.M12 * pose.M21)) : 0;
    }

    /// <summary>Pictures and texts apart: for software renderers a shader for both takes longer than another call.</summary>
    static bool Alike(in Batch last, CanvasItem item) => (last.Glyphs is null || item.Texture is null) && (last.Texture is null || item.Glyphs is null);

    /// <summary>
    /// A missing texture goes with any other, since the item doesn't read it.
    /// </summary>
    static bool Agree(Texture? a, Texture? b) => a is null || b is null || ReferenceEquals(a, b);

    /// <summary>
    /// Needs the item's range and Pose to be set. It changes the copy only, so the graphic's mesh
    /// can be written again with another pose or alpha.
    /// </summary>
    static void Write(CanvasChunk chunk, CanvasItem item, CanvasMesh mesh)
    {
        var to = chunk.Vertices(item.VertexAt, item.VertexCount);
        mesh.Vertices.CopyTo(to);
        var pose = item.Pose;
        // Factors in 256ths: 0.5 becomes 128 and turns 200 into 200 * 128 >> 8 = 100, while 1
        // becomes 256 and changes nothing.
        var (alpha, light) = ((int)(item.Alpha * 256 + 0.5f), (int)(item.Light * 256 + 0.5f));
        // The third parts are zero, so tilted nodes are flattened onto the canvas.
        var x = new Vector3(pose.M11, pose.M12, 0);
        var y = new Vector3(pose.M21, pose.M22, 0);
        var z = new Vector3(pose.M31, pose.M32, 0);
        var origin = new Vector3(pose.M41, pose.M42, 0);
        foreach (ref var v in to)
        {
            var p = v.Position;
            v.Position = x * p.X + y * p.Y + z * p.Z + origin;
            v.Color.A = (byte)(v.Color.A * alpha >> 8);
            if (light < 256) (v.Color.R, v.Color.G, v.Color.B) = ((byte)(v.Color.R * light >> 8), (byte)(v.Color.G * light >> 8), (byte)(v.Color.B * light >> 8));
        }
        var indices = chunk.Indices(item.IndexAt, item.IndexCount);
        var from = mesh.Indices;
        // Mesh indices count from the graphic's first vertex, those of the chunk from its start: 2
        // becomes 102 for an item at 100.
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(from[i] + item.VertexAt);
    }

    /// <summary>
    /// The batches go as well, because they refer to the freed chunks.
    /// </summary>
    public void Free()
    {
        foreach (var chunk in mChunks) chunk.Free();
        mChunks.Clear();
        mBatches.Clear();
        mMasks.Free();
    }
}
