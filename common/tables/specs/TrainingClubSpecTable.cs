/*
 * Serves the training levels of the clubs by club code and level, and knows the highest level of a
 * club. The constructor registers _DeserializeSpec, which fills the specs and, through the last
 * argument of Fill, mMaxLevel as well. GetMaxSpec joins the two.
 */
namespace TeeSurge;

/// <summary>What one training level gives a club, in all and not on top of the level before.</summary>
public sealed class TrainingClubSpec(TrainingClubData pRow)
{
    public int aClubCode => pRow.aClubCode;
    public int aTrainingLevel => pRow.aTrainingLevel;
    public int aTimeS => pRow.aTimeS;
    public float aImpact => pRow.aImpact;
    public float aImpactUI => pRow.aImpactUI;

    public static (int, int) GetKey(int pClubCode, int pTrainingLevel) => (pClubCode, pTrainingLevel);
}

public sealed class TrainingClubSpecTable : CSVTableSingleton<(int, int), TrainingClubSpec, TrainingClubSpecTable>
{
    public static readonly string cCSVTablePath = "TrainingClubCSV";

    readonly Dictionary<int, int> mMaxLevel = [];

    public TrainingClubSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public TrainingClubSpec? GetSpec((int, int) pKey) => Find(pKey);
    public TrainingClubSpec? GetSpec(int pClubCode, int pTrainingLevel) => Find(TrainingClubSpec.GetKey(pClubCode, pTrainingLevel));
    /// <summary>
    /// A club without an entry gives 0.
    /// </summary>
    public int GetMaxLevel(int pClubCode) => mMaxLevel.GetValueOrDefault(pClubCode);
    public TrainingClubSpec? GetMaxSpec(int pClubCode) => GetSpec(pClubCode, GetMaxLevel(pClubCode));

    /// <summary>
    /// The maximum is kept as specs come in, so the rows of a club may stand in any order: levels
    /// 1, 3, 2 leave 3.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) =>
        Fill<TrainingClubData>(pBytes, r => new(r), s => TrainingClubSpec.GetKey(s.aClubCode, s.aTrainingLevel), RepeatedKey.KeepFirst,
            s => mMaxLevel[s.aClubCode] = Math.Max(GetMaxLevel(s.aClubCode), s.aTrainingLevel));
}
