namespace TeeSurge.Server;

/// <summary>One stroke on an event's hole. Its device only tells where the ball lies; whether it can lie there is seen here.</summary>
sealed class EventStroke(HoleCourse course, int map, Vector3 start, int club)
{
    /// <summary>Seconds that the shortest stroke takes, from its beginning until the ball lies still.</summary>
    public const double DriveTime = 3, PuttTime = 1;

    /// <summary>No stroke is over so soon after it began. One that seems to end before that was played while the clock was put back.</summary>
    public static bool IsTooQuick(DateTime begun, DateTime now, double least) => now >= begun && now < begun.AddSeconds(least);

    /// <summary>Every event is played by the first tour's rules.</summary>
    const int Tour = 1;
    const float SameYards = 1.5f, AboveGround = 2, AtCup = 0.5f, Luck = 1.01f, Wide = 0.1f;
    const int Directions = 5, Putter = (int)GolfClubSpec.ECLUB_TYPE.PUTTER;

    static readonly Dictionary<(int Map, int Club), float> farthest = [];

    /// <summary>From the tee, with a club that the event lends.</summary>
    public static EventStroke FromTee(World world, int map, int club)
    {
        var course = Course(world, map);
        return new(course, map, course.Start(Tour, 0), club);
    }

    /// <summary>A putt from one of the places around the cup, counted from 0.</summary>
    public static EventStroke Putt(World world, int map, int place)
    {
        var course = Course(world, map);
        return new(course, map, course.Putt(place), Starter(Putter));
    }

    static HoleCourse Course(World world, int map) => HoleCourse.Get(world.Settings.ContentFolder, map).Result;
    static int Starter(int type) => GolfClubSpecTable.get.GetTourDefaultSpec(type, 0)!.aCode;

    public static bool IsStarter(int club) => Enumerable.Range(1, Putter).Any(type => Starter(type) == club);

    /// <summary>The ball lies on the course, as far away as it is said to, and no farther than the club brings it.</summary>
    /// <param name="along">Only the way down the hole counts.</param>
    public bool IsPossible(PlayEventShot.PlayEventLog log, bool along = false)
    {
        var last = log.aLastPoint;
        if (log.aClubCode != club) return false;
        if (!course.In(0).Ground(last.X, last.Z, out var height, out _, out _) || !(Math.Abs(height - last.Y) < AboveGround)) return false;
        return Math.Abs(Yards(start, along ? last with { X = start.X } : last) - log.aYardMilli / 1000f) < SameYards && Flat(start, last) < Farthest() * Luck;
    }

    public bool IsHoled(PlayEventShot.PlayEventLog log) => Flat(log.aLastPoint, course.Cup) < AtCup;
    public bool IsLeft(PlayEventShot.PlayEventLog log) => Math.Abs(Yards(log.aLastPoint, course.Cup) - log.aRemainYardMilli / 1000f) < SameYards;

    /// <summary>Metres that the best stroke brings the ball, wind and slope included.</summary>
    float Farthest()
    {
        if (club == Starter(Putter)) return float.PositiveInfinity;
        lock (farthest)
        {
            if (farthest.TryGetValue((map, club), out var known)) return known;
            MatchUser user = new();
            user.aGolfClubDic.aClubDic[club] = new(club, 1, 0);
            var way = Vector3.Normalize((course.Cup - start) with { Y = 0 });
            MatchInfo match = new() { aChannel = Tour, aMatchUsers = [user] };
            Lie lie = new(course, match, false, 0, default, 1, Account.PlainBall, way, ShotData.Config.StandardWind);
            return farthest[(map, club)] = Enumerable.Range(-Directions, 2 * Directions + 1).Max(turn =>
            {
                var aim = start + (way + new Vector3(way.Z, 0, -way.X) * (turn * Wide / Directions)) * 1000;
                PlayEventShot shot = new() { aCanShot = true, aStroke = 1, aAim = aim, aRelativeMilliForce = 1000, aBallSpin = Vector2.UnitY, aPlayEventLog = new() { aClubCode = club } };
                var path = lie.Play(shot);
                return Flat(start, path.aPoints[^1]);
            });
        }
    }

    static float Flat(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));
    static float Yards(Vector3 a, Vector3 b) => GolfLine.GetInstance().MeterToYard(Flat(a, b));
}
