using System.Numerics;

namespace TeeSurge;

/// <summary>
/// The centre line of a hole, from the tee to the middle of the green. Along it one counts metres from the tee,
/// beside it metres to the right; beyond both ends it goes on straight.
/// </summary>
public sealed class CourseLine
{
    const float LongShot = 230;

    readonly Vector2[] mPoints;
    readonly float[] mAlong;

    public CourseLine(Vector2[] points)
    {
        if (points.Length < 9) throw new InvalidDataException("the line is too short");
        mPoints = points;
        mAlong = new float[points.Length];
        for (int i = 1; i < points.Length; i++) mAlong[i] = mAlong[i - 1] + Vector2.Distance(points[i - 1], points[i]);
        StartDirection = Vector2.Normalize(points[4] - points[0]);
        EndDirection = Vector2.Normalize(points[^1] - points[^8]);
    }

    public IReadOnlyList<Vector2> Points => mPoints;
    public Vector2 Start => mPoints[0];
    public Vector2 End => mPoints[^1];
    public Vector2 StartDirection { get; }

    /// <summary>Where a player on the tee aims with a long club, and the way there. The tee is built to face it.</summary>
    public Vector2 FirstAim => At(MathF.Min(LongShot, Length - 20));
    public Vector2 TeeDirection => Vector2.Normalize(FirstAim - Start);

    public Vector2 EndDirection { get; }
    public float Length => mAlong[^1];

    /// <summary>A smooth curve through a few points, in steps of about 2 m.</summary>
    public static CourseLine Through(IReadOnlyList<Vector2> knots)
    {
        var points = new List<Vector2>();
        for (int i = 0; i + 1 < knots.Count; i++)
        {
            Vector2 b = knots[i], c = knots[i + 1];
            Vector2 a = i > 0 ? knots[i - 1] : b * 2 - c, d = i + 2 < knots.Count ? knots[i + 2] : c * 2 - b;
            int steps = (int)(Vector2.Distance(b, c) / 2) + 1;
            for (int k = 0; k < steps; k++)
            {
                float t = k / (float)steps;
                points.Add(new(CourseMath.CatmullRom(a.X, b.X, c.X, d.X, t), CourseMath.CatmullRom(a.Y, b.Y, c.Y, d.Y, t)));
            }
        }
        points.Add(knots[^1]);
        return new(points.ToArray());
    }

    public Vector2 At(float along)
    {
        if (along <= 0) return Start + StartDirection * along;
        if (along >= Length) return End + EndDirection * (along - Length);
        int i = Array.BinarySearch(mAlong, along);
        i = Math.Clamp(i < 0 ? ~i : i, 1, mPoints.Length - 1);
        return Vector2.Lerp(mPoints[i - 1], mPoints[i], (along - mAlong[i - 1]) / (mAlong[i] - mAlong[i - 1]));
    }

    public Vector2 Direction(float along) => Vector2.Normalize(At(along + 2) - At(along - 2));

    /// <summary>The point <paramref name="along"/> metres from the tee and <paramref name="beside"/> metres to the right.</summary>
    public Vector2 Place(float along, float beside) => At(along) + Right(Direction(along)) * beside;

    public static Vector2 Right(Vector2 direction) => new(direction.Y, -direction.X);

    /// <summary>Metres to the nearest point of the line between two places on it, and that point's place.</summary>
    public float Distance(Vector2 point, out float along, out float side, float from = 0, float to = float.MaxValue)
    {
        float best = float.MaxValue;
        (along, side) = (0, 1);
        for (int i = 1; i < mPoints.Length; i++)
        {
            if (mAlong[i] < from || mAlong[i - 1] > to) continue;
            Vector2 step = mPoints[i] - mPoints[i - 1], rest = point - mPoints[i - 1];
            float t = CourseMath.Saturate(Vector2.Dot(rest, step) / step.LengthSquared());
            rest -= step * t;
            float square = rest.LengthSquared();
            if (square >= best) continue;
            best = square;
            along = mAlong[i - 1] + (mAlong[i] - mAlong[i - 1]) * t;
            side = step.Y * rest.X - step.X * rest.Y >= 0 ? 1 : -1;
        }
        return MathF.Sqrt(best);
    }

    public float Distance(Vector2 point) => Distance(point, out _, out _);

    /// <summary>Metres along and beside the line; mowing patterns follow them.</summary>
    public Vector2 Follow(Vector2 point)
    {
        float distance = Distance(point, out float along, out float side);
        if (along <= 0.01f) return Straight(point - Start, StartDirection, 0);
        if (along >= Length - 0.01f) return Straight(point - End, EndDirection, Length);
        return new(along, distance * side);
    }

    static Vector2 Straight(Vector2 offset, Vector2 direction, float from) =>
        new(from + Vector2.Dot(offset, direction), Vector2.Dot(offset, Right(direction)));
}
