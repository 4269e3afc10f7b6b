namespace TeeSurge.Server;

/// <summary>Points at one play that says more than a list: how the hole is played that was just lost, the tour that just opened, today's rarest.</summary>
public sealed partial class Community
{
    const int MatchesBeforeHints = 5, MatchesBetweenHints = 5;

    /// <summary>Why a play is recommended; the game has a sentence for each.</summary>
    enum Hint { Fewer = 4, NewTour = 8 }

    (CommunityRecommend, MatchRecord)? Find(string where, Hint? reason, params object?[] values)
    {
        var plays = World.Area<Recorder>().Plays($"SELECT doc FROM played WHERE json_extract(doc, '$.feat') IS NOT NULL AND json_extract(doc, '$.winner_score') BETWEEN 1 AND 8 AND json_extract(doc, '$.winner_gsn') NOT IN (0, @0) AND {where} LIMIT 1", values);
        if (plays is not [var play]) return null;
        var recommend = Recommend(play);
        if (reason is { } why) recommend.aRecommendReason = (int)why;
        return (recommend, play.Record);
    }

    /// <summary>Once a day, as soon as the player knows the game.</summary>
    void Greet(Player me, HttpPacketLobbyInfo to)
    {
        if (me.Matches < MatchesBeforeHints || me.HintDay == Now.Date) return;
        if (Find("gsn0 < 0 AND json_extract(doc, '$.feat') > 0 ORDER BY date(json_extract(doc, '$.play_date')) DESC, json_extract(doc, '$.winner_score'), idx DESC", null, me.Gsn) is not var (recommend, record)) return;
        me.HintDay = Now.Date;
        (to.vCommunityCheckRecommends, to.vCommunityCheckMatchRecords) = ([recommend], [record]);
    }

    /// <param name="trophies">Won or lost by this match.</param>
    public void Recommend(Player me, RoomState room, RoomGolfer golfer, bool won, int trophies, SocketResponseMatchResult to)
    {
        var total = me.Accum.aTotalTrophies;
        var opened = GolfTourSpecTable.get.GetAllSpec().Find(tour => tour.aTour < GolfTourSpecTable.cChampionShipChannelStart && tour.aTourOpenTrophy > total - trophies && tour.aTourOpenTrophy <= total);
        if (opened?.aCourses is [var course, ..] && Find("course = @1 ORDER BY json_extract(doc, '$.winner_score'), idx DESC", Hint.NewTour, me.Gsn, course) is var (first, firstRecord))
        {
            (to.vRecommend_touropen, to.vRecommendMatchRecord_touropen) = (first, firstRecord);
            return;
        }
        if (won || room.IsSolo || me.Matches - me.HintMatch < MatchesBetweenHints) return;
        if (Find("course = @1 AND hole = @2 AND json_extract(doc, '$.shotcount') < @3 ORDER BY json_extract(doc, '$.shotcount'), idx DESC", Hint.Fewer, me.Gsn, room.Match.aCourse, room.Match.aHole, golfer.Strokes) is not var (better, record)) return;
        me.HintMatch = me.Matches;
        (to.vRecommend, to.vRecommendMatchRecord) = (better, record);
    }
}
