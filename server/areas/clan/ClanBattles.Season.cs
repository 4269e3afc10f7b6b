/*
 * Ranks the clans of a class for the season and carries each result to the players. Ranking brings
 * the clans up to the same moment, sorts them and numbers those with enough holes; Excerpt cuts
 * out what is shown. At the week's end EndSeason stores a result with its bag in the player's
 * BattleEnd. From there it leaves in one of two ways: TellResult shows it with the bag opened, or
 * LeaveInInbox mails the bag unopened. Both clear BattleEnd before giving the bag, so it is given
 * once.
 */
using System.Globalization;

namespace TeeSurge.Server;

/// <summary>The season's ranking within a class of divisions, and the bag that a place brings.</summary>
public sealed partial class ClanBattles
{
    /// <summary>
    /// Integer division of the level by 3 gives the class: levels 0 to 2 are class 0, levels 3 to 5
    /// class 1.
    /// </summary>
    const int DivisionsPerClass = 3, ShownAtTop = 10, ShownAround = 1, KeptSeasons = 10;

    void RegisterSeason() => On<HttpPacketClanBattleRank>((me, packet) =>
    {
        if (Look(me) is not { } clan) return;
        var (all, ranked) = Ranking(clan.Level / DivisionsPerClass, clan.BattleWeek, Now);
        (packet.vSeason, packet.vMaxRanking, packet.vRankers) = (Number(clan.BattleWeek), ranked, Excerpt(all, ranked, clan.Clan.aID));
    });

    /// <summary>All clans of a class, the best first; those with too few holes have no place and come last.</summary>
    (List<ClanBattleRanker> All, int Ranked) Ranking(int of, int week, DateTime now)
    {
        List<ClanBattleRanker> clans = [];
        // Only the numbers are collected first, and the list is finished before CatchUp changes
        // any clan.
        foreach (var id in World.Area<Clans>().All().Where(clan => clan.Level / DivisionsPerClass == of).Select(clan => clan.Clan.aID).ToList())
        {
            var clan = World.Clans.Get(id)!;
            CatchUp(clan, week, now);
            clans.Add(new() { aSeasonRankInfo = Season(clan, week), aClanInfo = clan.Clan });
        }
        var minimum = Value("RankingMinimumPlay");
        // False sorts before true, so clans with enough holes come first. After that the lower
        // total wins, then more of the better results, and the clan's number settles what is still
        // equal, so the order does not hang on how the clans were listed.
        List<ClanBattleRanker> sorted =
        [
            .. clans.OrderBy(clan => clan.aSeasonRankInfo!.aPlayCount < minimum).ThenBy(clan => clan.aSeasonRankInfo!.aTotalScore).ThenByDescending(clan => clan.aSeasonRankInfo!.aHolesInOne)
                .ThenByDescending(clan => clan.aSeasonRankInfo!.aAlbatross).ThenByDescending(clan => clan.aSeasonRankInfo!.aEagles).ThenByDescending(clan => clan.aSeasonRankInfo!.aBirdies)
                .ThenByDescending(clan => clan.aSeasonRankInfo!.aPars).ThenByDescending(clan => clan.aSeasonRankInfo!.aPlayCount).ThenByDescending(clan => clan.aSeasonRankInfo!.aPlayers).ThenBy(clan => clan.aClanInfo!.aID),
        ];
        var ranked = sorted.Count(clan => clan.aSeasonRankInfo!.aPlayCount >= minimum);
        // Works because the clans with enough holes are exactly the first ones after sorting. The
        // others get no place here.
        for (var i = 0; i < ranked; i++) sorted[i].aSeasonRankInfo!.aRanking = i + 1;
        return (sorted, ranked);
    }

    /// <summary>The top, the own clan with its neighbours, the last one, and who has no place.</summary>
    static List<ClanBattleRanker> Excerpt(List<ClanBattleRanker> all, int ranked, long own)
    {
        var mine = all.FindIndex(clan => clan.aClanInfo!.aID == own);
        // One pass, so a clan that fits several conditions appears once. With 50 ranked and the
        // own clan at index 20, it takes 0 to 9, 19 to 21, 49, and everything from 50 on. If the
        // own clan is missing, mine is -1 and adds only index 0, which is shown anyway.
        return [.. all.Where((_, i) => i < ShownAtTop || Math.Abs(i - mine) <= ShownAround || i == ranked - 1 || i >= ranked)];
    }

    /// <summary>
    /// A bag set for the exact place goes before one set by percentage. Place 7 of 40 without its
    /// own bag is looked up as 700 / 40 = 17, rounded down. Place 0 means unranked and brings none.
    /// </summary>
    static int BagOf(int place, int ranked)
    {
        if (place == 0) return 0;
        var bag = ClanBattleRankRewardSpecTable.get.GetItemBoxID(place);
        return bag != 0 ? bag : ClanBattleRankRewardSpecTable.get.GetItemBoxIDByRate(place * 100 / Math.Max(1, ranked));
    }

