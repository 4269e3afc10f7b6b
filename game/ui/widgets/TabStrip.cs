namespace TeeSurge;

/// <summary>A row of tabs, one of them chosen. Each child is a button with an "On" and an "Off" look.</summary>
public sealed class TabStrip : Component
{
    public BaseButton[] vTabs = [];
    public WiredEvent<int> Chosen = new();

    public int aChosen { get; private set; } = -1;

    protected override void WhenCreated()
    {
        for (var i = 0; i < vTabs.Length; i++)
        {
            var tab = i;
            vTabs[i].onClickEvent.Add(() => Choose(tab));
        }
        if (aChosen < 0) Look(0);
    }

    /// <summary>Tells the listeners, also when the tab was chosen already and <paramref name="again"/> is set.</summary>
    public void Choose(int tab, bool again = false)
    {
        if (tab == aChosen && !again) return;
        Look(tab);
        Chosen.Raise(tab);
    }

    void Look(int pTab)
    {
        aChosen = pTab;
        for (var i = 0; i < vTabs.Length; i++)
        {
            vTabs[i].Node.Child("On").Show(i == pTab);
            vTabs[i].Node.Child("Off").Show(i != pTab);
        }
    }
}
