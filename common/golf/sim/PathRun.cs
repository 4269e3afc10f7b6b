namespace TeeSurge;

/// <summary>A path in the making: moves the ball over the course and notes every step.</summary>
readonly ref struct PathRun
{
    public const double cGravity = 9.81;
    const double cPollRadius = 0.02, cPollHeight = 2.5, cPollRate = 0.3, cSoftRate = 0.25;
    const int cMaxHopSteps = 300, cMaxRollSeconds = 15;
    /// <summary>What a rolling or hopping ball can't get over: metres in one step, and how steep; it comes back with this share of its speed.</summary>
    const double cWallHeight = 0.3, cWallSlope = 1.7, cWallRate = 0.3;
    static readonly GroundRow sNowhere = new(0, 0, 1, 0, 1000, 1200, 1200, 500, 500, 500, false, true);
    /// <summary>Speeds are needed only until the cup test is done.</summary>
    [ThreadStatic] static List<float>? sSpeeds;

    readonly ShotInput mInput;
    readonly SimConfig mConfig;
    readonly IGround mGround;
    readonly double mRadius, mStep;
    readonly bool mPoll;
    public readonly SplineInfo Path;
    public readonly List<float> Speeds;

    public PathRun(ShotInput input, IGround ground, int steps, bool poll)
    {
        mInput = input;
        mConfig = input.Config;
        mGround = ground;
        mRadius = mConfig.Ball;
        mStep = mConfig.Step;
        mPoll = poll;
        Path = new SplineInfo { aPoints = new List<Vector3>(steps) };
        Speeds = sSpeeds ??= new List<float>(1024);
        Speeds.Clear();
    }

    public int Last => Path.aPoints.Count - 1;
    public bool HasObstacle => Path.aObstacles.Count > 0;

    public void Add(in V3 p, double speed, bool hit = false)
    {
        var point = mConfig.Floor(p);
        Path.aPoints.Add(point);
        Speeds.Add((float)speed);
        if (!hit) return;
        Path.aHitPoints.Add(point);
        Path.aHitPointIndex.Add(Last);
    }

    /// <summary>Takes back the points of a flight that leads through the ground.</summary>
    public void CutAfter(int index)
    {
        Path.aPoints.RemoveRange(index + 1, Last - index);
        Speeds.RemoveRange(index + 1, Speeds.Count - index - 1);
        if (Path.aObstacleHitIndex <= index) return;
        Path.aObstacleHitIndex = 0;
        Path.aObstacles.Clear();
    }

    /// <summary>Height of the centre of a ball that rests at (x, z).</summary>
    public double Lift(double x, double z) => Lift(x, z, out _, out _);

    public double Lift(double x, double z, out V3 normal, out GroundRow row)
    {
        if (!mGround.Ground(x, z, out var height, out normal, out row))
        {
            height = mInput.Ball.Y - mRadius;
            normal = V3.Up;
            row = sNowhere;
        }
        return height + mRadius * row.Sinking / 1000;
    }

    public bool Obstacle(in V3 from, in V3 to, out double part, out V3 normal, out string tag)
    {
        var hit = mGround.Hit(from, to, out part, out normal, out tag);
        if (!mPoll || !HitPoll(from, to, out var poll, out var outward) || hit && part <= poll) return hit;
        (part, normal, tag) = (poll, outward, "Poll");
        return true;
    }

    /// <summary>The flagstick stands in the cup as a thin cylinder.</summary>
    bool HitPoll(in V3 from, in V3 to, out double part, out V3 normal)
    {
        (part, normal) = (0, default);
        double x = from.X - mInput.Cup.X, z = from.Z - mInput.Cup.Z, dx = to.X - from.X, dz = to.Z - from.Z;
        double a = dx * dx + dz * dz, b = x * dx + z * dz, c = x * x + z * z - cPollRadius * cPollRadius;
        if (a <= 0 || c <= 0 || b >= 0 || b * b < a * c) return false;
        part = (-b - Math.Sqrt(b * b - a * c)) / a;
        if (part > 1) return false;
        var height = from.Y + (to.Y - from.Y) * part - mInput.Cup.Y;
        if (height is < 0 or > cPollHeight) return false;
        normal = new V3((x + dx * part) / cPollRadius, 0, (z + dz * part) / cPollRadius);
        return true;
    }

    /// <summary>Throws the ball back from an obstacle between two points, or slows it in a tree's crown.</summary>
    public bool Strike(in V3 from, in V3 to, ref V3 p, ref V3 v)
    {
        if (!Obstacle(from, to, out var part, out var normal, out var tag)) return false;
        var soft = tag == "Collider_Soft";
        p = from + (to - from) * part + normal * (soft ? -0.01 : 0.01);
        p = p with { Y = Math.Max(p.Y, Lift(p.X, p.Z)) };
        v = soft ? v * cSoftRate : (v - normal * (2 * V3.Dot(v, normal))) * (tag == "Poll" ? cPollRate : mConfig.ObstacleDistRate / 1000.0);
        Add(p, v.Flat, true);
        NoteObstacle(Last, p, tag, normal);
        return true;
    }

    public void NoteObstacle(int index, in V3 p, string tag, in V3 normal)
    {
        if (!HasObstacle) Path.aObstacleHitIndex = index;
        Path.aObstacles.Add(new HitMapInfo(mConfig.Floor(p), (Vector3)normal, null, default, tag, false));
    }

    /// <summary>Ground that rises before the ball too high and too steeply to get over.</summary>
    static bool IsWall(in V3 from, in V3 to, double ground) => ground - from.Y > cWallHeight && ground - from.Y > cWallSlope * (to - from).Flat;

    /// <summary>Free fall to the next contact with the ground.</summary>
    public void Hop(ref V3 p, ref V3 v)
    {
        for (var i = 0; i < cMaxHopSteps; i++)
        {
            var q = p + v * mStep;
            if (Strike(p, q, ref p, ref v)) continue;
            v = v with { Y = v.Y - cGravity * mStep };
            var ground = Lift(q.X, q.Z);
            if (IsWall(p, q, ground))
            {
                v = new V3(-v.X * cWallRate, v.Y, -v.Z * cWallRate);
                q = p with { Y = p.Y + v.Y * mStep };
                ground = Lift(q.X, q.Z);
            }
            var down = q.Y <= ground;
            p = q with { Y = Math.Max(q.Y, ground) };
            Add(p, v.Flat, down);
            if (down) return;
        }
    }

    public void Roll(V3 p, double vx, double vz, bool putt)
    {
        double clamp = mConfig.RollDeltaClamp / 1000.0 / mStep, slope = mConfig.GeoWeight / 1000.0 * cGravity;
        var (steps, slow) = (cMaxRollSeconds * mConfig.BallFps, 0);
        for (var i = 0; i < steps; i++)
        {
            Lift(p.X, p.Z, out var n, out var g);
            if (g.Out) return;
            double sx = slope * n.Y * n.X, sz = slope * n.Y * n.Z;
            var friction = cGravity * (putt ? g.PCofg : g.Cofg) / 1000 * FrictionWeight(Math.Sqrt(vx * vx + vz * vz), g.Type, putt);
            if (mConfig.RollFrictionCurve is { } curve) friction *= curve((float)i / steps);
            vx += sx * mStep;
            vz += sz * mStep;
            var speed = Math.Sqrt(vx * vx + vz * vz);
            if (speed <= friction * mStep) break;
            slow = speed < (putt ? g.PMinRoll : g.MinRoll) / 1000.0 ? slow + 1 : 0;
            if (slow > 0 && Math.Sqrt(sx * sx + sz * sz) <= friction) break;
            var keep = Math.Min(clamp, speed - friction * mStep) / speed;
            vx *= keep;
            vz *= keep;
            var q = new V3(p.X + vx * mStep, 0, p.Z + vz * mStep);
            q = q with { Y = Lift(q.X, q.Z) };
            if (IsWall(p, q, q.Y))
            {
                (vx, vz, slow) = (-vx * cWallRate, -vz * cWallRate, 0);
                continue;
            }
            var v = new V3(vx, 0, vz);
            if (Strike(p, q, ref p, ref v))
            {
                (vx, vz, slow) = (v.X, v.Z, 0);
                continue;
            }
            p = q;
            Add(p, v.Flat);
        }
        // On some slopes it would creep to its rest for seconds, hardly seen to move. What rolls off again stays.
        CutAfter(Last - Math.Max(0, slow - mConfig.BallFps / 2));
    }

    /// <summary>Beyond the last speed the first row counts.</summary>
    double FrictionWeight(double speed, int ground, bool putt)
    {
        var weight = (putt ? mInput.GreenFriction : mConfig.FrictionWeight) / 1000.0;
        var rows = mConfig.RollWeight;
        if (rows.Length == 0) return weight;
        if (putt && ground == 6) ground = 13;
        var milli = Math.Floor(speed * 1000);
        var row = rows[0];
        foreach (var r in rows)
        {
            if (r.Speed < milli) continue;
            row = r;
            break;
        }
        return ground < row.ByGround.Length ? weight * row.ByGround[ground] / 1000 : weight;
    }
}
