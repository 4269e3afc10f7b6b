/*
 * Holds the special club offers, keyed by the offer's aID. The loader passes rows through Fill,
 * and GetSpec finds one.
 */
namespace TeeSurge;

public sealed class ShopSpecialClubSpec(ShopSpecialClubData pRow)
{
    public int aID => pRow.aID;
    public int aClubCode => pRow.aClubCode;
    public int aItemCount => pRow.aItemCount;
    public int aPrice => pRow.aPrice;
    public int aDiscount => pRow.aDiscount;
}

public sealed class ShopSpecialClubSpecTable : CSVTableSingleton<int, ShopSpecialClubSpec, ShopSpecialClubSpecTable>
{
    public static readonly string cCSVTablePath = "ShopSpecialClubCSV";

    public ShopSpecialClubSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// Takes the offer id, not aClubCode; finding an offer by its club would need a search through
    /// the specs.
    /// </summary>
    public ShopSpecialClubSpec? GetSpec(int pKey) => Find(pKey);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ShopSpecialClubData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
