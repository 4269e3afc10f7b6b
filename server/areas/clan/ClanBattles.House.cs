/*
 * Brings a clan's battle week up to date whenever somebody looks, with no timer of its own here.
 * MoveOn leads: CatchUp creates the round cards and writes the house golfers' holes, Pair draws an
 * opponent, then the chat is told and closed rounds are paid by Pay. The cards hold all progress,
 * in Seen, Target and the flags, so repeated calls do nothing twice. Random draws are seeded from
 * golfer, clan and time, so that they do not depend on when somebody looks. EndWeek does the same
 * for a finished week and then hands over to EndSeason.
 */
namespace TeeSurge.Server;

/// <summary>What clans do while nobody looks: their house golfers play, and rounds end.</summary>
public sealed partial class ClanBattles
{
    /// <summary>A round of a certain week.</summary>
    readonly record struct Round(int Number, DateTime Start, DateTime End, DateTime Closes);

    /// <summary>In these rounds clans with a person meet each other first.</summary>
    const int PersonsMeetEvery = 3;
    /// <summary>
    /// Holes per house golfer and round, both ends included, as Times passes MostHoles + 1 to Next.
    /// </summary>
    const int FewestHoles = 2, MostHoles = 3;

    /// <summary>Every week has the same rounds.</summary>
    List<Round> Rounds(int week)
    {
        // The first event with a schedule serves as the pattern for every week. Without one the
        // list is empty, and the loops over rounds do nothing.
        if (EventSpecTable.get.GetEventList(GMEVENT.CLANBATTLE).OfType<GMEventClanBattle>().FirstOrDefault(battle => battle.aScheduleList is { Count: > 0 }) is not { } any) return [];
        // Moves the pattern as a whole: if the week starts 70 days after the event's start date,
        // every round time is 70 days later and the gaps between them stay the same.
        var shift = World.Tables.Calendar.Start(WeekDays, week) - any.aStartDate;
        return [.. any.aScheduleList!.Select(round => new Round(round.aRound, round.aBattleStartTime + shift, round.aBattleEndTime + shift, round.aArrangeEndTime + shift))];
    }

    /// <summary>Writes down what house golfers have played since somebody last looked. Then the past never changes, whoever joins or leaves.</summary>
    void CatchUp(ClanState clan, int week, DateTime now)
    {
        // Any other week, later or earlier, throws the clan's cards away. Whatever is still needed
        // from the old week must be settled before this is called with a new one.
        if (clan.BattleWeek != week) (clan.BattleWeek, clan.Battles) = (week, []);
        foreach (var round in Rounds(week))
        {
            // No card is made for a round that has not begun or that was over when the clan was
            // founded, so a search for a card can find nothing.
            if (round.Start > now || round.End <= clan.Clan.aRegDate) continue;
            if (clan.Battles.Find(card => card.Round == round.Number) is not { } card) clan.Battles.Add(card = new() { Round = round.Number, Seen = round.Start });
            var until = now < round.End ? now : round.End;
            // Nothing new since the last look. Once a round is over, Seen stands at its end and
            // the round is skipped here for good.
            if (card.Seen >= until) continue;
            var plays = clan.Members.Where(member => member.aGSN < 0).SelectMany(member => Times(member, round).Select(time => (time, member.aGSN)));
            // The window leaves out Seen and includes until, so a play on the border is written
            // exactly once. The order matters too, because Choose looks at the holes already on
            // the card.
            foreach (var (time, golfer) in plays.Where(play => play.time > card.Seen && play.time <= until).Order())
            {
                // Seeded by golfer and second, so a play has the same draws whenever it is written
                // down. The product may overflow, which unchecked lets wrap around.
                Random draw = new(unchecked((int)golfer * 7919 + (int)(time.Ticks / TimeSpan.TicksPerSecond)));
                // For example, level 3 and skill 50 give 25 + 18 + 10 = 53.
                var strength = 25 + 6 * clan.Level + 0.2 * World.HouseGolfers.Get(golfer).Skill;
                // Choose and Result draw from the same Random in this order; swapping them would
                // change both hole and score.
                card.Plays.Add(new() { Date = time, Gsn = golfer, Hole = Choose(card, draw), Score = HouseGolfers.Result(strength, draw) });
            }
            card.Seen = until;
        }
    }

