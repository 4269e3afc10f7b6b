namespace TeeSurge;

[CsvObject]
public sealed class LongDriverRewardRankData
{
    [CsvColumn("id")] public int aId { get; set; }
    [CsvColumn("max_tour")] public int aMaxTour { get; set; }
    [CsvColumn("item_box_1")] public int aItemBox1 { get; set; }
    [CsvColumn("item_box_2")] public int aItemBox2 { get; set; }
    [CsvColumn("item_box_3")] public int aItemBox3 { get; set; }
    [CsvColumn("item_box_4")] public int aItemBox4 { get; set; }
    [CsvColumn("item_box_5")] public int aItemBox5 { get; set; }
    [CsvColumn("item_box_6")] public int aItemBox6 { get; set; }
    [CsvColumn("item_box_7")] public int aItemBox7 { get; set; }
    [CsvColumn("item_box_8")] public int aItemBox8 { get; set; }
    [CsvColumn("item_box_9")] public int aItemBox9 { get; set; }
    [CsvColumn("item_box_10")] public int aItemBox10 { get; set; }
}
