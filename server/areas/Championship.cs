/*
 * Leads a player through a championship session by session, with his state in ChampsEntry. A
 * session is counted when the player next shows up, not at the moment it ends: login, lobby, info,
 * reward and NextHole call MoveOn first, which settles what is over and puts the entry into the
 * running session. NextHole hands out a hole, MatchEnded adds its score, and the number of scores
 * tells NextHole which hole follows. The house golfers of a group aren't stored; Scores draws them
 * again from a seed, so repeated calls agree.
 */
namespace TeeSurge.Server;

/// <summary>One player's way through a championship.</summary>
public sealed class ChampsEntry
{
    /// <summary>
    /// Uid and Start together tell one event from another; a match needs both.
    /// </summary>
    [Key("uid")] public int Uid { get; set; }
    [Key("start")] public DateTime Start { get; set; }
    [Key("id")] public int Id { get; set; }
    [Key("division")] public int Division { get; set; }
    [Key("round")] public int Round { get; set; }
    [Key("session")] public int Session { get; set; }
    /// <summary>
    /// NONE means not yet counted: MoveOn counts such a session once and then sets another value.
    /// </summary>
    [Key("result")] public CHAMPS_RESULT Result { get; set; } = CHAMPS_RESULT.NONE;
    /// <summary>Strokes beside par, hole by hole, of the present session.</summary>
    [Key("scores")] public List<int> Scores { get; set; } = [];
    [Key("past")] public List<ChampsScore> Past { get; set; } = [];
    /// <summary>The place in the final, until its box was taken.</summary>
    [Key("rank")] public int Rank { get; set; }

    /// <summary>
    /// A snapshot for the client, so it has to be written again whenever round, session or result
    /// changes. Uid 5, id 7, group 346, division 2, round 1 and session 3 give "5,1,7,346,2,1,3,"
    /// and then the number of the result.
    /// </summary>
    public string Text(int group) => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{Uid},1,{Id},{group},{Division},{Round},{Session},{(int)Result}");
}

/// <summary>Championships: some qualifying sessions, an opening round and a final, each in groups that house golfers fill up.</summary>
public sealed class Championship : Area
{
    /// <summary>
    /// The round numbers are compared with the event's aRound and by size, so their order matters.
    /// GroupSize includes the player himself, which leaves 19 places for house golfers.
    /// </summary>
    const int GroupSize = 20, Qualifying = 1, Opening = 2, Final = 3, ChannelPerEvent = 10_000, ChannelPerDivision = 1000, ClosedSeconds = 60, HolesPerRound = 3;

