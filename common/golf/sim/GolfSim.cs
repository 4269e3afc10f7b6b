/*
 * Turns one ShotInput into a finished path, through the air with Fly or along the ground with
 * Putt. Both send unusable input to Stay, else open a PathRun that collects floored points and
 * speeds, and close with Finish, which needs at least one point noted as a hit. The flight is a
 * formula sampled once a step; after its first contact Bounce works out each rebound and hands
 * over to PathRun's Hop and Roll. The speeds lie in one list per thread that a new PathRun clears,
 * so runs on a thread must not overlap.
 */
namespace TeeSurge;

/// <summary>Simulates whole shots: flight, bounces, roll and cup. Steady, without clock, scene or random numbers of its own.</summary>
public static partial class GolfSim
{
    /// <summary>How much longer a flight lasts than at constant speed; the ball slows down as if by air.</summary>
    const double cSkew = 0.3;
    const double cNearest = 0.05, cLeastSpeed = 0.5;
    const int cMaxFlightSteps = 900;
    /// <summary>A struck ball clears a lip of this height in its first steps.</summary>
    const int cLipSteps = 3;
    const double cLipHeight = 0.3;
    /// <summary>A ball on a tee starts above the ground.</summary>
    const double cTeeHeight = 0.2;
    /// <summary>A putt's destination lies at this share of the way to the cup.</summary>
    const double cPuttShare = 0.8;
    /// <summary>Friction that the start speed of putts is made for; greens differ from it, the golfer's strength does not.</summary>
    const double cPuttFriction = 0.08 * PathRun.cGravity;

    /// <summary>A shot in the air; a guide ends at its landing.</summary>
    public static SplineInfo Fly(ShotInput s, IGround g)
    {
        var c = s.Config;
        double ax = s.Aim.X - s.Ball.X, az = s.Aim.Z - s.Ball.Z, d = Math.Sqrt(ax * ax + az * az);
        // The negated test also catches NaN, which a plain d < cNearest would let through.
        if (!(d >= cNearest) || !double.IsFinite(d) || !IsSound(s)) return Stay(s, g);

        var shortGame = Math.Min(1, 0.35 + 0.65 * d / 50);
        // Rises from 60% of the club's angle to all of it at 50 m: a club of 50 degrees gives 50 *
        // (0.6 + 0.2) = 40 at 25 m, unless MinShotAngle is higher.
        var angle = Math.Max(c.MinShotAngle / 1000.0, s.Club.Angle / 1000.0 * (0.6 + 0.4 * Math.Min(1, d / 50))) * SimMath.cDegree;
        double cos = SimMath.Cos(angle), tan = SimMath.Sin(angle) / cos;
        var launch = LaunchSpeed(d, c);
        // Flight starts at 1 + cSkew times its mean speed, so this duration makes the level start
        // speed launch * cos. 100 m at launch 40 and cos 0.8 take 130 / 32 = 4.06 s, 244 steps at
        // 60 a second.
        var steps = (int)Math.Clamp(Math.Round((1 + cSkew) * d / (launch * cos) / c.Step), 3, cMaxFlightSteps);
        // The count only reserves room. A scripted chip-in ignores the flagstick, since Finish
        // bends its run into the cup.
        var run = new PathRun(s, g, s.Shot ? steps + 240 : steps + 2, poll: s.Shot && !s.ScriptedChipIn);
        var start = run.Lift(s.Ball.X, s.Ball.Z);
        start = Math.Clamp(s.Ball.Y, start, start + cTeeHeight);
        var rise = run.Lift(s.Aim.X + s.Wind.X, s.Aim.Z + s.Wind.Z) - start;
        // Apex is the height above the straight line from start to landing at half time. The first
        // term makes the path leave at the launch angle: 100 m, tan 1 and rise 10 give (130 - 10)
        // / 4 = 30. The second keeps an arc when the landing lies high above the ball.
        var flight = new Flight
        {
            Ball = s.Ball with { Y = start }, X = ax, Z = az, Distance = d, Wind = s.Wind, Rise = rise, Time = steps * c.Step,
            Apex = Math.Max(((1 + cSkew) * d * tan - rise) / 4, Math.Max(0.1 * d, 0.3 * Math.Abs(rise))),
            Curl = CurlWidth(s, d), Shape = c.RotateCurve,
        };

        var p = flight.At(0);
        run.Add(p, launch);
        var v = default(V3);
        var landed = true;
        double part = 0;
        var above = 0;
        for (var i = 1; i <= steps; i++)
        {
            var before = p;
            part = (double)i / steps;
            p = flight.At(part);
            if (s.Shot)
            {
                v = flight.Speed(part);
                // An obstacle ends the formula: Strike sets p and v to the rebound, Hop lets the
                // ball fall from there, and Bounce goes on with both.
                if (run.Strike(before, p, ref p, ref v))
                {
                    run.Hop(ref p, ref v);
                    landed = false;
                    break;
                }
            }
            else if (!run.HasObstacle && run.Obstacle(before, p, out var at, out var normal, out var tag))
            {
                // A guide flies on through the obstacle. The index is that of the point about to
                // be added, so CutAfter drops the note if the flight is cut before it.
                run.NoteObstacle(i, before + (p - before) * at, tag, normal);
            }
            var sunk = run.Lift(p.X, p.Z) - p.Y;
            if (sunk <= 0) above = i;
            else if (i < steps && (i > cLipSteps || sunk > cLipHeight))
            {
                // Steps let through at a lip don't move above. If 2 and 3 were below ground and 4
                // still is, above is 1: points 2 and 3 go, and the contact is sought between steps
                // 1 and 2.
                run.CutAfter(above);
                part = Ground(run, flight, (double)above / steps, (above + 1.0) / steps);
                p = flight.At(part);
                p = p with { Y = run.Lift(p.X, p.Z) };
                run.Add(p, run.Speeds[^1], true);
                break;
            }
            run.Add(p, (p - before).Length / c.Step, i == steps);
        }
        if (s.Shot)
        {
            // After a cut, part is the share at the contact, so this is the speed there and not at
            // the planned landing.
            if (landed) v = flight.Speed(part);
            Bounce(run, s, d, shortGame, p, v);
        }
        return Finish(run, s, putt: false);
    }

