/*
 * Provides launch speed constants in rows keyed by minimum distance. The loader feeds Fill, and
 * the ordered lookup is left to SortedTable.
 */
using System.Collections;

namespace TeeSurge;

public sealed class MathVelocitySpec(MathVelocityData pRow)
{
    public int aMinDistance => pRow.aMinDist;
    public int aLogConstMilli => pRow.aLogConst;
}

/// <summary>The launch speed by distance; both in thousandths.</summary>
public sealed class MathVelocitySpecTable : SortedTable<MathVelocitySpec, MathVelocitySpecTable>
{
    public static readonly string cCSVTablePath = "MathVelocityCSV";

    public MathVelocitySpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    protected override IList ReadByPosition(string? pText) => RowsByPosition<MathVelocityData>(pText);

    /// <summary>
    /// The key is the lower bound of a row's distance, so two rows with the same bound compete and
    /// KeepFirst decides.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<MathVelocityData>(pBytes, r => new(r), s => s.aMinDistance, RepeatedKey.KeepFirst);
}
