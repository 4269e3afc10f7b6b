namespace TeeSurge;

/// <summary>Explains a start panel on its first visit, one window after the other.</summary>
public sealed class AttemptGuide : GuideOverlay
{
    /// <summary>What a window lies over, the key of its text, and what has to be opened before.</summary>
    public readonly record struct Line(Node Target, string Key, Action? Before = null);

    const float cFirst = 0.5f, cMargin = 14;

    public Node vToolTip = null!;
    public Text vText = null!;

    IReadOnlyList<Line> mLines = [];

    public void Begin(IReadOnlyList<Line> lines)
    {
        mLines = lines;
        vSteps = [.. lines.Select((line, i) => new GuideStep { vTarget = line.Target.Rect, vMargin = new(cMargin), vDelay = i == 0 ? cFirst : 0, vToolTip = vToolTip })];
        Start(null);
    }

    protected override void ShowStep(int pStep)
    {
        mLines[pStep].Before?.Invoke();
        vText.Value = Words.Of(mLines[pStep].Key);
    }
}
