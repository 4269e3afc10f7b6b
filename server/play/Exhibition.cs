namespace TeeSurge.Server;

/// <summary>Lets house golfers play some holes when nobody has played yet, so that there is something to watch.</summary>
public sealed class Exhibition : Area
{
    const int Holes = 60, LastTour = 9;
    /// <summary>Seconds; a server that only lives for a moment is left alone.</summary>
    const double Begins = 60, Pause = 1;

    public override void Register()
    {
        if (World.Store.One("SELECT 1 FROM played LIMIT 1") == null) World.Later(Begins, () => Task.Run(Play));
    }

    async Task Play()
    {
        for (var i = 0; i < Holes && !World.Stopping.IsCancellationRequested; i++)
        {
            var (room, turns) = Hole(i);
            await World.Do(() =>
            {
                room.Index = World.Area<Recorder>().NextIndex();
                for (var turn = 0; turn < turns.Count; turn++)
                {
                    room.Turns[turn].aIdx = room.Index;
                    World.Area<Recorder>().Keep(room, room.Turns[turn], turns[turn]);
                }
                var winner = room.Golfers[0].Score <= room.Golfers[1].Score ? 0 : 1;
                World.Area<Recorder>().Store(room, winner, [new() { aIsWin = winner == 0 }, new() { aIsWin = winner == 1 }]);
            });
            await Task.Delay(TimeSpan.FromSeconds(Pause), World.Stopping);
        }
    }

    /// <summary>Both play the hole to its end, one stroke each in turn.</summary>
    (RoomState Room, List<List<TurnEvent>> Turns) Hole(int number)
    {
        var chance = new Random(number);
        var tour = GolfTourSpecTable.get.GetSpec(1 + number % LastTour)!;
        var courses = tour.aCourses!.FindAll(course => GolfMapSpecTable.get.GetTourGroup(course) is { Count: > 0 });
        var holes = GolfMapSpecTable.get.GetTourGroup(courses[chance.Next(courses.Count)])!;
        var hole = holes[chance.Next(holes.Count)];
        var golfers = World.HouseGolfers.Group(chance, 2).ToList();
        RoomState room = new()
        {
            Golfers = golfers.ConvertAll(golfer => new RoomGolfer { Gsn = golfer.Gsn }),
            Match = new() { aChannel = tour.aTour, aCourse = hole.aCourse, aHole = hole.aHole, aRandomSeed = number, aMatchUsers = golfers.ConvertAll(golfer => HouseGolfer.User(golfer, tour.aTour)) },
        };
        List<List<TurnEvent>> turns = [];
        while (MatchRules.Next(room.Golfers.ConvertAll(golfer => golfer.Standing)) is (MatchRules.Step.Play, var who))
        {
            room.Turn = who;
            var golfer = room.Current;
            room.Turns.Add(new()
            {
                aOrder = turns.Count, aCourse = hole.aCourse, aHole = hole.aHole, aPlayerIdx = who, aPlayerShots = room.Golfers.ConvertAll(one => one.Strokes),
                aBallPos = golfer.Ball, aGroundType = golfer.Ground, aWindDirection = new(0, 0, 1),
            });
            List<TurnEvent> events = [];
            HouseGolfer.Play(World.Settings.ContentFolder, HouseGolfer.Look(room), (what, at) =>
            {
                (what.aPlayerIdx, what.aFrame) = (who, (int)(at * 1000));
                events.Add(what);
            });
            golfer.Strokes++;
            if (events.OfType<PlayEventShot>().FirstOrDefault() is { aOB: false } shot)
            {
                (golfer.Holed, golfer.Ball, golfer.Ground, golfer.Remain) = (shot.aHoleIn, shot.aBallPos, shot.aGroundType, shot.aRemainDistance);
                room.ShotClubs.Add(shot.aPlayEventLog!.aClubCode);
            }
            golfer.Score = golfer.Strokes;
            turns.Add(events);
        }
        return (room, turns);
    }
}
