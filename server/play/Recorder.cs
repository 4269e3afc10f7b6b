namespace TeeSurge.Server;

/// <summary>Keeps matches with all their turns, and shows them again.</summary>
public sealed class Recorder : Area
{
    const int Kept = 50, RoomDays = 2, Page = 20, MostLogs = 8, HousePlays = 120, LostConnection = 1, Played = 2, GaveUp = 3;
    const double LongestWait = 3600;
    /// <summary>So many old matches go at a time, and then others are answered: their turns are nearly all that a server keeps.</summary>
    const int ClearedAtOnce = 100;
    const double Pause = 0.2;
    const string House = "gsn0 <= 0 AND gsn1 <= 0", Unkept = "idx NOT IN (SELECT idx FROM played)";

    long lastIndex;
    DateTime cleared;

    public override void Register()
    {
        // A match that was broken off has its number, too, and may go on.
        lastIndex = World.Store.One("SELECT MAX(idx) FROM (SELECT idx FROM played UNION ALL SELECT idx FROM turn UNION ALL SELECT json_extract(doc, '$.idx') FROM room)") as long? ?? 0;
        // They come from a version that kept other results; new ones take their place.
        World.Store.Run("DELETE FROM played WHERE gsn0 <= 0 AND gsn1 <= 0 AND json_extract(doc, '$.feat') IS NULL");
        foreach (var golfer in Full()) Clear(golfer, World.Store.Run);
        ClearRooms(World.Store.Run);
        // By way of the index, which is a hundred times smaller than the turns.
        World.Store.Run($"DELETE FROM turn WHERE idx IN (SELECT idx FROM turn WHERE {Unkept} AND idx NOT IN (SELECT json_extract(doc, '$.idx') FROM room))");
        World.Store.Commit();
        World.Store.Shrink();
        cleared = Now.Date;
        AwaitDay();

        Reads<HttpPacketReplayList>((me, packet) => packet.vMatchRecords = List(me.Gsn, packet.vIdx, Page));
        Reads<HttpPacketTargetReplayList>((_, packet) => packet.vMatchRecords = List(packet.vTarget, packet.vIdx, packet.vLimit is > 0 and < Kept ? (int)packet.vLimit : Kept));
        Reads<HttpPacketReplayEventData>((_, packet) => packet.vEvents = Events(packet.vIdx, packet.vOrder));
        Reads<HttpPacketTargetReplayEventData>((_, packet) => packet.vEvents = Events(packet.vIdx, packet.vOrder));
        Reads<HttpPacketCommunityReplayEventData>((_, packet) => packet.eventdata =
            [.. Turns(packet.vIdx).Where(turn => turn.Doc.aPlayerIdx == packet.vPlayerIdx && turn.Doc.aWinningShotID > 0 == packet.vShootout > 0).Select(turn => new CommunityReplayEventData
            {
                aIdx = turn.Doc.aIdx, aOrder = turn.Doc.aOrder, aCourse = turn.Doc.aCourse, aHole = turn.Doc.aHole, aPlayerIdx = turn.Doc.aPlayerIdx, aEvents = turn.Events,
            })]);
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to) => to.vLobbyInfo.aMatchRecord = List(me.Gsn, 0, Page);

    delegate void Change(string sql, params object?[] values);

    /// <summary>Who has more matches than are kept.</summary>
    List<long> Full() => World.Store.Rows("SELECT gsn FROM (SELECT gsn0 AS gsn FROM played WHERE gsn0 > 0 UNION ALL SELECT gsn1 FROM played WHERE gsn1 > 0) GROUP BY gsn HAVING COUNT(*) > @0", Kept).ConvertAll(row => (long)row[0]);

    /// <summary>A golfer's latest matches stay; one that he no longer needs stays for the other golfer.</summary>
    /// <returns>How many he no longer needs.</returns>
    int Clear(long gsn, Change change)
    {
        var all = World.Store.Rows("SELECT idx FROM played WHERE gsn0 = @0 OR gsn1 = @0 ORDER BY idx DESC LIMIT -1 OFFSET @1", gsn, Kept);
        foreach (var old in all)
        {
            change("UPDATE played SET gsn0 = CASE gsn0 WHEN @1 THEN 0 ELSE gsn0 END, gsn1 = CASE gsn1 WHEN @1 THEN 0 ELSE gsn1 END WHERE idx = @0", old[0], gsn);
            Drop("idx = @0", change, old[0]);
        }
        return all.Count;
    }

    /// <summary>Matches that nobody needs, with their turns.</summary>
    static void Drop(string which, Change change, params object?[] values)
    {
        change($"DELETE FROM turn WHERE idx IN (SELECT idx FROM played WHERE {House} AND {which})", values);
        change($"DELETE FROM played WHERE {House} AND {which}", values);
    }

