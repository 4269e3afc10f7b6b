/*
 * Gives event stage rows their common columns; being abstract, it is filled only through a child.
 */
namespace TeeSurge;

/// <summary>A hole of an event.</summary>
public abstract class StageData
{
    [CsvColumn("StageID")] public int aStageID { get; set; }
    [CsvColumn("Courses")] public int aCourses { get; set; }
    [CsvColumn("Hole")] public int aHole { get; set; }
    /// <summary>
    /// Named without the Type of its column; the attribute makes the link.
    /// </summary>
    [CsvColumn("WeatherType")] public int aWeather { get; set; }
}
