/*
 * Builds the grass blades of the rough as triangles. Grow walks a square grid around the given
 * point, shifts each spot at random, drops more of them towards the rim and asks HeightAt how tall
 * grass is there. For each spot with a height, Tuft adds nine vertices to the list of its patch,
 * and each patch becomes one mesh. One random sequence with a fixed seed runs through it all, so
 * adding or moving a draw changes all grass after it.
 */
using System.Numerics;
using static TeeSurge.CourseMath;

namespace TeeSurge;

/// <summary>Sets tufts of three blades into the rough around a point, thinner towards the rim.</summary>
static class BladeMesher
{
    const float Step = 0.42f, Tall = 0.42f, TeeFree = 7.5f;
    /// <summary>
    /// Counts over all patches together and is checked before a tuft is added. At 63,999 vertices
    /// one more still goes in, so the sum ends at 64,008 at most.
    /// </summary>
    const int MostVertices = 64_000;
    /// <summary>Metres along the side of a patch. A view from behind the ball shows few of them.</summary>
    const float Patch = 8;

    public static MeshData[] Grow(CourseData course, Vector2 around, float reach)
    {
        var random = new CourseRandom(3);
        Dictionary<(int, int), List<MeshVertex>> patches = [];
        int count = 0;
        for (float z = around.Y - reach; z < around.Y + reach; z += Step)
            for (float x = around.X - reach; x < around.X + reach; x += Step)
            {
                var root = new Vector2(x + random.Next(0, Step), z + random.Next(0, Step));
                float away = Vector2.Distance(root, around);
                // Thinning begins at 45 % of the reach, which is 9 m for a reach of 20.
                if (away > reach || random.Next() < Smooth(reach * 0.45f, reach, away) || count > MostVertices) continue;
                if (HeightAt(course, root) is not (> 0 and var height)) continue;
                // Rounded down, not cut off: x of -4 belongs to patch -1 and 4 to patch 0, where a
                // bare cast would put both into 0.
                var patch = ((int)MathF.Floor(root.X / Patch), (int)MathF.Floor(root.Y / Patch));
                if (!patches.TryGetValue(patch, out var vertices)) patches[patch] = vertices = [];
                Tuft(vertices, course, root, height * random.Next(0.7f, 1.3f), ref random);
                count += 9;
            }
        return [.. patches.Values.Select(vertices => new MeshData([.. vertices], Enumerable.Range(0, vertices.Count).ToArray()))];
    }

    /// <summary>
    /// Gives 0 where nothing may grow. Layer values rise towards the inside of an area, so a limit
    /// below 0 also keeps a margin around it free. The order counts: tall grass wins over a
    /// bunker's rim, and that over the distance to the fairway, where -1 gives 0.07 and -9 gives
    /// 0.29.
    /// </summary>
    static float HeightAt(CourseData course, Vector2 p)
    {
        var (grid, layers) = (course.Grid, course.Layers);
        if (!grid.Contains(p.X, p.Y) || Vector2.Distance(p, course.Line.Start) < TeeFree) return 0;
        float fairway = grid.Sample(layers.Fairway, p.X, p.Y), bunker = grid.Sample(layers.Bunker, p.X, p.Y);
        if (fairway > -0.1f || bunker > -0.05f || grid.Sample(layers.Green, p.X, p.Y) > -2.2f) return 0;
        if (grid.Sample(layers.Water, p.X, p.Y) > -CourseData.Shore - 0.2f || grid.SampleDetailMetres(layers.Path, p.X, p.Y) > -0.2f) return 0;
        if (course.Tag(p.X, p.Y) == CourseTag.Rock) return 0;
        if (grid.SampleDetailMetres(layers.TallGrass, p.X, p.Y) > 0.2f) return Tall;
        if (bunker > -1.2f) return 0.16f;
        return fairway > -2.4f ? 0.07f : 0.17f + 0.12f * Smooth(3, 9, -fairway);
    }

    static void Tuft(List<MeshVertex> vertices, CourseData course, Vector2 root, float height, ref CourseRandom random)
    {
        float ground = (float)course.Height(root.X, root.Y), shade = random.Next();
        var from = new Vector4(root, course.Line.Follow(root).X, course.Line.Follow(root).Y);
        for (int blade = 0; blade < 3; blade++)
        {
            float turn = random.Next() * MathF.Tau, lean = height * random.Next(0.2f, 0.6f), leanTurn = random.Next() * MathF.Tau, half = 0.014f + height * 0.055f;
            // The foot sinks 2 cm so that no gap shows on a slope. The tip adds them again and
            // ends exactly one height above the ground at the root.
            var foot = new Vector3(root.X + random.Next(-0.07f, 0.07f), ground - 0.02f, root.Y + random.Next(-0.07f, 0.07f));
            var side = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn)) * half;
            vertices.Add(new(foot - side, Vector3.UnitY, new(0, shade), from));
            vertices.Add(new(foot + side, Vector3.UnitY, new(0, shade), from));
            vertices.Add(new(foot + new Vector3(MathF.Cos(leanTurn) * lean, height + 0.02f, MathF.Sin(leanTurn) * lean), Vector3.UnitY, new(1, shade), from));
        }
    }
}
