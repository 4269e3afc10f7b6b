namespace TeeSurge;

/// <summary>Leads through a clan page at the first visit, one control after the other.</summary>
public sealed class ClanGuide : GuideOverlay
{
    /// <summary>The mark that it was seen, and what its texts begin with; they are numbered.</summary>
    public string vSeen = "", vKey = "";
    public Rect[] vTargets = [];
    public Text vText = null!;
    public Node vToolTip = null!;

    /// <returns>Whether it runs now.</returns>
    public bool Begin(Action? ended)
    {
        if (SeenOnce.Is(vSeen) || TutorialHooks.IsAny || FrontPopupMgr.aIsOpen || !Node.ActiveInTree) return false;
        SeenOnce.Mark(vSeen);
        Show(ended);
        return true;
    }

    void Show(Action? ended)
    {
        vSteps = [.. vTargets.Select(target => new GuideStep { vTarget = target, vDelay = 0.3f, vToolTip = vToolTip })];
        Start(ended);
    }

    protected override void ShowStep(int pStep) => vText.Value = Words.Of($"{vKey}_{pStep + 1}");

    /// <summary>Whoever leaves the page has seen enough.</summary>
    protected override void WhenDisabled() => End();

    public void Sample() => Show(null);
}
