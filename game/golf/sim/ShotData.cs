/*
 * Holds the numbers that the shot simulation runs on: one shared SimConfig, a table of grounds and
 * a table of starter clubs. Config sets Velocity alone and leaves the rest at SimConfig's
 * defaults. Ground searches its table by type, while Club goes by position.
 */
namespace TeeSurge;

/// <summary>Clubs, grounds and constants as the simulation takes them.</summary>
public static class ShotData
{
    /// <summary>
    /// Steps of 5 m up to 400000, then one at 1000000 with the factor of 400 m; the distances must
    /// ascend.
    /// </summary>
    public static SimConfig Config { get; } = new() { Velocity = [.. Enumerable.Range(1, 80).Select(i => (i * 5000, LogConst(i * 5))), (1000000, LogConst(400))] };

    static readonly GroundRow[] sGrounds =
    [
        new(1, 330, 6, 600, 120, 160, 160, 250, 250, 1000, true, false), new(2, 330, 6, 600, 120, 160, 160, 250, 250, 1000, true, false),
        new(3, 220, 3, 200, 400, 420, 420, 350, 350, 700, false, false), new(4, 60, 1, 0, 800, 1200, 1200, 500, 500, 500, false, false),
        new(5, 300, 5, 900, 160, 130, 130, 180, 180, 1000, true, false), new(6, 270, 5, 1000, 220, 95, 80, 100, 80, 1000, true, false),
        new(7, 0, 1, 0, 1000, 1200, 1200, 500, 500, 500, false, true), new(8, 0, 1, 0, 1000, 1200, 1200, 500, 500, 500, false, true),
        new(9, 650, 6, 200, 50, 250, 250, 300, 300, 1000, false, false), new(14, 150, 2, 100, 600, 700, 700, 400, 400, 500, false, false),
    ];

    static readonly ClubRow[] sClubs =
    [
        new(1, 230, 19000, 20, 20, 60), new(2, 205, 21500, 25, 30, 65), new(3, 180, 24500, 25, 35, 70), new(4, 155, 28000, 30, 45, 75),
        new(5, 125, 32500, 30, 60, 80), new(6, 95, 38500, 35, 80, 90), new(7, 70, 45000, 30, 90), new(8, 20, 0, 0, 0),
    ];

    /// <summary>
    /// An unknown type gets row 6, which is type 7.
    /// </summary>
    public static GroundRow Ground(int type) => Array.Find(sGrounds, g => g.Type == type) ?? sGrounds[6];

    /// <summary>The starter club of a type, 1 to 8.</summary>
    public static ClubRow Club(int type) => sClubs[type - 1];

    /// <summary>
    /// The two pieces nearly meet at 42 m: 18.99 and 19.0.
    /// </summary>
    static int LogConst(double d) => (int)Math.Round(1000 * (d < 42 ? 2.93 * Math.Sqrt(d) : 10.6 + 0.2 * d) / SimMath.Log(1 + d));
}
