/*
 * Times every course file found below the content folder and prints one line for each. Run reads a
 * file, turns it into CourseData and hands that to three measures, which Best repeats to keep the
 * least time. Each measure starts its own Random with seed 1, so all its rounds ask the same
 * places and differ only in speed.
 */
using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>What the ground of a course costs: storing it, loading it and asking it.</summary>
public static class CourseBench
{
    public static void Run()
    {
        var content = Path.Combine(AppContext.BaseDirectory, "../../../../out/content");
        foreach (var file in Directory.GetFiles(content, "map_*.course", SearchOption.AllDirectories).Order())
        {
            var bytes = File.ReadAllBytes(file);
            var course = new CourseData(CourseFile.Read(bytes)); // warms up
            var watch = Stopwatch.StartNew();
            course = new CourseData(CourseFile.Read(bytes));
            double load = watch.Elapsed.TotalMilliseconds;
            Console.WriteLine($"{Path.GetFileName(file)}: {bytes.Length / 1024} KB, loaded in {load:0} ms, "
                + $"ground query {Best(Ground, course):0} ns, 1000 obstacle tests {Best(Obstacles, course):0} us, slanted ray {Best(Slanted, course):0.0} us");
        }
    }

    /// <summary>The first rounds run before the code is optimised, others beside busy neighbours.</summary>
    static double Best(Func<CourseData, double> measure, CourseData course) => Enumerable.Range(0, 12).Min(_ => measure(course));

    static double Ground(CourseData course)
    {
        const int Count = 200_000;
        var random = new Random(1);
        // The places are made before the watch starts. 4096 is a power of two, so n & 4095 walks
        // through them again and again: n = 4097 asks place 1.
        var places = Enumerable.Range(0, 4096).Select(_ => Place(course, random)).ToArray();
        double sum = 0;
        var watch = Stopwatch.StartNew();
        for (int n = 0; n < Count; n++)
        {
            ref var p = ref places[n & 4095];
            course.Ground(p.X, p.Z, out double height, out _, out _);
            sum += height;
        }
        // Without a use of the sum the optimiser might drop work whose result nobody needs.
        GC.KeepAlive(sum);
        return watch.Elapsed.TotalNanoseconds / Count;
    }

    /// <summary>Steps of a flying ball, one thirtieth of a second each, at tree height.</summary>
    static double Obstacles(CourseData course)
    {
        const int Rounds = 40;
        var random = new Random(1);
        var steps = Enumerable.Range(0, 1000).Select(_ =>
        {
            var p = Place(course, random);
            p.Y = (float)course.Height(p.X, p.Z) + random.NextSingle() * 14;
            return (p, p + new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, 1.5f));
        }).ToArray();
        int hits = 0;
        var watch = Stopwatch.StartNew();
        for (int n = 0; n < Rounds; n++)
            foreach (var (from, to) in steps)
                if (course.HitObstacle(from, to, out _, out _, out _)) hits++;
        GC.KeepAlive(hits);
        // A round is 1000 steps, so the time divided by the rounds is already the cost of 1000
        // tests.
        return watch.Elapsed.TotalMicroseconds / Rounds;
    }

    static double Slanted(CourseData course)
    {
        const int Count = 4000;
        var random = new Random(1);
        int hits = 0;
        var watch = Stopwatch.StartNew();
        for (int n = 0; n < Count; n++)
        {
            var p = Place(course, random);
            // Place gives height 0, so the rays start at height 80, not 80 above the ground. They
            // sink 1 for each 2 forward and reach height 0 after 160.
            p.Y += 80;
            if (course.Cast(p, Vector3.Normalize(new(random.NextSingle() - 0.5f, -0.5f, 1)), 2000, out _, out _, out _)) hits++;
        }
        GC.KeepAlive(hits);
        return watch.Elapsed.TotalMicroseconds / Count;
    }

    /// <summary>
    /// NextSingle stays below 1, so with 101 columns X lies between Left and about Left + 100.
    /// </summary>
    static Vector3 Place(CourseData course, Random random) =>
        new(course.Grid.Left + random.NextSingle() * (course.Grid.Columns - 1), 0, course.Grid.Near + random.NextSingle() * (course.Grid.Rows - 1));
}
