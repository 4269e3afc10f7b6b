/*
 * Holds the putt challenges, keyed by aId. Rows are wrapped by _DeserializeSpec through Fill, then
 * served singly or as a whole list.
 */
namespace TeeSurge;

/// <summary>One putt challenge: its hole, arrow and reward steps.</summary>
public sealed class PuttAssetSpec(PuttAssetData pRow)
{
    public int aId => pRow.aId;
    public int aCourse => pRow.aCourse;
    public int aHole => pRow.aHole;
    public string aBG => pRow.aBG;
    public int aBGVersion => pRow.aBGVersion;
    public int aMeta => pRow.aMeta;
    public int aArrowSpeed => pRow.aArrowSpeed;
    public int aArrowIdx => pRow.aArrowIdx;
    public int aPosMaxCount => pRow.aPosMaxCount;
    public int aRewardCount01 => pRow.aRewardCount01;
    public int aRewardCount02 => pRow.aRewardCount02;
    public int aRewardCount03 => pRow.aRewardCount03;
    public int aRewardCount04 => pRow.aRewardCount04;
    public int aRewardCount05 => pRow.aRewardCount05;

    /// <summary>
    /// Adds the counts of the five steps, so 1, 1, 2, 2 and 3 give 9; a step left at 0 adds
    /// nothing.
    /// </summary>
    public int GetTotalRewardCount() => aRewardCount01 + aRewardCount02 + aRewardCount03 + aRewardCount04 + aRewardCount05;
}

public sealed class PuttAssetSpecTable : CSVTableSingleton<int, PuttAssetSpec, PuttAssetSpecTable>
{
    public PuttAssetSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public PuttAssetSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// A fresh list each time, so reordering it leaves aSpecs as it was, though the specs are the
    /// same objects.
    /// </summary>
    public List<PuttAssetSpec> GetAllSpec() => [.. aSpecs.Values];

    /// <summary>
    /// With KeepLast, a later row is meant to win over an earlier one with the same aId.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<PuttAssetData>(pBytes, r => new(r), s => s.aId, RepeatedKey.KeepLast);
}
