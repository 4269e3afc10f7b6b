namespace TeeSurge;

[CsvObject]
public sealed class FeedBackTendencyData
{
    [CsvColumn("Id")] public int aId { get; set; }
    [CsvColumn("PickPercentMilli")] public int aPickPercentMilli { get; set; }
    [CsvColumn("mannerType")] public int aMannerType { get; set; }
    [CsvColumn("Tendency")] public int aTendency { get; set; }
    [CsvColumn("First")] public int aFirst { get; set; }
    [CsvColumn("Second")] public int aSecond { get; set; }
    [CsvColumn("Third")] public int aThird { get; set; }
    [CsvColumn("Fourth")] public int aFourth { get; set; }
}
