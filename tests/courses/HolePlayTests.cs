/*
 * Plays shipped holes through GolfSim on their real ground, with positions read from the built
 * hole by RandomShots.Places. One test plays from the tee towards the cup by a simple rule, one
 * hands random shots to FindFault, and one compares the lesson's marked places with the wind's
 * formula. Each calls TestTables.Share first, before it uses tables or clubs.
 */
using static TeeSurge.Tests.RandomShots;

namespace TeeSurge.Tests;

/// <summary>Plays every shipped hole with starter clubs, as somebody does who only follows the game's first aim.</summary>
public class HolePlayTests
{
    const int Green = 6, Putter = 8;

    public static TheoryData<string> Holes => ShippedHolesTests.Holes;

    static V3 On(IGround ground, double x, double z) => ground.Ground(x, z, out double height, out _, out _) ? new(x, height, z) : throw new ArgumentException("no ground");

    [Theory, MemberData(nameof(Holes))]
    public void The_green_is_reached_in_time(string hole)
    {
        TestTables.Share();
        var course = new CourseGround(ShippedHolesTests.Load(ShippedHolesTests.Files().Single(f => Path.GetFileNameWithoutExtension(f) == hole)));
        V3 cup = Places(hole, "Pos_Hole").Single(), ball = Places(hole, "Regular_Tee").Single();
        var points = Places(hole, "Path_01").Select(p => (V3)p).ToArray();
        // The name is cut after "map_", so map_111 looks up hole 111.
        int par = GolfMapSpecTable.get.GetSpec(int.Parse(hole[4..]))!.aPar;
        var way = new List<string>();
        // A par of 4 allows three shots to reach the green.
        for (int shot = 1; shot <= par - 1; shot++)
        {
            // The driver only leaves the tee.
            double reach = TestShots.Spec(shot == 1 ? 1 : 2).aNPower, left = (cup - ball).Flat;
            // Aims at the cup once it is in reach; otherwise at the path point farthest from the
            // ball among those within reach and nearer to the cup than the ball is.
            var aim = left <= reach ? cup : points.Where(p => (p - cup).Flat < left && (p - ball).Flat <= reach).MaxBy(p => (p - ball).Flat);
            // Takes the highest club number below the putter whose power covers the distance. Club
            // 1 passes regardless, so there is a choice even if none reaches.
            int club = Enumerable.Range(1, Putter - 1).Last(type => type == 1 || TestShots.Spec(type).aNPower >= (aim - ball).Flat);
            var path = GolfSim.Fly(new() { Ball = ball, Aim = aim, Cup = cup, Club = TestShots.Club(club), Shot = true, Config = TestShots.Config }, course);
            ball = path.aPoints[^1];
            way.Add($"{(GolfClubSpec.ECLUB_TYPE)club} to ({ball.X:0}, {ball.Z:0}), ground {path.aGroundType}");
            Assert.False(path.aOutOfBounds, string.Join("; ", way));
            if (path.aGroundType == Green || path.aHoleIn.aHoleIn) return;
            // The next shot starts at ground height, not where the flight's last point was.
            ball = On(course, ball.X, ball.Z);
        }
        Assert.Fail(string.Join("; ", way));
    }

    [Theory, MemberData(nameof(Holes))]
    public void No_ball_flies_through_a_wall_or_rests_under_water(string hole)
    {
        TestTables.Share();
        Assert.Null(RandomShots.FindFault(hole, ShippedHolesTests.Load(ShippedHolesTests.Files().Single(f => Path.GetFileNameWithoutExtension(f) == hole)), 3, 1500));
    }

    /// <summary>The lesson's wind has force 4 and blows towards the tee; its strength at full reach is a share of the aim's radius.</summary>
    [Fact]
    public void The_wind_of_the_lesson_carries_the_ball_back_to_the_first_aim()
    {
        TestTables.Share();
        Vector3 tee = Places("map_111", "Regular_Tee").Single(), from = Places("map_111", "WindTutorialAimEnd").Single(), to = Places("map_111", "WindTutorialAimStart").Single();
        double distance = Vector2.Distance(new(tee.X, tee.Z), new(from.X, from.Z));
        // The drift is taken along Z alone: the end mark less the drift must give the start mark,
        // with X unchanged.
        double drift = GolfSim.AimRadius(distance, TestShots.Config) * 4000 / TestShots.Config.StandardWind;
        Assert.Equal(to.Z, from.Z - drift, 0.5);
        Assert.Equal(to.X, from.X, 0.01);
    }
}
