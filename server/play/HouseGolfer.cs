namespace TeeSurge.Server;

/// <summary>Plays the turns of a house golfer. The room gets the same events from him as from a person.</summary>
public static class HouseGolfer
{
    const int Putter = (int)GolfClubSpec.ECLUB_TYPE.PUTTER, Green = (int)GolfGroundSpec.EGROUND_TYPE.Green, Fringe = 5, MostTries = 30_000;
    const double WorstSpread = 0.45, BestSpread = 0.2, MostMiss = 1.2, FirstAim = 0.75, DegreesPerRate = 10, ForceSpread = 0.02, PuttAngleSpread = 0.5, PuttForceSpread = 0.03;

    /// <summary>How good he is today.</summary>
    /// <param name="Spread">Of the arrow's stop. Who stops it badly putts badly, too.</param>
    /// <param name="Trusts">From the fairway he aims where the game does at first, as a beginner would.</param>
    public readonly record struct Form(double Spread, bool Trusts = false);

    /// <summary>From the weakest on. After the last one comes what his tour asks for.</summary>
    static readonly Form[] forms = [new(0.9, true), new(0.7, true), new(0.8), new(0.6)];
    public static int Best => forms.Length;

    /// <summary>Trophies from which on a golfer has clubs of his tour.</summary>
    const int OwnClubs = 1500;
    public static int WellEquipped => HouseGolferRow.SkillFor(OwnClubs);

    static GolfBallSpec? PlainBall => GolfBallSpecTable.get.GetSpec(Account.PlainBall);

    public static Form Of(int form, int tour) => form < forms.Length ? forms[form] : new(WorstSpread + (BestSpread - WorstSpread) * (Math.Clamp(tour, 1, 9) - 1) / 8);

    /// <summary>What he sees at the start of his turn.</summary>
    public sealed record Situation(int Map, int Channel, int WinningShot, Vector3 Ball, int Ground, Vector3 WindDirection, int WindForce, int Strokes, Form Form, int Weather = 0)
    {
        /// <summary>His clubs by their kind; starter ones where there is none.</summary>
        public IReadOnlyDictionary<int, GolfClubSpec> Clubs { get; init; } = new Dictionary<int, GolfClubSpec>();
        public GolfClubSpec Club(int type) => Clubs.GetValueOrDefault(type) ?? ClubOf(type, 0);
    }

    /// <summary>The hole in the match's weather.</summary>
    sealed record Course(HoleCourse Hole, CourseGround Ground);

    public static Situation Look(RoomState room) =>
        new(GolfMapSpec.GetKey(room.Match.aCourse, room.Match.aHole), room.Match.aChannel, room.ShootOut > 0 ? room.Match.aWinningShotID : 0, room.Current.Ball, room.Current.Ground,
            room.WindDirection, room.WindForce, room.Current.Strokes, Of(room.Current.Form ?? Best, room.Match.aChannel), room.Match.aWeatherType)
        {
            Clubs = Bag(room.Match.aMatchUsers[room.Turn]),
        };

    static Dictionary<int, GolfClubSpec> Bag(MatchUser user) =>
        (from club in user.aGolfClubDic.aClubDic.Values
         let spec = GolfClubSpecTable.get.GetSpec(club.aCode, club.aLevel)
         where spec != null
         select spec).DistinctBy(spec => spec.aClubType).ToDictionary(spec => spec.aClubType);

    /// <summary>A golfer's equipment: clubs of his tour, as good as he is.</summary>
    public static MatchUser User(HouseGolferRow golfer, int tour)
    {
        GolfBag bag = new() { aBagId = 1, aBall = Account.PlainBall };
        MatchUser user = new() { aProfile = golfer.Profile, aGolfBagId = 1, aGolfBallCode = Account.PlainBall };
        user.aGolfBallDic.aBallDic[Account.PlainBall] = new(Account.PlainBall);
        for (var type = 1; type <= Putter; type++)
        {
            // Nobody finds another putter than the first.
            var club = ClubOf(type, type != Putter && golfer.Trophies >= OwnClubs ? tour : 0);
            (bag.aClubs[type], bag.aRentalClubs[type]) = (club.aCode, 0);
            user.aGolfClubDic.aClubDic[club.aCode] = new(club.aCode, 1, 0);
        }
        user.aGolfBagDic.aBagDic[1] = bag;
        return user;
    }

