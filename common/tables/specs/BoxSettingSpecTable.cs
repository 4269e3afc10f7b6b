/*
 * Looks up box settings by text key. The constructor registers the deserializer, which wraps each
 * row in a spec, and both getters then search by the same key.
 */
namespace TeeSurge;

public sealed class BoxSettingSpec(BoxSettingData pRow)
{
    public string aKey => pRow.aKey;
    public int aValue => pRow.aValue;
}

/// <summary>Times of the boxes, in seconds.</summary>
public sealed class BoxSettingSpecTable : CSVTableSingleton<string, BoxSettingSpec, BoxSettingSpecTable>
{
    public static readonly string cCSVTablePath = "BoxSettingTableCSV";

    public BoxSettingSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public BoxSettingSpec? GetSpec(string pKey) => Find(pKey);
    /// <summary>
    /// A missing key gives 0, which looks the same as a stored 0; use GetSpec where the difference
    /// matters.
    /// </summary>
    public int GetValue(string pKey) => Find(pKey)?.aValue ?? 0;

    void _DeserializeSpec(byte[]? pBytes) => Fill<BoxSettingData>(pBytes, r => new(r), s => s.aKey, RepeatedKey.KeepFirst);
}
