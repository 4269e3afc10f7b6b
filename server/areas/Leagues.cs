/*
 * Runs weekly leagues in which a player competes with house golfers whose scores are computed, and
 * lists the best of all players. A player's place is the text in aCurrentLeague together with
 * LeagueScore, which finished matches raise. No timer closes a week: Settle does it when the
 * player logs in or asks for the league, so it has to run before the league is read. Standing
 * computes the group for the running week and, inside Settle, for the end of the old one.
 */
namespace TeeSurge.Server;

/// <summary>Weekly leagues of twenty, which house golfers fill up, and the ranking of all players.</summary>
public sealed class Leagues : Area
{
    const int GroupSize = 20, LowestDivision = 1001, ShownRanks = 100, HouseScorePerWeek = 500;
    static readonly DateTime firstWeek = new(2024, 1, 1);

    /// <summary>
    /// Whole weeks since firstWeek, plus one: 6.9 days after it is season 1, exactly 7 days is
    /// season 2, which is also the moment EndOf(1) gives.
    /// </summary>
    public static int SeasonAt(DateTime now) => (int)((now - firstWeek).TotalDays / 7) + 1;
    static DateTime EndOf(int season) => firstWeek.AddDays(season * 7);

    public override void Register()
    {
        Reads<HttpPacketGlobalRank>((_, packet) => packet.vRankers = [.. Best()]);
        On<HttpPacketLeagueRank>((me, packet) =>
        {
            Settle(me);
            (packet.vLeagueIdStr, packet.vRankers) = (me.Info.aCurrentLeague, Standing(me, Now));
        });
        Reads<HttpPacketLeagueRankerProfile>((_, packet) => packet.vProfile = World.Area<Account>().ProfileOf(packet.vTarget));
        // State settles the week first, so the two league ids read after it belong to the new
        // week.
        On<HttpPacketLeagueResult>((me, packet) =>
        {
            (packet.vLeague, packet.vQuestDaily) = (State(me), me.QuestDay);
            (packet.vCurrentLeagueIdStr, packet.vLastLeaugeIdStr) = (me.Info.aCurrentLeague, me.Info.aLastLeague);
        });
    }

    /// <summary>
    /// Joining with the present season leaves Settle nothing to close until that week ends.
    /// </summary>
    public override void NewPlayer(Player me) => me.Info.aCurrentLeague = Id(SeasonAt(Now), LowestDivision, me);
    public override void Login(Player me, LoginServerData to) => to.aLeague = State(me);
    public override void MatchEnded(Player me, MatchReport report) => me.LeagueScore += Math.Max(0, report.Trophies);

    /// <summary>
    /// The last part is the remainder of the Gsn, 12345678 giving 345678, and LeagueId takes the
    /// text apart again.
    /// </summary>
    static string Id(int season, int division, Player me) => $"{season},{division},{me.Gsn % 1_000_000}";

    /// <summary>The standing; with the result of the last week when it wasn't told yet.</summary>
    UserLeague State(Player me)
    {
        Settle(me);
        var league = me.LeagueResult ?? new();
        // Cleared once read, so a result goes out a single time.
        me.LeagueResult = null;
        (league.aCurrentSeasonRank, league.aLeagueEndTime) = (Standing(me, Now), EndOf(SeasonAt(Now)));
        return league;
    }

