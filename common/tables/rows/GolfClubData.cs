namespace TeeSurge;

[CsvObject]
public sealed class GolfClubData
{
    [CsvColumn("ClubType")] public int aClubType { get; set; }
    [CsvColumn("Code")] public int aCode { get; set; }
    [CsvColumn("ImageCode")] public int aIconCode { get; set; }
    [CsvColumn("Level")] public int aLevel { get; set; }
    [CsvColumn("ClubKind")] public int aClubKind { get; set; }
    [CsvColumn("PowerYd")] public int aPowerYd { get; set; }
    [CsvColumn("ImpactUI")] public float aImpactUI { get; set; }
    [CsvColumn("Accuracy")] public int aAccuracy { get; set; }
    [CsvColumn("Impact")] public float aImpact { get; set; }
    [CsvColumn("TopSpin")] public int aTopSpin { get; set; }
    [CsvColumn("BackSpin")] public int aBackSpin { get; set; }
    [CsvColumn("ClubCurl")] public int aClubCurl { get; set; }
    [CsvColumn("BallGuide")] public int aBallGuide { get; set; }
    [CsvColumn("BallGuideUI")] public int aBallGuideUI { get; set; }
    [CsvColumn("Power")] public int aPower { get; set; }
    [CsvColumn("W_PowerPenalty")] public int aW_PowerPenalty { get; set; }
    [CsvColumn("MaxPowerRate")] public int aMaxPowerRate { get; set; }
    [CsvColumn("TopSpinWeightMilli")] public int aTopSpinWeightMilli { get; set; }
    [CsvColumn("BackSpinWeightMilli")] public int aBackSpinWeightMilli { get; set; }
    [CsvColumn("ClubCurlWeightMilli")] public int aClubCurlWeightMilli { get; set; }
    [CsvColumn("LaunchAngleA")] public int aLaunchAngleA { get; set; }
    [CsvColumn("LaunchAngleB")] public int aLaunchAngleB { get; set; }
    [CsvColumn("DecreaseAngleA")] public int aDecreaseAngleA { get; set; }
    [CsvColumn("MinVelocity")] public int aMinVelocity { get; set; }
    [CsvColumn("Tour")] public int aTour { get; set; }
    [CsvColumn("Grade")] public int aGrade { get; set; }
    [CsvColumn("Cards")] public int aCards { get; set; }
    [CsvColumn("Cost")] public int aCost { get; set; }
    [CsvColumn("EffectType")] public int aEffectType { get; set; }
    [CsvColumn("Velocity")] public int aVelocity { get; set; }
    [CsvColumn("Time")] public int aTime { get; set; }
    [CsvColumn("CORWeight")] public int aCORWeight { get; set; }
    [CsvColumn("COFWeight")] public int aCOFWeight { get; set; }
    [CsvColumn("Training")] public int aTraining { get; set; }
    [CsvColumn("TrainingCount")] public int aTrainingCount { get; set; }
    [CsvColumn("Overall")] public int aOverall { get; set; }
    [CsvColumn("ClubBuffPointExp")] public int aClubBuffPointExp { get; set; }
}
