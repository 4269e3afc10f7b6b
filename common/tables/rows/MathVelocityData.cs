namespace TeeSurge;

[CsvObject]
public sealed class MathVelocityData
{
    [CsvColumn("MinDist")] public int aMinDist { get; set; }
    [CsvColumn("LogConst")] public int aLogConst { get; set; }
}
