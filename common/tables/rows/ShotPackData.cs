/*
 * Shares one set of columns between row types that sell shots. The class is abstract and bears no
 * CsvObject mark; a sealed child such as PuttInAppMetaData adds the mark, so a column added here
 * reaches the children too.
 */
namespace TeeSurge;

/// <summary>Paid shots of an event mode, one by one and as a set.</summary>
public abstract class ShotPackData
{
    [CsvColumn("id")] public int aId { get; set; }
    /// <summary>
    /// Three tiers for the single shot, each from its own column; the set below repeats the same
    /// pattern with its own three.
    /// </summary>
    [CsvColumn("single_price_tier")] public double aSingle_price_tier { get; set; }
    [CsvColumn("single_price_tier_krw")] public double aSingle_price_tier_krw { get; set; }
    [CsvColumn("single_price_tier_jpy")] public double aSingle_price_tier_jpy { get; set; }
    [CsvColumn("single_shot_amount")] public int aSingle_Shot_Amount { get; set; }
    [CsvColumn("single_ios_inappid")] public string aSingle_ios_inappid { get; set; } = "";
    [CsvColumn("single_aos_inappid")] public string aSingle_aos_inappid { get; set; } = "";
    [CsvColumn("set_price_tier")] public double aSet_price_Tier { get; set; }
    [CsvColumn("set_price_tier_krw")] public double aSet_price_Tier_krw { get; set; }
    [CsvColumn("set_price_tier_jpy")] public double aSet_price_Tier_jpy { get; set; }
    /// <summary>
    /// Shots in the whole set, to be paired with the set tiers and set store ids, not with the
    /// single ones.
    /// </summary>
    [CsvColumn("set_shot_amount")] public int aSet_Shot_Amount { get; set; }
    [CsvColumn("set_ios_inappid")] public string aSet_ios_inappid { get; set; } = "";
    [CsvColumn("set_aos_inappid")] public string aSet_aos_inappid { get; set; } = "";
}
