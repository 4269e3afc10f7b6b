/*
 * Carries one hot offer: a golf bag id, three club ids, the price tiers, the store ids and an
 * active time. All numbers start at 0 and the store ids as empty text.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopSpecialHotData
{
    [CsvColumn("hotoffer_id")] public int aHotOfferId { get; set; }
    [CsvColumn("hot_type")] public int aHotType { get; set; }
    [CsvColumn("golfbag_id")] public int aGolfBagId { get; set; }
    /// <summary>
    /// Three separate columns and not a list, so a loop over the clubs has to name each property.
    /// </summary>
    [CsvColumn("club_id1")] public int aClubId1 { get; set; }
    [CsvColumn("club_id2")] public int aClubId2 { get; set; }
    [CsvColumn("club_id3")] public int aClubId3 { get; set; }
    [CsvColumn("priceTier")] public double aPriceTier { get; set; }
    [CsvColumn("iosInAppId")] public string aIosInAppId { get; set; } = "";
    [CsvColumn("androidInAppId")] public string aAndroidInAppId { get; set; } = "";
    [CsvColumn("activeTime")] public int aActiveTime { get; set; }
    /// <summary>
    /// These are tiers of their own and are not worked out from aPriceTier, so a price change has
    /// to touch all three columns.
    /// </summary>
    [CsvColumn("priceTier_jp")] public double aPriceTier_jp { get; set; }
    [CsvColumn("priceTier_kr")] public double aPriceTier_kr { get; set; }
}
