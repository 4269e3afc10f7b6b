using System.Collections.Concurrent;

namespace TeeSurge.Server;

/// <summary>Lets house golfers play what is worth watching: a programme to begin with, and something new each day.</summary>
public sealed partial class Exhibition : Area
{
    /// <summary>A hole as it was played, with what happened in each turn.</summary>
    public sealed record Round(RoomState Room, List<List<TurnEvent>> Turns, int Feat);

    const int EachKind = 8, Daily = 4, OpenTours = 2, LastTour = 9, Attempts = 40, Failures = 4;
    /// <summary>Seconds, real ones: a server that only lives for a moment is left alone, however fast its games are.</summary>
    const double Begins = 60, Pause = 1;

    readonly ConcurrentQueue<(Feat Feat, GolfMapSpec Hole)> programme = [];
    bool isPlaying;
    DateTime? played;

    public override void Register()
    {
        if (!Programme().Any()) return;
        Task.Delay(TimeSpan.FromSeconds(World.Settings.Everything ? 0 : Begins), World.Stopping)
            .ContinueWith(_ => World.Post(() => Order(Programme().ToList())), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    /// <summary>The new plays are in the next list.</summary>
    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        if (isPlaying || played == Now.Date) return;
        played = Now.Date;
        // Before the programme has begun it is enough to wait for it.
        if (World.Store.One("SELECT MAX(date) FROM played WHERE gsn0 <= 0 AND gsn1 <= 0") is not string last || string.CompareOrdinal(last, ParseUtil.Text(Now.Date)) >= 0) return;
        Random chance = new(Now.DayOfYear);
        Order([.. Feat.All.Take(Daily).Select(feat => (feat, Pick(Holes().Where(feat.Hole).ToList(), chance)))]);
    }

    /// <summary>Holes that a tour plays.</summary>
    static List<GolfMapSpec> Holes() =>
        [.. Enumerable.Range(1, LastTour).SelectMany(tour => GolfTourSpecTable.get.GetSpec(tour)?.aCourses ?? []).Distinct().SelectMany(course => GolfMapSpecTable.get.GetTourGroup(course) ?? [])];

    static int TourOf(GolfMapSpec hole) => Enumerable.Range(1, LastTour).FirstOrDefault(tour => GolfTourSpecTable.get.GetSpec(tour)?.aCourses?.Contains(hole.aCourse) == true);

    static GolfMapSpec Pick(List<GolfMapSpec> holes, Random chance) => holes[chance.Next(holes.Count)];

    /// <summary>What is still to be played of it: the best of each hole, then long putts and drives. It starts with one of three kinds.</summary>
    IEnumerable<(Feat Feat, GolfMapSpec Hole)> Programme()
    {
        var there = World.Store.Rows("SELECT json_extract(doc, '$.feat'), course, hole FROM played WHERE gsn0 <= 0 AND gsn1 <= 0 AND json_extract(doc, '$.feat') > 0")
            .ConvertAll(row => (Reason: (int)(long)row[0], Map: GolfMapSpec.GetKey((int)(long)row[1], (int)(long)row[2])));
        var holes = Holes();
        // Once it was complete, older plays make room for newer ones.
        if (there.Count >= holes.Count + 2 * EachKind) return [];
        var best = holes.ConvertAll(hole => (Feat: Feat.HoleInOne.Hole(hole) ? Feat.HoleInOne : Feat.Approach, Hole: hole));
        var missing = best.FindAll(one => !there.Exists(old => old.Map == GolfMapSpec.GetKey(one.Hole.aCourse, one.Hole.aHole) && old.Reason != Feat.LongDrive.Reason));
        var (putts, drives) = (Missing(Feat.LongPutt), Missing(Feat.LongDrive));
        List<(Feat, GolfMapSpec)> first = [.. missing.Where(one => one.Feat == Feat.HoleInOne).Take(1), .. missing.Where(one => one.Feat == Feat.Approach).Take(1), .. putts.Take(1)];
        return first.Concat(missing).Concat(putts).Concat(drives).Distinct();

        List<(Feat Feat, GolfMapSpec Hole)> Missing(Feat feat)
        {
            var fitting = holes.FindAll(hole => feat.Hole(hole));
            List<GolfMapSpec> open = fitting.FindAll(hole => TourOf(hole) <= OpenTours), rest = fitting.FindAll(hole => TourOf(hole) > OpenTours);
            return [.. Enumerable.Range(0, EachKind).Skip(there.Count(old => old.Reason == feat.Reason)).Select(i => (feat, i % 2 == 0 ? open[i / 2 % open.Count] : rest[i / 2 % rest.Count]))];
        }
    }

    void Order(List<(Feat Feat, GolfMapSpec Hole)> plays)
    {
        if (!World.Settings.Exhibits) return;
        foreach (var play in plays) programme.Enqueue(play);
        Begin();
    }

    void Begin()
    {
        if (isPlaying || programme.IsEmpty && wanted.IsEmpty) return;
        isPlaying = true;
        new Thread(Play) { Name = "Exhibition", IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    }

    /// <summary>What somebody waits for comes before the programme.</summary>
    void Play()
    {
        try
        {
            Random chance = new();
            var isDue = !programme.IsEmpty;
            while (!World.Stopping.WaitHandle.WaitOne(TimeSpan.FromSeconds(Pause)))
            {
                // It stays in the list until it was played, so that nobody asks for it twice.
                if (wanted.TryPeek(out var stage))
                {
                    Play(stage, chance);
                    wanted.TryDequeue(out _);
                }
                else if (programme.TryDequeue(out var next)) Play(next.Feat, next.Hole, chance);
                else break;
            }
            if (isDue) World.Do(World.Area<Recorder>().Thin).Wait();
        }
        catch (Exception) when (World.Stopping.IsCancellationRequested)
        {
        }
        catch (Exception e)
        {
            ServerLog.Write("The house golfers can't play", e);
            programme.Clear();
            wanted.Clear();
        }
        finally
        {
            World.Post(() =>
            {
                isPlaying = false;
                Begin();
            });
        }
    }

    void Play(Feat feat, GolfMapSpec hole, Random chance)
    {
        // A par 5 may allow no approach that drops, but a long putt; and what one hole doesn't allow another one does.
        var round = Play(hole, feat, chance) ?? (feat == Feat.Approach ? Play(hole, Feat.LongPutt, chance) : null) ?? Play(Pick(Holes().FindAll(other => feat.Hole(other)), chance), feat, chance);
        if (round != null) World.Do(() => Store(round)).Wait();
    }

    void Store(Round round)
    {
        var (recorder, room) = (World.Area<Recorder>(), round.Room);
        room.Index = recorder.NextIndex();
        World.Area<Clans>().Sign(room.Match);
        for (var turn = 0; turn < round.Turns.Count; turn++)
        {
            room.Turns[turn].aIdx = room.Index;
            recorder.Keep(room, room.Turns[turn], round.Turns[turn]);
        }
        recorder.Store(room, 0, [new() { aIsWin = true }, new()], round.Feat);
    }

    /// <summary>Two house golfers play a hole until the first one has won it with the feat, and with a birdie or better; none if he never does.</summary>
    Round? Play(GolfMapSpec hole, Feat feat, Random chance)
    {
        var failures = 0;
        for (var attempt = 0; attempt < Attempts && !World.Stopping.IsCancellationRequested; attempt++)
        {
            // Others don't have the clubs for it.
            var golfers = World.HouseGolfers.Group(chance, 2, HouseGolfer.WellEquipped, 100).ToList();
            MatchInfo match = new()
            {
                aChannel = TourOf(hole), aCourse = hole.aCourse, aHole = hole.aHole, aRandomSeed = chance.Next(1000),
                aMatchUsers = golfers.ConvertAll(golfer => HouseGolfer.User(golfer, TourOf(hole))),
            };
            if (Play(World.Settings.ContentFolder, match, chance, feat, out var impossible) is { } round) return round;
            // Another wind may allow it.
            if (impossible && ++failures == Failures) return null;
        }
        return null;
    }

    /// <summary>Plays a hole to its end, one stroke each in turn. With a feat it ends as soon as the first golfer has missed it.</summary>
    /// <param name="impossible">He had the chance, but no stroke ever did it.</param>
    internal static Round? Play(string content, MatchInfo match, Random chance, Feat? feat, out bool impossible)
    {
        impossible = false;
        RoomState room = new() { Match = match, Golfers = match.aMatchUsers.ConvertAll(user => new RoomGolfer { Gsn = user.aProfile!.aUserInfo!.aGSN, BallCode = user.aGolfBallCode }) };
        var par = GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(match.aCourse, match.aHole))!.aPar;
        List<List<TurnEvent>> turns = [];
        var achieved = false;
        while (MatchRules.Next(room.Golfers.ConvertAll(golfer => golfer.Standing)) is (MatchRules.Step.Play, var who))
        {
            room.Begin(who, chance);
            var (left, asked) = (room.Current.Remain, false);
            List<TurnEvent> events = [];
            HouseGolfer.Play(content, HouseGolfer.Look(room), (what, at) =>
            {
                (what.aPlayerIdx, what.aFrame) = (who, (int)(at * 1000));
                events.Add(what);
            }, feat == null || who != 0 || achieved ? null : shot => (asked = feat.Stroke(shot, left)) ? feat.Fits(shot) : null);
            if (events.OfType<PlayEventShot>().FirstOrDefault() is not { } shot)
            {
                impossible = asked;
                return null;
            }
            achieved |= asked;
            room.Strike(shot, shot.aPlayEventLog!.aElapsedTimeMilli);
            turns.Add(events);
            if (feat != null && !room.Golfers[0].Holed && room.Golfers[0].Strokes >= par - 1) return null;
        }
        foreach (var golfer in room.Golfers) golfer.Score = golfer.Strokes;
        return feat == null || achieved && room.Golfers[0].Holed && !room.Golfers[^1].Holed ? new(room, turns, feat?.Reason ?? 0) : null;
    }
}
