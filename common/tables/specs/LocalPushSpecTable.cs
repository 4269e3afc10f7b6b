using System.Collections;

namespace TeeSurge;

/// <summary>A reminder for a player who stays away: days from now, and the local time of day.</summary>
public sealed class LocalPushSpec(PushTableData pRow)
{
    public int aDay => pRow.aPushDay;
    public int aHour => pRow.aHour;
    public int aMin => pRow.aMin;
    public string aStringKey => pRow.aDescKey;
}

public sealed class LocalPushSpecTable : CSVTableSingleton<int, LocalPushSpec, LocalPushSpecTable>
{
    public static readonly string cCSVTablePath = "PushTableCSV";

    public LocalPushSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public LocalPushSpec? GetSpec(int pId) => Find(pId);

    protected override IList ReadByPosition(string? pText) => RowsByPosition<PushTableData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<PushTableData>(pBytes, r => new(r), s => s.aDay, RepeatedKey.KeepFirst);
}
