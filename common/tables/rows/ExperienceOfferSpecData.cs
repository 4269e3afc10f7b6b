namespace TeeSurge;

[CsvObject]
public sealed class ExperienceOfferSpecData
{
    [CsvColumn("LegendClubOfferID")] public int UID { get; set; }
    [CsvColumn("golfbag_id")] public int golfBagID { get; set; }
    [CsvColumn("item_type1")] public int itemType { get; set; }
    [CsvColumn("item_code1")] public int itemCode { get; set; }
    [CsvColumn("item_count1")] public int itemCount { get; set; }
    [CsvColumn("price_tier")] public double priceTier { get; set; }
    [CsvColumn("price_tier_KRW")] public int priceTierKRW { get; set; }
    [CsvColumn("price_tier_JPY")] public int priceTierJPY { get; set; }
    [CsvColumn("ios_inapp_id")] public string iOSInAppID { get; set; } = "";
    [CsvColumn("android_inapp_id")] public string AOSInAppID { get; set; } = "";
}
