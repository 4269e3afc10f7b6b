/*
 * Maps a reward type and a tour bound to five item box ids, numbered 1 to 5 like the box columns
 * of SpecialShotAssetData.
 */
namespace TeeSurge;

[CsvObject]
public sealed class SpecialShotRewardData
{
    [CsvColumn("RewardType")] public int aRewardType { get; set; }
    /// <summary>
    /// Several rows can share a reward type and differ in this bound, so the type alone need not
    /// find one row.
    /// </summary>
    [CsvColumn("MaxTour")] public int aMaxTour { get; set; }
    [CsvColumn("ItemBoxID_1")] public int aItemBoxID_1 { get; set; }
    [CsvColumn("ItemBoxID_2")] public int aItemBoxID_2 { get; set; }
    [CsvColumn("ItemBoxID_3")] public int aItemBoxID_3 { get; set; }
    [CsvColumn("ItemBoxID_4")] public int aItemBoxID_4 { get; set; }
    [CsvColumn("ItemBoxID_5")] public int aItemBoxID_5 { get; set; }
}
