/*
 * Finds the trees and rocks that a straight way or a sphere meets. SortObstacles turns the props
 * into ellipsoids and rods and enters each in the square buckets that its box touches; HitObstacle
 * and IsNearObstacle then search just the buckets around their query. It has to run before them,
 * because with no columns or rows the Math.Clamp in ColumnOf and RowOf throws.
 */
using System.Numerics;

namespace TeeSurge;

public sealed partial class CourseData
{
    public const string SoftTag = "Collider_Soft", RigidTag = "Collider_Rigid";

    const float Bucket = 16;

    // An ellipsoid (a crown or a rock) or a rod with round ends (a trunk).
    readonly record struct Obstacle(bool Rod, bool Soft, Vector3 Middle, Vector3 Radii, Vector3 Axis);

    /// <summary>
    /// Bucket b owns mBucketItems from mBucketStarts[b] up to, not including, mBucketStarts[b + 1];
    /// the items are indexes into mObstacles.
    /// </summary>
    Obstacle[] mObstacles = [];
    int[] mBucketStarts = [], mBucketItems = [];
    /// <summary>
    /// The highest Y in each bucket; an empty one has float.MinValue, so the height tests skip it.
    /// </summary>
    float[] mBucketTops = [];
    int mBucketColumns, mBucketRows;

    /// <summary>The first tree or rock that a straight way enters: share of the way, outward normal and tag.</summary>
    public bool HitObstacle(Vector3 from, Vector3 to, out float part, out Vector3 normal, out string tag)
    {
        // Beyond the valid shares 0 to 1, so the first hit replaces it; it stays 2 on a miss.
        part = 2;
        (normal, tag) = (Vector3.UnitY, "");
        int left = ColumnOf(Math.Min(from.X, to.X)), right = ColumnOf(Math.Max(from.X, to.X));
        int near = RowOf(Math.Min(from.Z, to.Z)), far = RowOf(Math.Max(from.Z, to.Z)), found = -1;
        float low = Math.Min(from.Y, to.Y);
        var way = to - from;
        for (int j = near; j <= far; j++)
            for (int i = left; i <= right; i++)
            {
                int bucket = j * mBucketColumns + i;
                // Even the lowest end of the way passes above all that the bucket holds.
                if (low > mBucketTops[bucket]) continue;
                for (int k = mBucketStarts[bucket]; k < mBucketStarts[bucket + 1]; k++)
                {
                    ref readonly var obstacle = ref mObstacles[mBucketItems[k]];
                    float at = obstacle.Rod ? EnterRod(from, way, obstacle) : EnterEllipsoid(from, way, obstacle);
                    // Drops misses (-1), hits past the end and those no earlier than the best. An
                    // obstacle in several buckets is tested again without harm.
                    if (at < 0 || at >= part || at > 1) continue;
                    part = at;
                    found = mBucketItems[k];
                }
            }
        if (found < 0) return false;
        ref readonly var hit = ref mObstacles[found];
        var point = from + way * part - hit.Middle;
        // A rod's normal points away from its axis, an ellipsoid's along its gradient: with radii
        // (2, 1, 2) the point (1.41, 0.71, 0) gives a direction of (0.35, 0.71, 0).
        normal = Vector3.Normalize(hit.Rod ? point - OnAxis(point, hit.Axis) : point / (hit.Radii * hit.Radii));
        tag = hit.Soft ? SoftTag : RigidTag;
        return true;
    }

    /// <summary>Whether a tree or rock lies within a sphere.</summary>
    public bool IsNearObstacle(Vector3 point, float within)
    {
        for (int j = RowOf(point.Z - within); j <= RowOf(point.Z + within); j++)
            for (int i = ColumnOf(point.X - within); i <= ColumnOf(point.X + within); i++)
            {
                int bucket = j * mBucketColumns + i;
                if (point.Y - within > mBucketTops[bucket]) continue;
                for (int k = mBucketStarts[bucket]; k < mBucketStarts[bucket + 1]; k++)
                {
                    ref readonly var obstacle = ref mObstacles[mBucketItems[k]];
                    var from = point - obstacle.Middle;
                    // A rod compares the distance to its axis; an ellipsoid is grown by the
                    // sphere's radius on each axis and tested as a unit ball.
                    if (obstacle.Rod ? (from - OnAxis(from, obstacle.Axis)).Length() < obstacle.Radii.X + within : (from / (obstacle.Radii + new Vector3(within))).LengthSquared() < 1) return true;
                }
            }
        return false;
    }

    /// <summary>
    /// Places off the grid count to the border buckets, for obstacles and queries alike, so they
    /// still meet.
    /// </summary>
    int ColumnOf(float x) => Math.Clamp((int)((x - Grid.Left) / Bucket), 0, mBucketColumns - 1);
    int RowOf(float z) => Math.Clamp((int)((z - Grid.Near) / Bucket), 0, mBucketRows - 1);

    /// <summary>Tested where the ellipsoid is a ball of radius 1. A way that begins inside enters nothing.</summary>
    static float EnterEllipsoid(Vector3 from, Vector3 way, in Obstacle obstacle) =>
        EnterBall((from - obstacle.Middle) / obstacle.Radii, way / obstacle.Radii, 1);

