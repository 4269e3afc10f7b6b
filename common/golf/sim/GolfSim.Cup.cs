/*
 * Decides whether a finished path drops into the cup and builds the points of its way in. TestCup
 * runs CupTest on a path, stores the result there and, after a drop, shortens the path so that it
 * ends where the result's points begin. CupTest finds the deciding segment, and FallIn appends the
 * fall and rest. IsCrossHole is a separate test that changes nothing.
 */
namespace TeeSurge;

public static partial class GolfSim
{
    const double cSlowest = 0.3, cLipSpeed = 0.5;
    /// <summary>
    /// TestCup subtracts these counts to find where the roll ended, so FallIn must add exactly this
    /// many points after the crossing point.
    /// </summary>
    const int cFallPoints = 5, cRestPoints = 12;

    /// <summary>
    /// What a finished path does at the cup. Points and speeds belong together; the test begins at <paramref name="start"/>.
    /// A ball that pitches straight into the hole, at one of <paramref name="hits"/>, may drop at any speed.
    /// </summary>
    public static HoleInInfo CupTest(V3 cup, List<Vector3> points, List<float> speeds, int start, bool putt, bool scripted,
                                     Func<int, bool>? chance, SimConfig config, List<int>? hits = null)
    {
        var result = new HoleInInfo();
        double ball = config.Ball, reach = config.Catch, rim = ball + config.Cup, slow = config.SlowHoleDistance / 1000.0;
        double best = double.MaxValue;
        int near = -1, drop = -1;
        V3 over = default;
        for (var i = Math.Max(0, start); i < points.Count - 1 && i < speeds.Count - 1; i++)
        {
            V3 a = points[i], b = points[i + 1];
            // Cheap way out for segments that lie wholly on one side, more than 2 from the cup
            // along X.
            if (Math.Abs(a.X - cup.X) > 2 && Math.Abs(b.X - cup.X) > 2 && (a.X > cup.X) == (b.X > cup.X)) continue;
            double ex = b.X - a.X, ez = b.Z - a.Z, length = ex * ex + ez * ez;
            // Share of the segment at which it comes nearest to the cup, seen from above. A
            // segment without length would divide by zero, so its start is taken.
            var u = length > 0 ? Math.Clamp(((cup.X - a.X) * ex + (cup.Z - a.Z) * ez) / length, 0, 1) : 0;
            var c = a + (b - a) * u;
            // The ball passes above the cup here; later segments may still drop.
            if (c.Y > cup.Y + 2 * ball) continue;
            var offset = (c - cup).Flat;
            best = Math.Min(best, offset);
            // Remembers the first close segment, for shots other than putts only.
            if (near < 0 && !putt && offset < slow) near = i;
            double speed = speeds[i + 1];
            bool drops;
            if (offset < reach)
            {
                drops = scripted || speed <= DropSpeed(offset, config);
                if (!drops)
                {
                    // Too fast to fall: this stands as an overpowered crossing unless a later drop
                    // clears it.
                    result.aCross = result.aOverPower = true;
                    // A direct pitch needs a bounce at this segment's end, a spot further inside
                    // the hole, and luck.
                    drops = offset < reach - ball && hits?.Contains(i + 1) == true && Lucky(chance, config);
                }
            }
            else drops = offset < rim && speed < cLipSpeed && Lucky(chance, config);
            if (!drops) continue;
            (drop, over) = (i, c);
            break;
        }
        if (drop >= 0)
        {
            result.aHoleIn = result.aCross = true;
            result.aOverPower = false;
        }
        result.aPickFlag = putt && result.aCross;
        // Without a drop, putts always leave here because near stays -1. Other shots go on only if
        // they passed within two cup radii.
        if (drop < 0 && (near < 0 || best >= 2 * config.Cup)) return result;

        // After a drop, only points up to the start of the dropping segment count. The way begins
        // at the close segment, or sooner at the first point within the rim.
        var count = drop >= 0 ? drop + 1 : points.Count;
        var cut = near < 0 ? count : near;
        for (var i = 0; i < cut && i < count; i++)
            if (((V3)points[i] - cup).Length <= rim) cut = i;
        result.aCrossIndex = cut;
        var way = new List<Vector3>(count - cut + 1 + cFallPoints + cRestPoints);
        for (var i = cut; i < count; i++) way.Add(points[i]);
        if (drop >= 0) FallIn(way, over, cup, config);
        result.aPoints = way;
        result.aRollingShot = way.Count > 0;
        result.aChipInScale = result.aRollingShot && !putt;
        return result;
    }

