namespace TeeSurge;

[CsvObject]
public sealed class LongDriverRewardData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("max_tour")] public int aMaxTour { get; set; }
    [CsvColumn("item_box_1")] public int aItemBox1 { get; set; }
    [CsvColumn("item_box_2")] public int aItemBox2 { get; set; }
    [CsvColumn("item_box_3")] public int aItemBox3 { get; set; }
    [CsvColumn("item_box_4")] public int aItemBox4 { get; set; }
    [CsvColumn("item_box_5")] public int aItemBox5 { get; set; }
}
