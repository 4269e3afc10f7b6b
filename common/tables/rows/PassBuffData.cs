namespace TeeSurge;

[CsvObject]
public sealed class PassBuffData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("BuffType")] public int aBuffType { get; set; }
    [CsvColumn("Condition1")] public int aCondition1 { get; set; }
    [CsvColumn("Value")] public int aValue { get; set; }
    [CsvColumn("BuffImage")] public string aBuffImage { get; set; } = "";
}
