/*
 * Loads the game's tables from a TableSource and remembers in mLoadTables which ones are done.
 * sEntries is the plan: it gives each table its scenes, file, row type and loader. Callers either
 * take the ids for a scene and build them one by one, or build everything in one walk; both end in
 * Build, which marks a table, loads it and takes the mark back on failure. TABLE_END is the last
 * entry, and its mark tells the full walks that there is nothing left to do until InitTable clears
 * the marks.
 */
using NewCSVTable.Resolvers;
using static TeeSurge.LOAD_TABLE;

namespace TeeSurge;

/// <summary>Brings the tables into memory, one by one or all at once.</summary>
public static partial class TableBuilder
{
    /// <summary>
    /// Bits, because a table may belong to several sets: TABLE_FORBIDDEN has 1 | 4 = 5 and so
    /// appears in both the loading list and the forbidden list.
    /// </summary>
    [Flags]
    enum Sets { Loading = 1, Stage = 2, Forbidden = 4 }

    /// <summary>
    /// An entry without Load, such as TABLE_PASS_REWARD, is only marked. An empty Asset keeps the
    /// entry out of GetTableFiles. Without a RowType, an authored file is read without a check of
    /// its columns.
    /// </summary>
    sealed record Entry(LOAD_TABLE Id, Sets Sets, string Asset = "", Type? RowType = null, Action<TableSource, string>? Load = null);

