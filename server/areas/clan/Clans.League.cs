namespace TeeSurge.Server;

/// <summary>The weekly league: what members earn, the table of each division, and who moves up or down.</summary>
public sealed partial class Clans
{
    const int WeekDays = 7, KeptWeeks = 10, PointsPerDefeat = 1;
    /// <summary>A clock that was put far ahead has no more weeks to make up for.</summary>
    const int MostMissedWeeks = 60;

    int settled = -1;

    EventCalendar Calendar => World.Tables.Calendar;
    int Week => Calendar.Cycle(WeekDays, Now);
    int Season => EventCalendar.Number(Week, 1);

    /// <summary>Adds to what a player has earned for his clan in this week; nothing without a clan.</summary>
    public bool AddPoints(Player me, int points)
    {
        Settle();
        if (me.Info.aClanId == 0) return false;
        AddPoints(World.Clans.Get(me.Info.aClanId)!, me.Gsn, points);
        return true;
    }

    /// <summary>In the week that the clan is in, even when that is over and only now counted.</summary>
    public static void AddPoints(ClanState clan, long gsn, int points) => Entry(clan, gsn).aPoint += points;

    public override void MatchEnded(Player me, MatchReport report)
    {
        if (me.Info.aClanId == 0 || report.IsSolo) return;
        var points = report.Won ? GolfTourSpecTable.get.GetSpec(report.Channel)?.aClanPoint ?? 0 : PointsPerDefeat;
        if (me.ClanBonusWeek != Week)
        {
            me.ClanBonusWeek = Week;
            points += ClanLeagueSpecTable.get.GetSpec((int)Peek(me.Info.aClanId).Clan.aDivision)?.aAddClanPoint ?? 0;
        }
        AddPoints(me, points);
        report.ClanPoints = points;
        if (report.Won) TellCoins(me, report.Coins);
    }

    static ClanLeagueUser Entry(ClanState clan, long gsn)
    {
        if (clan.League.Find(user => user.aGSN == gsn) is { } found) return found;
        ClanLeagueUser added = new() { aSeason = EventCalendar.Number(clan.Week, 1), aGSN = gsn, aClanID = clan.Clan.aID, aState = eClanLeagueUserState.IN };
        clan.League.Add(added);
        return added;
    }

    /// <summary>Everybody's points of the running week; who has left counts, too.</summary>
    List<ClanLeagueUser> Earned(ClanState clan) => Earned(clan, clan.Week, Now);

    List<ClanLeagueUser> Earned(ClanState clan, int week, DateTime at)
    {
        List<ClanLeagueUser> users = [.. clan.League.Where(user => clan.Member(user.aGSN) == null || user.aGSN > 0)];
        foreach (var member in clan.Members)
        {
            var known = clan.League.Find(user => user.aGSN == member.aGSN);
            if (member.aGSN > 0 && known != null) continue;
            users.Add(new()
            {
                aSeason = EventCalendar.Number(week, 1), aGSN = member.aGSN, aClanID = clan.Clan.aID, aState = eClanLeagueUserState.IN,
                aPoint = (known?.aPoint ?? 0) + (member.aGSN < 0 ? HousePoints(clan, member, week, at) : 0),
            });
        }
        return users;
    }

    /// <summary>A member's points of former weeks, the last one first.</summary>
    IEnumerable<ClanLeagueUser> Before(ClanState clan, ClanUser member)
    {
        if (member.aGSN > 0) return World.Players.Peek(member.aGSN)?.ClanWeeks ?? [];
        return clan.History.Select((result, i) => new ClanLeagueUser
        {
            aSeason = result.aSeason, aGSN = member.aGSN, aClanID = clan.Clan.aID, aState = eClanLeagueUserState.OUT,
            aPoint = HousePoints(clan, member, clan.Week - 1 - i, Now, result.aDivision),
        }).Where(user => user.aPoint > 0);
    }

