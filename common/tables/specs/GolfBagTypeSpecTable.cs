/*
 * Turns a type of bag and a tour into a box id, keyed by the two packed into one int.
 */
namespace TeeSurge;

/// <summary>The box that a type of bag means on one tour.</summary>
public sealed class GolfBagTypeSpec(GolfBagTypeData pRow)
{
    public int aID => pRow.aID;
    public int aType => pRow.aType;
    public int aTour => pRow.aTour;
    public int aGolfBagID => pRow.aGolfBagID;
}

public sealed class GolfBagTypeSpecTable : CSVTableSingleton<int, GolfBagTypeSpec, GolfBagTypeSpecTable>
{
    public static readonly string cCSVTablePath = "GolfBagTypeCSV";

    public GolfBagTypeSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// Type 2 on tour 5 gives 205, which needs tours below 100. Loading and lookup both use this
    /// method, so their keys agree.
    /// </summary>
    public static int getKey(int pType, int pTour) => pType * 100 + pTour;
    public GolfBagTypeSpec? GetSpec(int pType, int pTour) => Find(getKey(pType, pTour));

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfBagTypeData>(pBytes, r => new(r), s => getKey(s.aType, s.aTour), RepeatedKey.KeepFirst);
}
