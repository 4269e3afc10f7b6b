/*
 * Finds the reward box of a clan, either by its exact rank or by its percentage bracket. Loading
 * splits the rows by type: FIXED rows go into the keyed map, BY_RATE rows into a list that keeps
 * the order of the file, and other rows are dropped.
 */
namespace TeeSurge;

public enum RankRewardType { NONE, FIXED, BY_RATE }

/// <summary>The box of one rank, or of the clans up to a percentage of all ranked ones.</summary>
public sealed class ClanBattleRankRewardSpec(ClanBattleRankRewardData pRow, int pPrevRanking)
{
    public RankRewardType aType => (RankRewardType)pRow.aType;

    /// <summary>Where the percentage row before this one ended.</summary>
    public int aPrevRanking => pPrevRanking;

    public int aRanking => pRow.aRanking;
    public int aItemBoxID => pRow.aItemBoxID;
}

public sealed class ClanBattleRankRewardSpecTable : CSVTableSingleton<int, ClanBattleRankRewardSpec, ClanBattleRankRewardSpecTable>
{
    readonly List<ClanBattleRankRewardSpec> mSpecsByRate = [];

    public ClanBattleRankRewardSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public int GetItemBoxID(int pRanking) => Find(pRanking)?.aItemBoxID ?? 0;

    /// <summary>
    /// The first bracket whose upper bound reaches the rate wins, so the rows must come in
    /// ascending order: with bounds 10 and 30, a rate of 11 gets the second box and 31 gets 0.
    /// </summary>
    public int GetItemBoxIDByRate(int pRate)
    {
        foreach (var spec in mSpecsByRate)
            if (spec.aRanking >= pRate) return spec.aItemBoxID;
        return 0;
    }

    public List<ClanBattleRankRewardSpec> GetSpecList() => [.. aSpecs.Values.OrderBy(s => s.aRanking), .. mSpecsByRate];

    public override void Clear()
    {
        base.Clear();
        mSpecsByRate.Clear();
    }

    void _DeserializeSpec(byte[]? pBytes)
    {
        var rate = 0;
        foreach (var row in new CsvSerializer().Deserialize<ClanBattleRankRewardData>(pBytes))
        {
            // Here rate is still the bound of the previous percentage row; FIXED rows in between
            // don't move it.
            var spec = new ClanBattleRankRewardSpec(row, rate);
            if (spec.aType == RankRewardType.FIXED) aSpecs[spec.aRanking] = spec;
            if (spec.aType != RankRewardType.BY_RATE) continue;
            mSpecsByRate.Add(spec);
            rate = spec.aRanking;
        }
    }
}
