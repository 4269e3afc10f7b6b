namespace TeeSurge.Bench;

/// <summary>Crowns as the volumes that are drawn, trunks and rocks, also of the trees on the hills.</summary>
sealed class Woods
{
    public readonly record struct Crown(Vector3 Middle, Vector3 Radii, float Reach, bool Solid);
    readonly record struct Rod(Vector3 Foot, Vector3 Top, float Radius);

    readonly List<Crown> mCrowns = [];
    readonly List<Rod> mRods = [];

    public Woods(CourseData course)
    {
        foreach (var prop in course.Layers.Props)
        {
            if (prop.Kind is PropKind.Flowers or PropKind.Stake) continue;
            var shape = PropShape.Of(prop.Kind);
            var lean = PropShape.Lean(prop);
            var radii = shape.Crown * prop.Scale;
            mCrowns.Add(new(prop.Place + new Vector3(0, shape.CrownHeight * prop.Scale, 0) + lean, radii, Math.Max(radii.X, Math.Max(radii.Y, radii.Z)), prop.Kind == PropKind.Rock));
            if (shape.Trunk > 0) mRods.Add(new(prop.Place, prop.Place + new Vector3(0, shape.TrunkHeight * prop.Scale, 0) + lean, shape.Trunk * prop.Scale));
        }
    }

    public List<Crown> Near(Vector3 from, Vector3 to, float wide)
    {
        var found = new List<Crown>();
        var way = to - from;
        var square = Math.Max(way.LengthSquared(), 1e-6f);
        foreach (var c in mCrowns)
        {
            var t = Math.Clamp(Vector3.Dot(c.Middle - from, way) / square, 0, 1);
            var reach = c.Reach + wide;
            if ((from + way * t - c.Middle).LengthSquared() < reach * reach) found.Add(c);
        }
        return found;
    }

    /// <summary>The piece of a straight way (direction of length 1) within a crown that is smaller by a factor.</summary>
    public static bool Cut(in Crown c, Vector3 from, Vector3 way, float part, out float enter, out float leave)
    {
        var radii = c.Radii * part;
        Vector3 f = (from - c.Middle) / radii, w = way / radii;
        float a = w.LengthSquared(), b = Vector3.Dot(f, w), k = f.LengthSquared() - 1, root = b * b - a * k;
        (enter, leave) = (0, 0);
        if (root <= 0) return false;
        root = MathF.Sqrt(root);
        (enter, leave) = ((-b - root) / a, (-b + root) / a);
        return leave > 0;
    }

    /// <summary>Metres of dense leaves on the way from the eye, beyond what dissolves.</summary>
    public float Leaves(List<Crown> crowns, Vector3 eye, Vector3 way, float clear, float far)
    {
        var sum = 0f;
        foreach (var c in crowns)
            if (Cut(c, eye, way, 0.85f, out var a, out var b)) sum += Math.Max(0, Math.Min(b, far) - Math.Max(a, clear));
        return sum;
    }

    /// <summary>Whether a trunk stands before the ball, beyond what dissolves.</summary>
    public bool Trunk(Vector3 eye, Vector3 way, float clear, float far)
    {
        foreach (var r in mRods)
        {
            // Closest points of two straight pieces.
            Vector3 u = r.Top - r.Foot, w0 = eye - r.Foot;
            float a = Vector3.Dot(u, u), b = Vector3.Dot(u, way), d = Vector3.Dot(u, w0), e = Vector3.Dot(way, w0), n = a - b * b;
            if (n < 1e-6f) continue;
            float t = Math.Clamp((b * d - a * e) / n, clear, Math.Max(far, clear)), s = Math.Clamp((b * t + d) / a, 0, 1);
            if (t < far && Vector3.DistanceSquared(r.Foot + u * s, eye + way * t) < r.Radius * r.Radius) return true;
        }
        return false;
    }

    /// <summary>How deep within leaves: 0 at the drawn rim of a crown, 1 in its middle; below 0 outside.</summary>
    public float Depth(Vector3 eye)
    {
        var deepest = -1f;
        foreach (var c in mCrowns)
            if (Vector3.DistanceSquared(eye, c.Middle) < c.Reach * c.Reach) deepest = Math.Max(deepest, 1 - ((eye - c.Middle) / c.Radii).Length());
        return deepest;
    }
}
