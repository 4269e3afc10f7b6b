/*
 * Carries the server's tables from login into memory. CompareCRCs tells which ones to fetch,
 * SaveServerSpecData tests them and stores them still packed, and BuildAllServerSpecTable unpacks
 * what is stored and hands the text to the table classes. All steps share one GolfServerSpecPref,
 * so a table saved now is what the next build and the next comparison see. Damaged data is logged
 * and left out rather than thrown at the caller. sServerTables ties each SpecType to its loader,
 * and its row types also serve GetRowType.
 */
using static TeeSurge.GolfServerSpecPref;

namespace TeeSurge;

public static partial class TableBuilder
{
    /// <summary>
    /// Load gets the unpacked CSV text. RowType plays no part in loading; GetRowType hands it out
    /// when a table is looked up by its server key.
    /// </summary>
    sealed record ServerTable(SpecType Type, Type RowType, Action<string> Load);

    // In the order of the rebuild: a clan battle's rounds are laid out when its assets arrive, so the events come first.
    // Each asks for the table of the moment, since a load from the packs puts new ones in place.
    static readonly ServerTable[] sServerTables =
    [
        new(SpecType.EVENT, typeof(EventServerData), t => EventSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.BOX, typeof(ItemBoxData), t => GolfBoxSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.MAP, typeof(GolfMapData), t => GolfMapSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.CHAMPS_ASSET, typeof(ChampionshipAssetData), t => ChampionShipAssetSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.CHAMPS_STAGE, typeof(ChampionshipStageData), t => ChampionShipStageSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.CHAMPS_TOUR, typeof(ChampionshipTourData), t => GolfTourSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.CHAMPS_REWARD, typeof(ChampionshipRewardData), t => ChampionShipRewardSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.CHAMPS_DEFAULT, typeof(ChampionshipDefaultData), t => ChampionShipDefaultSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.SHOP_SPECIALOFFER, typeof(ShopSpecialOfferData), t => ShopSpecialOffersSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.SHOP_SPECIALHOT, typeof(ShopSpecialHotData), t => ShopSpecialHotSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.SPECIALSHOT_ASSET, typeof(SpecialShotAssetData), t => SpecialShotAssetSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.SPECIALSHOT_INAPP_META, typeof(SpecialShotInAppMetaData), t => SpecialShotInAppMetaTable.get.DeserializeServerCSV(t)),
        new(SpecType.SPECIALSHOT_STAGE, typeof(SpecialShotStageData), t => SpecialShotStageSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.SPECIALSHOT_REWARD, typeof(SpecialShotRewardData), t => SpecialShotRewardSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.LONGDRIVER_ASSET, typeof(LongDriverAssetData), t => LongDriverAssetSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.LONGDRIVER_REWARD, typeof(LongDriverRewardData), t => LongDriverRewardSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.LONGDRIVER_REWARD_RANK, typeof(LongDriverRewardRankData), t => LongDriverRewardRankSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.LONGDRIVER_INAPP_META, typeof(LongDriverInAppMetaData), t => LongDriverInAppMetaTable.get.DeserializeServerCSV(t)),
        new(SpecType.SHOP_LIMITEDTIMEOFFERGOODS, typeof(ShopLimitedTimeOfferGoodsData), t => ShopLimitedTimeOfferGoodsSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.PUTT_ASSET, typeof(PuttAssetData), t => PuttAssetSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.PUTT_INAPP_META, typeof(PuttInAppMetaData), t => PuttInAppMetaTable.get.DeserializeServerCSV(t)),
        new(SpecType.CLANBATTLE_ASSET, typeof(ClanBattleAssetData), t => ClanBattleAssetSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.CLANBATTLE_STAGE, typeof(ClanBattleStageData), t => ClanBattleStageSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.CLANBATTLE_TOUR, typeof(ClanBattleTourData), t => GolfTourSpecTable.get.DeserializeServerCSVClanBattle(t)),
        new(SpecType.CLANBATTLE_RANKREWARD, typeof(ClanBattleRankRewardData), t => ClanBattleRankRewardSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.DAILYREWARD_ASSET, typeof(DailyRewardAssetData), t => DailyRewardSpecTable.get.DeserializeServerCSV(t)),
        new(SpecType.SHOP_CLANBONUS, typeof(ShopClanBonusData), t => ShopClanBonusSpecTable.get.DeserializeServerCSV(t)),
    ];

