/*
 * Holds the comeback rewards, one item to a row with its day and time, for lookup by id or as a
 * whole list.
 */
namespace TeeSurge;

public sealed class ComebackRewardSpec(ComebackRewardData pRow)
{
    public int aID => pRow.aID;
    public int aDay => pRow.aDay;
    public int aTime => pRow.aTime;
    public int aItemType => pRow.aItemType_1;
    public int aItemCode => pRow.aItemCode_1;
    public int aItemCount => pRow.aItemCount_1;
}

public sealed class ComebackRewardSpecTable : CSVTableSingleton<int, ComebackRewardSpec, ComebackRewardSpecTable>
{
    public static readonly string cCSVTablePath = "ComebackRewardCSV";

    public ComebackRewardSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ComebackRewardSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// Builds a new list on each call, so a caller may reorder it without touching the table. The
    /// order is by id, not by day.
    /// </summary>
    public List<ComebackRewardSpec> GetSpecList() => [.. aSpecs.Values.OrderBy(s => s.aID)];

    void _DeserializeSpec(byte[]? pBytes) => Fill<ComebackRewardData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
