using System.Globalization;

namespace TeeSurge.Server;

/// <summary>Championships: qualifying sessions, an opening round and a final, each in groups that house golfers fill up.</summary>
public sealed class Championship : Area
{
    const int ChannelPerEvent = 10_000, ChannelPerDivision = 1000, Unplayed = 2, HelplessScore = 3, KeptHistory = 5, OpenTours = 3, NoSlot = -1;

    /// <summary>Skills of the house golfers in each division.</summary>
    static readonly (int Lowest, int Highest)[] skills = [(1, 40), (25, 60), (45, 80), (65, 100)];

    /// <summary>The highest in which a house golfer plays.</summary>
    internal static int DivisionOf(int skill) => Math.Max(1, Array.FindLastIndex(skills, range => range.Lowest <= skill) + 1);

    public override void Register()
    {
        On<HttpPacketChampionShipEnter>(Enter);
        On<HttpPacketGetMyChampsInfo>((me, packet) =>
        {
            MoveOn(me);
            (packet.aCurrentChamps, packet.aOpen, packet.aStatistics) = (me.Info.aCurrentChamps, IsOpen(Event(me)), Statistics(me));
            if (Shown(me, packet.vPrev) is { } entry) (packet.aChampsScores, packet.vMyChamps) = (Group(me, entry), Standings(me, entry));
        });
        On<HttpPacketGetChampsReward>(Reward);
    }

    public override void Login(Player me, LoginServerData to)
    {
        // From the first number above the limit on, the league decides which championship is a player's.
        me.Info.aShard = UserInfo.cFixedShardLimit + 1;
        if (World.Settings.Everything) Open(me);
        MoveOn(me);
        if (World.Settings.Everything && me is { Champs: null, ChampsRewards.Count: 0 } && Event(me) is { } now) Win(me, now);
        to.aChampsHistory = me.ChampsHistory;
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        MoveOn(me);
        (to.aCurrentChamps, to.aOpen, to.aStatistics) = (me.Info.aCurrentChamps, IsOpen(Event(me)), Statistics(me));
        if (Shown(me, to.vPrevChamps == 1) is { } entry) (to.aChampsScores, to.vMyChamps) = (Group(me, entry), Standings(me, entry));
    }

    /// <summary>Lets a developer enter at once.</summary>
    static void Open(Player me)
    {
        for (var tour = 1; tour <= OpenTours; tour++) me.Tours.aUserTourDic.TryAdd(tour, 0);
        LeagueId league = new(me.Info.aCurrentLeague);
        if (league.aDivision < ChampsClock.cFirstDivision) me.Info.aCurrentLeague = string.Create(CultureInfo.InvariantCulture, $"{league.aSeason},{ChampsClock.cFirstDivision},{league.aNo}");
    }

    /// <summary>A final that has just ended, another one at each start.</summary>
    void Win(Player me, GMEventChampionShip now)
    {
        ChampsEntry entry = new()
        {
            Uid = now.aEventUid - Random.Shared.Next(1, 1000), Id = now.aId, Division = 1,
            Stages = [new() { Round = ChampsClock.cFinal, Session = 1, Start = Now.AddSeconds(-now.aFinalTime), End = Now, Holes = now.aFinalHole, Group = now.aFinalUser, Through = now.aFinalUser }],
        };
        entry.Begin();
        entry.Scores.Add(0);
        Count(me, entry);
    }

    /// <summary>The championship that the player is in, else that of his league: who rises meanwhile stays in his own.</summary>
    internal static GMEventChampionShip? Event(Player me)
    {
        var running = EventSpecTable.get.GetEventList(GMEVENT.CHAMSSINGLE).OfType<GMEventChampionShip>().Where(e => e.IsActive()).ToList();
        return running.Find(e => e.aEventUid == me.Champs?.Uid) ?? running.Find(e => e.aShard == me.Info.GetShard());
    }

    bool IsOpen(GMEventChampionShip? now) => now != null && ChampsClock.Get(now, null, true, Now).aRound != 0 && !ChampsClock.IsCounting(now, Now);

    /// <summary>When the session ends that a player may play in now.</summary>
    public DateTime? SessionEnd(Player me) => me.Info.aMaxDivisionForChamps >= ChampsClock.cFirstDivision && Event(me) is { } now && IsOpen(now) ? ChampsClock.Get(now, null, true, Now).aEnd : null;

