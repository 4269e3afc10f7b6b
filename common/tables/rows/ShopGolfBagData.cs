/*
 * Carries one golf bag on sale, joining the shop's own id to a rating, a tour level and an item
 * box id.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopGolfBagData
{
    [CsvColumn("ShopBox_Id")] public int aShopBox_Id { get; set; }
    [CsvColumn("BoxRating")] public int aBoxRating { get; set; }
    [CsvColumn("TourLevel")] public int aTourLevel { get; set; }
    [CsvColumn("ItemBoxID")] public int aItemBoxID { get; set; }
    [CsvColumn("GetPrice")] public int aGetPrice { get; set; }
    /// <summary>
    /// Kept as float here, while the other shop rows hold their price tier as double; comparing the
    /// two needs care, since 4.99f widened is not equal to 4.99.
    /// </summary>
    [CsvColumn("priceTier")] public float aPriceTier { get; set; }
    [CsvColumn("iosInAppId")] public string aIosInAppId { get; set; } = "";
    [CsvColumn("androidInAppId")] public string aAndroidInAppId { get; set; } = "";
}