    /// <summary>A putt from the ball towards the aim.</summary>
    public static SplineInfo Putt(ShotInput s, IGround g)
    {
        double dx = s.Aim.X - s.Ball.X, dz = s.Aim.Z - s.Ball.Z, d = Math.Sqrt(dx * dx + dz * dz);
        if (!(d >= 0.001) || !double.IsFinite(d) || !IsSound(s)) return Stay(s, g);
        var c = s.Config;
        var run = new PathRun(s, g, 256, poll: false);
        var force = Math.Max(0, Math.Round(s.Force, 2));
        var pass = 0.6 * DropSpeed(0, c);
        // From v² = 2as + pass²: under even friction the ball still has the speed pass after d /
        // cPuttShare. Without a curve the root of force makes the distance grow in proportion to
        // force.
        var speed = Math.Sqrt(2 * cPuttFriction * d / cPuttShare + pass * pass) * (c.RelativeCurve?.Invoke((float)force) ?? Math.Sqrt(force));
        var p = s.Ball with { Y = run.Lift(s.Ball.X, s.Ball.Z) };
        run.Add(p, speed, true);
        run.Roll(p, dx / d * speed, dz / d * speed, putt: true);
        var path = Finish(run, s, putt: true);
        // The lift follows Finish, so length and cup test use the rolled heights.
        if (!s.Raise) return path;
        for (var i = 0; i < path.aPoints.Count; i++)
        {
            var q = path.aPoints[i];
            // Lift adds the ball's sinking share of its radius; taking it off again leaves the
            // bare surface.
            var ground = run.Lift(q.X, q.Z, out _, out var row) - c.Ball * row.Sinking / 1000;
            path.aPoints[i] = q with { Y = (float)c.Floor(ground + c.GuideHeights / 1000.0) };
        }
        return path;
    }

