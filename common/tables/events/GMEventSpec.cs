/*
 * Turns scheduled rows into typed events and tells which window the present moment falls in. Make
 * chooses the class by the row's event type, the base class parses the four dates, and each
 * derived class reads its own content. The window tests ask TimeUtil.UtcNow at every call, so
 * their answers change while the object stays the same.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>
/// The table's rows carry these as numbers, so the order matters: CHAMSSINGLE is set to 4, and
/// those after it run from 5 to 8. A member inserted among them would shift the later ones.
/// </summary>
public enum GMEVENT { NONE, CHAMPIONSHIP, SPECIALSHOT, CHAMSSINGLE = 4, LONGDRIVER, PUTTCHALLENGE, CLANLEAGUE, CLANBATTLE }

/// <summary>
/// A timed event, on the server's clock. In its active window it is shown, in its available window it can be
/// played; both include their start and leave out their end.
/// </summary>
public abstract class GMEventSpec(EventServerData pRow)
{
    public int aEventUid => pRow.aEventUid;
    /// <summary>
    /// GetNextClanLeagueEvent looks for the active league's index plus 1, so successive leagues
    /// need successive numbers.
    /// </summary>
    public int aEventIdx => pRow.aEventIdx;
    public int aShard => pRow.aShard;
    public GMEVENT aEventType => (GMEVENT)pRow.aEventType;
    public DateTime aActiveStartDate { get; } = ReadDate(pRow.aActiveStartDate);
    public DateTime aActiveEndDate { get; } = ReadDate(pRow.aActiveEndDate);
    public DateTime aStartDate { get; } = ReadDate(pRow.aStartDate);
    public DateTime aEndDate { get; private set; } = ReadDate(pRow.aEndDate);

    public string GetKey() => $"{aEventUid}_{aEventIdx}";
    public bool IsActive() => Contains(aActiveStartDate, aActiveEndDate);
    public bool IsAvailable() => Contains(aStartDate, aEndDate);
    public TimeSpan GetEventOpenRemainTime() => TimeUntil(aStartDate);
    /// <summary>
    /// Moves the end of the available window but not of the active one. For a clan league this also
    /// moves the start of the tallying.
    /// </summary>
    public void UpdateEndDate(DateTime pDate) => aEndDate = pDate;

    /// <summary>The record of the row's kind; none for kinds without one.</summary>
    internal static GMEventSpec? Make(EventServerData pRow) => (GMEVENT)pRow.aEventType switch
    {
        GMEVENT.SPECIALSHOT => new GMEventSpecialShot(pRow),
        GMEVENT.CHAMSSINGLE => new GMEventChampionShip(pRow),
        GMEVENT.LONGDRIVER => new GMEventLongDriver(pRow),
        GMEVENT.PUTTCHALLENGE => new GMEventPuttChallenge(pRow),
        GMEVENT.CLANLEAGUE => new GMEventClanLeague(pRow),
        GMEVENT.CLANBATTLE => new GMEventClanBattle(pRow),
        _ => null,
    };

    internal static bool Contains(DateTime pStart, DateTime pEnd)
    {
        var now = TimeUtil.UtcNow;
        return pStart <= now && now < pEnd;
    }

    /// <summary>
    /// A date that has passed gives zero, so callers never get a negative span.
    /// </summary>
    internal static TimeSpan TimeUntil(DateTime pDate)
    {
        var left = pDate - TimeUtil.UtcNow;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    /// <summary>
    /// Throws on text that is no whole number, where EventContent.GetInt would give 0.
    /// </summary>
    protected static int ReadNumber(string pContent) => int.Parse(pContent, NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <summary>
    /// The text has to match exactly, milliseconds and Z included, or this throws. Z is matched as
    /// a plain letter, so the styles are what make the time UTC; without AdjustToUniversal it would
    /// be converted to local time and no longer compare rightly with UtcNow.
    /// </summary>
    static DateTime ReadDate(string pText) => DateTime.ParseExact(pText, "yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture,
        DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
}

public sealed class GMEventSpecialShot(EventServerData pRow) : GMEventSpec(pRow)
{
    public int aID { get; } = ReadNumber(pRow.aContent);
}

public sealed class GMEventLongDriver(EventServerData pRow) : GMEventSpec(pRow)
{
    public int aID { get; } = ReadNumber(pRow.aContent);
}

public sealed class GMEventPuttChallenge(EventServerData pRow) : GMEventSpec(pRow)
{
    public int aID { get; } = ReadNumber(pRow.aContent);
}

public sealed class GMEventClanLeague(EventServerData pRow) : GMEventSpec(pRow)
{
    public int aClanQuestVersion { get; } = ReadNumber(pRow.aContent);
    public int aClanSeason => aEventIdx;

    /// <summary>The league has ended and its results are being counted.</summary>
    public bool isTallying() => Contains(aEndDate, aActiveEndDate);
}