    public override void Register()
    {
        On<HttpPacketChampionShipEnter>((me, packet) =>
        {
            var now = Event(me);
            // A second entry to the same event is refused here, before any coins are taken.
            // Without an entry the comparison of Start is false, so Uid isn't read from null.
            if (now is not { aRound: Qualifying } || !IsOpen(now) || me.Champs?.Start == now.aStartDate && me.Champs.Uid == now.aEventUid) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
            if (packet.vDivision < 1 || packet.vDivision > Math.Min(me.Info.aDivisionForChamps, now.aAdmissions.Count)) throw new GameError(ERRCODE.INVALID_CHAMPIONSHIP_DIVISION);
            me.PayCoins(now.aAdmissions[packet.vDivision - 1]);
            me.Champs = new() { Uid = now.aEventUid, Start = now.aStartDate, Id = now.aId, Division = packet.vDivision, Round = now.aRound, Session = now.aSession };
            me.Info.aCurrentChamps = me.Champs.Text(Group(me));
            packet.aStatistics = [];
            World.Tell(me.Gsn, new SocketResponseQualifyGroup { aChampsScores = Scores(me, Now), aChampsId = me.Info.aCurrentChamps, vMyChamps = me.Champs.Past, aCoins = me.Info.aCoins! });
        });
        On<HttpPacketGetMyChampsInfo>((me, packet) =>
        {
            MoveOn(me);
            (packet.aCurrentChamps, packet.aOpen, packet.aStatistics) = (me.Info.aCurrentChamps, Event(me) is { } now && IsOpen(now), []);
            if (me.Champs != null) (packet.aChampsScores, packet.vMyChamps) = (Scores(me, Now), me.Champs.Past);
        });
        On<HttpPacketGetChampsReward>((me, packet) =>
        {
            // The final may have ended since the last call; its rank exists only once MoveOn has
            // counted it.
            MoveOn(me);
            if (me.Champs is not { Rank: > 0 } entry || ChampionShipAssetSpecTable.get.GetSpec(entry.Id) is not { } asset) throw new GameError(ERRCODE.INVALID_SLOT);
            packet.vHistory = new(entry.Uid, entry.Id, entry.Division, entry.Rank, entry.Round);
            packet.vRating = entry.Rank;
            me.ChampsHistory.Add(packet.vHistory);
            var box = ChampionShipRewardSpecTable.get.GetSpecList(asset.aRewardType, entry.Division)?.Find(reward => reward.aRanking == entry.Rank)?.aItemBoxID ?? 0;
            // Bars a second claim of the same box, and lets the next MoveOn drop the entry when
            // its event is over.
            entry.Rank = 0;
            Fill(packet, me, box > 0 ? Grants.Open(me, box) : Grants.Give(me));
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        // From the first number above the limit on, the league decides which championship is a player's.
        me.Info.aShard = UserInfo.cFixedShardLimit + 1;
        MoveOn(me);
        to.aChampsHistory = me.ChampsHistory;
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        MoveOn(me);
        (to.aCurrentChamps, to.aOpen) = (me.Info.aCurrentChamps, Event(me) is { } now && IsOpen(now));
        if (me.Champs != null) (to.aChampsScores, to.vMyChamps) = (Scores(me, Now), me.Champs.Past);
    }

    static GMEventChampionShip? Event(Player me)
    {
        // Picks the active event of the player's shard, or null. Its round and session are
        // calculated anew at each lookup, before callers compare them with the entry.
        var found = EventSpecTable.get.GetEventList(GMEVENT.CHAMSSINGLE).OfType<GMEventChampionShip>().FirstOrDefault(e => e.aShard == me.Info.GetShard() && e.IsActive());
        found?.CalculateRoundSession();
        return found;
    }

    /// <summary>Closed for a minute on both sides of a session's end, while results are counted.</summary>
    static bool IsOpen(GMEventChampionShip now) =>
        now.aRound != 0 && !now.IsOverChampsTime(ClosedSeconds) && !now.aQualEndTimes.Skip(1).Append(now.aOpeningEndTime).Any(end => TimeUtil.UtcNow >= end && TimeUtil.UtcNow < end.AddSeconds(ClosedSeconds));

    /// <summary>
    /// From 1 to 1000 for a player's number: 12345 gives group 346. It is part of the seed in
    /// Scores, so changing it changes the opponents.
    /// </summary>
    static int Group(Player me) => (int)(me.Gsn % 1000) + 1;

    /// <summary>The next hole of the player's round, or an error when there is none to play.</summary>
    public MatchInfo NextHole(Player me)
    {
        MoveOn(me);
        // The entry must be in the very session that runs now; one that failed or waits for the
        // next round is refused. The last test of the event keeps players from running ahead: at
        // current hole 2, one score may go on and two may not.
        if (me.Champs is not { } entry || Event(me) is not { } now || !IsOpen(now) || entry.Round != now.aRound || entry.Session != now.aSession || entry.Scores.Count >= now.GetCurrentHole()
            || ChampionShipAssetSpecTable.get.GetSpec(entry.Id) is not { } asset) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        var stages = asset.aStages[(ChampionShipAssetSpecTable.EDivision)entry.Division];
        // Each round starts three stages further on, and a short list begins again. Round 2 with
        // one score gives 3 + 1 = 4, which is the first stage again if there are four.
        var stage = ChampionShipStageSpecTable.get.GetSpec(stages[((entry.Round - 1) * HolesPerRound + entry.Scores.Count) % stages.Count]) ?? throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        return new()
        {
            aChannel = entry.Id * ChannelPerEvent + entry.Division * ChannelPerDivision, aCourse = stage.aCourses, aHole = stage.aHole, aWeatherType = stage.aWeather,
            aChampID = entry.Id, aChampStageID = stage.aStageID,
        };
    }

    public override void MatchEnded(Player me, MatchReport report)
    {
        if (!report.IsChampionship || me.Champs is not { } entry) return;
        // The length of this list is also the index of the next hole in NextHole.
        entry.Scores.Add(report.Score);
        me.Info.aCurrentChamps = entry.Text(Group(me));
    }

    /// <summary>Counts a session that is over: the better half goes on to the next round, the others try the next session.</summary>
    void MoveOn(Player me)
    {
        if (me.Champs is not { } entry) return;
        var now = Event(me);
        var same = now != null && now.aEventUid == entry.Uid && now.aStartDate == entry.Start;
        if (same && now!.aRound == entry.Round && now.aSession == entry.Session) return;
        if (entry.Result is CHAMPS_RESULT.NONE)
        {
            // MaxValue asks for the finished group, with all holes of the house golfers played.
            // This must happen before round and session change below, as they are part of the
            // seed.
            var group = Scores(me, DateTime.MaxValue).aChampScoreDic.Values.OrderBy(score => score.aTotalScore).ToList();
            var rank = group.FindIndex(score => score.aGsn == me.Gsn) + 1;
            // With 20 in a group, rank 10 passes and rank 11 fails. Without a single hole the rank
            // doesn't matter.
            entry.Result = entry.Scores.Count == 0 ? CHAMPS_RESULT.NOT_COMPLETE : rank <= GroupSize / 2 ? CHAMPS_RESULT.PASS : CHAMPS_RESULT.FAIL;
            if (entry.Round == Final && entry.Scores.Count > 0) entry.Rank = rank;
            // Mine copies round, result and scores from the entry, so it comes after the result is
            // set and before the scores are emptied.
            entry.Past.Add(Mine(me));
            me.Info.aLastChamps = entry.Text(Group(me));
        }
        if (!same)
        {
            // An unclaimed place in the final keeps the entry alive after its event, until the box
            // is taken.
            if (entry.Rank > 0) return;
            (me.Champs, me.Info.aCurrentChamps) = (null, "");
            return;
        }
        var again = now!.aRound == Qualifying && entry.Result != CHAMPS_RESULT.PASS;
        // No round may be skipped: who passed the qualifying but comes back in the final is out if
        // there was an opening round (3 <= 2 fails). Without one, the qualifying leads straight to
        // the final.
        var further = now.aRound > entry.Round && entry.Result == CHAMPS_RESULT.PASS && now.aRound <= (entry.Round == Qualifying && now.aOpeningActivate ? Opening : Final);
        // NONE makes the new session count in its turn. Who passed one qualifying session gets
        // neither case during the next and keeps his result.
        if (again || further) (entry.Round, entry.Session, entry.Result, entry.Scores) = (now.aRound, now.aSession, CHAMPS_RESULT.NONE, []);
        me.Info.aCurrentChamps = entry.Text(Group(me));
    }

    static ChampsScore Mine(Player me) => new()
    {
        aGsn = (int)me.Gsn, aNickname = me.Info.aNickname, aProfileImgUrl = me.Info.aProfileImageUrl, aClanName = "", aPlayed = me.Champs!.Scores.Count, aScores = Json.Text(new List<object?> { me.Champs.Scores }),
        aRound = me.Champs.Round, aSession = me.Champs.Session, aTotalScore = me.Champs.Scores.Sum(), aCalculateResult = (int)me.Champs.Result,
    };

    /// <summary>The group as it stands at a time. House golfers play their holes one after the other.</summary>
    ChampsScoreDic Scores(Player me, DateTime at)
    {
        var entry = me.Champs!;
        ChampsScoreDic group = new() { aChampScoreDic = { [(int)me.Gsn] = Mine(me) } };
        // The same event, group, round and session give the same draws. Adding, removing or
        // reordering a draw below changes the standings of sessions under way.
        Random draw = new(entry.Uid * 7919 + Group(me) * 31 + entry.Round * 7 + entry.Session + (int)(entry.Start.Ticks / TimeSpan.TicksPerDay));
        // The share of the round that has passed, from 0 to 1. It is 1 for a final count and when
        // the event is gone or in another round; the divisor is kept at 1 or more.
        var part = Event(me) is { } now && at != DateTime.MaxValue && now.aRound == entry.Round ? Math.Clamp(1 - now.GetRoundRemainTime() / Math.Max(1, RoundSeconds(now)), 0, 1) : 1;
        foreach (var golfer in World.HouseGolfers.Group(draw, GroupSize - 1))
        {
            // At skill 60, 30 of 100 holes are birdies; of the rest, 70 percent are pars and the
            // others bogeys. All holes are drawn before the list is cut, so a hole once shown
            // keeps its score as time goes on.
            List<int> scores = [.. Enumerable.Range(0, HolesPerRound).Select(_ => draw.Next(100) < golfer.Skill / 2 ? -1 : draw.Next(100) < 70 ? 0 : 1)];
            // At part 0 this gives no holes and at part 1 all three; in between, the draw lets
            // some golfers be ahead of others.
            var played = (int)(part * HolesPerRound + draw.NextDouble() * 0.9);
            scores = scores[..Math.Min(HolesPerRound, played)];
            group.aChampScoreDic[(int)golfer.Gsn] = new()
            {
                aGsn = (int)golfer.Gsn, aIsBot = true, aNickname = golfer.Name, aProfileImgUrl = golfer.Picture, aClanName = "", aPlayed = scores.Count, aScores = Json.Text(new List<object?> { scores }),
                aRound = entry.Round, aSession = entry.Session, aTotalScore = scores.Sum(),
            };
        }
        return group;
    }

    static int RoundSeconds(GMEventChampionShip now) => now.aRound switch { Qualifying => now.aQualifyingTime, Opening => now.aOpeningTime, _ => now.aFinalTime };
}