    long HousePoints(ClanState clan, ClanUser member, int week, DateTime at) => HousePoints(clan, member, week, at, clan.Clan.aDivision);

    /// <summary>A house golfer earns something whenever he plays.</summary>
    long HousePoints(ClanState clan, ClanUser member, int week, DateTime at, eClanDivision division)
    {
        const double least = 80, perLevel = 12, perSkill = 0.8, worstForm = 0.8, formRange = 0.4;
        var form = worstForm + formRange * new Random(unchecked((int)clan.Clan.aID * 7919 + week)).NextDouble();
        var times = World.HouseGolfers.Times(member.aGSN, week);
        var played = times.Count(time => time <= at && time > member.aRegDate);
        return (long)((least + perLevel * (division - eClanDivision.DIVISION_1) + perSkill * World.HouseGolfers.Get(member.aGSN).Skill) * form * played / times.Count);
    }

    /// <summary>All clans of a division, the best first.</summary>
    List<(ClanState Clan, ClanLeague League)> Table(eClanDivision division, int week, DateTime at)
    {
        var (up, down) = ClanLeagueSpecTable.get.GetSpec((int)division) is { } spec ? (spec.aPromotion, spec.aRelegation) : (0, 0);
        var clans = All().Where(clan => clan.Clan.aDivision == division).Select(clan => (Clan: clan, Points: Earned(clan, week, at).Sum(user => user.aPoint)))
            .OrderByDescending(clan => clan.Points).ThenBy(clan => clan.Clan.Clan.aID).ToList();
        return [.. clans.Select((clan, i) => (clan.Clan, new ClanLeague
        {
            aSeason = EventCalendar.Number(week, 1), aClanID = clan.Clan.Clan.aID, aPoint = clan.Points, aFinalRank = i + 1, aDivision = division, aState = eClanLeagueState.IN,
            aNextDivision = i < up ? division + 1 : i >= clans.Count - down ? division - 1 : division,
        }))];
    }

    /// <summary>None for a clan that no longer exists.</summary>
    ClanLeague? League(ClanState clan) => Table(clan.Clan.aDivision, clan.Week, Now).Find(other => other.Clan == clan).League;

    ClanLeagueRank Rank(ClanState clan)
    {
        var table = Table(clan.Clan.aDivision, clan.Week, Now);
        var spec = ClanLeagueSpecTable.get.GetSpec((int)clan.Clan.aDivision);
        return new()
        {
            vClanId = (int)clan.Clan.aID, vLeagueSeason = Season, vDivision = (int)clan.Clan.aDivision, vLeagueRanking = table.FindIndex(other => other.Clan == clan) + 1,
            vTopRank = [], vPromotionRank = [.. Enumerable.Range(1, spec?.aPromotion ?? 0)], vNearRank = [.. Enumerable.Range(1, table.Count)],
            vRelegationRank = [.. Enumerable.Range(1, table.Count).TakeLast(spec?.aRelegation ?? 0)],
            vClanLeagues = table.ConvertAll(other => other.League), vClans = table.ConvertAll(other => With(other.Clan, other.League.aPoint)),
            vDetailClanInfos = table.ConvertAll(other => new DetailClanInfo
            {
                vClan = With(other.Clan, other.League.aPoint), vLeagueSeason = Season, vLeagueRanking = other.League.aFinalRank, vClanLeague = other.Clan.History,
            }),
        };
    }

    /// <summary>Ends the weeks that are over, one after the other and for all clans.</summary>
    public void Settle()
    {
        var week = Week;
        if (settled == week) return;
        var before = settled;
        World.OnFailure(() => settled = before);
        settled = week;
        var clans = All().Select(clan => World.Clans.Get(clan.Clan.aID)!).ToList();
        if (clans.Count == 0 || clans.Min(clan => clan.Week) is var oldest && oldest == week) return;
        // The last one that somebody played in pays, however long ago it was. A clock that was put back begins its week anew.
        if (oldest < week) End(oldest);
        for (var ended = Math.Max(oldest + 1, week - MostMissedWeeks); ended < week; ended++) End(ended);
        foreach (var clan in clans)
        {
            clan.Week = week;
            BringBack(clan);
        }
    }

