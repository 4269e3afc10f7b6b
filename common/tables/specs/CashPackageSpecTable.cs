/*
 * Offers the cash packages with their item, price and store id. The table wraps the CSV rows in
 * specs keyed by id, and a spec passes its tiers and its store id on to the shared price
 * formatter. The row's values are read through, not copied.
 */
namespace TeeSurge;

public sealed class CashPackageSpec(CashPackageData pRow)
{
    public int aID => pRow.aID;
    public int aItemType1 => pRow.aItemType1;
    public int aItemCode1 => pRow.aItemCode1;
    public int aItemCount1 => pRow.aItemCount1;
    public double aPriceTier => pRow.aPriceTier;
    public double aPriceTier_KRW => pRow.aPriceTier_KRW;
    public double aPriceTier_JPY => pRow.aPriceTier_JPY;
    public string aiOS_InAppID => pRow.aIOS_InAppID;
    public string aAndroid_InAppID => pRow.aAndroid_InAppID;

    /// <summary>
    /// The won and yen tiers are cut to whole numbers by the casts, so 1200.9 would become 1200;
    /// the base tier keeps its fraction.
    /// </summary>
    public string GetPrice() => StringBuilderUtil.get.GetStorePrice(aAndroid_InAppID, aPriceTier, (int)aPriceTier_KRW, (int)aPriceTier_JPY);
    public string GetStoreID() => aAndroid_InAppID;
}

public sealed class CashPackageSpecTable : CSVTableSingleton<int, CashPackageSpec, CashPackageSpecTable>
{
    public static readonly string cCSVTablePath = "CashPackageCSV";

    public CashPackageSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public CashPackageSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// Gathers the same Android ids that GetStoreID returns and GetPrice looks up, so the three
    /// have to stay on one property.
    /// </summary>
    public List<string> GetStoreKeys() => StoreKeys(s => s.aAndroid_InAppID);

    void _DeserializeSpec(byte[]? pBytes) => Fill<CashPackageData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
