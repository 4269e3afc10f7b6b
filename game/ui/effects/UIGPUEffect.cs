namespace TeeSurge;

/// <summary>One picture that the shader of the <see cref="ShaderParticle"/> moves, over and over.</summary>
public sealed class UIGPUEffect : Component
{
    const float cMask = 32, cLongest = 20;

    /// <summary>Seconds of one round, at most 20.</summary>
    public float duration = 1;
    /// <summary>Degrees, and units of the canvas.</summary>
    public float moveDir, moveDistance = 200, baseAlpha = 1;
    /// <summary>A row of flights.</summary>
    public int timeLineIndex;
    /// <summary>The part of the picture that is shown, in 32nds.</summary>
    public Vector2 maskUvXMinMax = new(0, cMask), maskUvYMinMax = new(0, cMask);

    readonly Material mLook = new("canvas_particles");

    protected override void WhenStarted() => UpdateGPUEffect();

    public void UpdateGPUEffect()
    {
        if (Node.Get<ADVImage>() is not { } image || image.Sprite is not { } sprite) return;
        (image.useUV1, image.uv1XMinMax, image.uv1YMinMax) = (true, maskUvXMinMax / cMask, maskUvYMinMax / cMask);
        image.Color = new(duration / cLongest, moveDir / 360, timeLineIndex / 255f, baseAlpha);
        image.Material = mLook;
        mLook.Set("_Area", new Vector4(sprite.Uv.X, sprite.Uv.Y, sprite.Uv.Width, sprite.Uv.Height));
        mLook.Set("_Kind", 2f);
        mLook.Set("_Velocity", moveDistance);
    }

    protected override void EachFrame() => mLook.Set("_Now", (float)(Clock.RealNow % (duration * 1000)));
}
