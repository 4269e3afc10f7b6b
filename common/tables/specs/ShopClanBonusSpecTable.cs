/*
 * Finds the clan bonus tied to a purchase and words its tooltip. The loader files each spec under
 * the product id of both stores, so GetSpec works with either. GetTooltipRewardText draws on the
 * club, ball and tour tables, which must be loaded before it is called.
 */
namespace TeeSurge;

/// <summary>What a purchase gives the buyer's clan.</summary>
public sealed class ShopClanBonusSpec(ShopClanBonusData pRow)
{
    public string aIosInAppId => pRow.aIosInAppId;
    public string aAndroidInAppId => pRow.aAndroidInAppId;
    public int aSubKey => pRow.aSubKey;
    public int aRewardType => pRow.aRewardType;
    public int aRewardCode => pRow.aRewardCode;
    public int aRewardCount => pRow.aRewardCount;
    public string aItemNameKey => pRow.aItemNameKey;

    /// <param name="pTour">Coins come in fees of whoever gets them; the buyer reads what one on his own tour will find.</param>
    public string GetTooltipRewardText(int pTour)
    {
        // Only a missing club or ball leads to null. An unlisted reward type gets an empty name
        // instead, and its text is still built.
        var name = (REWARD_TYPE)aRewardType switch
        {
            REWARD_TYPE.GOLFCLUB => Named(GolfClubSpecTable.get.GetSpec(aRewardCode, 1)?.GetClubNameString(), "GolfClubSpec is Null!"),
            REWARD_TYPE.GOLFBALL => Named(GolfBallSpecTable.get.GetSpec(aRewardCode)?.GetBallNameString(), "GolfBallSpec is Null!"),
            REWARD_TYPE.COIN => Words.Of("Common_Coin"),
            REWARD_TYPE.GEM => Words.Of("Common_Gem"),
            _ => "",
        };
        // Only coins are converted by tour; other rewards show aRewardCount unchanged.
        var count = (REWARD_TYPE)aRewardType == REWARD_TYPE.COIN ? GolfTourSpecTable.get.InFeesOf(pTour, aRewardCount) : aRewardCount;
        return name == null ? "" : Words.Of("ClanBonus_shop_Tooltip_text01", Words.Of(count), name);
    }

    /// <summary>
    /// Logs the failed lookup and passes the null on, which makes the caller return an empty
    /// tooltip.
    /// </summary>
    static string? Named(string? pName, string pError)
    {
        if (pName == null) Logger.LogError(pError);
        return pName;
    }
}

/// <summary>Each bonus is found by the product id of either store.</summary>
public sealed class ShopClanBonusSpecTable : CSVTableSingleton<(string, int), ShopClanBonusSpec, ShopClanBonusSpecTable>
{
    public ShopClanBonusSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopClanBonusSpec? GetSpec(string pInAppId, int pSubKey) => Find((pInAppId, pSubKey));

    void _DeserializeSpec(byte[]? pBytes)
    {
        foreach (var row in new CsvSerializer().Deserialize<ShopClanBonusData>(pBytes))
        {
            var spec = new ShopClanBonusSpec(row);
            // Both entries point to one spec, so enumerating aSpecs can meet it twice. The indexer
            // overwrites, so a later row with the same product id and sub key wins without an
            // error.
            aSpecs[(spec.aIosInAppId, spec.aSubKey)] = spec;
            aSpecs[(spec.aAndroidInAppId, spec.aSubKey)] = spec;
        }
    }
}
