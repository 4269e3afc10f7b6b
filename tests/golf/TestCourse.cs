/*
 * Answers ground queries from functions of x and z, and ball hits from the spheres in Balls, which
 * a test may fill.
 */
namespace TeeSurge.Tests;

/// <summary>A course made of functions.</summary>
sealed class TestCourse(Func<double, double, int> type, Func<double, double, double>? height = null) : IGround
{
    public List<(V3 Center, double Radius, string Tag)> Balls { get; } = [];

    public bool Ground(double x, double z, out double h, out V3 normal, out GroundRow row)
    {
        var kind = type(x, z);
        (h, normal, row) = (height?.Invoke(x, z) ?? 0, V3.Up, TestShots.Ground(kind));
        // Kind 0 means no ground, though the out values are already set.
        if (kind == 0) return false;
        if (height == null) return true;
        const double e = 0.25;
        // Slope by central difference: a height of 0.1 * x gives (-0.1, 1, 0) before scaling to
        // length 1.
        var n = new V3((height(x - e, z) - height(x + e, z)) / (2 * e), 1, (height(x, z - e) - height(x, z + e)) / (2 * e));
        normal = n * (1 / n.Length);
        return true;
    }

    public bool Hit(V3 from, V3 to, out double part, out V3 normal, out string tag)
    {
        (part, normal, tag) = (2, default, "");
        foreach (var (center, radius, name) in Balls)
        {
            V3 d = to - from, m = from - center;
            double a = V3.Dot(d, d), b = V3.Dot(m, d), c = V3.Dot(m, m) - radius * radius;
            // Skips a path without length, a start inside the ball, a path leading away and a
            // miss.
            if (a <= 0 || c <= 0 || b >= 0 || b * b < a * c) continue;
            var t = (-b - Math.Sqrt(b * b - a * c)) / a;
            if (t > 1 || t >= part) continue;
            (part, tag) = (t, name);
            normal = (m + d * t) * (1 / radius);
        }
        // Still 2 when nothing was hit.
        return part <= 1;
    }
}
