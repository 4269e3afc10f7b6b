namespace TeeSurge;

/// <summary>Opens a window over the first legend of the road and tells what it is.</summary>
public sealed class TrophyLegendTutorial : GuideOverlay
{
    public Text vTargetRemainTrophy = null!;
    public Node vToolTip = null!;

    public void Show(Rect gate, string text, Action ended)
    {
        vTargetRemainTrophy.Value = text;
        vSteps = [new() { vTarget = gate, vDelay = 0.3f, vToolTip = vToolTip }];
        Start(ended);
    }
}