    /// <summary>The highest speed at which a ball falls by its radius while it crosses the hole beside the middle.</summary>
    static double DropSpeed(double offset, SimConfig config)
    {
        double ball = config.Ball, reach = config.Catch;
        // Free way across the hole, less one radius, over the time to fall that radius. With reach
        // 0.05, offset 0.03 and ball 0.02 the way is 0.08 - 0.02 = 0.06. Offset must stay below
        // reach; near the edge the term turns negative and cSlowest takes over.
        return Math.Max(cSlowest, (2 * Math.Sqrt(reach * reach - offset * offset) - ball) * Math.Sqrt(PathRun.cGravity / (2 * ball)));
    }

    /// <summary>
    /// Without a chance function the answer is no.
    /// </summary>
    static bool Lucky(Func<int, bool>? chance, SimConfig config) => chance?.Invoke(config.RollIn * 100) == true;

    /// <summary>The resting points all differ, since the ball view skips points that equal the present one.</summary>
    static void FallIn(List<Vector3> way, V3 from, V3 cup, SimConfig config)
    {
        var bottom = cup.Y - 3 * config.Ball;
        way.Add(config.Floor(from));
        for (var i = 1; i <= cFallPoints; i++)
        {
            // Sideways the ball moves evenly, while its height drops with the square as in free
            // fall. The last step, m = 1, is the cup's middle at the bottom.
            var m = (double)i / cFallPoints;
            way.Add(config.Floor(new V3(from.X + (cup.X - from.X) * m, from.Y + (bottom - from.Y) * m * m, from.Z + (cup.Z - from.Z) * m)));
        }
        for (var i = 1; i <= cRestPoints; i++) way.Add(config.Floor(new V3(cup.X + 0.002 * i, bottom, cup.Z)));
    }

    /// <summary>Whether some short way near the cup passes over it.</summary>
    public static bool IsCrossHole(List<Vector3> points, Vector3 cup, SimConfig config)
    {
        double near = config.SlowHoleDistance / 1000.0, reach = config.Catch;
        var before = false;
        for (var i = 0; i < points.Count; i++)
        {
            // Both ends of a segment must be close, so one long step across the cup does not
            // count.
            var close = ((V3)points[i] - cup).Length < near;
            if (close && before)
            {
                V3 a = points[i - 1], b = points[i];
                double ex = b.X - a.X, ez = b.Z - a.Z, length = ex * ex + ez * ez;
                var u = length > 0 ? Math.Clamp(((cup.X - a.X) * ex + (cup.Z - a.Z) * ez) / length, 0, 1) : 0;
                if ((a + (b - a) * u - cup).Flat < reach) return true;
            }
            before = close;
        }
        return false;
    }

    static void TestCup(SplineInfo path, List<float> speeds, int landing, bool putt, ShotInput s)
    {
        var points = path.aPoints;
        var result = CupTest(s.Cup, points, speeds, landing, putt, s.ScriptedChipIn, s.Chance, s.Config, path.aHitPointIndex);
        path.aHoleIn = result;
        if (!result.aHoleIn) return;
        // The rest of the roll never happens: the path ends where the way into the cup begins.
        var last = result.aCrossIndex + result.aPoints.Count - cFallPoints - cRestPoints - 1;
        // For a drop in segment 40 with the way starting at 38, there are 3 + 18 points, and last
        // is 38 + 21 - 18 = 41. Hits up to 40 stay, though some may now lie in the way instead of
        // the path. If none is left, -1 + 1 removes them all.
        var hits = path.aHitPointIndex.FindLastIndex(i => i < last) + 1;
        path.aHitPointIndex.RemoveRange(hits, path.aHitPointIndex.Count - hits);
        path.aHitPoints.RemoveRange(hits, path.aHitPoints.Count - hits);
        if (path.aObstacleHitIndex >= last)
        {
            path.aObstacleHitIndex = 0;
            path.aObstacles.Clear();
        }
        points.RemoveRange(result.aCrossIndex, points.Count - result.aCrossIndex);
        // Path and way share this point, so they join without a gap.
        points.Add(result.aPoints[0]);
    }
}
