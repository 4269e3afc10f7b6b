namespace Engine;

public enum ImageKind { Simple, Sliced, Tiled, Filled }
public enum FillKind { Horizontal, Vertical, Radial90, Radial180, Radial360 }

/// <summary>A picture from an atlas: simple, nine-slice, tiled, or filled in part.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public Sprite? OverrideSprite { get; set; }
    public ImageKind? Kind { get; set; }
    public FillKind FillKind { get; set; }
    public int FillOrigin { get; set; }
    public float FillAmount { get; set; } = 1;
    public bool Clockwise { get; set; } = true;
    public bool FillCenter { get; set; } = true;
    public bool PreserveAspect { get; set; }

    /// <summary>Scales margins and bleed, for small copies.</summary>
    public float Scale { get; set; } = 1;
    public void SetNativeSize() { }
    protected override void Fill(CanvasMesh mesh) { }
}

/// <summary>A texture without a sprite.</summary>
public class Picture : Graphic
{
    public Texture? Texture { get; set; }
    public Area Uv { get; set; } = new(0, 0, 1, 1);
    public override Texture? MainTexture => Texture;
    protected override void Fill(CanvasMesh mesh) { }
}
