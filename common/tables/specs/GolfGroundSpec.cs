/*
 * Wraps one ground row and offers its values for bounce, roll and the shot arrow. Most physical
 * values come as a pair, N for good weather and W for bad, and a property with neither letter
 * picks one of them by mWeather. SetWeather switches this instance for everyone who holds it,
 * while In builds a second instance over the same row. GetType and GetPowerRest are static and
 * need no row: the first turns a surface tag into a ground number, the second turns a loss in
 * thousandths into the share that remains, so 250 gives 0.75, and 950 is cut to 900 and gives 0.1.
 */
namespace TeeSurge;

/// <summary>How a kind of ground bounces, slows and holds the ball, in good and in bad weather.</summary>
public sealed class GolfGroundSpec(GolfGroundData pRow)
{
    /// <summary>
    /// The numbers count up from Tee at 1 to HeavyRough at 14 and serve as keys for the rows in
    /// GolfGroundSpecTable. A name inserted in the middle would shift those after it onto other
    /// rows, so give new names a number of their own.
    /// </summary>
    public enum EGROUND_TYPE
    {
        Tee = 1, FairWay, Rough, Bunker, Fringe, Green, OB, Hazards, Rock, Solid, Soft, Poll, GreenPutting, HeavyRough,
        RollingOut = 99,
    }

    /// <summary>
    /// GetType compares these tags exactly, upper and lower case included, and a tag that differs
    /// by one letter ends up as OB. They must therefore match the tags on the surfaces. Tee,
    /// GreenPutting and RollingOut have no tag, so GetType does not return them.
    /// </summary>
    public const string cTagMapFairWay = "Fairway";
    public const string cTagMapOB = "OB";
    public const string cTagMapRough = "Rough";
    public const string cTagMapBunker = "Bunker";
    public const string cTagMapGreen = "Greens";
    public const string cTagMapFringe = "Fringe";
    public const string cTagMapHazards = "Hazards";
    public const string cTagMapRock = "Rock";
    public const string cTagMapSolid = "Collider_Rigid";
    public const string cTagMapSoft = "Collider_Soft";
    public const string cTagMpaPoll = "Poll";
    public const string cHeavyRough = "HeavyRough";

    /// <summary>
    /// Starts at 0, so a new spec shows good weather until SetWeather is called.
    /// </summary>
    int mWeather;

    public int aGroundType => pRow.aGroundType;
    public int aBallSinkingMilli => pRow.aBallSinkingMilli;
    public int aClub => pRow.aClub;
    public int aOB => pRow.aOB;
    /// <summary>
    /// The row holds tenths of a degree: 125 becomes 12.5. Dividing by 10f rather than 10 keeps the
    /// fraction.
    /// </summary>
    public float aArrowMaxDegree { get; } = pRow.aArrowMaxDegree / 10f;
    public float aArrowOPAddDegree { get; } = pRow.aArrowOPAddDegree / 10f;

    /// <summary>By club type, the driver first.</summary>
    public List<int> aListArrowSpeed { get; } =
    [
        pRow.aArrowSpeed_DRIVER, pRow.aArrowSpeed_WOOD, pRow.aArrowSpeed_LONG_IRON, pRow.aArrowSpeed_MIDDLE_IRON,
        pRow.aArrowSpeed_SHORT_IRON, pRow.aArrowSpeed_WEDGE, pRow.aArrowSpeed_SAND_WEDGE, pRow.aArrowSpeed_PUTTER,
    ];

    public int aAddCORF => pRow.aAddCORF;

    /// <summary>The share of a club's reach that is lost here, in thousandths.</summary>
    public int aPowerResistanceMilli => pRow.aPowerResistance;

    /// <summary>The share of a club's reach that stays. A tenth always does: other formulas divide by the reach.</summary>
    public static float GetPowerRest(int pPenaltyMilli) => (1000 - Math.Clamp(pPenaltyMilli, 0, 900)) / 1000f;

    public int aObstacle => pRow.aObstacle;
    public string aLaunchAngleType => pRow.aLaunchAngleType;

