/*
 * Keeps the score cards of clans that battle each other in weekly rounds, and answers the pages
 * that show them. NextHole checks and charges a play, MatchEnded enters a won hole on the clan's
 * card, and TakeBack returns a cancelled play. NextHole, MatchEnded and the opening of scores
 * start from Find, which calls Look to move the clan's week on and clear the player's count for a
 * new round, then adds the running round and its card. Sides and Count turn cards into what is
 * sent. Scores are strokes against par, so the lower one is better.
 */
namespace TeeSurge.Server;

/// <summary>Rounds in which two clans compare their best results hole by hole.</summary>
public sealed partial class ClanBattles : Area
{
    /// <summary>What a golfer's clan plays at this moment.</summary>
    readonly record struct Standing(ClanState Clan, int Week, int Season, Round Round, BattleCard Card);

    const int WeekDays = 7, PlacesOfHole = 100;

    static int Value(string name) => ClanBattleMatchSpecTable.get.GetValue(name);
    static int FreePlays => Value("FreePlayCount");

    public override void Register()
    {
        RegisterSeason();
        On<HttpPacketClanBattleMainInfo>((me, packet) =>
        {
            if (Look(me) is not { } clan) return;
            // Between rounds Find yields a default with number 0. The page then falls back to the
            // highest round that has a card, or to 0 without cards.
            var (season, round) = (Number(clan.BattleWeek), Rounds(clan.BattleWeek).Find(round => Now >= round.Start && Now < round.Closes).Number);
            (packet.vSeason, packet.vRound) = (season, round != 0 ? round : clan.Battles.Select(card => card.Round).DefaultIfEmpty(0).Max());
            foreach (var card in clan.Battles.Where(card => card.Target != 0).OrderBy(card => card.Round))
            {
                var (mine, theirs) = Sides(clan, card, clan.BattleWeek);
                packet.vRoundInfos.Add(mine);
                packet.vTargetRoundInfos.Add(theirs);
                // Two rounds can have the same opponent, whose clan is sent only once.
                if (!packet.vTargetClanInfos.Exists(other => other.aID == card.Target)) packet.vTargetClanInfos.Add(World.Clans.Peek(card.Target)!.Clan);
            }
            packet.vSeasonInfo = Season(clan, clan.BattleWeek);
            // A negative round tells that the player's plays of this round belong to another clan.
            // Plays are split at the free limit: with 3 free ones, 5 plays become 3 free and 2
            // paid.
            packet.vUserSeason = new() { aSeason = season, aRound = PlaysForAnother(me, clan) ? -round : round, aFreeCount = Math.Min(me.BattlePlays, FreePlays), aPayCount = Math.Max(0, me.BattlePlays - FreePlays) };
            // The season's figures are filled in by now; what follows needs a card for the round
            // shown.
            if (clan.Battles.Find(card => card.Round == packet.vRound) is not { } now) return;
            packet.vScoreOpenHoles = now.Open;
            // Take(1) leaves the leader of each hole, and a hole that nobody has played adds no
            // entry.
            packet.vHoleTopScores = [.. Enumerable.Range(1, ClanRules.cHoles).SelectMany(hole => Best(now, hole).Take(1))];
            packet.vUserRoundHoles = [.. now.Plays.Where(play => play.Gsn == me.Gsn).GroupBy(play => play.Hole).Select(plays => new ClanBattleUserRoundHole { aHole = plays.Key, aScore = plays.Min(play => play.Score), aPlayCount = plays.Count() })];
        });
        On<HttpPacketClanBattleScoreOpen>((me, packet) =>
        {
            // Find accepts a round until it closes, so its end has to be tested here as well.
            if (Find(me) is not { } at || packet.vRound != at.Round.Number || Now >= at.Round.End || packet.vHole is < 1 or > ClanRules.cHoles)
                throw new GameError(ERRCODE.ERRCODE_CLANBATTLE_CANNOT_OPEN_SCORE);
            // The player's count must be the one that follows from the card: with a ScoreOpenCount
            // of 3 and 5 holes open, 5 - 3 + 1 = 3. Any other count, or a hole already open, sets
            // the state to 1 and costs nothing.
            var open = at.Card.Open;
            // Somebody else has opened one meanwhile: it costs another price than the player was shown, or nothing at all.
            if (open.Contains(packet.vHole) || packet.vOpenCount != open.Count - Value("ScoreOpenCount") + 1) packet.vState = 1;
            else
            {
                // The price follows from the number of holes open before this one, so paying has
                // to come before adding.
                me.PayCoins(ClanRules.OpenCost((int)at.Clan.Clan.aDivision, open.Count));
                open.Add(packet.vHole);
            }
            (packet.vCoins, packet.vScoreOpenHoles) = (me.Info.aCoins, open);
            (packet.vMyClanBattleRound, packet.vTargetClanBattleRound) = Sides(at.Clan, at.Card, at.Week);
        });
        Reads<HttpPacketClanBattleHoleScoreRank>((me, packet) =>
        {
            // Look isn't called here, so the clan's week is the one it was last moved on to. A
            // request for another season is left unanswered.
            if (me.Info.aClanId == 0 || World.Clans.Peek(me.Info.aClanId) is not { } clan || packet.vSeason != Number(clan.BattleWeek)) return;
            if (clan.Battles.Find(card => card.Round == packet.vRound) is { } card) packet.vRankers = [.. Best(card, packet.vHole)];
        });
    }

