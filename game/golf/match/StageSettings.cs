namespace TeeSurge;

/// <summary>What the command line asks of a match without a server.</summary>
public static class StageSettings
{
    /// <summary>The stage was opened by itself: nobody has chosen a match.</summary>
    public static bool aDirect => StageEntry.aCurrent is { aReason: StageReason.Practice };
    /// <summary>A new player's first game begins at once.</summary>
    public static bool aTutorial { get; set; }
    /// <summary>It is the lesson on wind instead.</summary>
    public static bool aWindLesson { get; set; }
    public static int aMap { get; set; } = StageDataBridge.cTutorialMap;
    public static int aGolfers { get; set; } = 1;
    public static bool aComputer { get; set; }
    public static int aWeather { get; set; }
    /// <summary>An event mode in place of a match: drive, putt or special.</summary>
    public static string aMode { get; set; } = "";
    /// <summary>Winds and lucky bounces follow from it.</summary>
    public static int? aSeed { get; set; }

    /// <summary>The hole after this one, after the last the first.</summary>
    public static void NextMap()
    {
        var maps = GolfMapSpecTable.get.aSpecs.Keys.Order().ToList();
        if (maps.Count > 0) aMap = maps[(maps.IndexOf(aMap) + 1) % maps.Count];
    }
}
