/*
 * Holds the special gold offers, keyed by aSpecialGoldID, each pairing coins with an item and a
 * store price. Callers fetch a whole offer or just its product id, and the offer formats its own
 * price.
 */
namespace TeeSurge;

public sealed class ShopSpecialGoldOfferSpec(SpecialGoldOfferData pRow)
{
    public int aSpecialGoldID => pRow.aSpecialGold_ID;
    public int aOpenTour => pRow.aOpenTour;
    public int aGetGold => pRow.aGetGold;
    /// <summary>
    /// Separate from aPriceTier and its won and yen variants: GetPrice does not use this value.
    /// </summary>
    public int aGetPrice => pRow.aGetPrice;
    public int aItemType => pRow.aItemType;
    public int aItemID => pRow.aItemID;
    public int aItemCount => pRow.aItemCount;
    public int aDiscountType => pRow.aDiscountType;
    public int aDiscountCount => pRow.aDiscountCount;
    public string aLogoImage => pRow.aLogoImage;
    public string aBGImage => pRow.aBGImage;
    public string aBanner => pRow.aBanner;
    public double aPriceTier => pRow.aPriceTier;
    public double aPriceTier_KRW => pRow.aPriceTier_KRW;
    public double aPriceTier_JPY => pRow.aPriceTier_JPY;
    public string aIosInAppId => pRow.aiOS_InAppID;
    public string aAndroidInAppId => pRow.aAndroid_InAppID;
    public string aTitleTextKey => pRow.aTitleText_Key;
    public string aSubTextKey => pRow.aSubText_Key;

    /// <summary>
    /// The product id goes along with the three prices. Won and yen are cut to whole numbers, so
    /// 5500.7 is passed as 5500.
    /// </summary>
    public string GetPrice() => StringBuilderUtil.get.GetStorePrice(aAndroidInAppId, aPriceTier, (int)aPriceTier_KRW, (int)aPriceTier_JPY);
    public string GetStoreID() => aAndroidInAppId;
}

public sealed class ShopSpecialGoldOfferSpecTable : CSVTableSingleton<int, ShopSpecialGoldOfferSpec, ShopSpecialGoldOfferSpecTable>
{
    public static readonly string cCSVTablePath = "SpecialGoldOffersCSV";

    public ShopSpecialGoldOfferSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopSpecialGoldOfferSpec? GetSpec(int pKey) => Find(pKey);
    /// <summary>
    /// Returns an empty string for an unknown offer, whereas GetSpec returns null.
    /// </summary>
    public string GetStoreId(int pSpecialGoldID) => Find(pSpecialGoldID)?.aAndroidInAppId ?? "";

    /// <summary>
    /// KeepFirst applies to a repeated offer id, so a correction appended lower in the table would
    /// not replace the earlier row.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<SpecialGoldOfferData>(pBytes, r => new(r), s => s.aSpecialGoldID, RepeatedKey.KeepFirst);
}
