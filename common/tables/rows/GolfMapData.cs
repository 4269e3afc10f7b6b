namespace TeeSurge;

[CsvObject]
public sealed class GolfMapData
{
    [CsvColumn("Courses")] public int aCourses { get; set; }
    [CsvColumn("CourseName")] public string aCourseName { get; set; } = "";
    [CsvColumn("Hole")] public int aHole { get; set; }
    [CsvColumn("Par")] public int aPar { get; set; }
    [CsvColumn("PostFix")] public string aPostFix { get; set; } = "";
    [CsvColumn("ResourceName")] public string aResourceName { get; set; } = "";
    [CsvColumn("AssetBundlePath")] public string aAssetBundlePath { get; set; } = "";
    [CsvColumn("MapDepenPath")] public string aMapDepenPath { get; set; } = "";
    [CsvColumn("MapImage")] public string aMapImage { get; set; } = "";
    [CsvColumn("MapVersion")] public int aMapVersion { get; set; }
    [CsvColumn("StartingPoint")] public int aStartingPoint { get; set; }
    [CsvColumn("ShootOut")] public int aShootOut { get; set; }
    [CsvColumn("SkyboxMaterial")] public string aSkyboxMaterial { get; set; } = "";
    [CsvColumn("AmbientColor")] public string aAmbientColor { get; set; } = "";
    [CsvColumn("FogColor")] public string aFogColor { get; set; } = "";
    [CsvColumn("SkyFogStart")] public int aSkyFogStart { get; set; }
    [CsvColumn("SkyFogEnd")] public int aSkyFogEnd { get; set; }
    [CsvColumn("ShotFogStart")] public int aShotFogStart { get; set; }
    [CsvColumn("ShotFogEnd")] public int aShotFogEnd { get; set; }
    [CsvColumn("WSkyboxMaterial")] public string aWSkyboxMaterial { get; set; } = "";
    [CsvColumn("WAmbientColor")] public string aWAmbientColor { get; set; } = "";
    [CsvColumn("WFogColor")] public string aWFogColor { get; set; } = "";
    [CsvColumn("WSkyFogStart")] public int aWSkyFogStart { get; set; }
    [CsvColumn("WSkyFogEnd")] public int aWSkyFogEnd { get; set; }
    [CsvColumn("WShotFogStart")] public int aWShotFogStart { get; set; }
    [CsvColumn("WShotFogEnd")] public int aWShotFogEnd { get; set; }
    [CsvColumn("WDirectionalColor")] public string aWDirectionalColor { get; set; } = "";
    [CsvColumn("WDirectionalIntensity")] public int aWDirecionalIntensity { get; set; }
    [CsvColumn("WReflectionIntensity")] public int aWReflectionIntensity { get; set; }
    [CsvColumn("BallCubeTex")] public string aBallCubeTex { get; set; } = "";
    [CsvColumn("BallAmbColor")] public string aBallAmbColor { get; set; } = "";
    [CsvColumn("BallLightMulti")] public int aBallLightMulti { get; set; }
    [CsvColumn("WBallAmbColor")] public string aWBallAmbColor { get; set; } = "";
    [CsvColumn("WBallLightMulti")] public int aWBallLightMulti { get; set; }
    [CsvColumn("FrictionWeightMilli")] public int aFrictionWeightMilli { get; set; }
    [CsvColumn("FrictionMassMilli")] public int aFrictionMassMilli { get; set; }
    [CsvColumn("InputRotateWeightMilli")] public int aInputRotateWeightMilli { get; set; }
    [CsvColumn("StaticCOFG")] public int aStaticCOFG { get; set; }
    [CsvColumn("KineticCOFG")] public int aKineticCOFG { get; set; }
    [CsvColumn("BloomPow")] public int aBloomPow { get; set; }
    [CsvColumn("BloomBlur")] public int aBloomBlur { get; set; }
    [CsvColumn("BloomFade")] public int aBloomFade { get; set; }
}
