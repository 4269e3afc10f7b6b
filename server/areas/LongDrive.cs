/*
 * Runs the long drive event, from paying for a shot to rewarding its distance. Entering a shot
 * takes one from the player's stock and hands out a key; Shot accepts a result that matches this
 * key, clears it, updates the best drive and opens a box. Season finds the running event and
 * resets the player's day when a new one has begun, so it comes before the stock or the key is
 * used. Rankers rebuilds the group on demand from the day and the player's best.
 */
namespace TeeSurge.Server;

/// <summary>The day's long drive: everybody's best drive counts in a group that house golfers fill up.</summary>
public sealed class LongDrive : Area
{
    const int GroupSize = 20, FreeADay = 1, Buys = 2, PossibleRanks = 10;

    public override void Register()
    {
        On<HttpPacketLDEnter>((me, packet) => (packet.vRankers, packet.vLDMaxRankerCount) = (Rankers(me), GroupSize));
        On<HttpPacketLDEnterShot>((me, packet) =>
        {
            var season = Season(me) ?? throw new GameError(ERRCODE.LONGDRIVE_SEASON_OVER);
            // Season has run by now, so a new day's free shot is already there to be spent.
            if (!Pay(me.LongDrive, packet.vIsPayShot)) throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
            // Starts at 1 because 0 means that no shot is open. Entering again replaces a key that
            // wasn't played.
            me.LongDriveKey = packet.vPublicKey = Random.Shared.Next(1, int.MaxValue);
            (packet.vLDUser, packet.vSeason, packet.vNo, packet.vLDMaxRankerCount, packet.vRankers) = (me.LongDrive, season.aEventUid, 1, GroupSize, Rankers(me));
        });
        On<HttpPacketLDUserShot>(Shot);
        On<HttpPacketLDInfo>((me, packet) =>
        {
            // Called for the reset alone; with no event running the values of the last season are
            // shown.
            Season(me);
            (packet.vSeason, packet.vNo, packet.vRankers, packet.vLDUser, packet.vQuestDaily, packet.vLDMaxRankerCount) = (me.LongDriveSeason, 1, Rankers(me), me.LongDrive, me.QuestDay, GroupSize);
        });
        On<HttpPacketLDBuyCashShot>((me, packet) =>
        {
            var row = LongDriverInAppMetaTable.get.GetSpec(packet.vInAppMetaId) ?? throw new GameError(ERRCODE.INVALID_SLOT);
            me.LongDrive.aPayShot += Buy(me, packet.vPurchase, row, packet.vShotType);
            (packet.vLDUser, packet.vLDMaxRankerCount) = (me.LongDrive, GroupSize);
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        if (Season(me) == null) return;
        (to.vSeason, to.vNo, to.vRankers, to.vLDUser, to.vLDMaxRankerCount) = (me.LongDriveSeason, 1, Rankers(me), me.LongDrive, GroupSize);
        // A key still set is a shot that was paid for but has no result yet, so the client gets it
        // back to finish.
        if (me.LongDriveKey != 0) to.aLongDriverRecover = new() { aSeason = me.LongDriveSeason, aNo = 1, aPublicKey = ParseUtil.Text(me.LongDriveKey) };
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        Season(me);
        (to.vSeason, to.vNo, to.vRankers, to.vLDUser, to.vLDMaxRankerCount) = (me.LongDriveSeason, 1, Rankers(me), me.LongDrive, GroupSize);
    }

    /// <summary>A set of shots or a single one, by the store's product.</summary>
    internal int Buy(Player me, PurchaseManager.PurchaseResultInfo receipt, ShotPackSpec row, int type)
    {
        // Any type but Buys counts as a single shot, and the receipt is checked against the
        // matching product id.
        var set = type == Buys;
        World.Receipts.Take(me, receipt, set ? row.GetSetStoreID() : row.GetSingleStoreID());
        return set ? row.aSetShotAmount : row.aSingleShotAmount;
    }

    /// <summary>
    /// Takes one shot from the chosen stock, or changes nothing and says false when it is empty.
    /// PuttChallenge pays with it as well.
    /// </summary>
    internal static bool Pay(EventUser user, bool paid)
    {
        if (paid ? user.aPayShot <= 0 : user.aFreeShot <= 0) return false;
        if (paid) user.aPayShot--;
        else user.aFreeShot--;
        return true;
    }

    GMEventLongDriver? Season(Player me)
    {
        if (EventSpecTable.get.GetAvailableEvent(GMEVENT.LONGDRIVER) is not GMEventLongDriver season) return null;
        // The event's start date marks the day. A new one clears best, games and key, so a shot
        // left open the day before can't be reported any more.
        if (me.LongDriveDay == season.aStartDate) return season;
        (me.LongDriveDay, me.LongDriveSeason, me.LongDriveBest, me.LongDriveGames, me.LongDriveKey) = (season.aStartDate, season.aEventUid, 0, 0, 0);
        // Set, not added: unused free shots don't pile up, while bought ones stay.
        me.LongDrive.aFreeShot = FreeADay;
        return season;
    }

    void Shot(Player me, HttpPacketLDUserShot packet)
    {
        var season = Season(me) ?? throw new GameError(ERRCODE.LONGDRIVE_SEASON_OVER);
        if (packet.vShotSeason != season.aEventUid) throw new GameError(ERRCODE.LONGDRIVE_SEASON_OVER);
        // The client has to send the same value that AttemptValue makes from the key, season,
        // score, club, yards and time.
        if (me.LongDriveKey == 0 || packet.vEventLog is not { } log || packet.vEncrypt != AttemptValue.Get(me.LongDriveKey, packet.vShotSeason, packet.vShotScore, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli))
            throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
        // Clearing the key lets a shot count once.
        me.LongDriveKey = 0;
        me.LongDriveGames++;
        // Compared before the best is raised; an equal drive is no new score.
        packet.vNewScore = packet.vShotScore > me.LongDriveBest;
        me.LongDriveBest = Math.Max(me.LongDriveBest, packet.vShotScore);
        var rankers = Rankers(me);
        var asset = LongDriverAssetSpecTable.get.GetSpec(season.aID);
        // The distances fall; the first one reached names the reward.
        var reached = asset?.aDistance.FindIndex(distance => packet.vShotScore >= distance) ?? -1;
        // With distances of 300, 250 and 200, a score of 260 gives index 1, and the same index
        // picks the box, so aItemBox needs as many entries as aDistance. This shot's score
        // decides, even when it is no new best.
        if (asset != null && reached >= 0 && LongDriverRewardSpecTable.get.GetSpec(asset.aReward, me.HighestTour) is { } reward)
        {
            packet.vRewadBoxId = reward.aItemBox[reached];
            var given = Grants.Open(me, packet.vRewadBoxId);
            (packet.vRewardList, packet.vFinalAfterReward, packet.vSurgePassAchieve, packet.vAddTierPoint) = (given.Rewards, given.Final, given.Pass.aSurgePassAchieve, given.Pass.aAddTierPoint);
        }
        // The rank follows the best drive of the day, not this shot; beyond rank 10 the reward
        // rank is 0.
        packet.vRanking = rankers.FindIndex(ranker => ranker.aGSN == me.Gsn) + 1;
        packet.vRewardRanking = packet.vRanking <= PossibleRanks ? packet.vRanking : 0;
        (packet.vSeason, packet.vScore, packet.vLDUser, packet.vLDMaxRankerCount, packet.vRankers, packet.vQuestDaily) = (season.aEventUid, packet.vShotScore, me.LongDrive, GroupSize, rankers, me.QuestDay);
    }

    List<LDRankerProfile> Rankers(Player me)
    {
        // Day and season alone make the seed, so players of the same day meet the same house
        // golfers with the same scores.
        Random draw = new((int)(me.LongDriveDay.Ticks / TimeSpan.TicksPerDay) * 7 + me.LongDriveSeason);
        // A golfer with Skill 50 drives from 235,000 to 264,999. The spread runs all draws at
        // once, before the player is added.
        List<LDRankerProfile> group = [.. World.HouseGolfers.Group(draw, GroupSize - 1).Select(golfer => new LDRankerProfile
        {
            aGSN = golfer.Gsn, aNickname = golfer.Name, aProfileImageUrl = golfer.Picture, aScore = 190_000 + golfer.Skill * 900 + draw.Next(30_000), aGames = 1 + draw.Next(4),
        })];
        group.Add(new() { aGSN = me.Gsn, aNickname = me.Info.aNickname, aProfileImageUrl = me.Info.aProfileImageUrl, aScore = me.LongDriveBest, aGames = me.LongDriveGames });
        group.Sort((a, b) => b.aScore.CompareTo(a.aScore));
        // Ranks are given after sorting, from 1, and equal scores still get different ranks.
        for (var i = 0; i < group.Count; i++) group[i].SetRank(i + 1);
        return group;
    }
}
