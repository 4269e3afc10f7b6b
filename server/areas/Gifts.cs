/*
 * Hands out rewards for videos, reviews, the tutorial and daily returns, either directly through
 * Grants.Give or as mail through me.Send. The limits are kept on the player as dates, counters and
 * flags, and are checked before anything is given. Day unlocks the next welcome and package gifts,
 * so Lobby, WelcomeReward and the daily reward handler call it before they read those states.
 * Video and Watch count videos separately and throw when one is not allowed.
 */
namespace TeeSurge.Server;

/// <summary>Rewards for videos, feeds, reviews and returning day by day.</summary>
public sealed class Gifts : Area
{
    const int Ready = 1, Taken = 2, PackageToday = 1, PackageReady = 2, PackageDone = 3, FreeFee = 200, FreeFeeBelow = 100, ReviewCoins = 500, TutorialGems = 50, PassPoints = 2, PassVideos = 3;
    const int TestCoins = 100_000, TestGems = 10_000, TestBall = 2004, TestClub = 1101, TestCount = 50;
    /// <summary>As a mail's title: the message is a text's key.</summary>
    const string TextKey = "KEY";
    /// <summary>
    /// These are ids in WelcomeRewardSpecTable; the entry at index 0 belongs to aReward1Status, and
    /// so on.
    /// </summary>
    static readonly int[] welcome = [1, 2, 3];

