/*
 * Maps a ranking, within a reward type and division, to an item box.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ChampionshipRewardData
{
    [CsvColumn("RewardType")] public int aRewardType { get; set; }
    [CsvColumn("Division")] public int aDivision { get; set; }
    [CsvColumn("Ranking")] public int aRanking { get; set; }
    [CsvColumn("ItemBoxID")] public int aItemBoxID { get; set; }
}
