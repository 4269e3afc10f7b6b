/*
 * Serves the special shots by id, with their artwork, stages, prices and boxes. The constructor
 * registers _DeserializeSpec, which fills the table that GetSpec reads. Most values are read
 * through to the row, but the box limits and costs are gathered into arrays when the spec is made.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One special shot: a stage for each difficulty, and five boxes to buy for points.</summary>
public sealed class SpecialShotAssetSpec(SpecialShotAssetData pRow)
{
    public int aId => pRow.aId;
    public string aTitle => pRow.aTitle;
    public string aBg => pRow.aBg;
    public string aBg_Inner => pRow.aBg_inner;
    public string aBg_Bottom => pRow.aBg_bottom;
    public string aMediumBg => pRow.aMedium_bg;
    public string aMediumName => pRow.aMedium_name;
    public int aMediumVersion => pRow.aMedium_version;
    public string aHardBg => pRow.aHard_bg;
    public string aHardName => pRow.aHard_name;
    public int aHardVersion => pRow.aHard_version;
    public int aMediumStage => pRow.aMedium_stage;
    public int aHardStage => pRow.aHard_stage;
    public int aMeta => pRow.aMeta;
    public int aReward => pRow.aReward;
    public int aFreeShotCooltime => pRow.aFreeShotCooltime;
    public int aPayShotPrice => pRow.aPayShotPrice;

    /// <summary>
    /// Index 0 is box 1, and the same index in aGetItemBoxCostPoint belongs to the same box.
    /// Callers share this one array, so writing to it changes the spec for the others.
    /// </summary>
    public int[] aGetItemBoxMaxCount { get; } =
    [
        pRow.aGetItemBox1MaxCount, pRow.aGetItemBox2MaxCount, pRow.aGetItemBox3MaxCount, pRow.aGetItemBox4MaxCount, pRow.aGetItemBox5MaxCount,
    ];

    public int[] aGetItemBoxCostPoint { get; } =
    [
        pRow.aGetItemBox1CostPoint, pRow.aGetItemBox2CostPoint, pRow.aGetItemBox3CostPoint, pRow.aGetItemBox4CostPoint, pRow.aGetItemBox5CostPoint,
    ];
}

public sealed partial class SpecialShotAssetSpecTable : CSVTableSingleton<int, SpecialShotAssetSpec, SpecialShotAssetSpecTable>
{
    public SpecialShotAssetSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public SpecialShotAssetSpec? GetSpec(int pId) => Find(pId);

    /// <summary>
    /// Names the row type, which the base class can't tell from its own type arguments.
    /// </summary>
    protected override IList ReadByPosition(string? pText) => RowsByPosition<SpecialShotAssetData>(pText);

    /// <summary>
    /// A repeated id is handled as Fail here, not settled in favour of one of the rows.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<SpecialShotAssetData>(pBytes, r => new(r), s => s.aId, RepeatedKey.Fail);
}
