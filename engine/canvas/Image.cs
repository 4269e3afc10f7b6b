using System.Numerics;

namespace Engine;

public enum ImageKind { Simple, Sliced, Tiled, Filled }
public enum FillKind { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>A picture from an atlas: simple, nine-slice, tiled, or filled in part.</summary>
public class Image : Graphic
{
    Sprite? mSprite, mOverride;
    ImageKind? mKind;
    FillKind mFillKind = FillKind.Radial360;
    int mFillOrigin;
    float mFillAmount = 1, mScale = 1;
    bool mClockwise = true, mFillCenter = true, mPreserveAspect;

    public Sprite? Sprite { get => mSprite; set => Change(ref mSprite, value); }

    /// <summary>Shown in place of the sprite while it is set.</summary>
    public Sprite? OverrideSprite { get => mOverride; set => Change(ref mOverride, value); }

    /// <summary>Without one a sprite with margins is sliced.</summary>
    public ImageKind? Kind { get => mKind; set => Change(ref mKind, value); }
    public FillKind FillKind
    {
        get => mFillKind;
        set
        {
            if (mFillKind == value) return;
            mFillOrigin = 0;
            Change(ref mFillKind, value);
        }
    }

    /// <summary>Left, right; bottom, top; corners from the lower left, clockwise; bottom, left, top, right; bottom, right, top, left.</summary>
    public int FillOrigin { get => mFillOrigin; set => Change(ref mFillOrigin, value); }
    public float FillAmount { get => mFillAmount; set => Change(ref mFillAmount, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); }
    public bool Clockwise { get => mClockwise; set => Change(ref mClockwise, value); }
    public bool FillCenter { get => mFillCenter; set => Change(ref mFillCenter, value); }
    public bool PreserveAspect { get => mPreserveAspect; set => Change(ref mPreserveAspect, value); }

    /// <summary>Scales margins and bleed, for small copies.</summary>
    public float Scale { get => mScale; set => Change(ref mScale, value); }

    /// <summary>The sprite that is shown.</summary>
    protected Sprite? Shown => mOverride ? mOverride : mSprite ? mSprite : null;
    protected ImageKind ShownKind => mKind ?? (Shown is { HasMargins: true } ? ImageKind.Sliced : ImageKind.Simple);
    public override Texture? MainTexture => Shown?.Texture;
    internal override Vector2 Preferred(float width) => Shown?.Body ?? Vector2.Zero;

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    /// <summary>Takes the size in which the sprite was drawn.</summary>
    public void SetNativeSize()
    {
        if (Shown is not { } sprite || Node.Rect is not { } rect) return;
        rect.AnchorMax = rect.AnchorMin;
        rect.Size = sprite.Body;
    }

    /// <summary>The rectangle in which the whole picture is drawn, bleed included.</summary>
    protected Area PictureArea(Sprite sprite, bool preserveAspect)
    {
        var body = Node.Rect!.Local;
        if (preserveAspect && sprite.Body is { X: > 0, Y: > 0 } size && body is { Width: > 0, Height: > 0 })
        {
            var pivot = Node.Rect.Pivot;
            var fit = size * MathF.Min(body.Width / size.X, body.Height / size.Y);
            body = new(body.X + (body.Width - fit.X) * pivot.X, body.Y + (body.Height - fit.Y) * pivot.Y, fit.X, fit.Y);
        }
        return ImageShape.WithBleed(body, sprite);
    }

    protected override void Fill(CanvasMesh mesh)
    {
        if (Node.Rect is not { } rect || rect.Local is not { Width: > 0, Height: > 0 } body) return;
        if (Shown is not { } sprite)
        {
            ImageShape.Quad(mesh, body, null, Color);
            return;
        }
        switch (ShownKind)
        {
            case ImageKind.Sliced when sprite.HasMargins: ImageShape.Slices(mesh, body, sprite, mScale, mFillCenter, Color); break;
            case ImageKind.Tiled: ImageShape.Tiles(mesh, body, sprite, mScale, Color); break;
            case ImageKind.Filled: ImageShape.Part(mesh, PictureArea(sprite, mPreserveAspect), sprite.Uv, mFillKind, mFillOrigin, mFillAmount, mClockwise, Color); break;
            case ImageKind.Sliced: ImageShape.Quad(mesh, PictureArea(sprite, false), sprite.Uv, Color); break;
            default: ImageShape.Quad(mesh, PictureArea(sprite, mPreserveAspect), sprite.Uv, Color); break;
        }
    }
}
