/*
 * Colours a label's quads and lays shadow, ring and outline behind them whenever its mesh is
 * built, and separately writes three alphas into currentMat in each frame. The distance properties
 * clamp a value and mark the label as changed; writing to their fields does neither.
 */
namespace TeeSurge;

/// <summary>A label's gradient, outline, shadow and the soft ring around that, with the alphas that its material's shader wants.</summary>
public sealed class VQTextEffect : CopiesEffect
{
    /// <summary>
    /// Compared with a squared length, so moves shorter than 0.00001 are ignored.
    /// </summary>
    const float cNoChange = 1e-10f;

    public bool useGradient, useMatGradient, useOutLine, useShadow, useADVShadow, RefeshMat;
    public float gradientAngle;
    public Color vColorA = Color.Black, vColorB = new(1, 0, 0);
    public Vector2 m_OutlineDist = new(1, -1), m_ShadowDist = new(1, -1);
    /// <summary>How wide the ring is, as a factor of the outline's distance; text that best fit made smaller shrinks both.</summary>
    public Vector2 m_ShadowOffsetDist = new(1, -1);
    public Color outLineColor = new(0, 1, 0), shadowColor = new(0, 0, 1);
    public float outLineAlpha = 1, shadowAlpha = 1, mainAlpha = 1;
    [Optional] public Material? currentMat;

    public Vector2 effectDistance { get => m_OutlineDist; set => Change(ref m_OutlineDist, value); }
    public Vector2 ShadowDist { get => m_ShadowDist; set => Change(ref m_ShadowDist, value); }
    public Vector2 ShadowOffsetDist { get => m_ShadowOffsetDist; set => Change(ref m_ShadowOffsetDist, value); }

    void Change(ref Vector2 rDistance, Vector2 pValue)
    {
        // Clamped before the comparison, so setting 700 twice, which becomes 600, marks the label
        // only once.
        pValue = UIGradientUtils.CalcDist(pValue);
        if ((pValue - rDistance).LengthSquared() < cNoChange) return;
        rDistance = pValue;
        MarkTarget();
    }

    public override void ModifyMesh(CanvasMesh mesh)
    {
        if (useGradient)
        {
            // Both ends are the same red, so gradientAngle has no effect here.
            var (from, to) = useMatGradient ? (new Color(1, 0, 0), new Color(1, 0, 0)) : (vColorA, vColorB);
            UIGradientUtils.ColorQuads(mesh, from, to, gradientAngle);
        }
        // Shadow and ring depend on this too: without useOutLine neither is laid.
        if (!useOutLine) return;
        Begin();
        // Y is turned round, so a positive one moves the shadow down; the default of (1, -1) puts
        // it to the upper right.
        var shadow = m_ShadowDist * new Vector2(1, -1);
        if (useShadow) AddCopy(shadow, shadowColor);
        // AddCopy applies FitScale once more, so at 0.5 the ring's width shrinks to a quarter but
        // its centre's shift only to half.
        if (useADVShadow) AddAround(shadow, m_OutlineDist * m_ShadowOffsetDist * FitScale, shadowColor);
        // Added last so that the outline lies above shadow and ring, as earlier copies are lower.
        AddAround(default, m_OutlineDist, outLineColor);
        Lay(mesh, useShadow || useADVShadow ? shadowColor : null, outLineColor);
    }

    protected override void EachFrame()
    {
        // While RefeshMat is set, a material swapped on the label is picked up in the next frame;
        // otherwise the one already in currentMat is kept.
        if (RefeshMat) currentMat = Target.Material;
        if (!currentMat) return;
        currentMat.Set("_OutLineColor", currentMat.GetColor("_OutLineColor").WithAlpha(outLineAlpha));
        currentMat.Set("_ShadowColor", currentMat.GetColor("_ShadowColor").WithAlpha(shadowAlpha));
        currentMat.Set("_MainAlpha", mainAlpha);
    }
}
