/*
 * Renders each mask graphic of a canvas into a texture of its own and keeps it from frame to
 * frame. Draw walks the canvas items in order, measures the visible part of each mask with Extent,
 * and redraws only those whose pixel size, area, content or outer mask has changed. It then frees
 * the entries of masks that are gone and, if it drew anything, makes the frame the target again.
 * Of only looks up the results, so Draw has to come first in a frame.
 */
using System.Numerics;

namespace Engine;

/// <summary>What a mask lets through: the alpha of a texture that covers an area of the canvas.</summary>
readonly record struct MaskPicture(int Texture, Area Area, float Gain);

/// <summary>Draws the graphic of each mask into a small texture, whenever it or a mask above it has changed.</summary>
sealed class MaskPictures
{
    sealed class Entry
    {
        public Texture? Target;
        public MaskPicture Picture;
        /// <summary>
        /// Both hold for one Draw: Used keeps the entry alive, Redrawn makes the masks inside this
        /// one follow.
        /// </summary>
        public bool Used, Redrawn;
    }

    readonly Dictionary<CanvasItem, Entry> mEntries = [];
    readonly List<CanvasItem> mUnused = [];

    public MaskPicture Of(CanvasItem mask) => mEntries.TryGetValue(mask, out var entry) ? entry.Picture : default;

    public void Draw(IGraphics graphics, in GpuTarget frame, Canvas canvas, CanvasPainter painter)
    {
        foreach (var e in mEntries.Values) e.Used = e.Redrawn = false;
        var drawn = false;
        var whole = new CanvasFrame(frame, canvas.Size);
        for (var i = 0; i < canvas.Items.Count; i++)
        {
            if (canvas.Items[i] is not { IsMask: true, Graphic: { } graphic } item) continue;
            if (!mEntries.TryGetValue(item, out var entry)) mEntries[item] = entry = new();
            entry.Used = true;
            // The outer mask has to stand earlier in the items, since only then are its picture
            // and Redrawn already those of this frame.
            var above = item.Mask != null && mEntries.TryGetValue(item.Mask, out var e) ? e : null;
            var area = Extent(graphic, item).Intersect(whole.Part);
            // Pixels in proportion to the frame: where 960 units fill 1920 pixels, an area 100
            // units wide gets 200.
            int width = Math.Max(1, (int)MathF.Ceiling(area.Width * frame.Width / whole.Part.Width)), height = Math.Max(1, (int)MathF.Ceiling(area.Height * frame.Height / whole.Part.Height));
            if (area.Width <= 0 || area.Height <= 0 || above is { Picture.Texture: 0 })
            {
                // Nothing shows outside the canvas or within an outer mask that shows nothing. The
                // empty area also differs from a visible one, so the mask is redrawn when it comes
                // back.
                entry.Picture = default;
                continue;
            }
            var fits = entry.Target is { } kept && kept.Width == width && kept.Height == height;
            if (fits && !item.Rewritten && above is not { Redrawn: true } && entry.Picture.Area == area) continue;
            if (!fits)
            {
                Free(entry);
                entry.Target = new(width, height);
            }
            var target = entry.Target!.AsTarget(graphics);
            entry.Redrawn = drawn = true;
            // An alpha of 0.5 gives a gain of 2; the lower limit keeps alpha 0 from dividing by
            // zero and stops the gain at 100.
            entry.Picture = new(target.Texture, area, 1 / MathF.Max(item.Alpha, 0.01f));
            graphics.SetTarget(target);
            graphics.Viewport(0, 0, width, height);
            graphics.Clear(Vector4.Zero, false);
            painter.DrawItem(graphics, new(area, width, height), item, above?.Picture ?? default);
        }
        foreach (var (item, entry) in mEntries)
            if (!entry.Used) mUnused.Add(item);
        foreach (var item in mUnused)
        {
            Free(mEntries[item]);
            mEntries.Remove(item);
        }
        mUnused.Clear();
        if (!drawn) return;
        graphics.SetTarget(frame);
        graphics.Viewport(0, 0, frame.Width, frame.Height);
    }

    static Area Extent(Graphic graphic, CanvasItem item)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var v in graphic.Mesh.Vertices)
        {
            var p = Vector3.Transform(v.Position, item.Pose);
            low = Vector2.Min(low, new(p.X, p.Y));
            high = Vector2.Max(high, new(p.X, p.Y));
        }
        // Without vertices low stays above high, and the empty area makes Draw skip the mask.
        return low.X > high.X ? default : new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    public void Free()
    {
        foreach (var entry in mEntries.Values) Free(entry);
    }

    static void Free(Entry entry) => EngineObject.DestroyNow(entry.Target);
}
