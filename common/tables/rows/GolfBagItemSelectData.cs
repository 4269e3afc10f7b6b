namespace TeeSurge;

[CsvObject]
public sealed class GolfBagItemSelectData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("Item1Type")] public int aItem1Type { get; set; }
    [CsvColumn("Item1Id")] public int aItem1Id { get; set; }
    [CsvColumn("Item1Count")] public int aItem1Count { get; set; }
    [CsvColumn("Item2Type")] public int aItem2Type { get; set; }
    [CsvColumn("Item2Id")] public int aItem2Id { get; set; }
    [CsvColumn("Item2Count")] public int aItem2Count { get; set; }
    [CsvColumn("Item3Type")] public int aItem3Type { get; set; }
    [CsvColumn("Item3Id")] public int aItem3Id { get; set; }
    [CsvColumn("Item3Count")] public int aItem3Count { get; set; }
    [CsvColumn("Item4Type")] public int aItem4Type { get; set; }
    [CsvColumn("Item4Id")] public int aItem4Id { get; set; }
    [CsvColumn("Item4Count")] public int aItem4Count { get; set; }
    [CsvColumn("Item5Type")] public int aItem5Type { get; set; }
    [CsvColumn("Item5Id")] public int aItem5Id { get; set; }
    [CsvColumn("Item5Count")] public int aItem5Count { get; set; }
    [CsvColumn("Item6Type")] public int aItem6Type { get; set; }
    [CsvColumn("Item6Id")] public int aItem6Id { get; set; }
    [CsvColumn("Item6Count")] public int aItem6Count { get; set; }
    [CsvColumn("Item7Type")] public int aItem7Type { get; set; }
    [CsvColumn("Item7Id")] public int aItem7Id { get; set; }
    [CsvColumn("Item7Count")] public int aItem7Count { get; set; }
}