    /// <summary>One that isn't over goes on when its golfer comes back, who has paid for it. Who plays a hole alone does so in a round, which is over by then.</summary>
    void ClearRooms(Change change)
    {
        const string old = "FROM room WHERE json_extract(doc, '$.made') < @0 AND (json_extract(doc, '$.state') >= @1 OR json_array_length(doc, '$.golfers') < 2)";
        object?[] values = [ParseUtil.Text(Now.AddDays(-RoomDays)), (int)ROOM_FSM_STATE.RESULT];
        change($"DELETE FROM turn WHERE idx IN (SELECT json_extract(doc, '$.idx') {old}) AND {Unkept}", values);
        change($"DELETE {old}", values);
    }

    /// <summary>A server may stay open for weeks, and its machine sleep meanwhile.</summary>
    void AwaitDay() => World.Later(Math.Clamp((Now.Date.AddDays(1) - Now).TotalSeconds + 0.1, 0.1, LongestWait), () =>
    {
        ClearOfDay();
        AwaitDay();
    });

    /// <summary>Once a day.</summary>
    internal void ClearOfDay()
    {
        if (cleared == Now.Date) return;
        cleared = Now.Date;
        ClearRooms(World.Write);
        ClearSome(new(Full()));
    }

    void ClearSome(Queue<long> golfers)
    {
        for (var count = 0; count < ClearedAtOnce && golfers.TryDequeue(out var golfer);) count += Clear(golfer, World.Write);
        if (golfers.Count > 0) World.Later(Pause, () => ClearSome(golfers));
        Forget();
    }

    /// <summary>What is read again shows no match whose recording is gone.</summary>
    void Forget()
    {
        World.Area<Community>().Renew();
        World.Afterwards(known.Clear);
    }

    /// <summary>Of the plays without a person the latest stay, and the last one of each hole.</summary>
    public void Thin()
    {
        Drop($"idx NOT IN (SELECT idx FROM played WHERE {House} ORDER BY idx DESC LIMIT {HousePlays}) AND idx NOT IN (SELECT MAX(idx) FROM played WHERE {House} GROUP BY course, hole)", World.Write);
        Forget();
    }

    public long NextIndex() => ++lastIndex;

    /// <summary>Stores the last turn with what happened in it.</summary>
    public void Keep(RoomState room, List<TurnEvent> events)
    {
        if (room.Turns.Count > 0) Keep(room, room.Turns[^1], events);
    }

    public void Keep(RoomState room, MatchReplay turn, List<TurnEvent> events) =>
        World.Write("INSERT OR REPLACE INTO turn VALUES(@0, @1, @2, @3)", room.Index, turn.aOrder, Json.Text(Wire.Out(turn)), Recording.Write(events));

    /// <param name="feat">Why a house golfer's play is shown afterwards; 0 for ordinary matches.</param>
    public void Store(RoomState room, int winner, List<UserMatchResult> results, int feat = 0)
    {
        var doc = Wire.Members(Record(room, winner, results[winner].aIsWin, Now));
        doc.Add(("feat", (long)feat));
        World.Write("INSERT OR REPLACE INTO played VALUES(@0, @1, @2, @3, @4, @5, @6)", room.Index, room.Golfers[0].Gsn, room.IsSolo ? 0L : room.Golfers[1].Gsn,
            room.Match.aCourse, room.Match.aHole, ParseUtil.Text(Now), Json.Text(doc));
        World.Area<Community>().Add(room.Index);
    }

    /// <param name="isWon">A golfer alone has no winner when he gave up.</param>
    internal static MatchRecord Record(RoomState room, int winner, bool isWon, DateTime now)
    {
        RoomGolfer first = room.Golfers[0], second = room.Golfers[^1], best = room.Golfers[winner];
        var (match, battle, isShootOut) = (room.Match, room.Match.aMatchClanBattle, room.ShootOut > 0);
        // The strokes of a shoot-out come after the hole.
        var strokes = isShootOut ? best.Shots.Take(best.Score).ToList() : best.Shots;
        MatchRecord record = new()
        {
            aIdx = room.Index, aPlayDate = now, aMatchInfo = match, aMatchReplays = room.Turns, aVersion = 1, aShootout = isShootOut ? 1 : 0,
            aEndType0 = End(first), aEndType1 = room.IsSolo ? 0 : End(second), aScore0 = first.Score, aScore1 = room.IsSolo ? 0 : second.Score,
            aWinnerGSN = isWon ? best.Gsn : 0, aWinnerPlayerIdx = winner, aWinnerScore = best.Holed || isShootOut ? Result(match, strokes.Count) : 0,
            aWinningShotID = match.aWinningShotID, aShotCount = strokes.Count, aBallCode = best.BallCode > 0 ? best.BallCode : match.aMatchUsers[winner].aGolfBallCode,
            aShotLogs = [.. strokes.Take(MostLogs)], aShot1WindAngle = room.Turns.Find(turn => turn.aPlayerIdx == winner) is { } begin ? ShotData.WindAngle(begin.aWindDirection) : 0,
            aChampsID = match.aChampID, aChampsRound = room.ChampsRound, aChampsSession = room.ChampsSession, aChampsDivision = match.aChampID > 0 ? match.aChannel / 1000 % 10 : 0,
            aClanBattleSeason = battle?.aSeason ?? 0, aClanBattleRound = battle?.aRound ?? 0, aClanBattleStageId = battle?.aStageID ?? 0,
        };
        if (!isShootOut) return record;
        var shot = room.Turns.FindLastIndex(turn => turn.aWinningShotID > 0 && turn.aPlayerIdx == winner);
        (record.aWinningShotCourse, record.aWinningShotHole, record.aShootoutShotIdx) = (match.aCourse, match.aHole, shot + 1);
        (record.aWinningShot0, record.aWinningShot1, record.aShootOutYard) = (Left(first), Left(second), Left(best));
        if (shot >= 0) record.aShootoutWindAngleMilli = ShotData.WindAngle(room.Turns[shot].aWindDirection);
        return record;

        static int End(RoomGolfer golfer) => golfer.Lost ? LostConnection : golfer.Forfeited ? GaveUp : Played;
        static int Left(RoomGolfer golfer) => double.IsFinite(golfer.Remain) ? (int)MatchRules.Hundredths(golfer.Remain) : 0;
    }

