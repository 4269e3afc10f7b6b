namespace TeeSurge;

[CsvObject]
public sealed class LongDriverAssetData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("course")] public int aCourse { get; set; }
    [CsvColumn("hole")] public int aHole { get; set; }
    [CsvColumn("main_rank")] public int aMainRank { get; set; }
    [CsvColumn("bg")] public string aBG { get; set; } = "";
    [CsvColumn("bg_version")] public int aBGVersion { get; set; }
    [CsvColumn("meta")] public int aMeta { get; set; }
    [CsvColumn("arrow_speed")] public int aArrowSpeed { get; set; }
    [CsvColumn("arrow_idx")] public int aArrowIdx { get; set; }
    [CsvColumn("wind_min")] public int aWindMin { get; set; }
    [CsvColumn("wind_max")] public int aWindMax { get; set; }
    [CsvColumn("wind_angle_min")] public int aWindAngleMin { get; set; }
    [CsvColumn("wind_angle_max")] public int aWindAngleMax { get; set; }
    [CsvColumn("distance_1")] public int aDistance1 { get; set; }
    [CsvColumn("distance_2")] public int aDistance2 { get; set; }
    [CsvColumn("distance_3")] public int aDistance3 { get; set; }
    [CsvColumn("distance_4")] public int aDistance4 { get; set; }
    [CsvColumn("distance_5")] public int aDistance5 { get; set; }
    [CsvColumn("reward")] public int aReward { get; set; }
    [CsvColumn("reward_rank")] public int aRewardRank { get; set; }
    [CsvColumn("bot")] public int aBot { get; set; }
}
