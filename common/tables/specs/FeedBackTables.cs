/*
 * Feeds the emoticon answers of the computer's golfer from three tables: levels, answers to
 * events, and tendencies by manner. All three are keyed by row id on a shared sorted base. Events
 * and manners aren't keys, so the two GetSpecs methods filter all rows and return new lists in id
 * order, empty when nothing fits. The tables only supply candidates and percentages; the drawing
 * itself is up to the caller.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>How readily the computer's golfer answers with an emoticon.</summary>
public sealed class FeedBackLevelSpec(FeedBackLevelData pRow)
{
    public int aId => pRow.aId;
    public int aPickPercentMilli => pRow.aPickPercentMilli;
    public int aFeedBackPercentMilli => pRow.aFeedBackPercentMilli;
}

public sealed class FeedBackLevelSpecTable : SortedTable<FeedBackLevelSpec, FeedBackLevelSpecTable>
{
    public static readonly string cCSVTablePath = "FeedBackLevelTableCSV";

    public FeedBackLevelSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// Each of the three tables overrides this with its own row type, which must be the same type
    /// that its _DeserializeSpec passes to Fill.
    /// </summary>
    protected override IList ReadByPosition(string? pText) => RowsByPosition<FeedBackLevelData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<FeedBackLevelData>(pBytes, r => new(r), s => s.aId, RepeatedKey.KeepFirst);
}

/// <summary>One answer to one event.</summary>
public sealed class FeedBackDefSpec(FeedBackDefData pRow)
{
    public int aId => pRow.aId;
    public int aEventCode => pRow.aEventCode;
    public int aSubCode => pRow.aSubCode;
    public int aFeedBackCode => pRow.aFeedBackCode;
    /// <summary>
    /// Each answer carries two percentages, and GetSpecs applies neither of them, so the caller
    /// must choose the one that suits the golfer.
    /// </summary>
    public int aGentlePercentMilli => pRow.aGentlePercentMilli;
    public int aRudePercentMilli => pRow.aRudePercentMilli;
}

public sealed class FeedBackDefSpecTable : SortedTable<FeedBackDefSpec, FeedBackDefSpecTable>
{
    public static readonly string cCSVTablePath = "FeedBackDefTableCSV";

    public FeedBackDefSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// Both codes must match exactly. No sub code stands for all others: a row with sub code 0 is
    /// found only when 0 is asked for.
    /// </summary>
    public List<FeedBackDefSpec> GetSpecs(int pEventCode, int pSubCode) =>
        [.. aSpecs.Values.Where(s => s.aEventCode == pEventCode && s.aSubCode == pSubCode).OrderBy(s => s.aId)];

    protected override IList ReadByPosition(string? pText) => RowsByPosition<FeedBackDefData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<FeedBackDefData>(pBytes, r => new(r), s => s.aId, RepeatedKey.KeepFirst);
}

/// <summary>Which kinds of event a golfer of this manner answers first.</summary>
public sealed class FeedBackTendencySpec(FeedBackTendencyData pRow)
{
    public int aId => pRow.aId;
    public int aPickPercentMilli => pRow.aPickPercentMilli;
    public int aMannerType => pRow.aMannerType;
    public int aTendency => pRow.aTendency;
    public int aFirst => pRow.aFirst;
    public int aSecond => pRow.aSecond;
    public int aThird => pRow.aThird;
    public int aFourth => pRow.aFourth;
}

public sealed class FeedBackTendencySpecTable : SortedTable<FeedBackTendencySpec, FeedBackTendencySpecTable>
{
    public static readonly string cCSVTablePath = "FeedBackTendencyTableCSV";

    public FeedBackTendencySpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// Sorting by id makes the result independent of the order of the map.
    /// </summary>
    public List<FeedBackTendencySpec> GetSpecs(int pMannerType) =>
        [.. aSpecs.Values.Where(s => s.aMannerType == pMannerType).OrderBy(s => s.aId)];

    protected override IList ReadByPosition(string? pText) => RowsByPosition<FeedBackTendencyData>(pText);

    void _DeserializeSpec(byte[]? pBytes) => Fill<FeedBackTendencyData>(pBytes, r => new(r), s => s.aId, RepeatedKey.KeepFirst);
}
