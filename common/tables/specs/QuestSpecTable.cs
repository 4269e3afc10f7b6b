/*
 * Keeps trophy road steps by version and then quest id. The loader fills the nested dictionary
 * itself instead of calling Fill, and GetQuestSpecSortedList derives an ordered road from it on
 * first request and caches it.
 */
namespace TeeSurge;

/// <summary>One step of the trophy road.</summary>
public sealed class QuestSpec(QuestData pRow)
{
    public int aQuestId => pRow.aQuestId;
    public int aQuestVersion => pRow.aQuestVersion;
    public RewardData aReward { get; } = new((REWARD_TYPE)pRow.aRewardType, pRow.aRewardCode, pRow.aRewardCount);
    public int aTrophyCount => pRow.aTrophyCount;
    public string aAOSCode => pRow.aAosCode;
    public string aIOSCode => pRow.aIosCode;
}

/// <summary>The steps of one trophy road by rising trophies.</summary>
public sealed class QuestSpecSortedList(IEnumerable<QuestSpec> pQuests)
{
    /// <summary>
    /// OrderBy is stable, so steps with equal trophies keep the order they came in.
    /// </summary>
    public List<QuestSpec> aList { get; } = [.. pQuests.OrderBy(q => q.aTrophyCount)];

    public int Count => aList.Count;
    /// <summary>
    /// Out of range gives null, so the index FindQuestIndex returns for a finished road can be
    /// passed in directly.
    /// </summary>
    public QuestSpec? this[int pIndex] => pIndex >= 0 && pIndex < Count ? aList[pIndex] : null;

    /// <summary>The next step to reach; the count when all are reached.</summary>
    public int FindQuestIndex(int pTrophies)
    {
        // The comparison is strict: with steps at 100, 200 and 300, 200 trophies give index 2, and
        // 300 give -1, which becomes 3.
        var index = aList.FindIndex(q => q.aTrophyCount > pTrophies);
        return index < 0 ? Count : index;
    }

    /// <summary>
    /// Gives -1 without an exact match, unlike FindQuestIndex, and the first step if several share
    /// the count.
    /// </summary>
    public int FindQuestIndexSameTrophyCount(int pTrophies) => aList.FindIndex(q => q.aTrophyCount == pTrophies);
}

public sealed class QuestSpecTable : CSVTableSingleton<int, QuestSpec, QuestSpecTable>
{
    public static readonly string cCSVTablePath = "QuestCSV";

    readonly Dictionary<int, Dictionary<int, QuestSpec>> aVersionSpecs = [];
    readonly Dictionary<int, QuestSpecSortedList> mQuestSpecSortedList = [];

    public QuestSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public QuestSpec? GetSpec(int pVersion, int pQuestId) => aVersionSpecs.GetValueOrDefault(pVersion)?.GetValueOrDefault(pQuestId);

    public QuestSpecSortedList? GetQuestSpecSortedList(int pVersion)
    {
        // The cached list is handed out as is, so callers share one instance per version.
        if (mQuestSpecSortedList.TryGetValue(pVersion, out var list)) return list;
        if (!aVersionSpecs.TryGetValue(pVersion, out var quests)) return null;
        return mQuestSpecSortedList[pVersion] = new(quests.Values);
    }

    void _DeserializeSpec(byte[]? pBytes)
    {
        aVersionSpecs.Clear();
        // The sorted lists are built from the old specs, so they have to go too, or a reload would
        // keep serving the former road.
        mQuestSpecSortedList.Clear();
        foreach (var row in new CsvSerializer().Deserialize<QuestData>(pBytes))
        {
            if (!aVersionSpecs.TryGetValue(row.aQuestVersion, out var quests)) aVersionSpecs[row.aQuestVersion] = quests = [];
            // Ids need to be unique only within a version. A repeat is logged, and the first row
            // stays.
            if (!quests.TryAdd(row.aQuestId, new(row))) Logger.LogError("QuestSpecTable, duplicated QuestId = " + row.aQuestId);
        }
    }
}