    public int aNCORMilli => pRow.aCOR;
    public int aNCORM => pRow.aCORM;
    public int aNReflectConst => pRow.aReflectConst;
    public int aNCOFGMilli => pRow.aCOFG;
    public int aNPCOFGMilli => pRow.aPCOFG;
    public int aNStaticCOFG => pRow.aStaticCOFG;
    public int aNKineticCOFGMilli => pRow.aKineticCOFG;
    public int aNMinRollVelocityMilli => pRow.aMinRollVelocityMilli;
    public int aNPMinRollVelocityMilli => pRow.aPMinRollVelocityMilli;
    public int aNKineticMinRollVelocityMilli => pRow.aKineticMinRollVelocityMilli;
    public int aNKineticPMinRollVelocityMilli => pRow.aKineticPMinRollVelocityMilli;

    public int aWCORMilli => pRow.aW_COR;
    public int aWCORM => pRow.aW_CORM;
    public int aWReflectConst => pRow.aW_ReflectConst;
    public int aWCOFGMilli => pRow.aW_COFG;
    public int aWPCOFGMilli => pRow.aW_PCOFG;
    public int aWStaticCOFG => pRow.aW_StaticCOFG;
    public int aWKineticCOFGMilli => pRow.aW_KineticCOFG;
    public int aWMinRollVelocityMilli => pRow.aW_MinRollVelocityMilli;
    public int aWPMinRollVelocityMilli => pRow.aW_PMinRollVelocityMilli;
    public int aWKineticMinRollVelocityMilli => pRow.aW_KineticMinRollVelocityMilli;
    public int aWKineticPMinRollVelocityMilli => pRow.aW_KineticPMinRollVelocityMilli;

    /// <summary>
    /// Below 1 is good weather, and 1 or more is bad, with no steps between. The choice is made at
    /// each read, so a call to SetWeather shows at once in this and the following properties. A new
    /// physical value needs its N and W twin and a picker like these.
    /// </summary>
    public int aCORMilli => mWeather < 1 ? aNCORMilli : aWCORMilli;
    public int aCORM => mWeather < 1 ? aNCORM : aWCORM;
    public int aReflectConst => mWeather < 1 ? aNReflectConst : aWReflectConst;
    public int aCOFGMilli => mWeather < 1 ? aNCOFGMilli : aWCOFGMilli;
    public int aPCOFGMilli => mWeather < 1 ? aNPCOFGMilli : aWPCOFGMilli;
    public int aStaticCOFG => mWeather < 1 ? aNStaticCOFG : aWStaticCOFG;
    public int aKineticCOFGMilli => mWeather < 1 ? aNKineticCOFGMilli : aWKineticCOFGMilli;
    public int aMinRollVelocityMilli => mWeather < 1 ? aNMinRollVelocityMilli : aWMinRollVelocityMilli;
    public int aPMinRollVelocityMilli => mWeather < 1 ? aNPMinRollVelocityMilli : aWPMinRollVelocityMilli;
    public int aKineticMinRollVelocityMilli => mWeather < 1 ? aNKineticMinRollVelocityMilli : aWKineticMinRollVelocityMilli;
    public int aKineticPMinRollVelocityMilli => mWeather < 1 ? aNKineticPMinRollVelocityMilli : aWKineticPMinRollVelocityMilli;

    /// <summary>
    /// Changes the spec in place. Where the table's row must keep its weather, for instance to
    /// compare two weathers, use In instead.
    /// </summary>
    public void SetWeather(int pWeather) => mWeather = pWeather;
    /// <summary>The same ground in another weather, beside the table's own row.</summary>
    public GolfGroundSpec In(int pWeather) => new(pRow) { mWeather = pWeather };
    /// <summary>
    /// Accepts any club type; the argument is not looked at.
    /// </summary>
    public bool IsPermitClubType(int pClubType) => true;

    /// <summary>The ground under a surface's tag; what no tag names is out of bounds.</summary>
    public static int GetType(string? pTag) => (int)(pTag switch
    {
        cTagMapFairWay => EGROUND_TYPE.FairWay,
        cTagMapRough => EGROUND_TYPE.Rough,
        cTagMapBunker => EGROUND_TYPE.Bunker,
        cTagMapGreen => EGROUND_TYPE.Green,
        cTagMapFringe => EGROUND_TYPE.Fringe,
        cTagMapHazards => EGROUND_TYPE.Hazards,
        cTagMapRock => EGROUND_TYPE.Rock,
        cTagMapSolid => EGROUND_TYPE.Solid,
        cTagMapSoft => EGROUND_TYPE.Soft,
        cTagMpaPoll => EGROUND_TYPE.Poll,
        cHeavyRough => EGROUND_TYPE.HeavyRough,
        _ => EGROUND_TYPE.OB,
    });
}