    static GolfClubSpec ClubOf(int type, int tour) => GolfClubSpecTable.get.GetTourDefaultSpec(type, tour) ?? GolfClubSpecTable.get.GetTourDefaultSpec(type, 0)!;

    /// <summary>Thinks the turn through, then hands over each event with the seconds until it happens.</summary>
    /// <param name="wish">The stroke is played again until it is fulfilled, and not at all if it never is.</param>
    public static void Play(string content, Situation seen, Action<TurnEvent, double> act, Func<PlayEventShot, bool?>? wish = null)
    {
        try
        {
            var hole = HoleCourse.Get(content, seen.Map).Result;
            Course course = new(hole, hole.In(seen.Weather));
            Random chance = new();
            V3 cup = hole.Cup, ball = seen.Ball != default ? seen.Ball : hole.Start(seen.Channel, seen.WinningShot);
            ball = On(course, ball);
            var putts = seen.Ground is Green or Fringe && seen.Ball != default || seen.WinningShot > 0 && (cup - ball).Flat < GameConfig.get.aPuttChallengeCanShotYard;
            var strike = putts ? Putt(course, ball, cup, seen, chance) : Fly(course, ball, cup, seen, chance);
            if (Chosen(strike, wish) is not { } shot) return;
            // The others still read whose turn it is.
            var at = (putts ? PuttOpens : Announced) + chance.NextDouble() * 0.5;
            if (!putts)
            {
                for (var i = chance.Next(1, 3); i > 0; i--)
                {
                    act(new PlayEventAim { aHitPoint = shot.aAimPoint + new Vector3(chance.NextSingle() - 0.5f, 0, chance.NextSingle() - 0.5f) * i * 3, aEndDrag = i == 1 }, at);
                    at += 0.25 + chance.NextDouble() / 4;
                }
                act(new CamEventToggle { aViewType = (int)EViewType.EShot }, at);
                at += ShotView;
            }
            const int steps = 8;
            for (var i = 1; i <= steps; i++)
            {
                var pull = shot.aRelativeMilliForce * i / steps;
                var finger = Finger(pull, putts);
                act(new PlayEventForceVector
                {
                    aMilliForce = new(pull, 0, 0), aPos = shot.aAimPoint, aPowerRate = pull / 1000, aInputPosition = finger,
                    aCurrentDistance = -finger.Y, aSourceDistance = FullPull(putts), aMinDistance = LeastPull(putts), aMaxDistance = MostPull(putts),
                }, at);
                at += 0.07;
            }
            act(shot, at + 0.1);
        }
        catch (Exception e)
        {
            // His time runs out then, as for anybody who doesn't play.
            ServerLog.Write($"A house golfer can't play map {seen.Map}", e);
        }
    }

    /// <summary>Seconds until a turn has been announced, until the view behind the ball stands, and until the one for a putt does.</summary>
    const double Announced = 3.5, ShotView = 0.6, PuttOpens = 4.5;

    /// <summary>Where a finger stands that pulls straight back with this force, on the canvas.</summary>
    static float FullPull(bool putt) => putt ? 560 : 460;
    static float LeastPull(bool putt) => putt ? 136 : 103;
    static float MostPull(bool putt) => putt ? 660 : 560;
    static Vector2 Finger(float force, bool putt) => new(0, -FullPull(putt) * (0.28f + 0.72f * Math.Clamp(force / 1000, 0, 1)));

    static PlayEventShot? Chosen(Func<PlayEventShot> strike, Func<PlayEventShot, bool?>? wish)
    {
        var shot = strike();
        for (var tries = 1; wish?.Invoke(shot) == false; tries++)
        {
            if (tries == MostTries) return null;
            shot = strike();
        }
        return shot;
    }

