/*
 * Finds golf clubs by code and level, and keeps two indexes beside the rows: the first club for
 * each club type and tour, and the lowest and highest power of each club type. The constructor
 * gives the base class _DeserializeSpec, which reads the rows through Fill and passes Index along
 * to build both indexes. The power arrays are indexed by club type minus one, so types run from 1
 * to 8. Clear resets the indexes together with the rows, so a reload starts afresh.
 */
namespace TeeSurge;

public sealed class GolfClubSpecTable : CSVTableSingleton<int, GolfClubSpec, GolfClubSpecTable>
{
    /// <summary>Everybody drives with it in the long drive; nobody owns it.</summary>
    public const int cEventDriver = 1199;

    const int cMaxLevel = 10, cMaxLegendLevel = 5;

    public static readonly string cCSVTablePath = "GolfClubCSV";

    readonly int[] mPowerMinValue = new int[8];
    readonly int[] mPowerMaxValue = new int[8];

    /// <summary>Club type to tour to the first club of its first level.</summary>
    public Dictionary<int, Dictionary<int, GolfClubSpec>> aDefaultSpec { get; } = [];

    public GolfClubSpecTable()
    {
        aCSVDeserializerDelegate = _DeserializeSpec;
        ResetPower();
    }

    public GolfClubSpec? GetSpec(int pCode, int pLevel) => Find(CombineKey(pCode, pLevel));
    public GolfClubSpec? GetNowClubSpec(int pCode, int pLevel) => GetSpec(pCode, pLevel);
    public GolfClubSpec? GetNextClubSpec(int pCode, int pLevel) => GetSpec(pCode, pLevel + 1);

    /// <summary>
    /// The level 1 row decides: with tour 0 it is itself the answer, otherwise its grade picks
    /// level 5 for legends and 10 for the rest. The result is null if the code is unknown or that
    /// top level has no row.
    /// </summary>
    public GolfClubSpec? GetMaxClubSpec(int pCode)
    {
        var first = GetSpec(pCode, 1);
        if (first is null or { aTour: 0 }) return first;
        return GetSpec(pCode, first.aGrade == CLUB_GRADE.LEGEND ? cMaxLegendLevel : cMaxLevel);
    }

    /// <summary>The highest level that these cards lead to.</summary>
    public GolfClubSpec? GetAvailableClubSpec(int pCode, int pCardCount, int pLevel, int pMaxLevel)
    {
        var reached = GetSpec(pCode, pLevel);
        // Cards are spent level by level. If the next levels cost 2 and 4, 6 cards leave 4, then
        // 0, and reach both; 5 cards leave 3, then -1, and reach only the first. The loop also
        // ends at exactly 0 or at a missing row.
        for (var level = pLevel + 1; level <= pMaxLevel; level++)
        {
            if (GetSpec(pCode, level) is not { } next) break;
            pCardCount -= next.aCardCost;
            if (pCardCount >= 0) reached = next;
            if (pCardCount < 1) break;
        }
        return reached;
    }

    public GolfClubSpec? GetTourDefaultSpec(int pCategory, int pTour) => aDefaultSpec.GetValueOrDefault(pCategory)?.GetValueOrDefault(pTour);
    public Dictionary<int, Dictionary<int, GolfClubSpec>> GetDefaultSpec() => aDefaultSpec;

    public int GetMaxTour(int pCategory)
    {
        // Tour 0 is a valid key, so -1 stands for a type that is unknown or has no default club.
        var max = -1;
        if (aDefaultSpec.TryGetValue(pCategory, out var tours))
            foreach (var tour in tours.Keys) max = Math.Max(max, tour);
        return max;
    }

    public List<GolfClubSpec> GetLegendSpecList() => [.. aSpecs.Values.Where(s => s is { aGrade: CLUB_GRADE.LEGEND, aLevel: 1 })];

    public float GetClubPowerMaxSlide(int pClubType) => mPowerMaxValue[pClubType - 1];
    public float GetClubPowerMinSlide(int pClubType) => mPowerMinValue[pClubType - 1];

    public void SetWeather(int pWeather)
    {
        foreach (var spec in aSpecs.Values) spec.SetWeather(pWeather);
    }

    public override void Clear()
    {
        base.Clear();
        aDefaultSpec.Clear();
        ResetPower();
    }

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfClubData>(pBytes, r => new(r), s => s.aKey, RepeatedKey.KeepFirst, Index);

    void Index(GolfClubSpec pSpec)
    {
        if (!aDefaultSpec.TryGetValue(pSpec.aClubType, out var tours)) aDefaultSpec[pSpec.aClubType] = tours = [];
        if (pSpec is { aTour: >= 0, aLevel: 1 }) tours.TryAdd(pSpec.aTour, pSpec);
        // The event driver must not widen the range of its type, so it leaves before the power
        // arrays are touched.
        if (pSpec.aCode == cEventDriver) return;
        var type = pSpec.aClubType - 1;
        mPowerMinValue[type] = Math.Min(mPowerMinValue[type], pSpec.aPowerYd);
        mPowerMaxValue[type] = Math.Max(mPowerMaxValue[type], pSpec.aPowerYd);
    }

    void ResetPower()
    {
        // The minimum starts high so that the first club lowers it; this works for powers up to
        // 1000.
        Array.Fill(mPowerMinValue, 1000);
        Array.Clear(mPowerMaxValue);
    }
}
