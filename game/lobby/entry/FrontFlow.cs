using System.Collections;

namespace TeeSurge;

/// <summary>One thing that the lobby shows by itself when it opens, before its bars come in.</summary>
public sealed partial class FrontFlow
{
    /// <summary>In the order in which they are shown.</summary>
    public enum EFLOW
    {
        E_CHAMPS, E_LEAGUE_SEASON_RESULT, E_LONG_DRIVER_SEASON_RESULT, E_RANKUP, E_START_PACKAGE, E_LEGEND_CLUB_SELECT, E_SPECIAL_OFFER_NOTICE,
        E_SPECIAL_OFFER_HOT_NOTICE, E_SPECIAL_OFFER_LIMITED_NOTICE, E_NEWSEVNET_NOTICE, E_NOTICE_GOLD_POPUP, E_ITEM_SELECT, E_END,
    }

    /// <param name="IsFromStage">The player comes from a hole, not from the start of the game.</param>
    /// <param name="HasLeagueResult">The week's end is known, whichever way it was told.</param>
    public readonly record struct Visit(bool IsFromStage, bool HasLeagueResult);

    /// <param name="IsDue">Asked once a visit, in the order of the rows: some remember that they were asked.</param>
    sealed record Row(EFLOW Flow, Func<Visit, bool> IsDue, Func<GolfFront, IEnumerator> Show);

    const float cBeforeFirst = 0.1f;

    static readonly Row[] sRows = Rows();

    readonly Row mRow;
    readonly GolfFront aGolfFront;

    public EFLOW aFlow => mRow.Flow;
    public bool aOnFlow { get; private set; }

    FrontFlow(GolfFront pGolfFront, Row pRow) => (aGolfFront, mRow) = (pGolfFront, pRow);

    static Row[] Rows()
    {
        List<Row> rows =
        [
            new(EFLOW.E_ITEM_SELECT, _ => ItemSelect.instance.HasLoginSelectItem(), front => front.ShowItemSelecct()),
            new(EFLOW.E_CHAMPS, _ => true, front => front.CheckChamps(false, false)),
            new(EFLOW.E_LEAGUE_SEASON_RESULT, visit => visit.HasLeagueResult && GolfRanking.CheckLeagueSeasonResult(), _ => GolfRanking.ShowLeagueSeasonResult()),
            new(EFLOW.E_RANKUP, visit => !visit.HasLeagueResult && GameUserData.main.aLeagueData.aShowRankUp && GolfRanking.CheckRankUp(), _ => GolfRanking.ShowRankUp()),
            new(EFLOW.E_LONG_DRIVER_SEASON_RESULT, _ => GolfFront.CheckLongDriverResult(), front => front.ShowLongDriverResult()),
        ];
        AddOffers(rows);
        rows.Add(new(EFLOW.E_NEWSEVNET_NOTICE, visit => !visit.IsFromStage && GolfFront.CheckShowNewsEventNoticePopup(), front => front.ShowNewsEventNoticePopup()));
        return [.. rows];
    }

    /// <summary>What the shop announces: its rows lie with it.</summary>
    static partial void AddOffers(List<Row> pRows);

    /// <summary>All flows of a visit, none of them due yet.</summary>
    public static SortedList<EFLOW, FrontFlow> GetFlow(GolfFront pGolfFront)
    {
        SortedList<EFLOW, FrontFlow> flows = [];
        foreach (var row in sRows) flows.Add(row.Flow, new(pGolfFront, row));
        return flows;
    }

    /// <summary>Decides what is due. New players have their next step to find, and nothing else.</summary>
    public static void Choose(SortedList<EFLOW, FrontFlow> pFlows, Visit pVisit, bool pIsNewPlayer)
    {
        foreach (var row in sRows)
            if (!pIsNewPlayer || row.Flow == EFLOW.E_ITEM_SELECT) pFlows[row.Flow].aOnFlow = row.IsDue(pVisit);
    }

    /// <param name="pWait">It is the first one of the visit.</param>
    public IEnumerator FlowExecute(bool pWait)
    {
        Logger.LogWithRealTime("On FrontFlow FlowExecute(). = " + aFlow);
        yield return Wait.Step;
        if (aFlow == EFLOW.E_CHAMPS) yield return Wait.Step;
        else if (pWait) yield return Wait.Seconds(cBeforeFirst);
        yield return mRow.Show(aGolfFront);
    }
}
