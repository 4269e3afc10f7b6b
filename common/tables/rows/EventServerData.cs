namespace TeeSurge;

[CsvObject]
public sealed class EventServerData
{
    [CsvColumn("event_uid")] public int aEventUid { get; set; }
    [CsvColumn("event_idx")] public int aEventIdx { get; set; }
    [CsvColumn("event_type")] public int aEventType { get; set; }
    [CsvColumn("shard")] public int aShard { get; set; }
    [CsvColumn("active_start_date")] public string aActiveStartDate { get; set; } = "";
    [CsvColumn("active_end_date")] public string aActiveEndDate { get; set; } = "";
    [CsvColumn("start_date")] public string aStartDate { get; set; } = "";
    [CsvColumn("end_date")] public string aEndDate { get; set; } = "";
    [CsvColumn("content")] public string aContent { get; set; } = "";
}
