/*
 * Runs the putting event as two requests: entering pays for an attempt and leaves a random key on
 * the player, and the shot must bring a value made with that key, which it then ends. The
 * handlers, Login and Lobby call Season first, so that free putts are renewed and a change of
 * season is settled before anything is read. The number of putts dropped steers the rest: it picks
 * the place around the cup, the gems to win and whether another putt can be entered.
 */
namespace TeeSurge.Server;

/// <summary>A row of ever longer putts. Each that drops brings its gems, once in a season.</summary>
public sealed class PuttChallenge : Area
{
    public override void Register()
    {
        On<HttpPacketPuttEnterSeason>((me, packet) =>
        {
            Season(me);
            (packet.vPuttSeason, packet.vPutt, packet.vPuttUser) = (me.Putt.aSeason, me.Putt, me.PuttShots);
        });
        On<HttpPacketPuttEnterShot>((me, packet) =>
        {
            var season = Season(me);
            // A key that is still open is handed out again without paying, so a player who comes
            // back goes on with the same putt.
            if (me.PuttKey == 0)
            {
                if (season is null || !season.IsAvailable()) throw new GameError(ERRCODE.PUTT_SEASON_OVER);
                // Pay stands last because it takes the attempt; it isn't reached when no gems are
                // left to win.
                if (Gems(season, me.Putt.aSuccessCount) == 0 || packet.vIsUserEventShot || !LongDrive.Pay(me.PuttShots, packet.vIsPayShot)) throw new GameError(ERRCODE.PUTT_REFUSED);
                (me.PuttKey, me.PuttBegun, me.PuttBought) = (Random.Shared.Next(1, int.MaxValue), Now, packet.vIsPayShot);
            }
            (packet.vPublicKey, packet.vPuttSeason, packet.vPutt, packet.vPuttUser) = (me.PuttKey, me.Putt.aSeason, me.Putt, me.PuttShots);
        });
        On<HttpPacketPuttUserShot>((me, packet) =>
        {
            if (Season(me) is not { } season || packet.vShotSeason != season.aEventUid) throw new GameError(ERRCODE.PUTT_SEASON_OVER);
            if (me.PuttKey == 0 || packet.vEventLog is not { } log || packet.vEncrypt != AttemptValue.Get(me.PuttKey, packet.vShotSeason, packet.vSuccess, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli))
                throw new GameError(ERRCODE.PUTT_REFUSED);
            // A miss is taken without looking at the course. The refusals above leave the key
            // open, while this one uses up the attempt.
            if (packet.vSuccess > 0 && !IsPossible(season, me, log))
            {
                // The error takes back what this request changes, so the key ends with an action of its own.
                World.Post(() => World.Players.Get(packet.vGSN)!.PuttKey = 0);
                throw new GameError(ERRCODE.PUTT_REFUSED);
            }
            me.PuttKey = 0;
            me.Putt.aPlayCount++;
            if (packet.vSuccess > 0)
            {
                // Gems gets the count from before this putt: with two dropped it is asked for 2,
                // the third reward, and the count becomes 3.
                packet.vAddValue = Gems(season, me.Putt.aSuccessCount++);
                me.Putt.aGainRewardCount += packet.vAddValue;
                Grants.Give(me, new RewardData(REWARD_TYPE.GEM, 0, packet.vAddValue));
            }
            (packet.vPuttSeason, packet.vPutt, packet.vPuttUser, packet.vGems) = (season.aEventUid, me.Putt, me.PuttShots, me.Info.aGems);
        });
        On<HttpPacketPuttBuyCashShot>((me, packet) =>
        {
            Season(me);
            World.Area<LongDrive>().Buy(me, packet.vPurchase, Deal.Game.Putt, packet.vInAppMetaId, packet.vShotType);
            packet.vPuttUser = me.PuttShots;
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        Season(me);
        if (me.PuttKey == 0) return;
        (to.aPuttRecover, to.putt, to.puttUser) = (new() { aSeason = me.Putt.aSeason, aPublicKey = ParseUtil.Text(me.PuttKey) }, me.Putt, me.PuttShots);
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        Season(me);
        (to.vPuttSeason, to.vPutt, to.vPuttUser) = (me.Putt.aSeason, me.Putt, me.PuttShots);
    }

    bool IsPossible(GMEventPuttChallenge season, Player me, PlayEventShot.PlayEventLog log)
    {
        if (PuttAssetSpecTable.get.GetSpec(season.aID) is not { } asset || EventStroke.IsTooQuick(me.PuttBegun, Now, EventStroke.PuttTime)) return false;
        // The count of dropped putts is also the place of the present one, from 0, so this has to
        // run before the count goes up.
        var stroke = EventStroke.Putt(World, GolfMapSpec.GetKey(asset.aCourse, asset.aHole), me.Putt.aSuccessCount);
        return stroke.IsPossible(log) && stroke.IsHoled(log);
    }

    /// <summary>What the next putt brings; 0 when all have dropped.</summary>
    static int Gems(GMEventPuttChallenge season, int dropped)
    {
        if (PuttAssetSpecTable.get.GetSpec(season.aID) is not { } asset || dropped >= asset.aPosMaxCount) return 0;
        int[] gems = [asset.aRewardCount01, asset.aRewardCount02, asset.aRewardCount03, asset.aRewardCount04, asset.aRewardCount05];
        // Beyond the five rewards this gives 0 too, which closes the entry.
        return gems.ElementAtOrDefault(dropped);
    }

    /// <summary>The running season. With a new one the row begins anew, and a bought putt that was left open comes back.</summary>
    GMEventPuttChallenge? Season(Player me)
    {
        // Done even while no event runs. The returned day must be kept, or the next call would
        // fill up the free putts again.
        me.PuttToday = World.Area<LongDrive>().Renew(me.PuttShots, me.PuttToday);
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.PUTTCHALLENGE) is not GMEventPuttChallenge season) return null;
        if (me.Putt.aSeason == season.aEventUid) return season;
        // Has to come before the key is cleared. A free putt left open isn't given back.
        if (me.PuttKey != 0 && me.PuttBought) me.PuttShots.aPayShot++;
        me.PuttKey = 0;
        me.Putt = new() { aSeason = season.aEventUid, aTotalRewardCount = PuttAssetSpecTable.get.GetSpec(season.aID)?.GetTotalRewardCount() ?? 0 };
        return season;
    }
}
