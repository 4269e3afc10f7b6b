/*
 * Holds the clan points for a score in a round of a division, two pairs of score and reward to a
 * row. GetSpec reads by row id, whereas GetClanPoint scans the rows, since division and round
 * aren't part of the key.
 */
namespace TeeSurge;

public sealed class ClanChampsRewardSpec(ClanChampsRewardData pRow)
{
    public int aID => pRow.aID;
    public int aDivision => pRow.aDivision;
    public int aRound => pRow.aRound;
    public int aScore_0 => pRow.aScore_0;
    public int aScore_1 => pRow.aScore_1;
    public int aReward_0 => pRow.aReward_0;
    public int aReward_1 => pRow.aReward_1;
}

public sealed class ClanChampsRewardSpecTable : CSVTableSingleton<int, ClanChampsRewardSpec, ClanChampsRewardSpecTable>
{
    public static readonly string cCSVTablePath = "ClanChampsRewardCSV";

    public ClanChampsRewardSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ClanChampsRewardSpec? GetSpec(int pId) => Find(pId);

    /// <summary>
    /// A score must equal one of the two exactly. If neither fits, the scan goes on to further rows
    /// of the same division and round, and ends at 0.
    /// </summary>
    public int GetClanPoint(int pDivision, int pRound, int pScore)
    {
        foreach (var spec in aSpecs.Values)
        {
            if (spec.aDivision != pDivision || spec.aRound != pRound) continue;
            if (spec.aScore_0 == pScore) return spec.aReward_0;
            if (spec.aScore_1 == pScore) return spec.aReward_1;
        }
        return 0;
    }

    void _DeserializeSpec(byte[]? pBytes) => Fill<ClanChampsRewardData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
