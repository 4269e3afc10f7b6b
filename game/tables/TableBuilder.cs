/*
 * Ties each table's id to its asset, row type and loader, and runs the loaders on demand. Build is
 * the one way in: it marks the id in mLoadTables, skips ids that are marked already, and takes the
 * mark back when a loader throws. Scenes ask for the ids of their set, build them, and the stage
 * checks its set against the marks. InitTable clears the marks, so that later builds load again.
 */
using NewCSVTable.Resolvers;
using static TeeSurge.LOAD_TABLE;

namespace TeeSurge;

/// <summary>Brings the tables into memory, one by one or all at once.</summary>
public static class TableBuilder
{
    [Flags]
    enum Sets { Loading = 1, Stage = 2, Forbidden = 4 }

    /// <summary>
    /// The defaults serve an entry without a file: TABLE_END has no loader, so building it only
    /// sets its mark.
    /// </summary>
    sealed record Entry(LOAD_TABLE Id, Sets Sets, string Asset = "", Type? RowType = null, Action<TableSource, string>? Load = null);

    /// <summary>
    /// The full walk follows this order, so TABLE_END must stay last: its mark then says that every
    /// loader before it came through.
    /// </summary>
    static readonly Entry[] sEntries =
    [
        new(TABLE_TOUR, Sets.Loading, GolfTourSpecTable.cCSVTablePath, typeof(GolfTourData), GolfTourSpecTable.Rebuild),
        new(TABLE_PASS, Sets.Loading, PassSpecTable.cCSVTablePath, typeof(PassTableData), PassSpecTable.Rebuild),
        new(TABLE_PASS_BUFF, Sets.Loading, PassBuffSpecTable.cCSVTablePath, typeof(PassBuffData), PassBuffSpecTable.Rebuild),
        new(TABLE_CONFIG, Sets.Loading, GameConfig.cCSVTablePath, null, GameConfig.Rebuild),
        new(TABLE_CLUB, Sets.Loading, GolfClubSpecTable.cCSVTablePath, typeof(GolfClubData), GolfClubSpecTable.Rebuild),
        new(TABLE_BALL, Sets.Loading, GolfBallSpecTable.cCSVTablePath, typeof(GolfBallData), GolfBallSpecTable.Rebuild),
        new(TABLE_GROUND, Sets.Stage, GolfGroundSpecTable.cCSVTablePath, typeof(GolfGroundData), GolfGroundSpecTable.Rebuild),
        new(TABLE_MAP, Sets.Loading, GolfMapSpecTable.cCSVTablePath, typeof(GolfMapData), GolfMapSpecTable.Rebuild),
        new(TABLE_MATH_VELOCITY, Sets.Stage, MathVelocitySpecTable.cCSVTablePath, typeof(MathVelocityData), MathVelocitySpecTable.Rebuild),
        new(TABLE_MATH_ROLL_COFG, Sets.Stage, MathRollCOFGSpecTable.cCSVTablePath, typeof(MathRollData), MathRollCOFGSpecTable.Rebuild),
        new(TABLE_GUIDE, Sets.Stage, GolfGuideSpecTable.cCSVTablePath, typeof(GolfClubGuideData), GolfGuideSpecTable.Rebuild),
        new(TABLE_PUTTING_GUIDE, Sets.Stage, GolfPuttingGuideSpecTable.cCSVTablePath, typeof(GolfClubPuttingGuideData), GolfPuttingGuideSpecTable.Rebuild),
        new(TABLE_EMOTICON_FEEDBACK_LEVEL, Sets.Stage, FeedBackLevelSpecTable.cCSVTablePath, typeof(FeedBackLevelData), FeedBackLevelSpecTable.Rebuild),
        new(TABLE_EMOTICON_FEEDBACK_DEF, Sets.Stage, FeedBackDefSpecTable.cCSVTablePath, typeof(FeedBackDefData), FeedBackDefSpecTable.Rebuild),
        new(TABLE_EMOTICON_FEEDBACK_TENDENCY, Sets.Stage, FeedBackTendencySpecTable.cCSVTablePath, typeof(FeedBackTendencyData), FeedBackTendencySpecTable.Rebuild),
        new(TABLE_ARROW_BALANCE, Sets.Stage, ArrowBalanceSpecTable.cCSVTablePath, typeof(ArrowBalanceData), ArrowBalanceSpecTable.Rebuild),
        new(TABLE_END, Sets.Loading),
    ];

    static readonly HashSet<LOAD_TABLE> mLoadTables = [];
    static bool mIsCSVSerializerInitialized;

    public static List<LOAD_TABLE> GetLoadingSceneTable() => IdsOf(Sets.Loading);
    public static List<LOAD_TABLE> GetStageSceneTable() => IdsOf(Sets.Stage);
    public static List<LOAD_TABLE> GetForbiddenSceneTable() => IdsOf(Sets.Forbidden);
    public static bool GetStageLoadCompleted() => GetStageSceneTable().TrueForAll(mLoadTables.Contains);

    /// <summary>The row type of a table file, none for files that aren't read by rows.</summary>
    public static Type? GetRowType(string pName) => Array.Find(sEntries, e => e.Asset == pName)?.RowType;

    public static void BuildGolfTable(LOAD_TABLE pTable)
    {
        // An id without an entry is only marked, so it counts as loaded.
        if (Array.Find(sEntries, e => e.Id == pTable) is { } entry) Build(entry);
        else mLoadTables.Add(pTable);
    }

    public static void BuildGolfTable()
    {
        // Building TABLE_END on its own sets this mark too, and the full walk then does nothing
        // until InitTable.
        if (mLoadTables.Contains(TABLE_END)) return;
        foreach (var entry in sEntries)
        {
            // Takes the mark off, so the walk reloads tables that were built one by one before.
            mLoadTables.Remove(entry.Id);
            Build(entry);
        }
    }

    public static void InitTable() => mLoadTables.Clear();

    public static void InitCSVSerializer()
    {
        // InitTable doesn't reset this, so the resolvers are registered once however often the
        // tables are reloaded.
        if (mIsCSVSerializerInitialized) return;
        GeneratedResolver.RegisterResolvers();
        mIsCSVSerializerInitialized = true;
    }

    /// <summary>A table that fails isn't marked, so the next walk tries it again.</summary>
    static void Build(Entry pEntry)
    {
        // Marks before loading, so a loader that asks for its own table again returns here and
        // doesn't recurse.
        if (!mLoadTables.Add(pEntry.Id)) return;
        InitCSVSerializer();
        try
        {
            pEntry.Load?.Invoke(TableSource.Packs, pEntry.Asset);
        }
        catch (Exception e)
        {
            mLoadTables.Remove(pEntry.Id);
            // RowSerializer leaves the row and column under this key. Other errors carry no place,
            // and the message then has only the asset and the cause.
            var place = e.Data["Place"] is { } text ? $" at {text}" : "";
            throw new InvalidDataException($"{pEntry.Asset}: {e.Message}{place}", e);
        }
    }

    static List<LOAD_TABLE> IdsOf(Sets pSet) => [.. sEntries.Where(e => e.Sets.HasFlag(pSet)).Select(e => e.Id)];
}
