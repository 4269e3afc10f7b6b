/*
 * Runs clan battles, in which members improve their clan's result on each hole while a round
 * lasts. Find comes first nearly everywhere: it yields clan, battle and round, and empties what
 * clan and player still hold of an earlier round. NextHole counts and charges a play, MatchEnded
 * records its score in the clan's BattleHoles, and TakeBack returns a play that was cancelled.
 * Round turns those holes into a clan's standing, or makes one up for a house clan, and the
 * answers to the client are built from it.
 */
using System.Globalization;

namespace TeeSurge.Server;

/// <summary>Rounds in which two clans compare their best results hole by hole. The other side is always a house clan.</summary>
public sealed class ClanBattles : Area
{
    /// <summary>
    /// A hole nobody has played scores 0, the same as par, and so counts among the pars in Round.
    /// </summary>
    const int ChannelPerAsset = 100, Unplayed = 0;

    /// <summary>
    /// The names are keys of the table; a changed name no longer finds its number.
    /// </summary>
    static int Value(string name) => ClanBattleMatchSpecTable.get.GetValue(name);

    public override void Register()
    {
        On<HttpPacketClanBattleMainInfo>((me, packet) =>
        {
            // Without a clan or a running round the packet goes back as it came, without an error.
            if (Find(me) is not var (clan, battle, round)) return;
            (packet.vSeason, packet.vRound, packet.vRanking) = (battle.aEventIdx, round.aRound, 1);
            var (mine, other) = (Round(clan, battle, round), Round(Opponent(clan, round), battle, round));
            (mine.aTargetClanId, other.aTargetClanId) = (other.aClanId, mine.aClanId);
            (packet.vRoundInfos, packet.vTargetRoundInfos, packet.vTargetClanInfos) = ([mine], [other], [Opponent(clan, round).Clan]);
            (packet.vHoleTopScores, packet.vScoreOpenHoles) = (clan.BattleHoles, clan.OpenHoles);
            packet.vSeasonInfo = Season(clan, battle, mine);
            // A negative round tells that the plays were begun for another clan. Five plays with
            // three free ones are reported as 3 free and 2 paid.
            packet.vUserSeason = new() { aSeason = battle.aEventIdx, aRound = PlaysForAnother(me, clan) ? -round.aRound : round.aRound, aFreeCount = Math.Min(me.BattlePlays, Value("FreePlayCount")), aPayCount = Math.Max(0, me.BattlePlays - Value("FreePlayCount")) };
            packet.vUserRoundHoles = [.. clan.BattleHoles.Where(hole => hole.aGSN == me.Gsn).Select(hole => new ClanBattleUserRoundHole { aHole = hole.aHole, aScore = hole.aScorePoint, aPlayCount = hole.aPlayCount })];
        });
        On<HttpPacketClanBattleRank>((me, packet) =>
        {
            if (Find(me) is not var (clan, battle, round)) return;
            var mine = Round(clan, battle, round);
            (packet.vSeason, packet.vMaxRanking, packet.vRankers) = (battle.aEventIdx, 1, [new() { aSeasonRankInfo = Season(clan, battle, mine), aClanInfo = clan.Clan }]);
        });
        On<HttpPacketClanBattleScoreOpen>((me, packet) =>
        {
            // The client must name the present round, since a hole is opened for that one.
            if (Find(me) is not var (clan, battle, round) || packet.vRound != round.aRound) throw new GameError(ERRCODE.ERRCODE_CLANBATTLE_CANNOT_OPEN_SCORE);
            // A hole that is open already costs nothing and is answered like a new one.
            if (!clan.OpenHoles.Contains(packet.vHole))
            {
                // The price goes by how many holes were opened beyond ScoreOpenCount: if that is
                // 2, the third hole asks for cost 1 (2 - 2 + 1). It is reckoned before the hole
                // joins the list, which would raise the count.
                me.PayCoins(ClanBattleScoreOpenSpecTable.get.GetOpenCost((int)clan.Clan.aDivision, clan.OpenHoles.Count - Value("ScoreOpenCount") + 1));
                clan.OpenHoles.Add(packet.vHole);
            }
            (packet.vState, packet.vCoins, packet.vScoreOpenHoles) = (1, me.Info.aCoins, clan.OpenHoles);
            (packet.vMyClanBattleRound, packet.vTargetClanBattleRound) = (Round(clan, battle, round), Round(Opponent(clan, round), battle, round));
        });
        On<HttpPacketClanBattleHoleScoreRank>((me, packet) =>
        {
            if (Find(me) is var (clan, _, _)) packet.vRankers = clan.BattleHoles.FindAll(hole => hole.aHole == packet.vHole);
        });
    }

