/*
 * Loads the tables, reads one built course and prints the time, point count and allocated bytes of
 * a drive, its guide line and a putt simulated on it. Run sets ball, aim and cup on the course's
 * own ground and gives Measure one closure per case, all varying the same shot. Tables.Load has to
 * come first, because Club looks its rows up in those tables.
 */
using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>Time and memory of one simulated path on a built course.</summary>
public static class ShotSpeed
{
    public static void Run()
    {
        Tables.Load();
        // Counted from the program's own folder, not the working directory. If the course is
        // absent, the index below throws.
        var content = Path.Combine(AppContext.BaseDirectory, "../../../../out/content");
        var file = Directory.GetFiles(content, "map_112.course", SearchOption.AllDirectories)[0];
        var course = new CourseGround(new CourseData(CourseFile.Read(File.ReadAllBytes(file))));
        V3 Place(double x, double z)
        {
            course.Ground(x, z, out var height, out _, out _);
            return new V3(x, height, z);
        }
        var shot = new ShotInput
        {
            Ball = Place(0, 40), Aim = Place(-26, 265), Cup = Place(10, 359), Club = Club(1), Shot = true, SideSpin = 50, Spin = new Vector2(0.2f, 0.1f),
            Wind = new V3(2, 0, 1), Config = ShotData.Config,
        };
        Measure("driver shot", () => GolfSim.Fly(shot, course));
        Measure("guide", () => GolfSim.Fly(shot with { Shot = false }, course));
        // The two Place calls, the club lookup and the copy of the record run inside the closure,
        // so they are part of the putt's figure.
        Measure("putt", () => GolfSim.Putt(shot with { Ball = Place(4, 352), Aim = Place(8.8, 357.6), Club = Club(8) }, course));
    }

    static ClubRow Club(int type) => ShotData.Club(GolfClubSpecTable.get.GetTourDefaultSpec(type, 0)!);

    static void Measure(string name, Func<SplineInfo> simulate)
    {
        const int runs = 20000;
        for (var i = 0; i < runs; i++) simulate();
        var path = simulate();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < runs; i++) simulate();
        var time = Stopwatch.GetElapsedTime(start).TotalMicroseconds / runs;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        // Capacity, not Count, because a list allocates its whole backing array; the smaller
        // arrays it dropped while growing show up only in the total.
        Console.WriteLine($"{name,-12} {time,6:0.0} us, {path.aPoints.Count,4} points, {bytes / runs,6} bytes, {12 * path.aPoints.Capacity,6} of them the points");
    }
}
