namespace TeeSurge;

/// <summary>
/// Ball, club and wind as they become a shot: the golfer's game, the server that plays his shot again and house golfers all get it from
/// <see cref="At"/>. What a club or a ball does to a flight begins here, or the server takes true strokes for false ones.
/// </summary>
public readonly record struct Strike(GolfClubSpec Club, GolfBallSpec? Ball = null, Vector3 Wind = default, float WindForce = 0)
{
    static readonly GolfBallSkill sSkill = new();

    /// <summary>Degrees in thousandths and metres that this lie leaves to the club.</summary>
    public int Launch { get; init; } = Club.aLaunchAngleDegreeMilli;
    public int Reach { get; init; } = Club.aPower;

    /// <summary>The club as it strikes from a ground, for clubs that no hole has set to it.</summary>
    public Strike From(GolfGroundSpec ground, int weather) =>
        this with { Launch = Club.GetLaunchAngle(ground.aLaunchAngleType), Reach = Club.GetPower(GolfGroundSpec.GetPowerRest(ground.aPowerResistanceMilli), weather) };

    /// <summary>The shot with what every golfer's has; curl, spin and force are his own choice.</summary>
    public ShotInput At(V3 ball, V3 aim, V3 cup, GolfMapSpec? map = null) => new()
    {
        Ball = ball, Aim = aim, Cup = cup, Club = ShotData.Club(Club, Launch), SideSpin = Ball?.aSpinValue ?? 0,
        Wind = Landing((Vector3)ball, (Vector3)aim) - (Vector3)aim, GreenFriction = map?.aFrictionWeightMilli ?? 1000, Config = ShotData.Config,
    };

    /// <summary>Where a shot at the aim lands in this wind.</summary>
    public Vector3 Landing(Vector3 ball, Vector3 aim)
    {
        V3 wind = Wind;
        if (wind.Length < 1e-5) return aim;
        var config = ShotData.Config;
        var distance = ((V3)aim - ball).Flat;
        var feels = sSkill.GetWindResistance(WindForce, Ball?.aWindValue ?? 0);
        var type = Math.Clamp(Club.aClubType - 1, 0, config.WindMinDist.Length - 1);
        var share = Math.Max(config.WindMinDist[type] / 1000.0, Reach > 0 ? Math.Min(1, distance / Reach) : 1);
        var drift = GolfSim.AimRadius(distance, config) * feels * 1000 / Math.Max(1, config.StandardWind) * share / wind.Length;
        return (Vector3)((V3)aim + wind * drift);
    }
}
