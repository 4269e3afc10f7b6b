/*
 * Holds the scheduled events and answers which one is active or available, by type and, for some
 * types, by the player's group or season. Most lookups go through First, which walks the rows in
 * the table's order. The getters for long drive and putt challenge also write: they reset the
 * player's session when the event's uid differs from the stored season. Clan battle rounds aren't
 * in these rows, so UpdateClanBattleSeasonSchedule has to run before a schedule is read.
 */
namespace TeeSurge;

/// <summary>The events that the server has scheduled. In every search the first row that fits wins.</summary>
public sealed class EventSpecTable : CSVTableSingleton<string, GMEventSpec, EventSpecTable>
{
    public EventSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public List<GMEventSpec> GetEventList(GMEVENT pType) => [.. aSpecs.Values.Where(e => e.aEventType == pType)];

    public GMEventSpec? GetActiveEvent(GMEVENT pType) => First(e => e.aEventType == pType && e.IsActive());
    public GMEventSpec? GetAvailableEvent(GMEVENT pType) => First(e => e.aEventType == pType && e.IsAvailable());

    /// <summary>
    /// The cast relies on GMEventSpec.Make giving this class for the type; another class would
    /// throw.
    /// </summary>
    public GMEventSpecialShot? GetActiveSpecialShotEvent() => (GMEventSpecialShot?)GetActiveEvent(GMEVENT.SPECIALSHOT);
    public GMEventSpecialShot? GetAvailableSpecialShotEvent() => (GMEventSpecialShot?)GetAvailableEvent(GMEVENT.SPECIALSHOT);

    public GMEventChampionShip? GetActiveChampionShipEvent() => FindChampionShip(e => e.IsActive());
    public GMEventChampionShip? GetAvailableChampionShipEvent() => FindChampionShip(e => e.IsAvailable());

    /// <summary>Moves the player's session on when the server is in a newer season.</summary>
    public GMEventLongDriver? GetActiveLongDriverEvent() => MoveLongDriverSeason(GetActiveEvent(GMEVENT.LONGDRIVER));

    /// <inheritdoc cref="GetActiveLongDriverEvent"/>
    public GMEventLongDriver? GetAvailableLongDriverEvent() => MoveLongDriverSeason(GetAvailableEvent(GMEVENT.LONGDRIVER));

    /// <inheritdoc cref="GetActiveLongDriverEvent"/>
    public GMEventPuttChallenge? GetActivePuttChallengeEvent() => MovePuttSeason(e => e.aID);

    /// <summary>Asks the active window too, and counts the rewards of the first challenge.</summary>
    public GMEventPuttChallenge? GetAvailablePuttChallengeEvent() => MovePuttSeason(_ => 1);

    public GMEventClanLeague? GetNextClanLeagueEvent()
    {
        if (GetActiveEvent(GMEVENT.CLANLEAGUE) is not { } active) return null;
        // Found by index alone, whether its time has come or not: with 7 active it looks for 8.
        // Without an active league there is no next one.
        return (GMEventClanLeague?)First(e => e.aEventType == GMEVENT.CLANLEAGUE && e.aEventIdx == active.aEventIdx + 1);
    }

    public GMEventClanBattle? GetDefaultClanMatchEvent() => (GMEventClanBattle?)First(e => e is { aEventType: GMEVENT.CLANBATTLE, aEventIdx: 1 });

