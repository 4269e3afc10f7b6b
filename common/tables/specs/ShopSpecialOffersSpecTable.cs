/*
 * Serves the special offers by id; an offer bundles up to four items, a price and the texts and
 * images that present it. The table's constructor registers _DeserializeSpec, which turns rows
 * into specs for Find. A spec numbers its items in two ways: the properties ending in 1 to 4 are
 * the fixed slots of the row, while the GetItem methods take an order that SlotOf translates into
 * a slot.
 */
using System.Collections;

namespace TeeSurge;

public sealed class ShopSpecialOffersSpec(ShopSpecialOfferData pRow)
{
    public int aSpecialOffersID => pRow.aSpecialOffersID;
    public int aType => pRow.aType;
    public int aTypeCheck => pRow.aTypeCheck;
    public int aShard => pRow.aShard;
    public int aGolfBagMin => pRow.aGolfBagMin;
    public int aGolfBagMax => pRow.aGolfBagMax;
    public int aDiscountType => pRow.aDiscountType;
    public int aDiscountCount => pRow.aDiscountCount;
    public int aItemType1 => pRow.aItemType1;
    public int aItemId1 => pRow.aItemId1;
    public int aItemCount1 => pRow.aItemCount1;
    public string aItemImage1 => pRow.aItemImage1;
    public string aItemText1 => pRow.aItemText1;
    public int aItemType2 => pRow.aItemType2;
    public int aItemId2 => pRow.aItemId2;
    public int aItemCount2 => pRow.aItemCount2;
    public string aItemImage2 => pRow.aItemImage2;
    public string aItemText2 => pRow.aItemText2;
    public int aItemType3 => pRow.aItemType3;
    public int aItemId3 => pRow.aItemId3;
    public int aItemCount3 => pRow.aItemCount3;
    public string aItemImage3 => pRow.aItemImage3;
    public string aItemText3 => pRow.aItemText3;
    public int aItemType4 => pRow.aItemType4;
    public int aItemId4 => pRow.aItemId4;
    public int aItemCount4 => pRow.aItemCount4;
    public string aItemImage4 => pRow.aItemImage4;
    public string aItemText4 => pRow.aItemText4;
    public int aPopupType => pRow.aPopupType;
    public string aLogoImage => pRow.aLogoImage;
    public string aBgImage => pRow.aBgImage;
    public string aBannerImage => pRow.aBannerImage;
    public string aGolfBallBgImage => pRow.aGolfBallBgImage;
    public double aPriceTier => pRow.aPriceTier;
    public string aIosInAppId => pRow.aIosInAppId;
    public string aAndroidInAppId => pRow.aAndroidInAppId;
    public int aActiveTime => pRow.aActiveTime;
    public string aTitleTextKey => pRow.aTitleTextKey;
    public string aSubTextKey => pRow.aSubTextKey;
    public double aPriceTier_jp => pRow.aPriceTier_jp;
    public double aPriceTier_kr => pRow.aPriceTier_kr;

    /// <summary>
    /// The product id goes along with the prices in three currencies. Won and yen are cut to whole
    /// numbers by the casts, not rounded.
    /// </summary>
    public string GetPrice() => StringBuilderUtil.get.GetStorePrice(aAndroidInAppId, aPriceTier, (int)aPriceTier_kr, (int)aPriceTier_jp);
    public string GetStoreID() => aAndroidInAppId;

    // The order counts from 1 and leaves out empty slots.
    public int GetItemType(int pOrder) => SlotOf(pOrder) switch { 1 => aItemType1, 2 => aItemType2, 3 => aItemType3, 4 => aItemType4, _ => 0 };
    /// <summary>
    /// An order beyond the filled slots gives 0, as does an order below 1; the two text lookups
    /// give an empty text instead.
    /// </summary>
    public int GetItemId(int pOrder) => SlotOf(pOrder) switch { 1 => aItemId1, 2 => aItemId2, 3 => aItemId3, 4 => aItemId4, _ => 0 };
    public int GetItemCount(int pOrder) => SlotOf(pOrder) switch { 1 => aItemCount1, 2 => aItemCount2, 3 => aItemCount3, 4 => aItemCount4, _ => 0 };
    public string GetItemImage(int pOrder) => SlotOf(pOrder) switch { 1 => aItemImage1, 2 => aItemImage2, 3 => aItemImage3, 4 => aItemImage4, _ => "" };
    public string GetItemText(int pOrder) => SlotOf(pOrder) switch { 1 => aItemText1, 2 => aItemText2, 3 => aItemText3, 4 => aItemText4, _ => "" };

    /// <summary>
    /// A slot counts as filled when its item type isn't 0. The order goes down by one at a filled
    /// slot only, because &amp;&amp; skips the decrement for an empty one. With types 5, 0, 7, 0,
    /// order 2 drops to 1 at slot 1, passes slot 2 untouched and reaches 0 at slot 3, so the result
    /// is 3. Order 3 is still 1 at the end and gives 0.
    /// </summary>
    int SlotOf(int pOrder)
    {
        if (aItemType1 != 0 && --pOrder == 0) return 1;
        if (aItemType2 != 0 && --pOrder == 0) return 2;
        if (aItemType3 != 0 && --pOrder == 0) return 3;
        return aItemType4 != 0 && --pOrder == 0 ? 4 : 0;
    }
}

public sealed class ShopSpecialOffersSpecTable : CSVTableSingleton<int, ShopSpecialOffersSpec, ShopSpecialOffersSpecTable>
{
    public ShopSpecialOffersSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopSpecialOffersSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// Falls back to an empty text for an unknown id, where GetSpec gives null.
    /// </summary>
    public string GetStoreId(int pId) => Find(pId)?.aAndroidInAppId ?? "";
    public double GetPriceTier(int pId) => Find(pId)?.aPriceTier ?? 0;

    /// <summary>
    /// The row type isn't among the base class's type arguments, so it is named here, and it must
    /// match the one given to Fill.
    /// </summary>
    protected override IList ReadByPosition(string? pText) => RowsByPosition<ShopSpecialOfferData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ShopSpecialOfferData>(pBytes, r => new(r), s => s.aSpecialOffersID, RepeatedKey.KeepLast);
}
