/*
 * Stores pass benefits by id. PassSpec.GetBuffValue reads this table, comparing aBuffType with the
 * type asked for and returning aValue.
 */
namespace TeeSurge;

/// <summary>What a pass gives while it runs.</summary>
public sealed class PassBuffSpec(PassBuffData pRow)
{
    public int aID => pRow.aID;
    public int aBuffType => pRow.aBuffType;
    public int aCondition1 => pRow.aCondition1;
    public int aValue => pRow.aValue;
    public string aBuffImage => pRow.aBuffImage;
}

public sealed class PassBuffSpecTable : CSVTableSingleton<int, PassBuffSpec, PassBuffSpecTable>
{
    public static readonly string cCSVTablePath = "PassBuffCSV";

    public PassBuffSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// A null result is expected by PassSpec, which treats an unknown benefit id as no match.
    /// </summary>
    public PassBuffSpec? GetSpec(int pId) => Find(pId);

    void _DeserializeSpec(byte[]? pBytes) => Fill<PassBuffData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
