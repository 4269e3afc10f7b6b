namespace TeeSurge;

[CsvObject]
public sealed class GolfBagTypeData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("Type")] public int aType { get; set; }
    [CsvColumn("Tour")] public int aTour { get; set; }
    [CsvColumn("GolfBagID")] public int aGolfBagID { get; set; }
}
