namespace TeeSurge;

/// <summary>What the command line asks of a match without a server.</summary>
public static class StageSettings
{
    /// <summary>0 leaves it to the scene.</summary>
    public static int aMap { get; set; }
    public static int aGolfers { get; set; } = 1;
    public static bool aComputer { get; set; }
    public static int aWeather { get; set; }

    /// <summary>The hole after this one, after the last the first.</summary>
    public static void NextMap()
    {
        var maps = GolfMapSpecTable.get.aSpecs.Keys.Order().ToList();
        if (maps.Count > 0) aMap = maps[(maps.IndexOf(aMap) + 1) % maps.Count];
    }
}
