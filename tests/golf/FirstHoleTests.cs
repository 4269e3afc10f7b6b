namespace TeeSurge.Tests;

/// <summary>The first game is led by hand: its tee shot must end on the green, and the putt must be easy.</summary>
public class FirstHoleTests
{
    [Fact]
    public void TheGuidedTeeShotLeavesAnEasyPutt()
    {
        TestTables.Share();
        var course = new CourseGround(ShippedHolesTests.Load(ShippedHolesTests.Files().Single(f => f.EndsWith("map_111.course"))));
        V3 On(double x, double z)
        {
            course.Ground(x, z, out var height, out _, out _);
            return new V3(x, height, z);
        }
        V3 tee = On(0, 156), cup = On(-4, 316.3), aim = On(-6, 306);
        for (var type = 1; type <= 4; type++)
        {
            var shot = new ShotInput { Ball = tee, Aim = aim, Cup = cup, Club = TestShots.Club(type), Shot = true, SideSpin = 30, Config = TestShots.Config };
            var path = GolfSim.Fly(shot, course);
            V3 rest = path.aPoints[^1];
            var left = (rest - cup).Flat;
            Assert.True(path.aGroundType == 6 && !path.aHoleIn.aHoleIn && left is > 2 and < 5, $"{(GolfClubSpec.ECLUB_TYPE)type}: {left:0.0} m on ground {path.aGroundType}");

            var putt = shot with { Ball = rest, Aim = rest + (cup - rest) * 0.8, Club = TestShots.Club(8) };
            // The game hands out a middle iron; a longer club may leave a putt with a break.
            if (type == 4) Assert.All([0.95, 1.1, 1.4], force => Assert.True(GolfSim.Putt(putt with { Force = force }, course).aHoleIn.aHoleIn));
        }
    }
}