    /// <summary>
    /// The one store behind saving, comparing and building.
    /// </summary>
    static readonly GolfServerSpecPref mGolfServerSpecPref = new();

    /// <summary>
    /// Not a pure query: stored tables whose key is absent from pCrcDic, or has a null checksum
    /// there, are cleared on the way.
    /// </summary>
    public static Dictionary<string, string> CompareCRCs(IReadOnlyDictionary<string, string?> pCrcDic) => mGolfServerSpecPref.CompareCRCs(pCrcDic);
    /// <summary>
    /// Takes the bare server key and adds the prefix itself: "map" is looked up as "c_map". Empty
    /// when nothing is stored.
    /// </summary>
    public static string GetCRC(string pServerKey) => mGolfServerSpecPref.GetCRC(CRCKey(pServerKey));

    /// <summary>Stores a table that the server sent. What can't be read is left out, so that the next login asks for it again.</summary>
    public static void SaveServerSpecData(string pKey, string? pCRC, string? pData)
    {
        // Without data, or with a key outside cSpecTypes, nothing is written and an older stored
        // table stays as it was.
        if (string.IsNullOrEmpty(pData) || !cSpecTypes.ContainsValue(pKey)) return;
        try
        {
            // Unpacks only to find out whether it can be done; the text is dropped. This has to
            // come before the store, or damaged data would replace a readable table and its new
            // checksum would keep CompareCRCs from asking again.
            Inflate(pData);
            // A null pCRC is stored as empty, which CompareCRCs never takes as known, so such a
            // table can be built but is still fetched again.
            mGolfServerSpecPref.SetServerSpec(pKey, pCRC, pData);
        }
        catch (Exception e) when (e is FormatException or InvalidDataException)
        {
            Logger.LogError($"server table \"{pKey}\" arrived damaged: {e.Message}");
        }
    }

    /// <summary>Stores the tables of a reply, whose other members are no tables.</summary>
    public static void SaveServerSpecData(string pCRC, IReadOnlyDictionary<string, string?> pDataDic)
    {
        // Each table of the reply is stored with the same pCRC.
        foreach (var (key, data) in pDataDic) SaveServerSpecData(key, pCRC, data);
    }

    /// <summary>
    /// Pairs each checksum with the data under the same key. A key without data is skipped by the
    /// call below, and data without a checksum isn't looked at.
    /// </summary>
    public static void SaveServerSpecData(IReadOnlyDictionary<string, string> pCRCDic, IReadOnlyDictionary<string, string?> pDataDic)
    {
        foreach (var (key, crc) in pCRCDic) SaveServerSpecData(key, crc, pDataDic.GetValueOrDefault(key));
    }

    /// <summary>
    /// Belongs after the load from the packs: that load puts a new GolfMapSpecTable in place, for
    /// one, and server rows filled in earlier would stay behind in the old one. One damaged table
    /// doesn't stop the others, since each call catches its own errors.
    /// </summary>
    public static void BuildAllServerSpecTable()
    {
        foreach (var table in sServerTables) BuildServerSpecTable(table.Type);
    }

    /// <summary>Fills a table from what is stored. A damaged table is forgotten: the game goes on, and the next login fetches it anew.</summary>
    public static void BuildServerSpecTable(SpecType pSpecType)
    {
        // Stands outside the try, so that a failure to set up the serializer isn't taken for a
        // damaged table and doesn't erase the stored one.
        InitCSVSerializer();
        try
        {
            // Nothing stored gives null and an empty table gives a length of zero; in both cases
            // the table in memory is left alone.
            if (mGolfServerSpecPref.GetServerSpecData(pSpecType) is { Length: > 0 } text) LoadServerTable(pSpecType, text);
        }
        catch (Exception e)
        {
            Logger.LogError($"server table \"{cSpecTypes[pSpecType]}\" is damaged: {e.Message}{PlaceOf(e)}");
            // Clears the checksum along with the data. With the checksum kept, CompareCRCs would
            // find it equal to the server's and the table would never be fetched again.
            mGolfServerSpecPref.SetServerSpec(cSpecTypes[pSpecType], null, null);
        }
    }

    /// <summary>Fills a table from the text of a server table.</summary>
    internal static void LoadServerTable(SpecType pSpecType, string pCSVText) => Array.Find(sServerTables, t => t.Type == pSpecType)!.Load(pCSVText);
}
