/*
 * Prints two tables from simulations on endless flat ground: carry, apex, flight time and run for
 * club types 1 to 7, then the forces and arrow errors with which putts of 1 to 15 m still drop.
 * Level takes the place of a course, with height 0, one ground row everywhere and nothing to
 * strike, so only club, spin, aim, force and ground row make a difference.
 */
namespace TeeSurge.Bench;

/// <summary>How the clubs play on level ground, and which putts drop, with the shipped tables.</summary>
public static class ShotTable
{
    public static void Run()
    {
        Tables.Load();
        Console.WriteLine("club            carry   apex  flight  run: fairway  green  rough  | green, full back / top spin");
        for (var type = 1; type <= 7; type++)
        {
            var club = GolfClubSpecTable.get.GetTourDefaultSpec(type, 0)!;
            // The shot goes towards positive Z and the cup lies 500 behind the ball, so it can't
            // catch the shot.
            SplineInfo On(int ground, float spin = 0) => GolfSim.Fly(new ShotInput
            {
                Ball = default, Aim = new V3(0, 0, club.aNPower), Cup = new V3(0, 0, -500), Club = ShotData.Club(club), Spin = new Vector2(0, spin),
                Shot = true, Config = ShotData.Config,
            }, new Level(ground));
            // Measured from the first landing to the last point, so it is negative when back spin
            // draws the ball back behind its pitch mark.
            static float Run(SplineInfo path) => path.aPoints[^1].Z - path.aHitPoints[0].Z;
            var path = On(2);
            // The index of the first hit point becomes seconds at 30 points a second: index 150
            // prints 5.0 s.
            Console.WriteLine($"{type} {(GolfClubSpec.ECLUB_TYPE)type,-12} {path.aHitPoints[0].Z,6:0.0} {path.aPoints.Max(p => p.Y),6:0.0} {path.aHitPointIndex[0] / 30.0,5:0.0} s " +
                              $"{Run(path),13:0.0} {Run(On(6)),6:0.0} {Run(On(3)),6:0.0}  | {Run(On(6, -1)),6:0.0} / {Run(On(6, 1)):0.0}");
        }
        Console.WriteLine("\nputt   force that drops   arrow error that drops with force 1");
        foreach (var length in new[] { 1, 2, 3, 5, 7, 10, 15 })
        {
            // The aim point lies at 0.8 of the length, turned away from the line to the cup: for
            // 10 m and 0 degrees it is (0, 0, 8).
            bool Drops(double force, double degrees) => GolfSim.Putt(new ShotInput
            {
                Ball = default, Aim = new V3(Math.Sin(degrees * SimMath.cDegree), 0, Math.Cos(degrees * SimMath.cDegree)) * (0.8 * length),
                Cup = new V3(0, 0, length), Club = ShotData.Club(GolfClubSpecTable.get.GetTourDefaultSpec(8, 0)!), Force = force, Shot = true,
                Config = ShotData.Config,
            }, new Level(6)).aHoleIn.aHoleIn;
            // Tries 0.25 to 1.50 in steps of 0.01. Only the lowest and highest success are
            // printed, so a gap between them would not show, and a length that never drops throws
            // at forces[0].
            var forces = Enumerable.Range(25, 126).Select(i => i / 100.0).Where(f => Drops(f, 0)).ToList();
            // Widens to one side until the first miss, which is enough because level ground is
            // symmetrical. A miss at the first step leaves 0.00.
            var angle = 0.0;
            while (Drops(1, angle + 0.005)) angle += 0.005;
            Console.WriteLine($"{length,2} m   {forces[0]:0.00} to {forces[^1]:0.00}       {angle:0.00}°");
        }
    }

    sealed class Level(int pGround) : IGround
    {
        readonly GroundRow mRow = ShotData.Ground(GolfGroundSpecTable.get.GetSpec(pGround)!);

        public bool Ground(double x, double z, out double height, out V3 normal, out GroundRow row)
        {
            (height, normal, row) = (0, V3.Up, mRow);
            return true;
        }

        public bool Hit(V3 from, V3 to, out double part, out V3 normal, out string tag)
        {
            (part, normal, tag) = (0, default, "");
            return false;
        }
    }
}
