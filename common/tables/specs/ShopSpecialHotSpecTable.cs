/*
 * Serves the hot offers by id, together with their price text and store id. The constructor
 * registers _DeserializeSpec with the base class, and the three lookups go through Find on the
 * filled table.
 */
using System.Collections;

namespace TeeSurge;

public sealed class ShopSpecialHotSpec(ShopSpecialHotData pRow)
{
    public int aHotOfferId => pRow.aHotOfferId;
    public int aHotType => pRow.aHotType;
    public int aGolfBagId => pRow.aGolfBagId;
    public int aClubId1 => pRow.aClubId1;
    public int aClubId2 => pRow.aClubId2;
    public int aClubId3 => pRow.aClubId3;
    public double aPriceTier => pRow.aPriceTier;
    public string aIosInAppId => pRow.aIosInAppId;
    public string aAndroidInAppId => pRow.aAndroidInAppId;
    public int aActiveTime => pRow.aActiveTime;
    public double aPriceTier_jp => pRow.aPriceTier_jp;
    public double aPriceTier_kr => pRow.aPriceTier_kr;

    /// <summary>
    /// The casts drop any fraction of the won and yen prices, so 1200.9 is passed on as 1200; the
    /// dollar tier keeps its decimals.
    /// </summary>
    public string GetPrice() => StringBuilderUtil.get.GetStorePrice(aAndroidInAppId, aPriceTier, (int)aPriceTier_kr, (int)aPriceTier_jp);
    public string GetStoreID() => aAndroidInAppId;
}

public sealed class ShopSpecialHotSpecTable : CSVTableSingleton<int, ShopSpecialHotSpec, ShopSpecialHotSpecTable>
{
    public ShopSpecialHotSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopSpecialHotSpec? GetSpec(int pId) => Find(pId);
    /// <summary>
    /// An unknown id gives an empty text here and a price of 0 below, so callers need no null
    /// check.
    /// </summary>
    public string GetStoreId(int pId) => Find(pId)?.aAndroidInAppId ?? "";
    public double GetPriceTier(int pId) => Find(pId)?.aPriceTier ?? 0;

    protected override IList ReadByPosition(string? pText) => RowsByPosition<ShopSpecialHotData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ShopSpecialHotData>(pBytes, r => new(r), s => s.aHotOfferId, RepeatedKey.KeepLast);
}
