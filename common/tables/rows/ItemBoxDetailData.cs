namespace TeeSurge;

[CsvObject]
public sealed class ItemBoxDetailData
{
    [CsvColumn("BoxRating")] public int aBoxRating { get; set; }
    [CsvColumn("AssetPath")] public string aAssetPath { get; set; } = "";
    [CsvColumn("PrefabName")] public string aPrefabName { get; set; } = "";
    [CsvColumn("ImageName")] public string aImageName { get; set; } = "";
}
