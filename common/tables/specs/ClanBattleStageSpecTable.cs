/*
 * Keys the clan battle's stages by stage id on top of the shared stage table, and lists the maps
 * of the stages that an asset spec names.
 */
namespace TeeSurge;

public sealed class ClanBattleStageSpec(ClanBattleStageData pRow) : StageSpec(pRow);

public sealed class ClanBattleStageSpecTable : StageTable<ClanBattleStageSpec, ClanBattleStageSpecTable>
{
    public ClanBattleStageSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public List<int> GetMapNoList(ClanBattleAssetSpec pAssetSpec) => MapsOf(pAssetSpec.aStages);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ClanBattleStageData>(pBytes, r => new(r), s => s.aStageID, RepeatedKey.KeepLast);
}