    /// <summary>
    /// Solves for the smaller root, where the way enters. From (-3, 0, 0) by (4, 0, 0) with radius
    /// 1: a 16, b -12, c 8, root 16, so 0.5. A start inside, a way that leads off or stands still,
    /// and a pass beside the ball give -1; b &gt;= 0 also keeps a zero way from the division.
    /// </summary>
    static float EnterBall(Vector3 from, Vector3 way, float radius)
    {
        float a = way.LengthSquared(), b = Vector3.Dot(from, way), c = from.LengthSquared() - radius * radius;
        float root = b * b - a * c;
        return c <= 0 || b >= 0 || root < 0 ? -1 : (-b - MathF.Sqrt(root)) / a;
    }

    /// <summary>The rod reaches from its middle by its axis to both sides.</summary>
    static float EnterRod(Vector3 from, Vector3 way, in Obstacle obstacle)
    {
        float radius = obstacle.Radii.X;
        from -= obstacle.Middle;
        if ((from - OnAxis(from, obstacle.Axis)).LengthSquared() <= radius * radius) return -1;
        float half = obstacle.Axis.Length();
        var axis = obstacle.Axis / half;
        // Without their parts along the axis, the endless cylinder becomes a circle for EnterBall.
        Vector3 flatFrom = from - axis * Vector3.Dot(from, axis), flatWay = way - axis * Vector3.Dot(way, axis);
        float at = EnterBall(flatFrom, flatWay, radius);
        // The cylinder counts only between the rod's ends; beyond them the two end balls decide.
        if (at >= 0 && MathF.Abs(Vector3.Dot(from + way * at, axis)) <= half) return at;
        float top = EnterBall(from - obstacle.Axis, way, radius), foot = EnterBall(from + obstacle.Axis, way, radius);
        return top < 0 ? foot : foot < 0 ? top : Math.Min(top, foot);
    }

    /// <summary>
    /// The nearest point between -axis and axis: for axis (0, 2, 0) and point (1, 5, 0) the share
    /// 2.5 is cut to 1, which gives (0, 2, 0).
    /// </summary>
    static Vector3 OnAxis(Vector3 point, Vector3 axis) => axis * Math.Clamp(Vector3.Dot(point, axis) / axis.LengthSquared(), -1, 1);

    void SortObstacles()
    {
        var all = new List<Obstacle>();
        foreach (var prop in Layers.Props)
        {
            if (prop.Kind is PropKind.Flowers or PropKind.Stake || prop.OnHills) continue;
            var shape = PropShape.Of(prop.Kind);
            var lean = PropShape.Lean(prop);
            var crown = prop.Place + new Vector3(0, shape.CrownHeight * prop.Scale, 0) + lean;
            all.Add(new(false, prop.Kind != PropKind.Rock, crown, shape.Crown * prop.Scale * (prop.Kind == PropKind.Rock ? 1 : PropShape.SolidPart), default));
            if (shape.Trunk == 0) continue;
            // Half the way from the foot to the leaned top, so the middle at Place + axis makes
            // the rod start at Place.
            var axis = (new Vector3(0, shape.TrunkHeight * prop.Scale, 0) + lean) / 2;
            all.Add(new(true, false, prop.Place + axis, new(shape.Trunk * prop.Scale), axis));
        }
        mObstacles = [.. all];
        // For 33 columns this gives 3, as a place at 32 already falls in the third bucket.
        mBucketColumns = (int)((Grid.Columns - 1) / Bucket) + 1;
        mBucketRows = (int)((Grid.Rows - 1) / Bucket) + 1;
        var buckets = new List<int>[mBucketColumns * mBucketRows];
        mBucketTops = new float[buckets.Length];
        Array.Fill(mBucketTops, float.MinValue);
        for (int n = 0; n < mObstacles.Length; n++)
        {
            ref readonly var obstacle = ref mObstacles[n];
            // An ellipsoid's axis is zero, so its radii alone make the box.
            Vector3 reach = obstacle.Radii + Vector3.Abs(obstacle.Axis), low = obstacle.Middle - reach, high = obstacle.Middle + reach;
            for (int j = RowOf(low.Z); j <= RowOf(high.Z); j++)
                for (int i = ColumnOf(low.X); i <= ColumnOf(high.X); i++)
                {
                    int bucket = j * mBucketColumns + i;
                    (buckets[bucket] ??= []).Add(n);
                    mBucketTops[bucket] = Math.Max(mBucketTops[bucket], high.Y);
                }
        }
        // The extra entry ends the last bucket: counts 2, 0, 3 give starts 0, 2, 2, 5.
        mBucketStarts = new int[buckets.Length + 1];
        for (int k = 0; k < buckets.Length; k++) mBucketStarts[k + 1] = mBucketStarts[k] + (buckets[k]?.Count ?? 0);
        mBucketItems = buckets.Where(b => b != null).SelectMany(b => b).ToArray();
    }
}
