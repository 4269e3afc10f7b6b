namespace TeeSurge.Server;

/// <summary>Shows matches of all players that are worth watching.</summary>
public sealed class Community : Area
{
    const int Page = 20, HoleInOne = 1, Eagle = 2, Win = 3;

    public override void Register()
    {
        Reads<HttpPacketCommunityRecommends>((_, packet) => (packet.vRecommends, packet.vMatchRecords) = Best(Math.Max(0, packet.vPage)));
        Reads<HttpPacketCommunitySearch>((_, packet) =>
        {
            var records = World.Area<Recorder>().Read("SELECT doc FROM played WHERE (@0 = 0 OR course = @0) AND (@1 = 0 OR hole = @1) AND (@2 = 0 OR idx < @2) ORDER BY idx DESC LIMIT @3",
                packet.vCourse, packet.vHole, packet.vPrevMinMatchIdx, Page);
            (packet.vRecommends, packet.vMatchRecords) = (records.ConvertAll(Recommend), records);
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
        // Few strokes first, then the latest.
        var records = World.Area<Recorder>().Read("SELECT doc FROM played WHERE json_extract(doc, '$.winner_gsn') <> 0 ORDER BY json_extract(doc, '$.winner_score'), idx DESC LIMIT @0 OFFSET @1", Page, page * Page);
        return (records.ConvertAll(Recommend), records);
    }

    static CommunityRecommend Recommend(MatchRecord record) => new()
    {
        aRecommendReason = record.aWinnerScore switch { 1 => HoleInOne, 2 => Eagle, _ => Win }, aRecommendDate = record.aPlayDate, aMatchIdx = record.aIdx, aPlayerGSN = (int)record.aWinnerGSN,
        aPlayerIndex = record.aWinnerPlayerIdx, aChannel = record.aMatchInfo.aChannel, aCourse = record.aMatchInfo.aCourse, aHole = record.aMatchInfo.aHole,
    };
}
