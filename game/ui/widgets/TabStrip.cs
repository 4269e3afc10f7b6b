namespace TeeSurge;

/// <summary>A row of tabs, one of them chosen. Every button below is a tab, with an "On" and an "Off" look.</summary>
public sealed class TabStrip : Component
{
    BaseButton[] mTabs = [];
    public WiredEvent<int> Chosen = new();

    public int aChosen { get; private set; } = -1;

    protected override void WhenCreated()
    {
        mTabs = [.. Node.AllBelow<BaseButton>(true)];
        for (var i = 0; i < mTabs.Length; i++)
        {
            var tab = i;
            mTabs[i].onClickEvent.Add(() => Choose(tab));
        }
        Look(Math.Max(0, aChosen));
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
        for (var i = 0; i < mTabs.Length; i++)
        {
            mTabs[i].Node.Child("On").Show(i == pTab);
            mTabs[i].Node.Child("Off").Show(i != pTab);
        }
    }
}
