/*
 * Prices each further opening of a hole score by league division and open count, both packed into
 * one int key.
 */
namespace TeeSurge;

/// <summary>The coins for opening a hole score once more.</summary>
public sealed class ClanBattleScoreOpenSpec(ClanBattleScoreOpenData pRow)
{
    public int aLeagueDivision => pRow.aLeagueDivision;
    public int aOpenCount => pRow.aOpenCount;
    public long aOpenCost => pRow.aOpenCost;
    /// <summary>
    /// Division 3 with open count 2 gives 302, which needs counts below 100. GetOpenCost builds the
    /// same key by itself, so the two must change together.
    /// </summary>
    public int aKey => aOpenCount + aLeagueDivision * 100;
}

public sealed class ClanBattleScoreOpenSpecTable : CSVTableSingleton<int, ClanBattleScoreOpenSpec, ClanBattleScoreOpenSpecTable>
{
    public static readonly string cCSVTablePath = "ClanMatchScoreCSV";

    public ClanBattleScoreOpenSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public long GetOpenCost(int pLeagueDivision, int pOpenCount) => Find(pOpenCount + pLeagueDivision * 100)?.aOpenCost ?? 0;

    void _DeserializeSpec(byte[]? pBytes) => Fill<ClanBattleScoreOpenData>(pBytes, r => new(r), s => s.aKey, RepeatedKey.Fail);
}
