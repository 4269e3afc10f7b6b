namespace TeeSurge;

[CsvObject]
public sealed class PushTableData
{
    [CsvColumn("PushDay")] public int aPushDay { get; set; }
    [CsvColumn("Hour")] public int aHour { get; set; }
    [CsvColumn("min")] public int aMin { get; set; }
    [CsvColumn("DescKey")] public string aDescKey { get; set; } = "";
}
