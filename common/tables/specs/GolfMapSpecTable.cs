/*
 * Finds holes by their number, in the table from the content packs first and then among those sent
 * by the server. The pack rows are also grouped by course while they are read; server rows go into
 * a dictionary of their own and do not join these groups. The name methods build the number from
 * course and hole, and fall back to a plain text with both when no hole is found.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Holes from the content packs, and beside them those that the server sends.</summary>
public sealed class GolfMapSpecTable : CSVTableSingleton<int, GolfMapSpec, GolfMapSpecTable>
{
    public static readonly string cCSVTablePath = "GolfMapCSV";

    readonly Dictionary<int, List<GolfMapSpec>> mTourDict = [];
    /// <summary>
    /// Null until the server has sent its holes.
    /// </summary>
    OrderedDictionary<int, GolfMapSpec>? mServerSpecs;

    public GolfMapSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public GolfMapSpec? GetSpec(int pMap) => Find(pMap) ?? mServerSpecs?.GetValueOrDefault(pMap);

    /// <summary>The table's own list: not to be changed.</summary>
    public List<GolfMapSpec>? GetTourGroup(int pCourse) => mTourDict.GetValueOrDefault(pCourse);

    /// <summary>
    /// Keeps the order and repeats of the given numbers but drops unknown ones, so the result can
    /// be shorter and its positions need not match.
    /// </summary>
    public List<GolfMapSpec> GetSpecs(IEnumerable<int> pMaps) => [.. pMaps.Select(GetSpec).OfType<GolfMapSpec>()];

    public string GetSpecificMapName(int pCourse, int pHole) =>
        GetSpec(GolfMapSpec.GetKey(pCourse, pHole))?.GetSpecificMapName() ?? UnknownName(pCourse, pHole);

    public string GetReplaySpecificMapName(int pCourse, int pHole) =>
        GetSpec(GolfMapSpec.GetKey(pCourse, pHole))?.GetSpecificMapNameOriginal() ?? UnknownName(pCourse, pHole);

    public override void DeserializeServerCSV(string pCSVText)
    {
        // A new dictionary for each delivery, so holes of an earlier one do not linger.
        mServerSpecs = [];
        DeserializeServerCSV(pCSVText, bytes => Fill<GolfMapData>(bytes, r => new(r), KeyOf, RepeatedKey.KeepLast, pInto: mServerSpecs));
    }

    public override void Clear()
    {
        base.Clear();
        // Server holes stay; only the next delivery replaces them.
        mTourDict.Clear();
    }

    /// <summary>
    /// Names the columns from left to right. An empty name holds the place of a column that is not
    /// read; without it, the later ones would shift.
    /// </summary>
    protected override IList ReadByPosition(string? pText) => RowsByPosition<GolfMapData>(pText,
        "Courses,,CourseName,Hole,Par,PostFix,,,ResourceName,AssetBundlePath,MapDepenPath,MapImage,MapVersion,StartingPoint," +
        "ShootOut,,,,SkyboxMaterial,AmbientColor,FogColor,SkyFogStart,SkyFogEnd,ShotFogStart,ShotFogEnd,WSkyboxMaterial," +
        "WAmbientColor,WFogColor,WSkyFogStart,WSkyFogEnd,WShotFogStart,WShotFogEnd,WDirectionalColor,WDirectionalIntensity," +
        "WReflectionIntensity,BallCubeTex,BallAmbColor,BallLightMulti,WBallAmbColor,WBallLightMulti,FrictionWeightMilli," +
        "FrictionMassMilli,InputRotateWeightMilli,StaticCOFG,KineticCOFG,BloomPow,BloomBlur,BloomFade");

    void _DeserializeSpec(byte[]? pBytes) => Fill<GolfMapData>(pBytes, r => new(r), KeyOf, RepeatedKey.KeepFirst, s => Group(mTourDict, s.aCourse, s));

    /// <summary>
    /// Course 12, hole 3 gives 123. Holes must stay below 10, or they would run into the next
    /// course.
    /// </summary>
    static int KeyOf(GolfMapSpec pSpec) => GolfMapSpec.GetKey(pSpec.aCourse, pSpec.aHole);
    static string UnknownName(int pCourse, int pHole) => $"Course: {pCourse}, Hole: {pHole}";
}
