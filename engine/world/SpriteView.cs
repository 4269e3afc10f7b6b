using System.Numerics;

namespace Engine;

/// <summary>A sprite in space, facing backwards like a picture that the camera looks at. A hundred canvas units of it are one unit.</summary>
public sealed class SpriteView : Shape
{
    const float cUnits = 100;

    static readonly Material sPlain = new("sprite");
    readonly Mesh mMesh = new();
    Sprite? mSprite;
    Color mColor = Color.White;
    bool mChanged = true;

    public Sprite? Sprite { get => mSprite; set => (mSprite, mChanged) = (value, true); }
    public Color Color { get => mColor; set => (mColor, mChanged) = (value, true); }
    public Material? Shared { get; set; }
    /// <summary>Among sprites and other see-through things, higher ones lie on top.</summary>
    public int Order { get; set; }

    internal override void Queue(DrawQueue queue)
    {
        if (!mSprite || mSprite.Texture is not { } texture || !texture) return;
        if (mChanged) Rebuild(mSprite);
        queue.Add(mMesh, 0, Shared ? Shared : sPlain, Node.ToWorld, texture, Order);
    }

    void Rebuild(Sprite sprite)
    {
        mChanged = false;
        var half = sprite.Size / (cUnits * 2);
        var from = new Vector2(sprite.Uv.X, sprite.Uv.Y);
        var to = from + sprite.Uv.Size;
        ReadOnlySpan<MeshVertex> corners = [
            Corner(-half.X, -half.Y, from.X, to.Y), Corner(-half.X, half.Y, from.X, from.Y),
            Corner(half.X, half.Y, to.X, from.Y), Corner(half.X, -half.Y, to.X, to.Y)];
        mMesh.SetVertices(corners);
        mMesh.SetTriangles([0, 1, 2, 2, 3, 0]);
        MeshVertex Corner(float x, float y, float u, float v) => new(new(x, y, 0), -Vector3.UnitZ, new(u, v), mColor.Vector);
    }
}
