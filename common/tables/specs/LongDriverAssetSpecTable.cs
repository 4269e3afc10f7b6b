/*
 * Holds the long drive definitions, keyed by aId. The constructor registers _DeserializeSpec,
 * which has Fill wrap each row in a spec; callers then take one by id or a list of them all.
 */
namespace TeeSurge;

/// <summary>One long drive: its hole, wind, arrow and targets.</summary>
public sealed class LongDriverAssetSpec(LongDriverAssetData pRow)
{
    /// <summary>
    /// These properties read the row on each access, while aDistance copies its five values once at
    /// construction, so a later change to the row would show here but not in that list.
    /// </summary>
    public int aId => pRow.aId;
    public int aCourse => pRow.aCourse;
    public int aHole => pRow.aHole;
    public int aMainRank => pRow.aMainRank;
    public string aBG => pRow.aBG;
    public int aBGVersion => pRow.aBGVersion;
    public int aMeta => pRow.aMeta;
    public int aArrowSpeed => pRow.aArrowSpeed;
    public int aArrowIdx => pRow.aArrowIdx;
    public int aWindMin => pRow.aWindMin;
    public int aWindMax => pRow.aWindMax;
    public int aWindAngleMin => pRow.aWindAngleMin;
    public int aWindAngleMax => pRow.aWindAngleMax;
    public int aReward => pRow.aReward;
    public int aRewardRank => pRow.aRewardRank;
    public int aBot => pRow.aBot;

    /// <summary>The targets in thousandths of a yard, each with its box.</summary>
    public List<int> aDistance { get; } = [pRow.aDistance1, pRow.aDistance2, pRow.aDistance3, pRow.aDistance4, pRow.aDistance5];
}

public sealed class LongDriverAssetSpecTable : CSVTableSingleton<int, LongDriverAssetSpec, LongDriverAssetSpecTable>
{
    public LongDriverAssetSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public LongDriverAssetSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// Builds a new list per call, so a caller may sort or trim it without touching aSpecs; the
    /// specs inside are shared.
    /// </summary>
    public List<LongDriverAssetSpec> GetAllSpec() => [.. aSpecs.Values];

    void _DeserializeSpec(byte[]? pBytes) => Fill<LongDriverAssetData>(pBytes, r => new(r), s => s.aId, RepeatedKey.KeepLast);
}
