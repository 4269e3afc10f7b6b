/*
 * Loads the guide line settings for full shots and for putts, keyed by distance. Both tables share
 * all their reading code in GuideTable and differ only in their path.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Where a guide line of up to this length is full, in thousandths of the line.</summary>
public sealed class GolfGuideSpec(GolfClubGuideData pRow)
{
    public int aDistance => pRow.aDistance;
    public int aAlphOne => pRow.aAlpha_1;
    public int aAlphaTwo => pRow.aAlpha_2;
}

/// <summary>
/// T is the concrete table itself. That makes the base of each table a separate type with its own
/// static members, so the two cannot mix.
/// </summary>
public abstract class GuideTable<T> : SortedTable<GolfGuideSpec, T> where T : GuideTable<T>, new()
{
    protected GuideTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public List<int> GetSortKey() => aSortedKey;

    protected override IList ReadByPosition(string? pText) => RowsByPosition<GolfClubGuideData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfClubGuideData>(pBytes, r => new(r), s => s.aDistance, RepeatedKey.KeepFirst);
}

/// <summary>For full shots.</summary>
public sealed class GolfGuideSpecTable : GuideTable<GolfGuideSpecTable>
{
    public static readonly string cCSVTablePath = "GolfClubGuideCSV";
}

public sealed class GolfPuttingGuideSpecTable : GuideTable<GolfPuttingGuideSpecTable>
{
    public static readonly string cCSVTablePath = "GolfClubPuttingGuideCSV";
}
