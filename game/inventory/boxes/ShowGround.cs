namespace TeeSurge;

/// <summary>The colours of one light.</summary>
public sealed class ShowTone
{
    /// <summary>1 to 4 for grades, 5 for coins, 6 for gems, 11 to 14 for bags.</summary>
    public int vTone;
    public Color vSky, vLow, vRays, vGlow;
}

/// <summary>The night behind the opening show, which takes the colour of what is shown.</summary>
public sealed class ShowGround : Component
{
    const float cTime = 0.25f;

    public ADVImage vSky = null!;
    public Image vRays = null!, vGlow = null!;
    /// <summary>What else shines in that colour.</summary>
    public Image[] vLights = [];
    public ShowTone[] vTones = [];

    readonly ShowTone mFrom = new();
    ShowTone? mTo;
    float mBegan;

    public void Show(int pTone, bool pAtOnce)
    {
        if (Array.Find(vTones, t => t.vTone == pTone) is not { } tone) return;
        (mFrom.vSky, mFrom.vLow, mFrom.vRays, mFrom.vGlow) = (vSky.gradientColorFrom, vSky.gradientColorTo, vRays.Color, vGlow.Color);
        (mTo, mBegan) = (tone, pAtOnce ? Clock.Now - cTime : Clock.Now);
        EachFrame();
    }

    protected override void EachFrame()
    {
        if (mTo is not { } to) return;
        var passed = Math.Min(1, (Clock.Now - mBegan) / cTime);
        vSky.gradientColorFrom = Color.Lerp(mFrom.vSky, to.vSky, passed);
        vSky.gradientColorTo = Color.Lerp(mFrom.vLow, to.vLow, passed);
        vSky.MarkChanged();
        vRays.Color = Color.Lerp(mFrom.vRays, to.vRays, passed);
        vGlow.Color = Color.Lerp(mFrom.vGlow, to.vGlow, passed);
        foreach (var light in vLights) light.Color = Color.Lerp(vRays.Color, Color.White, 0.5f);
        if (passed >= 1) mTo = null;
    }
}
