/*
 * Plays each needed pairing of hole and golfer's form many times in advance, then makes up whole
 * careers by drawing from those results, which is far cheaper than playing each match. Run fills
 * the shared table of rounds in parallel and only then lets Live read it. Live takes a new player
 * through his matches, choosing tour, hole and opponent as his results go, and IsWon compares two
 * drawn rounds. Run prints a line for each kind of golfer, with his wins, rows of defeats and
 * tours.
 */
using TeeSurge.Server;
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>How often golfers of three kinds win against house golfers from their first match on, on the real holes with starter clubs.</summary>
public static class Careers
{
    /// <summary>
    /// cRounds counts for each tour, hole and form, cMatches for each career, and cBadWeather is a
    /// percentage.
    /// </summary>
    const int cCareers = 2000, cRounds = 300, cMatches = 100, cTours = 5, cShootOuts = 3, cBadWeather = 20;

    static readonly (string Name, HouseGolfer.Form Form)[] sKinds =
        [("trusts the game's aim", new(0.45, true)), ("average", new(0.45)), ("good", new(0.3))];

    /// <summary>What a golfer made of a hole, and of one shoot-out from each place.</summary>
    sealed record Round(Standing Hole, Standing[] ShootOuts);

    /// <summary>
    /// Written under a lock while the rounds are played, and only read afterwards. Live looks up
    /// each key without a check, so Run must have played every form that can meet on a tour.
    /// </summary>
    static readonly Dictionary<(int Tour, int Map, HouseGolfer.Form Form), Round[]> sRounds = [];

    public static void Run()
    {
        TestTables.Share();
        // On each tour all house golfers' forms are wanted beside the three kinds, since Live
        // learns only during a career whom it meets. Distinct spares playing an equal form twice.
        var wanted = from tour in Enumerable.Range(1, cTours)
                     from hole in Holes(tour).SelectMany(holes => holes)
                     let opponents = Enumerable.Range(0, HouseGolfer.Best + 1).Select(form => HouseGolfer.Of(form, tour))
                     from form in opponents.Concat(sKinds.Select(kind => kind.Form)).Distinct()
                     select (Tour: tour, Hole: hole, Form: form);
        Parallel.ForEach(wanted, new() { MaxDegreeOfParallelism = Environment.ProcessorCount / 2 }, one =>
        {
            // Each combination has its own generator, because one Random must not be shared
            // between threads.
            Random chance = new(one.GetHashCode());
            var rounds = Enumerable.Range(0, cRounds).Select(_ => Play(one.Tour, one.Hole, one.Form, chance)).ToArray();
            lock (sRounds) sRounds[(one.Tour, GolfMapSpec.GetKey(one.Hole.aCourse, one.Hole.aHole), one.Form)] = rounds;
        });
        Console.WriteLine("won of                    1-3   4-30   1-30  31-100 | lost all of 1-3 | defeats in a row, of 100: usual worst, one in twenty | tour after 30, 100");
        foreach (var (name, form) in sKinds)
        {
            var careers = Enumerable.Range(0, cCareers).Select(seed => Live(form, new(seed))).ToArray();
            // Counts from 0 and leaves out the end: Won(3, 30) is the share won of the 27 matches
            // 4 to 30.
            string Won(int from, int to) => $"{careers.Average(career => career.Won[from..to].Count(won => won) / (double)(to - from)),6:0%}";
            var without = careers.Count(career => !career.Won[..3].Contains(true)) / (double)cCareers;
            // The longest row of defeats: won, lost, lost, won becomes " xx ", whose longest piece
            // between spaces is 2. In the sorted 2,000 careers, number 1,000 is the usual worst,
            // and from number 1,900 on lies the unluckiest twentieth.
            var worst = careers.Select(career => string.Concat(career.Won.Select(won => won ? ' ' : 'x')).Split(' ').Max(row => row.Length)).Order().ToArray();
            Console.WriteLine($"{name,-22} {Won(0, 3)} {Won(3, 30)} {Won(0, 30)}  {Won(30, cMatches)} | {without,15:0%} | {worst[cCareers / 2],26}, {worst[cCareers * 19 / 20],26} | " +
                              $"{careers.Average(career => career.Tours[29]):0.0}, {careers.Average(career => career.Tours[^1]):0.0}");
        }
    }

