namespace TeeSurge;

/// <summary>An effect that lays coloured copies behind its graphic. A text with a look has passes of its own for them and only takes the colours.</summary>
public abstract class CopiesEffect : MeshEffect
{
    static readonly Vector2[] sAround = [new(1, 1), new(1, -1), new(-1, 1), new(-1, -1), new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];
    readonly List<(Vector2 Shift, Color Color)> mCopies = [];

    /// <summary>Text that best fit made smaller has its copies nearer.</summary>
    protected float FitScale
    {
        get
        {
            if (Target is not Text { BestFit: true } text) return 1;
            var most = text.BestFitMax > 0 ? text.BestFitMax : text.Size;
            return most > 1 ? text.UsedSize / (most - 1f) : 1;
        }
    }

    protected void Begin() => mCopies.Clear();
    protected void AddCopy(Vector2 pShift, Color pColor) => mCopies.Add((pShift * FitScale, pColor));

    /// <summary>Four copies towards the corners, or eight with those along the axes.</summary>
    protected void AddAround(Vector2 pCenter, Vector2 pDistance, Color pColor, int pCount = 8)
    {
        for (var i = 0; i < pCount; i++) AddCopy(pCenter + pDistance * sAround[i], pColor);
    }

    protected void Lay(CanvasMesh mesh, Color? pShadow, Color? pOutline)
    {
        if (Target is Text { HasLook: true } text)
        {
            if (pShadow is { } shadow) text.ShadowColor = shadow;
            if (pOutline is { } outline) text.OutlineColor = outline;
        }
        else if (mCopies.Count > 0) UIGradientUtils.LayCopies(mesh, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(mCopies));
    }
}

/// <summary>Gradient, shadow and outline of a label.</summary>
public class UITextEffect : CopiesEffect
{
    public bool useGradient, useMatGradient;
    public Color gradientColorFrom = Color.White, gradientColorTo = Color.Black;
    public float gradientAngle;
    public bool useOutLine, useComplex;
    public Color outlineColor = Color.Black;
    public Vector2 outlineDistance = Vector2.One;
    public bool useShadow;
    public Color shadowColor = Color.Black;
    /// <summary>Upwards counts down here: a shadow falls.</summary>
    public Vector2 shadowDistance = Vector2.One;
    public Color vColorA = Color.Black, vColorB = new(1, 0, 0);

    public override void ModifyMesh(CanvasMesh mesh)
    {
        if (useGradient) CalcGradient(mesh);
        if (useOutLine || useShadow) DrawOutLine(mesh);
    }

    protected virtual void CalcGradient(CanvasMesh mesh)
    {
        var (from, to) = useMatGradient ? (vColorA, vColorB) : (gradientColorFrom, gradientColorTo);
        UIGradientUtils.ColorQuads(mesh, from, to, gradientAngle);
    }

    void DrawOutLine(CanvasMesh mesh)
    {
        Begin();
        if (useShadow)
        {
            shadowDistance = UIGradientUtils.CalcDist(shadowDistance);
            if (useMatGradient) shadowColor.A = 0;
            AddCopy(shadowDistance * new Vector2(1, -1), shadowColor);
        }
        if (useOutLine)
        {
            outlineDistance = UIGradientUtils.CalcDist(outlineDistance);
            if (useMatGradient) outlineColor.A = 0;
            AddAround(default, outlineDistance, outlineColor, useComplex ? 8 : 4);
        }
        Lay(mesh, useShadow ? shadowColor : null, useOutLine ? outlineColor : null);
    }

    /// <summary>Shows values that code has changed.</summary>
    public void Refresh() => MarkTarget();
}
