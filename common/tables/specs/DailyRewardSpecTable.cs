/*
 * Stores login rewards twice: in the base map under package id and login day, for the lookup of
 * one day, and in lists by package id, for the whole run of days. One load fills both, and Clear
 * must empty both.
 */
namespace TeeSurge;

/// <summary>What a start package gives on one day of login.</summary>
public sealed class DailyRewardSpec(DailyRewardAssetData pRow)
{
    public int aId => pRow.aId;
    public int aLoginDay => pRow.aLoginDay;
    public int aRewardType => pRow.aRewardType;
    public int aRewardCode => pRow.aRewardCode;
    public int aRewardCount => pRow.aRewardCount;
}

public sealed class DailyRewardSpecTable : CSVTableSingleton<(int, int), DailyRewardSpec, DailyRewardSpecTable>
{
    /// <summary>
    /// GetSpecList returns these lists themselves, so a caller that changes one changes the table.
    /// </summary>
    readonly Dictionary<int, List<DailyRewardSpec>> mSpecsByAssetId = [];

    public DailyRewardSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public DailyRewardSpec? GetSpec(int pAssetId, int pLoginDay) => Find((pAssetId, pLoginDay));

    /// <summary>The days of one package, the first first.</summary>
    public List<DailyRewardSpec>? GetSpecList(int pAssetId) => mSpecsByAssetId.GetValueOrDefault(pAssetId);

    public override void Clear()
    {
        base.Clear();
        mSpecsByAssetId.Clear();
    }

    void _DeserializeSpec(byte[]? pBytes)
    {
        Fill<DailyRewardAssetData>(pBytes, r => new(r), s => (s.aId, s.aLoginDay), RepeatedKey.KeepLast, s => Group(mSpecsByAssetId, s.aId, s));
        // Grouping adds days as they are read, so the lists can be sorted only once the last row
        // is in.
        foreach (var days in mSpecsByAssetId.Values) days.Sort((a, b) => a.aLoginDay.CompareTo(b.aLoginDay));
    }
}