    static IEnumerable<DateTime> Times(ClanUser member, Round round)
    {
        // The same seed gives the same times on each call. CatchUp depends on that, since it
        // compares them with Seen: times that moved between two looks could be written twice or
        // lost.
        Random draw = new(unchecked((int)member.aGSN * 31 + (int)(round.Start.Ticks / TimeSpan.TicksPerMinute)));
        // The number of holes is drawn at once, the times only while the result is enumerated, so
        // enumerate it once; a second pass would go on drawing and give other times. Times before
        // the member joined are dropped after the draw, which leaves his other times unchanged.
        return Enumerable.Range(0, draw.Next(FewestHoles, MostHoles + 1)).Select(_ => round.Start + draw.NextDouble() * (round.End - round.Start)).Where(time => time > member.aRegDate);
    }

    /// <summary>A hole that nobody has played, else one of the clan's worst.</summary>
    static int Choose(BattleCard card, Random draw)
    {
        var scores = card.Scores;
        // Null stands for an unplayed hole and wins if there is one: scores -1, null, 0 leave only
        // hole 2. With -1, 0, 1 the worst is 1, and hole 3 is chosen.
        var worst = scores.Contains(null) ? null : scores.Max();
        var holes = Enumerable.Range(1, ClanRules.cHoles).Where(hole => scores[hole - 1] == worst).ToList();
        return holes[draw.Next(holes.Count)];
    }

    /// <summary>Whom a clan meets is drawn when somebody first looks at one of the two.</summary>
    void Pair(ClanState clan, BattleCard card, int week, DateTime now)
    {
        if (card.Target != 0) return;
        var met = clan.Battles.Select(other => other.Target).ToHashSet();
        // With 3 this is true in rounds 1, 4, 7 and so on.
        var persons = clan.HasPerson && card.Round % PersonsMeetEvery == 1;
        Random draw = new(unchecked((int)clan.Clan.aID * 7919 + week * 10 + card.Round));
        // Candidates are sorted by person first (in those rounds only), then by distance in level,
        // where 0 and 1 count the same, then by difference in members, then by the draw. ToList
        // ends the query before the loop changes the clans it reads.
        foreach (var other in World.Area<Clans>().All().Where(other => other.Clan.aID != clan.Clan.aID && !met.Contains(other.Clan.aID) && IsFree(other, card.Round, week))
            .Select(other => (Clan: other, Order: draw.Next())).OrderBy(other => persons && other.Clan.HasPerson ? 0 : 1).ThenBy(other => Math.Max(1, Math.Abs(other.Clan.Level - clan.Level)))
            .ThenBy(other => Math.Abs(other.Clan.Members.Count - clan.Members.Count)).ThenBy(other => other.Order).Select(other => other.Clan.Clan.aID).ToList())
        {
            var rival = World.Clans.Get(other)!;
            // The rival may not have begun this week yet; this creates the card on which the match
            // is entered. Both cards then get their targets together.
            CatchUp(rival, week, now);
            if (rival.Battles.Find(its => its.Round == card.Round) is not { } side) continue; // founded later
            (card.Target, side.Target) = (rival.Clan.aID, clan.Clan.aID);
            return;
        }
    }

    /// <summary>
    /// Free means not yet in this week, without a card for the round, or with a card whose target
    /// is still 0.
    /// </summary>
    static bool IsFree(ClanState clan, int round, int week) => clan.BattleWeek != week || clan.Battles.Find(card => card.Round == round) is not { Target: not 0 };

