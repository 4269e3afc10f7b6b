/*
 * Carries one special offer in a single wide row. The first columns hold its type, a shard and a
 * golf bag range, then come the discount, four item slots, the art and texts of its popup and
 * banner, and last the price with its store ids. The row holds values and decides nothing: whether
 * an offer fits a player is for its reader to work out.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopSpecialOfferData
{
    [CsvColumn("specialOffersId")] public int aSpecialOffersID { get; set; }
    [CsvColumn("type")] public int aType { get; set; }
    [CsvColumn("typeCheck")] public int aTypeCheck { get; set; }
    [CsvColumn("shard")] public int aShard { get; set; }
    /// <summary>
    /// Lower and upper bound of one range. The row does not check that the minimum is below the
    /// maximum, nor does it say whether the ends are included.
    /// </summary>
    [CsvColumn("golfBagMin")] public int aGolfBagMin { get; set; }
    [CsvColumn("golfBagMax")] public int aGolfBagMax { get; set; }
    [CsvColumn("discountType")] public int aDiscountType { get; set; }
    [CsvColumn("discountCount")] public int aDiscountCount { get; set; }
    /// <summary>
    /// Four slots of five columns each: type, id, count, image and text. The id is called itemId
    /// here, while ShopLimitedTimeOfferGoodsData calls it item_code and stops at three slots, so
    /// code for one row type does not fit the other unchanged.
    /// </summary>
    [CsvColumn("itemType1")] public int aItemType1 { get; set; }
    [CsvColumn("itemId1")] public int aItemId1 { get; set; }
    [CsvColumn("itemCount1")] public int aItemCount1 { get; set; }
    [CsvColumn("itemImage1")] public string aItemImage1 { get; set; } = "";
    [CsvColumn("itemText1")] public string aItemText1 { get; set; } = "";
    [CsvColumn("itemType2")] public int aItemType2 { get; set; }
    [CsvColumn("itemId2")] public int aItemId2 { get; set; }
    [CsvColumn("itemCount2")] public int aItemCount2 { get; set; }
    [CsvColumn("itemImage2")] public string aItemImage2 { get; set; } = "";
    [CsvColumn("itemText2")] public string aItemText2 { get; set; } = "";
    [CsvColumn("itemType3")] public int aItemType3 { get; set; }
    [CsvColumn("itemId3")] public int aItemId3 { get; set; }
    [CsvColumn("itemCount3")] public int aItemCount3 { get; set; }
    [CsvColumn("itemImage3")] public string aItemImage3 { get; set; } = "";
    [CsvColumn("itemText3")] public string aItemText3 { get; set; } = "";
    [CsvColumn("itemType4")] public int aItemType4 { get; set; }
    [CsvColumn("itemId4")] public int aItemId4 { get; set; }
    [CsvColumn("itemCount4")] public int aItemCount4 { get; set; }
    [CsvColumn("itemImage4")] public string aItemImage4 { get; set; } = "";
    [CsvColumn("itemText4")] public string aItemText4 { get; set; } = "";
    [CsvColumn("popupType")] public int aPopupType { get; set; }
    [CsvColumn("logoImage")] public string aLogoImage { get; set; } = "";
    [CsvColumn("bgImage")] public string aBgImage { get; set; } = "";
    [CsvColumn("bannerImage")] public string aBannerImage { get; set; } = "";
    [CsvColumn("golfBallBgImage")] public string aGolfBallBgImage { get; set; } = "";
    [CsvColumn("priceTier")] public double aPriceTier { get; set; }
    [CsvColumn("iosInAppId")] public string aIosInAppId { get; set; } = "";
    [CsvColumn("androidInAppId")] public string aAndroidInAppId { get; set; } = "";
    [CsvColumn("activeTime")] public int aActiveTime { get; set; }
    /// <summary>
    /// Text keys, by their column names, unlike the image columns above.
    /// </summary>
    [CsvColumn("titleTextKey")] public string aTitleTextKey { get; set; } = "";
    [CsvColumn("subTextKey")] public string aSubTextKey { get; set; } = "";
    /// <summary>
    /// Held apart from aPriceTier, with no conversion in the row.
    /// </summary>
    [CsvColumn("priceTier_jp")] public double aPriceTier_jp { get; set; }
    [CsvColumn("priceTier_kr")] public double aPriceTier_kr { get; set; }
}
