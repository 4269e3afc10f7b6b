/*
 * Shows the league table of the player's clan and a countdown for the week. Init takes the ranking
 * from the player's data and passes it to Show, which has ClanInnerLeagueData.Sort build the lines
 * and fills one row for each. The row of the own clan is remembered, so that the list can scroll
 * to it now and whenever the page is enabled again. ShowTime picks the countdown by the state of
 * the league event.
 */
namespace TeeSurge;

/// <summary>The league of the player's clan: its table with the lines, and how long the week still lasts.</summary>
public sealed class ClanInnerLeague : Component
{
    public ListState vList = null!;
    public Text vSeasonText = null!, vRemainText = null!;
    public Countdown vRemainTime = null!;

    Node? mMine;

    /// <param name="seeks">The list goes to the player's own clan.</param>
    public void Init(bool seeks)
    {
        // Without a clan the own number is 0.
        if (GameUserData.main.aClanInfoMgr?.GetClanLeagueRank is { } data) Show(data, GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData?.aClanID ?? 0, seeks);
        else Logger.LogError("ClanLeagueRank is null!");
    }

    public void Show(ClanLeagueRank data, long own, bool seeks = true)
    {
        vSeasonText.Value = Words.Of("ClanMatchSeasonNum", data.vLeagueSeason);
        ShowTime();
        var rows = ClanInnerLeagueData.Sort(data);
        // The new table may lack the own clan, and then a row of the old one must not be scrolled
        // to.
        mMine = null;
        vList.Fill(rows, (row, line) =>
        {
            row.Get<ClanLeagueListItem>()!.Init(line, own, LineOf(line, rows, own), ShowProfile);
            if (line.aClanInfoData?.aClanID == own) mMine = row;
        });
        if (seeks) WhenEnabled();
    }

    protected override void WhenEnabled()
    {
        if (mMine is { } row && row) vList.ScrollTo(row);
    }

    /// <summary>Below the line one reads what is missing, above it that it goes up.</summary>
    static string LineOf(ClanInnerLeagueData line, List<ClanInnerLeagueData> rows, long own)
    {
        if (line.aType == ClanInnerLeagueData.Kind.Relegation) return Words.Of("Clan_League_Down");
        if (line.aType == ClanInnerLeagueData.Kind.Gap) return Words.Of("ClanMatchRankingPositions", line.aRank);
        if (line.aType != ClanInnerLeagueData.Kind.Promotion) return "";
        var place = rows.FindIndex(row => ReferenceEquals(row, line));
        // The row above the line is the last clan that goes up, and the own clan needs one point
        // more than it has: with 500 there and 480 here the line asks for 21. If the own clan
        // stands above the line or isn't in the table (index -1), the plain text is used.
        return rows.FindIndex(row => row.aClanInfoData?.aClanID == own) is var mine && mine > place
            ? Words.Of("Clan_League_ToGo", Words.Of(rows[place - 1].aClanLeague!.aPoint - rows[mine].aClanLeague!.aPoint + 1)) : Words.Of("Clan_League_Up");
    }

    /// <summary>While the results are counted the next week is what one waits for.</summary>
    void ShowTime()
    {
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.CLANLEAGUE) is not GMEventClanLeague league)
        {
            vRemainTime.End();
            vRemainText.Value = Words.Of("Clan_Status_NotOnScheduled");
            return;
        }
        var counts = league.isTallying();
        vRemainTime.vKey = counts ? "Clan_League_Next" : "Clan_League_Ends";
        // When the week runs out ShowTime is called again and can switch to the time of counting.
        // That second countdown has no follow-up.
        vRemainTime.Begin(counts ? league.aActiveEndDate : league.aEndDate, counts ? null : ShowTime);
    }

    static void ShowProfile(long clan)
    {
        // Without a record of the clan a tap does nothing.
        if (GameUserData.main.aClanInfoMgr?.GetDetailClanInfo(clan) is { vClan: { } record } detail) FrontPopupMgr.ShowClanLeagueProfilePopup(new(record), detail.vLeagueSeason, detail.vLeagueRanking, detail.vClanLeague);
    }

    public void OnClickViewReward() => FrontPopupMgr.ShowClanLeagueRewardPopup();

    public void Sample() => Show(ClanScreens.League(), 3);
}