    /// <summary>Pays for the hole when the free ones are used up.</summary>
    public MatchInfo NextHole(Player me, int hole)
    {
        // Find has to run before PlaysForAnother, because it sets the plays back to 0 in a new
        // round. The last two digits of a stage are its hole: 1203 is hole 3.
        if (Find(me) is not var (clan, battle, round) || PlaysForAnother(me, clan) || DateTime.Compare(Now, round.aBattleEndTime) >= 0 || ClanBattleAssetSpecTable.get.GetSpec(battle.CurrentChannel) is not { } asset
            || ClanBattleStageSpecTable.get.GetSpec(asset.aStages.Find(id => id % 100 == hole)) is not { } stage) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        // Zero or less is a free play. With three free ones, the first gives 0 - 3 + 1 = -2 and
        // the fourth 3 - 3 + 1 = 1. The count is raised even if the next lines throw; undoing the
        // failed action takes it back.
        var paid = me.BattlePlays++ - Value("FreePlayCount") + 1;
        if (paid > Value("AdditionalPlayMaxCount")) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        if (paid > 0) me.PayGems(Value($"AdditionalPlayCost_{paid}"));
        // Binds the player to this clan for as long as he has plays in this round.
        me.BattleClan = clan.Clan.aID;
        return new() { aChannel = battle.CurrentChannel, aCourse = stage.aCourses, aHole = stage.aHole, aWeatherType = stage.aWeather, aMatchClanBattle = new(battle.aEventIdx, round.aRound, stage.aStageID) };
    }

    /// <summary>A round that was begun for one clan can't go on for the next.</summary>
    static bool PlaysForAnother(Player me, ClanState clan) => me.BattlePlays > 0 && me.BattleClan != clan.Clan.aID;

    /// <summary>The hole was cancelled before the first stroke.</summary>
    public void TakeBack(Player me, long gems)
    {
        // The plays may have been reset by a new round since the hole began, hence the floor at 0.
        // Back at 0, he is free to play for another clan.
        me.BattlePlays = Math.Max(0, me.BattlePlays - 1);
        me.Info.aGems!.aGems += gems;
    }

    public override void MatchEnded(Player me, MatchReport report)
    {
        if (report.ClanBattle is not { } played || Find(me) is not var (clan, battle, round)) return;
        // A hole that ends after its round no longer counts.
        var late = round.aRound != played.aRound || Now >= round.aBattleEndTime;
        // Read before Count enters the new score, or no result could beat it. On a hole without
        // results, any score is a record.
        var best = clan.BattleHoles.Where(hole => hole.aHole == played.aHole).Select(hole => hole.aScorePoint).DefaultIfEmpty(int.MaxValue).Min();
        // True for the player's first hole that counts in this round, so points and balls for
        // attending come once. Count adds his entry, so this too must be asked before.
        var attends = !late && !clan.BattleHoles.Exists(hole => hole.aGSN == me.Gsn);
        if (!late) Count(me, clan, played, report.Score);
        if (attends) World.Area<Clans>().AddPoints(me, report.ClanPoints = Value("RoundAttendClanPoint"));
        // Stays at 0 and 0 for a player who has attended before, and then nothing is given.
        var (ball, count) = ClanBattleAssetSpecTable.get.GetSpec(battle.CurrentChannel) is { } asset && attends ? (asset.aAttendRewardCode, asset.aAttendRewardCount) : (0, 0);
        if (count > 0) Grants.Give(me, new RewardData(REWARD_TYPE.GOLFBALL, ball, count));
        // Built after Count, so the clan's side already shows the new score.
        report.BattleResult = new()
        {
            aTimeOut = late, aHole = played.aHole, aGems = me.Info.aGems, aRewardCode = ball, aRewardCount = count, aNewRecord = !late && report.Score < best,
            aMyClan = Side(clan, battle, round), aTargetClan = Side(Opponent(clan, round), battle, round), aScoreOpenHoles = clan.OpenHoles,
        };
    }

    UserMatchResult.ResultClanBattle.ResultClanInfo Side(ClanState clan, GMEventClanBattle battle, GMEventClanBattle.Schedule round) => new()
    {
        aClanName = clan.Clan.aName, aClanEmblemList = [clan.Clan.aEmblem01, clan.Clan.aEmblem02, clan.Clan.aEmblem03, clan.Clan.aEmblem04], aScores = [.. Round(clan, battle, round).aScores!.Split(',')],
    };

