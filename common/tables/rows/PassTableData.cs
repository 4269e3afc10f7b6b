namespace TeeSurge;

[CsvObject]
public sealed class PassTableData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("PassBuffID1")] public int aPassBuffID1 { get; set; }
    [CsvColumn("PassBuffID2")] public int aPassBuffID2 { get; set; }
    [CsvColumn("DiscountType")] public int aDiscountType { get; set; }
    [CsvColumn("DiscountCount")] public int aDiscountCount { get; set; }
    [CsvColumn("PriceTier")] public double aPriceTier { get; set; }
    [CsvColumn("PriceTier_KRW")] public double aPriceTier_KRW { get; set; }
    [CsvColumn("PriceTier_JPY")] public double aPriceTier_JPY { get; set; }
    [CsvColumn("iOS_InAppID")] public string aIOS_InAppID { get; set; } = "";
    [CsvColumn("Android_InAppID")] public string aAndroid_InAppID { get; set; } = "";
    [CsvColumn("PassImage")] public string aPassImage { get; set; } = "";
}
