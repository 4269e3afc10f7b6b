/*
 * Holds the coin packs bought with gems, keyed by aGoldID. There is no store product id, so the
 * price is the plain number aPriceCash.
 */
namespace TeeSurge;

/// <summary>Coins sold for gems.</summary>
public sealed class ShopGoldSpec(GoldTableData pRow)
{
    public int aGoldID => pRow.aGold_ID;
    public string aNameKey => pRow.aName_Key;
    public int aGetGold => pRow.aGetGold;
    public int aPriceCash => pRow.aPriceCash;
    public int aDiscount => pRow.aDiscount;
    public string aGoldImage => pRow.aGoldImage;
}

public sealed class ShopGoldSpecTable : CSVTableSingleton<int, ShopGoldSpec, ShopGoldSpecTable>
{
    public static readonly string cCSVTablePath = "GoldTableCSV";

    public ShopGoldSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopGoldSpec? GetSpec(int pKey) => Find(pKey);
    /// <summary>
    /// Returns a separate list, so changing it does not alter the table.
    /// </summary>
    public List<int> GetKeys() => [.. aSpecs.Keys];

    /// <summary>
    /// For a repeated aGoldID the policy is KeepFirst, so row order matters.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<GoldTableData>(pBytes, r => new(r), s => s.aGoldID, RepeatedKey.KeepFirst);
}
