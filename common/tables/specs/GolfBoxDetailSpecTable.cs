/*
 * Maps a box rating to the asset path, prefab and image that show it. GolfBoxSpec.GetSpriteName
 * takes its image name from here, so a rating without a row leaves its boxes without one.
 */
namespace TeeSurge;

/// <summary>The look of one rating of boxes.</summary>
public sealed class GolfBoxDetailSpec(ItemBoxDetailData pRow)
{
    public int aBoxRating => pRow.aBoxRating;
    public string aAssetPath => pRow.aAssetPath;
    public string aPrefabName => pRow.aPrefabName;
    public string aImageName => pRow.aImageName;
}

public sealed class GolfBoxDetailSpecTable : CSVTableSingleton<int, GolfBoxDetailSpec, GolfBoxDetailSpecTable>
{
    public static readonly string cCSVTablePath = "ItemBoxDetailTableCSV";

    public GolfBoxDetailSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public GolfBoxDetailSpec? GetSpec(int pRating) => Find(pRating);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ItemBoxDetailData>(pBytes, r => new(r), s => s.aBoxRating, RepeatedKey.KeepFirst);
}
