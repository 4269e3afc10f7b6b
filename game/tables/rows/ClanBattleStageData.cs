/*
 * Holds one row of clan battle stages; the reader matches properties to headers by CsvColumn.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanBattleStageData
{
    [CsvColumn("StageID")] public int aStageID { get; set; }
    [CsvColumn("Courses")] public int aCourses { get; set; }
    [CsvColumn("Hole")] public int aHole { get; set; }
    [CsvColumn("WeatherType")] public int aWeather { get; set; }
}
