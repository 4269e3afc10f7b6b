namespace TeeSurge.Server;

/// <summary>Keeps matches with all their turns, and shows them again.</summary>
public sealed class Recorder : Area
{
    const int Kept = 50, RoomDays = 2, Page = 20, MostLogs = 8;

    long lastIndex;

    public override void Register()
    {
        lastIndex = World.Store.One("SELECT MAX(idx) FROM played") as long? ?? 0;
        foreach (var row in World.Store.Rows("SELECT gsn FROM player"))
            foreach (var old in World.Store.Rows("SELECT idx FROM played WHERE gsn0 = @0 OR gsn1 = @0 ORDER BY idx DESC LIMIT -1 OFFSET @1", row[0], Kept))
                Drop((long)old[0], (long)row[0]);
        World.Store.Run("DELETE FROM turn WHERE idx NOT IN (SELECT idx FROM played) AND idx < @0", lastIndex);
        World.Store.Run("DELETE FROM room WHERE json_extract(doc, '$.made') < @0", ParseUtil.Text(Now.AddDays(-RoomDays)));
        World.Store.Commit();

        Reads<HttpPacketReplayList>((me, packet) => packet.vMatchRecords = List(me.Gsn, packet.vIdx, Page));
        Reads<HttpPacketTargetReplayList>((_, packet) => packet.vMatchRecords = List(packet.vTarget, packet.vIdx, (int)Math.Clamp(packet.vLimit, 1, Page)));
        Reads<HttpPacketReplayEventData>((_, packet) => packet.vEvents = Events(packet.vIdx, packet.vOrder));
        Reads<HttpPacketTargetReplayEventData>((_, packet) => packet.vEvents = Events(packet.vIdx, packet.vOrder));
        Reads<HttpPacketCommunityReplayEventData>((_, packet) => packet.eventdata =
            [.. Turns(packet.vIdx).Where(turn => turn.Doc.aPlayerIdx == packet.vPlayerIdx && turn.Doc.aWinningShotID > 0 == packet.vShootout > 0).Select(turn => new CommunityReplayEventData
            {
                aIdx = turn.Doc.aIdx, aOrder = turn.Doc.aOrder, aCourse = turn.Doc.aCourse, aHole = turn.Doc.aHole, aPlayerIdx = turn.Doc.aPlayerIdx, aEvents = turn.Events,
            })]);
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to) => to.vLobbyInfo.aMatchRecord = List(me.Gsn, 0, Page);

    /// <summary>A match stays for the other golfer.</summary>
    void Drop(long index, long gsn)
    {
        World.Store.Run("UPDATE played SET gsn0 = CASE gsn0 WHEN @1 THEN 0 ELSE gsn0 END, gsn1 = CASE gsn1 WHEN @1 THEN 0 ELSE gsn1 END WHERE idx = @0", index, gsn);
        World.Store.Run("DELETE FROM played WHERE idx = @0 AND gsn0 <= 0 AND gsn1 <= 0", index);
    }

    public long NextIndex() => ++lastIndex;

    /// <summary>Stores the last turn with what happened in it.</summary>
    public void Keep(RoomState room, List<TurnEvent> events)
    {
        if (room.Turns.Count > 0) Keep(room, room.Turns[^1], events);
    }

    public void Keep(RoomState room, MatchReplay turn, List<TurnEvent> events) =>
        World.Write("INSERT OR REPLACE INTO turn VALUES(@0, @1, @2, @3)", room.Index, turn.aOrder, Json.Text(Wire.Out(turn)), Recording.Write(events));

    public void Store(RoomState room, int winner, List<UserMatchResult> results)
    {
        RoomGolfer first = room.Golfers[0], second = room.Golfers[^1];
        MatchRecord record = new()
        {
            aIdx = room.Index, aPlayDate = Now, aMatchInfo = room.Match, aMatchReplays = room.Turns, aVersion = 1, aShootout = room.ShootOut > 0 ? 1 : 0,
            aEndType0 = first.Forfeited ? 1 : 0, aEndType1 = second.Forfeited ? 1 : 0, aScore0 = first.Score, aScore1 = room.IsSolo ? 0 : second.Score,
            aWinnerGSN = results[winner].aIsWin ? room.Golfers[winner].Gsn : 0, aWinnerPlayerIdx = winner, aWinnerScore = room.Golfers[winner].Score,
            aWinningShotCourse = room.Match.aCourse, aWinningShotHole = room.Match.aHole, aWinningShotID = room.Match.aWinningShotID, aShotCount = room.Golfers[winner].Score, aBallCode = room.Golfers[winner].BallCode,
            aShotLogs = [.. room.ShotClubs.Take(MostLogs).Select(club => new ShotLog { aClubCode = club, aClubLevel = 1 })],
        };
        World.Write("INSERT OR REPLACE INTO played VALUES(@0, @1, @2, @3, @4, @5, @6)", room.Index, first.Gsn, room.IsSolo ? 0L : second.Gsn, room.Match.aCourse, room.Match.aHole, ParseUtil.Text(Now), Json.Text(Wire.Out(record)));
    }

    public List<MatchRecord> List(long gsn, long before, int count) => Read("SELECT doc FROM played WHERE (gsn0 = @0 OR gsn1 = @0) AND idx < @1 ORDER BY idx DESC LIMIT @2", gsn, before > 0 ? before : long.MaxValue, count);
    public List<MatchRecord> Read(string sql, params object?[] values) => World.Store.Rows(sql, values).ConvertAll(row => Wire.Read<MatchRecord>(Json.Parse((string)row[0])));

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
