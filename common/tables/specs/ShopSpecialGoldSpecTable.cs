/*
 * Serves the rows of the special gold CSV by their id. The constructor hands _DeserializeSpec to
 * the base class, and GetSpec then looks up what that method filled in. A spec holds its row and
 * reads through to it.
 */
namespace TeeSurge;

public sealed class ShopSpecialGoldSpec(SpecialGoldData pRow)
{
    public int aSpecialGoldID => pRow.aSpecialGold_ID;
    public int aOpenTour => pRow.aOpenTour;
    public int aGetGold => pRow.aGetGold;
    public int aGetPrice => pRow.aGetPrice;
    public int aBeforePrice => pRow.aBeforePrice;
    public int aDiscount => pRow.aDiscount;
    public string aLogoImage => pRow.aLogoImage;
    public string aBGImage => pRow.aBGImage;
    public string aBanner => pRow.aBanner;
    public string aColorBg1 => pRow.aColorBg01;
    public string aColorBg2 => pRow.aColorBG02;
    public string aItemImage => pRow.aItemImage;
}

public sealed class ShopSpecialGoldSpecTable : CSVTableSingleton<int, ShopSpecialGoldSpec, ShopSpecialGoldSpecTable>
{
    public static readonly string cCSVTablePath = "SpecialGoldCSV";

    public ShopSpecialGoldSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopSpecialGoldSpec? GetSpec(int pKey) => Find(pKey);

    /// <summary>
    /// A row becomes a spec first, and the key is read from that spec. Rows that repeat an id are
    /// handled as KeepFirst.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<SpecialGoldData>(pBytes, r => new(r), s => s.aSpecialGoldID, RepeatedKey.KeepFirst);
}
