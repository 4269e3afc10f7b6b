/*
 * Holds the developers' settings in public fields, which other code reads through the properties
 * below. Nothing is cached or checked in between, so a changed field counts at the next read.
 * StageTesterPanel finds the fields by reflection and writes to them while the stage runs.
 */
namespace TeeSurge;

/// <summary>Switches and values for developers, set on the stage; some also serve offline play.</summary>
public class StageTester : Component
{
    /// <summary>
    /// The fields' names serve as labels in the panel, and their types decide the row: bool gives a
    /// switch; int, float and enum give a number. Renaming or retyping one therefore changes the
    /// panel too.
    /// </summary>
    public int vTourNo = 1;
    public int vMapNo = 111;
    public int vWeatherType;
    public int vWinningShotId = 1;
    public int vArrowBalance;
    public bool vNoTimeOut;
    public bool vEditMap;
    public bool vChampionShip;
    public bool vClanBattle;
    public bool vNoWind;
    public bool vNoBound;
    public bool vLogger, vTestEnv, vSimulated, vWindSimulated, vShotGuideActive, vPerfectShot, vCurlTestShot, vArrowTestShot, vUseManualPower, vManualWind, vPuttingTest, vNoShot;
    public float vManualPower = 1000, vWindDegree, vWindForce;
    /// <summary>
    /// This field and the next three have no property below, so a reader has to use them directly.
    /// </summary>
    public bool vLongDriverNewRecord;
    public bool vLongDriverBox;
    public int vLongDriverGrade;
    public bool vPuttChallengeSuccess;
    public int vAddTierPoint;
    public int vAddClanTrophy;
    public int vAddClanPoint;
    public SeasonType vPassSeasonType = SeasonType.New;

    /// <summary>
    /// This property and the next are named differently from their fields, so a search for one name
    /// doesn't find the other.
    /// </summary>
    public int aTestTour => vTourNo;
    public int aTestMap => vMapNo;
    public int aWeatherType => vWeatherType;
    public int aWinningShotId => vWinningShotId;
    public int aArrowBalance => vArrowBalance;
    public bool aNoTimeOut => vNoTimeOut;
    public bool aEditMap => vEditMap;
    public bool aChampionShip => vChampionShip;
    public bool aClanBattle => vClanBattle;
    public bool aNoWind => vNoWind;
    public bool aNoBound => vNoBound;
    public bool aLogger => vLogger;
    public bool aTestEnv => vTestEnv;
    public bool aSimulated => vSimulated;
    public bool aWindSimulated => vWindSimulated;
    public bool aShotGuideActive => vShotGuideActive;
    public bool aPerfectShot => vPerfectShot;
    public bool aCurlTestShot => vCurlTestShot;
    public bool aArrowTestShot => vArrowTestShot;
    public bool aUseManualPower => vUseManualPower;
    public float aManualPower => vManualPower;
    public bool aManualWind => vManualWind;
    public bool aPuttingTest => vPuttingTest;
    public bool aNoShot => vNoShot;
    public int aAddTierPoint => vAddTierPoint;
    public int aAddClanTrophy => vAddClanTrophy;
    public int aAddClanPoint => vAddClanPoint;
    public SeasonType aPassSeasonType => vPassSeasonType;
}