    /// <summary>Radius of the aim marker: how far an arrow stopped at the rim of its swing misses.</summary>
    public static double AimRadius(double distance, SimConfig config)
    {
        // Each stage is floored to the map grid, so their order affects the result. With a grid of
        // 1000, diameter 10000, power 100, distance 50 within its limits, reduction 100 and
        // accuracy 2, size runs 12, 0.12, 6, 4.8 and the result is 4.
        var size = config.Floor(config.Floor(config.AimDiameter / 1000.0) * 1.2);
        size = config.Floor(size / Math.Max(1, config.AimPower));
        size = config.Floor(Math.Clamp(distance, config.AimMinPower, Math.Max(config.AimMinPower, config.AimMaxPower)) * size);
        size = config.Floor(size * (1 - config.Floor(config.AimReduction / 1000.0 * config.AimAccuracy)));
        return config.Floor(config.Floor(size / 12) * 10);
    }

    /// <summary>A shot may come from another device.</summary>
    static bool IsSound(ShotInput s) => s.Ball.IsFinite && s.Cup.IsFinite && s.Wind.IsFinite && double.IsFinite(s.Force) && float.IsFinite(s.Spin.X) && float.IsFinite(s.Spin.Y);

    /// <summary>
    /// A path of one point, noted as a hit because Finish reads the first hit. A ball or cup that
    /// isn't finite becomes the origin.
    /// </summary>
    static SplineInfo Stay(ShotInput s, IGround g)
    {
        if (!s.Ball.IsFinite || !s.Cup.IsFinite) s = s with { Ball = s.Ball.IsFinite ? s.Ball : default, Cup = s.Cup.IsFinite ? s.Cup : default };
        var run = new PathRun(s, g, 1, poll: false);
        run.Add(s.Ball with { Y = run.Lift(s.Ball.X, s.Ball.Z) }, 0, true);
        return Finish(run, s, putt: false);
    }

    /// <summary>Beyond the last distance the first step counts.</summary>
    static double LaunchSpeed(double d, SimConfig c)
    {
        var factor = c.Velocity[0].LogConst;
        foreach (var (distance, constant) in c.Velocity)
        {
            // Rows ascend, so the first one not below d wins: with rows 10000 and 50000, 30 m
            // takes the second.
            if (distance < d * 1000) continue;
            factor = constant;
            break;
        }
        var speed = factor / 1000.0 * SimMath.Log(1 + d) + c.VelocityLogYMove / 1000.0;
        if (d < c.ShortestDistance) speed = Math.Min(c.ShortestMax, Math.Max(c.ShortestMin, speed));
        else if (d < c.ShorterDistance) speed = Math.Min(c.ShorterMax, Math.Max(c.ShorterMin, speed));
        return Math.Max(cLeastSpeed, speed);
    }

    static double CurlWidth(ShotInput s, double d)
    {
        var sine = Math.Clamp(double.IsFinite(s.Curl) ? s.Curl : 0, -0.5, 0.5);
        // The root turns the sine into a tangent. The built-in side shape 4u(1 - u) starts with
        // slope 4, hence the quarter: at full weights the ball leaves at just that angle. 100 m
        // and sine 0.5 give 14.4 m of bulge.
        return d * sine / Math.Sqrt(1 - sine * sine) / 4 * s.Config.CurlWeight / 1000 * s.Club.CurlWeight / 1000;
    }

    /// <summary>Where between two shares of the flight a hill stops the ball.</summary>
    static double Ground(in PathRun run, in Flight flight, double low, double high)
    {
        var part = high;
        // Low stays above the ground and high below it; 14 halvings narrow one step to 1/16384.
        // The result may lie on either side, so Fly sets the height itself.
        for (var i = 0; i < 14; i++)
        {
            part = (low + high) / 2;
            var p = flight.At(part);
            if (p.Y < run.Lift(p.X, p.Z)) high = part; else low = part;
        }
        return part;
    }

