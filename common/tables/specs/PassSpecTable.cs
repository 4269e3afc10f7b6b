/*
 * Describes passes on sale and resolves their benefits. A PassSpec holds only benefit ids, so
 * GetBuffValue goes to PassBuffSpecTable, which must be loaded first for a match to be found.
 */
namespace TeeSurge;

/// <summary>A pass on sale, with its two benefits.</summary>
public sealed class PassSpec(PassTableData pRow)
{
    public int aID => pRow.aID;
    public int aPassBuffID1 => pRow.aPassBuffID1;
    public int aPassBuffID2 => pRow.aPassBuffID2;
    public int aDiscountType => pRow.aDiscountType;
    public int aDiscountCount => pRow.aDiscountCount;
    public double aPriceTier => pRow.aPriceTier;
    public double aPriceTier_KRW => pRow.aPriceTier_KRW;
    public double aPriceTier_JPY => pRow.aPriceTier_JPY;
    public string aiOS_InAppID => pRow.aIOS_InAppID;
    public string aAndroid_InAppID => pRow.aAndroid_InAppID;
    public string aPassImage => pRow.aPassImage;

    /// <summary>
    /// The casts drop any fraction of the won and yen prices, so 1200.9 is passed on as 1200.
    /// </summary>
    public string GetPrice() => StringBuilderUtil.get.GetStorePrice(aAndroid_InAppID, aPriceTier, (int)aPriceTier_KRW, (int)aPriceTier_JPY);
    public string GetStoreID() => aAndroid_InAppID;

    /// <summary>
    /// Values are not added up: if both benefits have the wanted type, with values 10 and 20, the
    /// result is 10. A result of 0 means either no match or a matching benefit worth 0.
    /// </summary>
    public int GetBuffValue(int pBuffType)
    {
        var buffs = PassBuffSpecTable.get;
        // An id without a row yields null, which fails the pattern and lets the second benefit be
        // tried.
        if (buffs.GetSpec(aPassBuffID1) is { } first && first.aBuffType == pBuffType) return first.aValue;
        if (buffs.GetSpec(aPassBuffID2) is { } second && second.aBuffType == pBuffType) return second.aValue;
        return 0;
    }
}

public sealed class PassSpecTable : CSVTableSingleton<int, PassSpec, PassSpecTable>
{
    public static readonly string cCSVTablePath = "PassTableCSV";

    public PassSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public PassSpec? GetSpec(int pId) => Find(pId);
    public List<string> GetStoreKeys() => StoreKeys(s => s.aAndroid_InAppID);

    void _DeserializeSpec(byte[]? pBytes) => Fill<PassTableData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
