/*
 * Flies and putts balls with GolfSim on made-up courses and checks the paths that come back. Shot
 * and PuttTo build an input with the ball at the origin and the aim along +z, so that carry and
 * roll can be read straight from Z; tests vary it using "with". TestCourse supplies the ground
 * type and height as functions of x and z, and its Balls are round obstacles. The figures for
 * clubs and putts pin down the feel of the game, while the random and spoiled inputs check that a
 * path stays playable.
 */
namespace TeeSurge.Tests;

public class GolfSimTests
{
    /// <summary>
    /// The cup lies 500 m behind the ball, so a shot along +z meets neither cup nor flagstick and
    /// its roll isn't cut short.
    /// </summary>
    static readonly V3 sFarCup = new(0, 0, -500);

    static ShotInput Shot(int club, double distance, Vector2 spin = default) => new()
    {
        Ball = default, Aim = new V3(0, 0, distance), Cup = sFarCup, Club = TestShots.Club(club), Spin = spin, Shot = true, SideSpin = 100,
        Config = TestShots.Config,
    };

    /// <summary>
    /// The aim lies at 0.8 of the way to the cup, turned about the ball by the given degrees: for a
    /// cup at 10 and no turn it is (0, 0, 8). Force 1 from there is meant to hole the putt.
    /// </summary>
    static ShotInput PuttTo(double cup, double force, double degrees = 0)
    {
        var aim = 0.8 * cup;
        return new()
        {
            Ball = default, Aim = new V3(aim * Math.Sin(degrees * Math.PI / 180), 0, aim * Math.Cos(degrees * Math.PI / 180)),
            Cup = new V3(0, 0, cup), Club = TestShots.Club(8), Force = force, Shot = true, Config = TestShots.Config,
        };
    }

    /// <summary>
    /// Roll from the first landing to rest, along z alone, so a ball that spins back past its
    /// landing point would give a negative run.
    /// </summary>
    static float Run(SplineInfo path) => path.aPoints[^1].Z - path.aHitPoints[0].Z;

    /// <summary>How the clubs feel: every change of a constant that moves these figures changes the game.</summary>
    [Theory]
    [InlineData(1, 230, 25.77, 5.60, 29.97, 20.76, 10.20, 15.70, 32.06)]
    [InlineData(2, 205, 26.27, 5.57, 23.32, 18.28, 8.66, 11.52, 26.98)]
    [InlineData(3, 180, 26.69, 5.53, 17.72, 13.42, 6.98, 8.24, 20.44)]
    [InlineData(4, 155, 26.81, 5.50, 13.66, 9.93, 5.63, 5.02, 17.22)]
    [InlineData(5, 125, 25.91, 5.40, 9.38, 6.75, 3.81, 2.12, 14.48)]
    [InlineData(6, 95, 24.59, 5.33, 6.04, 4.32, 2.48, 1.58, 11.07)]
    [InlineData(7, 70, 22.78, 5.23, 3.55, 2.60, 1.59, 1.02, 6.51)]
    public void EveryClubCarriesAndRunsAsDesigned(int club, double carry, double apex, double flight, double fairway, double green, double rough,
                                                  double back, double top)
    {
        // The sign of the spin's Y decides its kind: -1 is used for the backspin figure and 1 for
        // the topspin figure.
        SplineInfo On(int ground, float spin = 0) => GolfSim.Fly(Shot(club, carry, new Vector2(0, spin)), new TestCourse((_, _) => ground));
        var path = On(2);
        Assert.Equal(carry, path.aHitPoints[0].Z, 0.02);
        Assert.Equal(apex, path.aPoints.Max(p => p.Y), apex * 0.02);
        // Path points are 30 to the second, so a flight of 5.60 s has its first landing near index
        // 168.
        Assert.Equal(flight, path.aHitPointIndex[0] / 30.0, flight * 0.02);
        foreach (var (expected, run) in new[] { (fairway, Run(path)), (green, Run(On(6))), (rough, Run(On(3))), (back, Run(On(6, -1))), (top, Run(On(6, 1))) })
            Assert.Equal(expected, run, expected * 0.02);
    }