    /// <summary>Keeps for each person who has played how the season ended for his clan.</summary>
    void EndSeason(int week, IReadOnlyList<ClanState> clans, DateTime end)
    {
        // Keeps the ranking of each class, so it is worked out once however many clans share it.
        Dictionary<int, (List<ClanBattleRanker> All, int Ranked)> classes = [];
        foreach (var clan in clans)
        {
            // Only persons who are still members and have played at least one hole get a result.
            var persons = clan.Members.Select(member => member.aGSN).Where(gsn => gsn > 0 && clan.Battles.Exists(card => card.HasPlayed(gsn))).ToList();
            if (persons.Count == 0) continue;
            var of = clan.Level / DivisionsPerClass;
            if (!classes.TryGetValue(of, out var ranking)) classes[of] = ranking = Ranking(of, week, end);
            // Find must succeed, which needs the clan still to have the level it was ranked with.
            // Levels may therefore change only after this.
            var season = ranking.All.Find(other => other.aClanInfo!.aID == clan.Clan.aID)!.aSeasonRankInfo!;
            foreach (var gsn in persons)
            {
                if (World.Players.Get(gsn) is not { } player) continue;
                // An older result that was never fetched would be overwritten below, so its bag is
                // mailed first.
                LeaveInInbox(player);
                // The newest season goes in front of at most nine older ones, which makes ten.
                player.BattleWeeks = [Played(clan, gsn), .. player.BattleWeeks.Take(KeptSeasons - 1)];
                // The bag is fixed now, from the place and the player's highest tour at this
                // moment, and is opened later. The round scores follow the order of the rounds,
                // with cNoTotal where the clan has no card.
                player.BattleEnd = new()
                {
                    aSeason = season.aSeason, aTotalScore = season.aPlayCount == 0 ? ClanRules.cNoTotal : season.aTotalScore, aMaxRanking = ranking.Ranked, aRankers = Excerpt(ranking.All, ranking.Ranked, clan.Clan.aID),
                    aRoundScores = string.Join(',', Rounds(week).Select(round => (clan.Battles.Find(card => card.Round == round.Number) is { } card ? ClanRules.Total(card.Scores) : ClanRules.cNoTotal).ToString(CultureInfo.InvariantCulture))),
                    aReward = new() { aBoxId = ClanRules.BattleBag(BagOf(season.aRanking, ranking.Ranked), player.HighestTour)?.aID ?? 0 },
                };
            }
        }
    }

    /// <summary>What a golfer has played in the battle, the running season first.</summary>
    public List<ClanBattleUserSeason> SeasonsOf(long gsn, ClanState? clan)
    {
        var past = gsn > 0 ? World.Players.Peek(gsn)?.BattleWeeks ?? [] : [];
        // The running season is added only if the clan's cards are from the current week and the
        // golfer has played on one. House golfers have no stored past.
        return clan != null && clan.BattleWeek == World.Tables.Calendar.Cycle(WeekDays, Now) && clan.Battles.Exists(card => card.HasPlayed(gsn)) ? [Played(clan, gsn), .. past] : past;
    }

    static ClanBattleUserSeason Played(ClanState clan, long gsn)
    {
        // Counts every play in all rounds, not just the best one per hole.
        var words = clan.Battles.SelectMany(card => card.Plays.Where(play => play.Gsn == gsn).Select(play => Word(card, play.Hole, play.Score))).ToList();
        int Times(GolfScore word) => words.Count(other => other == word);
        return new()
        {
            aSeason = Number(clan.BattleWeek), aHolesInOne = Times(GolfScore.HoleInOne), aAlbatross = Times(GolfScore.Albatross), aEagles = Times(GolfScore.Eagle),
            aBirdies = Times(GolfScore.Birdie), aPars = Times(GolfScore.Par),
        };
    }

    /// <summary>Tells it once, with the bag opened. Who comes later than a week finds the bag in his inbox.</summary>
    public void TellResult(Player me, HttpPacketClanInfo to)
    {
        if (me.BattleEnd is not { } end) return;
        // A result from an older season, or for a clan he is no longer in, is not shown; only its
        // bag reaches him.
        if (!IsAwaited(me, end))
        {
            LeaveInInbox(me);
            return;
        }
        // Cleared before the bag is opened, while end still holds the result for the packet.
        me.BattleEnd = null;
        var bag = end.aReward!.aBoxId;
        if (bag != 0)
        {
            var given = Grants.Open(me, bag);
            (end.aReward.aRewardList, end.aReward.aFinalAfterReward, end.aQuestDaily) = (given.Rewards, given.Final, me.QuestDay);
            (end.aSurgePassAchieve, end.aAddTierPoint) = (given.Pass.aSurgePassAchieve, given.Pass.aAddTierPoint);
            (end.aAddBonusPoint, end.aAddHiddenPoint) = (given.Pass.aAddBonusPoint, given.Pass.aAddHiddenPoint);
        }
        to.vClanBattleSeasonResult = end;
    }

    /// <summary>The season was the last one, and he is still in the clan that he played it for.</summary>
    bool IsAwaited(Player me, ClanBattleSeasonResult end) => end.aSeason == Number(World.Tables.Calendar.Cycle(WeekDays, Now) - 1) && me.BattleClan == me.Info.aClanId;

    /// <summary>Whoever has left his clan never hears of its season, but gets his bag.</summary>
    public override void Login(Player me, LoginServerData to)
    {
        World.Area<Clans>().Settle();
        // A result that is still awaited stays where it is, for TellResult to show.
        if (me.BattleEnd is { } end && !IsAwaited(me, end)) LeaveInInbox(me);
    }

    void LeaveInInbox(Player me)
    {
        if (me.BattleEnd is not { } end) return;
        me.BattleEnd = null;
        // The place comes from the stored excerpt and is 0 if the clan is not in it. Without a bag
        // no mail is sent, though the result is cleared all the same.
        var place = end.aRankers.Find(clan => clan.aClanInfo!.aID == me.BattleClan)?.aSeasonRankInfo!.aRanking ?? 0;
        if (end.aReward!.aBoxId != 0) me.Send(new() { aTitle = MailTitle.Of("CLANBATTLE", place), aMessage = "", aRewardData = new(REWARD_TYPE.GOLFBOX, end.aReward.aBoxId, 1) }, Now);
    }
}
