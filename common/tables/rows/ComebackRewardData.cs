namespace TeeSurge;

[CsvObject]
public sealed class ComebackRewardData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("Day")] public int aDay { get; set; }
    [CsvColumn("Time")] public int aTime { get; set; }
    [CsvColumn("ItemType_1")] public int aItemType_1 { get; set; }
    [CsvColumn("ItemCode_1")] public int aItemCode_1 { get; set; }
    [CsvColumn("ItemCount_1")] public int aItemCount_1 { get; set; }
}
