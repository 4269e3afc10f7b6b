/*
 * Looks up distance boxes by the pair of aId and highest tour, both of which a caller needs to
 * find a row.
 */
namespace TeeSurge;

/// <summary>The box of each distance target, by the player's highest tour.</summary>
public sealed class LongDriverRewardSpec(LongDriverRewardData pRow)
{
    public int aId => pRow.aId;
    public int aMaxTour => pRow.aMaxTour;

    /// <summary>
    /// Five entries from index 0, the same number as LongDriverAssetSpec.aDistance holds.
    /// </summary>
    public List<int> aItemBox { get; } = [pRow.aItemBox1, pRow.aItemBox2, pRow.aItemBox3, pRow.aItemBox4, pRow.aItemBox5];
}

public sealed class LongDriverRewardSpecTable : CSVTableSingleton<(int, int), LongDriverRewardSpec, LongDriverRewardSpecTable>
{
    public LongDriverRewardSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// Both values must match exactly; a tour without its own row is not replaced by a lower one
    /// here.
    /// </summary>
    public LongDriverRewardSpec? GetSpec(int pId, int pMaxTour) => Find((pId, pMaxTour));

    void _DeserializeSpec(byte[]? pBytes) => Fill<LongDriverRewardData>(pBytes, r => new(r), s => (s.aId, s.aMaxTour), RepeatedKey.KeepLast);
}
