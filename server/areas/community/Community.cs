namespace TeeSurge.Server;

/// <summary>Shows matches of all players that are worth watching.</summary>
public sealed partial class Community : Area
{
    const int Page = 20, BestPlays = 2, OpenTours = 2, HoleInOne = 1, Eagle = 2, Win = 3, ChampionshipReason = 3, LostHole = 7;

    /// <summary>Whether one of the wanted clubs struck any stroke that a record keeps. The list is read once for all records.</summary>
    static readonly string UsedClubs = string.Join(" OR ", Enumerable.Range(1, MatchRecord.cShotLogs).Select(stroke => $"json_extract(doc, '$.shot{stroke}_clubcode') IN (SELECT value FROM json_each(@5))"));

    public override void Register()
    {
        Reads<HttpPacketCommunityRecommends>((me, packet) => (packet.vRecommends, packet.vMatchRecords) = Best(me, Math.Max(0, packet.vPage)));
        Reads<HttpPacketCommunitySearch>((_, packet) =>
        {
            var plays = World.Area<Recorder>().Plays("SELECT doc FROM played WHERE json_extract(doc, '$.feat') IS NOT NULL AND json_extract(doc, '$.winner_score') > 0 AND (@0 = 0 OR course = @0) AND (@1 = 0 OR hole = @1) AND (@2 = 0 OR idx < @2)"
                + $" AND (@4 = 0 OR json_extract(doc, '$.winner_score') = @4) AND (@5 = '[]' OR {UsedClubs}) ORDER BY idx DESC LIMIT @3",
                packet.vCourse, packet.vHole, packet.vPrevMinMatchIdx, Page, packet.vScore, $"[{string.Join(',', packet.vClubs.Distinct().Where(club => GolfClubSpecTable.get.GetSpec(club, 1) != null))}]");
            (packet.vRecommends, packet.vMatchRecords) = (plays.ConvertAll(Recommend), plays.ConvertAll(play => play.Record));
        });
        Reads<HttpPacketCommunityChampsSingle>((_, packet) =>
        {
            packet.vMatchRecords = Stage(packet.vStageId, "> 0");
            if (packet.vMatchRecords.Count >= BestPlays) return;
            packet.vReplayMatchRecords = Stage(packet.vStageId, "<= 0");
            if (packet.vMatchRecords.Count + packet.vReplayMatchRecords.Count < BestPlays) World.Area<Exhibition>().Show(packet.vStageId);
        });
        Reads<HttpPacketCommunityChampionshipBest>((me, packet) =>
        {
            packet.vMatchRecords = OfChampionship(me, packet.vDivision);
            packet.vChampionshipBests = packet.vMatchRecords.ConvertAll(ChampionshipBest);
        });
        Nothing<HttpPacketESCommunity>();
        Nothing<HttpPacketCommunityDailyBest>();
        Nothing<HttpPacketCommunityWeeklyBest>();
        Nothing<HttpPacketCommunityGetComment>();
    }

    /// <summary>Somebody will look at a hole of a championship before long.</summary>
    public void Prepare(int stage)
    {
        if (Stage(stage, "> 0").Count + Stage(stage, "<= 0").Count < BestPlays) World.Area<Exhibition>().Show(stage);
    }

    /// <summary>The best that people, or house golfers, have played on a hole of a championship.</summary>
    List<MatchRecord> Stage(int stage, string golfers) => World.Area<Recorder>().Read(
        $"SELECT doc FROM played WHERE json_extract(doc, '$.champs_stage_id') = @0 AND json_extract(doc, '$.winner_score') > 0 AND json_extract(doc, '$.winner_gsn') {golfers} ORDER BY json_extract(doc, '$.winner_score'), idx DESC LIMIT @1",
        stage, BestPlays);

    /// <summary>
    /// The best that others have played on each hole of a division's championship, people first. House golfers play such a hole once for all
    /// championships that have it, so what they show is named after the present one.
    /// </summary>
    List<MatchRecord> OfChampionship(Player me, int division)
    {
        if (Championship.Event(me) is not { } now || ChampionShipAssetSpecTable.get.GetSpec(now.aId)?.aStages.GetValueOrDefault((ChampionShipAssetSpecTable.EDivision)division) is not { } stages) return [];
        var clock = ChampsClock.Get(now, null, true, Now);
        List<MatchRecord> plays = [];
        foreach (var stage in stages.Distinct())
        {
            Prepare(stage);
            var best = World.Area<Recorder>().Read("""
                SELECT doc FROM played WHERE json_extract(doc, '$.champs_stage_id') = @0 AND json_extract(doc, '$.winner_score') BETWEEN 1 AND 5 AND json_extract(doc, '$.winner_gsn') NOT IN (0, @1)
                ORDER BY json_extract(doc, '$.winner_score'), json_extract(doc, '$.winner_gsn') < 0, idx DESC LIMIT 1
                """, stage, me.Gsn);
            foreach (var play in best.Where(play => play.aChampsID == 0))
                (play.aChampsID, play.aChampsRound, play.aChampsSession, play.aMatchInfo.aChannel) = (now.aId, clock.aRound, clock.aSession, Championship.Channel(now.aId, division));
            plays.AddRange(best);
        }
        return plays;
    }

