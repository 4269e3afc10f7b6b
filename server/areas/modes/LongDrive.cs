namespace TeeSurge.Server;

/// <summary>A player's drives of one season.</summary>
public sealed class DriveSeason
{
    [Key("season")] public int Season { get; set; }
    [Key("best")] public int Best { get; set; }
    [Key("games")] public int Games { get; set; }
    /// <summary>Which distances have given their bag, in the order of the event's row.</summary>
    [Key("won")] public List<int> Won { get; set; } = [0, 0, 0, 0, 0];
    /// <summary>The bag of the place, and what was in it; none before the result was told for the first time.</summary>
    [Key("bag", Need.Quiet)] public int Bag { get; set; }
    [Key("rewards", Need.Quiet)] public GolfRewardList? Rewards { get; set; }
    /// <summary>The season in which the result was told last.</summary>
    [Key("told", Need.Quiet)] public int Told { get; set; }
}

/// <summary>The week's long drive: everybody's best drive counts in a group that house golfers fill up.</summary>
public sealed class LongDrive : Area
{
    const int GroupSize = 50, FreeADay = 3, Buys = 2, RewardedRanks = 10, No = 1, Tallying = 1, BestWithEverything = 320_000;
    const int WeakestDrive = 210_000, DrivePerSkill = 1150, Luck = 20_000, Steps = 5;
    /// <summary>What house golfers have of their best drive when the season begins.</summary>
    const double FirstPart = 0.94;

    public override void Register()
    {
        On<HttpPacketLDEnter>((me, packet) =>
        {
            Season(me);
            (packet.vRankers, packet.vLDUser, packet.vLDMaxRankerCount) = (Rankers(me), me.LongDrive, GroupSize);
        });
        On<HttpPacketLDEnterShot>(Enter);
        On<HttpPacketLDUserShot>(Shot);
        On<HttpPacketLDInfo>((me, packet) =>
        {
            Season(me);
            (packet.vSeason, packet.vNo, packet.vRankers, packet.vLDUser, packet.vQuestDaily, packet.vLDMaxRankerCount) = (me.Drives.Season, No, Rankers(me), me.LongDrive, me.QuestDay, GroupSize);
        });
        On<HttpPacketLDBuyCashShot>((me, packet) =>
        {
            Season(me);
            Buy(me, packet.vPurchase, Deal.Game.LongDrive, packet.vInAppMetaId, packet.vShotType);
            (packet.vLDUser, packet.vLDMaxRankerCount) = (me.LongDrive, GroupSize);
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        Season(me);
        // Once a start: the lobby asks more often than it shows a result.
        if (World.Settings.Everything) me.LastDrives ??= new() { Season = me.Drives.Season, Best = BestWithEverything, Games = 1 };
        (to.vSeason, to.vNo, to.vRankers, to.vLDUser, to.vLDMaxRankerCount) = (me.Drives.Season, No, Rankers(me), me.LongDrive, GroupSize);
        if (me.LongDriveKey != 0) to.aLongDriverRecover = new() { aSeason = me.Drives.Season, aNo = No, aPublicKey = ParseUtil.Text(me.LongDriveKey) };
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        Season(me);
        (to.vSeason, to.vNo, to.vRankers, to.vLDUser, to.vLDMaxRankerCount) = (me.Drives.Season, No, Rankers(me), me.LongDrive, GroupSize);
        if (me.LastDrives is { Told: not 0 and var told } && to.vShownDrives == told) me.LastDrives = null;
        // The short reply has no place for a result.
        if (to.vWantLobbyLogin == 1 && me.LastDrives is { } last) TellResult(me, last, to);
    }

    /// <summary>
    /// The last season's table and the bag of its place. The bag is opened once, but told until the player has seen it:
    /// not every answer is shown.
    /// </summary>
    void TellResult(Player me, DriveSeason last, HttpPacketLobbyInfo to)
    {
        (to.vNo, to.vTallying, to.vRankers) = (0, Tallying, Rankers(me, last, 1));
        last.Told = me.Drives.Season;
        if (last.Rewards == null)
        {
            var rank = RankOf(me, to.vRankers);
            if (rank > RewardedRanks || Asset() is not { } asset || LongDriverRewardRankSpecTable.get.GetSpec(asset.aRewardRank, me.HighestTour) is not { } reward) return;
            last.Bag = reward.aItemBox[rank - 1];
            last.Rewards = Grants.Give(me, [.. GolfBoxSpec.aWinterItems.Select(item => new RewardData(item.aType, item.aCode, item.aCount)), new(REWARD_TYPE.GOLFBOX, last.Bag, 1)]).Rewards;
        }
        (to.vRewadBoxId, to.vRewardList, to.vFinalAfterReward) = (last.Bag, last.Rewards, new(me.Choice?.aBagId == last.Bag ? last.Bag : 0));
        Grants.Tell(me, last.Rewards.aRewardList, to.vFinalAfterReward);
    }

    /// <summary>A set of attempts or a single one.</summary>
    internal void Buy(Player me, PurchaseResultInfo receipt, Deal.Game game, int row, int type)
    {
        var deal = Deal.Of(DealKind.Attempts, Deal.AttemptsId(game, row, type == Buys)) ?? throw new GameError(ERRCODE.INVALID_SLOT);
        World.Receipts.Deliver(me, receipt, deal.Product);
    }

    /// <summary>Attempts of all games that sell some.</summary>
    public override bool Deliver(Player me, string product, string payload, Grants.Given given)
    {
        if (Deal.OfProduct(product) is not { Kind: DealKind.Attempts, Attempts: var (game, count) }) return false;
        if (game == Deal.Game.LongDrive) me.LongDrive.aPayShot += count;
        else if (game == Deal.Game.Putt) me.PuttShots.aPayShot += count;
        else me.SpecialShot.aPayShot += count;
        return true;
    }

    internal static bool Pay(EventUser user, bool paid)
    {
        if (paid ? user.aPayShot <= 0 : user.aFreeShot <= 0) return false;
        if (paid) user.aPayShot--;
        else user.aFreeShot--;
        return true;
    }

    /// <summary>The first contact of a day brings new free attempts; those of the day before are lost.</summary>
    /// <returns>The present day.</returns>
    internal int Renew(EventUser user, int lastDay)
    {
        var today = World.Tables.Calendar.Cycle(1, Now);
        // Nor do they come again when the clock is set back over midnight.
        if (lastDay == today + 1) return lastDay;
        if (today != lastDay) user.aFreeShot = FreeADay;
        return today;
    }

    static LongDriverAssetSpec? Asset() => EventSpecTable.get.GetActiveEvent(GMEVENT.LONGDRIVER) is GMEventLongDriver season ? LongDriverAssetSpecTable.get.GetSpec(season.aID) : null;

    /// <summary>The running season. With a new one everybody begins anew; an attempt that was left open comes back if it was bought, while free ones go with their day.</summary>
    GMEventLongDriver? Season(Player me)
    {
        me.LongDriveToday = Renew(me.LongDrive, me.LongDriveToday);
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.LONGDRIVER) is not GMEventLongDriver season) return null;
        if (me.Drives.Season == season.aEventUid) return season;
        if (me.Drives.Games > 0) me.LastDrives = me.Drives;
        if (me.LongDriveKey != 0 && me.LongDriveBought) me.LongDrive.aPayShot++;
        (me.Drives, me.LongDriveKey) = (new() { Season = season.aEventUid }, 0);
        return season;
    }

