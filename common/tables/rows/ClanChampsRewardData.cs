/*
 * Holds two scores and two rewards for a division and round, numbered from 0, not from 1 as in
 * ChampionshipDefaultData.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanChampsRewardData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("Division")] public int aDivision { get; set; }
    [CsvColumn("Round")] public int aRound { get; set; }
    [CsvColumn("Score_0")] public int aScore_0 { get; set; }
    [CsvColumn("Score_1")] public int aScore_1 { get; set; }
    [CsvColumn("Reward_0")] public int aReward_0 { get; set; }
    [CsvColumn("Reward_1")] public int aReward_1 { get; set; }
}
