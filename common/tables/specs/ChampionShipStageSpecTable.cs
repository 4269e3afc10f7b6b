/*
 * Loads the holes of championships into the shared stage table, keyed by stage id. The spec adds
 * nothing to StageSpec but the row type it is built from.
 */
using System.Collections;

namespace TeeSurge;

public sealed class ChampionShipStageSpec(ChampionshipStageData pRow) : StageSpec(pRow);

public sealed class ChampionShipStageSpecTable : StageTable<ChampionShipStageSpec, ChampionShipStageSpecTable>
{
    public ChampionShipStageSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>The maps of all divisions.</summary>
    public List<int> GetMapNoList(ChampionShipAssetSpec pAssetSpec) => MapsOf(pAssetSpec.aStages.Values.SelectMany(s => s));

    protected override IList ReadByPosition(string? pText) => RowsByPosition<ChampionshipStageData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ChampionshipStageData>(pBytes, r => new(r), s => s.aStageID, RepeatedKey.KeepLast);
}
