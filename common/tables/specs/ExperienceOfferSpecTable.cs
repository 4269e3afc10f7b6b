/*
 * Loads the legend club offers from CSV, finds them by UID, and gathers the store ids whose prices
 * have to be known.
 */
namespace TeeSurge;

/// <summary>The sale of a legend club to a player who rents it.</summary>
public sealed class ExperienceOfferSpec(ExperienceOfferSpecData pRow)
{
    public int UID => pRow.UID;
    public int golfBagID => pRow.golfBagID;
    public int itemType => pRow.itemType;
    public int itemCode => pRow.itemCode;
    public int itemCount => pRow.itemCount;
    public double priceTier => pRow.priceTier;
    public int priceTierKRW => pRow.priceTierKRW;
    public int priceTierJPY => pRow.priceTierJPY;
    public string iOSInAppID => pRow.iOSInAppID;
    public string AOSInAppID => pRow.AOSInAppID;

    /// <summary>
    /// GetPrice, GetStoreID and GetStoreKeys all go by AOSInAppID, so the price shown and the
    /// product bought share one id. iOSInAppID is only carried along.
    /// </summary>
    public string GetPrice() => StringBuilderUtil.get.GetStorePrice(AOSInAppID, priceTier, priceTierKRW, priceTierJPY);
    public string GetStoreID() => AOSInAppID;
}

public sealed class ExperienceOfferSpecTable : CSVTableSingleton<int, ExperienceOfferSpec, ExperienceOfferSpecTable>
{
    public static readonly string cCSVTablePath = "LegendClubOfferCSV";

    public ExperienceOfferSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ExperienceOfferSpec? GetSpec(int pIndex) => Find(pIndex);
    /// <summary>
    /// Pairs each offer's price tier with its store id and leaves it to PricedIds to pick the ids
    /// that count.
    /// </summary>
    public List<string> GetStoreKeys() => StorePrice.PricedIds(aSpecs.Values, s => [(s.priceTier, s.AOSInAppID)]);

    void _DeserializeSpec(byte[]? pBytes) => Fill<ExperienceOfferSpecData>(pBytes, r => new(r), s => s.UID, RepeatedKey.KeepFirst);
}
