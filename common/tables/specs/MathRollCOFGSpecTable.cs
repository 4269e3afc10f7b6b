/*
 * Provides rolling friction weights in rows keyed by minimum speed, on top of SortedTable. Each
 * row becomes a spec whose dictionary maps ground types 1 to 14 and 99 to a weight; indexing it
 * with another type throws, so callers with an unchecked type should use TryGetValue.
 */
using System.Collections;

namespace TeeSurge;

public sealed class MathRollCOFGSpec(MathRollData pRow)
{
    public int aMinVelocity => pRow.aMinVel;

    /// <summary>By ground type, in thousandths.</summary>
    public Dictionary<int, int> aWeightMilli { get; } = new()
    {
        [1] = pRow.aVelWeight1, [2] = pRow.aVelWeight2, [3] = pRow.aVelWeight3, [4] = pRow.aVelWeight4, [5] = pRow.aVelWeight5,
        [6] = pRow.aVelWeight6, [7] = pRow.aVelWeight7, [8] = pRow.aVelWeight8, [9] = pRow.aVelWeight9, [10] = pRow.aVelWeight10,
        [11] = pRow.aVelWeight11, [12] = pRow.aVelWeight12, [13] = pRow.aVelWeight13, [14] = pRow.aVelWeight14, [99] = pRow.aVelWeight99,
    };
}

/// <summary>The weight of rolling friction by speed.</summary>
public sealed class MathRollCOFGSpecTable : SortedTable<MathRollCOFGSpec, MathRollCOFGSpecTable>
{
    public static readonly string cCSVTablePath = "MathCOFGCSV";

    public MathRollCOFGSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// The column list sets the order for reading by position: the minimum speed, then ground types
    /// 1 to 14. VelWeight99 is not among the named columns.
    /// </summary>
    protected override IList ReadByPosition(string? pText) => RowsByPosition<MathRollData>(pText,
        "MinVel,VelWeight1,VelWeight2,VelWeight3,VelWeight4,VelWeight5,VelWeight6,VelWeight7,VelWeight8,VelWeight9,VelWeight10," +
        "VelWeight11,VelWeight12,VelWeight13,VelWeight14");

    void _DeserializeSpec(byte[]? pBytes) => Fill<MathRollData>(pBytes, r => new(r), s => s.aMinVelocity, RepeatedKey.KeepFirst);
}
