/*
 * Pays for watched videos with gems or pass points, and gives free coins to a golfer whose balance
 * is low. The two gem handlers share one counter and one moment in me.Info, which Video checks and
 * advances before they differ in how they pay: straight to the balance, or as mail. Pass points go
 * through Watch instead, which keeps a record for each kind in me.Videos. The checks come before
 * the gift, so a request that they refuse pays nothing.
 */
namespace TeeSurge.Server;

/// <summary>Videos and free coins.</summary>
public sealed partial class Gifts
{
    const int PassPoints = 2, PassVideos = 3;

    void RegisterVideos()
    {
        On<HttpPacketRewardedVideoFree>((me, packet) =>
        {
            Video(me);
            var given = Grants.Give(me, new RewardData(REWARD_TYPE.GEM, 0, GameConfig.get.aFreeGemValue));
            (packet.vGems, packet.vAddGem, packet.vCoolTime, packet.vWatchCnt) = (me.Info.aGems, given.Rewards.aRewardList.Sum(reward => reward.aCount), me.Info.aRewardedVideoWatched, me.Info.aRewardedVideoCount);
        });
        On<HttpPacketRewardedVideoFreeInbox>((me, packet) =>
        {
            Video(me);
            me.Send(new() { aTitle = TextKey, aMessage = "Inbox_Gift_Video", aRewardData = new(REWARD_TYPE.GEM, 0, GameConfig.get.aFreeGemValue) }, Now);
            (packet.vCoolTime, packet.vMailList, packet.vWatchCnt) = (me.Info.aRewardedVideoWatched, me.Mails, me.Info.aRewardedVideoCount);
        });
        On<HttpPacketAdPassPoint>((me, packet) =>
        {
            packet.vAdWatchData = Watch(me, AdWatchList.AD_TYPE.PASS_POINT, Now, PassVideos);
            PassGain gain = new();
            World.Area<Passes>().AddPoints(me, PassPoints, gain);
            (packet.vSurgePassAchieve, packet.vAddTierPoint, packet.vAddBonusPoint, packet.vAddHiddenPoint) = (gain.aSurgePassAchieve, gain.aAddTierPoint, gain.aAddBonusPoint, gain.aAddHiddenPoint);
        });
        On<HttpPacketFreeGameFee>((me, packet) =>
        {
            // And binds tighter than or: enough coins refuse him whatever the time, while the wait
            // counts only if FreeFee is not ahead of the clock. A moment that is ahead would
            // otherwise lock him out until the clock caught up.
            if (me.Info.aCoins!.aTotal >= FreeCoins.Below || me.FreeFee.AddHours(FreeCoins.Hours) > Now && !IsAhead(me.FreeFee)) throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);
            me.FreeFee = Now;
            Grants.Give(me, new RewardData(REWARD_TYPE.COIN, 0, FreeCoins.Amount));
            (packet.vCoins, packet.vAddCoin) = (me.Info.aCoins, FreeCoins.Amount);
        });
    }

    /// <summary>So many videos in a row, then a pause, and so many in all each day.</summary>
    void Video(Player me)
    {
        var config = GameConfig.get;
        var watched = me.Info.aRewardedVideoWatched;
        // On a new day the count restarts at 0, which also skips the pause below.
        if (!IsTodayFor(me, watched)) (watched, me.Info.aRewardedVideoCount) = (Now, 0);
        // With 3 rounds of 5 videos a day, the sixteenth is refused.
        if (me.Info.aRewardedVideoCount >= config.aFreeGemDailyCount * config.aFreeGemWatchCount) throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COUNT);
        // The pause falls only on full rounds: with rounds of 5 it is checked at counts 5 and 10,
        // not at 6. Zero needs its own test because 0 % 5 is 0 too.
        if (me.Info.aRewardedVideoCount > 0 && me.Info.aRewardedVideoCount % config.aFreeGemWatchCount == 0 && watched.AddHours(config.aFreeGemCoolTimeHour) > Now)
            throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COOLTIME);
        me.Info.aRewardedVideoCount++;
        me.Info.aRewardedVideoWatched = watched > Now ? watched : Now;
    }

    /// <summary>Counts a video of a kind that has its own counter.</summary>
    public static AdWatchList.AdWatchData Watch(Player me, AdWatchList.AD_TYPE kind, DateTime now, int mostToday)
    {
        if (me.Videos.aAdWatchList.Find(video => video.aType == (int)kind) is not { } watched) me.Videos.aAdWatchList.Add(watched = new() { aType = (int)kind, aCoolTime = TimeUtil.InitDateTime });
        // A record from another day starts again at 0, even if its moment lies ahead; only one
        // from later today is refused.
        if (!IsToday(watched.aCoolTime, now)) watched.aCount = 0;
        else if (watched.aCoolTime > now) throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COOLTIME);
        if (watched.aCount >= mostToday) throw new GameError(ERRCODE.INVALID_REWARDED_VIDEO_COUNT);
        watched.aCount++;
        watched.aCoolTime = now;
        // This is the record in the player's list, not a copy, so later changes to it show in
        // both.
        return watched;
    }
}
