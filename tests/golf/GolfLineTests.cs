/*
 * Checks the arithmetic helpers of the one GolfLine instance: flooring, units, angles, drag power,
 * ball skills and cutting a path at the cup. xUnit builds a new object for each test, so the
 * tables are loaded again before each of them.
 */
namespace TeeSurge.Tests;

[Collection("Tables")]
public class GolfLineTests
{
    readonly GolfLine mLine = GolfLine.GetInstance();

    public GolfLineTests() => TestTables.Load();

    /// <summary>A point floored again and again would otherwise creep towards -x and -z.</summary>
    [Fact]
    public void FlooringTwiceChangesNothing()
    {
        // Flooring keeps three decimals and goes down, not towards zero: -1.2341 becomes -1.235.
        Assert.Equal((1.234f, -1.235f), (mLine.FloorNumber(1.2349f), mLine.FloorNumber(-1.2341f)));
        for (var i = -1000000; i <= 1000000; i += 37)
        {
            var once = mLine.FloorNumber(i / 1000f);
            Assert.Equal(once, mLine.FloorNumber(once));
        }
    }

    [Fact]
    public void MeasuresAndTurnsOnTheGrid()
    {
        Assert.Equal((109.4f, 3.28f, 91.4f), (mLine.MeterToYard(100), mLine.MeterToFeet(1), mLine.YardToMeter(100)));
        Assert.Equal(5, mLine.Distance(new(1, 0, 1), new(4, 0, 5)));
        // The second argument is the rising side, as in atan2(second, first): (-3, 3) gives 135,
        // not -45.
        Assert.Equal((45f, -90f, 135f), (mLine.GetAtanDegree(1, 1), mLine.GetAtanDegree(0, -2), mLine.GetAtanDegree(-3, 3)));
        // The offset (0, 0, 10) turned by 90 degrees becomes (10, 0, 0); the height 3 is the
        // pivot's.
        var turned = mLine.GetDirectionRotateVector(new(1, 3, 1), new(1, 0, 11), 90);
        Assert.True(Vector3.Distance(new(11, 3, 1), turned) < 0.002f, $"{turned}");
    }

    [Fact]
    public void PowerRateAndSkills()
    {
        var club = GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec(5, 0))!;
        club.aGolfClubSpec.SetPenalty(0);
        Assert.Equal(0, mLine.GetDragBallPowerRate(club, null, 1000, default, new(0, 0, 50), false));
        club.aGolfClubSpec.SetPenalty(1);
        Assert.Equal(0.4f, mLine.GetDragBallPowerRate(club, null, 1000, default, new(0, 9, 50), false));
        var skill = mLine.aGolfBallSkill;
        Assert.Equal((6, 4.5f, 2.2f), (skill.GetDistance(125, 5), skill.GetWindResistance(5, 10), skill.GetWindForce(2.25f)));
    }

    [Fact]
    public void CutsThePathAtTheCup()
    {
        List<Vector3> path = [new(0, 0, 0), new(0, 0, 1), new(0, 0, 1.9f), new(0, 0, 2)];
        // The spread hands over a copy, so the whole path is still there for IsCrossHole.
        Assert.Equal(2, mLine.RemoveCrossPoints([.. path], new(0, 0, 2)).Count);
        Assert.Equal(3, mLine.RemoveCrossPoints([.. path], new(0, 0, 9)).Count);
        Assert.True(mLine.IsCrossHole(path, new(0.05f, 0, 1.95f)) && !mLine.IsCrossHole(path, new(0.3f, 0, 1.95f)));
    }
}
