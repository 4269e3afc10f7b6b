using System.Globalization;
using System.Xml.Linq;

namespace TeeSurge.Tests;

/// <summary>Shots from any lie in any direction: each goes over the ground or stops at it, climbs no wall, and never rests under water in play.</summary>
static class RandomShots
{
    const int Putter = 8, FirstSteps = 3;
    const double Lip = 0.3, Rounding = 0.02, OnGround = 0.08, Steep = 1.75;

    /// <summary>Named places of a built hole.</summary>
    public static IEnumerable<Vector3> Places(string hole, string name) =>
        from node in XDocument.Load(Directory.GetFiles(TestTables.Content, hole + ".xml", SearchOption.AllDirectories).Single()).Root!.Elements("node")
        where node.Attribute("name")!.Value == name
        let p = node.Attribute("position")!.Value.Split(',').Select(v => float.Parse(v, CultureInfo.InvariantCulture)).ToArray()
        select new Vector3(p[0], p[1], p[2]) + CourseData.Placement;

    /// <summary>A hollow in a fairway may lie lower than a lake far away, and is seen dry.</summary>
    public static bool IsNearWater(CourseLayers layers, double x, double z) => !layers.Grid.Contains(x, z) || layers.Grid.Sample(layers.Water, x, z) > -CourseData.Flood;

    /// <summary>The first shot that goes wrong, in words; null if none does.</summary>
    public static string? FindFault(string hole, CourseData data, int seed, int shots)
    {
        var course = new CourseGround(data);
        var grid = data.Grid;
        var random = new Random(seed);
        V3 cup = Places(hole, "Pos_Hole").Single();
        for (int shot = 0; shot < shots;)
        {
            double x = grid.Left + random.NextDouble() * (grid.Columns - 1), z = grid.Near + random.NextDouble() * (grid.Rows - 1);
            if (!course.Ground(x, z, out double from, out _, out var lie) || lie.Out) continue;
            // Walls stand at bunkers and rocks: most balls lie there.
            if (lie.Type is not (3 or 4 or 9) && random.Next(4) > 0) continue;
            int club = random.Next(1, Putter);
            double away = random.NextDouble() * TestShots.Spec(club).aNPower, angle = random.NextDouble() * Math.Tau;
            V3 ball = new(x, from, z), aim = ball + new V3(Math.Sin(angle), 0, Math.Cos(angle)) * away;
            var path = GolfSim.Fly(new() { Ball = ball, Aim = aim, Cup = cup, Club = TestShots.Club(club), Shot = true, Config = TestShots.Config }, course);
            string Tell(string fault) => $"{hole}, shot {shot} of seed {seed} with club {club} from ({x:0.0}, {z:0.0}), ground {lie.Type}, to ({aim.X:0.0}, {aim.Z:0.0}): {fault}";
            if (!path.aHoleIn.aHoleIn)
            {
                var points = path.aPoints;
                bool rolls = false;
                for (int i = 0; i < points.Count; i++)
                {
                    if (!course.Ground(points[i].X, points[i].Z, out double height, out _, out _)) continue;
                    if (points[i].Y <= height - Lip - Rounding) return Tell($"{height - points[i].Y:0.00} m below the ground at point {i} of {points.Count}");
                    double rise = i > 0 ? points[i].Y - points[i - 1].Y : 0;
                    bool wasRolling = rolls;
                    rolls = i > FirstSteps && points[i].Y < height + OnGround;
                    if (rolls && wasRolling && rise > Lip + Rounding && rise > Steep * ((V3)points[i] - (V3)points[i - 1]).Flat) return Tell($"rolls up a wall of {rise:0.00} m at point {i} of {points.Count}");
                }
                var end = points[^1];
                if (!path.aOutOfBounds && IsNearWater(data.Layers, end.X, end.Z) && data.Layers.Waters.Any(water => water.Contains(end.X, end.Z) && water.Level > end.Y + Rounding)) return Tell($"at rest under water at ({end.X:0.0}, {end.Z:0.0})");
            }
            shot++;
        }
        return null;
    }
}
