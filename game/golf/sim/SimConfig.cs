namespace TeeSurge;

/// <summary>The constants of the shot physics, as the configuration has them: thousandths unless a comment says otherwise.</summary>
public sealed record SimConfig
{
    public int BallFps { get; init; } = 30;
    /// <summary>Steps of the map grid per metre.</summary>
    public int MapScale { get; init; } = 1000;
    /// <summary>Hundred-thousandths of a metre, like the cup's.</summary>
    public int BallRadius { get; init; } = 4300;
    public int CupRadius { get; init; } = 11000;
    public int HoleIn { get; init; } = 720;
    /// <summary>Percent.</summary>
    public int RollIn { get; init; } = 25;
    public int SlowHoleDistance { get; init; } = 550;
    public int MinShotAngle { get; init; } = 8000;
    public int VelocityLogYMove { get; init; }
    public int BoundSinWeight { get; init; } = 750;
    public int GeoWeight { get; init; } = 714;
    public int RollDeltaClamp { get; init; } = 400;
    public int ObstacleDistRate { get; init; } = 450;
    public int CurlWeight { get; init; } = 1000;
    public int SideSpinWeight { get; init; } = 25000;
    public int TopSpinWeight { get; init; } = 1000;
    public int BackSpinWeight { get; init; } = 1000;
    public int FrictionWeight { get; init; } = 1000;
    public int MaxGuideLine { get; init; } = 100000;
    public int GuideHeights { get; init; } = 60;

    /// <summary>The longest distance of each group of shots with its number of bounces.</summary>
    public (int Distance, int Count)[] MaxBoundCount { get; init; } = [(10000, 2), (60000, 3), (150000, 5), (1000000, 6)];
    /// <summary>By bounce; the last goes on.</summary>
    public int[] BoundCorgWeight { get; init; } = [1000, 900, 800, 700, 600];
    /// <summary>By club type, from the driver on, like the next two.</summary>
    public int[] Rolling { get; init; } = [1000, 1000, 1000, 1000, 1000, 1000, 1000];
    public int[] TopSpinRolling { get; init; } = [300, 300, 300, 300, 300, 300, 300];
    public int[] BoundVelocityMass { get; init; } = [1000, 1000, 1000, 1000, 1000, 1000, 1000];

    /// <summary>Launch speed: shortest distance of each step, ascending, and its factor on the logarithm.</summary>
    public required (int Distance, int LogConst)[] Velocity { get; init; }
    /// <summary>Roll friction: highest speed of each step, ascending, and the weight of each ground type.</summary>
    public (int Speed, int[] ByGround)[] RollWeight { get; init; } = [];

    /// <summary>Bands that hold the launch speed of chips, metres and metres a second.</summary>
    public double ShorterDistance { get; init; } = 6;
    public double ShorterMin { get; init; } = 5.5;
    public double ShorterMax { get; init; } = 6;
    public double ShortestDistance { get; init; } = 2;
    public double ShortestMin { get; init; } = 4;
    public double ShortestMax { get; init; } = 5.3;

    /// <summary>Aim radius: metres in thousandths, then metres.</summary>
    public int AimDiameter { get; init; } = 9144;
    public int AimPower { get; init; } = 230;
    public int AimMinPower { get; init; } = 60;
    public int AimMaxPower { get; init; } = 300;
    public int AimReduction { get; init; }
    public int AimAccuracy { get; init; }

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