    static CommunityChampionshipBest ChampionshipBest(MatchRecord record) => new()
    {
        aMatchIdx = record.aIdx, aReason = ChampionshipReason, aPlayerIndex = record.aWinnerPlayerIdx, aPlayerGSN = (int)record.aWinnerGSN, aChannel = record.aMatchInfo.aChannel,
        aCourse = record.aMatchInfo.aCourse, aHole = record.aMatchInfo.aHole, aId = record.aChampsID, aRound = record.aChampsRound, aSession = record.aChampsSession,
    };

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        (to.vRecommends, to.vMatchRecords) = Best(me, 0);
        Greet(me, to);
    }

    (List<CommunityRecommend>, List<MatchRecord>) Best(Player me, int page)
    {
        var (recommends, records) = (new List<CommunityRecommend>(), new List<MatchRecord>());
        foreach (var (index, reason) in ForYou(me).Skip(page * Page).Take(Page))
        {
            if (World.Area<Recorder>().Get(index) is not { } play) continue;
            recommends.Add(Recommend(play));
            recommends[^1].aRecommendReason = reason;
            records.Add(play.Record);
        }
        return (recommends, records);
    }

    /// <summary>A play that the lists show.</summary>
    readonly record struct Play(long Index, long Golfer, int Feat, int Score, long Channel, long Course, long Hole, string Day, bool IsHouse);

    const int ShownPlays = 500;
    const string Good = "json_extract(doc, '$.feat') IS NOT NULL AND json_extract(doc, '$.winner_score') BETWEEN 1 AND 4 AND json_extract(doc, '$.winner_gsn') <> 0";
    List<Play>? shown;

    /// <summary>The latest good plays of people, and those of house golfers. They are the same for everybody, so they stay in memory. The plus keeps the search from taking a longer way by an index.</summary>
    List<Play> Shown => shown ??= Find($"""
        idx IN (SELECT * FROM (SELECT idx FROM played WHERE +gsn0 >= 0 AND {Good} ORDER BY idx DESC LIMIT {ShownPlays}) UNION ALL SELECT idx FROM played WHERE gsn0 < 0 AND {Good}) ORDER BY idx
        """);

    List<Play> Find(string which, params object?[] values) => World.Store.Rows($"""
        SELECT idx, json_extract(doc, '$.winner_gsn'), json_extract(doc, '$.feat'), json_extract(doc, '$.winner_score'), json_extract(doc, '$.channel'), course, hole, date(date), gsn0 < 0 FROM played WHERE {which}
        """, values).ConvertAll(row => new Play((long)row[0], (long)row[1], (int)(long)row[2], (int)(long)row[3], (long)row[4], (long)row[5], (long)row[6], (string)row[7], (long)row[8] != 0));

    /// <summary>A new match is in the lists once it is stored.</summary>
    public void Add(long index) => World.Afterwards(() =>
    {
        if (shown == null) return;
        shown.AddRange(Find($"idx = @0 AND {Good}", index));
        if (shown.Count(play => !play.IsHouse) > ShownPlays) shown.RemoveAt(shown.FindIndex(play => !play.IsHouse));
    });

    /// <summary>Old matches are being cleared away.</summary>
    public void Renew() => World.Afterwards(() => shown = null);

    /// <summary>
    /// The first page begins with today's rarest feat. Then people, the hole that he has just lost, and feats take turns: neighbours differ in golfer and reason where that is possible,
    /// and three of five start without a download. All others follow, the latest first. Old records name strokes, not results, and have no reason.
    /// </summary>
    List<(long Index, int Reason)> ForYou(Player me)
    {
        var lost = World.Store.Rows($"SELECT course, hole FROM played WHERE idx IN ({Recorder.Latest}) AND json_extract(doc, '$.winner_gsn') NOT IN (0, @0) ORDER BY idx DESC LIMIT 1", me.Gsn, long.MaxValue, Page)
            is [var match] ? ((long)match[0], (long)match[1]) : default;
        var left = Shown.Where(play => play.Golfer != me.Gsn).OrderBy(play => play.Score).ThenByDescending(play => play.Index).Select(play => (play.Index, play.Golfer,
            Reason: (play.Course, play.Hole) == lost ? LostHole : Reason(play.Feat, play.Score), IsNear: play.Channel <= Math.Max(OpenTours, me.HighestTour), IsFeat: play.Feat > 0, play.Day)).ToList();
        List<(long, int)> order = [];
        var last = left.FirstOrDefault() with { Golfer = 0, Reason = -1 };
        while (order.Count < Page && left.Count > 0)
        {
            var place = order.Count;
            last = place == 0 ? left.OrderByDescending(play => play.IsFeat).ThenByDescending(play => play.Day, StringComparer.Ordinal).First() : left.OrderBy(play =>
                (play.Golfer == last.Golfer || play.Reason == last.Reason ? 4 : 0) + (place % 5 is 1 or 2 or 4 && !play.IsNear ? 2 : 0) + (IsTurn(play.Golfer, play.Reason) ? 0 : 1)).First();
            left.Remove(last);
            order.Add((last.Index, last.Reason));

            bool IsTurn(long golfer, int reason) => (place % 3) switch { 1 => golfer > 0, 2 => reason == LostHole, _ => golfer < 0 && reason != LostHole };
        }
        return [.. order, .. left.OrderByDescending(play => play.Index).Select(play => (play.Index, play.Reason))];
    }

    static int Reason(int feat, int score) => feat > 0 ? feat : score switch { 1 => HoleInOne, 2 or 3 => Eagle, _ => Win };

    static CommunityRecommend Recommend((MatchRecord Record, int Feat) play)
    {
        var record = play.Record;
        return new()
        {
            aRecommendReason = Reason(play.Feat, record.aWinnerScore), aRecommendDate = record.aPlayDate, aMatchIdx = record.aIdx,
            aPlayerGSN = (int)record.aWinnerGSN, aPlayerIndex = record.aWinnerPlayerIdx, aChannel = record.aMatchInfo.aChannel, aCourse = record.aMatchInfo.aCourse, aHole = record.aMatchInfo.aHole,
        };
    }
}
