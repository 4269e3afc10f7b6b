using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>Time and memory of one simulated path over a height grid.</summary>
public static class ShotSpeed
{
    public static void Run()
    {
        Tables.Load();
        var course = new Grid();
        var shot = new ShotInput
        {
            Ball = new V3(100, 0, 20), Aim = new V3(103, 0, 245), Cup = new V3(104, 0, 262), Club = Club(1), Shot = true,
            SideSpin = 50, Spin = new Vector2(0.2f, 0.1f), Wind = new V3(2, 0, 1), Config = ShotData.Config,
        };
        var guide = shot with { Shot = false };
        var putt = shot with { Aim = new V3(104, 0, 256), Ball = new V3(101, 0, 254), Club = Club(8) };
        Measure("driver shot", () => GolfSim.Fly(shot, course));
        Measure("guide", () => GolfSim.Fly(guide, course));
        Measure("putt", () => GolfSim.Putt(putt, course));
    }

    static ClubRow Club(int type) => ShotData.Club(GolfClubSpecTable.get.GetTourDefaultSpec(type, 0)!);
    static GroundRow Ground(int type) => ShotData.Ground(GolfGroundSpecTable.get.GetSpec(type)!);

    static void Measure(string name, Func<SplineInfo> simulate)
    {
        for (var i = 0; i < 20000; i++) simulate();
        var path = simulate();
        var result = 12.0 * path.aPoints.Capacity;
        const int runs = 20000;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < runs; i++) simulate();
        var time = Stopwatch.GetElapsedTime(start).TotalMicroseconds / runs;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Console.WriteLine($"{name,-12} {time,6:0.0} us, {path.aPoints.Count,4} points, {bytes / runs,6} bytes, {result,6:0} of them the points");
    }

    /// <summary>A 1 m height grid with smoothed normals and a few trees, like a built course.</summary>
    sealed class Grid : IGround
    {
        const int cSize = 400;
        readonly float[] mHeights = new float[cSize * cSize];
        readonly GroundRow[] mRows = [ShotSpeed.Ground(2), ShotSpeed.Ground(3), ShotSpeed.Ground(6)];

        public Grid()
        {
            for (var i = 0; i < mHeights.Length; i++) mHeights[i] = (float)(Math.Sin(i % cSize / 21.0) + Math.Sin(i / cSize / 34.0));
        }

        public bool Ground(double x, double z, out double height, out V3 normal, out GroundRow row)
        {
            int ix = Math.Clamp((int)x, 1, cSize - 3), iz = Math.Clamp((int)z, 1, cSize - 3), i = iz * cSize + ix;
            double fx = x - ix, fz = z - iz, a = mHeights[i], b = mHeights[i + 1], c = mHeights[i + cSize], e = mHeights[i + cSize + 1];
            height = fx + fz < 1 ? a + (b - a) * fx + (c - a) * fz : e + (c - e) * (1 - fx) + (b - e) * (1 - fz);
            double sx = (b - mHeights[i - 1]) / 2 * (1 - fx) + (mHeights[i + 2] - a) / 2 * fx, sz = (c - mHeights[i - cSize]) / 2 * (1 - fz) + (mHeights[i + 2 * cSize] - a) / 2 * fz;
            var n = 1 / Math.Sqrt(sx * sx + sz * sz + 1);
            normal = new V3(-sx * n, n, -sz * n);
            row = mRows[iz > 250 ? 2 : ix > 120 ? 1 : 0];
            return true;
        }

        public bool Hit(V3 from, V3 to, out double part, out V3 normal, out string tag)
        {
            (part, normal, tag) = (0, default, "");
            return false;
        }
    }
}