    /// <summary>Ends a week that is over: the rank's box, and another division for the first and the last.</summary>
    public void Settle(Player me)
    {
        LeagueId league = new(me.Info.aCurrentLeague);
        var season = SeasonAt(Now);
        // However many weeks were missed, one is closed, that of aCurrentLeague, and the player
        // moves straight to the present season.
        if (league.aSeason >= season) return;
        // Has to come before LeagueScore and aCurrentLeague change, as Standing reads both.
        var last = Standing(me, EndOf(league.aSeason));
        var rank = last.FindIndex(ranker => ranker.aGSN == me.Gsn) + 1;
        var division = league.aDivision;
        me.Info.aLastLeague = me.Info.aCurrentLeague;
        // Without a score there is no box and no result, and the division stays, but the player
        // still moves to the new week.
        if (me.LeagueScore > 0 && GolfLeagueSpecTable.get.GetSpec(division) is { } spec)
        {
            // With an aPromotion of 3, rank 3 climbs and rank 4 doesn't; the ranks after aKeep up
            // to aRelegation fall. Both moves stop at the ends of the ladder.
            if (rank <= spec.aPromotion) division = Math.Min(division + 1, GolfLeagueSpecTable.get.aLastDivision);
            else if (rank > spec.aKeep && rank <= spec.aRelegation) division = Math.Max(division - 1, LowestDivision);
            var gems = spec.aDivisionGem;
            var highest = Math.Max(me.Info.aMaxDivision, division);
            // Needs an earlier highest division above 0, so the first week settled with a score
            // records the division without paying for it.
            var reached = highest > me.Info.aMaxDivision && me.Info.aMaxDivision > 0 ? GolfLeagueSpecTable.get.GetSpec(highest)?.aAchieveDivisionGem ?? 0 : 0;
            me.Info.aMaxDivision = highest;
            var box = spec.aRewards[rank - 1];
            var given = Grants.Open(me, box);
            me.Info.aGems!.aGems += gems + reached;
            // The division's gems come on top of the box, so Final takes the balance after they
            // are added.
            given.Final.aGems = me.Info.aGems;
            me.LeagueResult = new()
            {
                aLastSeasonRank = last, aSurgePassAchieve = given.Pass.aSurgePassAchieve, aAddTierPoint = given.Pass.aAddTierPoint, aAddHiddenPoint = given.Pass.aAddHiddenPoint,
                aReward = new() { aBoxId = box, aRewardList = given.Rewards, aFinalAfterReward = given.Final, aGemType = reached > 0 ? 1 : 0, aDivisionGem = gems + reached, aMaxDivision = highest },
            };
        }
        me.LeagueScore = 0;
        me.Info.aCurrentLeague = Id(season, division, me);
    }

    /// <summary>The player's group at a time, the best first.</summary>
    List<RankerProfile> Standing(Player me, DateTime at)
    {
        LeagueId league = new(me.Info.aCurrentLeague);
        // The part of the week gone by: 0.5 with 3.5 days left, and the full 1 when Settle asks
        // for the end.
        var share = Math.Clamp(1 - (EndOf(league.aSeason) - at).TotalDays / 7, 0, 1);
        List<RankerProfile> group = [Ranker<RankerProfile>(me, me.LeagueScore)];
        // The same week and group number repeat the same draws, so house scores don't jump between
        // calls. Another order of draws would change them.
        Random draw = new(league.aSeason * 1_000_003 + league.aNo);
        // In division 1001 a full week gives 500 * (0.2 to 1.2) * 2 / 10, so 20 to 119 points; in
        // 1011 the factor is 12 / 10.
        foreach (var golfer in World.HouseGolfers.Group(draw, GroupSize - 1))
            group.Add(new()
            {
                aGSN = golfer.Gsn, aNickname = golfer.Name, aProfileImageUrl = golfer.Picture, aClanName = "",
                aScore = (long)(share * HouseScorePerWeek * (0.2 + draw.NextDouble()) * (league.aDivision - LowestDivision + 2) / 10),
            });
        // Equal scores go by the higher Gsn, because Sort alone keeps no order among equals.
        group.Sort((a, b) => b.aScore != a.aScore ? b.aScore.CompareTo(a.aScore) : b.aGSN.CompareTo(a.aGSN));
        return group;
    }

    IEnumerable<GlobalRankerProfile> Best()
    {
        var people = World.Store.Rows("SELECT gsn FROM player").Select(row => World.Players.Peek((long)row[0])!).Where(player => !player.Deleted)
            .Select(player => Ranker<GlobalRankerProfile>(player, player.Accum.aTotalTrophies));
        var house = World.HouseGolfers.All.Select(golfer => new GlobalRankerProfile
        {
            aGSN = golfer.Gsn, aNickname = golfer.Name, aProfileImageUrl = golfer.Picture, aClanName = "", aScore = golfer.Trophies,
        });
        // The sort is stable, so players stand before house golfers on equal scores. Ranks are
        // numbered after the cut and aren't shared.
        return people.Concat(house).OrderByDescending(ranker => ranker.aScore).Take(ShownRanks).Select((ranker, i) =>
        {
            ranker.aRank = i + 1;
            return ranker;
        });
    }

    static T Ranker<T>(Player player, long score) where T : RankerProfile, new() => new()
    {
        aGSN = player.Gsn, aScore = score, aNickname = player.Info.aNickname, aProfileImageUrl = player.Info.aProfileImageUrl, aClanId = (int)player.Info.aClanId,
        aClanName = player.Info.aClanName, aClanEmblemList = player.Info.aClanEmblemList,
    };
}