    /// <summary>One attempt at a time: who comes again goes on with it.</summary>
    void Enter(Player me, HttpPacketLDEnterShot packet)
    {
        var season = Season(me);
        var promotions = World.Area<Promotions>();
        if (me.LongDriveKey == 0)
        {
            if (season is null || !season.IsAvailable()) throw new GameError(ERRCODE.LONGDRIVE_SEASON_OVER);
            if (packet.vIsUserEventShot) promotions.Use(me, promotions.Find(me, eUSER_GAME_EVENT_TYPE.LONG_DRIVE) ?? throw new GameError(ERRCODE.LONGDRIVE_REFUSED));
            else if (!Pay(me.LongDrive, packet.vIsPayShot)) throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
            (me.LongDriveKey, me.LongDriveBegun, me.LongDriveBought) = (Random.Shared.Next(1, int.MaxValue), Now, packet is { vIsPayShot: true, vIsUserEventShot: false });
        }
        (packet.vPublicKey, packet.vUserGameEventList) = (me.LongDriveKey, promotions.List(me));
        (packet.vLDUser, packet.vSeason, packet.vNo, packet.vLDMaxRankerCount, packet.vRankers) = (me.LongDrive, me.Drives.Season, No, GroupSize, Rankers(me));
    }

    void Shot(Player me, HttpPacketLDUserShot packet)
    {
        // What was in the air when the season closed still counts.
        if (Season(me) is not { } season || packet.vShotSeason != season.aEventUid) throw new GameError(ERRCODE.LONGDRIVE_SEASON_OVER);
        if (me.LongDriveKey == 0 || packet.vEventLog is not { } log || packet.vEncrypt != AttemptValue.Get(me.LongDriveKey, packet.vShotSeason, packet.vShotScore, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli))
            throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
        if (packet.vShotScore < 0 || packet.vShotScore > log.aYardMilli || packet.vShotScore > 0 && !IsPossible(me, log))
        {
            // The error takes back what this request changes, so the key ends with an action of its own.
            World.Post(() => World.Players.Get(packet.vGSN)!.LongDriveKey = 0);
            throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
        }
        me.LongDriveKey = 0;
        var mine = me.Drives;
        mine.Games++;
        packet.vNewScore = packet.vShotScore > mine.Best;
        mine.Best = Math.Max(mine.Best, packet.vShotScore);
        GiveBag(me, packet);
        var rankers = Rankers(me);
        packet.vRanking = RankOf(me, rankers);
        packet.vRewardRanking = packet.vRanking <= RewardedRanks ? packet.vRanking : 0;
        (packet.vSeason, packet.vScore, packet.vLDUser, packet.vLDMaxRankerCount, packet.vRankers, packet.vQuestDaily) = (season.aEventUid, packet.vShotScore, me.LongDrive, GroupSize, rankers, me.QuestDay);
    }

