/*
 * Describes one round of a clan battle; the rows that share an aId make up a season, which
 * EventSpecTable sorts by aRound.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanBattleAssetData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("round")] public int aRound { get; set; }
    /// <summary>
    /// In minutes, like arrangetime: 60 and 30 start the next battle 90 minutes after this one.
    /// </summary>
    [CsvColumn("battletime")] public int aBattleTime { get; set; }
    [CsvColumn("arrangetime")] public int aArrangeTime { get; set; }
    [CsvColumn("stages")] public string aStages { get; set; } = "";
    [CsvColumn("winrewardcode")] public int aWinRewardCode { get; set; }
    [CsvColumn("winrewardcount")] public int aWinRewardCount { get; set; }
    [CsvColumn("attendrewardcode")] public int aAttendRewardCode { get; set; }
    [CsvColumn("attendrewardcount")] public int aAttendRewardCount { get; set; }
}
