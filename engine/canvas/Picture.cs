using System.Numerics;

namespace Engine;

/// <summary>A texture without a sprite.</summary>
public class Picture : Graphic
{
    Texture? mTexture;
    Area mUv = new(0, 0, 1, 1);

    public Texture? Texture
    {
        get => mTexture;
        set
        {
            mTexture = value;
            MarkChanged();
        }
    }

    /// <summary>The part of the texture that is shown, counted from its top left.</summary>
    public Area Uv
    {
        get => mUv;
        set
        {
            mUv = value;
            MarkChanged();
        }
    }

    public override Texture? MainTexture => Texture;
    internal override Vector2 Preferred(float width) => Texture ? new(Texture.Width, Texture.Height) : Vector2.Zero;

    protected override void Fill(CanvasMesh mesh)
    {
        if (Node.Rect is not { } rect) return;
        ImageShape.Quad(mesh, rect.Local, Texture ? Uv : null, Color);
    }
}
