namespace TeeSurge;

[CsvObject]
public sealed class FeedBackLevelData
{
    [CsvColumn("Id")] public int aId { get; set; }
    [CsvColumn("PickPercentMilli")] public int aPickPercentMilli { get; set; }
    [CsvColumn("FeedBackPercentMilli")] public int aFeedBackPercentMilli { get; set; }
}
