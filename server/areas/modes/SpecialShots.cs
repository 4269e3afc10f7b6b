/*
 * Runs the event in which one shot from the tee is judged by how near the pin it ends. Entering
 * pays for an attempt and stores a key and a difficulty; the shot must match both, and ends the
 * key. A hit adds points and opens a bag, and the exchange request spends points on a bag through
 * the same TakeBag. Requests to enter, play or exchange go through Running, which fails without a
 * season, while Login and Lobby call Renew and do without one.
 */
namespace TeeSurge.Server;

/// <summary>One shot at the rings around the pin. Each ring has its bags and its points, and points buy bags.</summary>
public sealed class SpecialShots : Area
{
    public override void Register()
    {
        On<HttpPacketEnterSpecialShot>((me, packet) =>
        {
            var (season, asset) = Running(me);
            // Asked before anything is paid, so a difficulty without a stage costs no attempt.
            if (StageOf(asset, packet.vDifficulty) == null) throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
            if (me.SpecialKey == 0)
            {
                if (!season.IsAvailable() || SpecialRings.IsOver(asset, me.SpecialShot)) throw new GameError(ERRCODE.LONGDRIVE_SEASON_OVER);
                Pay(me.SpecialShot, packet.vIsPayShot);
                (me.SpecialKey, me.SpecialBegun, me.SpecialBought) = (Random.Shared.Next(1, int.MaxValue), Now, packet.vIsPayShot);
            }
            // Set on each entry, also when an open key is used again, so the difficulty chosen
            // last is the one that Shot expects.
            me.SpecialLevel = packet.vDifficulty;
            (packet.vPublicKey, packet.vUserSpecialShot, packet.vGems) = (me.SpecialKey, me.SpecialShot, me.Info.aGems);
        });
        On<HttpPacketPlaySpecialShot>(Shot);
        On<HttpPacketExchangSpecialShotReward>((me, packet) =>
        {
            var (_, asset) = Running(me);
            var ring = packet.vBoxIndex;
            // The range is tested first because the ring is an index into the costs. A bag that
            // was already taken can't be bought, nor one that costs more than the points at hand.
            if (ring is < 0 or >= SpecialRings.cNone || SpecialShotAssetSpecTable.GetComplete(ring, asset, me.SpecialShot)
                || me.SpecialShot.aSP < asset.aGetItemBoxCostPoint[ring]) throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
            me.SpecialShot.aSP -= asset.aGetItemBoxCostPoint[ring];
            Fill(packet, me, TakeBag(me, asset, ring));
            packet.vUserSpecialShot = me.SpecialShot;
        });
        On<HttpPacketBuySpecialShotCashPayShot>((me, packet) =>
        {
            World.Area<LongDrive>().Buy(me, packet.vPurchase, Deal.Game.SpecialShot, packet.vInAppMetaId, packet.vShotType);
            packet.vUserSpecialShot = me.SpecialShot;
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        Renew(me);
        to.aUserSpecialShot = me.SpecialShot;
        if (me.SpecialKey != 0) to.aSpecialShotRecover = new() { aId = me.SpecialShot.aId, aDifficulty = (SPECIALSHOT_DIFFICULTY)me.SpecialLevel, aPublicKey = ParseUtil.Text(me.SpecialKey) };
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        Renew(me);
        to.vUserSpecialShot = me.SpecialShot;
    }

    void Pay(UserSpecialShot shots, bool paid)
    {
        // Unlike the long drive's Pay, this one throws when nothing is left, and it notes when the
        // free attempt was taken, from which Renew counts the wait.
        if (paid ? shots.aPayShot <= 0 : shots.aFreeShot <= 0) throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
        if (paid) shots.aPayShot--;
        else (shots.aFreeShot, shots.aFreeShotDate) = (shots.aFreeShot - 1, Now);
    }

    void Shot(Player me, HttpPacketPlaySpecialShot packet)
    {
        var (season, asset) = Running(me);
        var key = me.SpecialKey;
        // When the season has changed, Running has already cleared the key, so a late shot from
        // the old one ends here.
        if (key == 0 || packet.vDifficulty != me.SpecialLevel || packet.vEventLog is not { } log
            || packet.vEncrypt != AttemptValue.Get(key, packet.vEventId, packet.vPointIndex, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli))
            throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
        if (packet.vEventId != season.aEventUid) throw new GameError(ERRCODE.LONGDRIVE_SEASON_OVER);
        // Lower rings are the better ones, and the claim may not be lower than the ring that the
        // remaining distance gives. If that is ring 2, claims of 0 and 1 are refused. A claim of
        // cNone wins nothing, so it needs no look at the course.
        if (StageOf(asset, packet.vDifficulty) is not { } stage
            || packet.vPointIndex > SpecialRings.cNone || packet.vPointIndex < SpecialRings.Of(stage, log.aRemainYardMilli)
            || packet.vPointIndex < SpecialRings.cNone && !IsPossible(stage, me, log))
        {
            // The error takes back what this request changes, so the key ends with an action of its own.
            World.Post(() => World.Players.Get(packet.vGSN)!.SpecialKey = 0);
            throw new GameError(ERRCODE.LONGDRIVE_REFUSED);
        }
        me.SpecialKey = 0;
        // Open decides whose bag is given, which needn't be the ring that was hit. The points
        // below still go by the ring that was hit, and without a bag there are no points either.
        var ring = SpecialRings.Open(packet.vPointIndex, asset, me.SpecialShot);
        if (ring < SpecialRings.cNone)
        {
            me.SpecialShot.aSP += stage.aGetPoint[packet.vPointIndex];
            var given = TakeBag(me, asset, ring);
            (packet.vRewardList, packet.vFinalAfterReward) = (given.Rewards, given.Final);
        }
        packet.vUserSpecialShot = me.SpecialShot;
    }

    /// <summary>
    /// The ring was judged by the remaining distance that the device told, so IsLeft has to tie
    /// that distance to where the ball lies. Sideways distance counts here, other than in the long
    /// drive.
    /// </summary>
    bool IsPossible(SpecialShotStageSpec stage, Player me, PlayEventShot.PlayEventLog log)
    {
        if (!EventStroke.IsStarter(log.aClubCode) || EventStroke.IsTooQuick(me.SpecialBegun, Now, EventStroke.DriveTime)) return false;
        var stroke = EventStroke.FromTee(World, GolfMapSpec.GetKey(stage.aCourses, stage.aHole), log.aClubCode);
        return stroke.IsPossible(log) && stroke.IsLeft(log);
    }

    Grants.Given TakeBag(Player me, SpecialShotAssetSpec asset, int ring)
    {
        // The bags depend on the player's highest tour. The row is looked up before the ring is
        // marked as taken.
        if (SpecialShotRewardSpecTable.get.GetSpec(asset.aReward, me.HighestTour) is not { } reward) throw new GameError(ERRCODE.DBERROR);
        me.SpecialShot.Take(ring);
        return Grants.Open(me, reward.aItemBoxID[ring]);
    }

    /// <summary>None for a difficulty that isn't open.</summary>
    static SpecialShotStageSpec? StageOf(SpecialShotAssetSpec asset, int difficulty) => (SPECIALSHOT_DIFFICULTY)difficulty switch
    {
        SPECIALSHOT_DIFFICULTY.MEDIUM => SpecialShotStageSpecTable.get.GetSpec(asset.aMediumStage),
        SPECIALSHOT_DIFFICULTY.HARD => SpecialShotStageSpecTable.get.GetSpec(asset.aHardStage),
        _ => null,
    };

    (GMEventSpecialShot Season, SpecialShotAssetSpec Asset) Running(Player me) =>
        Renew(me) is { } season && SpecialShotAssetSpecTable.get.GetSpec(season.aID) is { } asset ? (season, asset) : throw new GameError(ERRCODE.LONGDRIVE_SEASON_OVER);

    /// <summary>A new season has all its bags again; attempts and points stay, also a bought one that was left open. The free attempt comes back some time after it was taken.</summary>
    GMEventSpecialShot? Renew(Player me)
    {
        // Without a running event nothing changes, not even the free attempt.
        if (EventSpecTable.get.GetActiveEvent(GMEVENT.SPECIALSHOT) is not GMEventSpecialShot season) return null;
        var mine = me.SpecialShot;
        if (mine.aId != season.aEventUid)
        {
            if (me.SpecialKey != 0 && me.SpecialBought) mine.aPayShot++;
            (me.SpecialKey, mine.aId) = (0, season.aEventUid);
            (mine.aItemBox1, mine.aItemBox2, mine.aItemBox3, mine.aItemBox4, mine.aItemBox5) = (0, 0, 0, 0, 0);
        }
        // Must come before the test below: such a date starts its wait anew from now.
        if (IsAhead(mine.aFreeShotDate)) mine.aFreeShotDate = Now;
        // Free attempts don't pile up: there is one at most, however long the player was away.
        // With a cooldown of 3600 and a wait factor of 0.5 it is back after 1800 seconds.
        if (mine.aFreeShot < 1 && SpecialShotAssetSpecTable.get.GetSpec(season.aID) is { } asset && Now >= mine.aFreeShotDate.AddSeconds(asset.aFreeShotCooltime * World.Settings.WaitFactor)) mine.aFreeShot = 1;
        return season;
    }
}