    static List<List<GolfMapSpec>> Holes(int tour) =>
        [.. GolfTourSpecTable.get.GetSpec(tour)!.aCourses!.Select(GolfMapSpecTable.get.GetTourGroup).OfType<List<GolfMapSpec>>()];

    /// <summary>Alone, since nobody's strokes depend on the other one's.</summary>
    static Round Play(int tour, GolfMapSpec hole, HouseGolfer.Form form, Random chance)
    {
        var weather = chance.Next(100) < cBadWeather ? 1 : 0;
        // Place 0 is the ordinary hole, 1 to cShootOuts are the places of a shoot-out.
        RoomState Room(int shootOut) => new()
        {
            Match = new()
            {
                aChannel = tour, aCourse = hole.aCourse, aHole = hole.aHole, aWeatherType = weather, aWinningShotID = shootOut,
                aMatchUsers = [HouseGolfer.User(new(-1, "", "", 1, 1), tour)],
            },
            Golfers = [new()], ShootOut = shootOut,
        };
        void Strike(RoomState room)
        {
            room.Begin(0, chance);
            HouseGolfer.Play(TestTables.Content, HouseGolfer.Look(room) with { Form = form }, (what, _) =>
            {
                if (what is PlayEventShot shot) room.Strike(shot, 0);
            });
        }
        // The hole goes on stroke by stroke until the rules want no further one from this golfer;
        // a shoot-out below is a single stroke in a room of its own.
        var all = Room(0);
        while (MatchRules.Next([all.Current.Standing]).Step == MatchRules.Step.Play) Strike(all);
        return new(all.Current.Standing, [.. Enumerable.Range(1, cShootOuts).Select(place =>
        {
            var one = Room(place);
            Strike(one);
            return one.Current.Standing;
        })]);
    }

    /// <summary>
    /// Seeded by the career's number, so each kind of golfer starts from the same series of
    /// chances.
    /// </summary>
    static (bool[] Won, int[] Tours) Live(HouseGolfer.Form form, Random chance)
    {
        Player player = new();
        var (won, tours, trophies) = (new bool[cMatches], new int[cMatches], new int[cTours + 1]);
        for (var match = 0; match < cMatches; match++)
        {
            // The last tour in order that is open, judged by the trophies of all tours together
            // and by whether he has played there before. The trophies are indexed by tour number,
            // so their place 0 stays empty.
            var tour = Enumerable.Range(1, cTours).Select(tour => GolfTourSpecTable.get.GetSpec(tour)!).Last(tour => TourPrice.IsOpen(tour, trophies.Sum(), tours.Contains(tour.aTour)));
            var holes = Holes(tour.aTour);
            var course = holes[chance.Next(holes.Count)];
            var hole = course[chance.Next(course.Count)];
            Round One(HouseGolfer.Form golfer) => sRounds[(tour.aTour, GolfMapSpec.GetKey(hole.aCourse, hole.aHole), golfer)][chance.Next(cRounds)];
            tours[match] = tour.aTour;
            // The opponent follows from how the player fared until now, so this comes before Fared
            // tells him the new result.
            won[match] = IsWon(One(form), One(HouseGolfer.Of(Matchmaker.FormAgainst(player), tour.aTour)), chance);
            player.Fared(won[match]);
            trophies[tour.aTour] = tour.GetTrophies(trophies[tour.aTour], won[match]);
        }
        return (won, tours);
    }

    /// <summary>
    /// Holing out beats not holing out, then fewer strokes win, then, if neither holed, the shorter
    /// rest. Only a full tie goes to a shoot-out.
    /// </summary>
    static bool IsWon(Round mine, Round other, Random chance)
    {
        Standing me = mine.Hole, you = other.Hole;
        if (me.Holed != you.Holed) return me.Holed;
        if (me.Strokes != you.Strokes) return me.Strokes < you.Strokes;
        if (!me.Holed && me.Remain != you.Remain) return me.Remain < you.Remain;
        var place = chance.Next(cShootOuts);
        // Both strike from the same place, and the places take turns until the rules name a
        // winner: a start at 2 goes on with 0, 1, 2.
        for (var round = 1; ; round++, place = (place + 1) % cShootOuts)
            if (MatchRules.NextShootOut([mine.ShootOuts[place], other.ShootOuts[place]], round) is (MatchRules.Step.Won, var winner)) return winner == 0;
    }
}
