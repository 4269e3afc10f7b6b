namespace TeeSurge;

public enum CHAMPS_STATUS
{
    INIT, NONE, ACTIVE, NOT_OPEN, NO_ENTER, QUALIFYING, QUALIFYING_PASS, QUALIFYING_FAIL, OPENING, OPENING_FAIL, FINAL, CALCULATING, CHAMPS_END,
}

/// <summary>Where a championship stands for a player at a moment. Screens and server ask it, so they never differ.</summary>
/// <param name="aEnd">Of the present stage; before the first one its start.</param>
public readonly partial record struct ChampsClock(CHAMPS_STATUS aStatus, int aRound, int aSession, DateTime aEnd)
{
    public const int cQualifying = 1, cOpening = 2, cFinal = 3;
    const double cLongestCounting = 60, cPartOfStage = 20;

    /// <summary>How long results are counted before and after each stage's end.</summary>
    public static double GetCountingSeconds(GMEventChampionShip pEvent)
    {
        var shortest = Math.Min(pEvent.aQualifyingTime, pEvent.aFinalTime);
        if (pEvent.aOpeningActivate) shortest = Math.Min(shortest, pEvent.aOpeningTime);
        return Math.Min(cLongestCounting, shortest / cPartOfStage);
    }

    /// <summary>Results are being counted, so nobody can enter or play.</summary>
    public static bool IsCounting(GMEventChampionShip pEvent, DateTime pNow)
    {
        var seconds = GetCountingSeconds(pEvent);
        var stage = FindStage(pEvent, pNow);
        return stage.aRound != 0 && (pNow.AddSeconds(seconds) > stage.aEnd || FindStage(pEvent, pNow.AddSeconds(-seconds)) is { aRound: > 0 } before && before.aEnd != stage.aEnd);
    }

    internal static ChampsClock FindStage(GMEventChampionShip pEvent, DateTime pNow)
    {
        var end = pEvent.aStartDate;
        if (pNow < end) return new(CHAMPS_STATUS.NOT_OPEN, 0, 0, end);
        for (var i = 1; i <= pEvent.aQualifyingCount; i++)
            if (pNow <= (end = end.AddSeconds(pEvent.aQualifyingTime))) return new(CHAMPS_STATUS.QUALIFYING, cQualifying, i, end);
        if (pEvent.aOpeningActivate && pNow <= (end = end.AddSeconds(pEvent.aOpeningTime))) return new(CHAMPS_STATUS.OPENING, cOpening, 1, end);
        return pNow <= (end = end.AddSeconds(pEvent.aFinalTime)) ? new(CHAMPS_STATUS.FINAL, cFinal, 1, end) : new(CHAMPS_STATUS.CHAMPS_END, 0, 0, end);
    }
}