    /// <summary>A clan's week as it stands now: holes are played, opponents drawn, rounds that are over have paid.</summary>
    void MoveOn(ClanState clan, int week, DateTime now)
    {
        CatchUp(clan, week, now);
        foreach (var round in Rounds(week))
        {
            if (clan.Battles.Find(card => card.Round == round.Number) is not { } card) continue;
            Pair(clan, card, week, now);
            // Without an opponent the round is neither announced nor settled, and the next call
            // tries again.
            if (card.Target == 0 || World.Clans.Get(card.Target) is not { } other) continue;
            // A rival in another week is left alone, because CatchUp would replace its cards with
            // those of this week.
            if (other.BattleWeek == week) CatchUp(other, week, now);
            if (!card.IsTold)
            {
                card.IsTold = true;
                // The first hole without a score, counted from 1. If all are played, IndexOf gives
                // -1 and the number is 0.
                World.Area<Clans>().RoundBegins(clan, round.Start, card.Scores.IndexOf(null) + 1);
            }
            if (!card.IsLeadTold && other.BattleWeek == week && other.Battles.Find(side => side.Round == card.Round) is { } its && Leader(card, its) is { } lead)
            {
                card.IsLeadTold = true;
                World.Area<Clans>().TakesLead(clan, lead.Date, lead.Gsn, lead.Hole);
            }
            // Payment waits for Closes, not for End. The flag is set before Pay, so that later
            // calls do not pay again.
            if (card.IsSettled || round.Closes > now) continue;
            card.IsSettled = true;
            Pay(clan, week, card, round);
        }
    }

    /// <summary>The first birdie of a house golfer that brought his clan before the other one.</summary>
    static BattleCard.Play? Leader(BattleCard card, BattleCard other)
    {
        var plays = card.Plays.OrderBy(play => play.Date).ToList();
        for (var i = 1; i < plays.Count; i++)
        {
            // Exactly one under par by a house golfer; a person's play or an eagle is passed over.
            if (plays[i] is not { Gsn: < 0, Score: -1 } play) continue;
            var theirs = Total(other.Plays.Where(its => its.Date <= play.Date));
            // Lower is better, and the rival counts only with what it had played by then. If the
            // rival stands at -2, a play that takes the own total from -2 to -3 is the one.
            if (theirs != ClanRules.cNoTotal && Total(plays.Take(i)) >= theirs && Total(plays.Take(i + 1)) < theirs) return play;
        }
        return null;

        // Goes through a temporary card so that only the best score per hole counts, as on a real
        // one.
        static int Total(IEnumerable<BattleCard.Play> plays) => ClanRules.Total(new BattleCard { Plays = [.. plays] }.Scores);
    }

    /// <summary>Points for everybody who has played, balls for a win.</summary>
    void Pay(ClanState clan, int week, BattleCard card, Round round)
    {
        var mine = Sides(clan, card, week).Mine;
        var result = (ClanBattleRound.RESULT)mine.aResult;
        World.Area<Clans>().RoundEnds(clan, round.Closes, result);
        var asset = Asset(card.Round);
        // Persons have positive numbers. Distinct gives points once to somebody who played several
        // holes.
        foreach (var gsn in card.Plays.Select(play => play.Gsn).Where(gsn => gsn > 0).Distinct())
        {
            Clans.AddPoints(clan, gsn, ClanRules.RoundPoints(result, mine.aTotalScore));
            // Comes after the points, so those are given whatever the result; only the balls need
            // a win, a configured prize and a player who can be found.
            if (result != ClanBattleRound.RESULT.WIN || asset is not { aWinRewardCount: > 0 } || World.Players.Get(gsn) is not { } player) continue;
            player.Send(new() { aTitle = MailTitle.Of(MailTitle.cBattleRound, mine.aSeason, card.Round), aMessage = "", aRewardData = new(REWARD_TYPE.GOLFBALL, asset.aWinRewardCode, asset.aWinRewardCount) }, Now);
        }
    }

    /// <summary>Before the clans of a week that is over change their divisions.</summary>
    public void EndWeek(int week, IReadOnlyList<ClanState> clans)
    {
        var end = World.Tables.Calendar.Start(WeekDays, week + 1);
        // Uses the start of the next week as the present, so rounds closing by then are settled.
        // Clans in which no person played are not moved on, but those still in this week go to
        // EndSeason all the same.
        foreach (var clan in clans.Where(clan => clan.BattleWeek == week && clan.Battles.Exists(card => card.Plays.Exists(play => play.Gsn > 0)))) MoveOn(clan, week, end);
        EndSeason(week, [.. clans.Where(clan => clan.BattleWeek == week)], end);
    }
}
