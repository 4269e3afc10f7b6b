/*
 * Holds one level of a club and derives its reach, launch angle, slider positions and greatest
 * curl from the row. The setters must run before aPower and aLaunchAngleDegreeMilli are read, as
 * these two depend on what was set last. GetPower and GetLaunchAngle take the same inputs as
 * arguments, so they can answer for other conditions without disturbing that state.
 */
namespace TeeSurge;

public enum CLUB_GRADE { NONE, NORMAL, RARE, HERO, LEGEND }

/// <summary>
/// One level of a club. Weather, ground penalty and launch-angle type are set on the table's own rows,
/// so whoever holds the row sees them; the match sets them anew for each golfer and shot.
/// </summary>
public sealed class GolfClubSpec(GolfClubData pRow)
{
    /// <summary>
    /// The type less 1 is the index into sCategoryKeys and sDegreePerCurl, so the values must run
    /// from 1 without gaps and both arrays need an entry for each type up to PUTTER. MAX is only
    /// the end mark.
    /// </summary>
    public enum ECLUB_TYPE { DRIVER = 1, WOOD, LONG_IRON, MIDDLE_IRON, SHORT_IRON, WEDGE, SAND_WEDGE, PUTTER, MAX }

    static readonly string[] sCategoryKeys =
    [
        "ClubName_Driver", "ClubName_Wood", "ClubName_LongIron", "ClubName_RoughIron",
        "ClubName_ShortIron", "ClubName_Wedge", "ClubName_SandWedge", "ClubName_Putter",
    ];

    // Tenths of a degree of aim for each hundredth of curl.
    static readonly float[] sDegreePerCurl = [0.8f, 0.8f, 0.65f, 0.55f, 0.6f, 0.5f, 0.55f, 0.73f];

    int mWeather;
    float mGroundPenalty;
    string mLaunchAngleType = "A";

    public int aKey { get; } = GolfClubSpecTable.CombineKey(pRow.aCode, pRow.aLevel);
    public int aClubType => pRow.aClubType;
    public int aCode => pRow.aCode;
    public int aIconCode => pRow.aIconCode;
    public int aLevel => pRow.aLevel;
    public int aClubKind => pRow.aClubKind;
    /// <summary>The coins for this level, without a pass.</summary>
    public int aCost => pRow.aCost;
    public int aCardCost => pRow.aCards;
    public int aTour => pRow.aTour;
    public CLUB_GRADE aGrade => (CLUB_GRADE)pRow.aGrade;
    public int aMaxPowerRate => pRow.aMaxPowerRate;
    public int aNPower => pRow.aPower;
    public int aPowerYd => pRow.aPowerYd;
    public int aWPowerPenalty => pRow.aW_PowerPenalty;
    public int aAccuracy => pRow.aAccuracy;
    public int aTopSpin => pRow.aTopSpin;
    public int aTopSpinWeightMilli => pRow.aTopSpinWeightMilli;
    public int aBackSpin => pRow.aBackSpin;
    public int aBackSpinWeightMilli => pRow.aBackSpinWeightMilli;
    public int aCurl => pRow.aClubCurl;
    public int aCurlWeightMilli => pRow.aClubCurlWeightMilli;
    public int aGuide => pRow.aBallGuide;
    public int aGuideUI => pRow.aBallGuideUI;
    public int aLaunchAngleADegreeMilli => pRow.aLaunchAngleA;
    public int aLaunchAngleBDegreeMilli => pRow.aLaunchAngleB;
    public int aDecreaseAngle => pRow.aDecreaseAngleA;
    public int aVelocity => pRow.aVelocity;
    public int aMinVelocity => pRow.aMinVelocity;
    public int aTimeMilli => pRow.aTime;
    public int aCORWeightMilli => pRow.aCORWeight;
    public int aCOFWeightMilli => pRow.aCOFWeight;
    public int aTraining => pRow.aTraining;
    public int aTrainingCount => pRow.aTrainingCount;
    public int aOverall => pRow.aOverall;
    public int aEffectType => pRow.aEffectType;
    public float aImpactMilli => pRow.aImpact;
    public float aImpactUI => pRow.aImpactUI;
    public int aClubBuffPointExp => pRow.aClubBuffPointExp;

    /// <summary>The reach from this ground in this weather; 0 until a ground penalty was set.</summary>
    public int aPower => GetPower(mGroundPenalty, mWeather);

    public int GetPower(float pGroundPenalty, int pWeather)
    {
        // Both penalties are shares that remain, the weather's in thousandths, and each step
        // rounds down. With aNPower 205, aWPowerPenalty 900 and a ground penalty of 0.95, bad
        // weather leaves 184 and the ground then 174.
        var power = pWeather > 0 ? MathF.Floor(aWPowerPenalty / 1000f * aNPower) : aNPower;
        return (int)MathF.Floor(pGroundPenalty * power);
    }

    public int aLaunchAngleDegreeMilli => GetLaunchAngle(mLaunchAngleType);
    /// <summary>
    /// Any type other than "A" gets angle B, an unknown one as well.
    /// </summary>
    public int GetLaunchAngle(string pType) => pType == "A" ? aLaunchAngleADegreeMilli : aLaunchAngleBDegreeMilli;

    public float aPowerSlideValue
    {
        get
        {
            var table = GolfClubSpecTable.get;
            float min = table.GetClubPowerMinSlide(aClubType), max = table.GetClubPowerMaxSlide(aClubType);
            // Places the club between the shortest and longest reach of its type: 230 yards
            // between 200 and 260 gives 0.5. The check avoids dividing by zero when both ends are
            // equal.
            return max > min ? (aPowerYd - min) / (max - min) : 0;
        }
    }

    public float aImpactSlideValue => aImpactUI / 100;
    /// <summary>
    /// This stat and the ones below are ints, so the f is needed: with a plain 100, a value of 45
    /// would give 0 instead of 0.45. aImpactUI is a float already.
    /// </summary>
    public float aTopSpinSlideValue => aTopSpin / 100f;
    public float aBackSpinSlideValue => aBackSpin / 100f;
    public float aCurlSlideValue => aCurl / 100f;
    public float aGuideSlideValue => aGuideUI / 100f;

    /// <summary>
    /// A long iron is type 3 and so uses index 2: a curl of 50 gives 0.65 * 50 = 32.5, rounded down
    /// to 32, which is 3.2 degrees.
    /// </summary>
    public float GetClubMaxDegree() => IsKnownType() ? MathF.Floor(sDegreePerCurl[aClubType - 1] * aCurl) : 0;
    public string GetClubCategoryString() => IsKnownType() ? Words.Of(sCategoryKeys[aClubType - 1]) : "";
    public string GetClubNameString() => Words.Of("ClubName_" + aCode);

    public void SetWeather(int pWeather) => mWeather = pWeather;
    public void SetPenalty(float pGroundPenalty) => mGroundPenalty = pGroundPenalty;
    public void SetLaunchAngleType(string pType) => mLaunchAngleType = pType;

    /// <summary>
    /// Must be asked before either array is read, since type 0 would mean index -1 and type 9 would
    /// lie past the end. On false the error is already logged, and the callers return 0 or an empty
    /// text.
    /// </summary>
    bool IsKnownType()
    {
        if (aClubType is >= (int)ECLUB_TYPE.DRIVER and <= (int)ECLUB_TYPE.PUTTER) return true;
        Logger.LogError("CLUB_TYPE IS WRONG!");
        return false;
    }
}
