namespace TeeSurge;

[CsvObject]
public sealed class GolfBallData
{
    [CsvColumn("Code")] public int aCode { get; set; }
    [CsvColumn("WindGrade")] public int aWindGrade { get; set; }
    [CsvColumn("WindValue")] public int aWindValue { get; set; }
    [CsvColumn("SpinGrade")] public int aSpinGrade { get; set; }
    [CsvColumn("SpinValue")] public int aSpinValue { get; set; }
    [CsvColumn("PowerGrade")] public int aPowerGrade { get; set; }
    [CsvColumn("PowerValue")] public int aPowerValue { get; set; }
    [CsvColumn("OpVelocity")] public int aOpVelocity { get; set; }
    [CsvColumn("OpVelocityGrade")] public int aOpVelocityGrade { get; set; }
    [CsvColumn("COR")] public int aCORMilli { get; set; }
    [CsvColumn("COF")] public int aCOFMilli { get; set; }
    [CsvColumn("Atlas")] public string aAtlasName { get; set; } = "";
    [CsvColumn("GetType")] public int aGetType { get; set; }
    [CsvColumn("Grade")] public int aGrade { get; set; }
}
