namespace TeeSurge;

[CsvObject]
public sealed class PassMissionData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("MissionType")] public int aMissionType { get; set; }
    [CsvColumn("Condition1")] public int aCondition1 { get; set; }
    [CsvColumn("CompleteNeedCount")] public int aCompleteNeedCount { get; set; }
    [CsvColumn("GetPoint")] public int aGetPoint { get; set; }
}
