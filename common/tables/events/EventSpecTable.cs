using System.Collections;

namespace TeeSurge;

/// <summary>The events that the server has scheduled. In every search the first row that fits wins.</summary>
public sealed class EventSpecTable : CSVTableSingleton<string, GMEventSpec, EventSpecTable>
{
    public EventSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public List<GMEventSpec> GetEventList(GMEVENT pType) => [.. aSpecs.Values.Where(e => e.aEventType == pType)];

    public GMEventSpec? GetActiveEvent(GMEVENT pType) => First(e => e.aEventType == pType && e.IsActive());
    public GMEventSpec? GetAvailableEvent(GMEVENT pType) => First(e => e.aEventType == pType && e.IsAvailable());

    /// <summary>Some event has no season of these days: the game has been open for longer than the table reaches, or read it by a clock that ran ahead.</summary>
    public bool aIsOutdated => aSpecs.Values.GroupBy(e => e.aEventType).Any(seasons =>
        seasons.All(season => season.aActiveEndDate <= TimeUtil.UtcNow || season.aActiveStartDate > TimeUtil.UtcNow.AddDays(1)));

    public GMEventClanLeague? GetNextClanLeagueEvent()
    {
        if (GetActiveEvent(GMEVENT.CLANLEAGUE) is not { } active) return null;
        return (GMEventClanLeague?)First(e => e.aEventType == GMEVENT.CLANLEAGUE && e.aEventIdx == active.aEventIdx + 1);
    }

    /// <summary>The running season, else the next: the first one of a calendar that goes on for ever is long over.</summary>
    public GMEventClanBattle? GetDefaultClanMatchEvent() => (GMEventClanBattle?)First(e => e is { aEventType: GMEVENT.CLANBATTLE } && TimeUtil.UtcNow < e.aActiveEndDate);

    /// <summary>Lays out the rounds of every clan battle that hasn't ended, one after the other.</summary>
    public void UpdateClanBattleSeasonSchedule()
    {
        foreach (var battle in aSpecs.Values.OfType<GMEventClanBattle>())
        {
            if (TimeUtil.UtcNow >= battle.aActiveEndDate) continue;
            battle.ClearSchedule();
            if (ClanBattleAssetSpecTable.get.GetSpecsByAssetId(battle.aAssetId) is not { } rounds) continue;
            rounds.Sort((a, b) => a.aRound.CompareTo(b.aRound));
            var start = battle.aStartDate;
            foreach (var round in rounds)
            {
                var end = start.AddMinutes(round.aBattleTime);
                var next = end.AddMinutes(round.aArrangeTime);
                battle.AddSchedule(new(round.aRound, start, end, next));
                start = next;
            }
        }
    }

    internal GMEventSpec? First(Func<GMEventSpec, bool> pFits)
    {
        foreach (var spec in aSpecs.Values)
            if (pFits(spec)) return spec;
        return null;
    }

    protected override IList ReadByPosition(string? pText)
    {
        var rows = RowsByPosition<EventServerData>(pText);
        foreach (var row in rows) row.aContent = row.aContent.Replace("\"", "\"\""); // as it stands in the table
        return rows;
    }

    void _DeserializeSpec(byte[]? pBytes)
    {
        foreach (var row in Read<EventServerData>(pBytes))
            if (GMEventSpec.Make(row) is { } spec) aSpecs.Add(spec.GetKey(), spec);
    }
}
