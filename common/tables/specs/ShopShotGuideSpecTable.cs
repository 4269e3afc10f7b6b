/*
 * Holds the shot guide ticket packs bought with gems, keyed by aID, and prepares their icon name
 * and texts for display.
 */
namespace TeeSurge;

public sealed class ShopShotGuideSpec(ShotGuideCSV pRow)
{
    public int aID => pRow.aID;
    public string aNameKey => pRow.aNameKey;
    public int aGetcount => pRow.aGetcount;
    public int aPriceCash => pRow.aPriceCash;
    public string aTicketImage => pRow.aTicketImage;

    /// <summary>
    /// An image named in the row wins. Otherwise ids 1 to 3 get a numbered icon, so id 2 gives
    /// N_shop_icon_shot_02, and other ids give an empty name the caller must handle.
    /// </summary>
    public string GetIconName() => aTicketImage != "" ? aTicketImage : aID is >= 1 and <= 3 ? $"N_shop_icon_shot_0{aID}" : "";
    public string GetTicketsText() => Words.Of("shoutguide_Text03", StringBuilderUtil.get.GetNumberComma(aGetcount));
    public string GetPriceText() => StringBuilderUtil.get.GetNumberComma(aPriceCash);
}

public sealed class ShopShotGuideSpecTable : CSVTableSingleton<int, ShopShotGuideSpec, ShopShotGuideSpecTable>
{
    public static readonly string cCSVTablePath = "shop_shotguideCSV";

    public ShopShotGuideSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopShotGuideSpec? GetSpec(int pKey) => Find(pKey);
    /// <summary>
    /// A new list per call, detached from aSpecs.
    /// </summary>
    public List<int> GetKeys() => [.. aSpecs.Keys];

    void _DeserializeSpec(byte[]? pBytes) => Fill<ShotGuideCSV>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