    /// <summary>Who came while the clock ran ahead is here from now on: nobody plays for a clan before.</summary>
    void BringBack(ClanState clan)
    {
        if (IsAhead(clan.Clan.aRegDate)) clan.Clan.aRegDate = Now;
        foreach (var member in clan.Members.Where(member => IsAhead(member.aRegDate))) member.aRegDate = Now;
        if (clan.NextGuest > Now + guestsAfter[^1]) clan.NextGuest = Now + guestsAfter[^1];
    }

    void End(int week)
    {
        var end = Calendar.Start(WeekDays, week + 1);
        foreach (var clan in All().Where(clan => clan.HasPerson).Select(clan => clan.Clan.aID).ToList()) Welcome(clan, end);
        World.Area<ClanBattles>().EndWeek(week, [.. All().Select(clan => World.Clans.Get(clan.Clan.aID)!)]);
        var results = Enum.GetValues<eClanDivision>().Where(division => division != eClanDivision.NONE).SelectMany(division => Table(division, week, end)).ToList();
        foreach (var (clan, result) in results)
        {
            clan.History.Insert(0, result);
            if (clan.History.Count > KeptWeeks) clan.History.RemoveAt(KeptWeeks);
            foreach (var user in Earned(clan, week, end).Where(user => clan.Member(user.aGSN) != null && user.aGSN > 0))
            {
                if (World.Players.Get(user.aGSN) is not { } player) continue;
                player.ClanWeeks.Insert(0, user);
                // Weeks without points go first: whoever stays away for months still gets what he has earned in his last one.
                if (player.ClanWeeks.Count > KeptWeeks) player.ClanWeeks.Remove(player.ClanWeeks.FindLast(old => old.aPoint == 0) ?? player.ClanWeeks[^1]);
                player.ClanWeekEnd = result;
            }
        }
        foreach (var (clan, result) in results)
        {
            (clan.Clan.aDivision, clan.League, clan.Week) = (result.aNextDivision, [], week + 1);
            clan.Clan.aMemMax = Places(clan.Clan.aDivision);
            if (result.aNextDivision != result.aDivision) TellDivision(clan, result.aNextDivision > result.aDivision);
        }
    }

    static int Places(eClanDivision division) => ClanLeagueSpecTable.get.GetSpec((int)division)?.aMaxClanMember ?? 0;

    /// <summary>Tells a golfer once how the last week ended for the clan that he was in.</summary>
    void TellResult(Player me, HttpPacketClanInfo to)
    {
        if (me.ClanWeekEnd is not { } mine) return;
        me.ClanWeekEnd = null;
        if (mine.aSeason != EventCalendar.Number(Week - 1, 1) || mine.aClanID != me.Info.aClanId) return;
        var table = All().Select(clan => (Clan: clan, Result: clan.History.Find(week => week.aSeason == mine.aSeason && week.aDivision == mine.aDivision))).Where(clan => clan.Result != null)
            .OrderBy(clan => clan.Result!.aFinalRank).ToList();
        (to.vClanleagueTallyingSeason, to.vClanleagueTallyingPrevDivision, to.vClanleagueTallyingNextDivision) = (mine.aSeason, (int)mine.aDivision, (int)mine.aNextDivision);
        (to.vPrevClanLeagueTallying, to.vClanTallying) = (table.ConvertAll(clan => clan.Result!), table.ConvertAll(clan => With(clan.Clan, clan.Result!.aPoint)));
    }

    /// <summary>A clan's record with what changes by itself.</summary>
    Clan Shown(ClanState clan) => With(clan, Earned(clan).Sum(user => user.aPoint));

    Clan With(ClanState clan, long points)
    {
        var shown = clan.Clan.Copy();
        (shown.aPoint, shown.aSeason) = (points, Season);
        return shown;
    }
}
