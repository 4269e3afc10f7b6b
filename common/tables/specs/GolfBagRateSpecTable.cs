/*
 * Tells which clubs a box can yield, from a wide CSV with one rate column for each tour and club
 * type. Reflection finds the columns once, and the resulting delegates are then run against any
 * row. Rows from the server live in a map of their own, which GetSpec consults only when the main
 * one lacks the id.
 */
namespace TeeSurge;

/// <summary>Which tour clubs can come out of one box.</summary>
public sealed class GolfBagRateSpec(GolfBagRateData pRow)
{
    /// <summary>
    /// Type 3 on tour 5 reads aClubTour5Type3 and gets the code 1000 + 300 + 5 = 1305. The names
    /// are built as text, so renaming a property of the row class fails at run time, not when
    /// compiling.
    /// </summary>
    static readonly (int Code, Func<GolfBagRateData, int> Rate)[] sClubs =
    [
        .. from type in Enumerable.Range(1, 7)
           from tour in Enumerable.Range(1, 9)
           let column = typeof(GolfBagRateData).GetProperty($"aClubTour{tour}Type{type}")!
           select (1000 + 100 * type + tour, column.GetMethod!.CreateDelegate<Func<GolfBagRateData, int>>()),
    ];

    public int aID => pRow.aID;

    /// <summary>How likely a club is beside the others of the box.</summary>
    public int GetRate(int pClubCode) => Array.Find(sClubs, c => c.Code == pClubCode).Rate(pRow);

    /// <summary>By type, then by tour.</summary>
    public List<int> getClubRateList() => [.. sClubs.Where(c => c.Rate(pRow) != 0).Select(c => c.Code)];
}

public sealed class GolfBagRateSpecTable : CSVTableSingleton<int, GolfBagRateSpec, GolfBagRateSpecTable>
{
    public static readonly string cCSVTablePath = "GolfBagRateCSV";

    OrderedDictionary<int, GolfBagRateSpec>? mServerSpecs;

    public GolfBagRateSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public GolfBagRateSpec? GetSpec(int pBoxId) => Find(pBoxId) ?? mServerSpecs?.GetValueOrDefault(pBoxId);

    /// <summary>
    /// Null, after a logged error, means that the box is unknown here; a known box without rates
    /// gives an empty list.
    /// </summary>
    public List<int>? GetRateClubs(int pBoxId)
    {
        if (Find(pBoxId) is { } spec) return spec.getClubRateList();
        if (aSpecs.Count == 0) Logger.LogError("GetRateClubs aSpecs is null!");
        else Logger.LogErrorFormat("GetRateClubs id : {0} not found!", pBoxId);
        return null;
    }

    public override void DeserializeServerCSV(string pCSVText)
    {
        // Starting from a new map drops the rows of an earlier server CSV instead of merging them.
        mServerSpecs = [];
        DeserializeServerCSV(pCSVText, bytes => Fill<GolfBagRateData>(bytes, r => new(r), s => s.aID, RepeatedKey.KeepLast, pInto: mServerSpecs));
    }

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfBagRateData>(pBytes, r => new(r), s => s.aID, RepeatedKey.KeepFirst);
}
