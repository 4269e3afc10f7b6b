/*
 * Carries one welcome reward; the item properties drop the _1 that their columns have.
 */
namespace TeeSurge;

[CsvObject]
public sealed class WelcomeRewardSpecData
{
    [CsvColumn("ID")] public int aIdx { get; set; }
    [CsvColumn("ItemType_1")] public int aItemType { get; set; }
    [CsvColumn("ItemCode_1")] public int aItemCode { get; set; }
    [CsvColumn("ItemCount_1")] public int aItemCount { get; set; }
}