    static int GroupNumber(Player me) => (int)(me.Gsn % 1000) + 1;

    /// <summary>The stage that ended last, or the present one.</summary>
    static ChampsEntry? Shown(Player me, bool last) => last ? me.LastChamps ?? me.Champs : me.Champs;

    void Enter(Player me, HttpPacketChampionShipEnter packet)
    {
        MoveOn(me);
        var now = Event(me);
        var clock = ChampsClock.Get(now, null, true, Now);
        // Who failed a session may pay for the next one.
        if (now == null || clock.aRound != ChampsClock.cQualifying || !IsOpen(now) || me.Champs is { Result: not CHAMPS_RESULT.FAIL }) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        if (packet.vDivision < 1 || packet.vDivision > Math.Min(me.Info.aDivisionForChamps, now.aAdmissions.Count)) throw new GameError(ERRCODE.INVALID_CHAMPIONSHIP_DIVISION);
        var fee = Fee(me, now.aAdmissions[packet.vDivision - 1]);
        me.PayCoins(fee);
        ChampsEntry entry = new() { Fee = fee, Uid = now.aEventUid, Id = now.aId, Division = packet.vDivision, Stages = Stages(now, clock), Past = me.Champs?.Past ?? [] };
        entry.Begin();
        me.Champs = entry;
        me.Info.aCurrentChamps = entry.Text(GroupNumber(me));
        packet.aStatistics = Statistics(me);
        PrepareNext(entry);
        World.Tell(me.Gsn, new SocketResponseQualifyGroup { aChampsScores = Group(me, entry), aChampsId = me.Info.aCurrentChamps, vMyChamps = Standings(me, entry), aCoins = me.Info.aCoins! });
    }

    int Fee(Player me, int fee)
    {
        var promotions = World.Area<Promotions>();
        if (promotions.Find(me, eUSER_GAME_EVENT_TYPE.CHAMS_FEE) is not { } promotion) return fee;
        promotions.Use(me, promotion);
        return Costs.Less(fee, promotion.value);
    }

    /// <summary>From the present session to the final.</summary>
    static List<ChampsStage> Stages(GMEventChampionShip now, ChampsClock clock)
    {
        var start = clock.aEnd.AddSeconds(-now.aQualifyingTime);
        List<ChampsStage> stages = [];
        var goOn = now.aOpeningActivate ? now.aOpeningUser : now.aFinalUser;
        Add(ChampsClock.cQualifying, clock.aSession, now.aQualifyingTime, now.aQualifyingHole, goOn * 2, goOn);
        start = now.aStartDate.AddSeconds((double)now.aQualifyingTime * now.aQualifyingCount);
        if (now.aOpeningActivate) Add(ChampsClock.cOpening, 1, now.aOpeningTime, now.aOpeningHole, now.aOpeningUser, now.aFinalUser);
        Add(ChampsClock.cFinal, 1, now.aFinalTime, now.aFinalHole, now.aFinalUser, now.aFinalUser);
        return stages;

        void Add(int round, int session, int seconds, int holes, int group, int through)
        {
            stages.Add(new() { Round = round, Session = session, Start = start, End = start.AddSeconds(seconds), Holes = holes, Group = group, Through = through });
            start = stages[^1].End;
        }
    }

    /// <summary>The next hole of the player's round, or an error when there is none to play.</summary>
    public MatchInfo NextHole(Player me)
    {
        MoveOn(me);
        if (me.Champs is not { Result: CHAMPS_RESULT.NOT_COMPLETE } entry || !IsOpen(Event(me))
            || entry.Scores.Count >= entry.Stage.Holes || StageOf(entry) is not { } stage) throw new GameError(ERRCODE.CANNOT_ENTER_CHANNEL);
        entry.Playing = entry.Number;
        return new()
        {
            aChannel = Channel(entry.Id, entry.Division), aCourse = stage.aCourses, aHole = stage.aHole, aWeatherType = stage.aWeather,
            aChampID = entry.Id, aChampStageID = stage.aStageID,
        };
    }

    internal static int Channel(int id, int division) => id * ChannelPerEvent + division * ChannelPerDivision;

    /// <summary>Before a hole the player can watch how others have played it.</summary>
    void PrepareNext(ChampsEntry entry)
    {
        if (StageOf(entry) is { } next) World.Area<Community>().Prepare(next.aStageID);
    }