    static V3 On(Course course, V3 place) => course.Ground.Ground(place.X, place.Z, out var height, out _, out _) ? place with { Y = height } : place;

    /// <summary>Chooses club and aim; each call of what it returns is another stroke with them.</summary>
    static Func<PlayEventShot> Fly(Course course, V3 ball, V3 cup, Situation seen, Random chance)
    {
        var tee = seen.Ball == default && seen.WinningShot == 0;
        var ground = GolfGroundSpecTable.get.GetSpec(tee ? (int)GolfGroundSpec.EGROUND_TYPE.Tee : seen.Ground >= 100 ? seen.Ground % 100 : seen.Ground);
        var clubs = Enumerable.Range(1, Putter - 1).Where(type => ground == null || Allows(ground.aGroundType, type)).Select(seen.Club).OrderBy(club => club.aNPower).ToList();
        if (clubs.Count == 0) clubs = [seen.Club(Putter - 1)];
        double reach = clubs[^1].aNPower, left = (cup - ball).Flat;
        var ways = course.Hole.Ways.Select(point => (V3)point);
        // As far along the hole as he reaches, or else straight at the cup.
        var next = ways.Where(point => (point - cup).Flat < left && (point - ball).Flat <= reach).OrderBy(point => (point - cup).Flat).Cast<V3?>().FirstOrDefault();
        var aim = left <= reach ? cup : next ?? ball + (cup - ball) * (reach / left);
        if (seen.Form.Trusts && !tee) aim = On(course, ball + (cup - ball) * Math.Min(FirstAim, reach / Math.Max(0.01, left)));
        var club = clubs.Find(one => one.aNPower >= (aim - ball).Flat) ?? clubs[^1];
        // He allows for half of the wind.
        Strike still = new(club, PlainBall), inWind = still with { Wind = seen.WindDirection, WindForce = seen.WindForce / 2000f };
        if (ground != null) (still, inWind) = (still.From(ground, seen.Weather), inWind.From(ground, seen.Weather));
        if (!seen.Form.Trusts && left <= reach)
        {
            // Short of the cup by as much as the ball will run.
            var trial = GolfSim.Fly(still.At(ball, aim, cup) with { Shot = true }, course.Ground);
            var run = Math.Min(left / 2, ((V3)trial.aPoints[^1] - trial.aHitPoints.Select(hit => (V3)hit).DefaultIfEmpty(trial.aPoints[^1]).First()).Flat);
            aim = On(course, cup - (cup - ball) * (run / Math.Max(0.01, left)));
        }
        var radius = GolfSim.AimRadius((aim - ball).Flat, ShotData.Config);
        // The arrow misses sideways by up to the marker's radius.
        V3 way = (aim - ball) * (1 / Math.Max(0.01, (aim - ball).Flat)), side = new(way.Z, 0, -way.X);
        return () =>
        {
            var rate = Math.Clamp(Normal(chance, seen.Form.Spread), -MostMiss, MostMiss);
            var target = On(course, aim + side * (rate * radius) + way * (Normal(chance, ForceSpread) * (aim - ball).Flat));
            var path = GolfSim.Fly(inWind.At(ball, target, cup) with { Shot = true, Chance = percent => chance.Next(10000) < percent }, course.Ground);
            return Result(path, ball, aim, cup, club, seen, 1000, (float)rate, AimGrade.Of((float)rate, false), tee, false);
        };
    }

