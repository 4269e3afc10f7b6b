/*
 * Holds a clan league's promotion, keep and relegation numbers and two rewards, each a type with a
 * count. The league's own number comes from the ClanLeague column, and the lock image is a number
 * while the division icon is text.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanLeagueData
{
    [CsvColumn("ClanLeague")] public int aLeagueID { get; set; }
    [CsvColumn("Promotion")] public int aPromotion { get; set; }
    [CsvColumn("Keep")] public int aKeep { get; set; }
    [CsvColumn("Relegation")] public int aRelegation { get; set; }
    [CsvColumn("RewardType_1")] public int aRewardType_1 { get; set; }
    [CsvColumn("RewardCount_1")] public int aRewardCount_1 { get; set; }
    [CsvColumn("RewardType_2")] public int aRewardType_2 { get; set; }
    [CsvColumn("RewardCount_2")] public int aRewardCount_2 { get; set; }
    [CsvColumn("LockImage")] public int aLockImage { get; set; }
    [CsvColumn("Division_Icon")] public string aDivisionIcon { get; set; } = "";
}
