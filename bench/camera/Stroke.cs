/*
 * Generates the list of test strokes for one hole from a seed. Of walks through fixed cycles of
 * lies and kinds, finds a ball place for the lie and perhaps an aim for the kind by random trial
 * on the course data, and then draws force, miss and curl. One random generator serves all of this
 * in sequence, so adding, removing or reordering a draw changes every later stroke, while a larger
 * count just lengthens the list.
 */
namespace TeeSurge.Bench;

/// <summary>What is hit: from where, at what, how well. The same seed gives the same strokes, nasty ones on purpose.</summary>
sealed record Stroke(int Map, int Number, string Lie, string Kind, Vector3? Ball, Vector3? Aim, float Force, float Miss, float Curl)
{
    /// <summary>
    /// There are 20 lies here and 11 kinds below, with no common divisor, so a pair comes back only
    /// after 220 strokes. Stroke 0 is a straight one from the tee; stroke 20 is from the tee again,
    /// but long.
    /// </summary>
    static readonly string[] sLies = ["tee", "fairway", "rough", "woods", "bunker", "green", "tee", "fairway", "rough", "fringe", "tee", "heavy", "green", "fairway", "tee", "bunker", "woods", "rough", "tee", "fairway"];
    static readonly string[] sKinds = ["straight", "sliced", "trees", "long", "hooked", "straight", "sliced", "water", "trees", "long", "weak"];

    public static IEnumerable<Stroke> Of(int map, CourseData course, Vector3 tee, Vector3 cup, int count, int seed)
    {
        // Seed 5 on map 12 gives 5012, so the maps of one run get different strokes.
        var random = new Random(seed * 1000 + map);
        var whole = Vector2.Distance(Flat(tee), Flat(cup));
        for (var n = 0; n < count; n++)
        {
            string lie = sLies[n % sLies.Length], kind = sKinds[n % sKinds.Length];
            // The two numbers are the least and greatest distance from the cup, seen from above.
            // Null means the tee, and is also the result when no fitting place was found.
            Vector3? ball = lie switch
            {
                "tee" => null,
                "green" => Place(CourseTag.Greens, 2, 14),
                "fringe" => Place(CourseTag.Fringe, 4, 40),
                "bunker" => Place(CourseTag.Bunker, 5, whole),
                "heavy" => Place(CourseTag.HeavyRough, 20, whole),
                "fairway" => Place(CourseTag.Fairway, 25, whole * 0.9f),
                "woods" => Place(CourseTag.Rough, 20, whole, 5),
                _ => Place(CourseTag.Rough, 15, whole * 0.95f),
            };
            var from = ball ?? tee;
            // A null aim leaves the choice to the hole's own target. Water falls back on out of
            // bounds when no hazard is found.
            Vector3? aim = lie == "green" ? null : kind switch
            {
                "trees" => Towards(from, p => IsNearTree(p, 4)),
                "water" => Towards(from, p => course.Tag(p.X, p.Z) == CourseTag.Hazards) ?? Towards(from, p => course.Tag(p.X, p.Z) == CourseTag.OB),
                _ => null,
            };
            // The usual force lies between 960 and 1039.
            var force = kind switch { "long" => 1200, "weak" => 700, _ => 960 + random.Next(80) };
            // Slices get 0.6 to 1.2, hooks the same below zero, and the remaining kinds between
            // -0.5 and 0.5.
            var miss = kind switch { "sliced" => 0.6f + random.NextSingle() * 0.6f, "hooked" => -0.6f - random.NextSingle() * 0.6f, "straight" or "long" => 0, _ => random.NextSingle() - 0.5f };
            var curl = kind switch { "sliced" => 150f, "hooked" => -150f, _ => n % 3 == 0 ? random.Next(-200, 200) : 0 };
            yield return new(map, n, lie, kind, ball, aim, force, miss, curl);
        }

        bool IsNearTree(Vector3 p, float within) => course.Layers.Props.Any(t =>
            !t.OnHills && t.Kind is not (PropKind.Flowers or PropKind.Stake or PropKind.Rock or PropKind.Bush) && Vector2.Distance(Flat(t.Place), Flat(p)) < within);

        // Tries up to 6000 random points at least 2 inside the edges of the grid. With a tree
        // distance, the point must also have a tree that near, which is how "woods" differs from
        // plain rough.
        Vector3? Place(CourseTag tag, float least, float most, float tree = 0)
        {
            var grid = course.Grid;
            for (var i = 0; i < 6000; i++)
            {
                float x = float.Lerp(grid.Left + 2, grid.Right - 2, random.NextSingle()), z = float.Lerp(grid.Near + 2, grid.Far - 2, random.NextSingle());
                var far = Vector2.Distance(new(x, z), Flat(cup));
                // The distance is tested before the ground is looked up, so most unsuitable points
                // cost little.
                if (far < least || far > most || !course.Ground(x, z, out var y, out _, out var found) || found != tag) continue;
                var place = new Vector3(x, (float)y, z);
                if (tree == 0 || IsNearTree(place, tree)) return place;
            }
            return null;
        }

        Vector3? Towards(Vector3 from, Func<Vector3, bool> wanted)
        {
            var way = Flat(cup - from);
            // Aims are sought around at most 190 from the ball, however far the cup is.
            var far = Math.Min(way.Length(), 190);
            way = Vector2.Normalize(way);
            for (var i = 0; i < 400; i++)
            {
                // The angle to either side of the cup widens from 0.15 to about 0.95 radians over
                // the tries, so places near the direct line are preferred. At the full 190, the
                // distance runs from 85.5 to 218.5.
                float angle = (random.NextSingle() * 2 - 1) * (0.15f + i * 0.002f), away = far * (0.45f + 0.7f * random.NextSingle());
                var (sin, cos) = MathF.SinCos(angle);
                // Turns the direction to the cup by the angle and goes that far along it.
                var p = Flat(from) + new Vector2(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos) * away;
                if (course.Grid.Contains(p.X, p.Y) && course.Ground(p.X, p.Y, out var y, out _, out _) && new Vector3(p.X, (float)y, p.Y) is var place && wanted(place)) return place;
            }
            return null;
        }
    }

    static Vector2 Flat(Vector3 p) => new(p.X, p.Z);
}
