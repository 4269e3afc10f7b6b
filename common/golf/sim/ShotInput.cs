namespace TeeSurge;

/// <summary>What the simulation reads of a club; weights and angle in thousandths, spins and guide in percent.</summary>
public sealed record ClubRow(int Type, int Angle, int TopSpin, int BackSpin, int Guide = 100,
                             int TopSpinWeight = 1000, int BackSpinWeight = 1000, int CurlWeight = 1000, int CorWeight = 1000);

/// <summary>Everything one path depends on. Same input, same path.</summary>
public sealed record ShotInput
{
    public required V3 Ball { get; init; }
    /// <summary>Where the ball would land without wind.</summary>
    public required V3 Aim { get; init; }
    public required V3 Cup { get; init; }
    public required ClubRow Club { get; init; }
    /// <summary>The ball's share of the side spin, percent.</summary>
    public int SideSpin { get; init; }
    /// <summary>How far the wind carries the landing point.</summary>
    public V3 Wind { get; init; }
    /// <summary>Sine of the angle at which the ball starts beside the aim.</summary>
    public double Curl { get; init; }
    /// <summary>Putts: 1 reaches the cup.</summary>
    public double Force { get; init; } = 1;
    /// <summary>-1 to 1; x to the right of the shot, y forward.</summary>
    public Vector2 Spin { get; init; }
    /// <summary>A shorter hop than this becomes a roll, metres.</summary>
    public double LeastHop { get; init; } = 0.3;
    /// <summary>False: a guide, which ends at the landing.</summary>
    public bool Shot { get; init; }
    public bool NoBound { get; init; }
    /// <summary>Bends the run so that it ends in the cup.</summary>
    public bool ScriptedChipIn { get; init; }
    /// <summary>Lifts the points above the ground, for a drawn putting guide.</summary>
    public bool Raise { get; init; }
    /// <summary>Speed of this course's greens, thousandths.</summary>
    public int GreenFriction { get; init; } = 1000;
    /// <summary>A chance in 10000 for balls that could drop or not; null for guides.</summary>
    public Func<int, bool>? Chance { get; init; }
    public required SimConfig Config { get; init; }
}
