using TeeSurge.Csv;

namespace TeeSurge.Builder;

/// <summary>Par, sky and light of a hole come from its description and theme, so that its row always fits what was grown.</summary>
static class MapRows
{
    /// <summary>The descriptions that a table depends on; none for any but the map table.</summary>
    public static string[] Inputs(BuildFolders pFolders, string pFile) =>
        Path.GetFileNameWithoutExtension(pFile) == GolfMapSpecTable.cCSVTablePath ? pFolders.Sources("courses", "*.json") : [];

    public static string Fill(BuildFolders pFolders, string pText)
    {
        var lines = Document.Load(pText).Rows.Select(r => r.Cells.Select(c => c.Text).ToArray()).ToArray();
        var columns = lines[0].Index().ToDictionary(c => c.Item, c => c.Index);
        var themes = Path.Combine(pFolders.Assets, "courses", "themes.json");
        foreach (var row in lines[1..^1])
        {
            var map = GolfMapSpec.GetKey(int.Parse(row[columns["Courses"]]), int.Parse(row[columns["Hole"]]));
            var file = Path.Combine(pFolders.Assets, "courses", $"map_{map}.json");
            if (!File.Exists(file)) continue;
            var hole = HoleDescription.Read(file);
            var theme = CoursesStep.ReadTheme(themes, hole.Theme, file);
            var bad = theme.InBadWeather();
            foreach (var (column, value) in new[]
            {
                ("Par", hole.Par.ToString()),
                ("SkyboxMaterial", "sky_" + theme.Name), ("AmbientColor", theme.Ambient), ("BallAmbColor", theme.Ambient), ("FogColor", theme.Sky[1]),
                ("WSkyboxMaterial", $"sky_{theme.Name}_w"), ("WAmbientColor", bad.Ambient), ("WBallAmbColor", bad.Ambient), ("WFogColor", bad.Sky[1]),
                ("WDirectionalColor", bad.SunColor), ("WDirectionalIntensity", "1000"), // the colour is as dim as the light
            }) row[columns[column]] = value;
        }
        return string.Join("\r\n", lines.Select(l => string.Join(',', l.Select(TableText.Quote))));
    }
}
