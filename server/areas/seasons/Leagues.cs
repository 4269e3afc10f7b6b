/*
 * Keeps each player's weekly score and division, and works out standings on demand instead of
 * storing them. League requests and counted matches go through Settle, which closes a past week
 * with End before the score is read or raised. Standing rebuilds the group from a generator seeded
 * by the league id, so repeated calls find the same rivals. End leaves its result on the player,
 * and State hands it out once. Best is separate: it ranks people from the store together with
 * house golfers by trophies.
 */
namespace TeeSurge.Server;

/// <summary>Weekly leagues of twenty, which house golfers fill up, and the ranking of all players.</summary>
public sealed class Leagues : Area
{
    /// <summary>
    /// GroupSize counts the player too, so 19 house golfers join him, and Wins spreads its skill
    /// curve over them. LowestDivision is both the floor for relegation and the zero point for how
    /// often house golfers win.
    /// </summary>
    const int GroupSize = 20, LowestDivision = 1001, BestShown = 20, AroundPlayer = 7, FirstTour = 1, PassedWithEverything = 3, PlaceWithEverything = 15, LastPlaceWithEverything = 3, House = 2;
    static readonly DateTime firstWeek = new(2024, 1, 1);

    /// <summary>
    /// Seasons count from one: day 6.9 is still season 1, day 7.0 is season 2.
    /// </summary>
    public static int SeasonAt(DateTime now) => (int)((now - firstWeek).TotalDays / 7) + 1;
    /// <summary>
    /// The end is exclusive: EndOf(1) is day 7, which SeasonAt already puts in season 2.
    /// </summary>
    static DateTime EndOf(int season) => firstWeek.AddDays(season * 7);

    public override void Register()
    {
        Reads<HttpPacketGlobalRank>((me, packet) => packet.vRankers = [.. Best(me)]);
        On<HttpPacketLeagueRank>((me, packet) =>
        {
            // Comes first because it can replace the league id and reset the score that Standing
            // reads.
            Settle(me);
            (packet.vLeagueIdStr, packet.vRankers) = (me.Info.aCurrentLeague, Standing(me, Now));
        });
        Reads<HttpPacketLeagueRankerProfile>((_, packet) => packet.vProfile = World.Area<Account>().ProfileOf(packet.vTarget));
        On<HttpPacketLeagueResult>((me, packet) =>
        {
            (packet.vLeague, packet.vQuestDaily) = (State(me), me.QuestDay);
            (packet.vCurrentLeagueIdStr, packet.vLastLeaugeIdStr) = (me.Info.aCurrentLeague, me.Info.aLastLeague);
        });
    }

    public override void NewPlayer(Player me) => (me.Info.aCurrentLeague, me.Info.aMaxDivision) = (Id(SeasonAt(Now), LowestDivision, me), LowestDivision);

    public override void Login(Player me, LoginServerData to)
    {
        if (World.Settings.Everything)
        {
            // Index 2 holds the third place's score at the week's end. End needs a score above
            // zero to pay out, and here it runs even if the week isn't over.
            me.LeagueScore = Standing(me, EndOf(new LeagueId(me.Info.aCurrentLeague).aSeason))[LastPlaceWithEverything - 1].aScore;
            End(me);
            me.LeagueScore = Standing(me, Now)[PlaceWithEverything - 1].aScore;
        }
        to.aLeague = State(me);
    }

    /// <summary>The coins won count for the week in which the match ended.</summary>
    public override void MatchEnded(Player me, MatchReport report)
    {
        if (report.IsSolo) return;
        // Without this, coins won after the week has turned would join the old score and be reset
        // with it.
        Settle(me);
        me.LeagueScore += report.Coins;
        me.LeagueBest = Math.Max(me.LeagueBest, report.Coins);
        if (World.Settings.Everything)
        {
            var standing = Standing(me, Now);
            // Takes the score of the golfer three places up plus 10: place 15 reads index 11,
            // which is place 12. For the first three places the index would be negative, so it
            // stops at the leader.
            me.LeagueScore = 10 + standing[Math.Max(0, standing.FindIndex(ranker => ranker.aGSN == me.Gsn) - PassedWithEverything)].aScore;
        }
        report.League = Standing(me, Now);
    }

