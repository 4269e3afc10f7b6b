namespace TeeSurge;

[CsvObject]
public sealed class ContentControlSpecData
{
    [CsvColumn("Id")] public int aId { get; set; }
    [CsvColumn("UseCheck")] public int aUseCheck { get; set; }
    [CsvColumn("OpenTour")] public int aOpenTour { get; set; }
    [CsvColumn("PlayTour")] public int aPlayTour { get; set; }
    [CsvColumn("TourPlayCount")] public int aTourPlayCount { get; set; }
    [CsvColumn("MaxTrophy")] public int aMaxTrophy { get; set; }
}
