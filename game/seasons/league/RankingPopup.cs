/*
 * Switches between the league's table and the global ranking: Init opens the popup on the league
 * tab, and ChangeTab, registered once at creation, shows the chosen page and lets it decide
 * whether to ask for new data.
 */
namespace TeeSurge;

/// <summary>The player's league, and the best golfers of all.</summary>
public sealed class RankingPopup : BasePopup
{
    public enum ETab { MY_LEAGUE, GLOBAL, END }

    public TabStrip vTabs = null!;
    public Ranking_MyLeague vMyLeague = null!;
    public Ranking_GlobalList vGlobal = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        vTabs.Chosen.Add(ChangeTab);
    }

    public void Init()
    {
        ActivePopup();
        vTabs.Choose((int)ETab.MY_LEAGUE, true);
    }

    void ChangeTab(int pTab)
    {
        vMyLeague.Show(pTab == (int)ETab.MY_LEAGUE);
        vGlobal.Show(pTab == (int)ETab.GLOBAL);
        if (pTab == (int)ETab.GLOBAL) vGlobal.Open();
        else vMyLeague.Open();
    }

    public void Sample() => LeagueScreens.ShowRanking(this, 6);
}
