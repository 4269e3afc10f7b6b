namespace TeeSurge;

/// <summary>The stage when nobody has chosen a match: as the command line asks.</summary>
public static class PracticeEntry
{
    public static StageEntry Get() => new(StageSettings.aMode switch
    {
        _ when StageSettings.aTutorial => new LessonMode(StageSettings.aWindLesson),
        "" => new MatchMode(),
        "drive" => new LongDriveMode(),
        "putt" => new PuttChallengeMode(),
        "special" => new SpecialShotMode(),
        _ => throw new ArgumentException($"There is no mode {StageSettings.aMode}; there are drive, putt and special"),
    }, StageSettings.aMap, StageSettings.aGolfers, false, StageReason.Practice);
}
