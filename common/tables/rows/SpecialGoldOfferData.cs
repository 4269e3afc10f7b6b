/*
 * Carries one gold offer that adds an item and is sold through store ids. It shares its first
 * columns and its art with SpecialGoldData, but has a discount type and count, price tiers and
 * text keys in place of the earlier price and the colours.
 */
namespace TeeSurge;

[CsvObject]
public sealed class SpecialGoldOfferData
{
    [CsvColumn("SpecialGold_ID")] public int aSpecialGold_ID { get; set; }
    [CsvColumn("OpenTour")] public int aOpenTour { get; set; }
    [CsvColumn("GetGold")] public int aGetGold { get; set; }
    [CsvColumn("GetPrice")] public int aGetPrice { get; set; }
    [CsvColumn("ItemType")] public int aItemType { get; set; }
    [CsvColumn("ItemID")] public int aItemID { get; set; }
    [CsvColumn("ItemCount")] public int aItemCount { get; set; }
    /// <summary>
    /// The count has to be read together with the type, unlike the single Discount number of
    /// SpecialGoldData.
    /// </summary>
    [CsvColumn("DiscountType")] public int aDiscountType { get; set; }
    [CsvColumn("DiscountCount")] public int aDiscountCount { get; set; }
    [CsvColumn("LogoImage")] public string aLogoImage { get; set; } = "";
    [CsvColumn("BGImage")] public string aBGImage { get; set; } = "";
    [CsvColumn("Banner")] public string aBanner { get; set; } = "";
    /// <summary>
    /// Fractional tiers beside the whole number aGetPrice; the won and yen tiers are columns of
    /// their own and not conversions.
    /// </summary>
    [CsvColumn("PriceTier")] public double aPriceTier { get; set; }
    [CsvColumn("PriceTier_KRW")] public double aPriceTier_KRW { get; set; }
    [CsvColumn("PriceTier_JPY")] public double aPriceTier_JPY { get; set; }
    [CsvColumn("iOS_InAppID")] public string aiOS_InAppID { get; set; } = "";
    [CsvColumn("Android_InAppID")] public string aAndroid_InAppID { get; set; } = "";
    [CsvColumn("TitleText_Key")] public string aTitleText_Key { get; set; } = "";
    [CsvColumn("SubText_Key")] public string aSubText_Key { get; set; } = "";
}
