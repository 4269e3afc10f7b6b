/*
 * Serves the paid packs of the special shots by id, a single and a set in one spec. The
 * constructor registers _DeserializeSpec, and GetSpec and GetStoreKeys work on the specs it fills
 * in. With no won or yen columns, prices go through StorePrice.InDollars.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Paid special shots. Their table knows dollars only.</summary>
public sealed class SpecialShotInAppMetaSpec(SpecialShotInAppMetaData pRow)
{
    public int aID => pRow.aId;
    public double aSinglePriceTier => pRow.aSingle_price_tier;
    public int aSingleShotAmount => pRow.aSingle_Shot_Amount;
    public string aSingleIOSInAppId => pRow.aSingle_ios_inappid;
    public string aSingleAOSInAppId => pRow.aSingle_aos_inappid;
    public double aSetPriceTier => pRow.aSet_price_Tier;
    public int aSetShotAmount => pRow.aSet_Shot_Amount;
    public string aSetIOSInAppId => pRow.aSet_ios_inappid;
    public string aSetAOSInAppId => pRow.aSet_aos_inappid;

    public string GetSingleStoreID() => aSingleAOSInAppId;
    public string GetSetStoreID() => aSetAOSInAppId;
    /// <summary>
    /// The store's own text wins if it isn't empty; otherwise a tier of 4.99 reads "USD 4.99" in
    /// any culture.
    /// </summary>
    public string GetSinglePrice() => StorePrice.InDollars(aSingleAOSInAppId, aSinglePriceTier);
    public string GetSetPrice() => StorePrice.InDollars(aSetAOSInAppId, aSetPriceTier);
}

public sealed class SpecialShotInAppMetaTable : CSVTableSingleton<int, SpecialShotInAppMetaSpec, SpecialShotInAppMetaTable>
{
    public SpecialShotInAppMetaTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public SpecialShotInAppMetaSpec? GetSpec(int pID) => Find(pID);

    /// <summary>
    /// Packs priced 0 or less are left out, singly: a spec may contribute both ids, one or none.
    /// </summary>
    public List<string> GetStoreKeys() =>
        StorePrice.PricedIds(aSpecs.Values, s => [(s.aSinglePriceTier, s.aSingleAOSInAppId), (s.aSetPriceTier, s.aSetAOSInAppId)]);

    protected override IList ReadByPosition(string? pText) => RowsByPosition<SpecialShotInAppMetaData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<SpecialShotInAppMetaData>(pBytes, r => new(r), s => s.aID, RepeatedKey.Fail);
}
