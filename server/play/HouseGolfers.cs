using System.Globalization;

namespace TeeSurge.Server;

/// <summary>One of the golfers that the server plays.</summary>
/// <param name="Skill">Of 100.</param>
public sealed record HouseGolferRow(long Gsn, string Name, string Picture, int Nation, int Skill)
{
    const double MostTrophies = 4000, TrophySteepness = 2.5;

    /// <summary>Few are at the top, and every beginner finds some who have as few as he.</summary>
    public int Trophies => (int)(MostTrophies * Math.Pow(Skill / 100.0, TrophySteepness));
    /// <summary>The least skill that has so many.</summary>
    public static int SkillFor(int trophies) => (int)Math.Ceiling(100 * Math.Pow(trophies / MostTrophies, 1 / TrophySteepness));

    /// <summary>What he has done so far, always the same.</summary>
    public UserProfile Profile
    {
        get
        {
            const int lowestLeague = 1001, trophiesPerLeague = 400, longestStreak = 5, winsPerStreak = 4;
            Random draw = new((int)Gsn);
            var record = Record(draw);
            return new(new()
            {
                aGSN = Gsn, aNickname = Name, aProfileImageUrl = Picture, aClanName = "", aCurrentLeague = $"1,{lowestLeague + Trophies / trophiesPerLeague},1", aLoginDate = TimeUtil.UtcNow, aConnected = true,
                aWinStreak = (int)Math.Min(record.aWin / winsPerStreak, draw.Next(longestStreak)),
            }, record, new(), Cups(draw, record.aTotalGames));
        }
    }

    /// <summary>He has won his trophies on the tours that they opened, with somewhat more than half of his matches.</summary>
    AccumulatedRecord Record(Random draw)
    {
        const int plainDrive = 200, mostAtFirst = 12;
        // Whoever has no trophies yet can lose none.
        double games = draw.Next(1, mostAtFirst), rate = 0.52 + 0.1 * draw.NextDouble();
        var (won, earned) = (0L, 0L);
        var tours = GolfTourSpecTable.get.GetAllSpec().FindAll(tour => !tour.IsChampionShipTour).OrderBy(tour => tour.aTour).ToList();
        foreach (var (i, tour) in tours.Index())
        {
            if (Math.Min(Trophies, tours.ElementAtOrDefault(i + 1)?.aTourOpenTrophy ?? int.MaxValue) - tour.aTourOpenTrophy is not (>= 0 and var trophies)) break;
            var played = trophies / (rate * tour.aWinningTrophy - (1 - rate) * tour.aLosingTrophy);
            var wins = (long)Math.Round(played * rate);
            (games, won, earned) = (games + played, won + wins, earned + wins * tour.aPrize);
        }
        int Times(double share) => (int)(games * share * Skill / 100 + draw.NextDouble());
        return new()
        {
            aTotalTrophies = Trophies, aTotalGames = (long)games, aWin = won, aLose = (long)games - won, aTotalEarned = earned, aLongestDrive = plainDrive + Skill + draw.Next(9),
            aBirdies = Times(0.5), aEagles = Times(0.05), aAlbatross = Times(0.002), aHolesInOne = Times(0.01),
        };
    }

    /// <summary>His championships, the last ones in his highest division.</summary>
    List<ChampsHistory> Cups(Random draw, long games)
    {
        const int mostCups = 5, gamesPerCup = 8, places = 20, finalists = 10;
        var (cups, division) = ((int)Math.Min(games / gamesPerCup, draw.Next(mostCups + 1)), Championship.DivisionOf(Skill));
        return [.. Enumerable.Range(1, cups).Select(i =>
        {
            var place = draw.Next(1, places + 1);
            return new ChampsHistory(i, i, Math.Max(1, i > cups / 2 ? division : division - 1), place, place <= finalists ? ChampsClock.cFinal : ChampsClock.cOpening);
        })];
    }
}

/// <summary>The people who fill matches, leagues and rankings when nobody else is there. They have negative account numbers.</summary>
public sealed class HouseGolfers(ServerTables tables)
{
    /// <summary>A round takes half an hour.</summary>
    const int WeekDays = 7, RoundsPerWeek = 20, RoundsPerDay = 48, MostTimes = 5000;

    readonly Dictionary<(long, int), IReadOnlyList<DateTime>> times = [];

    public IReadOnlyList<HouseGolferRow> All { get; } =
        [.. tables.Rows("golfers").Select((row, i) => new HouseGolferRow(-1 - i, row[0], row[1], int.Parse(row[2], CultureInfo.InvariantCulture), int.Parse(row[3], CultureInfo.InvariantCulture)))];

    public HouseGolferRow Get(long gsn) => gsn < 0 && gsn >= -All.Count ? All[(int)(-gsn - 1)] : throw new GameError(ERRCODE.CANNOT_FIND_OPPPLAYER);

    public IEnumerable<HouseGolferRow> Group(Random draw, int count)
    {
        var start = draw.Next(All.Count);
        // A step that shares no factor with the count meets nobody twice.
        var step = 1 + draw.Next(All.Count / 2);
        while (Gcd(step, All.Count) != 1) step++;
        for (var i = 0; i < Math.Min(count, All.Count); i++) yield return All[(start + i * step) % All.Count];
    }

    /// <summary>Golfers of some skills; where there are too few, the nearest others.</summary>
    public IEnumerable<HouseGolferRow> Group(Random draw, int count, int lowest, int highest)
    {
        int Beyond(HouseGolferRow golfer) => Math.Max(0, Math.Max(lowest - golfer.Skill, golfer.Skill - highest));
        var fitting = All.Where(golfer => Beyond(golfer) == 0).ToArray();
        if (fitting.Length < count) fitting = [.. All.OrderBy(Beyond).Take(count)];
        draw.Shuffle(fitting);
        return fitting.Take(count);
    }

    /// <summary>What a house golfer makes of a hole, beside par: a birdie, par or a bogey.</summary>
    /// <param name="strength">Of 100.</param>
    public static int Result(double strength, Random draw)
    {
        const double strengthPerBirdie = 2, weaknessPerBogey = 2.5;
        var percent = draw.NextDouble() * 100;
        return percent < strength / strengthPerBirdie ? -1 : percent >= 100 - (100 - strength) / weaknessPerBogey ? 1 : 0;
    }

    /// <summary>When a house golfer plays in a week, the first time first.</summary>
    public IReadOnlyList<DateTime> Times(long gsn, int week)
    {
        if (times.TryGetValue((gsn, week), out var known)) return known;
        if (times.Count > MostTimes) times.Clear();
        Random draw = new(unchecked((int)gsn * 7919 + week));
        var start = tables.Calendar.Start(WeekDays, week);
        return times[(gsn, week)] = [.. Enumerable.Range(0, RoundsPerWeek).Select(_ => start + draw.NextDouble() * WeekDays * tables.Calendar.Day).Order()];
    }

    /// <summary>The profile tells when he was last on the course, and whether he is there still.</summary>
    public UserProfile Profile(long gsn)
    {
        var (profile, now) = (Get(gsn).Profile, TimeUtil.UtcNow);
        var week = tables.Calendar.Cycle(WeekDays, now);
        var last = Times(gsn, week - 1).Concat(Times(gsn, week)).Last(time => time <= now);
        (profile.aUserInfo!.aLoginDate, profile.aUserInfo.aConnected) = (last, now - last < tables.Calendar.Day / RoundsPerDay);
        return profile;
    }

    static int Gcd(int a, int b) => b == 0 ? a : Gcd(b, a % b);
}
