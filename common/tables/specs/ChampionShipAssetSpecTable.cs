/*
 * Describes championships and the stages each division plays. Rows come in through the
 * deserializer that the constructor registers, and each becomes a spec whose stage lists are
 * parsed once, when it is built. Offline play skips that path and puts a spec in directly with
 * AddDummySpec. Two static helpers translate a championship's division and title for other parts
 * of the game.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>How one championship looks, and the stages of its divisions.</summary>
public sealed class ChampionShipAssetSpec(ChampionshipAssetData pRow)
{
    public int aId => pRow.aId;
    public string aTitle => pRow.aTitle;
    public string aIcon => pRow.aIcon;
    public string aBG => pRow.aBG;
    public string aChampsName => pRow.aChampsName;

    /// <summary>Stage ids by division, in the order of play.</summary>
    public Dictionary<ChampionShipAssetSpecTable.EDivision, List<int>> aStages { get; } = new()
    {
        [ChampionShipAssetSpecTable.EDivision.ROOKIE] = NumberList.Read(pRow.aBeginnerStage),
        [ChampionShipAssetSpecTable.EDivision.PRO] = NumberList.Read(pRow.aProStage),
        [ChampionShipAssetSpecTable.EDivision.EXPERT] = NumberList.Read(pRow.aExpertStage),
        [ChampionShipAssetSpecTable.EDivision.MASTER] = NumberList.Read(pRow.aMasterStage),
    };

    public int aRewardType => pRow.aRewardType;
}

public sealed class ChampionShipAssetSpecTable : CSVTableSingleton<int, ChampionShipAssetSpec, ChampionShipAssetSpecTable>
{
    /// <summary>
    /// NONE has no entry in aStages, so indexing that dictionary with it throws; check for it or
    /// use TryGetValue.
    /// </summary>
    public enum EDivision { NONE, ROOKIE, PRO, EXPERT, MASTER }

    public ChampionShipAssetSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ChampionShipAssetSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// The list is new, so callers may sort or trim it, but the specs in it are those of the table.
    /// </summary>
    public List<ChampionShipAssetSpec> GetAllSpec() => [.. aSpecs.Values];

    /// <summary>The division of the players' league on the same level.</summary>
    public static GolfLeagueSpecTable.EDivision ConvertDivision(EDivision pChampDivision) => pChampDivision switch
    {
        EDivision.ROOKIE => GolfLeagueSpecTable.EDivision.ROOKIE_1,
        EDivision.PRO => GolfLeagueSpecTable.EDivision.PRO_1,
        EDivision.EXPERT => GolfLeagueSpecTable.EDivision.EXPERT_1,
        EDivision.MASTER => GolfLeagueSpecTable.EDivision.MASTER_1,
        _ => GolfLeagueSpecTable.EDivision.NONE,
    };

    /// <summary>
    /// Accepts just "champ_title_0" followed by one digit from 1 to 9, 14 characters in all.
    /// "champ_title_03" leads to the text key "Community_Champs_Name03"; any other title, such as
    /// "champ_title_00" or "champ_title_010", gives an empty string.
    /// </summary>
    public static string GetChampsTitle(ChampionShipAssetSpec pSpec)
    {
        const string title = "champ_title_0";
        var known = pSpec.aTitle.Length == title.Length + 1 && pSpec.aTitle.StartsWith(title, StringComparison.Ordinal) && pSpec.aTitle[^1] is >= '1' and <= '9';
        return known ? Words.Of("Community_Champs_Name0" + pSpec.aTitle[^1]) : "";
    }

    /// <summary>For offline play: the table holds this one championship.</summary>
    public void AddDummySpec(ChampionShipAssetSpec pSpec)
    {
        // Must come first, or championships loaded earlier would stay beside the dummy.
        Clear();
        aSpecs[pSpec.aId] = pSpec;
    }

    /// <summary>
    /// Supplies the row type for reading the text by column position, so the order of the columns
    /// matters on this path.
    /// </summary>
    protected override IList ReadByPosition(string? pText) => RowsByPosition<ChampionshipAssetData>(pText);

    /// <summary>
    /// KeepLast is asked for here, so for a repeated id the later row is meant to win.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<ChampionshipAssetData>(pBytes, r => new(r), s => s.aId, RepeatedKey.KeepLast);
}
