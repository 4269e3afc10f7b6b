/*
 * Carries one clan bonus of the shop: a store id for each of two platforms, a subkey, and the
 * reward as type, code and count.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopClanBonusData
{
    [CsvColumn("iosInAppId")] public string aIosInAppId { get; set; } = "";
    [CsvColumn("androidInAppId")] public string aAndroidInAppId { get; set; } = "";
    [CsvColumn("subkey")] public int aSubKey { get; set; }
    [CsvColumn("reward_type")] public int aRewardType { get; set; }
    [CsvColumn("reward_code")] public int aRewardCode { get; set; }
    [CsvColumn("reward_count")] public int aRewardCount { get; set; }
    /// <summary>
    /// A key and not the shown name, going by its column; it starts empty, not null.
    /// </summary>
    [CsvColumn("item_namekey")] public string aItemNameKey { get; set; } = "";
}
