/*
 * Serves the special shop goods by id, with a price text that depends on how they are paid.
 * GetPrice asks for a store price when the pay type is cPayStore and otherwise formats aPrice as a
 * plain number. The constructor registers _DeserializeSpec, whose specs GetSpec and GetStoreKeys
 * then read.
 */
namespace TeeSurge;

public sealed class ShopSpecialSpec(ShopSpecialData pRow)
{
    /// <summary>
    /// Must agree with the aPayType values in the CSV; a row with another value shows aPrice and
    /// not its price tiers.
    /// </summary>
    const int cPayStore = 2;

    public int aID => pRow.aID;
    public int aItemSlot => pRow.aItemSlot;
    public int aUnlockTour => pRow.aUnlockTour;
    public int aMaxTour => pRow.aMaxTour;
    public int aRate => pRow.aRate;
    public int aPayType => pRow.aPayType;
    public int aPrice => pRow.aPrice;
    public int aDiscount => pRow.aDiscount;
    public int aItemType => pRow.aItemType;
    public int aItemCode => pRow.aItemCode;
    public int aItemCount => pRow.aItemCount;
    public string aItemImage => pRow.aItemImage;
    public double aPriceTier => pRow.aPriceTier;
    public double aPriceTier_kr => pRow.aPriceTier_kr;
    public double aPriceTier_jp => pRow.aPriceTier_jp;
    public string aIOSInAppID => pRow.aIOS_InAppID;
    public string aAOSInAppID => pRow.aAndroid_InAppID;

    /// <summary>Free, for gems or through the store.</summary>
    public string GetPrice() => aPayType == cPayStore
        ? StringBuilderUtil.get.GetStorePrice(aAOSInAppID, aPriceTier, (int)aPriceTier_kr, (int)aPriceTier_jp)
        : StringBuilderUtil.get.GetCultureInfoNumber(aPrice);

    public string GetStoreID() => aAOSInAppID;
}

public sealed class ShopSpecialSpecTable : CSVTableSingleton<int, ShopSpecialSpec, ShopSpecialSpecTable>
{
    public static readonly string cCSVTablePath = "ShopSpecialCSV";

    public ShopSpecialSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopSpecialSpec? GetSpec(int pKey) => Find(pKey);
    /// <summary>
    /// The selector picks the same id that GetStoreID returns and GetPrice passes on, so the three
    /// have to change together.
    /// </summary>
    public List<string> GetStoreKeys() => StoreKeys(s => s.aAOSInAppID);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ShopSpecialData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