    static Func<PlayEventShot> Putt(Course course, V3 ball, V3 cup, Situation seen, Random chance)
    {
        var club = seen.Club(Putter);
        Strike strike = new(club);
        var map = GolfMapSpecTable.get.GetSpec(seen.Map);
        SplineInfo Try(double degrees, double force, bool shot) => GolfSim.Putt(strike.At(ball, Turn(ball, cup, degrees), cup, map) with { Force = force, Shot = shot }, course.Ground);
        var best = PuttSearch.Find(cup, (degrees, force) => Try(degrees, force, false));
        // Who stops the arrow badly putts badly, too.
        var nerves = seen.Form.Spread / BestSpread;
        return () =>
        {
            var struck = (Degrees: best.Degrees + Normal(chance, PuttAngleSpread * nerves), Force: best.Force * (1 + Normal(chance, PuttForceSpread * nerves)));
            var rate = (float)(struck.Degrees / DegreesPerRate);
            return Result(Try(struck.Degrees, struck.Force, true), ball, Turn(ball, cup, struck.Degrees), cup, club, seen, (float)struck.Force * 1000, rate, AimGrade.Of(rate, true), false, true);
        };
    }

    static V3 Turn(V3 from, V3 to, double degrees)
    {
        var way = to - from;
        double sin = SimMath.Sin(degrees * SimMath.cDegree), cos = SimMath.Cos(degrees * SimMath.cDegree);
        return new(from.X + way.X * cos + way.Z * sin, to.Y, from.Z + way.Z * cos - way.X * sin);
    }

    static PlayEventShot Result(SplineInfo path, V3 ball, V3 aim, V3 cup, GolfClubSpec club, Situation seen, float force, float rate, CHECK_AIM_STATUS status, bool tee, bool putt)
    {
        var last = path.aHoleIn.aHoleIn ? (Vector3)cup : path.aPoints[^1];
        float distance = (float)((V3)last - ball).Flat, left = path.aHoleIn.aHoleIn ? 0 : (float)((path.aOutOfBounds ? ball : (V3)last) - cup).Flat;
        var line = GolfLine.GetInstance();
        line.CutAtCup(path, (Vector3)cup);
        return new()
        {
            aCanShot = true, aStroke = seen.Strokes + 1, aDestination = (Vector3)aim, aForceMilliDirection = new(0, 0, 1000), aRelativeMilliForce = force, aAimStatus = (int)status, aArrowDistRate = rate,
            aAnchoredInputPosition = Finger(force, putt), aArrowDegree = (float)(rate * DegreesPerRate), aArrowDir = 1, aBallPos = last, aHoleIn = path.aHoleIn.aHoleIn, aTeeShot = tee, aPuttingShot = putt, aOB = path.aOutOfBounds,
            aDistance = line.MeterToYard(distance), aRemainDistance = line.MeterToYard(left), aGroundType = path.aGroundType, aAimPoint = (Vector3)aim, aPoints = path.aPoints,
            aHoleInPoints = path.aHoleIn.aPoints, aHitPoints = path.aHitPoints, aHitPointIndex = path.aHitPointIndex, aIsCrossHole = path.aHoleIn.aCross,
            aPickFlag = path.aHoleIn.aPickFlag, aChipInScale = path.aHoleIn.aChipInScale,
            aPlayEventLog = new()
            {
                aClubCode = club.aCode, aAimStatus = (int)status, aGroundType = path.aGroundType, aAimPoint = (Vector3)aim, aLastPoint = last, aWindForceMilli = seen.WindForce, aWindAngleMilli = ShotData.WindAngle(seen.WindDirection),
                aYardMilli = (int)(line.MeterToYard(distance) * 1000), aRemainYardMilli = (int)(line.MeterToYard(left) * 1000), aRelativeForceMilli = (int)force, aElapsedTimeMilli = path.aPoints.Count * 33,
            },
        };
    }

    /// <summary>A ground's clubs are digits, the driver's in the units.</summary>
    static bool Allows(int ground, int type) => GolfGroundSpecTable.get.GetSpec(ground) is not { } row || row.aClub / (int)Math.Pow(10, type - 1) % 10 == 1;

    static double Normal(Random chance, double deviation) => deviation * Math.Sqrt(-2 * Math.Log(1 - chance.NextDouble())) * Math.Cos(2 * Math.PI * chance.NextDouble());
}
