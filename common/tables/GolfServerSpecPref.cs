namespace TeeSurge;

/// <summary>
/// Keeps the tables that the server sent, each with the server's checksum. The data is a zlib stream in
/// Base64, as it came.
/// </summary>
public sealed class GolfServerSpecPref
{
    public enum SpecType
    {
        EVENT = 1, BOX, MAP, CHAMPS_ASSET, CHAMPS_STAGE, CHAMPS_TOUR, CHAMPS_REWARD, CHAMPS_DEFAULT, SHOP_SPECIALOFFER, SHOP_SPECIALHOT,
        SPECIALSHOT_ASSET, SPECIALSHOT_INAPP_META, SPECIALSHOT_STAGE, SPECIALSHOT_REWARD, LONGDRIVER_ASSET, LONGDRIVER_REWARD,
        LONGDRIVER_REWARD_RANK, LONGDRIVER_INAPP_META, SHOP_LIMITEDTIMEOFFERGOODS, PUTT_ASSET, PUTT_INAPP_META, CLANBATTLE_ASSET,
        CLANBATTLE_STAGE, CLANBATTLE_TOUR, CLANBATTLE_RANKREWARD, DAILYREWARD_ASSET, SHOP_CLANBONUS,
    }

    public static readonly OrderedDictionary<SpecType, string> cSpecTypes = new()
    {
        [SpecType.EVENT] = "event",
        [SpecType.BOX] = "box",
        [SpecType.MAP] = "map",
        [SpecType.CHAMPS_ASSET] = "championshipasset",
        [SpecType.CHAMPS_STAGE] = "championshipstage",
        [SpecType.CHAMPS_TOUR] = "championshiptour",
        [SpecType.CHAMPS_REWARD] = "championshipreward",
        [SpecType.CHAMPS_DEFAULT] = "championshipdefault",
        [SpecType.SHOP_SPECIALOFFER] = "shopspecialoffers",
        [SpecType.SHOP_SPECIALHOT] = "shopspecialhot",
        [SpecType.SPECIALSHOT_ASSET] = "specialshotasset",
        [SpecType.SPECIALSHOT_INAPP_META] = "specialshotinappmeta",
        [SpecType.SPECIALSHOT_STAGE] = "specialshotstage",
        [SpecType.SPECIALSHOT_REWARD] = "specialshotreward",
        [SpecType.LONGDRIVER_ASSET] = "longdriverasset",
        [SpecType.LONGDRIVER_REWARD] = "longdriverreward",
        [SpecType.LONGDRIVER_REWARD_RANK] = "longdriverrewardrank",
        [SpecType.LONGDRIVER_INAPP_META] = "longdriverinappmeta",
        [SpecType.SHOP_LIMITEDTIMEOFFERGOODS] = "shoplimitedtimeoffergoods",
        [SpecType.PUTT_ASSET] = "puttasset",
        [SpecType.PUTT_INAPP_META] = "puttinappmeta",
        [SpecType.CLANBATTLE_ASSET] = "clanbattleasset",
        [SpecType.CLANBATTLE_STAGE] = "clanbattlestage",
        [SpecType.CLANBATTLE_TOUR] = "clanbattletour",
        [SpecType.CLANBATTLE_RANKREWARD] = "clanbattlerankreward",
        [SpecType.DAILYREWARD_ASSET] = "dailyrewardasset",
        [SpecType.SHOP_CLANBONUS] = "shopclanbonus",
    };

    const int cLargestTable = 16 << 20;

    readonly GolfPlayerPref mGolfPlayerPref = GolfPlayerPref.GetInstance("svrspec");

    public static string CRCKey(string pServerKey) => "c_" + pServerKey;
    public static string DataKey(string pServerKey) => "d_" + pServerKey;

    /// <summary>The stored text under a key that <see cref="CRCKey"/> made; empty when there is none.</summary>
    public string GetCRC(string pCRCKey) => Preferences.GetString(mGolfPlayerPref.MakeKey(pCRCKey));

    /// <summary>The checksum goes last: a table without one is fetched again. Nothing for both clears the entry.</summary>
    public void SetServerSpec(string pServerKey, string? pCRC, string? pData)
    {
        Preferences.Set(mGolfPlayerPref.MakeKey(DataKey(pServerKey)), pData ?? "");
        Preferences.Set(mGolfPlayerPref.MakeKey(CRCKey(pServerKey)), pCRC ?? "");
    }

    public string? GetServerSpecData(SpecType pSpecType)
    {
        var data = Preferences.GetString(mGolfPlayerPref.MakeKey(DataKey(cSpecTypes[pSpecType])));
        return data == "" ? null : Inflate(data);
    }

    /// <summary>The tables to fetch, with their new checksums. Those that the server has no more are forgotten.</summary>
    public Dictionary<string, string> CompareCRCs(IReadOnlyDictionary<string, string?> pCrcDic)
    {
        foreach (var key in cSpecTypes.Values)
            if (!pCrcDic.ContainsKey(key)) SetServerSpec(key, null, null);

        var changed = new Dictionary<string, string>();
        foreach (var (key, crc) in pCrcDic)
        {
            var known = GetCRC(CRCKey(key));
            if (known != "" && known == crc) continue;
            if (crc != null) changed[key] = crc;
            else SetServerSpec(key, null, null);
        }
        return changed;
    }

    /// <summary>Raises an error for data that is damaged or unreasonably large.</summary>
    public static string Inflate(string pData) => Packed.Unpack(pData, cLargestTable);
}
