/*
 * Finds the open championship, long driver, special shot and putt events, and brings the player's
 * session into the season it finds. The championship lookup only reads. The three Move methods
 * compare the season stored in the session with the uid of the event, and on a difference replace
 * the stored progress while keeping the paid shots. Calling one of those getters can therefore
 * change GameUserData.main, even where the caller only wants to look.
 */
namespace TeeSurge;

/// <summary>Events as the player's session stands to them.</summary>
public static class SessionEvents
{
    extension(EventSpecTable pTable)
    {
        public GMEventChampionShip? GetActiveChampionShipEvent() => FindChampionShip(pTable, e => e.IsActive());
        public GMEventChampionShip? GetAvailableChampionShipEvent() => FindChampionShip(pTable, e => e.IsAvailable());

        /// <summary>Moves the player's session on when the server is in a newer season.</summary>
        public GMEventLongDriver? GetActiveLongDriverEvent() => MoveLongDriverSeason(pTable.GetActiveEvent(GMEVENT.LONGDRIVER));

        /// <inheritdoc cref="GetActiveLongDriverEvent"/>
        public GMEventLongDriver? GetAvailableLongDriverEvent() => MoveLongDriverSeason(pTable.GetAvailableEvent(GMEVENT.LONGDRIVER));

        /// <inheritdoc cref="GetActiveLongDriverEvent"/>
        public GMEventSpecialShot? GetActiveSpecialShotEvent() => MoveSpecialShotSeason(pTable.GetActiveEvent(GMEVENT.SPECIALSHOT));

        /// <inheritdoc cref="GetActiveLongDriverEvent"/>
        public GMEventSpecialShot? GetAvailableSpecialShotEvent() => MoveSpecialShotSeason(pTable.GetAvailableEvent(GMEVENT.SPECIALSHOT));

        /// <inheritdoc cref="GetActiveLongDriverEvent"/>
        public GMEventPuttChallenge? GetActivePuttChallengeEvent() => MovePuttSeason(pTable, e => e.aID);

        /// <summary>Asks the active window too, and counts the rewards of the first challenge.</summary>
        public GMEventPuttChallenge? GetAvailablePuttChallengeEvent() => MovePuttSeason(pTable, _ => 1);
    }

    /// <summary>The championship that the player is in, else the one of the player's group.</summary>
    static GMEventChampionShip? FindChampionShip(EventSpecTable pTable, Func<GMEventSpec, bool> pIsOpen)
    {
        if (GameUserData.main.aProfile?.aUserInfo is not { } user) return null;
        int season = user.GetChampsSeason(), uid = user.GetChampsEventUid(), shard = user.GetShard();
        // Season 0 means that the player is in none. Index and uid must both match; if that event
        // isn't open any more, the next line falls back to the player's shard.
        var own = season == 0 ? null : pTable.First(e => e.aEventType == GMEVENT.CHAMSSINGLE && pIsOpen(e) && e.aEventIdx == season && e.aEventUid == uid);
        return (GMEventChampionShip?)(own ?? pTable.First(e => e.aEventType == GMEVENT.CHAMSSINGLE && pIsOpen(e) && e.aShard == shard));
    }

    static GMEventLongDriver? MoveLongDriverSeason(GMEventSpec? pEvent)
    {
        var session = GameUserData.main;
        // A stored season of 0, or a missing user record, leaves the session as it is, since there
        // is no old season to move on from.
        if (pEvent != null && session.aLongDriverEventInfo is { vSeason: > 0 } info && info.vSeason != pEvent.aEventUid && session.aUserLongDriver is { } user)
        {
            session.aLongDriverRankers.Clear();
            // Only the paid shots outlive the season; the new one starts with one free shot and an
            // empty list.
            session.SetLDInfo(new() { aPayShot = user.aPayShot, aFreeShot = 1 }, []);
            session.SetLDEventInfo(pEvent.aEventUid, 0, 0, null, null, 0, 0);
        }
        return (GMEventLongDriver?)pEvent;
    }

    /// <summary>All bags can be won again; attempts and points stay.</summary>
    static GMEventSpecialShot? MoveSpecialShotSeason(GMEventSpec? pEvent)
    {
        var session = GameUserData.main;
        // The record is built anew, so a field not named here falls back to its default, the
        // counts of boxes taken among them. Whatever must outlive a season has to be copied here.
        if (pEvent != null && session.aUserSpecialShot is { aId: > 0 } mine && mine.aId != pEvent.aEventUid)
            session.aUserSpecialShot = new() { aId = pEvent.aEventUid, aPayShot = mine.aPayShot, aFreeShot = mine.aFreeShot, aFreeShotDate = mine.aFreeShotDate, aSP = mine.aSP };
        return (GMEventSpecialShot?)pEvent;
    }

    static GMEventPuttChallenge? MovePuttSeason(EventSpecTable pTable, Func<GMEventPuttChallenge, int> pAssetId)
    {
        var session = GameUserData.main;
        var current = (GMEventPuttChallenge?)pTable.GetActiveEvent(GMEVENT.PUTTCHALLENGE);
        if (current != null && session.putt is { aSeason: > 0 } putt && putt.aSeason != current.aEventUid && session.puttUser is { } user)
        {
            // The asset id is asked for only when the season changes; an id without a spec counts
            // 0 rewards.
            var rewards = PuttAssetSpecTable.get.GetSpec(pAssetId(current))?.GetTotalRewardCount() ?? 0;
            session.SetPuttChallengeInfo(new() { aPayShot = user.aPayShot, aFreeShot = 1 }, new() { aSeason = current.aEventUid, aTotalRewardCount = rewards });
        }
        return current;
    }
}
