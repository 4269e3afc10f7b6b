/*
 * Loads the text keys and colours of clan chat messages from CSV and finds them by id. Each spec
 * reads straight through to its row, and callers of GetSpec must be ready for null.
 */
namespace TeeSurge;

/// <summary>How a system message of the clan chat reads and looks.</summary>
public sealed class ClanChatSpec(ClanChatData pRow)
{
    public int aID => pRow.aID;
    public string aStringKey => pRow.aStringKey;
    public string aBgColor => pRow.aBgColor;
    public string aFontDescColor => pRow.aFontDescColor;
    public string aFontTimeColor => pRow.aFontTimeColor;
}

public sealed class ClanChatSpecTable : CSVTableSingleton<int, ClanChatSpec, ClanChatSpecTable>
{
    public static readonly string cCSVTablePath = "ClanChatCSV";

    public ClanChatSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ClanChatSpec? GetSpec(int pId) => Find(pId);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ClanChatData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
