using System.Collections;

namespace TeeSurge;

/// <summary>What a list shows: its rows, that they are on their way, or that there are none.</summary>
public sealed class ListState : Component
{
    public Node vRows = null!, vLoading = null!, vEmpty = null!;

    const float cRim = 6;

    /// <summary>The first row of the layout is the pattern of all others.</summary>
    public Node aPattern => vRows.Children[0];

    /// <summary>Brings a row into the middle, as far as the list reaches.</summary>
    /// <param name="seconds">0 for at once.</param>
    public void ScrollTo(Node row, float seconds = 0)
    {
        if (Node.ActiveInTree) Run(Scroll(row, seconds));
    }

    /// <summary>Whether a row's middle is in sight.</summary>
    public bool IsSeen(Node row) => -row.LocalPosition.Y - vRows.Rect!.Position.Y is var down && down >= 0 && down <= vRows.Parent!.Rect!.Whole.Y;

    IEnumerator Scroll(Node row, float seconds)
    {
        // The rows have their places only once the canvas has laid them out.
        yield return null;
        Canvas.RebuildNow();
        if (!row) yield break;
        var (content, view) = (vRows.Rect!, vRows.Parent!.Rect!);
        var down = -row.LocalPosition.Y - view.Whole.Y / 2;
        float from = content.Position.Y, end = Math.Max(0, content.Whole.Y - view.Whole.Y), to = Math.Clamp(down, 0, end);
        // No row is cut at the top, its rim included.
        if (to > 0 && to < end) to = Math.Max(0, vRows.Children.Where(other => other.Active).Select(TopOf).LastOrDefault(top => top <= to) - cRim);
        for (var passed = 0f; passed < seconds; passed += Clock.Delta)
        {
            var part = passed / seconds;
            content.Position = content.Position with { Y = from + (to - from) * part * (2 - part) };
            yield return null;
        }
        content.Position = content.Position with { Y = to };
    }

    static float TopOf(Node row) => -row.LocalPosition.Y - row.Rect!.Whole.Y * (1 - row.Rect.Pivot.Y);

    public void Load() => Show(false, true, false);

    /// <summary>Shows so many rows as there are items, or the empty state.</summary>
    public void Fill<T>(IReadOnlyCollection<T> items, Action<Node, T> fill)
    {
        Rows.Fill(aPattern, items, fill);
        Show(items.Count > 0, false, items.Count == 0);
    }

    /// <summary>Also for lists that fill themselves.</summary>
    public void Show(bool pRows, bool pLoading, bool pEmpty) => (vRows.Active, vLoading.Active, vEmpty.Active) = (pRows, pLoading, pEmpty);
}