    /// <summary>A hole's result as records name it: 1 is a hole in one, 8 anything from a triple bogey on.</summary>
    static int Result(MatchInfo match, int strokes) => Math.Min((int)GolfScore.TripleBogey,
        (int)GolfRule.GetInstance(GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(match.aCourse, match.aHole))?.aPar ?? 3, default).GetHoleInType(strokes) + 1);

    public List<MatchRecord> List(long gsn, long before, int count) => [.. World.Store.Rows($"SELECT idx FROM played WHERE idx IN ({Latest}) ORDER BY idx DESC LIMIT @2", gsn, before > 0 ? before : long.MaxValue, count)
        .Select(row => Get((long)row[0])!.Value.Record)];

    const int MostRead = 3000;
    readonly Dictionary<long, (MatchRecord Record, int Feat)> known = [];

    /// <summary>A match doesn't change any more, so it is read once for all who look at it.</summary>
    public (MatchRecord Record, int Feat)? Get(long index)
    {
        if (known.TryGetValue(index, out var play)) return play;
        if (Plays("SELECT doc FROM played WHERE idx = @0", index) is not [var read]) return null;
        if (known.Count >= MostRead) known.Clear();
        return known[index] = read;
    }

    /// <summary>A golfer's latest matches before one, found by way of both indexes; from each as many as are wanted in all.</summary>
    public const string Latest = "SELECT * FROM (SELECT idx FROM played WHERE gsn0 = @0 AND idx < @1 ORDER BY idx DESC LIMIT @2) UNION SELECT * FROM (SELECT idx FROM played WHERE gsn1 = @0 AND idx < @1 ORDER BY idx DESC LIMIT @2)";
    public List<MatchRecord> Read(string sql, params object?[] values) => Plays(sql, values).ConvertAll(play => play.Record);

    /// <summary>Matches with the reason why a house golfer's play is shown, 0 for those of others.</summary>
    public List<(MatchRecord Record, int Feat)> Plays(string sql, params object?[] values) => World.Store.Rows(sql, values).ConvertAll(row =>
    {
        var doc = (JsonObj)Json.Parse((string)row[0])!;
        return (Wire.Read<MatchRecord>(doc), ParseUtil.GetInt(doc, "feat", 0));
    });

    /// <summary>How often a hole was played with each result, in percent: 1 hole in one, 2 albatross, 3 eagle, 4 birdie, 5 par, 6 bogey, 0 anything else.</summary>
    public JsonObj Statistics(int course, int hole)
    {
        var par = GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(course, hole))?.aPar ?? 3;
        var counts = new int[7];
        foreach (var row in World.Store.Rows("SELECT json_extract(doc, '$.score0'), json_extract(doc, '$.score1') FROM played WHERE course = @0 AND hole = @1 ORDER BY idx DESC LIMIT @2", course, hole, Kept))
            foreach (var score in row.OfType<long>().Where(score => score > 0)) counts[score == 1 ? 1 : score - par is >= -3 and <= 1 and var over ? (int)over + 5 : 0]++;
        var all = Math.Max(1, counts.Sum());
        return new(counts.Select((count, i) => KeyValuePair.Create($"score_{i}", (object?)Math.Round(100.0 * count / all, 1))));
    }

    string Events(long index, int order) => World.Store.One("SELECT events FROM turn WHERE idx = @0 AND ord = @1", index, order) as string ?? throw new GameError(ERRCODE.INVALID_ROOM);

    List<(MatchReplay Doc, string Events)> Turns(long index) =>
        World.Store.Rows("SELECT doc, events FROM turn WHERE idx = @0 ORDER BY ord", index).ConvertAll(row => (Wire.Read<MatchReplay>(Json.Parse((string)row[0])), (string)row[1]));
}
