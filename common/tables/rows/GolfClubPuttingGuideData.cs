namespace TeeSurge;

[CsvObject]
public sealed class GolfClubPuttingGuideData
{
    [CsvColumn("Distance")] public int aDistance { get; set; }
    [CsvColumn("Alpha_1")] public int aAlpha_1 { get; set; }
    [CsvColumn("Alpha_2")] public int aAlpha_2 { get; set; }
}
