/*
 * Carries the paid shots of the special shot event, singly and as a set, without deriving from
 * ShotPackData. Its headers are capitalised differently and it has no won or yen tiers, so code
 * written against that base class cannot take this row.
 */
namespace TeeSurge;

[CsvObject]
public sealed class SpecialShotInAppMetaData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("Single_price_tier")] public double aSingle_price_tier { get; set; }
    [CsvColumn("Single_Shot_Amount")] public int aSingle_Shot_Amount { get; set; }
    [CsvColumn("Single_ios_inappid")] public string aSingle_ios_inappid { get; set; } = "";
    [CsvColumn("Single_aos_inappid")] public string aSingle_aos_inappid { get; set; } = "";
    [CsvColumn("Set_price_Tier")] public double aSet_price_Tier { get; set; }
    [CsvColumn("Set_Shot_Amount")] public int aSet_Shot_Amount { get; set; }
    [CsvColumn("Set_ios_inappid")] public string aSet_ios_inappid { get; set; } = "";
    [CsvColumn("Set_aos_inappid")] public string aSet_aos_inappid { get; set; } = "";
}
