namespace TeeSurge;

[CsvObject]
public sealed class GoldTableData
{
    [CsvColumn("Gold_ID")] public int aGold_ID { get; set; }
    [CsvColumn("Name_Key")] public string aName_Key { get; set; } = "";
    [CsvColumn("GetGold")] public int aGetGold { get; set; }
    [CsvColumn("PriceCash")] public int aPriceCash { get; set; }
    [CsvColumn("Discount")] public int aDiscount { get; set; }
    [CsvColumn("GoldImage")] public string aGoldImage { get; set; } = "";
}
