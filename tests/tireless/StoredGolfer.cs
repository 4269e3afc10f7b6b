/*
 * Prepares a stored golfer in the server's data folder before a server starts there. Make takes
 * the folder's lock, may write a clock shift into server.json, writes the client's preferences,
 * and then opens its own World on the store to create the account. Live turns that fresh account
 * into a golfer of the chosen day, and from a certain division on he also founds or joins a clan.
 * The steps go through Do, which waits for the world to finish one action before the next begins,
 * so the order in Make is the order of the changes.
 */
using System.Text.Json;
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>A golfer of a later day to begin from, made by the server's own rules.</summary>
static class StoredGolfer
{
    /// <param name="Trophies">They open the tours.</param>
    sealed record Career(int Trophies, int Coins, int Gems, int Bags, int Games, int Division);

    /// <summary>What a regular golfer has by then; on the hundredth day all there is.</summary>
    static readonly Dictionary<int, Career> sCareers = new()
    {
        [1] = new(60, 1_700, 140, 8, 5, 1001),
        [10] = new(650, 10_000, 250, 110, 60, 1002),
        [40] = new(2_700, 130_000, 240, 470, 280, 1006),
        [100] = new(6_500, 3_000_000, 6_000, 1_200, 800, 1013),
    };

    /// <param name="folder">Of his game, still empty.</param>
    /// <param name="store">Where a server will find him that doesn't run yet.</param>
    /// <param name="weekLeft">Minutes until his league's week ends; none leaves the clock as it is.</param>
    /// <param name="place">Golfers with odd ones have founded a clan, for which people apply; the others have joined one, and each second of them has asked such a founder instead.</param>
    public static void Make(string folder, string store, string login, int day, double? weekLeft, int place = 0)
    {
        // An unknown day fails here, before a file or the store is touched.
        if (!sCareers.TryGetValue(day, out var career)) throw new ArgumentException($"There are golfers of the days {string.Join(", ", sCareers.Keys)}");
        // Declared before the world, so it is disposed after it: the lock is held until the world
        // has closed the store.
        using var alone = OwnFolder.Take(Path.Combine(store, "server.lock"), 60) ?? throw new IOException($"A server keeps {store}: golfers are made before it starts");
        if (weekLeft is { } minutes) ShiftClock(store, minutes);
        // The login written here is the one with which the account is opened below, so the client
        // comes back as this golfer.
        File.WriteAllText(Path.Combine(folder, "preferences.json"), JsonSerializer.Serialize(new Dictionary<string, string>
        {
            ["KvTutorialType"] = "7", ["guest_membership"] = login, ["membership_t"] = "0", ["FirstGameHoled"] = "1", ["PolicyNotified"] = "1",
        }));
        using World world = new(new ServerSettings { DataFolder = store, ContentFolder = (string)AppContext.GetData("ContentRoot")!, Developer = true }.WithFile());
        var gsn = 0L;
        Do(world, () => gsn = world.Area<Account>().Open(login, "").Gsn);
        Do(world, () => Live(world, world.Players.Get(gsn)!, day, career));
        // Below the founding division he stays without a clan, whatever his place is.
        if (career.Division < ClanRules.cFoundingLeague) return;
        // By place: 1 and 3 found a clan; 0 and 4 go straight to clans that let people in by
        // themselves; 2 asks the clans that aren't the house's first, and falls back to the open
        // ones only if none of them accepts.
        if (place % 2 == 1) FoundClan(world, gsn, $"Fairway {place}");
        else if (place % 4 == 0 || !TryClans(world, gsn, clan => !clan.IsHouse)) TryClans(world, gsn, clan => clan.Clan.aJoinType == Clan_Jointype.Auto);
    }

    /// <summary>
    /// Blocks until the action has run. GetResult throws the action's own exception instead of an
    /// AggregateException, and Ask needs that to catch GameError.
    /// </summary>
    static void Do(World world, Action action) => world.Do(action).GetAwaiter().GetResult();

    static void ShiftClock(string folder, double weekLeft)
    {
        // Settings already in the file are read and written back, so only ClockShift changes.
        var file = Path.Combine(folder, "server.json");
        var settings = File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, object>>(File.ReadAllText(file))! : [];
        // Weeks begin on Monday.
        var now = DateTime.UtcNow;
        // Gives 1 to 7 days, so the Monday lies ahead even on a Monday: Sunday (0) gives 6 + 1 - 0
        // = 7, % 7 = 0, + 1 = 1 day; Monday gives 7.
        var monday = now.Date.AddDays(((int)DayOfWeek.Monday - (int)now.DayOfWeek + 6) % 7 + 1);
        // In hours. On a Sunday at 12:00 UTC with 30 minutes wanted it is 12 - 0.5 = 11.5, which
        // moves noon to 23:30.
        settings["ClockShift"] = (monday - now).TotalHours - weekLeft / 60;
        File.WriteAllText(file, JsonSerializer.Serialize(settings));
    }