    /// <summary>
    /// The season and the last number seed the rivals in Standing, so the group is drawn anew each
    /// week.
    /// </summary>
    static string Id(int season, int division, Player me) => $"{season},{division},{me.Gsn % 1_000_000}";

    /// <summary>The standing; with the result of the last week when it wasn't told yet.</summary>
    UserLeague State(Player me)
    {
        Settle(me);
        if (me.LeagueResult == null) me.Info.aLastLeague = "";
        var league = me.LeagueResult ?? new();
        // Since the week ended the player may have won or spent something.
        if (league.aFinalAfterReward is { } final)
        {
            (final.aCoins, final.aGems) = (me.Info.aCoins, me.Info.aGems);
            // The keys are copied first because the loop writes to the same dictionary. Only goods
            // already in the result are brought up to date.
            foreach (var code in final.aGolfClubDic?.aClubDic.Keys.ToArray() ?? []) final.aGolfClubDic!.aClubDic[code] = me.Clubs.aClubDic[code];
            foreach (var code in final.aGolfBallDic?.aBallDic.Keys.ToArray() ?? []) final.aGolfBallDic!.aBallDic[code] = me.Balls.aBallDic[code];
        }
        // The local variable still holds the result, so it is sent this time and not again.
        me.LeagueResult = null;
        (league.aCurrentSeasonRank, league.aLeagueEndTime) = (Standing(me, Now), EndOf(SeasonAt(Now)));
        return league;
    }

    /// <summary>
    /// Does nothing within the same season. However many weeks were missed, End runs once, for the
    /// stored league, and moves the player straight to the present season.
    /// </summary>
    public void Settle(Player me)
    {
        LeagueId league = new(me.Info.aCurrentLeague);
        var season = SeasonAt(Now);
        if (league.aSeason < season) End(me);
        // The clock ran ahead.
        else if (league.aSeason > season) me.Info.aCurrentLeague = Id(season, league.aDivision, me);
    }

    /// <summary>Ends the player's week: the place's box, and another division for the first and the last. Who didn't score stays where he is.</summary>
    void End(Player me)
    {
        LeagueId league = new(me.Info.aCurrentLeague);
        var division = league.aDivision;
        // Without a score or a spec there is no box, gem or result, but the reset at the end still
        // runs.
        if (me.LeagueScore > 0 && GolfLeagueSpecTable.get.GetSpec(division) is { } spec)
        {
            // Measured at the week's end, not now, so all wins of the rivals count whenever this
            // runs.
            var last = Standing(me, EndOf(league.aSeason));
            var rank = last.FindIndex(ranker => ranker.aGSN == me.Gsn) + 1;
            // If the spec said 5, 15 and 20, place 5 would go up, place 15 stay and place 16 go
            // down.
            if (rank <= spec.aPromotion) division = Math.Min(division + 1, GolfLeagueSpecTable.get.aLastDivision);
            else if (rank > spec.aKeep && rank <= spec.aRelegation) division = Math.Max(division - 1, LowestDivision);
            // Must be read before the maximum is raised below. With a maximum of 1002, reaching
            // 1003 is a first; coming back to 1003 later is not.
            var isFirst = division > Math.Max(me.Info.aMaxDivision, LowestDivision);
            // Gems follow the division the player goes to, even when he stays or falls, while the
            // box comes from the one he leaves.
            var gems = GolfLeagueSpecTable.get.GetSpec(division) is not { } next ? 0 : isFirst ? next.aAchieveDivisionGem : next.aDivisionGem;
            me.Info.aMaxDivision = Math.Max(me.Info.aMaxDivision, division);
            var box = spec.aRewards[rank - 1];
            var given = Grants.Open(me, box);
            me.Info.aGems!.aGems += gems;
            // The gems were added after the box was opened, so the result needs the total again.
            given.Final.aGems = me.Info.aGems;
            me.Info.aLastLeague = me.Info.aCurrentLeague;
            me.LeagueResult = new()
            {
                aLastSeasonRank = last, aSurgePassAchieve = given.Pass.aSurgePassAchieve, aAddTierPoint = given.Pass.aAddTierPoint, aAddBonusPoint = given.Pass.aAddBonusPoint,
                aAddEventPoint = given.Pass.aAddEventPoint, aAddHiddenPoint = given.Pass.aAddHiddenPoint,
                aReward = new() { aBoxId = box, aRewardList = given.Rewards, aFinalAfterReward = given.Final, aGemType = isFirst ? 1 : 0, aDivisionGem = gems, aMaxDivision = me.Info.aMaxDivision },
            };
        }
        // A week without coins keeps the former unit, so the rivals' scores don't fall back to the
        // first tour's prize.
        if (me.LeagueBest > 0) me.LeagueUnit = me.LeagueBest;
        (me.LeagueScore, me.LeagueBest) = (0, 0);
        me.Info.aCurrentLeague = Id(SeasonAt(Now), division, me);
    }

