namespace TeeSurge;

/// <summary>Short ways to move panels and to fill gauges.</summary>
static class PanelMotion
{
    const float cShortestGauge = 28;

    /// <summary>Plays a panel's motion only if it isn't there already: a hidden one that is told to hide would flash.</summary>
    public static void Show(this UIAnimControl? pPanel, bool pShow)
    {
        if (!pPanel || pPanel.aActivate == pShow) return;
        if (pShow) pPanel.ActivateAnim();
        else pPanel.DeactivateAnim();
    }

    /// <summary>Plays a panel's entry from its beginning.</summary>
    public static void Restart(this UIAnimControl? pPanel)
    {
        if (!pPanel) return;
        pPanel.SetClearAnimState(true);
        pPanel.ActivateAnim();
    }

    /// <summary>Lets a gauge show a share of its track: its rounded ends keep their form.</summary>
    public static void ShowShare(this Image pGauge, float pShare)
    {
        pGauge.FillAmount = pShare;
        if (pGauge.Kind == ImageKind.Filled || pGauge.Node is not { Rect: { } rect, Parent: { Rect: { } track } }) return;
        var shortest = (cShortestGauge - rect.Size.X) / MathF.Max(1, track.Whole.X);
        rect.AnchorMax = rect.AnchorMax with { X = Math.Clamp(pShare, shortest, 1) };
    }
}
