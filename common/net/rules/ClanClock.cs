namespace TeeSurge;

/// <summary>Where the clan battle stands, and when that changes next. Without a running season the next one that lies ahead.</summary>
/// <param name="aRound">The running one; 0 between seasons.</param>
public readonly record struct ClanClock(ClanBottomState aState, int aRound, DateTime aEnd)
{
    public static ClanClock Get(IEnumerable<GMEventClanBattle> pEvents, DateTime pNow)
    {
        var ahead = pEvents.Where(battle => pNow < battle.aActiveEndDate).OrderBy(battle => battle.aStartDate).ToList();
        if (ahead.Count == 0) return new(ClanBottomState.NO_CLAN_MATCH, 0, pNow);
        var season = ahead[0];
        if (pNow < season.aStartDate) return new(ClanBottomState.NEXT_SEASON, 0, season.aStartDate);
        if (season.aScheduleList?.FirstOrDefault(round => pNow >= round.aBattleStartTime && pNow < round.aArrangeEndTime) is { } now && pNow < season.aEndDate)
            return pNow < now.aBattleEndTime ? new(ClanBottomState.OPEN, now.aRound, now.aBattleEndTime) : new(ClanBottomState.ROUND_TALLY, now.aRound, now.aArrangeEndTime);
        return new(ClanBottomState.CLANMATCH_SEASON_TALLY, 0, season.aActiveEndDate);
    }

    public static ClanClock Now => Get(EventSpecTable.get.GetEventList(GMEVENT.CLANBATTLE).OfType<GMEventClanBattle>(), TimeUtil.UtcNow);
}
