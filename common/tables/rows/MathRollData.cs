namespace TeeSurge;

[CsvObject]
public sealed class MathRollData
{
    [CsvColumn("MinVel")] public int aMinVel { get; set; }
    [CsvColumn("VelWeight1")] public int aVelWeight1 { get; set; }
    [CsvColumn("VelWeight2")] public int aVelWeight2 { get; set; }
    [CsvColumn("VelWeight3")] public int aVelWeight3 { get; set; }
    [CsvColumn("VelWeight4")] public int aVelWeight4 { get; set; }
    [CsvColumn("VelWeight5")] public int aVelWeight5 { get; set; }
    [CsvColumn("VelWeight6")] public int aVelWeight6 { get; set; }
    [CsvColumn("VelWeight7")] public int aVelWeight7 { get; set; }
    [CsvColumn("VelWeight8")] public int aVelWeight8 { get; set; }
    [CsvColumn("VelWeight9")] public int aVelWeight9 { get; set; }
    [CsvColumn("VelWeight10")] public int aVelWeight10 { get; set; }
    [CsvColumn("VelWeight11")] public int aVelWeight11 { get; set; }
    [CsvColumn("VelWeight12")] public int aVelWeight12 { get; set; }
    [CsvColumn("VelWeight13")] public int aVelWeight13 { get; set; }
    [CsvColumn("VelWeight14")] public int aVelWeight14 { get; set; }
    [CsvColumn("VelWeight99")] public int aVelWeight99 { get; set; }
}