    /// <summary>The player's group at a time, the best first.</summary>
    List<RankerProfile> Standing(Player me, DateTime at)
    {
        LeagueId league = new(me.Info.aCurrentLeague);
        // The part of the week that has passed: 3.5 days before the end give 0.5, the end itself
        // gives 1.
        var week = 1 - (EndOf(league.aSeason) - at).TotalDays / 7;
        // Measured by what the player won last week, so that whoever moves up a tour shoots past the others.
        double unit = me.LeagueUnit > 0 ? me.LeagueUnit : GolfTourSpecTable.get.GetSpec(FirstTour)?.aPrize ?? 0;
        List<RankerProfile> group = [Ranker<RankerProfile>(me, me.LeagueScore)];
        Random draw = new(league.aSeason * 1_000_003 + league.aNo);
        var clans = World.Area<Clans>();
        // ToArray completes the group before the loop draws from the same generator; mixing the
        // two would change the rivals' scores.
        foreach (var (i, golfer) in World.HouseGolfers.Group(draw, GroupSize - 1).ToArray().Index())
        {
            var score = 0L;
            // Rounds to whole wins: 3.6 runs four times, 3.4 three times.
            for (var wins = Wins(i, league.aDivision - LowestDivision) * Near(draw); wins >= 0.5; wins--)
            {
                // Drawn even for a win that is still to come. Otherwise the draws for later
                // golfers would shift as the week goes on.
                var (moment, worth) = (draw.NextDouble(), (long)Math.Round(unit * Near(draw) / 10) * 10);
                if (moment <= week) score += worth;
            }
            group.Add(Ranker<RankerProfile>(golfer, clans.BadgeOf(golfer.Gsn), score));
        }
        // Persons come before house golfers with as many coins, but not before those who have played as little as they have.
        group.Sort((a, b) => b.aScore != a.aScore ? b.aScore.CompareTo(a.aScore) : a.aScore > 0 ? b.aGSN.CompareTo(a.aGSN) : a.aGSN.CompareTo(b.aGSN));
        return group;

        static double Near(Random draw) => 0.9 + 0.2 * draw.NextDouble();
    }

    /// <summary>How often a house golfer wins in a week, the best first.</summary>
    static double Wins(int golfer, int division)
    {
        // Skill falls from 1 for golfer 0 to 0 for golfer 18. In the lowest division golfer 0 gets
        // 14 wins, golfer 9 gets 1 + 13 * 0.25 = 4.25, and golfer 18 gets 1.
        double low = 1 + division, high = 14 + 4 * division, skill = (GroupSize - 2.0 - golfer) / (GroupSize - 2);
        return low + (high - low) * skill * skill;
    }