    static int Number(int week) => EventCalendar.Number(week, 1);

    /// <summary>The golfers who have played a hole, the best first.</summary>
    IEnumerable<ClanBattleHoleScoreRanker> Best(BattleCard card, int hole) =>
        card.Plays.Where(play => play.Hole == hole).GroupBy(play => play.Gsn).OrderBy(plays => plays.Min(play => play.Score)).ThenBy(plays => plays.Min(play => play.Date)).Select(plays =>
        {
            // With equal best scores, the golfer whose first play of the hole was earlier stands
            // higher, whichever of his plays brought the score.
            var (golfer, score) = (World.Area<Account>().ProfileOf(plays.Key).aUserInfo!, plays.Min(play => play.Score));
            return new ClanBattleHoleScoreRanker
            {
                aHole = hole, aGSN = plays.Key, aNickname = golfer.aNickname, aProfileImageUrl = golfer.aProfileImageUrl, aScorePoint = score, aGolfScore = Word(card, hole, score), aPlayCount = plays.Count(),
            };
        });

    static GolfScore Word(BattleCard card, int hole, int score)
    {
        // Par plus score is the number of strokes: par 3 with -2 makes 1. This must come first, as
        // the line below would name the hole by its distance from par alone.
        if (Par(card.Round, hole) + score == 1) return GolfScore.HoleInOne;
        // Counts on the values of GolfScore rising by one from albatross through par to triple
        // bogey. Scores beyond either end get the word at that end, so +5 is a triple bogey too.
        return (GolfScore)Math.Clamp((int)GolfScore.Par + score, (int)GolfScore.Albatross, (int)GolfScore.TripleBogey);
    }

    /// <summary>Of the running battle, which is also what the game shows; the last one is counted when it is over.</summary>
    static ClanBattleAssetSpec? Asset(int round) => ClanBattleAssetSpecTable.get.GetRunning(round) ?? ClanBattleAssetSpecTable.get.aSpecs.Values.FirstOrDefault(spec => spec.aRound == round);

    static ClanBattleStageSpec? Stage(int round, int hole)
    {
        var asset = Asset(round);
        // Holes count from 1 and the list from 0: hole 1 reads aStages[0]. A hole outside the
        // list, or a round without an asset, gives null.
        return asset != null && hole >= 1 && hole <= asset.aStages.Count ? ClanBattleStageSpecTable.get.GetSpec(asset.aStages[hole - 1]) : null;
    }

    /// <summary>
    /// Par is 4 when the stage or its map can't be found, so callers always get a number.
    /// </summary>
    static int Par(int round, int hole) => Stage(round, hole) is { } stage ? GolfMapSpecTable.get.GetSpec(stage.GetMapNo)?.aPar ?? 4 : 4;