    static void Live(World world, Player me, int day, Career career)
    {
        // Seeded by the day, so golfers of one day draw the same row of box kinds.
        Random luck = new(day);
        me.Info.aJoinDate = world.Now.AddDays(-day);
        (me.Accum.aTotalTrophies, me.Info.aMaxTrophies, me.Info.aMaxDivision) = (career.Trophies, career.Trophies, career.Division);
        (me.Accum.aTotalGames, me.Accum.aWin, me.Accum.aLose, me.Matches) = (career.Games, career.Games * 55 / 100, career.Games - career.Games * 55 / 100, career.Games);
        LeagueId league = new(me.Info.aCurrentLeague);
        // Only the division changes; season and league number stay those the account was given.
        me.Info.aCurrentLeague = $"{league.aSeason},{career.Division},{league.aNo}";
        // Comes after the trophies, which open the tours, and before HighestTour is used below.
        me.OpenTours();
        foreach (var tour in me.Tours.aUserTourDic.Keys.ToArray()) me.Tours.aUserTourTotalGameDic[tour] = career.Games / me.HighestTour;
        // Bags spread evenly from the first tour to the highest, in whole numbers: with 5 tours
        // and 110 bags, bag 21 gives 1 + 105 / 110 = 1, bag 22 gives 2 and bag 109 gives 5. A draw
        // without a spec is skipped.
        for (var bag = 0; bag < career.Bags; bag++)
            if (GolfBoxSpecTable.get.GetSpec(luck.Next(1, 5), 1 + me.HighestTour * bag / career.Bags) is { } box) world.Grants.Open(me, box.aID);
        (me.Choice, me.Mails) = (null, []);
        foreach (var club in me.Clubs.aClubDic.Values)
            while (GolfClubSpecTable.get.GetSpec(club.aCode, club.aLevel + 1) is { } next && club.aCards >= next.aCardCost)
                (club.aLevel, club.aCards) = (next.aLevel, club.aCards - next.aCardCost);
        // He hasn't paid for all yet.
        foreach (var club in me.Clubs.aClubDic.Values.Where(club => club.aLevel > 1).Where((_, i) => i % 3 == 0))
            (club.aLevel, club.aCards) = (club.aLevel - 1, club.aCards + GolfClubSpecTable.get.GetSpec(club.aCode, club.aLevel)!.aCardCost);
        // Read only after the levels are final, since the best club of a type is chosen by the
        // spec of its present level.
        var clubs = me.Clubs.aClubDic.Values.Select(club => GolfClubSpecTable.get.GetSpec(club.aCode, club.aLevel)!).ToArray();
        var bags = me.Bags.aBagDic[1].aClubs;
        foreach (var type in bags.Keys.ToArray())
            bags[type] = clubs.Where(club => club.aClubType == type).MaxBy(club => club.aOverall)!.aCode;
        (me.Info.aCoins, me.Info.aGems) = (new() { aCoins = career.Coins }, new() { aGems = career.Gems });
        me.LeagueScore = career.Coins / 10;
    }

    static void FoundClan(World world, long gsn, string name)
    {
        // Needs the gems that Live has set. Day 40 brings only 240, so the founding sum is added
        // before asking.
        Do(world, () => world.Players.Get(gsn)!.Info.aGems!.aGems += ClanRules.cFounding);
        if (!Ask(world, gsn, new HttpPacketCreateClan { vName = name, vNation = 1, vEmblem1 = 1, vEmblem2 = 2, vEmblem3 = 3, vEmblem4 = 4, vMsg = "", vJoinType = (int)Clan_Jointype.Confirm }))
            throw new InvalidOperationException($"{name} can't be founded");
    }

    /// <summary>The first of these that has room.</summary>
    static bool TryClans(World world, long gsn, Func<ClanState, bool> fits)
    {
        // The ids are collected in one action and then asked one by one, each in its own; Exists
        // stops at the first clan that doesn't refuse.
        List<long> ids = [];
        Do(world, () => ids.AddRange(world.Area<Clans>().All().Where(fits).Select(clan => clan.Clan.aID)));
        return ids.Exists(id => Ask(world, gsn, new HttpPacketTryClanJoin { vClanId = id }));
    }

    static bool Ask(World world, long gsn, HttpPacket packet)
    {
        try
        {
            // The handler is looked up by the packet's runtime type. Only a GameError counts as a
            // refusal; other exceptions end the making.
            Do(world, () => world.Handlers.Find(packet.GetType())!(world.Players.Get(gsn), packet));
            return true;
        }
        catch (GameError)
        {
            return false;
        }
    }
}
