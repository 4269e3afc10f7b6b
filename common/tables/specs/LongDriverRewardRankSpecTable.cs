/*
 * Looks up ranking boxes by the pair of ranking line and highest tour. The loader builds that pair
 * from each row, and GetSpec must pass its arguments in the same order.
 */
namespace TeeSurge;

/// <summary>The box of each line of the season's ranking, by the player's highest tour.</summary>
public sealed class LongDriverRewardRankSpec(LongDriverRewardRankData pRow)
{
    public int aId => pRow.aId;
    public int aMaxTour => pRow.aMaxTour;

    /// <summary>
    /// Zero-based, so aItemBox[0] is aItemBox1 and aItemBox[9] is aItemBox10.
    /// </summary>
    public List<int> aItemBox { get; } =
    [
        pRow.aItemBox1, pRow.aItemBox2, pRow.aItemBox3, pRow.aItemBox4, pRow.aItemBox5,
        pRow.aItemBox6, pRow.aItemBox7, pRow.aItemBox8, pRow.aItemBox9, pRow.aItemBox10,
    ];
}

public sealed class LongDriverRewardRankSpecTable : CSVTableSingleton<(int, int), LongDriverRewardRankSpec, LongDriverRewardRankSpecTable>
{
    public LongDriverRewardRankSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public LongDriverRewardRankSpec? GetSpec(int pId, int pMaxTour) => Find((pId, pMaxTour));

    /// <summary>
    /// The same aId may appear once per tour; only a repeat of the whole pair falls under KeepLast.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<LongDriverRewardRankData>(pBytes, r => new(r), s => (s.aId, s.aMaxTour), RepeatedKey.KeepLast);
}
