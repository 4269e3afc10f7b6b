/*
 * Groups the rank rewards of championships by reward type and division. Loading sorts the rows
 * into mRewardSpecs under a combined key, and GetSpecList builds the same key to fetch a group.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The box of one final rank.</summary>
public sealed class ChampionShipRewardSpec(ChampionshipRewardData pRow)
{
    public int aRewardType => pRow.aRewardType;
    public int aDivision => pRow.aDivision;
    public int aRanking => pRow.aRanking;
    public int aItemBoxID => pRow.aItemBoxID;
}

public sealed class ChampionShipRewardSpecTable : CSVTableSingleton<int, ChampionShipRewardSpec, ChampionShipRewardSpecTable>
{
    /// <summary>
    /// The table's own store, filled in place of the base class's aSpecs.
    /// </summary>
    Dictionary<int, List<ChampionShipRewardSpec>> mRewardSpecs = [];

    public ChampionShipRewardSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// Type 3 and division 2 give 32. Keys stay distinct while divisions run from 0 to 9; type 1
    /// with division 12 would meet type 2 with division 2 at 22.
    /// </summary>
    public static int GetGroupKey(int pRewardType, int pDivision) => pDivision + pRewardType * 10;

    /// <summary>
    /// Null means the group is unknown, an empty list that it exists without ranks. The list is the
    /// table's own, so do not change it.
    /// </summary>
    public List<ChampionShipRewardSpec>? GetSpecList(int pRewardType, int pDivision) => mRewardSpecs.GetValueOrDefault(GetGroupKey(pRewardType, pDivision));

    public override void Clear()
    {
        base.Clear();
        // The base class does not know this dictionary. A new one is put in place, so lists handed
        // out before keep their content.
        mRewardSpecs = [];
    }

    protected override IList ReadByPosition(string? pText) => RowsByPosition<ChampionshipRewardData>(pText);

    // A row of rank 0 only says that its group exists.
    void _DeserializeSpec(byte[]? pBytes)
    {
        foreach (var row in Read<ChampionshipRewardData>(pBytes))
        {
            var group = GetGroupKey(row.aRewardType, row.aDivision);
            if (row.aRanking != 0) Group(mRewardSpecs, group, new(row));
            else mRewardSpecs.TryAdd(group, []);
        }
    }
}
