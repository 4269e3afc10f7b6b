/*
 * Shows a player's place in the championship, or just the rounds when he has no division. Init
 * fills the head of the page from the player's data and the active event, then chooses a tab.
 * OnClickTab switches the contents and fills only the one that is shown. ChampionShipMain calls
 * Init again on each refresh, so the chosen tab is kept until the page is enabled anew.
 */
namespace TeeSurge;

/// <summary>Where the player stands in the championship: rounds and time, his holes, and below them standings, rewards and rounds.</summary>
public sealed class ChampionShipProgress : Component
{
    /// <summary>
    /// The order is that of vContents and of the tab buttons, as the numbers serve as indexes for
    /// both.
    /// </summary>
    enum Tab { Rank, Rewards, Rounds }

    public Text vDivision = null!, vRound = null!;
    public ChampionShipIcon vDivisionIcon = null!;
    public Node vTimer = null!;
    public Countdown vRemainDate = null!;
    public TabStrip vTabs = null!;
    /// <summary>One for each tab.</summary>
    public List<Node> vContents = [];
    public ChampionShipProgressRank vContentRank = null!;
    public ChampionShipRewardList vRewardList = null!;
    public ChampionShipProgressRound vProgressRound = null!;
    public ChampionShipRoundHighlightLine vRoundHighlight = null!;
    [Optional] public BtnTooltipChristmasEvent? vBtnTooltipChristmasEvent;

    /// <summary>The player has just come.</summary>
    bool mIsNew;

    static GameChampsData Champs => GameUserData.main.aChampsData;

    protected override void WhenCreated() => vTabs.Chosen.Add(OnClickTab);
    /// <summary>
    /// Enabling comes before Init, so a fresh visit begins with the standings, while a later
    /// refresh finds the mark cleared.
    /// </summary>
    protected override void WhenEnabled() => mIsNew = true;

    public void Init()
    {
        var (division, status) = (Champs.aDivision, Champs.aChampsStatus);
        var current = EventSpecTable.get.GetActiveChampionShipEvent();
        if (vBtnTooltipChristmasEvent)
            vBtnTooltipChristmasEvent.Init(GameConfig.get.aChristmas_Event_Championship_Opendate, GameConfig.get.aChristmas_Event_Championship_Closedate, Words.Of("event_christmas_tooltip"), 1);
        // Without a division the first one's emblem is shown; GetKey likewise gives the first
        // one's name for 0.
        vDivisionIcon.Init(Math.Max(1, division));
        vDivision.Value = Words.Of("Championship_DivisionName", Words.Of(ChampionShipIcon.GetKey(division)));
        if (ChampionShipIcon.LeagueOf(division) is { } league) vDivision.Color = league.aLightColor;
        vRound.Value = GetRoundText(current, division, status);
        vRoundHighlight.Init();
        // The time is shown only to a player with a division, and only while a round is running.
        vTimer.Active = division != 0 && current is { aRound: > 0 };
        if (current != null) vRemainDate.Begin(TimeUtil.ServerUtcNow.AddSeconds(Math.Max(0, current.GetRoundRemainTime())));
        vContentRank.Init(division);
        var tabs = vTabs.Node.AllBelow<BaseButton>(true);
        // The buttons before Rounds, which are Rank and Rewards, work only with a division. This
        // needs them to come first among the buttons below the strip.
        for (var i = 0; i < (int)Tab.Rounds; i++) tabs[i].SetButtonActive(division != 0, true);
        // Without a division only Rounds is left, new or not. Otherwise a fresh visit takes Rank,
        // and a refresh keeps the tab that is open.
        vTabs.Choose(division == 0 ? (int)Tab.Rounds : mIsNew ? (int)Tab.Rank : vTabs.aChosen, true);
        mIsNew = false;
    }

    /// <summary>For who is out, the round that now runs without him.</summary>
    static string GetRoundText(GMEventChampionShip? pEvent, int pDivision, CHAMPS_STATUS pStatus)
    {
        if (pEvent == null) return "";
        // Without a division the running round is named, or the first round when none runs.
        if (pDivision == 0) return pEvent.aRound > 0 ? pEvent.GetRoundName(pEvent.aRound, pEvent.aSession) : Words.Of("Championship_PopupRule_Round1");
        // Who failed in qualifying sees the opening round while that is active and the final
        // otherwise; who failed in the opening sees the final.
        if (pStatus is CHAMPS_STATUS.QUALIFYING_FAIL or CHAMPS_STATUS.OPENING_FAIL)
            return Words.Of("Championship_PopupRule_Round" + (pStatus == CHAMPS_STATUS.QUALIFYING_FAIL && pEvent.aOpeningActivate ? ChampsClock.cOpening : ChampsClock.cFinal));
        // Between rounds the event has none to name, so the player's own round and session are
        // used.
        return pEvent.aRound < 1 ? pEvent.GetRoundName(Champs.aRound, Champs.aSession) : pEvent.GetRoundName(pEvent.aRound, pEvent.aSession);
    }

    public void OnClickTab(int pTabIndex)
    {
        // Done before the event is looked up, so the tabs still switch when none is active.
        for (var i = 0; i < vContents.Count; i++) vContents[i].Active = i == pTabIndex;
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        // Each content is filled when its tab is opened, so it shows the data of that moment.
        // Rewards fall back to the first division.
        if ((Tab)pTabIndex == Tab.Rounds) vProgressRound.Init(current, Champs.aRound);
        else if ((Tab)pTabIndex == Tab.Rank) vContentRank.ShowList();
        else if (ChampionShipAssetSpecTable.get.GetSpec(current.aId) is { } asset) vRewardList.InitList(asset.aRewardType, Math.Max(1, Champs.aDivision));
    }
}