    bool IsPossible(Player me, PlayEventShot.PlayEventLog log) => Asset() is { } asset && !EventStroke.IsTooQuick(me.LongDriveBegun, Now, EventStroke.DriveTime)
        && EventStroke.FromTee(World, GolfMapSpec.GetKey(asset.aCourse, asset.aHole), GolfClubSpecTable.cEventDriver).IsPossible(log, true);

    /// <summary>The farthest distance reached whose bag wasn't won yet.</summary>
    void GiveBag(Player me, HttpPacketLDUserShot packet)
    {
        if (Asset() is not { } asset || LongDriverRewardSpecTable.get.GetSpec(asset.aReward, me.HighestTour) is not { } reward) return;
        var won = me.Drives.Won;
        var reached = Enumerable.Range(0, won.Count).Where(i => won[i] == 0 && packet.vShotScore >= asset.aDistance[i]).OrderByDescending(i => asset.aDistance[i]).FirstOrDefault(-1);
        if (reached < 0) return;
        won[reached] = 1;
        var given = Grants.Open(me, packet.vRewadBoxId = reward.aItemBox[reached]);
        (packet.vRewardList, packet.vFinalAfterReward, packet.vSurgePassAchieve) = (given.Rewards, given.Final, given.Pass.aSurgePassAchieve);
        (packet.vAddTierPoint, packet.vAddBonusPoint, packet.vAddEventPoint, packet.vAddHiddenPoint) = (given.Pass.aAddTierPoint, given.Pass.aAddBonusPoint, given.Pass.aAddEventPoint, given.Pass.aAddHiddenPoint);
    }

    static int RankOf(Player me, List<LDRankerProfile> rankers) => rankers.Find(ranker => ranker.aGSN == me.Gsn)!.aRank;

    List<LDRankerProfile> Rankers(Player me)
    {
        var season = EventSpecTable.get.GetActiveEvent(GMEVENT.LONGDRIVER);
        return Rankers(me, me.Drives, season == null ? 1 : (Now - season.aStartDate) / (season.aEndDate - season.aStartDate));
    }

    /// <param name="part">Of the season, of which house golfers need all for their best.</param>
    List<LDRankerProfile> Rankers(Player me, DriveSeason mine, double part)
    {
        Random draw = new(unchecked(mine.Season * 7919 + (int)me.Gsn));
        List<LDRankerProfile> group = [new()
        {
            aGSN = me.Gsn, aNickname = me.Info.aNickname, aProfileImageUrl = me.Photo, aClanId = me.Info.aClanId, aClanName = me.Info.aClanName ?? "", aClanEmblem = [.. me.Info.aClanEmblemList.Concat(new int[4]).Take(4)], aScore = mine.Best, aGames = mine.Games,
            aDistanceReward1 = mine.Won[0], aDistanceReward2 = mine.Won[1], aDistanceReward3 = mine.Won[2], aDistanceReward4 = mine.Won[3], aDistanceReward5 = mine.Won[4],
        }];
        var clans = World.Area<Clans>();
        foreach (var golfer in World.HouseGolfers.Group(draw, GroupSize - 1))
        {
            var badge = clans.BadgeOf(golfer.Gsn);
            var best = WeakestDrive + golfer.Skill * DrivePerSkill + draw.Next(Luck);
            var steps = 0;
            for (var i = 0; i < Steps; i++)
                if (draw.NextDouble() <= part) steps++;
            group.Add(new()
            {
                aGSN = golfer.Gsn, aNickname = golfer.Name, aProfileImageUrl = golfer.Picture, aClanId = badge.Id, aClanName = badge.Name, aClanEmblem = [.. badge.Emblem.Concat(new int[4]).Take(4)],
                aScore = (int)(best * (FirstPart + (1 - FirstPart) * steps / Steps)), aGames = 1 + steps,
            });
        }
        group = [.. group.OrderByDescending(ranker => ranker.aScore)];
        for (var i = 0; i < group.Count; i++) group[i].SetRank(i + 1);
        return group;
    }
}
