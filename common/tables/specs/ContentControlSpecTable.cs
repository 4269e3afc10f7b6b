/*
 * Loads the conditions for lobby content, such as tours, plays and trophies, from CSV and finds
 * them by id. The specs only carry the numbers; comparing them with a player's progress is left to
 * the caller.
 */
namespace TeeSurge;

/// <summary>When a piece of the lobby appears.</summary>
public sealed class ContentControlSpec(ContentControlSpecData pRow)
{
    /// <summary>
    /// Values count up from 0, so MAX is 5, one past the last content.
    /// </summary>
    public enum E_CONTENT { NONE, LEFT_BANNER, RIGHT_BANNER, APP_REVIEW, WIND_TUTORIAL, MAX }

    public int aId => pRow.aId;
    public int aUseCheck => pRow.aUseCheck;
    public int aOpenTour => pRow.aOpenTour;
    public int aPlayTour => pRow.aPlayTour;
    public int aTourPlayCount => pRow.aTourPlayCount;
    public int aMaxTrophy => pRow.aMaxTrophy;
}

public sealed class ContentControlSpecTable : CSVTableSingleton<int, ContentControlSpec, ContentControlSpecTable>
{
    public static readonly string cCSVTablePath = "LobbyContentOnOffCSV";

    public ContentControlSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ContentControlSpec? GetSpec(int pIndex) => Find(pIndex);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ContentControlSpecData>(pBytes, r => new(r), s => s.aId, RepeatedKey.KeepFirst);
}
