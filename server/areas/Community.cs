/*
 * Picks finished matches from the played table and offers them for watching. The queries run
 * through the Recorder area, and Recommend turns each play into an entry that says why it is
 * shown. Best serves both the paged list and the lobby, which takes its first page.
 */
namespace TeeSurge.Server;

/// <summary>Shows matches of all players that are worth watching.</summary>
public sealed class Community : Area
{
    const int Page = 20, HoleInOne = 1, Eagle = 2, Win = 3;

    public override void Register()
    {
        // A negative page counts as the first, since the page number is multiplied into the
        // query's offset.
        Reads<HttpPacketCommunityRecommends>((_, packet) => (packet.vRecommends, packet.vMatchRecords) = Best(Math.Max(0, packet.vPage)));
        Reads<HttpPacketCommunitySearch>((_, packet) =>
        {
            // Zero switches off a filter. Paging goes by the lowest idx already seen, not by an
            // offset, so matches added meanwhile do not shift the next page.
            var plays = World.Area<Recorder>().Plays("SELECT doc FROM played WHERE json_extract(doc, '$.feat') IS NOT NULL AND json_extract(doc, '$.winner_score') > 0 AND (@0 = 0 OR course = @0) AND (@1 = 0 OR hole = @1) AND (@2 = 0 OR idx < @2) ORDER BY idx DESC LIMIT @3",
                packet.vCourse, packet.vHole, packet.vPrevMinMatchIdx, Page);
            (packet.vRecommends, packet.vMatchRecords) = (plays.ConvertAll(Recommend), plays.ConvertAll(play => play.Record));
        });
        Reads<HttpPacketCommunityChampsSingle>((_, packet) =>
            packet.vMatchRecords = World.Area<Recorder>().Read("SELECT doc FROM played WHERE json_extract(doc, '$.champs_stage_id') = @0 ORDER BY idx DESC LIMIT @1", packet.vStageId, Page));
        Nothing<HttpPacketCommunityChampionshipBest>();
        Nothing<HttpPacketESCommunity>();
        Nothing<HttpPacketCommunityDailyBest>();
        Nothing<HttpPacketCommunityWeeklyBest>();
        Nothing<HttpPacketCommunityGetComment>();
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to) => (to.vRecommends, to.vMatchRecords) = Best(0);

    (List<CommunityRecommend>, List<MatchRecord>) Best(int page)
    {
        // Rare ones first, then the latest. Old records name strokes, not results, and have no reason.
        var plays = World.Area<Recorder>().Plays("""
            SELECT doc FROM played WHERE json_extract(doc, '$.winner_gsn') <> 0 AND json_extract(doc, '$.feat') IS NOT NULL AND json_extract(doc, '$.winner_score') BETWEEN 1 AND 4
            ORDER BY json_extract(doc, '$.winner_score'), idx DESC LIMIT @0 OFFSET @1
            """, Page, page * Page);
        // Both lists come from the same plays in the same order, so entry and record at one index
        // belong together.
        return (plays.ConvertAll(Recommend), plays.ConvertAll(play => play.Record));
    }

    /// <summary>
    /// A stored feat above zero is the reason as it stands. Otherwise the winner's score decides: 1
    /// gives HoleInOne, 2 or 3 Eagle, anything else Win. A score of 3 with feat 0 thus gives 2.
    /// </summary>
    static CommunityRecommend Recommend((MatchRecord Record, int Feat) play)
    {
        var record = play.Record;
        return new()
        {
            aRecommendReason = play.Feat > 0 ? play.Feat : record.aWinnerScore switch { 1 => HoleInOne, 2 or 3 => Eagle, _ => Win }, aRecommendDate = record.aPlayDate, aMatchIdx = record.aIdx,
            aPlayerGSN = (int)record.aWinnerGSN, aPlayerIndex = record.aWinnerPlayerIdx, aChannel = record.aMatchInfo.aChannel, aCourse = record.aMatchInfo.aCourse, aHole = record.aMatchInfo.aHole,
        };
    }
}
