/*
 * Carries one hole of the special shot event: where it is played, the points it can give, and the
 * rules for tee, arrow, wind and aim. It stands alone and does not derive from StageData, although
 * the first three columns have the same names.
 */
namespace TeeSurge;

[CsvObject]
public sealed class SpecialShotStageData
{
    [CsvColumn("StageID")] public int aStageID { get; set; }
    [CsvColumn("Courses")] public int aCourses { get; set; }
    [CsvColumn("Hole")] public int aHole { get; set; }
    [CsvColumn("GetPoint1")] public int aGetPoint1 { get; set; }
    [CsvColumn("GetPoint2")] public int aGetPoint2 { get; set; }
    [CsvColumn("GetPoint3")] public int aGetPoint3 { get; set; }
    [CsvColumn("GetPoint4")] public int aGetPoint4 { get; set; }
    [CsvColumn("GetPoint5")] public int aGetPoint5 { get; set; }
    [CsvColumn("RuleTee")] public int aRuleTee { get; set; }
    [CsvColumn("RuleArrowSpeed")] public int aRuleArrowSpeed { get; set; }
    /// <summary>
    /// The wind is described by three bands, each with a minimum, a maximum and a probability. The
    /// three values of a band share a number, and the row does not check their order or the sum of
    /// the probabilities.
    /// </summary>
    [CsvColumn("RuleWind1Min")] public int aRuleWind1Min { get; set; }
    [CsvColumn("RuleWind1Max")] public int aRuleWind1Max { get; set; }
    [CsvColumn("RuleWind1Prob")] public int aRuleWind1Prob { get; set; }
    [CsvColumn("RuleWind2Min")] public int aRuleWind2Min { get; set; }
    [CsvColumn("RuleWind2Max")] public int aRuleWind2Max { get; set; }
    [CsvColumn("RuleWind2Prob")] public int aRuleWind2Prob { get; set; }
    [CsvColumn("RuleWind3Min")] public int aRuleWind3Min { get; set; }
    [CsvColumn("RuleWind3Max")] public int aRuleWind3Max { get; set; }
    [CsvColumn("RuleWind3Prob")] public int aRuleWind3Prob { get; set; }
    /// <summary>
    /// The radii are numbered from 2 to 5 while the points run from 1 to 5, so an index into one
    /// group must not be reused as a position in the other.
    /// </summary>
    [CsvColumn("AimRadius2")] public int aAimRadius2 { get; set; }
    [CsvColumn("AimRadius3")] public int aAimRadius3 { get; set; }
    [CsvColumn("AimRadius4")] public int aAimRadius4 { get; set; }
    [CsvColumn("AimRadius5")] public int aAimRadius5 { get; set; }
}