    public override void Register()
    {
        On<HttpPacketRewardedVideoFree>((me, packet) =>
        {
            // Throws when the video does not count, so the gems below are not given then.
            Video(me);
            var given = Grants.Give(me, new RewardData(REWARD_TYPE.GEM, 0, GameConfig.get.aFreeGemValue));
            (packet.vGems, packet.vAddGem, packet.vCoolTime, packet.vWatchCnt) = (me.Info.aGems, given.Rewards.aRewardList.Sum(reward => reward.aCount), me.Info.aRewardedVideoWatched, me.Info.aRewardedVideoCount);
        });
        On<HttpPacketRewardedVideoFreeInbox>((me, packet) =>
        {
            // Shares its counter with the direct video reward, so both together use up the same
            // daily number.
            Video(me);
            me.Send(new() { aTitle = TextKey, aMessage = "Inbox_Gift_Video", aRewardData = new(REWARD_TYPE.GEM, 0, GameConfig.get.aFreeGemValue) }, Now);
            (packet.vCoolTime, packet.vMailList, packet.vWatchCnt) = (me.Info.aRewardedVideoWatched, me.Mails, me.Info.aRewardedVideoCount);
        });
        On<HttpPacketAdPassPoint>((me, packet) =>
        {
            // Comes before AddPoints, because it throws once the videos of the day are used up.
            packet.vAdWatchData = Watch(me, AdWatchList.AD_TYPE.PASS_POINT, Now, PassVideos);
            PassGain gain = new();
            World.Area<Passes>().AddPoints(me, PassPoints, gain);
            (packet.vSurgePassAchieve, packet.vAddTierPoint, packet.vAddBonusPoint, packet.vAddHiddenPoint) = (gain.aSurgePassAchieve, gain.aAddTierPoint, gain.aAddBonusPoint, gain.aAddHiddenPoint);
        });
        On<HttpPacketFreeGameFee>((me, packet) =>
        {
            // Both conditions must hold: fewer than 100 coins and at least an hour since the last
            // fee. With 99 coins and 61 minutes gone the player gets 200.
            if (me.Info.aCoins!.aTotal >= FreeFeeBelow || me.FreeFee.AddHours(1) > Now) throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);
            me.FreeFee = Now;
            Grants.Give(me, new RewardData(REWARD_TYPE.COIN, 0, FreeFee));
            (packet.vCoins, packet.vAddCoin) = (me.Info.aCoins, FreeFee);
        });
        On<HttpPacketGetReviewGold>((me, packet) =>
        {
            // The coins are given just the first time. The reply below sets aReviewed to 1, so a
            // repeated request is answered without coins.
            if (me.Info.aReviewed == 0) Grants.Give(me, new RewardData(REWARD_TYPE.COIN, 0, packet.vAddCoins = ReviewCoins));
            (packet.vCoins, packet.vReviewed) = (me.Info.aCoins, me.Info.aReviewed = 1);
        });
        On<HttpPacketTutorialReward>((me, packet) =>
        {
            if (me.Info.aTutorialReward == 0) Grants.Give(me, new RewardData(REWARD_TYPE.GEM, 0, packet.vAddGem = TutorialGems));
            (me.Info.aTutorialReward, packet.vGems) = (1, me.Info.aGems);
        });
        On<HttpPacketFeedReward>((me, _) =>
        {
            // Calendar days count, not 24 hours: visits at 23:59 and 00:01 both bring a gift.
            if (me.FeedDay.Date == Now.Date) return;
            me.FeedDay = Now;
            me.Send(new() { aTitle = TextKey, aMessage = "Inbox_Gift_Feed", aRewardData = new(REWARD_TYPE.GEM, 0, GameConfig.get.aFreeGemValue) }, Now);
        });
        On<HttpPacketWelcomeReward>(WelcomeReward);
        On<HttpPacketDailyReward>((me, packet) =>
        {
            Day(me);
            var package = me.Packages.Find(p => p.aAssetId == packet.vAssetId);
            // Refuses a package that is unknown or not ready, and a day for which the table has no
            // gift. The status is changed afterwards according to whether the table has a
            // following day.
            if (package is not { aStatus: PackageReady } || DailyRewardSpecTable.get.GetSpec(package.aAssetId, package.aLoginDay) is not { } day) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN);
            package.aStatus = DailyRewardSpecTable.get.GetSpec(package.aAssetId, package.aLoginDay + 1) == null ? PackageDone : PackageToday;
            packet.vUserDailyReward = package;
            Fill(packet, me, Grants.Give(me, new RewardData((REWARD_TYPE)day.aRewardType, day.aRewardCode, day.aRewardCount)));
        });
        On<SocketRequestTesterReward>((me, message) =>
        {
            if (!World.Settings.Developer) return;
            // Coins and gems need no item code. Kinds not listed get code 0 and a count of 50.
            var (code, count) = message.vRewardType switch
            {
                REWARD_TYPE.COIN => (0, TestCoins), REWARD_TYPE.GEM => (0, TestGems), REWARD_TYPE.GOLFBALL => (TestBall, TestCount), REWARD_TYPE.GOLFCLUB => (TestClub, TestCount), _ => (0, TestCount),
            };
            World.Tell(me.Gsn, new SocketResponseTesterReward { vFinalAfterReward = Grants.Give(me, new RewardData(message.vRewardType, code, count)).Final });
        });
        On<HttpPacketAbuseReport>((me, packet) =>
        {
            // A record is noted once per player, while the reply is the same for a repeated
            // report.
            if (!me.AbuseReports.Contains(packet.vRecordId)) me.AbuseReports.Add(packet.vRecordId);
            packet.vMatchRecodeId = packet.vRecordId;
        });
    }

    public override void NewPlayer(Player me) => me.Welcome = new() { aAssetId = 1 };

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        Day(me);
        to.vLobbyInfo.aFeedInfo = new() { aRecvDate = me.FeedDay };
        (to.vTutorialRewardAmount, to.vUserWelcome, to.vUserDailyReward) = (TutorialGems, me.Welcome, me.Packages);
        to.vWelcomeAsset = new() { aId = 1, aReward1 = welcome[0], aReward2 = welcome[1], aReward3 = welcome[2] };
    }

    /// <summary>One more gift each day.</summary>
    void Day(Player me)
    {
        // The else chain unlocks one gift a day at most. It looks for the first untouched status,
        // so a gift that was not collected does not hold up the next, and several can be ready
        // together.
        if (me.WelcomeDay.Date != Now.Date)
        {
            me.WelcomeDay = Now.Date;
            if (me.Welcome.aReward1Status == 0) me.Welcome.aReward1Status = Ready;
            else if (me.Welcome.aReward2Status == 0) me.Welcome.aReward2Status = Ready;
            else if (me.Welcome.aReward3Status == 0) me.Welcome.aReward3Status = Ready;
        }
        // Packages have a date of their own, so the two halves of this method advance
        // independently.
        if (me.PackagesDay.Date == Now.Date) return;
        me.PackagesDay = Now.Date;
        // Moves on just those packages whose gift was taken. One still ready keeps its day, so a
        // missed day delays the rest and loses nothing.
        foreach (var package in me.Packages.Where(package => package.aStatus == PackageToday)) (package.aLoginDay, package.aStatus) = (package.aLoginDay + 1, PackageReady);
    }

    /// <summary>A start package gives something every day from the first on.</summary>
    public static UserDailyReward Begin(Player me, int asset)
    {
        // Ready from the start, so the first gift can be collected on the day of purchase.
        UserDailyReward package = new() { aAssetId = asset, aLoginDay = 1, aStatus = PackageReady };
        // A repeated purchase replaces the running package and starts again at day 1.
        me.Packages.RemoveAll(p => p.aAssetId == asset);
        me.Packages.Add(package);
        return package;
    }

    void WelcomeReward(Player me, HttpPacketWelcomeReward packet)
    {
        Day(me);
        // The loop works on a copy that is written back after it, which lets three separate fields
        // be handled by index.
        int[] states = [me.Welcome.aReward1Status, me.Welcome.aReward2Status, me.Welcome.aReward3Status];
        for (var i = 0; i < states.Length; i++)
        {
            // Gives all that are ready in one request. A gift without a table entry is passed over
            // and stays ready.
            if (states[i] != Ready || WelcomeRewardSpecTable.get.GetSpec(welcome[i]) is not { } reward) continue;
            states[i] = Taken;
            var given = Grants.Give(me, new RewardData((REWARD_TYPE)reward.aItemType, reward.aItemCode, reward.aItemCount));
            // The contents are listed just for a box, where the reward itself does not tell what
            // was in it.
            var box = (REWARD_TYPE)reward.aItemType == REWARD_TYPE.GOLFBOX;
            packet.vWelcomeReward.Add(new() { aRewardId = reward.aIdx, aRewardType = reward.aItemType, aRewardCount = reward.aItemCount, aGolfRewardList = box ? given.Rewards : null, aFinalAfterReward = given.Final });
        }
        // An empty list means that nothing was ready, and no status has been changed by then.
        if (packet.vWelcomeReward.Count == 0) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN);
        (me.Welcome.aReward1Status, me.Welcome.aReward2Status, me.Welcome.aReward3Status) = (states[0], states[1], states[2]);
        (packet.vGems, packet.vCoins, packet.vUserWelcome) = (me.Info.aGems, me.Info.aCoins, me.Welcome);
    }

    /// <summary>So many videos in a row, then a pause, and so many in all each day.</summary>
    void Video(Player me)
    {
        var config = GameConfig.get;
        // The reset comes first, so a new day lifts both the daily limit and a pause still running
        // from the evening before.
        if (me.Info.aRewardedVideoWatched.Date != Now.Date) me.Info.aRewardedVideoCount = 0;
        // The daily limit is rounds times videos per round: 4 rounds of 5 would allow 20.
        if (me.Info.aRewardedVideoCount >= config.aFreeGemDailyCount * config.aFreeGemWatchCount) throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COUNT);
        // The pause applies when a round is full. With 5 per round it follows the 5th and 10th
        // video, while the 6th to 9th need no wait; a count of 0 is excluded because it also
        // divides evenly.
        if (me.Info.aRewardedVideoCount > 0 && me.Info.aRewardedVideoCount % config.aFreeGemWatchCount == 0 && me.Info.aRewardedVideoWatched.AddHours(config.aFreeGemCoolTimeHour) > Now)
            throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COOLTIME);
        me.Info.aRewardedVideoCount++;
        me.Info.aRewardedVideoWatched = Now;
    }

    /// <summary>Counts a video of a kind that has its own counter.</summary>
    public static AdWatchList.AdWatchData Watch(Player me, AdWatchList.AD_TYPE kind, DateTime now, int mostToday)
    {
        // The first video of a kind creates its counter, and the assignment inside Add makes
        // watched the stored object.
        if (me.Videos.aAdWatchList.Find(video => video.aType == (int)kind) is not { } watched) me.Videos.aAdWatchList.Add(watched = new() { aType = (int)kind, aCoolTime = TimeUtil.InitDateTime });
        if (watched.aCoolTime > now) throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COOLTIME);
        // The count belongs to the day of the last video, so it is cleared before it is compared
        // with the limit.
        if (watched.aCoolTime.Date != now.Date) watched.aCount = 0;
        if (watched.aCount >= mostToday) throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COUNT);
        watched.aCount++;
        watched.aCoolTime = now;
        // The caller gets the stored counter itself, with this video already counted.
        return watched;
    }
}