    /// <summary>
    /// The order is that of the full walk and of the lists for the scenes. TABLE_END has to stay
    /// last: if it were marked earlier, a walk that failed after it would count as complete and the
    /// remaining tables would not be tried again.
    /// </summary>
    static readonly Entry[] sEntries =
    [
        new(TABLE_SHOP_CASH, Sets.Loading, ShopCashSpecTable.cCSVTablePath, typeof(CashTableData), ShopCashSpecTable.Rebuild),
        new(TABLE_SHO_GOLD, Sets.Loading, ShopGoldSpecTable.cCSVTablePath, typeof(GoldTableData), ShopGoldSpecTable.Rebuild),
        new(TABLE_SHOP_CONTROL, Sets.Loading, ShopControlSpecTable.cCSVTablePath, typeof(ShopControlData), ShopControlSpecTable.Rebuild),
        new(TABLE_SHOP_GOLF_BAG, Sets.Loading, ShopGolfBagSpecTable.cCSVTablePath, typeof(ShopGolfBagData), ShopGolfBagSpecTable.Rebuild),
        new(TABLE_SHOP_GOLF_BALL, Sets.Loading, ShopGolfBallSpecTable.cCSVTablePath, typeof(ShopGolfBallData), ShopGolfBallSpecTable.Rebuild),
        new(TABLE_SHOP_SPECIAL_GOLD, Sets.Loading, ShopSpecialGoldSpecTable.cCSVTablePath, typeof(SpecialGoldData), ShopSpecialGoldSpecTable.Rebuild),
        new(TABLE_SHOP_SPECIAL_GOLD_OFFER, Sets.Loading, ShopSpecialGoldOfferSpecTable.cCSVTablePath, typeof(SpecialGoldOfferData), ShopSpecialGoldOfferSpecTable.Rebuild),
        new(TABLE_TOUR, Sets.Loading, GolfTourSpecTable.cCSVTablePath, typeof(GolfTourData), GolfTourSpecTable.Rebuild),
        new(TABLE_EMOTICON, Sets.Stage, EmoticonSpecTable.cCSVTablePath, typeof(EmoticonTableData), EmoticonSpecTable.Rebuild),
        new(TABLE_GOLF_LEAGUE, Sets.Loading, GolfLeagueSpecTable.cCSVTablePath, typeof(GolfLeagueData), GolfLeagueSpecTable.Rebuild),
        new(TABLE_QUEST, Sets.Loading, QuestSpecTable.cCSVTablePath, typeof(QuestData), QuestSpecTable.Rebuild),
        new(TABLE_PASS, Sets.Loading, PassSpecTable.cCSVTablePath, typeof(PassTableData), PassSpecTable.Rebuild),
        new(TABLE_PASS_BUFF, Sets.Loading, PassBuffSpecTable.cCSVTablePath, typeof(PassBuffData), PassBuffSpecTable.Rebuild),
        new(TABLE_PASS_GETPOINT, Sets.Loading, PassQuestPointSpecTable.cCSVTablePath, typeof(PassMissionData), PassQuestPointSpecTable.Rebuild),
        new(TABLE_PASS_REWARD, Sets.Loading),
        new(TABLE_CASH_PACKAGE, Sets.Loading, CashPackageSpecTable.cCSVTablePath, typeof(CashPackageData), CashPackageSpecTable.Rebuild),
        new(TABLE_FORBIDDEN, Sets.Loading | Sets.Forbidden, ForbiddenSpecTable.cCSVTablePath, typeof(ForbiddenData), ForbiddenSpecTable.Rebuild),
        new(TABLE_CONFIG, Sets.Loading, GameConfig.cCSVTablePath, null, GameConfig.Rebuild),
        new(TABLE_CLUB, Sets.Loading, GolfClubSpecTable.cCSVTablePath, typeof(GolfClubData), GolfClubSpecTable.Rebuild),
        new(TABLE_BALL, Sets.Loading, GolfBallSpecTable.cCSVTablePath, typeof(GolfBallData), GolfBallSpecTable.Rebuild),
        new(TABLE_GROUND, Sets.Stage, GolfGroundSpecTable.cCSVTablePath, typeof(GolfGroundData), GolfGroundSpecTable.Rebuild),
        new(TABLE_MAP, Sets.Loading, GolfMapSpecTable.cCSVTablePath, typeof(GolfMapData), GolfMapSpecTable.Rebuild),
        new(TABLE_BOX_SETTING, Sets.Loading, BoxSettingSpecTable.cCSVTablePath, typeof(BoxSettingData), BoxSettingSpecTable.Rebuild),
        new(TABLE_MATH_VELOCITY, Sets.Stage, MathVelocitySpecTable.cCSVTablePath, typeof(MathVelocityData), MathVelocitySpecTable.Rebuild),
        new(TABLE_MATH_ROLL_COFG, Sets.Stage, MathRollCOFGSpecTable.cCSVTablePath, typeof(MathRollData), MathRollCOFGSpecTable.Rebuild),
        new(TABLE_GUIDE, Sets.Stage, GolfGuideSpecTable.cCSVTablePath, typeof(GolfClubGuideData), GolfGuideSpecTable.Rebuild),
        new(TABLE_PUTTING_GUIDE, Sets.Stage, GolfPuttingGuideSpecTable.cCSVTablePath, typeof(GolfClubPuttingGuideData), GolfPuttingGuideSpecTable.Rebuild),
        new(TABLE_EMOTICON_FEEDBACK_LEVEL, Sets.Stage, FeedBackLevelSpecTable.cCSVTablePath, typeof(FeedBackLevelData), FeedBackLevelSpecTable.Rebuild),
        new(TABLE_EMOTICON_FEEDBACK_DEF, Sets.Stage, FeedBackDefSpecTable.cCSVTablePath, typeof(FeedBackDefData), FeedBackDefSpecTable.Rebuild),
        new(TABLE_EMOTICON_FEEDBACK_TENDENCY, Sets.Stage, FeedBackTendencySpecTable.cCSVTablePath, typeof(FeedBackTendencyData), FeedBackTendencySpecTable.Rebuild),
        new(TABLE_LOCALIZING, Sets.Loading, "", null, (_, _) => LoadTexts()),
        new(TABLE_BOX, Sets.Loading, GolfBoxSpecTable.cCSVTablePath, typeof(ItemBoxData), GolfBoxSpecTable.Rebuild),
        new(TABLE_BAG_TYPE, Sets.Loading, GolfBagTypeSpecTable.cCSVTablePath, typeof(GolfBagTypeData), GolfBagTypeSpecTable.Rebuild),
        new(TABLE_BAG_RATE, Sets.Loading, GolfBagRateSpecTable.cCSVTablePath, typeof(GolfBagRateData), GolfBagRateSpecTable.Rebuild),
        new(TABLE_BOX_DETAIL, Sets.Loading, GolfBoxDetailSpecTable.cCSVTablePath, typeof(ItemBoxDetailData), GolfBoxDetailSpecTable.Rebuild),
        new(TABLE_NEWBIE_LOGIN, Sets.Loading, LoginPushTable.cCSVTablePath, typeof(LoginPushData), LoginPushTable.Rebuild),
        new(TABLE_LOCAL_PUSH, Sets.Loading, LocalPushSpecTable.cCSVTablePath, typeof(PushTableData), LocalPushSpecTable.Rebuild),
        new(TABLE_COIN_EXCHANGE, Sets.Loading, CoinExchangeSpecTable.cCSVTablePath, typeof(CoinExchangeData), CoinExchangeSpecTable.Rebuild),
        new(TABLE_SHOP_SPECIAL, Sets.Loading, ShopSpecialSpecTable.cCSVTablePath, typeof(ShopSpecialData), ShopSpecialSpecTable.Rebuild),
        new(TABLE_SHOP_SPECIAL_CLUB, Sets.Loading, ShopSpecialClubSpecTable.cCSVTablePath, typeof(ShopSpecialClubData), ShopSpecialClubSpecTable.Rebuild),
        new(TABLE_TRAINING_CLUB, Sets.Loading, TrainingClubSpecTable.cCSVTablePath, typeof(TrainingClubData), TrainingClubSpecTable.Rebuild),
        new(TABLE_TRAINING_CLUB_GAUGE, Sets.Loading, TrainingClubGaugeSpecTable.cCSVTablePath, typeof(TrainingClubGaugeData), TrainingClubGaugeSpecTable.Rebuild),
        new(TABLE_ARROW_BALANCE, Sets.Stage, ArrowBalanceSpecTable.cCSVTablePath, typeof(ArrowBalanceData), ArrowBalanceSpecTable.Rebuild),
        new(TABLE_WELCOME_REWARD, Sets.Loading, WelcomeRewardSpecTable.cCSVTablePath, typeof(WelcomeRewardSpecData), WelcomeRewardSpecTable.Rebuild),
        new(TABLE_CONTENT_CONTROL, Sets.Loading, ContentControlSpecTable.cCSVTablePath, typeof(ContentControlSpecData), ContentControlSpecTable.Rebuild),
        new(TABLE_COMEBACK_REWARD, Sets.Loading, ComebackRewardSpecTable.cCSVTablePath, typeof(ComebackRewardData), ComebackRewardSpecTable.Rebuild),
        new(TABLE_ITEM_SELECT, Sets.Loading, GolfBagItemSelectSpecTable.cCSVTablePath, typeof(GolfBagItemSelectData), GolfBagItemSelectSpecTable.Rebuild),
        new(TABLE_EXPERIENCE_OFFER, Sets.Loading, ExperienceOfferSpecTable.cCSVTablePath, typeof(ExperienceOfferSpecData), ExperienceOfferSpecTable.Rebuild),
        new(TABLE_NATION, Sets.Loading, NationSpecTable.cCSVTablePath, typeof(NationData), NationSpecTable.Rebuild),
        new(TABLE_CLAN_LEAGUE, Sets.Loading, ClanLeagueSpecTable.cCSVTablePath, typeof(ClanLeagueData), ClanLeagueSpecTable.Rebuild),
        new(TABLE_CLAN_CHAMPS_REWARD, Sets.Loading, ClanChampsRewardSpecTable.cCSVTablePath, typeof(ClanChampsRewardData), ClanChampsRewardSpecTable.Rebuild),
        new(TABLE_CLAN_CHAT, Sets.Loading, ClanChatSpecTable.cCSVTablePath, typeof(ClanChatData), ClanChatSpecTable.Rebuild),
        new(TABLE_CLANBATTLE_MATCH, Sets.Loading, ClanBattleMatchSpecTable.cCSVTablePath, null, ClanBattleMatchSpecTable.Rebuild),
        new(TABLE_CLANBATTLE_SCOREOPEN, Sets.Loading, ClanBattleScoreOpenSpecTable.cCSVTablePath, typeof(ClanBattleScoreOpenData), ClanBattleScoreOpenSpecTable.Rebuild),
        new(TABLE_SHOP_SHOTGUIDE, Sets.Loading, ShopShotGuideSpecTable.cCSVTablePath, typeof(ShotGuideCSV), ShopShotGuideSpecTable.Rebuild),
        new(TABLE_END, Sets.Loading),
    ];

