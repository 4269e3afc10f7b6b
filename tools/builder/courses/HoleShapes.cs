/*
 * Answers how far a point lies inside the green, fairway, bunkers, lakes and sea of a hole, with
 * zero on the edge. The constructor turns the description into coast points and bunker blobs, and
 * nothing changes afterwards, so the queries can come in any order. Fairway builds on Green for
 * its apron, and HoleTerrain uses Lake and Sea to shape banks and cliffs. Seeded noise and waves
 * roughen the outlines, the same way for the same hole.
 */
using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>
/// Roughly how many metres a point lies inside each surface (negative: outside). The values only become
/// true metres when they are divided by their own slope.
/// </summary>
sealed class HoleShapes
{
    public const float Nowhere = -99;

    readonly HoleDescription mHole;
    readonly Blob[] mBunkers;
    readonly Vector2[] mCoast;

    /// <summary>
    /// Three overlapping circles; Round is the width over which they melt into one outline.
    /// </summary>
    readonly record struct Blob(Vector2 Middle, float Radius, Vector2 SecondMiddle, float SecondRadius, Vector2 ThirdMiddle, float ThirdRadius, float Round);

    public HoleShapes(HoleDescription hole, CourseLine line)
    {
        mHole = hole;
        Line = line;
        mCoast = hole.Coast.Select(HoleDescription.Point).ToArray();
        // MakeBunker reads mHole, so this must come after it is set.
        mBunkers = hole.Bunkers.Select(MakeBunker).ToArray();
    }

    public CourseLine Line { get; }
    public bool HasCoast => mCoast.Length > 0;

    Blob MakeBunker(float[] bunker, int index)
    {
        // Seeded by the bunker's index, so that changing one bunker leaves the shapes of the
        // others alone. Reordering them does not.
        var random = new CourseRandom(mHole.Seed * 31 + (index + 1) * 7);
        float radius = bunker[2], angle = random.Next() * 6.28f, away = radius * 0.62f;
        var middle = new Vector2(bunker[0], bunker[1]);
        float second = radius * (0.42f + 0.2f * random.Next());
        var secondMiddle = middle + Direction(angle) * away;
        // Turns 2 to 3.6 radians on, which keeps the third circle away from the second. For a
        // radius of 10 the circles measure 7.2, 4.2 to 6.2 and 4 to 6, the outer two set 6.2 from
        // the middle.
        angle += 2 + random.Next() * 1.6f;
        return new(middle, radius * 0.72f, secondMiddle, second, middle + Direction(angle) * away, radius * (0.40f + 0.2f * random.Next()), radius * 0.35f);
    }