    static void Bounce(in PathRun run, ShotInput s, double d, double shortGame, V3 p, V3 v)
    {
        var c = s.Config;
        var club = Math.Clamp(s.Club.Type - 1, 0, c.Rolling.Length - 1);
        var spin = s.Spin.Y;
        double spinRate = spin > 0 ? s.Club.TopSpin / 100.0 * s.Club.TopSpinWeight / 1000 * c.TopSpinWeight / 1000
                                   : s.Club.BackSpin / 100.0 * s.Club.BackSpinWeight / 1000 * c.BackSpinWeight / 1000;
        // Stays 0 for a distance beyond the last row, and the ball then rolls from its first
        // contact unless NoBound is set.
        var most = 0;
        foreach (var (distance, count) in c.MaxBoundCount)
        {
            if (distance < d * 1000) continue;
            most = count;
            break;
        }
        for (var k = 1; ; k++)
        {
            run.Lift(p.X, p.Z, out var n, out var g);
            if (g.Out) return;
            if (s.NoBound && k > 1) return;
            var down = Math.Max(0, -V3.Dot(v, n));
            var along = v + n * down;
            var speed = along.Length;
            // A ball falling straight down has no direction; along stays zero, so spin can't push
            // it sideways.
            if (speed <= 0) speed = 1e-9;
            along *= 1 / speed;
            var grip = spin * spinRate * g.StaticCofg / 1000 * shortGame;
            // Friction and a steep impact take their shares, then spin adds or takes speed. 10
            // along and 10 down with both weights 200 and shortGame 1 leave 10 * 0.8 * 0.859 = 6.9
            // before spin.
            var next = speed * (1 - g.KineticCofg / 1000.0) * (1 - c.BoundSinWeight / 1000.0 * shortGame * down / Math.Sqrt(down * down + speed * speed))
                       + grip * down * (k == 1 ? 0.3 : 0.9);
            // The first bounce keeps moving forward; later ones may run back at up to 1.8 m/s.
            next = Math.Max(next, k == 1 ? 0.15 * speed : -1.8);
            var up = down * g.Cor / 1000 * (k <= c.BoundCorgWeight.Length ? c.BoundCorgWeight[k - 1] : 1000) / 1000
                     * c.BoundVelocityMass[club] / 1000 * (g.AddCorf ? s.Club.CorWeight / 1000.0 : 1);
            along = Turn(along, SideTurn(s, k));
            // A hop lasts 2 * up / g, so next 2 and up 1 carry 0.41 m.
            var last = k >= Math.Min(g.CorM, most) || Math.Abs(next) * 2 * up / PathRun.cGravity < s.LeastHop || up < 0.3;
            if (last && !s.NoBound)
            {
                next *= 0.8 * c.Rolling[club] / 1000;
                // Back spin shortens only a forward roll; a ball already running back keeps its
                // speed. Without a curve, full back spin halves the roll.
                if (spin > 0) next *= 1 + c.TopSpinRolling[club] / 1000.0 * spin;
                else if (next > 0) next *= 1 - (c.BackSpinCurve?.Invoke(-spin) ?? 0.5 * -spin);
                run.Roll(p, along.X * next, along.Z * next, putt: false);
                return;
            }
            v = along * next + n * up;
            run.Hop(ref p, ref v);
        }
    }

    /// <summary>Degrees by which side spin turns the ball at a bounce.</summary>
    static double SideTurn(ShotInput s, int bounce)
    {
        var share = s.Config.SpinCurve?.Invoke(bounce) ?? (bounce == 1 ? 1 : bounce == 2 ? 0.5 : 0);
        // Rounded up to whole thousandths of a degree: weight 5000, side spin 50 and spin 1 turn
        // 2.5 degrees, and half that at the second bounce without a curve.
        return Math.Ceiling(s.Config.SideSpinWeight * s.SideSpin / 100.0 * s.Spin.X) / 1000 * share;
    }

    static V3 Turn(in V3 v, double degrees)
    {
        if (degrees == 0) return v;
        double sin = SimMath.Sin(degrees * SimMath.cDegree), cos = SimMath.Cos(degrees * SimMath.cDegree);
        return new V3(v.X * cos + v.Z * sin, v.Y, v.Z * cos - v.X * sin);
    }