    /// <summary>
    /// Each id here needs an entry with a Load in sEntries, because BuildTestGolfTable uses both
    /// without a check for null.
    /// </summary>
    static readonly LOAD_TABLE[] sTestTables =
    [
        TABLE_CONFIG, TABLE_CLUB, TABLE_BALL, TABLE_GROUND, TABLE_MAP, TABLE_BOX, TABLE_BAG_TYPE, TABLE_BAG_RATE,
        TABLE_MATH_VELOCITY, TABLE_MATH_ROLL_COFG, TABLE_GUIDE, TABLE_PUTTING_GUIDE, TABLE_TOUR, TABLE_EMOTICON, TABLE_GOLF_LEAGUE,
    ];

    /// <summary>
    /// The marks of what is loaded. An id is also in here while its table is being loaded, and ids
    /// without an entry can be added too.
    /// </summary>
    static readonly HashSet<LOAD_TABLE> mLoadTables = [];
    /// <summary>
    /// InitTable doesn't reset this, so the resolvers stay registered when the tables are loaded
    /// again.
    /// </summary>
    static bool mIsCSVSerializerInitialized;

    /// <summary>
    /// Read at the moment a table is built, so a change affects later builds only. The texts and
    /// the test tables have fixed sources of their own and ignore it.
    /// </summary>
    internal static TableSource aSource { get; set; } = TableSource.Packs;

