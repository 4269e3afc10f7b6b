/*
 * Holds the gem packs sold for real money, keyed by aCashID. The shop can list the keys, fetch a
 * pack, and use its Android product id for both the price text and the purchase.
 */
namespace TeeSurge;

/// <summary>Gems sold through the store.</summary>
public sealed class ShopCashSpec(CashTableData pRow)
{
    public int aCashID => pRow.aCash_ID;
    public string aNameKey => pRow.aName_Key;
    public int aGetCash => pRow.aGetCash;
    public double aPriceTier => pRow.aPriceTier;
    public int aPriceTier_KRW => pRow.aPriceTier_KRW;
    public int aPriceTier_JPY => pRow.aPriceTier_JPY;
    public string aIOSInAppID => pRow.aiOS_InAppID;
    public string aAOSInAppID => pRow.aAndroid_InAppID;
    public string aCashImage => pRow.aCashImage;

    /// <summary>
    /// The won and yen prices are already whole numbers in this table, so they need no cast, unlike
    /// those of PassSpec.
    /// </summary>
    public string GetPrice() => StringBuilderUtil.get.GetStorePrice(aAOSInAppID, aPriceTier, aPriceTier_KRW, aPriceTier_JPY);
    public string GetStoreID() => aAOSInAppID;
}

public sealed class ShopCashSpecTable : CSVTableSingleton<int, ShopCashSpec, ShopCashSpecTable>
{
    public static readonly string cCSVTablePath = "CashTableCSV";

    public ShopCashSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopCashSpec? GetSpec(int pKey) => Find(pKey);
    /// <summary>
    /// A copy of the keys, so the caller may sort or filter it freely.
    /// </summary>
    public List<int> GetKeys() => [.. aSpecs.Keys];
    /// <summary>
    /// Collects Android product ids, the same ones GetStoreID returns.
    /// </summary>
    public List<string> GetStoreKeys() => StoreKeys(s => s.aAOSInAppID);

    void _DeserializeSpec(byte[]? pBytes) => Fill<CashTableData>(pBytes, r => new(r), s => s.aCashID, RepeatedKey.KeepFirst);
}
