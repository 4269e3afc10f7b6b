namespace TeeSurge;

[CsvObject]
public sealed class PuttAssetData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("course")] public int aCourse { get; set; }
    [CsvColumn("hole")] public int aHole { get; set; }
    [CsvColumn("bg")] public string aBG { get; set; } = "";
    [CsvColumn("bg_version")] public int aBGVersion { get; set; }
    [CsvColumn("meta")] public int aMeta { get; set; }
    [CsvColumn("arrow_speed")] public int aArrowSpeed { get; set; }
    [CsvColumn("arrow_idx")] public int aArrowIdx { get; set; }
    [CsvColumn("pos_max_count")] public int aPosMaxCount { get; set; }
    [CsvColumn("pos_putt_01")] public string aPosPuttO1 { get; set; } = "";
    [CsvColumn("pos_putt_02")] public string aPosPuttO2 { get; set; } = "";
    [CsvColumn("pos_putt_03")] public string aPosPuttO3 { get; set; } = "";
    [CsvColumn("pos_putt_04")] public string aPosPuttO4 { get; set; } = "";
    [CsvColumn("pos_putt_05")] public string aPosPuttO5 { get; set; } = "";
    [CsvColumn("reward_count_01")] public int aRewardCount01 { get; set; }
    [CsvColumn("reward_count_02")] public int aRewardCount02 { get; set; }
    [CsvColumn("reward_count_03")] public int aRewardCount03 { get; set; }
    [CsvColumn("reward_count_04")] public int aRewardCount04 { get; set; }
    [CsvColumn("reward_count_05")] public int aRewardCount05 { get; set; }
}