    static void Count(Player me, ClanState clan, MatchInfo.MatchClanBattle played, int score)
    {
        // One entry for each player and hole. A new one starts with no plays and this score, so
        // the two lines below suit both cases: scores of 0, -1 and 1 leave -1 with 3 plays.
        if (clan.BattleHoles.Find(hole => hole.aHole == played.aHole && hole.aGSN == me.Gsn) is not { } mine)
            clan.BattleHoles.Add(mine = new() { aHole = played.aHole, aGSN = me.Gsn, aNickname = me.Info.aNickname, aProfileImageUrl = me.Info.aProfileImageUrl, aScorePoint = score });
        mine.aPlayCount++;
        mine.aScorePoint = Math.Min(mine.aScorePoint, score);
    }

    /// <summary>The player's clan and the round of this moment; none without either.</summary>
    (ClanState Clan, GMEventClanBattle Battle, GMEventClanBattle.Schedule Round)? Find(Player me)
    {
        if (me.Info.aClanId == 0 || World.Clans.Get(me.Info.aClanId) is not { } clan) return null;
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) is not GMEventClanBattle battle || battle.GetCurrentSchedule() is not { } round) return null;
        // The start of the round marks whose results these are. The reset happens at the first
        // lookup in a new round, even if that is just a request for information.
        if (clan.BattleDay != round.aBattleStartTime) (clan.BattleDay, clan.BattleRound, clan.BattleHoles, clan.OpenHoles) = (round.aBattleStartTime, round.aRound, [], []);
        // BattleClan may stay as it is: with no plays it binds nobody.
        if (me.BattleDay != round.aBattleStartTime) (me.BattleDay, me.BattlePlays) = (round.aBattleStartTime, 0);
        return (clan, battle, round);
    }

    ClanState Opponent(ClanState clan, GMEventClanBattle.Schedule round)
    {
        // Gives 1 to 39, and the same house clan for the whole round, as nothing in it changes
        // meanwhile. Clan 5 in round 2 on day 6 gets 1 + 43 % 39 = 5, itself, and so meets clan 6.
        // Clans 1 to 40 must therefore exist.
        var id = 1 + (clan.Clan.aID * 7 + round.aRound + round.aBattleStartTime.DayOfYear) % 39;
        return World.Clans.Peek(id == clan.Clan.aID ? id + 1 : id)!;
    }

    /// <summary>Of each hole the best result counts. A house clan gets better while the round lasts.</summary>
    ClanBattleRound Round(ClanState clan, GMEventClanBattle battle, GMEventClanBattle.Schedule round)
    {
        // Without a spec for the channel there are no holes, and the total is 0.
        var holes = ClanBattleAssetSpecTable.get.GetSpec(battle.CurrentChannel)?.aStages ?? [];
        var part = Math.Clamp((Now - round.aBattleStartTime) / (round.aBattleEndTime - round.aBattleStartTime), 0, 1);
        // The same seed at each call gives each hole the same draw, so a house clan's scores can
        // only fall as part grows.
        Random draw = new((int)clan.Clan.aID * 31 + round.aRound);
        // A draw of 0.8 makes 2.2: halfway through the round that is 1.1, so -1, and at the end
        // -2, the best possible. A house clan with recorded holes is reckoned like any other.
        List<int> scores = holes.ConvertAll(stage => clan.IsHouse && clan.BattleHoles.Count == 0 ? -(int)(part * (1 + draw.NextDouble() * 1.5))
            : clan.BattleHoles.Where(hole => hole.aHole == stage % 100).Select(hole => hole.aScorePoint).DefaultIfEmpty(Unplayed).Min());
        return new()
        {
            aSeason = battle.aEventIdx, aRound = round.aRound, aGroupNo = 1, aClanId = clan.Clan.aID, aTotalScore = scores.Sum(), aScores = string.Join(',', scores.Select(score => score.ToString(CultureInfo.InvariantCulture))),
            aPlayCount = clan.IsHouse && clan.BattleHoles.Count == 0 ? (int)(part * 20) : clan.BattleHoles.Sum(hole => hole.aPlayCount), aPlayers = clan.Members.Count,
            aBirdies = scores.Count(score => score == -1), aEagles = scores.Count(score => score == -2), aPars = scores.Count(score => score == 0),
        };
    }

    /// <summary>
    /// Takes its totals from the one round it is given, and the rank is fixed at 1.
    /// </summary>
    static ClanBattleSeason Season(ClanState clan, GMEventClanBattle battle, ClanBattleRound round) =>
        new() { aSeason = battle.aEventIdx, aClanId = clan.Clan.aID, aRanking = 1, aTotalScore = round.aTotalScore, aPlayCount = round.aPlayCount, aPlayers = round.aPlayers };
}
