/*
 * Holds one compiled shader and sends it the values of a material, leaving out what it was given
 * last time. The constructor finds the place of each declared value and numbers the texture slots.
 * Use makes the shader current and sends the view's and the material's values; SetPose then gives
 * the pose of what is drawn, and names no shader, so it relies on Use coming first. The shader in
 * use is noted in a static field for all programs, so Forget has to be called when something else
 * has used the graphics card.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A compiled shader, and what it was last given.</summary>
sealed class ShaderProgram
{
    static ShaderProgram? sUsed;
    static int sWhite;
    static IGraphics? sWhiteOf;

    readonly CardObject mCard;
    readonly (ShaderValue Value, int Place, int Slot)[] mValues;
    /// <summary>
    /// mToWorld is a place in the shader, negative if it has none; mImage is an index into mValues,
    /// or -1 without a "_MainTex".
    /// </summary>
    readonly int mToWorld, mImage;
    readonly int[] mViewPlaces;
    int mView, mVersion, mGlobalVersion;
    Material? mMaterial;
    Texture? mImageUsed;

    public IGraphics Graphics { get; }

    /// <summary>How many slots its materials' textures take.</summary>
    public int Textures { get; }

    /// <summary>Where <see cref="CanvasShaders.Names"/> lie.</summary>
    public int[] CanvasPlaces { get; }
    /// <summary>What these were last given, and when.</summary>
    public int CanvasStamp { get; set; }
    public CanvasFrame CanvasFrame { get; set; }
    public Texture? CanvasGlyphs { get; set; }

    public ShaderProgram(IGraphics graphics, int id, Shader shader)
    {
        Graphics = graphics;
        mCard = new(graphics, id, static (g, i) => g.DeleteShader(i));
        mToWorld = Place("toWorld");
        mViewPlaces = [.. View.Names.Select(Place)];
        CanvasPlaces = [.. CanvasShaders.Names.Select(Place)];
        var slot = 0;
        List<(ShaderValue, int, int)> values = [];
        mImage = -1;
        foreach (var value in shader.Values)
        {
            var place = Place(value.Name);
            // Left out are values without a place in the compiled shader, kinds that Set can't
            // send, and names that the view or the canvas provides, which a material must not
            // overwrite.
            if (place < 0 || value.Kind == ValueKind.Other || View.Names.Contains(value.Name) || CanvasShaders.Names.Contains(value.Name)) continue;
            // The count before adding is the index that this value is about to get.
            if (value.Name == "_MainTex") mImage = values.Count;
            // Only textures use up slots: a texture, a number and another texture get 0, 0 and 1,
            // and Textures becomes 2.
            values.Add((value, place, value.Kind == ValueKind.Texture ? slot++ : 0));
        }
        mValues = [.. values];
        Textures = slot;
    }

    public int Place(string name) => Graphics.Uniform(mCard.Id, name);

    /// <summary>Something else may have used the graphics card since the last time.</summary>
    public static void Forget() => sUsed = null;

    /// <summary>Makes this the shader of what is drawn next, with the values of a material.</summary>
    /// <param name="image">Stands in for the material's "_MainTex".</param>
    public void Use(Material material, View? view = null, Texture? image = null)
    {
        var same = ReferenceEquals(sUsed, this);
        if (!same) Graphics.UseShader(mCard.Id);
        // The stamp is kept for each program, so a view is sent once to each that draws with it,
        // even if the material is unchanged and the method returns early below.
        if (view != null && mView != view.Stamp)
        {
            mView = view.Stamp;
            view.Set(Graphics, mViewPlaces);
        }
        // The same material is not enough if another program came between, since each numbers its
        // slots from 0 and may have put other textures there. The global version counts too,
        // because Find falls back on global values.
        if (same && ReferenceEquals(mMaterial, material) && mVersion == material.Version && mGlobalVersion == Material.Global.Version && ReferenceEquals(mImageUsed, image)) return;
        sUsed = this;
        (mMaterial, mVersion, mGlobalVersion, mImageUsed) = (material, material.Version, Material.Global.Version, image);
        for (var i = 0; i < mValues.Length; i++)
        {
            var (value, place, slot) = mValues[i];
            Set(value, place, slot, material.Find(value.Name), i == mImage ? image : null);
        }
    }

    public void SetPose(in Matrix4x4 pose)
    {
        if (mToWorld >= 0) Graphics.Set(mToWorld, pose);
    }

    void Set(ShaderValue value, int place, int slot, in MaterialValue given, Texture? image)
    {
        // IsSet is false only if neither the material nor the global one has the name; then the
        // default from the shader's source is used.
        var v = given.IsSet ? given.Vector : value.Default;
        switch (value.Kind)
        {
            case ValueKind.Texture:
                // The image goes before the material's texture, and white stands in if there is
                // neither or if the texture has no id on the card.
                var texture = image ?? given.Texture;
                var id = texture ? texture.OnCard(Graphics) : 0;
                Graphics.SetTexture(place, slot, id != 0 ? id : White());
                break;
            case ValueKind.Numbers:
                if (given.Numbers is not { Length: > 0 } numbers) break;
                // Eight floats are sent as two vectors if the size is 4; for other sizes they go
                // as a plain row of floats.
                if (value.Size == 4) Graphics.Set(place, MemoryMarshal.Cast<float, Vector4>(numbers));
                else Graphics.Set(place, numbers.AsSpan());
                break;
            // The cast cuts off the fraction, so 2.9 is sent as 2 and 0.5 as 0.
            case ValueKind.Whole: Graphics.Set(place, (int)v.X); break;
            case ValueKind.Number when value.Size == 1: Graphics.Set(place, v.X); break;
            case ValueKind.Number when value.Size == 2: Graphics.Set(place, new Vector2(v.X, v.Y)); break;
            case ValueKind.Number when value.Size == 3: Graphics.Set(place, new Vector3(v.X, v.Y, v.Z)); break;
            case ValueKind.Number: Graphics.Set(place, v); break;
        }
    }

    /// <summary>
    /// One white pixel serves all programs; it is created when first needed, and again when the
    /// graphics object is a different one.
    /// </summary>
    int White()
    {
        if (sWhite != 0 && ReferenceEquals(sWhiteOf, Graphics)) return sWhite;
        sWhiteOf = Graphics;
        return sWhite = Graphics.CreateTexture(1, 1, TextureFormat.Rgba8, [255, 255, 255, 255]);
    }
}
