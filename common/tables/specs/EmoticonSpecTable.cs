/*
 * Loads emoticons from CSV and finds them by code, each with its text key and animation trigger.
 */
using System.Collections;

namespace TeeSurge;

public sealed class EmoticonSpec(EmoticonTableData pRow)
{
    public int aCode => pRow.aCode;
    public int aType => pRow.aType;
    public string aEmoticonID => pRow.aEmoticonID;
    public string aLocalizingKey => pRow.aStringKey;
    public string aAnimationTrigger => pRow.aAnimationTrigger;
}

public sealed class EmoticonSpecTable : CSVTableSingleton<int, EmoticonSpec, EmoticonSpecTable>
{
    public static readonly string cCSVTablePath = "EmoticonTableCSV";

    public EmoticonSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public EmoticonSpec? GetSpec(int pId) => Find(pId);

    /// <summary>
    /// Gives only the row type and no list of columns, unlike the golf ball table, so how the text
    /// is split into fields rests on EmoticonTableData.
    /// </summary>
    protected override IList ReadByPosition(string? pText) => RowsByPosition<EmoticonTableData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<EmoticonTableData>(pBytes, r => new(r), s => s.aCode, RepeatedKey.KeepFirst);
}
