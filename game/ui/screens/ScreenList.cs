namespace TeeSurge;

/// <summary>
/// The pages and popups of one subject, to look at and to test. Each subject has a class of its own beside its screens,
/// which nobody registers; a new screen is a new line in it.
/// </summary>
public abstract class ScreenList(string subject, IReadOnlyList<ScreenEntry> screens)
{
    static ScreenList[]? sAll;

    public string Subject => subject;
    public IReadOnlyList<ScreenEntry> Screens => screens;

    public static IReadOnlyList<ScreenList> All => sAll ??= [.. typeof(ScreenList).Assembly.GetTypes()
        .Where(t => t.IsSubclassOf(typeof(ScreenList))).Select(t => (ScreenList)Activator.CreateInstance(t)!).OrderBy(l => l.Subject)];
}

/// <summary>A layout that fills the screen or pops up. The "Sample" of the class on its root shows it with lively data.</summary>
/// <param name="Fill">Where the class has no sample, or several screens share one layout.</param>
public sealed record ScreenEntry(string Name, string Layout, Action<Node>? Fill = null)
{
    /// <summary>Closing it does something else, such as leaving the game; whoever looks at it can't try that.</summary>
    public bool Stays { get; init; }

    /// <summary>Something of the world is seen behind it, in place of the preview's ground.</summary>
    public bool HasWorld { get; init; }

    /// <summary>Seconds until whatever pops up, counts or flies has come to rest.</summary>
    public float Time { get; init; } = 2.5f;

    /// <summary>Makes it afresh and shows it, for a player who has something of everything.</summary>
    public Node? Open(Node holder)
    {
        Samples.Player();
        if (Layouts.Create(Layout, HasWorld ? null : holder) is not { } screen) return null;
        screen.Active = true;
        if (Fill != null) Fill(screen);
        else LayoutPreview.Show(screen);
        return screen;
    }

    /// <summary>Closed popups may wait for their next use.</summary>
    public static bool IsOpen(Node? screen) => screen && screen.ActiveInTree && screen.Get<UIAnimControl>() is not { aActivate: false };
}
