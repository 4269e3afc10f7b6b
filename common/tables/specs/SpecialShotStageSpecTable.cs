/*
 * Serves the stages of the special shots by id: the hole, the tee and arrow rules, points, wind
 * and aim radii. The constructor registers _DeserializeSpec, and GetSpec reads the specs it fills
 * in. Numbered columns become arrays when a spec is made, so an index has to be converted: radius
 * 5 is found at index 3 of aAimRadius.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The hole and the rules of one difficulty.</summary>
public sealed class SpecialShotStageSpec(SpecialShotStageData pRow)
{
    public int aStageID => pRow.aStageID;
    public int aCourses => pRow.aCourses;
    public int aHole => pRow.aHole;
    public int aRuleTee => pRow.aRuleTee;
    public int aRuleArrowSpeed => pRow.aRuleArrowSpeed;

    /// <summary>
    /// Index 0 is the first points column.
    /// </summary>
    public int[] aGetPoint { get; } = [pRow.aGetPoint1, pRow.aGetPoint2, pRow.aGetPoint3, pRow.aGetPoint4, pRow.aGetPoint5];

    // Three bands of wind; one whose weight is below 1 isn't in use.
    public int[] aRuleWindMin { get; } = [pRow.aRuleWind1Min, pRow.aRuleWind2Min, pRow.aRuleWind3Min];
    public int[] aRuleWindMax { get; } = [pRow.aRuleWind1Max, pRow.aRuleWind2Max, pRow.aRuleWind3Max];
    /// <summary>
    /// Shares its index with aRuleWindMin and aRuleWindMax; the three arrays must keep the same
    /// length and order.
    /// </summary>
    public int[] aRuleWindProb { get; } = [pRow.aRuleWind1Prob, pRow.aRuleWind2Prob, pRow.aRuleWind3Prob];

    /// <summary>The first entry is radius 2.</summary>
    public int[] aAimRadius { get; } = [pRow.aAimRadius2, pRow.aAimRadius3, pRow.aAimRadius4, pRow.aAimRadius5];
}

public sealed class SpecialShotStageSpecTable : CSVTableSingleton<int, SpecialShotStageSpec, SpecialShotStageSpecTable>
{
    public SpecialShotStageSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public SpecialShotStageSpec? GetSpec(int pStageID) => Find(pStageID);

    protected override IList ReadByPosition(string? pText) => RowsByPosition<SpecialShotStageData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<SpecialShotStageData>(pBytes, r => new(r), s => s.aStageID, RepeatedKey.Fail);
}