    /// <summary>On a slope that just holds it a ball would creep for seconds, and the golfer wait for nothing.</summary>
    [Fact]
    public void ABallThatHardlyMovesIsAtRest()
    {
        var longest = 0;
        foreach (var ground in (int[])[2, 3, 6])
        foreach (var bend in (double[])[0.0002, 0.0008, 0.002])
        for (var slope = 0.02; slope < 0.4; slope += 0.004)
        {
            // The shortest flat move between two neighbouring points that still counts as rolling
            // on this ground.
            var least = TestShots.Ground(ground).MinRoll / 1000.0 * TestShots.Config.Step;
            // The ground falls away from the ball and flattens to its lowest point at slope / (2 *
            // bend): with 0.1 and 0.002 that is z = 25, after which it rises. On the way the ball
            // passes places where the slope hardly moves it.
            var points = GolfSim.Fly(Shot(7, 40), new TestCourse((_, _) => ground, (_, z) => -slope * z + bend * z * z)).aPoints;
            // Counts the slow steps backwards from the rest point. The bound keeps the second
            // index within the list: at its last use it names the first point.
            var slow = 0;
            while (slow < points.Count - 1 && ((V3)points[^(slow + 1)] - (V3)points[^(slow + 2)]).Flat < least) slow++;
            longest = Math.Max(longest, slow);
        }
        // The lower bound matters as well: it proves that some slope did make a ball creep until
        // the half second was up. At 30 points a second the range is 12 to 16.
        Assert.InRange(longest, TestShots.Config.BallFps / 2 - 3, TestShots.Config.BallFps / 2 + 1);
    }

    /// <summary>
    /// Each row holds the length, the weakest and strongest force that drop, and the widest angle.
    /// The angle shrinks with length while the miss beside the cup stays near 0.08 m: 2 m at 2.35
    /// degrees gives 0.082, 10 m at 0.475 gives 0.083.
    /// </summary>
    [Theory]
    [InlineData(1, 0.51, 1.50, 4.69)]
    [InlineData(2, 0.69, 1.50, 2.35)]
    [InlineData(3, 0.77, 1.39, 1.575)]
    [InlineData(5, 0.85, 1.26, 0.95)]
    [InlineData(7, 0.89, 1.19, 0.675)]
    [InlineData(10, 0.93, 1.14, 0.475)]
    [InlineData(15, 0.95, 1.09, 0.325)]
    public void PuttsDropWithinTheDesignedForceAndAngle(double length, double least, double most, double angle)
    {
        var green = new TestCourse((_, _) => 6);
        bool Drops(double force, double degrees = 0) => GolfSim.Putt(PuttTo(length, force, degrees), green).aHoleIn.aHoleIn;
        // For 5 m this tries 0.83, which must stay out, then 0.86 and 1.25, which must drop.
        Assert.Equal([false, true, true], new[] { Drops(least - 0.02), Drops(least + 0.01), Drops(most - 0.01) });
        // Rows with 1.50 state no upper limit; they only show that 1.49 still drops.
        if (most < 1.5) Assert.False(Drops(most + 0.02));
        Assert.True(Drops(1, angle * 0.96) && Drops(1, -angle * 0.96) && !Drops(1, angle * 1.04));
    }

    [Fact]
    public void LandsOnTheAimFromEveryDistanceAndHeight()
    {
        foreach (var rise in new[] { 0.0, 15, -15 })
            for (var club = 1; club <= 7; club++)
                for (var d = 5.0; d <= TestShots.Spec(club).aNPower; d += 6.5)
                {
                    // A rise of 15 begins 8 m before the aim, a fall of 15 begins 8 m after the
                    // ball. The aim keeps Y = 0 in both cases, so the height of the landing has to
                    // come from the course.
                    var course = new TestCourse((_, _) => 2, (_, z) => z < (rise > 0 ? d - 8 : 8) ? 0 : rise);
                    if (rise != 0 && d < 60) continue;
                    var shot = Shot(club, d) with { Wind = new V3(3, 0, -2), Curl = 0.2 };
                    var hit = GolfSim.Fly(shot, course).aHitPoints[0];
                    // Wind is a shift of the landing point in metres, not a speed: an aim at 70 m
                    // must land at (3, 68). The curl may bend the flight but not move its end.
                    Assert.True(Vector2.Distance(new(hit.X, hit.Z), new(3, (float)d - 2)) < 0.02, $"club {club}, {d} m, rise {rise}: {hit}");
                }
    }

