namespace TeeSurge;

[CsvObject]
public sealed class FeedBackDefData
{
    [CsvColumn("Id")] public int aId { get; set; }
    [CsvColumn("EventCode")] public int aEventCode { get; set; }
    [CsvColumn("SubCode")] public int aSubCode { get; set; }
    [CsvColumn("FeedBackCode")] public int aFeedBackCode { get; set; }
    [CsvColumn("GentlePercentMilli")] public int aGentlePercentMilli { get; set; }
    [CsvColumn("RudePercentMilli")] public int aRudePercentMilli { get; set; }
}
