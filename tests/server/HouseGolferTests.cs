/*
 * Checks the golfers that the server plays against shipped content: whether they finish holes in a
 * plausible number of strokes, whether the arrow shown with a putt agrees with the putt, and
 * whether their pictures exist. HouseGolfer.Play reports through a callback, from which the tests
 * keep the last PlayEventShot. The hole test carries ball, ground and stroke count from one shot
 * into the next itself.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>The golfers that the server plays.</summary>
public sealed class HouseGolferTests
{
    const int cRounds = 3;

    [Theory, MemberData(nameof(ShippedHolesTests.Holes), MemberType = typeof(ShippedHolesTests))]
    public void AHoleIsFinishedLikeByAPerson(string hole)
    {
        TestTables.Share();
        var map = int.Parse(hole[4..], System.Globalization.CultureInfo.InvariantCulture);
        List<int> scores = [];
        for (var round = 0; round < cRounds; round++)
        {
            var (ball, ground, strokes, holed) = (default(Vector3), 1, 0, false);
            while (!holed && strokes < MatchRules.cMaxStrokes)
            {
                PlayEventShot? shot = null;
                HouseGolfer.Play(ShippedHolesTests.Content(), new(map, 1, 0, ball, ground, Vector3.UnitX, 1500, strokes, new(0.45)), (what, _) => shot = what as PlayEventShot ?? shot);
                strokes++;
                Assert.NotNull(shot);
                // After a shot out of bounds, ball and ground stay as they were, so the next
                // stroke starts from the same place while the lost one still counts.
                if (!shot.aOB) (ball, ground, holed) = (shot.aBallPos, shot.aGroundType, shot.aHoleIn);
            }
            scores.Add(strokes);
        }
        var par = GolfMapSpecTable.get.GetSpec(map)!.aPar;
        // A single round may stray, so the average of three is compared: on a par 4 it must lie
        // between 2.5 and 6.
        Assert.InRange(scores.Average(), par - 1.5, par + 2);
    }

    /// <summary>Whoever watches reads from the arrow how good the aim was.</summary>
    [Fact]
    public async Task HisArrowStopsWhereHisPuttGoes()
    {
        TestTables.Share();
        const int map = 111, green = (int)GolfGroundSpec.EGROUND_TYPE.Green;
        V3 cup = (await HoleCourse.Get(ShippedHolesTests.Content(), map)).Cup;
        var ball = (Vector3)cup + new Vector3(3, 0, 0);
        HashSet<CHECK_AIM_STATUS> grades = [];
        for (var n = 0; n < 30; n++)
        {
            PlayEventShot? shot = null;
            HouseGolfer.Play(ShippedHolesTests.Content(), new(map, 1, 0, ball, green, Vector3.UnitX, 0, 1, new(0.9)), (what, _) => shot = what as PlayEventShot ?? shot);
            Vector3 way = shot!.aDestination - ball, straight = (Vector3)cup - ball;
            var degrees = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z) - MathF.Atan2(straight.X, straight.Z));
            // The difference of two headings can leave the half circle, as 179 - (-179) = 358,
            // which the remainder turns into -2, the short way round.
            Assert.Equal(MathF.IEEERemainder(degrees, 360), shot.aArrowDegree, 0.05f);
            grades.Add((CHECK_AIM_STATUS)shot.aAimStatus);
        }
        // With one grade for all 30 putts the arrow would tell a watcher nothing.
        Assert.True(grades.Count > 1);
    }

    [Fact]
    public void EachHasAPicture()
    {
        var rows = File.ReadAllLines(Path.Combine(TestTables.Assets, "tables/server/golfers.csv")).Skip(1).Select(line => line.Split(',')).ToList();
        var pictures = Directory.GetFiles(ShippedHolesTests.Content(), "*.png", SearchOption.AllDirectories).Where(file => file.Contains("BotPicture")).Select(Path.GetFileNameWithoutExtension).ToHashSet();
        // Rows are counted rather than pictures, so two golfers may share one.
        Assert.Equal(rows.Count, rows.Count(row => pictures.Contains(row[1])));
    }
}
