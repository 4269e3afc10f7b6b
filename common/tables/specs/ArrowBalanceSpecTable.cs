/*
 * Turns arrow rows into specs that can switch between two sets of club values while the game runs.
 * The table stores one spec for each pair of index and ground type. GetBalance turns a number into
 * a choice of set, SetBalance hands that choice to all loaded specs, and GetArrowSpeed then reads
 * from the chosen set.
 */
namespace TeeSurge;

/// <summary>How far and how long the direction arrow swings on one ground, in two sets A and B.</summary>
public sealed class ArrowBalanceSpec(ArrowBalanceData pRow)
{
    /// <summary>
    /// Below 1 selects set A, anything else set B. A new spec starts at 0, and so on set A.
    /// </summary>
    int mBalance;

    public int aIdx => pRow.aIdx;
    public int aGroundType => pRow.aGroundType;
    /// <summary>
    /// Stored in tenths of a degree: a row value of 125 becomes 12.5. The f keeps the fraction,
    /// which whole number division would drop.
    /// </summary>
    public float aMaxDegree { get; } = pRow.aMaxDegree / 10f;
    public float aAddDegree { get; } = pRow.aAddDegree / 10f;

    public int aDriver => mBalance < 1 ? pRow.aDriverA : pRow.aDriverB;
    public int aWood => mBalance < 1 ? pRow.aWoodA : pRow.aWoodB;
    public int aLongIron => mBalance < 1 ? pRow.aLongIronA : pRow.aLongIronB;
    public int aMiddleIron => mBalance < 1 ? pRow.aMiddleIronA : pRow.aMiddleIronB;
    public int aShortIron => mBalance < 1 ? pRow.aShortIronA : pRow.aShortIronB;
    public int aWedge => mBalance < 1 ? pRow.aWedgeA : pRow.aWedgeB;
    public int aSandWedge => mBalance < 1 ? pRow.aSandWedgeA : pRow.aSandWedgeB;
    public int aPutter => mBalance < 1 ? pRow.aPutterA : pRow.aPutterB;

    public void SetBalance(int pBalance) => mBalance = pBalance;

    /// <summary>A duration, despite its name: a larger value is slower.</summary>
    public float GetArrowSpeed(int pClubType) => 0.01f * pClubType switch
    {
        1 => aDriver,
        2 => aWood,
        3 => aLongIron,
        4 => aMiddleIron,
        5 => aShortIron,
        6 => aWedge,
        7 => aSandWedge,
        8 => aPutter,
        _ => UnknownClub(pClubType),
    };

    /// <summary>
    /// Warns and falls back to the driver, so an unknown club type still gets a usable duration
    /// instead of an exception.
    /// </summary>
    int UnknownClub(int pClubType)
    {
        Logger.LogWarning($"Invalid Club Type : {pClubType} - GetArrowSpeed() ={nameof(ArrowBalanceSpec)}");
        return aDriver;
    }
}

public sealed class ArrowBalanceSpecTable : CSVTableSingleton<int, ArrowBalanceSpec, ArrowBalanceSpecTable>
{
    public static readonly string cCSVTablePath = "ArrowBalanceCSV";

    public ArrowBalanceSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ArrowBalanceSpec? GetSpec(int pIndex, int pGroundType) => Find(CombineKey(pIndex, pGroundType));

    /// <summary>
    /// Even numbers give 0 and set A, odd positive ones give 1 and set B: 7 % 2 is 1.
    /// </summary>
    public static int GetBalance(int pGsn) => pGsn % 2;

    /// <summary>
    /// Reaches the specs loaded at this moment. Specs built by a later load start at 0 again, so
    /// the balance has to be set after loading.
    /// </summary>
    public void SetBalance(int pBalance)
    {
        foreach (var spec in aSpecs.Values) spec.SetBalance(pBalance);
    }

    void _DeserializeSpec(byte[]? pBytes) =>
        Fill<ArrowBalanceData>(pBytes, r => new(r), s => CombineKey(s.aIdx, s.aGroundType), RepeatedKey.KeepFirst);
}
