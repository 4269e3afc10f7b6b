/*
 * Wraps one row of the hole table and adds what is only known at play time: the weather, the
 * championship stage and the clan match hole. The look of sky, fog and ball is stored twice, as N
 * properties for good and W properties for bad weather, and the properties with neither letter
 * choose by mWeather. The setters change the instance in place, so everyone who holds the same
 * spec sees the new state. GetKey joins course and hole into the number that GolfMapSpecTable uses
 * as its key.
 */
namespace TeeSurge;

/// <summary>One hole: its course, its pack, and how sky, fog and light look in good and in bad weather.</summary>
public sealed class GolfMapSpec(GolfMapData pRow)
{
    /// <summary>
    /// None of these comes from the row: they stay 0, which means good weather and no stage, until
    /// the setters are called.
    /// </summary>
    int mWeather, mChampsStageId, mClanMatchHole;

    public int aCourse => pRow.aCourses;
    public string aMapNameKey => pRow.aCourseName;
    public int aHole => pRow.aHole;
    public int aPar => pRow.aPar;
    public string aParPostfix => pRow.aPostFix;
    public string aResourceName => pRow.aResourceName;
    public string aAssetBundlePath => pRow.aAssetBundlePath;
    public string aMapDepenPath => pRow.aMapDepenPath;
    public string aMapImageName => pRow.aMapImage;
    public int aMapVersion => pRow.aMapVersion;
    public int aStartingPointCount => pRow.aStartingPoint;
    public int aIsShootOut => pRow.aShootOut;

    public string aNSkyBoxMat => pRow.aSkyboxMaterial;
    public string aNAmbientColor => pRow.aAmbientColor;
    public string aNFogColor => pRow.aFogColor;
    public int aNFogSkyCamStart => pRow.aSkyFogStart;
    public int aNFogSkyCamEnd => pRow.aSkyFogEnd;
    public int aNFogShotCamStart => pRow.aShotFogStart;
    public int aNFogShotCamEnd => pRow.aShotFogEnd;
    public string aWSkyBoxMat => pRow.aWSkyboxMaterial;
    public string aWAmbientColor => pRow.aWAmbientColor;
    public string aWFogColor => pRow.aWFogColor;
    public int aWFogSkyCamStart => pRow.aWSkyFogStart;
    public int aWFogSkyCamEnd => pRow.aWSkyFogEnd;
    public int aWFogShotCamStart => pRow.aWShotFogStart;
    public int aWFogShotCamEnd => pRow.aWShotFogEnd;
    /// <summary>
    /// This colour and the two intensities below exist for bad weather only. No property picks them
    /// by weather, so callers have to check aWeather themselves.
    /// </summary>
    public string aWDirectionalColor => pRow.aWDirectionalColor;
    public int aWDirectionalIntensity => pRow.aWDirecionalIntensity;
    public int aWReflectionIntensity => pRow.aWReflectionIntensity;

    public string aBallCubeTexture => pRow.aBallCubeTex;
    public string aNBallAmbientColor => pRow.aBallAmbColor;
    public int aNBallLightMulti => pRow.aBallLightMulti;
    public string aWBallAmbientColor => pRow.aWBallAmbColor;
    public int aWBallLightMulti => pRow.aWBallLightMulti;

    public int aInputRotateWeightMilli => pRow.aInputRotateWeightMilli;
    public int aStaticCOFGMilli => pRow.aStaticCOFG;
    public int aKineticCOFGMilli => pRow.aKineticCOFG;
    public int aFrictionWeightMilli => pRow.aFrictionWeightMilli;
    public int aFrictionMassMilli => pRow.aFrictionMassMilli;
    public int aBloomPowMilli => pRow.aBloomPow;
    public int aBloomBlurMilli => pRow.aBloomBlur;
    public int aBloomFadeMilli => pRow.aBloomFade;

    /// <summary>
    /// Less than 1 is good weather, anything else bad, decided anew at each read. Set the weather
    /// before the scene reads these values, since a value already taken does not follow a later
    /// change.
    /// </summary>
    public string aSkyBoxMat => mWeather < 1 ? aNSkyBoxMat : aWSkyBoxMat;
    public string aAmbientColor => mWeather < 1 ? aNAmbientColor : aWAmbientColor;
    public string aFogColor => mWeather < 1 ? aNFogColor : aWFogColor;
    public int aFogSkyCamStart => mWeather < 1 ? aNFogSkyCamStart : aWFogSkyCamStart;
    public int aFogSkyCamEnd => mWeather < 1 ? aNFogSkyCamEnd : aWFogSkyCamEnd;
    public int aFogShotCamStart => mWeather < 1 ? aNFogShotCamStart : aWFogShotCamStart;
    public int aFogShotCamEnd => mWeather < 1 ? aNFogShotCamEnd : aWFogShotCamEnd;
    public string aBallAmbientColor => mWeather < 1 ? aNBallAmbientColor : aWBallAmbientColor;
    public int aBallLightMulti => mWeather < 1 ? aNBallLightMulti : aWBallLightMulti;

    public int aWeather => mWeather;
    /// <summary>
    /// The last two digits of the stage number are the hole: stage 1203 gives 3. Without a stage
    /// the result is 0.
    /// </summary>
    public int aChampionShipHole => mChampsStageId % 100;
    public int aClanMatchHole => mClanMatchHole;

    /// <summary>The number by which the whole game names a hole.</summary>
    public static int GetKey(int pCourse, int pHole) => pHole + pCourse * 10;

    /// <summary>
    /// Both words are looked up at each call, so the text is not kept here. The hole number goes
    /// last, as in "name - hole 3".
    /// </summary>
    public string GetSpecificMapName()
    {
        return $"{Words.Of(aMapNameKey)} - {Words.Of("Common_Hole")} {aHole}";
    }

    /// <summary>
    /// The course name alone, without the hole number.
    /// </summary>
    public string GetSpecificMapNameOriginal() => Words.Of(aMapNameKey);

    public void SetWeather(int pWeather) => mWeather = pWeather;
    public void SetChamsStageId(int pStageId) => mChampsStageId = pStageId;
    public void SetClanMatchHole(int pHole) => mClanMatchHole = pHole;
}
