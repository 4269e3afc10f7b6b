/*
 * Runs the putting event: entering a putt spends a shot and hands out a key, and the result has to
 * match that key before gems are paid. Season resets the player's day when a new event begins and
 * therefore comes first in the handlers. Stock and purchases work through LongDrive's Pay and Buy.
 */
namespace TeeSurge.Server;

/// <summary>The day's putting: gems for every putt of a row that drops.</summary>
public sealed class PuttChallenge : Area
{
    const int FreeADay = 1, GemsPerReward = 5;

    public override void Register()
    {
        On<HttpPacketPuttEnterSeason>((me, packet) =>
        {
            Season(me);
            (packet.vPuttSeason, packet.vPutt, packet.vPuttUser) = (me.Putt.aSeason, me.Putt, me.PuttShots);
        });
        On<HttpPacketPuttEnterShot>((me, packet) =>
        {
            var season = Season(me) ?? throw new GameError(ERRCODE.PUTT_SEASON_OVER);
            if (!LongDrive.Pay(me.PuttShots, packet.vIsPayShot)) throw new GameError(ERRCODE.PUTT_REFUSED);
            // Never 0, since that stands for no open putt.
            me.PuttKey = packet.vPublicKey = Random.Shared.Next(1, int.MaxValue);
            (packet.vPuttSeason, packet.vPutt, packet.vPuttUser) = (season.aEventUid, me.Putt, me.PuttShots);
        });
        On<HttpPacketPuttUserShot>((me, packet) =>
        {
            var season = Season(me) ?? throw new GameError(ERRCODE.PUTT_SEASON_OVER);
            if (packet.vShotSeason != season.aEventUid) throw new GameError(ERRCODE.PUTT_SEASON_OVER);
            // vSuccess is part of the checked value, so it has to be the one the client used with
            // this key.
            if (me.PuttKey == 0 || packet.vEventLog is not { } log || packet.vEncrypt != AttemptValue.Get(me.PuttKey, packet.vShotSeason, packet.vSuccess, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli))
                throw new GameError(ERRCODE.PUTT_REFUSED);
            me.PuttKey = 0;
            // A miss raises the play count but leaves aSuccessCount as it is, so the next putt
            // that drops goes on from there.
            me.Putt.aPlayCount++;
            // Once aPosMaxCount putts have dropped, further ones pay nothing.
            if (packet.vSuccess > 0 && PuttAssetSpecTable.get.GetSpec(season.aID) is { } asset && me.Putt.aSuccessCount < asset.aPosMaxCount)
            {
                int[] rewards = [asset.aRewardCount01, asset.aRewardCount02, asset.aRewardCount03, asset.aRewardCount04, asset.aRewardCount05];
                // The number of earlier successes picks the reward, and from the fifth on the last
                // one repeats. The count goes up in the same step.
                var won = rewards[Math.Min(me.Putt.aSuccessCount++, rewards.Length - 1)];
                me.Putt.aGainRewardCount += won;
                // A reward of 3 pays 15 gems; aGainRewardCount grows by the 3, and vAddValue
                // reports the 15.
                Grants.Give(me, new RewardData(REWARD_TYPE.GEM, 0, packet.vAddValue = won * GemsPerReward));
            }
            (packet.vPuttSeason, packet.vPutt, packet.vPuttUser, packet.vGems) = (season.aEventUid, me.Putt, me.PuttShots, me.Info.aGems);
        });
        On<HttpPacketPuttBuyCashShot>((me, packet) =>
        {
            var row = PuttInAppMetaTable.get.GetSpec(packet.vInAppMetaId) ?? throw new GameError(ERRCODE.INVALID_SLOT);
            me.PuttShots.aPayShot += World.Area<LongDrive>().Buy(me, packet.vPurchase, row, packet.vShotType);
            packet.vPuttUser = me.PuttShots;
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        // Sends something only for a putt that was paid for and has no result yet.
        if (Season(me) == null || me.PuttKey == 0) return;
        (to.aPuttRecover, to.putt, to.puttUser) = (new() { aSeason = me.Putt.aSeason, aPublicKey = ParseUtil.Text(me.PuttKey) }, me.Putt, me.PuttShots);
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        Season(me);
        (to.vPuttSeason, to.vPutt, to.vPuttUser) = (me.Putt.aSeason, me.Putt, me.PuttShots);
    }

    GMEventPuttChallenge? Season(Player me)
    {
        if (EventSpecTable.get.GetAvailableEvent(GMEVENT.PUTTCHALLENGE) is not GMEventPuttChallenge season) return null;
        if (me.PuttDay == season.aStartDate) return season;
        (me.PuttDay, me.PuttKey, me.PuttShots.aFreeShot) = (season.aStartDate, 0, FreeADay);
        // Without an asset row the total is 0.
        me.Putt = new() { aSeason = season.aEventUid, aTotalRewardCount = PuttAssetSpecTable.get.GetSpec(season.aID)?.GetTotalRewardCount() ?? 0 };
        return season;
    }
}
