/*
 * Hands out ground and club rows made from the spec tables. The static constructor shares the
 * tables first, because the ground rows are read from them.
 */
namespace TeeSurge.Tests;

/// <summary>Shots with the shipped tables.</summary>
static class TestShots
{
    static readonly Dictionary<int, GroundRow> sGrounds;

    static TestShots()
    {
        TestTables.Share();
        sGrounds = GolfGroundSpecTable.get.aSpecs.Values.ToDictionary(g => g.aGroundType, ShotData.Ground);
    }

    public static SimConfig Config => ShotData.Config;
    /// <summary>
    /// Type 0 gets the row of type 7, and a type without a row throws.
    /// </summary>
    public static GroundRow Ground(int type) => sGrounds[type == 0 ? 7 : type];

    /// <summary>The starter club of a type.</summary>
    public static GolfClubSpec Spec(int type) => GolfClubSpecTable.get.GetTourDefaultSpec(type, 0)!;
    public static ClubRow Club(int type) => ShotData.Club(Spec(type));
}