    /// <summary>
    /// The list ends with TABLE_END. A caller that builds it to the end therefore marks TABLE_END,
    /// after which BuildGolfTable without an id returns at once; the stage tables then have to be
    /// built from their own list.
    /// </summary>
    public static List<LOAD_TABLE> GetLoadingSceneTable() => IdsOf(Sets.Loading);
    public static List<LOAD_TABLE> GetStageSceneTable() => IdsOf(Sets.Stage);
    public static List<LOAD_TABLE> GetForbiddenSceneTable() => IdsOf(Sets.Forbidden);
    /// <summary>
    /// Looks at the marks alone, so it is also true after BuildTestGolfTable, which marks all
    /// entries, and false again after InitTable.
    /// </summary>
    public static bool GetStageLoadCompleted() => Array.TrueForAll(sEntries, e => !e.Sets.HasFlag(Sets.Stage) || mLoadTables.Contains(e.Id));

    /// <summary>The files that every start reads.</summary>
    public static IEnumerable<string> GetTableFiles() => sEntries.Select(e => e.Asset).Where(asset => asset != "");

    /// <summary>The row type of a table file or server key; none for files that aren't read by rows.</summary>
    public static Type? GetRowType(string pName) =>
        Array.Find(sEntries, e => e.Asset == pName)?.RowType ?? Array.Find(sServerTables, t => GolfServerSpecPref.cSpecTypes[t.Type] == pName)?.RowType;

    /// <summary>
    /// Does nothing for a table that is already marked. A table that can't be loaded raises
    /// InvalidDataException.
    /// </summary>
    public static void BuildGolfTable(LOAD_TABLE pTable)
    {
        // An id without an entry has nothing to read, so it is only marked.
        if (Array.Find(sEntries, e => e.Id == pTable) is { } entry) Build(entry);
        else mLoadTables.Add(pTable);
    }

    /// <summary>
    /// Loads all entries anew, including those already built one by one. An error ends the walk
    /// before TABLE_END is marked, so the next call starts again from the first entry.
    /// </summary>
    public static void BuildGolfTable()
    {
        if (mLoadTables.Contains(TABLE_END)) return;
        foreach (var entry in sEntries)
        {
            // Build skips whatever is marked. Without this line, tables that were built singly
            // before the walk would keep their old content.
            mLoadTables.Remove(entry.Id);
            Build(entry);
        }
    }

