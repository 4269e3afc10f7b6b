/*
 * Holds one row of arrow balance: a ground type, two degree values and a whole number for each
 * club. The CsvColumn names tie the properties to the table's columns, so a property can be
 * renamed freely, but its attribute has to keep the column's spelling.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ArrowBalanceData
{
    [CsvColumn("Idx")] public int aIdx { get; set; }
    [CsvColumn("GroundType")] public int aGroundType { get; set; }
    [CsvColumn("MaxDegree")] public int aMaxDegree { get; set; }
    [CsvColumn("AddDegree")] public int aAddDegree { get; set; }
    /// <summary>
    /// From here on come two sets of eight clubs, A and then B, in the same order; another club
    /// would need a column in both.
    /// </summary>
    [CsvColumn("Driver_A")] public int aDriverA { get; set; }
    [CsvColumn("Wood_A")] public int aWoodA { get; set; }
    [CsvColumn("LongIron_A")] public int aLongIronA { get; set; }
    [CsvColumn("MiddleIron_A")] public int aMiddleIronA { get; set; }
    [CsvColumn("ShortIron_A")] public int aShortIronA { get; set; }
    [CsvColumn("Wedge_A")] public int aWedgeA { get; set; }
    [CsvColumn("SandWedge_A")] public int aSandWedgeA { get; set; }
    [CsvColumn("Putter_A")] public int aPutterA { get; set; }
    [CsvColumn("Driver_B")] public int aDriverB { get; set; }
    [CsvColumn("Wood_B")] public int aWoodB { get; set; }
    [CsvColumn("LongIron_B")] public int aLongIronB { get; set; }
    [CsvColumn("MiddleIron_B")] public int aMiddleIronB { get; set; }
    [CsvColumn("ShortIron_B")] public int aShortIronB { get; set; }
    [CsvColumn("Wedge_B")] public int aWedgeB { get; set; }
    [CsvColumn("SandWedge_B")] public int aSandWedgeB { get; set; }
    [CsvColumn("Putter_B")] public int aPutterB { get; set; }
}
