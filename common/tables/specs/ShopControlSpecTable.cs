/*
 * Serves whole-number shop settings by text key, loaded through Fill and read as a spec or
 * directly as a value.
 */
namespace TeeSurge;

public sealed class ShopControlSpec(ShopControlData pRow)
{
    public string aKey => pRow.aKey;
    public int aValue => pRow.aValue;
}

public sealed class ShopControlSpecTable : CSVTableSingleton<string, ShopControlSpec, ShopControlSpecTable>
{
    public static readonly string cCSVTablePath = "ShopControlCSV";

    public ShopControlSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopControlSpec? GetSpec(string pKey) => Find(pKey);
    /// <summary>
    /// A missing key reads as 0, so use GetSpec where absence must differ from a stored 0.
    /// </summary>
    public int GetValue(string pKey) => Find(pKey)?.aValue ?? 0;

    void _DeserializeSpec(byte[]? pBytes) => Fill<ShopControlData>(pBytes, r => new(r), s => s.aKey, RepeatedKey.KeepFirst);
}
