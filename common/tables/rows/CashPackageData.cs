/*
 * Describes a cash package: one item by type, code and count, its prices, and a product ID for
 * each store. All three prices are double here, while CashTableData keeps KRW and JPY as int.
 */
namespace TeeSurge;

[CsvObject]
public sealed class CashPackageData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("itemtype_1")] public int aItemType1 { get; set; }
    [CsvColumn("itemcode_1")] public int aItemCode1 { get; set; }
    [CsvColumn("itemcount_1")] public int aItemCount1 { get; set; }
    [CsvColumn("PriceTier")] public double aPriceTier { get; set; }
    [CsvColumn("PriceTier_KRW")] public double aPriceTier_KRW { get; set; }
    [CsvColumn("PriceTier_JPY")] public double aPriceTier_JPY { get; set; }
    [CsvColumn("iOS_InAppID")] public string aIOS_InAppID { get; set; } = "";
    [CsvColumn("Android_InAppID")] public string aAndroid_InAppID { get; set; } = "";
}
