namespace TeeSurge;

/// <summary>Smooth shapes and repeatable noise that courses are grown from.</summary>
public static class CourseMath
{
    public static float Saturate(float x) => Math.Clamp(x, 0, 1);

    /// <summary>0 at <paramref name="a"/>, 1 at <paramref name="b"/>, without a kink at either; a may be above b.</summary>
    public static float Smooth(float a, float b, float x)
    {
        float t = Saturate((x - a) / (b - a));
        return t * t * (3 - 2 * t);
    }

    /// <summary>The larger value, with the corner between both rounded over a width of <paramref name="k"/>.</summary>
    public static float SmoothMax(float a, float b, float k)
    {
        float h = Saturate(0.5f + 0.5f * (a - b) / k);
        return float.Lerp(b, a, h) + k * h * (1 - h);
    }

    /// <summary>A smooth curve through evenly spaced values, t from 0 to 1.</summary>
    public static float Curve(ReadOnlySpan<float> values, float t)
    {
        if (values.Length == 1) return values[0];
        t = Saturate(t) * (values.Length - 1);
        int i = Math.Min((int)t, values.Length - 2);
        return CatmullRom(values[Math.Max(0, i - 1)], values[i], values[i + 1], values[Math.Min(values.Length - 1, i + 2)], t - i);
    }

    public static float CatmullRom(float a, float b, float c, float d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

    public static uint Hash(int x, int y, int seed)
    {
        unchecked
        {
            uint h = (uint)(x * 374761393 + y * 668265263 + seed * 1442695041);
            h = (h ^ (h >> 15)) * 2246822519u;
            h = (h ^ (h >> 13)) * 3266489917u;
            return h ^ (h >> 16);
        }
    }

    public static float Random(int x, int y, int seed) => (Hash(x, y, seed) >> 8) * (1f / 16777216f);

    /// <summary>Smooth value noise, 0 to 1; with a period it repeats after that many units.</summary>
    public static float Noise(float x, float y, int seed, int period = 0)
    {
        int x0 = (int)MathF.Floor(x), y0 = (int)MathF.Floor(y), x1 = x0 + 1, y1 = y0 + 1;
        float fx = Ease(x - x0), fy = Ease(y - y0);
        if (period > 0) (x0, x1, y0, y1) = (Wrap(x0, period), Wrap(x1, period), Wrap(y0, period), Wrap(y1, period));
        float low = float.Lerp(Random(x0, y0, seed), Random(x1, y0, seed), fx);
        return float.Lerp(low, float.Lerp(Random(x0, y1, seed), Random(x1, y1, seed), fx), fy);
    }

    /// <summary>The sum of several octaves of <see cref="Noise"/>, 0 to 1.</summary>
    public static float Fractal(float x, float y, int seed, int octaves = 4, int period = 0)
    {
        float sum = 0, weight = 0.5f, total = 0;
        for (int i = 0; i < octaves; i++)
        {
            sum += weight * Noise(x, y, seed + i * 17, period);
            total += weight;
            weight *= 0.5f;
            x = x * 2 + (period > 0 ? 0 : 13.7f);
            y = y * 2 + (period > 0 ? 0 : 7.3f);
            period *= 2;
        }
        return sum / total;
    }

    static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);
    static int Wrap(int x, int period) => (x % period + period) % period;
}
