/*
 * Checks each built hole for what play relies on: named points on the right surface, gentle
 * greens, level water, and rays that agree with the drawn ground. Holes lists the files found, and
 * each theory runs once per name, turning it back into a path through FileOf. Load keeps the
 * parsed course for later tests, in other classes too, so a test must leave it unchanged. Layers
 * are flat arrays, row after row, with one value per grid point.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace TeeSurge.Tests;

/// <summary>Looks at every hole that the game ships with, as it was built.</summary>
public class ShippedHolesTests
{
    static readonly string[] sMown = ["Fairway", "Fringe", "Greens"];

    static readonly Dictionary<string, string[]> sSurfaces = new()
    {
        ["Regular_Tee"] = ["Fairway"], ["Champion_Tee"] = ["Fairway"], ["Lady_Tee"] = ["Fairway"],
        ["Pos_Hole"] = ["Greens"], ["Pos_DevPutting"] = ["Greens"],
        ["Pos_Winning_01"] = sMown, ["Pos_Winning_02"] = sMown, ["Pos_Winning_03"] = sMown,
        ["Pos_Putt_01"] = ["Greens"], ["Pos_Putt_02"] = ["Greens"], ["Pos_Putt_03"] = ["Greens"], ["Pos_Putt_04"] = ["Greens"], ["Pos_Putt_05"] = ["Greens"],
        ["Path_01"] = sMown,
    };

    static readonly string[] sCameras =
        ["CamLimitUpL", "CamLimitUpR", "GameEndCamPos", "Pos_PuttingCh_Root_01", "Pos_PuttingCh_Root_05", "Sun", "Ground", "Obstacles"];

    /// <summary>
    /// The compiler fills in the path of the calling source file, so the relative climb fits only
    /// callers in a folder at this depth.
    /// </summary>
    internal static string Content([CallerFilePath] string path = "") => Path.Combine(Path.GetDirectoryName(path)!, "../../out/content");

    internal static IEnumerable<string> Files() => Directory.GetFiles(Content(), "map_*.course", SearchOption.AllDirectories).Order();

    static readonly System.Collections.Concurrent.ConcurrentDictionary<string, CourseData> sLoaded = [];

    /// <summary>
    /// Parses a file when it is first asked for and then hands out the same object; Read takes
    /// bytes and goes past this store.
    /// </summary>
    internal static CourseData Load(string file) => sLoaded.GetOrAdd(file, f => Read(File.ReadAllBytes(f)));
    internal static CourseData Read(byte[] file) => new(CourseFile.Read(file));

    public static TheoryData<string> Holes => [.. Files().Select(f => Path.GetFileNameWithoutExtension(f))];

    static string FileOf(string hole) => Files().Single(f => Path.GetFileNameWithoutExtension(f) == hole);

    [Theory, MemberData(nameof(Holes))]
    public void Named_points_lie_on_their_surfaces(string hole)
    {
        var course = Load(FileOf(hole));
        var nodes = XDocument.Load(Directory.GetFiles(Content(), hole + ".xml", SearchOption.AllDirectories).Single()).Root!.Elements("node").ToLookup(n => n.Attribute("name")!.Value);
        Assert.All(sCameras, name => Assert.Single(nodes[name]));
        Assert.All(sSurfaces, surface =>
        {
            // Without this, a name missing from the hole would pass, as the loop below would have
            // nothing to check.
            Assert.NotEmpty(nodes[surface.Key]);
            foreach (var node in nodes[surface.Key])
            {
                var p = Place(node);
                Assert.True(course.Ground(p.X, p.Z, out double height, out _, out var tag));
                Assert.Equal(height, p.Y, 0.002);
                Assert.Contains(CourseData.TagName(tag), surface.Value);
            }
        });
    }

    static Vector3 Place(XElement node)
    {
        var p = node.Attribute("position")!.Value.Split(',').Select(v => float.Parse(v, CultureInfo.InvariantCulture)).ToArray();
        // Node positions are stored without the course's placement, which must be added before the
        // ground is asked.
        return new Vector3(p[0], p[1], p[2]) + CourseData.Placement;
    }

    [Theory, MemberData(nameof(Holes))]
    public void Greens_are_gentle(string hole)
    {
        var course = Load(FileOf(hole));
        for (int k = 0; k < course.Grid.Count; k++)
            if (course.Layers.Green[k] > 0) Assert.InRange(course.Slope(k).Length(), 0, 0.05f);
    }

    [Theory, MemberData(nameof(Holes))]
    public void Water_is_level_and_lies_in_its_bed(string hole)
    {
        var layers = Load(FileOf(hole)).Layers;
        for (int k = 0; k < layers.Grid.Count; k++)
        {
            if (layers.Water[k] <= 0) continue;
            // Turns the index back into a place: with 100 columns, k = 250 is column 50 of row 2.
            int x = layers.Grid.Left + k % layers.Grid.Columns, z = layers.Grid.Near + k / layers.Grid.Columns;
            // Bodies of water may overlap here only at one common level; a wet point that belongs
            // to none fails too.
            float level = Assert.Single(layers.Waters.Where(w => w.Contains(x, z)).Select(w => w.Level).Distinct());
            Assert.True(layers.Height[k] < level + 0.05f, $"the bed at ({x}, {z}) rises {layers.Height[k] - level:0.00} m out of the water");
        }
    }

    [Theory, MemberData(nameof(Holes))]
    public void Rays_meet_the_drawn_ground(string hole)
    {
        var course = Load(FileOf(hole));
        var layers = course.Layers;
        var grid = course.Grid;
        var random = new Random(7);
        for (int n = 0; n < 3000; n++)
        {
            float x = grid.Left + random.NextSingle() * (grid.Columns - 1), z = grid.Near + random.NextSingle() * (grid.Rows - 1);
            // Held one short of the last row and column, so that the cell's far corners exist even
            // at the edge.
            int i = Math.Min((int)(x - grid.Left), grid.Columns - 2), j = Math.Min((int)(z - grid.Near), grid.Rows - 2);
            double Corner(int u, int v) => layers.Height[(j + v) * grid.Columns + i + u];
            double u = x - grid.Left - i, v = z - grid.Near - j;
            bool first = u + v < 1;
            // Each cell is two flat triangles, parted by the line from corner (1, 0) to (0, 1),
            // and the three weights add up to 1. At u = v = 0.25 they are 0.5, 0.25 and 0.25; at u
            // = 0.75, v = 0.5 the second triangle gives 0.25, 0.5 and 0.25.
            double drawn = first
                ? Corner(0, 0) * (1 - u - v) + Corner(1, 0) * u + Corner(0, 1) * v
                : Corner(1, 1) * (u + v - 1) + Corner(1, 0) * (1 - v) + Corner(0, 1) * (1 - u);

            // Also from below: a vertical ray always answers.
            Assert.True(course.Cast(new(x, n % 2 == 0 ? 500 : -300, z), -Vector3.UnitY, 1000, out var hit, out var normal, out var tag));
            if (tag == CourseTag.Hazards)
            {
                Assert.True(hit.Y >= drawn - 0.001 && normal.Y > 0.99f);
                // Water may be met slightly outside its layer, but only where it stands above the
                // ground and is near.
                Assert.True(grid.Sample(layers.Water, x, z) > 0 || hit.Y > drawn && RandomShots.IsNearWater(layers, x, z));
                continue;
            }
            // The ray met dry ground, so no water nearby may stand above it.
            Assert.DoesNotContain(layers.Waters, water => RandomShots.IsNearWater(layers, x, z) && water.Contains(x, z) && water.Level > drawn + 0.001);
            Assert.Equal(drawn, hit.Y, 0.001);
            // Sand goes before green, and a green ends where the water's shore begins.
            Assert.Equal(grid.Sample(layers.Green, x, z) > 0 && grid.Sample(layers.Bunker, x, z) <= 0 && grid.Sample(layers.Water, x, z) <= -CourseData.Shore, tag == CourseTag.Greens);
        }
    }
}
