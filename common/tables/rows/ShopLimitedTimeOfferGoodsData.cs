/*
 * Carries one limited time offer as a flat row: up to three items, the price in its several forms
 * and the store ids of two platforms. The CSV has no nested lists, so the items are spread over
 * numbered columns, and code that wants a list must gather them itself.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopLimitedTimeOfferGoodsData
{
    [CsvColumn("uid")] public int aUid { get; set; }
    [CsvColumn("golfbag_id")] public int aGolfBagId { get; set; }
    /// <summary>
    /// Five columns make up one item: type, code, count, image and text. The suffix ties them
    /// together, so aItemCode2 belongs to aItemType2 and aItemCount2, and mixing suffixes would
    /// describe an item that is not on offer.
    /// </summary>
    [CsvColumn("item_type1")] public int aItemType1 { get; set; }
    [CsvColumn("item_code1")] public int aItemCode1 { get; set; }
    [CsvColumn("item_count1")] public int aItemCount1 { get; set; }
    [CsvColumn("item_image1")] public string aItemImage1 { get; set; } = "";
    [CsvColumn("item_text1")] public string aItemText1 { get; set; } = "";
    [CsvColumn("item_type2")] public int aItemType2 { get; set; }
    [CsvColumn("item_code2")] public int aItemCode2 { get; set; }
    [CsvColumn("item_count2")] public int aItemCount2 { get; set; }
    [CsvColumn("item_image2")] public string aItemImage2 { get; set; } = "";
    [CsvColumn("item_text2")] public string aItemText2 { get; set; } = "";
    [CsvColumn("item_type3")] public int aItemType3 { get; set; }
    [CsvColumn("item_code3")] public int aItemCode3 { get; set; }
    [CsvColumn("item_count3")] public int aItemCount3 { get; set; }
    [CsvColumn("item_image3")] public string aItemImage3 { get; set; } = "";
    [CsvColumn("item_text3")] public string aItemText3 { get; set; } = "";
    [CsvColumn("pay_value")] public int aPayValue { get; set; }
    [CsvColumn("pay_type")] public int aPayType { get; set; }
    [CsvColumn("price")] public int aPrice { get; set; }
    /// <summary>
    /// The tiers are fractional, unlike the whole number in aPrice.
    /// </summary>
    [CsvColumn("price_tier")] public double aPriceTier { get; set; }
    [CsvColumn("ios_inapp_id")] public string aIosInAppId { get; set; } = "";
    [CsvColumn("android_inapp_id")] public string aAndroidInAppId { get; set; } = "";
    /// <summary>
    /// Separate from aPriceTier: the row converts nothing between the three tiers.
    /// </summary>
    [CsvColumn("price_tier_jp")] public double aPriceTier_jp { get; set; }
    [CsvColumn("price_tier_kr")] public double aPriceTier_kr { get; set; }
}
