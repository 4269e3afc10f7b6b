/*
 * Maps a nation id to its icon name and string key, loaded through Fill and read through Find.
 */
namespace TeeSurge;

public sealed class NationSpec(NationData pRow)
{
    public int aID => pRow.aID;
    public string aIconName => pRow.aIconName;
    public string aNationStringKey => pRow.aNationStringKey;
}

public sealed class NationSpecTable : CSVTableSingleton<int, NationSpec, NationSpecTable>
{
    public static readonly string cCSVTablePath = "ClanCountryCSV";

    public NationSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public NationSpec? GetSpec(int pType) => Find(pType);
    /// <summary>
    /// Null when the id has no row, as with GetNationKey, so callers need a fallback of their own.
    /// </summary>
    public string? GetIconName(int pType) => Find(pType)?.aIconName;
    public string? GetNationKey(int pType) => Find(pType)?.aNationStringKey;

    /// <summary>
    /// File order matters for a repeated aID, since the policy is KeepFirst.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<NationData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
