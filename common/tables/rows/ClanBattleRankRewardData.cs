/*
 * Maps a ranking, within a type, to an item box.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanBattleRankRewardData
{
    [CsvColumn("Type")] public int aType { get; set; }
    [CsvColumn("Ranking")] public int aRanking { get; set; }
    [CsvColumn("ItemBoxID")] public int aItemBoxID { get; set; }
}
