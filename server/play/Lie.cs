using static TeeSurge.GolfGroundSpec;

namespace TeeSurge.Server;

/// <summary>
/// A golfer's place before a stroke. From here the server plays his shot again: he chooses club, aim, curl, spin and
/// force, and the rest follows.
/// </summary>
public sealed class Lie
{
    /// <summary>Metres and yards by which two results of one shot may differ, and metres around the tee in which the ball is teed up again.</summary>
    const float SamePlace = 0.1f, SameYards = 1, TeeRadius = 1.1f, AimMargin = 1, Peg = 0.5f;

    readonly HoleCourse course;
    readonly CourseGround ground;
    readonly GolfGroundSpec lie;
    readonly MatchInfo match;
    readonly MatchUser user;
    readonly GolfBallSpec? ball;
    readonly Vector3 place, wind;
    readonly float windForce;

    public Lie(HoleCourse course, MatchInfo match, bool shootOut, int golfer, Vector3 place, int ground, int ballCode, Vector3 wind, int windForce)
    {
        (this.course, this.match, user, this.wind) = (course, match, match.aMatchUsers[golfer], wind);
        this.windForce = GolfLine.GetInstance().aGolfBallSkill.GetWindForce(windForce / 1000f);
        this.ground = course.In(match.aWeatherType);
        ball = GolfBallSpecTable.get.GetSpec(ballCode);
        var start = course.Start(match.aChannel, shootOut ? match.aWinningShotID : 0);
        OnTee = !shootOut && (place == default || Flat(place, start) < TeeRadius);
        this.place = OnTee || place == default ? start : place;
        var type = OnTee ? (int)EGROUND_TYPE.Tee : place == default && this.ground.Ground(start.X, start.Z, out _, out _, out var row) ? row.Type : ground % 100;
        lie = GolfGroundSpecTable.get.GetSpec(type) ?? GolfGroundSpecTable.get.GetSpec((int)EGROUND_TYPE.FairWay)!;
    }

    public bool OnTee { get; }
    public bool OnGreen => lie.aGroundType == (int)EGROUND_TYPE.Green;
    public Vector3 Place => place;
    public Vector3 Cup => course.Cup;

    /// <summary>The same shot as the server sees it; null if it went as its golfer's device says.</summary>
    public SplineInfo? Differs(PlayEventShot shot) => Judge(shot, out var isTrue) is var path && isTrue ? null : path;

    /// <param name="isTrue">It ended as the golfer's device says.</param>
    public SplineInfo Judge(PlayEventShot shot, out bool isTrue)
    {
        var path = Play(shot);
        if (isTrue = IsSame(path, shot)) return path;
        // A ball that faces -z holds its side spin mirrored.
        var mirrored = Play(shot, true);
        return (isTrue = IsSame(mirrored, shot)) ? mirrored : path;
    }

    bool IsSame(SplineInfo path, PlayEventShot shot)
    {
        PlayEventShot own = new();
        Tell(path, own);
        return own.aHoleIn == shot.aHoleIn && own.aOB == shot.aOB && own.aGroundType == shot.aGroundType && Vector3.Distance(own.aBallPos, shot.aBallPos) < SamePlace
            && Math.Abs(own.aDistance - shot.aDistance) < SameYards && Math.Abs(own.aRemainDistance - shot.aRemainDistance) < SameYards;
    }