    /// <summary>Lays out the rounds of every clan battle that hasn't ended, one after the other.</summary>
    public void UpdateClanBattleSeasonSchedule()
    {
        foreach (var battle in aSpecs.Values.OfType<GMEventClanBattle>())
        {
            // A battle that has ended keeps the schedule it had.
            if (TimeUtil.UtcNow >= battle.aActiveEndDate) continue;
            // Cleared first, so repeated calls don't add the rounds twice. A battle without rounds
            // for its asset is left with none.
            battle.ClearSchedule();
            if (ClanBattleAssetSpecTable.get.GetSpecsByAssetId(battle.aAssetId) is not { } rounds) continue;
            // Each start comes from the round before, so the order has to be right before the
            // times are added up.
            rounds.Sort((a, b) => a.aRound.CompareTo(b.aRound));
            var start = battle.aStartDate;
            foreach (var round in rounds)
            {
                var end = start.AddMinutes(round.aBattleTime);
                // From a start at 12:00, a battle time of 60 and an arrange time of 30 give an end
                // at 13:00 and the next round at 13:30.
                var next = end.AddMinutes(round.aArrangeTime);
                battle.AddSchedule(new(round.aRound, start, end, next));
                start = next;
            }
        }
    }

    GMEventSpec? First(Func<GMEventSpec, bool> pFits)
    {
        foreach (var spec in aSpecs.Values)
            if (pFits(spec)) return spec;
        return null;
    }

    /// <summary>The championship that the player is in, else the one of the player's group.</summary>
    GMEventChampionShip? FindChampionShip(Func<GMEventSpec, bool> pIsOpen)
    {
        if (GameUserData.main.aProfile?.aUserInfo is not { } user) return null;
        int season = user.GetChampsSeason(), uid = user.GetChampsEventUid(), shard = user.GetShard();
        // Season 0 means no championship to look up. Index and uid must both match, and if that
        // event isn't open, the search goes on by shard.
        var own = season == 0 ? null : First(e => e.aEventType == GMEVENT.CHAMSSINGLE && pIsOpen(e) && e.aEventIdx == season && e.aEventUid == uid);
        return (GMEventChampionShip?)(own ?? First(e => e.aEventType == GMEVENT.CHAMSSINGLE && pIsOpen(e) && e.aShard == shard));
    }

    static GMEventLongDriver? MoveLongDriverSeason(GMEventSpec? pEvent)
    {
        var session = GameUserData.main;
        // Only a stored season above 0 that differs from the event's uid leads to a reset; without
        // long drive data for the user nothing changes.
        if (pEvent != null && session.aLongDriverEventInfo is { vSeason: > 0 } info && info.vSeason != pEvent.aEventUid && session.aUserLongDriver is { } user)
        {
            session.aLongDriverRankers.Clear();
            // Paid shots carry over, the free shot is given anew, and the old season's list starts
            // empty.
            session.SetLDInfo(new() { aPayShot = user.aPayShot, aFreeShot = 1 }, []);
            session.SetLDEventInfo(pEvent.aEventUid, 0, 0, null, null, 0, 0);
        }
        return (GMEventLongDriver?)pEvent;
    }

    GMEventPuttChallenge? MovePuttSeason(Func<GMEventPuttChallenge, int> pAssetId)
    {
        var session = GameUserData.main;
        var current = (GMEventPuttChallenge?)GetActiveEvent(GMEVENT.PUTTCHALLENGE);
        // The reset stores the new uid as the season, so the next call finds them equal and leaves
        // the player's new progress alone.
        if (current != null && session.putt is { aSeason: > 0 } putt && putt.aSeason != current.aEventUid && session.puttUser is { } user)
        {
            // An asset that isn't in the table counts as no rewards.
            var rewards = PuttAssetSpecTable.get.GetSpec(pAssetId(current))?.GetTotalRewardCount() ?? 0;
            session.SetPuttChallengeInfo(new() { aPayShot = user.aPayShot, aFreeShot = 1 }, new() { aSeason = current.aEventUid, aTotalRewardCount = rewards });
        }
        return current;
    }

    void _DeserializeSpec(byte[]? pBytes)
    {
        // Rows that Make returns null for are left out.
        foreach (var row in new CsvSerializer().Deserialize<EventServerData>(pBytes))
            if (GMEventSpec.Make(row) is { } spec) aSpecs.Add(spec.GetKey(), spec);
    }
}