    static SplineInfo Finish(in PathRun run, ShotInput s, bool putt)
    {
        var path = run.Path;
        // The first hit is the landing, an obstacle struck before it, or the start of a putt.
        var landing = path.aHitPointIndex[0];
        path.aAimPoint = path.aHitPoints[0];
        path.aLastIndex = putt ? path.aPoints.Count - 1 : GuideIndex(landing, s.Club.Guide, s.Config);
        // Bending comes before the cup tests and the length, which must see the moved points.
        if (s.ScriptedChipIn) BendToCup(run, s, landing);
        var cup = (Vector3)s.Cup;
        path.aIsCrossHole = IsCrossHole(path.aPoints, cup, s.Config);
        if (putt || s.Shot) TestCup(path, run.Speeds, landing, putt, s);
        if (putt) path.aLastIndex = path.aPoints.Count - 1;
        path.aTotalDistance = PathLength(path.aPoints, path.aLastIndex);
        var end = path.aPoints[^1];
        run.Lift(end.X, end.Z, out _, out var row);
        path.aOutOfBounds = row.Out && !path.aHoleIn.aHoleIn;
        path.aGroundType = row.Type;
        return path;
    }

    /// <summary>
    /// Landing 200, guide 100 and MaxGuideLine 200000 show half, index 100; the guide never shrinks
    /// below 0.3 of the flight.
    /// </summary>
    public static int GuideIndex(int landing, int guide, SimConfig config) =>
        (int)Math.Round(landing * Math.Clamp(guide * 1000.0 / Math.Max(1, config.MaxGuideLine), 0.3, 1));

    public static float PathLength(List<Vector3> points, int last)
    {
        double length = 0;
        for (var i = 1; i <= last && i < points.Count; i++) length += ((V3)points[i] - points[i - 1]).Length;
        return (float)length;
    }

    /// <summary>Shifts the run step by step, so that its last point lies on the cup.</summary>
    static void BendToCup(in PathRun run, ShotInput s, int landing)
    {
        var points = run.Path.aPoints;
        var shift = s.Cup - points[^1];
        double whole = PathLength(points, points.Count - 1) - PathLength(points, landing), gone = 0;
        // Without a run after the landing there is nothing to bend, and the share would divide by
        // zero.
        if (whole <= 0) return;
        var before = points[landing];
        for (var i = landing + 1; i < points.Count; i++)
        {
            var p = points[i];
            gone += ((V3)p - before).Length;
            before = p;
            double share = Math.Min(1, gone / whole), x = p.X + shift.X * share, z = p.Z + shift.Z * share;
            // Carries the point's height above the old ground over to the new place, so hops stay
            // hops.
            points[i] = s.Config.Floor(new V3(x, p.Y + run.Lift(x, z) - run.Lift(p.X, p.Z), z));
        }
        // Hit points are copies and must follow the moved points.
        for (var i = 0; i < run.Path.aHitPoints.Count; i++) run.Path.aHitPoints[i] = points[run.Path.aHitPointIndex[i]];
    }

    /// <summary>A flight as a function of its share gone, 0 to 1.</summary>
    readonly struct Flight
    {
        public V3 Ball { get; init; }
        public V3 Wind { get; init; }
        public double X { get; init; }
        public double Z { get; init; }
        public double Distance { get; init; }
        public double Rise { get; init; }
        public double Apex { get; init; }
        public double Curl { get; init; }
        public double Time { get; init; }
        public Func<float, float>? Shape { get; init; }

        public V3 At(double s)
        {
            // Share of the way: 0.575 at half time, with the speed falling from 1.3 to 0.7 of its
            // mean.
            var u = (1 + cSkew) * s - cSkew * s * s;
            var side = Curl == 0 ? 0 : (Shape?.Invoke((float)u) ?? 4 * u * (1 - u)) * Curl / Distance;
            // Wind grows with the square of time, so it leaves the start direction alone and
            // reaches its full drift at the landing.
            return new V3(Ball.X + X * u + Z * side + Wind.X * s * s, Ball.Y + Rise * s + 4 * Apex * s * (1 - s),
                          Ball.Z + Z * u - X * side + Wind.Z * s * s);
        }

        /// <summary>
        /// Looks backward, so at the landing it samples nothing beyond the end.
        /// </summary>
        public V3 Speed(double s) => (At(s) - At(s - 1e-5)) * (1 / (1e-5 * Time));
    }
}
