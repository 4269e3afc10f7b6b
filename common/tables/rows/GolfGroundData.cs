namespace TeeSurge;

[CsvObject]
public sealed class GolfGroundData
{
    [CsvColumn("GroundType")] public int aGroundType { get; set; }
    [CsvColumn("COR")] public int aCOR { get; set; }
    [CsvColumn("CORG")] public int aCORG { get; set; }
    [CsvColumn("CORM")] public int aCORM { get; set; }
    [CsvColumn("ReflectConst")] public int aReflectConst { get; set; }
    [CsvColumn("COFG")] public int aCOFG { get; set; }
    [CsvColumn("PCOFG")] public int aPCOFG { get; set; }
    [CsvColumn("StaticCOFG")] public int aStaticCOFG { get; set; }
    [CsvColumn("KineticCOFG")] public int aKineticCOFG { get; set; }
    [CsvColumn("MinRollVelocityMilli")] public int aMinRollVelocityMilli { get; set; }
    [CsvColumn("PMinRollVelocityMilli")] public int aPMinRollVelocityMilli { get; set; }
    [CsvColumn("KineticMinRollVelocityMilli")] public int aKineticMinRollVelocityMilli { get; set; }
    [CsvColumn("KineticPMinRollVelocityMilli")] public int aKineticPMinRollVelocityMilli { get; set; }
    [CsvColumn("BallSinkingMilli")] public int aBallSinkingMilli { get; set; }
    [CsvColumn("Club")] public int aClub { get; set; }
    [CsvColumn("OB")] public int aOB { get; set; }
    [CsvColumn("ArrowMaxDegree")] public int aArrowMaxDegree { get; set; }
    [CsvColumn("ArrowOPAddDegree")] public int aArrowOPAddDegree { get; set; }
    [CsvColumn("ArrowSpeed_DRIVER")] public int aArrowSpeed_DRIVER { get; set; }
    [CsvColumn("ArrowSpeed_WOOD")] public int aArrowSpeed_WOOD { get; set; }
    [CsvColumn("ArrowSpeed_LONG_IRON")] public int aArrowSpeed_LONG_IRON { get; set; }
    [CsvColumn("ArrowSpeed_MIDDLE_IRON")] public int aArrowSpeed_MIDDLE_IRON { get; set; }
    [CsvColumn("ArrowSpeed_SHORT_IRON")] public int aArrowSpeed_SHORT_IRON { get; set; }
    [CsvColumn("ArrowSpeed_WEDGE")] public int aArrowSpeed_WEDGE { get; set; }
    [CsvColumn("ArrowSpeed_SAND_WEDGE")] public int aArrowSpeed_SAND_WEDGE { get; set; }
    [CsvColumn("ArrowSpeed_PUTTER")] public int aArrowSpeed_PUTTER { get; set; }
    [CsvColumn("Obstacle")] public int aObstacle { get; set; }
    [CsvColumn("PowerResistance")] public int aPowerResistance { get; set; }
    [CsvColumn("AddCORF")] public int aAddCORF { get; set; }
    [CsvColumn("W_COR")] public int aW_COR { get; set; }
    [CsvColumn("W_CORM")] public int aW_CORM { get; set; }
    [CsvColumn("W_ReflectConst")] public int aW_ReflectConst { get; set; }
    [CsvColumn("W_COFG")] public int aW_COFG { get; set; }
    [CsvColumn("W_PCOFG")] public int aW_PCOFG { get; set; }
    [CsvColumn("W_StaticCOFG")] public int aW_StaticCOFG { get; set; }
    [CsvColumn("W_KineticCOFG")] public int aW_KineticCOFG { get; set; }
    [CsvColumn("W_MinRollVelocityMilli")] public int aW_MinRollVelocityMilli { get; set; }
    [CsvColumn("W_PMinRollVelocityMilli")] public int aW_PMinRollVelocityMilli { get; set; }
    [CsvColumn("W_KineticMinRollVelocityMilli")] public int aW_KineticMinRollVelocityMilli { get; set; }
    [CsvColumn("W_KineticPMinRollVelocityMilli")] public int aW_KineticPMinRollVelocityMilli { get; set; }
    [CsvColumn("LaunchAngleType")] public string aLaunchAngleType { get; set; } = "";
}