    static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));

    static Vector2 Turn(Vector2 offset, float degrees)
    {
        float angle = float.DegreesToRadians(degrees), cos = MathF.Cos(angle), sin = MathF.Sin(angle);
        // Turns backwards, from the ground into the shape's own axes: (1, 0) by 90 degrees becomes
        // (0, -1).
        return new(offset.X * cos + offset.Y * sin, offset.Y * cos - offset.X * sin);
    }

    public float Green(Vector2 point)
    {
        var offset = point - Line.End;
        var turned = Turn(offset, mHole.Green.Turn);
        float angle = MathF.Atan2(turned.Y, turned.X), a = mHole.Green.R[0], b = mHole.Green.R[1];
        // Radius of the ellipse in this direction: with a = 12 and b = 8 it is 96 / 8 = 12 at
        // angle 0 and 96 / 12 = 8 at a right angle.
        float ellipse = a * b / MathF.Sqrt(b * b * MathF.Cos(angle) * MathF.Cos(angle) + a * a * MathF.Sin(angle) * MathF.Sin(angle));
        float phase = Random(1, 2, mHole.Seed) * 6.28f;
        // Whole multiples of the angle make the outline close where Atan2 jumps from pi to -pi.
        float wobble = 1 + 0.09f * MathF.Cos(2 * angle + phase) + 0.07f * MathF.Cos(3 * angle + phase * 1.7f) + 0.02f * MathF.Cos(5 * angle + phase * 2.3f);
        return ellipse * wobble - offset.Length();
    }

    /// <summary>The mown strip along the line, which flows into an apron around the green.</summary>
    public float Fairway(Vector2 point)
    {
        float strip = Nowhere;
        // When the fairway would start less than 30 m before the end there is no strip, and only
        // the apron remains.
        if (mHole.Fairway < Line.Length - 30)
        {
            float distance = Line.Distance(point, out float along, out _, mHole.Fairway, Line.Length);
            strip = HalfWidth(along) - distance + (Noise(point.X / 11, point.Y / 11, mHole.Seed + 5) - 0.5f) * 2.6f;
        }
        float apron = Green(point) + 5.5f + 3.5f * Noise(point.X / 14, point.Y / 14, mHole.Seed + 6);
        return SmoothMax(strip, apron, 7);
    }

    float HalfWidth(float along) => Curve(mHole.Width, along / Line.Length) * 0.5f * (0.9f + 0.28f * Noise(along / 38, 3.3f, mHole.Seed));

    public float Bunker(Vector2 point)
    {
        float best = Nowhere;
        foreach (ref readonly var b in mBunkers.AsSpan())
        {
            // Skips far bunkers before the square roots. Beyond 80 m from all of them the result
            // is Nowhere.
            if (Vector2.DistanceSquared(point, b.Middle) > 80 * 80) continue;
            float inside = b.Radius - Vector2.Distance(point, b.Middle);
            inside = SmoothMax(inside, b.SecondRadius - Vector2.Distance(point, b.SecondMiddle), b.Round);
            best = Math.Max(best, SmoothMax(inside, b.ThirdRadius - Vector2.Distance(point, b.ThirdMiddle), b.Round));
        }
        return best;
    }

    public float Lake(int index, Vector2 point)
    {
        var lake = mHole.Lakes[index];
        // Dividing by the half axes makes the lake a unit circle, which the wobble then bends.
        var offset = Turn(point - new Vector2(lake[0], lake[1]), lake[4]) / new Vector2(lake[2], lake[3]);
        float angle = MathF.Atan2(offset.Y, offset.X);
        float wobble = 1 + 0.10f * MathF.Cos(2 * angle + index + mHole.Seed) + 0.08f * MathF.Cos(3 * angle + 2 * index) + 0.05f * MathF.Cos(5 * angle + index * 3 + 1);
        // Scaled by the shorter half axis, so distances along the longer one come out too small:
        // with axes 20 and 10, a point 10 m off the long end gives about -5.
        return (wobble - offset.Length()) * MathF.Min(lake[2], lake[3]);
    }

    /// <summary>Metres out into the sea; the coast goes on straight beyond both ends.</summary>
    public float Sea(Vector2 point)
    {
        if (!HasCoast) return -999;
        float best = float.MaxValue, side = 1;
        for (int i = 1; i < mCoast.Length; i++)
        {
            var step = mCoast[i] - mCoast[i - 1];
            float t = Vector2.Dot(point - mCoast[i - 1], step) / step.LengthSquared();
            // Only the inner ends of the legs are clamped, which lets the first and last run on.
            if (i > 1) t = MathF.Max(0, t);
            if (i < mCoast.Length - 1) t = MathF.Min(1, t);
            var rest = point - (mCoast[i - 1] + step * t);
            if (rest.LengthSquared() >= best) continue;
            best = rest.LengthSquared();
            // The sign depends on the order of the points: for a coast running towards +Y the sea
            // lies at +X. Reversing the list swaps land and sea.
            side = step.Y * rest.X - step.X * rest.Y >= 0 ? 1 : -1;
        }
        return MathF.Sqrt(best) * side + (Fractal(point.X / 34, point.Y / 34, mHole.Seed + 9, 3) - 0.5f) * 26
            + (Noise(point.X / 7, point.Y / 7, mHole.Seed + 8) - 0.5f) * 3.5f;
    }
}
