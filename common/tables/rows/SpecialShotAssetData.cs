/*
 * Carries the whole setup of one special shot event in a single row: its art, its medium and hard
 * variants, the cooldown and price of a shot, and the limits and costs of five item boxes. The two
 * variants repeat the same four values under their own prefix. The row is flat, so code that walks
 * over variants or boxes has to map a number to a property.
 */
namespace TeeSurge;

[CsvObject]
public sealed class SpecialShotAssetData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("Title")] public string aTitle { get; set; } = "";
    [CsvColumn("Bg")] public string aBg { get; set; } = "";
    [CsvColumn("Bg_inner")] public string aBg_inner { get; set; } = "";
    [CsvColumn("Bg_bottom")] public string aBg_bottom { get; set; } = "";
    [CsvColumn("Medium_bg")] public string aMedium_bg { get; set; } = "";
    [CsvColumn("Medium_name")] public string aMedium_name { get; set; } = "";
    [CsvColumn("Medium_version")] public int aMedium_version { get; set; }
    [CsvColumn("Hard_bg")] public string aHard_bg { get; set; } = "";
    [CsvColumn("Hard_name")] public string aHard_name { get; set; } = "";
    [CsvColumn("Hard_version")] public int aHard_version { get; set; }
    /// <summary>
    /// The stage of each variant stands apart from its art, name and version above, yet belongs
    /// with them by prefix.
    /// </summary>
    [CsvColumn("Medium_stage")] public int aMedium_stage { get; set; }
    [CsvColumn("Hard_stage")] public int aHard_stage { get; set; }
    [CsvColumn("Meta")] public int aMeta { get; set; }
    [CsvColumn("Reward")] public int aReward { get; set; }
    [CsvColumn("FreeShotCooltime")] public int aFreeShotCooltime { get; set; }
    [CsvColumn("PayShotPrice")] public int aPayShotPrice { get; set; }
    /// <summary>
    /// Five limits first, then five costs. Box n takes its limit from aGetItemBoxnMaxCount and its
    /// cost from aGetItemBoxnCostPoint, so box 3 reads the third property of both groups. A sixth
    /// box would need a new property in each group.
    /// </summary>
    [CsvColumn("GetItemBox1MaxCount")] public int aGetItemBox1MaxCount { get; set; }
    [CsvColumn("GetItemBox2MaxCount")] public int aGetItemBox2MaxCount { get; set; }
    [CsvColumn("GetItemBox3MaxCount")] public int aGetItemBox3MaxCount { get; set; }
    [CsvColumn("GetItemBox4MaxCount")] public int aGetItemBox4MaxCount { get; set; }
    [CsvColumn("GetItemBox5MaxCount")] public int aGetItemBox5MaxCount { get; set; }
    [CsvColumn("GetItemBox1CostPoint")] public int aGetItemBox1CostPoint { get; set; }
    [CsvColumn("GetItemBox2CostPoint")] public int aGetItemBox2CostPoint { get; set; }
    [CsvColumn("GetItemBox3CostPoint")] public int aGetItemBox3CostPoint { get; set; }
    [CsvColumn("GetItemBox4CostPoint")] public int aGetItemBox4CostPoint { get; set; }
    [CsvColumn("GetItemBox5CostPoint")] public int aGetItemBox5CostPoint { get; set; }
}
