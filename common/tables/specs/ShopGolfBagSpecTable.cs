namespace TeeSurge;

/// <summary>A box on sale, for gems or through the store.</summary>
public sealed class ShopGolfBagSpec(ShopGolfBagData pRow)
{
    public int aShopBoxID => pRow.aShopBox_Id;
    public int aBoxRating => pRow.aBoxRating;
    public int aTourLevel => pRow.aTourLevel;
    public int aItemBoxID => pRow.aItemBoxID;
    public int aGetPrice => pRow.aGetPrice;

    /// <summary>Dollars; above 0 the store sells it.</summary>
    public float aPriceTier => pRow.aPriceTier;

    public string aIOSInAppID => pRow.aIosInAppId;
    public string aAOSInAppID => pRow.aAndroidInAppId;

    public string GetPrice() => StorePrice.InDollars(aAOSInAppID, aPriceTier);
    public string GetStoreID() => aAOSInAppID;
}

public sealed class ShopGolfBagSpecTable : CSVTableSingleton<int, ShopGolfBagSpec, ShopGolfBagSpecTable>
{
    public static readonly string cCSVTablePath = "ShopGolfBagCSV";

    readonly Dictionary<int, List<ShopGolfBagSpec>> mGolfBackDict = [];

    public ShopGolfBagSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopGolfBagSpec? GetSpec(int pShopBoxID) => Find(pShopBoxID);

    /// <summary>Levels beyond the last one get the bags of the last, as long as the levels have no gap.</summary>
    public List<ShopGolfBagSpec>? GetSpecsByTourLevel(int pTourLevel) => mGolfBackDict.GetValueOrDefault(Math.Min(pTourLevel, mGolfBackDict.Count));

    public List<string> GetStoreKeys() => StorePrice.PricedIds(aSpecs.Values, s => [(s.aPriceTier, s.aAOSInAppID)]);

    public override void Clear()
    {
        base.Clear();
        mGolfBackDict.Clear();
    }

    void _DeserializeSpec(byte[]? pBytes) => Fill<ShopGolfBagData>(pBytes, r => new(r), s => s.aShopBoxID, RepeatedKey.KeepFirst, s => Group(mGolfBackDict, s.aTourLevel, s));
}
