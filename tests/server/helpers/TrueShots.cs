using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Finds shots that do what a test wants, by trying: the server believes no others.</summary>
static class TrueShots
{
    const int Tries = 40000, Corrections = 40, Enough = 300, Putter = 8;
    const float Full = 1000, Nearest = 3;

    public enum Wish { Near, Holed, Lost }

    static TrueShots() => TestTables.Share();

    public static Task<HoleCourse> Course(int map) => HoleCourse.Get(TestTables.Content, map);

    /// <summary>A stroke that goes nearer to the cup and stays in play, one that holes out, or one whose ball is lost.</summary>
    public static PlayEventShot Find(Lie lie, int stroke, Wish wish)
    {
        var holes = wish == Wish.Holed;
        Random random = new(stroke);
        PlayEventShot? best = null;
        V3 ball = lie.Place, cup = lie.Cup, aim = cup;
        var (left, club, force, least) = ((cup - ball).Flat, 0, Full, float.MaxValue);
        for (var i = 0; i < Tries && (holes || best == null || i < Enough); i++)
        {
            if (i % Corrections == 0 || !holes)
            {
                // The driver only leaves the tee.
                club = random.Next(lie.OnTee ? 1 : 2, Putter);
                double turn = holes ? 0 : random.NextDouble() - 0.5, far = holes ? 1 : random.NextDouble();
                aim = ball + Turned(cup - ball, turn) * far;
                if (wish == Wish.Lost) aim = ball + Turned(cup - ball, random.NextDouble() * Math.Tau) * (200 / left);
                // Some lies can't be holed with full force.
                force = i / Corrections % 2 == 1 ? random.Next(600, 1000) : Full;
                if (holes) aim += new V3(random.NextDouble() - 0.5, 0, random.NextDouble() - 0.5) * 6;
            }
            PlayEventShot shot = new()
            {
                aCanShot = true, aStroke = stroke, aAim = (Vector3)aim, aRelativeMilliForce = holes ? force : Full, aPlayEventLog = new() { aClubCode = GolfClubSpecTable.get.GetTourDefaultSpec(club, 0)!.aCode, aElapsedTimeMilli = 3000 },
            };
            if (lie.OnGreen)
            {
                // Beside the cup there is nothing nearer: the ball goes off somewhere.
                var way = holes || left > Nearest ? cup - ball : new V3(Nearest * 2, 0, 0);
                shot.aAim = (Vector3)(ball + Turned(way, (random.NextDouble() - 0.5) * (holes ? 0.2 : Math.Tau)) * 0.8);
                shot.aRelativeMilliForce = random.Next(holes ? 700 : 100, 1500);
            }
            var path = lie.Play(shot);
            V3 end = path.aPoints[^1];
            lie.Tell(path, shot);
            if (shot.aHoleIn && holes || shot.aOB && wish == Wish.Lost) return shot;
            if (wish == Wish.Lost) continue;
            aim += (cup - end) * 0.5;
            // From nearer every putt would drop.
            if (holes || shot.aHoleIn || shot.aOB || shot.aRemainDistance < Nearest) continue;
            // Not every cup can be reached out of deep sand.
            var worth = shot.aRemainDistance + GolfGroundSpecTable.get.GetSpec(shot.aGroundType)!.aPowerResistanceMilli / 10f;
            if (worth < least) (best, least) = (shot, worth);
        }
        return best ?? throw new InvalidOperationException($"No shot that ends {wish} from {ball}, {left:0} m away");
    }

    static V3 Turned(V3 way, double angle) => new(way.X * Math.Cos(angle) + way.Z * Math.Sin(angle), 0, way.Z * Math.Cos(angle) - way.X * Math.Sin(angle));
}
