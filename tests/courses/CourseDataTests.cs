/*
 * Checks course data against slower or simpler reckonings of the same answer, and checks what is
 * refused. Rays and obstacles are tried on the first shipped hole, which ShippedHolesTests loads
 * and shares, so nothing here may change it. Damaged files are made from its bytes, and faulty
 * hole descriptions are copies of sHole. The random generators have fixed seeds, so a failure
 * comes back on the next run.
 */
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public class CourseDataTests
{
    static string First => ShippedHolesTests.Files().First();

    [Fact]
    public void A_slanted_ray_meets_the_first_ground_in_its_way()
    {
        var course = ShippedHolesTests.Load(First);
        var random = new Random(3);
        int hits = 0;
        for (int n = 0; n < 100; n++)
        {
            var from = new Vector3(random.NextSingle() * 200 - 100, 20 + random.NextSingle() * 100, 100 + random.NextSingle() * 200);
            var way = Vector3.Normalize(new(random.NextSingle() - 0.5f, -0.05f - random.NextSingle() * 0.5f, random.NextSingle()));
            float expected = -1;
            // Walks along the ray in steps of 0.1 until a point is at or below the ground. As the
            // direction has length 1, the step count is a distance; -1 stays if the ray leaves the
            // ground's extent or meets nothing. The answer may be up to one step late, which the
            // tolerance of 0.5 below covers.
            for (float at = 0; at < 1500 && expected < 0; at += 0.1f)
            {
                var p = from + way * at;
                if (!course.Ground(p.X, p.Z, out double height, out _, out _)) break;
                if (p.Y <= height) expected = at;
            }
            bool hit = course.Cast(from, way, 1500, out var point, out _, out _);
            Assert.Equal(expected >= 0, hit);
            if (!hit) continue;
            hits++;
            Assert.Equal(expected, Vector3.Distance(from, point), 0.5f);
        }
        Assert.InRange(hits, 25, 100);
    }

    [Fact]
    public void Trees_are_soft_outside_and_hard_in_the_middle()
    {
        var course = ShippedHolesTests.Load(First);
        var tree = course.Layers.Props.First(p => p.Kind == PropKind.Broad && p.Scale > 1);
        var shape = PropShape.Of(PropKind.Broad);
        Vector3 crown = tree.Place + Vector3.UnitY * shape.CrownHeight * tree.Scale, trunk = tree.Place + Vector3.UnitY;

        Assert.True(course.HitObstacle(crown + Vector3.UnitY * 20, crown, out float part, out var normal, out string tag));
        Assert.Equal(CourseData.SoftTag, tag);
        // The ray falls 20 onto the crown's centre and stops at the solid part's top. If that lies
        // 2 above the centre, the part travelled is 1 - 2 / 20 = 0.9.
        Assert.Equal(1 - shape.Crown.Y * PropShape.SolidPart * tree.Scale / 20, part, 0.001f);
        Assert.True(normal.Y > 0.99f);
        // From inside the crown only its trunk is left to hit.
        Assert.False(course.HitObstacle(crown, crown + Vector3.UnitX * 1.5f, out _, out _, out _));
        Assert.True(course.HitObstacle(trunk + Vector3.UnitX, trunk - Vector3.UnitX, out part, out normal, out tag));
        Assert.Equal(CourseData.RigidTag, tag);
        // The segment is 2 long with the trunk in its middle: a radius of 0.2 is met after 0.8, a
        // part of 0.4.
        Assert.Equal((1 - shape.Trunk * tree.Scale) / 2, part, 0.001f);
        Assert.True(normal.X > 0.99f);
    }

    [Fact]
    public void A_damaged_file_is_refused_with_a_reason()
    {
        var good = File.ReadAllBytes(First);
        var random = new Random(5);
        Assert.Throws<InvalidDataException>(() => CourseFile.Read([]));
        for (int n = 0; n < 30; n++)
        {
            var bad = (byte[])good.Clone();
            // Even n cut the file, odd n flip bits: within the first 200 bytes if n % 4 is 1,
            // anywhere if it is 3.
            if (n % 2 == 0) bad = bad[..random.Next(bad.Length)];
            else for (int k = 0; k < 20; k++) bad[random.Next(n % 4 == 1 ? 200 : bad.Length)] ^= (byte)(1 << random.Next(8));
            // Flipped bits may still give a readable course, but any failure must be exactly an
            // InvalidDataException.
            if (Record.Exception(() => ShippedHolesTests.Read(bad)) is { } e) Assert.IsType<InvalidDataException>(e);
            else Assert.Equal(1, n % 2); // a cut file never loads
        }
    }

    static readonly HoleDescription sHole = new()
    {
        Map = 999, Theme = "meadow", Par = 4, Seed = 1, Line = [[0, 40], [0, 200], [0, 340]], Width = [30], Rise = [9, 1], Fairway = 70,
        Green = new([15, 12], 0), Pin = [0, 0],
    };

    public static TheoryData<string, HoleDescription> Mistakes => new()
    {
        { "the cup lies in the water", sHole with { Lakes = [[0, 340, 30, 30, 0]] } },
        { "the cup lies outside the green", sHole with { Pin = [30, 0] } },
        { "the line crosses itself", sHole with { Line = [[0, 40], [0, 200], [60, 120], [-60, 120]] } },
        { "par is 3, 4 or 5", sHole with { Par = 6 } },
        { "there is no theme", sHole with { Theme = "moon" } },
        { "hole 998 belongs in map_998.json", sHole with { Map = 998 } },
    };

    [Theory, MemberData(nameof(Mistakes))]
    public void The_builder_names_hole_and_reason(string reason, HoleDescription hole)
    {
        var themes = Path.Combine(ShippedHolesTests.Content(), "../../assets/courses/themes.json");
        // Either step may find the mistake, so both run inside the one check.
        var e = Assert.Throws<SourceError>(() =>
        {
            hole.Check("map_999.json");
            CoursesStep.Grow(hole, CoursesStep.ReadTheme(themes, hole.Theme, "map_999.json"), "map_999.json");
        });
        Assert.Contains(reason, e.Message);
        Assert.Equal("map_999.json", e.File);
    }
}
