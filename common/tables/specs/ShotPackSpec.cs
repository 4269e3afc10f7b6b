/*
 * Holds what the paid shot tables of several event modes have in common. A derived spec passes its
 * row to ShotPackSpec, and a derived table gets lookup and store keys from ShotPackTable but has
 * to supply its own deserializer.
 */
namespace TeeSurge;

/// <summary>Paid shots of an event mode: one pack with a few, one set with more.</summary>
public abstract class ShotPackSpec(ShotPackData pRow)
{
    public int aID => pRow.aId;
    public double aSinglePriceTier => pRow.aSingle_price_tier;
    public double aSinglePriceTierKRW => pRow.aSingle_price_tier_krw;
    public double aSinglePriceTierJPY => pRow.aSingle_price_tier_jpy;
    public int aSingleShotAmount => pRow.aSingle_Shot_Amount;
    public string aSingleIOSInAppId => pRow.aSingle_ios_inappid;
    public string aSingleAOSInAppId => pRow.aSingle_aos_inappid;
    public double aSetPriceTier => pRow.aSet_price_Tier;
    public double aSetPriceTierKRW => pRow.aSet_price_Tier_krw;
    public double aSetPriceTierJPY => pRow.aSet_price_Tier_jpy;
    public int aSetShotAmount => pRow.aSet_Shot_Amount;
    public string aSetIOSInAppId => pRow.aSet_ios_inappid;
    public string aSetAOSInAppId => pRow.aSet_aos_inappid;

    public string GetSingleStoreID() => aSingleAOSInAppId;
    public string GetSetStoreID() => aSetAOSInAppId;
    /// <summary>
    /// Won and yen lose their fraction in the casts; the dollar tier is passed on unchanged.
    /// </summary>
    public string GetSinglePrice() => StringBuilderUtil.get.GetStorePrice(aSingleAOSInAppId, aSinglePriceTier, (int)aSinglePriceTierKRW, (int)aSinglePriceTierJPY);
    public string GetSetPrice() => StringBuilderUtil.get.GetStorePrice(aSetAOSInAppId, aSetPriceTier, (int)aSetPriceTierKRW, (int)aSetPriceTierJPY);
}

public abstract class ShotPackTable<Obj, T> : CSVTableSingleton<int, Obj, T>
    where Obj : ShotPackSpec
    where T : ShotPackTable<Obj, T>, new()
{
    public Obj? GetSpec(int pID) => Find(pID);

    /// <summary>
    /// A spec offers two pairs, the single pack before the set, and PricedIds keeps those with a
    /// price above 0. A single at 0.99 beside a set at 0 yields the single's id alone.
    /// </summary>
    public List<string> GetStoreKeys() =>
        StorePrice.PricedIds(aSpecs.Values, s => [(s.aSinglePriceTier, s.aSingleAOSInAppId), (s.aSetPriceTier, s.aSetAOSInAppId)]);
}