    /// <summary>Whatever happens on a wild course, the ball comes to rest and the path can be played.</summary>
    [Fact]
    public void EveryPathEndsAndIsWellFormed()
    {
        // The fixed seed makes the case number in a failure message enough to find the same shot
        // again, as long as the order of the random calls stays as it is.
        var random = new Random(5);
        double Height(double x, double z) => 6 * Math.Sin(x / 17) * Math.Cos(z / 23) + 0.4 * Math.Sin(x + z);
        int[] kinds = [1, 2, 3, 4, 5, 6, 7, 8, 9, 14, 0];
        // A patchwork of ground types in cells of 19 by 13 m. For x = 40 and z = 30 the index is
        // (2 * 7 + 2 * 3) % 11 = 9, which picks type 14. Abs keeps the index valid for negative x.
        var course = new TestCourse((x, z) => kinds[Math.Abs((int)(x / 19) * 7 + (int)(z / 13) * 3) % kinds.Length], Height);
        for (var i = 0; i < 60; i++)
        {
            double x = random.Next(-60, 60), z = random.Next(0, 250);
            course.Balls.Add((new V3(x, Height(x, z) + random.Next(0, 8), z), 1 + random.NextDouble() * 3, i % 3 == 0 ? "Rock" : "Collider_Soft"));
        }
        for (var i = 0; i < 3000; i++)
        {
            // Y stays 0 whatever the ground does there, so a ball may start above or below the
            // surface.
            V3 Point() => new(random.Next(-50, 50) + random.NextDouble(), 0, random.Next(0, 250) + random.NextDouble());
            var putt = i % 5 == 0;
            // Every 97th aim is the ball itself, a shot without a direction.
            V3 ball = Point(), aim = i % 97 == 0 ? ball : Point(), cup = Point();
            // The different divisors mix the odd inputs with each other. Case 0 combines several:
            // a putt with an all-zero club, the aim on the ball and a scripted chip-in.
            var shot = new ShotInput
            {
                Ball = ball, Aim = aim, Cup = cup with { Y = Height(cup.X, cup.Z) }, Club = i % 41 == 0 ? new ClubRow(0, 0, 0, 0, 0, 0, 0, 0, 0) : TestShots.Club(i % 8 + 1),
                Wind = new V3(random.Next(-9, 9), 0, random.Next(-9, 9)), Curl = random.NextDouble() * 2 - 1, Force = random.NextDouble() * 2,
                Spin = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1), Shot = i % 3 > 0, SideSpin = i % 100,
                Chance = _ => i % 2 == 0, ScriptedChipIn = i % 31 == 0, Config = TestShots.Config,
            };
            var path = putt ? GolfSim.Putt(shot, course) : GolfSim.Fly(shot, course);
            var all = path.aPoints.Concat(path.aHoleIn.aPoints).ToList();
            var text = $"case {i}";
            Assert.True(all.Count is > 0 and <= 800, text);
            Assert.All(all, p => Assert.True(float.IsFinite(p.X + p.Y + p.Z), text));
            Assert.True(path.aHitPoints.Count > 0 && path.aHitPoints.Count == path.aHitPointIndex.Count, text);
            // Equal to its own sorted and distinct form means that the indices strictly rise.
            Assert.Equal(path.aHitPointIndex.Order().Distinct(), path.aHitPointIndex);
            Assert.InRange(path.aLastIndex, 0, all.Count);
            // The points into the cup begin with the very path point at aCrossIndex, so the two
            // lists can be joined there.
            if (path.aHoleIn.aHoleIn) Assert.Equal(path.aHoleIn.aPoints[0], path.aPoints[path.aHoleIn.aCrossIndex]);
        }
    }

    [Fact]
    public void AShotWithoutNumbersLeavesTheBallWhereItIs()
    {
        const float none = float.NaN, endless = float.PositiveInfinity;
        ShotInput shot = Shot(5, 100), putt = PuttTo(6, 1);
        // Each entry spoils one input with NaN or infinity. The answer must be a single point with
        // X and Z at 0, even where the ball's own X is NaN.
        Assert.All<Func<ShotInput, ShotInput>>(
        [
            s => s with { Ball = new(none, 0, 0) }, s => s with { Cup = new(0, endless, 0) }, s => s with { Aim = new(0, 0, none) }, s => s with { Wind = new(0, 0, endless) },
            s => s with { Spin = new(0, none) }, s => s with { Force = none }, s => s with { Force = endless },
        ], spoil =>
        {
            foreach (var path in new[] { GolfSim.Fly(spoil(shot), new TestCourse((_, _) => 2)), GolfSim.Putt(spoil(putt), new TestCourse((_, _) => 6)) })
                Assert.Equal((0, 0, false), (Assert.Single(path.aPoints).X, path.aPoints[0].Z, path.aHoleIn.aHoleIn));
        });
    }

    [Fact]
    public void SameInputSamePath()
    {
        var course = new TestCourse((x, _) => x > 4 ? 3 : 2, (x, z) => Math.Sin(x / 9) + z / 50);
        var shot = Shot(3, 140, new Vector2(0.7f, -0.4f)) with { Wind = new V3(1.5, 0, 2), Curl = 0.3 };
        // The points are compared exactly, without tolerance, so state kept between two calls
        // would show up here.
        Assert.Equal(GolfSim.Fly(shot, course).aPoints, GolfSim.Fly(shot, course).aPoints);
    }

    /// <summary>A holed ball goes on from the end of its path into the cup without a jump, and stays there long enough to be seen.</summary>
    [Theory]
    [InlineData(0.12), InlineData(0.3), InlineData(6), InlineData(12)]
    public void AHoledPuttRunsSmoothlyIntoTheCup(double length)
    {
        var path = GolfSim.Putt(PuttTo(length, 1), new TestCourse((_, _) => 6));
        var info = path.aHoleIn;
        Assert.True(info is { aHoleIn: true, aCross: true, aOverPower: false, aPickFlag: true, aRollingShot: true, aChipInScale: false });
        Assert.InRange(path.aTotalDistance, 0, length);
        // Take leaves out the point at aCrossIndex because info.aPoints starts with it. Kept
        // twice, it would give a step of length 0 and fail the next check.
        var all = path.aPoints.Take(info.aCrossIndex).Concat(info.aPoints).ToList();
        for (var i = 1; i < all.Count; i++) Assert.True(Vector3.Distance(all[i - 1], all[i]) is > 0 and < 0.2f, $"step {i}");
        // The last 12 points must lie more than 0.1 below the green, which is at height 0.
        Assert.True(all[^12..].All(p => p.Y < -0.1f));
    }

    [Fact]
    public void AHillOrATreeEndsTheFlightOfAShotButNotTheGuide()
    {
        // The wall is 60 m high, more than twice the apex of club 1, so the flight has to end at
        // its near face.
        var wall = new TestCourse((_, _) => 2, (_, z) => z is > 80 and < 90 ? 60 : 0);
        Assert.InRange(GolfSim.Fly(Shot(1, 200), wall).aHitPoints[0].Z, 79, 81);

        var tree = new TestCourse((_, _) => 2);
        tree.Balls.Add((new V3(0, 15, 60), 5, "Collider_Soft"));
        var shot = GolfSim.Fly(Shot(1, 200), tree);
        Assert.True(shot.aObstacleHitIndex == shot.aHitPointIndex[0] && shot.aObstacles[0].aTag == "Collider_Soft" && shot.aPoints[^1].Z < 110);
        // The guide notes the obstacle but flies on through it to the aim, and its path stops at
        // the first landing, without a roll.
        var guide = GolfSim.Fly(Shot(1, 200) with { Shot = false }, tree);
        Assert.Equal(200, guide.aHitPoints[0].Z, 0.02f);
        Assert.True(guide.aObstacleHitIndex > 0 && guide.aPoints.Count == guide.aHitPointIndex[0] + 1);
    }

    /// <summary>The flagstick stops a ball that comes in flat and fast, and a scripted chip-in drops from anywhere.</summary>
    [Fact]
    public void FlagstickAndScriptedChipIn()
    {
        var green = new TestCourse((_, _) => 6);
        // The cup is 3 m behind the landing point, so the ball is still on the move when it
        // reaches the flagstick.
        var shot = Shot(5, 100) with { Cup = new V3(0, 0, 103) };
        var hit = GolfSim.Fly(shot, green);
        Assert.Contains(hit.aObstacles, o => o.aTag == "Poll");
        Assert.InRange(hit.aPoints[^1].Z, 100, 103.5);

        // The cup is now 8 m behind the landing point and 1 m off the line, where a straight shot
        // wouldn't drop by itself.
        var chip = GolfSim.Fly(shot with { Cup = new V3(1, 0, 108), ScriptedChipIn = true }, green);
        Assert.True(chip.aHoleIn.aHoleIn);
    }
}