    /// <summary>Each round begins with the first hole of the division's list.</summary>
    static StageSpec? StageOf(ChampsEntry entry) =>
        ChampionShipAssetSpecTable.get.GetSpec(entry.Id)?.aStages.GetValueOrDefault((ChampionShipAssetSpecTable.EDivision)entry.Division) is { Count: > 0 } stages
            ? ChampionShipStageSpecTable.get.GetSpec(stages[entry.Scores.Count % stages.Count]) : null;

    public override void MatchEnded(Player me, MatchReport report)
    {
        if (!report.IsChampionship) return;
        MoveOn(me);
        // A hole that ends after its stage no longer counts.
        if (me.Champs is not { Result: CHAMPS_RESULT.NOT_COMPLETE } entry || entry.Playing != entry.Number || entry.Scores.Count >= entry.Stage.Holes || StageOf(entry) is not { } stage) return;
        entry.Playing = 0;
        entry.Scores.Add(report.Score);
        report.ChampsTotal = entry.Scores.Sum();
        if (entry.Scores.Count < entry.Stage.Holes) PrepareNext(entry);
        var par = GolfMapSpecTable.get.GetSpec(stage.GetMapNo)?.aPar ?? 3;
        var score = ChampsTargets.GetScore(par + report.Score, par);
        entry.Results[score % entry.Results.Count]++;
        if (ChampsTargets.GetBag(stage.aStageID, entry.Stage.Round, me.Accum.aTotalTrophies, me.HighestTour, score) is { } bag) report.Box = Boxes.Put(me, bag) < 0 ? NoSlot : bag;
    }

    /// <summary>Counts stages that are over and begins those that the player has reached.</summary>
    void MoveOn(Player me)
    {
        // Entered by a clock that ran ahead, it would begin again when its day comes.
        if (me.Champs is { } ahead && IsAhead(ahead.Stage.Start))
        {
            me.Info.aCoins!.aCoins += ahead.Fee;
            me.Champs = null;
        }
        while (me.Champs is { } entry)
        {
            if (entry.Result == CHAMPS_RESULT.NOT_COMPLETE)
            {
                if (Now < entry.Stage.End) break;
                Count(me, entry);
            }
            else if (entry.Result == CHAMPS_RESULT.PASS && entry.Stages.Count > 1)
            {
                if (Now < entry.Stages[1].Start) break;
                entry.GoOn();
            }
            else if (Now >= entry.Stages[^1].End) me.Champs = null;
            else break;
        }
        me.Info.aCurrentChamps = me.Champs?.Text(GroupNumber(me)) ?? "";
    }

    void Count(Player me, ChampsEntry entry)
    {
        var stage = entry.Stage;
        var played = entry.Scores.Count > 0;
        while (entry.Scores.Count < stage.Holes) entry.Scores.Add(Unplayed);
        var rank = RankOf(me, Group(me, entry), stage.Round);
        entry.Result = played && rank <= stage.Through ? CHAMPS_RESULT.PASS : CHAMPS_RESULT.FAIL;
        entry.Past.Add(Mine(me, entry));
        if (entry.IsOver)
        {
            // Only who misses the final without a stroke can stand in front of those who go on.
            if (stage.Round != ChampsClock.cFinal) rank = Math.Max(rank, stage.Through + 1);
            ChampsHistory end = new(entry.Uid, entry.Id, entry.Division, rank, stage.Round);
            me.ChampsRewards.Add(end);
            me.ChampsHistory = [.. me.ChampsHistory.Append(end).TakeLast(KeptHistory)];
            me.ChampsResults = [.. me.ChampsResults.Append(entry.Results).TakeLast(KeptHistory)];
        }
        me.LastChamps = entry.Copy();
        me.Info.aLastChamps = entry.Text(GroupNumber(me));
    }

    /// <summary>As the game's own table sorts them. Equal scores share a place.</summary>
    static int RankOf(Player me, ChampsScoreDic group, int round)
    {
        CustomChampsData Data(ChampsScore score) => new(score, round);
        var mine = Data(group.aChampScoreDic[(int)me.Gsn]);
        return 1 + group.aChampScoreDic.Values.Count(score => Data(score).CompareTo(mine) < 0);
    }

