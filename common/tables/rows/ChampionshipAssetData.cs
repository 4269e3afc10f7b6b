/*
 * Describes how a championship is presented, with a stage entry for each of four levels and a
 * reward type. The stage entries are text, unlike the numeric StageID in ChampionshipDefaultData,
 * so a user of them has to interpret them.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ChampionshipAssetData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("title")] public string aTitle { get; set; } = "";
    [CsvColumn("medalicon")] public string aIcon { get; set; } = "";
    [CsvColumn("bg")] public string aBG { get; set; } = "";
    [CsvColumn("name")] public string aChampsName { get; set; } = "";
    [CsvColumn("beginner_stage")] public string aBeginnerStage { get; set; } = "";
    [CsvColumn("pro_stage")] public string aProStage { get; set; } = "";
    [CsvColumn("expert_stage")] public string aExpertStage { get; set; } = "";
    [CsvColumn("master_stage")] public string aMasterStage { get; set; } = "";
    [CsvColumn("reward_type")] public int aRewardType { get; set; }
}
