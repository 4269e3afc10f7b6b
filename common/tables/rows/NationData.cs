namespace TeeSurge;

[CsvObject]
public sealed class NationData
{
    [CsvColumn("id")] public int aID { get; set; }
    [CsvColumn("icon")] public string aIconName { get; set; } = "";
    [CsvColumn("nameTextKey")] public string aNationStringKey { get; set; } = "";
}
