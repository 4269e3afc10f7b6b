namespace TeeSurge;

/// <summary>Explains the quest pass at the first visit: points, time, a row of gifts, and what passes add.</summary>
public sealed class GolfPassTutorial : GuideOverlay
{
    const string cSeen = "PassTutorialPref", cKey = "Pass_Tutorial";

    public Rect[] vTargets = [];
    /// <summary>Opens beside the first and the last one.</summary>
    public Rect vPoints = null!, vColumns = null!;
    public Text vText = null!;
    public Node vToolTip = null!;

    public bool aIsTutorialEnd => aStep < 0;

    /// <summary>Marked at once, so that one that breaks off doesn't come back.</summary>
    public void Begin()
    {
        if (SeenOnce.Is(cSeen)) return;
        SeenOnce.Mark(cSeen);
        Show();
    }

    void Show()
    {
        vSteps = [.. vTargets.Select((target, step) => new GuideStep { vTarget = target, vDelay = step == 0 ? 0.5f : 0, vToolTip = vToolTip })];
        Start(null);
    }

    protected override void ShowStep(int pStep) => vText.Value = Words.Of($"{cKey}_{pStep + 1}");

    protected override GuideStep? SecondOf(int pStep) => pStep == 0 ? new() { vTarget = vPoints } : pStep == vTargets.Length - 1 ? new() { vTarget = vColumns } : null;

    protected override void WhenDisabled() => End();

    public void Sample() => Show();
}
