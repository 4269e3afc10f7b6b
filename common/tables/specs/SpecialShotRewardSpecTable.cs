/*
 * Serves the item boxes of a special shot by reward type and tour. The constructor registers
 * _DeserializeSpec, and GetSpec finds its specs by the pair of both numbers.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The box of each reward slot, by the player's highest tour.</summary>
public sealed class SpecialShotRewardSpec(SpecialShotRewardData pRow)
{
    public int aRewardType => pRow.aRewardType;
    public int aMaxTour => pRow.aMaxTour;

    /// <summary>
    /// Index 0 holds the box of column 1, up to index 4 for column 5.
    /// </summary>
    public List<int> aItemBoxID { get; } = [pRow.aItemBoxID_1, pRow.aItemBoxID_2, pRow.aItemBoxID_3, pRow.aItemBoxID_4, pRow.aItemBoxID_5];
}

public sealed class SpecialShotRewardSpecTable : CSVTableSingleton<(int, int), SpecialShotRewardSpec, SpecialShotRewardSpecTable>
{
    public SpecialShotRewardSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// The tour is part of the key and not an upper bound, so it has to equal a row's aMaxTour.
    /// </summary>
    public SpecialShotRewardSpec? GetSpec(int pRewardType, int pMaxTour) => Find((pRewardType, pMaxTour));

    protected override IList ReadByPosition(string? pText) => RowsByPosition<SpecialShotRewardData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<SpecialShotRewardData>(pBytes, r => new(r), s => (s.aRewardType, s.aMaxTour), RepeatedKey.KeepLast);
}