    /// <summary>What a hole needs, from <see cref="TableSource.Test"/>; the rest counts as loaded.</summary>
    public static void BuildTestGolfTable()
    {
        // Shares its end mark with the full walk: whichever of the two finishes first turns the
        // other into a no-op until InitTable.
        if (mLoadTables.Contains(TABLE_END)) return;
        InitCSVSerializer();
        foreach (var id in sTestTables)
        {
            var entry = Array.Find(sEntries, e => e.Id == id)!;
            // Calls the loader directly because Build would read from aSource. Errors therefore
            // arrive as they are, without the name of the file, and no table is marked until all
            // of them have loaded.
            entry.Load!(TableSource.Test, entry.Asset);
        }
        // Creates the table of texts without loading any into it, as LoadTexts would.
        LocalizingTable.CreateSingleton();
        // Includes TABLE_END and the stage tables, so later calls to build an entry do nothing and
        // don't reach for the packs.
        mLoadTables.UnionWith(sEntries.Select(e => e.Id));
    }

    /// <summary>
    /// Already true while LoadTexts is running, since Build sets the mark first; a failure takes it
    /// back.
    /// </summary>
    public static bool aHasTexts => mLoadTables.Contains(TABLE_LOCALIZING);
    /// <summary>
    /// Forgets only the marks. The tables in memory stay in use until the next build replaces them.
    /// </summary>
    public static void InitTable() => mLoadTables.Clear();

    /// <summary>
    /// Has to run before rows are read. Build, BuildTestGolfTable and BuildServerSpecTable see to
    /// that themselves; LoadServerTable doesn't, so whoever calls it directly must do so first. The
    /// flag is set after the registration, so a registration that throws is tried again on the next
    /// call.
    /// </summary>
    public static void InitCSVSerializer()
    {
        if (mIsCSVSerializerInitialized) return;
        GeneratedResolver.RegisterResolvers();
        mIsCSVSerializerInitialized = true;
    }

    /// <summary>A table that fails isn't marked, so the next walk tries it again.</summary>
    static void Build(Entry pEntry)
    {
        // Add tests and marks in one step: it returns false for an id that is already there.
        // Because the mark is set before the load, a loader that asked for its own table again
        // would return here instead of going round in circles.
        if (!mLoadTables.Add(pEntry.Id)) return;
        InitCSVSerializer();
        try
        {
            pEntry.Load?.Invoke(aSource, pEntry.Asset);
        }
        catch (Exception e)
        {
            mLoadTables.Remove(pEntry.Id);
            // Adds the file and, when known, the place to the message, and keeps the first error
            // as the inner one. Unlike a damaged server table, this one stops the caller.
            throw new InvalidDataException($"{pEntry.Asset}: {e.Message}{PlaceOf(e)}", e);
        }
    }

    /// <summary>
    /// One entry stands for three files here. If any of them fails, TABLE_LOCALIZING loses its mark
    /// and all three are read again next time.
    /// </summary>
    static void LoadTexts()
    {
        var texts = LocalizingTable.CreateSingleton();
        // Set before the first LoadTable, so that the tables below can be read through it. A text
        // that isn't found becomes an empty string instead of null.
        texts.aFuncLoadCSVText = pName => TableSource.Texts.LoadText(pName) ?? "";
        foreach (var table in (string[])[LocalizingTable.cCSVTablePath, LocalizingTable.cCSVQuestTablePath, LocalizingTable.cCSVShopTablePath]) texts.LoadTable(table);
    }

    /// <summary>
    /// Looks for a "Place" that whoever raised the error may have left in its Data: "row 12" gives
    /// " at row 12", none gives an empty string. Inner errors aren't searched.
    /// </summary>
    static string PlaceOf(Exception pError) => pError.Data["Place"] is { } place ? $" at {place}" : "";

    /// <summary>
    /// Keeps the order of sEntries and makes a new list on each call, so a caller may change its
    /// copy.
    /// </summary>
    static List<LOAD_TABLE> IdsOf(Sets pSet) => [.. sEntries.Where(e => e.Sets.HasFlag(pSet)).Select(e => e.Id)];
}