    /// <summary>The best of all, and those around the player. Only these are read, however many there are.</summary>
    IEnumerable<GlobalRankerProfile> Best(Player me)
    {
        const string People = "FROM player WHERE NOT json_extract(doc, '$.deleted')", Trophies = "json_extract(doc, '$.accum.trophies')";
        List<long> Find(string rest, int count) => World.Store.Rows($"SELECT gsn {People} {rest} LIMIT {count}", me.Accum.aTotalTrophies, me.Gsn).ConvertAll(row => (long)row[0]);
        // Compares trophies first and gsn on a tie, the same order as the lists below, so the
        // count is the player's place from zero.
        var above = (int)(long)World.Store.One($"SELECT COUNT(*) {People} AND ({Trophies}, gsn) > (@0, @1)", me.Accum.aTotalTrophies, me.Gsn)!;
        // How many people stand before each.
        Dictionary<long, int> before = new() { [me.Gsn] = above };
        // The two equalities filter nothing; they only use both parameters that Find passes.
        foreach (var (i, gsn) in Find($"AND @0 = @0 AND @1 = @1 ORDER BY {Trophies} DESC, gsn DESC", BestShown).Index()) before[gsn] = i;
        // The nearest comes first, so places run backwards: with 50 people above, the nearest has
        // 49 before him and the next 48.
        foreach (var (i, gsn) in Find($"AND ({Trophies}, gsn) > (@0, @1) ORDER BY {Trophies}, gsn", AroundPlayer).Index()) before[gsn] = above - 1 - i;
        foreach (var (i, gsn) in Find($"AND ({Trophies}, gsn) < (@0, @1) ORDER BY {Trophies} DESC, gsn DESC", AroundPlayer).Index()) before[gsn] = above + 1 + i;
        var house = World.HouseGolfers.All.OrderByDescending(golfer => golfer.Trophies).ThenByDescending(golfer => golfer.Gsn).ToList();
        List<GlobalRankerProfile> all = [];
        var clans = World.Area<Clans>();
        foreach (var (gsn, place) in before)
        {
            var ranker = Ranker<GlobalRankerProfile>(World.Players.Peek(gsn)!, World.Players.Peek(gsn)!.Accum.aTotalTrophies);
            // House golfers with equal trophies come after people, so only those with more are
            // counted.
            ranker.aRank = 1 + place + house.Count(golfer => golfer.Trophies > ranker.aScore);
            all.Add(ranker);
        }
        // A list of its own, made before house golfers join the other, so the search below meets
        // people only.
        var people = all.OrderBy(ranker => ranker.aRank).ToList();
        foreach (var (i, golfer) in house.Index())
        {
            // People come before house golfers with as many trophies.
            var next = people.Find(ranker => ranker.aScore < golfer.Trophies);
            // Where people between weren't read, this number isn't exact. Such a golfer still
            // falls outside both ranges shown, because the twenty best or seven neighbours lie
            // between.
            var ahead = next != null ? before[next.aGSN] : before.Values.Max() + 1;
            all.Add(Ranker<GlobalRankerProfile>(golfer, clans.BadgeOf(golfer.Gsn), golfer.Trophies));
            all[^1].aRank = 1 + i + ahead;
        }
        var own = all.Find(ranker => ranker.aGSN == me.Gsn)!.aRank;
        return all.Where(ranker => ranker.aRank <= BestShown || Math.Abs(ranker.aRank - own) <= AroundPlayer).OrderBy(ranker => ranker.aRank);
    }

    static T Ranker<T>(HouseGolferRow golfer, Clans.Badge badge, long score) where T : RankerProfile, new() => new()
    {
        aGSN = golfer.Gsn, aScore = score, aNickname = golfer.Name, aProfileImageUrl = golfer.Picture, aRankerType = House, aClanId = badge.Id, aClanName = badge.Name, aClanEmblemList = badge.Emblem,
    };

    /// <summary>
    /// Leaves aRankerType at its default, which tells people from house golfers.
    /// </summary>
    static T Ranker<T>(Player player, long score) where T : RankerProfile, new() => new()
    {
        aGSN = player.Gsn, aScore = score, aNickname = player.Info.aNickname, aProfileImageUrl = player.Photo, aClanId = (int)player.Info.aClanId,
        aClanName = player.Info.aClanName, aClanEmblemList = player.Info.aClanEmblemList,
    };
}
