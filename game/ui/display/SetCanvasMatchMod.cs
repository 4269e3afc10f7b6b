/*
 * Adapts the layout once at the start. The screen's size is reduced to a small ratio, the fit
 * targets take the first canvas's reference size, and SetTransPos then either offsets the roots of
 * tall screens or chooses how the canvases scale. GetRatio depends on the ratio stored in that
 * first step.
 */
namespace TeeSurge;

/// <summary>Fits canvases to the screen's shape and keeps the edges of tall screens clear.</summary>
public sealed class SetCanvasMatchMod : Component
{
    const int cMostSteps = 17;
    const float cWideLimit = 1.7f, cTallLimit = 2, cUpperFactor = -2.2f;

    [Optional] public List<Canvas> scalerList = [];
    [Optional] public List<Rect> fitTargets = [], canvasTransRoot = [];
    public Vector2 offsetTopBottom = new(30, -30);

    /// <summary>Width and height as small numbers, such as 9 and 16.</summary>
    public Vector2 ratio { get; private set; }
    public float convRatio { get; private set; }
    public Area lastSafeArea { get; private set; }

    protected override void WhenStarted()
    {
        ratio = GetAspectRatio(Host.Screen.X, Host.Screen.Y);
        FitCanvaseScale();
        SetTransPos(ratio);
    }

    public void FitCanvaseScale()
    {
        if (scalerList.Count == 0) return;
        var reference = scalerList[0].Reference;
        foreach (var target in fitTargets)
            if (target) target.Size = reference;
    }

    public void SetTransPos(Vector2 pRatio)
    {
        // Height over width: 3 by 4 gives 1.33 and matches the height, 9 by 16 gives 1.78 and
        // matches the width, 1 by 2 gives 2 and counts as tall. Tall screens return early, so
        // their canvases keep the MatchHeight they had.
        convRatio = MathF.Abs(pRatio.Y / pRatio.X);
        if (convRatio >= cTallLimit)
        {
            SetRectOffset();
            return;
        }
        foreach (var canvas in scalerList)
            if (canvas) canvas.MatchHeight = convRatio <= cWideLimit ? 1 : 0;
    }

    public float GetRatio() => MathF.Abs(ratio.Y / ratio.X);

    /// <summary>The smallest whole height for which the width is nearly whole too.</summary>
    public static Vector2 GetAspectRatio(float pWidth, float pHeight)
    {
        for (var n = 1; ; n++)
        {
            var width = pWidth / pHeight * n;
            var rounded = MathF.Round(width, 2);
            // Two decimals decide what is whole: 1080 by 1920 first passes at n = 16 with a width
            // of 9.
            if (rounded != MathF.Round(width)) continue;
            if (n < cMostSteps) return new(rounded, n);
            Logger.Log("Floor");
            // From 17 steps on the result is halved and shortened: 1080 by 2400 passes at 20 with
            // 9 and becomes 4.5 by 9.5.
            return new(rounded * 0.5f, n * 0.5f - 0.5f);
        }
    }

    void SetRectOffset()
    {
        foreach (var root in canvasTransRoot)
            if (root) (root.LowerOffset, root.UpperOffset) = (new(0, offsetTopBottom.X), new(0, offsetTopBottom.Y * cUpperFactor));
    }

    public void ApplySafeArea(Rect pRect)
    {
        // Offsets count from the screen's edges: a safe top of 2300 on a height of 2400 gives
        // -100. Side margins are set to 0.
        lastSafeArea = Host.SafeArea;
        (pRect.LowerOffset, pRect.UpperOffset) = (new(0, lastSafeArea.Y), new(0, lastSafeArea.Top - Host.Screen.Y));
    }
}