    public SplineInfo Play(PlayEventShot shot, bool mirrored = false)
    {
        var start = Ball(shot);
        var strike = new Strike(Club(shot.aPlayEventLog?.aClubCode ?? 0), ball, wind, windForce).From(lie, match.aWeatherType);
        var (club, reach) = (strike.Club, strike.Reach);
        // No club takes the ball farther than this, whatever the device says.
        var most = (reach + GolfLine.GetInstance().aGolfBallSkill.GetDistance(reach, ball?.aPowerValue ?? 0)) * (1000f + club.aMaxPowerRate) / 1000 * GameConfig.get.aDragMaxForceRate / 1000 + AimMargin;
        var aim = shot.aAim;
        if (Flat(aim, start) is var away && away > most) aim = start + (aim - start) * (most / away);
        var input = strike.At(start, aim, course.Cup, course.Map) with { Shot = true, Chance = SyncRandom.From(match.aRandomSeed + shot.aStroke).CheckProb };
        if (OnGreen)
            return GolfSim.Putt(input with { Force = Math.Min(shot.aRelativeMilliForce, GameConfig.get.aMaxRelativeForcePutting) * GameConfig.get.aPuttRelativeWeightMilli / 1000f / 1000 }, ground);
        var spin = Vector2.Clamp(shot.aBallSpin, -Vector2.One, Vector2.One);
        return GolfSim.Fly(input with
        {
            Curl = shot.aForceMilliDirection.X / 1000, Spin = mirrored ? spin with { X = -spin.X } : spin, LeastHop = GameConfig.get.aMaximumBoundDistanceMilli / 1000f,
        }, ground);
    }

    /// <summary>The peg lifts a teed ball; its height is the device's.</summary>
    Vector3 Ball(PlayEventShot shot) => shot.aPoints is [var first, ..] && Flat(first, place) < SamePlace && Math.Abs(first.Y - place.Y) < Peg ? first : place;

    /// <summary>The golfer's own club, or a starter one of the kind if he has none of this code.</summary>
    GolfClubSpec Club(int code)
    {
        var table = GolfClubSpecTable.get;
        var club = user.aGolfClubDic.aClubDic.GetValueOrDefault(code) is { } own ? table.GetSpec(code, own.aLevel) : null;
        return club ?? table.GetTourDefaultSpec(OnGreen ? (int)GolfClubSpec.ECLUB_TYPE.PUTTER : table.GetSpec(code, 1)?.aClubType ?? (int)GolfClubSpec.ECLUB_TYPE.SAND_WEDGE, 0)!;
    }

    /// <summary>Writes into a shot how the ball went, not where it ended.</summary>
    public void TellWay(SplineInfo path, PlayEventShot shot)
    {
        GolfLine.GetInstance().CutAtCup(path, course.Cup);
        (shot.aPoints, shot.aHitPoints, shot.aHitPointIndex, shot.aHoleInPoints) = (path.aPoints, path.aHitPoints, path.aHitPointIndex, path.aHoleIn.aPoints);
        (shot.aIsCrossHole, shot.aPickFlag, shot.aChipInScale) = (path.aIsCrossHole, path.aHoleIn.aPickFlag, path.aHoleIn.aChipInScale);
    }

    /// <summary>Writes into a shot what became of the ball.</summary>
    public void Tell(SplineInfo path, PlayEventShot shot)
    {
        var line = GolfLine.GetInstance();
        Vector3 cup = course.Cup, start = path.aPoints[0], last = path.aHoleIn.aPoints is [.., var end] ? end : path.aPoints[^1];
        TellWay(path, shot);
        (shot.aHoleIn, shot.aOB, shot.aTeeShot, shot.aPuttingShot) = (path.aHoleIn.aHoleIn, path.aOutOfBounds, OnTee, OnGreen);
        // A ball that is lost goes back to where it was hit.
        (shot.aBallPos, shot.aGroundType) = path.aOutOfBounds ? (start, path.aGroundType * 100 + lie.aGroundType) : (last, path.aGroundType);
        shot.aDistance = line.MeterToYard(Flat(start, last));
        shot.aRemainDistance = path.aHoleIn.aHoleIn ? 0 : line.MeterToYard(Flat(path.aOutOfBounds ? start : last, cup));
        if (shot.aPlayEventLog is not { } log) return;
        (log.aLastPoint, log.aGroundType) = (shot.aBallPos, shot.aGroundType);
        (log.aYardMilli, log.aRemainYardMilli) = (NumberUtil.Milli(shot.aDistance), NumberUtil.Milli(shot.aRemainDistance));
    }

    static float Flat(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));
}