    void Reward(Player me, HttpPacketGetChampsReward packet)
    {
        MoveOn(me);
        if (me.ChampsRewards.Count == 0) throw new GameError(ERRCODE.INVALID_SLOT);
        packet.vHistory = me.ChampsRewards[^1];
        // Who comes late gets all that has waited, under the newest trophy.
        int[] boxes = [.. me.ChampsRewards.Select(BoxOf).Where(box => box > 0)];
        packet.vRating = GolfBoxSpecTable.get.GetSpec(boxes.LastOrDefault())?.aBoxRating ?? 0;
        me.ChampsRewards.Clear();
        Fill(packet, me, Grants.Give(me, boxes.Select(box => new RewardData(REWARD_TYPE.GOLFBOX, box, 1))));
    }

    static int BoxOf(ChampsHistory end) => ChampionShipAssetSpecTable.get.GetSpec(end.aId) is not { } asset ? 0
        : ChampionShipRewardSpecTable.get.GetSpecList(asset.aRewardType, end.aDivision)?.Find(reward => reward.aRanking == end.aRank)?.aItemBoxID ?? 0;

    /// <summary>How often in a hundred holes the player makes each result, over the last championships.</summary>
    static JsonObj Statistics(Player me)
    {
        List<List<int>> all = [.. me.ChampsResults];
        if (me.Champs is { IsOver: false } entry) all.Add(entry.Results);
        double holes = Math.Max(1, all.Sum(results => results.Sum()));
        return new(Enumerable.Range(0, 7).Select(i => KeyValuePair.Create($"score_{i}", (object?)Math.Round(100 * all.Sum(results => results[i]) / holes, 1))));
    }

    static List<ChampsScore> Standings(Player me, ChampsEntry entry) => entry.Result == CHAMPS_RESULT.NOT_COMPLETE ? [.. entry.Past, Mine(me, entry)] : entry.Past;

    static ChampsScore Mine(Player me, ChampsEntry entry) => Score(entry, entry.Rounds, new()
    {
        aGsn = (int)me.Gsn, aNickname = me.Info.aNickname, aProfileImgUrl = me.Photo, aClanId = (int)me.Info.aClanId, aClanName = me.Info.aClanName ?? "",
        aClanEmblemList = [.. me.Info.aClanEmblemList], aCalculateResult = (int)entry.Result,
    });

    static ChampsScore Score(ChampsEntry entry, List<List<int>> rounds, ChampsScore to)
    {
        (to.aRound, to.aSession, to.aPlayed, to.aTotalScore) = (entry.Stage.Round, entry.Stage.Session, rounds[^1].Count, rounds[^1].Sum());
        to.aScores = Json.Text(rounds.ConvertAll<object?>(scores => scores));
        ((IWireHook)to).AfterRead(true);
        return to;
    }

    /// <summary>The group as it stands now. House golfers play their holes one after the other, each at times of his own.</summary>
    ChampsScoreDic Group(Player me, ChampsEntry entry)
    {
        var stage = entry.Stage;
        var part = (Now - stage.Start) / (stage.End - stage.Start);
        // The player comes first, and so does he among equals.
        ChampsScoreDic group = new() { aChampScoreDic = { [(int)me.Gsn] = Mine(me, entry) } };
        Random draw = new(unchecked(entry.Uid * 7919 + GroupNumber(me) * 31 + entry.Number));
        var (lowest, highest) = skills[entry.Division - 1];
        var clans = World.Area<Clans>();
        foreach (var golfer in World.HouseGolfers.Group(draw, stage.Group - 1, lowest, highest))
        {
            List<List<int>> rounds = [.. entry.Rounds[..^1].Select(scores => scores.ConvertAll(_ => Result(golfer, draw)))];
            var times = Enumerable.Range(0, stage.Holes).Select(_ => draw.NextDouble()).ToArray();
            List<int> scores = [.. times.Select(_ => Result(golfer, draw))];
            rounds.Add(scores[..times.Count(time => time <= part)]);
            var badge = clans.BadgeOf(golfer.Gsn);
            group.aChampScoreDic[(int)golfer.Gsn] = Score(entry, rounds, new()
            {
                aGsn = (int)golfer.Gsn, aIsBot = true, aNickname = golfer.Name, aProfileImgUrl = golfer.Picture, aClanId = badge.Id, aClanName = badge.Name, aClanEmblemList = badge.Emblem,
            });
        }
        return group;
    }

    /// <summary>Whoever tries everything out wins with one hole.</summary>
    int Result(HouseGolferRow golfer, Random draw) => World.Settings.Everything ? HelplessScore : HouseGolfers.Result(golfer.Skill, draw);
}
