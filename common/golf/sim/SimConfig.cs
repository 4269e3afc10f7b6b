namespace TeeSurge;

/// <summary>The constants of the shot physics, as the configuration has them: thousandths unless a comment says otherwise.</summary>
public sealed record SimConfig
{
    public int BallFps { get; init; }
    /// <summary>Steps of the map grid per metre.</summary>
    public int MapScale { get; init; }
    /// <summary>Hundred-thousandths of a metre, like the cup's.</summary>
    public int BallRadius { get; init; }
    public int CupRadius { get; init; }
    public int HoleIn { get; init; }
    /// <summary>Percent.</summary>
    public int RollIn { get; init; }
    public int SlowHoleDistance { get; init; }
    public int MinShotAngle { get; init; }
    public int VelocityLogYMove { get; init; }
    public int BoundSinWeight { get; init; }
    public int GeoWeight { get; init; }
    public int RollDeltaClamp { get; init; }
    public int ObstacleDistRate { get; init; }
    public int CurlWeight { get; init; }
    public int SideSpinWeight { get; init; }
    public int TopSpinWeight { get; init; }
    public int BackSpinWeight { get; init; }
    public int FrictionWeight { get; init; }
    public int MaxGuideLine { get; init; }
    public int GuideHeights { get; init; }

    /// <summary>The longest distance of each group of shots with its number of bounces.</summary>
    public required (int Distance, int Count)[] MaxBoundCount { get; init; }
    /// <summary>By bounce, 1000 beyond the list.</summary>
    public required int[] BoundCorgWeight { get; init; }
    /// <summary>By club type, from the driver on, like the next three.</summary>
    public required int[] Rolling { get; init; }
    public required int[] TopSpinRolling { get; init; }
    public required int[] BoundVelocityMass { get; init; }
    /// <summary>The least share of the wind that short shots feel.</summary>
    public required int[] WindMinDist { get; init; }

    /// <summary>Launch speed: longest distance of each step, ascending, and its factor on the logarithm.</summary>
    public required (int Distance, int LogConst)[] Velocity { get; init; }
    /// <summary>Roll friction: highest speed of each step, ascending, and the weight of each ground type.</summary>
    public required (int Speed, int[] ByGround)[] RollWeight { get; init; }

    /// <summary>Bands that hold the launch speed of chips, metres and metres a second.</summary>
    public double ShorterDistance { get; init; } = 6;
    public double ShorterMin { get; init; } = 5.5;
    public double ShorterMax { get; init; } = 6;
    public double ShortestDistance { get; init; } = 2;
    public double ShortestMin { get; init; } = 4;
    public double ShortestMax { get; init; } = 5.3;

    /// <summary>Aim radius: metres in thousandths, then metres.</summary>
    public int AimDiameter { get; init; }
    public int AimPower { get; init; }
    public int AimMinPower { get; init; }
    public int AimMaxPower { get; init; }
    public int AimReduction { get; init; }
    public int AimAccuracy { get; init; }
    /// <summary>The wind that carries a full shot by one aim radius.</summary>
    public int StandardWind { get; init; }

    /// <summary>Curves of the scene that take the place of the built-in shapes: side offset over the flight, side spin by
    /// bounce, lost roll by back spin, start speed by putting force, friction along a roll.</summary>
    public Func<float, float>? RotateCurve { get; init; }
    public Func<float, float>? SpinCurve { get; init; }
    public Func<float, float>? BackSpinCurve { get; init; }
    public Func<float, float>? RelativeCurve { get; init; }
    public Func<float, float>? RollFrictionCurve { get; init; }

    public double Ball => BallRadius / 100000.0;
    public double Cup => CupRadius / 100000.0;
    /// <summary>Metres beside the cup's middle at which a slow ball still drops.</summary>
    public double Catch => Floor((Ball + Cup) * HoleIn / 1000);
    public double Step => 1.0 / BallFps;

    /// <summary>
    /// Down to the map grid. A value that lies on the grid may be stored a hair below it, hence the twentieth of a step:
    /// without it a point floored again and again creeps towards -x and -z.
    /// </summary>
    public double Floor(double x) => Math.Floor(MapScale * x + 0.05) / MapScale;
    public Vector3 Floor(in V3 v) => new((float)Floor(v.X), (float)Floor(v.Y), (float)Floor(v.Z));
}
