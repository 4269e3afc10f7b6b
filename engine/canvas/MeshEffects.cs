/*
 * Puts tinted, shifted copies of a graphic's triangles behind the graphic itself. ModifyMesh does
 * the work for both classes, and Outline only supplies other Copies. A text with a look gets no
 * copies: it takes the colour and leaves the drawing to its own Finish.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A shifted copy of the graphic behind it.</summary>
public class Shadow : MeshEffect
{
    static readonly List<CanvasVertex> sVertices = [];
    Color mColor = new(0, 0, 0, 0.5f);
    Vector2 mDistance = new(1, -1);

    public Color EffectColor
    {
        get => mColor;
        set
        {
            if (mColor == value) return;
            mColor = value;
            MarkTarget();
        }
    }

    public Vector2 Distance
    {
        get => mDistance;
        set
        {
            if (mDistance == value) return;
            mDistance = value;
            MarkTarget();
        }
    }

    static readonly Vector2[] sOne = [Vector2.One];

    protected virtual ReadOnlySpan<Vector2> Copies => sOne;

    public override void ModifyMesh(CanvasMesh mesh)
    {
        if (Target is Text { HasLook: true } text)
        {
            // Text.Finish reads these colours for the passes behind the glyphs; Distance plays no
            // part here.
            if (this is Outline) text.OutlineColor = EffectColor;
            else text.ShadowColor = EffectColor;
            return;
        }
        sVertices.Clear();
        mesh.ReadTriangles(sVertices);
        var whole = sVertices.Count;
        var copies = Copies;
        ByteColor color = EffectColor;
        CollectionsMarshal.SetCount(sVertices, whole * (copies.Length + 1));
        // The span is taken after the resize, which may move the list to another array.
        var all = CollectionsMarshal.AsSpan(sVertices);
        // The original stays in the last block and so is drawn over the copies: 6 vertices with 4
        // copies make 30, the original starting at 24.
        for (var i = copies.Length; i > 0; i--) all[..whole].CopyTo(all[(whole * i)..]);
        for (var i = 0; i < copies.Length; i++)
        {
            var shift = new Vector3(Distance * copies[i], 0);
            foreach (ref var v in all.Slice(whole * i, whole))
            {
                v.Position += shift;
                // Faded parts get fainter copies: alpha 128 under an effect alpha of 128 becomes
                // 128 * 128 / 255 = 64.
                v.Color = color with { A = (byte)(color.A * v.Color.A / 255) };
            }
        }
        mesh.WriteTriangles(sVertices);
    }
}

/// <summary>Four shifted copies, one to each corner.</summary>
public class Outline : Shadow
{
    /// <summary>
    /// Factors for Distance: (1, -1) turns into (1, -1), (1, 1), (-1, -1) and (-1, 1).
    /// </summary>
    static readonly Vector2[] sCorners = [new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];
    protected override ReadOnlySpan<Vector2> Copies => sCorners;
}
