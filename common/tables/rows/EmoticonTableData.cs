namespace TeeSurge;

[CsvObject]
public sealed class EmoticonTableData
{
    [CsvColumn("Code")] public int aCode { get; set; }
    [CsvColumn("Type")] public int aType { get; set; }
    [CsvColumn("EmoticonID")] public string aEmoticonID { get; set; } = "";
    [CsvColumn("StringKey")] public string aStringKey { get; set; } = "";
    [CsvColumn("AnimationTrigger")] public string aAnimationTrigger { get; set; } = "";
}
