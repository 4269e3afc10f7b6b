/*
 * Carries one special shop entry: the slot it fills, the tours it is tied to, a rate, what it
 * sells and what it costs. A single item is described by type, code, count and image, with no
 * numbered columns.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopSpecialData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("ItemSlot")] public int aItemSlot { get; set; }
    [CsvColumn("UnlockTour")] public int aUnlockTour { get; set; }
    [CsvColumn("MaxTour")] public int aMaxTour { get; set; }
    [CsvColumn("Rate")] public int aRate { get; set; }
    /// <summary>
    /// The pay type sits beside both a whole number price and the store tiers below, so a price
    /// should be read together with it.
    /// </summary>
    [CsvColumn("PayType")] public int aPayType { get; set; }
    [CsvColumn("Price")] public int aPrice { get; set; }
    [CsvColumn("Discount")] public int aDiscount { get; set; }
    [CsvColumn("ItemType")] public int aItemType { get; set; }
    [CsvColumn("ItemCode")] public int aItemCode { get; set; }
    [CsvColumn("ItemCount")] public int aItemCount { get; set; }
    [CsvColumn("ItemImage")] public string aItemImage { get; set; } = "";
    [CsvColumn("PriceTier")] public double aPriceTier { get; set; }
    /// <summary>
    /// The column says KRW and JPY where the property says kr and jp; the attribute text is what
    /// names the column.
    /// </summary>
    [CsvColumn("PriceTier_KRW")] public double aPriceTier_kr { get; set; }
    [CsvColumn("PriceTier_JPY")] public double aPriceTier_jp { get; set; }
    [CsvColumn("iOS_InAppID")] public string aIOS_InAppID { get; set; } = "";
    [CsvColumn("Android_InAppID")] public string aAndroid_InAppID { get; set; } = "";
}
