/*
 * Holds limited-time offers of up to three items, keyed by aUid. The loader wraps rows through
 * Fill, and the table offers shortcuts that replace a missing offer with an empty id or a zero
 * price. Price text and purchase both rely on the Android product id.
 */
using System.Collections;

namespace TeeSurge;

public sealed class ShopLimitedTimeOfferGoodsSpec(ShopLimitedTimeOfferGoodsData pRow)
{
    public int aUid => pRow.aUid;
    public int aGolfBagId => pRow.aGolfBagId;
    public int aItemType1 => pRow.aItemType1;
    public int aItemCode1 => pRow.aItemCode1;
    public int aItemCount1 => pRow.aItemCount1;
    public string aItemImage1 => pRow.aItemImage1;
    public string aItemText1 => pRow.aItemText1;
    public int aItemType2 => pRow.aItemType2;
    public int aItemCode2 => pRow.aItemCode2;
    public int aItemCount2 => pRow.aItemCount2;
    public string aItemImage2 => pRow.aItemImage2;
    public string aItemText2 => pRow.aItemText2;
    public int aItemType3 => pRow.aItemType3;
    public int aItemCode3 => pRow.aItemCode3;
    public int aItemCount3 => pRow.aItemCount3;
    public string aItemImage3 => pRow.aItemImage3;
    public string aItemText3 => pRow.aItemText3;
    public int aPayValue => pRow.aPayValue;
    public int aPayType => pRow.aPayType;
    public int aPrice => pRow.aPrice;
    public double aPriceTier => pRow.aPriceTier;
    public string aIosInAppId => pRow.aIosInAppId;
    public string aAndroidInAppId => pRow.aAndroidInAppId;
    public double aPriceTier_jp => pRow.aPriceTier_jp;
    public double aPriceTier_kr => pRow.aPriceTier_kr;

    /// <summary>
    /// Won goes before yen, the reverse of the order in which the properties are declared. The
    /// casts cut off fractions, so 990.5 becomes 990.
    /// </summary>
    public string GetPrice() => StringBuilderUtil.get.GetStorePrice(aAndroidInAppId, aPriceTier, (int)aPriceTier_kr, (int)aPriceTier_jp);
    public string GetStoreID() => aAndroidInAppId;
    /// <summary>
    /// Gives the highest slot in use, not the number of filled slots: codes 5, 0 and 7 give 3,
    /// while 5, 0 and 0 give 1. A slot counts by its code alone, so an item with code 0 is ignored
    /// whatever its type or count.
    /// </summary>
    public int GetItemCount() => aItemCode3 != 0 ? 3 : aItemCode2 != 0 ? 2 : aItemCode1 != 0 ? 1 : 0;
}

public sealed class ShopLimitedTimeOfferGoodsSpecTable : CSVTableSingleton<int, ShopLimitedTimeOfferGoodsSpec, ShopLimitedTimeOfferGoodsSpecTable>
{
    public ShopLimitedTimeOfferGoodsSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopLimitedTimeOfferGoodsSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// An empty string covers an unknown offer, so callers need no null check but should test for
    /// it before buying.
    /// </summary>
    public string GetStoreId(int pId) => Find(pId)?.aAndroidInAppId ?? "";
    /// <summary>
    /// 0 may mean an unknown offer as well as one priced at 0.
    /// </summary>
    public double GetPriceTier(int pId) => Find(pId)?.aPriceTier ?? 0;
    public List<string> GetStoreKeys() => StoreKeys(s => s.aAndroidInAppId);

    protected override IList ReadByPosition(string? pText) => RowsByPosition<ShopLimitedTimeOfferGoodsData>(pText);

    /// <summary>
    /// KeepLast lets a later row replace an earlier one with the same aUid.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) => Fill<ShopLimitedTimeOfferGoodsData>(pBytes, r => new(r), s => s.aUid, RepeatedKey.KeepLast);
}
