/*
 * Describes a cash product: the amount, name key, image, prices and a product ID for each store.
 * KRW and JPY have room for whole numbers only, while PriceTier can hold a fraction.
 */
namespace TeeSurge;

[CsvObject]
public sealed class CashTableData
{
    [CsvColumn("Cash_ID")] public int aCash_ID { get; set; }
    [CsvColumn("Name_Key")] public string aName_Key { get; set; } = "";
    [CsvColumn("GetCash")] public int aGetCash { get; set; }
    [CsvColumn("PriceTier")] public double aPriceTier { get; set; }
    [CsvColumn("PriceTier_KRW")] public int aPriceTier_KRW { get; set; }
    [CsvColumn("PriceTier_JPY")] public int aPriceTier_JPY { get; set; }
    [CsvColumn("iOS_InAppID")] public string aiOS_InAppID { get; set; } = "";
    [CsvColumn("Android_InAppID")] public string aAndroid_InAppID { get; set; } = "";
    [CsvColumn("CashImage")] public string aCashImage { get; set; } = "";
}
