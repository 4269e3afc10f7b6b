/*
 * Holds an open count and an open cost for a league division.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanBattleScoreOpenData
{
    [CsvColumn("LeagueDivision")] public int aLeagueDivision { get; set; }
    [CsvColumn("OpenCount")] public int aOpenCount { get; set; }
    [CsvColumn("OpenCost")] public int aOpenCost { get; set; }
}
