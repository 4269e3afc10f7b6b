namespace TeeSurge;

[CsvObject]
public sealed class DailyRewardAssetData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("login_day")] public int aLoginDay { get; set; }
    [CsvColumn("reward_type")] public int aRewardType { get; set; }
    [CsvColumn("reward_code")] public int aRewardCode { get; set; }
    [CsvColumn("reward_count")] public int aRewardCount { get; set; }
}