    /// <summary>The next hole of the player. He pays for it when the free ones are used up.</summary>
    public MatchInfo NextHole(Player me, int hole)
    {
        // Every refusal comes before the payment, so a player who is turned away has lost neither
        // gems nor a play.
        if (Find(me) is not { } at || PlaysForAnother(me, at.Clan) || ClanRules.IsTooLate(Now, at.Round.End) || Stage(at.Round.Number, hole) is not { } stage
            || EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) is not GMEventClanBattle battle) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        // Taken before the count goes up. With 3 free plays, the third gives 2 - 3 = -1 and is
        // free; the fourth gives 0, the first step of PlayCost.
        var paid = me.BattlePlays - FreePlays;
        if (paid >= 0) me.PayGems(ClanRules.PlayCost(paid));
        me.BattlePlays++;
        // Binds the plays of this round to the clan: PlaysForAnother refuses any other until Look
        // sets the count back to 0.
        me.BattleClan = at.Clan.Clan.aID;
        return new()
        {
            aChannel = battle.CurrentChannel, aCourse = stage.aCourses, aHole = stage.aHole, aWeatherType = stage.aWeather,
            aMatchClanBattle = new(at.Season, at.Round.Number, stage.aStageID) { aHighScore = at.Card.Best(hole) is { } best ? Word(at.Card, hole, best) : GolfScore.None },
        };
    }

    /// <summary>A round that was begun for one clan can't go on for the next.</summary>
    static bool PlaysForAnother(Player me, ClanState clan) => me.BattlePlays > 0 && me.BattleClan != clan.Clan.aID;

    /// <summary>The hole was cancelled before the first stroke.</summary>
    public void TakeBack(Player me, MatchInfo.MatchClanBattle played, long gems)
    {
        // The gems come back even if another round has begun since; only the count of plays
        // depends on the round.
        me.Info.aGems!.aGems += gems;
        // A new round has its own free holes already.
        if (me.BattleDay == StartOf(played)) me.BattlePlays = Math.Max(0, me.BattlePlays - 1);
    }

    DateTime StartOf(MatchInfo.MatchClanBattle played)
    {
        // A match knows its season number but not its week, so this goes back from the present
        // week until the numbers agree, and stops at week 0.
        var week = World.Tables.Calendar.Cycle(WeekDays, Now);
        while (Number(week) != played.aSeason && week > 0) week--;
        return Rounds(week).Find(round => round.Number == played.aRound).Start;
    }

    public override void MatchEnded(Player me, MatchReport report)
    {
        if (report.ClanBattle is not { } played) return;
        // The last two digits of a stage's ID are the hole: 1207 % 100 = 7.
        var hole = played.aStageID % PlacesOfHole;
        // A hole that ends after its round no longer counts, nor one that was begun for another clan.
        if (Find(me) is not { } at || at.Season != played.aSeason || at.Round.Number != played.aRound || Now >= at.Round.End || me.BattleClan != at.Clan.Clan.aID)
        {
            // The player still sees how the battle stands, if there is one, but the score isn't
            // entered on a card.
            report.BattleResult = Result(me, Find(me), hole);
            report.BattleResult.aTimeOut = true;
            return;
        }
        if (!report.Won)
        {
            // The card stays as it is, but the play that NextHole counted remains used.
            report.BattleResult = Result(me, at, hole); // given up
            return;
        }
        // Both have to be read before the play is added. Afterwards the best score would include
        // the new one, and the golfer would always have played already.
        var (best, attends) = (at.Card.Best(hole), !at.Card.HasPlayed(me.Gsn));
        // The card as it was: the new score comes onto it before the player's eyes.
        var result = report.BattleResult = Result(me, at, hole);
        at.Card.Plays.Add(new() { Date = Now, Gsn = me.Gsn, Hole = hole, Score = report.Score });
        // The first score on a hole is a record; an equal one isn't.
        result.aNewRecord = best == null || report.Score < best;
        // Points and reward are for a golfer's first finished hole on this card, so further holes
        // of the round end here.
        if (!attends) return;
        World.Area<Clans>().AddPoints(me, report.ClanPoints = Value("RoundAttendClanPoint"));
        if (Asset(at.Round.Number) is not { aAttendRewardCount: > 0 } asset) return;
        (result.aRewardCode, result.aRewardCount) = (asset.aAttendRewardCode, asset.aAttendRewardCount);
        Grants.Give(me, new RewardData(REWARD_TYPE.GOLFBALL, asset.aAttendRewardCode, asset.aAttendRewardCount));
    }

    UserMatchResult.ResultClanBattle Result(Player me, Standing? standing, int hole)
    {
        // Without a standing both clans stay empty objects rather than null.
        UserMatchResult.ResultClanBattle result = new() { aHole = hole, aGems = me.Info.aGems, aMyClan = new(), aTargetClan = new() };
        if (standing is not { } at) return result;
        var (mine, theirs) = Sides(at.Clan, at.Card, at.Week);
        (result.aMyClan, result.aTargetClan, result.aScoreOpenHoles) = (Side(at.Clan.Clan, mine), Side(World.Clans.Peek(at.Card.Target)!.Clan, theirs), at.Card.Open);
        return result;
    }

    static UserMatchResult.ResultClanBattle.ResultClanInfo Side(Clan clan, ClanBattleRound round) => new()
    {
        aClanName = clan.aName, aClanEmblemList = [clan.aEmblem01, clan.aEmblem02, clan.aEmblem03, clan.aEmblem04], aScores = [.. round.aScores!.Split(',')],
    };

    /// <summary>The player's clan with its week moved on; none without a clan.</summary>
    public ClanState? Look(Player me)
    {
        World.Area<Clans>().Settle();
        if (me.Info.aClanId == 0 || World.Clans.Get(me.Info.aClanId) is not { } clan) return null;
        var week = World.Tables.Calendar.Cycle(WeekDays, Now);
        MoveOn(clan, week, Now);
        var round = Rounds(week).Find(round => Now >= round.Start && Now < round.Closes);
        // BattleDay holds the start of the round that the plays are counted for. When another
        // round is running, the count begins again at 0; between rounds it is left alone.
        if (round.Number != 0 && me.BattleDay != round.Start) (me.BattleDay, me.BattlePlays) = (round.Start, 0);
        return clan;
    }

    /// <summary>The player's clan and the round of this moment; none without either.</summary>
    Standing? Find(Player me)
    {
        if (Look(me) is not { } clan) return null;
        var round = Rounds(clan.BattleWeek).Find(round => Now >= round.Start && Now < round.Closes);
        // A card with target 0 has no opponent and counts as no battle.
        return clan.Battles.Find(card => card.Round == round.Number) is { Target: not 0 } card ? new(clan, clan.BattleWeek, Number(clan.BattleWeek), round, card) : null;
    }

    /// <summary>Both sides of a round. While it runs nobody has won.</summary>
    (ClanBattleRound Mine, ClanBattleRound Theirs) Sides(ClanState clan, BattleCard card, int week)
    {
        var other = World.Clans.Peek(card.Target)!;
        // The opponent's clan is only peeked at and may still hold the cards of an earlier week.
        // Those mustn't be compared, so an empty card takes their place.
        var its = other.BattleWeek == week ? other.Battles.Find(side => side.Round == card.Round) : null;
        var (mine, theirs) = (Count(clan, card, week), Count(other, its ?? new() { Round = card.Round, Target = clan.Clan.aID }, week));
        // The result is given when the round closes, not yet when it ends; until then aResult
        // isn't set on either side.
        var isOver = Rounds(week).Find(round => round.Number == card.Round).Closes <= Now;
        if (isOver)
        {
            mine.GetRoundResult(theirs, out var result, out var theirResult);
            (mine.aResult, theirs.aResult) = ((int)result, (int)theirResult);
        }
        return (mine, theirs);
    }

    static ClanBattleRound Count(ClanState clan, BattleCard card, int week)
    {
        // Entry i belongs to hole i + 1 and is null without a play. Such a hole is sent as "-",
        // which keeps the later scores in their places.
        var scores = card.Scores;
        var words = scores.Select((score, i) => score is { } played ? Word(card, i + 1, played) : GolfScore.None).ToList();
        int Times(GolfScore word) => words.Count(other => other == word);
        return new()
        {
            aSeason = Number(week), aRound = card.Round, aGroupNo = 1, aClanId = clan.Clan.aID, aTargetClanId = card.Target, aTotalScore = ClanRules.Total(scores),
            aScores = string.Join(',', scores.Select(score => score is { } played ? ParseUtil.Text(played) : "-")), aPlayCount = card.Plays.Count, aPlayers = card.Plays.Select(play => play.Gsn).Distinct().Count(),
            aHolesInOne = Times(GolfScore.HoleInOne), aAlbatross = Times(GolfScore.Albatross), aEagles = Times(GolfScore.Eagle),
            aBirdies = Times(GolfScore.Birdie), aPars = Times(GolfScore.Par),
        };
    }

    /// <summary>A week's rounds together; each one without a play counts as a card that is empty.</summary>
    static ClanBattleSeason Season(ClanState clan, int week)
    {
        // Players are counted over all cards together, since adding up the rounds would count a
        // golfer twice who played in two. A round without a total adds cUnplayed for each of its
        // holes, so that skipping it doesn't look like a score.
        var rounds = clan.Battles.ConvertAll(card => Count(clan, card, week));
        return new()
        {
            aSeason = Number(week), aClanId = clan.Clan.aID, aPlayCount = rounds.Sum(round => round.aPlayCount), aPlayers = clan.Battles.SelectMany(card => card.Plays).Select(play => play.Gsn).Distinct().Count(),
            aTotalScore = rounds.Sum(round => round.aTotalScore == ClanRules.cNoTotal ? ClanRules.cUnplayed * ClanRules.cHoles : round.aTotalScore), aHolesInOne = rounds.Sum(round => round.aHolesInOne),
            aAlbatross = rounds.Sum(round => round.aAlbatross), aEagles = rounds.Sum(round => round.aEagles), aBirdies = rounds.Sum(round => round.aBirdies), aPars = rounds.Sum(round => round.aPars),
        };
    }
}
